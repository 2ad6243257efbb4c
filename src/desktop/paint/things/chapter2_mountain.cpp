// What one carries on the mountain, and what stands on it.
#include "desktop/paint/assembled.hpp"
#include "desktop/paint/set/set.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

// Orange, bark and snow each serve more than one painter below, so a new value shows on several
// things at once; needles colours only the leaves of the rowan. paint_fir_tree declares locals
// called needles and snow, which hide these two inside it.
const Material orange{hex(0xe88a28), 0.6f}, bark{hex(0x5c4634), 0.05f}, snow{hex(0xf0f6ff), 0.1f},
    needles{hex(0x28584a), 0};

// clang-format off
Painter paint_grapnel(const Sheet& s) {
    // Points run from the middle of the sheet, with y growing downward, and later parts cover
    // earlier ones. Two twine rings of unlike size, set slightly apart, make a loose coil. They
    // come first so that the shank and its eye lie over them.
    Parts parts{ring({.42f, .6f}, .3f, .05f, twine), ring({.5f, .52f}, .34f, .05f, twine), rod({0, .6f}, {.3f, .86f}, .05f, twine)};
    // One pass draws one hook, and side mirrors it. Each rod starts at the point where the last
    // one ended, which keeps the bend closed; the last rod thins from .07 to .015 for the point.
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({0, -.72f}, {side * .34f, -.84f}, .07f, steel), rod({side * .34f, -.84f}, {side * .62f, -.6f}, .07f, steel),
                    rod({side * .62f, -.6f}, {side * .64f, -.14f}, .07f, steel, .015f)});
    // The shank goes over the inner ends of the hooks and hides their joint at x = 0. Its eye has
    // centre .54 and radius .14, so it begins at .4, just where the shank ends.
    add(parts, {rod({0, -.8f}, {0, .4f}, .08f, steel), ring({0, .54f}, .14f, .05f, iron)});
    return paint(s, parts);
}

Painter paint_jerrycan(const Sheet& s) {
    // Derived from the red of the body, so the pressed cross stays a shade darker if that red
    // changes.
    const Material rib{red.colour * .8f, .5f};
    // Spout and handle come before the body, which covers their lower ends. The handle is a red
    // slab with a smaller slab of nothing cut through it: half widths .42 and .26 leave a grip .16
    // thick at either side.
    Parts parts{
        rod({-.42f, -.5f}, {-.6f, -.8f}, .11f, steel), slab({.24f, -.64f}, .42f, .26f, red, .12f), slab({.24f, -.66f}, .26f, .09f, nothing, .08f),
        plate({{-.62f, -.26f}, {-.36f, -.48f}, {.62f, -.48f}, {.62f, .88f}, {-.62f, .88f}}, red, .08f),
        rod({-.38f, -.14f}, {.38f, .66f}, .06f, rib), rod({.38f, -.14f}, {-.38f, .66f}, .06f, rib), slab({0, .26f}, .14f, .16f, rib),
    };
    if (s.words.has("level")) {  // a strip of glass shows how full it is
        // Level 0 puts the surface at .74 and level 1 at -.28, which keeps it just within the
        // glass, whose slab runs from -.29 to .75. Level .5 gives .23. The value isn't clamped, so
        // callers must keep to 0 to 1.
        const float top = .74f - 1.02f * s.words.number("level", 0);
        add(parts, {slab({0, .23f}, .2f, .57f, iron, .08f), slab({0, .23f}, .15f, .52f, {hex(0xd8e4e4), .9f}, .05f)});
        // The fill reaches from the surface down to .74, so its centre is the mean of the two and
        // its half height half their difference: for level .5, .485 and .255. At level 0 there is
        // no height left, and the glass stays empty.
        if (top < .74f) parts.push_back(slab({0, (top + .74f) / 2}, .15f, (.74f - top) / 2, {hex(0xe0a030), .9f}, .05f));
    }
    return paint(s, parts, .8f);
}

