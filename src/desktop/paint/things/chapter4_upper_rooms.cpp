// What furnishes Tony's bedroom, the upper corridor and the study.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// Both statues use this stone and get their shadows by darkening its colour, to .72 for the bust
// and .76 for the woman, so a change here moves lights and shadows together.
const Material marble{hex(0xe4e0d8), .35f};

// clang-format off
Painter paint_mop(const Sheet& s) {
    // Later parts cover earlier ones, here and in the painters below, so the order of the list
    // matters. The iron clamp goes in last to hide where the handle meets the strands.
    Parts parts{rod({0, -.96f}, {0, .5f}, .03f, wood)};
    // The pairs run from the outside in, which leaves the middle strand on top. A strand starts at
    // .3 of the x where it ends: the outermost goes from .057, within the clamp's half width of
    // .1, out to .19.
    for (const float x : {-.19f, .19f, -.13f, .13f, -.065f, .065f, 0.f}) parts.push_back(rod({x * .3f, .5f}, {x, .94f}, .036f, linen));
    parts.push_back(slab({0, .48f}, .1f, .045f, iron));
    return paint_long(s, parts, .25f);
}

Painter paint_tieback(const Sheet& s) {
    Parts parts;
    // Each of the 26 short rods starts at radius .42 and ends at .47, and the next starts at .42
    // again. These steps make the loop look like twisted cord. The last rod ends at 26 / 26, a
    // full turn, so the loop closes.
    for (float i = 0; i < 26; ++i) parts.push_back(rod(around({0, -.42f}, .42f, i / 26), around({0, -.42f}, .47f, (i + 1) / 26), .06f, gold));
    for (const float side : {-1.f, 1.f}) {
        // The cords hang from the lowest point of the loop: -.42 + .47 = .05. Moving or resizing
        // the loop means moving this start too.
        parts.push_back(rod({0, .05f}, {side * .26f, .34f}, .045f, gold));
        for (const float x : {-.15f, .15f, -.075f, .075f, 0.f}) parts.push_back(rod({side * .26f, .42f}, {side * .28f + x, .92f}, .045f, gold));
        // Added after the threads, so that the knot at .4 covers their upper ends at .42.
        parts.push_back(disc({side * .26f, .4f}, .13f, {hex(0xa02c30), .3f}));
    }
    return paint(s, parts, .6f);
}

Painter paint_drapery(const Sheet& s) {
    const Material cloth{s.words.colour("colour", hex(0x8a2c38)), .1f};
    // Coordinates are in halves of the height, so y runs from -1 to 1 and x from -half to half.
    // That lets the folds fill a sheet of any width.
    const float half = s.w / s.h, open = s.words.number("open", 0), folds = 11;
    Parts parts;
    for (float i = 0; i < folds; ++i) {
        // The centres of the folds lie 2 * half / 11 apart, about .18 of half, while a fold is
        // about .22 of half wide. The overlap leaves no gaps in a closed curtain.
        const float x = half * (2 * (i + .5f) / folds - 1), thick = half / folds * 1.2f;
        // Moves a fold towards the left edge by a share of `open`. With open = 1 the last fold
        // goes from .91 of half to about -.17 at the top, -.64 at the waist and -.5 at the foot,
        // so the cloth is tightest at the waist.
        const auto drawn = [&](float by) { return mix(x, -half + thick, open * by); };
        const Material fold{cloth.colour * (.8f + .3f * chance(static_cast<int>(i), 1)), cloth.gloss};
        const Part above = rod({drawn(.6f), -.93f}, {drawn(.86f), .15f}, thick, fold),
                   below = rod({drawn(.86f), .15f}, {drawn(.78f), .98f - thick}, thick, fold);
        // The smaller of the two distances joins both rods into one part, so no seam shows at the
        // bend. The function is called after this pass of the loop has ended, hence the capture by
        // value.
        parts.push_back({[=](Point p) { return std::min(above.distance(p), below.distance(p)); }, fold});
    }
    // The tie appears only on a curtain that is drawn fully. At any smaller value of `open` the
    // folds would not yet be gathered under it.
    if (open >= 1) parts.push_back(rod({-half + .02f, .1f}, {-half * .58f, .17f}, .022f, gold));
    return paint_long(s, parts, half);
}

