// What stands in the hall, the strange room, the cell and on the shore: amulets, figures, vessels, a wreck.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_amulet(const Sheet& s) {
    const std::string sign = s.words.word("sign", "mountain");
    // The gold disc shows as a rim around the coloured one; the sign goes on top.
    Parts parts{disc({}, .96f, gold), disc({}, .78f, {hex(sign == "clown" ? 0x5a3a78 : sign == "key" ? 0x7a2c28 : sign == "cog" ? 0x2c5a48 : 0x34548a), .6f})};
    if (sign == "clown")
        add(parts, {disc({-.46f, -.1f}, .22f, red), disc({.46f, -.1f}, .22f, red), disc({0, .1f}, .46f, white),
                    plate({{-.24f, -.3f}, {0, -.72f}, {.24f, -.3f}}, gold), disc({-.17f, -.04f}, .06f, dark), disc({.17f, -.04f}, .06f, dark),
                    oval({0, .36f}, .22f, .08f, red), disc({0, .13f}, .11f, red)});
    else if (sign == "key")
        add(parts, {rod({0, -.2f}, {0, .6f}, .07f, gold), ring({0, -.38f}, .21f, .07f, gold), slab({.16f, .28f}, .14f, .06f, gold), slab({.18f, .5f}, .16f, .06f, gold)});
    else if (sign == "cog") {
        // Eight teeth; 0.125 is exact in binary, so the sum reaches 1 without a ninth. The disc
        // added next covers where they meet.
        for (float at = 0; at < 1; at += .125f) parts.push_back(rod({}, around({}, .56f, at), .1f, white));
        add(parts, {disc({}, .44f, white), slab({}, .14f, .14f, dark)});
    } else
        add(parts, {plate({{-.02f, .45f}, {.32f, -.2f}, {.62f, .45f}}, {hex(0x8890a0), .3f}), plate({{-.62f, .45f}, {-.14f, -.56f}, {.36f, .45f}}, {hex(0xa8b0bc), .3f}),
                    plate({{-.32f, -.18f}, {-.14f, -.56f}, {.05f, -.18f}, {-.14f, -.26f}}, white)});
    // The other half has broken off, and this one lies in the middle. Each badge has its own break, so that halves of
    // two do not pass for one.
    if (const float half = s.words.number("half", 0); half > 0) {
        // As a share of a full turn: the mountain breaks upright, the key diagonally, the others
        // level. `gone` is the side of the break that is taken away; any positive number but 1
        // takes the second.
        const float aslant = sign == "mountain" ? .25f : sign == "key" ? .125f : 0, gone = half == 1 ? 1 : -1;
        const Point along = around({}, 1, .25f + aslant), across = around({}, 1, .5f + aslant);
        std::vector<Point> other;
        // Drawn for a level break and then turned by `along` and `across`. The jagged edge is the
        // same for either half, and only the far corners change sides, so the two halves fit
        // together.
        for (const Point p : std::initializer_list<Point>{{-1, .06f}, {-.4f, -.1f}, {0, .1f}, {.4f, -.1f}, {1, .06f}, {1, gone}, {-1, gone}})
            other.push_back({p.x * along.x + p.y * across.x, p.x * along.y + p.y * across.y});
        // Must come after the sign, for it blots out what lies beneath it.
        parts.push_back(plate(other, nothing));
        const Point moved{across.x * gone * .44f, across.y * gone * .44f};
        // What remains reaches from the break to 0.96, so a shift of 0.44 towards the missing side
        // roughly centres it. The blank plate has to move along with the rest. The old function is
        // captured by value, since the assignment replaces it.
        for (Part& part : parts) part.distance = [whole = part.distance, moved](Point p) { return whole({p.x - moved.x, p.y - moved.y}); };
    }
    return paint(s, parts);
}

