// The machines of the wards, and the small things that are found and worked on in the second chapter.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

const Material steel{hex(0xb4bac4), .8f}, iron{hex(0x565a62), .5f}, brass{hex(0xd0a050), .8f},
    copper{hex(0xd4804c), .7f}, red{hex(0xb8402e), .6f}, dark{hex(0x141216), 0}, white{hex(0xeee8d8), .5f},
    hemp{hex(0xcca868), .1f};

void add(Parts& parts, const Parts& more) { parts.insert(parts.end(), more.begin(), more.end()); }

void add_line(Parts& parts, const std::vector<Point>& points, float thick, Material material) {
    Parts rods;
    for (std::size_t i = 1; i < points.size(); ++i) rods.push_back(rod(points[i - 1], points[i], thick, material));
    const auto nearest = [rods](Point p) {  // one part, so that it has no joints
        float distance = 9;
        for (const Part& part : rods) distance = std::min(distance, part.distance(p));
        return distance;
    };
    parts.push_back({nearest, material});
}

// clang-format off
Painter paint_sleep_chamber(const Sheet& s) {
    const float w = s.w / s.h;
    const Material hull{s.words.colour("colour", hex(0x8a9a94)), .7f}, glass{s.words.colour("glass", hex(0x2c7078)), .9f};
    Parts parts{slab({0, .94f}, w * .8f, .05f, iron), slab({-w * .55f, .7f}, .14f, .25f, iron), slab({w * .55f, .7f}, .14f, .25f, iron),
                rod({-w * .7f, -.6f}, {-w * .7f, -.84f}, .05f, copper), disc({-w * .7f, -.82f}, .16f, brass), disc({-w * .7f, -.82f}, .11f, white),
                rod({-w * .7f, -.82f}, {-w * .7f + .06f, -.88f}, .012f, dark), slab({0, -.06f}, w * .98f, .64f, hull, .55f)};
    for (const float side : {-1.f, 1.f}) {
        parts.push_back(slab({side * w * .74f, -.06f}, .07f, .62f, brass));
        for (float y = -.5f; y < .5f; y += .22f) parts.push_back(disc({side * w * .74f, y}, .03f, iron));
    }
    add(parts, {slab({0, -.18f}, w * .66f, .42f, brass, .3f), slab({0, -.18f}, w * .66f - .07f, .35f, glass, .24f)});
    for (float x = -w * .5f; x < w * .55f; x += w * .125f) parts.push_back(disc({x, .42f}, .03f, iron));
    return paint(s, parts, w);
}

Painter paint_upright_chamber(const Sheet& s) {
    const Material hull{s.words.colour("colour", hex(0x8a9a94)), .7f}, glass{s.words.colour("glass", hex(0x16363c)), .9f};
    Parts parts{rod({-.2f, -.98f}, {-.2f, -.7f}, .035f, copper), rod({.2f, -.98f}, {.2f, -.7f}, .035f, copper), slab({0, .9f}, .48f, .09f, iron),
                slab({0, 0}, .44f, .88f, hull, .36f), slab({0, .74f}, .44f, .04f, brass), slab({0, -.02f}, .34f, .7f, brass, .28f),
                slab({0, -.02f}, .3f, .66f, glass, .25f), disc({0, -.81f}, .075f, brass), disc({0, -.81f}, .052f, white)};
    for (float y = -.45f; y < .6f; y += .16f) add(parts, {disc({-.39f, y}, .018f, iron), disc({.39f, y}, .018f, iron)});
    return paint(s, parts, .5f);
}

Painter paint_chamber_hatch(const Sheet& s) {
    const float wide = 1 - .8f * s.words.number("open", 0), x = .33f * (wide - 1) - .1f * (1 - wide);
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
    add(parts, {slab({0, y}, w * (.95f + open * .05f), .95f - open * .56f, wood, .06f), slab({0, y}, w * .84f, .66f - open * .42f, {wood.colour * 1.12f, .2f}, .06f)});
    if (s.words.number("pull", 0) > 0) {
        add(parts, {disc({-.68f, y - .1f}, .18f, brass), disc({.68f, y - .1f}, .18f, brass)});
        add_line(parts, {{-.68f, y - .1f}, {-.58f, y + .16f}, {-.3f, y + .26f}, {.3f, y + .26f}, {.58f, y + .16f}, {.68f, y - .1f}}, .085f, brass);
    }
    return paint(s, parts, w);
}