// A letter on enamel within a wreath of beads, well clear of the rim.
Painter paint_monogram(const Sheet& s) {
    // Any word but "a", or none at all, gives the other letter on blue.
    const bool alice = s.words.word("of") == "a";
    Parts parts{disc({}, .8f, {alice ? hex(0x8c2448) : hex(0x24508c), 1}), ring({}, .8f, .06f, gold)};
    // The beads reach .84 + .1 = .94. Their centres are about .33 apart and they are .2 wide, so
    // the gold ring shows between them.
    for (float i = 0; i < 16; ++i) parts.push_back(disc(around({}, .84f, i / 16), .1f, gold));
    if (alice)
        add(parts, {rod({-.3f, .36f}, {0, -.46f}, .06f, gold), rod({.3f, .36f}, {0, -.46f}, .1f, gold), rod({-.18f, .1f}, {.18f, .1f}, .045f, gold),
                    slab({-.3f, .4f}, .15f, .045f, gold), slab({.3f, .4f}, .17f, .045f, gold)});
    else add(parts, {slab({0, .04f}, .1f, .42f, gold), slab({0, -.36f}, .42f, .08f, gold), slab({0, .44f}, .22f, .045f, gold), slab({-.37f, -.27f}, .05f, .12f, gold), slab({.37f, -.27f}, .05f, .12f, gold)});
    return paint(s, parts);
}

Painter paint_cube(const Sheet& s) {
    const bool star = s.words.word("sign") == "star";
    const Colour colour = star ? hex(0x4a7ad0) : hex(0x48a060);
    // One colour serves three faces: the top at 1.25 is lit, the side at .65 lies in shade, and
    // the front keeps it as it is. The front reaches from -.89 to .51 and so overlaps the other
    // two, which start at .5, by a hair.
    Parts parts{plate({{-.88f, -.5f}, {-.5f, -.88f}, {.88f, -.88f}, {.5f, -.5f}}, {colour * 1.25f, .5f}, .02f),
                plate({{.5f, -.5f}, {.88f, -.88f}, {.88f, .5f}, {.5f, .88f}}, {colour * .65f, .5f}, .02f), slab({-.19f, .19f}, .7f, .7f, {colour, .5f})};
    std::vector<Point> points;
    // Even points lie at .55 and odd ones at .22, which gives five tips with notches between them.
    // The points must stay in this order round the centre, or the outline would cross itself.
    for (int i = 0; i < 10; ++i) points.push_back(around({-.19f, .22f}, i % 2 ? .22f : .55f, static_cast<float>(i) / 10));
    parts.push_back(star ? plate(points, gold) : ring({-.19f, .19f}, .38f, .1f, gold));
    return paint(s, parts);
}

Painter paint_pillow(const Sheet& s) {
    // The blue cover lies under the linen. Its tips reach 1.7 against the linen's 1.56, and its
    // sides are drawn in to 1.58, so it shows most at the corners.
    return paint(s, {plate({{-1.7f, -.8f}, {0, -.68f}, {1.7f, -.8f}, {1.58f, 0}, {1.7f, .8f}, {0, .72f}, {-1.7f, .8f}, {-1.58f, 0}}, {hex(0x8898c0), 0}, .12f),
                     slab({}, 1.56f, .72f, linen, .45f)}, 1.85f);
}

