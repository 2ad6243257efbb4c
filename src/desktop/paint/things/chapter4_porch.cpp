// What lies about on the porch and in the hideout, and what is put together from it.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

const Material rust{hex(0x9a4a20), 0}, glow{hex(0xffe090), .2f};

// A word left out counts as 0, which the painters below take as "the whole thing" or "none".
// Fractions are dropped: 1.9 gives 1.
int number(const Sheet& s, std::string_view key) { return static_cast<int>(s.words.number(key, 0)); }

// Of a round thing, leaves the slice between two turns.
Part all_but(float from, float to) {
    // A wedge of nothing that covers the rest of the turn, from the end of the slice round to its
    // start one turn later. For 0 to .5 it runs from .5 to 1, the left half, and so leaves the
    // right. Turns count clockwise from the top.
    std::vector<Point> corners{{0, 0}};
    // Nine points at a radius of 3 stand in for the arc. Even when two thirds of a turn are
    // covered, the straight edges between them keep about 2.9 from the middle, far outside
    // anything of radius 1.
    for (int i = 0; i <= 8; ++i) corners.push_back(around({}, 3, mix(to, from + 1, static_cast<float>(i) / 8)));
    // Being of nothing, it takes away only what comes before it, so it has to be the last part of
    // the thing that it divides.
    return plate(corners, nothing);
}

// The same parts about another middle, at another size.
Parts moved(Parts parts, Point middle, float size) {
    // Each point is carried back to where the part was first drawn, and the old distance is asked
    // there. With the middle at 0, .56 and a size of .42, the point 0, .602 is looked up at 0, .1.
    // The old function is copied into the new one, because the new one takes its place in the
    // part.
    for (Part& part : parts)
        part.distance = [=, distance = part.distance](Point p) {
            // The answer is scaled back, so that it is a distance on the new sheet again;
            // otherwise edges would come out softer or harder with the size. The size must not be
            // 0.
            return size * distance({(p.x - middle.x) / size, (p.y - middle.y) / size});
        };
    return parts;
}

// clang-format off
Painter paint_carabiner(const Sheet& s) {
    // The two slabs of nothing hollow out the loop and open its right side, from -.31 to .41. The
    // steel gate and its sleeve have to follow them, or they would be taken away as well.
    return paint(s, {
        slab({}, .5f, .95f, red, .48f), slab({}, .3f, .75f, nothing, .3f), slab({.4f, .05f}, .14f, .36f, nothing),
        rod({.4f, .42f}, {.36f, -.34f}, .075f, steel), rod({.38f, 0}, {.37f, -.2f}, .12f, brass),
    }, .55f);
}

Painter paint_house_emblem(const Sheet& s) {
    Parts parts{disc({}, .96f, brass), disc({}, .8f, {hex(0x7c2430), .6f}), oval({0, -.2f}, .16f, .48f, brass)};
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({0, .2f}, {side * .34f, -.2f}, .05f, brass, .12f), disc({side * .46f, -.06f}, .14f, brass),
                    rod({0, .2f}, {side * .2f, .56f}, .08f, brass, .05f)});
    parts.push_back(slab({0, .22f}, .3f, .07f, brass));
    const int half = number(s, "half");
    // 1 leaves the right half, any other number but 0 the left one. It follows all the brass, so
    // that everything is halved along the same line.
    if (half) parts.push_back(half == 1 ? all_but(0, .5f) : all_but(.5f, 1));
    // The right half spans 0 to .96, so its middle is at .48; moving it by -.48 puts it in the
    // middle of the sheet. Without alone it stays in place, and two halves laid over each other
    // make the whole.
    return paint(s, half && s.words.on("alone") ? moved(parts, {half == 1 ? -.48f : .48f, 0}, 1) : parts);
}

