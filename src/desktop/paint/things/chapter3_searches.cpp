// What the hidden-object scenes of the third chapter ask for, and what stands about there.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_piggy_bank(const Sheet& s) {
    // Parts lie one over the other in the order of the list. The belly therefore follows the tail
    // and the legs, whose ends it covers, and comes before the snout, the ear, the eye and the
    // slot.
    const Material china{hex(0xe8a8a0), .9f}, darker{hex(0xc88078), .7f};
    Parts parts{ring({.88f, -.1f}, .08f, .03f, darker), slab({-.36f, .66f}, .14f, .2f, darker, .06f), slab({.42f, .66f}, .14f, .2f, darker, .06f),
                oval({.04f, .12f}, .8f, .6f, china), slab({-.8f, .16f}, .17f, .19f, darker, .08f), plate({{-.54f, -.26f}, {-.5f, -.64f}, {-.24f, -.38f}}, darker, .03f),
                disc({-.5f, -.04f}, .055f, dark), slab({.14f, -.34f}, .22f, .04f, dark)};
    // The coin would reach from -.77 down to -.27. What is cut away is where the function comes
    // out above zero, here below -.34, the middle of the slot, so that the coin seems to stick in
    // it.
    if (s.words.on("coin")) parts.push_back(cut(disc({.14f, -.52f}, .25f, brass), [](Point p) { return p.y + .34f; }));
    return paint(s, parts);
}

Painter paint_rag_doll(const Sheet& s) {
    const std::string part = s.words.word("part");
    const Material dress{hex(0x5878a8), 0}, hair{hex(0xb86428), .1f};
    Parts parts;
    // Only "head" and "body" leave something out; with any other word, or none, both groups are
    // drawn.
    if (part != "head") {
        parts = {rod({0, -.36f}, {0, -.1f}, .06f, skin)};
        // Legs and arms go in before the dress: its hem at .52 hides the tops of the legs, which
        // start at .4, and its shoulders hide those of the arms.
        for (const float side : {-1.f, 1.f})
            add(parts, {rod({side * .13f, .4f}, {side * .17f, .84f}, .07f, ivory), oval({side * .2f, .9f}, .12f, .07f, red), rod({side * .18f, -.16f}, {side * .46f, .2f}, .06f, skin)});
        add(parts, {plate({{-.17f, -.22f}, {.17f, -.22f}, {.42f, .52f}, {-.42f, .52f}}, dress, .03f), plate({{-.1f, .04f}, {.1f, .04f}, {.2f, .42f}, {-.2f, .42f}}, ivory, .02f)});
    }
    if (part != "body") {
        // Coming after the body, the face reaches down to -.29 and covers the top of the neck at
        // -.36.
        add(parts, {disc({0, -.64f}, .34f, hair), oval({0, -.55f}, .27f, .26f, skin), oval({0, -.42f}, .06f, .03f, red)});
        for (const float side : {-1.f, 1.f})
            add(parts, {rod({side * .33f, -.62f}, {side * .4f, -.36f}, .07f, hair), disc({side * .33f, -.66f}, .055f, red), disc({side * .1f, -.58f}, .045f, dark)});
    }
    // A head by itself is enlarged about its own middle and gets a square sheet. The plaits reach
    // .47 to each side, so they stay within the .5 given here.
    if (part == "head") magnify(parts, {0, -.62f}, .5f);
    return paint(s, parts, part == "head" ? 1 : .55f);
}

Painter paint_rattle(const Sheet& s) {
    const Part ball = disc({0, -.52f}, .45f, {hex(0x78b0c0), .8f});
    // A band made from the ball itself keeps the ball's round outline at its ends. What stays is
    // within .12 of the ball's middle, from -.64 to -.4; only the material is then changed. It has
    // to follow the ball in the list, and the red dots have to follow the band.
    Part band = cut(ball, [](Point p) { return std::abs(p.y + .52f) - .12f; });
    band.material = ivory;
    return paint(s, {ring({0, .7f}, .22f, .06f, {hex(0xd88890), .7f}), rod({0, -.2f}, {0, .44f}, .07f, ivory), ball, band,
                     disc({-.24f, -.52f}, .055f, red), disc({0, -.52f}, .055f, red), disc({.24f, -.52f}, .055f, red), oval({0, -.04f}, .16f, .07f, brass)}, .48f);
}

