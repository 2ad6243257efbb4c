// Under the ice.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue inlake = {
    .name = "ho_inlake",
    .room = "rm_frozenlake",
    .gives = "inv_fishermanfigurine",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
