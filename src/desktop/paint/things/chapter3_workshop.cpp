// What lies about in the doctor's workshop, where the picture font has nothing like it.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// The head and its jaw are two pictures that have to look like one piece, so they share this tin.
const Material tin{hex(0xa8b0b8), .8f}, amber{hex(0xe8a830), 1};

// clang-format off
Painter paint_cat_food(const Sheet& s) {
    const Material blue{hex(0x3c78a8), .3f};
    // The slab hides the upper half of the lowest oval, and the half that shows gives the can its
    // round bottom. On the label, an oval, a plate and a dark dot make a fish that looks to the
    // left.
    return paint(s, {oval({0, .76f}, .9f, .22f, tin), slab({0, .2f}, .9f, .56f, blue), oval({0, -.38f}, .92f, .26f, tin), oval({0, -.38f}, .76f, .17f, iron),
                     ring({.3f, -.4f}, .11f, .035f, tin), oval({-.14f, .32f}, .46f, .24f, paper), plate({{.22f, .32f}, {.64f, .08f}, {.64f, .56f}}, paper),
                     disc({-.4f, .27f}, .05f, dark)});
}

Painter paint_resin_pot(const Sheet& s) {
    const Material fir{hex(0x2c6038), 0};
    // The rod at the right goes from .06 to .09 in thickness as it runs down, like a drop that
    // gathers at its lower end.
    return paint(s, {slab({0, .2f}, .66f, .76f, amber, .2f), slab({0, -.66f}, .58f, .16f, iron, .06f), slab({0, .26f}, .46f, .48f, paper, .04f),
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
    // Only the colour of the eyes tells waking from sleeping; every shape stays where it is.
    const Material eye{s.words.on("awake") ? hex(0xff5030) : hex(0xe8d890), 1};
    // The dark slab from .18 to .66 is the inside of the mouth. The tin laid over it afterwards
    // hides its top, and what is left shows between the teeth when the jaw drops.
    Parts parts{slab({0, .88f}, .56f, .1f, iron), rod({0, .3f}, {0, .84f}, .2f, iron), slab({0, .42f}, .44f, .24f, dark, .08f),
                rod({-.72f, -.24f}, {.72f, -.24f}, .13f, brass), oval({0, -.34f}, .62f, .62f, tin), slab({0, .08f}, .48f, .2f, tin, .1f),
                rod({0, -.94f}, {0, -.5f}, .025f, iron), plate({{0, -.16f}, {.09f, .08f}, {-.09f, .08f}}, dark)};
    for (const float x : {-1.f, 1.f})
        add(parts, {disc({x * .27f, -.26f}, .21f, brass), disc({x * .27f, -.26f}, .15f, eye), disc({x * .25f, -.25f}, .055f, dark),
                    rod({x * .08f, -.46f}, {x * .48f, -.58f}, .045f, iron), disc({x * .2f, -.78f}, .03f, iron)});
    // Five upper teeth, which end at .4. The jaw has its own at the same five places, so the two
    // loops have to stay alike.
    for (float x = -.32f; x < .4f; x += .16f) parts.push_back(slab({x, .32f}, .06f, .08f, paper));
    return paint(s, parts, .88f);
}

Painter paint_tin_jaw(const Sheet& s) {
    // Measured on the same sheet as the head, to be laid over it without any shift. At 0 the teeth
    // reach from .4 to .56 and just meet the upper ones; at 1 everything is .22 lower, the dark of
    // the mouth shows between them, and the chin ends at .97, barely inside the sheet.
    const float y = .5f + .22f * s.words.number("open", 0);
    Parts parts;
    for (float x = -.32f; x < .4f; x += .16f) parts.push_back(slab({x, y - .02f}, .06f, .08f, paper));
    // The upper ends of the two brass rods stay at .14 as hinges, and only their lower ends follow
    // the chin.
    add(parts, {slab({0, y + .14f}, .46f, .11f, tin, .1f), rod({-.5f, .14f}, {-.44f, y + .12f}, .05f, brass), rod({.5f, .14f}, {.44f, y + .12f}, .05f, brass)});
    return paint(s, parts, .88f);
}
// Thrown over something, it fills the sheet: narrow at the shoulders, in folds that widen toward the hem.
Painter paint_dust_sheet(const Sheet& s) {
    const Colour linen = light_of(s.words.colour("colour", hex(0xf0ece8)));
    // Sizes and words are read once, here, and kept by value, so the painter does not need the
    // sheet afterwards. w and h are half the width and height, as p is measured from the middle.
    return [=, w = s.w / 2, h = s.h / 2, shoulder = s.words.number("shoulder", .92f)](Point p) -> Colour {
        // down goes from 0 at the top to 1 at the hem. With a shoulder of .92 the cloth has .92 of
        // the width at the top, .96 a quarter of the way down and all of it at the hem. Points
        // above the sheet give a negative down, which the root could not take.
        const float down = (p.y + h) / (2 * h), wide = w * (shoulder + (1 - shoulder) * std::sqrt(std::max(down, 0.f)));
        // One wave serves both the hem and the shading, so that light and edge belong to the same
        // folds. The sine inside it makes the folds uneven and lets them drift sideways on their
        // way down.
        const float across = p.x / wide, wave = across * 11 + 2.2f * std::sin(across * 4 + down * 2);
        // The shift grows with down, so the top stays straight while the hem swings by 3 to either
        // side, between h - 11 and h - 5, and never leaves the sheet. The corners are rounded by
        // .12 of the half width at the usual shoulder, and by more when the shoulders are
        // narrower.
        const float outside =
            to_box({p.x, p.y + 3 + 3 * down * std::sin(wave)}, wide - 1, h - 5, w * (1.04f - shoulder));
        // The folds are faint at the top, .06, and strong at the hem, .3. The cloth also darkens
        // downward and toward the right.
        Colour c = linen * (.8f - .25f * down - .14f * across + (.06f + .24f * down) * std::cos(wave));
        // The bounds are the wrong way round on purpose: full at 1 inside the edge, gone at 1
        // outside. It is set last because the shading above has multiplied the colour.
        c.a = smooth(1, -1, outside);
        return c;
    };
}

Painter paint_signet(const Sheet& s) {
    return paint(s, {ring({0, .3f}, .54f, .12f, brass), oval({0, -.4f}, .62f, .54f, brass), oval({0, -.4f}, .48f, .4f, {hex(0x7c1c2c), 1}),
                     rod({-.2f, -.6f}, {.2f, -.6f}, .045f, brass), rod({.2f, -.6f}, {-.2f, -.2f}, .045f, brass), rod({-.2f, -.2f}, {.2f, -.2f}, .045f, brass)}, .7f);
}

Painter paint_initial_amulet(const Sheet& s) {
    Parts parts{ring({0, -.8f}, .14f, .045f, steel)};
    // Six discs behind the large one, of which only the outer parts show, as a scalloped rim. They
    // reach .62 + .22 = .84 from the middle, which puts the lowest edge at .98.
    for (float i = 0; i < 6; ++i) parts.push_back(disc(around({0, .14f}, .62f, i / 6), .22f, steel));
    add(parts, {disc({0, .14f}, .68f, steel), disc({0, .14f}, .54f, {hex(0x284c94), 1}), rod({-.1f, -.18f}, {.26f, -.18f}, .06f, brass), rod({.1f, -.18f}, {.1f, .34f}, .07f, brass),
                rod({.1f, .34f}, {-.06f, .48f}, .065f, brass), rod({-.06f, .48f}, {-.22f, .34f}, .06f, brass)});
    return paint(s, parts, .88f);
}

Painter paint_rubber_patch(const Sheet& s) {
    Parts parts{plate({{-.84f, -.6f}, {.78f, -.7f}, {.86f, .6f}, {-.76f, .7f}}, {hex(0xa8503c), .25f}, .06f)};
    for (float x = -.54f; x < .6f; x += .27f) parts.push_back(rod({x, -.44f}, {x + .04f, .44f}, .03f, {hex(0x7c3828), .2f}));
    // Last, so that it lies over the grooves. The run ends below the patch, at about .92. Its
    // colour is that of the shared amber, written out again.
    if (s.words.on("resin")) add(parts, {oval({0, -.1f}, .6f, .46f, {hex(0xe8a830), 1}), rod({.2f, .1f}, {.22f, .8f}, .12f, {hex(0xe8a830), 1})});
    return paint(s, parts);
}

Painter paint_metal_blank(const Sheet& s) {
    const Material bronze{hex(0xb88c58), .7f};
    return paint(s, {slab({0, .1f}, .74f, .8f, bronze, .3f), slab({0, -.78f}, .16f, .18f, bronze), slab({0, .1f}, .48f, .54f, bronze, .2f)}, .8f);
}

Painter paint_gargoyle_head(const Sheet& s) {
    const Material bronze{hex(0xb88c58), .7f};
    Parts parts;
    // Horns and ears come before the head, which hides their roots. Each horn is two rods that
    // meet at the same point with the same thickness, .1, so that the bend has no step.
    for (const float x : {-1.f, 1.f})
        add(parts, {rod({x * .3f, -.4f}, {x * .58f, -.66f}, .15f, bronze, .1f), rod({x * .58f, -.66f}, {x * .48f, -.96f}, .1f, bronze, .02f),
                    plate({{x * .45f, -.2f}, {x * .98f, -.36f}, {x * .78f, .06f}, {x * .45f, .26f}}, bronze)});
    add(parts, {oval({0, .04f}, .58f, .62f, bronze), oval({0, .56f}, .38f, .4f, bronze), oval({0, .56f}, .28f, .2f, dark), oval({0, .2f}, .2f, .14f, bronze)});
    // The fangs, from .38 to .7, have to lie within the dark oval of the mouth, which spans .36 to
    // .76.
    for (const float x : {-1.f, 1.f})
        add(parts, {oval({x * .25f, -.04f}, .13f, .09f, red), rod({x * .08f, -.08f}, {x * .44f, -.26f}, .07f, bronze), disc({x * .08f, .23f}, .035f, dark),
                    plate({{x * .24f, .42f}, {x * .08f, .38f}, {x * .16f, .7f}}, paper)});
    return paint(s, parts);
}

// The jaw that opens, with its screw and the bar that it slides on, lies behind the body.
Painter paint_bench_vise(const Sheet& s) {
    const Material blue{hex(0x4c6c84), .5f};
    // Each part is looked for by itself within the word, so their order there means nothing: the
    // jaw is drawn first in any case. Both pictures use one set of coordinates, and when laid over
    // each other their steel faces stand .48 apart, from -.24 to .24.
    const std::string part = s.words.word("part", "jaw,body");
    Parts parts;
    if (part.find("jaw") != part.npos)
        add(parts, {rod({-.9f, .24f}, {.96f, .24f}, .07f, steel), slab({0, .42f}, .5f, .09f, iron), plate({{.7f, .5f}, {.66f, -.3f}, {.46f, -.7f}, {.3f, -.7f}, {.3f, .5f}}, blue, .03f),
                    slab({.28f, -.6f}, .04f, .14f, steel), rod({.96f, -.2f}, {.96f, .68f}, .04f, steel), disc({.96f, -.22f}, .08f, steel), disc({.96f, .7f}, .08f, steel)});
    if (part.find("body") != part.npos)
        add(parts, {rod({-.9f, .24f}, {.2f, .24f}, .07f, steel), slab({-.1f, .88f}, .76f, .1f, iron), slab({-.1f, .56f}, .56f, .26f, blue, .08f), plate({{-.76f, .5f}, {-.7f, -.3f}, {-.46f, -.7f}, {-.3f, -.7f}, {-.3f, .5f}}, blue, .03f),
                    slab({-.28f, -.6f}, .04f, .14f, steel)});
    return paint(s, parts, 1.1f);
}

Painter paint_safe_door(const Sheet& s) {
    Parts parts{slab({}, .98f, .98f, {hex(0x4c6058), .5f}, .08f), slab({}, .8f, .8f, {hex(0x587068), .5f}, .08f), slab({-.92f, -.55f}, .07f, .16f, brass),
                slab({-.92f, .55f}, .07f, .16f, brass), disc({}, .2f, iron), slab({}, .08f, .08f, steel)};
    // Without the wheel the square steel peg shows. With it, the brass hub covers the peg, whose
    // corners are .113 from the middle against the hub's .14.
    if (s.words.on("helm")) {
        // The spokes run on to .62, past the rim at .44, and so become its grips. The rim is laid
        // over them.
        for (float i = 0; i < 8; ++i) parts.push_back(rod({}, around({}, .62f, i / 8), .045f, wood));
        add(parts, {ring({}, .44f, .07f, wood), disc({}, .14f, brass)});
    }
    return paint(s, parts);
}

const Shapes shapes = {
    {"cat_food", paint_cat_food, Shape::Thing, 3},
    {"resin_pot", paint_resin_pot, Shape::Thing, 3},
    {"barrel_tap", paint_barrel_tap, Shape::Thing, 3},
    {"tin_head", paint_tin_head, Shape::Thing, 3},          // awake=1
    {"tin_jaw", paint_tin_jaw, Shape::Thing, 3},            // of the head's size. open=0 to 1
    {"dust_sheet", paint_dust_sheet, Shape::Thing, 2},      // any size. colour= shoulder=0.92 (of its width)
    {"signet", paint_signet, Shape::Thing, 3},
    {"initial_amulet", paint_initial_amulet, Shape::Thing, 3},
    {"rubber_patch", paint_rubber_patch, Shape::Thing, 3},  // resin=1
    {"metal_blank", paint_metal_blank, Shape::Thing, 3},
    {"gargoyle_head", paint_gargoyle_head, Shape::Thing, 3},
    {"bench_vise", paint_bench_vise, Shape::Thing, 3},      // part=jaw,body
    {"safe_door", paint_safe_door, Shape::Thing, 3},        // helm=1
};
// clang-format on

}  // namespace

}  // namespace desktop
