// The corridor's panel of lamps.
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue light_game = {
    .name = "mg_light",
    .room = "rm_corridor",
    .end = {raise(Opaque, "spr_corridor_mg_light_buttons"), erase("anm_corridor_button_red")},
};
// clang-format on

}  // namespace game::story
