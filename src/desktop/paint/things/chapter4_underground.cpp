// What lies in the mine, at the waterfall and in the depths.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
void add_wheel(Parts& parts, Point middle, float radius) {
    // Spokes come first, so the rim covers their outer ends and the hub their crossing. Every
    // measure is a share of radius, which lets the barrow use the same wheel at .46. The tyre ends
    // at .92 + .05 = .97 of it, and overlaps the wood by .04.
    for (float i = 0; i < 8; ++i) parts.push_back(rod(middle, around(middle, radius * .8f, i / 8), radius * .06f, wood));
    add(parts, {ring(middle, radius * .8f, radius * .11f, wood), ring(middle, radius * .92f, radius * .05f, iron), disc(middle, radius * .2f, iron)});
}

Painter paint_wheel(const Sheet& s) {
    Parts parts;
    add_wheel(parts, {}, 1);
    return paint(s, parts);
}

Painter paint_barrow(const Sheet& s) {
    const bool whole = s.words.on("wheel");
    // Without a wheel, each point drops in proportion to its distance left of x .8, close to the
    // leg. The axle at -1.25 sinks by .19 * 2.05 = .39, from .5 to .89, while the handles at 1.7
    // rise by .17.
    const auto at = [&](float x, float y) { return Point{x, whole ? y : y + .19f * (.8f - x)}; };  // else it has sunk on its nose
    // The foot of the leg does not go through at, so it stays on the ground at .93 whether or not
    // the barrow has sunk.
    Parts parts{rod(at(.7f, .2f), {.85f, .93f}, .06f, wood), oval(at(-.15f, -.56f), .85f, .36f, {hex(0x4a4648), .4f})};
    if (whole) add_wheel(parts, {-1.25f, .52f}, .46f);
    add(parts, {rod(at(-1.25f, .5f), at(1.7f, -.1f), .06f, wood),
                plate({at(-1.3f, -.55f), at(.95f, -.55f), at(.65f, .16f), at(-.75f, .36f)}, {hex(0x8a5038), .4f}, .03f),
                rod(at(-1.32f, -.55f), at(.98f, -.55f), .055f, iron), disc(at(-1.25f, .5f), .09f, steel)});
    return paint(s, parts, 1.8f);
}

Painter paint_pick(const Sheet& s) {
    const std::string part = s.words.word("part");
    // A head by itself is centred at 0. On the handle it starts at -.74 and slides down .16 for
    // each step of loose, so 3 puts it at -.26.
    const float loose = s.words.number("loose", 0) * .16f, y = part == "head" ? 0 : -.74f + loose;
    Parts parts;
    if (part != "head") parts.push_back(rod({0, -.9f}, {0, .92f}, .075f, wood, .055f));
    if (part == "handle") return paint_long(s, parts, .2f);
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({0, y}, {side * .4f, y + .06f}, .09f, steel, .065f), rod({side * .4f, y + .06f}, {side * .8f, y + .27f}, .065f, steel, .012f)});
    parts.push_back(slab({0, y}, .13f, .14f, iron, .04f));
    return paint(s, parts, .85f);
}

Painter paint_spade(const Sheet& s) {
    return paint_long(s, {rod({0, -.7f}, {0, .4f}, .045f, wood), ring({0, -.82f}, .12f, .035f, wood),
                          plate({{-.24f, .38f}, {.24f, .38f}, {.22f, .76f}, {0, .95f}, {-.22f, .76f}}, steel, .03f), rod({0, .25f}, {0, .55f}, .055f, iron, .02f)}, .3f);
}

Painter paint_tongs(const Sheet& s) {
    Parts parts;
    // Each arm crosses over at the pivot: the one whose handle ends on the right has its jaw on
    // the left. The jaws bend back to .06 from the axis with a radius of .035, which leaves a gap
    // of about .05 between the tips.
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .22f, .94f}, {0, -.35f}, .04f, steel), rod({0, -.35f}, {side * -.2f, -.65f}, .05f, steel),
                    rod({side * -.2f, -.65f}, {side * -.06f, -.92f}, .05f, steel, .035f)});
    parts.push_back(disc({0, -.35f}, .08f, brass));
    return paint_long(s, parts, .3f);
}

Painter paint_cutter(const Sheet& s) {
    Parts parts;
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .08f, -.45f}, {side * .3f, .9f}, .05f, red), rod({side * .24f, .55f}, {side * .3f, .9f}, .07f, dark),
                    plate({{side * .015f, -.45f}, {side * .05f, -.96f}, {side * .2f, -.75f}, {side * .18f, -.45f}}, steel, .015f)});
    add(parts, {slab({0, -.5f}, .21f, .07f, iron), disc({-.11f, -.5f}, .04f, brass), disc({.11f, -.5f}, .04f, brass)});
    return paint_long(s, parts, .6f);
}

