// How a single picture acts out a clip: it shakes, swings open, or swells and glows.
#pragma once

#include "engine/scene.hpp"

namespace desktop {

struct Gesture {
    engine::Transform turn;  // of the picture around the middle of its object
    float glow = 0;          // light that it gives off
};

// `states` is how many pictures the object has: one that changes its picture need not move as well.
Gesture gesture(const engine::Object&, std::size_t states);

}  // namespace desktop