Painter paint_chandelier(const Sheet& s) {
    Parts parts{rod({0, -1}, {0, .6f}, .035f, brass)};
    for (const float x : {-.55f, .55f, -1.2f, 1.2f}) {
        // The outer arms sag lower than the inner ones. For x = 1.2 the three rods run from (0,
        // .25) down to (.66, .5), on to (1.08, .42), and up to the candle at (1.2, .12). Each
        // starts where the one before ends.
        const float low = std::abs(x) > 1 ? .5f : .42f;
        add(parts, {rod({0, .25f}, {x * .55f, low}, .03f, brass), rod({x * .55f, low}, {x * .9f, low - .08f}, .03f, brass),
                    rod({x * .9f, low - .08f}, {x, .12f}, .03f, brass), rod({x, .1f}, {x, -.24f}, .045f, linen), oval({x, .12f}, .16f, .045f, brass),
                    oval({x, -.38f}, .04f, .1f, {hex(0xffd870) * 1.6f, 0}), rod({x * .7f, low + .05f}, {x * .7f, low + .26f}, .012f, {hex(0xc8e0f0), 1}, .05f)});
    }
    // The body comes last, since it covers the inner ends of the four arms.
    add(parts, {oval({0, .28f}, .17f, .2f, brass), disc({0, -.3f}, .09f, brass), oval({0, .7f}, .07f, .15f, {hex(0xc8e0f0), 1})});
    return paint(s, parts, 1.45f);
}

Painter paint_clock_house(const Sheet& s) {
    // Brass at .43 under linen at .37 leaves a rim .06 wide round the dial. The roof's rods follow
    // the house so that they hide its slanted edges.
    Parts parts{plate({{-.72f, -.4f}, {0, -.9f}, {.72f, -.4f}, {.72f, .9f}, {-.72f, .9f}}, walnut), slab({0, .92f}, .84f, .06f, wood),
                rod({-.92f, -.32f}, {0, -.92f}, .07f, wood), rod({.92f, -.32f}, {0, -.92f}, .07f, wood), disc({0, .42f}, .43f, brass), disc({0, .42f}, .37f, linen)};
    for (float i = 0; i < 12; ++i) parts.push_back(disc(around({0, .42f}, .3f, i / 12), .022f, dark));
    // The long thin hand is for the minutes and the short thick one for the hours. They point to
    // about two minutes to four, so both must change to show another time.
    add(parts, {rod({0, .42f}, {-.04f, .16f}, .014f, dark), rod({0, .42f}, {.15f, .5f}, .022f, dark)});
    return paint(s, parts);
}

Painter paint_links(const Sheet& s) {
    const Material metal{s.words.colour("colour", hex(0xb4bac4)), .7f};
    // The links take their size from the width, and their number from the size. At half = .22 the
    // size is .158 and count = floor(3.9) = 3; at half = .1 it is .072 and count = 8. The lower
    // limit of 1 keeps the division by count valid.
    const float half = std::min(s.w / s.h, .22f), size = half * .72f, count = std::max(1.f, std::floor(.62f / size));
    // Spreads the rings evenly about the middle. With count = 3 they lie at -.79, -.26, .26 and
    // .79, which keeps the end rings within the sheet.
    const auto at = [&](float i) { return (size - .98f) * (1 - 2 * i / count) * .96f; };
    Parts parts;
    // `count` is the number of gaps, so there is one ring more than there are rods.
    for (float i = 0; i <= count; ++i) parts.push_back(ring({0, at(i)}, size, size * .3f, metal));
    // Links seen from the side: each rod starts half a radius below one ring's centre and ends as
    // far above the next, so it reaches into both.
    for (float i = 0; i < count; ++i) parts.push_back(rod({0, at(i) + size * .5f}, {0, at(i + 1) - size * .5f}, size * .32f, metal));
    return paint_long(s, parts, half);
}

Painter paint_cogwheel(const Sheet& s) {
    const Material stuff = s.words.on("wooden") ? wood : brass;
    // In whole turns, not degrees. Teeth repeat every .1 and holes every .25, so the wheel looks
    // the same again after .5.
    const float turn = s.words.number("turn", 0);
    Parts parts;
    for (float i = 0; i < 10; ++i) parts.push_back(rod(around({}, .6f, i / 10 + turn), around({}, .86f, i / 10 + turn), .13f, stuff, .1f));
    parts.push_back(disc({}, .72f, stuff));
    // The openings must follow the disc they are cut from. They reach inwards to .43 - .14 = .29,
    // clear of the hub at .2.
    for (float i = 0; i < 4; ++i) parts.push_back(disc(around({}, .43f, i / 4 + turn), .14f, nothing));
    add(parts, {disc({}, .2f, iron), slab({}, .06f, .06f, dark)});
    return paint(s, parts);
}

