// Flakes that drift down over a whole screen.
#pragma once

#include "engine/engine.hpp"

namespace game {

// Fills the group with flakes; the nearer ones are larger and fall faster.
void make_snowfall(engine::Engine&, const std::string& group);
void let_it_snow(engine::Engine&, const std::string& group, bool falling);

}  // namespace game
