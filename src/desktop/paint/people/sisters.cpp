// Jane, and Alice with her braids.
#include "desktop/paint/people/people.hpp"

namespace desktop::people {

namespace {
// clang-format off
void braid(const Sitter& s, float side) {
    Drawing& d = s.d;
    const Person& who = s.who;
    // Each link lies 24 lower and 2.4 further out, from y 290 at link 0 to 554 at link 11, where
    // the bow is tied. The 4 is not mirrored, so both braids sit a little to the right.
    const auto at = [side](float link) { return Point{side * (100 + 2.4f * link) + 4, 290 + 24 * link}; };
    const Point end = at(11);
    d.form({{end.x - 8, end.y}, {end.x + 8, end.y}, {end.x + 18, end.y + 40}, {end.x + 2, end.y + 78}, {end.x + 2, end.y + 78}, {end.x - 16, end.y + 40}}, who.hair);
    d.strands({end, {end.x - 14, end.y + 40}, {end.x, end.y + 76}}, {end, {end.x + 16, end.y + 40}, {end.x + 4, end.y + 76}}, 7, who.dark_hair(.6f), who.light_hair(.5f));
    // From the bottom up, in half links, so that each lobe overlaps the one below it.
    for (int link = 21; link >= 0; --link) {
        const Point p = at(static_cast<float>(link) / 2);
        // The sign puts odd lobes on the right and even ones on the left; the size falls from 24
        // at the top to about 15 at the last.
        const float w = (link % 2 ? 1.f : -1.f) * (24 - .42f * static_cast<float>(link));
        // Both edges end in the same point beyond the middle line, on the other side, which makes
        // the lobes look plaited.
        const Curve upper{{p.x + w * .6f, p.y - 22}, {p.x + w * .1f, p.y - 4}, {p.x - w * .25f, p.y + 18}}, lower{{p.x + w, p.y - 16}, {p.x + w * .8f, p.y + 5}, upper[2]};
        d.form({upper[0], lower[0], lower[1], upper[2], upper[2], upper[1]}, who.hair, .8f);
        d.wash(oval({p.x + w * .45f, p.y - 2}, 4, 6), who.light_hair(side < 0 ? .9f : .5f), 6);
        d.strands(upper, lower, 3, who.dark_hair(.4f), who.light_hair(.4f));
    }
    // The bow is drawn after the links, to cover the end of the braid, and the knot after its
    // wings.
    for (const float wing : sides)
        d.form({end, end, {end.x + wing * 24, end.y - 14}, {end.x + wing * 29, end.y}, {end.x + wing * 22, end.y + 14}}, hex(0xb83038));
    d.form(oval(end, 7, 8), hex(0xc84048));
}

// Shared by the scarf and its hanging end in alices_dress, so that the two match.
const Colour wool = hex(0xeadcc0), rib = hex(0x94785c, .5f);

void scarf(const Sitter& s) {
    Drawing& d = s.d;
    d.form({{-62, 366}, {-30, 378}, {10, 384}, {62, 366}, {84, 398}, {66, 436}, {0, 456}, {-66, 436}, {-84, 398}}, wool);
    d.wash(oval({80, 420}, 46, 50), hex(0x806450, .6f), 36);
    d.strands({{-70, 366}, {-10, 386}, {70, 366}}, {{-90, 424}, {0, 456}, {90, 424}}, 12, rib, light(.4f));
    d.brush({{-78, 384}, {-20, 418}, {60, 430}}, 3.5f, hex(0x70543c, .6f), 4);
}

// Goes from the lowest layer to the highest: seam and buttons, neck, the scarf's hanging end, and
// last the scarf, which covers the top of that end.
void alices_dress(const Sitter& s) {
    Drawing& d = s.d;
    s.body();
    d.brush({{22, 440}, {26, 600}, {24, 820}}, 1.6f, s.who.fold(.9f));
    d.wash(oval({6, 452}, 90, 26), s.who.fold(.7f), 16);
    for (const float y : {530.f, 610.f, 690.f}) button(d, {42, y});
    neck(s);
    d.form({{-66, 420}, {-8, 430}, {-14, 540}, {-10, 640}, {-10, 640}, {-70, 634}, {-70, 634}, {-72, 530}}, wool * .92f);
    for (const float y : {592.f, 612.f}) d.brush({{-100, y - 4}, {-40, y}, {20, y + 4}}, 4.5f, hex(0xb03840));
    d.strands({{-64, 400}, {-70, 530}, {-68, 680}}, {{-10, 400}, {-16, 530}, {-12, 680}}, 9, rib, light(.3f));
    d.wash(oval({-36, 446}, 50, 24), hex(0x584030, .6f), 16);
    scarf(s);
}

// The braids start at y 290, beside the cheeks, and are drawn before the face and the hair so that
// these hide where they begin. braid sets no place itself, so head has to come first.
void alices_face(const Sitter& s) {
    s.head();
    for (const float side : sides) braid(s, side);
    soft_face(s, true);
    parted_hair(s);
}

// Here the braids come last, as from behind they hang over the hair and the scarf. The scarf
// belongs to the trunk and is done before head changes the place.
void alices_back(const Sitter& s) {
    s.body();
    neck(s);
    scarf(s);
    s.head();
    Drawing& d = s.d;
    d.form(both_halves({{0, 40}, {62, 52}, {108, 104}, {118, 200}, {108, 290}, {50, 330}, {0, 322}}), s.who.hair, .8f);
    for (const float side : sides)
        d.strands(flipped({{0, 44}, {4, 140}, {12, 240}, {90, 300}}, side), flipped({{10, 44}, {104, 110}, {116, 210}, {104, 300}}, side), 16, s.who.dark_hair(.45f), s.who.light_hair(.45f));
    // The parting, in darkened skin, is drawn over the strands and covers the line where the two
    // mirrored halves meet.
    d.brush({{0, 40}, {2, 180}, {0, 330}}, 3, s.who.skin * .8f, 2);
    for (const float side : sides) braid(s, side);
}

void janes_dress(const Sitter& s) {
    s.body();
    neck(s);
    // A thin chain that needs the neck beneath it; its lowest point is at y 440, and the button
    // hangs there like a pendant.
    s.d.brush({{-40, 384}, {-22, 426}, {0, 440}, {22, 426}, {40, 384}}, 1, hex(0xb08830));
    button(s.d, {0, 446});
}

void janes_face(const Sitter& s) {
    s.head();
    for (const float side : sides) {
        const Curve in = flipped({{80, 200}, {70, 320}, {84, 400}, {76, 470}, {104, 540}}, side), out = flipped({{119, 190}, {132, 310}, {150, 400}, {136, 470}, {108, 540}}, side);
        // The outline goes down the inner edge and back up the outer one. The locks reach y 540,
        // so they fall over the dress, which portrait has drawn before the face.
        s.d.form({in[0], in[1], in[2], in[3], in[4], in[4], out[3], out[2], out[1], out[0]}, s.who.hair, .7f);
        s.d.strands(in, out, 16, s.who.dark_hair(.5f), s.who.light_hair(.5f));
    }
    soft_face(s, false);
    parted_hair(s);
}

// Portrait calls this before the coat, which then hides the lower part; the darkest hair colour
// keeps it in shadow behind the neck.
void hair_behind(const Sitter& s) {
    s.head();
    s.d.form(oval({0, 290}, 116, 190), s.who.dark_hair(1));
}
void braids_behind(const Sitter& s) {
    s.head();
    s.d.form(oval({8, 230}, 108, 130), s.who.dark_hair(1));
}
void from_behind(const Sitter& s) {
    s.body();
    neck(s);
    long_hair(s);
}
}  // namespace

// Others borrow from these two: the baby in the snapshots is a copy of alice, and a bride's face
// calls jane's. A skirt also decides how dressed_up treats them.
const Person alice{.name = "alice", .skin = hex(0xf6cfb2), .hair = hex(0x94502c), .iris = hex(0x4c8ca8), .lips = hex(0xd87c78), .coat = hex(0x4c7ca0),
                   .tilt = .06f, .gaze = 1, .mouth = 304, .bust = 186, .behind = braids_behind, .dress = alices_dress, .face = alices_face, .back = alices_back,
                   .shoulders = 158, .tall = .74f, .grown = .9f, .hem = 400, .skirt = true, .legs = hex(0xe0d4c0), .shoes = hex(0x6c3c28), .boots = 150},
             jane{.name = "jane", .skin = hex(0xf0c8ac), .hair = hex(0x54342a), .iris = hex(0x5c8c54), .lips = hex(0xc05858), .coat = hex(0x943c40),
                  .tilt = -.05f, .gaze = .88f, .mouth = 304, .bust = 186, .behind = hair_behind, .dress = janes_dress, .face = janes_face, .back = from_behind,
                  .shoulders = 172, .tall = .96f, .grown = .97f, .hem = 380, .skirt = true, .legs = hex(0x2c2830), .shoes = hex(0x4c3028), .boots = 260};
// clang-format on

}  // namespace desktop::people
