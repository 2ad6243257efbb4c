// What lies about in the bent ward, where the picture font has nothing like it.
#include "desktop/paint/assembled.hpp"
#include "desktop/paint/round.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// The .4 makes it translucent, so what lies behind the jar shows through.
const Material glass{hex(0xb8e4e8, .4f), 1};

// Brings that point into the middle, enlarged, and turned clockwise.
Parts brought_near(Parts parts, Point middle, float scale, float turns = 0) {
    // This is the way back: a point of the picture is turned and shrunk to find the place in the
    // original. Hence the division, and scale must not be 0. At scale 2 without a turn, (.5, 0)
    // looks up the place .25 to the right of middle.
    const float angle = turns * 2 * pi, c = std::cos(angle) / scale, s = std::sin(angle) / scale;
    // The old distance function is copied into the new one before being replaced. Its result is
    // multiplied by scale, since a distance measured in the shrunken original is too short by that
    // factor, and edges would otherwise be misjudged. The parts came by value, so the caller's
    // stay as they were.
    for (Part& part : parts)
        part.distance = [=, whole = part.distance](Point p) {
            return whole({middle.x + p.x * c + p.y * s, middle.y - p.x * s + p.y * c}) * scale;
        };
    return parts;
}

// clang-format off
Painter paint_walking_stick(const Sheet& s) {
    Parts handle;
    // The crook is made of eight short rods, each beginning where the last one ended. Turns count
    // clockwise from the top: .25 is (0, -.72), where the straight piece joins, and the last rod
    // ends at -.35, about (-.326, -.614), under the brass knob.
    for (float i = 0; i < 8; ++i)
        handle.push_back(rod(around({-.18f, -.72f}, .18f, .25f - i * .075f), around({-.18f, -.72f}, .18f, .175f - i * .075f), .05f, steel));
    add(handle, {rod({0, -.72f}, {0, -.5f}, .05f, steel), slab({0, -.48f}, .07f, .035f, brass), disc({-.325f, -.61f}, .065f, brass)});
    const Material bamboo{hex(0xe0c078), .6f};
    Parts shaft{rod({0, -.45f}, {0, .92f}, .05f, bamboo, .04f), slab({0, .92f}, .05f, .06f, steel)};
    for (const float y : {-.43f, -.1f, .24f, .58f}) shaft.push_back(slab({0, y}, .06f, .022f, oak));
    // Three ways to go: "handle" and "length" return pictures of their own, no word gives the
    // whole stick, and any other word, such as "shaft", the shaft without its handle.
    const std::string part = s.words.word("part");
    if (part == "handle") return paint(s, brought_near(handle, {-.16f, -.7f}, 3.7f));
    if (part == "length")
        return paint(s, {slab({}, .17f, .86f, bamboo, .08f), slab({0, -.74f}, .23f, .07f, oak), slab({0, .06f}, .22f, .05f, oak), slab({0, .88f}, .11f, .1f, steel)}, .26f);
    if (part.empty()) add(shaft, handle);
    // Half way along what is shown: the shaft alone runs from about -.45 to .98, which puts its
    // middle near .26.
    const Point middle{0, part.empty() ? 0 : .26f};
    // A tall sheet takes the stick upright and unturned, so neither the middle nor the enlargement
    // matters there.
    if (s.h > 1.5f * s.w) return paint(s, shaft, .4f);
    // An eighth of a turn lays it along the diagonal, which has room for more length. The shaft
    // alone is shorter and can be enlarged further.
    return paint(s, brought_near(shaft, middle, part.empty() ? 1.15f : 1.75f, .125f));
}

