// What is found and worked with in the hotel room and the corridor, where the picture font has nothing like it.
#include "desktop/paint/materials.hpp"
#include "desktop/paint/parts.hpp"
#include "desktop/paint/round.hpp"

namespace desktop {

namespace {
// A distance far enough outside that the part does not show at this point.
constexpr float absent = 1;
using namespace colours;

// Signed distance to a circle: negative inside, 0 on the rim.
float ball(Point p, float x, float y, float radius) { return std::hypot(p.x - x, p.y - y) - radius; }

// A disc of enamel with a breaking wave, or one of its five sectors, the first at the top.
Painter paint_surfamulet(const Sheet& s) {
    // Each sector takes 72 degrees. y grows downward, so piece 1 has out = (0, -1), the top, and
    // piece 2 follows clockwise at 72 degrees.
    const float piece = s.words.number("piece", 0), turn = (piece - 1) * 2 * pi / 5;
    const Point out{std::sin(turn), -std::cos(turn)};
    return thing(s, [=](Point at) {
        // A single sector is enlarged by about one and a half and moved, so that the point half
        // way out along its middle line comes to the centre of the picture.
        const Point p = piece > 0 ? Point{at.x * 0.66f + out.x * 0.5f, at.y * 0.66f + out.y * 0.5f} : at;
        const float along = p.x * out.x + p.y * out.y, aside = std::abs(p.x * out.y - p.y * out.x);
        // Negative between the two straight edges, 36 degrees to either side of the middle line;
        // `aside` folds both edges into one. For the whole disc -1 leaves the radius alone to
        // decide.
        const float cut = piece > 0 ? aside * std::cos(pi / 5) - along * std::sin(pi / 5) : -1,
                    r = std::hypot(p.x, p.y);
        // Adding the radius to the angle winds the bands into a spiral. The angle is taken twice,
        // a whole number, so no seam shows on the left where atan2 jumps.
        const float curl = std::sin(std::atan2(p.y, p.x) * 2 + r * 13);
        const Colour enamel =
            mix(mix(hex(0x14586c), hex(0x34a8b0), smooth(-0.6f, 0.4f, curl)), hex(0xe8f0e0), smooth(0.7f, 0.85f, curl));
        // The enamel is held back by 0.05 at the cuts too, so a single sector keeps a brass edge
        // on its straight sides.
        return std::array{Part{std::max(r - 0.95f, cut), brass, 0.7f},
                          Part{std::max(r - 0.78f, cut + 0.05f), enamel, 0.6f}};
    });
}

Painter paint_knob(const Sheet& s) {
    const float petals = s.words.number("petals", 8);
    const Colour heart = s.words.colour("colour", hex(0xe0d8c0));
    return thing(s, [=](Point p) {
        // The wave moves the brass rim between 0.7 and 0.94 from the middle, once for each petal.
        // A petals= that is not whole leaves a misshapen petal on the left, where the angle ends.
        const float r = std::hypot(p.x, p.y), wave = std::cos(std::atan2(p.y, p.x) * petals);
        return std::array{Part{r - 0.82f - 0.12f * wave, brass * 0.85f, 0.7f}, Part{r - 0.58f, brass, 0.9f},
                          Part{r - 0.38f, heart, 0.9f}};
    });
}

// An ornamental comb for the hair.
Painter paint_comb(const Sheet& s) {
    return thing(s, [](Point p) {
        // Distance to the nearest of five teeth, 0.24 apart: x = 0.3 rounds to tooth 1 and gives
        // 0.06. The clamp stops the row at two teeth on either side of the middle.
        const float tooth = std::abs(p.x - std::clamp(std::round(p.x / 0.24f), -2.f, 2.f) * 0.24f);
        // The angle is measured from the top, so the scallops are even on both sides. Below, the
        // maximum with p.y cuts the disc down to its upper part, as y grows downward.
        const float crown =
            std::hypot(p.x, p.y + 0.05f) - 0.78f - 0.08f * std::abs(std::cos(std::atan2(p.x, -p.y) * 4.5f));
        return std::array{Part{bar({tooth, p.y}, {0, 0}, {0, 0.9f}, 0.085f, 0.035f), hex(0xe8d8b0), 0.5f},
                          Part{std::max(crown, p.y - 0.05f), brass * 1.1f, 0.8f},
                          Part{std::max(crown + 0.2f, p.y + 0.12f), hex(0xe8d8b0), 0.6f},
                          Part{ball(p, 0, -0.36f, 0.16f), hex(0x2c8c94), 0.9f}};
    });
}

Painter paint_cane(const Sheet& s) {
    const bool upright = s.h > 2 * s.w;
    // A tall sheet makes the shaft longer and leaves the hook as it is: 40 x 160 gives long_half
    // 4. At exactly twice the width, as in 40 x 80, the cane is still drawn aslant and at a third
    // of the size.
    const float long_half = upright ? s.h / s.w : 1.25f, size = upright ? 1 : 0.33f;
    return thing(s, [=](Point at) {
        // Turns the sheet by 45 degrees, which puts the hook at the upper right and the foot at
        // the lower left.
        const Point p = upright ? at : Point{(at.x + at.y) * 0.707f, (at.y - at.x) * 0.707f};
        const float bend = 0.62f * size, top = -long_half + 0.9f * size, thick = upright ? 0.17f : 0.07f;
        // Above `top` the hook is half a ring whose right end runs into the shaft; below it only a
        // ball remains, which rounds off the free left end.
        const float hook = p.y < top ? std::abs(std::hypot(p.x, p.y - top) - bend) - thick : ball(p, -bend, top, thick);
        return std::array{
            Part{bar(p, {bend, top}, {bend, long_half - thick * 2}, thick, thick * 0.75f), oak, 0.5f},
            Part{hook, oak * 1.2f, 0.6f},
            Part{bar(p, {bend, top + 0.3f * size}, {bend, top + 0.6f * size}, thick * 1.15f, thick * 1.15f), brass,
                 0.9f}};
    });
}

Painter paint_pills(const Sheet& s) {
    return thing(s, [](Point p) {
        // Neck, body, cap and label, from back to front: the cap overlaps the neck and the label
        // lies on the body.
        return std::array{Part{to_box({p.x, p.y + 0.55f}, 0.3f, 0.25f, 0.05f), hex(0x6a3c18), 0.9f},
                          Part{to_box({p.x, p.y - 0.26f}, 0.56f, 0.7f, 0.22f), hex(0x6a3c18), 0.9f},
                          Part{to_box({p.x, p.y + 0.76f}, 0.38f, 0.17f, 0.06f), hex(0x2c2828), 0.4f},
                          Part{to_box({p.x, p.y - 0.3f}, 0.5f, 0.38f, 0.03f), hex(0xe0d2ac), 0.1f}};
    });
}

// A scissor jack, or some of its parts in their places.
Painter paint_scissor_jack(const Sheet& s) {
    const std::string parts = s.words.word("parts", "foot,arms,spring,crank");
    // The array below has a fixed length, so a part that is not asked for stays in it and gets 9
    // added to its distance, which puts it out of sight everywhere. "foot,arms" leaves foot and
    // arms at 0 and sets spring and crank to 9.
    const auto without = [&](const char* part) { return parts.find(part) == parts.npos ? 9.f : 0.f; };
    const float foot = without("foot"), arms = without("arms"), spring = without("spring"), crank = without("crank");
    const float lift = s.words.number("lift", 0.5f), handle = s.words.on("turned") ? -0.3f : 0.3f;
    // The foot's joints stay at y = 0.6 and the side joints lie half way between them and the top.
    // Lift 0 gives middle 0.36, top 0.12, wide 0.62; lift 1 gives -0.04, -0.68 and 0.48, so the
    // jack narrows as it rises. Values of lift outside 0 to 1 are not held back.
    const float middle = 0.36f - 0.4f * lift, top = 2 * middle - 0.6f, wide = 0.62f - 0.14f * lift;
    const Colour red = hex(0xa03c2c);
    const bool alone = s.words.on("alone");
    return thing(s, [=](Point at) {
        // Enlarges the picture and centres it on the side joints if the foot is left out, else on
        // the foot.
        const Point p = alone ? Point{at.x * 0.68f, at.y * 0.68f + (foot > 0 ? middle : 0.72f)} : at;
        // Folds the left half onto the right, so one arm, one joint and one bolt are worked out
        // for both sides.
        const Point half{std::abs(p.x), p.y};
        // The height above a steep wave is much more than the true distance to it, so it is scaled
        // down, or the wire would look thin on its slopes. The spring ends 0.1 short of the side
        // joints.
        const float coil =
            half.x < wide - 0.1f ? std::abs(p.y - middle - 0.1f * std::sin(p.x * 34)) * 0.35f - 0.024f : absent;
        const float stand = std::min(to_box({p.x, p.y - 0.82f}, 0.62f, 0.08f, 0.05f),
                                     to_box({p.x, p.y - 0.66f}, 0.2f + 0.6f * (p.y - 0.6f), 0.14f, 0.03f));
        const float struts = std::min(bar(half, {0.1f, 0.6f}, {wide, middle}, 0.07f, 0.07f),
                                      bar(half, {wide, middle}, {0.1f, top}, 0.07f, 0.07f));
        const float bent = std::min(bar(p, {wide, middle}, {0.8f, middle}, 0.04f, 0.04f),
                                    bar(p, {0.8f, middle}, {0.8f, middle + handle}, 0.04f, 0.04f));
        return std::array{
            Part{stand + foot, hex(0x8c929a), 0.5f},
            Part{ball(half, 0.48f, 0.8f, 0.05f) + foot, steel, 0.9f},
            Part{coil + spring, steel, 0.9f},
            Part{bent + crank, steel, 0.9f},
            Part{bar(p, {0.8f, middle + handle}, {0.93f, middle + handle}, 0.06f, 0.06f) + crank, oak, 0.4f},
            Part{struts + arms, red, 0.6f},
            Part{to_box({p.x, p.y - top + 0.06f}, 0.24f, 0.08f, 0.03f) + arms, hex(0x5c626a), 0.5f},
            Part{ball(half, wide, middle, 0.06f) + arms, steel, 0.9f}};
    });
}

// Two casements with frosted panes, through which the view stays in sight.
Painter paint_casements(const Sheet& s) {
    // `leaf` is the share of its half that a casement still covers: all of it when shut, a fifth
    // when open is 1.
    const float open = s.words.number("open", 0), w = s.w / 2, h = s.h / 2, leaf = 1 - 0.8f * open;
    const Colour wood = s.words.colour("wood", hex(0x6a4830));
    return [=](Point at) {
        // With w = 100 and open = 0.5 a leaf is 60 wide, so x = 70 gives u = 30 / 60 = 0.5. The
        // height shrinks toward the free edge, which makes the leaf seem to swing away. Beyond u =
        // 1 is the clear gap between the leaves.
        const float u = (w - std::abs(at.x)) / (w * leaf), v = at.y / (h * (1 - 0.14f * open * u));  // from the hinge
        if (u > 1 || std::abs(v) > 1) return Colour{0, 0, 0, 0};
        // Counted in widths of the frame, so that below 1 is wood and above it glass. The next
        // line adds a crossbar in the upper half by the same measure.
        const float stile = std::min(std::min(u, 1 - u) * w, (1 - std::abs(v)) * h) / (h * 0.075f);
        const float in = std::min(stile, std::abs(v + 0.35f) / 0.025f);
        // The sine is highest in the middle of the wood, which makes it look rounded; the last
        // sliver before the free edge is dark, so that two shut leaves stay apart.
        if (in < 1) return grain(at, wood) * ((0.6f + 0.55f * std::sin(in * pi)) * (u > 0.995f ? 0.3f : 1));
        // Frost is thickest beside the wood and thins toward the middle of the pane, with clouds
        // to break up its edge. It goes into the alpha, so the view shows through where it is
        // thin.
        const float frost = smooth(5.5f, 0.5f, stile + 5 * clouds(u * 14, v * 9) - 2.5f);
        return hex(0xb8cce8, 0.1f + frost * (0.35f + 0.35f * noise(u * 90, v * 70)));
    };
}

// Bare wires, hanging across.
Painter paint_wires(const Sheet& s) {
    return thing(s, [](Point p) {
        const auto wire = [&](float y, float sag, float lean) {
            // The sag is full in the middle and gone near the ends, while lean tips the whole
            // wire: the first one passes x = 0 at y = -0.6 + 0.4 = -0.2. The factor 0.8 makes up
            // for measuring straight down to a slanting line.
            return std::abs(p.x) < 0.96f ? std::abs(p.y - y - sag * (1 - p.x * p.x) - lean * p.x) * 0.8f - 0.035f
                                         : absent;
        };
        // Within 0.22 of `at` the sleeve gives way to the colour of bare copper.
        const auto worn = [&](Colour sleeve, float at) { return std::abs(p.x - at) < 0.22f ? hex(0xe09050) : sleeve; };
        return std::array{Part{wire(-0.6f, 0.4f, 0.15f), worn(hex(0x8a2c24), 0.2f), 0.7f},
                          Part{wire(-0.2f, 0.45f, -0.3f), worn(hex(0x2c4470), -0.3f), 0.7f},
                          Part{wire(0.25f, 0.4f, 0.25f), worn(hex(0x383430), 0.1f), 0.7f}};
    });
}

Painter paint_corkscrew(const Sheet& s) {
    return thing(s, [](Point p) {
        // A flat wave stands for the screw. Its thickness is full down to y = 0.6 and then
        // dwindles to the tip; outside its stretch the distance is 1, which hides it.
        const float wave = p.y > -0.2f && p.y < 0.94f
                               ? std::abs(p.x - 0.2f * std::sin(p.y * 16)) * 0.5f - 0.05f * smooth(1.05f, 0.6f, p.y)
                               : 1.f;
        return std::array{Part{bar(p, {0, -0.6f}, {0, -0.15f}, 0.075f, 0.075f), steel, 0.8f}, Part{wave, steel, 0.8f},
                          Part{bar(p, {-0.66f, -0.68f}, {0.66f, -0.68f}, 0.2f, 0.2f), oak, 0.3f}};
    });
}

Painter paint_cork(const Sheet& s) {
    return thing(s, [](Point p) {
        const Colour bark = mix(hex(0xd0a06a), hex(0x7c5230), smooth(0.62f, 0.8f, noise(p.x * 9, p.y * 9, 5)));
        // The half width depends on y, so the cork tapers from about 0.56 at the top to 0.44 at
        // the bottom. The paler top end is laid over it.
        return std::array{Part{to_box(p, 0.5f - 0.08f * p.y, 0.72f, 0.14f), bark, 0.05f},
                          Part{to_box({p.x, p.y + 0.62f}, 0.5f, 0.12f, 0.1f), hex(0xdcb27c), 0.05f}};
    });
}

// Two caps and a glass tube with its wire.
Painter paint_fuse(const Sheet& s) {
    const Colour metal = s.words.colour("colour", hex(0xc4ccd8));
    const float thick = s.words.number("thick", 0.32f);
    return thing(s, [=](Point p) {
        // The wire is no part of its own but a dark stripe in the colour of the glass, so it takes
        // the gloss of the glass. Below, the absolute value of y makes both caps from one box.
        return std::array{Part{to_box(p, thick * 0.8f, 0.6f, 0.08f),
                               mix(hex(0xcfe2e4), hex(0x6a4a28), smooth(0.06f, 0.03f, std::abs(p.x))), 0.9f},
                          Part{to_box({p.x, std::abs(p.y) - 0.66f}, thick, 0.24f, 0.08f), metal, 0.8f}};
    });
}

Painter paint_bottle(const Sheet& s) {
    const Colour glass = hex(0x3f6b3a);
    return thing(s, [=](Point p) {
        // Neck and body overlap and share one colour, so they read as one piece; the label comes
        // last to lie on top.
        return std::array{Part{to_box({p.x, p.y + 0.45f}, 0.15f, 0.36f, 0.06f), glass, 0.9f},
                          Part{to_box({p.x, p.y - 0.4f}, 0.34f, 0.55f, 0.22f), glass, 0.9f},
                          Part{to_box({p.x, p.y - 0.42f}, 0.3f, 0.24f, 0.03f), hex(0xe0d2ac), 0.1f}};
    });
}

// Bare, with snow on it.
Painter paint_branch(const Sheet& s) {
    return thing(s, [](Point p) {
        const auto wood = [](Point q) {
            // The smallest distance joins five tapering bars into one branch; the last two numbers
            // of each are its thickness at either end.
            return std::min({bar(q, {0.95f, 0.3f}, {-0.1f, 0.02f}, 0.1f, 0.065f),
                             bar(q, {-0.1f, 0.02f}, {-0.9f, 0.12f}, 0.065f, 0.02f),
                             bar(q, {0.3f, 0.12f}, {-0.25f, -0.5f}, 0.055f, 0.015f),
                             bar(q, {-0.3f, 0.04f}, {-0.7f, -0.32f}, 0.04f, 0.012f),
                             bar(q, {0.1f, 0.08f}, {-0.35f, 0.55f}, 0.045f, 0.012f)});
        };
        // Snow lies where the branch, moved up by 0.055 and made slightly thicker, would be, but
        // not deep inside the branch moved down by 0.03. So the thick limb keeps its bark below,
        // while twigs thinner than 0.04 have no such core to leave free.
        const float snow = std::max(wood({p.x, p.y + 0.055f}) - 0.01f, 0.01f - wood({p.x, p.y - 0.03f}) - 0.05f);
        return std::array{Part{wood(p), hex(0x5b4636), 0.1f}, Part{snow, hex(0xeef4ff), 0.3f}};
    });
}

// clang-format off
const Shapes shapes = {
    {"surfamulet", paint_surfamulet, Shape::Thing, 3},      // piece=1 to 5; without it the whole
    {"knob", paint_knob, Shape::Thing, 3},                  // petals=8 colour= (of its heart)
    {"comb", paint_comb, Shape::Thing, 3},
    {"cane", paint_cane, Shape::Thing, 3},                  // upright where it is tall, else aslant
    {"pills", paint_pills, Shape::Thing, 3},
    {"scissor_jack", paint_scissor_jack, Shape::Thing, 3},  // parts=foot,arms,spring,crank lift=0 to 1 turned=1;
                                                            // alone=1 lets the foot or the arms fill the picture
    {"casements", paint_casements, Shape::Overlay},         // open=0 to 1 wood=
    {"wires", paint_wires, Shape::Thing, 3},
    {"corkscrew", paint_corkscrew, Shape::Thing, 3},
    {"cork", paint_cork, Shape::Thing, 3},
    {"fuse", paint_fuse, Shape::Thing, 3},
    {"bottle", paint_bottle, Shape::Thing, 3},
    {"branch", paint_branch, Shape::Overlay, 3},  // only the sky is behind it
};
// clang-format on
}  // namespace

}  // namespace desktop
