// What is found, worked on and carried about in the ward and in the laboratory.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_drawer_pull(const Sheet& s) {
    // The plates lie behind the handle and the screws are added after it, so the three layers must
    // keep this order.
    Parts parts{disc({-1.5f, -.3f}, .45f, brass), disc({1.5f, -.3f}, .45f, brass)};
    // The points are joined one after another into a bar of even thickness; they mirror each other
    // about x = 0.
    add_line(parts, {{-1.5f, -.2f}, {-1.3f, .4f}, {-.7f, .65f}, {.7f, .65f}, {1.3f, .4f}, {1.5f, -.2f}}, .2f, brass);
    add(parts, {disc({-1.5f, -.35f}, .16f, iron), disc({1.5f, -.35f}, .16f, iron)});
    return paint(s, parts, 2);
}

Painter paint_scalpel(const Sheet& s) {
    // The blade is listed first, so the handle covers its base. The iron grip lies on the same
    // slant as the handle and on top of it.
    return paint(s, {plate({{.2f, -.3f}, {.92f, -.92f}, {.8f, -.52f}, {.56f, -.28f}, {.3f, -.2f}}, {hex(0xe4ecf4), .9f}),
                     rod({-.82f, .82f}, {.24f, -.24f}, .1f, steel, .06f), rod({-.3f, .3f}, {-.05f, .05f}, .095f, iron)});
}

Painter paint_bent_wire(const Sheet& s) {
    const int bends = static_cast<int>(s.words.number("bends", 0));
    // The wire's shape for each number of bends. The third and the fourth begin with the same
    // loop, which closes at (-.45, .3), and (.45, -.3) lies on the straight run of the third. The
    // wire thus seems to be bent further from one to the next; change the loop in both.
    const std::vector<Point> ways[] = {
        {{-.9f, .5f}, {-.7f, -.1f}, {-.35f, -.35f}, {-.15f, .05f}, {-.3f, .3f}, {-.45f, .05f}, {0, -.3f}, {.35f, .2f}, {.6f, .1f}, {.9f, -.5f}},
        {{-.92f, .6f}, {-.3f, .24f}, {.3f, -.2f}, {.92f, -.6f}},
        {{-.45f, .3f}, {-.62f, .14f}, {-.86f, .24f}, {-.9f, .5f}, {-.7f, .66f}, {-.48f, .56f}, {-.45f, .3f}, {.92f, -.6f}},
        {{-.45f, .3f}, {-.62f, .14f}, {-.86f, .24f}, {-.9f, .5f}, {-.7f, .66f}, {-.48f, .56f}, {-.45f, .3f}, {.45f, -.3f}, {.6f, -.2f}, {.62f, -.42f},
         {.8f, -.54f}, {.68f, -.76f}},
    };
    Parts parts;
    // The clamp keeps the index within the four shapes, whatever number is asked for: 7 gives the
    // last and -1 the first.
    add_line(parts, ways[std::clamp(bends, 0, 3)], .05f, copper);
    return paint(s, parts);
}

Painter paint_tied_rope(const Sheet& s) {
    const float knots = s.words.number("knots", 0);
    Parts parts;
    // Draws one turn of rope: a ring with short slanting strokes across it. Dividing the step by
    // the radius keeps the strokes about .19 apart on a turn of any size, so that large and small
    // ones look like the same rope.
    const auto twist = [&](Point middle, float radius) {
        parts.push_back(ring(middle, radius, .06f, hemp));
        for (float t = 0; t < 1; t += .03f / radius)
            parts.push_back(rod(around(middle, radius - .045f, t), around(middle, radius + .045f, t + .012f / radius), .008f, {hex(0x7c5c30), 0}));
    };
    // Without knots there are four large turns, each shifted a little sideways and down. Otherwise
    // there is one loop, wider from the second knot on, and two small turns set close together.
    if (knots == 0) for (const float x : {-.2f, -.07f, .07f, .2f}) twist({x, -.1f + x * .2f}, .64f);
    else twist({.25f, -.3f}, knots == 1 ? .4f : .58f), twist({-.55f, .6f}, .28f), twist({-.45f, .62f}, .28f);
    // The coil gets a loose end; a knotted rope gets the straight piece between its loop and the
    // small turns.
    add_line(parts, knots == 0 ? std::vector<Point>{{0, .5f}, {.3f, .8f}, {.8f, .86f}} : std::vector<Point>{{-.4f, .4f}, {.02f, .03f}}, .06f, hemp);
    // Two knots give two windings and three give four. Each lies .07 farther to the lower left,
    // across the straight piece, and so must come after it.
    for (float i = 0; knots > 1 && i < knots * 2 - 2; ++i)
        parts.push_back(rod({-.2f - i * .07f, .04f + i * .07f}, {-.02f - i * .07f, .22f + i * .07f}, .055f, hemp));
    return paint(s, parts);
}

