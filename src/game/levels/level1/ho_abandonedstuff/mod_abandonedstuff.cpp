// What was left behind the wardrobe: silhouettes.
#include "game/levels/common/search/silhouettes.hpp"
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Silhouettes rows = {
    .scene = {
        .tutorial = "tutorial_page_14",
        .notes = {{"spr_abandonedstuff_photo2_mini", "spr_abandonedstuff_photo2"},
                  {"spr_abandonedstuff_postcard_mini", "spr_abandonedstuff_postcard"}},
    },
    .boxes = {
        {.tasks = {"shiep", "butterfly", "candy"}, .step = "swan1", .piece = "spr_abandonedstuff_swan_panel_1",
         .place = "obj_abandonedstuff_use_swan_1", .part = "spr_abandonedstuff_swan_black_part", .sound = "level1/sfx/aud_use_swan1_ho"},
        {.tasks = {"crest", "squirrel", "pin"}, .step = "swan2", .piece = "spr_abandonedstuff_swan_panel_2",
         .place = "obj_abandonedstuff_use_swan_2", .part = "spr_abandonedstuff_swan_white_part2", .sound = "level1/sfx/aud_use_swan2_ho"},
        {.tasks = {"beetle", "decor", "ermine"}, .step = "swan3", .piece = "spr_abandonedstuff_swan_panel_3",
         .place = "obj_abandonedstuff_use_swan_3", .part = "spr_abandonedstuff_swan_white_part", .sound = "level1/sfx/aud_use_swan3_ho"},
        {.tasks = {"glasses", "scale", "tube"}, .step = "swan4", .piece = "spr_abandonedstuff_swan_panel_4",
         .place = "obj_abandonedstuff_use_swan_4", .part = "spr_abandonedstuff_swan_black_part2", .sound = "level1/sfx/aud_use_swan4_ho"},
    },
    .last = "swan_win", .last_object = "spr_abandonedstuff_swan_win", .by_itself = true,
    .end = {erase("obj_abandonedstuff_swan_before")},
};

// The rows go in as a template argument, so they have to stay a compile-time constant. They hold
// twelve tasks in four boxes of three, and each box names one step with its own piece, place, part
// and sound: shiep, butterfly and candy lead to swan1, for example. The number of a part does not
// follow that of its step, since swan2 takes white_part2 and swan3 takes white_part, so a part's
// name cannot be worked out from the box and has to be written out.
constexpr Venue abandonedstuff = {
    .name = "ho_abandonedstuff",
    .room = "rm_hotelroom",
    .gives = "inv_pairedfigurine",
    .make = scene_of_kind<SilhouetteSearch, rows>,
};
// clang-format on

}  // namespace game::story
