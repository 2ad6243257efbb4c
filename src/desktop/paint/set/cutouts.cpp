// The flat figures of a set, for all that has no simple body: trees, mountains, rocks, icicles, lattices, cobwebs.
#include "desktop/paint/round.hpp"
#include "desktop/paint/set/set.hpp"

namespace desktop::set {

namespace {
using Cut = std::optional<Skin>;

// The tone is a factor on the solid's own colour, so 1 leaves that as it is. The lean tilts the
// face for the light, which gives flat figures their relief.
Cut toned(float tone, Point lean = {}) { return Skin{{tone, tone, tone}, lean}; }
// Shifts the noise by the seed, so that two figures of one kind differ while each stays the same
// at every call.
float own(const Solid& s) { return static_cast<float>(s.seed) * 0.37f; }
// Figures are drawn with x from -1 to 1 and y from 0 at the foot to 1 at the top. Details that
// should keep their real size are worked out in metres instead.
Point in_metres(Point p, const Solid& s) { return {p.x * s.half.x, p.y * 2 * s.half.y}; }

// Ten tiers of boughs. Each is widest at its foot and narrows upward: halfway up the half width
// goes from 0.52 * 1.25 = 0.65 to about 0.36 and then jumps out again.
Cut fir(Point p, const Solid& s) {
    const float x = std::abs(p.x);
    // A cheap test first, which spares the noise for points well outside the tree.
    if (x > 1.12f - p.y) return {};
    const float ragged = mottle(p.x * 5 + own(s), p.y * 5), needles = mottle(p.x * 22, p.y * 9 + own(s));
    const float up =
        p.y + 0.13f * x * (2 - x) + 0.12f * (ragged - 0.5f) * (1 - p.y) + 0.03f * (needles - 0.5f);  // boughs hang down
    // The right side is shifted a little more the farther out it is, so the boughs do not match in
    // pairs.
    const float tier = fraction(up * 10 + (p.x > 0 ? 0.3f * x : 0));
    if (up > 0.16f && x < (1.02f - up) * (1.25f - 0.55f * tier))
        return toned((0.35f + 0.9f * tier) * (0.4f + 1.2f * needles),
                     {p.x / (1.1f - p.y) * 0.7f, tier * 1.5f + needles - 0.95f});
    return x < 0.06f * (1 - p.y) ? Cut(Skin{{0.9f, 0.35f, 0.3f}}) : Cut();
}

// Mountains; count= tells how many peaks.
Cut range(Point p, const Solid& s) {
    const auto crest = [&](float x) {
        const float at = x * s.count.x / 2 + own(s), peak = 1 - 2 * std::abs(fraction(at) - 0.5f);
        // std::floor matters here: a plain cast rounds toward zero and would give the two peaks
        // beside 0 the same height.
        return 0.12f + peak * (0.2f + 0.45f * chance(static_cast<int>(std::floor(at)), s.seed)) +
               0.3f * mottle(at * 2.5f, 1);
    };
    // Comes down to nothing at both ends, so the mountains do not stop at an upright edge.
    const float top = crest(p.x) * smooth(1, 0.75f, std::abs(p.x));
    if (p.y > top) return {};
    const float at = p.x * s.count.x / 2 + own(s), down = top - p.y;
    const float flank = fraction(at + down * 1.3f * (mottle(at * 2, p.y * 3) - 0.5f)) - 0.5f;
    const float rib = mottle(at * 6 - flank * down * 9, p.y * 3) - 0.5f;
    // -1 on the left flanks and 1 on the right ones, with ribs that roughen the ridge between. The
    // tone goes from 1.05 on the left to 0.25 on the right.
    const float side = std::clamp(flank * 9 + rib * 3, -1.f, 1.f);
    return toned(0.65f - 0.4f * side,
                 {side, 0.5f + 1.3f * p.y - down * 0.5f + 1.5f * (mottle(at * 16 - side * down * 4, p.y * 7) - 0.5f)});
}

Cut crag(Point p, const Solid& s) {
    // The sideways bend grows with the height, so the foot stays where it was put.
    const float x = p.x + 0.5f * (mottle(p.y * 1.6f, own(s)) - 0.5f) * p.y;
    const float rim =
        std::max(length(x, p.y), std::abs(x) * 0.8f + p.y * 0.62f) + 0.34f * mottle(p.x * 1.5f + own(s), p.y * 1.5f);
    if (rim > 1.08f) return {};
    return toned(0.55f + 0.55f * p.y, {x * rim * 1.1f, p.y * rim * 1.3f});
}

// A wall of rock with an opening at its foot; count= tells the opening's width and height in metres.
Cut mouth(Point p, const Solid& s) {
    const Point m = in_metres(p, s);
    // Reaches 1 at the opening's edge, both beside it (0.4 + 0.6) and above it. The fourth power
    // makes the sides steeper than a circle's. As it counts in metres, a larger wall does not
    // widen the opening.
    const float x = m.x / s.count.x * 2, y = m.y / s.count.y, round = x * x * x * x * 0.4f + x * x * 0.6f + y * y;
    if (round < 0.5f) return {};
    const float rim = round + 1.1f * (mottle(x * 1.8f + own(s), y * 2.2f) - 0.5f) - 1;
    if (rim < 0) return {};
    // Largest at the rim and falling off outward; it brightens the edge and turns it toward the
    // opening.
    const float near = 1.7f / (1 + rim * 3);
    return toned(0.55f + 0.4f * near, {-x * near, -y * near});
}

// Icicles or dripstones; upside down they are blades or stalagmites.
Cut spikes(Point p, const Solid& s) {
    const float at = (p.x + 1) / 2 * s.count.x + 0.8f * mottle(p.x * s.count.x * 0.3f, p.y * 0.5f),
                x = fraction(at) * 2 - 1;
    // Squaring the luck makes long ones rare: 0.5 gives a reach of about 0.36, and only values
    // near 1 come down all the way. Toward both ends of the row they get shorter.
    const float luck = chance(static_cast<int>(at), s.seed),
                reach = (0.15f + 0.85f * luck * luck) * smooth(1.05f, 0.7f, std::abs(p.x));
    // 1 at the root, where y is 1, and 0 at the tip. The width falls faster than this at first,
    // which gives a broad root and a slender point.
    const float left = 1 - (1 - p.y) / reach, half = left * (0.35f + 0.65f * left * left);
    return left > 0 && std::abs(x) < half ? toned(1, {x / half, 0}) : Cut();
}

// Feathered leaves that arch away from one point: a palm's crown or, half sunk in the ground, a fern.
Cut fronds(Point p, const Solid& s) {
    // The term with x squared bends the leaves: the farther out, the lower they hang.
    const float x = p.x, y = p.y * 2 - 1 + 0.75f * x * x, r = length(x, y);
    if (r > 1) return {};
    // Sixteen leaves to the full turn, one of them pointing straight up. The numbering jumps
    // straight below, and the test for y two lines on cuts that part away.
    const float at = (std::atan2(x, y) / pi + 1) * 8 + 0.5f, side = fraction(at) - 0.5f;
    const float luck = chance(static_cast<int>(at), s.seed), along = r / (0.7f + 0.3f * luck);
    if (along > 1 || y < -0.45f * r) return {};
    const float leaflet = fraction(along * 15 - std::abs(side) * r * 9);
    // Narrows toward the tip, with teeth cut in as leaflets that begin a little way out from the
    // stem.
    const float half = 0.62f * (1 - along * along * along) * (1 - 0.75f * leaflet * smooth(0.1f, 0.4f, along));
    return std::abs(side) < half
               ? toned((0.45f + luck * 0.5f + along * 0.5f) * (side > 0 ? 0.65f : 1.1f), {side * 2, 0.4f})
               : Cut();
}

// An uneven ellipse. The finer noise counts in metres over the scale, so leaves keep their size on
// a larger bush. Where the coarse noise is high the outline draws in and the tone is darker.
Cut bush(Point p, const Solid& s) {
    const Point m = in_metres(p, s);
    const float y = p.y * 2 - 1, clump = mottle(p.x * 2 + own(s), y * 2);
    const float rim = length(p.x, y) + 0.6f * clump + 0.5f * mottle(m.x * 7 / s.scale, m.y * 7 / s.scale);
    return rim < 1.3f ? toned(0.3f + 0.7f * p.y + 1.2f * (0.6f - clump), {p.x * 0.8f, y * 0.8f}) : Cut();
}

// Bars around count= fields: window bars, railings, gratings, ladders.
Cut bars(Point p, const Solid& s) {
    const auto off = [&](float at, float count, float size) {  // from the nearest bar's middle, in its half widths
        // Bars stand at both ends and between the fields: three fields have them at 0, 1/3, 2/3
        // and 1. For 1.2 metres with bars of 0.04, the place 0.34 is 0.008 metres off the second
        // bar, which is 0.4 of its half width.
        return (fraction(at * count + 0.5f) - 0.5f) * size / count / s.thick * 2;
    };
    const float x = off((p.x + 1) / 2, s.count.x, s.half.x * 2), y = off(p.y, s.count.y, s.half.y * 2);
    // Level bars are asked first and so run in front of the upright ones where they cross.
    return std::abs(y) < 1 ? toned(1, {0, y}) : std::abs(x) < 1 ? toned(1, {x, 0}) : Cut();
}

// count= spokes and rings.
Cut spokes(Point p, const Solid& s) {
    const float y = p.y * 2 - 1, r = length(p.x, y), thin = s.thick / s.half.x;
    if (r > 1) return {};
    // The distance to the nearest spoke along the circle, not the angle, so that spokes keep their
    // thickness from hub to rim.
    const float spoke = std::abs(fraction(std::atan2(p.x, y) / (2 * pi) * s.count.x) - 0.5f) * 2 * pi * r / s.count.x;
    // Rings start at the rim and go inward, each as thick as a spoke, and the hub is a disc of
    // twice that in radius.
    return spoke < thin / 2 || fraction((1 - r) * s.count.y) < thin * s.count.y || r < thin * 2 ? toned(1) : Cut();
}

// Spun across the upper left corner.
Cut cobweb(Point p, const Solid& s) {
    // Counted from the corner, a quarter turn gives six gaps of 15 degrees, with a thread at every
    // whole number.
    const float x = (p.x + 1) / 2, y = 1 - p.y, at = std::atan2(y, x) / pi * 12, gap = fraction(at) - 0.5f;
    // Constant along a ring. The factor is 1 at the spokes and 1.14 midway, so a ring that is at
    // 0.5 on a spoke comes in to about 0.44 between two of them.
    const float r = length(x, y), sag = r * (1.14f - 0.56f * gap * gap), thin = 0.0022f / s.half.x;
    const bool spoke = (0.5f - std::abs(gap)) * r * 0.26f < thin && r < 1;
    // Nine rings to the full radius, ending at 0.92. The draw for each piece between two spokes
    // leaves some out, as if torn.
    const bool ring =
        sag < 0.92f && fraction(sag * 9) < thin * 16 && chance(static_cast<int>(at), static_cast<int>(sag * 9)) < 0.82f;
    return spoke || ring ? toned(1) : Cut();
}

// A curtain that is tied back to the left.
Cut drape(Point p, const Solid&) {
    // Narrowest at the tie, 0.38 of the width; from there it swings out to the full width at the
    // top and to 0.54 at the hem.
    const float wide = p.y > 0.36f ? 0.38f + 0.62f * std::sin((p.y - 0.36f) / 0.64f * pi / 2)
                                   : 0.38f + 0.16f * smooth(0.36f, 0.1f, p.y);
    // Folds are counted over the width at this height, so all of them run through the tie and
    // crowd together there.
    const float x = (p.x + 1) / 2 / wide, fold = x * 30 + 2 * std::sin(x * 9);
    if (x > 1) return {};
    if (std::abs(p.y - 0.35f - 0.02f * (1 - x)) < 0.008f) return Skin{{2, 5, 2}};
    return toned(0.8f + 0.35f * std::sin(fold), {0.9f * std::cos(fold), 0});
}

// count= pennants on a sagging line.
Cut bunting(Point p, const Solid& s) {
    // Distance below a line that hangs at 0.3 in the middle and 0.99 at the ends.
    const float below = 0.3f + 0.69f * p.x * p.x - p.y, at = (p.x + 1) / 2 * s.count.x;
    // A pennant is 0.3 long at its middle and comes to nothing 0.4 of a field to either side,
    // which leaves a gap of a fifth between two. The first 0.015 is the line itself.
    if (below < 0 || (below > 0.015f && below > 0.3f - 0.75f * std::abs(fraction(at) - 0.5f))) return {};
    static constexpr Colour dyes[] = {{1, 0.15f, 0.12f}, {1, 0.7f, 0.2f}, {0.15f, 0.5f, 0.6f}};
    return Skin{dyes[static_cast<int>(at) % 3]};
}

// A puddle, a stain, a patch of sand or snow; most often it lies on the floor.
Cut patch(Point p, const Solid& s) {
    return length(p.x, p.y * 2 - 1) + 0.7f * mottle(p.x * 2 + own(s), p.y * 4) < 1.15f ? toned(1) : Cut();
}
}  // namespace

// Gives nullptr for a name that is not in the table, so the caller has to test the result. The
// table is built at the first call, and its keys are literals, which live as long as the program.
Cutout cutout_called(std::string_view name) {
    static const std::map<std::string_view, Cutout> all = {
        {"fir", fir},       {"range", range},     {"crag", crag},  {"mouth", mouth},   {"spikes", spikes},
        {"fronds", fronds}, {"bush", bush},       {"bars", bars},  {"spokes", spokes}, {"cobweb", cobweb},
        {"drape", drape},   {"bunting", bunting}, {"patch", patch}};
    const auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}

}  // namespace desktop::set
