// A hidden-object scene or a mini-game as a place of its own: its scenery, its exit, and what its win means outside.
#pragma once

#include "game/levels/common/story/challenge.hpp"
#include "game/levels/common/story/rows.hpp"

namespace game {

// `chapter` is the folder of its scene file. A replay bears the name with "_scr", and leads back to the extras.
void add_venue(Level&, const story::Venue&, const std::string& chapter, Policy);

}  // namespace game
