// The doctor's desk.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue pressurechamberdesk = {
    .name = "ho_pressurechamberdesk",
    .room = "rm_ward",
    .gives = "inv_crystal3",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
