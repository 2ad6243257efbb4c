// The procedure room: pairs.
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue procedureroom = {
    .name = "ho_procedureroom",
    .room = "rm_hall",
    .gives = "inv_sedative",
};
// clang-format on

}  // namespace game::story