Painter paint_statuette(const Sheet& s) {
    const Material stone{s.words.on("dark") ? hex(0x5a5478) : hex(0xf0e8d8), .6f};
    Parts parts;
    // Three feathers a side, the lower ones shorter, added before the body so that it covers their
    // roots. The topmost reaches 0.61 sideways, within the 0.65 given to paint.
    for (const float side : {-1.f, 1.f})
        for (const float i : {0.f, 1.f, 2.f})
            parts.push_back(rod({side * .1f, -.3f}, {side * (.56f - .07f * i), -.8f + .3f * i}, .12f, {stone.colour * .85f, .5f}, .05f));
    // The two rods that mirror each other are forearms, crossed on the breast at about y = -0.2.
    add(parts, {plate({{-.15f, -.42f}, {.15f, -.42f}, {.12f, 0}, {.22f, .72f}, {-.22f, .72f}, {-.12f, 0}}, stone, .04f), disc({0, -.66f}, .16f, stone),
                rod({-.17f, -.38f}, {.08f, -.12f}, .055f, stone), rod({.17f, -.38f}, {-.08f, -.12f}, .055f, stone),
                slab({0, .86f}, .36f, .12f, gold, .04f)});
    return paint(s, parts, .65f);
}

Painter paint_doctor(const Sheet& s) {
    const Material skin{hex(0xe0b090), .4f};
    // Painted from back to front: the coat over the tops of the legs, the cap over the head, the
    // red cross over the coat.
    return paint(s, {
        rod({-.11f, .4f}, {-.11f, .78f}, .085f, dark), rod({.11f, .4f}, {.11f, .78f}, .085f, dark), slab({0, .88f}, .38f, .1f, gold, .04f),
        plate({{-.22f, -.42f}, {.22f, -.42f}, {.26f, .42f}, {-.26f, .42f}}, white, .04f), rod({-.28f, -.36f}, {-.36f, .1f}, .075f, white),
        rod({.28f, -.36f}, {.36f, .1f}, .075f, white), disc({0, -.68f}, .2f, skin), slab({0, -.86f}, .19f, .09f, white, .04f),
        slab({0, -.16f}, .14f, .045f, red), slab({0, -.16f}, .045f, .14f, red), disc({-.07f, -.68f}, .03f, dark), disc({.07f, -.68f}, .03f, dark),
    }, .5f);
}

Painter paint_dreamcatcher(const Sheet& s) {
    constexpr Point middle{0, -.38f};
    Parts parts{rod({0, -1}, {0, -.8f}, .008f, twine)};
    // Each thread joins a point of the ring to the fourth one after it out of nine. Together they
    // leave a round opening of about 0.07 in the middle, into which the bead of 0.05 fits.
    for (float i = 0; i < 9; ++i) parts.push_back(rod(around(middle, .42f, i / 9), around(middle, .42f, (i + 4) / 9), .008f, twine));
    // The middle feather hangs lower. The threads start on the ring, which at x = 0.3 is higher
    // than at its lowest point, hence -0.08 against 0.04.
    for (const float x : {-.3f, 0.f, .3f}) {
        const float end = x == 0 ? .92f : .7f;
        add(parts, {rod({x, x == 0 ? .04f : -.08f}, {x, end - .4f}, .008f, twine), oval({x, end - .2f}, .075f, .25f, {hex(x == 0 ? 0x58a8b8 : 0xe8d8c0), .1f}),
                    disc({x, end - .5f}, .04f, red)});
    }
    // The ring follows the threads to cover their ends.
    add(parts, {ring(middle, .43f, .035f, wood), disc(middle, .05f, {hex(0x58a8b8), .8f})});
    return paint(s, parts, .5f);
}

