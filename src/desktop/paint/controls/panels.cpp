// The controls of the screen in dark wood and brass: bars, slots, frames, panels, papers, and small buttons.
#include "desktop/paint/controls/brasswork.hpp"

#include <cmath>

namespace desktop {

namespace {
using namespace colours;
const Colour dark_wood = hex(0x3a2119), felt = hex(0x1d1216);

// Weighs each colour by its share of the joint alpha. With 0.5 over 0.5, the alpha is 0.75 and the
// upper colour counts for two thirds. The alpha is set last, because the sums above are only meant
// for red, green and blue.
Colour over(Colour below, Colour above) {
    const float a = above.a + below.a * (1 - above.a);
    // With both layers clear, the divisions below would be 0 by 0.
    if (a <= 0) return nothing;
    Colour c = above * (above.a / a) + below * (below.a * (1 - above.a) / a);
    c.a = a;
    return c;
}
}  // namespace

Painter paint_bar(const Sheet& s) {
    const float w = s.w, h = s.h;
    return [=](Point p) {
        // The corners grow with the height up to a limit: a bar 60 high gets a radius of 18, and
        // from about 87 on it stays 26. The inset of 3 leaves room on the sheet for the shadow.
        const float d = to_box(p, w / 2 - 3, h / 2 - 3, std::min(26.f, h * 0.3f));
        if (d > 0) return shadow(d, 3);
        return lit(
            [&](Point q) {
                const float e = to_box(q, w / 2 - 3, h / 2 - 3, std::min(26.f, h * 0.3f));
                // The rail's middle lies 6 within the edge and it reaches 4 to each side. Its
                // round top rises from 3 at the sides to 6.2.
                const float rail = std::abs(e + 6);
                if (rail < 4) return metal(3 + 3.2f * std::sqrt(std::max(0.f, 1 - rail * rail / 16)), q);
                // A thin inlaid line, and rivets at both ends.
                const float line = std::abs(e + 16);
                // Taking the absolute x gives both ends one formula: the rivets sit 24 from each
                // end on the middle line. They are tested before the inlaid line, so they cover it
                // where the two meet.
                const float rivet = std::hypot(std::abs(q.x) - w / 2 + 24, q.y);
                if (rivet < 6) return metal(3 + std::sqrt(36 - rivet * rivet) * 0.8f, q);
                if (line < 0.9f) return metal(1, q, brass * 0.8f);
                // The strip outside the rail lies at height 3, level with the rail's foot, while
                // the wood within is at 0, so the rail stands out from it.
                return Relief{
                    e < -10 ? 0.f : 3.f,
                    grain({q.y * 2, q.x}, dark_wood * 1.25f, 2) * (0.75f + 0.35f * smooth(-h / 2, h / 2, -q.y)), 0.15f};
            },
            p);
    };
}

Painter paint_slot(const Sheet& s) {
    const float half = std::min(s.w, s.h) / 2, hw = s.w / 2, hh = s.h / 2;
    return [=](Point p) {
        const float d = to_box(p, hw - 1, hh - 1, half * 0.24f);
        if (d > 0) return nothing;
        // Over the 3.5 of the rim the sine's argument runs from 0 to 3.15, close to pi, which
        // makes one rounded ridge of height 2.
        if (d > -3.5f)
            return lit(
                [&](Point q) {
                    return metal(2 * std::sin((to_box(q, hw - 1, hh - 1, half * 0.24f) + 3.5f) * 0.9f), q,
                                 brass * 0.72f);
                },
                p);
        // Grows from 0 at the inner side of the rim to 1 at 11 farther in, so the felt darkens
        // toward the rim.
        const float deep = smooth(0, 11, -d - 3.5f),
                    light = 0.5f + 0.5f * p.y / hh;  // the well is in shadow above and left
        Colour c = felt * (0.55f + 0.5f * deep * (0.5f + light)) *
                   (0.9f + 0.2f * chance(static_cast<int>(p.x * 2), static_cast<int>(p.y * 2)));
        // A warm glow, centred a little below the middle, that has faded out at 1.1 times the half
        // size.
        c = c + hex(0x6a4426) * (0.22f * (1 - smooth(0, half * 1.1f, std::hypot(p.x, p.y - half * 0.25f))));
        // Set after the sums, which would otherwise decide the alpha. A little of what lies
        // beneath still shows.
        c.a = 0.93f;
        return c;
    };
}

Painter paint_arrow(const Sheet& s) {
    // The words are read once here, so the painter does not look them up for each point. A
    // direction other than left, down or up points right.
    const std::string to = s.words.word("to", "right");
    const bool off = s.words.on("off");
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const auto shape = [&](Point q) {
            // Turned so that it always points right.
            float along = q.x, across = q.y, length = w, breadth = h;
            if (to == "left") along = -q.x;
            if (to == "down") along = q.y, across = q.x, length = h, breadth = w;
            if (to == "up") along = -q.y, across = q.x, length = h, breadth = w;
            // Falls evenly to 0 at the tip. With length 100 and breadth 60 the tip is at 42, the
            // half breadth at 0 is about 14.7, and at -42 it is about 29.
            const float head = (length * 0.42f - along) * breadth / (length * 0.86f) * 0.5f;  // half its breadth there
            // The slanted side rises by about 0.57 * breadth / length for each unit along.
            // Dividing by the length of that gradient turns the difference into a true distance,
            // so the rim is as wide here as elsewhere.
            const float slope = std::hypot(1.f, breadth / length * 0.58f);
            // The back is cut in by a fifth of the length on the axis and by nothing from 0.32 of
            // the breadth outward. With length 100 it begins at -22 on the axis and at -42 beside
            // it.
            const float notch =
                along + length * 0.42f - std::max(0.f, 1 - std::abs(across) / (breadth * 0.32f)) * length * 0.2f;
            // The larger value keeps only what lies within both the head and the back. The added
            // 1.5 shrinks the whole arrow, which leaves room for its shadow.
            return std::max((std::abs(across) - head * 0.98f) / slope, -notch) + 1.5f;
        };
        const float d = shape(p);
        if (d > 0) return shadow(d, 3.5f);
        const Colour tone = off ? hex(0x6a5a4c) : brass;
        Colour c = lit(
            [&](Point q) {
                // Measured anew, since the surface is asked for at q and not at p. The rim takes
                // the outer 3.2; within it the face climbs to about 4.6 at a depth of 14 and is
                // flat from there.
                const float e = shape(q);
                const bool rim = e > -3.2f;
                return rim ? metal(2.5f * smooth(0, -2.5f, e), q, tone)
                           : Relief{
                                 1.5f + 0.22f * std::min(14.f, -e),
                                 (off ? hex(0x463a34) : hex(0x7c2a22)) * (0.9f + 0.2f * noise(q.x * 0.2f, q.y * 0.2f)),
                                 0.6f};
            },
            p);
        // Replaces the alpha from the lighting, so an arrow that is off lets the ground through.
        c.a = off ? 0.6f : 1;
        return c;
    };
}

