// What the secret room asks for, and the picture font does not have.
#include "desktop/paint/assembled.hpp"

namespace desktop {

namespace {

using namespace assembled;

// Both the bag's handle and straps and the strider's two shoes use this brown, so changing it
// changes two pictures.
const Material strap{hex(0x4c2818), 0.2f};

// clang-format off
Painter paint_crystals(const Sheet& s) {
    // `thick` is half the prism's width at its neck, so .25 gives a neck .5 wide; the foot is .7
    // of that.
    struct Prism { Point foot, tip; float thick; };
    const Material bright{hex(0xf0c8ff), 1}, dim{hex(0x9c5ce8), .9f};
    Parts parts;
    for (const auto& [foot, tip, thick] : {Prism{{-.3f, .8f}, {-.88f, -.14f}, .17f}, Prism{{.26f, .8f}, {.78f, -.46f}, .2f},
                                           Prism{{0, .8f}, {-.12f, -.98f}, .25f}, Prism{{.2f, .86f}, {.42f, .16f}, .13f}}) {
        // The neck lies .76 of the way from foot to tip, where the prism is widest. For the third
        // prism it is at about (-.09, -.55).
        const Point neck{mix(foot.x, tip.x, .76f), mix(foot.y, tip.y, .76f)};
        // Each prism is two faces that share the edge from foot to tip, the left one bright and
        // the right one dim. The neck's corners are tilted to stay roughly square to a leaning
        // prism: the first leans left by .58, so its right corner rises by about .06 and its left
        // one sinks as much.
        for (const float side : {-thick, thick})
            parts.push_back(plate({foot, {foot.x + side * .7f, foot.y}, {neck.x + side, neck.y + side * (tip.x - foot.x) * .6f}, tip}, side < 0 ? bright : dim));
    }
    // Added last, so that the stone lies over the feet of the prisms and they seem to grow out of
    // it.
    parts.push_back(oval({0, .85f}, .62f, .15f, {hex(0x6c6478), .1f}));
    return paint(s, parts);
}

Painter paint_travelling_bag(const Sheet& s) {
    // The handle is a whole ring and comes first: its lower part, from -.2 down to 0, disappears
    // behind the body. The clasps follow the straps for the same reason, since later parts cover
    // earlier ones.
    return paint(s, {ring({0, -.3f}, .3f, .06f, strap),
                     plate({{-.66f, -.2f}, {.66f, -.2f}, {.84f, .5f}, {.8f, .84f}, {-.8f, .84f}, {-.84f, .5f}}, leather, .14f),
                     rod({-.74f, -.26f}, {.74f, -.26f}, .055f, brass),
                     rod({-.46f, -.26f}, {-.52f, .92f}, .07f, strap), rod({.46f, -.26f}, {.52f, .92f}, .07f, strap),
                     slab({-.49f, .22f}, .1f, .09f, brass), slab({.49f, .22f}, .1f, .09f, brass), slab({0, -.1f}, .12f, .15f, brass, .05f),
                     oval({-.02f, .52f}, .24f, .16f, {hex(0xf0e4c0), 0})});
}

Painter paint_specimen_jar(const Sheet& s) {
    const Material frog{hex(0x3c5428), .3f};
    // From back to front: glass, liquid, frog. The liquid begins at -.4 and the glass at -.7,
    // which leaves a strip of air under the lid.
    Parts parts{slab({0, .14f}, .58f, .84f, {hex(0xc8e4e0), 1}, .2f), slab({0, .26f}, .51f, .66f, {hex(0xd8e858), .9f}, .16f),
                oval({0, .2f}, .18f, .28f, frog), oval({0, -.14f}, .17f, .13f, frog)};
    // One side is described and `side` mirrors it. The two rods of a hind leg meet at the knee,
    // (.34, .5), so that point has to be moved in both.
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .12f, .04f}, {side * .36f, -.12f}, .045f, frog), rod({side * .1f, .42f}, {side * .34f, .5f}, .07f, frog),
                    rod({side * .34f, .5f}, {side * .16f, .78f}, .05f, frog), disc({side * .09f, -.22f}, .05f, {hex(0xf8f4e0), .6f})});
    add(parts, {slab({0, -.74f}, .52f, .12f, brass, .05f), disc({0, -.89f}, .1f, brass)});
    // Half the height counts as 1 here and .62 is half the width, which fits a sheet of 5 : 8.
    // Parts further out than .62 would leave the picture.
    return paint(s, parts, .62f);
}

Painter paint_strider(const Sheet& s) {
    const Material coat{hex(0x54486c), .4f}, skin{hex(0xfcf8f0), .5f};
    // Legs and arms come before the coat, whose plate hides where they join the body. The right
    // leg is bent, so it needs two rods that share the knee at (.28, .5), while the left one is a
    // single rod.
    return paint(s, {rod({-.06f, .15f}, {-.3f, .92f}, .085f, coat, .05f), rod({.06f, .15f}, {.28f, .5f}, .085f, coat, .07f), rod({.28f, .5f}, {.26f, .92f}, .07f, coat, .05f),
                     oval({-.27f, .95f}, .12f, .05f, strap), oval({.33f, .95f}, .12f, .05f, strap),
                     rod({-.19f, -.42f}, {-.42f, .3f}, .065f, coat, .04f), rod({.19f, -.42f}, {.44f, .2f}, .065f, coat, .04f),
                     oval({-.44f, .38f}, .05f, .12f, skin), oval({.46f, .28f}, .05f, .12f, skin),
                     plate({{-.19f, -.47f}, {.19f, -.47f}, {.13f, -.05f}, {.2f, .3f}, {-.24f, .34f}, {-.13f, -.05f}}, coat, .03f),
                     plate({{-.11f, -.5f}, {.11f, -.5f}, {0, -.1f}}, skin), rod({0, -.46f}, {0, -.2f}, .028f, {hex(0xc83028), .4f}),
                     oval({0, -.75f}, .18f, .24f, skin)}, .55f);
}

const Shapes shapes = {
    {"crystals", paint_crystals, Shape::Thing, 3},
    {"travelling_bag", paint_travelling_bag, Shape::Thing, 3},
    {"specimen_jar", paint_specimen_jar, Shape::Thing, 3},  // 5 : 8
    {"strider", paint_strider, Shape::Thing, 3},            // 5 : 9, a man without a face
};
// clang-format on

}  // namespace

}  // namespace desktop