Painter paint_snowshoes(const Sheet& s) {
    Parts parts;
    for (const float x : {-.42f, .42f}) {
        // The order matters. The oval of nothing opens the frame and also clears the start of the
        // tail at .4, since the opening reaches down to .46. The lacing must follow, or it would
        // be cleared as well.
        add(parts, {rod({x, .4f}, {x, .94f}, .07f, wood, .04f), oval({x, -.2f}, .39f, .76f, wood), oval({x, -.2f}, .3f, .66f, nothing)});
        // Each of the five rows gets two cords of opposite slant, both falling .16 across the
        // shoe, so they cross at its middle line.
        for (const float y : {-.66f, -.46f, -.26f, -.06f, .14f})
            for (const float side : {-1.f, 1.f}) parts.push_back(rod({x - side * .25f, y}, {x + side * .25f, y + .16f}, .02f, twine));
        // The strap goes over the lacing. Its half width of .32 is a little more than the .3 of
        // the opening, so its ends rest on the wooden frame of .39.
        parts.push_back(slab({x, -.2f}, .32f, .08f, red));
    }
    return paint(s, parts, .85f);
}

Painter paint_ski_pole(const Sheet& s) {
    // The basket sits on the pole: at x = -.62 the pole passes y = .65, the centre of the ring,
    // and the short red bar crosses it there at about a right angle. The grip follows the same
    // slant and comes last, over the wrist loop.
    return paint(s, {
        rod({-.88f, .92f}, {.7f, -.74f}, .02f, steel, .05f), ring({-.62f, .65f}, .17f, .04f, red), rod({-.74f, .53f}, {-.5f, .77f}, .025f, red),
        ring({.8f, -.56f}, .15f, .025f, dark), rod({.5f, -.53f}, {.8f, -.85f}, .085f, red),
    });
}

// Broad, flat and blunt, with its cuts crossing each other on the blade: nothing like a saw.
Painter paint_flat_file(const Sheet& s) {
    // Turns the file's own axes by 45 degrees, .707 being the sine and cosine of that angle. Along
    // runs to the upper right and aside to the lower right, so at(1.2f, 0) is about (.85, -.85).
    // All outlines below can then be given as if the file lay straight.
    const auto at = [](float along, float aside) { return Point{.707f * (along + aside), .707f * (aside - along)}; };
    const Material cut{hex(0x3c4048), 0};
    Parts parts{plate({at(-.42f, -.1f), at(-.3f, -.2f), at(1.14f, -.2f), at(1.2f, -.14f), at(1.2f, .14f), at(1.14f, .2f), at(-.3f, .2f), at(-.42f, .1f)},
                      {hex(0x8c929c), .7f})};
    // Twelve steps, from -.2 to 1.01, each with two cuts of opposite slant. They stop at .14 to
    // either side, inside the blade's half width of .2, so a plain edge remains.
    for (float along = -.2f; along < 1.04f; along += .11f)
        for (const float side : {-1.f, 1.f}) parts.push_back(rod(at(along - .07f, side * .14f), at(along + .07f, side * -.14f), .013f, cut));
    // The handle swells from .11 to .17 toward its end. The brass ferrule comes after it and
    // covers the seam at -.56.
    add(parts, {rod(at(-.56f, 0), at(-1.12f, 0), .11f, wood, .17f), rod(at(-.46f, 0), at(-.56f, 0), .12f, brass)});
    return paint(s, parts);
}

Painter paint_cablecar(const Sheet& s) {
    const Material glass{hex(0xf8d088), .9f}, cream{hex(0xe8dcc0), .4f};
    // The hanger and its struts are listed before the cabin, which is laid over their lower ends.
    // The cream band has a half width of .74 and so stands out slightly beyond the cabin, which is
    // .72 at its widest.
    Parts parts{rod({0, -.4f}, {0, -.9f}, .04f, iron), rod({-.22f, -.9f}, {.22f, -.9f}, .035f, iron), disc({-.2f, -.9f}, .08f, steel), disc({.2f, -.9f}, .08f, steel),
                rod({0, -.66f}, {-.4f, -.4f}, .025f, iron), rod({0, -.66f}, {.4f, -.4f}, .025f, iron),
                plate({{-.62f, -.34f}, {.62f, -.34f}, {.72f, .35f}, {.62f, .9f}, {-.62f, .9f}, {-.72f, .35f}}, red, .06f), slab({0, .46f}, .74f, .05f, cream)};
    // Three windows .45 apart with a half width of .18 leave posts of .09 between them.
    for (const float x : {-.45f, 0.f, .45f}) parts.push_back(slab({x, .04f}, .18f, .27f, glass, .05f));
    // The snow on the roof has to come late: it spans -.46 to -.32 and hides both the feet of the
    // struts at -.4 and the upper edge of the cabin at -.34.
    add(parts, {slab({0, -.39f}, .74f, .07f, snow, .07f), disc({0, .7f}, .08f, cream)});
    return paint(s, parts, .8f);
}

