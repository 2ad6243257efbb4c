// The prizes of the later hidden-object scenes, what covers things there, and what fills their shelves.
#include "desktop/paint/assembled.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

const Material steel{hex(0xb4bac4), 0.8f}, iron{hex(0x62666e), 0.5f}, brass{hex(0xd0a050), 0.8f},
    red{hex(0xb8402e), 0.6f}, wood{hex(0xb07c48), 0.15f}, dark{hex(0x1c1a1c), 0}, ivory{hex(0xece2c8), 0.3f},
    skin{hex(0xe8bc98), 0.3f};

// clang-format off
Painter paint_fisherman(const Sheet& s) {
    const Material oilskin{hex(0xe0b038), .7f}, waders{hex(0x486858), .6f};
    struct Piece {
        Parts parts;
        Point middle;
        float half;
    };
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
    const float wanted = s.words.number("piece", 0);
    const bool alone = s.words.number("alone", 0) > 0;
    Parts parts;
    for (float number = 1; const Piece& piece : pieces) {
        if (wanted == 0 || wanted == number) parts.insert(parts.end(), piece.parts.begin(), piece.parts.end());
        if (wanted == number++ && alone) magnify(parts, piece.middle, piece.half);
    }
    return paint(s, parts, alone ? 1 : .7f);
}

