// What the hidden-object scenes of the second chapter ask for, and what covers things there.
#include "desktop/paint/assembled.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_fisherman(const Sheet& s) {
    const Material oilskin{hex(0xe0b038), .7f}, waders{hex(0x486858), .6f};
    // Middle and half describe a square around the piece, which magnify uses when the piece is
    // shown alone. Whoever moves a part must check that it still fits.
    struct Piece {
        Parts parts;
        Point middle;
        float half;
    };
    // Ordered from the boots up to the rod, which is both the order of covering and the numbering
    // of piece=. The square of the last, for example, reaches from -.95 to .31 in height and takes
    // in the tip at -.92 and the hook's plate at .28.
    const Piece pieces[] = {
        {{slab({-.2f, .9f}, .44f, .08f, {hex(0x8c8478), .2f}, .06f), slab({-.33f, .55f}, .1f, .28f, waders), slab({-.09f, .55f}, .1f, .28f, waders),
          oval({-.3f, .79f}, .15f, .06f, dark), oval({-.03f, .79f}, .15f, .06f, dark)}, {-.2f, .62f}, .46f},
        {{plate({{-.4f, -.34f}, {-.02f, -.34f}, {.08f, .32f}, {-.5f, .32f}}, oilskin, .04f), disc({-.14f, -.16f}, .03f, dark), disc({-.13f, .2f}, .03f, dark),
          rod({-.32f, -.22f}, {-.2f, .04f}, .085f, oilskin), rod({-.2f, .04f}, {.08f, -.02f}, .075f, oilskin), disc({.14f, -.04f}, .07f, skin)}, {-.18f, 0}, .42f},
        {{disc({-.2f, -.58f}, .19f, skin), oval({-.17f, -.42f}, .17f, .12f, ivory), disc({-.24f, -.6f}, .025f, dark), disc({-.1f, -.6f}, .025f, dark),
          oval({-.21f, -.8f}, .19f, .15f, oilskin), oval({-.21f, -.72f}, .32f, .06f, oilskin)}, {-.21f, -.62f}, .35f},
        {{rod({.08f, .12f}, {.56f, -.92f}, .035f, wood, .02f), rod({.56f, -.92f}, {.56f, -.3f}, .012f, ivory), plate({{.56f, .08f}, {.68f, .28f}, {.44f, .28f}}, steel),
          oval({.56f, -.1f}, .11f, .23f, steel), disc({.58f, -.22f}, .025f, dark)}, {.38f, -.32f}, .63f},
    };
    // 0 means the whole man, and 1 to 4 a single piece. Any other number matches nothing and
    // leaves the sheet empty.
    const float wanted = s.words.number("piece", 0);
    const bool alone = s.words.on("alone");
    Parts parts;
    // Counting in float is exact for such small whole numbers, so the comparisons with wanted
    // hold.
    for (float number = 1; const Piece& piece : pieces) {
        if (wanted == 0 || wanted == number) parts.insert(parts.end(), piece.parts.begin(), piece.parts.end());
        // The count goes up inside the condition, so wanted == number++ must stay on the left:
        // with alone first, the count would stand still whenever alone is off. By now parts holds
        // only the wanted piece, so nothing else is enlarged.
        if (wanted == number++ && alone) magnify(parts, piece.middle, piece.half);
    }
    // A piece alone fills a square; otherwise each piece keeps its place on the sheet of 7 : 10,
    // so that the four fit over each other.
    return paint(s, parts, alone ? 1 : .7f);
}