Painter paint_button(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2 - 2.5f;
    const Colour inside = s.words.colour("colour", hex(0x2a1a20));
    return [=](Point p) {
        const float d = std::hypot(p.x, p.y) - r;
        if (d > 0) return shadow(d, 2.5f, 0.7f);
        // The rim is 15 percent of the radius, but at least 3, so it stays visible on buttons with
        // a radius under 20.
        const float rim = std::max(3.f, r * 0.15f);
        Colour c = lit(
            [&](Point q) {
                const float away = std::hypot(q.x, q.y), e = r - away;
                // The rim is half a sine wave, highest in its middle; the clamp holds points
                // beyond the edge at height 0. The 24 waves around it change only the brightness,
                // and only toward its inner side.
                if (e < rim)
                    return metal(
                        rim * 0.75f * std::sin(std::clamp(e / rim, 0.f, 1.f) * 3.14159f), q,
                        brass * (1 + 0.12f * std::sin(std::atan2(q.y, q.x) * 24) * smooth(0.3f, 0.5f, e / rim)));
                // A dome with its top at 0 that falls away with the square of the distance. With r
                // at 40 it is about 9.2 lower where the rim begins.
                return Relief{-away * away / r * 0.32f, inside, 0.25f};
            },
            p);
        // The gloss is added after the lighting and only within the rim. Both parts grow toward
        // the top, and the term with p.x squared bends the lower border of the white one upward at
        // the sides.
        if (d < -rim)
            c = c + inside * (0.7f * smooth(r * 0.9f, -r * 0.6f, p.y)) +
                hex(0xffffff) * (0.12f * smooth(0, -r * 0.8f, p.y + 0.1f * p.x * p.x / r));
        return c;
    };
}