Painter paint_snowblower(const Sheet& s) {
    // Built from the back to the front: handlebar and chute first, then the engine, then the iron
    // body that covers their feet. The chute's second rod starts where the first one ends and
    // widens toward its mouth.
    Parts parts{rod({.5f, .2f}, {1.12f, -.74f}, .04f, iron), rod({1.12f, -.74f}, {1.33f, -.8f}, .06f, dark), slab({.92f, -.4f}, .24f, .16f, iron, .04f),
                rod({-.62f, .2f}, {-.62f, -.55f}, .13f, orange, .11f), rod({-.62f, -.55f}, {-.92f, -.8f}, .11f, orange, .13f),
                slab({.1f, -.4f}, .08f, .08f, steel), slab({.1f, -.15f}, .38f, .22f, red, .1f), slab({0, .34f}, .62f, .32f, iron, .08f)};
    for (const float y : {.16f, .26f, .36f}) parts.push_back(rod({-.36f, y}, {0, y}, .02f, dark));
    // The scoop lies over the left end of the body. Its dark disc is the ground for the blades, so
    // it must come before them.
    add(parts, {plate({{-1.3f, .02f}, {-.6f, .1f}, {-.5f, .88f}, {-1.34f, .9f}}, orange, .04f), disc({-.94f, .5f}, .33f, dark)});
    // The third value of around is a share of a full turn. These four lie a quarter apart, and the
    // .05 sets the cross slightly askew.
    for (const float at : {.05f, .3f, .55f, .8f}) parts.push_back(rod({-.94f, .5f}, around({-.94f, .5f}, .24f, at), .03f, steel, .08f));
    // Fourteen studs make the tread. Should rounding leave the sum just under 1 after the last of
    // them, one more falls on top of the first and changes nothing to see.
    for (float at = 0; at < 1; at += 1 / 14.f) parts.push_back(disc(around({.36f, .6f}, .34f, at), .05f, dark));
    // The wheel covers the inner part of the studs. They reach out to .39 and the wheel to .35, so
    // only .04 of each is left as tread.
    add(parts, {disc({.36f, .6f}, .35f, {hex(0x303034), .1f}), disc({.36f, .6f}, .17f, orange), disc({.36f, .6f}, .05f, steel)});
    return paint(s, parts, 1.4f);
}

Painter paint_barbed_wire(const Sheet& s) {
    Parts parts;
    for (int i = 0; i < 5; ++i) {
        const float n = static_cast<float>(i);
        // The centres run from -.66 to .66 and lie alternately a little low and a little high, so
        // the coils overlap unevenly. With a radius of .7 the outermost reach 1.36, inside the
        // 1.45 given to paint.
        const Point middle{-.66f + n * .33f, i % 2 ? .1f : -.08f};
        parts.push_back(ring(middle, .7f, .018f, steel));
        // Each coil starts its barbs .03 of a turn later than the one before, so that the barbs of
        // neighbours don't line up.
        for (float at = n * .03f; at < 1; at += 1 / 7.f) {
            const Point barb = around(middle, .7f, at);
            // A negative radius gives the point opposite, so each rod passes through the barb's
            // centre. The two ways differ by .26 of a turn, nearly a right angle, and adding at
            // turns the little cross along with its place on the coil.
            for (const float way : {.12f, .38f}) parts.push_back(rod(around(barb, .08f, at + way), around(barb, -.08f, at + way), .014f, steel));
        }
    }
    return paint(s, parts, 1.45f);
}

Painter paint_wall_torch(const Sheet& s) {
    // The wood narrows from .075 at the head to .045 at the foot. Bracket and wrapping are listed
    // so that one iron slab lies behind the shaft and the other clasps it in front.
    Parts parts{slab({0, .5f}, .16f, .2f, iron, .05f), rod({0, -.2f}, {0, .94f}, .075f, wood, .045f), slab({0, .45f}, .13f, .04f, iron), slab({0, -.16f}, .14f, .17f, bark, .08f)};
    // The flame is added last, over the top of the wrapping. Both tongues taper to .01, and the
    // paler one is shorter and thinner, so the orange remains around it as an edge.
    if (s.words.on("lit"))
        add(parts, {rod({0, -.4f}, {.05f, -.96f}, .2f, {hex(0xffa030) * 1.4f, 0}, .01f), rod({0, -.38f}, {-.02f, -.72f}, .11f, {hex(0xfff0a0) * 1.4f, 0}, .01f)});
    return paint(s, parts, .25f);
}

