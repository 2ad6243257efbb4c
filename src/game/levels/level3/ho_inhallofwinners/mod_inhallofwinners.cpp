// Hall of winners.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue inhallofwinners = {
    .name = "ho_inhallofwinners",
    .room = "rm_creepycarousel",
    .gives = "inv_golfclub",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
