// Endless stairs.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue endlessstairs = {
    .name = "ho_endlessstairs",
    .room = "rm_invertedroom",
    .gives = "inv_coin_lvl3",
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