Painter paint_glass_lens(const Sheet& s) {
    // The glass of .8 on a brass disc of .92 leaves a rim of .12. The white stroke on top is the
    // gleam.
    return paint(s, {disc({}, .92f, brass), disc({}, .8f, {hex(0xb0dcec), 1}), rod({-.5f, -.15f}, {-.2f, -.5f}, .06f, {hex(0xffffff), 1})});
}

Painter paint_dream_crystal(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0x78c8f0));
    // Three facets meet in the tip at (0, -.98), and all take their shade from the one colour: the
    // left is a little lighter, the right darker, and the middle, laid over both, is the
    // brightest. The brass foot covers their lower edge.
    return paint(s, {plate({{0, -.98f}, {-.42f, -.3f}, {-.3f, .7f}, {0, .7f}}, {c * 1.05f, .9f}), plate({{0, -.98f}, {.42f, -.3f}, {.3f, .7f}, {0, .7f}}, {c * .7f, .9f}),
                     plate({{0, -.98f}, {-.17f, -.22f}, {-.12f, .7f}, {.12f, .7f}, {.17f, -.22f}}, {c * 1.3f, 1}), slab({0, .78f}, .38f, .16f, brass, .06f)}, .5f);
}

Painter paint_sash_weight(const Sheet& s) {
    // The ring ends at -.36, close to the top of the weight, whose rounded plate comes later and
    // covers the join.
    return paint(s, {ring({0, -.62f}, .26f, .08f, iron), plate({{-.42f, -.34f}, {.42f, -.34f}, {.7f, .84f}, {-.7f, .84f}}, {hex(0x787c84), .5f}, .08f),
                     slab({0, .3f}, .3f, .2f, brass)}, .8f);
}

Painter paint_locket(const Sheet& s) {
    // The three words work independently: side picks the ground, holds what lies on it, and key
    // what is laid over both. Without side, or with an unknown one, the blue front is shown.
    const std::string side = s.words.word("side"), holds = s.words.word("holds");
    Parts parts{ring({0, -.84f}, .12f, .04f, brass), oval({0, .12f}, .7f, .86f, brass)};
    if (side == "open") parts.push_back(oval({0, .12f}, .6f, .76f, {hex(0x5c1c2c), 0}));
    else if (side == "back") add(parts, {oval({0, .12f}, .58f, .74f, {hex(0xb88c44), .8f}), disc({0, .02f}, .11f, dark), slab({0, .2f}, .05f, .18f, dark)});
    else {
        parts.push_back(oval({0, .12f}, .56f, .72f, {hex(0x2c4488), .9f}));
        add_line(parts, {{-.24f, -.2f}, {.24f, -.2f}, {-.24f, .44f}, {.24f, .44f}}, .055f, brass);
    }
    // The hair is a larger oval behind the face, so it shows all around it, and it lends its
    // colour to the shoulders as well. The face must come last.
    if (const Material hair{hex(0x4c3a2a), 0}; holds == "photo")
        add(parts, {slab({0, .12f}, .42f, .56f, paper, .03f), slab({0, .12f}, .35f, .49f, {hex(0x8c7858), 0}, .02f), oval({0, .06f}, .2f, .28f, hair),
                    oval({0, .5f}, .24f, .12f, hair), oval({0, .08f}, .13f, .18f, {hex(0xdcc8a0), 0})});
    if (holds == "paper") parts.push_back(plate({{-.3f, -.06f}, {.24f, -.18f}, {.3f, .28f}, {-.24f, .4f}}, paper, .02f));
    if (const std::string key = s.words.word("key"); !key.empty()) {
        // The key's shaft starts at (0, .06) in both cases. Its bow hangs below at first and lies
        // to the right once turned, about a quarter turn away; any word but turned leaves it
        // hanging.
        const Point bow = key == "turned" ? Point{.42f, .06f} : Point{0, .5f};
        const Material gold{hex(0xf8dc70), .9f};
        add(parts, {rod({0, .06f}, bow, .05f, gold), disc(bow, .17f, gold), disc(bow, .07f, dark)});
    }
    return paint(s, parts, .75f);
}

