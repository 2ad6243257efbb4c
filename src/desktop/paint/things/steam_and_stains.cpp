// What has no firm outline: steam, ice, a swarm, fresh plaster, a hole in a wall, and scratches.
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {

// From 0 in the middle to about 1 at the sheet's edge, with a ragged rim.
float outward(const Sheet& s, Point p, float ragged, int seed) {
    // Each axis is measured against its own half of the sheet, so the shape is an ellipse that
    // fits any proportions. With `ragged` at 0 the result is exactly 1 in the middle of each edge
    // and about 1.41 in the corners.
    const float x = 2 * p.x / s.w, y = 2 * p.y / s.h;
    return std::hypot(x, y) + ragged * clouds(x * 2.5f + 9, y * 2.5f + 9, seed);
}

Painter paint_steam(const Sheet& s) {
    const Colour colour = s.words.colour("colour", hex(0xeef4f4));
    const float alpha = s.words.number("alpha", 0.85f);
    return [=](Point p) {
        Colour c = colour * (0.8f + 0.25f * clouds(p.x / 40, p.y / 40, 2));
        // The first factor gives the ragged outline. The second uses the plain ellipse and reaches
        // 0 at the sheet's edge, so that a cloud that bulges outwards is not cut off in a straight
        // line.
        c.a = alpha * smooth(1.05f, 0.55f, outward(s, p, 0.5f, 1)) * smooth(1, 0.8f, outward(s, p, 0, 1));
        return c;
    };
}

// Thick at the rim, with icicles from above.
Painter paint_frost(const Sheet& s) {
    // Sheet and point are both divided by `scale`, while the sizes below stay fixed. At 0.3 a
    // sheet 300 wide is worked out as 1000 wide, so its ice and icicles come out smaller.
    const float part = s.words.number("part", 1), scale = s.words.number("scale", 1), w = s.w / scale, h = s.h / scale;
    return [=](Point at) {
        const Point p{at.x / scale, at.y / scale};
        // `rim` is the distance inwards from the edge, positive within the sheet. Adding the whole
        // of w keeps `column` positive, so the cast to int below rounds down like floor does.
        const float rim = -to_box(p, w / 2, h / 2, 8), column = (p.x + w) / 15;
        // Each column of 15 units has one icicle of a random length from 20 to 130. The second
        // factor makes it a point: 0 at the column's sides, 1 in its middle.
        const float icicle =
            (20 + 110 * chance(static_cast<int>(column), 4)) * (1 - std::abs(2 * (column - std::floor(column)) - 1));
        // The thicker of rim ice and icicles wins. With `part` at 1, an icicle of length 75
        // reaches 89 below the top, and between icicles the ice still hangs 14 down.
        const float thick = std::max(smooth(46 * part, 10 * part, rim + 40 * (clouds(p.x / 30, p.y / 30) - 0.5f)),
                                     smooth(0, 4, icicle * part + 14 - (p.y + h / 2)));
        Colour c = mix(hex(0x9cc8e8), hex(0xf4fcff), thick * (0.4f + 0.7f * noise(p.x / 5, p.y / 14)));
        // The middle keeps a thin film of 0.25 times `part`, so even where no ice is thick the
        // pane looks cold.
        c.a = smooth(0, 3, rim) * (0.25f * part + 0.7f * thick);
        return c;
    };
}

Painter paint_swarm(const Sheet& s) {
    const int seed = static_cast<int>(s.words.number("seed", 0));
    return [=](Point p) -> Colour {
        const float size = s.w / 26;
        for (int i = 0; i < 24; ++i) {
            // The square root spreads the bees evenly over the ellipse; without it they would
            // crowd in the middle. The limit of 0.42 keeps their centres away from the sheet's
            // edge.
            const float angle = 6.283f * chance(i, 1, seed), far = 0.42f * std::sqrt(chance(i, 2, seed));
            const float x = (p.x - s.w * far * std::cos(angle)) / size, y = (p.y - s.h * far * std::sin(angle)) / size;
            // The first hit ends the search, so a bee with a lower number lies over later ones and
            // a body lies over its own wings. The sine makes the stripes across the body.
            if (std::hypot(x, y * 1.6f) < 1) return std::sin(x * 7) > 0.1f ? hex(0x241a10) : hex(0xf0c030);
            if (std::hypot(std::abs(x) - 0.35f, y + 0.85f) < 0.42f) return hex(0xe8f0f8, 0.7f);
        }
        return {0, 0, 0, 0};
    };
}

Painter paint_plaster(const Sheet& s) {
    const Colour colour = s.words.colour("colour", hex(0xb0a894));
    return [=](Point p) {
        // A crack runs where the clouds pass through 0.5. The difference is near 0 only there,
        // which gives thin winding lines without any list of points.
        const float out = outward(s, p, 0.3f, 5), crack = std::abs(clouds(p.x / 60, p.y / 60, 8) - 0.5f);
        Colour c = colour * (0.72f + 0.36f * clouds(p.x / 22, p.y / 22, 6)) * mix(0.6f, 1.f, smooth(0, 0.008f, crack)) *
                   mix(0.65f, 1.f, smooth(1, 0.92f, out));
        c.a = smooth(1, 0.98f, out);
        return c;
    };
}

Painter paint_hollow(const Sheet& s) {
    return [=](Point p) {
        const float out = outward(s, p, 0.3f, 7);
        // Dark up to 0.72, then the broken edge of the wall. Its brightness grows with y, from a
        // factor of 0.2 at the top to 1.2 at the bottom before the noise, so the lower edge
        // catches the light.
        Colour c = mix(hex(0x0c0c10), hex(0x7c6454) * (0.7f + p.y / s.h + 0.4f * noise(p.x / 4, p.y / 4)),
                       smooth(0.72f, 0.9f, out));
        c.a = smooth(1, 0.98f, out);
        return c;
    };
}

// Days that somebody has counted, in fives.
Painter paint_tally(const Sheet& s) {
    return [=](Point p) {
        // The width is divided into a whole number of groups, each about 1.1 heights wide, so none
        // is cut off. A sheet of 500 by 100 gets 5 groups of 100. At least one group is kept,
        // which also avoids dividing by 0 on a narrow sheet.
        const float group = s.w / std::max(1.f, std::round(s.w / (s.h * 1.1f))), along = (p.x + s.w / 2) / group,
                    x = (along - std::floor(along)) * group;
        // The noise bends the strokes a little. It depends on `along`, which goes on counting from
        // group to group, so the groups are not copies of each other.
        const Point in{x + 2 * noise(along * 3, p.y / 20), p.y};
        // The slanting fifth stroke starts the search, and the four upright ones can only bring
        // the nearest distance down. All strokes are thus one shape, and crossings do not become
        // more opaque.
        float nearest = to_line(in, {group * 0.08f, s.h * 0.25f}, {group * 0.82f, -s.h * 0.25f});
        for (const float at : {0.2f, 0.36f, 0.52f, 0.68f})
            nearest = std::min(nearest, to_line(in, {group * at, -s.h * 0.4f}, {group * (at + 0.03f), s.h * 0.4f}));
        return hex(0xe4dcc8, 0.85f * smooth(s.h / 22, s.h / 50, nearest));
    };
}

// clang-format off
const Shapes shapes = {
    {"steam", paint_steam, Shape::Overlay, 1},      // colour= alpha=0.85
    {"frost", paint_frost, Shape::Overlay, 1},      // over a door or a window. part=1 scale=1 (0.3: the same, from afar)
    {"swarm", paint_swarm, Shape::Overlay, 2},      // of bees. seed=
    {"plaster", paint_plaster, Shape::Overlay, 1},  // colour=
    {"wall_hole", paint_hollow, Shape::Overlay, 1},
    {"tally", paint_tally, Shape::Overlay, 1},
};
// clang-format on

}  // namespace

}  // namespace desktop
