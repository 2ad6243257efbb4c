// Tools, fittings and parts of machines, for all chapters.
#include "desktop/paint/assembled.hpp"

#include <cmath>
#include <numbers>

namespace desktop {

namespace {

using namespace assembled;

// clang-format off
Painter paint_pliers(const Sheet& s) {
    // The order hides the joints: the red grips cover the ends of the steel arms, and the pivot
    // comes last, over the place where arms and jaws meet.
    return paint(s, {
        rod({0, -.3f}, {-.34f, .3f}, .07f, steel), rod({0, -.3f}, {.34f, .3f}, .07f, steel),
        rod({-.3f, .2f}, {-.3f, .88f}, .11f, red, .08f), rod({.3f, .2f}, {.3f, .88f}, .11f, red, .08f),
        plate({{-.24f, -.4f}, {-.16f, -.96f}, {-.07f, -.96f}, {0, -.3f}}, steel, .02f),
        plate({{.24f, -.4f}, {.16f, -.96f}, {.07f, -.96f}, {0, -.3f}}, steel, .02f),
        disc({0, -.32f}, .22f, steel), disc({0, -.32f}, .07f, iron),
    }, .5f);
}

Painter paint_handwheel(const Sheet& s) {
    const Material metal{s.words.colour("colour", red.colour), .6f};
    // Only whether `grips` is above 0 matters, not how large it is. With grips the rim shrinks to
    // .66 and the spokes run on to .9, so that their ends stick out as handles.
    const float spokes = s.words.number("spokes", 5), grips = s.words.number("grips", 0), rim = grips > 0 ? .66f : .84f;
    Parts parts;
    // Spokes are placed by fractions of a turn: five of them stand at 0, .2, .4, .6 and .8. They
    // come before the rim and the hub, which cover their joints.
    for (float i = 0; i < spokes; ++i) parts.push_back(rod({}, around({}, grips > 0 ? .9f : rim, i / spokes), .075f, metal));
    add(parts, {ring({}, rim, .12f, metal), disc({}, .24f, brass), slab({}, .08f, .08f, dark)});
    return paint(s, parts);
}

// Each turn is a front half going from left to right and a back half returning. All the back
// halves are added first, thinner and darker, so that no back half lies over the front of a
// neighbouring turn. From .32 to .72 in 4 turns, the step is .1: the first front ends at .37 and
// its back half at .42, where the second front begins.
void add_coil(Parts& parts, float top, float foot, float half_w, int turns, float thick, Material metal) {
    const float step = (foot - top) / static_cast<float>(turns);
    for (int i = 0; i < turns; ++i) {
        const float y = top + step * static_cast<float>(i);
        parts.push_back(rod({half_w, y + step / 2}, {-half_w, y + step}, thick * .8f, {metal.colour * .55f, .4f}));
    }
    for (int i = 0; i < turns; ++i) {
        const float y = top + step * static_cast<float>(i);
        parts.push_back(rod({-half_w, y}, {half_w, y + step / 2}, thick, metal));
    }
}

Painter paint_spring(const Sheet& s) {
    Parts parts;
    add_coil(parts, -.88f, .88f, .4f, 6, .075f, steel);
    return paint(s, parts, .5f);
}

Painter paint_crank(const Sheet& s) {
    // The three steel rods share their corners, (-.1, .4) and (-.1, -.35), so a corner has to be
    // moved in both of its rods. The red grip begins at .3, before the arm ends, and covers that
    // end.
    return paint(s, {
        rod({-.85f, .4f}, {-.1f, .4f}, .09f, steel), rod({-.1f, .4f}, {-.1f, -.35f}, .09f, steel), rod({-.1f, -.35f}, {.4f, -.35f}, .09f, steel),
        ring({-.76f, .4f}, .15f, .06f, brass), rod({.3f, -.35f}, {.7f, -.35f}, .16f, red, .25f),
    });
}

Painter paint_spraycan(const Sheet& s) {
    const Material yellow{hex(0xe8c040), .3f};
    // The sign on the can is built up in order: yellow disc, wings, dark body, and the red bar
    // last, so that it crosses out all the rest.
    return paint(s, {
        slab({0, -.82f}, .1f, .14f, {hex(0xeeeeee), .4f}), oval({0, -.52f}, .33f, .22f, steel), slab({0, .22f}, .36f, .74f, {hex(0x3f7f4a), .7f}, .06f),
        disc({0, .2f}, .3f, yellow), oval({-.09f, .1f}, .1f, .05f, steel), oval({.09f, .1f}, .1f, .05f, steel), oval({0, .22f}, .07f, .15f, dark),
        rod({-.19f, .39f}, {.19f, .01f}, .03f, red),
    }, .4f);
}

// A hoop on a long handle, seen aslant, and its bag of twine hanging down.
Painter paint_scoopnet(const Sheet& s) {
    constexpr Point hoop{-.32f, -.1f}, tip{-.4f, .92f};
    constexpr float wide = .56f, high = .2f, round = 2 * std::numbers::pi_v<float>;
    // `turn` is a fraction of a full turn. At 0 the point is on the lower, nearer side of the
    // hoop, at .25 on its right and at .5 on the far side. `down` has to stay from 0 to 1, since
    // the square root fails beyond that; at .6 the bag is still .8 of its full width, and at 1 it
    // closes in the tip.
    const auto at = [=](float turn, float down) {  // on the bag, from its hoop to its tip
        const float narrow = std::sqrt(1 - down * down);
        return Point{mix(hoop.x, tip.x, down) + wide * narrow * std::sin(turn * round), mix(hoop.y, tip.y, down) + high * narrow * std::cos(turn * round)};
    };
    // Draws part of one level ring as 16 short pieces between the turns `from` and `to`. The list
    // of points belongs to the single call, so nothing carries over to the next ring.
    const auto add_round = [&](Parts& parts, float down, float from, float to, float thick, Material material) {
        std::vector<Point> points;
        for (int i = 0; i <= 16; ++i) points.push_back(at(mix(from, to, static_cast<float>(i) / 16), down));
        add_line(parts, points, thick, material);
    };
    Parts parts;
    // The far half of the hoop goes in before the bag and the near half at the very end. The twine
    // therefore hangs in front of one and behind the other.
    add_round(parts, 0, .25f, .75f, .05f, steel);
    // Eleven strands from turn -.25 to .25, so only the near side of the bag has any; the far side
    // would be hidden by it or confuse the mesh.
    for (int i = -5; i <= 5; ++i) {
        std::vector<Point> points;
        for (float down = 0; down <= 1; down += .1f) points.push_back(at(static_cast<float>(i) * .05f, down));
        add_line(parts, points, .018f, twine);
    }
    // The rings move closer together towards the tip, where the bag narrows quickly: at .93 it has
    // little more than a third of its width.
    for (const float down : {.2f, .38f, .55f, .7f, .83f, .93f}) add_round(parts, down, -.25f, .25f, .018f, twine);
    add(parts, {rod({.2f, -.16f}, {.92f, -.92f}, .06f, wood, .07f), rod({.16f, -.12f}, {.34f, -.31f}, .08f, brass)});
    add_round(parts, 0, -.25f, .25f, .05f, steel);
    return paint(s, parts);
}

Painter paint_crowbar(const Sheet& s) {
    const Material paint_of_bar{hex(0x8a9098), .6f};
    // Straight rods with shared ends make up the bent bar, and the two outer ones thin down to .02
    // for the claws. The red band is .005 thicker than the bar on each side, so no steel shows
    // beside it.
    return paint(s, {
        rod({.1f, .7f}, {.1f, -.72f}, .055f, paint_of_bar), rod({.1f, -.72f}, {-.04f, -.9f}, .055f, paint_of_bar),
        rod({-.04f, -.9f}, {-.28f, -.74f}, .055f, paint_of_bar, .02f), rod({.1f, .7f}, {.22f, .95f}, .055f, paint_of_bar, .02f),
        rod({.1f, -.1f}, {.1f, .4f}, .06f, red),
    }, .35f);
}

Painter paint_lever(const Sheet& s) {
    // The rod comes first, so that the knob and the iron boss cover its ends. The boss and its
    // brass pin share the rod's lower end as their centre, and have to move with it.
    return paint(s, {
        rod({-.3f, .62f}, {.36f, -.6f}, .09f, wood), disc({.42f, -.7f}, .24f, red), disc({-.3f, .62f}, .3f, iron), disc({-.3f, .62f}, .11f, brass),
    }, .7f);
}

// An aerial on a heavy foot with a coil.
Painter paint_lightningrod(const Sheet& s) {
    const std::string with = s.words.word("with", "foot,aerial");
    // The parts are found by searching the text, so their order and what separates them do not
    // matter. Leaving the word out gives both.
    const bool foot = with.find("foot") != with.npos, aerial = with.find("aerial") != with.npos;
    Parts parts;
    if (aerial) {
        parts.push_back(rod({0, .3f}, {0, -.97f}, .035f, steel, .012f));
        // y is negative here, so the arms grow shorter towards the top: half a width of .212 at
        // -.62 and of .372 at -.22.
        for (const float y : {-.62f, -.42f, -.22f}) parts.push_back(rod({-.46f - y * .4f, y}, {.46f + y * .4f, y}, .022f, steel));
        parts.push_back(disc({0, -.78f}, .06f, brass));
    }
    if (foot) {
        parts.push_back(slab({0, .52f}, .11f, .3f, {hex(0xe8e0cc), .6f}, .05f));
        // The coil is added after the pale core that it winds around, and before the brass cap and
        // the foot.
        add_coil(parts, .32f, .72f, .14f, 4, .028f, copper);
        add(parts, {slab({0, .24f}, .08f, .05f, brass), plate({{-.2f, .78f}, {.2f, .78f}, {.44f, .96f}, {-.44f, .96f}}, iron, .02f)});
    }
    // Each distance is replaced by one that looks at a smaller area of the old drawing. For the
    // foot, y from -1 to 1 becomes .12 to 1.04, which just holds it. Dividing by the scale turns
    // the result back into the sheet's units; otherwise edges would be measured wrongly. The old
    // function is captured as `whole` before it is replaced, so the new one does not call itself.
    // If both parts are present, the foot's values are used.
    if (s.words.on("alone"))  // fills the sheet
        for (Part& part : parts)
            part.distance = [whole = part.distance, scale = foot ? .46f : .68f, y = foot ? .58f : -.33f](Point p) {
                return whole({p.x * scale, p.y * scale + y}) / scale;
            };
    return paint(s, parts, s.words.on("alone") ? 1 : .5f);
}

Painter paint_propeller(const Sheet& s) {
    const Material metal{s.words.colour("colour", hex(0x8c949c)), .7f};
    const float blades = s.words.number("blades", 4), lacking = s.words.number("lacking", 0), turn = s.words.number("turn", .1f);
    Parts parts;
    // Counting starts at `lacking` but still divides by `blades`, so missing blades leave gaps and
    // the others keep their places. With 4 blades, 1 lacking and a turn of .1, they stand at .35,
    // .6 and .85.
    for (float i = lacking; i < blades; ++i) {
        const float at = i / blades + turn;
        // The outer corners are turned against the root by -.05 to +.09, which gives the blade its
        // sweep. The root at .1 lies under the hub, whose radius is .22.
        parts.push_back(plate({around({}, .1f, at), around({}, .84f, at - .05f), around({}, .88f, at + .02f), around({}, .72f, at + .09f)}, metal, .06f));
    }
    add(parts, {disc({}, .22f, iron), disc({}, .08f, brass)});
    return paint(s, parts);
}

Painter paint_blade(const Sheet& s) {
    return paint(s, {
        plate({{-.1f, .85f}, {-.32f, -.5f}, {-.05f, -.95f}, {.4f, -.5f}, {.1f, .85f}}, steel, .03f),
        plate({{-.03f, -.88f}, {.38f, -.5f}, {.14f, .5f}, {.22f, -.46f}}, {hex(0xf0f4f8), 1}), disc({0, .66f}, .06f, nothing),
    }, .45f);
}

// A numbered block of the ventilation's panel.
Painter paint_ventpart(const Sheet& s) {
    Parts parts{slab({}, .8f, .8f, brass, .16f), disc({}, .56f, dark)};
    // Three vanes a third of a turn apart, widening from .05 at the middle to .17 outside. The
    // bolts below stand at odd eighths of a turn, which puts them in the corners of the square and
    // clear of the dark disc.
    for (const float at : {0.f, 1 / 3.f, 2 / 3.f}) parts.push_back(rod({}, around({}, .34f, at), .05f, steel, .17f));
    for (const float at : {.125f, .375f, .625f, .875f}) parts.push_back(disc(around({}, .86f, at), .08f, iron));
    return paint(s, parts);
}

// Fills the sheet, with a bar every `gap` pixels.
Painter paint_grille(const Sheet& s) {
    // Half the sheet's height is 1 in this drawing and `w` is half its width. `gap` and `thick`
    // are given in pixels, so `thick` is divided by `unit`, while `gap` is only used against the
    // width in pixels.
    const float unit = s.h / 2, w = s.w / s.h, gap = s.words.number("gap", 26), thick = s.words.number("thick", gap / 9) / unit;
    // The gap is adjusted until a whole number of gaps fits. A sheet 260 wide with a gap of 26 has
    // 10 gaps and 9 bars, because the frame stands in for the outermost two. The minimum of 2
    // leaves at least one bar.
    const float count = std::max(2.f, std::round(s.w / gap)), inner = w - thick * 2, high = 1 - thick * 2;
    Parts parts;
    for (float i = 1; i < count; ++i) parts.push_back(rod({inner * (2 * i / count - 1), -high}, {inner * (2 * i / count - 1), high}, thick, iron));
    // Taking the absolute value turns the filled box into a band along its outline, 2 * thick to
    // either side. As `inner` is that much less than `w`, the frame ends exactly at the sheet's
    // edge.
    parts.push_back({[=](Point p) { return std::abs(to_box(p, inner, high, thick)) - thick * 2; }, iron});
    // The width that is left of the grille as it swings: .515 at half open and .03 at fully open.
    // It does not reach 0 within that range, so it can be divided by below.
    const float open = s.words.number("open", 0), leaf = 1 - .97f * open, hinge = thick * 2 - w;
    if (open == 0) return paint(s, parts, w);
    // The point is stretched back to the closed grille, measured from the left edge, and the old
    // distance is asked there. `nearer` is largest at the hinge and 0 at the free edge, so when
    // fully open the hinge side is drawn about .91 as high, as if further away. The result is
    // multiplied by `leaf` because distances across have shrunk by that much.
    for (Part& part : parts) part.distance = [=, shut = part.distance](Point p) {
        const float along = (p.x + w) / leaf, nearer = .1f * open * (1 - along / (2 * w));
        return shut({along - w, p.y * (1 + nearer)}) * leaf;
    };
    // It has to be added after the loop, or it would be squeezed with the others. It grows from
    // nothing to the frame's full width as the grille opens.
    parts.push_back(rod({hinge, -high}, {hinge, high}, thick * 2 * open, iron));  // its edge, which does not grow narrow
    return paint(s, parts, w);
}

Painter paint_ladder(const Sheet& s) {
    const bool broken = s.words.on("broken");
    const Material side{broken ? hex(0x7a6650) : hex(0xd8b888), .15f};
    Parts parts;
    // When broken, rungs 0, 3 and 6 stay whole, 1 and 4 are snapped and hang down from the left,
    // and 2 and 5 are gone.
    for (int i = 0; i < 7; ++i) {
        const float y = -.8f + .27f * static_cast<float>(i);
        if (!broken || i % 3 == 0) parts.push_back(rod({-.22f, y}, {.22f, y}, .03f, side));
        else if (i % 3 == 1) parts.push_back(rod({-.22f, y}, {.04f, y + .14f}, .03f, side, .012f));
    }
    add(parts, {rod({-.21f, -.95f}, {-.25f, .95f}, .04f, side), rod({.21f, -.95f}, {.25f, broken ? .3f : .95f}, .04f, side)});
    return paint(s, parts, .3f);
}

// Heavy boards across a doorway; `up` lifts them on one side.
Painter paint_barricade(const Sheet& s) {
    const float up = s.words.number("up", 0);
    // `half` is measured straight up and down, not across the board, so both ends are cut upright
    // and a slanting board looks thinner than a level one.
    const auto board = [](Point from, Point to, float half, unsigned colour) {
        return plate({{from.x, from.y - half}, {to.x, to.y - half}, {to.x, to.y + half}, {from.x, from.y + half}}, {hex(colour), .05f}, .01f);
    };
    // The ends rise by different shares of `up`, which tilts the boards as they lift. With .7 the
    // first board's left end goes from .7 to 0, but its right end only from -.72 to -.825.
    Parts parts{board({-.92f, .7f - up}, {.9f, -.72f - up * .15f}, .14f, 0x7a5a3a), board({-.9f, -.62f - up * .2f}, {.92f, .62f - up * .8f}, .15f, 0x8e6a42),
                board({-.97f, .62f - up}, {.97f, .78f - up * .9f}, .14f, 0x9a764c)};
    // The nails follow the third board, which is level enough for one slope: .95 is halfway
    // between the shares by which its two ends rise.
    for (const float x : {-.8f, .8f}) parts.push_back(disc({x, .7f + x * .08f - up * .95f}, .035f, iron));
    return paint(s, parts);
}

// Three names differ from their functions: hand_lever is painted by `paint_lever`, fan_blade by
// `paint_blade` and rungs by `paint_ladder`.
const Shapes shapes = {
    {"pliers", paint_pliers, Shape::Thing, 3},
    {"handwheel", paint_handwheel, Shape::Thing, 3},        // colour= spokes=5 grips=1 (as on a ship)
    {"spring", paint_spring, Shape::Thing, 3},
    {"crank", paint_crank, Shape::Thing, 3},
    {"spraycan", paint_spraycan, Shape::Thing, 3},
    {"scoopnet", paint_scoopnet, Shape::Thing, 3},
    {"crowbar", paint_crowbar, Shape::Thing, 3},
    {"hand_lever", paint_lever, Shape::Thing, 3},
    {"lightningrod", paint_lightningrod, Shape::Thing, 3},  // with=foot,aerial alone=1 (that part fills the picture)
    {"propeller", paint_propeller, Shape::Thing, 3},        // colour= blades=4 lacking=0 turn=0.1
    {"fan_blade", paint_blade, Shape::Thing, 3},
    {"ventpart", paint_ventpart, Shape::Thing, 3},
    {"grille", paint_grille, Shape::Thing, 2},              // any size. gap=26 thick= (half a bar) open=0 to 1, to the left
    {"rungs", paint_ladder, Shape::Thing, 3},               // a ladder, 1 : 3. broken=1
    {"barricade", paint_barricade, Shape::Thing, 2},        // up=0..0.7
};
// clang-format on

}  // namespace

}  // namespace desktop