Painter paint_snow_amulet(const Sheet& s) {
    Parts parts{disc({}, .96f, steel), disc({}, .84f, {hex(0x2c64b0), .7f})};
    // Six arms, half a step off the top: at 1/12, 3/12, 5/12 of a turn and so on. The cuts between
    // the three pieces are at 0, 4/12 and 8/12, so they pass between arms and each piece keeps two
    // whole ones.
    for (float arm = .5f; arm < 6; ++arm) {
        // The side twigs leave the arm at .42 and lean away from it by .14 of a turn, about 50
        // degrees, to either side.
        const Point fork = around({}, .42f, arm / 6);
        add(parts, {rod({}, around({}, .74f, arm / 6), .05f, ivory), rod(fork, around(fork, .24f, arm / 6 + .14f), .04f, ivory),
                    rod(fork, around(fork, .24f, arm / 6 - .14f), .04f, ivory)});
    }
    const float piece = s.words.number("piece", 0);
    if (piece == 0) return paint(s, parts);
    // Piece 1 is the slice from 0 to 1/3 of a turn, piece 2 goes on to 2/3, and piece 3 closes the
    // circle.
    parts.push_back(all_but((piece - 1) / 3, piece / 3));
    // The slice is pushed back against its own direction, which for piece 1 is 1/6 of a turn.
    // Enlarged by 1.1, it has half of its radius at .528, so a shift of .52 brings it to about the
    // middle of the sheet.
    return paint(s, moved(parts, around({}, -.52f, (piece - .5f) / 3), 1.1f));
}

Painter paint_cutlery_amulet(const Sheet& s) {
    Parts parts{disc({}, .96f, brass), disc({}, .8f, {hex(0x2c6a48), .6f}), rod({-.22f, -.1f}, {-.22f, .55f}, .05f, ivory, .09f),
                slab({-.22f, -.12f}, .2f, .11f, ivory, .1f), rod({.28f, 0}, {.28f, .55f}, .05f, ivory, .09f), oval({.3f, -.22f}, .11f, .38f, ivory)};
    for (const float x : {-.37f, -.22f, -.07f}) parts.push_back(rod({x, -.14f}, {x, -.56f}, .05f, ivory, .03f));
    return paint(s, parts);
}

Parts rune(int which) {
    // In here cut is what the strokes are made of, and it hides the function of the same name.
    const Material cut{hex(0x8cf0e0), .3f};
    const auto stroke = [&](Point from, Point to) { return rod(from, to, .085f, cut); };
    Parts parts{slab({}, .76f, .94f, {hex(0x505864), .3f}, .45f)};
    // The last case also takes 0 and every number that has no sign of its own, so a pebble without
    // a sign shows the diamond with a dot.
    switch (which) {  // made up for this story, and like no letters that anybody uses
        case 1: add(parts, {ring({0, -.24f}, .27f, .085f, cut), stroke({0, .06f}, {0, .58f})}); break;
        case 2: add(parts, {disc({0, -.46f}, .12f, cut), stroke({-.38f, -.14f}, {.38f, -.14f}), stroke({.38f, -.14f}, {0, .54f}), stroke({0, .54f}, {-.38f, -.14f})}); break;
        case 3: add(parts, {stroke({-.42f, .02f}, {-.2f, -.42f}), stroke({-.2f, -.42f}, {0, .02f}), stroke({0, .02f}, {.2f, -.42f}), stroke({.2f, -.42f}, {.42f, .02f}), stroke({-.36f, .42f}, {.36f, .42f})}); break;
        default: add(parts, {stroke({0, -.56f}, {.4f, 0}), stroke({.4f, 0}, {0, .56f}), stroke({0, .56f}, {-.4f, 0}), stroke({-.4f, 0}, {0, -.56f}), disc({}, .12f, cut)});
    }
    return parts;
}
Painter paint_rune_pebble(const Sheet& s) { return paint(s, rune(number(s, "sign")), .8f); }

Painter paint_rune_amulet(const Sheet& s) {
    const int runes = number(s, "runes");
    // The middle lights up at exactly 4, when every place is filled.
    Parts parts{ring({0, -.86f}, .09f, .035f, brass), disc({0, .08f}, .88f, brass), disc({0, .08f}, .78f, {hex(0x3c2c54), .5f}),
                disc({0, .08f}, .2f, brass), disc({0, .08f}, .14f, runes == 4 ? glow : iron)};
    // The places are filled clockwise from the top, always in the order 1 to 4; an empty one keeps
    // the outline of a pebble. At .25 of its size a pebble is .235 high to each side of its
    // middle, so the top one lies between .245 and .715 from the centre, clear of the hub at .2
    // and the rim at .78.
    for (int i = 0; i < 4; ++i)
        add(parts, moved(i < runes ? rune(i + 1) : Parts{slab({}, .76f, .94f, dark, .45f)}, around({0, .08f}, .48f, static_cast<float>(i) / 4), .25f));
    return paint(s, parts);
}

