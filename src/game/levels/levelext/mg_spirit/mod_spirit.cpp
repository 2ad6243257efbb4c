// The battle with the spirit.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game {

// clang-format off
constexpr story::Venue story::spirit = {
    .name = "mg_spirit",
    .room = "rm_depths",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game
