// What the hidden-object scenes of the bonus chapter ask for, and what stands about there.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_radish(const Sheet& s) {
    const Material leaf{hex(0x5c9840), .2f};
    Parts parts;
    // The middle leaf comes last, so it lies over the two at the sides. Y grows downward, so its
    // centre at -.68 and half-height of .3 take it up to -.98.
    for (const float x : {-.42f, .42f, 0.f}) add(parts, {rod({0, -.1f}, {x, -.6f}, .04f, leaf), oval({x, x == 0 ? -.68f : -.56f}, .2f, .3f, leaf)});
    add(parts, {rod({0, .6f}, {.1f, .97f}, .16f, ivory, .015f), disc({0, .26f}, .48f, {hex(0xd03c58), .6f})});
    return paint(s, parts, .7f);
}

Painter paint_sewing_button(const Sheet& s) {
    const Material horn = tinted(s, 0x58a098, .7f);
    Parts parts{disc({}, .95f, horn), disc({}, .68f, {horn.colour * .82f, .5f})};
    for (const float at : {.125f, .375f, .625f, .875f}) parts.push_back(disc(around({}, .33f, at), .12f, dark));
    return paint(s, parts);
}

// From the side: its plate and spindle tell it from a ball.
Painter paint_door_knob(const Sheet& s) {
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
    if (part != "hoop") {
        for (const float x : {-.3f, .3f, 0.f}) {
            const float end = x == 0 ? .96f : .8f;
            add(parts, {rod({0, .04f}, {x, end - .5f}, .016f, twine), oval({x, end - .27f}, .11f, .28f, {hex(x == 0 ? 0x58a8b8 : 0xe8d8c0), .1f}),
                        rod({x, end - .5f}, {x, end - .08f}, .008f, walnut), disc({x, end - .56f}, .055f, red)});
        }
        parts.push_back(disc({0, .05f}, .06f, red));
    }
    if (part != "feathers") {
        // Each string joins a point of the hoop to the one four ninths of a turn further on. As 4
        // and 9 share no factor, the nine strings make one unbroken star. They pass about .08 from
        // the middle, which leaves room for the bead of .06.
        for (float i = 0; i < 9; ++i) parts.push_back(rod(around(middle, .46f, i / 9), around(middle, .46f, (i + 4) / 9), .013f, twine));
        add(parts, {ring(middle, .47f, .05f, wood), disc(middle, .06f, {hex(0x58a8b8), .8f})});
    }
    // Without the hoop the drawing fills only y from -.01 to .97, so the square around {0, .48} is
    // enlarged, and the half-width below goes from .54 to 1 with it.
    if (part == "feathers") magnify(parts, {0, .48f}, .5f);
    return paint(s, parts, part == "feathers" ? 1 : .54f);
}

Painter paint_candelabrum(const Sheet& s) {
    // The cut takes away the points where its function is positive, here those above -.2. The
    // lower half of the ring stays as two arms that end at x -.56 and .56, under the outer cups.
    Parts parts{cut(ring({0, -.2f}, .56f, .055f, brass), [](Point p) { return -.2f - p.y; }), rod({0, -.3f}, {0, .8f}, .06f, brass), disc({0, .5f}, .12f, brass),
                plate({{-.1f, .72f}, {.1f, .72f}, {.42f, .95f}, {-.42f, .95f}}, brass, .02f)};
    for (const float x : {-.56f, 0.f, .56f}) {
        const float cup = x == 0 ? -.34f : -.2f;
        add(parts, {slab({x, cup - .22f}, .065f, .22f, ivory), slab({x, cup}, .16f, .045f, brass), oval({x, cup - .54f}, .055f, .11f, {hex(0xffb040), 0})});
    }
    return paint(s, parts, .76f);
}