Painter paint_drawer_pull(const Sheet& s) {
    Parts parts{disc({-1.5f, -.3f}, .45f, brass), disc({1.5f, -.3f}, .45f, brass)};
    add_line(parts, {{-1.5f, -.2f}, {-1.3f, .4f}, {-.7f, .65f}, {.7f, .65f}, {1.3f, .4f}, {1.5f, -.2f}}, .2f, brass);
    add(parts, {disc({-1.5f, -.35f}, .16f, iron), disc({1.5f, -.35f}, .16f, iron)});
    return paint(s, parts, 2);
}

Painter paint_scalpel(const Sheet& s) {
    return paint(s, {plate({{.2f, -.3f}, {.92f, -.92f}, {.8f, -.52f}, {.56f, -.28f}, {.3f, -.2f}}, {hex(0xe4ecf4), .9f}),
                     rod({-.82f, .82f}, {.24f, -.24f}, .1f, steel, .06f), rod({-.3f, .3f}, {-.05f, .05f}, .095f, iron)});
}

Painter paint_bent_wire(const Sheet& s) {
    const int bends = static_cast<int>(s.words.number("bends", 0));
    const std::vector<Point> ways[] = {
        {{-.9f, .5f}, {-.7f, -.1f}, {-.35f, -.35f}, {-.15f, .05f}, {-.3f, .3f}, {-.45f, .05f}, {0, -.3f}, {.35f, .2f}, {.6f, .1f}, {.9f, -.5f}},
        {{-.92f, .6f}, {-.3f, .24f}, {.3f, -.2f}, {.92f, -.6f}},
        {{-.45f, .3f}, {-.62f, .14f}, {-.86f, .24f}, {-.9f, .5f}, {-.7f, .66f}, {-.48f, .56f}, {-.45f, .3f}, {.92f, -.6f}},
        {{-.45f, .3f}, {-.62f, .14f}, {-.86f, .24f}, {-.9f, .5f}, {-.7f, .66f}, {-.48f, .56f}, {-.45f, .3f}, {.45f, -.3f}, {.6f, -.2f}, {.62f, -.42f},
         {.8f, -.54f}, {.68f, -.76f}},
    };
    Parts parts;
    add_line(parts, ways[std::clamp(bends, 0, 3)], .05f, copper);
    return paint(s, parts);
}

Painter paint_tied_rope(const Sheet& s) {
    const float knots = s.words.number("knots", 0);
    Parts parts;
    const auto twist = [&](Point middle, float radius) {
        parts.push_back(ring(middle, radius, .06f, hemp));
        for (float t = 0; t < 1; t += .03f / radius)
            parts.push_back(rod(around(middle, radius - .045f, t), around(middle, radius + .045f, t + .012f / radius), .008f, {hex(0x7c5c30), 0}));
    };
    if (knots == 0) for (const float x : {-.2f, -.07f, .07f, .2f}) twist({x, -.1f + x * .2f}, .64f);
    else twist({.25f, -.3f}, knots == 1 ? .4f : .58f), twist({-.55f, .6f}, .28f), twist({-.45f, .62f}, .28f);
    add_line(parts, knots == 0 ? std::vector<Point>{{0, .5f}, {.3f, .8f}, {.8f, .86f}} : std::vector<Point>{{-.4f, .4f}, {.02f, .03f}}, .06f, hemp);
    for (float i = 0; knots > 1 && i < knots * 2 - 2; ++i)
        parts.push_back(rod({-.2f - i * .07f, .04f + i * .07f}, {-.02f - i * .07f, .22f + i * .07f}, .055f, hemp));
    return paint(s, parts);
}

Painter paint_glass_lens(const Sheet& s) {
    return paint(s, {disc({}, .92f, brass), disc({}, .8f, {hex(0xb0dcec), 1}), rod({-.5f, -.15f}, {-.2f, -.5f}, .06f, {hex(0xffffff), 1})});
}