Painter paint_beater(const Sheet& s) {
    const Material cane{hex(0xd8b070), .3f};
    // The side rings reach .16 + .22 + .028 = .408, just within the .42 given as half the width. A
    // wider weave needs a larger last number.
    return paint_long(s, {rod({0, -.2f}, {0, .94f}, .035f, cane), ring({0, -.72f}, .22f, .028f, cane), ring({-.16f, -.48f}, .22f, .028f, cane),
                          ring({.16f, -.48f}, .22f, .028f, cane), ring({0, -.55f}, .13f, .024f, cane), rod({0, .55f}, {0, .92f}, .055f, iron)}, .42f);
}

Painter paint_bangle(const Sheet& s) {
    Parts parts{ring({}, .7f, .15f, gold)};
    // Even stones are large and green, odd ones small and pale. The three choices on i % 2 belong
    // together.
    for (int i = 0; i < 8; ++i) parts.push_back(disc(around({}, .7f, static_cast<float>(i) / 8), i % 2 ? .11f : .2f, {hex(i % 2 ? 0xe8e8f0 : 0x30a078), 1}));
    return paint(s, parts);
}

Painter paint_dancer(const Sheet& s) {
    const Material china{hex(0xf4dcc8), .7f}, tulle{hex(0xf0a8c0), .2f};
    // The second width of a rod is the one at its far end, so limbs taper: the raised thigh goes
    // from .06 to .04 and the shin carries on from .04. The skirt follows the legs to cover their
    // tops, and the face follows the hair.
    return paint(s, {
        rod({0, .05f}, {0, .8f}, .07f, china, .025f), rod({.03f, .08f}, {.3f, .32f}, .06f, china, .04f), rod({.3f, .32f}, {.05f, .48f}, .04f, china, .025f),
        rod({-.1f, -.42f}, {-.27f, -.68f}, .035f, china), rod({-.27f, -.68f}, {-.05f, -.94f}, .03f, china), rod({.1f, -.42f}, {.27f, -.68f}, .035f, china),
        rod({.27f, -.68f}, {.05f, -.94f}, .03f, china), oval({0, 0}, .48f, .12f, tulle), rod({0, -.36f}, {0, -.08f}, .11f, tulle, .07f),
        disc({0, -.65f}, .115f, walnut), oval({0, -.59f}, .09f, .11f, china), slab({0, .89f}, .26f, .09f, gold, .05f),
    }, .5f);
}

Painter paint_bust(const Sheet& s) {
    const Material shade{marble.colour * .72f, .2f};
    // The dark oval for the hair is wider than the face painted over it, .34 against .28, and
    // starts higher, so it remains as a border at the top and sides. The eyes and nose have to
    // come after the face.
    return paint(s, {
        plate({{-.16f, .6f}, {.16f, .6f}, {.36f, .96f}, {-.36f, .96f}}, marble, .02f), rod({0, -.2f}, {0, .1f}, .15f, marble),
        plate({{-.62f, .2f}, {-.2f, .06f}, {.2f, .06f}, {.62f, .2f}, {.4f, .6f}, {-.4f, .6f}}, marble, .08f), rod({-.2f, .06f}, {0, .42f}, .035f, shade),
        rod({.2f, .06f}, {0, .42f}, .035f, shade), oval({0, -.62f}, .34f, .34f, shade), oval({0, -.48f}, .28f, .38f, marble),
        plate({{-.2f, -.28f}, {.2f, -.28f}, {0, -.02f}}, shade, .04f), oval({-.11f, -.54f}, .06f, .03f, shade), oval({.11f, -.54f}, .06f, .03f, shade),
        rod({0, -.55f}, {0, -.39f}, .02f, marble, .045f),
    }, .72f);
}