Painter paint_tin_robot(const Sheet& s) {
    const Material tin{hex(0x90a0b0), .8f};
    Parts parts{rod({0, -.92f}, {0, -.7f}, .02f, steel), disc({0, -.93f}, .06f, red)};
    for (const float side : {-1.f, 1.f})
        add(parts, {slab({side * .17f, .62f}, .11f, .3f, iron), slab({side * .2f, .9f}, .17f, .08f, red), rod({side * .4f, -.2f}, {side * .5f, .24f}, .075f, iron),
                    ring({side * .5f, .34f}, .07f, .035f, red)});
    add(parts, {slab({0, .06f}, .35f, .38f, tin, .05f), slab({0, -.56f}, .26f, .21f, tin, .05f), disc({-.11f, -.6f}, .07f, brass), disc({.11f, -.6f}, .07f, brass),
                slab({0, -.44f}, .14f, .025f, dark), slab({0, -.04f}, .22f, .14f, ivory), rod({0, .04f}, {.1f, -.12f}, .02f, red), disc({-.14f, .26f}, .05f, red), disc({.14f, .26f}, .05f, brass)});
    return paint(s, parts, .64f);
}

Painter paint_tin_whistle(const Sheet& s) {
    // On a sheet of 3 : 2, x runs from -1.5 to 1.5 while y keeps to -1 to 1, which leaves room for
    // the ring at 1.2. The last slab is of nothing: it takes away what lies under it and so opens
    // the mouth of the whistle, which it could not do from earlier in the list.
    return paint(s, {ring({1.2f, -.3f}, .22f, .06f, iron), slab({-.5f, -.42f}, .92f, .26f, steel, .06f), disc({.42f, .1f}, .78f, steel), disc({.42f, .1f}, .46f, {hex(0x949aa4), .8f}),
                     slab({-.14f, -.62f}, .16f, .18f, nothing)}, 1.5f);
}

Painter paint_jug(const Sheet& s) {
    const Material clay = tinted(s, 0xd8d0bc, .7f);
    const Part belly = oval({-.14f, .34f}, .58f, .62f, clay);
    // The painted band follows the outline of the belly, from .15 to .41. If the belly is moved or
    // resized, the band goes with it sideways, but its height is set here.
    Part band = cut(belly, [](Point p) { return std::abs(p.y - .28f) - .13f; });
    band.material = {hex(0x3c5c98), .7f};
    return paint(s, {ring({.38f, -.12f}, .38f, .075f, clay), plate({{-.74f, -.92f}, {.22f, -.82f}, {.14f, -.1f}, {-.4f, -.1f}, {-.44f, -.58f}}, clay, .03f), slab({-.14f, .9f}, .36f, .08f, clay), belly, band}, .86f);
}

Painter paint_pentacle(const Sheet& s) {
    Parts parts;
    // Joins each of the five points to the next but one, which closes the star in five strokes.
    // The last runs from 4/5 to 6/5 of a turn, and that is the point at 1/5 again.
    for (float i = 0; i < 5; ++i) parts.push_back(rod(around({}, .84f, i / 5), around({}, .84f, (i + 2) / 5), .06f, brass));
    // Laid on last, the ring covers the ends of the strokes, which stop at .84.
    parts.push_back(ring({}, .88f, .08f, brass));
    return paint(s, parts);
}

Painter paint_fletched_arrow(const Sheet& s) {
    return paint(s, {
        plate({{-.98f, .62f}, {-.66f, .3f}, {-.36f, .36f}, {-.3f, .66f}, {-.62f, .98f}, {-.68f, .68f}}, red), rod({-.72f, .72f}, {.6f, -.6f}, .05f, wood),
        plate({{.96f, -.96f}, {.76f, -.3f}, {.58f, -.58f}, {.3f, -.76f}}, steel),
    });
}