Painter paint_petrol_lighter(const Sheet& s) {
    const float open = s.words.number("open", 0), flame = s.words.number("flame", 0);
    Parts parts;
    // The tip rises with flame, from -.4 toward -.96: .5 puts it at -.68. The flame comes first,
    // so the burner hides its foot.
    if (flame > 0) add(parts, {rod({.02f, -.34f}, {.04f, -.4f - .56f * flame}, .17f, {hex(0xffa030), 0}, .01f),
                               rod({.02f, -.3f}, {.03f, -.34f - .3f * flame}, .09f, {hex(0xfff4b0), 0}, .01f)});
    // Burner and wheel are always drawn. A closed lid lies over them and hides them, while an open
    // one stands to the left, beyond the hinge; the lid must therefore follow them in the list.
    add(parts, {slab({.04f, -.04f}, .2f, .2f, steel), disc({.3f, -.08f}, .12f, iron), disc({-.04f, -.06f}, .035f, dark), disc({.1f, -.06f}, .035f, dark),
                slab({.08f, .54f}, .38f, .43f, brass, .08f), ring({.08f, .54f}, .17f, .025f, {hex(0x8c6428), .6f}),
                open > 0 ? slab({-.5f, -.2f}, .2f, .36f, brass, .08f) : slab({.08f, -.12f}, .38f, .22f, brass, .08f), disc({-.31f, .11f}, .07f, iron)});
    // The filler is a dark hole over the ring on the case, with its screw cap lying beside it.
    if (s.words.word("filler") == "open") add(parts, {disc({.08f, .54f}, .2f, dark), disc({-.52f, .8f}, .15f, {hex(0xc89040), .6f})});
    return paint(s, parts, .75f);
}

Painter paint_billfold(const Sheet& s) {
    const std::string clasp = s.words.word("clasp");
    const Material leather{hex(0x84482c), .35f}, lining{hex(0xa8703c), .2f};
    // The open wallet has a wider sheet and is finished here, so clasp has no effect on it. The
    // last two slabs on the right lie over each other to make a pocket.
    if (s.words.on("open"))
        return paint(s, {slab({}, 1.9f, .9f, leather, .14f), slab({-.95f, 0}, .8f, .76f, lining, .08f), slab({.95f, 0}, .8f, .76f, lining, .08f),
                         slab({.95f, .2f}, .8f, .56f, leather, .08f), slab({.95f, .45f}, .8f, .3f, lining, .08f)}, 1.95f);
    Parts parts{slab({}, 1.15f, .88f, leather, .14f), slab({}, 1.03f, .76f, {hex(0x985834), .35f}, .1f), slab({.6f, 0}, .6f, .3f, leather, .2f),
                disc({.4f, 0}, .24f, brass)};
    // Without the word only the round stud is shown. With missing, the clasp's outline appears as
    // a dark gap, and with any other word in brass. The outline is a small version of the one that
    // paint_clasp in the mountain's things draws, so the two should change together.
    if (!clasp.empty()) parts.push_back(plate({{.24f, -.16f}, {.56f, -.16f}, {.56f, .03f}, {.4f, .19f}, {.24f, .03f}}, clasp == "missing" ? dark : brass, .02f));
    // The stone sits on the brass and so comes after it.
    if (clasp == "in") parts.push_back(disc({.4f, .03f}, .055f, red));
    return paint(s, parts, 1.22f);
}

Painter paint_sleep_mask(const Sheet& s) {
    Parts parts;
    // The two straps mirror each other. They come before the mask, which covers their ends.
    add_line(parts, {{-.4f, -.3f}, {-.92f, -.45f}, {-.9f, .05f}, {-.45f, .15f}}, .05f, iron);
    add_line(parts, {{.4f, -.3f}, {.92f, -.45f}, {.9f, .05f}, {.45f, .15f}}, .05f, iron);
    // Seven rings, from .95 up to .41, each covering the upper edge of the one below it. The valve
    // added later hides where the hose begins.
    for (float y = .95f; y > .4f; y -= .09f) parts.push_back(oval({0, y}, .16f, .06f, iron));
    add(parts, {plate({{0, -.7f}, {.42f, .1f}, {.25f, .3f}, {-.25f, .3f}, {-.42f, .1f}}, {hex(0xa86c44), .4f}, .2f),
                plate({{0, -.55f}, {.3f, .08f}, {-.3f, .08f}}, {hex(0x9cd4dc), .9f}, .13f), disc({0, .26f}, .22f, brass), disc({0, .26f}, .12f, dark)});
    return paint(s, parts);
}

