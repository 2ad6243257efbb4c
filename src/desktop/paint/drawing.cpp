#include "desktop/paint/drawing.hpp"

#include "desktop/paint/round.hpp"

#include <cmath>

namespace desktop::drawing {

namespace {
constexpr float crisp = 0.8f, far = 1e6f;

Curve smoothed(const Curve& through, bool closed) {
    const int count = static_cast<int>(through.size());
    const auto point = [&](int i) { return through[closed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
    Curve points;
    for (int i = 0; i < count - !closed; ++i) {
        const Point a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
        if (b.x == c.x && b.y == c.y) continue;
        for (const float t : {0.f, .2f, .4f, .6f, .8f}) {
            const auto spline = [t](float p, float q, float r, float s) {
                return q + t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p))) / 2;
            };
            points.push_back({spline(a.x, b.x, c.x, d.x), spline(a.y, b.y, c.y, d.y)});
        }
    }
    points.push_back(closed ? points.front() : through.back());
    return points;
}

Colour over(Colour below, Colour paint, float cover) {
    paint.a = below.a;
    return mix(below, paint, cover);
}
}  // namespace

Curve oval(Point middle, float half_w, float half_h) {
    Curve points;
    for (float eighth = 0; eighth < 8; ++eighth)
        points.push_back(
            {middle.x + half_w * std::cos(eighth * pi / 4), middle.y + half_h * std::sin(eighth * pi / 4)});
    return points;
}

Curve flipped(Curve points, float side) {
    for (Point& p : points) p.x *= side;
    return points;
}

Curve both_halves(Curve right) {
    const Curve left = flipped(right);
    right.insert(right.end(), left.rbegin() + 1, left.rend() - 1);
    return right;
}

void Drawing::pose(Point moved, float angle, Point pivot) { moved_ = moved, angle_ = angle, pivot_ = pivot; }

Drawing::Patch Drawing::patch(const Curve& through, Colour colour, float thick, float soft) const {
    Patch made{smoothed(through, thick == 0), {far, far}, {-far, -far}, colour, thick, std::max(soft, crisp)};
    const float cos = std::cos(angle_), sin = std::sin(angle_), rim = thick + made.soft;
    for (Point& p : made.points) {
        const float x = p.x + moved_.x - pivot_.x, y = p.y + moved_.y - pivot_.y;
        p = {pivot_.x + x * cos - y * sin, pivot_.y + x * sin + y * cos};
        made.low = {std::min(made.low.x, p.x - rim), std::min(made.low.y, p.y - rim)};
        made.high = {std::max(made.high.x, p.x + rim), std::max(made.high.y, p.y + rim)};
    }
    return made;
}

void Drawing::form(const Curve& outline, Colour colour, float ink) {
    forms_.push_back({patch(outline, colour, 0, 0), ink});
}
void Drawing::line(const Curve& way, float thick, Colour colour) {
    forms_.push_back({patch(way, colour, thick, 0), 0});
}
void Drawing::wash(const Curve& outline, Colour colour, float soft) { brush(outline, 0, colour, soft); }
void Drawing::brush(const Curve& way, float thick, Colour colour, float soft) {
    forms_.back().marks.push_back(patch(way, colour, thick, soft));
}

void Drawing::strands(const Curve& from, const Curve& to, int count, Colour dark, Colour light) {
    for (int strand = 0; strand < count; ++strand) {
        Curve way;
        for (std::size_t i = 0; i < from.size(); ++i) {
            const float stray = chance(strand, static_cast<int>(i));
            const float part = (static_cast<float>(strand) + stray) / static_cast<float>(count);
            way.push_back({mix(from[i].x, to[i].x, part), mix(from[i].y, to[i].y, part)});
        }
        brush(way, mix(.5f, 2, chance(strand, count)), strand % 2 ? light : dark, 1.2f);
    }
}

float Drawing::Patch::distance(Point p) const {
    if (p.x < low.x || p.y < low.y || p.x > high.x || p.y > high.y) return far;
    float nearest = far, where = 0;  // squared; and how far along the curve
    bool inside = false;
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        const Point a = points[i], b = points[i + 1];
        const float dx = b.x - a.x, dy = b.y - a.y, x = p.x - a.x, y = p.y - a.y;
        const float along = std::clamp((x * dx + y * dy) / (dx * dx + dy * dy + 1e-6f), 0.f, 1.f);
        const float away = (x - dx * along) * (x - dx * along) + (y - dy * along) * (y - dy * along);
        if (away < nearest) nearest = away, where = static_cast<float>(i) + along;
        inside ^= (a.y > p.y) != (b.y > p.y) && x < y / dy * dx;
    }
    if (thick == 0) return inside ? -std::sqrt(nearest) : std::sqrt(nearest);
    return std::sqrt(nearest) - thick * (.15f + .85f * std::sin(pi * where / static_cast<float>(points.size() - 1)));
}

float Drawing::Patch::cover(float distance) const { return colour.a * smooth(soft, -soft, distance); }

Colour Drawing::at(Point p) const {
    Colour sum{0, 0, 0, 0};
    for (auto form = forms_.rbegin(); form != forms_.rend() && sum.a < .995f; ++form) {
        const float distance = form->patch.distance(p), share = form->patch.cover(distance) * (1 - sum.a);
        if (share <= 0) continue;
        Colour colour = form->patch.colour;
        for (const Patch& mark : form->marks) colour = over(colour, mark.colour, mark.cover(mark.distance(p)));
        const float inked = smooth(-2.4f, -.8f, distance) * .8f + smooth(-14, 0, distance) * .16f;
        colour = over(colour, colour * Colour{.42f, .3f, .3f}, inked * form->ink);
        sum = sum + colour * share;
        sum.a += share;
    }
    return sum.a > 0 ? sum * (1 / sum.a) : sum;
}

}  // namespace desktop::drawing
