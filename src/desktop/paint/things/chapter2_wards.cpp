// What stands, hangs and sleeps in the ward and in the laboratory of the second chapter.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_wheelchair(const Sheet& s) {
    const Material leather{hex(0x7c3428), .45f};
    // Both wheels are hung from these two points, so moving one carries its spokes or fork, rings
    // and boss along. y grows downwards: the big wheel reaches .42 + .53 + .04 = .99 and the
    // castor .82 + .13 + .035 = .985, so they stand on the same ground.
    const Point hub{.36f, .42f}, castor{-.56f, .82f};
    Parts parts{rod({.5f, .2f}, {.7f, -.84f}, .04f, oak), rod({.7f, -.84f}, {.94f, -.86f}, .04f, iron), rod({.42f, -.02f}, {.56f, -.8f}, .09f, leather),
                rod({-.56f, .16f}, {-.72f, .62f}, .035f, oak), slab({-.82f, .64f}, .16f, .03f, oak), rod({-.46f, .16f}, castor, .025f, iron),
                rod({-.5f, .5f}, hub, .025f, iron), ring(castor, .13f, .035f, iron), disc(castor, .04f, brass), slab({-.06f, .17f}, .58f, .045f, oak),
                slab({-.08f, .07f}, .54f, .07f, leather, .07f), rod({.06f, -.3f}, {.06f, .1f}, .028f, oak), rod({0, -.32f}, {.54f, -.34f}, .04f, oak)};
    // Sixteen spokes, a sixteenth of a turn apart. They end at .5, which the rings and the boss
    // added next cover at both ends, so these must come first.
    for (int spoke = 0; spoke < 16; ++spoke) parts.push_back(rod(hub, around(hub, .5f, static_cast<float>(spoke) / 16), .009f, steel));
    add(parts, {ring(hub, .53f, .04f, {hex(0x38343a), .3f}), ring(hub, .47f, .018f, steel), disc(hub, .08f, brass)});
    return paint(s, parts);
}

Painter paint_ward_door(const Sheet& s) {
    const Material enamel{hex(0xa4b8b0), .5f}, panel{hex(0x8ca49c), .5f};
    // Later parts lie over earlier ones: the violet pane leaves .05 of the brass disc showing as
    // its rim, and the pale stroke is a gleam upon the pane.
    Parts parts{slab({}, .5f, 1, enamel), slab({0, .5f}, .36f, .26f, panel), slab({0, .9f}, .5f, .08f, steel), disc({0, -.48f}, .27f, brass),
                disc({0, -.48f}, .22f, {hex(0x8c6484), 1}), rod({-.14f, -.52f}, {-.05f, -.63f}, .018f, {hex(0xe8d8f0), 1}), slab({.3f, .04f}, .1f, .17f, brass),
                rod({.3f, -.05f}, {.08f, -.05f}, .03f, iron), disc({.3f, .06f}, .032f, dark), slab({.3f, .11f}, .014f, .05f, dark, .005f)};
    for (const float y : {-.72f, .66f}) parts.push_back(slab({-.44f, y}, .06f, .08f, iron));
    return paint(s, parts, .5f);
}

Painter paint_rusty_hinge(const Sheet& s) {
    const Material rust{hex(0x9c4c28), .05f};
    // The strap tapers to a point on the left, while the leaf is laid over its broad end. The
    // final 2 agrees with the picture's 2 : 1 proportions, as the last argument does in the other
    // painters here.
    return paint(s, {plate({{-1.8f, 0}, {-1.3f, -.4f}, {1, -.5f}, {1, .5f}, {-1.3f, .4f}}, rust, .08f), slab({1.3f, 0}, .3f, .92f, rust, .25f),
                     disc({-1, 0}, .17f, iron), disc({.2f, 0}, .17f, iron), slab({1.3f, 0}, .3f, .04f, dark)}, 2);
}

