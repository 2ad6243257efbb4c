// Paints what is put together of a few rounded blocks, with a top, a side and shadows of its own.
#pragma once

#include "desktop/paint/painting.hpp"

namespace desktop {

// Centimetres from the middle of the foot: x to the right, y upward, z toward the eye.
struct Cm {
    float x = 0, y = 0, z = 0;
};

struct Stuff {
    enum Kind { Wood, Boards, Cloth, Quilt, Metal, Paint } kind;
    Colour colour;
};

struct Solid {
    Cm middle, half;
    Stuff stuff;
    float round = 0.8f;  // of its edges; as much as its half thickness makes a rod or a ball of it
    float tilt = 0;      // radians by which it is raised around the hinge, which runs along x
    Cm hinge = {};
};

// They fill the sheet. `room` are more of them that only take room, so that a lid may open without all shrinking.
// The sheet's `side=right|left|none` says which side is seen: the right one of what stands left of the middle.
Painter paint_solids(const Sheet&, std::vector<Solid>, const std::vector<Solid>& room = {});

}  // namespace desktop