// Holds out an open hand to the left, at (-.42, -.3).
Painter paint_marble_woman(const Sheet& s) {
    const Material shade{marble.colour * .76f, .2f};
    // Hair comes first, then neck, face and features. The arms precede the dress, so that the
    // bodice covers the shoulders. The forearm ends at (-.36, -.29), just inside the hand; the two
    // have to move together, and with them the point named above.
    Parts parts{
        disc({.19f, -.86f}, .075f, shade), oval({.1f, -.82f}, .115f, .125f, shade), rod({.09f, -.72f}, {.09f, -.58f}, .042f, marble),
        oval({.075f, -.79f}, .088f, .112f, marble), oval({.035f, -.8f}, .02f, .008f, shade), oval({.105f, -.8f}, .02f, .008f, shade),
        rod({.068f, -.79f}, {.062f, -.755f}, .006f, marble, .013f), oval({.07f, -.722f}, .022f, .006f, shade),
        rod({.24f, -.53f}, {.35f, -.24f}, .05f, marble, .038f), rod({.35f, -.24f}, {.23f, -.02f}, .038f, marble, .028f),
        rod({-.05f, -.53f}, {-.15f, -.26f}, .05f, marble, .038f), rod({-.15f, -.26f}, {-.36f, -.29f}, .038f, marble, .026f), oval({-.42f, -.3f}, .085f, .028f, marble),
        plate({{0, -.25f}, {.19f, -.25f}, {.27f, .1f}, {.25f, .5f}, {.35f, .92f}, {-.15f, .92f}, {-.1f, .4f}, {-.07f, .05f}}, marble, .02f),
        plate({{-.04f, -.56f}, {.23f, -.56f}, {.18f, -.25f}, {.01f, -.25f}}, marble, .03f),
    };
    // The creases fan out with the skirt: they start between x = .02 and .172 at the waist and end
    // between -.09 and .29 near the hem.
    for (float i = 0; i < 5; ++i) parts.push_back(rod({.02f + .038f * i, -.2f}, {-.09f + .095f * i, .9f}, .004f, shade, .015f));
    parts.push_back(rod({.23f, -.57f}, {0, -.28f}, .022f, shade, .012f));
    parts.push_back(slab({.095f, -.24f}, .12f, .02f, shade));
    parts.push_back(slab({.1f, .95f}, .32f, .05f, shade));
    return paint(s, parts, .55f);
}

Painter paint_small_bird(const Sheet& s) {
    // The two words are independent: the first chooses the colours and the lift of the tail, the
    // second the wings and the perch. All four combinations can be painted.
    const bool carved = s.words.word("of") == "cuckoo", flies = s.words.on("flies");
    const Material back = carved ? Material{hex(0xe8b860), .4f} : Material{hex(0x8890a0), .1f}, breast = carved ? linen : Material{hex(0xe85040), .1f},
                   quills = carved ? Material{hex(0x3888a8), .4f} : dark;
    Parts parts;
    // Legs and perch belong only to a sitting bird. They go in before the body, whose lower edge
    // at .6 covers the tops of the legs at .5.
    if (!flies)
        add(parts, {rod({-.12f, .5f}, {-.14f, .9f}, .03f, walnut), rod({.12f, .5f}, {.12f, .9f}, .03f, walnut), rod({-.3f, .92f}, {.28f, .92f}, .04f, walnut)});
    add(parts, {
        rod({.4f, .25f}, {.88f, carved ? -.2f : .55f}, .16f, quills, .08f), oval({0, .12f}, .58f, .48f, back), oval({-.2f, .18f}, .42f, .42f, breast),
        plate({{-.64f, -.56f}, {-.97f, -.42f}, {-.64f, -.3f}}, carved ? Material{hex(0xd04830)} : iron), disc({-.38f, -.44f}, .33f, carved ? back : quills),
        disc({-.48f, -.5f}, .075f, linen), disc({-.49f, -.5f}, .045f, dark)});
    if (flies) {
        // Counts down so that feather 0, the longest at .92 and the darkest, lies on top. Feather
        // 5 is only .62 long, starts .25 further back, and has twice the brightness.
        for (const float feather : {5.f, 4.f, 3.f, 2.f, 1.f, 0.f})
            parts.push_back(rod({.1f + .05f * feather, .05f}, around({.1f, 0}, .92f - .06f * feather, .01f + .025f * feather), .13f,
                                {hex(0x30303c) * (1 + .2f * feather), .2f}, .08f));
        parts.push_back(rod({.12f, .05f}, {.34f, -.3f}, .17f, back, .1f));
    } else parts.push_back(rod({.08f, 0}, {.58f, .3f}, .24f, quills, .07f));
    // The carver's strokes on the breast start further right as they go down: x = -.476 for y =
    // .08 and -.392 for y = .36.
    if (carved)
        for (const float y : {.08f, .22f, .36f}) parts.push_back(rod({-.5f + y * .3f, y}, {-.22f, y + .03f}, .022f, walnut));
    return paint(s, parts);
}