// The mouse pointer: a brass arrowhead that points to the upper left.
Painter paint_pointer(const Sheet& s) {
    const float size = std::min(s.w, s.h);
    return [=](Point at) {
        // The tip lies at the upper left corner, where `along` is 0, and `across` is the distance
        // from the diagonal.
        const auto edge = [&](Point q) {
            // Mirrored on its long axis, so that one side tells both.
            const float along = (q.x + q.y + size) * 0.7071f, across = std::abs(q.x - q.y) * 0.7071f;
            // 0.92 and 0.39 form a normal of length one, so `side` is a true distance. The back
            // ends at 0.74 of the size on the axis and farther out beside it, which gives the
            // barbs; 0.78 below corrects its slope in the same way.
            const float side = across * 0.92f - along * 0.39f, back = along - size * 0.74f - across * 0.8f;
            return std::max(side, back * 0.78f) + 1.2f;
        };
        const float d = edge(at);
        // A dark outline 1.1 wide takes the place of a shadow. The 1.2 by which the edge is drawn
        // in leaves room for it.
        if (d > 0) return d < 1.1f ? Colour{0.08f, 0.04f, 0.03f, 0.9f} : nothing;
        return lit([&](Point q) { return metal(std::min(4.f, -edge(q)) * 0.9f, q, brass * 1.15f); }, at);
    };
}

// A seal of red wax with a cross pressed into it.
Painter paint_close(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2 - 3;
    return [=](Point p) {
        const auto edge = [&](Point q) {
            const float turn = std::atan2(q.y, q.x);
            // The factors of `turn` are whole numbers, so the wavy edge closes without a step
            // where atan2 jumps from pi to -pi.
            return std::hypot(q.x, q.y) - r * (0.93f + 0.05f * std::sin(turn * 5 + 1) + 0.03f * std::sin(turn * 8));
        };
        const float d = edge(p);
        if (d > 0) return shadow(d, 4, 0.6f);
        return lit(
            [&](Point q) {
                const float e = -edge(q), away = std::hypot(q.x, q.y), ring = r * 0.7f;
                float height = r * 0.2f * smooth(0, r * 0.2f, e);
                // Sinks the field within the ring. With r at 20 the wax outside it is 4 high and
                // the field 1.6.
                height -= r * 0.12f * smooth(ring + r * 0.06f, ring - r * 0.04f, away);
                const float cross = std::min(std::abs(q.x - q.y), std::abs(q.x + q.y)) * 0.7071f;
                // The cross rises from the sunken field by 0.16 r, to 4.8 with r at 20, and ends
                // short of the ring. `cross` is the distance to the nearer diagonal.
                height += r * 0.16f * smooth(r * 0.13f, r * 0.05f, cross) * smooth(ring * 0.82f, ring * 0.7f, away);
                return Relief{height, hex(0xb02820) * (0.92f + 0.14f * noise(q.x * 0.2f, q.y * 0.2f)), 0.5f};
            },
            p);
    };
}

