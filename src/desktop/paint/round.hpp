// For what is round.
#pragma once

#include "engine/object.hpp"

#include <cmath>
#include <numbers>

namespace desktop {

constexpr float pi = std::numbers::pi_v<float>;
inline float length(engine::Point p) { return std::hypot(p.x, p.y); }

}  // namespace desktop