Painter paint_sitting_fox(const Sheet& s) {
    const Material fur{hex(0xd86a28), 0}, white{hex(0xf4ece0), 0};
    // The fox is built from back to front: haunch, back, then the white chest over it. Legs, tail
    // and head follow in that order.
    Parts parts{oval({.24f, .5f}, .42f, .44f, fur), rod({-.1f, -.2f}, {0, .4f}, .24f, fur, .3f), rod({-.18f, -.14f}, {-.14f, .3f}, .17f, white, .04f)};
    for (const float x : {-.24f, .02f}) add(parts, {rod({x, .36f}, {x - .03f, .86f}, .075f, fur, .06f), rod({x - .02f, .72f}, {x - .04f, .9f}, .065f, bark)});
    // The tail widens upward from .14 to .2, and the white tip starts inside that wide end, so no
    // gap shows where the colours meet.
    add(parts, {rod({.6f, .78f}, {.72f, .3f}, .14f, fur, .2f), rod({.72f, .22f}, {.64f, -.1f}, .17f, white, .02f)});
    // The head is centred on x = -.18, and side mirrors the ears about that line. They come before
    // the face, which covers their roots.
    for (const float side : {-1.f, 1.f})
        add(parts, {plate({{-.18f + side * .06f, -.66f}, {-.18f + side * .3f, -.96f}, {-.18f + side * .3f, -.54f}}, fur, .02f),
                    plate({{-.18f + side * .16f, -.68f}, {-.18f + side * .27f, -.86f}, {-.18f + side * .27f, -.62f}}, dark)});
    // White cheeks first, then the fur mask, whose point between the eyes leaves the white showing
    // on either side of the muzzle. Eyes and nose must come after both.
    add(parts, {plate({{-.54f, -.42f}, {.18f, -.42f}, {-.18f, -.16f}}, white, .03f),
                plate({{-.5f, -.46f}, {-.38f, -.66f}, {.02f, -.66f}, {.14f, -.46f}, {-.1f, -.38f}, {-.18f, -.22f}, {-.26f, -.38f}}, fur, .03f),
                oval({-.31f, -.5f}, .045f, .03f, dark), oval({-.05f, -.5f}, .045f, .03f, dark), disc({-.18f, -.21f}, .045f, dark)});
    // The open mouth hangs just below the nose and over the chest, so it has to be the last thing
    // drawn; its two fangs lie on the red.
    if (s.words.on("snarls")) add(parts, {oval({-.18f, -.1f}, .09f, .06f, red), rod({-.23f, -.14f}, {-.22f, -.07f}, .02f, white), rod({-.13f, -.14f}, {-.14f, -.07f}, .02f, white)});
    return paint(s, parts, .95f);
}

Painter paint_ice_auger(const Sheet& s) {
    Parts parts{rod({0, -.8f}, {0, .96f}, .04f, iron, .02f)};
    // Six rods, from -.2 to .75, all with the same slant. Seen together they read as one thread
    // winding round the shaft.
    for (float y = -.2f; y < .8f; y += .19f) parts.push_back(rod({-.17f, y + .09f}, {.17f, y}, .04f, steel));
    // The disc of nothing has the radius .07 that the ring leaves open, .11 less .04. It clears
    // the top of the shaft, which would otherwise show inside the eye.
    add(parts, {slab({0, -.52f}, .17f, .13f, red, .05f), ring({0, -.82f}, .11f, .04f, brass), disc({0, -.82f}, .07f, nothing)});
    return paint(s, parts, .25f);
}

Painter paint_brass_fish(const Sheet& s) {
    // The tail comes first so that the body covers its root: the tail starts at .3, while the body
    // reaches down to .52.
    return paint(s, {
        plate({{0, .3f}, {.36f, .88f}, {0, .74f}, {-.36f, .88f}}, red, .02f), oval({0, -.2f}, .38f, .72f, {hex(0xf8d880), .9f}),
        rod({-.3f, -.34f}, {0, -.24f}, .02f, bark), rod({.3f, -.34f}, {0, -.24f}, .02f, bark), disc({.1f, -.58f}, .11f, snow), disc({.1f, -.6f}, .065f, dark),
    });
}