Painter paint_bat_wings(const Sheet& s) {
    const Material hide{hex(0x5c4868), .4f}, bone{hex(0x9888a0), .5f};
    Parts parts;
    // Multiplying x by side mirrors the wing. Both wings meet at x = 0, where the brass body
    // covers the seam.
    for (const float side : {-1.f, 1.f}) {
        const Point wrist{side * .7f, -.8f};
        parts.push_back(plate({{0, -.1f}, wrist, {side * 1.2f, -.6f}, {side * 1.56f, .3f}, {side * 1.24f, .1f}, {side * 1.04f, .62f}, {side * .74f, .3f},
                               {side * .46f, .8f}, {side * .26f, .36f}, {0, .44f}}, hide));
        // The tips lie .02 within the points of the hide above, as 1.54, .28 does for 1.56, .3, so
        // that no bone sticks out. A point moved there has to be moved here too.
        for (const Point tip : {Point{0, -.1f}, {1.54f, .28f}, {1.04f, .6f}, {.46f, .78f}}) parts.push_back(rod(wrist, {side * tip.x, tip.y}, .05f, bone, .02f));
    }
    parts.push_back(oval({0, .14f}, .13f, .32f, brass));
    return paint(s, parts, 1.6f);
}

Painter paint_golf_club(const Sheet& s) {
    return paint(s, {
        rod({.86f, -.88f}, {-.42f, .68f}, .04f, steel), rod({.88f, -.9f}, {.52f, -.46f}, .075f, red, .06f),
        plate({{-.36f, .6f}, {-.42f, .9f}, {-.86f, .92f}, {-.94f, .76f}, {-.84f, .54f}, {-.46f, .72f}}, steel, .04f),
        rod({-.82f, .72f}, {-.56f, .78f}, .012f, iron), rod({-.82f, .82f}, {-.56f, .85f}, .012f, iron),
    });
}

Painter paint_dial(const Sheet& s) {
    Parts parts{disc({}, .97f, brass), disc({}, .78f, ivory)};
    // Nine marks, from 4/13 of a turn left of the top to 4/13 right of it, about .31. The last two
    // on the right, 3/13 and 4/13, are red.
    for (float i = -4; i <= 4; ++i) parts.push_back(rod(around({}, .54f, i / 13), around({}, .68f, i / 13), .025f, i > 2 ? red : dark));
    // at is a share of a whole turn from the top, to the right when positive: .1 puts the hand at
    // 36 degrees. It is not held to the range of the marks.
    add(parts, {rod({}, around({}, .6f, s.words.number("at", .1f)), .05f, red, .015f), disc({}, .12f, iron)});
    return paint(s, parts);
}

// Of tin, so that nothing shows through it.
Painter paint_bell_jar(const Sheet& s) {
    const Material copper{s.words.colour("colour", hex(0xc4703c)), .9f};
    // The larger of two distances keeps what lies within both shapes. The rounded box goes from
    // -.7 down to 1.9 and would be round at the bottom as well; cut off at .9, it leaves a dome
    // with straight sides, whose lower edge the foot then covers.
    Parts parts{ring({0, -.82f}, .13f, .04f, brass), {[](Point p) { return std::max(to_box({p.x, p.y - .6f}, .74f, 1.3f, .72f), p.y - .9f); }, copper}, slab({0, .88f}, .86f, .09f, brass, .05f)};
    // Five rivets, from -.56 to .56. The limit lies well past the last one, so that rounding in
    // the sum cannot drop it.
    for (float x = -.56f; x < .6f; x += .28f) parts.push_back(disc({x, .64f}, .04f, brass));
    return paint(s, parts, .88f);
}

// A ratio noted here has to agree with the last number given to paint, the width over the height:
// 3 : 2 is 1.5 for the whistle, and 8 : 5 is 1.6 for the wings.
const Shapes shapes = {
    {"piggy_bank", paint_piggy_bank, Shape::Thing, 3},        // coin=1
    {"rag_doll", paint_rag_doll, Shape::Thing, 3},            // part=head|body
    {"rattle", paint_rattle, Shape::Thing, 3},
    {"tin_robot", paint_tin_robot, Shape::Thing, 3},
    {"tin_whistle", paint_tin_whistle, Shape::Thing, 3},      // 3 : 2
    {"jug", paint_jug, Shape::Thing, 3},                      // colour=
    {"pentacle", paint_pentacle, Shape::Thing, 3},
    {"fletched_arrow", paint_fletched_arrow, Shape::Thing, 3},
    {"bat_wings", paint_bat_wings, Shape::Thing, 3},          // 8 : 5
    {"golf_club", paint_golf_club, Shape::Thing, 3},
    {"dial", paint_dial, Shape::Thing, 3},                    // at=-0.3 to 0.3
    {"bell_jar", paint_bell_jar, Shape::Thing, 3},            // colour=
};
// clang-format on

}  // namespace

}  // namespace desktop
