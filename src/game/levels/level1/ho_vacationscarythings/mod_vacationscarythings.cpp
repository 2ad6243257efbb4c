// Things from a holiday: a strip of pictures.
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue vacationscarythings = {
    .name = "ho_vacationscarythings",
    .room = "rm_strangeroom",
    .gives = "inv_improvisedlever",
};
// clang-format on

}  // namespace game::story