Painter paint_corked_jar(const Sheet& s) {
    const Material cork{hex(0xc8985c), 0};
    Parts parts{slab({0, .44f}, .48f, .54f, glass, .2f), slab({0, -.14f}, .38f, .07f, {hex(0xd0f0f0, .7f), 1}, .05f)};
    // Raises screw and cork together. At .25 the top of the screw's handle comes to -.68 - .25 -
    // .06 = -.99, so more would leave the sheet.
    const float pulled = s.words.number("pulled", 0);
    // The screw goes before the cork, which then hides its lower end: the rod begins at -.3,
    // within the cork's -.4 to -.14.
    if (s.words.on("screw")) add(parts, {rod({0, -.3f - pulled}, {0, -.68f - pulled}, .03f, steel), rod({-.24f, -.68f - pulled}, {.24f, -.68f - pulled}, .06f, oak)});
    if (s.words.on("cork")) parts.push_back(plate({{-.34f, -.4f - pulled}, {.34f, -.4f - pulled}, {.29f, -.14f - pulled}, {-.29f, -.14f - pulled}}, cork, .02f));
    return paint(s, parts, .55f);
}

// As it lies around the bar of the saw.
Parts saw_chain() {
    // A solid band at first; the last rod of this function takes out its inside and leaves a loop.
    Parts parts{rod({-.2f, .2f}, {1.66f, .2f}, .3f, steel, .27f)};
    // Eleven teeth on each side. Their tips lean to the left above and to the right below, as the
    // links of a loop running round the bar would.
    for (float x = -.1f; x < 1.7f; x += .17f)
        for (const float side : {-1.f, 1.f})
            parts.push_back(plate({{x, .2f + side * .24f}, {x + .13f, .2f + side * .24f}, {x + .065f + side * .06f, .2f + side * .41f}}, steel));
    // Exactly the size of the bar in paint_chainsaw, so the two fit without a gap. The teeth begin
    // .24 from the middle line and aren't touched by this cut of .21.
    parts.push_back(rod({-.2f, .2f}, {1.66f, .2f}, .21f, nothing, .18f));
    return parts;
}

// Kept at its own size, moved to the middle and turned an eighth counterclockwise.
Painter paint_saw_chain(const Sheet& s) { return paint(s, brought_near(saw_chain(), {.72f, .2f}, 1, -.125f)); }

Painter paint_chainsaw(const Sheet& s) {
    const std::string with = s.words.word("parts", "body,chain");
    const Material orange{hex(0xd8742c), .6f};
    Parts parts;
    // The slab of nothing wipes out the rear end of the chain, which would lie inside the housing.
    // It must come before the body is added, or it would cut a hole into that. Both steps depend
    // on the condition, being joined by a comma.
    if (with.find("chain") != with.npos) add(parts, saw_chain()), parts.push_back(slab({-.6f, .2f}, .5f, .5f, nothing));
    if (with.find("body") != with.npos)
        add(parts, {rod({-.2f, .2f}, {1.66f, .2f}, .21f, steel, .18f), disc({1.62f, .2f}, .05f, iron), rod({.3f, .2f}, {1.2f, .2f}, .025f, iron),
                    rod({-1.3f, -.2f}, {-1.88f, .1f}, .08f, dark), rod({-1.88f, .1f}, {-1.84f, .54f}, .08f, dark), rod({-1.84f, .54f}, {-1.3f, .58f}, .08f, dark),
                    rod({-.3f, -.3f}, {-.18f, -.84f}, .07f, dark), rod({-.18f, -.84f}, {-.62f, -.84f}, .07f, dark), rod({-.62f, -.84f}, {-.66f, -.3f}, .07f, dark),
                    slab({-1.1f, -.42f}, .13f, .1f, iron), slab({-.76f, .14f}, .66f, .52f, orange, .2f), slab({-.76f, .6f}, .62f, .08f, iron),
                    disc({-.8f, .14f}, .32f, iron), ring({-.8f, .14f}, .2f, .02f, dark), disc({-.8f, .14f}, .08f, brass),
                    disc({-.26f, .1f}, .045f, steel), disc({-.26f, .3f}, .045f, steel)});
    return paint(s, parts, 2);
}

Painter paint_tank_cap(const Sheet& s) {
    // The closed cap is a picture of its own; what follows is the open neck with the cap hanging
    // beside it on a strap.
    if (!s.words.on("open")) return paint(s, {slab({0, .5f}, .56f, .3f, red, .12f), slab({0, .14f}, .14f, .2f, red, .06f)});
    return paint(s, {oval({0, .66f}, .44f, .18f, steel), oval({0, .64f}, .32f, .1f, dark), rod({-.4f, .66f}, {-.7f, .3f}, .03f, steel),
                     plate({{-.94f, .3f}, {-.5f, -.6f}, {-.14f, -.42f}, {-.58f, .48f}}, red, .04f)});
}

