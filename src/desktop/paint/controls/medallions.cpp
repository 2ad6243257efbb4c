// The buttons around the screen: medallions and plaques of brass and leather, the glass of the hint, and their signs.
#include "desktop/paint/controls/brasswork.hpp"
#include "desktop/paint/round.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {
using namespace colours;
const Colour leather = hex(0x33201f);

// Half a sine wave: 0 at both ends, 1 in the middle, and 0 for anything outside 0 to 1.
float arch(float part) { return std::sin(std::clamp(part, 0.f, 1.f) * pi); }
Colour hide(Point p, Colour tone) { return tone * (0.85f + 0.3f * clouds(p.x * 0.2f, p.y * 0.2f, 3)); }

Painter paint_medallion(const Sheet& s) {
    // The number of beads is even, so that beads / 2 is whole and the sine is 0 where atan2 jumps
    // from pi to -pi: the seam falls between two beads. An r of 30 gives 30 beads, about 6 apart
    // at the outline.
    const float r = std::min(s.w, s.h) / 2 - 3, rim = r * 0.23f, beads = std::round(r * 0.5f) * 2;
    const Colour inside = s.words.colour("colour", leather);
    return [=](Point p) {
        if (length(p) > r) return shadow(length(p) - r, 3, 0.7f);
        return lit(
            [&](Point q) {
                // Counts inwards in widths of the rim: 0 at the outline, 1 where the leather
                // starts, about 4.3 in the middle.
                const float e = (r - length(q)) / rim;
                if (e < 0.3f) return metal(rim * 0.25f * arch(e / 0.3f), q);
                if (e < 0.76f) {  // a string of beads between two rings
                    const float bead = arch((e - 0.3f) / 0.46f) * std::abs(std::sin(std::atan2(q.y, q.x) * beads / 2));
                    // The brass darkens along with the height, which sets the beads apart.
                    return metal(rim * 0.2f * bead, q, brass * (0.4f + 0.65f * bead));
                }
                if (e < 1) return metal(rim * 0.2f * arch((e - 0.76f) / 0.24f), q);
                // Highest in the middle and falling towards the rim, so the leather bulges. It is
                // darkest right beside the brass.
                return Relief{-length(q) * length(q) / r * 0.25f, hide(q, inside) * (0.6f + 0.75f * smooth(1, 2.6f, e)),
                              0.08f};
            },
            p);
    };
}

Painter paint_plaque(const Sheet& s) {
    const float w = s.w / 2 - 2, h = s.h / 2 - 2;
    return [=](Point p) {
        const auto edge = [&](Point q) {  // its ends come to a point
            // The width shrinks by 0.55 for each step away from the middle line. 0.88 is about 1 /
            // hypot(1, 0.55) and turns the sideways gap into a true distance.
            return std::max(std::abs(q.y) - h, (std::abs(q.x) - w + std::abs(q.y) * 0.55f) * 0.88f);
        };
        if (edge(p) > 0) return shadow(edge(p), 2, 0.7f);
        return lit(
            [&](Point q) {
                const float e = -edge(q);
                if (e < 2.6f) return metal(1.8f * arch(e / 2.6f), q);
                // The leather is flat, so its shading is painted on: from 1.25 at the top to 0.65
                // at the foot.
                return Relief{0, hide(q, leather) * (0.95f - 0.3f * q.y / h), 0.03f};
            },
            p);
    };
}

Painter paint_orb(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2 - 0.5f;
    const Colour light = s.words.colour("colour", hex(0x4dced1));
    return [=](Point p) {
        const Point q{p.x / r, p.y / r};
        if (length(q) > 1) return Colour{0, 0, 0, 0};
        // Height of the ball above the sheet, 1 in the middle and 0 at the rim. The test before it
        // keeps the root from going negative.
        const float depth = std::sqrt(1 - q.x * q.x - q.y * q.y);
        // The divisor falls from 1.5 in the middle to 0.5 at the rim, so the mist is packed three
        // times as close there and seems to follow the curve.
        const float mist = clouds(q.x * 2.2f / (0.5f + depth) + 7, q.y * 2.2f / (0.5f + depth) + 3, 4);
        const float gathered = smooth(0.85f, 0, length({q.x - 0.15f, q.y - 0.6f}));  // where the lamp's light collects
        // A slanted oval about (-0.36, -0.6). The 0.14 makes up for the shift that the slant
        // brings at that x.
        const float gleam =
            smooth(0.3f, 0.05f, length({(q.x + 0.36f) * 0.8f, (q.y + 0.6f + q.x * 0.4f + 0.14f) * 1.7f}));
        Colour c = light * (0.1f + depth * (0.12f + 0.45f * mist) + 0.6f * gathered) + hex(0xffffff) * (0.55f * gleam);
        // The sum above may change the alpha as well; the glass is to be solid.
        c.a = 1;
        return c;
    };
}

// Distances to the outline of each sign, in a square from -1 to 1.
float stroke(Point p, Point from, Point to, float width) { return to_line(p, from, to) - width; }
float ring(Point p, float r, float width) { return std::abs(length(p) - r) - width; }
float head(Point p, float size) {
    // A triangle with its base at x = 0 and its tip at x = size. 0.62 makes the slanted sides'
    // distance true, as 0.88 does for the plaque.
    return std::max(-p.x, (p.x - size + std::abs(p.y) * 1.25f) * 0.62f);
}  // to the right
float star(Point p, float reach) {
    // Folding the point over both axes and the diagonals leaves one edge of one ray to measure for
    // all four.
    const float far = std::max(std::abs(p.x), std::abs(p.y)), near = std::min(std::abs(p.x), std::abs(p.y));
    return (near - (reach - far) * 0.26f) * 0.96f;
}

