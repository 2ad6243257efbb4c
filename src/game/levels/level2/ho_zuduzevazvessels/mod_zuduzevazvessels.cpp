// Cabinet of vessels.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue zuduzevazvessels = {
    .name = "ho_zuduzevazvessels",
    .room = "rm_adjacentward",
    .gives = "inv_doublelever",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
