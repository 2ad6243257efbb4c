// How a single picture acts out a clip: it shakes, swings open, or swells.
#pragma once

#include "engine/scene.hpp"

namespace desktop {

// How the picture is moved around the middle of its object. `states` is how many the object has: one that changes its
// picture need not move as well.
engine::Transform gesture(const engine::Object&, std::size_t states);

}  // namespace desktop