Painter paint_long_branch(const Sheet& s) {
    const Material pale{hex(0x94704c), .05f};
    // The side twigs are listed before the limb, which hides where they spring from. The limb is
    // three rods, each starting with the thickness the last one ended on, .24 to .19 to .13 to
    // .07, so the taper has no step.
    return paint(s, {
        rod({.2f, -.02f}, {1, -.74f}, .12f, pale, .06f), rod({-.8f, .1f}, {-.3f, .62f}, .11f, pale, .06f), rod({1.3f, .12f}, {1.9f, .56f}, .06f, pale, .03f),
        rod({-2.2f, .26f}, {-.2f, -.04f}, .24f, pale, .19f), rod({-.2f, -.04f}, {1.3f, .12f}, .19f, pale, .13f), rod({1.3f, .12f}, {2.3f, -.2f}, .13f, pale, .07f),
    }, 2.4f);
}

Painter paint_rowan_berries(const Sheet& s) {
    Parts parts{rod({0, -.92f}, {0, -.2f}, .05f, bark), rod({.06f, -.66f}, {.7f, -.8f}, .04f, needles, .16f), rod({-.06f, -.6f}, {-.66f, -.7f}, .04f, needles, .15f)};
    // The order goes down both sides by turns, from 0 to .5, so the berries overlap alike on left
    // and right. A sixth of a turn at radius .46 sets them about .46 apart, less than their width
    // of .54, so no gaps open.
    for (const float at : {0.f, .17f, .83f, .33f, .67f, .5f}) parts.push_back(disc(around({0, .2f}, .46f, at), .27f, {hex(0xe82820), .9f}));
    // The outer berries leave a hole of radius .19 in the middle. This one, of .28, closes it and
    // stands in front.
    parts.push_back(disc({0, .2f}, .28f, {hex(0xff4028), .9f}));
    return paint(s, parts);
}

Painter paint_summit_flag(const Sheet& s) {
    // The waves are in the outline itself. The point at -.9 between the two corners at -1.5 cuts
    // the notch into the flying end. Only the colour is taken from red; its other value is set to
    // 0 here.
    return paint(s, {
        plate({{1.5f, -.9f}, {.5f, -.76f}, {-.4f, -.9f}, {-1.5f, -.7f}, {-.9f, .04f}, {-1.5f, .86f}, {-.4f, .72f}, {.5f, .9f}, {1.5f, .8f}}, {red.colour, 0}),
        plate({{-.4f, .42f}, {.2f, -.5f}, {.5f, -.02f}, {.7f, -.24f}, {1.1f, .46f}}, snow),
    }, 1.55f);
}

Painter paint_gas_cartridge(const Sheet& s) {
    // Each part hides the foot of the one before: the shoulder covers the nozzle, and the can,
    // which starts at -.44, covers the lower half of the shoulder. The orange drop thins upward
    // from .14 to .01 into a flame on the white disc.
    return paint(s, {
        rod({0, -.94f}, {0, -.5f}, .04f, red, .07f), oval({0, -.42f}, .36f, .2f, steel), slab({0, .26f}, .38f, .7f, {hex(0x3868b0), .7f}, .06f), disc({0, .26f}, .3f, snow),
        rod({0, .36f}, {.03f, .04f}, .14f, orange, .01f),
    }, .45f);
}

Painter paint_clasp(const Sheet& s) {
    // The slab of nothing cuts the slot through the brass, so it must follow the plate.
    return paint(s, {
        plate({{-.7f, -.7f}, {.7f, -.7f}, {.7f, .1f}, {0, .84f}, {-.7f, .1f}}, brass, .1f), slab({0, -.46f}, .42f, .09f, nothing, .08f), disc({0, .14f}, .24f, red),
    });
}

Painter paint_tool_bag(const Sheet& s) {
    const Material canvas{hex(0x6c7848), 0}, strap{hex(0x58381c), .2f};
    const bool open = s.words.on("open");
    // The upper edge of the canvas. The steel rail and the straps are placed from it, so the whole
    // front drops by .28 when the bag is open, while the buckles stay where they are.
    const float top = open ? .02f : -.26f;
    Parts parts;
    // Either one is added first, so that the canvas covers its lower part. Open, a steel frame
    // with a dark inside shows above the edge; closed, only the upper half or so of the handle
    // ring does.
    if (open) parts = {slab({0, -.26f}, 1.08f, .34f, steel, .16f), slab({0, -.24f}, 1, .28f, dark, .14f)};
    else parts = {ring({0, -.36f}, .34f, .06f, strap)};
    add(parts, {plate({{-.92f, top}, {.92f, top}, {1.1f, .5f}, {1.06f, .84f}, {-1.06f, .84f}, {-1.1f, .5f}}, canvas, .12f),
                rod({-1.02f, top - .06f}, {1.02f, top - .06f}, .055f, steel), slab({0, .86f}, 1.14f, .1f, strap, .06f)});
    for (const float x : {-.62f, .62f}) add(parts, {rod({x, top}, {x, .84f}, .07f, strap), slab({x, .42f}, .1f, .09f, brass)});
    return paint(s, parts, 1.25f);
}