Painter paint_clock_pendulum(const Sheet& s) {
    const Parts staff{ring({0, -.86f}, .09f, .035f, brass), rod({0, -.74f}, {0, .9f}, .045f, brass), slab({0, -.2f}, .15f, .3f, brass, .14f), slab({0, -.2f}, .06f, .2f, dark, .06f)};
    const Parts bob{slab({0, -.84f}, .12f, .14f, brass), disc({0, .1f}, .86f, brass), ring({0, .1f}, .58f, .04f, wood), disc({0, .1f}, .2f, steel)};
    // Each piece fills a sheet of its own shape, the staff a narrow one and the bob a square one.
    // Any number but 0 and 1 gives the bob.
    if (const int piece = number(s, "piece")) return piece == 1 ? paint(s, staff, .3f) : paint(s, bob);
    Parts parts = staff;
    // Added after the staff, the bob hides its lower end. Its own bottom at .96 comes to .56 + .42
    // * .96 = .963, just inside the sheet.
    add(parts, moved(bob, {0, .56f}, .42f));
    return paint(s, parts, .42f);
}

Painter paint_locker_door(const Sheet& s) {
    const Material enamel{hex(0x5c8484), .4f};
    Parts parts{slab({}, 1.06f, .99f, enamel, .05f), slab({}, .9f, .84f, enamel, .05f), slab({.74f, .1f}, .05f, .22f, steel, .05f),
                slab({-.98f, -.55f}, .07f, .16f, iron), slab({-.98f, .55f}, .07f, .16f, iron)};
    for (const float y : {-.68f, -.56f}) parts.push_back(slab({0, y}, .42f, .025f, dark));
    // The door is made into a painter of its own first, because the rust has to be worked out from
    // its finished colour, point by point.
    const Painter door = paint(s, parts, 1.07f);
    // The amulet is painted for a smaller square sheet, .42 of the door's width. Without it the
    // painter stays empty, which is tested before each call.
    const Painter amulet = s.words.on("amulet") ? paint_cutlery_amulet({s.words, s.w * .42f, s.w * .42f}) : Painter{};
    return [door, amulet, w = s.w, rusted = s.words.number("rust", 0)](Point p) {
        // The middle of the amulet is set a little left of the door's and a little below it. Its
        // colour is given back before any rust is reckoned, so the amulet stays bright on a rusted
        // door.
        if (const Colour set = amulet ? amulet({p.x + w * .03f, p.y - w * .066f}) : nothing.colour; set.a > 0) return set;
        const Colour clean = door(p);
        // Both directions are measured by the width, so the stains keep their shape whatever the
        // height; 7 against 4 draws them out downward. The part with x favours the sides, by up to
        // .2 at the edge, and the fine noise frays the borders.
        const float x = p.x / w, y = p.y / w, stain = clouds(x * 7, y * 4, 5) + .4f * std::abs(x) + .12f * noise(x * 60, y * 60);
        // The rust is made lighter or darker by the green of the clean door, so that mouldings and
        // slots still show through it. With rust at 0 nothing is mixed in.
        Colour colour = mix(clean, rust.colour * (.45f + .9f * clean.g), rusted * smooth(.56f, .72f, stain));
        // The door's own opacity is put back, so that no rust appears outside its outline.
        colour.a = clean.a;
        return colour;
    };
}

// A gritty sheet with one corner turned over.
Painter paint_sandpaper(const Sheet& s) {
    // The sheet lacks its upper right corner, and the folded piece starts on the very edge where
    // it is missing. The two points .5, -.9 and 1.2, -.25 are therefore in both lists and have to
    // move together.
    const Painter sheet = paint(s, {plate({{-1.2f, -.9f}, {.5f, -.9f}, {1.2f, -.25f}, {1.2f, .9f}, {-1.2f, .9f}}, {hex(0xb06838), 0})}, 1.3f),
                  corner = paint(s, {plate({{.5f, -.9f}, {1.2f, -.25f}, {.42f, -.16f}}, ivory)}, 1.3f);
    return [sheet, corner, w = s.w](Point p) {
        const Colour back = corner(p);
        // Only the gritty side gets the grain; the turned corner shows the plain back. Both
        // directions are divided by the width, so the grain is even and grows with the sheet.
        return back.a > 0 ? back : sheet(p) * (.45f + 1.2f * noise(p.x / w * 56, p.y / w * 56));
    };
}