Painter paint_caption(const Sheet& s) {
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const float ends = 1 - smooth(w * 0.24f, w * 0.5f, std::abs(p.x)), from_edge = h / 2 - std::abs(p.y);
        const float line = 1 - smooth(0.5f, 1.2f, std::abs(from_edge - 5));
        const Colour dark{0.035f, 0.02f, 0.03f, 0.8f * ends * smooth(0, 5, from_edge)};
        // The lines take `ends` squared, so they fade sooner than the band: where the band is at
        // half strength, they are at a quarter.
        return over(dark, {brass.r, brass.g, brass.b, 0.75f * line * ends * ends});
    };
}

namespace {
// The carved border of panels and frames; `e` counts inward from its outer edge.
Relief border(Point q, float e, float w, float h) {
    // From the outside in, a brass strip up to 5, carved wood with beads up to 24, and a second
    // strip up to 29. The order of the tests sets these bounds.
    if (e < 5) return metal(3.5f * std::sin(std::clamp(e / 5, 0.f, 1.f) * 3.14159f), q);
    if (e < 24) {
        // Picks the coordinate that runs along the nearer side, so the beads follow it and change
        // over at the corners. They repeat every 15, counted from the middle of the side: at 40
        // the remainder is 10, which is 2.5 past a bead's centre.
        const float bead_at = std::abs(q.x) - w / 2 + e > std::abs(q.y) - h / 2 + e ? q.y : q.x,
                    bead = std::fmod(std::abs(bead_at), 15.f) - 7.5f;
        // The factor 0.8 stretches each bead along the border to a half length of 5.5 against 4.4
        // across. Its centre at 14.5 is the middle of the wooden band.
        const float drop = std::hypot(bead * 0.8f, e - 14.5f);
        if (drop < 4.4f) return metal(3 + std::sqrt(std::max(0.f, 19.4f - drop * drop)), q, brass * 0.85f);
        return {4 * std::sin((e - 5) / 19 * 3.14159f), grain({q.x + q.y, q.x - q.y}, dark_wood * 1.5f, 4), 0.3f};
    }
    return metal(2.8f * std::sin(std::clamp((e - 24) / 5, 0.f, 1.f) * 3.14159f), q);
}
// Must match where border() ends its last strip, at 24 + 5, since framed() starts the contents
// from this depth.
constexpr float border_width = 29;

// A brass boss with petals on each corner.
float boss(Point q, float w, float h, float& turn) {
    // The absolute values fold the four corners into one, with the centre 19 in from both sides.
    // The angle goes back through `turn`.
    const Point c{std::abs(q.x) - w / 2 + 19, std::abs(q.y) - h / 2 + 19};
    turn = std::atan2(c.y, c.x);
    return std::hypot(c.x, c.y);
}
Relief petals(float away, float turn, Point q) {
    // A half ball of radius 6 in the middle, then eight petals that sink to nothing at 18, the
    // radius that framed() gives the boss.
    const float height =
        6 + (away < 6 ? std::sqrt(36 - away * away) : 3 * std::abs(std::cos(turn * 4)) * (1 - (away - 6) / 12));
    return metal(height, q, brass * 1.05f);
}
Colour framed(Point p, float w, float h, const std::function<Colour(Point)>& inside) {
    float turn = 0;
    // The bosses reach 5 beyond the border's own box, which is why both distances are needed to
    // tell what is outside. The shadow then follows the nearer of the two.
    const float d = to_box(p, w / 2 - 6, h / 2 - 6, 6), at_corner = boss(p, w, h, turn) - 18;
    if (d > 0 && at_corner > 0) return shadow(std::min(d, at_corner), 6);
    // The contents are asked for only where neither border nor boss covers them. The border's
    // shadow is laid on top and fades inward.
    if (d < -border_width && at_corner > 0) {
        const Colour shade = shadow(-d - border_width, 12, 0.6f);
        return over(inside(p), shade);
    }
    return lit(
        [&](Point q) {
            float round = 0;
            const float away = boss(q, w, h, round);
            return away < 18 ? petals(away, round, q) : border(q, -to_box(q, w / 2 - 6, h / 2 - 6, 6), w, h);
        },
        p);
}
}  // namespace

