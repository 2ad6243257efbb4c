// Paints a flat thing from a list of its parts: rods, discs, rings and plates, each a little rounded and lit.
#pragma once

#include "desktop/paint/painting.hpp"

#include <vector>

namespace desktop::assembled {

struct Material {
    Colour colour;
    float gloss = 0.3f;
};
inline const Material nothing{{0, 0, 0, 0}, 0};  // cuts a hole into all parts before it

// The thing is two high, from -1 at its top to 1 at its foot, and x counts from its middle.
struct Part {
    std::function<float(Point)> distance;  // negative inside
    Material material;
};
using Parts = std::vector<Part>;

Part rod(Point from, Point to, float thick, Material, float thick_at_end = -1);  // `thick` is half its width
Part disc(Point middle, float radius, Material);
Part oval(Point middle, float half_w, float half_h, Material);
Part ring(Point middle, float radius, float thick, Material);
Part slab(Point middle, float half_w, float half_h, Material, float round = 0.02f);
Part plate(std::vector<Point> corners, Material, float round = 0);
Point around(Point middle, float radius, float turns);  // clockwise from the top

// Makes what lies within `half` of that point fill the picture.
void magnify(Parts&, Point middle, float half);

// Later parts lie over earlier ones. The thing keeps its proportions, and is as large as the sheet allows.
Painter paint(const Sheet&, Parts, float half_width = 1);

// For a long thing: upright where the sheet is tall, else from corner to corner, as in the bar.
Painter paint_long(const Sheet&, Parts, float half_width);

}  // namespace desktop::assembled
