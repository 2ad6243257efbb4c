// The fridge in the hideout: pairs.
#include "game/levels/common/search/pairs.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Pairs rows = {
    .scene = {
        .theme = true,
        .ambience = "levelext/env/aud_fridge_env", .alone = true,
        .diversions = {{.place = "spr_insidefridge_clk_ladle", .sound = "levelext/sfx/aud_ho_ladle_xx", .clip = {"anm_insidefridge_ladle", "ladle"}},
                       // Until the pairs are found, a press of the ice axe goes to its label.
                       {.place = "spr_insidefridge_clk_label", .sound = "aud_clk_paper", .clip = {"anm_insidefridge_label", "label"},
                        .caption = "bbt_insidefridge_clk_label", .caption_first = true}},
    },
    .pairs = {
        {"banana",       {.closed = {791, 446}, .open = {873, 509}},
                         {.opening = {"anm_insidefridge_door_open", "door_open"}, .closing = {"anm_insidefridge_door_close", "door_close"}}},
        {"lemon",        {.closed = {588, 268}, .open = {546, 270}}, {.closed = {407, 398}, .open = {446, 428}}},
        {"peas",         {.closed = {457, 292}, .open = {407, 306}}, {.closed = {136, 185}, .open = {242, 184}}},
        {"radish",       {.closed = {575, 105}, .open = {626, 108}},
                         {.opening = {"anm_insidefridge_box_open", "box_open"}, .closing = {"anm_insidefridge_box_close", "box_close"}}},
        {"strawberries", {.closed = {506, 515}, .open = {458, 548}}, {.closed = {80, 328}, .open = {9, 342}}},
        {"tomato",       {.closed = {390, 110}, .open = {311, 88}},
                         {.opening = {"anm_insidefridge_cap_open", "cap_open"}, .closing = {"anm_insidefridge_cap_close", "cap_close"}}},
    },
    .last = "iceaxe",
};

// Each pair is a name and two halves, and the first half always has a closed and an open place:
// the banana lies at (791, 446) closed and at (873, 509) open. The second half takes one of two
// forms. Lemon, peas and strawberries give two places again, while banana, radish and tomato give
// an opening and a closing clip, which have to be kept together. The ice axe is no pair but is
// named as the last object, and what the venue gives is the item of the same name.
constexpr Venue insidefridge = {
    .name = "ho_insidefridge",
    .room = "rm_hideout",
    .gives = "inv_iceaxe",
    .make = scene_of_kind<PairSearch, rows>,
};
// clang-format on

}  // namespace game::story