Painter paint_latch(const Sheet& s) {
    return paint(s, {rod({-.88f, .1f}, {.7f, .1f}, .15f, brass), rod({.25f, .1f}, {.25f, -.4f}, .09f, brass), disc({.25f, -.45f}, .2f, brass),
                     slab({.75f, .1f}, .1f, .26f, iron)});
}

Painter paint_wick(const Sheet& s) {
    Parts parts;
    // A spiral of 22 steps to a turn. The radius grows from .12 to .75 over the 60 steps, which is
    // .23 in a turn against a strand .17 thick, so the coils stay apart. The tail below starts at
    // at(60), where the last piece ends.
    const auto at = [](float i) { return around({0, .1f}, .12f + i * .0105f, i / 22); };
    for (float i = 0; i < 60; ++i) parts.push_back(rod(at(i), at(i + 1), .085f, twine));
    add(parts, {rod(at(60), {-.72f, -.6f}, .085f, twine), rod({-.72f, -.6f}, {-.66f, -.86f}, .085f, dark, .05f)});
    return paint(s, parts);
}

Painter paint_bellows(const Sheet& s) {
    Parts parts{rod({-.92f, 0}, {-.4f, 0}, .035f, brass, .09f), plate({{-.45f, 0}, {.55f, -.42f}, {.46f, -.2f}, {.6f, 0}, {.46f, .2f}, {.55f, .42f}}, leather, .03f)};
    for (const float y : {-.2f, .2f}) parts.push_back(rod({-.3f, y * .2f}, {.46f, y}, .015f, dark));
    // The boards come last to cover the leather's edges: at x .55 their middle line is at about
    // .43, and the leather's corner is at .42.
    for (const float y : {-.56f, .56f}) parts.push_back(rod({-.45f, y * .12f}, {.9f, y}, .06f, wood));
    return paint(s, parts);
}

Painter paint_sack(const Sheet& s) {
    const Material jute{s.words.colour("colour", hex(0xc0a070)), 0}, ink{hex(0x2c5a34), 0};
    Parts parts{plate({{-.34f, -.9f}, {0, -.8f}, {.34f, -.9f}, {.1f, -.5f}, {-.1f, -.5f}}, jute, .05f), oval({0, .22f}, .7f, .76f, jute),
                rod({-.2f, -.54f}, {.2f, -.54f}, .06f, leather), disc({0, .28f}, .44f, twine)};
    // A sign other than fish gives the sprout.
    if (s.words.word("sign") == "fish")
        add(parts, {plate({{.08f, .28f}, {.34f, .1f}, {.34f, .46f}}, red), oval({-.08f, .28f}, .26f, .15f, red), disc({-.22f, .25f}, .035f, twine)});
    else add(parts, {rod({0, .58f}, {0, .2f}, .035f, ink), rod({0, .32f}, {-.22f, .12f}, .03f, ink, .1f), rod({0, .26f}, {.2f, .04f}, .03f, ink, .1f)});
    return paint(s, parts, .72f);
}

Painter paint_valve_part(const Sheet& s) {
    if (s.words.word("part") == "nut") {
        std::vector<Point> corners;
        for (float i = 0; i < 6; ++i) corners.push_back(around({}, .85f, i / 6));
        return paint(s, {plate(corners, brass, .04f), ring({}, .46f, .07f, brass), slab({}, .24f, .24f, nothing)});
    }
    Parts parts{ring({}, .84f, .12f, red)};
    // The spokes reach from .26 to .8, into both the hub ring and the rim, so no gap opens at
    // either end.
    for (float i = 0; i < 5; ++i) parts.push_back(rod(around({}, .26f, i / 5), around({}, .8f, i / 5), .075f, red));
    parts.push_back(ring({}, .24f, .06f, red));
    return paint(s, parts);
}

Painter paint_ember_stone(const Sheet& s) {
    Parts parts{disc({}, .96f, brass), disc({}, .8f, {hex(0x5a1c18), .6f})};
    // More flames are drawn smaller so that the row stays on the dark disc: size is 1 for one
    // flame, .71 for two and .56 for three. With three, the outer ones stand at .44 and reach
    // about .64, inside the disc's .8.
    const float flames = s.words.number("flames", 1), size = 1 / (.6f + .4f * flames);
    for (float i = 0; i < flames; ++i) {
        const float x = (i - (flames - 1) / 2) * size * .8f;
        parts.push_back(rod({x, .24f * size}, {x + .08f * size, -.62f * size - .05f}, .36f * size, {hex(0xff8028), .4f}, .01f));
        parts.push_back(rod({x, .34f * size}, {x, -.1f * size}, .17f * size, {hex(0xffe070), .4f}, .01f));
    }
    return paint(s, parts);
}