// Tongues that rise from the whole foot of the picture.
Painter paint_log_fire(const Sheet& s) {
    return [w = s.w, h = s.h, high = s.words.number("high", 1)](Point p) {
        // up is 0 at the foot and, with high at 1, 1 at the top; with .5 it reaches 1 at half the
        // height, so the flames are half as tall. high must not be 0. x goes by the height, so a
        // wider sheet gets more tongues and not broader ones, while side is 0 in the middle and 1
        // at either edge.
        const float x = p.x / h, up = (.5f - p.y / h) / high, side = std::abs(p.x) / w * 2;
        // The sideways shift grows with up, so the tongues sway at their tips and stand still at
        // the foot.
        const float sway = x + .22f * up * (noise(x * 3, up * 4, 2) - .5f);
        // Heat falls by as much as up rises, and the noise decides how far each tongue gets. The
        // cube keeps the middle even and lets the sides drop late: halfway out .875 is left, at
        // the edge nothing. The finer clouds tear the outline.
        const float heat = (.35f + .75f * noise(sway * 9, up * 1.6f, 7)) * (1 - side * side * side) - up + .2f * (clouds(sway * 14, up * 5) - .5f);
        // Red where the heat is near 0, orange at .25 and pale yellow from .7 on.
        Colour colour = mix(mix(hex(0xc82c08), hex(0xff9420), smooth(0, .25f, heat)), hex(0xfff0a8), smooth(.3f, .7f, heat));
        // No heat means nothing to see. The two other factors fade the picture in above its foot
        // and out over the last .15 at each side, so that it has no hard border there.
        colour.a = smooth(0, .14f, heat) * smooth(0, .14f, up) * smooth(1, .85f, side);
        return colour;
    };
}

Painter paint_ice_lump(const Sheet& s) {
    // A clear block with faces cut at random, through which the handle is seen.
    const Material ice{hex(0xb4d8f4, .8f), 1}, face{hex(0xe4f4ff, .7f), 1};
    // The icicles start at .3, inside the block, so that no gap opens where they leave it, and
    // they thin out almost to a point.
    Parts parts{rod({-.3f, .3f}, {-.3f, .82f}, .07f, ice, .01f), rod({.12f, .3f}, {.12f, .95f}, .08f, ice, .01f)};
    add(parts, {plate({{-.42f, -.8f}, {-.05f, -.94f}, {.4f, -.8f}, {.56f, -.35f}, {.5f, .35f}, {.2f, .55f}, {-.25f, .5f}, {-.55f, .2f}, {-.58f, -.4f}}, ice, .05f),
                plate({{-.4f, -.74f}, {-.06f, -.88f}, {.04f, -.42f}, {-.38f, -.3f}}, face, .02f), plate({{.12f, -.4f}, {.4f, -.7f}, {.5f, -.32f}, {.3f, .08f}}, face, .02f),
                plate({{-.4f, -.2f}, {.02f, -.32f}, {.22f, .14f}, {-.08f, .42f}, {-.42f, .12f}}, face, .02f)});
    return paint(s, parts, .66f);
}

Painter paint_well_chain(const Sheet& s) {
    Parts parts;
    // Four links, each a slab with its middle taken out. The next link begins .06 below the end of
    // the last.
    for (const float y : {-.76f, -.26f, .24f, .74f}) add(parts, {slab({0, y}, .15f, .22f, steel, .15f), slab({0, y}, .07f, .14f, nothing, .07f)});
    // The iron pieces bridge those gaps and reach .03 into the openings above and below. They need
    // a loop of their own after the links, since the openings would take them away.
    for (const float y : {-.51f, -.01f, .49f}) parts.push_back(rod({0, y - .14f}, {0, y + .14f}, .045f, iron));
    return paint(s, parts, .16f);
}

