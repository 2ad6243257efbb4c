/*
 * Builds small pictures out of signed distances. Each shape function returns a closure that tells
 * how far a point lies from an outline, negative inside, together with a material. Cutting,
 * magnifying and tilting wrap such a closure in another one, so they cost nothing until a point is
 * painted. At the end paint takes the list over and returns a painter, which asks the parts from
 * the last to the first for each point and lights the first one that holds it.
 */
#include "desktop/paint/assembled.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace desktop::assembled {

namespace {
float length(float x, float y) { return std::sqrt(x * x + y * y); }
}  // namespace

Part rod(Point from, Point to, float thick, Material material, float thick_at_end) {
    // A negative thick_at_end means that the rod is as thick at its end as at its start.
    const float dx = to.x - from.x, dy = to.y - from.y, thin = thick_at_end < 0 ? thick : thick_at_end;
    return {[=](Point p) {
                // How far along the rod the point lies, 0 at from and 1 at to. The clamp gives the
                // rod round ends. The two ends must differ, since the squared length is the
                // divisor.
                const float along =
                    std::clamp(((p.x - from.x) * dx + (p.y - from.y) * dy) / (dx * dx + dy * dy), 0.f, 1.f);
                return length(p.x - from.x - dx * along, p.y - from.y - dy * along) - mix(thick, thin, along);
            },
            material};
}

Part disc(Point middle, float radius, Material material) { return oval(middle, radius, radius, material); }

Part oval(Point middle, float half_w, float half_h, Material material) {
    return {[=](Point p) {
                // Measured on a unit circle, then scaled by the shorter half. That is too short
                // along the longer axis: with halves 1 and 0.5, a point at x = 2 is 1 away but
                // gets 0.5.
                return (length((p.x - middle.x) / half_w, (p.y - middle.y) / half_h) - 1) * std::min(half_w, half_h);
            },
            material};
}

Part ring(Point middle, float radius, float thick, Material material) {
    // The band reaches `thick` to both sides: radius 0.5 and thick 0.1 cover 0.4 to 0.6.
    return {[=](Point p) { return std::abs(length(p.x - middle.x, p.y - middle.y) - radius) - thick; }, material};
}

Part slab(Point middle, float half_w, float half_h, Material material, float round) {
    return {[=](Point p) { return to_box({p.x - middle.x, p.y - middle.y}, half_w, half_h, round); }, material};
}

Part plate(std::vector<Point> corners, Material material, float round) {
    return {[corners = std::move(corners), round](Point p) {
                float nearest = 9;
                bool inside = false;
                // Starting from the last corner closes the outline. There must be at least one
                // corner.
                Point a = corners.back();
                for (const Point b : corners) {
                    nearest = std::min(nearest, to_line(p, a, b));
                    // Each edge that crosses the level of p to its right flips the answer. A level
                    // edge fails the first test, so the division never meets a zero.
                    inside ^= (a.y > p.y) != (b.y > p.y) && p.x < a.x + (p.y - a.y) / (b.y - a.y) * (b.x - a.x);
                    a = b;
                }
                return (inside ? -nearest : nearest) - round;
            },
            material};
}

Material tinted(const Sheet& s, unsigned otherwise, float gloss) {
    return {s.words.colour("colour", hex(otherwise)), gloss};
}
Part cut(Part part, std::function<float(Point)> keep) {
    // The larger distance is negative only where both are. The old closure is copied into the new
    // one before it is replaced.
    part.distance = [whole = part.distance, keep = std::move(keep)](Point p) { return std::max(whole(p), keep(p)); };
    return part;
}

void add(Parts& parts, const Parts& more) { parts.insert(parts.end(), more.begin(), more.end()); }

void add_line(Parts& parts, const std::vector<Point>& points, float thick, Material material) {
    Parts rods;
    for (std::size_t i = 1; i < points.size(); ++i) rods.push_back(rod(points[i - 1], points[i], thick, material));
    // With fewer than two points there are no rods, and the distance stays 9: nothing is painted.
    const auto nearest = [rods](Point p) {
        float distance = 9;
        for (const Part& part : rods) distance = std::min(distance, part.distance(p));
        return distance;
    };
    parts.push_back({nearest, material});
}

Point around(Point middle, float radius, float turns) {
    // y grows downwards, hence the minus: 0 turns is the top, 0.25 the right.
    const float angle = turns * 2 * std::numbers::pi_v<float>;
    return {middle.x + radius * std::sin(angle), middle.y - radius * std::cos(angle)};
}

void magnify(Parts& parts, Point middle, float half) {
    for (Part& part : parts)
        part.distance = [whole = part.distance, middle, half](Point p) {
            // Dividing by half brings the distance back to the scale of the picture, so that
            // rounding and shadows keep their width.
            return whole({middle.x + p.x * half, middle.y + p.y * half}) / half;
        };
}

Painter paint_long(const Sheet& sheet, Parts parts, float half_width) {
    if (sheet.w < sheet.h * .8f) return paint(sheet, std::move(parts), half_width);
    // Half the room that the thing takes when turned by 45 degrees: a half_width of 0.2 gives
    // 0.78. In shrink, the second 0.7071 belongs to the turn itself.
    const float half = (1 + half_width * .5f) * .7071f, shrink = half * .7071f;
    for (Part& part : parts)
        part.distance = [upright = part.distance, half, shrink](Point p) {
            // Turns the point back to the upright thing. Its top ends up at the upper right.
            return upright({(p.x + p.y) * shrink, (p.y - p.x) * shrink}) / half;
        };
    return paint(sheet, std::move(parts));
}

Painter paint(const Sheet& sheet, Parts parts, float half_width) {
    // The scale at which both the width of 2 * half_width and the height of 2 fit on the sheet.
    const float unit = std::min(sheet.w / half_width, sheet.h) / 2;
    return [unit, parts = std::move(parts)](Point at) -> Colour {
        const Point p{at.x / unit, at.y / unit};
        float shade = 1;  // of the parts that lie over this one
        for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
            if (const float distance = part->distance(p); distance > 0) {
                // A part that just misses the point darkens what lies below it, within 0.04 of its
                // edge. Only the darkest such shadow counts.
                if (part->material.colour.a > 0) shade = std::min(shade, mix(0.68f, 1.f, smooth(0, 0.04f, distance)));
                continue;
            }
            const Material& material = part->material;
            // A part with no alpha is a hole through whatever lies under it.
            if (material.colour.a == 0) break;
            const float wear = shade * (0.72f + 0.14f * noise(at.x * 0.35f, at.y * 0.35f) +
                                        0.26f * clouds(p.x * 3, p.y * 3) - 0.08f * p.y);
            Colour colour = lit(
                [&](Point q) {
                    const float deep = std::min(0.1f, -part->distance({q.x / unit, q.y / unit}));
                    // A quarter circle of radius 0.1: the height climbs steeply from the edge and
                    // is level from 0.1 inwards. Times unit, it is in the sheet's own measure, as
                    // q is.
                    return Relief{unit * std::sqrt(std::max(0.f, deep * (0.2f - deep))), material.colour * wear,
                                  material.gloss};
                },
                at);
            colour.a = material.colour.a;
            return colour;
        }
        return {0, 0, 0, 0};
    };
}

}  // namespace desktop::assembled
