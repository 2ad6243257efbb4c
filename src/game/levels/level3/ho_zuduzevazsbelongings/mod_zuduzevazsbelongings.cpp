// The doctor's closet.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue zuduzevazsbelongings = {
    .name = "ho_zuduzevazsbelongings",
    .room = "rm_adjacentward2",
    .gives = "inv_batwings",
    .end = {raise(Opaque, "spr_adjacentward2_bentwalkincloset_ho_2")},
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