Painter paint_start_cord(const Sheet& s) {
    // The grip rises from -.1 to -.8 while the cord's lower end stays at .95, so pulling lengthens
    // the cord.
    const float y = -.1f - .7f * s.words.number("pulled", 0);
    return paint(s, {rod({0, .95f}, {0, y}, .04f, paper), rod({-.36f, y}, {.36f, y}, .13f, {hex(0xe8d048), .5f})}, .5f);
}

Painter paint_funnel(const Sheet& s) {
    // Painted from back to front: the cone overlaps the top of the spout, and the dark oval within
    // the rim turns the flat cone into an open one.
    return paint(s, {ring({.74f, -.42f}, .17f, .04f, iron), plate({{-.14f, .1f}, {.14f, .1f}, {.07f, .94f}, {-.07f, .86f}}, steel),
                     plate({{-.74f, -.66f}, {.74f, -.66f}, {.14f, .16f}, {-.14f, .16f}}, steel, .02f), oval({0, -.68f}, .78f, .2f, steel), oval({0, -.68f}, .68f, .13f, iron)});
}

// Everything is measured in size, so the box can be scaled freely. Its needle points down to the
// left: from (.14, .27) at .09 the tip comes to about (.07, .47), which is on the record of the
// gramophone.
Parts soundbox(Point at, float size) {
    return {rod(at, {at.x - size * .8f, at.y + size * 2.2f}, size * .14f, steel, size * .03f), disc(at, size, brass), disc(at, size * .66f, paper), disc(at, size * .2f, dark)};
}

Painter paint_gramophone(const Sheet& s) {
    Parts parts{rod({.5f, .44f}, {.56f, .02f}, .06f, brass), rod({.56f, .02f}, {.3f, -.26f}, .06f, brass, .1f),
                plate({{.36f, -.34f}, {.26f, -.16f}, {-.5f, .02f}, {-.2f, -.92f}}, brass, .02f), disc({-.34f, -.46f}, .5f, brass)};
    // The ribs start from the dark throat, which lies a little off the middle of the horn, and end
    // evenly spread near its rim. That makes the flat disc look deep and turned aside.
    for (float i = 0; i < 8; ++i) parts.push_back(rod({-.26f, -.42f}, around({-.34f, -.46f}, .48f, i / 8), .012f, oak));
    add(parts, {disc({-.26f, -.42f}, .15f, dark), slab({0, .76f}, .64f, .2f, oak), slab({0, .94f}, .7f, .045f, oak), slab({0, .56f}, .7f, .04f, oak),
                oval({-.08f, .49f}, .52f, .07f, {hex(0x242428), 1}), oval({-.08f, .48f}, .13f, .025f, red), slab({0, .76f}, .16f, .06f, brass),
                rod({.52f, .26f}, {.16f, .26f}, .035f, steel), rod({.66f, .76f}, {.82f, .76f}, .025f, steel), rod({.82f, .76f}, {.82f, .6f}, .035f, steel)});
    if (s.words.on("needle")) add(parts, soundbox({.14f, .27f}, .09f));
    return paint(s, parts, .9f);
}

// Far larger than life beside its clamp, or it would not be seen to be a needle.
// Stuck through its card, on which a record is printed.
Painter paint_gramophone_needle(const Sheet& s) {
    // The needle is added after the card and its print so that it lies across both, tapering from
    // .065 at the brass head to .012 at the point.
    return paint(s, {slab({0, 0}, .68f, .86f, ivory, .06f), disc({0, -.2f}, .5f, dark), ring({0, -.2f}, .36f, .012f, iron), disc({0, -.2f}, .17f, red), disc({0, -.2f}, .03f, ivory),
                     slab({0, .56f}, .46f, .025f, dark), slab({0, .68f}, .34f, .025f, dark),
                     rod({.62f, -.8f}, {-.5f, .42f}, .065f, steel, .012f), disc({.64f, -.82f}, .11f, brass)}, .9f);
}