Painter paint_bolted_beam(const Sheet& s) {
    Parts parts{slab({}, 4.95f, .72f, {hex(0x7c5838), .05f}, .1f), rod({-3, -.2f}, {.6f, -.3f}, .03f, dark), rod({-.8f, .35f}, {3, .25f}, .03f, dark)};
    for (const float x : {-3.9f, 3.9f}) {
        std::vector<Point> nut;
        for (float corner = 0; corner < 6; ++corner) nut.push_back(around({x, 0}, .42f, corner / 6));
        // A broken beam has lost its nuts too: a dark hole stands where the steel hexagon would
        // be.
        const bool loose = s.words.on("loose") || s.words.on("broken");
        add(parts, {slab({x, 0}, .58f, .96f, iron, .08f), loose ? disc({x, 0}, .2f, dark) : plate(nut, steel), disc({x, 0}, .15f, dark)});
    }
    // Takes a slanting gap out of every part, cracks included. At y = 0 it goes from 1.35 - 1.5 =
    // -.15 to 2.85. Elsewhere a zigzag widens it by up to .22 to each side, which gives the
    // splintered ends. The 9 keeps what fmod gets above zero, as a negative value would upset the
    // zigzag. The right bolt begins at 3.32 and stays whole.
    if (s.words.on("broken"))  // where something lay below it
        for (Part& part : parts)
            part = cut(part, [](Point p) { return 1.5f + .22f * std::abs(std::fmod(p.y * 3 + 9, 2.f) - 1) - std::abs(p.x - 1.35f - p.y * .2f); });
    return paint(s, parts, 5);
}

Painter paint_dog_lid(const Sheet& s) {
    const Material blue{hex(0x3c64a4), .6f};
    Parts parts{oval({0, .24f}, .32f, .26f, ivory)};
    // The lid is put in front of the list, so that it lies under the paw.
    if (!s.words.on("paw")) parts.insert(parts.begin(), {disc({}, .96f, brass), disc({}, .82f, blue)});
    for (const Point toe : {Point{-.44f, -.1f}, {-.17f, -.36f}, {.17f, -.36f}, {.44f, -.1f}}) parts.push_back(oval(toe, .13f, .17f, ivory));
    return paint(s, parts);
}

Painter paint_aid_kit(const Sheet& s) {
    // The opening of the handle is taken out before the case is drawn; later it would bite into
    // the top of the case, which begins at -.64. The badge and both bars of its cross move
    // together, and at -.62 they end at -.2 and leave the right half free.
    return paint(s, {
        slab({0, -.74f}, .45f, .22f, iron, .16f), slab({0, -.7f}, .33f, .15f, nothing, .1f), slab({0, .16f}, 1.28f, .8f, ivory, .14f),
        slab({0, -.3f}, 1.28f, .015f, iron), slab({-.85f, -.3f}, .1f, .14f, steel), slab({.85f, -.3f}, .1f, .14f, steel),
        disc({s.words.on("aside") ? -.62f : 0, .32f}, .42f, {hex(0x2c7c4c), .4f}),
        slab({s.words.on("aside") ? -.62f : 0, .32f}, .28f, .09f, ivory), slab({s.words.on("aside") ? -.62f : 0, .32f}, .09f, .28f, ivory),
    }, 1.3f);
}

Painter paint_cooking_pot(const Sheet& s) {
    return paint(s, {
        ring({-1.06f, -.2f}, .16f, .05f, iron), ring({1.06f, -.2f}, .16f, .05f, iron), slab({0, .2f}, 1, .78f, {hex(0xb8683c), .7f}, .3f),
        oval({0, -.55f}, 1.06f, .4f, steel), oval({0, -.55f}, .94f, .31f, {hex(0x78a4b4), .9f}),
        ring({-.5f, -.55f}, .08f, .015f, ivory), ring({.56f, -.6f}, .1f, .015f, ivory), ring({.3f, -.4f}, .05f, .015f, ivory),
    }, 1.3f);
}

