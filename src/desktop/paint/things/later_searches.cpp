// What the later hidden-object scenes ask for, where the picture font does not have it.
#include "desktop/paint/assembled.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// The second number of a material is its gloss. Painters below also use some of these for parts of
// which only the distance counts.
const Material steel{hex(0xb4bac4), 0.8f}, iron{hex(0x62666e), 0.5f}, brass{hex(0xd0a050), 0.8f},
    red{hex(0xb8402e), 0.6f}, wood{hex(0xb07c48), 0.15f}, walnut{hex(0x6a4226), 0.3f}, dark{hex(0x1c1a1c), 0},
    ivory{hex(0xece2c8), 0.3f}, skin{hex(0xe8bc98), 0.3f}, glass{hex(0xc4dce0, 0.8f), 1}, twine{hex(0xd8c8a0), 0};

// Only the colour can come from the sheet; the gloss stays what the painter asked for.
Material tinted(const Sheet& s, unsigned otherwise, float gloss = 0.4f) {
    return {s.words.colour("colour", hex(otherwise)), gloss};
}

// The same part, where `keep` is negative.
Part cut(Part part, std::function<float(Point)> keep) {
    // The old distance is copied into the new function before being replaced by it, otherwise it
    // would end up calling itself. The larger of two distances is negative only where both are, so
    // what remains is the overlap of the part and `keep`.
    part.distance = [whole = part.distance, keep = std::move(keep)](Point p) { return std::max(whole(p), keep(p)); };
    return part;
}

// clang-format off
Painter paint_binoculars(const Sheet& s) {
    const Material leather{hex(0x4a4038), .3f};
    // Parts are listed from back to front, here and in the other painters: later ones lie over
    // earlier ones. The bridge goes first so that the barrels cover its ends.
    Parts parts{slab({0, -.15f}, .4f, .2f, iron), slab({0, -.42f}, .1f, .16f, brass)};
    // One barrel is built around x and repeated at the other side. The eyepieces use x * .8 and so
    // stand closer together than the front lenses.
    for (const float x : {-.5f, .5f})
        parts.insert(parts.end(), {slab({x * .8f, -.66f}, .18f, .2f, brass, .05f), slab({x * .8f, -.84f}, .22f, .07f, leather, .04f),
                                   plate({{x - .28f, -.48f}, {x + .28f, -.48f}, {x + .38f, .5f}, {x - .38f, .5f}}, leather, .04f),
                                   oval({x, .56f}, .45f, .34f, brass), oval({x, .56f}, .34f, .24f, {hex(0x5890b8), 1})});
    return paint(s, parts);
}

Painter paint_horseshoe(const Sheet& s) {
    const Material forged{hex(0x8c8a88), .6f};
    // y grows downwards, so this keeps the lower half of the ring and the shoe opens upwards. The
    // cut is at .1 while the arms start at .12, an overlap that hides the joint.
    Parts parts{cut(ring({0, .12f}, .66f, .19f, forged), [](Point p) { return .1f - p.y; })};
    for (const float side : {-1.f, 1.f})
        parts.insert(parts.end(), {rod({side * .66f, .12f}, {side * .48f, -.72f}, .19f, forged, .14f), slab({side * .54f, -.82f}, .2f, .1f, forged, .04f)});
    // The turns pair up to 1, such as .17 and .83, which gives both arms matching nail holes.
    for (const float at : {.17f, .26f, .35f, .65f, .74f, .83f}) parts.push_back(disc(around({0, .12f}, .66f, at), .055f, dark));
    return paint(s, parts);
}

Painter paint_paper_crane(const Sheet& s) {
    // The folds facing away use the same colour at .76, so a `colour=` from the sheet tints the
    // whole bird.
    const Material light = tinted(s, 0xf0e8d8, .05f), shaded{light.colour * .76f, .05f};
    // The order makes the folds: the shaded far wing and the tail lie behind, the light near wing
    // is last and covers the body.
    return paint(s, {
        plate({{-.2f, .3f}, {-.34f, -.78f}, {.3f, .2f}}, shaded), plate({{.1f, .72f}, {.98f, -.3f}, {.5f, .7f}}, shaded),
        plate({{-.1f, .72f}, {-.7f, -.42f}, {-.78f, -.36f}, {-.48f, .7f}}, light), plate({{-.68f, -.46f}, {-1, -.1f}, {-.72f, -.22f}}, shaded),
        plate({{-.46f, .7f}, {0, .08f}, {.5f, .7f}, {0, .86f}}, shaded), plate({{-.26f, .48f}, {.46f, -.9f}, {.36f, .5f}, {.02f, .76f}}, light),
    });
}

