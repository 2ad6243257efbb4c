// What the hidden-object scenes of the first chapter ask for, where the picture font does not have it.
#include "desktop/paint/materials.hpp"
#include "desktop/paint/parts.hpp"

namespace desktop {

namespace {
using namespace colours;
const Colour bone = hex(0xd9cdb0), ink = hex(0x1c1612);

// Near enough to the distance from an ellipse.
float oval(Point p, Point middle, float across, float down) {
    // Negative inside, zero on the edge, positive outside. The scaled radius is exact along the
    // shorter axis and falls short along the longer one: with half-axes 0.78 and 0.48, a point
    // 1.56 to the side gives (2 - 1) * 0.48 = 0.48, though the edge is 0.78 away. Neither
    // half-axis may be zero.
    return (std::hypot((p.x - middle.x) / across, (p.y - middle.y) / down) - 1) * std::min(across, down);
}

Painter paint_rubber_duck(const Sheet& s) {
    const Colour rubber = hex(0xd8ae2c);
    return thing(s, [=](Point p) {
        // Later parts cover earlier ones, so the order matters. The beak reaches in to x = -0.5
        // and the head, which begins at -0.7, hides its root; the eye must come last. A min joins
        // two shapes into one part, here the body and the tail.
        return std::array{
            Part{std::min(oval(p, {0.08f, 0.45f}, 0.78f, 0.48f), bar(p, {0.6f, 0.35f}, {0.88f, -0.05f}, 0.25f, 0.06f)),
                 rubber, 0.4f},
            Part{oval(p, {0.2f, 0.42f}, 0.38f, 0.2f), rubber * 0.92f, 0.3f},
            Part{oval(p, {-0.74f, -0.26f}, 0.24f, 0.11f), hex(0xc2541e), 0.4f},
            Part{oval(p, {-0.28f, -0.38f}, 0.42f, 0.42f), rubber, 0.4f},
            Part{oval(p, {-0.42f, -0.48f}, 0.07f, 0.08f), ink, 0.9f}};
    });
}

// Seen from above, its toe to the left: that is how one knows a slipper that lies among other things.
Painter paint_slipper(const Sheet& s) {
    const Colour felt = s.words.colour("colour", hex(0x9c4a52));
    return thing(s, [=](Point p) {
        // Two ovals for toe and heel, with a box that fills the waist between them. On a sheet of
        // 2 : 1, where x runs from -2 to 2, the sole reaches from -1.9 to 1.85.
        const float sole = std::min(oval(p, {-0.95f, 0}, 0.95f, 0.8f),
                                    std::min(oval(p, {1.05f, 0}, 0.8f, 0.68f), to_box(p, 1.05f, 0.62f, 0.1f)));
        // At the middle line the upper ends at x = 0.3, at y = 0.8 already near 0.01.
        const float edge = 0.3f - 0.45f * p.y * p.y;  // of the upper, bent towards the heel
        // The product of the sines changes sign every pi / 9, about 0.35, in both directions,
        // which gives a chequerboard.
        const Colour checked = felt * (std::sin(p.x * 9) * std::sin(p.y * 9) > 0 ? 1.15f : 0.9f);
        // Adding to a distance shrinks a shape, subtracting grows it, and max keeps what two
        // shapes share. So the lining leaves a rim of 0.12, the upper overhangs the sole by 0.04
        // and stops at the edge, and the cuff, 0.12 to either side of that edge, stands out a
        // little further still.
        return std::array{Part{sole, hex(0x5a4030), 0.1f}, Part{sole + 0.12f, hex(0xe8dcc0), 0.05f},
                          Part{std::max(sole - 0.04f, p.x - edge), checked, 0.12f},
                          Part{std::max(sole - 0.06f, std::abs(p.x - edge) - 0.12f), hex(0xf4ecd8), 0.08f},
                          Part{oval(p, {-0.55f, 0}, 0.34f, 0.34f), hex(0xf4ecd8), 0.1f}};
    });
}

// Seen from the side, with its bristles down.
Painter paint_bath_brush(const Sheet& s) {
    return thing(s, [](Point p) {
        const Colour bristles = bone * (0.8f + 0.2f * std::sin(p.x * 22));
        // The wood comes second, to cover the upper ends of the bristles: they begin at y = -0.25,
        // and its back goes down to -0.05.
        return std::array{Part{to_box({p.x + 1.55f, p.y - 0.3f}, 1.15f, 0.55f, 0.15f), bristles, 0},
                          Part{std::min(to_box({p.x + 1.55f, p.y + 0.35f}, 1.3f, 0.3f, 0.28f),
                                        bar(p, {-0.5f, -0.35f}, {2.6f, -0.55f}, 0.18f, 0.28f)),
                               oak, 0.3f}};
    });
}

Part flame(Point p, Point foot, float size) {
    // The heart merely picks the paler colour; the outline is that of the larger bar below. Both
    // taper upwards from the same foot, so a flame is placed by its foot and grows towards smaller
    // y.
    const float heart = bar(p, foot, {foot.x, foot.y - size * 0.3f}, size * 0.16f, size * 0.04f);
    return {bar(p, foot, {foot.x + size * 0.06f, foot.y - size}, size * 0.3f, size * 0.02f),
            heart < 0 ? Colour{1.6f, 1.5f, 1.1f, 1} : Colour{1.6f, 1.05f, 0.3f, 1}, 0};
}

Painter paint_candlestick(const Sheet& s) {
    const bool burns = s.words.on("lit");
    return thing(s, [=](Point p) {
        // The candle hides the lower end of the wick, and the holder the foot of the candle. An
        // array has a fixed length, so an unlit candle still needs a fourth part: its distance is
        // 1 everywhere, which is outside at every point, and nothing is drawn. Lit, the flame ends
        // near y = -1.98, just within a sheet of 1 : 2.
        return std::array{Part{bar(p, {0, -0.9f}, {0.04f, -1.2f}, 0.05f, 0.04f), ink, 0},
                          Part{to_box({p.x, p.y - 0.15f}, 0.28f, 1.1f, 0.1f), hex(0xe6d8b4), 0.2f},
                          Part{std::min({oval(p, {0, 1.75f}, 0.95f, 0.22f), to_box({p.x, p.y - 1.45f}, 0.16f, 0.3f),
                                         oval(p, {0, 1.2f}, 0.48f, 0.14f)}),
                               brass, 0.8f},
                          burns ? flame(p, {0, -1.25f}, 0.72f) : Part{1, {}, 0}};
    });
}

Painter paint_match(const Sheet& s) {
    return thing(s, [](Point p) {
        // The charred head is laid over the foot of the flame.
        return std::array{Part{bar(p, {0.6f, 0.9f}, {-0.2f, -0.1f}, 0.06f, 0.06f), hex(0xd8b880), 0.1f},
                          flame(p, {-0.22f, -0.2f}, 0.75f), Part{oval(p, {-0.2f, -0.1f}, 0.09f, 0.1f), ink, 0}};
    });
}

Painter paint_matchbox(const Sheet& s) {
    return thing(s, [](Point p) {
        // Folds y into rows 0.32 apart, each measured from its own middle. The 2 keeps the
        // dividend positive, as fmod would give negative remainders above the middle and shift the
        // rows there. Sticks lie at y = -0.56, -0.24, 0.08 and 0.4; `inside` cuts off the one at
        // 0.72.
        const float row = std::fmod(p.y + 2, 0.32f) - 0.16f, inside = std::abs(p.y) - 0.62f;
        // Tray, sticks and heads come before the sleeve, which covers them up to x = 0.55 and so
        // makes the box look half open.
        return std::array{Part{to_box({p.x - 0.8f, p.y}, 0.75f, 0.76f, 0.05f), hex(0x4a3622), 0},
                          Part{std::max(to_box({p.x - 0.7f, row}, 0.5f, 0.08f), inside), hex(0xe4c890), 0},
                          Part{std::max(oval({p.x, row}, {1.25f, 0}, 0.18f, 0.13f), inside), hex(0xb8281c), 0.3f},
                          Part{to_box({p.x + 0.5f, p.y}, 1.05f, 0.88f, 0.08f), hex(0x2c4c7c), 0.1f},
                          Part{to_box({p.x + 0.5f, p.y}, 0.8f, 0.62f, 0.05f), hex(0xd8c070), 0.1f},
                          Part{bar(p, {-0.5f, 0.2f}, {-0.45f, -0.5f}, 0.28f, 0.02f), hex(0xc03a1c), 0}};
    });
}

Painter paint_barometer(const Sheet& s) {
    return thing(s, [](Point p) {
        // The angle is 0 at the top and grows clockwise; its jump from pi to -pi lies at the
        // bottom, where the scale has its gap.
        const float r = std::hypot(p.x, p.y), turn = std::atan2(p.x, -p.y);
        // A tick every 20 degrees. The limit of 2.3 radians, about 132 degrees, lets the ones at
        // 120 degrees through and stops those at 140, so there are 13.
        const bool tick = r > 0.46f && r < 0.6f && std::abs(turn) < 2.3f && std::cos(turn * 18) > 0.6f;
        return std::array{
            Part{r - 0.94f - 0.03f * std::cos(turn * 12), oak * 0.8f, 0.4f}, Part{r - 0.76f, brass, 0.8f},
            Part{r - 0.66f, tick ? ink : hex(0xe2d6b4), 0.3f},
            Part{std::min(bar(p, {0.14f, 0.18f}, {-0.36f, -0.42f}, 0.055f, 0.02f), r - 0.09f), ink, 0.4f}};
    });
}

Painter paint_fishbones(const Sheet& s) {
    return thing(s, [](Point p) {
        // Folding at the spine lets one bar draw a rib on both sides. The eye uses the unfolded
        // point, or there would be two.
        const Point half{p.x, std::abs(p.y)};
        float ribs = bar(p, {-1, 0}, {1.4f, 0}, 0.1f, 0.07f);
        for (const auto& [x, length] : {std::pair(-0.65f, 0.8f), {-0.22f, 0.85f}, {0.2f, 0.7f}, {0.62f, 0.48f}})
            ribs = std::min(ribs, bar(half, {x, 0}, {x + 0.28f, length}, 0.09f, 0.05f));
        // The skull is an oval cut off straight at x = -0.88, where the spine begins to show.
        return std::array{Part{std::min(ribs, bar(half, {1.35f, 0}, {1.85f, 0.6f}, 0.17f, 0.07f)), bone, 0.2f},
                          Part{std::max(oval(p, {-0.9f, 0}, 1.02f, 0.72f), p.x + 0.88f), bone, 0.2f},
                          Part{oval(p, {-1.3f, -0.18f}, 0.14f, 0.14f), ink, 0}};
    });
}

// A swan of glazed china that looks to the right. Its distances are `near` times what they are in its own square.
std::array<Part, 2> swan_body(Point p, Colour china, float near) {
    const float hull =
        std::min(oval(p, {0, 0.62f}, 0.72f, 0.32f), bar(p, {-0.5f, 0.6f}, {-0.94f, 0.26f}, 0.22f, 0.03f));
    const float wing = std::min(bar(p, {0.1f, 0.5f}, {-0.62f, 0.14f}, 0.24f, 0.04f),
                                bar(p, {0.1f, 0.55f}, {-0.66f, 0.42f}, 0.2f, 0.04f));
    return {Part{hull * near, china, 0.7f}, Part{wing * near, china, 0.7f}};
}

std::array<Part, 3> swan_neck(Point p, Colour china, float near) {
    constexpr Point way[] = {{0.56f, 0.3f},   {0.36f, -0.05f}, {0.24f, -0.4f},
                             {0.27f, -0.68f}, {0.43f, -0.83f}, {0.62f, -0.78f}};
    float neck = oval(p, {0.68f, -0.7f}, 0.16f, 0.15f);
    // Each piece ends as thick as the next begins, 0.122 after the first and 0.114 after the
    // second, so that the neck tapers without steps. The loop must run one short of the number of
    // points.
    for (int i = 0; i < 5; ++i)
        neck = std::min(neck, bar(p, way[i], way[i + 1], 0.13f - 0.008f * static_cast<float>(i),
                                  0.122f - 0.008f * static_cast<float>(i)));
    return {Part{bar(p, {0.76f, -0.62f}, {0.93f, -0.4f}, 0.075f, 0.03f) * near, hex(0xc8501e), 0.5f},
            Part{neck * near, china, 0.7f}, Part{oval(p, {0.71f, -0.72f}, 0.035f, 0.035f) * near, brass, 0.9f}};
}

Painter paint_swans(const Sheet& s) {
    // Any other word, or none, gives the pair of swans.
    const std::string part = s.words.word("part");
    const bool black = s.words.word("swan") == "black";
    const auto china = [](bool dark) { return dark ? hex(0x3c3a48) : hex(0xe6e0d2); };
    const float side = black ? -1 : 1;
    constexpr float piece = 0.45f;  // half of a part's shorter side, in the swan's square
    if (part == "body")
        return thing(s, [=](Point p) {
            // The sheet's middle falls on (-0.1, 0.52) of the swan's square, and a sheet of 2 : 1
            // shows x from -1 to 0.8 and y from 0.07 to 0.97, which just holds the body.
            // Coordinates shrink by `piece`, so distances must grow by 1 / piece to be true on the
            // sheet. The offset follows the mirroring, so black and white are exact mirror images.
            return swan_body({side * p.x * piece - 0.1f, p.y * piece + 0.52f}, china(black), 1 / piece);
        });
    if (part == "neck")
        return thing(s, [=](Point p) {
            return swan_neck({side * p.x * piece + 0.52f, p.y * piece - 0.26f}, china(black), 1 / piece);
        });
    // Two squares side by side need x from -2 to 2. At 2 : 1 the factor is 1; in a square it is 2,
    // and the swans are half as large.
    const float fit = std::max(1.f, 2 * s.h / s.w);  // both fit into a square too
    return thing(s, [=](Point p) {
        // Both sides fold onto one swan whose right edge, x = 1, is the middle of the sheet, so
        // the two face each other with the dark one on the right.
        const Point own{1 - std::abs(p.x) * fit, p.y * fit};
        const auto neck = swan_neck(own, china(p.x > 0), 1 / fit);
        const auto body = swan_body(own, china(p.x > 0), 1 / fit);
        return std::array{neck[0], neck[1], neck[2], body[0], body[1]};
    });
}

// Folded cloths, one upon the other.
Painter paint_towels(const Sheet& s) {
    const Colour stripe = s.words.colour("colour", hex(0x4f7f86));
    return thing(s, [=, half = s.w / s.h](Point p) {
        const auto fold = [&](float y, float x, bool plain) {
            // Two stripes, to the left and right of the cloth's own middle. The comparison below
            // swaps the colours when `plain` is false: the ground is then coloured and the stripes
            // pale.
            const bool band = std::abs(std::abs(p.x - x) - half * 0.55f) < 0.1f;
            return Part{to_box({p.x - x, p.y - y}, half - 0.12f, 0.35f, 0.3f), band == plain ? stripe : hex(0xd2c8b2),
                        0};
        };
        // From the bottom up, each cloth overlapping the one before by 0.07 or 0.08, so no gap
        // shows between them.
        return std::array{fold(0.63f, 0, true), fold(0, 0.08f, false), fold(-0.62f, -0.05f, true)};
    });
}

// On lion's feet, with a tap at its left.
Painter paint_bathtub(const Sheet& s) {
    return thing(s, [half = s.w / s.h](Point p) {
        const Point mirrored{std::abs(p.x), p.y};
        // The noise is stretched along y, so the rust runs down in streaks, and values below 0.6
        // leave the enamel clean.
        const float rust = smooth(0.6f, 0.85f, clouds(p.x * 5, p.y * 1.6f, 3));
        const Colour enamel = mix(hex(0xbdbfae), hex(0x7a5a38), 0.6f * rust) * (0.92f - 0.25f * p.y);
        const float x = 0.42f - half;
        const float tap = std::min({bar(p, {x, -0.4f}, {x, -0.86f}, 0.045f, 0.045f),
                                    bar(p, {x, -0.86f}, {x + 0.3f, -0.86f}, 0.045f, 0.045f),
                                    bar(p, {x + 0.3f, -0.86f}, {x + 0.32f, -0.72f}, 0.045f, 0.055f)});
        // The feet come first and vanish under the tub. The tub is a box that narrows downwards
        // and is cut off above y = -0.35; the rim, from -0.58 to -0.18, hides that cut, and the
        // water lies within the rim.
        return std::array{
            Part{bar(mirrored, {half - 0.85f, 0.6f}, {half - 0.7f, 0.9f}, 0.16f, 0.09f), brass * 0.8f, 0.7f},
            Part{std::max(to_box({p.x, p.y + 0.4f}, half - 0.2f - 0.14f * p.y, 1.15f, 0.65f), -0.35f - p.y), enamel,
                 0.6f},
            Part{to_box({p.x, p.y + 0.38f}, half - 0.03f, 0.2f, 0.2f), hex(0xcfd0c0), 0.7f},
            Part{to_box({p.x, p.y + 0.4f}, half - 0.16f, 0.11f, 0.11f),
                 hex(0x2c4a48) * (0.9f + 0.5f * noise(p.x * 4, p.y * 30)), 0.2f},
            Part{tap, brass, 0.8f}};
    });
}

// A winged staff with two snakes.
Painter paint_caduceus(const Sheet& s) {
    return thing(s, [](Point p) {
        const Point half{std::abs(p.x), p.y};
        const float turn = (p.y + 0.25f) * 7.5f, reach = 0.24f - 0.14f * p.y;
        const auto snake = [&](float side) {
            // The sideways offset is divided by the steepness of the curve to come near the true
            // distance. Otherwise the snake would swell where it crosses the staff: at a reach of
            // 0.2 the divisor there is 1.8.
            const float off =
                std::abs(p.x - side * reach * std::cos(turn)) / std::hypot(1.f, reach * 7.5f * std::sin(turn));
            const float body = std::max({off - 0.055f + 0.025f * p.y, -0.27f - p.y, p.y - 0.8f});
            return Part{std::min(body, oval(p, {side * 0.21f, -0.29f}, 0.12f, 0.075f)), hex(0x6fa080), 0.7f};
        };
        const auto feather = [&](Point tip) {
            return Part{bar(half, {0.1f, -0.56f}, tip, 0.1f, 0.045f), brass * 1.2f, 0.7f};
        };
        const float staff = std::min(bar(p, {0, -0.75f}, {0, 0.93f}, 0.07f, 0.04f), oval(p, {0, -0.82f}, 0.14f, 0.14f));
        // The snakes cross where the sine is 1 or -1, so they take turns in front: one at y =
        // -0.04, the other at 0.38. They change places where the sine is 0, when both are furthest
        // from the staff and the swap cannot be seen.
        const float front = std::sin(turn) > 0 ? 1 : -1;
        return std::array{feather({0.56f, -0.48f}),        feather({0.74f, -0.63f}),
                          feather({0.88f, -0.82f}),        snake(-front),
                          Part{staff, brass * 1.3f, 0.9f}, snake(front)};
    });
}

// clang-format off
const Shapes shapes = {
    {"rubber_duck", paint_rubber_duck, Shape::Thing, 3},
    {"slipper", paint_slipper, Shape::Thing, 3},          // 2 : 1. colour=
    {"bath_brush", paint_bath_brush, Shape::Thing, 3},    // 3 : 1
    {"candlestick", paint_candlestick, Shape::Thing, 3},  // 1 : 2. lit=1
    {"match", paint_match, Shape::Thing, 3},              // burning
    {"matchbox", paint_matchbox, Shape::Thing, 3},        // 5 : 3
    {"barometer", paint_barometer, Shape::Thing, 3},
    {"caduceus", paint_caduceus, Shape::Thing, 3},
    {"fishbones", paint_fishbones, Shape::Thing, 3},      // 2 : 1
    {"swans", paint_swans, Shape::Thing, 3},              // both
    {"swan_part", paint_swans, Shape::Overlay, 3},        // set into its hollow: swan=white|black, part=body (2 : 1) or part=neck (9 : 14)
    {"towels", paint_towels, Shape::Thing},               // about 3 : 2. colour=
    {"bathtub", paint_bathtub, Shape::Thing},             // about 5 : 2
};
// clang-format on
}  // namespace

}  // namespace desktop
