// The doctor's inventions.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue doctorsinventions = {
    .name = "ho_doctorsinventions",
    .room = "rm_workshoproom",
    .gives = "inv_goldenkey",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