Painter paint_pyramid(const Sheet& s) {
    Parts parts{plate({{0, -.8f}, {.98f, .56f}, {.3f, .86f}}, {hex(0x9c7840), .2f}), plate({{0, -.8f}, {.3f, .86f}, {-.98f, .66f}}, {hex(0xdcb870), .2f})};
    // `down` is the share of the way from the tip to the base, and both faces meet at `edge`. At
    // .25 the edge point is (.075, -.385); at 1 it would be the bottom corner (.3, .86). The outer
    // ends use .96 rather than .98 to stay within the faces.
    for (const float down : {.25f, .44f, .63f, .82f}) {
        const Point edge{.3f * down, 1.66f * down - .8f};
        parts.push_back(rod({-.96f * down, 1.46f * down - .8f}, edge, .014f, walnut));
        parts.push_back(rod(edge, {.96f * down, 1.36f * down - .8f}, .014f, walnut));
    }
    return paint(s, parts);
}

Painter paint_bobble_hat(const Sheet& s) {
    const Material wool = tinted(s, 0xa83c38, 0);
    // A tall oval of which only the part above y = .6 is kept; the ribs of the brim cover the
    // straight cut.
    const Part crown = cut(oval({0, .5f}, .76f, 1.02f, wool), [](Point p) { return p.y - .6f; });
    // Cut from the crown itself, so the stripe ends exactly at the hat's outline. It follows a
    // sine wave around y = .04 and is .16 high; its colour has to be changed afterwards, as cut
    // keeps the crown's.
    Part zigzag = cut(crown, [](Point p) { return std::abs(p.y - .04f - .09f * std::sin(p.x * 17)) - .08f; });
    zigzag.material = ivory;
    Parts parts{crown, zigzag, disc({0, -.68f}, .27f, ivory)};
    // Ten ribs from -.72 to .72. The limit of .75 leaves room for rounding in the repeated
    // additions, and a step of .16 with a radius of .095 makes neighbours overlap without gaps.
    for (float x = -.72f; x < .75f; x += .16f) parts.push_back(rod({x, .52f}, {x, .82f}, .095f, wool));
    return paint(s, parts);
}

Painter paint_storm_lantern(const Sheet& s) {
    const Material tin = tinted(s, 0x5a7a68, .6f);
    // The flame lies over the glass, and the frame, cap and base come last to cover the glass at
    // its top and bottom.
    return paint(s, {
        ring({0, -.66f}, .3f, .025f, steel), oval({0, .16f}, .33f, .46f, {hex(0xf0d898), 1}), oval({0, .26f}, .09f, .2f, {hex(0xff9c30), 0}),
        rod({-.44f, .66f}, {-.44f, -.24f}, .045f, tin), rod({.44f, .66f}, {.44f, -.24f}, .045f, tin),
        rod({-.44f, -.24f}, {0, -.5f}, .045f, tin), rod({.44f, -.24f}, {0, -.5f}, .045f, tin),
        slab({0, -.42f}, .2f, .2f, tin, .06f), slab({0, -.62f}, .28f, .05f, tin, .04f), slab({0, .78f}, .5f, .2f, tin, .12f),
    }, .55f);
}

Painter paint_rope_coil(const Sheet& s) {
    const Material hemp{hex(0xc8a468), 0};
    // The loose end goes first, so that it comes out from under the coil.
    Parts parts{rod({.1f, -.6f}, {.86f, .84f}, .07f, hemp)};
    // Each ring is 22 short rods that start .02 outside the radius and end .02 inside it. The next
    // one starts outside again, and these small steps look like twisted strands.
    for (const float radius : {.74f, .6f, .46f})
        for (float i = 0; i < 22; ++i) parts.push_back(rod(around({-.08f, .08f}, radius + .02f, i / 22), around({-.08f, .08f}, radius - .02f, (i + 1) / 22), .065f, hemp));
    // The three windings that tie the coil lie on top of all its rings.
    for (const float x : {-.22f, -.08f, .06f}) parts.push_back(rod({x, -.76f}, {x, -.3f}, .075f, hemp));
    return paint(s, parts);
}

