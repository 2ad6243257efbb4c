// Inside the fridge.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue insidefridge = {
    .name = "ho_insidefridge",
    .room = "rm_hideout",
    .gives = "inv_iceaxe",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
