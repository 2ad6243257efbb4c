// What stands, flies and is found in the broken room and the upside-down room.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_shovel(const Sheet& s) {
    // Zero is the middle of the sheet and y grows downward, so the grip ring at -.83 is the top
    // and the blade's point at .95 the foot. Nothing lies further than .35 from the middle line,
    // and that is the figure handed over last.
    return paint(s, {
        rod({0, -.72f}, {0, .4f}, .045f, wood), ring({0, -.83f}, .12f, .035f, iron), rod({0, .2f}, {0, .42f}, .06f, iron),
        plate({{-.24f, .42f}, {.24f, .42f}, {.22f, .78f}, {0, .95f}, {-.22f, .78f}}, steel, .03f), rod({0, .42f}, {0, .66f}, .05f, steel, .01f),
    }, .35f);
}

Painter paint_chisel(const Sheet& s) {
    return paint(s, {
        plate({{-.07f, -.1f}, {.07f, -.1f}, {.16f, .4f}, {.16f, .96f}, {-.16f, .96f}, {-.16f, .4f}}, steel), slab({0, .88f}, .16f, .08f, ivory),
        rod({0, -.76f}, {0, -.22f}, .19f, wood, .14f), slab({0, -.1f}, .15f, .08f, brass), slab({0, -.9f}, .17f, .06f, iron),
    }, .3f);
}

// Each arm runs from a handle on one side, through the pivot at {0, -.42}, to a jaw on the other
// side; the sign of side mirrors it.
Painter paint_tongs(const Sheet& s) {
    Parts parts;
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .3f, .94f}, {0, -.42f}, .045f, steel, .06f), rod({0, -.42f}, {-side * .22f, -.68f}, .06f, steel),
                    rod({-side * .22f, -.68f}, {-side * .06f, -.94f}, .06f, steel, .035f)});
    // The rivet goes in after both arms, so that it covers the place where they cross.
    parts.push_back(disc({0, -.42f}, .09f, brass));
    return paint(s, parts, .4f);
}

Painter paint_revolver(const Sheet& s) {
    Parts parts{
        rod({.95f, -.1f}, {1.42f, .66f}, .26f, walnut, .3f), ring({.42f, .2f}, .26f, .04f, iron), rod({.5f, 0}, {.4f, .28f}, .05f, steel, .025f),
        rod({.86f, -.56f}, {1.14f, -.8f}, .07f, iron), slab({-1.6f, -.66f}, .06f, .1f, iron), slab({-.9f, -.46f}, .84f, .13f, steel, .04f),
        slab({-.55f, -.24f}, .5f, .06f, iron), slab({.42f, -.3f}, .58f, .36f, iron, .14f), disc({1.2f, .3f}, .06f, brass)};
    // The word "loaded" counts only in here: a closed revolver hides its chambers and looks the
    // same full or empty.
    if (s.words.on("open")) {
        // The drum has swung down out of the frame. Its arm ends at this point and the chambers
        // are set around it, so moving it takes the whole drum along.
        constexpr Point drum{.2f, .36f};
        add(parts, {slab({.3f, -.3f}, .32f, .27f, dark), rod({0, -.04f}, drum, .07f, iron), disc(drum, .48f, steel), disc(drum, .07f, iron)});
        // The counter is a float so that i / 6 gives sixths of a turn; with whole numbers it would
        // be 0 for all six. Chambers .29 from the middle also stand .29 apart, which leaves .07
        // between holes of radius .11, and they end at .40, inside the drum's .48.
        for (float i = 0; i < 6; ++i) parts.push_back(disc(around(drum, .29f, i / 6), .11f, s.words.on("loaded") ? brass : dark));
    } else {
        parts.push_back(slab({.3f, -.3f}, .34f, .3f, steel, .07f));
        // Three dark flutes across the closed drum, evenly .17 apart around its middle line at
        // -.3.
        for (const float y : {-.47f, -.3f, -.13f}) parts.push_back(rod({.04f, y}, {.36f, y}, .04f, iron));
    }
    return paint(s, parts, 1.8f);
}

Painter paint_blanks(const Sheet& s) {
    Parts parts;
    // Three equal cartridges, .64 apart: a red tip first, then the brass case over its lower end
    // and the rim at the foot.
    for (const float x : {-.64f, 0.f, .64f})
        add(parts, {rod({x, -.5f}, {x, -.3f}, .2f, red), slab({x, .16f}, .24f, .6f, brass), slab({x, .78f}, .29f, .07f, brass)});
    return paint(s, parts);
}