Painter paint_pocket_watch(const Sheet& s) {
    const Material metal = tinted(s, 0xd0a050, .8f);
    constexpr Point middle{0, .24f};
    // The case is a larger disc under the ivory dial, which leaves a metal rim of .14.
    Parts parts{ring({0, -.76f}, .18f, .045f, metal), slab({0, -.56f}, .11f, .12f, metal), disc(middle, .74f, metal), disc(middle, .6f, ivory)};
    // Twelve marks between .44 and .53 from the middle; the long hand below is .44 and so just
    // reaches them.
    for (float i = 0; i < 12; ++i) parts.push_back(rod(around(middle, .44f, i / 12), around(middle, .53f, i / 12), .025f, dark));
    parts.insert(parts.end(), {rod(middle, around(middle, .44f, .14f), .03f, dark), rod(middle, around(middle, .3f, .84f), .04f, dark)});
    return paint(s, parts, .76f);
}

Painter paint_tweezers(const Sheet& s) {
    // Each arm is two rods that meet at (±.2, .3) with the same radius, .085, so the bend has no
    // step. From there they narrow to .025 at the tips, which stay apart.
    return paint(s, {
        rod({0, -.88f}, {-.2f, .3f}, .07f, steel, .085f), rod({-.2f, .3f}, {-.12f, .96f}, .085f, steel, .025f),
        rod({0, -.88f}, {.2f, .3f}, .07f, steel, .085f), rod({.2f, .3f}, {.12f, .96f}, .085f, steel, .025f),
    }, .34f);
}

Painter paint_beaker(const Sheet& s) {
    // The liquid comes after the glass and is smaller than it, so a border of glass stays visible
    // around it.
    Parts parts{slab({0, .08f}, .6f, .88f, glass, .12f), plate({{-.8f, -.92f}, {.68f, -.92f}, {.6f, -.76f}, {-.6f, -.68f}}, glass, .02f),
                slab({0, .5f}, .52f, .38f, {hex(0x68a8c8), .8f}, .08f)};
    // Seven marks, .2 apart, from -.52 to .68. Even ones start at -.02 and are long, odd ones
    // start at .2 and are short; all end at .44.
    for (int i = 0; i < 7; ++i) {
        const float y = -.52f + .2f * static_cast<float>(i);
        parts.push_back(rod({i % 2 ? .2f : -.02f, y}, {.44f, y}, .028f, dark));
    }
    return paint(s, parts, .84f);
}

// With a quill it takes the lower half of the sheet, and leaves the upper one free when the quill is yet to come.
Painter paint_inkwell(const Sheet& s) {
    // Without `with` there is only the pot. The word is searched for each name, so the order in
    // which they are given doesn't matter.
    const std::string with = s.words.word("with", "pot");
    const auto has = [&](const char* part) { return with.find(part) != with.npos; };
    const Material feather{hex(0xe8e0d0), .05f};
    Parts parts;
    // Quill, pot, lid is the order of depth: the pot has to cover the quill's lower end, and the
    // lid the pot's opening. All three keep their places whichever are present, so separate
    // pictures fit together.
    if (has("quill"))
        parts = {plate({{.08f, -.08f}, {.02f, -.46f}, {.2f, -.8f}, {.48f, -.98f}, {.46f, -.6f}, {.3f, -.26f}}, feather, .02f),
                 rod({-.04f, .4f}, {.4f, -.84f}, .022f, {hex(0xb8a888), .2f}, .008f), rod({-.07f, .5f}, {-.02f, .34f}, .008f, dark, .03f)};
    if (has("pot"))
        parts.insert(parts.end(), {plate({{-.24f, .44f}, {.24f, .44f}, {.42f, .62f}, {.42f, .94f}, {-.42f, .94f}, {-.42f, .62f}}, {hex(0x2c3c78), 1}, .03f),
                                   slab({0, .38f}, .17f, .07f, brass), oval({0, .31f}, .2f, .06f, brass), oval({0, .31f}, .14f, .035f, dark),
                                   slab({0, .76f}, .24f, .11f, ivory), oval({0, .77f}, .05f, .07f, dark)});
    if (has("lid")) parts.insert(parts.end(), {oval({0, .24f}, .2f, .12f, brass), disc({0, .08f}, .065f, brass), slab({0, .3f}, .24f, .04f, brass)});
    // The window moves to what is shown: y from 0 to 1 for the pot, which spans about .25 to .94,
    // or -.06 to .44 for a lid by itself.
    if (const float near = s.words.number("near", 0); near > 0)
        magnify(parts, {0, has("pot") ? .5f : .19f}, has("pot") ? .5f : .25f);
    // The last argument goes with the proportions of the sheet, about .5 for 1 : 2. A magnified
    // pot or lid fills a square instead, hence the 1.
    return paint(s, parts, s.words.number("near", 0) > 0 ? 1 : .52f);
}