Painter paint_nailed_cloth(const Sheet& s) {
    // The lower edge of the cloth rises as more is cut: cut=0 gives .96, cut=.5 gives .1 and cut=1
    // gives -.76, which still leaves a strip below the upper nails at -.91.
    const float hem = .96f - 1.72f * s.words.number("cut", 0);
    // True once more than about .035 has been cut (.06 / 1.72). Below that the hem keeps its
    // slight unevenness, above it the edge becomes four times as ragged.
    const bool cut = hem < .9f;
    Parts parts;
    // The folds stand .17 apart but are .2 wide, so neighbours overlap by .03 and no wall shows
    // between them. The outermost reach .695, just within the .7 of the sheet.
    for (int fold = 0; fold < 8; ++fold) {
        const float x = -.595f + .17f * static_cast<float>(fold), low = hem - (cut ? .12f : .03f) * chance(fold, 5);
        // A slab is given by its middle and half its size, so this one runs from -.98 down to low.
        // With low = .1 the middle is -.44 and the half height .54.
        parts.push_back(slab({x, (low - .98f) / 2}, .1f, (low + .98f) / 2, {hex(0x8c3038) * (.85f + .25f * chance(fold, 2)), .05f}, .07f));
    }
    // The nails don't depend on the cut: when the hem has risen past .86, the lower four remain
    // with no cloth behind them.
    for (const float x : {-.6f, -.2f, .2f, .6f}) add(parts, {disc({x, -.91f}, .035f, steel), disc({x, .86f}, .035f, steel)});
    return paint(s, parts, .7f);
}

Painter paint_cabinet_doors(const Sheet& s) {
    const Material wood{hex(0x7c5434), .3f};
    const bool left_only = s.words.on("left");
    Parts parts;
    // Leaving out the right door doesn't move the left one, as the sheet keeps its proportions.
    // The doors meet at 0 and end at 1.68 on either side.
    for (const float x : {-.84f, .84f})
        if (x < 0 || !left_only) add(parts, {slab({x, 0}, .84f, .99f, wood), slab({x, 0}, .655f, .8f, {wood.colour * 1.18f, .3f}, .04f)});
    return paint(s, parts, 1.7f);
}

Painter paint_roller_shutter(const Sheet& s) {
    // Height of the shutter's lower edge: .9 when it is down, .1 at up=.5 and -.7 when it is fully
    // up.
    const float edge = .9f - 1.6f * s.words.number("up", 0);
    Parts parts{slab({}, 1.66f, .99f, {hex(0x10281c), 0})};
    // The vessels are painted whatever the shutter's height, and the slats then hide what they
    // should. Since the middle lies at .92 - high, tall and short ones share one floor at .92.
    // Numbers 1 and 4 are violet, the rest green.
    for (int jar = 0; jar < 6; ++jar) {
        const float x = -1.25f + .5f * static_cast<float>(jar), high = .3f + .3f * chance(jar, 7);
        add(parts, {slab({x, .92f - high}, .19f, high, {hex(jar % 3 == 1 ? 0xb070e0 : 0x50d090), 1}, .12f), slab({x, .9f - 2 * high}, .15f, .06f, brass)});
    }
    // Slats are stacked upwards from the edge. They are .17 high at a spacing of .16, so no gap
    // opens between them. When shut there are eleven, from .74 to -.86; fully up, just the one at
    // -.86 is left.
    for (float y = edge - .16f; y > -.95f; y -= .16f) parts.push_back(slab({0, y}, 1.62f, .085f, {hex(0x80868e), .6f}, .05f));
    // This frame comes last because the side rails, from 1.56 to 1.68, have to cover the ends of
    // the slats at 1.62, and the box at the top the uppermost slat.
    add(parts, {slab({0, edge}, 1.62f, .09f, iron), slab({0, edge}, .25f, .04f, brass), slab({0, -.9f}, 1.68f, .1f, iron), slab({-1.62f, 0}, .06f, .99f, iron),
                slab({1.62f, 0}, .06f, .99f, iron)});
    return paint(s, parts, 1.7f);
}

