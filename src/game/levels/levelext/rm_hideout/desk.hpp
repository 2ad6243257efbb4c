// The lock of the workbox as the player sees it.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game {

std::unique_ptr<Puzzle> make_desk_slots(Level&, const Owner&);

}  // namespace game