Painter paint_split_heart(const Sheet& s) {
    const std::string half = s.words.word("half");
    const Part left = disc({-.44f, -.36f}, .52f, red), right = disc({.44f, -.36f}, .52f, red), tip = plate({{-.82f, -.04f}, {0, -.4f}, {.82f, -.04f}, {0, .88f}}, red, .02f);
    // The smallest of the three distances makes one part with one outline. Three separate parts
    // would each be shaded at their own edges, and seams would show. Its own material replaces
    // their red.
    const Part heart{[=](Point p) { return std::min({left.distance(p), right.distance(p), tip.distance(p)}); }, {hex(0xc03840), .9f}};
    if (half.empty()) return paint(s, {heart});
    const float side = half == "left" ? 1 : -1;
    // asin(sin()) is a zigzag, here about .17 to either side of x = 0. `side` turns the sign, so
    // both halves are cut along the same line and fit together. The line's slope is .88, which
    // makes the raw value grow 1.33 times too fast; .75 brings it back to a true distance. Any
    // word but `left` gives the right half.
    return paint(s, {cut(heart, [side](Point p) { return side * (p.x - .11f * std::asin(std::sin(p.y * 8))) * .75f; })});
}

Painter paint_handprint(const Sheet& s) {
    const Colour stain = s.words.colour("colour", hex(0x7a2820));
    // Only the distances are used; `dark` is there because a part needs a material.
    const Parts marks{oval({0, .48f}, .42f, .44f, dark), rod({-.44f, .44f}, {-.76f, .04f}, .12f, dark), rod({-.28f, -.12f}, {-.4f, -.68f}, .1f, dark),
                      rod({-.03f, -.16f}, {-.04f, -.84f}, .1f, dark), rod({.22f, -.12f}, {.3f, -.72f}, .1f, dark), rod({.42f, .04f}, {.62f, -.38f}, .085f, dark)};
    // This one skips paint, as a stain is flat. Dividing by the shorter half side keeps the hand
    // undistorted on any sheet.
    return [=, unit = std::min(s.w, s.h) / 2](Point at) {
        const Point p{at.x / unit, at.y / unit};
        // Starting at 1 is far enough, since the stain has faded out at .02 from a mark.
        float distance = 1;
        for (const Part& mark : marks) distance = std::min(distance, mark.distance(p));
        Colour colour = stain;
        // The edge fades from .02 outside to .03 inside, and the clouds make the print patchy. The
        // result replaces the opacity of the colour given.
        colour.a = smooth(.02f, -.03f, distance) * (.55f + .45f * clouds(p.x * 5, p.y * 5));
        return colour;
    };
}

Painter paint_piggy_bank(const Sheet& s) {
    const Material china{hex(0xe8a8a0), .9f}, darker{hex(0xc88078), .7f};
    // Tail and legs come before the body, which covers their inner ends; snout, ear, eye and slot
    // come after it.
    Parts parts{ring({.88f, -.1f}, .08f, .03f, darker), slab({-.36f, .66f}, .14f, .2f, darker, .06f), slab({.42f, .66f}, .14f, .2f, darker, .06f),
                oval({.04f, .12f}, .8f, .6f, china), slab({-.8f, .16f}, .17f, .19f, darker, .08f), plate({{-.54f, -.26f}, {-.5f, -.64f}, {-.24f, -.38f}}, darker, .03f),
                disc({-.5f, -.04f}, .055f, dark), slab({.14f, -.34f}, .22f, .04f, dark)};
    // The coin is kept only above y = -.34, the height of the slot, so it looks half dropped in.
    if (s.words.number("coin", 0) > 0) parts.push_back(cut(disc({.14f, -.52f}, .25f, brass), [](Point p) { return p.y + .34f; }));
    return paint(s, parts);
}

