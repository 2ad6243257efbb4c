/*
 * Sets the placings for body, head and features, and paints the faces, necks and hair that people
 * share. The three Sitter methods each build a full list of placings from the posture and hand it
 * to the drawing, where it holds for the calls that follow. Whole faces and hair choose their
 * placing themselves, while mouth, neck, button and open eyes use the one their caller has set.
 * Colours come from the person, and the mood moves brows, lids and lips.
 */
#include "desktop/paint/people/people.hpp"

namespace desktop::people {

// Works on a copy, so the posture stays as figure left it and the three methods can be called in
// any order and repeatedly.
void Sitter::body() const {
    std::vector<Placing> through = posture;
    through.push_back(build);
    d.place(through);
}
// The build is left out on purpose of proportion: a head keeps its shape on a broad or a short
// body. The person's own tilt and the pose's nod simply add up.
void Sitter::head() const {
    std::vector<Placing> through = posture;
    through.push_back({nape, {}, who.tilt + nod});
    d.place(through);
}
// Shifting the features across the head makes it seem turned. A look of 0 moves them by 7, the
// usual .2 by 10.6 and 1 by 25, while the outline of the head stays.
void Sitter::features() const {
    std::vector<Placing> through = posture;
    through.push_back({nape, {}, who.tilt + nod});
    through.push_back({{}, {7 + 18 * look, 0}});
    d.place(through);
}

// clang-format off
static Curve eye(float gaze, float side) {
    // The corners stay and the lids part with g. In the middle of the eye they are 2 apart at 0,
    // and at .66 they stand at about 213 and 231. The order of the points matters, as eyes picks
    // some by index.
    const float g = gaze;
    return flipped({{19, 227}, {19, 227}, {29, 224 - 11 * g}, {44, 223 - 15 * g}, {58, 223 - 10 * g}, {66, 223}, {66, 223}, {57, 224 + 7 * g},
                    {42, 225 + 9 * g}, {28, 226 + 5 * g}}, side);
}

// Open eyes rely on the caller having set the features' placing. `lash` is the width of the line
// along the upper lid.
void eyes(const Sitter& s, float lash) {
    if (s.mood.shut) return shut_eyes(s);
    Drawing& d = s.d;
    for (const float side : sides) {
        // Points 1 to 5 are the upper lid from the inner to the outer corner; the added one draws
        // the lashes out beyond it.
        const Curve e = eye(s.who.gaze * s.mood.gaze, side), lid{e[1], e[2], e[3], e[4], e[5], {side * 71, 220}};
        // The offsets are not multiplied by side, so both irises move the same way when the sitter
        // looks aside.
        const Point iris{side * 42 - 1 + 4 * s.look, 221};
        d.form(e, hex(0xf4ece4), .25f);
        d.wash(oval(iris, 13, 13), s.who.iris * .35f);
        d.wash(oval(iris, 11, 11), s.who.iris * .8f, 1.5f);
        d.wash(oval({iris.x + 2, 227}, 8, 4), s.who.iris * 1.45f, 3.5f);
        d.wash(oval(iris, 5.6f, 5.6f), hex(0x0c0a10));
        d.brush(lid, 6, hex(0x301820, .5f), 4);
        d.wash(oval({iris.x - 4.5f, 218}, 2.8f, 2.8f), hex(0xffffff));
        d.wash(oval({iris.x + 5, 226}, 1.3f, 1.3f), hex(0xffffff, .7f));
        d.line(lid, lash, lashes);
        // The crease takes its heights from the lid's points and so rises with it.
        d.line({{side * 23, e[2].y + 1}, {side * 34, e[3].y - 5}, {side * 52, e[3].y - 5}, {side * 67, e[4].y}}, .8f, s.who.shade(.8f));
    }
}

void shut_eyes(const Sitter& s) {
    s.features();
    for (const float side : sides) {
        // The lid's height follows the person's gaze alone: .66 gives 5 + 8.6 = 13.6. The mood's
        // gaze plays no part once the eyes are shut.
        s.d.form(oval({side * 44, 222}, 28, 5 + 13 * s.who.gaze), mix(s.who.skin, s.who.shade(1), side > 0 ? .5f : .3f), 0);
        s.d.line(flipped({{19, 226}, {32, 231}, {52, 230}, {69, 222}}, side), 2.2f, lashes);
    }
}

// An open mouth covers the lower lip of the shut one.
void mouth(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    // A smile of 1 moves the corners out by 7 and up by 7. Speaking lowers the under lip by up to
    // 5.5 for a value of 1, and the dark inside follows by the same gap.
    const float y = who.mouth, open = s.mood.speaks, gap = 5.5f * open, smile = s.mood.smile;
    const Point corner{25 + 7 * smile, y - 2 - 7 * smile};
    d.form(both_halves({{0, y}, corner, corner, {14 + 4 * smile, y + 9 + gap}, {0, y + 12 + gap + 2 * smile}}), who.lips, .2f);
    d.wash(oval({-4, y + 5 + gap}, 8, 1.6f), light(.5f), 2.5f);
    if (open > 0) {
        d.form(both_halves({{0, y}, {corner.x - 2, corner.y}, {corner.x - 2, corner.y}, {12 + 4 * smile, y + 1 + gap}, {0, y + 3 + gap}}), hex(0x481418), 0);
        d.wash(oval({0, y}, 15, 4), hex(0xf0e8dc));
    } else {
        d.form(both_halves({{0, y - 5}, {8, y - 8}, corner, corner, {11, y + 1 + smile}, {0, y + 2 + 3 * smile}}), who.lips * .8f, .2f);
        d.line({{-29 - 8 * smile, y - 5 - 9 * smile}, {-22 - 5 * smile, y - 1 - 4 * smile}, {-8, y + 2 * smile}, {0, y + 1.5f + 3 * smile}, {8, y + 2 * smile}, {22 + 5 * smile, y - 1 - 4 * smile}, {29 + 8 * smile, y - 5 - 9 * smile}}, 1.1f, who.lips * .4f);
    }
}

// Uses the current placing, which suit and back in this program set with body.
void neck(const Sitter& s) {
    s.d.form(both_halves({{0, 300}, {38, 300}, {38, 370}, {60, 404}, {30, 442}, {0, 454}}), s.who.skin);
    s.d.wash(oval({14, 338}, 62, 40), s.who.shade(.85f), 12);
}

void button(Drawing& d, Point at) {
    d.form(oval(at, 9, 9), hex(0xc8a050));
    d.wash(oval({at.x - 2, at.y - 3}, 3, 2), light(.8f), 2);
}

// From drawn together to raised.
static Curve brow(const Sitter& s, float side) {
    // Brows of -1 give 0 and brows of 1 give 1. Raising lifts the middle and outer points by up to
    // 8 and lowers the inner end by 7.
    const float up = (s.mood.brows + 1) / 2;
    return flipped({{15, 187 + 7 * up}, {30, 188 - 3 * up}, {52, 188 - 8 * up}, {73, 199 - 8 * up}}, side);
}

// Skull and shadows are laid in the head's placing, everything after features in the shifted one,
// which eyes and mouth at the end need as well.
void soft_face(const Sitter& s, bool freckles) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    d.form(both_halves({{0, 105}, {62, 118}, {90, 165}, {95, 222}, {88, 270}, {66, 312}, {32, 342}, {0, 350}}), who.skin, .7f);
    d.brush({{70, 120}, {100, 220}, {78, 305}, {10, 362}}, 20, who.shade(.55f), 20);
    d.brush({{-98, 230}, {-66, 178}, {-20, 128}, {40, 160}, {96, 220}}, 14, who.shade(.55f), 12);
    s.features();
    d.wash(oval({-46, 250}, 20, 8), light(.3f), 16);
    for (const float side : sides) {
        d.wash(oval({side * 54, 270}, 18, 11), hex(0xe86860, .36f), 20);
        d.wash(oval({side * 42, 213}, 25, 12), who.shade(.4f), 10);
        d.brush(brow(s, side), 2.8f, who.hair * .6f);
        d.brush(flipped({{4, 277}, {8, 275}, {13, 276}}, side), 1.5f, who.shade(1) * .7f);
    }
    d.brush({{13, 220}, {10, 246}, {15, 270}}, 3, who.shade(.5f), 6);
    d.wash(oval({2, 277}, 12, 4), who.shade(.6f), 5);
    d.brush({{-1, 232}, {-2, 256}, {-2, 268}}, 2.4f, light(.55f), 4);
    d.wash(oval({2, who.mouth + 18}, 13, 3), who.shade(.45f), 5);
    // The places come from fixed numbers, so the freckles stay where they are each time the face
    // is painted.
    for (int i = 0; freckles && i < 26; ++i)
        d.wash(oval({mix(-62, 62, chance(i, 1)), mix(246, 266, chance(i, 2))}, 1, 1), hex(0xa85c38, .45f));
    eyes(s, 2.7f);
    mouth(s);
}