Painter paint_disc_safe(const Sheet& s) {
    Parts parts{slab({}, .98f, .98f, iron, .1f)};
    // From the largest to the smallest, as each disc covers the middle of the one before. The
    // studs sit .15 inside the rim, at .73, .47 and .21, clear of the next disc.
    for (const auto& [radius, colour] : {std::pair{.88f, 0x38446c}, {.62f, 0x6c384c}, {.36f, 0x346050}}) {
        add(parts, {disc({}, radius, brass), disc({}, radius - .04f, {hex(colour), .4f})});
        // One full turn, beginning at a different angle for each disc so that the studs don't line
        // up. The step grows as the disc shrinks: .148 gives seven studs, .21 five and .361 three.
        // The last gap is narrower than the others.
        for (float turn = radius; turn < radius + 1; turn += .13f / radius) parts.push_back(disc(around({}, radius - .15f, turn), .05f, brass));
    }
    return paint(s, parts);
}

// The lamps of the backdrop shine on beneath it, so it is thickest over them.
Painter paint_blackout(const Sheet& s) {
    const Colour night = hex(0x0a0e2c);
    const float w = s.w, h = s.h, part = s.words.number("alpha", 1);
    // The values are captured as copies, since this function is called after paint_blackout has
    // returned.
    return [=](Point p) {
        // Distance to the nearer of two spots, 238 to the left and right of the middle and 280
        // above it, measured as if the sheet were 1366 by 768. Taking the absolute x folds both
        // halves onto one spot.
        const float away = std::hypot(std::abs(p.x / w * 1366) - 238, p.y / h * 768 + 280);
        // A wide and a narrow glow are added to a base of .4: .9 on a spot, about .58 at a
        // distance of 100, and close to .4 far away. The word alpha then scales the whole, so 0
        // removes it.
        const float alpha = .4f + .24f * std::exp(-away * away / 30000) + .26f * std::exp(-away * away / 2400);
        return Colour{night.r, night.g, night.b, alpha * part};
    };
}

Painter paint_sleep_chamber(const Sheet& s) {
    const float w = s.w / s.h;
    const Material hull{s.words.colour("colour", hex(0x8a9a94)), .7f}, glass{s.words.colour("glass", hex(0x2c7078)), .9f};
    // Feet and gauge pipe come before the hull, which hides their inner ends. Places across are
    // multiplied by w and so spread with the sheet, while thicknesses stay as they are.
    Parts parts{slab({0, .94f}, w * .8f, .05f, iron), slab({-w * .55f, .7f}, .14f, .25f, iron), slab({w * .55f, .7f}, .14f, .25f, iron),
                rod({-w * .7f, -.6f}, {-w * .7f, -.84f}, .05f, copper), disc({-w * .7f, -.82f}, .16f, brass), disc({-w * .7f, -.82f}, .11f, white),
                rod({-w * .7f, -.82f}, {-w * .7f + .06f, -.88f}, .012f, dark), slab({0, -.06f}, w * .98f, .64f, hull, .55f)};
    for (const float side : {-1.f, 1.f}) {
        parts.push_back(slab({side * w * .74f, -.06f}, .07f, .62f, brass));
        for (float y = -.5f; y < .5f; y += .22f) parts.push_back(disc({side * w * .74f, y}, .03f, iron));
    }
    // The glass is smaller by a fixed .07 rather than by a factor, so the brass rim is equally
    // wide on all sides at any proportions.
    add(parts, {slab({0, -.18f}, w * .66f, .42f, brass, .3f), slab({0, -.18f}, w * .66f - .07f, .35f, glass, .24f)});
    // Nine rivets from -.5w to .5w. The limit is .55w so that rounding in the repeated addition
    // can't lose the last one.
    for (float x = -w * .5f; x < w * .55f; x += w * .125f) parts.push_back(disc({x, .42f}, .03f, iron));
    return paint(s, parts, w);
}