Painter paint_card_of_signs(const Sheet& s) {
    // A crescent: inside a circle of radius .44 and outside a second one of .38, whose centre is
    // shifted to the upper left. The larger of the two values is taken, so both conditions must
    // hold. It goes into the list as a part, like those the helpers make.
    const auto moon = [](Point p) { return std::max(std::hypot(p.x + .98f, p.y) - .44f, .38f - std::hypot(p.x + 1.17f, p.y + .12f)); };
    return paint(s, {slab({}, 1.46f, .92f, {hex(0xe8d8b0), 0}, .06f), {moon, ink}, ring({-.08f, -.36f}, .17f, .06f, ink),
                     rod({-.08f, -.18f}, {-.08f, .56f}, .055f, ink), rod({-.08f, .5f}, {.14f, .5f}, .055f, ink), rod({-.08f, .3f}, {.1f, .3f}, .055f, ink),
                     oval({.84f, 0}, .46f, .27f, ink), oval({.84f, 0}, .37f, .2f, linen), disc({.84f, 0}, .16f, ink)}, 1.5f);
}

Painter paint_broken_glasses(const Sheet& s) {
    const bool apart = s.words.on("apart");
    // Apart lifts the left half by .5. Its ring, its arm and its side of the bridge are all placed
    // from left.y and go up with it, while the right half stays and the bridge is drawn out
    // between them.
    const Point left{-1, apart ? -.3f : .2f}, right{1, .2f};
    Parts parts{rod({-1.68f, left.y - .1f}, {-1.7f, -.9f}, .035f, brass), rod({1.68f, .1f}, {1.7f, -.9f}, .035f, brass),
                rod({-.34f, left.y - .16f}, {0, left.y - .3f}, .045f, brass), rod({0, left.y - .3f}, {.34f, .04f}, .045f, brass), ring(left, .66f, .05f, brass),
                disc(right, .7f, brass), disc(right, .61f, {hex(0xa0c4d4), 1})};
    // Seven cracks run from one point off the lens's centre to its edge at .6. Each end has its
    // own seventh of the circle, and chance moves it on within that by up to .6 of its value, so
    // the gaps are uneven.
    for (int crack = 0; crack < 7; ++crack)
        parts.push_back(rod({1.15f, .3f}, around(right, .6f, (static_cast<float>(crack) + .6f * chance(crack, 4)) / 7), .018f, ink, .006f));
    // Radius .61 is what the ring leaves open, .66 less .05, so the glass fills it exactly.
    if (s.words.on("lens")) parts.push_back(disc(left, .61f, {hex(0xb0dcec), 1}));
    return paint(s, parts, 1.8f);
}

// The last value that a painter gives to paint has to match the shape of the sheet noted here. The
// billfold has two of them, because opening it doubles its width.
const Shapes shapes = {
    {"drawer_pull", paint_drawer_pull, Shape::Thing, 3},        // 2 : 1
    {"scalpel", paint_scalpel, Shape::Thing, 3},
    {"bent_wire", paint_bent_wire, Shape::Thing, 3},            // bends=0 (tangled) to 3 (a picklock)
    {"tied_rope", paint_tied_rope, Shape::Thing, 3},            // knots=0 (a coil) to 3 (a lasso)
    {"glass_lens", paint_glass_lens, Shape::Thing, 3},
    {"dream_crystal", paint_dream_crystal, Shape::Thing, 3},    // 1 : 2. colour=
    {"sash_weight", paint_sash_weight, Shape::Thing, 3},
    {"locket", paint_locket, Shape::Thing, 3},                  // 3 : 4. side=back|open holds=photo|paper key=in|turned
    {"petrol_lighter", paint_petrol_lighter, Shape::Thing, 3},  // 3 : 4. open=1 flame=0..1 filler=open
    {"billfold", paint_billfold, Shape::Thing, 3},              // 5 : 4; with open=1, 2 : 1. clasp=missing|in
    {"sleep_mask", paint_sleep_mask, Shape::Thing, 3},
    {"card_of_signs", paint_card_of_signs, Shape::Thing, 3},    // 3 : 2
    {"broken_glasses", paint_broken_glasses, Shape::Thing, 3},  // 9 : 5. lens=1 (the sound one is in) apart=1
};
// clang-format on

}  // namespace

}  // namespace desktop
