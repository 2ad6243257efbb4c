// The control panel of the great wheel.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game {

// clang-format off
constexpr story::Venue story::wheelactivation = {
    .name = "mg_wheelactivation",
    .room = "rm_creepycarousel",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game