Painter paint_rag_doll(const Sheet& s) {
    const std::string part = s.words.word("part");
    const Material dress{hex(0x5878a8), 0}, hair{hex(0xb86428), .1f};
    Parts parts;
    // Anything but `head` or `body` draws both. The body is first, so the head lies over the neck,
    // which belongs to the body.
    if (part != "head") {
        parts = {rod({0, -.36f}, {0, -.1f}, .06f, skin)};
        // Legs and arms go in before the dress so that its hem and shoulders cover where they
        // begin.
        for (const float side : {-1.f, 1.f})
            parts.insert(parts.end(), {rod({side * .13f, .4f}, {side * .17f, .84f}, .07f, ivory), oval({side * .2f, .9f}, .12f, .07f, red), rod({side * .18f, -.16f}, {side * .46f, .2f}, .06f, skin)});
        parts.insert(parts.end(), {plate({{-.17f, -.22f}, {.17f, -.22f}, {.42f, .52f}, {-.42f, .52f}}, dress, .03f), plate({{-.1f, .04f}, {.1f, .04f}, {.2f, .42f}, {-.2f, .42f}}, ivory, .02f)});
    }
    if (part != "body") {
        parts.insert(parts.end(), {disc({0, -.64f}, .34f, hair), oval({0, -.55f}, .27f, .26f, skin), oval({0, -.42f}, .06f, .03f, red)});
        for (const float side : {-1.f, 1.f})
            parts.insert(parts.end(), {rod({side * .33f, -.62f}, {side * .4f, -.36f}, .07f, hair), disc({side * .33f, -.66f}, .055f, red), disc({side * .1f, -.58f}, .045f, dark)});
    }
    // The head alone is enlarged around its own middle to fill a square. The body alone keeps the
    // place and size it has in the whole doll.
    if (part == "head") magnify(parts, {0, -.62f}, .5f);
    return paint(s, parts, part == "head" ? 1 : .55f);
}

Painter paint_rattle(const Sheet& s) {
    const Part ball = disc({0, -.52f}, .45f, {hex(0x78b0c0), .8f});
    // Taken from the ball, so the stripe's ends follow its outline. The -.52 is the ball's middle,
    // which centres the stripe on it; the cut keeps .12 above and below.
    Part band = cut(ball, [](Point p) { return std::abs(p.y + .52f) - .12f; });
    band.material = ivory;
    // The band has to follow the ball and the dots the band, or they would be hidden.
    return paint(s, {ring({0, .7f}, .22f, .06f, {hex(0xd88890), .7f}), rod({0, -.2f}, {0, .44f}, .07f, ivory), ball, band,
                     disc({-.24f, -.52f}, .055f, red), disc({0, -.52f}, .055f, red), disc({.24f, -.52f}, .055f, red), oval({0, -.04f}, .16f, .07f, brass)}, .48f);
}

Painter paint_tin_robot(const Sheet& s) {
    const Material tin{hex(0x90a0b0), .8f};
    Parts parts{rod({0, -.92f}, {0, -.7f}, .02f, steel), disc({0, -.93f}, .06f, red)};
    // Legs, feet, arms and hands of both sides go behind the trunk that is added next.
    for (const float side : {-1.f, 1.f})
        parts.insert(parts.end(), {slab({side * .17f, .62f}, .11f, .3f, iron), slab({side * .2f, .9f}, .17f, .08f, red), rod({side * .4f, -.2f}, {side * .5f, .24f}, .075f, iron),
                                   ring({side * .5f, .34f}, .07f, .035f, red)});
    // Within this list the order matters too: the ivory dial lies on the trunk, and its red needle
    // on the dial.
    parts.insert(parts.end(), {slab({0, .06f}, .35f, .38f, tin, .05f), slab({0, -.56f}, .26f, .21f, tin, .05f), disc({-.11f, -.6f}, .07f, brass), disc({.11f, -.6f}, .07f, brass),
                               slab({0, -.44f}, .14f, .025f, dark), slab({0, -.04f}, .22f, .14f, ivory), rod({0, .04f}, {.1f, -.12f}, .02f, red), disc({-.14f, .26f}, .05f, red), disc({.14f, .26f}, .05f, brass)});
    return paint(s, parts, .64f);
}

Painter paint_tin_whistle(const Sheet& s) {
    // The sheet is wider than high, so x may go beyond 1: the ring on the right reaches 1.48,
    // within the 1.5 passed below. The part made of `nothing` has to stay last, to lie over the
    // steel body.
    return paint(s, {ring({1.2f, -.3f}, .22f, .06f, iron), slab({-.5f, -.42f}, .92f, .26f, steel, .06f), disc({.42f, .1f}, .78f, steel), disc({.42f, .1f}, .46f, {hex(0x949aa4), .8f}),
                     slab({-.14f, -.62f}, .16f, .18f, nothing)}, 1.5f);
}