Painter paint_frame(const Sheet& s) {
    const float w = s.w, h = s.h;
    // The inside is clear, but framed() still lays the border's inner shadow over it.
    return [=](Point p) { return framed(p, w, h, [](Point) { return nothing; }); };
}

// Small panels have a finer border.

Painter paint_panel(const Sheet& s) {
    // Shrinks the border on panels whose shorter side is under 420. At 210 the scale is 0.5, so 29
    // units of border take 14.5; below 189 it stays 0.45. The sizes and the point must be divided
    // alike, because framed() works in the enlarged units.
    const float fine = std::clamp(std::min(s.w, s.h) / 420, 0.45f, 1.f), w = s.w / fine, h = s.h / fine;
    const Colour ground = s.words.colour("colour", hex(0x33201f));
    return [=](Point p) {
        return framed({p.x / fine, p.y / fine}, w, h, [&](Point q) {
            const float leather = clouds(q.x * 0.12f, q.y * 0.12f, 3),
                        light = 1.25f - 0.75f * smooth(0, 1, std::hypot(q.x / w, (q.y + h * 0.15f) / h) * 1.5f);
            Colour c = ground * (light * (0.85f + 0.3f * leather));
            // The border ends 35 in from the side, so this thin line runs 5 units within it.
            const float line = std::abs(to_box(q, w / 2 - 40, h / 2 - 40, 12));
            return mix(c, brass * 0.8f, 0.55f * (1 - smooth(0.4f, 1.1f, line)));
        });
    };
}

Painter paint_paper(const Sheet& s) {
    const float w = s.w, h = s.h;
    const Colour paper = s.words.colour("colour", hex(0xe2cfa4));
    return [=](Point p) {
        const auto edge = [&](Point q) {
            // The clouds push the straight edge in and out by a small amount, which makes it
            // ragged.
            return to_box(q, w / 2 - 4, h / 2 - 4, 3) + 2.4f * (clouds(q.x * 0.09f, q.y * 0.09f, 2) - 0.4f);
        };
        const float d = edge(p);
        if (d > 0) return shadow(d, 4, 0.5f);
        const float stain = clouds(p.x * 0.014f, p.y * 0.014f, 5), fibre = noise(p.x * 0.8f, p.y * 0.5f, 8);
        // Browning is full at the edge and gone at 0.14 of the shorter side, which is 42 on a
        // sheet 300 wide.
        const float burnt = smooth(std::min(w, h) * 0.14f, 0, -d);
        // Two creases through the middle, each fading within a few units. Where they cross, the
        // paper keeps 0.84 of its brightness.
        const float fold = 1 - 0.1f * std::exp(-std::abs(p.x) / 3) - 0.06f * std::exp(-std::abs(p.y) / 3);
        return mix(paper * (0.86f + 0.14f * stain + 0.06f * fibre), hex(0x8a6238), 0.42f * burnt * (0.5f + stain)) *
               (fold * (1.04f - 0.12f * p.y / h));
    };
}

// A label with a hole, for things without a picture.
Painter paint_tag(const Sheet& s) {
    // A tall sheet does not stretch the label: its height stops at 0.6 of the width, and the rest
    // stays clear.
    const float w = s.w, h = std::min(s.h, s.w * 0.6f);
    return [=](Point p) {
        // Cuts both left corners at 45 degrees, leaving 0.48 of the height straight between them.
        // The larger value on the next line takes the cut away from the box.
        const float cut = (std::abs(p.y) - h * 0.24f) * 0.7f - (p.x + w / 2 - 2) * 0.7f;
        const float d = std::max(to_box(p, w / 2 - 1, h / 2 - 1, 2), cut);
        const float hole = std::hypot(p.x + w / 2 - h * 0.22f, p.y) - h * 0.075f;
        if (d > 0 || hole < 0) return nothing;
        if (hole < h * 0.045f) return brass * 0.8f;
        return hex(0xdcc79a) * (0.84f + 0.16f * clouds(p.x * 0.06f, p.y * 0.06f, 3) - 0.12f * smooth(-3, 0, d));
    };
}

