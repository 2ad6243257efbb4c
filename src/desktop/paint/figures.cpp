// Grown people, who in the font have the heads of dolls: seen against the light, with a rim of it.
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
// Counted in body heights: 0 is the top of the head, 1 the soles.
struct Limb {
    // The two must differ, because to_limb divides by the squared length between them.
    Point from, to;
    // Radii, not widths: `thick` at `from`, `thin` at `to`.
    float thick, thin;
    bool skin = false;
};

// Signed distance to a tapering rod with round ends: below zero inside, above zero outside.
float to_limb(Point p, const Limb& limb) {
    const float dx = limb.to.x - limb.from.x, dy = limb.to.y - limb.from.y, x = p.x - limb.from.x,
                y = p.y - limb.from.y;
    // How far along the limb the nearest point of its axis lies; the clamp is what makes the ends
    // round.
    const float along = std::clamp((x * dx + y * dy) / (dx * dx + dy * dy), 0.f, 1.f);
    return std::sqrt((x - dx * along) * (x - dx * along) + (y - dy * along) * (y - dy * along)) -
           mix(limb.thick, limb.thin, along);
}

// The nearer of two forms, with the corner between them filled as cloth would fill it.
float joined(float a, float b) {
    // Is 1 where both distances are equal and 0 once they differ by 0.02. Two distances of 0.003
    // join to -0.002, so the corner between the forms is filled.
    const float both = std::max(0.f, 0.02f - std::abs(a - b)) / 0.02f;
    return std::min(a, b) - both * both * 0.005f;
}

// The outline of a figure as one signed distance: a coat joined with all limbs.
struct Body {
    std::vector<Limb> limbs;
    // `waist` and `hem` are half widths, `hem_at` is a height and must lie below 0.38, where the
    // coat begins to widen.
    float waist, hem, hem_at;  // of the coat or dress

    float distance(Point p) const {
        const float down = std::clamp((p.y - 0.38f) / (hem_at - 0.38f), 0.f, 1.f);
        // The root lets the coat spread quickly under the waist: a quarter of the way down, 0.35
        // of the widening is reached.
        const float half = mix(waist, hem, std::sqrt(down) * 0.4f + down * 0.6f);
        // The largest of the three distances cuts the coat out between its sides, its top at 0.3
        // and a slightly wavy hem.
        float d = std::max(
            {std::abs(p.x - 0.012f * down * down) - half, 0.3f - p.y, p.y - hem_at - 0.006f * std::sin(p.x * 70)});
        for (const Limb& limb : limbs) d = joined(d, to_limb(p, limb));
        return d;
    }
    // Looks at the limbs marked as skin and not at what covers them; paint_figure narrows the
    // result by height.
    bool bare(Point p) const {
        return std::any_of(limbs.begin(), limbs.end(), [&](const Limb& l) { return l.skin && to_limb(p, l) < 0; });
    }
};

// Builds the body in the proportions that `who` asks for and bends it as `does` says. An unknown
// `who` gets those of a man without his hat, an unknown `does` stands with hanging arms.
Body body_of(const std::string& who, const std::string& does) {
    const bool slight = who == "woman" || who == "girl", robed = who == "hooded";
    const float shoulder = slight ? 0.074f : 0.098f, arm = slight ? 0.023f : 0.032f,
                head = who == "girl" ? 0.056f : 0.047f;
    // Head, neck, both shoulders and chest, then the measures of the coat.
    Body body{{{{0, 0.085f}, {0.002f, 0.118f}, head, head * 0.75f, !robed},
               {{0, 0.14f}, {0, 0.19f}, 0.024f, 0.034f},
               {{0, 0.205f}, {-shoulder, 0.228f}, 0.034f, arm},
               {{0, 0.205f}, {shoulder, 0.228f}, 0.034f, arm},
               {{0, 0.275f}, {0, 0.38f}, shoulder * 0.88f, shoulder * 0.7f}},
              shoulder * 0.72f,
              slight || robed ? 0.135f
              : who == "lad"  ? 0.088f
                              : 0.112f,
              robed            ? 0.985f
              : who == "woman" ? 0.88f
              : who == "lad"   ? 0.56f
                               : 0.7f};
    // Each side adds upper arm, forearm, hand, leg and foot.
    for (const float side : {-1.f, 1.f}) {
        Point elbow{side * (shoulder + 0.028f), 0.39f}, hand{side * (shoulder + 0.022f), 0.53f};
        // Only the arm on the positive side reaches or waves; for a figure turned left,
        // paint_figure mirrors the whole body.
        if (does == "reaches" && side > 0) elbow = {0.19f, 0.31f}, hand = {0.31f, 0.27f};
        if (does == "waves" && side > 0) elbow = {0.18f, 0.22f}, hand = {0.19f, 0.08f};
        if (does == "fears") elbow = {side * (shoulder + 0.05f), 0.3f}, hand = {side * 0.05f, 0.16f};
        // Walking sets the feet 0.065 from the middle instead of 0.04 and lifts one of them by
        // 0.03.
        const Point ankle{side * 0.04f + (does == "walks" ? 0.025f * side : 0),
                          does == "walks" && side < 0 ? 0.935f : 0.965f};
        const float leg = slight ? 0.017f : 0.026f;
        // The hand goes on in the line of the forearm, a quarter of its length further: from 0.39
        // through 0.53 to 0.565 for a hanging arm.
        body.limbs.insert(body.limbs.end(),
                          {{{side * shoulder, 0.235f}, elbow, arm, arm * 0.88f},
                           {elbow, hand, arm * 0.88f, arm * 0.6f},
                           {hand, {mix(elbow.x, hand.x, 1.25f), mix(elbow.y, hand.y, 1.25f)}, 0.017f, 0.012f, true},
                           {{side * 0.04f, 0.55f}, ankle, leg * 1.7f, leg * 0.8f},
                           {{ankle.x, ankle.y + 0.015f}, {ankle.x + side * 0.026f, ankle.y + 0.021f}, 0.018f, 0.012f}});
        if (slight)
            body.limbs.push_back({{side * 0.016f, 0.075f}, {side * 0.046f, 0.2f}, head * 0.8f, 0.022f});  // hair
    }
    if (robed) body.limbs.push_back({{0.006f, 0.05f}, {0, 0.15f}, 0.036f, 0.07f});
    // A hat: a long thin limb for the brim, a short thick one for the crown.
    if (who == "man")
        body.limbs.insert(body.limbs.end(), {{{-0.078f, 0.066f}, {0.078f, 0.058f}, 0.006f, 0.006f},
                                             {{-0.016f, 0.036f}, {0.016f, 0.034f}, 0.028f, 0.028f}});
    return body;
}

