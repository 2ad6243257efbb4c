// Paints as an illustrator does: curved forms with a line of ink around them, and shadows and lights brushed into each.
#pragma once

#include "desktop/paint/painting.hpp"

#include <vector>

namespace desktop::drawing {

// The curve goes smoothly through these points; one that is given twice is a corner.
using Curve = std::vector<Point>;
Curve oval(Point middle, float half_w, float half_h);
Curve flipped(Curve, float side = -1);  // x is multiplied by `side`
Curve both_halves(Curve right);         // from the top to the foot, which lie on the axis
Curve operator+(Curve, const Curve&);

// Turned clockwise about `pivot`, made larger from there, and moved.
struct Placing {
    Point pivot = {}, moved = {};
    float angle = 0, wide = 1, high = 1;

    Point operator()(Point) const;
};

class Drawing {
public:
    // Where all that is drawn from now on goes: through the last of these first.
    void place(std::vector<Placing> through) { through_ = std::move(through); }
    const std::vector<Placing>& placed() const { return through_; }

    // Each lies over all before it. `soft` is the width over which an edge fades.
    void form(const Curve&, Colour, float ink = 1);
    void line(const Curve&, float thick, Colour);  // thins out toward both ends

    // These stay within the last form.
    void wash(const Curve&, Colour, float soft = 0);
    void brush(const Curve&, float thick, Colour, float soft = 0);
    void strands(const Curve& from, const Curve& to, int count, Colour dark, Colour light);  // between two alike

    std::pair<Point, Point> bounds() const;  // upper left and lower right of all forms
    // The part that begins at `corner`, with so many units to a pixel.
    Pixels paint(int width, int height, Point corner, float per_pixel) const;

private:
    struct Patch {
        std::vector<Point> points;
        Point low, high;  // of all that it touches
        Colour colour;
        float thick, soft;  // without `thick` it is filled
    };
    struct Form {
        Patch patch;
        float ink, grown;
        std::vector<Patch> marks = {};
    };
    struct Tile;
    Patch patch(const Curve&, Colour, float thick, float soft) const;

    std::vector<Form> forms_;
    std::vector<Placing> through_;
};

// A finished picture as the painter of its shape.
Painter shown(Pixels, const Sheet&);

}  // namespace desktop::drawing
