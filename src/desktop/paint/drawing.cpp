/*
 * Turns curves into pictures. Points are smoothed into fine polylines, carried through the current
 * placings and kept as forms, each with the marks brushed into it; nothing becomes a pixel until
 * paint(). Placings act at the moment of drawing, so place() must come before the curves it is
 * meant for, and a form or line must exist before any mark. paint() goes through tiles of 8 by 8
 * pixels, takes the forms from the topmost down and leaves a tile once it is covered. shown() then
 * makes a painter of the finished pixels.
 */
#include "desktop/paint/drawing.hpp"

#include "desktop/paint/round.hpp"

#include <cmath>
#include <memory>

namespace desktop::drawing {

namespace {
constexpr float crisp = 0.8f, far = 1e6f;

std::vector<Point> smoothed(const Curve& through, bool closed) {
    const int count = static_cast<int>(through.size());
    // A span needs a neighbour on each side. A closed curve wraps around, so -1 of 4 points is
    // point 3, while an open one repeats its end point.
    const auto point = [&](int i) { return through[closed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
    std::vector<Point> points;
    for (int i = 0; i < count - !closed; ++i) {
        const Point a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
        // A point given twice makes a span without length. Skipping it leaves the spans beside it
        // with directions that do not depend on each other, and that is the corner.
        if (b.x == c.x && b.y == c.y) continue;
        // 1 is left out because the next span begins there. Eight points of an oval thus give 40,
        // and the one added at the end makes 41.
        for (const float t : {0.f, .2f, .4f, .6f, .8f}) {
            const auto spline = [t](float p, float q, float r, float s) {
                // A Catmull-Rom spline: it gives q at 0 and r at 1, while p and s only bend the
                // way between.
                return q + t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p))) / 2;
            };
            points.push_back({spline(a.x, b.x, c.x, d.x), spline(a.y, b.y, c.y, d.y)});
        }
    }
    // Closes the outline, or adds the open curve's last point, which no span reaches. The curve
    // must therefore not be empty, and a closed one needs two points that differ.
    points.push_back(closed ? points.front() : through.back());
    return points;
}

Colour over(Colour below, Colour paint, float cover) {
    // Paint takes the alpha of what it lies on, so a mark changes the colour but never how much of
    // the form is there.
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
    // The foot and the top lie on the axis and are left out of the mirrored half, since a point
    // given twice would become a corner. Four points become six. The curve needs at least two.
    right.insert(right.end(), left.rbegin() + 1, left.rend() - 1);
    return right;
}

Curve operator+(Curve first, const Curve& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

Point Placing::operator()(Point p) const {
    // Scaling comes before turning, so `wide` and `high` follow the shape's own axes and not those
    // of the picture.
    const float cos = std::cos(angle), sin = std::sin(angle), x = (p.x - pivot.x) * wide, y = (p.y - pivot.y) * high;
    return {pivot.x + moved.x + x * cos - y * sin, pivot.y + moved.y + x * sin + y * cos};
}

Drawing::Patch Drawing::patch(const Curve& through, Colour colour, float thick, float soft) const {
    // Without `thick` the curve is an outline and is closed; with it, the curve stays an open
    // stroke.
    Patch made{smoothed(through, thick == 0), {far, far}, {-far, -far}, colour, thick, soft};
    for (auto placing = through_.rbegin(); placing != through_.rend(); ++placing) {
        for (Point& p : made.points) p = (*placing)(p);
        // Thickness follows `high` alone, whatever `wide` is. The absolute value keeps it positive
        // when a placing mirrors the shape.
        made.thick *= std::abs(placing->high), made.soft *= std::abs(placing->high);
    }
    // Comes after the scaling, so that a shape made very small still has an edge of at least this
    // softness.
    made.soft = std::max(made.soft, crisp);
    const float rim = made.thick + made.soft;
    for (const Point p : made.points) {
        made.low = {std::min(made.low.x, p.x - rim), std::min(made.low.y, p.y - rim)};
        made.high = {std::max(made.high.x, p.x + rim), std::max(made.high.y, p.y + rim)};
    }
    return made;
}

void Drawing::form(const Curve& outline, Colour colour, float ink) {
    // The scale of the placings at this moment, kept so that paint() can fit the ink to the form's
    // size. Heights of 0.5 and -0.8 give 0.4.
    float grown = 1;
    for (const Placing& placing : through_) grown *= std::abs(placing.high);
    forms_.push_back({patch(outline, colour, 0, 0), ink, grown});
}
void Drawing::line(const Curve& way, float thick, Colour colour) {
    // A line is a form of its own, without ink, so marks that follow stay within it.
    forms_.push_back({patch(way, colour, thick, 0), 0, 1});
}
void Drawing::wash(const Curve& outline, Colour colour, float soft) { brush(outline, 0, colour, soft); }
void Drawing::brush(const Curve& way, float thick, Colour colour, float soft) {
    // Needs a form or line before it, as back() on an empty list is undefined.
    forms_.back().marks.push_back(patch(way, colour, thick, soft));
}

void Drawing::strands(const Curve& from, const Curve& to, int count, Colour dark, Colour light) {
    for (int strand = 0; strand < count; ++strand) {
        Curve way;
        for (std::size_t i = 0; i < from.size(); ++i) {
            const float stray = chance(strand, static_cast<int>(i));
            // Each strand has its own slice between the two curves: of four, strand 1 starts at a
            // quarter of the way. `stray` differs from point to point, so strands waver. `to`
            // needs at least as many points as `from`.
            const float part = (static_cast<float>(strand) + stray) / static_cast<float>(count);
            way.push_back({mix(from[i].x, to[i].x, part), mix(from[i].y, to[i].y, part)});
        }
        brush(way, mix(.5f, 2, chance(strand, count)), strand % 2 ? light : dark, 1.2f);
    }
}

std::pair<Point, Point> Drawing::bounds() const {
    // With no forms these values come back as they are, the low corner beyond the high one.
    // Thickness and softness are not counted.
    Point low{far, far}, high{-far, -far};
    for (const Form& form : forms_)
        for (const Point p : form.patch.points) {
            low = {std::min(low.x, p.x), std::min(low.y, p.y)};
            high = {std::max(high.x, p.x), std::max(high.y, p.y)};
        }
    return {low, high};
}

// A few pixels that are worked out together, so that each looks only at the stretches of a curve that are near.
struct Drawing::Tile {
    static constexpr int side = 8, count = side * side;
    Point middle;
    float per_pixel;

    Point pixel(int i) const {
        // Pixels 0 to 7 lie at -3.5 to 3.5 around the middle, so each is measured at its own
        // centre.
        return {middle.x + (static_cast<float>(i % side) - 3.5f) * per_pixel,
                middle.y + (static_cast<float>(i / side) - 3.5f) * per_pixel};
    }
    bool meets(const Patch& patch) const {
        const float half = per_pixel * (side / 2 + .5f);
        return patch.low.x < middle.x + half && patch.low.y < middle.y + half && patch.high.x > middle.x - half &&
               patch.high.y > middle.y - half;
    }

    // The distance of each pixel from the edge of the patch, negative within. What is farther than `reach` may be
    // given as any distance beyond it. False when no pixel is nearer than that from without.
    bool measure(const Patch& patch, float reach, std::array<float, count>& out) const {
        struct Stretch {
            Point from, way;
            float length, at;
        };
        // Keeps its memory from call to call, and each thread has its own, so tiles can be
        // measured side by side.
        static thread_local std::vector<std::pair<float, Stretch>> all;
        all.clear();
        float nearest = far;
        bool inside = false;
        for (std::size_t i = 0; i + 1 < patch.points.size(); ++i) {
            const Point a = patch.points[i], b = patch.points[i + 1], way{b.x - a.x, b.y - a.y};
            // The small addend keeps a stretch without length from dividing by zero.
            const float x = middle.x - a.x, y = middle.y - a.y, length = way.x * way.x + way.y * way.y + 1e-6f;
            const float along = std::clamp((x * way.x + y * way.y) / length, 0.f, 1.f);
            const float dx = x - way.x * along, dy = y - way.y * along, away = dx * dx + dy * dy;
            nearest = std::min(nearest, away);
            // Counts the edges to the right of the tile's middle; an odd number means within. The
            // division runs only when the ends lie on different sides, so way.y is not 0.
            inside ^= (a.y > middle.y) != (b.y > middle.y) && x < y / way.y * way.x;
            all.push_back({away, {a, way, length, static_cast<float>(i)}});
        }
        nearest = std::sqrt(nearest);
        // `half` is a little more than the way from the middle to a corner. The stretch nearest to
        // any pixel is thus at most two such halves farther from the middle than `nearest`, and
        // the rest can be dropped.
        const float half = per_pixel * side * .71f, enough = (nearest + 2 * half) * (nearest + 2 * half);
        const bool filled = patch.thick == 0;
        // The whole tile is beyond reach, so one value serves all pixels: fully within a filled
        // patch, or fully outside.
        if (nearest > reach + patch.thick + half) {
            out.fill(filled && inside ? -far : far);
            return filled && inside;
        }
        std::erase_if(all, [&](const auto& stretch) { return stretch.first > enough; });
        const float last = static_cast<float>(patch.points.size() - 1);
        for (int row = 0; row < side; ++row) {
            // From the middle up or down to the row, and along it: each edge that is crossed changes sides.
            bool here = inside;
            const float y = pixel(row * side).y;
            if (filled)
                for (const auto& [away, s] : all)
                    if ((s.from.x > middle.x) != (s.from.x + s.way.x > middle.x)) {
                        // Only crossings between the middle and this row count. These lie inside
                        // the tile, so their edges were not among those dropped above.
                        const float cut = s.from.y + (middle.x - s.from.x) / s.way.x * s.way.y;
                        here ^= (cut > middle.y) != (cut > y);
                    }
            for (int i = row * side; i < (row + 1) * side; ++i) {
                const Point p = pixel(i);
                float least = far, where = 0;
                bool in = here;
                for (const auto& [away, s] : all) {
                    const float px = p.x - s.from.x, py = p.y - s.from.y;
                    const float along = std::clamp((px * s.way.x + py * s.way.y) / s.length, 0.f, 1.f);
                    const float dx = px - s.way.x * along, dy = py - s.way.y * along, square = dx * dx + dy * dy;
                    // `where` is the place along the curve, counted in stretches, and sets the
                    // taper below.
                    if (square < least) least = square, where = s.at + along;
                    if (filled && (s.from.y > y) != (s.from.y + s.way.y > y)) {
                        const float cut = s.from.x + (y - s.from.y) / s.way.y * s.way.x;
                        in ^= (cut > middle.x) != (cut > p.x);
                    }
                }
                const float distance = std::sqrt(least);
                // A stroke has 0.15 of its thickness at both ends and all of it halfway. With a
                // thickness of 2 that is 0.3 and 2.
                out[static_cast<std::size_t>(i)] =
                    !filled ? distance - patch.thick * (.15f + .85f * std::sin(pi * where / last))
                    : in    ? -distance
                            : distance;
            }
        }
        return true;
    }

    // A line that is thinner than a pixel is paler, but never lost.
    float cover(const Patch& patch, float distance) const {
        const float soft = std::max(patch.soft, per_pixel * .6f);
        // At 0.1 of a pixel a line keeps half its strength, and from 0.35 of a pixel on all of it.
        const float thin = patch.thick == 0 ? 1 : std::min(1.f, .3f + 2 * patch.thick / per_pixel);
        return patch.colour.a * thin * smooth(soft, -soft, distance);
    }
};

Pixels Drawing::paint(int width, int height, Point corner, float per_pixel) const {
    Pixels out(width, height);
    const auto paint_tile = [&](int left, int top) {
        const Tile tile{
            {corner.x + static_cast<float>(left + 4) * per_pixel, corner.y + static_cast<float>(top + 4) * per_pixel},
            per_pixel};
        std::array<Colour, Tile::count> sum;
        sum.fill({0, 0, 0, 0});
        std::array<float, Tile::count> edge, at, shares;
        std::array<Colour, Tile::count> colours;
        float least = 0;  // of what is covered
        // From the top down, so forms hidden by those above cost nothing once every pixel is
        // covered to 0.995.
        for (auto form = forms_.rbegin(); form != forms_.rend() && least < .995f; ++form) {
            // The ink is never finer than 0.45 of a pixel. Its soft shade goes 14 such widths
            // inward, so distances must be exact that far.
            const float thin = std::max(form->grown, per_pixel * .45f), reach = std::max(14 * thin, 2 * per_pixel);
            if (!tile.meets(form->patch) || !tile.measure(form->patch, reach, edge)) continue;
            bool seen = false;
            for (std::size_t i = 0; i < Tile::count; ++i) {
                // A form gets only what those above have left: with 0.6 taken, a cover of 0.5 adds
                // 0.2.
                shares[i] = tile.cover(form->patch, edge[i]) * (1 - sum[i].a);
                seen |= shares[i] > 0;
            }
            if (!seen) continue;
            colours.fill(form->patch.colour);
            for (const Patch& mark : form->marks) {
                // Strokes this fine would hardly show, and skipping them saves measuring them.
                const bool lost = mark.thick > 0 && mark.thick < per_pixel * .16f;
                if (lost || !tile.meets(mark) || !tile.measure(mark, std::max(mark.soft, per_pixel), at)) continue;
                for (std::size_t i = 0; i < Tile::count; ++i)
                    colours[i] = over(colours[i], mark.colour, tile.cover(mark, at[i]));
            }
            least = 1;
            for (std::size_t i = 0; i < Tile::count; ++i) {
                const float d = edge[i] / thin;
                // A dark line close to the edge and a faint shade that reaches deeper; at the edge
                // itself they add up to 0.96.
                const float inked = smooth(-2.4f, -.8f, d) * .8f + smooth(-14, 0, d) * .16f;
                const Colour colour =
                    over(colours[i], colours[i] * Colour{.42f, .3f, .3f}, std::min(1.f, inked * form->ink));
                // Kept before the sum, because adding colours also touches the alpha, which has to
                // grow by the share alone.
                const float before = sum[i].a;
                sum[i] = sum[i] + colour * shares[i];
                sum[i].a = before + shares[i];
                least = std::min(least, sum[i].a);
            }
        }
        for (int i = 0; i < Tile::count; ++i) {
            const int x = left + i % Tile::side, y = top + i / Tile::side;
            const Colour c = sum[static_cast<std::size_t>(i)];
            // Tiles may hang over the right and lower side. Clear pixels are left as they were
            // made, which also avoids dividing by an alpha of 0.
            if (x >= width || y >= height || c.a <= 0) continue;
            const Point p = tile.pixel(i);
            // Taken at the place in the drawing and not in the picture, so parts painted
            // separately have a matching grain.
            const float paper = .94f + .05f * noise(p.x * .6f, p.y * .6f) + .04f * noise(p.x / 30, p.y / 30);
            // The colour was summed by shares, and dividing by the alpha gives it back its full
            // strength.
            Colour shown = c * (paper / c.a);
            shown.a = c.a;
            out.row(y)[x] = packed(shown);
        }
    };
    // Rounded up, so a height of 20 gives three rows of tiles. Each row writes only its own lines
    // of pixels, so they can be worked out in any order.
    share((height + Tile::side - 1) / Tile::side, [&](int row) {
        for (int left = 0; left < width; left += Tile::side) paint_tile(left, row * Tile::side);
    });
    return out;
}

Painter shown(Pixels picture, const Sheet& s) {
    // Shared, so copies of the painter use one picture and keep it alive.
    const auto kept = std::make_shared<const Pixels>(std::move(picture));
    return [kept, w = s.w, h = s.h, scale = s.scale](Point at) {
        // The sheet's origin is its middle: with a width of 100 and a scale of 2, x = 0 falls on
        // pixel 100. The clamp gives points on or beyond the border the outermost pixel.
        const int x = std::clamp(static_cast<int>((at.x + w / 2) * scale), 0, kept->w - 1);
        const int y = std::clamp(static_cast<int>((at.y + h / 2) * scale), 0, kept->h - 1);
        return unpacked(kept->row(y)[x]);
    };
}

}  // namespace desktop::drawing
