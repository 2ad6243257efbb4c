// Painted pictures: places, panels, lights and the controls of the screen, worked out point by point.
#pragma once

#include "desktop/pixels.hpp"

#include <string_view>

namespace desktop {

// `description` is "shape:NAME key=value ..."; `scale` is the number of window pixels in a design pixel.
// Empty where there is no such shape.
Pixels paint(std::string_view description, int width, int height, float scale);

}  // namespace desktop