Painter paint_jug(const Sheet& s) {
    const Material clay = tinted(s, 0xd8d0bc, .7f);
    const Part belly = oval({-.14f, .34f}, .58f, .62f, clay);
    // The glazed stripe is the belly between y = .15 and .41, so it is as wide as the belly at
    // each height.
    Part band = cut(belly, [](Point p) { return std::abs(p.y - .28f) - .13f; });
    band.material = {hex(0x3c5c98), .7f};
    // The handle is first and runs behind neck and belly, which hide the rest of its ring.
    return paint(s, {ring({.38f, -.12f}, .38f, .075f, clay), plate({{-.74f, -.92f}, {.22f, -.82f}, {.14f, -.1f}, {-.4f, -.1f}, {-.44f, -.58f}}, clay, .03f), slab({-.14f, .9f}, .36f, .08f, clay), belly, band}, .86f);
}

Painter paint_pentacle(const Sheet& s) {
    Parts parts;
    // Joining each of five points to the next but one gives the star in five strokes. The last two
    // end at turns 1 and 1.2, the same points as 0 and .2.
    for (float i = 0; i < 5; ++i) parts.push_back(rod(around({}, .84f, i / 5), around({}, .84f, (i + 2) / 5), .06f, brass));
    parts.push_back(ring({}, .88f, .08f, brass));
    return paint(s, parts);
}

Painter paint_fletched_arrow(const Sheet& s) {
    // The shaft covers the middle of the feathers, and the steel head covers the shaft's end.
    return paint(s, {
        plate({{-.98f, .62f}, {-.66f, .3f}, {-.36f, .36f}, {-.3f, .66f}, {-.62f, .98f}, {-.68f, .68f}}, red), rod({-.72f, .72f}, {.6f, -.6f}, .05f, wood),
        plate({{.96f, -.96f}, {.76f, -.3f}, {.58f, -.58f}, {.3f, -.76f}}, steel),
    });
}

Painter paint_radish(const Sheet& s) {
    const Material leaf{hex(0x5c9840), .2f};
    Parts parts;
    // The middle leaf is last in the list so that it stands in front, and it sits higher than the
    // others. The test x == 0 is exact because the values are literals.
    for (const float x : {-.42f, .42f, 0.f}) parts.insert(parts.end(), {rod({0, -.1f}, {x, -.6f}, .04f, leaf), oval({x, x == 0 ? -.68f : -.56f}, .2f, .3f, leaf)});
    // The root tapers from .16 to .015. The bulb follows and hides both the root's thick end and
    // the foot of the stalks.
    parts.insert(parts.end(), {rod({0, .6f}, {.1f, .97f}, .16f, ivory, .015f), disc({0, .26f}, .48f, {hex(0xd03c58), .6f})});
    return paint(s, parts, .7f);
}

Painter paint_sewing_button(const Sheet& s) {
    const Material horn = tinted(s, 0x58a098, .7f);
    // The sunken middle is the same colour at .82, so it follows `colour=` as well.
    Parts parts{disc({}, .95f, horn), disc({}, .68f, {horn.colour * .82f, .5f})};
    // The holes are a quarter turn apart, starting at an eighth, which sets them on the diagonals.
    for (const float at : {.125f, .375f, .625f, .875f}) parts.push_back(disc(around({}, .33f, at), .12f, dark));
    return paint(s, parts);
}

// From the side: its plate and spindle tell it from a ball.
Painter paint_door_knob(const Sheet& s) {
    // From left to right: plate, spindle, collars, then the knob, which covers the spindle's end,
    // and a pale highlight on it.
    return paint(s, {
        slab({-.74f, 0}, .24f, .08f, iron), slab({-.1f, 0}, .4f, .17f, brass), oval({-.46f, 0}, .16f, .66f, brass), oval({-.02f, 0}, .07f, .28f, brass),
        oval({.52f, 0}, .45f, .58f, brass), oval({.7f, 0}, .2f, .34f, ivory),
    });
}

