// Lamps that breathe or flicker for as long as they are there.
#pragma once

#include "engine/engine.hpp"

namespace game {

void AnimateAmbientLight(engine::Engine&, const std::string& sprite);
void AnimateFlashLight(engine::Engine&, const std::string& sprite);  // three breaths in ten are flashes

}  // namespace game
