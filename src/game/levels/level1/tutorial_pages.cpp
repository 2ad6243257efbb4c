#include "game/levels/level1/tutorial_pages.hpp"

namespace game::story {

namespace {
constexpr float down = 3.14f, left = 1.57f;

// The box is 422 x 260 around its place, and must leave free what the page speaks of. Nor may the answers at its foot
// come up under the pointer, where the next press would end the lessons.
// clang-format off
constexpr TutorialPage pages[] = {
    {.id = "tutorial_page_1", .posx = 512, .posy = 300, .noskip = true},                                   // any help at all?
    {"tutorial_page_2",  650, 200, {{70, -70, 2, "gzz_hotelroom_roomdoor"}}},                              // the gate of a zone
    {"tutorial_page_3",  808, 470, {{650, 300, left}}},                                                      // picking up
    {"tutorial_page_4",  700, 300, {{-70, -30, -2.3f, "obj_int_button_hint_impl"}}},                       // the hint
    {"tutorial_page_5",  750, 300, {{480, 350, 1.8f}, {0, -70, down, "sub_int_inventory_hotelsymbol"}}},   // using an item
    {"tutorial_page_6",  560, 470, {{0, -100, down, "gho_hotelroom_sparoom"}}},                             // the gate of a scene
    {"tutorial_page_7",  680, 250, {{110, 0, left, "gzz_hotelroom_roomdoor"}, {0, -70, down, "sub_int_inventory_doorkey"}}},
    {"tutorial_page_8",  211, 638},                                                                        // the first puzzle
    {"tutorial_page_9",  211, 638, {{-70, -30, -2.3f, "obj_int_button_skip_impl"}}},                       // skipping it
    {"tutorial_page_10", 700, 470, {{0, -70, down, "sub_int_inventory_postcard"}}},                        // an item that opens
    {"tutorial_page_11", 810, 634},                                                                        // its close-up
    {"tutorial_page_12", 512, 400, {{0, -70, down, "sub_int_inventory_password"}}},
    {"tutorial_page_13", 800, 600},                                                                        // the map
    {"tutorial_page_14", 512, 400, {{380, 600, down}}},                                                    // outlines
    {"tutorial_page_15", 512, 400, {{380, 600, down}}},                                                    // words
    {"tutorial_page_16", 512, 400, {{380, 600, down}}},                                                    // pairs
    {"tutorial_page_17", 512, 400, {{380, 600, down}}},                                                    // pictures
    {"tutorial_page_18", 560, 400},                                                                        // an achievement
    {"tutorial_page_20", 512, 190, {}, true},                                                              // the three things to collect
    {"tutorial_page_23", 512, 190, {}, true},
    {"tutorial_page_25", 560, 400},
    {"tutorial_page_26", 560, 400, {}, true},
};
// clang-format on
}  // namespace

std::span<const TutorialPage> tutorial_1() { return pages; }

}  // namespace game::story