// A dream catcher whose feathers come off.
Painter paint_feather_hoop(const Sheet& s) {
    const std::string part = s.words.word("part");
    constexpr Point middle{0, -.46f};
    Parts parts;
    // Feathers come first, so the hoop lies over the top of their threads. Any word but `hoop` or
    // `feathers` draws both.
    if (part != "hoop") {
        for (const float x : {-.3f, .3f, 0.f}) {
            // The middle feather hangs lower, to .96 instead of .8, and thread, quill and bead are
            // all placed from this end. Being last in the list, it also lies in front.
            const float end = x == 0 ? .96f : .8f;
            parts.insert(parts.end(), {rod({0, .04f}, {x, end - .5f}, .016f, twine), oval({x, end - .27f}, .11f, .28f, {hex(x == 0 ? 0x58a8b8 : 0xe8d8c0), .1f}),
                                       rod({x, end - .5f}, {x, end - .08f}, .008f, walnut), disc({x, end - .56f}, .055f, red)});
        }
        // The bead hides the point where the three threads meet.
        parts.push_back(disc({0, .05f}, .06f, red));
    }
    if (part != "feathers") {
        // Each string joins a point to the fourth one on, of nine. The strings pass the middle at
        // about .08, which leaves a small opening for the bead of .06.
        for (float i = 0; i < 9; ++i) parts.push_back(rod(around(middle, .46f, i / 9), around(middle, .46f, (i + 4) / 9), .013f, twine));
        parts.insert(parts.end(), {ring(middle, .47f, .05f, wood), disc(middle, .06f, {hex(0x58a8b8), .8f})});
    }
    // The window from -.02 to .98 just holds the feathers, which then fill a square.
    if (part == "feathers") magnify(parts, {0, .48f}, .5f);
    return paint(s, parts, part == "feathers" ? 1 : .54f);
}

Painter paint_candelabrum(const Sheet& s) {
    // Keeping what is below y = -.2 leaves a half ring, whose ends are at x = ±.56, where the
    // outer cups go.
    Parts parts{cut(ring({0, -.2f}, .56f, .055f, brass), [](Point p) { return -.2f - p.y; }), rod({0, -.3f}, {0, .8f}, .06f, brass), disc({0, .5f}, .12f, brass),
                plate({{-.1f, .72f}, {.1f, .72f}, {.42f, .95f}, {-.42f, .95f}}, brass, .02f)};
    for (const float x : {-.56f, 0.f, .56f}) {
        // Candle, cup and flame are all placed from this height. The middle one is higher, since
        // it stands on the stem, whose top is at -.3.
        const float cup = x == 0 ? -.34f : -.2f;
        parts.insert(parts.end(), {slab({x, cup - .22f}, .065f, .22f, ivory), slab({x, cup}, .16f, .045f, brass), oval({x, cup - .54f}, .055f, .11f, {hex(0xffb040), 0})});
    }
    return paint(s, parts, .76f);
}

Painter paint_hand_mirror(const Sheet& s) {
    const std::string part = s.words.word("part");
    // Shared by all three pictures, so that the loose glass and the hole in the frame have the
    // same outline.
    const Part pane = oval({0, -.38f}, .36f, .46f, {hex(0xb8d4e4), 1});
    if (part == "glass") {
        Parts alone{pane, rod({-.18f, -.38f}, {.08f, -.66f}, .025f, ivory)};
        magnify(alone, {0, -.38f}, .48f);
        // .78 is the pane's own proportion, .36 to .46, so the enlarged glass fits its sheet
        // closely.
        return paint(s, alone, .78f);
    }
    Parts parts{rod({0, .1f}, {0, .86f}, .06f, brass, .1f), disc({0, .26f}, .12f, brass), oval({0, -.38f}, .47f, .57f, brass)};
    // The frame alone shows a dull dark oval in place of the pane. Any other word gives the whole
    // mirror, with glass and highlight.
    if (part == "frame") parts.push_back({pane.distance, {hex(0x30261c), 0}});
    else parts.insert(parts.end(), {pane, rod({-.18f, -.38f}, {.08f, -.66f}, .025f, ivory)});
    return paint(s, parts, .5f);
}

// Rings around a globe, on a foot.
Painter paint_astrolabe(const Sheet& s) {
    constexpr Point middle{0, -.24f};
    // The point is turned by about 30 degrees, then scaled so that the ellipse, .62 by .28,
    // becomes a circle of radius 1. The absolute value makes a ring of that circle. Since the
    // scaling differs by direction, the ring's half thickness varies from about .078 at the far
    // ends to .035 at the near sides.
    const Part slanted{[=](Point p) {
        const float x = (p.x - middle.x) * .87f + (p.y - middle.y) * .5f, y = (p.y - middle.y) * .87f - (p.x - middle.x) * .5f;
        return std::abs(std::hypot(x / .62f, y / .28f) - 1) * .4f - .05f;
    }, brass};
    // The globe is behind both rings, and the rod through it lies behind the globe.
    return paint(s, {rod({0, .4f}, {0, .84f}, .07f, walnut), slab({0, .89f}, .38f, .08f, walnut, .06f), rod(around(middle, .84f, .08f), around(middle, .8f, .58f), .035f, steel),
                     disc(middle, .16f, {hex(0x5890b8), .9f}), slanted, ring(middle, .64f, .06f, brass)}, .74f);
}