// Hot water glows, and steams from the neck.
Painter paint_flask(const Sheet& s) {
    // Hot water implies a full flask.
    const bool hot = s.words.on("hot"), full = hot || s.words.on("full");
    // A hot flask is made smaller to leave room for the steam: its lip tops out at y = -0.58
    // instead of -0.92. The belly shrinks and sinks by the same 0.05, so its bottom stays at 0.96.
    const float lower = hot ? .1f : 0, neck = hot ? .3f : .42f;
    const Material glass{hex(0xcce4e8, .8f), 1}, water{hex(hot ? 0x78c4ec : 0x58a8d0), .9f}, steam{hex(0xf8f4f0, .85f), 0};
    Parts parts{slab({0, -.03f + lower - neck}, .16f, neck, glass), disc({0, .38f + lower / 2}, .58f - lower / 2, glass),
                slab({0, -.02f + lower - 2 * neck}, .23f, .06f, glass, .05f)};
    // A circle 0.08 smaller than the belly, which leaves the glass showing around it, cut off
    // level at y = 0.1, or 0.15 when hot.
    if (full) parts.push_back({[=](Point p) { return std::max(std::hypot(p.x, p.y - .38f - lower / 2) - .5f + lower / 2, .1f + lower / 2 - p.y); }, water});
    if (hot) {
        for (const Point bubble : {Point{-.2f, .5f}, {.12f, .3f}, {.2f, .62f}}) parts.push_back(disc(bubble, .06f, {hex(0xf0fcff), .9f}));
        for (const float x : {-.2f, 0.f, .2f}) add_line(parts, {{x, -.62f}, {x + .08f, -.72f}, {x - .02f, -.84f}, {x + .06f, -.96f}}, .035f, steam);
    }
    return paint(s, parts, .6f);
}

Painter paint_clam(const Sheet& s) {
    const Material shell{hex(0xf0c8b0), .5f};
    const bool open = s.words.on("open");
    const Point hinge{0, open ? .3f : .72f};
    Parts parts;
    // From the outside in, so that the middle rib lies on top and the overlaps match left and
    // right. The ribs widen to 0.18 at the ends, which are at most about 0.3 apart, so they merge
    // into a scalloped edge.
    for (const float at : {-.13f, .13f, -.085f, .085f, -.043f, .043f, 0.f})
        parts.push_back(rod(hinge, around(hinge, open ? 1.05f : 1.1f, at), .06f, open ? Material{hex(0xc8a0b0), .8f} : shell, .18f));
    if (open) add(parts, {oval({0, .6f}, .92f, .36f, shell), oval({0, .54f}, .76f, .24f, {hex(0xe8e0f0), .9f})});
    else parts.push_back(slab({0, .78f}, .32f, .14f, shell, .06f));
    return paint(s, parts);
}

Painter paint_urn(const Sheet& s) {
    const Material glaze{hex(0xd8e4ec), .9f}, blue{hex(0x3c64a4), .8f};
    // The belly covers the lower end of the neck and the top of the foot.
    return paint(s, {
        slab({0, .88f}, .3f, .1f, blue), plate({{-.34f, -.92f}, {.34f, -.92f}, {.16f, -.4f}, {-.16f, -.4f}}, glaze, .03f), oval({0, .2f}, .56f, .66f, glaze),
        slab({0, .1f}, .55f, .09f, blue), oval({0, -.9f}, .36f, .07f, blue),
    }, .6f);
}

Painter paint_mast(const Sheet& s) {
    // The mast and the boom come after the sail, to cover its edges.
    return paint(s, {
        plate({{-.2f, -.92f}, {.08f, -.45f}, {.33f, .42f}, {-.2f, .56f}}, white), plate({{-.2f, -.3f}, {.13f, -.26f}, {.21f, .02f}, {-.2f, .02f}}, red),
        rod({-.22f, .97f}, {-.2f, -.97f}, .035f, wood, .02f), rod({-.21f, .5f}, {.35f, .42f}, .02f, dark),
    }, .38f);
}

Painter paint_paddle(const Sheet& s) {
    return paint(s, {
        rod({0, -.9f}, {0, .4f}, .04f, wood), rod({-.1f, -.93f}, {.1f, -.93f}, .045f, wood), rod({0, .25f}, {0, .78f}, .06f, wood, .2f), slab({0, .68f}, .18f, .05f, red),
    }, .22f);
}

