// The flasks that work the bridge.
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue bridgeactivation = {
    .name = "mg_bridgeactivation",
    .room = "rm_strangeroom",
    .end = {erase("obj_strangeroom_bridge_clk")},
};
// clang-format on

}  // namespace game::story