Painter paint_bat_wings(const Sheet& s) {
    const Material hide{hex(0x5c4868), .4f}, bone{hex(0x9888a0), .5f};
    Parts parts;
    for (const float side : {-1.f, 1.f}) {
        const Point wrist{side * .7f, -.8f};
        parts.push_back(plate({{0, -.1f}, wrist, {side * 1.2f, -.6f}, {side * 1.56f, .3f}, {side * 1.24f, .1f}, {side * 1.04f, .62f}, {side * .74f, .3f},
                               {side * .46f, .8f}, {side * .26f, .36f}, {0, .44f}}, hide));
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

Painter paint_ice_axe(const Sheet& s) {
    Parts parts{rod({0, .7f}, {0, .98f}, .06f, steel, .01f), rod({0, -.74f}, {0, .72f}, .07f, {hex(0x3c78b0), .7f}), rod({0, .3f}, {0, .66f}, .085f, dark)};
    for (const float x : {-.56f, -.44f, -.32f}) parts.push_back(rod({x, -.76f - x * .24f - .06f}, {x + .03f, -.68f - x * .24f + .02f}, .035f, steel, .005f));
    parts.insert(parts.end(), {plate({{.1f, -.92f}, {-.3f, -.88f}, {-.72f, -.56f}, {-.28f, -.72f}, {.1f, -.7f}}, steel, .015f),
                               plate({{.05f, -.88f}, {.46f, -.94f}, {.5f, -.66f}, {.05f, -.74f}}, steel, .015f), disc({0, -.8f}, .045f, nothing)});
    return paint(s, parts, .75f);
}

Painter paint_hacksaw(const Sheet& s) {
    const Material frame{hex(0x4878a0), .7f};
    Parts parts;
    for (float x = -1.5f; x < .7f; x += .16f) parts.push_back(plate({{x, .56f}, {x + .16f, .56f}, {x + .04f, .7f}}, steel));
    parts.insert(parts.end(), {slab({-.4f, .48f}, 1.3f, .1f, steel), rod({-1.66f, .54f}, {-1.66f, -.3f}, .1f, frame), rod({-1.66f, -.3f}, {-1.4f, -.56f}, .1f, frame),
                               rod({-1.4f, -.56f}, {.9f, -.56f}, .1f, frame), rod({.9f, -.56f}, {.9f, .54f}, .1f, frame),
                               rod({1, -.5f}, {1.4f, -.4f}, .14f, red), rod({1.4f, -.4f}, {1.66f, .56f}, .19f, red), rod({1, .5f}, {1.6f, .62f}, .08f, red)});
    return paint(s, parts, 1.9f);
}

// A stoppered bottle with something in it.
Painter paint_phial(const Sheet& s) {
    const Material glass{hex(0xa8c4c0, .72f), 1}, liquid{s.words.colour("colour", hex(0x70b858)), .9f};
    const std::string form = s.words.word("form", "square");
    Part body = slab({0, .32f}, .44f, .66f, glass, .18f);
    if (form == "round") body = disc({0, .42f}, .56f, glass);
    if (form == "cone") body = plate({{-.08f, -.3f}, {.08f, -.3f}, {.5f, .9f}, {-.5f, .9f}}, glass, .07f);
    if (form == "slim") body = slab({0, .3f}, .27f, .68f, glass, .16f);
    const float level = form == "square" || form == "slim" ? -.06f : .22f;
    Parts parts{slab({0, -.86f}, .12f, .12f, wood, .04f), slab({0, -.42f}, .14f, .34f, glass), slab({0, -.74f}, .2f, .045f, glass, .04f), body,
                {[=](Point p) { return std::max(body.distance(p) + .06f, level - p.y); }, liquid}};
    if (level < 0) parts.insert(parts.end(), {slab({0, .42f}, .2f, .2f, ivory), rod({-.12f, .36f}, {.12f, .36f}, .016f, dark), rod({-.12f, .48f}, {.05f, .48f}, .016f, dark)});
    return paint(s, parts, .58f);
}

Painter paint_dial(const Sheet& s) {
    Parts parts{disc({}, .97f, brass), disc({}, .78f, ivory)};
    for (float i = -4; i <= 4; ++i) parts.push_back(rod(around({}, .54f, i / 13), around({}, .68f, i / 13), .025f, i > 2 ? red : dark));
    parts.insert(parts.end(), {rod({}, around({}, .6f, s.words.number("at", .1f)), .05f, red, .015f), disc({}, .12f, iron)});
    return paint(s, parts);
}

// Of tin, so that nothing shows through it.
Painter paint_bell_jar(const Sheet& s) {
    const Material copper{s.words.colour("colour", hex(0xc4703c)), .9f};
    Parts parts{ring({0, -.82f}, .13f, .04f, brass), {[](Point p) { return std::max(to_box({p.x, p.y - .6f}, .74f, 1.3f, .72f), p.y - .9f); }, copper}, slab({0, .88f}, .86f, .09f, brass, .05f)};
    for (float x = -.56f; x < .6f; x += .28f) parts.push_back(disc({x, .64f}, .04f, brass));
    return paint(s, parts, .88f);
}

// Its lid is lifted and tipped with open=1.
Painter paint_stew_pot(const Sheet& s) {
    const Material enamel{s.words.colour("colour", hex(0xb8503c)), .8f};
    const bool open = s.words.number("open", 0) > 0;
    Parts parts;
    if (open) parts = {disc({.16f, -.3f}, .66f, enamel), disc({.16f, -.3f}, .54f, {hex(0xd8d4c4), .6f})};
    parts.insert(parts.end(), {ring({-.8f, .36f}, .13f, .045f, iron), ring({.8f, .36f}, .13f, .045f, iron), slab({0, .54f}, .76f, .44f, enamel, .18f), oval({0, .14f}, .8f, .15f, steel)});
    if (open) parts.push_back(oval({0, .14f}, .72f, .1f, dark));
    else parts.insert(parts.end(), {disc({0, -.2f}, .11f, dark), oval({0, .06f}, .76f, .2f, enamel)});
    for (const float x : {-.4f, 0.f, .4f}) parts.push_back(disc({x, .6f}, .08f, ivory));
    return paint(s, parts);
}

// A tuft that is thick enough in its middle to hide something.
Painter paint_waterweed(const Sheet& s) {
    const int seed = static_cast<int>(s.words.number("seed", 0));
    Parts parts;
    for (int i = 0; i < 11; ++i) {
        const float out = static_cast<float>(i * 4 % 11 - 5) / 5, tall = 1.9f - .6f * std::abs(out) - .35f * chance(i, seed), phase = 6 * chance(i, seed, 1);
        const Colour green = mix(hex(0x3c7838), hex(0x90b048), chance(i, seed, 2));
        parts.push_back({[=](Point p) {
            const float up = (.98f - p.y) / tall, within = std::clamp(up, 0.f, 1.f);
            const float middle = out * (.16f + .56f * std::sqrt(within)) + .08f * within * std::sin(within * 9 + phase);
            return std::max(std::abs(p.x - middle) - .03f - .11f * std::sin(within * 3.14f), std::abs(up - .5f) - .5f);
        }, {green, .3f}});
    }
    return paint(s, parts, .95f);
}

Painter paint_party_balloon(const Sheet& s) {
    const Material rubber{s.words.colour("colour", hex(0xc84038)), 1};
    return paint(s, {rod({0, .3f}, {.05f, .66f}, .01f, ivory), rod({.05f, .66f}, {-.02f, .99f}, .01f, ivory), plate({{0, .26f}, {.08f, .42f}, {-.08f, .42f}}, rubber, .01f),
                     oval({0, -.32f}, .56f, .66f, rubber), oval({-.24f, -.6f}, .07f, .13f, {mix(rubber.colour, hex(0xffffff), .7f), 0})}, .58f);
}

const Shapes shapes = {
    {"fisherman", paint_fisherman, Shape::Thing, 3},          // 7 : 10. piece=1 to 4, from the boots to the rod; alone=1
    {"bat_wings", paint_bat_wings, Shape::Thing, 3},          // 8 : 5
    {"golf_club", paint_golf_club, Shape::Thing, 3},
    {"ice_axe", paint_ice_axe, Shape::Thing, 3},
    {"hacksaw", paint_hacksaw, Shape::Thing, 3},              // 2 : 1
    {"phial", paint_phial, Shape::Thing, 3},                  // 3 : 5. colour= form=square|round|cone|slim
    {"dial", paint_dial, Shape::Thing, 3},                    // at=-0.3 to 0.3
    {"bell_jar", paint_bell_jar, Shape::Thing, 3},            // colour=
    {"stew_pot", paint_stew_pot, Shape::Thing, 3},            // colour= open=1
    {"waterweed", paint_waterweed, Shape::Thing, 2},          // seed=
    {"party_balloon", paint_party_balloon, Shape::Thing, 3},  // 3 : 5. colour=
};
// clang-format on

}  // namespace

}  // namespace desktop
