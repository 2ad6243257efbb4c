// Paints a flat thing from a list of its parts: rods, discs, rings and plates, each a little rounded and lit.
#pragma once

#include "desktop/paint/materials.hpp"

#include <vector>

namespace desktop::assembled {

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
Part cut(Part, std::function<float(Point)> keep);       // the same, where `keep` is negative
Point around(Point middle, float radius, float turns);  // clockwise from the top

Material tinted(const Sheet&, unsigned otherwise, float gloss = 0.4f);  // by the sheet's `colour=`

void add(Parts&, const Parts& more);
void add_line(Parts&, const std::vector<Point>& points, float thick, Material);  // one part, so that it has no joints

// Makes what lies within `half` of that point fill the picture.
void magnify(Parts&, Point middle, float half);

// Later parts lie over earlier ones. The thing keeps its proportions, and is as large as the sheet allows.
Painter paint(const Sheet&, Parts, float half_width = 1);

// For a long thing: upright where the sheet is tall, else from corner to corner, as in the bar.
Painter paint_long(const Sheet&, Parts, float half_width);

}  // namespace desktop::assembled