// Built in the same order as soft_face, with ears that must come first so that the cheeks overlap
// them.
void mans_face(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    for (const float side : sides) {
        d.form(oval({side * 95, 236}, 13, 27), mix(who.skin, who.shade(1), side < 0 ? .15f : .35f));
        d.wash(oval({side * 97, 236}, 5, 14), who.shade(.8f), 4);
    }
    d.form(both_halves({{0, 100}, {64, 114}, {91, 165}, {95, 228}, {90, 282}, {72, 324}, {36, 354}, {0, 360}}), who.skin, .8f);
    d.brush({{72, 120}, {100, 220}, {84, 310}, {10, 372}}, 22, who.shade(.6f), 20);
    d.brush({{-98, 200}, {-66, 150}, {-20, 124}, {40, 140}, {96, 200}}, 12, who.shade(.5f), 12);
    d.wash(both_halves({{0, 322}, {30, 322}, {60, 286}, {92, 270}, {100, 330}, {40, 372}, {0, 376}}), who.hair * Colour{.8f, .8f, .8f, .2f}, 14);  // shaven yesterday
    s.features();
    d.wash(oval({-48, 252}, 18, 8), light(.35f), 14);
    for (const float side : sides) {
        d.wash(oval({side * 54, 272}, 18, 11), hex(0xd86050, .2f), 20);
        d.wash(oval({side * 42, 214}, 27, 14), who.shade(.5f), 10);
        Curve b = brow(s, side);
        // The shared brow is set 3 lower here and drawn nearly twice as thick, 5.2 against 2.8.
        for (Point& p : b) p.y += 3;
        d.brush(b, 5.2f, who.hair * .7f);
        d.brush(flipped({{5, 283}, {11, 279}, {17, 281}}, side), 1.6f, who.shade(1) * .65f);
    }
    d.brush({{13, 214}, {11, 246}, {18, 276}}, 4, who.shade(.65f), 6);
    d.wash(oval({2, 284}, 14, 4), who.shade(.7f), 5);
    d.brush({{-1, 222}, {-2, 254}, {-2, 274}}, 3, light(.5f), 4);
    d.wash(oval({2, who.mouth + 19}, 15, 3), who.shade(.6f), 5);
    eyes(s, 2);
    mouth(s);
}