// Its hose and horn hang at its side; lever and gauge are the valve's.
Painter paint_extinguisher(const Sheet& s) {
    // The valve is a list of its own because it is used twice: alone and enlarged, or put on top
    // of the whole extinguisher.
    const Parts valve{slab({.06f, -.66f}, .07f, .15f, brass), rod({.04f, -.74f}, {.46f, -.72f}, .035f, iron), rod({0, -.86f}, {.46f, -.97f}, .05f, red),
                      disc({0, -.86f}, .05f, iron), disc({.06f, -.64f}, .13f, brass), disc({.06f, -.64f}, .1f, ivory), rod({.06f, -.64f}, {.11f, -.7f}, .018f, red)};
    if (s.words.word("only") == "valve") {
        // A copy, since magnify changes the parts it is given and valve is const.
        Parts large = valve;
        // The valve spans about -.07 to .51 across and -1.02 to -.51 down, so all of it lies
        // within .34 of {.2, -.74}. A part added to the valve must keep within that or this square
        // has to grow.
        magnify(large, {.2f, -.74f}, .34f);
        return paint(s, large);
    }
    // Whether the valve is still screwed on. It decides the collar's metal, the opening in the
    // neck and where the hose begins.
    const bool whole = s.words.on("valve");
    Parts parts{slab({.06f, -.5f}, .09f, .07f, whole ? brass : iron), slab({.06f, .26f}, .34f, .72f, red, .26f), slab({.06f, .93f}, .35f, .05f, dark),
                slab({.06f, .2f}, .26f, .3f, ivory), plate({{.08f, -.04f}, {.16f, .12f}, {.22f, .26f}, {.06f, .42f}, {-.1f, .26f}, {-.02f, .16f}}, red, .02f),
                plate({{.07f, .18f}, {.13f, .3f}, {.06f, .38f}, {-.01f, .3f}}, gold, .01f), slab({.06f, .66f}, .35f, .03f, iron)};
    if (!whole) parts.push_back(slab({.06f, -.55f}, .05f, .03f, dark));
    // Both hoses end at {-.42, -.2}, where the horn on the next line begins. With the valve the
    // hose starts at its foot, {0, -.62}; without it the loose end hangs free at {-.26, -.74}.
    add_line(parts, whole ? std::vector<Point>{{0, -.62f}, {-.26f, -.62f}, {-.4f, -.46f}, {-.42f, -.2f}} : std::vector<Point>{{-.26f, -.74f}, {-.38f, -.62f}, {-.42f, -.46f}, {-.42f, -.2f}}, .04f, dark);
    add(parts, {rod({-.42f, -.2f}, {-.42f, .3f}, .045f, dark, .1f), slab({-.42f, .34f}, .11f, .03f, iron)});
    // The valve comes last, so that it lies over the neck and the start of the hose.
    if (whole) parts.insert(parts.end(), valve.begin(), valve.end());
    return paint(s, parts, .55f);
}

// A stick with a thick bunch of soft plumes, layer over layer, that droop over its end.
Painter paint_duster(const Sheet& s) {
    // The stick is a finished painter of its own, which the plumes below ask for its colour at
    // each point. Its .55 must agree with the .55 in unit, or stick and plumes would be scaled
    // differently.
    const Painter stick = paint(s, {rod({0, 0}, {0, .92f}, .045f, red, .06f), ring({0, .93f}, .05f, .018f, brass)}, .55f);
    // One unit is half the sheet's height, or less if the sheet is too narrow to show .55 to each
    // side. On a sheet of 100 by 200 it is 100 / .55 / 2, about 91, and the edge at 50 falls on
    // .55.
    return [=, unit = std::min(s.w / .55f, s.h) / 2](Point at) {
        // The plumes spread from a point .22 below the middle. Here up grows upward, and side is
        // the angle from straight up: 0 above, negative to the left, about 3.14 straight down.
        const float x = at.x / unit, up = .22f - at.y / unit, far = std::hypot(x, up), side = std::atan2(x, up);
        // How far the bunch extends in this direction. Before the noise it is .92 + .26 = 1.18
        // straight up, about .21 to the side and next to nothing straight down, which makes it
        // long, narrow and closed at the stick. The two noises add broad tufts and fine fringes.
        const float reach = (.92f * std::exp(-side * side * 1.5f) + .26f * std::cos(side / 2)) * (.9f + .16f * noise(side * 7 + 30, 2) + .07f * noise(side * 40 + 200, 5));
        // Counts the layers outward, about four from middle to outline, with noise to keep them
        // from being perfect rings. The fraction left after floor runs from 0 at a layer's root to
        // 1 at its tip: 2.7 is seven tenths along the third layer.
        const float layer = 4.2f * far / reach + .9f * noise(side * 9 + 30, 4), tip = layer - std::floor(layer);
        const float barb = noise(side * 46 + 200, layer * .7f, 9);
        // Lighter toward each tip, which makes one layer stand out from the next, and darker
        // toward the right. The clamp is needed because the sum can leave 0 to 1.
        Colour plume = mix(hex(0x6c4c50), hex(0xf4e2cc), std::clamp(.16f + .62f * tip + .4f * (barb - .5f) - .35f * x, 0.f, 1.f));
        const float soft = smooth(0, .05f, reach - far);
        const Colour under = stick(at);
        // Over the stick the plume is blended into its colour, so the sum stays as solid as the
        // stick; elsewhere there is nothing beneath and the edge fades by its alpha instead.
        if (under.a > 0) return mix(under, plume, soft);
        plume.a = soft;
        return plume;
    };
}

