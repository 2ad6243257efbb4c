// The skier's things.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue mountainskierstuff = {
    .name = "ho_mountainskierstuff",
    .room = "rm_mountainfoot",
    .gives = "inv_saw",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
