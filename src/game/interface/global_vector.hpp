// How far apart two things stand on the screen, wherever they hang.
#pragma once

#include "engine/scene.hpp"

#include <cmath>

namespace game {

inline float GetGlobalVector(engine::Scene& scene, std::string_view one, std::string_view other) {
    const engine::Point a = scene.world(scene[one])({}), b = scene.world(scene[other])({});
    return std::hypot(b.x - a.x, b.y - a.y);
}

}  // namespace game