// A stoppered bottle with something in it.
Painter paint_phial(const Sheet& s) {
    const Material glass{hex(0xa8c4c0, .72f), 1}, liquid{s.words.colour("colour", hex(0x70b858)), .9f};
    const std::string form = s.words.word("form", "square");
    // The square body is the start, and one of the next three lines may replace it.
    Part body = slab({0, .32f}, .44f, .66f, glass, .18f);
    if (form == "round") body = disc({0, .42f}, .56f, glass);
    if (form == "cone") body = plate({{-.08f, -.3f}, {.08f, -.3f}, {.5f, .9f}, {-.5f, .9f}}, glass, .07f);
    if (form == "slim") body = slab({0, .3f}, .27f, .68f, glass, .16f);
    // The height of the liquid's surface. The two tall forms are filled to -.06, the round one and
    // the cone to .22. The sign also decides below whether there is a label.
    const float level = form == "square" || form == "slim" ? -.06f : .22f;
    Parts parts;
    // The cork goes first, so that the lip of the bottle covers its lower end.
    if (s.words.number("cork", 1) > 0) parts.push_back(slab({0, -.86f}, .12f, .12f, wood, .04f));
    // The liquid has no outline of its own. It is the body drawn in by .06 on all sides and kept
    // only below the level, so it fits whichever form was chosen. A point .05 inside the glass
    // gives .01 and is still outside the liquid.
    add(parts, {slab({0, -.42f}, .14f, .34f, glass), slab({0, -.74f}, .2f, .045f, glass, .04f), body,
                {[=](Point p) { return std::max(body.distance(p) + .06f, level - p.y); }, liquid}});
    // Only the tall forms, whose level is below 0, carry a label; its half width of .2 fits even
    // the slim body of .27.
    if (level < 0) add(parts, {slab({0, .42f}, .2f, .2f, ivory), rod({-.12f, .36f}, {.12f, .36f}, .016f, dark), rod({-.12f, .48f}, {.05f, .48f}, .016f, dark)});
    return paint(s, parts, .58f);
}

// A tuft that is thick enough in its middle to hide something.
Painter paint_waterweed(const Sheet& s) {
    const int seed = static_cast<int>(s.words.number("seed", 0));
    Parts parts;
    for (int i = 0; i < 11; ++i) {
        // As 4 and 11 share no factor, i * 4 % 11 meets each of 0 to 10 once: out begins -1, -.2,
        // .6, -.8. The blades are thus spread evenly but overlap in mixed order. Those in the
        // middle are the tallest, and chance shortens each one differently.
        const float out = static_cast<float>(i * 4 % 11 - 5) / 5, tall = 1.9f - .6f * std::abs(out) - .35f * chance(i, seed), phase = 6 * chance(i, seed, 1);
        const Colour green = mix(hex(0x3c7838), hex(0x90b048), chance(i, seed, 2));
        // Up is 0 at the root, y = .98, and 1 at the tip. The clamped copy keeps the square root
        // from negative values. A blade leans out from .16 to .72 of its share, and its half width
        // grows from .03 to .14 at mid height and shrinks back. The second term ends it at root
        // and tip.
        parts.push_back({[=](Point p) {
            const float up = (.98f - p.y) / tall, within = std::clamp(up, 0.f, 1.f);
            const float middle = out * (.16f + .56f * std::sqrt(within)) + .08f * within * std::sin(within * 9 + phase);
            return std::max(std::abs(p.x - middle) - .03f - .11f * std::sin(within * 3.14f), std::abs(up - .5f) - .5f);
        }, {green, .3f}});
    }
    return paint(s, parts, .95f);
}

Painter paint_binoculars(const Sheet& s) {
    const Material leather{hex(0x4a4038), .3f};
    Parts parts{slab({0, -.15f}, .4f, .2f, iron), slab({0, -.42f}, .1f, .16f, brass)};
    // One barrel a side. The eyepieces stand at x * .8, so at .4 against .5 for the barrels,
    // closer together than the lenses. The leather covers their lower ends and the brass rims
    // cover the leather's.
    for (const float x : {-.5f, .5f})
        add(parts, {slab({x * .8f, -.66f}, .18f, .2f, brass, .05f), slab({x * .8f, -.84f}, .22f, .07f, leather, .04f),
                    plate({{x - .28f, -.48f}, {x + .28f, -.48f}, {x + .38f, .5f}, {x - .38f, .5f}}, leather, .04f),
                    oval({x, .56f}, .45f, .34f, brass), oval({x, .56f}, .34f, .24f, {hex(0x5890b8), 1})});
    return paint(s, parts);
}

Painter paint_horseshoe(const Sheet& s) {
    const Material forged{hex(0x8c8a88), .6f};
    // A cut keeps the points where its function is negative, here those below y = .1. That leaves
    // the lower half of the ring, and the arms go on from its ends at (.66, .12) with the same
    // thickness.
    Parts parts{cut(ring({0, .12f}, .66f, .19f, forged), [](Point p) { return .1f - p.y; })};
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .66f, .12f}, {side * .48f, -.72f}, .19f, forged, .14f), slab({side * .54f, -.82f}, .2f, .1f, forged, .04f)});
    // The places pair up to 1, such as .17 and .83, which makes the holes symmetrical. The
    // uppermost pair falls on the arms, not on the ring.
    for (const float at : {.17f, .26f, .35f, .65f, .74f, .83f}) parts.push_back(disc(around({0, .12f}, .66f, at), .055f, dark));
    return paint(s, parts);
}