Painter paint_gold_bear(const Sheet& s) {
    // This local `gold` hides the shared material of the same name, so the bear has its own colour
    // and the other painters keep theirs.
    const Material gold{hex(0xffc840), 1}, pale{hex(0xffe498), .9f};
    Parts parts;
    for (const float side : {-1.f, 1.f}) {
        add(parts, {disc({.28f * side, -.72f}, .15f, gold), disc({.28f * side, -.72f}, .07f, pale), oval({.36f * side, .74f}, .24f, .2f, gold),
                    disc({.4f * side, .76f}, .1f, pale)});
    }
    add(parts, {oval({0, .3f}, .42f, .48f, gold), oval({0, .36f}, .24f, .3f, pale), disc({0, -.42f}, .38f, gold), oval({0, -.3f}, .18f, .14f, pale),
                oval({0, -.36f}, .06f, .045f, dark), disc({-.15f, -.5f}, .045f, dark), disc({.15f, -.5f}, .045f, dark)});
    // A second loop, because the arms must lie over the body, while the ears and feet above had to
    // go under it.
    for (const float side : {-1.f, 1.f}) parts.push_back(rod({.36f * side, .08f}, {.5f * side, .4f}, .12f, gold));
    return paint(s, parts);
}

// Short and thick, with a large nib: it has to be told at the size of the bar.
Painter paint_writing_pen(const Sheet& s) {
    const Material lacquer{hex(0x98242c), 1}, nib{hex(0xf0d488), 1};
    // The barrel lies along (1, -1), so (at, -at) is a point on its axis. A band reaches .16 *
    // sqrt(2) = .226 to each side of it, a little beyond the barrel's .19, and stands out as a
    // collar.
    const auto band = [](float at) {  // across the barrel
        return plate({{at - .19f, -at - .13f}, {at - .13f, -at - .19f}, {at + .19f, -at + .13f}, {at + .13f, -at + .19f}}, brass);
    };
    return paint(s, {
        plate({{-.32f, -.04f}, {-.92f, .92f}, {.04f, .32f}}, nib, .03f), rod({-.34f, .34f}, {-.86f, .86f}, .02f, dark), disc({-.3f, .3f}, .055f, dark),
        rod({-.08f, .08f}, {.74f, -.74f}, .19f, lacquer, .17f), band(-.08f), band(.3f), rod({.46f, -.28f}, {.82f, -.64f}, .035f, brass),
    });
}

