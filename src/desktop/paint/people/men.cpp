// John, and Tony, who is still a boy.
#include "desktop/paint/people/people.hpp"

namespace desktop::people {

namespace {
// clang-format off
// An open jacket over a light pullover.
void jacket(const Sitter& s) {
    Drawing& d = s.d;
    const Colour knit = hex(0xd8ccb4);
    // All points below are counted from the middle of an upright body, so the trunk's place has to
    // be set before the first form.
    s.body();
    d.form({{-62, 392}, {62, 392}, {58, 560}, {52, 760}, {46, 1010}, {46, 1010}, {-40, 1010}, {-40, 1010}, {-50, 760}, {-58, 560}}, knit);
    d.strands({{-60, 400}, {-56, 640}, {-44, 1010}}, {{62, 400}, {56, 640}, {48, 1010}}, 14, hex(0x80705c, .35f), light(.3f));
    d.wash(oval({52, 700}, 26, 330), hex(0x504438, .7f), 30);
    d.wash(oval({0, 420}, 70, 30), hex(0x504438, .5f), 16);
    // The neck goes over the pullover and under the collar, which then hides where the two meet.
    // Drawn later, it would lie on top of the knitting.
    neck(s);
    d.form({{-56, 384}, {-30, 404}, {0, 412}, {30, 404}, {56, 384}, {66, 414}, {36, 444}, {0, 452}, {-36, 444}, {-66, 414}}, knit);
    d.strands({{-60, 384}, {0, 412}, {60, 384}}, {{-66, 420}, {0, 452}, {66, 420}}, 10, hex(0x80705c, .5f), light(.3f));
    for (const float side : sides) {
        // The light comes from the left, so the half at side -1 takes 1.16 of the coat's colour
        // and the other .86.
        d.form(flipped({{54, 376}, {54, 376}, {104, 408}, {128, 452}, {128, 452}, {94, 520}, {66, 540}, {66, 540}, {62, 450}}, side), s.who.coat * (side < 0 ? 1.16f : .86f));
        d.brush(flipped({{58, 392}, {78, 440}, {72, 530}}, side), 3, s.who.fold(.5f), 5);
    }
}

void face(const Sitter& s) {
    mans_face(s);
    short_hair(s);
}
// Serves john and tony alike: the collar takes its colour from whoever sits, and the hair comes
// last to cover the top of the neck.
void back(const Sitter& s) {
    s.body();
    neck(s);
    s.d.form(both_halves({{0, 372}, {44, 370}, {78, 394}, {70, 430}, {0, 442}}), s.who.coat * 1.1f);
    short_back(s);
}

// A pullover with two bands across the chest.
void pullover(const Sitter& s) {
    Drawing& d = s.d;
    s.body();
    // Each band sags by 9, as with y 600 it runs from 594 at the ends to 603 in the middle, which
    // makes the chest look round.
    for (const float y : {600.f, 650.f}) d.brush({{-190, y - 6}, {-90, y}, {0, y + 3}, {90, y}, {190, y - 6}}, 15, hex(0xe0d0a8, .95f), 1.5f);
    d.wash(oval({150, 640}, 60, 160), s.who.fold(.6f), 50);
    neck(s);
    d.form({{-60, 388}, {-30, 416}, {0, 424}, {30, 416}, {60, 388}, {72, 410}, {40, 446}, {0, 456}, {-40, 446}, {-72, 410}}, s.who.coat * 1.15f);
    d.strands({{-62, 390}, {0, 426}, {62, 390}}, {{-72, 414}, {0, 456}, {72, 414}}, 10, s.who.fold(.5f), light(.25f));
}

void boys_face(const Sitter& s) {
    soft_face(s, true);
    Drawing& d = s.d;
    // The ears and the hair are given in the head's own coordinates, so its place is set again,
    // whatever soft_face has left in force.
    s.head();
    for (const float side : sides) d.form(oval({side * 96, 236}, 12, 24), mix(s.who.skin, s.who.shade(1), side < 0 ? .1f : .3f));
    short_hair(s);
    // A few tufts that no comb has tamed
    for (const auto& [from, to] : {std::pair(Point{-50, 120}, Point{-34, 172}), {Point{-14, 126}, Point{8, 176}}, {Point{-78, 136}, Point{-74, 190}}, {Point{26, 116}, Point{46, 160}}}) {
        // A tuft is 34 wide at the root and runs to a point: the first has its root from x -66 to
        // -32 at y 120 and its tip at -34, 172, down on the forehead.
        d.form({{from.x - 16, from.y}, {from.x + 18, from.y - 4}, {to.x + 4, to.y - 16}, to, to, {to.x - 14, to.y - 20}}, s.who.hair, .5f);
        d.strands({{from.x - 12, from.y}, to}, {{from.x + 14, from.y}, to}, 4, s.who.dark_hair(.4f), s.who.light_hair(.4f));
    }
    // One more stands up from the crown, to y 8, where the head itself begins at 40.
    d.form({{-30, 46}, {-24, 24}, {4, 8}, {4, 8}, {4, 28}, {26, 20}, {26, 20}, {20, 48}}, s.who.hair, .6f);
}
}  // namespace

// Neither has hair behind the body, and portrait tests behind for null before it calls it. As tall
// counts for the body and grown for the whole, tony's body comes to .84 * .94, about .79 of
// john's, but his head to .94.
const Person john{.name = "john", .skin = hex(0xe6ba98), .hair = hex(0x4a3226), .iris = hex(0x6a5034), .lips = hex(0xb87464), .coat = hex(0x4a6080),
                  .tilt = .03f, .gaze = .78f, .mouth = 311, .bust = 206, .behind = nullptr, .dress = jacket, .face = face, .back = back,
                  .shoulders = 192, .tall = 1, .grown = 1, .hem = 60, .skirt = false, .legs = hex(0x4c4238), .shoes = hex(0x3c2a20), .boots = 90},
             tony{.name = "tony", .skin = hex(0xf2c8a6), .hair = hex(0xa8743c), .iris = hex(0x4c8ca8), .lips = hex(0xcc8070), .coat = hex(0x44745c),
                  .tilt = -.05f, .gaze = .95f, .mouth = 304, .bust = 180, .behind = nullptr, .dress = pullover, .face = boys_face, .back = back,
                  .shoulders = 160, .tall = .84f, .grown = .94f, .hem = 40, .skirt = false, .legs = hex(0x3c4c68), .shoes = hex(0x7c3028), .boots = 0};
// clang-format on

}  // namespace desktop::people
