// What lives in the doctor's dream, and what it leaves behind.
#include "desktop/paint/assembled.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_raven(const Sheet& s) {
    const Material plumage{hex(0x30344c), .7f}, wing{hex(0x222438), .9f}, horn{hex(0x787c88), .6f};
    // Only a number above 0 spreads the wing; without the word it stays folded.
    const bool flies = s.words.number("flies", 0) > 0;
    Parts parts;
    for (const float x : {-.12f, .1f})
        parts.insert(parts.end(), {rod({x + .06f, .4f}, {x, .92f}, .03f, horn), rod({x - .16f, .95f}, {x + .1f, .95f}, .028f, horn)});
    parts.insert(parts.end(), {plate({{.3f, .2f}, {.98f, .66f}, {.86f, .8f}, {.2f, .5f}}, wing, .02f), rod({-.16f, -.04f}, {.26f, .3f}, .36f, plumage, .24f),
                               rod({-.36f, -.5f}, {-.2f, -.1f}, .21f, plumage, .3f), plate({{-.98f, -.44f}, {-.8f, -.58f}, {-.5f, -.62f}, {-.5f, -.42f}}, horn, .01f),
                               disc({-.42f, -.56f}, .055f, {hex(0xf0c040), 1}), disc({-.43f, -.56f}, .026f, wing)});
    // Four tapering feathers from one shoulder. The shortest is laid down first and the longest
    // last, so each overlaps the one behind it.
    for (const float feather : {3.f, 2.f, 1.f, 0.f}) {
        const Point shoulder{-.04f, -.06f};
        parts.push_back(rod(shoulder, around(shoulder, .9f - feather * .05f, flies ? .02f + feather * .045f : .33f + feather * .016f), .17f, wing, .03f));
    }
    return paint(s, parts);
}

Painter paint_paper_boat(const Sheet& s) {
    const Material paper{hex(0xf4ecd8), 0}, fold{hex(0xc8bca0), 0};
    // Sail, its shaded half, hull, and the shaded fold of the hull, from back to front.
    return paint(s, {plate({{0, -.7f}, {.52f, .2f}, {-.52f, .2f}}, paper), plate({{0, -.7f}, {.52f, .2f}, {0, .2f}}, fold),
                     plate({{-.96f, -.12f}, {0, .16f}, {.96f, -.12f}, {.52f, .6f}, {-.52f, .6f}}, paper), plate({{0, .16f}, {.52f, .6f}, {-.52f, .6f}}, fold)});
}

// A body of smoke that trails off where its legs would be, with a blank where its face would be.
Painter paint_creature(const Sheet& s) {
    const bool reaches = s.words.number("reaches", 0) > 0;
    const int seed = static_cast<int>(s.words.number("seed", 0));
    // The parts have no material, because they are never painted: only their distances are used,
    // to give the smoke a shape.
    Parts body{rod({0, -.42f}, {.02f, .1f}, .2f, {}, .12f), rod({.02f, .1f}, {0, .8f}, .12f, {}, .3f), rod({-.24f, -.47f}, {.24f, -.47f}, .08f, {}),
               rod({0, -.76f}, {0, -.5f}, .15f, {}, .12f)};
    for (const float side : {-1.f, 1.f}) {
        const Point elbow{side * .42f, reaches ? -.4f : -.14f}, wrist{side * .44f, reaches ? -.72f : .22f};
        body.insert(body.end(), {rod({side * .25f, -.46f}, elbow, .075f, {}, .045f), rod(elbow, wrist, .045f, {}, .035f)});
        // A turn of 0 points up and .5 down, so the claws continue the arm whether it is raised or
        // hanging, spread by about 25 degrees to either side.
        for (const float claw : {-.07f, 0.f, .07f}) body.push_back(rod(wrist, around(wrist, .21f, claw + (reaches ? 0 : .5f)), .025f, {}, .006f));
    }
    // Both axes are measured in half heights, so the creature keeps its proportions on a sheet of
    // another width; on 2 : 3 the sides are at about .67.
    return [=, per = 2 / s.h](Point at) {
        const Point p{at.x * per, at.y * per};
        const float smoke = clouds(p.x * 12 + 30, p.y * 3 + 30, seed), thins = smooth(.1f, 1, p.y);
        float outside = 1;
        // The nearest part decides, which melts all of them into one body.
        for (const Part& part : body) outside = std::min(outside, part.distance(p));
        // Smoke pushes the outline in and out, by at most about .02 at the head but by more than
        // .2 at the foot, so the lower body frays.
        outside += (smoke - .5f) * (.035f + .4f * thins);
        Colour c = mix(mix(hex(0x06040c), hex(0x281840), smoke * smoke), hex(0xa060f0), smooth(-.03f, .02f, outside));
        // A firm body of .55 and a wider haze of .45 add up to 1 deep inside. The last factor
        // dissolves both from .55 down to the foot.
        c.a = (smooth(.012f, -.004f, outside) * .55f + smooth(.05f, -.02f, outside) * .45f) * smooth(1, .55f, p.y);
        // Equals 1 on the rim of the blank oval, less inside it. The face is laid over the smoke
        // last.
        const float from_face = std::hypot(p.x / .088f, (p.y + .73f) / .128f);
        return mix(c, mix(hex(0xe8e4f0), hex(0x706888), smooth(.2f, 1.2f, from_face + p.x * 3)), smooth(1.05f, .92f, from_face));
    };
}

// The charred ends of boards, all around a hole that is left open.
Painter paint_splinters(const Sheet& s) {
    return [w = s.w, h = s.h](Point p) {
        const int board = static_cast<int>(std::floor(p.x / 11)) + 99;
        const float x = 2 * p.x / w, y = 2 * p.y / h, jagged = .2f * chance(board, y > 0) + .012f * std::abs(std::remainder(p.x - 5.5f, 11.f));
        // The wood starts where this passes 0. Left and right use different noise, so the two
        // sides of the hole don't mirror each other.
        const float wood = std::max(std::abs(y) + jagged + .3f * x * x * x * x - .9f, std::abs(x) + .16f * noise(y * 9 + 20, x > 0 ? 3.f : 7.f) - .88f);
        Colour c = mix(hex(0x140c08), hex(0x5c3420), smooth(0, .3f, wood)) * (.75f + .5f * noise(p.x * .5f + 200, y * 3 + 9));
        c.a = smooth(-.01f, .01f, wood) * smooth(1, .94f, std::max(std::abs(x), std::abs(y)));
        return c;
    };
}

const Shapes shapes = {
    {"raven", paint_raven, Shape::Thing, 3},               // looks to the left. flies=1
    {"paper_boat", paint_paper_boat, Shape::Thing, 3},
    {"dream_creature", paint_creature, Shape::Overlay, 1},  // 2 : 3. reaches=1 seed=
    {"splinters", paint_splinters, Shape::Overlay, 2},
};
// clang-format on

}  // namespace

}  // namespace desktop