// Parted over the brow, and combed to the sides.
void parted_hair(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    const Curve right_in{{-22, 112}, {8, 146}, {56, 172}, {86, 212}, {92, 290}}, right_out{{-26, 62}, {44, 62}, {102, 110}, {121, 200}, {104, 296}},
                left_in{{-20, 112}, {-42, 144}, {-68, 176}, {-82, 220}, {-84, 292}}, left_out{{-22, 62}, {-66, 76}, {-106, 124}, {-120, 204}, {-104, 298}};
    // Each half is a band between an inner and an outer curve. The outer one is added backwards so
    // that the outline closes without crossing, and the strands run between the same two curves,
    // which have equally many points.
    for (const auto& [in, out] : {std::pair(left_in, left_out), std::pair(right_in, right_out)}) {
        d.form(in + Curve(out.rbegin(), out.rend()), who.hair, .7f);
        d.brush({{-104, 160}, {-62, 108}, {10, 96}, {84, 132}}, 10, who.light_hair(.8f), 14);
        d.wash(oval({112, 260}, 30, 80), who.dark_hair(.6f), 30);
        d.strands(in, out, 18, who.dark_hair(.45f), who.light_hair(.45f));
    }
    d.line({{-22, 114}, {-8, 152}, {16, 178}}, 1.6f, who.hair);
    d.line({{-80, 210}, {-82, 260}, {-72, 304}, {-78, 330}}, 1.8f, who.hair);
}