Painter paint_hand_mirror(const Sheet& s) {
    const std::string part = s.words.word("part");
    // The glass alone, the whole mirror and the opening in the empty frame share this outline, so
    // a loose pane fits its frame.
    const Part pane = oval({0, -.38f}, .36f, .46f, {hex(0xb8d4e4), 1});
    if (part == "glass") {
        Parts alone{pane, rod({-.18f, -.38f}, {.08f, -.66f}, .025f, ivory)};
        magnify(alone, {0, -.38f}, .48f);
        return paint(s, alone, .78f);
    }
    Parts parts{rod({0, .1f}, {0, .86f}, .06f, brass, .1f), disc({0, .26f}, .12f, brass), oval({0, -.38f}, .47f, .57f, brass)};
    if (part == "frame") parts.push_back({pane.distance, {hex(0x30261c), 0}});
    else add(parts, {pane, rod({-.18f, -.38f}, {.08f, -.66f}, .025f, ivory)});
    return paint(s, parts, .5f);
}

// Rings around a globe, on a foot.
Painter paint_astrolabe(const Sheet& s) {
    constexpr Point middle{0, -.24f};
    // An ellipse with half-axes .62 and .28, for which the point is first turned by about 30
    // degrees (.87 and .5 are the cosine and sine). The hypot is 1 on the line itself, and .4
    // turns the rest into a rough length between the two half-axes. So the band is uneven: .05 /
    // .4 = .125 makes its half-width about .08 at the long ends and .035 at the short ones.
    const Part slanted{[=](Point p) {
        const float x = (p.x - middle.x) * .87f + (p.y - middle.y) * .5f, y = (p.y - middle.y) * .87f - (p.x - middle.x) * .5f;
        return std::abs(std::hypot(x / .62f, y / .28f) - 1) * .4f - .05f;
    }, brass};
    return paint(s, {rod({0, .4f}, {0, .84f}, .07f, walnut), slab({0, .89f}, .38f, .08f, walnut, .06f), rod(around(middle, .84f, .08f), around(middle, .8f, .58f), .035f, steel),
                     disc(middle, .16f, {hex(0x5890b8), .9f}), slanted, ring(middle, .64f, .06f, brass)}, .74f);
}

Painter paint_lute(const Sheet& s) {
    // Taking the lesser of the two distances below joins these into one body, with no edge where
    // they overlap.
    const Part bowl = disc({0, .52f}, .45f, wood), shoulders = plate({{-.38f, .3f}, {0, -.2f}, {.38f, .3f}}, wood, .02f);
    Parts parts{rod({-.16f, -.9f}, {.16f, -.9f}, .025f, ivory), rod({-.16f, -.78f}, {.16f, -.78f}, .025f, ivory),
                {[=](Point p) { return std::min(bowl.distance(p), shoulders.distance(p)); }, {hex(0xc89050), .5f}},
                slab({0, -.44f}, .07f, .54f, walnut), disc({0, .34f}, .14f, dark), slab({0, .72f}, .18f, .035f, walnut)};
    for (const float x : {-.04f, 0.f, .04f}) parts.push_back(rod({x, -.76f}, {x * 2, .72f}, .006f, ivory));
    return paint(s, parts, .48f);
}

Painter paint_sickle(const Sheet& s) {
    // The centres lie .26 apart, so the blade is .66 + .26 - .6 = .32 at its widest. On the far
    // side the gap juts .2 beyond the disc, which opens the ring into a crescent. Only the
    // distance is used, not the material.
    const Part gap = disc({-.24f, -.2f}, .6f, dark);
    return paint(s, {cut(disc({0, -.3f}, .66f, steel), [gap](Point p) { return -gap.distance(p); }), rod({.1f, .32f}, {-.06f, .88f}, .085f, wood, .1f), slab({.1f, .33f}, .1f, .05f, brass)}, .72f);
}

Painter paint_ice_axe(const Sheet& s) {
    Parts parts{rod({0, .7f}, {0, .98f}, .06f, steel, .01f), rod({0, -.74f}, {0, .72f}, .07f, {hex(0x3c78b0), .7f}), rod({0, .3f}, {0, .66f}, .085f, dark)};
    // The teeth follow the slant of the pick's lower edge and come before the head, which hides
    // their roots. At x -.56 the edge is near -.62 and the tooth runs from -.69 to -.53.
    for (const float x : {-.56f, -.44f, -.32f}) parts.push_back(rod({x, -.76f - x * .24f - .06f}, {x + .03f, -.68f - x * .24f + .02f}, .035f, steel, .005f));
    add(parts, {plate({{.1f, -.92f}, {-.3f, -.88f}, {-.72f, -.56f}, {-.28f, -.72f}, {.1f, -.7f}}, steel, .015f),
                plate({{.05f, -.88f}, {.46f, -.94f}, {.5f, -.66f}, {.05f, -.74f}}, steel, .015f), disc({0, -.8f}, .045f, nothing)});
    return paint(s, parts, .75f);
}

