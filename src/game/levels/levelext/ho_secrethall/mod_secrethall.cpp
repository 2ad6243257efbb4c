// Secret hall.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue secrethall = {
    .name = "ho_secrethall",
    .room = "rm_depths",
    .gives = "inv_rune1",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