// The sign of things that open.
Painter paint_plus(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2 - 2.5f, arm = r * 0.36f;
    return [=](Point p) {
        const auto edge = [&](Point q) {
            const float x = std::abs(q.x), y = std::abs(q.y);
            // Each max is one bar and the min joins them. With r at 20 and arms of 7.2, the point
            // (10, 0) lies 7.2 deep.
            return std::min(std::max(x - r, y - arm), std::max(y - r, x - arm));
        };
        const float d = edge(p);
        if (d > 0) return shadow(d, 2.5f, 0.9f);
        return lit([&](Point q) { return metal(arm * 0.7f * smooth(0, arm, -edge(q)), q, brass * 1.25f); }, p);
    };
}

Painter paint_keyhole(const Sheet& s) {
    const float r = std::min(s.w * 0.62f, s.h * 0.5f);
    return [=](Point p) {
        const auto plate = [&](Point q) { return std::hypot(q.x * 1.45f, q.y) - r * 0.95f; };
        const float d = plate(p);
        if (d > 0) return shadow(d, 4);
        // A round hole joined to a slit that widens downward, from a half breadth of 0.09 r at its
        // top to about 0.16 r at its foot.
        const float slit = std::min(
            std::hypot(p.x, p.y + r * 0.22f) - r * 0.2f,
            std::max(std::abs(p.x) - r * (0.09f + 0.1f * (p.y / r + 0.2f)), std::abs(p.y - r * 0.16f) - r * 0.36f));
        if (slit < 0) return hex(0x0c0708);
        return lit(
            [&](Point q) {
                return metal(r * 0.1f * std::sin(std::clamp(-plate(q) / (r * 0.3f), 0.f, 1.f) * 3.14159f), q);
            },
            p);
    };
}

Painter paint_card(const Sheet& s) {
    // Here w and h are half the sheet's size, so they go to the box without another division.
    return [w = s.w / 2, h = s.h / 2](Point p) {
        const float edge = to_box(p, w - 1, h - 1, 7);
        if (edge > 0) return Colour{0, 0, 0, 0};
        const Colour paper = hex(0xdcc79c) * (0.88f + 0.2f * clouds(p.x * 0.06f, p.y * 0.06f));
        // The paper browns over the outer 14, and the second term adds a darker line along the
        // last 2 to 3 units.
        return mix(paper, hex(0x6e4c24), 0.45f * smooth(-14, 0, edge) + 0.5f * smooth(-3, -2, edge));
    };
}

// clang-format off
const Shapes shapes = {
    // the inventory's wooden body
    {"bar", paint_bar, Shape::Overlay},
    // a well for one item
    {"slot", paint_slot, Shape::Thing, 3},
    // to=left|right|up|down off=1 (grey)
    {"arrow", paint_arrow, Shape::Overlay, 3},
    // round, to lay a picture on. colour=
    {"button", paint_button, Shape::Thing, 3},
    // a wax seal with a cross
    {"close", paint_close, Shape::Overlay, 3},
    // a dark band with fading ends
    {"caption", paint_caption, Shape::Overlay, 1},
    // the same frame with nothing inside; also for grids
    {"frame", paint_frame, Shape::Overlay},
    // framed leather for dialogs. colour=
    {"panel", paint_panel, Shape::Overlay},
    // an old sheet. colour=
    {"paper", paint_paper, Shape::Thing},
    // a label
    {"tag", paint_tag, Shape::Thing, 3},
    {"plus", paint_plus, Shape::Overlay, 3},
    // a large one
    {"keyhole", paint_keyhole, Shape::Thing, 3},
    {"pointer", paint_pointer, Shape::Overlay, 3},
    {"card", paint_card, Shape::Overlay},  // old paper for what a panel shows
};
// clang-format on

}  // namespace desktop