Painter paint_toggle_switch(const Sheet& s) {
    // The lever starts in the middle of the steel disc and leans to the right. The red knob is
    // placed by hand near its upper end, so the two have to be moved together.
    return paint(s, {
        slab({0, .1f}, .56f, .82f, brass, .14f), disc({0, .2f}, .34f, dark), disc({0, .2f}, .22f, steel), rod({0, .2f}, {.24f, -.6f}, .1f, steel),
        disc({.27f, -.7f}, .26f, red), disc({-.34f, .72f}, .08f, iron), disc({.34f, .72f}, .08f, iron),
    }, .65f);
}

Painter paint_mainspring(const Sheet& s) {
    const bool broken = s.words.on("broken");
    const Material band = broken ? Material{hex(0x9a5630), .1f} : Material{hex(0x9cc0e8), .9f};
    Parts parts;
    // A spiral of 56 short rods, 16 to a turn, so three and a half turns. Each begins where the
    // one before ended, while the radius grows from .18 to .18 + 56 * .0128, about .9. The broken
    // spring leaves out pieces 34 to 38, a gap of five sixteenths of a turn.
    for (float i = 0; i < 56; ++i)
        if (!broken || i < 34 || i > 38) parts.push_back(rod(around({}, .18f + i * .0128f, i / 16), around({}, .18f + (i + 1) * .0128f, (i + 1) / 16), .06f, band));
    add(parts, {disc({}, .2f, broken ? band : brass), slab({}, .07f, .07f, dark)});
    return paint(s, parts);
}

Painter paint_pedal(const Sheet& s) {
    Parts parts{rod({-.5f, .76f}, {-.1f, .5f}, .09f, steel), rod({-.1f, .5f}, {.1f, -.1f}, .09f, steel), ring({-.54f, .78f}, .13f, .06f, brass),
                slab({.14f, -.36f}, .44f, .58f, steel, .14f)};
    // Four grips, .24 apart, on a plate that reaches from -.94 to .22.
    for (const float y : {-.72f, -.48f, -.24f, 0.f}) parts.push_back(rod({-.12f, y}, {.4f, y}, .07f, dark));
    return paint(s, parts, .8f);
}

Painter paint_glass_eye(const Sheet& s) {
    // From large to small, each disc over the one before. The ivory glint is off the middle, up
    // and to the left, and has to stay last.
    return paint(s, {disc({}, .92f, {hex(0xf8f4ec), 1}), disc({}, .5f, {hex(0x3c88c0), 1}), disc({}, .24f, dark), disc({-.2f, -.22f}, .1f, ivory)});
}

Painter paint_bear_paw(const Sheet& s) {
    Parts parts{disc({}, .96f, walnut), ring({}, .9f, .06f, brass), oval({0, .3f}, .42f, .32f, brass)};
    // Five toes spread over .18 of a turn, about 65 degrees, to either side of straight up. Each
    // claw starts at .6 and its toe, added after it, reaches to .52 + .13 = .65, so the claw's
    // root is hidden.
    for (const float at : {-.18f, -.09f, 0.f, .09f, .18f})
        add(parts, {rod(around({0, .14f}, .6f, at), around({0, .14f}, .8f, at), .05f, ivory, .01f), disc(around({0, .14f}, .52f, at), .13f, brass)});
    return paint(s, parts);
}