Painter paint_dream_crystal(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0x78c8f0));
    return paint(s, {plate({{0, -.98f}, {-.42f, -.3f}, {-.3f, .7f}, {0, .7f}}, {c * 1.05f, .9f}), plate({{0, -.98f}, {.42f, -.3f}, {.3f, .7f}, {0, .7f}}, {c * .7f, .9f}),
                     plate({{0, -.98f}, {-.17f, -.22f}, {-.12f, .7f}, {.12f, .7f}, {.17f, -.22f}}, {c * 1.3f, 1}), slab({0, .78f}, .38f, .16f, brass, .06f)}, .5f);
}

void add_fork(Parts& parts, float hinge, float to, float half) {
    const float grip = to + (to < hinge ? -.3f : .3f);
    add(parts, {rod({-half, hinge}, {-half, to}, .06f, copper), rod({half, hinge}, {half, to}, .06f, copper),
                rod({0, to}, {0, grip}, .07f, red, .11f), slab({0, to}, half + .12f, .08f, dark, .04f)});
}

Painter paint_switch_fork(const Sheet& s) {
    Parts parts;
    add_fork(parts, .86f, -.5f, .32f);
    return paint(s, parts, .5f);
}

Painter paint_knife_switch(const Sheet& s) {
    const std::string fork = s.words.word("fork");
    Parts parts{slab({}, .6f, .98f, {hex(0x9c988c), .4f}, .08f)};
    for (const float x : {-.26f, .26f}) add(parts, {slab({x, -.45f}, .11f, .12f, brass), slab({x, 0}, .12f, .1f, iron), disc({x * 1.8f, .86f}, .04f, iron)});
    if (!fork.empty()) add_fork(parts, 0, fork == "up" ? -.56f : .56f, .26f);
    return paint(s, parts, .62f);
}

Painter paint_sash_weight(const Sheet& s) {
    return paint(s, {ring({0, -.62f}, .26f, .08f, iron), plate({{-.42f, -.34f}, {.42f, -.34f}, {.7f, .84f}, {-.7f, .84f}}, {hex(0x787c84), .5f}, .08f),
                     slab({0, .3f}, .3f, .2f, brass)}, .8f);
}

Painter paint_locket(const Sheet& s) {
    const std::string side = s.words.word("side");
    Parts parts{ring({0, -.84f}, .12f, .04f, brass), oval({0, .12f}, .7f, .86f, brass)};
    if (side == "open") parts.push_back(oval({0, .12f}, .6f, .76f, {hex(0x5c1c2c), 0}));
    else if (side == "back") add(parts, {oval({0, .12f}, .58f, .74f, {hex(0xb88c44), .8f}), disc({0, .02f}, .11f, dark), slab({0, .2f}, .05f, .18f, dark)});
    else {
        parts.push_back(oval({0, .12f}, .56f, .72f, {hex(0x2c4488), .9f}));
        add_line(parts, {{-.24f, -.2f}, {.24f, -.2f}, {-.24f, .44f}, {.24f, .44f}}, .055f, brass);
    }
    if (const std::string key = s.words.word("key"); !key.empty()) {
        const Point bow = key == "turned" ? Point{.42f, .06f} : Point{0, .5f};
        const Material gold{hex(0xf8dc70), .9f};
        add(parts, {rod({0, .06f}, bow, .05f, gold), disc(bow, .17f, gold), disc(bow, .07f, dark)});
    }
    return paint(s, parts, .75f);
}

Painter paint_petrol_lighter(const Sheet& s) {
    const float open = s.words.number("open", 0), flame = s.words.number("flame", 0);
    Parts parts;
    if (flame > 0) add(parts, {rod({.02f, -.34f}, {.04f, -.4f - .56f * flame}, .17f, {hex(0xffa030), 0}, .01f),
                               rod({.02f, -.3f}, {.03f, -.34f - .3f * flame}, .09f, {hex(0xfff4b0), 0}, .01f)});
    add(parts, {slab({.04f, -.04f}, .2f, .2f, steel), disc({.3f, -.08f}, .12f, iron), disc({-.04f, -.06f}, .035f, dark), disc({.1f, -.06f}, .035f, dark),
                slab({.08f, .54f}, .38f, .43f, brass, .08f), ring({.08f, .54f}, .17f, .025f, {hex(0x8c6428), .6f}),
                open > 0 ? slab({-.5f, -.2f}, .2f, .36f, brass, .08f) : slab({.08f, -.12f}, .38f, .22f, brass, .08f), disc({-.31f, .11f}, .07f, iron)});
    return paint(s, parts, .75f);
}