// The outlines capture nothing, so they fit a plain function pointer and the table can be
// constexpr.
struct Sign {
    const char* name;
    float (*outline)(Point);
};
// clang-format off
constexpr Sign signs[] = {
    {"eye", [](Point p) {
         // Each lid is an arc of a circle whose centre lies 0.55 beyond the middle line on the
         // other side. They meet at x = 0.89.
         const float lid = length({p.x, std::abs(p.y) + 0.55f}) - 1.05f;
         return std::min(std::abs(lid) - 0.085f, ring(p, 0.2f, 0.12f));
     }},
    {"skip", [](Point p) { return std::min(head({p.x + 0.72f, p.y}, 0.82f), head({p.x - 0.04f, p.y}, 0.82f)); }},
    {"info", [](Point p) {
         return std::min({length({p.x, p.y + 0.66f}) - 0.21f, to_box({p.x, p.y - 0.25f}, 0.17f, 0.5f),
                          to_box({p.x, p.y - 0.72f}, 0.38f, 0.1f), to_box({p.x + 0.12f, p.y + 0.18f}, 0.26f, 0.09f)});
     }},
    {"reset", [](Point p) {
         // Only the upper left quarter, where x is below 0 and y below -0.1, is cut from the ring.
         // The head then sits at the open top end and points left.
         const float open = std::max(ring(p, 0.62f, 0.13f), std::min(p.x, p.y + 0.1f) > 0 ? -1 : -std::max(p.x, p.y + 0.1f));
         return std::min(open, head({0.05f - p.x, p.y + 0.6f}, 0.48f));
     }},
    {"lock", [](Point p) {
         // The negated stroke cuts the keyhole out of the body.
         const float body = std::max(to_box({p.x, p.y - 0.35f}, 0.62f, 0.48f, 0.12f), -stroke(p, {0, 0.22f}, {0, 0.5f}, 0.1f));
         // Holding y at 0 below the arc's centre turns the ring into two straight legs, which end
         // inside the body.
         return std::min(body, std::max(ring({p.x, std::min(0.f, p.y + 0.4f)}, 0.36f, 0.11f), p.y));
     }},
    {"unlock", [](Point p) {
         // The body moves left and the shackle right, so that one leg still stands in the body and
         // the other hangs free.
         const float body = std::max(to_box({p.x + 0.25f, p.y - 0.35f}, 0.62f, 0.48f, 0.12f), -stroke(p, {-0.25f, 0.22f}, {-0.25f, 0.5f}, 0.1f));
         return std::min(body, std::max(ring({p.x - 0.46f, std::min(0.f, p.y + 0.45f)}, 0.36f, 0.11f), p.y + 0.1f));
     }},
    {"task", [](Point p) { return std::min(stroke(p, {0, -0.68f}, {0, 0.15f}, 0.15f - p.y * 0.08f), length({p.x, p.y - 0.68f}) - 0.2f); }},
    {"book", [](Point p) {
         // One page stands for both by mirroring. The arch lifts it by up to 0.14 halfway out,
         // like a leaf that bends.
         const Point page{std::abs(p.x) - 0.47f, p.y + 0.14f * arch(std::abs(p.x))};
         return to_box(page, 0.41f, 0.56f, 0.06f);
     }},
    {"rose", [](Point p) { return std::min(star(p, 0.98f), star({(p.x + p.y) * 0.7071f, (p.x - p.y) * 0.7071f}, 0.68f)); }},
    {"needle", [](Point p) { return (std::abs(p.x) - (0.96f - std::abs(p.y)) * 0.2f) * 0.98f; }},
};
// clang-format on

Painter paint_emblem(const Sheet& s) {
    const std::string name = s.words.word("of");
    // The search stops before the last sign, so an unknown or absent name yields the needle and
    // the pointer is always valid.
    const Sign* sign =
        std::find_if(std::begin(signs), std::end(signs) - 1, [&](const Sign& x) { return x.name == name; });
    const float r = std::min(s.w, s.h) / 2 - 1.5f;
    const Colour upper = s.words.colour("colour", hex(0xf2d08a)), lower = s.words.colour("foot", upper);
    return [=](Point p) {
        // Signs are drawn in a unit square: the point is scaled down by r and the distance back
        // up.
        const auto edge = [&](Point q) { return sign->outline({q.x / r, q.y / r}) * r; };
        if (edge(p) > 0) return shadow(edge(p), 2.5f, 0.85f);
        // The height stops rising 3 inside the outline, which gives a bevelled edge and a flat
        // face.
        return lit([&](Point q) { return metal(std::min(3.f, -edge(q)) * 0.6f, q, q.y < 0 ? upper : lower); }, p);
    };
}

// clang-format off
const Shapes shapes = {
    // a round button with a beaded rim. colour=
    {"medallion", paint_medallion, Shape::Overlay, 3},
    // a small plate for a word
    {"plaque", paint_plaque, Shape::Overlay, 3},
    // a ball of glass with light in it. colour=
    {"orb", paint_orb, Shape::Overlay, 3},
    // a sign in brass. of=eye|skip|info|reset|lock|unlock|task|book|rose|needle colour= foot= (its lower half)
    {"emblem", paint_emblem, Shape::Overlay, 3},
};
// clang-format on
}  // namespace

}  // namespace desktop
