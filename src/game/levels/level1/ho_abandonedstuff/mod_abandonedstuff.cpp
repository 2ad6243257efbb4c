// What was left behind the wardrobe: silhouettes.
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue abandonedstuff = {
    .name = "ho_abandonedstuff",
    .room = "rm_hotelroom",
    .gives = "inv_pairedfigurine",
};
// clang-format on

}  // namespace game::story