Painter paint_grindstone(const Sheet& s) {
    // The trough comes after the wheel and hides its lowest part: the wheel ends at .24, and the
    // trough begins at .14.
    Parts parts{disc({0, -.36f}, .6f, {hex(0xc0b498), 0}), ring({0, -.36f}, .44f, .012f, {hex(0x8c8068), 0}), slab({0, .3f}, .66f, .16f, bark, .05f)};
    for (const float side : {-1.f, 1.f}) parts.push_back(rod({0, -.36f}, {side * .66f, .92f}, .065f, wood));
    // The crank joins up in a chain: from the axle to (.16, -.22), from there by the thin steel
    // rod to (.3, .78), which lies on the slanting pedal. Move one of these points and the next
    // has to follow.
    add(parts, {rod({-.5f, .62f}, {.5f, .62f}, .05f, wood), disc({0, -.36f}, .13f, iron), rod({0, -.36f}, {.16f, -.22f}, .04f, iron),
                rod({.16f, -.22f}, {.3f, .78f}, .02f, steel), rod({-.2f, .9f}, {.44f, .76f}, .05f, bark)});
    return paint(s, parts, .8f);
}

Painter paint_fishing_rod(const Sheet& s) {
    // The two lines come first, so rod, reel and float cover them. The hook hangs on at (.84, .2),
    // where the line ends, and each of its rods starts at the end of the last; only the barbed end
    // tapers.
    return paint(s, {
        rod({.84f, -.86f}, {.84f, .2f}, .016f, snow), rod({-.44f, .72f}, {.84f, -.84f}, .01f, snow), rod({-.5f, .5f}, {.2f, -.4f}, .055f, brass, .04f),
        rod({.2f, -.4f}, {.84f, -.88f}, .04f, brass, .025f), rod({-.84f, .88f}, {-.52f, .5f}, .09f, wood), disc({-.42f, .68f}, .19f, steel), disc({-.42f, .68f}, .07f, dark),
        oval({.84f, -.14f}, .085f, .14f, red), slab({.84f, -.14f}, .085f, .035f, snow), rod({.84f, .2f}, {.84f, .48f}, .028f, steel),
        rod({.84f, .48f}, {.73f, .58f}, .028f, steel), rod({.73f, .58f}, {.62f, .4f}, .028f, steel, .01f),
    });
}

Painter paint_skis(const Sheet& s) {
    Parts parts;
    // The skis lean together up to y = -.72, and then their white tips part again. The bindings
    // follow the slant: at y = .2 the ski's middle is at about .11.
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .14f, .94f}, {side * .07f, -.72f}, .055f, red), rod({side * .07f, -.72f}, {side * .12f, -.97f}, .055f, snow, .015f),
                    slab({side * .11f, .2f}, .065f, .05f, iron), slab({side * .115f, .42f}, .065f, .035f, iron)});
    return paint(s, parts, .25f);
}

Painter paint_rowing_boat(const Sheet& s) {
    const Material hull{hex(0x8c5838), .1f};
    // The hull goes over the lower half of rim and inside, which leaves the boat open to view from
    // above. The white oval comes last, from .6 to .96, and buries the keel at .7.
    return paint(s, {
        oval({0, -.26f}, 2.1f, .36f, wood), oval({0, -.24f}, 1.9f, .26f, bark), rod({-.6f, -.5f}, {-.7f, 0}, .13f, snow), rod({.7f, -.5f}, {.8f, 0}, .13f, snow),
        plate({{-2.4f, -.5f}, {-1.2f, -.06f}, {1.2f, -.02f}, {2.2f, -.3f}, {1.9f, .7f}, {-1.6f, .7f}}, hull, .06f), rod({-1.9f, .16f}, {2, .3f}, .025f, bark),
        oval({0, .78f}, 2.3f, .18f, snow),
    }, 2.5f);
}

Painter paint_toggle(const Sheet& s) {
    // Up is a negative y. Without the word the lever points up; any other word than up turns it
    // down.
    const float y = s.words.word("to", "up") == "up" ? -.72f : .72f;
    return paint(s, {slab({}, .2f, .6f, dark, .18f), ring({}, .26f, .08f, brass), rod({}, {0, y}, .1f, steel, .14f), disc({0, y}, .25f, {hex(0xe8e0cc), .8f})}, .4f);
}
// clang-format on

