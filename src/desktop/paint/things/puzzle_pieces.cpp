// The boards of puzzles and their pieces: plates, wells, lamps, signs, stones, shells, knobs and glass.
#include "desktop/paint/materials.hpp"
#include "desktop/paint/round.hpp"

#include <cmath>

namespace desktop {

namespace {
using namespace colours;

// The height of a round bead that lies between two depths.
float bead(float deep, float from, float to) { return std::sqrt(std::max(0.f, (deep - from) * (to - deep))); }
// Two layers of noise scale the colour: slow patches at 0.025 per pixel and a fine grain at 0.7. p
// is in pixels, so the texture keeps its size on sheets of different sizes.
Colour worn(Colour c, Point p) {
    return c * (0.84f + 0.26f * clouds(p.x * 0.025f, p.y * 0.025f, 3) + 0.06f * noise(p.x * 0.7f, p.y * 0.7f));
}

// Distances to the edges of figures about the middle, with a corner at the top.
float to_polygon(Point p, int corners, float radius) {
    // Adding half a wedge puts angle 0 on the middle of a side, and the remainder folds the sides
    // onto one. The result is below 0 inside. With 4 corners and radius 1 the sides lie at
    // cos(45°) = 0.707, and the top corner (0, -1) gives 0.707 - 0.707 = 0. corners must not be 0.
    const float wedge = 2 * pi / static_cast<float>(corners);
    const float from_side = std::remainder(std::atan2(p.x, -p.y) + wedge / 2, wedge);
    return length(p) * std::cos(from_side) - radius * std::cos(wedge / 2);
}
float to_star(Point p, int points, float outer, float inner) {
    const float wedge = 2 * pi / static_cast<float>(points);
    // Folds the plane onto half of one point of the star, so a single straight edge from tip to
    // notch serves for the whole outline.
    const float off = std::abs(std::remainder(std::atan2(p.x, -p.y), wedge));
    const Point q{length(p) * std::cos(off) - outer, length(p) * std::sin(off)};
    const Point side{inner * std::cos(wedge / 2) - outer, inner * std::sin(wedge / 2)};
    // The cross product with the edge's direction, divided by its length, is the signed distance
    // to that edge. At the centre it is negative, which keeps the inside below 0 as in to_polygon.
    return (q.x * side.y - q.y * side.x) / length(side);
}

// No two are alike, whichever way they are turned. They reach from -1 to 1.
float to_sign(const std::string& sign, Point p) {
    const Point half{std::abs(p.x), p.y};
    // A disc with a second disc cut out of it, up and to the right, which leaves a crescent
    // thickest at the lower left.
    if (sign == "moon") return std::max(length(p) - 0.85f, 0.72f - length({p.x - 0.42f, p.y + 0.12f}));
    if (sign == "star") return to_star(p, 5, 0.95f, 0.4f);
    // A triangle reaches further up from its centre than down, so it is moved down by 0.1: its tip
    // stands at -0.88 and its foot at 0.1 + 0.49 = 0.59.
    if (sign == "triangle") return to_polygon({p.x, p.y - 0.1f}, 3, 0.98f);
    if (sign == "square") return to_box(p, 0.66f, 0.66f, 0.04f);
    if (sign == "cross") return std::min(to_box(p, 0.85f, 0.26f, 0.03f), to_box(p, 0.26f, 0.85f, 0.03f));
    if (sign == "sun") return std::min(length(p) - 0.5f, to_star(p, 8, 0.98f, 0.48f));
    // Two round lobes joined to a wedge with its tip at y = 0.73. The term times 9 pushes the
    // wedge outside quickly above y = -0.2. Without it the wedge would run on up to -0.68 and fill
    // the notch between the lobes.
    if (sign == "heart")
        return std::min(length({half.x - 0.38f, p.y + 0.3f}) - 0.46f,
                        std::max((half.x + p.y - 0.73f) * 0.707f, (half.x - p.y - 0.68f) * 0.707f) +
                            std::max(0.f, -p.y - 0.2f) * 9);
    // From here to the spiral the values are distances to strokes, not to a closed edge, so there
    // is no inside to fill. The mirrored point lets one barb draw both sides of the head.
    if (sign == "arrow") return std::min(to_line(p, {0, 0.85f}, {0, -0.8f}), to_line(half, {0, -0.85f}, {0.5f, -0.3f}));
    if (sign == "bolt")
        return std::min({to_line(p, {0.35f, -0.85f}, {-0.45f, 0.1f}), to_line(p, {-0.45f, 0.1f}, {0.45f, -0.1f}),
                         to_line(p, {0.45f, -0.1f}, {-0.35f, 0.85f})});
    // Two mirrored arcs, 0.46 high in the middle, make the lids. The pupil gives 0 throughout its
    // disc, so taking the line's width off leaves it solid instead of a ring.
    if (sign == "eye")
        return std::min(std::abs(length({p.x, std::abs(p.y) + 0.62f}) - 1.08f), std::max(0.f, length(p) - 0.12f));
    if (sign == "spiral") {
        // turns is a whole number along the spiral, whose arms lie 0.38 apart. Where atan2 jumps
        // by a full circle turns jumps by exactly 1, so the remainder shows no seam there.
        const float turns = length(p) / 0.38f - std::atan2(p.y, p.x) / (2 * pi);
        return std::round(turns) > 2 || length(p) > 0.86f ? 1 : std::abs(std::remainder(turns, 1.f)) * 0.38f;
    }
    // An unknown or missing word ends here too and gives a circle.
    return length(p) - 0.72f;
}

Painter paint_sign(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    const std::string sign = s.words.word("of");
    const Colour ink = s.words.colour("colour", hex(0xffffff));
    const float line = s.words.number("line", 0);
    return [=](Point p) {
        // The 0.92 leaves room for the line: a sign that reaches 1, drawn with line=0.08, ends at
        // 1.08 * 0.92 = 0.99 of the half size. The line counts in units of the sign, to either
        // side of its edge, and r turns the result into pixels for the soft border.
        const float distance = to_sign(sign, {p.x / r / 0.92f, p.y / r / 0.92f});
        const float outside = line > 0 ? std::abs(distance) - line : distance;
        return Colour{ink.r, ink.g, ink.b, smooth(0.7f, -0.7f, outside * r)};
    };
}

// A field with a raised rim.
Painter rimmed(const Sheet& s, std::function<float(Point)> edge, std::function<Relief(Point, Relief)> detail) {
    // edge gives the distance in pixels to the outline, below 0 inside. detail is asked within the
    // rim, receives the plain field at that point and must hand it back where it adds nothing. The
    // painter copies both functions and the numbers, so it doesn't lean on s later.
    const Colour field = s.words.colour("colour", hex(0x33403e)), metal = s.words.colour("metal", brass);
    const float rim = s.words.number("rim", 6), w = s.w, h = s.h;
    const bool wood = s.words.word("of") == "wood";
    return [=](Point at) {
        if (edge(at) > 0) return nothing;
        const Colour ground = wood ? grain({at.y, at.x}, field) : worn(field, at);
        const Colour c = lit(
            [&](Point p) {
                // The height follows p, while the textures stay at the painted pixel. Just outside
                // the outline deep is negative and bead gives 0, so the rim slopes down to
                // nothing. With rim=6 it is highest at deep = 3, where it is 3 * 0.9 = 2.7.
                const float deep = -edge(p);
                if (deep < rim)
                    return Relief{bead(deep, 0, rim) * 0.9f, metal * (0.9f + 0.15f * noise(at.x * 0.2f, at.y * 0.2f)),
                                  0.7f};
                // The field is darkest against the rim and reaches its full colour at rim * 2.6 +
                // 2, or 17.6 pixels in for a rim of 6.
                return detail(p, {0, ground * (0.55f + 0.45f * smooth(rim, rim * 2.6f + 2, deep)), 0.1f});
            },
            at);
        // Brightens towards the upper left: the factor runs from 1.28 in that corner of the sheet
        // to 0.76 in the opposite one.
        return c * (1.02f - 0.22f * at.x / w - 0.3f * at.y / h);
    };
}

Painter paint_plate(const Sheet& s) {
    const float w = s.w / 2, h = s.h / 2, round = s.words.number("round", 14), screws = s.words.number("screws", 0);
    return rimmed(
        s, [=](Point p) { return to_box(p, w, h, round); },
        [=](Point p, Relief field) {
            // Folding by the absolute values brings the four corners together, so q is measured
            // from one screw. On a plate 200 wide with screws=20, x = 80 and x = -80 both give q.x
            // = 0.
            const Point q{std::abs(p.x) - w + screws, std::abs(p.y) - h + screws};
            // Without the first test screws=0 would put screws right on the corners.
            if (screws <= 0 || length(q) > 7) return field;
            const bool slit = std::abs(q.x * 0.6f + q.y * 0.8f) < 1.1f;
            return Relief{bead(length(q), -7, 7) * 0.6f, brass * (slit ? 0.25f : 0.9f), 0.7f};
        });
}

Painter paint_disc(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2, ticks = s.words.number("ticks", 0), rim = s.words.number("rim", 6);
    return rimmed(
        s, [=](Point p) { return length(p) - r; },
        [=](Point p, Relief field) {
            // The test for ticks comes first because their number is divided by below. The marks
            // are 6 pixels long and begin 3 pixels inside the rim.
            if (ticks <= 0 || length(p) < r - rim - 9 || length(p) > r - rim - 3) return field;
            // The angle to the nearest tick times r is a length along the outer edge, so marks are
            // about 1.8 pixels wide there. Angles start at the foot: an odd number of ticks has
            // one at the foot and none at the top.
            const float off = std::abs(std::remainder(std::atan2(p.x, p.y), 2 * pi / ticks)) * r;
            return off < 0.9f ? Relief{0, brass * 0.7f, 0.3f} : field;
        });
}

Painter paint_well(const Sheet& s) {
    // The rounding may not exceed half the width or height, so a well 12 wide with round=8 gets 6.
    const float w = s.w / 2, h = s.h / 2, round = std::min({s.words.number("round", 8), w, h});
    const Colour floor = s.words.colour("colour", hex(0x14100e));
    return [=](Point p) {
        const float deep = -to_box(p, w, h, round);
        if (deep < 0) return nothing;
        // Measured against the same box moved right and down, which lays the shadow along the
        // upper and left edges and makes the floor look sunk.
        const float shade = smooth(-3, 10, -to_box({p.x - 2, p.y - 4}, w, h, round));
        // The second factor compares the distance at a point a little further right and down. It
        // grows there at the lower and right edges and shrinks at the others, so just those two
        // catch the light.
        const float lip = smooth(2.2f, 0.6f, deep) * smooth(0, 1.5f, to_box({p.x + 1.5f, p.y + 2}, w, h, round) + deep);
        return mix(worn(floor, p) * (0.35f + 0.65f * shade), hex(0xb09870), lip * 0.6f);
    };
}

Painter paint_bulb(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2, glass_r = r * 0.82f;
    const Colour glass = s.words.colour("colour", hex(0x3a3630));
    const float on = s.words.number("lit", 0);
    return [=](Point at) {
        if (length(at) > r) return nothing;
        if (length(at) > glass_r)
            return lit([&](Point p) { return Relief{bead(length(p), glass_r, r), brass, 0.8f}; }, at);
        const float out = length(at) / glass_r;
        const float glint = smooth(0.3f, 0.05f, length({at.x / glass_r + 0.38f, at.y / glass_r + 0.5f}));
        // Lit, the middle goes up to 60% of the way to a warm white and falls off to the glass
        // colour at the collar. Unlit, the glass darkens outwards and is a little lighter at the
        // foot.
        const Colour body = on > 0 ? mix(mix(glass, hex(0xfffaf0), 0.6f * on), glass * 0.85f, out * out)
                                   : glass * (1.1f - 0.6f * out * out + 0.25f * at.y / r);
        return mix(body, hex(0xffffff), glint * 0.45f);
    };
}

Painter paint_stone(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    const int corners = static_cast<int>(s.words.number("corners", 0));
    const Colour colour = s.words.colour("colour", hex(0x4a80d0));
    const auto edge = [=](Point p) {
        // The polygon is larger than the disc that trims it, so its corners are blunted and stay
        // on the sheet. A triangle needs 1.2, since its sides lie at just half its radius: 0.6 r.
        return corners ? std::max(to_polygon(p, corners, corners == 3 ? r * 1.2f : r * 1.08f), length(p) - r)
                       : length(p) - r * 0.86f;
    };
    return [=](Point at) {
        if (edge(at) > 0) return nothing;
        return lit(
            [&](Point p) {
                const float deep = -edge(p), veins = clouds(at.x * 0.12f, at.y * 0.12f, corners);
                // A cut stone rises from its edge to a flat top at 0.3 r. A round one is a dome:
                // its depth reaches 0.86 r, the middle of the bead's 1.72 r.
                const float height = corners ? std::min(deep, r * 0.3f) * 0.8f : bead(deep, 0, r * 1.72f) * 0.6f;
                return Relief{height, colour * (deep < 1.5f ? 0.4f : 0.85f + 0.4f * veins), 0.9f};
            },
            at);
    };
}

// Its sign tells it from the others where its colour does not.
Painter paint_marble(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    const std::string sign = s.words.word("of");
    const Colour colour = s.words.colour("colour", hex(0x4a80d0)), ink = s.words.colour("ink", hex(0xfff8e8));
    return [=](Point at) {
        const float out = length(at) / r;
        if (out > 1) return nothing;
        // The sign fills 0.56 of the radius and is mixed into the colour before the lighting, so
        // it curves and shades with the ball instead of lying on top.
        const Colour body = mix(colour * (0.9f + 0.3f * clouds(at.x * 0.1f, at.y * 0.1f)), ink,
                                smooth(0.06f, -0.06f, to_sign(sign, {at.x / r / 0.56f, at.y / r / 0.56f})));
        return lit(
            [&](Point p) {
                return Relief{bead(length(p), -r, r) * 0.6f, body * (1.1f - 0.4f * out * out * out), 0.7f};
            },
            at);
    };
}

// Upright, it fans out from its hinge at the foot.
Painter paint_scallop(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    const Colour colour = s.words.colour("colour", hex(0xf0d8b8));
    const auto surface = [=](Point at) {
        // Moves the origin to the hinge, 0.78 r below the middle, so that angle and length
        // describe the fan directly.
        const Point p{at.x / r, at.y / r - 0.78f};
        const float way = std::atan2(p.x, -p.y), rib = std::abs(std::cos(way * 15));
        // The ribs lengthen the reach, which scallops the outer edge. Straight up it is 1.68, so
        // the shell ends 0.9 r above the middle.
        const float reach = (1.62f + 0.06f * rib) * std::cos(way * 0.92f), out = length(p) / reach;
        if (std::abs(way) < 0.88f && out < 1) {
            const float band = 0.5f + 0.5f * std::sin(out * 19);
            const float dome = std::sqrt(std::max(0.f, 1 - out * out * out)) * std::cos(way * 1.3f);
            return Relief{r * (0.22f * dome + 0.045f * rib * out),
                          mix(colour, colour * hex(0xd08868), 0.35f * band + 0.4f * (1 - out)) * (0.75f + 0.3f * rib),
                          0.4f};
        }
        // The hinge plate, met where the fan doesn't cover it. Its half width grows upwards, from
        // about 0.41 at its foot to 0.47 at its top.
        if (to_box({p.x, p.y + 0.1f}, 0.42f - p.y * 0.2f, 0.17f, 0.05f) < 0)
            return Relief{std::sin(p.x * 40) * 0.3f, colour * hex(0xd8a888), 0.3f};
        return Relief{0, nothing, 0};
    };
    return [=](Point at) { return lit(surface, at); };
}

// Unturned, it points down.
Painter paint_knob(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    const auto surface = [=](Point p) {
        // The half width shrinks on the way down, from 0.3 r at the middle to about 0.03 r at the
        // end, which turns a plain line into a pointer.
        const float grip = to_line(p, {0, 0}, {0, r * 0.96f}) - r * (0.3f - 0.28f * std::max(0.f, p.y) / r);
        if (grip < 0) {
            const bool tip = p.y > r * 0.45f;
            return Relief{bead(-grip, 0, r * 0.7f) * 0.6f, tip ? hex(0xf04828) : hex(0xeadcb8), 0.6f};
        }
        // The plate under the grip, with 18 shallow waves in its edge. It is tested second, so the
        // grip lies over it and sticks out past it.
        const float edge = r * (0.7f + 0.025f * std::cos(std::atan2(p.x, p.y) * 18)) - length(p);
        return Relief{std::min(edge, 5.f), edge < 0 ? nothing : hex(0x5a2c1c) * (0.5f + 0.5f * smooth(0, 6, grip)),
                      0.6f};
    };
    return [=](Point at) { return lit(surface, at); };
}

// An upright cylinder: a pipe, a column of liquid, a drum of numbers.
Painter paint_rod(const Sheet& s) {
    const float w = s.w / 2;
    const Colour colour = s.words.colour("colour", hex(0xb06a3c));
    return [=](Point p) {
        // x beyond 1 would make the root negative, hence the max. p.y plays no part, so rods set
        // end to end match without a seam.
        const float x = p.x / w, round = std::sqrt(std::max(0.f, 1 - x * x));
        return mix(colour * (0.35f + 0.75f * round - 0.15f * x), hex(0xfff4dc),
                   0.4f * smooth(0.25f, 0, std::abs(x + 0.4f)));
    };
}

// To be laid over its liquid.
Painter paint_flask(const Sheet& s) {
    const float w = s.w / 2, h = s.h / 2, cap = 16;
    return [=](Point p) {
        // The glass is 5 pixels narrower than the caps on either side, and x is 1 at its wall, not
        // at the cap's.
        const float x = p.x / (w - 5);
        if (std::abs(p.y) > h - cap) {
            if (to_box({p.x, std::abs(p.y) - h + cap / 2}, w, cap / 2, 4) > 0) return nothing;
            return brass * (0.4f + 0.8f * smooth(1.2f, 0, std::abs(x + 0.3f))) * (0.9f + 0.1f * std::sin(p.y * 1.2f));
        }
        if (std::abs(x) > 1) return nothing;
        // A streak left of the middle and a brighter wall at both sides. Between them the alpha
        // falls to 0.06, so what lies beneath shows through.
        const float glint = smooth(0.14f, 0.02f, std::abs(x + 0.55f)) * 0.4f + smooth(0.8f, 1, std::abs(x)) * 0.45f;
        return Colour{0.85f, 0.95f, 1, 0.06f + glint};
    };
}

// clang-format off
const Shapes shapes = {
    // colour= metal= (of the rim) rim=6 round=14 of=wood screws=20 (how far in from the corners)
    {"board_plate", paint_plate, Shape::Thing},
    // colour= metal= rim=6 ticks=48
    {"board_disc", paint_disc, Shape::Thing},
    // a recess. colour= round=8
    {"board_well", paint_well, Shape::Overlay},
    // a round lamp in a brass collar. colour= lit=1 (less leaves its middle darker, for a number on it)
    {"board_bulb", paint_bulb, Shape::Overlay, 3},
    // of=circle|moon|star|triangle|square|cross|sun|heart, filled or with line=0.08; of=arrow|bolt|eye|spiral need
    // the line. colour=
    {"board_sign", paint_sign, Shape::Overlay, 1},
    // a cut stone. corners=0|3|4... colour=
    {"board_stone", paint_stone, Shape::Thing, 3},
    {"board_marble", paint_marble, Shape::Thing, 3},    // of= (a filled sign) colour= ink=
    {"board_scallop", paint_scallop, Shape::Thing, 3},  // colour=
    {"board_knob", paint_knob, Shape::Thing, 3},
    {"board_rod", paint_rod, Shape::Overlay, 1},        // colour=
    {"board_flask", paint_flask, Shape::Overlay},
};
// clang-format on
}  // namespace

}  // namespace desktop
