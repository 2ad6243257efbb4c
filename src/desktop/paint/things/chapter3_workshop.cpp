// The doctor's stores and toys, where the picture font has nothing like them.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

const Material tin{hex(0xa8b0b8), .8f}, iron{hex(0x5a5e66), .5f}, brass{hex(0xd0a050), .8f}, dark{hex(0x181618), 0},
    label{hex(0xf0e2bc), 0}, amber{hex(0xe8a830), 1}, red{hex(0xb8402e), .6f};

// clang-format off
Painter paint_shellac_record(const Sheet& s) {
    Parts parts{disc({}, .98f, {hex(0x24242a), 1})};
    for (const float radius : {.5f, .66f, .82f}) parts.push_back(ring({}, radius, .015f, {hex(0x585860), 1}));
    parts.insert(parts.end(), {disc({}, .34f, red), disc({}, .06f, nothing)});
    return paint(s, parts);
}

Painter paint_cat_food(const Sheet& s) {
    const Material blue{hex(0x3c78a8), .3f};
    return paint(s, {oval({0, .76f}, .9f, .22f, tin), slab({0, .2f}, .9f, .56f, blue), oval({0, -.38f}, .92f, .26f, tin), oval({0, -.38f}, .76f, .17f, iron),
                     ring({.3f, -.4f}, .11f, .035f, tin), oval({-.14f, .32f}, .46f, .24f, label), plate({{.22f, .32f}, {.64f, .08f}, {.64f, .56f}}, label),
                     disc({-.4f, .27f}, .05f, dark)});
}

Painter paint_resin_pot(const Sheet& s) {
    const Material fir{hex(0x2c6038), 0};
    return paint(s, {slab({0, .2f}, .66f, .76f, amber, .2f), slab({0, -.66f}, .58f, .16f, iron, .06f), slab({0, .26f}, .46f, .48f, label, .04f),
                     plate({{0, -.14f}, {.22f, .22f}, {-.22f, .22f}}, fir), plate({{0, .04f}, {.32f, .52f}, {-.32f, .52f}}, fir), slab({0, .58f}, .05f, .08f, fir),
                     rod({.56f, -.5f}, {.6f, -.06f}, .06f, amber, .09f)}, .75f);
}

// It points to the left.
Painter paint_barrel_tap(const Sheet& s) {
    return paint(s, {rod({.9f, 0}, {-.5f, 0}, .19f, brass), rod({-.5f, 0}, {-.62f, .7f}, .19f, brass, .15f), slab({-.62f, .78f}, .22f, .08f, brass),
                     slab({.84f, 0}, .1f, .36f, iron), rod({.1f, 0}, {.1f, -.62f}, .09f, brass), disc({.1f, 0}, .28f, brass), rod({-.3f, -.66f}, {.5f, -.66f}, .12f, red)});
}

// All but the lower jaw, which is a picture of its own so that it can snap.
Painter paint_tin_head(const Sheet& s) {
    const Material eye{s.words.number("awake", 0) > 0 ? hex(0xff5030) : hex(0xe8d890), 1};
    Parts parts{slab({0, .88f}, .56f, .1f, iron), rod({0, .3f}, {0, .84f}, .2f, iron), slab({0, .42f}, .44f, .24f, dark, .08f),
                rod({-.72f, -.24f}, {.72f, -.24f}, .13f, brass), oval({0, -.34f}, .62f, .62f, tin), slab({0, .08f}, .48f, .2f, tin, .1f),
                rod({0, -.94f}, {0, -.5f}, .025f, iron), plate({{0, -.16f}, {.09f, .08f}, {-.09f, .08f}}, dark)};
    for (const float x : {-1.f, 1.f})
        parts.insert(parts.end(), {disc({x * .27f, -.26f}, .21f, brass), disc({x * .27f, -.26f}, .15f, eye), disc({x * .25f, -.25f}, .055f, dark),
                                   rod({x * .08f, -.46f}, {x * .48f, -.58f}, .045f, iron), disc({x * .2f, -.78f}, .03f, iron)});
    for (float x = -.32f; x < .4f; x += .16f) parts.push_back(slab({x, .32f}, .06f, .08f, label));
    return paint(s, parts, .88f);
}

Painter paint_tin_jaw(const Sheet& s) {
    const float y = .5f + .22f * s.words.number("open", 0);
    Parts parts;
    for (float x = -.32f; x < .4f; x += .16f) parts.push_back(slab({x, y - .02f}, .06f, .08f, label));
    parts.insert(parts.end(), {slab({0, y + .14f}, .46f, .11f, tin, .1f), rod({-.5f, .14f}, {-.44f, y + .12f}, .05f, brass), rod({.5f, .14f}, {.44f, y + .12f}, .05f, brass)});
    return paint(s, parts, .88f);
}
// clang-format on

// Thrown over something, it fills the sheet: narrow at the shoulders, in folds that widen toward the hem.
Painter paint_dust_sheet(const Sheet& s) {
    const Colour linen = light_of(s.words.colour("colour", hex(0xf0ece8)));
    return [=, w = s.w / 2, h = s.h / 2, shoulder = s.words.number("shoulder", .92f)](Point p) -> Colour {
        const float down = (p.y + h) / (2 * h), wide = w * (shoulder + (1 - shoulder) * std::sqrt(std::max(down, 0.f)));
        const float across = p.x / wide, wave = across * 11 + 2.2f * std::sin(across * 4 + down * 2);
        const float outside =
            to_box({p.x, p.y + 3 + 3 * down * std::sin(wave)}, wide - 1, h - 5, w * (1.04f - shoulder));
        Colour c = linen * (.8f - .25f * down - .14f * across + (.06f + .24f * down) * std::cos(wave));
        c.a = smooth(1, -1, outside);
        return c;
    };
}

const Shapes shapes = {
    {"shellac_record", paint_shellac_record, Shape::Thing, 3},
    {"cat_food", paint_cat_food, Shape::Thing, 3},
    {"resin_pot", paint_resin_pot, Shape::Thing, 3},
    {"barrel_tap", paint_barrel_tap, Shape::Thing, 3},
    {"tin_head", paint_tin_head, Shape::Thing, 3},      // awake=1
    {"tin_jaw", paint_tin_jaw, Shape::Thing, 3},        // of the head's size. open=0 to 1
    {"dust_sheet", paint_dust_sheet, Shape::Thing, 2},  // any size. colour= shoulder=0.92 (of its width)
};
}  // namespace

}  // namespace desktop