Painter paint_glass_shard(const Sheet& s) {
    return paint(s, {plate({{-.6f, .8f}, {-.4f, .1f}, {.56f, -.94f}, {.3f, .2f}, {.44f, .56f}}, {hex(0xb8e8f0, .92f), 1}), rod({-.3f, .5f}, {.3f, -.5f}, .025f, {hex(0xffffff), 1})}, .7f);
}

Painter paint_pruners(const Sheet& s) {
    const Material green{hex(0x3f8f4a), .6f};
    // The blades cross at the pivot, whose two discs are added last to cover the crossing. The
    // whole is then turned a tenth of a turn.
    return paint(s, brought_near({
        rod({0, -.2f}, {-.36f, .3f}, .08f, steel), rod({0, -.2f}, {.36f, .3f}, .08f, steel), rod({-.26f, .34f}, {.26f, .34f}, .035f, brass),
        rod({-.32f, .22f}, {-.34f, .92f}, .12f, green, .09f), rod({.32f, .22f}, {.34f, .92f}, .12f, green, .09f),
        plate({{0, -.2f}, {.26f, -.44f}, {.3f, -.72f}, {.16f, -.9f}, {.16f, -.6f}}, iron, .03f),
        plate({{.04f, -.2f}, {-.3f, -.36f}, {-.36f, -.7f}, {-.06f, -1}, {-.08f, -.6f}}, steel, .02f), disc({0, -.24f}, .15f, steel), disc({0, -.24f}, .06f, dark),
    }, {}, 1.05f, .1f));
}

// The teeth are of one size on every gear, so that those which mesh look it. The picture is 12 pixels wider than the circle they meet on.
Painter paint_mesh_gear(const Sheet& s) {
    // Sizes in pixels become fractions of half the sheet, which must be more than 6 high. At a
    // height of 108, half is 54, the meeting circle .889, the teeth round(48 / 3.4) = 14 and their
    // depth .102, which together stay just below 1.
    const float half = s.h / 2, pitch = 1 - 6 / half, teeth = std::round((half - 6) / 3.4f), depth = 5.5f / half;
    const Material metal{s.words.colour("colour", brass.colour), s.words.on("flat") ? 0 : .7f};
    // The edge swings about the meeting circle, and clamping the cosine flattens crests and gaps.
    // The number of teeth has to be whole, or the edge would jump on the left, where atan2 goes
    // from pi to -pi.
    Parts parts{{[=](Point p) { return std::hypot(p.x, p.y) - pitch - depth * std::clamp(1.8f * std::cos(teeth * std::atan2(p.y, p.x)), -1.f, 1.f); }, metal}};
    // Five holes, cut before the hub is added.
    for (float i = 0; i < 5; ++i) parts.push_back(disc(around({}, pitch * .5f, i / 5), pitch * .18f, nothing));
    parts.push_back(disc({}, 7 / half, s.words.on("flat") ? metal : steel));
    return paint(s, parts);
}

Painter paint_turning_knob(const Sheet& s) {
    // 0 is the whole knob, 1 the cross with a square hole where the middle belongs, and 2 that
    // middle alone and much enlarged.
    const float piece = s.words.number("piece", 0);
    Parts parts;
    // The added eighth of a turn sets the four arms on the diagonals.
    if (piece != 2)
        for (float i = 0; i < 4; ++i) add(parts, {rod({}, around({}, .7f, i / 4 + .125f), .12f, brass), disc(around({}, .74f, i / 4 + .125f), .22f, brass)});
    if (piece == 1) add(parts, {disc({}, .3f, brass), slab({}, .14f, .14f, nothing)});
    else add(parts, brought_near({slab({}, .3f, .3f, iron, .08f), disc({}, .24f, red), slab({}, .08f, .08f, steel)}, {}, piece == 2 ? 2.6f : 1.1f));
    return paint(s, parts);
}