// The same fir as stands in the sets, lit from the upper left.
Painter paint_fir_tree(const Sheet& s) {
    // Hides the material of the same name within this function.
    set::Solid needles;
    needles.seed = 5;
    // The sheet is a reference and the painter runs after this function has returned, so
    // everything it needs is captured as a copy. The cutout is looked up once here, not for each
    // point.
    return [=, fir = set::cutout_called("fir"), w = s.w, h = s.h](Point at) -> Colour {
        // The cutout counts y upward from the ground: the lower edge of the sheet, at.y = h / 2,
        // becomes 0 and the upper edge 1. The width runs from -1 to 1.
        const Point p{at.x / w * 2, 0.5f - at.y / h};
        const auto skin = fir(p, needles);
        // Beside the tree there is no surface, and the point stays fully clear.
        if (!skin) return {0, 0, 0, 0};
        const auto [x, y] = skin->lean;
        // Takes (x, y, 1) as the direction the surface faces and (-.4, .7, .6), nearly of length
        // 1, as that of the light. A surface without lean gets .6. The length is at least 1, so
        // the division can't fail, and faces turned away are held at 0.
        const float length = std::sqrt(x * x + y * y + 1), light = std::max(0.f, (0.6f - 0.4f * x + 0.7f * y) / length);
        // Snow lies where the surface faces upward: with no mottling it starts at an upward share
        // of .62 and is full at .78. The mottling moves that limit from place to place, so the
        // edge of the snow is ragged.
        const float snow = smooth(0, 0.16f, y / length - 0.62f + 0.5f * set::mottle(p.x * 7, p.y * 20));
        Colour there = (hex(0x2c5c50) * skin->colour) * (0.6f + 0.8f * light);
        there = there * (1 - snow) + hex(0xd8e4f4) * (snow * (0.5f + 0.6f * light));
        // Set after all the mixing, so the tree is solid whatever the sums above did to the alpha.
        there.a = 1;
        return there;
    };
}

// Fills the sheet. Lumps of snow, lit from the upper left.
Painter paint_snow_heap(const Sheet& s) {
    const Colour colour = s.words.colour("colour", hex(0xc0d0ec));
    const float w = s.w / 2, h = s.h / 2;
    return [=](Point at) -> Colour {
        // Both coordinates are divided by h, so the lumps keep their shape on a wide sheet. The
        // larger factor for y makes them broader than they are high.
        const auto lumps = [&](Point p) { return clouds(p.x / h * 1.6f + 9, p.y / h * 2.6f); };
        // The crest of the heap for this x: -.75 in the middle and .75 at both sides, where it has
        // almost sunk to the ground. The lumps raise or lower it, and a value of .5 leaves it
        // alone.
        const float x = at.x / w, y = at.y / h, top = 0.75f - 1.5f * (1 - x * x) + 0.5f * (lumps(at) - 0.5f);
        // Compares the lumps here with those a little way to the lower right. Where they increase
        // that way the surface faces the light, and the next line brightens it.
        const float slope = lumps({at.x + h * .04f, at.y + h * .04f}) - lumps(at);
        Colour there = colour * (0.92f + 2.2f * slope - 0.14f * x - 0.14f * y);
        // Three fades multiplied: a narrow one along the crest, one from .7 to 1 toward the lower
        // edge, and one from .85 to 1 toward both sides. The heap therefore has no hard border
        // where the sheet ends.
        there.a = smooth(0, 0.02f, y - top) * smooth(1, 0.7f, y) * smooth(1, 0.85f, std::abs(x));
        return there;
    };
}