Painter paint_brewing_pot(const Sheet& s) {
    const Material copper{hex(0xc4703c), .8f};
    // The flame's top and the pot's bottom both lie at .42, so the one touches the other. What the
    // pot holds comes last, smaller than the mouth, which leaves a copper rim.
    return paint(s, {
        rod({-.5f, .2f}, {-.7f, .95f}, .04f, iron), rod({.5f, .2f}, {.7f, .95f}, .04f, iron), slab({0, .88f}, .22f, .1f, brass, .05f),
        oval({0, .62f}, .12f, .2f, {hex(0x60a8ff) * 1.5f, 0}), ring({-.8f, -.4f}, .13f, .035f, iron), ring({.8f, -.4f}, .13f, .035f, iron),
        oval({0, -.2f}, .78f, .62f, copper), oval({0, -.62f}, .72f, .28f, copper), oval({0, -.62f}, .63f, .21f, {s.words.colour("colour", dark.colour), .6f}),
    });
}

// One of three strips, with lines of writing that run on from one to the next.
Painter paint_torn_recipe(const Sheet& s) {
    // A fraction is cut off, so 2.9 counts as 2.
    const int piece = static_cast<int>(s.words.number("piece", 1));
    std::vector<Point> corners;
    // The top edge runs from left to right and the bottom edge back again, so the outline does not
    // cross itself. The first piece has a straight top and the third a straight bottom; the other
    // edges are torn.
    for (int i = 0; i <= 8; ++i) corners.push_back({-.9f + .225f * static_cast<float>(i), -.6f + (piece == 1 ? 0 : .25f * chance(i, piece))});
    for (int i = 8; i >= 0; --i) corners.push_back({-.9f + .225f * static_cast<float>(i), .7f - (piece == 3 ? 0 : .25f * chance(i, piece + 1))});
    Parts parts{plate(corners, {hex(0xf0e0b4), 0})};
    for (int line = 0; line < 3; ++line) {
        const float y = -.2f + .23f * static_cast<float>(line);
        // Lines start at -.3 to leave room for the coloured spot, which ends at -.47.
        parts.push_back(rod({-.3f, y}, {.3f + .4f * chance(line, piece), y}, .028f, {hex(0x3a2c50), 0}));
    }
    parts.push_back(oval({-.6f, .03f}, .13f, .22f, {hex(piece == 1 ? 0x4a8a3c : piece == 2 ? 0x38b890 : 0x9050b0), 0}));
    return paint(s, parts);
}

// A plate with a tulip on it, in pieces.
Painter paint_plate_shards(const Sheet& s) {
    const Material glaze{hex(0xf0f0f4), .8f}, inner{hex(0xa8a8b4), .6f}, tulip{hex(0x7a4c98), .5f}, leaf{hex(0x3c7040), .5f};
    // `from` and `to` are in whole turns. `at` is the centre of the plate as this shard has
    // carried it outwards, and `broken_at` is where the cracks meet, a little off that centre.
    const auto shard = [&](float from, float to, float away) {
        const Point at = around({}, away, (from + to) / 2), broken_at{at.x + .1f, at.y - .06f}, one = around({}, 1, from), other = around({}, 1, to);
        const auto keep = [=](Point p) {
            const float x = p.x - broken_at.x, y = p.y - broken_at.y;
            // Each term is the distance from one crack, negative on the shard's side of it, and
            // the larger one keeps only what lies within both. This works for shards of less than
            // half a turn; the widest here is .26.
            return std::max(one.y * x - one.x * y, other.x * y - other.y * x);
        };
        // Every shard is a whole plate with its tulip, cut by the same wedge, so the pattern
        // breaks off at the cracks.
        return Parts{cut(disc(at, .74f, glaze), keep), cut(disc(at, .46f, inner), keep), cut(rod(at, {at.x, at.y + .4f}, .05f, leaf), keep),
                     cut(oval({at.x - .08f, at.y - .1f}, .14f, .24f, tulip), keep), cut(oval({at.x + .08f, at.y - .1f}, .14f, .24f, tulip), keep)};
    };
    Parts parts;
    // Each shard starts where the last one ended, and the last ends at 1.02, which is .02 again,
    // so together they make up the whole plate.
    for (const Parts& piece : {shard(.02f, .2f, .16f), shard(.2f, .46f, .24f), shard(.46f, .6f, .12f), shard(.6f, .82f, .22f), shard(.82f, 1.02f, .18f)}) add(parts, piece);
    return paint(s, parts);
}

