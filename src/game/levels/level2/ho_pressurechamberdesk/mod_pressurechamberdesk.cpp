// The doctor's desk in the ward: pairs.
#include "game/levels/common/search/pairs.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Pairs rows = {
    .scene = {
        .theme = true,
        .diversions = {{.place = "obj_pressurechamberdesk_clk_bell", .sound = "level2/sfx/aud_xx_pressurechamberdesk_clk_bell",
                        .clip = {"anm_pressurechamberdesk_bell", "bell"}, .caption = "bbt_pressurechamberdesk_clk_bell", .caption_first = true}},
        .notes = {{"spr_pressurechamberdesk_sticker"}, {"spr_pressurechamberdesk_sticker2"}, {"spr_pressurechamberdesk_sticker3"}},
    },
    .pairs = {
        {"air",      {.closed = {697, 306}, .open = {739, 299}},
                     {.closed = {858, 426}, .open = {913, 428}, .disappear = {"spr_pressurechamberdesk_air_2_cover_apple_shadow"}}},
        {"animal",   {.appear = {"spr_pressurechamberdesk_animal_1_open"}, .disappear = {"spr_pressurechamberdesk_animal_1_cover"}},
                     {.opening = {"anm_pressurechamberdesk_box_open", "box_open"}, .closing = {"anm_pressurechamberdesk_box_close", "box_close"}}},
        {"chessman", {.appear = {"spr_pressurechamberdesk_chessman_1_open"}, .disappear = {"spr_pressurechamberdesk_chessman_1_cover"}},
                     {.closed = {407, 361}, .open = {505, 330}}},
        {"key",      {.opening = {"anm_pressurechamberdesk_red_box_open", "red_box_open"}, .closing = {"anm_pressurechamberdesk_red_box_close", "red_box_close"}},
                     {.closed = {667, 547}, .open = {625, 581}}},
        {"sign",     {.closed = {976, 96}, .open = {1137, 58}}, {.closed = {78, 140}, .open = {125, 126}}},
        {"tree",     {.closed = {654, 33}, .open = {576, 47}}, {.closed = {256, 255}, .open = {213, 266}}},
    },
    .last = "crystal3",
};

// `rows` is a template argument here, so the whole table must be known at compile time. Each of
// the six pairs has two halves, and a half is described in one of three ways: by a closed and an
// open point, by sprites that appear and disappear, or by an opening and a closing clip. They can
// be mixed: the second half of `air` has two points and also a shadow that disappears. The name in
// `.last` is that of the item in `.gives` without its `inv_`, so the two should change together.
constexpr Venue pressurechamberdesk = {
    .name = "ho_pressurechamberdesk",
    .room = "rm_ward",
    .gives = "inv_crystal3",
    .make = scene_of_kind<PairSearch, rows>,
};
// clang-format on

}  // namespace game::story