// Fills the sheet. Black water within a broken rim; or, with cracks=1, ice that is about to give way.
Painter paint_ice_hole(const Sheet& s) {
    const bool cracks = s.words.on("cracks");
    const float w = s.w / 2, h = s.h / 2;
    return [=](Point at) -> Colour {
        const Point p{at.x / w, at.y / h};
        // The distance from the middle, pushed in and out by clouds, so neither the rim nor the
        // outer fade is a true ellipse.
        const float r = std::hypot(p.x, p.y) + 0.22f * (clouds(p.x * 3 + 5, p.y * 3) - 0.5f);
        // A crack runs wherever the clouds pass through .5. Within .004 of that value it is full,
        // and beyond .022 there is none, which leaves thin wandering lines.
        const float vein = smooth(0.022f, 0.004f, std::abs(clouds(p.x * 2.2f + 3, p.y * 2.2f + 7) - 0.5f));
        // Ice begins at about .67. In the upper half the subtracted term is negative and so adds
        // to r: at p.y = -.6 it gives .06, and the ice reaches that much farther inward on the far
        // side.
        const float rim = cracks ? vein : smooth(0.66f, 0.69f, r - 0.1f * std::min(0.f, p.y));
        // The factor belongs to the water alone, not to the cracked ice. Its noise changes much
        // faster along y than along x, which draws flat ripples.
        const Colour deep = cracks ? hex(0x6484b0) : hex(0x0c2c48) * (0.8f + noise(p.x * 3, p.y * 16));
        Colour there = deep * (1 - rim) + hex(0xc8e0f4) * (rim * (0.75f + 0.3f * noise(p.x * 9, p.y * 9)));
        // The fade starts at .76, outside the rim that is complete at .69, so a band of solid ice
        // is left around the water.
        there.a = smooth(0.94f, 0.76f, r);
        return there;
    };
}

// clang-format off
Painter paint_hex_nut(const Sheet& s) {
    // A regular hexagon of radius .95 lying on a point at either side: half of .95 is about .48,
    // and its height .83 is about .95 times the sine of 60 degrees.
    return paint(s, {plate({{-.95f, 0}, {-.48f, -.83f}, {.48f, -.83f}, {.95f, 0}, {.48f, .83f}, {-.48f, .83f}}, steel, .1f), disc({}, .42f, iron)});
}

// Ties each name to its painter, so it has to stand below them all. The notes give the sheet's
// width to height, which should agree with the last value the painter hands to paint, as 4 : 5
// does with .8, and the words that it reads. Names may differ from the painters', as with
// door_toggle and wallet_clasp.
const Shapes shapes = {
    {"hex_nut", paint_hex_nut, Shape::Thing, 3},
    {"grapnel", paint_grapnel, Shape::Thing, 3},
    {"jerrycan", paint_jerrycan, Shape::Thing, 3},        // 4 : 5. level=0 to 1
    {"snowshoes", paint_snowshoes, Shape::Thing, 3},
    {"ski_pole", paint_ski_pole, Shape::Thing, 3},        // aslant
    {"flat_file", paint_flat_file, Shape::Thing, 3},      // aslant
    {"cablecar", paint_cablecar, Shape::Thing, 2},        // 4 : 5
    {"snowblower", paint_snowblower, Shape::Thing, 2},    // 7 : 5
    {"barbed_wire", paint_barbed_wire, Shape::Thing, 2},  // 3 : 2
    {"fir_tree", paint_fir_tree, Shape::Thing, 2},        // 9 : 20
    {"wall_torch", paint_wall_torch, Shape::Thing, 3},    // 1 : 4. lit=1
    {"sitting_fox", paint_sitting_fox, Shape::Thing, 3},  // snarls=1
    {"ice_auger", paint_ice_auger, Shape::Thing, 3},      // 1 : 4
    {"brass_fish", paint_brass_fish, Shape::Thing, 3},    // swims upward
    {"door_toggle", paint_toggle, Shape::Thing, 3},       // 2 : 5. to=up|down
    {"long_branch", paint_long_branch, Shape::Thing, 3},  // 12 : 5
    {"summit_flag", paint_summit_flag, Shape::Thing, 3},  // 3 : 2, flies to the left
    {"tool_bag", paint_tool_bag, Shape::Thing, 3},        // 5 : 4. open=1
    {"grindstone", paint_grindstone, Shape::Thing, 3},    // 4 : 5
    {"fishing_rod", paint_fishing_rod, Shape::Thing, 3},  // aslant
    {"skis", paint_skis, Shape::Thing, 3},                // 1 : 4
    {"rowing_boat", paint_rowing_boat, Shape::Thing, 3},  // 5 : 2, frozen in
    {"gas_cartridge", paint_gas_cartridge, Shape::Thing, 3},
    {"rowan_berries", paint_rowan_berries, Shape::Thing, 3},
    {"wallet_clasp", paint_clasp, Shape::Thing, 3},
    {"snow_heap", paint_snow_heap, Shape::Overlay, 1},    // colour=
    {"ice_hole", paint_ice_hole, Shape::Overlay, 1},      // cracks=1
};
// clang-format on

}  // namespace

}  // namespace desktop