Painter paint_upright_chamber(const Sheet& s) {
    const Material hull{s.words.colour("colour", hex(0x8a9a94)), .7f}, glass{s.words.colour("glass", hex(0x16363c)), .9f};
    Parts parts{rod({-.2f, -.98f}, {-.2f, -.7f}, .035f, copper), rod({.2f, -.98f}, {.2f, -.7f}, .035f, copper), slab({0, .9f}, .48f, .09f, iron),
                slab({0, 0}, .44f, .88f, hull, .36f), slab({0, .74f}, .44f, .04f, brass), slab({0, -.02f}, .34f, .7f, brass, .28f),
                slab({0, -.02f}, .3f, .66f, glass, .25f), disc({0, -.81f}, .075f, brass), disc({0, -.81f}, .052f, white)};
    // Seven pairs, at .39 to either side: between the edge of the brass at .34 and that of the
    // hull at .44.
    for (float y = -.45f; y < .6f; y += .16f) add(parts, {disc({-.39f, y}, .018f, iron), disc({.39f, y}, .018f, iron)});
    return paint(s, parts, .5f);
}

Painter paint_chamber_hatch(const Sheet& s) {
    // An opening door is seen ever more from the side: at open=1 it has a fifth of its width. The
    // first term of x holds its left edge at -.33, the second pushes it further out, to -.41 when
    // fully open.
    const float wide = 1 - .8f * s.words.number("open", 0), x = .33f * (wide - 1) - .1f * (1 - wide);
    // Widths shrink with the door but heights do not, which makes round things narrow ovals. The
    // corner radius shrinks too, so that it stays below half the width.
    return paint(s, {slab({x, -.02f}, .33f * wide, .69f, {hex(0x7c8c88), .7f}, .27f * wide), oval({x, -.36f}, .2f * wide, .2f, brass),
                     oval({x, -.36f}, .15f * wide, .15f, {hex(0x4cb0b8), .9f}), oval({x, .16f}, .13f * wide, .13f, red),
                     oval({x, .16f}, .08f * wide, .08f, iron)}, .5f);
}

Painter paint_desk_drawer(const Sheet& s) {
    const float w = s.w / s.h, open = s.words.number("open", 0);
    const Material wood{s.words.colour("wood", hex(0x96683c)), .2f};
    const float y = open * .6f;
    Parts parts;
    if (s.words.number("bare", 0) == 0)  // its tray, seen from above
        add(parts, {plate({{-w * .92f, -.94f}, {w * .92f, -.94f}, {w * .96f, .9f}, {-w * .96f, .9f}}, {wood.colour * .8f, .1f}),
                    plate({{-w * .86f, -.88f}, {w * .86f, -.88f}, {w * .9f, .9f}, {-w * .9f, .9f}}, {hex(0x3c4c3c), 0})});
    // Opening lowers and flattens the front: it spans -.95 to .95 when shut, -.37 to .97 at
    // open=.5 and .21 to .99 when open, baring the tray above it. It also widens a little, as if
    // coming nearer.
    add(parts, {slab({0, y}, w * (.95f + open * .05f), .95f - open * .56f, wood, .06f), slab({0, y}, w * .84f, .66f - open * .42f, {wood.colour * 1.12f, .2f}, .06f)});
    // The handle follows y, but its places across are not multiplied by w, so it keeps its shape
    // on a wide drawer. It reaches .86 to either side.
    if (s.words.on("pull")) {
        add(parts, {disc({-.68f, y - .1f}, .18f, brass), disc({.68f, y - .1f}, .18f, brass)});
        add_line(parts, {{-.68f, y - .1f}, {-.58f, y + .16f}, {-.3f, y + .26f}, {.3f, y + .26f}, {.58f, y + .16f}, {.68f, y - .1f}}, .085f, brass);
    }
    return paint(s, parts, w);
}