Painter paint_paper_crane(const Sheet& s) {
    // The shaded side is worked out from the light one, so a colour given for the sheet tints both
    // and the folds stay visible.
    const Material light = tinted(s, 0xf0e8d8, .05f), shaded{light.colour * .76f, .05f};
    // The far wing, tail and head come first, then the body over their roots. The light near wing
    // is last and covers the middle.
    return paint(s, {
        plate({{-.2f, .3f}, {-.34f, -.78f}, {.3f, .2f}}, shaded), plate({{.1f, .72f}, {.98f, -.3f}, {.5f, .7f}}, shaded),
        plate({{-.1f, .72f}, {-.7f, -.42f}, {-.78f, -.36f}, {-.48f, .7f}}, light), plate({{-.68f, -.46f}, {-1, -.1f}, {-.72f, -.22f}}, shaded),
        plate({{-.46f, .7f}, {0, .08f}, {.5f, .7f}, {0, .86f}}, shaded), plate({{-.26f, .48f}, {.46f, -.9f}, {.36f, .5f}, {.02f, .76f}}, light),
    });
}

Painter paint_pyramid(const Sheet& s) {
    // The two faces share the edge from (0, -.8) to (.3, .86), and their different browns make it
    // stand out.
    Parts parts{plate({{0, -.8f}, {.98f, .56f}, {.3f, .86f}}, {hex(0x9c7840), .2f}), plate({{0, -.8f}, {.3f, .86f}, {-.98f, .66f}}, {hex(0xdcb870), .2f})};
    for (const float down : {.25f, .44f, .63f, .82f}) {
        // Each course lies at the share down of the way from the top to the three lower corners.
        // For .25 the front edge is met at (.075, -.385). The .96 for the sides, against corners
        // at .98, keeps the ends of the lines on the faces.
        const Point edge{.3f * down, 1.66f * down - .8f};
        parts.push_back(rod({-.96f * down, 1.46f * down - .8f}, edge, .014f, walnut));
        parts.push_back(rod(edge, {.96f * down, 1.36f * down - .8f}, .014f, walnut));
    }
    return paint(s, parts);
}

Painter paint_bobble_hat(const Sheet& s) {
    const Material wool = tinted(s, 0xa83c38, 0);
    // Keeps the part of the oval above y = .6, where the ribbed brim takes over.
    const Part crown = cut(oval({0, .5f}, .76f, 1.02f, wool), [](Point p) { return p.y - .6f; });
    // Cut from the crown and not drawn freely, so the band ends exactly at the hat's outline. It
    // takes in what is within .08 of a wave that swings .09 about y = .04.
    Part zigzag = cut(crown, [](Point p) { return std::abs(p.y - .04f - .09f * std::sin(p.x * 17)) - .08f; });
    zigzag.material = ivory;
    Parts parts{crown, zigzag, disc({0, -.68f}, .27f, ivory)};
    // Ten ribs, .16 apart and .095 thick to either side, so they overlap and leave no gaps. They
    // start at .52 and hide the cut edge of the crown.
    for (float x = -.72f; x < .75f; x += .16f) parts.push_back(rod({x, .52f}, {x, .82f}, .095f, wool));
    return paint(s, parts);
}

Painter paint_storm_lantern(const Sheet& s) {
    const Material tin = tinted(s, 0x5a7a68, .6f);
    // Glass and flame come first, so the wire guard passes in front of them. The cap and the base
    // follow and cover the ends of both.
    return paint(s, {
        ring({0, -.66f}, .3f, .025f, steel), oval({0, .16f}, .33f, .46f, {hex(0xf0d898), 1}), oval({0, .26f}, .09f, .2f, {hex(0xff9c30), 0}),
        rod({-.44f, .66f}, {-.44f, -.24f}, .045f, tin), rod({.44f, .66f}, {.44f, -.24f}, .045f, tin),
        rod({-.44f, -.24f}, {0, -.5f}, .045f, tin), rod({.44f, -.24f}, {0, -.5f}, .045f, tin),
        slab({0, -.42f}, .2f, .2f, tin, .06f), slab({0, -.62f}, .28f, .05f, tin, .04f), slab({0, .78f}, .5f, .2f, tin, .12f),
    }, .55f);
}