Painter paint_toy_ship(const Sheet& s) {
    const Material sail{hex(0xf0e4c8), 0};
    Parts parts{rod({-.25f, -.95f}, {-.25f, .4f}, .025f, wood), rod({-.9f, .32f}, {-1.22f, .16f}, .025f, wood),
                plate({{-.19f, -.8f}, {.36f, .14f}, {-.19f, .14f}}, sail, .01f), plate({{-.31f, -.7f}, {-.31f, .16f}, {-1, .16f}}, sail, .01f),
                plate({{-.23f, -.96f}, {.06f, -.89f}, {-.23f, -.82f}}, red), rod({.72f, .3f}, {.72f, -.06f}, .035f, walnut),
                plate({{-1.02f, .3f}, {.4f, .32f}, {.44f, .2f}, {1.08f, .2f}, {.88f, .92f}, {-.66f, .92f}}, {hex(0x34608c), .5f}, .03f),
                rod({-.92f, .44f}, {1, .44f}, .035f, brass), plate({{-.73f, .8f}, {.92f, .8f}, {.88f, .92f}, {-.66f, .92f}}, red, .03f), disc({.2f, .62f}, .05f, dark)};
    // These three portholes have brass rims. The fourth hole, at {.2, .62} in the list above, is
    // left as a bare dark disc for the gear.
    for (const float x : {-.58f, -.3f, .68f}) add(parts, {disc({x, .62f}, .08f, brass), disc({x, .62f}, .05f, dark)});
    // The ring has the same middle as the bare hole and closes around it.
    if (s.words.on("gear")) parts.push_back(ring({.2f, .62f}, .13f, .07f, steel));
    // The wheel sits on top of the post at x .72, which is there with or without it. Its two
    // spokes stick out beyond the rim as handles.
    if (s.words.on("helm")) add(parts, {ring({.72f, -.1f}, .17f, .04f, wood), rod({.47f, -.1f}, {.97f, -.1f}, .025f, wood), rod({.72f, -.35f}, {.72f, .15f}, .025f, wood)});
    return paint(s, parts, 1.25f);
}

// Tongues that rise from the foot of the sheet.
Painter paint_flames(const Sheet& s) {
    const int seed = static_cast<int>(s.words.number("seed", 0));
    const float high = s.words.number("high", 1);
    return [=, w = s.w, h = s.h](Point p) {
        // x runs from -1 to 1, up from 0 at the foot to 1 at the height of the flames: with
        // high=.5 the top of the sheet is already at 2. The sway is multiplied by up, so the
        // tongues stay rooted and bend more the higher they rise.
        const float x = 2 * p.x / w, up = (.5f - p.y / h) / high, sway = .3f * up * (noise(x * 2 + 5, up * 4, seed + 1) - .5f);
        // Heat is lost toward the sides and with height, and the clouds decide where a tongue
        // lasts. In the middle at up = 1 it is .45 + .75 * cloud - .92, so only a cloud above
        // about .63 still burns there.
        const float heat = (1 - x * x * x * x) * (.45f + .75f * clouds((x + sway) * 4.5f + 20, up * 1.8f, seed)) - up * .92f;
        Colour c = mix(mix(hex(0xb01c08), hex(0xff8c18), smooth(.02f, .28f, heat)), hex(0xfff0a0), smooth(.3f, .8f, heat));
        // Three fades multiplied: the ragged outline, a soft foot, and the uppermost 8 percent of
        // the sheet, where a tall tongue would otherwise be cut off in a straight line.
        c.a = smooth(0, .12f, heat) * smooth(0, .05f, up) * smooth(.5f, .42f, -p.y / h);
        return c;
    };
}

// A split that runs from top to foot, widest in the middle.
Painter paint_crack(const Sheet& s) {
    const float wide = s.words.number("wide", .2f);
    return [=, w = s.w, h = s.h](Point p) {
        // The broad wander is multiplied by the distance from the middle, so the crack stays near
        // the centre there and strays toward its ends. The finer wander applies along its whole
        // length.
        const float y = 2 * p.y / h, middle = .9f * (noise(y * 4 + 9, 1) - .5f) * std::abs(y) + .16f * (noise(y * 15 + 30, 2) - .5f);
        // Half the width of the crack minus the distance from its middle line, so positive means
        // inside. The squared term is 1 in the middle, .56 halfway and 0 at the ends, where .015
        // still leaves a hairline. x spans 2 across the sheet, so a half width of .2 is a fifth of
        // the sheet in all.
        const float inside = wide * (1 - y * y) * (1 - y * y) * (.7f + .6f * noise(y * 11 + 20, 3)) + .015f - std::abs(2 * p.x / w - middle);
        Colour c = mix(hex(0x5a3c2c), hex(0x080608), smooth(0, .08f, inside));
        // Colour and edge both come from inside: brown at the rim, nearly black from .08 inward,
        // and gone just beyond the edge.
        c.a = smooth(-.01f, .01f, inside);
        return c;
    };
}

