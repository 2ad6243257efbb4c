// The spa room next door: a list of words.
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue sparoom = {
    .name = "ho_sparoom",
    .room = "rm_hotelroom",
    .gives = "inv_doorkey",
};
// clang-format on

}  // namespace game::story