Painter paint_pull_handle(const Sheet& s) {
    const bool broken = s.words.on("broken");
    const Material metal = broken ? rust : steel;
    Parts parts;
    // The same foot at the top and at the bottom, mirrored by the sign of end.
    for (const float end : {-1.f, 1.f}) {  // a foot with its slotted screw
        add(parts, {slab({0, .79f * end}, .23f, .19f, metal, .06f), disc({0, .87f * end}, .075f, brass), slab({0, .87f * end}, .06f, .014f, dark)});
    }
    parts.push_back(rod({0, -.66f}, {0, .66f}, .13f, broken ? iron : ivory));
    // A crooked strip of nothing, wider than the bar and the sheet, parts the bar near its middle.
    // It comes last and stays well clear of the feet, which begin at .6.
    if (broken) parts.push_back(plate({{-.3f, .05f}, {0, .16f}, {.3f, .02f}, {.3f, .14f}, {0, .26f}, {-.3f, .16f}}, nothing));
    return paint(s, parts, .26f);
}

Painter paint_bird_whistle(const Sheet& s) {
    return paint(s, {
        ring({.8f, -.3f}, .13f, .04f, brass), slab({-.32f, -.26f}, .66f, .18f, steel, .05f), disc({.3f, .04f}, .48f, steel),
        slab({-.12f, -.4f}, .1f, .09f, dark), ring({.3f, .06f}, .24f, .03f, brass),
    });
}

Painter paint_lock_tile(const Sheet& s) {
    const int sign = number(s, "sign");
    const unsigned colours[] = {0xa83828, 0x2c549c, 0x2c7040, 0x683c88};
    // Sign 1 takes the first colour and 4 the last. A sign left out is 0 and also gets the last
    // one, to go with the diamond that the switch falls back on.
    const Material field{hex(colours[(sign + 3) % 4]), .6f};
    Parts parts{disc({}, .98f, brass), disc({}, .8f, field)};
    std::vector<Point> star;
    // Ten corners, by turns at .66 and .28, beginning with a point at the top.
    for (float i = 0; i < 10; ++i) star.push_back(around({}, std::fmod(i, 2.f) < 1 ? .66f : .28f, i / 10));
    switch (sign) {
        case 1:
            for (float ray = 0; ray < 8; ++ray) parts.push_back(rod(around({}, .42f, ray / 8), around({}, .62f, ray / 8), .06f, ivory));
            parts.push_back(disc({}, .29f, ivory));
            break;
        // The crescent is a full disc with a second one in the colour of the field laid over it,
        // so that the ground seems to show there.
        case 2: add(parts, {disc({}, .56f, ivory), disc({.26f, -.1f}, .44f, field)}); break;
        case 3: parts.push_back(plate(star, ivory)); break;
        default: parts.push_back(plate({{0, -.62f}, {.44f, 0}, {0, .62f}, {-.44f, 0}}, ivory));
    }
    return paint(s, parts);
}

Painter paint_radio_back(const Sheet& s) {
    // The dark inside leaves a wooden rim of .18 on every side.
    Parts parts{slab({}, 1.48f, .98f, {hex(0x7c4828), .5f}, .3f), slab({}, 1.3f, .8f, dark, .16f), slab({0, .66f}, 1.22f, .1f, iron)};
    for (const float x : {-1.f, -.66f})
        add(parts, {slab({x, .16f}, .13f, .42f, {hex(0x9c8c70), 1}, .12f), rod({x, 0}, {x, .4f}, .03f, rust)});
    return paint(s, parts, 1.5f);
}

Painter paint_loudspeaker(const Sheet& s) {
    Parts parts{disc({}, .98f, iron), disc({}, .86f, {hex(0x5c4c40), 0}), ring({}, .62f, .03f, dark)};
    // Starting at .5 sets the four arms on the diagonals, 45 degrees off the top, with a screw at
    // the end of each. The discs added next cover the crossing in the middle.
    for (float i = .5f; i < 4; ++i) add(parts, {rod({}, around({}, .88f, i / 4), .09f, steel), disc(around({}, .88f, i / 4), .05f, dark)});
    add(parts, {disc({}, .44f, steel), disc({}, .36f, s.words.on("open") ? dark : brass)});
    return paint(s, parts);
}