Painter paint_raven(const Sheet& s) {
    const Material plumage{hex(0x30344c), .7f}, wing{hex(0x222438), .9f}, horn{hex(0x787c88), .6f};
    const bool flies = s.words.on("flies");
    Parts parts;
    // The legs come before the body, which then covers their upper ends.
    for (const float x : {-.12f, .1f})
        add(parts, {rod({x + .06f, .4f}, {x, .92f}, .03f, horn), rod({x - .16f, .95f}, {x + .1f, .95f}, .028f, horn)});
    add(parts, {plate({{.3f, .2f}, {.98f, .66f}, {.86f, .8f}, {.2f, .5f}}, wing, .02f), rod({-.16f, -.04f}, {.26f, .3f}, .36f, plumage, .24f),
                rod({-.36f, -.5f}, {-.2f, -.1f}, .21f, plumage, .3f), plate({{-.98f, -.44f}, {-.8f, -.58f}, {-.5f, -.62f}, {-.5f, -.42f}}, horn, .01f),
                disc({-.42f, -.56f}, .055f, {hex(0xf0c040), 1}), disc({-.43f, -.56f}, .026f, wing)});
    // Counted down so that the longest feather, number 0, is laid on top. In flight they fan
    // upward from .02 to .155 of a turn, with lengths from .9 down to .75; at rest they lie close
    // together, from .33 to .378, pointing back and down over the tail.
    for (const float feather : {3.f, 2.f, 1.f, 0.f}) {
        const Point shoulder{-.04f, -.06f};
        parts.push_back(rod(shoulder, around(shoulder, .9f - feather * .05f, flies ? .02f + feather * .045f : .33f + feather * .016f), .17f, wing, .03f));
    }
    return paint(s, parts);
}

Painter paint_paper_boat(const Sheet& s) {
    const Material paper{hex(0xf4ecd8), 0}, fold{hex(0xc8bca0), 0};
    // The sail comes first because the hull has to hide its foot at .2. Each darker fold lies over
    // part of the paper shape before it, so the order within the pairs matters too.
    return paint(s, {plate({{0, -.7f}, {.52f, .2f}, {-.52f, .2f}}, paper), plate({{0, -.7f}, {.52f, .2f}, {0, .2f}}, fold),
                     plate({{-.96f, -.12f}, {0, .16f}, {.96f, -.12f}, {.52f, .6f}, {-.52f, .6f}}, paper), plate({{0, .16f}, {.52f, .6f}, {-.52f, .6f}}, fold)});
}

// The charred ends of boards, all around a hole that is left open.
Painter paint_splinters(const Sheet& s) {
    return [w = s.w, h = s.h](Point p) {
        // Boards are 11 wide. floor, unlike a plain cast, keeps the two boards beside 0 apart, and
        // the 99 keeps the number from going negative as far left as -1089.
        const int board = static_cast<int>(std::floor(p.x / 11)) + 99;
        // Each board gets a length of its own, and y > 0 gives its upper and lower ends different
        // ones. The remainder is 0 on a board's middle line and 5.5 at its seams, which adds up to
        // .066 there and leaves a notch in each end.
        const float x = 2 * p.x / w, y = 2 * p.y / h, jagged = .2f * chance(board, y > 0) + .012f * std::abs(std::remainder(p.x - 5.5f, 11.f));
        // Positive on wood, negative in the hole. The first term is the upper and lower edge, the
        // second the left and right, and the larger one wins. With jagged at .1 and x at 0 the
        // wood starts at .8 from the middle; the fourth power of x rounds the corners.
        const float wood = std::max(std::abs(y) + jagged + .3f * x * x * x * x - .9f, std::abs(x) + .16f * noise(y * 9 + 20, x > 0 ? 3.f : 7.f) - .88f);
        Colour c = mix(hex(0x140c08), hex(0x5c3420), smooth(0, .3f, wood)) * (.75f + .5f * noise(p.x * .5f + 200, y * 3 + 9));
        // The first factor cuts the hole, the second fades the outermost 6 percent so that the
        // sheet's own edge doesn't show.
        c.a = smooth(-.01f, .01f, wood) * smooth(1, .94f, std::max(std::abs(x), std::abs(y)));
        return c;
    };
}

