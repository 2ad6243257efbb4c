// The endless stairs behind the inverted room: a strip of pictures.
#include "game/levels/common/search/strip.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Scene rows = {
    .theme = true,
    .alone = true,
    .finds = {
        {.task = "arrow", .fades = {"spr_endlessstairs_animtag_arrow_screen", "spr_endlessstairs_animtag_arrow", "spr_endlessstairs_animtag_arrow_add"}},
        {"candle"}, {"chair"}, {"coin"}, {"cup"}, {"dragon"}, {"horse"}, {"jug"}, {"moon"}, {"pentax"}, {"rose"}, {"syrringe"},
    },
};

constexpr Venue endlessstairs = {
    .name = "ho_endlessstairs",
    .room = "rm_invertedroom",
    .gives = "inv_coin_lvl3",
    .make = scene_of_kind<StripSearch, rows>,
};
// clang-format on

}  // namespace game::story
