// Painted pictures: places, panels, lights and the controls of the screen, worked out point by point.
//
// An object's picture may say "shape:NAME key=value ...". The shape fills the object's width and height, at any size.
// Colours are written as rrggbb. All keys may be left out.
//
// Where a shape is: things/ has what stands or lies about, in a file for the chapter and place that it was made for, or
// for its kind where many share it; places/ has whole rooms and landscapes, controls/ the panels, buttons and lights of
// the screen. Each file ends in a table of its shapes and their keys, so `grep -r '{"cork"' src/desktop/paint` finds
// "cork". A new one is a painter in the file where one would look for it, and a line in that file's table; a new file
// needs no line elsewhere. Take its brass, wood and cloth from materials.hpp.
//
// Places fill the whole screen (1366 x 768) or any part of it. The plainest shape is "fill": colour= alpha=1.
#pragma once

#include "desktop/paint/pixels.hpp"

#include <string>
#include <string_view>
#include <vector>

namespace desktop {

std::vector<std::string> shape_names();

// Whether it is a thing that stands in a room, and not a part of the room.
bool casts_shadow(std::string_view description);

bool covers_its_box(std::string_view description);
// What is wrong with it: an unknown name, a colour or a number that is none. Empty when all is well.
std::string shape_fault(std::string_view description);

// `scale` is the number of window pixels in a design pixel. Empty where there is no such shape.
Pixels paint(std::string_view description, int width, int height, float scale);

}  // namespace desktop