Painter paint_lute(const Sheet& s) {
    const Part bowl = disc({0, .52f}, .45f, wood), shoulders = plate({{-.38f, .3f}, {0, -.2f}, {.38f, .3f}}, wood, .02f);
    // Bowl and shoulders are joined by the smaller distance into one body with no seam between
    // them, in a colour of its own. The pegs are first, so the neck crosses over them.
    Parts parts{rod({-.16f, -.9f}, {.16f, -.9f}, .025f, ivory), rod({-.16f, -.78f}, {.16f, -.78f}, .025f, ivory),
                {[=](Point p) { return std::min(bowl.distance(p), shoulders.distance(p)); }, {hex(0xc89050), .5f}},
                slab({0, -.44f}, .07f, .54f, walnut), disc({0, .34f}, .14f, dark), slab({0, .72f}, .18f, .035f, walnut)};
    // The strings spread from .04 apart at the head to .08 at the bridge, y = .72.
    for (const float x : {-.04f, 0.f, .04f}) parts.push_back(rod({x, -.76f}, {x * 2, .72f}, .006f, ivory));
    return paint(s, parts, .48f);
}

Painter paint_sickle(const Sheet& s) {
    // Only its shape is used. The minus sign below keeps what is outside this disc, and as it is
    // smaller and moved off the centre, a crescent remains, .32 across at its widest.
    const Part gap = disc({-.24f, -.2f}, .6f, dark);
    return paint(s, {cut(disc({0, -.3f}, .66f, steel), [gap](Point p) { return -gap.distance(p); }), rod({.1f, .32f}, {-.06f, .88f}, .085f, wood, .1f), slab({.1f, .33f}, .1f, .05f, brass)}, .72f);
}

// The handprint is the one Overlay here; all the others are things.
const Shapes shapes = {
    {"binoculars", paint_binoculars, Shape::Thing, 3},
    {"horseshoe", paint_horseshoe, Shape::Thing, 3},
    {"paper_crane", paint_paper_crane, Shape::Thing, 3},      // colour=
    {"pyramid", paint_pyramid, Shape::Thing, 3},
    {"bobble_hat", paint_bobble_hat, Shape::Thing, 3},        // colour=
    {"storm_lantern", paint_storm_lantern, Shape::Thing, 3},  // colour=
    {"rope_coil", paint_rope_coil, Shape::Thing, 3},
    {"pocket_watch", paint_pocket_watch, Shape::Thing, 3},    // colour=
    {"tweezers", paint_tweezers, Shape::Thing, 3},            // 1 : 3
    {"beaker", paint_beaker, Shape::Thing, 3},
    {"inkwell", paint_inkwell, Shape::Thing, 3},              // 1 : 2. with=pot,quill,lid; near=1: pot or lid fill a square
    {"split_heart", paint_split_heart, Shape::Thing, 3},      // half=left|right
    {"handprint", paint_handprint, Shape::Overlay, 2},        // colour=
    {"piggy_bank", paint_piggy_bank, Shape::Thing, 3},        // coin=1
    {"rag_doll", paint_rag_doll, Shape::Thing, 3},            // part=head|body
    {"rattle", paint_rattle, Shape::Thing, 3},
    {"tin_robot", paint_tin_robot, Shape::Thing, 3},
    {"tin_whistle", paint_tin_whistle, Shape::Thing, 3},      // 3 : 2
    {"jug", paint_jug, Shape::Thing, 3},                      // colour=
    {"pentacle", paint_pentacle, Shape::Thing, 3},
    {"fletched_arrow", paint_fletched_arrow, Shape::Thing, 3},
    {"radish", paint_radish, Shape::Thing, 3},
    {"sewing_button", paint_sewing_button, Shape::Thing, 3},  // colour=
    {"door_knob", paint_door_knob, Shape::Thing, 3},
    {"feather_hoop", paint_feather_hoop, Shape::Thing, 3},    // 1 : 2. part=hoop|feathers
    {"candelabrum", paint_candelabrum, Shape::Thing, 3},
    {"hand_mirror", paint_hand_mirror, Shape::Thing, 3},      // 1 : 2. part=frame|glass
    {"astrolabe", paint_astrolabe, Shape::Thing, 3},
    {"lute", paint_lute, Shape::Thing, 3},                    // 1 : 2
    {"sickle", paint_sickle, Shape::Thing, 3},
};
// clang-format on

}  // namespace

}  // namespace desktop