// Reads the words once, up front. The painter that it returns holds copies, so it does not depend
// on the sheet afterwards.
Painter paint_figure(const Sheet& s) {
    const Body body = body_of(s.words.word("who", "man"), s.words.word("does"));
    const Colour cloth = s.words.colour("colour", hex(0x14161e)), rim = s.words.colour("light", hex(0xa8c4f0));
    // Skin is dimmed along with the clothes, so that a dark figure has no bright face.
    const Colour skin = hex(0xc8a080) * std::min(0.7f, brightness(cloth) * 1.6f);
    const bool leaves = s.words.word("does") == "walks";  // and is seen from behind
    const bool eyes = s.words.number("eyes", 0) > 0, hooded = s.words.word("who") == "hooded";
    // A bust is the upper part alone. An arm that reaches out takes the room that the sheet has.
    const float shown = s.words.number("bust", 0) > 0 ? 0.42f : 1, per = shown / s.h,
                mirror = s.words.word("to") == "left" ? -1.f : 1.f;
    return [=](Point at) {
        // Sheet points count from its middle, body points from the top of the head. On a sheet 200
        // high, -100 becomes 0 and 100 becomes 1; a bust ends at 0.42 instead.
        const Point p{at.x * per * mirror, at.y * per + shown / 2};
        // The offset is mirrored too, which keeps the light at the upper left when the figure is
        // turned.
        const auto distance = [&](float x, float y) { return body.distance({p.x + x * mirror, p.y + y}); };
        const float in = -distance(0, 0);
        if (in < 0) return Colour{0, 0, 0, 0};
        // How fast the outline comes nearer toward the upper left, divided by about the length of
        // that step: 1 faces the light, -1 faces away.
        const float round = std::clamp((distance(-0.014f, -0.007f) + in) / 0.016f, -1.f, 1.f);
        // The rim lies within 0.013 of the outline and grows weaker toward the feet.
        const float edge = smooth(0.013f, 0, in) * (0.2f + 0.8f * std::max(0.f, round)) * mix(1, 0.35f, p.y);
        const float folds = noise(p.x * 46 / (0.4f + p.y) + 40, p.y * 3.5f);
        // Seen from behind, skin begins below the neck, which leaves the hands; from the front it
        // begins under the hairline.
        const bool bare = body.bare(p) && p.y > (leaves ? 0.15f : 0.078f);
        const bool hair = !hooded && p.y < 0.19f;
        const Colour worn = hair                         ? skin * Colour{0.5f, 0.42f, 0.4f}
                            : p.y > body.hem_at + 0.007f ? cloth * 0.45f
                                                         : cloth;
        // Taking p.x without its sign makes one expression serve both eyes.
        const float sockets = smooth(0.014f, 0.004f, std::hypot(std::abs(p.x) - 0.017f, (p.y - 0.098f) * 1.5f));
        Colour c =
            (bare ? skin * (1 - 0.6f * sockets) : worn * (0.6f + 0.7f * folds)) * (0.85f + 0.3f * round - 0.3f * p.y) +
            rim * (edge * 0.85f + 0.05f * folds * std::max(0.f, round));
        // Added after skin or cloth has been chosen, so the eyes glow under a hood as well.
        if (eyes)
            c = c +
                hex(0xffb060) * (1.6f * smooth(0.008f, 0.002f, std::hypot(std::abs(p.x) - 0.017f, (p.y - 0.098f) * 2)));
        return c;
    };
}

// clang-format off
const Shapes shapes = {
    // 2 : 5, or 3 : 4 when it reaches. who=man|lad|woman|girl|hooded does=walks|reaches|waves|fears to=left|right
    // colour= (of the clothes; dark without it) light= (of the rim) eyes=1 (they glow) bust=1 (down to the waist, 1 : 1)
    {"figure", paint_figure, Shape::Thing, 3},
};
// clang-format on
}  // namespace

}  // namespace desktop
