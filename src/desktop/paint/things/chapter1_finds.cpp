// What is found in the first chapter and must be known at a glance, also as an icon in the bar.
#include "desktop/paint/assembled.hpp"

#include <cmath>
#include <numbers>

namespace desktop {

namespace {

using namespace assembled;

// A leaf along a curve from a to d, thickest after its first third.
Part curl(Point a, Point b, Point c, Point d, float thick, Material material) {
    return {[=](Point p) {
                float distance = 9;
                for (float t = 0; t <= 1; t += .015f) {
                    const float u = 1 - t, i = u * u * u, j = 3 * u * u * t, k = 3 * u * t * t, l = t * t * t;
                    const Point at{i * a.x + j * b.x + k * c.x + l * d.x, i * a.y + j * b.y + k * c.y + l * d.y};
                    distance = std::min(distance,
                                        std::hypot(p.x - at.x, p.y - at.y) - thick * (.45f + 1.1f * std::sqrt(t) * u));
                }
                return distance;
            },
            material};
}

const Material can_tin{hex(0x3c7a4c), .6f};

// Bellied, with a long thin spout from which a drop falls.
Painter paint_oilcan(const Sheet& s) {
    const Material oil{hex(0xe8a828), .9f};
    Parts parts;
    add_line(parts, {{.5f, .1f}, {.86f, .04f}, {.94f, .36f}, {.78f, .66f}, {.56f, .72f}}, .055f, steel);
    add(parts, {rod({.1f, -.2f}, {-.8f, -.78f}, .09f, steel, .03f),
                plate({{-.02f, -.34f}, {.24f, -.34f}, {.58f, .3f}, {-.36f, .3f}}, can_tin, .03f),
                slab({.11f, .56f}, .56f, .3f, can_tin, .06f), slab({.11f, .28f}, .54f, .035f, brass),
                slab({.11f, .86f}, .6f, .06f, brass), slab({.11f, -.36f}, .17f, .07f, brass),
                disc({-.84f, -.5f}, .08f, oil), plate({{-.84f, -.7f}, {-.77f, -.52f}, {-.91f, -.52f}}, oil),
                disc({.11f, .57f}, .17f, oil), plate({{.11f, .26f}, {.26f, .5f}, {-.04f, .5f}}, oil)});
    return paint(s, parts);
}

// Another one on a wire, by which it hangs from a branch, with the spa's emblem on a cord from its spout.
Painter paint_hung_oilcan(const Sheet& s) {
    Parts parts;
    add_line(parts, {{.24f, -.18f}, {.44f, -.72f}, {.64f, -.18f}}, .022f, steel);
    add_line(parts, {{.7f, .18f}, {.9f, .14f}, {.95f, .34f}, {.86f, .54f}, {.72f, .58f}}, .04f, steel);
    add(parts, {ring({.44f, -.83f}, .11f, .03f, steel), rod({.44f, -.02f}, {-.48f, -.58f}, .07f, steel, .025f),
                plate({{.35f, -.14f}, {.53f, -.14f}, {.76f, .3f}, {.12f, .3f}}, can_tin, .03f),
                slab({.44f, .48f}, .36f, .2f, can_tin, .05f), slab({.44f, .29f}, .35f, .025f, brass),
                slab({.44f, .68f}, .39f, .045f, brass), slab({.44f, -.15f}, .12f, .05f, brass),
                rod({-.46f, -.56f}, {-.46f, -.2f}, .018f, brass)});
    for (const float x : {-.7f, -.46f, -.22f})
        parts.push_back(curl({x, .5f}, {x - .2f, .28f}, {x + .2f, .14f}, {x, -.16f}, .1f, red));
    add(parts, {curl({-.46f, .82f}, {-.72f, .84f}, {-.94f, .7f}, {-.9f, .42f}, .11f, red),
                curl({-.46f, .82f}, {-.2f, .84f}, {.02f, .7f}, {-.02f, .42f}, .11f, red)});
    return paint(s, parts);
}

// A wall lamp: a pleated shade, its bulb, and a chain to pull. broken=1 is dark and torn.
Painter paint_sconce(const Sheet& s) {
    const bool broken = s.words.on("broken");
    const Material metal = broken ? Material{hex(0x6a5c48), .3f} : brass;
    const Material cloth{hex(broken ? 0x8a8878 : 0xf6dc9c), .05f}, fold{hex(broken ? 0x6c6a5e : 0xdcae62), .05f};
    Parts parts;
    add(parts, {oval({0, .56f}, .24f, .36f, metal), disc({0, .78f}, .05f, iron), rod({0, .5f}, {0, .1f}, .07f, metal),
                disc({0, .5f}, .12f, metal), slab({0, .2f}, .16f, .07f, metal),
                disc({0, .06f}, .17f, {hex(broken ? 0x504c48 : 0xfffbe0), .9f})});
    Part shade = plate({{-.34f, -.92f}, {.34f, -.92f}, {.74f, -.02f}, {-.74f, -.02f}}, cloth, .02f);
    const auto rent = [](Point p) { return p.y + .66f - 2.4f * std::abs(p.x - .4f + .05f * std::sin(p.y * 24)); };
    if (broken) shade = cut(shade, rent);
    parts.push_back(shade);
    for (const float x : {-.75f, -.45f, -.15f, .15f, .45f, .75f})
        if (!broken || x < .2f) parts.push_back(rod({x * .34f, -.88f}, {x * .74f, -.06f}, .016f, fold));
    add(parts, {rod({-.35f, -.93f}, {.35f, -.93f}, .05f, metal),
                rod({-.75f, -.01f}, {broken ? .14f : .75f, -.01f}, .05f, metal)});
    if (broken) return paint(s, parts);
    for (float y = .1f; y < .6f; y += .1f) parts.push_back(disc({.46f, y}, .035f, brass));
    parts.push_back(disc({.46f, .66f}, .09f, brass));
    return paint(s, parts);
}

// The hotel's lily, or one of its three pieces: the middle leaf, the right one, the left one.
Painter paint_lily(const Sheet& s) {
    const int piece = static_cast<int>(s.words.number("piece", 0));
    const Material dark_gold{hex(0xa87828), .6f};
    const auto leaf = [](float middle_y, float half_h, float half_w) {
        const float r = (half_h * half_h + half_w * half_w) / (2 * half_w), off = r - half_w;
        return [=](Point p) { return std::hypot(std::abs(p.x) + off, p.y - middle_y) - r; };
    };
    Parts parts;
    const auto add_side = [&](float side) {
        add(parts,
            {curl({side * .16f, .32f}, {side * .16f, -.5f}, {side * .95f, -.95f}, {side * .78f, .06f}, .2f, gold),
             curl({side * .16f, .36f}, {side * .18f, .6f}, {side * .4f, .8f}, {side * .5f, .56f}, .12f, gold),
             slab({side * .24f, .34f}, .14f, .09f, dark_gold, .03f)});
    };
    if (piece == 0 || piece == 2) add_side(1);
    if (piece == 0 || piece == 3) add_side(-1);
    if (piece == 0 || piece == 1)
        add(parts, {{leaf(-.32f, .66f, .26f), gold},
                    {leaf(.62f, .36f, .13f), gold},
                    slab({0, .34f}, .14f, .09f, dark_gold, .03f),
                    rod({0, -.66f}, {0, .06f}, .02f, dark_gold)});
    if (piece > 1) magnify(parts, {piece == 2 ? .5f : -.5f, .06f}, .78f);
    return paint(s, parts);
}

// A cake of soap in its dish, with foam.
Painter paint_soap(const Sheet& s) {
    const Material pink{hex(0xf0b8b4), .5f}, foam{hex(0xf4f8fc), .9f}, dish{hex(0x5c94a4), .7f};
    return paint(s, {
                        plate({{-.94f, .36f}, {.94f, .36f}, {.66f, .7f}, {-.66f, .7f}}, dish, .04f),
                        slab({0, .14f}, .72f, .3f, pink, .16f),
                        oval({0, .1f}, .46f, .17f, {hex(0xd88c8c), .3f}),
                        oval({0, .12f}, .4f, .12f, pink),
                        disc({-.62f, -.2f}, .2f, foam),
                        disc({-.34f, -.32f}, .14f, foam),
                        disc({-.78f, .08f}, .13f, foam),
                        disc({.56f, -.2f}, .13f, foam),
                        disc({-.5f, -.62f}, .09f, foam),
                        disc({.3f, -.5f}, .07f, foam),
                    });
}

// The rescuers' spare key: a lifebelt for its bow.
Painter paint_rescue_key(const Sheet& s) {
    constexpr Point middle{0, -.5f};
    Parts parts{rod({0, 0}, {0, .9f}, .09f, steel), slab({.2f, .82f}, .16f, .07f, steel),
                slab({.17f, .58f}, .13f, .07f, steel), ring(middle, .32f, .15f, white)};
    parts.push_back(cut(ring(middle, .32f, .155f, red), [=](Point p) {
        return std::abs(p.x - middle.x) * std::abs(p.y - middle.y) > .028f ? 1.f : -1.f;
    }));
    return paint(s, parts, .5f);
}

// clang-format off
const Shapes shapes = {
    {"oilcan", paint_oilcan, Shape::Thing, 3},
    {"hung_oilcan", paint_hung_oilcan, Shape::Overlay, 3},  // only the sky is behind it
    {"sconce", paint_sconce, Shape::Thing, 3},          // broken=1
    {"lily", paint_lily, Shape::Thing, 3},              // piece=1 to 3
    {"soap", paint_soap, Shape::Thing, 3},
    {"rescue_key", paint_rescue_key, Shape::Thing, 3},
};
// clang-format on

}  // namespace

}  // namespace desktop