Painter paint_rope_coil(const Sheet& s) {
    // The loose end is listed first and so runs out from under the coil.
    Parts parts{rod({.1f, -.6f}, {.86f, .84f}, .07f, hemp)};
    // Each turn is made of 22 short rods that run from .02 outside the radius to .02 inside it.
    // The small jumps between them look like twisted strands. The index is a float so that i / 22
    // gives a share of a turn, not 0.
    for (const float radius : {.74f, .6f, .46f})
        for (float i = 0; i < 22; ++i) parts.push_back(rod(around({-.08f, .08f}, radius + .02f, i / 22), around({-.08f, .08f}, radius - .02f, (i + 1) / 22), .065f, hemp));
    // Three short windings bind the coil at its top. They span -.76 to -.3 and so reach across all
    // three turns, which lie there between -.66 and -.38.
    for (const float x : {-.22f, -.08f, .06f}) parts.push_back(rod({x, -.76f}, {x, -.3f}, .075f, hemp));
    return paint(s, parts);
}

Painter paint_pocket_watch(const Sheet& s) {
    const Material metal = tinted(s, 0xd0a050, .8f);
    constexpr Point middle{0, .24f};
    // The ivory face of .6 on the metal disc of .74 leaves a rim of .14.
    Parts parts{ring({0, -.76f}, .18f, .045f, metal), slab({0, -.56f}, .11f, .12f, metal), disc(middle, .74f, metal), disc(middle, .6f, ivory)};
    // The index is a float because whole numbers would make i / 12 zero for all twelve marks.
    for (float i = 0; i < 12; ++i) parts.push_back(rod(around(middle, .44f, i / 12), around(middle, .53f, i / 12), .025f, dark));
    // The longer hand ends at .44, where the marks begin, and so doesn't cover them.
    add(parts, {rod(middle, around(middle, .44f, .14f), .03f, dark), rod(middle, around(middle, .3f, .84f), .04f, dark)});
    return paint(s, parts, .76f);
}

Painter paint_tweezers(const Sheet& s) {
    // Each arm is two rods that meet with the same thickness, .085, and then thin to .025. Both
    // arms start from one point at the top, and the tips stay .24 apart between their middles.
    return paint(s, {
        rod({0, -.88f}, {-.2f, .3f}, .07f, steel, .085f), rod({-.2f, .3f}, {-.12f, .96f}, .085f, steel, .025f),
        rod({0, -.88f}, {.2f, .3f}, .07f, steel, .085f), rod({.2f, .3f}, {.12f, .96f}, .085f, steel, .025f),
    }, .34f);
}

Painter paint_beaker(const Sheet& s) {
    const Material glass{hex(0xc4dce0, .8f), 1};
    Parts parts{slab({0, .08f}, .6f, .88f, glass, .12f), plate({{-.8f, -.92f}, {.68f, -.92f}, {.6f, -.76f}, {-.6f, -.68f}}, glass, .02f),
                slab({0, .5f}, .52f, .38f, {hex(0x68a8c8), .8f}, .08f)};
    // Marks with an even index start at -.02 and the odd ones at .2, so long and short lines
    // alternate, the first and last being long. They come after the water and stay readable across
    // it.
    for (int i = 0; i < 7; ++i) {
        const float y = -.52f + .2f * static_cast<float>(i);
        parts.push_back(rod({i % 2 ? .2f : -.02f, y}, {.44f, y}, .028f, dark));
    }
    return paint(s, parts, .84f);
}