Painter paint_web(const Sheet& s) {
    const float w = s.w / 2, h = s.h / 2;
    return [w, h](Point at) -> Colour {
        constexpr float spoke = 6.2831853f / 13;
        // The angle is counted in spokes, and its fraction, `between`, goes from 0 at one spoke to
        // 1 at the next.
        const float angle = std::atan2(at.y / h, at.x / w) / spoke + 13, between = angle - std::floor(angle);
        // Makes the round threads sag towards the middle. Halfway between spokes the distance
        // counts for 1 + .45 * .25 = 1.1125 times as much, so a thread is met nearer the centre
        // there.
        const float far = std::hypot(at.x / w, at.y / h) * (1 + .45f * between * (1 - between)), size = std::min(w, h);
        // Both distances are turned back into the sheet's own units, which keeps the threads
        // equally thin on a large sheet. The factor 9 sets the number of rounds.
        const float to_spoke = std::min(between, 1 - between) * spoke * far * size, to_round = std::abs(far * 9 - std::round(far * 9)) / 9 * size;
        const float thread = smooth(1.3f, .3f, std::min(to_spoke, to_round)), dust = .55f * clouds(at.x / 30, at.y / 30);
        // Thread or dust, whichever is denser, decides how much is covered. The last factor fades
        // the web out between .88 and 1, so no hard edge shows.
        return hex(0xd8d8d4, std::max(thread * .85f, dust * (1 - far * .6f)) * smooth(1, .88f, far));
    };
}

// The ratios in the remarks follow the half width that a painter passes on: .5 for 1 : 2, .55 for
// 11 : 20. If one changes, so should the other.
const Shapes shapes = {
    {"floor_mop", paint_mop, Shape::Thing, 3},              // 1 : 4
    {"tieback", paint_tieback, Shape::Thing, 3},            // 3 : 5
    {"drapery", paint_drapery, Shape::Thing, 2},            // upright. colour= open=0 to 1 (drawn to the left)
    {"initial", paint_monogram, Shape::Thing, 3},           // on enamel. of=t|a
    {"toy_block", paint_cube, Shape::Thing, 3},             // sign=star|ring
    {"bed_pillow", paint_pillow, Shape::Thing, 2},          // 11 : 6
    {"candle_crown", paint_chandelier, Shape::Thing, 3},    // 3 : 2, a chandelier
    {"clock_house", paint_clock_house, Shape::Thing, 2},    // of a cuckoo clock
    {"chain_links", paint_links, Shape::Thing, 3},          // upright, any length. colour=
    {"toothed_wheel", paint_cogwheel, Shape::Thing, 3},     // wooden=1 turn=
    {"carpet_beater", paint_beater, Shape::Thing, 3},       // 2 : 5
    {"bangle", paint_bangle, Shape::Thing, 3},
    {"china_dancer", paint_dancer, Shape::Thing, 3},        // 1 : 2
    {"marble_bust", paint_bust, Shape::Thing, 3},           // 3 : 4
    {"marble_woman", paint_marble_woman, Shape::Thing, 3},  // 11 : 20
    {"small_bird", paint_small_bird, Shape::Thing, 3},      // a bullfinch. flies=1; of=cuckoo is carved of wood
    {"gold_bear", paint_gold_bear, Shape::Thing, 3},
    {"writing_pen", paint_writing_pen, Shape::Thing, 3},
    {"brewing_pot", paint_brewing_pot, Shape::Thing, 3},    // over its flame. colour= (of what it holds)
    {"torn_recipe", paint_torn_recipe, Shape::Thing, 3},    // piece=1 to 3
    {"plate_shards", paint_plate_shards, Shape::Thing, 3},
    {"dusty_web", paint_web, Shape::Overlay, 2},            // any size
};
// clang-format on

}  // namespace

}  // namespace desktop
