// The rides and prizes of the doctor's fairground, and who waits there.
#include "desktop/paint/assembled.hpp"

#include <cmath>

namespace desktop {

namespace {

using namespace assembled;

const Material teal{hex(0x2c8088), 0.4f}, yellow{hex(0xe8c040), 0.4f};

// clang-format off
// Sits behind his drum. He has no nose, and no hands: those are things of their own.
Painter paint_clown(const Sheet& s) {
    const Material hair{hex(0xe06820), 0};
    Parts parts{oval({0, .2f}, .36f, .44f, teal), slab({0, .92f}, .62f, .07f, iron)};
    // Left and right are mirrored, but the colours change places: the left sleeve is yellow and
    // the left leg red, the right sleeve red and the right leg yellow.
    for (const float side : {-1.f, 1.f}) {
        add(parts, {rod({side * .3f, -.08f}, {side * .56f, .12f}, .1f, side < 0 ? yellow : red),
                    rod({side * .56f, .12f}, {side * .48f, .26f}, .09f, side < 0 ? yellow : red), disc({side * .47f, .28f}, .06f, iron),
                    rod({side * .2f, .55f}, {side * .46f, .76f}, .12f, side < 0 ? red : yellow), oval({side * .5f, .8f}, .17f, .075f, dark)});
        // Each tuft starts well inside the head's half width of .235. The head is added later and
        // covers that part, leaving hair only at the sides.
        for (const Point tuft : {Point{.25f, -.62f}, Point{.31f, -.52f}, Point{.26f, -.42f}}) parts.push_back(disc({side * tuft.x, tuft.y}, .09f, hair));
    }
    // The collar goes from the outer discs to the middle one, so each inner disc overlaps its
    // neighbour. The outer ones sit higher: at .27 from the middle y is -.224, at 0 it is -.17.
    for (const float x : {-.27f, .27f, -.14f, .14f, 0.f}) parts.push_back(disc({x, -.17f - std::abs(x) * .2f}, .09f, ivory));
    // Face over collar: the red corners of the mouth rise to either side, with a thin dark line
    // along them. The dark disc at {0, -.48} marks the place where the nose is missing.
    add(parts, {disc({0, .02f}, .045f, red), disc({0, .16f}, .045f, yellow), oval({0, -.5f}, .235f, .26f, ivory),
                rod({-.14f, -.4f}, {0, -.34f}, .03f, red, .05f), rod({.14f, -.4f}, {0, -.34f}, .03f, red, .05f),
                rod({-.1f, -.38f}, {0, -.345f}, .008f, dark, .016f), rod({.1f, -.38f}, {0, -.345f}, .008f, dark, .016f), disc({0, -.48f}, .04f, dark)});
    for (const float x : {-.1f, .1f})
        add(parts, {plate({{x, -.7f}, {x + .055f, -.58f}, {x, -.47f}, {x - .055f, -.58f}}, teal), disc({x, -.58f}, .034f, ivory), disc({x, -.58f}, .018f, dark)});
    // The drum is last, because it stands in front of the legs. Its brass bands lie on its upper
    // and lower edge, at .36 and .83.
    add(parts, {slab({0, .6f}, .34f, .24f, red), slab({0, .36f}, .36f, .04f, brass), slab({0, .83f}, .36f, .04f, brass)});
    return paint(s, parts, .7f);
}

Painter paint_clown_hat(const Sheet& s) {
    return paint(s, {plate({{0, -.72f}, {.66f, .76f}, {-.66f, .76f}}, teal, .03f), slab({0, .82f}, .82f, .13f, yellow, .12f), disc({0, -.78f}, .19f, red),
                     disc({0, -.1f}, .12f, ivory), disc({0, .36f}, .12f, ivory)});
}

Painter paint_glove(const Sheet& s) {
    Parts parts{rod({-.2f, .25f}, {-.68f, -.08f}, .17f, ivory)};
    // The fingers start side by side, at three times their turn, and all aim away from {.04, .3},
    // so they spread slightly. The palm follows and hides where they begin.
    for (const float at : {-.055f, .005f, .065f}) parts.push_back(rod({at * 3, 0}, around({.04f, .3f}, 1.06f, at), .17f, ivory));
    add(parts, {oval({.04f, .18f}, .46f, .42f, ivory), slab({.04f, .7f}, .42f, .15f, red, .12f), slab({.04f, .9f}, .12f, .08f, iron)});
    return paint(s, parts);
}

Painter paint_red_nose(const Sheet& s) { return paint(s, {disc({}, .9f, {hex(0xe82820), 1}), oval({-.3f, -.36f}, .2f, .14f, {hex(0xffb0a0), 1})}); }

Painter paint_drumsticks(const Sheet& s) {
    Parts parts;
    // Each stick leans across to the other side, so the pair crosses, and its red head sits at the
    // upper end.
    for (const float side : {-1.f, 1.f})
        add(parts, {rod({side * .6f, .86f}, {-side * .55f, -.7f}, .085f, wood, .05f), disc({-side * .58f, -.74f}, .19f, red)});
    return paint(s, parts);
}

Painter paint_darts(const Sheet& s) {
    Parts parts;
    // The first pair is written out because it gives the type of the list; the bare braces after
    // it couldn't do that. Each dart takes its place and the colour of its flight from here.
    for (const auto& [x, flight] : {std::pair{-.6f, red}, {0.f, yellow}, {.6f, teal}})
        add(parts, {plate({{x, -.25f}, {x + .26f, -.65f}, {x + .26f, -.95f}, {x, -.8f}, {x - .26f, -.95f}, {x - .26f, -.65f}}, flight),
                    rod({x, -.75f}, {x, .96f}, .04f, steel, .015f), rod({x, -.05f}, {x, .42f}, .07f, brass, .1f)});
    return paint(s, parts);
}

Painter paint_target(const Sheet& s) {
    // Whole discs, not rings: each covers the middle of the one before and leaves a band of about
    // .2. They have to go from large to small.
    return paint(s, {disc({}, .95f, red), disc({}, .74f, ivory), disc({}, .54f, red), disc({}, .34f, ivory), disc({}, .14f, red)});
}

Painter paint_goblet(const Sheet& s) {
    // The colour is for the cup, its handles and its stem; the foot keeps its dark wood.
    const Material metal{s.words.colour("colour", hex(0xe8b848)), .9f};
    // The handles are full rings. The bowl comes after them and hides their inner sides, so only
    // the outer curves show.
    return paint(s, {
        ring({-.46f, -.48f}, .22f, .045f, metal), ring({.46f, -.48f}, .22f, .045f, metal), rod({0, 0}, {0, .6f}, .08f, metal), disc({0, .28f}, .14f, metal),
        plate({{-.42f, -.86f}, {.42f, -.86f}, {.36f, -.3f}, {.14f, 0}, {-.14f, 0}, {-.36f, -.3f}}, metal, .05f), slab({0, -.88f}, .52f, .05f, metal),
        plate({{-.1f, .5f}, {.1f, .5f}, {.32f, .7f}, {-.32f, .7f}}, metal, .02f), slab({0, .84f}, .42f, .13f, {hex(0x4a2c1c), .3f}),
    }, .75f);
}

Painter paint_jester(const Sheet& s) {
    const Material green{hex(0x48a050), .6f}, purple{hex(0x8848a8), .6f};
    Parts parts;
    for (const float side : {-1.f, 1.f}) {
        // The two colours change places between the sides, and again within each: half the coat
        // and the horn of the cap have one, the arm and leg beside them the other.
        const Material &one = side < 0 ? green : purple, &other = side < 0 ? purple : green;
        // The hand's height, side * .1 - .16, is the one thing that isn't mirrored: -.26 on the
        // left and -.06 on the right, so one arm is raised and the other lowered.
        add(parts, {rod({side * .1f, .2f}, {side * .18f, .78f}, .1f, other, .07f), rod({side * .08f, -.16f}, {side * .08f, .24f}, .14f, one),
                    rod({side * .18f, -.18f}, {side * .44f, side * .1f - .16f}, .07f, other), rod({side * .06f, -.62f}, {side * .4f, -.86f}, .12f, one, .03f),
                    disc({side * .43f, -.84f}, .07f, brass)});
    }
    add(parts, {disc({0, -.46f}, .18f, ivory), disc({-.07f, -.49f}, .03f, dark), disc({.07f, -.49f}, .03f, dark), oval({0, -.38f}, .08f, .025f, red),
                slab({0, .88f}, .38f, .1f, brass)});
    return paint(s, parts, .55f);
}

Painter paint_bumper_car(const Sheet& s) {
    // Only the shell takes the colour that is asked for; flag, seat back and bumper keep theirs.
    const Material body{s.words.colour("colour", hex(0xc84030)), .9f};
    // Pole, steering wheel and seat come before the shell, which covers their lower ends. The
    // shell's outline dips to .42 between -.46 and .42, and through that opening the inside can be
    // seen.
    return paint(s, {
        rod({1.3f, -.94f}, {1.3f, 0}, .025f, steel), plate({{1.3f, -.94f}, {1.66f, -.82f}, {1.3f, -.7f}}, yellow), rod({-.5f, .1f}, {-.3f, -.42f}, .04f, steel),
        rod({-.44f, -.54f}, {-.14f, -.34f}, .06f, dark), slab({.1f, .2f}, .6f, .4f, {hex(0x382824), .1f}), rod({.56f, -.5f}, {.46f, .2f}, .14f, teal),
        plate({{-1.52f, .66f}, {-1.44f, .1f}, {-1.1f, -.14f}, {-.6f, -.22f}, {-.46f, .42f}, {.42f, .42f}, {.66f, -.38f}, {1.36f, -.34f}, {1.54f, .1f}, {1.54f, .66f}}, body, .07f),
        rod({-1.5f, .58f}, {1.5f, .58f}, .035f, ivory), oval({-1.46f, .14f}, .1f, .15f, yellow), slab({0, .82f}, 1.72f, .15f, {hex(0x303034), .3f}, .14f),
    }, 1.75f);
}

Painter paint_vending_machine(const Sheet& s) {
    // Window and hatch are each a brass slab with a darker one laid over it that is .04 smaller on
    // every side, which leaves the frame.
    Parts parts{slab({0, .04f}, .66f, .94f, teal, .1f), slab({0, -.82f}, .58f, .12f, red, .08f), slab({-.16f, -.14f}, .43f, .5f, brass),
                slab({-.16f, -.14f}, .39f, .46f, {hex(0x28343c), .6f}), slab({-.16f, -.14f}, .39f, .015f, brass), slab({.46f, -.14f}, .14f, .5f, iron),
                slab({-.16f, .66f}, .43f, .18f, brass), slab({-.16f, .66f}, .39f, .14f, dark)};
    for (const float x : {-.5f, .5f}) parts.push_back(disc({x, -.82f}, .045f, yellow));
    return paint(s, parts, .7f);
}

// Thorny shoots that wind across the sheet; cut, only their ends are left.
Painter paint_briar(const Sheet& s) {
    const Material shoot{hex(0x5c6830), .2f}, leaf{hex(0x3c8044), .3f}, thorn{hex(0xc8a070), .3f};
    const bool cut = s.words.on("cut");
    Parts parts;
    for (const float strand : {0.f, 1.f, 2.f, 3.f}) {
        // A point on the shoot for joint i, from x -.9 at 0 to .9 at 10. The four shoots lie .4
        // apart, and the 2.3 shifts their waves so that they don't run parallel. The lowest
        // reaches .6 + .24 = .84 at most and stays on the sheet.
        const auto along = [=](float i) { return Point{-.9f + i * .18f, -.6f + strand * .4f + .24f * std::sin(i * .75f + strand * 2.3f)}; };
        for (float i = 0; i < 10; ++i) {
            // Cut, only the first and last piece of each shoot remain, at the two sides of the
            // sheet, and the way between them is open.
            if (cut && i > 0 && i < 9) continue;
            // Alternates between .06 and .56 of a turn, so the thorns point up and down by turns.
            const float side = std::fmod(i, 2.f) / 2 + .06f;
            add(parts, {rod(along(i), around(along(i), .11f, side), .025f, thorn, .002f), rod(along(i), along(i + 1), .028f, shoot)});
            // A leaf at every third joint, counted from a different one on neighbouring shoots,
            // and on the side opposite the thorn.
            if (std::fmod(i + strand, 3.f) == 0) parts.push_back(oval(around(along(i), .07f, side + .5f), .085f, .05f, leaf));
        }
    }
    return paint(s, parts);
}

// A triangle on its point, with three circles that share six settings. Its middle is the middle of the sheet.
Painter paint_gem_device(const Sheet& s) {
    // Places 0, 2 and 5 are the corners, 1, 3 and 4 the middles of the edges. The three corners
    // average to {0, 0}, which keeps the device centred when it is turned.
    constexpr Point places[] = {{-.667f, -.385f}, {0, -.385f}, {.667f, -.385f}, {-.333f, .194f}, {.333f, .194f}, {0, .77f}};
    constexpr unsigned colours[] = {0xe04040, 0xf0a030, 0xf0e860, 0x48c868, 0x4890f0, 0xb868e8};
    const int gems = static_cast<int>(s.words.number("gems", 0));
    Parts parts{plate({places[0], places[2], places[5]}, brass, .225f), plate({places[0], places[2], places[5]}, {hex(0x282440), .4f}, .19f)};
    // Each circle passes through three places: its middle is about .385 from one corner and from
    // the two nearest edge middles. The first goes through 0, 1 and 3. Edge middles belong to two
    // circles, so a change to places, middles or radius must be made in all of them.
    for (const Point middle : {Point{-.333f, -.192f}, Point{.333f, -.192f}, Point{0, .386f}}) parts.push_back(ring(middle, .385f, .014f, brass));
    for (int i = 0; i < 6; ++i) {
        // Which gem sits in each place when there are three: place 1 holds gem 2, place 2 gem 1,
        // place 3 gem 4, and -1 means an empty setting.
        constexpr int found[] = {-1, 2, 1, 4, -1, -1};  // the three that are still in it have changed their places
        // With six gems each is in its own place. A count other than 6 or 3 leaves all settings
        // empty.
        const int gem = gems == 6 ? i : gems == 3 ? found[i] : -1;
        add(parts, {disc(places[i], .175f, brass), disc(places[i], .15f, gem >= 0 ? Material{hex(colours[gem]), 1} : dark)});
    }
    if (s.words.number("lit", 0) > 0)
        for (const Point middle : {Point{-.333f, -.192f}, Point{.333f, -.192f}, Point{0, .386f}}) parts.push_back(disc(middle, .1f, {hex(0xfff4c0), 1}));
    return paint(s, parts);
}

Painter paint_starter_button(const Sheet& s) {
    Parts parts{slab({}, .95f, .95f, yellow, .16f), disc({}, .68f, dark), disc({}, .56f, red), ring({0, .03f}, .24f, .045f, ivory), rod({0, -.32f}, {}, .05f, ivory)};
    // Screws on the diagonals, an eighth of a turn off the upright. At 1.02 from the middle they
    // are about .72 out each way, in the corners beyond the dark disc.
    for (const float at : {.125f, .375f, .625f, .875f}) parts.push_back(disc(around({}, 1.02f, at), .08f, iron));
    return paint(s, parts);
}

Painter paint_display(const Sheet& s) {
    const bool lit = s.words.on("lit");
    const Material line{lit ? hex(0xb0ffc0) : hex(0x48785c), 0};
    Parts parts{slab({}, 1.36f, .96f, steel, .14f), slab({}, 1.16f, .76f, {lit ? hex(0x208048) : hex(0x183028), 1}, .2f), ring({}, .56f, .03f, line)};
    // Each rod is a whole diameter, from one point of the ring to the one half a turn on, so four
    // of them make eight spokes.
    for (float i = 0; i < 4; ++i) parts.push_back(rod(around({}, .56f, i / 8), around({}, .56f, i / 8 + .5f), .02f, line));
    return paint(s, parts, 1.4f);
}

// A body of smoke that trails off where its legs would be, with a blank where its face would be.
Painter paint_creature(const Sheet& s) {
    const bool reaches = s.words.on("reaches");
    // The same seed gives the same smoke; another one changes its pattern but not the pose.
    const int seed = static_cast<int>(s.words.number("seed", 0));
    Parts body{rod({0, -.42f}, {.02f, .1f}, .2f, {}, .12f), rod({.02f, .1f}, {0, .8f}, .12f, {}, .3f), rod({-.24f, -.47f}, {.24f, -.47f}, .08f, {}),
               rod({0, -.76f}, {0, -.5f}, .15f, {}, .12f)};
    for (const float side : {-1.f, 1.f}) {
        // Raised, the wrist is level with the face at -.72; hanging, it is at .22. The elbow moves
        // with it, so the arm bends instead of stretching.
        const Point elbow{side * .42f, reaches ? -.4f : -.14f}, wrist{side * .44f, reaches ? -.72f : .22f};
        add(body, {rod({side * .25f, -.46f}, elbow, .075f, {}, .045f), rod(elbow, wrist, .045f, {}, .035f)});
        for (const float claw : {-.07f, 0.f, .07f}) body.push_back(rod(wrist, around(wrist, .21f, claw + (reaches ? 0 : .5f)), .025f, {}, .006f));
    }
    return [=, per = 2 / s.h](Point at) {
        const Point p{at.x * per, at.y * per};
        const float smoke = clouds(p.x * 12 + 30, p.y * 3 + 30, seed), thins = smooth(.1f, 1, p.y);
        // Starts above any distance that matters here: from 1 outward the smoke has already faded
        // to nothing.
        float outside = 1;
        for (const Part& part : body) outside = std::min(outside, part.distance(p));
        outside += (smoke - .5f) * (.035f + .4f * thins);
        // Nearly black to dark purple inside, turning to violet close to the outline, so the edge
        // seems to glow.
        Colour c = mix(mix(hex(0x06040c), hex(0x281840), smoke * smoke), hex(0xa060f0), smooth(-.03f, .02f, outside));
        c.a = (smooth(.012f, -.004f, outside) * .55f + smooth(.05f, -.02f, outside) * .45f) * smooth(1, .55f, p.y);
        const float from_face = std::hypot(p.x / .088f, (p.y + .73f) / .128f);
        // The blank is shaded from pale at the left to grey at the right by the p.x term, and its
        // rim is softened between .92 and 1.05.
        return mix(c, mix(hex(0xe8e4f0), hex(0x706888), smooth(.2f, 1.2f, from_face + p.x * 3)), smooth(1.05f, .92f, from_face));
    };
}

// Driving away, with two heads behind the window.
Painter paint_car_behind(const Sheet& s) {
    const Material body{hex(0x2c6c94), .8f}, glass{hex(0x9cc4d8), .9f}, jane{hex(0x4a2a1c), 0}, john{hex(0x5a3a24), 0};
    Parts parts;
    for (const float side : {-1.f, 1.f})
        add(parts, {slab({side * .6f, .78f}, .15f, .19f, dark, .06f), slab({side * .84f, .02f}, .1f, .06f, body, .04f)});
    // From back to front: the shell, the rear window, the two heads and then the bumper. The
    // shoulders end at about -.11, by the window's lower edge, so both seem to sit behind the
    // body.
    add(parts, {plate({{-.5f, -.78f}, {.5f, -.78f}, {.7f, -.05f}, {-.7f, -.05f}}, body, .08f), slab({0, .3f}, .78f, .4f, body, .14f),
                plate({{-.42f, -.68f}, {.42f, -.68f}, {.56f, -.12f}, {-.56f, -.12f}}, glass, .05f),
                disc({-.24f, -.34f}, .12f, john), slab({-.24f, -.17f}, .16f, .06f, dark, .05f), disc({.24f, -.3f}, .12f, jane), slab({.24f, -.17f}, .15f, .06f, red, .05f),
                slab({0, .66f}, .8f, .07f, iron, .05f), slab({0, .36f}, .24f, .09f, ivory), disc({0, .1f}, .05f, steel)});
    for (const float side : {-1.f, 1.f}) parts.push_back(slab({side * .62f, .26f}, .1f, .13f, red, .04f));
    return paint(s, parts);
}

// The words after each line are those its painter reads. Shapes with a ratio are laid out for such
// a sheet: the bumper car's 7 : 4 is the 1.75 it gives to paint.
const Shapes shapes = {
    {"car_behind", paint_car_behind, Shape::Thing, 3},
    {"clown", paint_clown, Shape::Thing, 2},                      // 7 : 10
    {"clown_hat", paint_clown_hat, Shape::Thing, 3},
    {"clown_glove", paint_glove, Shape::Thing, 3},
    {"red_nose", paint_red_nose, Shape::Thing, 3},
    {"drumsticks", paint_drumsticks, Shape::Thing, 3},
    {"darts", paint_darts, Shape::Thing, 3},
    {"target", paint_target, Shape::Thing, 3},
    {"goblet", paint_goblet, Shape::Thing, 3},                    // 3 : 4. colour=
    {"jester", paint_jester, Shape::Thing, 3},                    // 5 : 9
    {"bumper_car", paint_bumper_car, Shape::Thing, 2},            // 7 : 4. colour=
    {"vending_machine", paint_vending_machine, Shape::Thing, 2},  // 7 : 10
    {"briar", paint_briar, Shape::Thing, 2},                      // cut=1
    {"gem_device", paint_gem_device, Shape::Thing, 2},            // gems=0|3|6 lit=1
    {"starter_button", paint_starter_button, Shape::Thing, 3},
    {"wheel_display", paint_display, Shape::Thing, 3},            // 7 : 5. lit=1
    {"dream_creature", paint_creature, Shape::Overlay, 1},        // 2 : 3. reaches=1 seed=
};
// clang-format on

}  // namespace

}  // namespace desktop