Painter paint_doctors_bag(const Sheet& s) {
    const Material leather{hex(0x5c3428), .4f};
    Parts parts;
    // These lie behind the front of the bag, so they are added before it: the lining when open,
    // else the handle, whose lower part the front covers.
    if (s.words.on("open")) add(parts, {slab({0, -.42f}, .98f, .3f, brass, .12f), slab({0, -.4f}, .9f, .24f, {hex(0x701c24), 0}, .1f)});
    else parts.push_back(ring({0, -.46f}, .32f, .06f, leather));
    // The front begins lower when the bag is open, so that the lining, from -.64 to -.16, can be
    // seen above it. The brass bar follows the same edge.
    const float top = s.words.on("open") ? -.1f : -.34f;
    add(parts, {plate({{-.86f, top}, {.86f, top}, {1.1f, .5f}, {1.06f, .84f}, {-1.06f, .84f}, {-1.1f, .5f}}, leather, .12f), rod({-.94f, top - .06f}, {.94f, top - .06f}, .055f, brass),
                slab({0, .36f}, .5f, .32f, iron, .08f), disc({-.2f, .4f}, .17f, brass), disc({.06f, .28f}, .11f, steel), disc({.27f, .42f}, .13f, brass)});
    return paint(s, parts, 1.25f);
}

// Two warped leaves with a chain between them. They fill the sheet.
Painter paint_closet_doors(const Sheet& s) {
    const float open = s.words.number("open", 0), stone = s.words.number("stone", 0);
    Parts lock;
    // The chain and its lock exist just while the doors are fully shut; the slightest opening
    // removes them.
    if (open == 0) {
        // Nine links on a parabola. As y grows downwards, the chain hangs lowest in the middle, at
        // -.02, and rises to about -.11 at the ends.
        for (float x = -.24f; x < .25f; x += .06f) lock.push_back(ring({x, -.02f - x * x * 1.6f}, .032f, .011f, steel));
        add(lock, {ring({-.27f, -.13f}, .055f, .016f, brass), ring({.27f, -.13f}, .055f, .016f, brass), ring({0, .06f}, .075f, .02f, steel),
                   slab({0, .19f}, .13f, .11f, {hex(0xa8643c), .2f}, .03f), disc({0, .19f}, .025f, dark)});
    }
    // The stone moves up and to the right by equal amounts as the number grows; 0 means that there
    // is none.
    if (stone > 0) lock.push_back(plate({{stone + .03f, .2f - stone}, {stone + .12f, .03f - stone}, {stone + .22f, .04f - stone}, {stone + .31f, .22f - stone}, {stone + .16f, .27f - stone}}, {hex(0xa89c88), .1f}, .07f));
    // The parts of the lock are turned into a painter once, here, and kept in the function along
    // with the sizes, so nothing refers back to the sheet afterwards.
    return [open, w = s.w / 2, h = s.h / 2, lock = paint(s, lock, .4f)](Point p) -> Colour {
        if (const Colour over = lock(p); over.a > 0) return over;
        // The sine bends the line between the leaves, and the absolute value mirrors one leaf into
        // the other. leaf is half the width of a leaf: with w = 200 and open = .5 the gap ends at
        // 100, and each leaf is 100 wide with leaf = 50.
        const float x = std::abs(p.x - w * .03f * std::sin(p.y / h * 2.2f)), edge = w * open, leaf = (w - edge) / 2;
        if (x < edge) return {0, 0, 0, 0};
        // Negative inside a panel. The absolute y makes two of them, one above and one below the
        // middle, from .1 to .86 of the half height.
        const float panel = to_box({x - edge - leaf, std::abs(p.y) - h * .48f}, leaf * .68f, h * .38f, 2);
        // The first match decides: a dark seam along the inner edge, then the groove around a
        // panel, then the panel's slightly darker face, and the plain wood.
        const float shade = x - edge < w * .012f ? .2f : std::abs(panel) < h * .014f ? .55f : panel < 0 ? .85f : 1;
        return near_light(grain(p, hex(0x7c5c48)) * shade, p, 2 * w, 2 * h);
    };
}