Painter paint_house_lantern(const Sheet& s) {
    const bool lit = s.words.on("lit");
    const Material frame{hex(0x3c5450), .6f};
    Parts parts{ring({0, -.8f}, .16f, .03f, brass), slab({0, .2f}, .4f, .56f, lit ? glow : Material{hex(0x38444c), .9f}),
                slab({0, .64f}, .16f, .12f, brass, .05f)};
    // A lit lantern has its wick even if the word for it is missing.
    if (lit || s.words.on("wick")) parts.push_back(rod({0, .52f}, {.02f, .34f}, .035f, ivory));
    if (lit) add(parts, {rod({0, .26f}, {0, -.1f}, .13f, {hex(0xff8c28), .1f}, .015f), oval({0, .27f}, .06f, .1f, ivory)});
    // The frame follows the glass and the flame, so that its bars and roof cover their edges.
    add(parts, {slab({-.4f, .2f}, .04f, .56f, frame), slab({.4f, .2f}, .04f, .56f, frame), slab({0, .86f}, .5f, .11f, frame, .04f),
                plate({{-.52f, -.34f}, {-.14f, -.68f}, {.14f, -.68f}, {.52f, -.34f}}, frame, .02f)});
    return paint(s, parts, .56f);
}

Painter paint_angling_stick(const Sheet& s) {
    Parts parts{rod({-.9f, .88f}, {-.1f, -.1f}, .075f, wood, .055f), rod({-.1f, -.1f}, {.72f, -.88f}, .055f, wood, .035f), rod({-.3f, .14f}, {-.34f, -.12f}, .04f, wood, .02f)};
    // The line and the hook are asked for separately. The line ends at .3, where the shank of the
    // hook begins, so together they run on without a break.
    if (s.words.on("line")) add(parts, {rod({.64f, -.88f}, {.72f, -.78f}, .04f, ivory), rod({.7f, -.8f}, {.7f, .3f}, .022f, ivory)});
    if (s.words.on("hook")) {
        // The slab of nothing takes away the upper half of the ring, from .4 to .6, and leaves the
        // bend of a hook; shank and barb are added after it. It starts below the end of the line,
        // which it would otherwise shorten.
        add(parts, {ring({.56f, .6f}, .14f, .035f, steel), slab({.56f, .5f}, .2f, .1f, nothing), rod({.7f, .3f}, {.7f, .6f}, .035f, steel),
                    rod({.42f, .6f}, {.44f, .46f}, .035f, steel, .01f), disc({.7f, -.1f}, .08f, red)});
    }
    return paint(s, parts);
}

Painter paint_fish_hook(const Sheet& s) {
    // Here too a ring loses its upper half, down to .4, and two rods carry its ends upward: the
    // long one to the eye, the short one to the point.
    return paint(s, {
        ring({0, .4f}, .46f, .08f, steel), slab({0, .1f}, .7f, .3f, nothing), ring({.46f, -.76f}, .13f, .05f, steel),
        rod({.46f, .4f}, {.46f, -.62f}, .08f, steel), rod({-.46f, .4f}, {-.46f, .02f}, .08f, steel, .01f),
        plate({{-.48f, .02f}, {-.16f, .3f}, {-.42f, .3f}}, steel),
    });
}

// With the brass plate of its lock, which lacks a knob.
Painter paint_kennel_gate(const Sheet& s) {
    // The inner slab takes away all but a frame of .06, so one can see through between the bars.
    // Bars and lock plate have to come after it.
    Parts parts{slab({}, .83f, .98f, iron, .03f), slab({}, .77f, .92f, nothing)};
    // Seven bars, from -.66 to .66, whose ends at .94 reach into the frame.
    for (float bar = -3; bar <= 3; ++bar) parts.push_back(rod({bar * .22f, -.94f}, {bar * .22f, .94f}, .027f, iron));
    parts.push_back(slab({0, -.455f}, .25f, .23f, brass, .03f));
    return paint(s, parts, .85f);
}

