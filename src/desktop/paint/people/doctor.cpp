/*
 * Paints one person: a suit with waistcoat and bow tie, a bearded face with glasses, and a view
 * from behind, both heads under the same hat. The three painters are handed over as pointers in
 * the Person at the end, and figure calls them after it has set the sitter's posture. Each one
 * chooses its placing first, through body or head, and then paints from the back to the front. The
 * face changes to the features' placing halfway, and the hat goes back to that of the head.
 */
#include "desktop/paint/people/people.hpp"

namespace desktop::people {

namespace {
// clang-format off
const Colour felt = hex(0x38302e), gold = hex(0x80602c);

}  // namespace

// Painted over the trunk, which already has the coat's colour, so only what shows in its opening
// and the lapels are added. The neck comes after the waistcoat and before the collar, which has to
// cover its lower end.
void suit(const Sitter& s) {
    Drawing& d = s.d;
    s.body();
    d.form({{-66, 396}, {66, 396}, {56, 600}, {30, 800}, {-30, 800}, {-56, 600}}, hex(0x303c3a));
    d.wash(oval({40, 600}, 30, 220), hex(0x101418, .7f), 30);
    for (const float y : {570.f, 630.f, 690.f}) button(d, {0, y});
    neck(s);
    d.form({{-48, 366}, {-48, 366}, {0, 392}, {48, 366}, {48, 366}, {52, 430}, {0, 540}, {0, 540}, {-52, 430}}, hex(0xeee8dc));
    d.wash(oval({20, 396}, 50, 24), hex(0x605860, .6f), 16);
    for (const float side : sides) {
        // Both halves of the bow start at {0, 428}; the oval at the end hides where they meet.
        d.form(flipped({{0, 428}, {0, 428}, {40, 410}, {44, 430}, {38, 450}}, side), hex(0x842030));
        // The left lapel is lightened and the right one darkened, in keeping with light from the
        // upper left.
        d.form(flipped({{50, 376}, {50, 376}, {108, 440}, {108, 440}, {90, 466}, {90, 466}, {122, 486}, {122, 486}, {34, 700}, {34, 700}, {52, 520}}, side), s.who.coat * (side < 0 ? 1.05f : .84f));
    }
    d.form(oval({0, 429}, 9, 11), hex(0x982838));
}

namespace {
// Sets the head's placing itself, because face arrives here with that of the features. It has to
// come last, to cover the top of the hair, and the brim follows the band to cover its lower edge.
void hat(const Sitter& s) {
    Drawing& d = s.d;
    s.head();
    d.form(both_halves({{0, 34}, {44, 24}, {80, 48}, {96, 140}, {96, 140}, {0, 150}}), felt);
    d.brush({{-52, 30}, {-66, 70}, {-72, 130}}, 12, light(.16f), 18);
    d.brush({{-20, 32}, {2, 56}, {34, 30}}, 5, hex(0x100c0c, .6f), 8);
    d.brush({{-170, 96}, {-90, 112}, {0, 118}, {90, 112}, {170, 96}}, 15, hex(0x5c1c28));
    d.form(both_halves({{0, 131}, {90, 124}, {150, 122}, {166, 138}, {110, 156}, {0, 165}}), felt);
    d.brush({{-160, 134}, {-100, 144}, {0, 152}, {90, 146}}, 3, light(.2f), 6);
}

// Hair at the temples and ears come before the skin, so that the face covers their inner edges.
void face(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    for (const float side : sides) {
        d.form(flipped({{70, 140}, {108, 150}, {122, 196}, {116, 262}, {92, 290}}, side), who.hair);
        d.strands(flipped({{80, 140}, {92, 210}, {88, 290}}, side), flipped({{108, 140}, {124, 200}, {114, 280}}, side), 9, who.dark_hair(.5f), light(.5f));
        d.form(oval({side * 93, 238}, 13, 29), mix(who.skin, who.shade(1), .4f));
        d.wash(oval({side * 95, 238}, 5, 16), who.shade(1), 4);
    }
    d.form(both_halves({{0, 105}, {66, 116}, {88, 165}, {91, 236}, {80, 284}, {66, 330}, {34, 364}, {0, 372}}), who.skin, .8f);
    d.brush({{70, 120}, {94, 220}, {74, 320}, {10, 382}}, 24, who.shade(.7f), 20);
    d.wash(oval({0, 140}, 130, 40), who.shade(1) * .7f, 18);
    s.features();
    d.wash(oval({-58, 256}, 16, 6), light(.4f), 12);
    for (const float side : sides) {
        d.wash(oval({side * 42, 219}, 28, 19), who.shade(.7f), 10);
        d.brush(flipped({{80, 268}, {62, 290}, {54, 330}}, side), 7, who.shade(.6f), 10);
        d.brush(flipped({{20, 274}, {36, 292}, {43, 322}}, side), 1.5f, who.shade(1) * .8f, 1.5f);
        d.brush(flipped({{26, 236}, {44, 243}, {62, 236}}, side), 1, who.shade(1) * .8f);
        d.brush(flipped({{7, 188}, {6, 198}, {9, 208}}, side), 1, who.shade(1) * .8f);
        d.brush(flipped({{3, 289}, {11, 283}, {19, 284}, {19, 272}}, side), 1.8f, who.shade(1) * .55f);
    }
    d.brush({{11, 214}, {11, 248}, {19, 280}}, 5, who.shade(.85f), 5);
    d.wash(oval({2, 287}, 15, 5), who.shade(.8f), 5);
    d.brush({{-1, 216}, {-3, 250}, {-2, 280}}, 3, light(.55f), 4);
    eyes(s, 1.9f);
    // These brows are fixed curves, so the mood's brows do not move them.
    d.line({{-12, 204}, {-30, 195}, {-54, 191}, {-78, 199}}, 5, who.hair * .62f);
    d.line({{12, 200}, {30, 186}, {54, 179}, {77, 192}}, 5, who.hair * .55f);  // one brow is raised
    // The beard goes under the mouth and the moustache over it, so the mouth has to be painted
    // between the two.
    d.form({{0, 339}, {18, 344}, {34, 340}, {28, 376}, {2, 412}, {2, 412}, {-26, 376}, {-36, 340}, {-18, 344}}, who.hair, .6f);
    d.strands({{-42, 330}, {-28, 376}, {0, 416}}, {{40, 330}, {30, 376}, {4, 416}}, 16, who.dark_hair(.5f), light(.5f));
    mouth(s);
    for (const float side : sides) {
        const Curve top = flipped({{0, 294}, {18, 293}, {42, 305}, {62, 298}}, side), under = flipped({{0, 306}, {20, 312}, {46, 314}, {62, 298}}, side);
        // Runs outwards along the top and back along the underside. Both share the outer point
        // {62, 298}, so top[3] stands twice to make a tip and under[3] is left out.
        d.form({top[0], top[1], top[2], top[3], top[3], under[2], under[1], under[0]}, who.hair * (side < 0 ? 1 : .85f), .6f);
        d.strands(top, under, 6, who.dark_hair(.5f), light(.5f));
        Curve rim = oval({side * 44, 225}, 32, 27);
        // The first three points are repeated so that the line runs on over its own start and the
        // rim closes smoothly.
        rim.insert(rim.end(), {rim[0], rim[1], rim[2]});
        d.line(rim, 1.9f, gold);
        d.line(flipped({{76, 221}, {84, 217}, {92, 214}}, side), 1.6f, gold);
        // Not mirrored: the glint sits on the left of both glasses, as from a single light.
        d.line({{side * 44 - 24, 234}, {side * 44 - 17, 244}, {side * 44 - 6, 248}}, 1.4f, light(.5f));
    }
    d.line({{-13, 221}, {0, 214}, {13, 221}}, 2, gold);
    hat(s);
}

// The neck is drawn in the body's placing, so it must come before short_back, which changes to the
// head's.
void back(const Sitter& s) {
    s.body();
    neck(s);
    s.d.form(both_halves({{0, 372}, {44, 370}, {78, 394}, {70, 430}, {0, 442}}), s.who.coat * 1.1f);
    short_back(s);
    hat(s);
}
}  // namespace

// A hem of 470 counts as long, as it is over 300, and ends just below the knee, some 410 from the
// hip. With no `behind` figure skips that step, and boots of 0 leave plain shoes.
const Person doctor{.name = "zuduzevaz", .skin = hex(0xe0bc9c), .hair = hex(0xc4c0bc), .iris = hex(0x78909c), .lips = hex(0xb47c70), .coat = hex(0xdcdcd4),
                    .tilt = -.04f, .gaze = .66f, .mouth = 316, .bust = 216, .behind = nullptr, .dress = suit, .face = face, .back = back,
                    .shoulders = 196, .tall = 1.02f, .grown = 1, .hem = 470, .skirt = false, .legs = hex(0x3c3c44), .shoes = hex(0x201c20), .boots = 0};
// clang-format on

}  // namespace desktop::people
