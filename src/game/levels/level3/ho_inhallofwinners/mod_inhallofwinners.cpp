// The hall of winners at the fair: balloons cover the medals that free the first prize.
#include "game/levels/common/search/covers.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Covers rows = {
    .scene = {.theme = true},
    .last = "golf", .last_object = "spr_inhallofwinners_golf_club",
    .end = {lower(Opaque | Visible | Input, "obj_inhallofwinners_full")},
};

constexpr Venue inhallofwinners = {
    .name = "ho_inhallofwinners",
    .room = "rm_creepycarousel",
    .gives = "inv_golfclub",
    .make = scene_of_kind<CoverSearch, rows>,
};
// clang-format on

}  // namespace game::story
