// Parts of the boards that fill the screen: tracks along any way, cogs, the pieces of round pictures, a mine's rock.
#include "desktop/paint/materials.hpp"
#include "desktop/paint/round.hpp"

#include <cmath>
#include <sstream>
#include <vector>

namespace desktop {

namespace {
using namespace colours;

// The height of a half circle at `off` from its middle, and 0 beyond the radius instead of the
// root of a negative number.
float dome(float off, float radius) { return std::sqrt(std::max(0.f, radius * radius - off * off)); }
float wear(Point p) {
    return 0.82f + 0.28f * clouds(p.x * 0.03f, p.y * 0.03f, 5) + 0.08f * noise(p.x * 0.6f, p.y * 0.6f);
}

// ---- Tracks

struct Stretch {
    // Both ends are in pixels from the middle of the sheet, with unit, x and y already applied.
    Point from, to;
};

// Cuts corners by putting points at a quarter and three quarters of each stretch and keeping the
// two ends, so n points become 2n. points must not be empty, because its front is read at once.
std::vector<Point> without_corners(const std::vector<Point>& points) {
    std::vector<Point> rounder{points.front()};
    for (std::size_t i = 1; i < points.size(); ++i)
        for (const float part : {0.25f, 0.75f})
            rounder.push_back({mix(points[i - 1].x, points[i].x, part), mix(points[i - 1].y, points[i].y, part)});
    rounder.push_back(points.back());
    return rounder;
}

std::vector<Stretch> stretches_of(const Words& words) {
    // unit scales the way but not x and y, which are in pixels: with unit=40 and x=100 a
    // coordinate of 3 lands at 120 - 100 = 20.
    const float unit = words.number("unit", 1), x = words.number("x", 0), y = words.number("y", 0);
    std::vector<Stretch> stretches;
    std::istringstream ways(words.word("way"));
    for (std::string way; std::getline(ways, way, ';');) {
        std::ranges::replace(way, ',', ' ');
        std::istringstream numbers(way);
        std::vector<Point> points;
        // Reading stops at the first thing that isn't a full pair, so a lone number at the end is
        // dropped.
        for (Point p; numbers >> p.x >> p.y;) points.push_back({p.x * unit - x, p.y * unit - y});
        // An empty part, as between two semicolons, has to be skipped before without_corners reads
        // its front.
        if (points.empty()) continue;
        // The number of points doubles each time, 3 becoming 12 with bends=2, and paint_track goes
        // through the stretches for each pixel.
        for (int i = 0; i < static_cast<int>(words.number("bends", 0)); ++i) points = without_corners(points);
        // Stretches are made within one way, so nothing joins its end to the start of the next.
        for (std::size_t i = 1; i < points.size(); ++i) stretches.push_back({points[i - 1], points[i]});
    }
    return stretches;
}

// A cut across a track: `off` pixels from its middle line, of `half` to its edge.
struct Section {
    // The pixel being painted, for the textures. off may be measured at another point, the one lit
    // asks about.
    Point at;
    float off, half;
    Colour colour;
};

Relief pipe(const Section& s) { return {dome(s.off, s.half), s.colour * wear(s.at), 0.6f}; }
Relief current(const Section& s) { return {0, mix(hex(0xffffff), s.colour, smooth(0, s.half * 0.8f, s.off)), 0}; }

Relief groove(const Section& s) {
    // Each rim is a bead two radii wide, and the hollow takes what is left: a half of 7 gives rim
    // 1.92 and inner 3.16. Below a half of about 3.4 inner is negative and no hollow remains.
    const float rim = 1.5f + s.half * 0.06f, inner = s.half - 2 * rim;
    if (s.off > inner) return {dome(s.off - inner - rim, rim), s.colour * wear(s.at), 0.6f};
    return {-0.7f * dome(s.off, inner), s.colour * (0.17f * wear(s.at)), 0.08f};
}

// A trodden floor between walls of broken rock.
Relief gallery(const Section& s) {
    // The same noise moves the floor's edge and the outer edge, so the wall between them stays
    // half * (0.23 + 0.03 * rough) wide and doesn't pinch shut.
    const float rough = clouds(s.at.x * 0.07f, s.at.y * 0.07f, 2), floor = s.half * (0.52f + 0.22f * rough);
    if (s.off > s.half * (0.75f + 0.25f * rough)) return {0, nothing, 0};
    if (s.off > floor)
        return {(s.off - floor) * 0.8f, s.colour * (0.16f + 0.26f * noise(s.at.x * 0.2f, s.at.y * 0.2f)), 0};
    const float grit = 0.85f + 0.3f * noise(s.at.x * 0.4f, s.at.y * 0.4f);
    return {0, s.colour * (wear(s.at) * grit * (0.55f + 0.45f * smooth(floor, floor * 0.5f, s.off))), 0};
}

// It runs across the screen, so its planks lie upright.
Relief bridge(const Section& s) {
    // A rail 5 pixels wide along either side, its top 2.5 pixels in from the edge.
    if (s.off > s.half - 5) return {dome(s.off - s.half + 2.5f, 2.5f), s.colour * (0.6f * wear(s.at)), 0.1f};
    return {0, planks(s.at, s.colour, 11), 0};
}

Painter paint_track(const Sheet& s) {
    const std::string of = s.words.word("of");
    // Any other word, or none, gives a pipe. The profiles share one signature, so the choice is
    // made once here and not for each pixel.
    const auto profile = of == "groove"    ? groove
                         : of == "gallery" ? gallery
                         : of == "bridge"  ? bridge
                         : of == "current" ? current
                                           : pipe;
    const float half = s.words.number("wide", 14) / 2, shadow = profile == pipe || profile == bridge ? 4 : 0;
    const Colour colour = s.words.colour("colour", hex(0xb87040));
    // The way is read once, and the painter owns the stretches. nearest points into them and lives
    // for just one call.
    return [=, stretches = stretches_of(s.words)](Point at) {
        const Stretch* nearest = nullptr;
        // Starting at the outer limit means that a stretch further off than the shadow can't
        // become the nearest.
        float off = half + shadow;
        for (const Stretch& one : stretches) {
            // A cheap test on x alone, before the real distance. For a stretch from x = 0 to 100
            // and off = 11, a point at 120 is 70 from the middle, more than 50 + 11, so it can't
            // be nearer. The test tightens as off shrinks.
            if (std::abs(at.x - (one.from.x + one.to.x) / 2) > std::abs(one.to.x - one.from.x) / 2 + off) continue;
            if (const float distance = to_line(at, one.from, one.to); distance < off) off = distance, nearest = &one;
        }
        if (!nearest) return nothing;
        // Reached just with a shadow, since without one off is below half whenever a stretch was
        // found. The two bounds are therefore never equal here.
        if (off > half) return Colour{0, 0, 0, 0.6f * smooth(half + shadow, half, off)};
        // The surface is measured from the stretch nearest to the pixel, even where p lies closer
        // to another.
        return lit([&](Point p) { return profile({at, to_line(p, nearest->from, nearest->to), half, colour}); }, at);
    };
}

// ---- Round pieces

Painter paint_cog(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2, teeth = s.words.number("teeth", 16), band = r * 0.78f;
    const Colour face = s.words.colour("colour", hex(0x28323a)), metal = s.words.colour("metal", brass);
    return [=](Point at) {
        return lit(
            [&](Point p) {
                const float out = length(p), way = std::atan2(p.x, p.y);
                // The narrow range around 0 turns the cosine into teeth with flat tops and steep
                // sides, between 0.91 r and r. teeth should be a whole number, or the tooth at the
                // top, where the angle wraps, comes out misshapen.
                const float edge = r * (0.91f + 0.09f * smooth(-0.35f, 0.35f, std::cos(way * teeth)));
                if (out > edge) return Relief{0, nothing, 0};
                // The smallest of the three slopes both edges of the metal ring and keeps it flat
                // at 3 pixels between them.
                if (out > band) return Relief{std::min({edge - out, out - band, 3.f}), metal * wear(at), 0.5f};
                const float turned = 0.94f + 0.06f * std::sin(out * 1.3f);
                return Relief{0, face * (wear(at) * turned * (0.55f + 0.45f * smooth(band, band - 12, out))), 0.1f};
            },
            at);
    };
}

// The eighth of a disc that points up. Side by side in their order, clockwise, they bear one spiral.
Painter paint_sector(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2, number = s.words.number("number", 0);
    const Colour face = s.words.colour("colour", hex(0x7a2420));
    return [=](Point at) {
        return lit(
            [&](Point p) {
                const float way = std::atan2(p.x, -p.y), out = length(p);
                // The distance to the nearer of the arc and the straight sides. The 0.6 taken off
                // the sides leaves a gap of 1.2 pixels between neighbours.
                const float deep =
                    std::min(r - out, std::abs(way) > pi / 4 ? -1 : out * std::sin(pi / 8 - std::abs(way)) - 0.6f);
                if (deep < 0) return Relief{0, nothing, 0};
                if (number == 0) return Relief{0, face, 0};
                // Across the piece way / (pi / 4) runs from -0.5 to 0.5, so number 1 covers 0 to 1
                // eighths and number 2 goes on from 1 to 2. The line thus meets at each joint from
                // 1 to 8, growing from 0.2 r to 0.64 r.
                const float off = out - r * (0.2f + 0.44f * (number - 0.5f + way / (pi / 4)) / 8);
                if (std::abs(off) < 4.5f) return Relief{dome(off, 4.5f), hex(0xf0cc70), 0.7f};
                return Relief{std::min(deep, 2.f), (off < 0 ? hex(0x22485c) : face) * wear(at), 0.2f};
            },
            at);
    };
}

// A circus tent by night, from -1 to 1.
Colour big_top(Point p) {
    // The first test that holds wins, so the order is from front to back: the roof, its fringe,
    // the walls, the mast and flag, the ground and last the sky. Moving a test changes what covers
    // what.
    const Colour red = hex(0xc8382c), cream = hex(0xf2e2bc);
    // The quarter turn makes the stripes even about the middle, with a red one at the centre and
    // seven from -1 to 1.
    const auto striped = [&](float across) { return std::sin(across * 11 + pi / 2) > 0 ? red : cream; };
    // down is 0 at the peak and 1 at the eaves. The square makes the roof sag inwards: halfway
    // down it is 0.27 wide to a side, not 0.4. Dividing by roof then draws the stripes together at
    // the peak.
    const float aside = std::abs(p.x), down = (p.y + 0.66f) / 0.66f, roof = 0.8f * (0.35f * down + 0.65f * down * down);
    if (down > 0 && p.y < 0 && aside < roof) return striped(p.x / roof);
    if (p.y >= 0 && aside < 0.8f && p.y < 0.05f + 0.05f * std::abs(std::sin(p.x * 20))) return hex(0xf0c040);
    if (p.y > 0 && p.y < 0.62f && aside < 0.74f) {
        if (aside < (p.y - 0.08f) * 0.42f) return hex(0x20101c);
        return striped(p.x / 0.74f) * 0.8f;
    }
    if (p.y > -0.95f && p.y < -0.6f && aside < 0.018f) return cream;
    if (p.x > 0 && std::abs(p.y + 0.84f) < 0.1f - p.x * 0.3f) return hex(0xf0c040);
    // The path starts about as wide as the doorway at the foot of the wall, 0.22 to a side, and
    // widens towards the viewer.
    if (p.y >= 0.52f) return aside < 0.22f + (p.y - 0.62f) * 0.5f ? hex(0xc8a868) : hex(0x3c7040);
    if (length({p.x + 0.56f, p.y + 0.56f}) < 0.13f) return hex(0xfff4c8);
    return mix(hex(0x1c2c64), hex(0x5878b8), smooth(-0.9f, 0.5f, p.y));
}

Painter paint_picture_disc(const Sheet& s) {
    // The radius the whole picture would have. With r = 60 and part=0.6 it is 100, so discs whose
    // part goes with their size show the picture at one scale and fit inside each other.
    const float r = std::min(s.w, s.h) / 2, whole = r / s.words.number("part", 1);
    return [=](Point at) {
        if (length(at) > r) return nothing;
        if (length(at) > r - 1.6f) return hex(0x241808);
        return big_top({at.x / whole, at.y / whole}) * wear(at);
    };
}

Painter paint_rock_face(const Sheet& s) {
    const Colour colour = s.words.colour("colour", hex(0x5c5048));
    return [=](Point at) {
        return lit(
            [&](Point p) {
                // Folding the noise about 0.5 makes sharp creases where it crosses that value. The
                // cap of 0.25 below stops the colour from going above 0.6 + 1.6 * 0.25 = 1 times
                // itself.
                const float ridges = std::abs(clouds(p.x * 0.012f, p.y * 0.018f, 7) - 0.5f);
                return Relief{ridges * 90, colour * (0.6f + 1.6f * std::min(ridges, 0.25f)), 0.05f};
            },
            at);
    };
}

Painter paint_lantern_light(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    // The alpha is full out to 0.4 r and fades to 0 at r, so the mask has no hard edge.
    return [=](Point p) { return Colour{1, 1, 1, smooth(r, r * 0.4f, length(p))}; };
}

// clang-format off
const Shapes shapes = {
    // way=x,y,x,y;x,y,... (in pixels from the middle; unit= multiplies them, x= y= is where the middle lies among them)
    // of=pipe|groove|gallery|bridge|current wide=14 colour= bends=2 (rounds its corners)
    {"board_track", paint_track, Shape::Overlay},
    {"board_cog", paint_cog, Shape::Thing, 3},                      // teeth=16 colour= metal=
    {"board_sector", paint_sector, Shape::Overlay, 3},              // number=1..8, or none for a plain one. colour=
    {"board_picture_disc", paint_picture_disc, Shape::Overlay, 3},  // part=0.6: so much of the picture's middle
    {"rock_face", paint_rock_face, Shape::Place, 1},                // colour=
    {"lantern_light", paint_lantern_light, Shape::Overlay, 1},      // what is seen, as a mask
};
// clang-format on
}  // namespace

}  // namespace desktop