// Stones of `size` pixels, piled up to a peak in the middle.
Painter paint_heap(const Sheet& s) {
    const Colour colour = s.words.colour("colour", hex(0x8a7c6c));
    // The height runs from -1 to 1, so a radius of size / s.h makes a stone size pixels across.
    // With size 60 and a sheet 300 high it is .2.
    const float half = s.w / s.h, radius = std::min(.9f, s.words.number("size", 60) / s.h), slope = s.words.number("slope", .7f);
    Parts parts;
    int number = 0;
    // Rows go from the top down, so lower stones lie over the ones behind them.
    for (float y = radius - 1; y < 1 - radius * .4f; y += radius * 1.05f) {
        // The row is full width at the bottom and narrows to 1 - slope of it at the top, so a
        // slope of 0 gives a straight wall. Rounding count up keeps neighbours at most 1.33 radii
        // apart.
        const float reach = (half - radius) * (1 - slope * (1 - y) / 2), count = std::ceil(reach / radius * 1.5f);
        for (float i = 0; i <= count; ++i, ++number) {
            // The max avoids a division by zero when the row has no width, and the min keeps the
            // shifted stones from sinking out of the sheet.
            const Point middle{reach * (2 * i / std::max(1.f, count) - 1), std::min(1 - radius * .8f, y + radius * .4f * chance(number, 1))};
            std::vector<Point> corners;
            for (int c = 0; c < 6; ++c)
                corners.push_back(around(middle, radius * (.62f + .3f * chance(number, c, 2)), static_cast<float>(c) / 6 + chance(number, 3)));
            parts.push_back(plate(corners, {colour * (.7f + .45f * chance(number, 4)), .15f}, radius * .08f));
        }
    }
    return paint(s, parts, half);
}

Painter paint_creepers(const Sheet& s) {
    const float half = s.w / s.h, length = s.words.number("length", 1);
    Parts parts;
    for (int strand = 0; strand < 12; ++strand) {
        const float x = half * (static_cast<float>(strand) / 5.5f - 1) * .82f, end = length * (.8f + .2f * chance(strand, 1));
        // Depth and sway both depend on i * end, so a longer strand follows the same curve further
        // down instead of changing its bends. That lets length grow without the creepers jumping
        // about.
        const auto at = [&](float i) { return Point{x + .06f * std::sin(i * 1.3f * end + static_cast<float>(strand) * 2), i / 7 * end * 1.88f - .96f}; };
        for (float i = 0; i < 7; ++i) parts.push_back(rod(at(i), at(i + 1), .028f, {hex(0x5c6834), .2f}));
        for (int i = 1; i < 8; ++i) {
            const Point from = at(static_cast<float>(i) - chance(strand, i));
            parts.push_back(rod({from.x + (i % 2 ? .04f : -.04f), from.y}, {from.x + (i % 2 ? .12f : -.12f), from.y + .1f}, .05f,
                                {hex(0x58a048) * (.6f + .5f * chance(i, strand)), .4f}, .008f));
        }
    }
    return paint(s, parts, half);
}

Painter paint_flower(const Sheet& s) {
    const float open = s.words.number("open", 0);
    const Material green{hex(0x4c8c40), .3f}, petal{hex(0xe06890), .4f};
    Parts parts{rod({0, .96f}, {0, -.1f}, .045f, green), rod({-.1f, .75f}, {-.6f, .42f}, .12f, green, .01f), rod({.1f, .65f}, {.6f, .3f}, .12f, green, .01f)};
    // From the outside in, so that the middle petal ends up on top.
    for (const float off : {-2.f, 2.f, -1.f, 1.f, 0.f}) {
        // When closed, the outer petals start .1 of a turn from the middle and lean in to .04 at
        // the tips, which makes a bud. When fully open both are .23, so the petals stand straight
        // out.
        const float turn = off * mix(.02f, .115f, open), bulge = off * mix(.05f, .115f, open);
        parts.push_back(rod(around({0, -.1f}, .24f, bulge), around({0, -.1f}, .78f, turn), .19f, {petal.colour * (1 - .12f * std::abs(off)), .4f}, .02f));
    }
    return paint(s, parts, .85f);
}

Painter paint_flint(const Sheet& s) {
    return paint(s, {plate({{-.85f, .3f}, {-.5f, -.45f}, {.2f, -.75f}, {.88f, -.1f}, {.55f, .62f}, {-.3f, .72f}}, {hex(0xd8ccb0), .1f}, .03f),
                     plate({{-.6f, .25f}, {-.36f, -.36f}, {.18f, -.6f}, {.1f, .1f}}, {hex(0x707888), .9f}),
                     plate({{.18f, -.6f}, {.76f, -.1f}, {.46f, .5f}, {.1f, .1f}}, {hex(0x484e5c), .9f}),
                     plate({{-.6f, .25f}, {.1f, .1f}, {.46f, .5f}, {-.24f, .56f}}, {hex(0x585e6c), .9f})});
}