// A mechanical butler down to the waist. His crown is flat, for a hat; his eyes are missing.
Painter paint_automaton(const Sheet& s) {
    const Material coat{hex(0x3c3458), .2f}, face{hex(0xe0c0a0), .6f};
    Parts parts{slab({0, .5f}, .42f, .48f, coat, .16f), slab({0, -.04f}, .09f, .12f, brass)};
    // Arms, hands and ears, mirrored by side. The ears at .27 come before the head, whose half
    // width of .26 covers their inner halves.
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .46f, .18f}, {side * .56f, .6f}, .11f, coat), rod({side * .56f, .6f}, {side * .52f, .84f}, .09f, coat),
                    disc({side * .52f, .9f}, .085f, ivory), disc({side * .45f, .16f}, .07f, brass), oval({side * .27f, -.36f}, .04f, .07f, face)});
    add(parts, {plate({{-.2f, .03f}, {.2f, .03f}, {0, .3f}}, ivory), plate({{-.15f, .02f}, {.15f, .14f}, {.15f, .02f}, {-.15f, .14f}}, red, .015f),
                slab({0, -.33f}, .26f, .27f, face, .17f), slab({0, -.55f}, .25f, .045f, brass), slab({0, -.17f}, .11f, .035f, dark),
                slab({0, -.185f}, .095f, .015f, ivory, .005f), rod({0, -.36f}, {0, -.27f}, .02f, face, .04f)});
    // The sockets stay plain dark discs, since the eyes are missing. The two thin lines run down
    // from the ends of the mouth, as seams of a jaw that can move.
    for (const float side : {-1.f, 1.f})
        add(parts, {disc({side * .115f, -.39f}, .072f, dark), rod({side * .05f, -.475f}, {side * .19f, -.49f}, .012f, dark),
                    rod({side * .115f, -.17f}, {side * .115f, -.075f}, .006f, dark), disc({side * .18f, -.26f}, .04f, {hex(0xd88070), .4f})});
    return paint(s, parts, .68f);
}

// The ratios noted here are those of the sheets the shapes were laid out for and follow the last
// number given to paint: the revolver's 9 : 5 is its 1.8. A painter that reaches further to the
// side needs both changed.
const Shapes shapes = {
    {"shovel", paint_shovel, Shape::Thing, 3},                // 1 : 3
    {"chisel", paint_chisel, Shape::Thing, 3},                // 1 : 3
    {"tongs", paint_tongs, Shape::Thing, 3},                  // 2 : 5
    {"revolver", paint_revolver, Shape::Thing, 3},            // 9 : 5. open=1 loaded=1
    {"blanks", paint_blanks, Shape::Thing, 3},
    {"extinguisher", paint_extinguisher, Shape::Thing, 3},    // 1 : 2. valve=1; only=valve fills a square
    {"feather_duster", paint_duster, Shape::Thing, 3},        // 1 : 2
    {"toggle_switch", paint_toggle_switch, Shape::Thing, 3},  // 2 : 3
    {"mainspring", paint_mainspring, Shape::Thing, 3},        // broken=1
    {"pedal", paint_pedal, Shape::Thing, 3},
    {"glass_eye", paint_glass_eye, Shape::Thing, 3},
    {"bear_paw", paint_bear_paw, Shape::Thing, 3},
    {"toy_ship", paint_toy_ship, Shape::Thing, 3},            // 5 : 4. gear=1 helm=1
    {"flames", paint_flames, Shape::Overlay, 1},              // seed= high=0 to 1
    {"long_crack", paint_crack, Shape::Overlay, 2},           // wide=0.2 (of the sheet)
    {"raven", paint_raven, Shape::Thing, 3},                  // looks to the left. flies=1
    {"paper_boat", paint_paper_boat, Shape::Thing, 3},
    {"splinters", paint_splinters, Shape::Overlay, 2},
    {"automaton", paint_automaton, Shape::Thing, 2},          // 2 : 3
};
// clang-format on

}  // namespace

}  // namespace desktop