// A moon, a star, a triangle and a cross, on a leaf or in a row.
Painter paint_sign_paper(const Sheet& s) {
    const bool strip = s.w > 3 * s.h;
    // Also used for the moon, which is an ink disc with a smaller one in the colour of the paper
    // laid over its right side.
    const Material ink{hex(0x40201c), 0};
    const float r = strip ? .66f : .32f;
    // i runs from 0 to 3. On a leaf its lowest bit picks the column and i / 2 the row, so the
    // order is top left, top right, bottom left, bottom right.
    const auto at = [&](int i) { return strip ? Point{std::array{-4.9f, -1.9f, 1.9f, 4.9f}[i], 0} : Point{i % 2 ? .42f : -.42f, i / 2 ? .44f : -.44f}; };
    std::vector<Point> star;
    // Ten corners, a tenth of a turn apart and alternately far out and near, make the five points,
    // the first of them upright.
    for (int i = 0; i < 10; ++i) star.push_back(around(at(1), i % 2 ? r * .45f : r * 1.1f, static_cast<float>(i) / 10));
    return paint(s, {slab({}, strip ? 6.3f : .9f, .96f, paper, .04f), disc(at(0), r, ink), disc({at(0).x + r * .5f, at(0).y - r * .15f}, r * .8f, paper), plate(star, ink),
                     plate({around(at(2), r, 0), around(at(2), r * 1.1f, .36f), around(at(2), r * 1.1f, .64f)}, ink), slab(at(3), r, r * .3f, ink), slab(at(3), r * .3f, r, ink)},
                 strip ? 6.4f : .92f);
}

Painter paint_shellac_record(const Sheet& s) {
    Parts parts{disc({}, .98f, {hex(0x24242a), 1})};
    for (const float radius : {.5f, .66f, .82f}) parts.push_back(ring({}, radius, .015f, {hex(0x585860), 1}));
    // The hole comes last, so that it goes through both the label and the record.
    add(parts, {disc({}, .34f, red), disc({}, .06f, nothing)});
    return paint(s, parts);
}

// As only the names in this table lead to the painters, a new one needs its own line. The jar, the
// gear and the closet doors are overlays, the others things.
const Shapes shapes = {
    {"walking_stick", paint_walking_stick, Shape::Thing, 3},  // upright where it is tall, else aslant. part=handle|shaft|length (1 : 4)
    {"corked_jar", paint_corked_jar, Shape::Overlay, 3},      // 5 : 9, seen through. cork=1 screw=1 pulled=0 to 0.25
    {"chainsaw", paint_chainsaw, Shape::Thing, 3},            // 2 : 1. parts=body,chain
    {"saw_chain", paint_saw_chain, Shape::Thing, 3},
    {"tank_cap", paint_tank_cap, Shape::Thing, 3},            // open=1
    {"start_cord", paint_start_cord, Shape::Thing, 3},        // 1 : 2. pulled=0 to 1
    {"funnel", paint_funnel, Shape::Thing, 3},
    {"gramophone", paint_gramophone, Shape::Thing, 3},        // needle=1
    {"gramophone_needle", paint_gramophone_needle, Shape::Thing, 3},
    {"glass_shard", paint_glass_shard, Shape::Thing, 3},
    {"pruners", paint_pruners, Shape::Thing, 3},
    {"mesh_gear", paint_mesh_gear, Shape::Overlay, 3},        // colour= flat=1 (for its shadow)
    {"turning_knob", paint_turning_knob, Shape::Thing, 3},    // piece=1|2
    {"doctors_bag", paint_doctors_bag, Shape::Thing, 3},      // 5 : 4. open=1
    {"closet_doors", paint_closet_doors, Shape::Overlay, 2},  // any size. open=0 to 1 stone=0.1 to 0.5 (how far from the lock)
    {"sign_paper", paint_sign_paper, Shape::Thing, 3},        // square, or 32 : 5
    {"shellac_record", paint_shellac_record, Shape::Thing, 3},
};
// clang-format on
}  // namespace

}  // namespace desktop