Painter paint_swivel(const Sheet& s) {
    return paint(s, {rod({}, {0, -.86f}, .1f, brass, .07f), rod({}, {.86f, 0}, .1f, brass, .07f), disc({}, .2f, brass), disc({}, .07f, dark)});
}

Painter paint_idol(const Sheet& s) {
    const Material stone{hex(0x9490a0), .1f}, shade{hex(0x686478), .1f};
    Parts parts{slab({0, .82f}, .68f, .18f, shade), slab({-.54f, -.1f}, .1f, .26f, shade, .06f), slab({.54f, -.1f}, .1f, .26f, shade, .06f)};
    // These come before the head, whose brow hides their lower ends. The square lowers the outer
    // ones: the middle tip is at -.93, the outermost at -.705.
    for (float i = -3; i <= 3; ++i) parts.push_back(rod({i * .1f, -.6f}, {i * .17f, -.93f + .025f * i * i}, .085f, shade, .05f));
    add(parts, {
        plate({{-.45f, -.56f}, {.45f, -.56f}, {.44f, .3f}, {.3f, .68f}, {-.3f, .68f}, {-.44f, .3f}}, stone, .04f), slab({0, -.54f}, .53f, .075f, shade),
        rod({-.42f, -.38f}, {-.07f, -.3f}, .045f, stone), rod({.42f, -.38f}, {.07f, -.3f}, .045f, stone), disc({-.24f, -.16f}, .125f, dark),
        disc({.24f, -.16f}, .125f, dark), plate({{0, -.28f}, {.11f, .12f}, {-.11f, .12f}}, stone, .03f), slab({0, .4f}, .27f, .19f, shade, .06f),
        slab({0, .4f}, .22f, .145f, dark, .05f)});
    return paint(s, parts, .7f);
}

Painter paint_ray(const Sheet& s) {
    const Colour colour = s.words.colour("colour", hex(0xfff0b8));
    // The ray is 2 wide, from -1 to 1, so a part of it counts double: .05 puts the start of the
    // fade at .9.
    const float full = 1 - 2 * s.words.number("fades", .05f);
    // Colours are worked out point by point here, without parts. The half sizes are copied, so the
    // painter does not hold on to the sheet.
    return [=, w = s.w / 2, h = s.h / 2](Point at) {
        Colour c = colour;
        // Three fades multiplied: from the middle line to the upper and lower edges, over the
        // first twentieth at the left, and over the chosen part at the right. The ray is never
        // stronger than .75.
        c.a = .75f * smooth(1, 0, std::abs(at.y) / h) * smooth(-1, -.9f, at.x / w) * smooth(1, full, at.x / w);
        return c;
    };
}

const Shapes shapes = {
    {"barrow_wheel", paint_wheel, Shape::Thing, 3},
    {"ore_barrow", paint_barrow, Shape::Thing, 2},        // 9 : 5. wheel=1
    {"miners_pick", paint_pick, Shape::Thing, 3},         // part=head|handle; loose=0 to 3 (the head sits that low)
    {"miners_spade", paint_spade, Shape::Thing, 3},       // 3 : 10
    {"smiths_tongs", paint_tongs, Shape::Thing, 3},       // 3 : 10
    {"bolt_cutter", paint_cutter, Shape::Thing, 3},       // 2 : 5
    {"latch_bolt", paint_latch, Shape::Thing, 3},
    {"coiled_wick", paint_wick, Shape::Thing, 3},
    {"hand_bellows", paint_bellows, Shape::Thing, 3},
    {"marked_sack", paint_sack, Shape::Thing, 3},         // 3 : 4. sign=sprout|fish colour=
    {"valve_part", paint_valve_part, Shape::Thing, 3},    // part=wheel|nut
    {"ember_stone", paint_ember_stone, Shape::Thing, 3},  // flames=1 to 3
    {"stone_heap", paint_heap, Shape::Thing, 2},          // any size. colour= size=60 slope=0.7
    {"creepers", paint_creepers, Shape::Thing, 2},        // any size. length=1
    {"cave_flower", paint_flower, Shape::Thing, 3},       // open=0 to 1
    {"flint_stone", paint_flint, Shape::Thing, 3},
    {"swivel_arms", paint_swivel, Shape::Thing, 3},       // upward and to the right from its middle
    {"stone_idol", paint_idol, Shape::Thing, 2},          // 7 : 10
    {"light_ray", paint_ray, Shape::Overlay, 1},          // level. colour= fades=0.05 (such a part of it, at its right end)
};
// clang-format on

}  // namespace

}  // namespace desktop