Painter paint_pail(const Sheet& s) {
    const Material water{hex(0x4aa0e0), 1};
    // The hoop lies behind the pail, which hides its lower half. The water is slightly smaller
    // than the dark opening, so a thin dark line stays around it.
    Parts parts{ring({0, -.34f}, .6f, .035f, iron), plate({{-.74f, -.28f}, {.74f, -.28f}, {.5f, .92f}, {-.5f, .92f}}, steel, .04f),
                rod({-.62f, .3f}, {.62f, .3f}, .035f, iron), oval({0, -.28f}, .78f, .24f, steel), oval({0, -.27f}, .68f, .18f, dark)};
    if (s.words.on("water")) add(parts, {oval({0, -.25f}, .66f, .165f, water), oval({-.2f, -.3f}, .24f, .035f, ivory)});
    return paint(s, parts);
}

Painter paint_ladle(const Sheet& s) {
    const Material copper{hex(0xb06a3c), .8f};
    // Only the lower half of the bowl is kept, from .56 down. The two ovals of its rim are centred
    // on that same height and cover the cut, so the three values have to change together.
    return paint_long(s, {rod({.31f, .6f}, {.225f, -.85f}, .045f, copper, .06f), rod({.225f, -.875f}, {.4f, -.9f}, .055f, copper, .04f),
                          cut(oval({-.05f, .575f}, .42f, .39f, copper), [](Point p) { return .56f - p.y; }),
                          oval({-.05f, .56f}, .42f, .12f, {hex(0xc07642), .8f}), oval({-.05f, .56f}, .35f, .075f, dark)}, .5f);
}

const Shapes shapes = {
    {"pail", paint_pail, Shape::Thing, 3},                      // water=1
    {"ladle", paint_ladle, Shape::Thing, 3},                    // 1 : 2
    {"carabiner", paint_carabiner, Shape::Thing, 3},
    {"house_emblem", paint_house_emblem, Shape::Thing, 3},      // half=1|2 (right, left) alone=1 (it lies in the middle)
    {"snow_amulet", paint_snow_amulet, Shape::Thing, 3},        // piece=1 to 3
    {"cutlery_amulet", paint_cutlery_amulet, Shape::Thing, 3},
    {"rune_pebble", paint_rune_pebble, Shape::Thing, 3},        // sign=1 to 4
    {"rune_amulet", paint_rune_amulet, Shape::Thing, 3},        // runes=0 to 4
    {"clock_pendulum", paint_clock_pendulum, Shape::Thing, 3},  // piece=1 (its staff) or 2 (its bob)
    {"locker_door", paint_locker_door, Shape::Thing, 2},        // rust=0 to 1 amulet=1
    {"sandpaper", paint_sandpaper, Shape::Thing, 2},            // 13 : 10
    {"log_fire", paint_log_fire, Shape::Overlay, 1},            // any width. high=1 (less as it dies down)
    {"ice_lump", paint_ice_lump, Shape::Thing, 2},              // 2 : 3
    {"well_chain", paint_well_chain, Shape::Thing, 3},          // 1 : 6
    {"bolted_beam", paint_bolted_beam, Shape::Thing, 2},        // 5 : 1. loose=1 broken=1
    {"dog_lid", paint_dog_lid, Shape::Thing, 3},                // paw=1 (alone)
    {"aid_kit", paint_aid_kit, Shape::Thing, 2},                // 13 : 10. aside=1 leaves room for its lock
    {"cooking_pot", paint_cooking_pot, Shape::Thing, 2},        // 13 : 10
    {"kennel_gate", paint_kennel_gate, Shape::Thing, 2},        // 11 : 13
    {"pull_handle", paint_pull_handle, Shape::Thing, 3},        // 1 : 4. broken=1
    {"bird_whistle", paint_bird_whistle, Shape::Thing, 3},
    {"lock_tile", paint_lock_tile, Shape::Thing, 3},            // sign=1 to 4: sun, moon, star, diamond
    {"radio_back", paint_radio_back, Shape::Thing, 2},          // 3 : 2
    {"loudspeaker", paint_loudspeaker, Shape::Thing, 2},        // open=1
    {"house_lantern", paint_house_lantern, Shape::Thing, 2},    // 9 : 16. wick=1 lit=1
    {"angling_stick", paint_angling_stick, Shape::Thing, 3},    // line=1 hook=1
    {"fish_hook", paint_fish_hook, Shape::Thing, 3},
};
// clang-format on

}  // namespace

}  // namespace desktop