// A boat on its side, with a broken mast.
Painter paint_wreck(const Sheet& s) {
    Parts parts{rod({-.1f, .3f}, {.3f, -.92f}, .06f, {hex(0x6a5440), 0}, .04f), plate({{.24f, -.8f}, {.85f, -.3f}, {.55f, -.36f}, {.5f, -.1f}, {.12f, -.32f}}, {hex(0xc0b49c), 0})};
    // These timbers come before the planks, so they show only where the planks have broken away.
    for (const float x : {.75f, 1.f, 1.25f}) parts.push_back(rod({x - .1f, .9f}, {x + .12f, .1f + x * .12f}, .05f, {hex(0x5a4634), 0}, .03f));
    // From the lowest plank up, so that each laps over the one below: they are 0.23 apart and 0.24
    // high at the left.
    for (int i = 4; i >= 0; --i) {
        // The left end recedes with the square of i, which curves the hull. The lower corner below
        // follows it: for i = 1 it is at -1.30, and the next plank begins at -1.31.
        const float y = -.22f + .23f * static_cast<float>(i), left = -1.42f + .028f * static_cast<float>(i * i), right = .55f + .17f * static_cast<float>(i) + .2f * chance(i, 3);
        parts.push_back(plate({{left, y}, {right, y * .6f + .36f}, {right - .12f, y * .6f + .52f}, {left + .03f * static_cast<float>(2 * i + 1), y + .24f}},
                              {i == 0 ? hex(0x4a7c88) : hex(0x8a6c4c) * (1 - .07f * static_cast<float>(i)), .05f}));
    }
    add(parts, {oval({.1f, .56f}, .26f, .16f, dark), ring({-.9f, .22f}, .11f, .035f, gold)});
    for (const float x : {-.75f, -.1f, .6f, 1.15f})  // the sand has drifted over its foot
        parts.push_back(oval({x, .9f}, .55f, .09f, {hex(0x6c5a5a), 0}));
    return paint(s, parts, 1.5f);
}

// Seen along its length; `out` is how far it has been run out.
Painter paint_footbridge(const Sheet& s) {
    const float out = s.words.number("out", 1), w = s.w / s.h;
    // Perspective: everything shrinks by 1 + 2.4 * far. The near end lies at y = 0.95 and the far
    // end, at 1, at -0.6; a bridge without end would approach -1.25, above the sheet.
    const auto y_at = [](float far) { return -1.25f + 2.2f / (1 + far * 2.4f); };
    const auto half_at = [&](float far) { return w * .92f / (1 + far * 2.4f); };
    Parts parts;
    // From the far end to the near one, in steps of 0.05 with boards of 0.042, which leaves gaps.
    // The limit of 0.01 keeps a rounding remainder from adding one more board at the end. With
    // `out` at 0 there are no boards, just the posts.
    for (float far = out; far > .01f; far -= .05f) {
        const float near = far - .042f;
        parts.push_back(plate({{-half_at(far), y_at(far)}, {half_at(far), y_at(far)}, {half_at(near), y_at(near)}, {-half_at(near), y_at(near)}},
                              {wood.colour * (.8f + .3f * chance(static_cast<int>(far * 100), 1)), .1f}));
    }
    for (const float side : {-1.f, 1.f}) {
        // The height shrinks by the same factor as the width, so the tops of the posts lie on one
        // straight line and a single rod serves as the rope past the middle post.
        const auto top = [&](float far) { return Point{side * half_at(far), y_at(far) - .9f / (1 + far * 2.4f)}; };
        for (const float far : {out, out / 2, 0.f}) parts.push_back(rod({side * half_at(far), y_at(far)}, top(far), .05f / (1 + far * 2), wood));
        parts.push_back(rod(top(0), top(out), .022f, twine, .01f));
    }
    return paint(s, parts, w);
}

const Shapes shapes = {
    {"amulet", paint_amulet, Shape::Thing, 3},          // sign=mountain|clown|key|cog half=1|2
    {"morpheus", paint_statuette, Shape::Thing, 3},     // a winged statuette. dark=1
    {"doctor", paint_doctor, Shape::Thing, 3},          // a figurine
    {"dreamcatcher", paint_dreamcatcher, Shape::Thing, 3},
    {"round_flask", paint_flask, Shape::Thing, 3},      // full=1 hot=1
    {"clam", paint_clam, Shape::Thing, 3},              // open=1
    {"urn", paint_urn, Shape::Thing, 3},
    {"surfmast", paint_mast, Shape::Thing, 3},
    {"paddle", paint_paddle, Shape::Thing, 3},
    {"wreck", paint_wreck, Shape::Thing, 2},            // 3 : 2
    {"footbridge", paint_footbridge, Shape::Thing, 2},  // out=0..1
};
// clang-format on

}  // namespace

}  // namespace desktop