// Brushed up and over from a parting on his left.
void short_hair(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    const Curve over_in{{62, 116}, {40, 142}, {-4, 150}, {-50, 142}, {-82, 162}, {-88, 222}}, over_out{{64, 52}, {20, 30}, {-42, 40}, {-92, 78}, {-114, 140}, {-104, 226}};
    const Curve side_in{{60, 112}, {80, 136}, {88, 170}, {90, 224}}, side_out{{56, 50}, {98, 78}, {114, 140}, {104, 226}};
    // The short side goes first, so the hair brushed over lies on top at the parting. Doubling the
    // last points of both curves keeps the lower end of the band square.
    for (const auto& [in, out] : {std::pair(side_in, side_out), std::pair(over_in, over_out)}) {
        d.form(in + Curve{in.back(), out.back()} + Curve(out.rbegin(), out.rend()), who.hair, .7f);
        d.brush({{-100, 130}, {-62, 76}, {0, 60}, {60, 74}}, 11, who.light_hair(.7f), 14);
        d.wash(oval({110, 180}, 26, 60), who.dark_hair(.6f), 26);
        d.strands(in, out, 16, who.dark_hair(.5f), who.light_hair(.45f));
    }
}

// Sets the head's placing and leaves it in force. The ears come first, and the hair covers their
// inner part.
void short_back(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    for (const float side : sides) d.form(oval({side * 98, 236}, 12, 27), mix(who.skin, who.shade(1), side < 0 ? .2f : .5f));
    d.form(both_halves({{0, 32}, {62, 42}, {104, 92}, {112, 170}, {98, 262}, {64, 312}, {30, 322}, {0, 318}}), who.hair, .8f);
    d.brush({{-92, 170}, {-72, 90}, {-10, 52}}, 14, who.light_hair(.7f), 18);
    d.wash(oval({90, 230}, 60, 110), who.dark_hair(.6f), 40);
    d.strands({{-20, 34}, {-80, 100}, {-100, 200}, {-70, 300}}, {{-10, 34}, {80, 100}, {102, 200}, {70, 300}}, 26, who.dark_hair(.45f), who.light_hair(.4f));
}

// Hangs to y = 556, far below the chin, yet is placed with the head, so its whole length swings
// with tilt and nod.
void long_hair(const Sitter& s) {
    Drawing& d = s.d;
    const Person& who = s.who;
    s.head();
    d.form(both_halves({{0, 40}, {62, 52}, {110, 104}, {122, 200}, {132, 320}, {146, 400}, {128, 500}, {70, 548}, {0, 556}}), who.hair, .8f);
    d.brush({{-104, 190}, {-80, 96}, {-10, 62}}, 14, who.light_hair(.7f), 18);
    d.wash(oval({100, 330}, 60, 200), who.dark_hair(.6f), 40);
    d.strands({{-14, 44}, {-90, 110}, {-112, 220}, {-128, 390}, {-70, 540}}, {{-6, 44}, {96, 110}, {116, 220}, {132, 390}, {74, 540}}, 34, who.dark_hair(.5f), who.light_hair(.45f));
}
// clang-format on

}  // namespace desktop::people