void add_fork(Parts& parts, float hinge, float to, float half) {
    // The grip continues away from the hinge, whichever way the fork points: from 0 to -.56 it
    // ends at -.86, from 0 to .56 at .86.
    const float grip = to + (to < hinge ? -.3f : .3f);
    add(parts, {rod({-half, hinge}, {-half, to}, .06f, copper), rod({half, hinge}, {half, to}, .06f, copper),
                rod({0, to}, {0, grip}, .07f, red, .11f), slab({0, to}, half + .12f, .08f, dark, .04f)});
}

Painter paint_knife_switch(const Sheet& s) {
    const std::string fork = s.words.word("fork");
    Parts parts;
    if (!s.words.on("bare")) {
        parts.push_back(slab({}, .6f, .98f, {hex(0x9c988c), .4f}, .08f));
        // The brass contacts stand just in the upper half, at the same .26 as the blades, so a
        // raised fork lies on them and a lowered one doesn't.
        for (const float x : {-.26f, .26f}) add(parts, {slab({x, -.45f}, .11f, .12f, brass), slab({x, 0}, .12f, .1f, iron), disc({x * 1.8f, .86f}, .04f, iron)});
    }
    // Without the word no fork is painted; any word but "up" gives the lowered one.
    if (!fork.empty()) add_fork(parts, 0, fork == "up" ? -.56f : .56f, .26f);
    return paint(s, parts, .62f);
}

Painter paint_switch_fork(const Sheet& s) {
    Parts parts;
    add_fork(parts, .86f, -.5f, .32f);
    return paint(s, parts, .5f);
}

Painter paint_beam_lever(const Sheet& s) {
    return paint(s, {disc({}, .5f, iron), rod({0, -.72f}, {0, .72f}, .13f, steel), disc({0, -.74f}, .24f, red), disc({0, .74f}, .24f, red),
                     disc({}, .26f, brass)});
}

// The painters above are local to this file and named nowhere else, so one without a line here
// can't be reached. Each remark lists the words its painter reads.
const Shapes shapes = {
    {"wheelchair", paint_wheelchair, Shape::Thing, 2},            // square; its seat's top is at half its height
    {"ward_door", paint_ward_door, Shape::Thing, 2},              // 1 : 2, without a frame
    {"rusty_hinge", paint_rusty_hinge, Shape::Thing, 3},          // 2 : 1
    {"nailed_cloth", paint_nailed_cloth, Shape::Thing, 2},        // 7 : 10. cut=0..1
    {"cabinet_doors", paint_cabinet_doors, Shape::Thing, 2},      // 17 : 10. left=1 (without the right one)
    {"roller_shutter", paint_roller_shutter, Shape::Thing, 2},    // 17 : 10, before a row of vessels. up=0..1
    {"disc_safe", paint_disc_safe, Shape::Thing, 3},
    {"blackout", paint_blackout, Shape::Overlay, 1},              // over the whole laboratory. alpha=0..1
    {"sleep_chamber", paint_sleep_chamber, Shape::Thing, 2},      // lying, about 2 : 1. colour= glass=
    {"upright_chamber", paint_upright_chamber, Shape::Thing, 2},  // 1 : 2. colour= glass=
    {"chamber_hatch", paint_chamber_hatch, Shape::Thing, 2},      // its door, at the same size. open=0..1
    {"desk_drawer", paint_desk_drawer, Shape::Thing, 2},          // any size. open=0..1 wood= pull=1 (its handle) bare=1 (only its front)
    {"knife_switch", paint_knife_switch, Shape::Thing, 3},        // 3 : 5. fork=up|down bare=1 (only the fork)
    {"switch_fork", paint_switch_fork, Shape::Thing, 3},          // 1 : 2
    {"beam_lever", paint_beam_lever, Shape::Thing, 3},            // upright, with a knob at each end
};
// clang-format on

}  // namespace

}  // namespace desktop