Painter paint_billfold(const Sheet& s) {
    const Material leather{hex(0x84482c), .35f}, lining{hex(0xa8703c), .2f};
    if (s.words.number("open", 0) > 0)
        return paint(s, {slab({}, 1.9f, .9f, leather, .14f), slab({-.95f, 0}, .8f, .76f, lining, .08f), slab({.95f, 0}, .8f, .76f, lining, .08f),
                         slab({.95f, .2f}, .8f, .56f, leather, .08f), slab({.95f, .45f}, .8f, .3f, lining, .08f)}, 1.95f);
    return paint(s, {slab({}, 1.15f, .88f, leather, .14f), slab({}, 1.03f, .76f, {hex(0x985834), .35f}, .1f), slab({.6f, 0}, .6f, .3f, leather, .2f),
                     disc({.4f, 0}, .24f, brass)}, 1.22f);
}

Painter paint_sleep_mask(const Sheet& s) {
    Parts parts;
    add_line(parts, {{-.4f, -.3f}, {-.92f, -.45f}, {-.9f, .05f}, {-.45f, .15f}}, .05f, iron);
    add_line(parts, {{.4f, -.3f}, {.92f, -.45f}, {.9f, .05f}, {.45f, .15f}}, .05f, iron);
    for (float y = .95f; y > .4f; y -= .09f) parts.push_back(oval({0, y}, .16f, .06f, iron));
    add(parts, {plate({{0, -.7f}, {.42f, .1f}, {.25f, .3f}, {-.25f, .3f}, {-.42f, .1f}}, {hex(0xa86c44), .4f}, .2f),
                plate({{0, -.55f}, {.3f, .08f}, {-.3f, .08f}}, {hex(0x9cd4dc), .9f}, .13f), disc({0, .26f}, .22f, brass), disc({0, .26f}, .12f, dark)});
    return paint(s, parts);
}

Painter paint_beam_lever(const Sheet& s) {
    return paint(s, {disc({}, .5f, iron), rod({0, -.72f}, {0, .72f}, .13f, steel), disc({0, -.74f}, .24f, red), disc({0, .74f}, .24f, red),
                     disc({}, .26f, brass)});
}

const Shapes shapes = {
    {"sleep_chamber", paint_sleep_chamber, Shape::Thing, 2},      // lying, about 2 : 1. colour= glass=
    {"upright_chamber", paint_upright_chamber, Shape::Thing, 2},  // 1 : 2. colour= glass=
    {"chamber_hatch", paint_chamber_hatch, Shape::Thing, 2},      // its door, at the same size. open=0..1
    {"desk_drawer", paint_desk_drawer, Shape::Thing, 2},          // any size. open=0..1 wood= pull=1 (its handle) bare=1 (only its front)
    {"drawer_pull", paint_drawer_pull, Shape::Thing, 3},          // 2 : 1
    {"scalpel", paint_scalpel, Shape::Thing, 3},
    {"bent_wire", paint_bent_wire, Shape::Thing, 3},              // bends=0 (tangled) to 3 (a picklock)
    {"tied_rope", paint_tied_rope, Shape::Thing, 3},              // knots=0 (a coil) to 3 (a lasso)
    {"glass_lens", paint_glass_lens, Shape::Thing, 3},
    {"dream_crystal", paint_dream_crystal, Shape::Thing, 3},      // 1 : 2. colour=
    {"knife_switch", paint_knife_switch, Shape::Thing, 3},        // 3 : 5. fork=up|down
    {"switch_fork", paint_switch_fork, Shape::Thing, 3},          // 1 : 2
    {"sash_weight", paint_sash_weight, Shape::Thing, 3},
    {"locket", paint_locket, Shape::Thing, 3},                    // 3 : 4. side=back|open key=in|turned
    {"petrol_lighter", paint_petrol_lighter, Shape::Thing, 3},    // 3 : 4. open=1 flame=0..1
    {"billfold", paint_billfold, Shape::Thing, 3},                // 5 : 4; with open=1, 2 : 1
    {"sleep_mask", paint_sleep_mask, Shape::Thing, 3},
    {"beam_lever", paint_beam_lever, Shape::Thing, 3},            // upright, with a knob at each end
};
// clang-format on

}  // namespace

}  // namespace desktop
