// The rescuers' box with its rings of stones.
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue rescuersbox = {
    .name = "mg_rescuersbox",
    .room = "rm_shore",
    .gives = "inv_sparekey",
    .taken_by = "get_sparekey",
};
// clang-format on

}  // namespace game::story