Painter paint_hacksaw(const Sheet& s) {
    const Material frame{hex(0x4878a0), .7f};
    Parts parts;
    // Fourteen teeth, the last starting at .58, so the row ends at .74 and the blade at .9. Their
    // tops at .56 lie under the blade's lower edge at .58, which leaves no gap.
    for (float x = -1.5f; x < .7f; x += .16f) parts.push_back(plate({{x, .56f}, {x + .16f, .56f}, {x + .04f, .7f}}, steel));
    add(parts, {slab({-.4f, .48f}, 1.3f, .1f, steel), rod({-1.66f, .54f}, {-1.66f, -.3f}, .1f, frame), rod({-1.66f, -.3f}, {-1.4f, -.56f}, .1f, frame),
                rod({-1.4f, -.56f}, {.9f, -.56f}, .1f, frame), rod({.9f, -.56f}, {.9f, .54f}, .1f, frame),
                rod({1, -.5f}, {1.4f, -.4f}, .14f, red), rod({1.4f, -.4f}, {1.66f, .56f}, .19f, red), rod({1, .5f}, {1.6f, .62f}, .08f, red)});
    return paint(s, parts, 1.9f);
}

// Its lid is lifted and tipped with open=1.
Painter paint_stew_pot(const Sheet& s) {
    const Material enamel{s.words.colour("colour", hex(0xb8503c)), .8f};
    const bool open = s.words.on("open");
    Parts parts;
    // The lifted lid must come first, so that the pot added next stands in front of it.
    if (open) parts = {disc({.16f, -.3f}, .66f, enamel), disc({.16f, -.3f}, .54f, {hex(0xd8d4c4), .6f})};
    add(parts, {ring({-.8f, .36f}, .13f, .045f, iron), ring({.8f, .36f}, .13f, .045f, iron), slab({0, .54f}, .76f, .44f, enamel, .18f), oval({0, .14f}, .8f, .15f, steel)});
    if (open) parts.push_back(oval({0, .14f}, .72f, .1f, dark));
    else add(parts, {disc({0, -.2f}, .11f, dark), oval({0, .06f}, .76f, .2f, enamel)});
    for (const float x : {-.4f, 0.f, .4f}) parts.push_back(disc({x, .6f}, .08f, ivory));
    return paint(s, parts);
}

// The words noted here are those the painters read. Where a ratio is given, the half-width passed
// to paint has to go with it: about .5 for 1 : 2, and 1.9 for 2 : 1.
const Shapes shapes = {
    {"radish", paint_radish, Shape::Thing, 3},
    {"sewing_button", paint_sewing_button, Shape::Thing, 3},  // colour=
    {"door_knob", paint_door_knob, Shape::Thing, 3},
    {"feather_hoop", paint_feather_hoop, Shape::Thing, 3},    // 1 : 2. part=hoop|feathers
    {"candelabrum", paint_candelabrum, Shape::Thing, 3},
    {"hand_mirror", paint_hand_mirror, Shape::Thing, 3},      // 1 : 2. part=frame|glass
    {"astrolabe", paint_astrolabe, Shape::Thing, 3},
    {"lute", paint_lute, Shape::Thing, 3},                    // 1 : 2
    {"sickle", paint_sickle, Shape::Thing, 3},
    {"ice_axe", paint_ice_axe, Shape::Thing, 3},
    {"hacksaw", paint_hacksaw, Shape::Thing, 3},              // 2 : 1
    {"stew_pot", paint_stew_pot, Shape::Thing, 3},            // colour= open=1
};
// clang-format on

}  // namespace

}  // namespace desktop
