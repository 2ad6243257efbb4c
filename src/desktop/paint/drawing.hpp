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

class Drawing {
public:
    // What is drawn from now on is moved so far, and then turned clockwise about `pivot`.
    void pose(Point moved = {}, float angle = 0, Point pivot = {});

    // Each lies over all before it. `soft` is the width over which an edge fades.
    void form(const Curve&, Colour, float ink = 1);
    void line(const Curve&, float thick, Colour);  // thins out toward both ends

    // These stay within the last form.
    void wash(const Curve&, Colour, float soft = 0);
    void brush(const Curve&, float thick, Colour, float soft = 0);
    void strands(const Curve& from, const Curve& to, int count, Colour dark, Colour light);  // between two alike

    Colour at(Point) const;

private:
    struct Patch {
        Curve points;
        Point low, high;  // of all that it touches
        Colour colour;
        float thick, soft;  // without `thick` it is filled

        float distance(Point) const;
        float cover(float distance) const;
    };
    struct Form {
        Patch patch;
        float ink;
        std::vector<Patch> marks = {};
    };
    Patch patch(const Curve&, Colour, float thick, float soft) const;

    std::vector<Form> forms_;
    Point moved_, pivot_;
    float angle_ = 0;
};

}  // namespace desktop::drawing