// With a quill it takes the lower half of the sheet, and leaves the upper one free when the quill is yet to come.
Painter paint_inkwell(const Sheet& s) {
    const std::string with = s.words.word("with", "pot");
    // Looks for the part anywhere in the word, so the order in which pot, quill and lid are named
    // doesn't matter. The order of drawing is fixed below: the quill stands behind the pot, and
    // the lid covers its neck.
    const auto has = [&](const char* part) { return with.find(part) != with.npos; };
    const Material feather{hex(0xe8e0d0), .05f};
    Parts parts;
    if (has("quill"))
        parts = {plate({{.08f, -.08f}, {.02f, -.46f}, {.2f, -.8f}, {.48f, -.98f}, {.46f, -.6f}, {.3f, -.26f}}, feather, .02f),
                 rod({-.04f, .4f}, {.4f, -.84f}, .022f, {hex(0xb8a888), .2f}, .008f), rod({-.07f, .5f}, {-.02f, .34f}, .008f, dark, .03f)};
    if (has("pot"))
        add(parts, {plate({{-.24f, .44f}, {.24f, .44f}, {.42f, .62f}, {.42f, .94f}, {-.42f, .94f}, {-.42f, .62f}}, {hex(0x2c3c78), 1}, .03f),
                    slab({0, .38f}, .17f, .07f, brass), oval({0, .31f}, .2f, .06f, brass), oval({0, .31f}, .14f, .035f, dark),
                    slab({0, .76f}, .24f, .11f, ivory), oval({0, .77f}, .05f, .07f, dark)});
    if (has("lid")) add(parts, {oval({0, .24f}, .2f, .12f, brass), disc({0, .08f}, .065f, brass), slab({0, .3f}, .24f, .04f, brass)});
    // Enlarges a square that holds the whole pot, y from 0 to 1, or, without a pot, the smaller
    // one around the lid, from -.06 to .44. It must follow the adding of the parts, since it
    // changes those that are already there.
    if (const float near = s.words.number("near", 0); near > 0)
        magnify(parts, {0, has("pot") ? .5f : .19f}, has("pot") ? .5f : .25f);
    return paint(s, parts, s.words.on("near") ? 1 : .52f);
}

Painter paint_split_heart(const Sheet& s) {
    const std::string half = s.words.word("half");
    const Part left = disc({-.44f, -.36f}, .52f, red), right = disc({.44f, -.36f}, .52f, red), tip = plate({{-.82f, -.04f}, {0, -.4f}, {.82f, -.04f}, {0, .88f}}, red, .02f);
    // The smallest of the three distances joins two discs and the tip into one shape, which can
    // then be cut in one go. Only their distances are used; the colour is the one given here.
    const Part heart{[=](Point p) { return std::min({left.distance(p), right.distance(p), tip.distance(p)}); }, {hex(0xc03840), .9f}};
    if (half.empty()) return paint(s, {heart});
    // Any word that is neither empty nor left gives the right half.
    const float side = half == "left" ? 1 : -1;
    // The arcsine of a sine is an even zigzag, which here swings about .17 to either side. Both
    // halves use the same line with opposite signs, so they fit together. Its slope of .88 makes
    // the value grow 1.33 times too fast, and .75 brings it back to a true distance.
    return paint(s, {cut(heart, [side](Point p) { return side * (p.x - .11f * std::asin(std::sin(p.y * 8))) * .75f; })});
}

Painter paint_handprint(const Sheet& s) {
    const Colour stain = s.words.colour("colour", hex(0x7a2820));
    // Only the outlines matter here. The dark material is never read, as the painter below uses
    // the stain's colour throughout.
    const Parts marks{oval({0, .48f}, .42f, .44f, dark), rod({-.44f, .44f}, {-.76f, .04f}, .12f, dark), rod({-.28f, -.12f}, {-.4f, -.68f}, .1f, dark),
                      rod({-.03f, -.16f}, {-.04f, -.84f}, .1f, dark), rod({.22f, -.12f}, {.3f, -.72f}, .1f, dark), rod({.42f, .04f}, {.62f, -.38f}, .085f, dark)};
    // Measured by the shorter side, so the hand keeps its proportions on a sheet that isn't
    // square. The marks are captured as a copy, because the painter outlives this function.
    return [=, unit = std::min(s.w, s.h) / 2](Point at) {
        const Point p{at.x / unit, at.y / unit};
        // Starts beyond the .02 at which the edge has faded out, so a point far from all marks
        // stays clear.
        float distance = 1;
        for (const Part& mark : marks) distance = std::min(distance, mark.distance(p));
        Colour colour = stain;
        // The edge fades from .03 inside the outline to .02 outside it, and the clouds thin the
        // stain in patches.
        colour.a = smooth(.02f, -.03f, distance) * (.55f + .45f * clouds(p.x * 5, p.y * 5));
        return colour;
    };
}

// Each note names the words its painter reads. The overlay works out its own colour for each
// point, while the others hand a list of parts to paint.
const Shapes shapes = {
    {"fisherman", paint_fisherman, Shape::Thing, 3},          // 7 : 10. piece=1 to 4, from the boots to the rod; alone=1
    {"phial", paint_phial, Shape::Thing, 3},                  // 3 : 5. colour= form=square|round|cone|slim cork=0
    {"waterweed", paint_waterweed, Shape::Thing, 2},          // seed=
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
};
// clang-format on

}  // namespace

}  // namespace desktop
