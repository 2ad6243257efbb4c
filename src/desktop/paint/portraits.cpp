// The people one talks to, from near. All are drawn 760 high, with x from the middle of the body and the light from the
// left.
#include "desktop/paint/drawing.hpp"

namespace desktop {

namespace {
using namespace drawing;

// The values in sides multiply an x, so -1 is the left of the picture and 1 the right. Loops over
// them paint the left half first.
constexpr float height = 760, sides[] = {-1, 1};
// The head turns about this point, which lies inside the neck. A tilt therefore moves the crown
// much more than the chin.
constexpr Point nape{0, 350};

// clang-format off
struct Person {
    // The persons below fill these fields by position, so a new field or another order must be
    // carried into all three of them.
    Colour skin, hair, iris, lips, coat;
    float tilt;    // of the head
    // It scales how far both lids stand from the line between the corners of the eye. At 1 the
    // opening is about 26 high, at .66 about 18, and near 0 the lids almost meet.
    float gaze;    // how wide the eyes are open
    float mouth;   // its y
    void (*draw)(Drawing&, const Person&);

    // The tint helpers multiply the person's own colour, so shadows and strands follow a change of
    // skin, coat or hair. Red is cut less than green and blue here, which keeps the shadow on skin
    // warm.
    Colour shade(float a) const { return skin * Colour{.66f, .46f, .46f, a}; }
    Colour fold(float a) const { return coat * Colour{.36f, .38f, .48f, a}; }
    Colour dark_hair(float a) const { return hair * Colour{.38f, .32f, .34f, a}; }
    Colour light_hair(float a) const { return hair * Colour{1.35f, 1.45f, 1.4f, a}; }
    void head(Drawing& d) const { d.pose({}, tilt, nape); }
    void features(Drawing& d) const { d.pose({7, 0}, tilt, nape); }  // the face is turned a little toward the words
};
Colour light(float a) { return hex(0xfff2dc, a); }
const Colour lashes = hex(0x2a1614);

// The outline runs from the inner corner along the upper lid to the outer corner, and back along
// the lower lid. Both corners are given twice. The callers pick points by index, so their order
// matters: 1 to 5 are the upper lid. With a gaze of 1 its middle is at 223 - 15 = 208 and the
// lower lid is at 225 + 9 = 234.
Curve eye(const Person& who, float side) {
    const float g = who.gaze;
    return flipped({{19, 227}, {19, 227}, {29, 224 - 11 * g}, {44, 223 - 15 * g}, {58, 223 - 10 * g}, {66, 223}, {66, 223}, {57, 224 + 7 * g},
                    {42, 225 + 9 * g}, {28, 226 + 5 * g}}, side);
}

// Paints both eyes from back to front: the white, the dark rim of the iris, the iris, its lit
// lower part, the pupil, the shadow of the lid, the glints, and last the lashes. It sets no pose,
// so the caller must have called features first.
void eyes(Drawing& d, const Person& who, float lash) {
    for (const float side : sides) {
        // The points of e are flipped already, so the added end of the lid is multiplied by side
        // by hand. It carries the lashes 5 beyond the outer corner at 66.
        const Curve e = eye(who, side), lid{e[1], e[2], e[3], e[4], e[5], {side * 71, 220}};
        // The -1 is not multiplied by side, so both irises move the same way, to -43 and 41, and
        // the eyes look in one direction.
        const Point iris{side * 42 - 1, 221};
        d.form(e, hex(0xf4ece4), .25f);
        d.wash(oval(iris, 13, 13), who.iris * .35f);
        d.wash(oval(iris, 11, 11), who.iris * .8f, 1.5f);
        d.wash(oval({iris.x + 2, 227}, 8, 4), who.iris * 1.45f, 3.5f);
        d.wash(oval(iris, 5.6f, 5.6f), hex(0x0c0a10));
        d.brush(lid, 6, hex(0x301820, .5f), 4);
        // The glints also keep their offset on both sides, since both eyes catch the same light
        // from the left.
        d.wash(oval({iris.x - 4.5f, 218}, 2.8f, 2.8f), hex(0xffffff));
        d.wash(oval({iris.x + 5, 226}, 1.3f, 1.3f), hex(0xffffff, .7f));
        d.line(lid, lash, lashes);
        // The crease takes its heights from the upper lid, so it sinks along with it when the gaze
        // is narrower.
        d.line({{side * 23, e[2].y + 1}, {side * 34, e[3].y - 5}, {side * 52, e[3].y - 5}, {side * 67, e[4].y}}, .8f, who.shade(.8f));
    }
}

// Paints lids to lie over eyes that are already there. Unlike eyes it sets the pose itself,
// because it is painted alone and must land where the whole portrait has its eyes.
void shut_eyes(Drawing& d, const Person& who) {
    who.features(d);
    for (const float side : sides) {
        // The height follows the gaze so that the lid hides the open eye. For a gaze of 1 it is 18
        // either way, from 204 to 240, around an eye from 208 to 234. The right lid takes more
        // shade, being farther from the light.
        d.form(oval({side * 44, 222}, 28, 5 + 13 * who.gaze), mix(who.skin, who.shade(1), side > 0 ? .5f : .3f), 0);
        d.line(flipped({{19, 226}, {32, 231}, {52, 230}, {69, 222}}, side), 2.2f, lashes);
    }
}

// An open mouth covers the lower lip of the shut one.
void mouth(Drawing& d, const Person& who, float open) {
    const float y = who.mouth, gap = 5.5f * open;
    d.form(both_halves({{0, y}, {25, y - 2}, {25, y - 2}, {14, y + 9 + gap}, {0, y + 12 + gap}}), who.lips, .2f);
    d.wash(oval({-4, y + 5 + gap}, 8, 1.6f), light(.5f), 2.5f);
    // The open mouth gets a dark inside and teeth but no upper lip. It is meant to lie over a
    // portrait that has one, so only the shut mouth paints it.
    if (open > 0) {
        d.form(both_halves({{0, y}, {23, y - 2}, {23, y - 2}, {12, y + 1 + gap}, {0, y + 3 + gap}}), hex(0x481418), 0);
        d.wash(oval({0, y}, 15, 4), hex(0xf0e8dc));
    } else {
        d.form(both_halves({{0, y - 5}, {8, y - 8}, {25, y - 2}, {25, y - 2}, {11, y + 1}, {0, y + 2}}), who.lips * .8f, .2f);
        d.line({{-29, y - 5}, {-22, y - 1}, {-8, y}, {0, y + 1.5f}, {8, y}, {22, y - 1}, {29, y - 5}}, 1.1f, who.lips * .4f);
    }
}

// Shoulders and upper arms.
void coat(Drawing& d, const Person& who, float wide) {
    d.form(both_halves({{0, 385}, {60, 392}, {wide - 70, 432}, {wide - 22, 470}, {wide, 560}, {wide + 14, 790}, {wide + 14, 790}, {0, 790}}), who.coat);
    d.wash(oval({wide, 660}, 120, 240), who.fold(.7f), 70);
    d.wash(oval({0, 800}, 300, 110), who.fold(.6f), 110);
    // Only the left shoulder gets this light, so its x values are negative by hand and not
    // flipped.
    d.brush({{-70, 410}, {70 - wide, 446}, {26 - wide, 490}, {10 - wide, 620}}, 12, light(.3f), 16);
    for (const float side : sides) {
        d.brush(flipped({{wide - 62, 520}, {wide - 74, 620}, {wide - 78, 800}}, side), 8, who.fold(.7f), 12);
        d.brush(flipped({{wide - 66, 560}, {wide - 76, 660}, {wide - 78, 800}}, side), 1.6f, who.fold(.9f));
        d.brush(flipped({{wide - 70, 610}, {wide - 44, 590}, {wide - 22, 552}}, side), 3, who.fold(.45f), 4);
        d.brush(flipped({{wide - 72, 690}, {wide - 36, 680}, {wide - 8, 650}}, side), 3, who.fold(.45f), 4);
        d.brush(flipped({{wide - 52, 442}, {wide - 62, 490}, {wide - 64, 550}}, side), 1, who.fold(.6f));
    }
}

void neck(Drawing& d, const Person& who) {
    // The neck starts at 300, well above the chin, and does not tilt. The face painted over it
    // later hides the top, so a tilted head leaves no gap.
    d.form(both_halves({{0, 300}, {38, 300}, {38, 370}, {60, 404}, {30, 442}, {0, 454}}), who.skin);
    d.wash(oval({14, 338}, 62, 40), who.shade(.85f), 12);
}

void button(Drawing& d, Point at) {
    d.form(oval(at, 9, 9), hex(0xc8a050));
    d.wash(oval({at.x - 2, at.y - 3}, 3, 2), light(.8f), 2);
}

// Her face, and the hair that is parted over it.
void young_face(Drawing& d, const Person& who, bool freckles) {
    who.head(d);
    d.form(both_halves({{0, 105}, {62, 118}, {90, 165}, {95, 222}, {88, 270}, {66, 312}, {32, 342}, {0, 350}}), who.skin, .7f);
    d.brush({{70, 120}, {100, 220}, {78, 305}, {10, 362}}, 20, who.shade(.55f), 20);
    // This follows the lower edge of the parted hair and is the shadow the hair casts on the
    // forehead.
    d.brush({{-98, 230}, {-66, 178}, {-20, 128}, {40, 160}, {96, 220}}, 14, who.shade(.55f), 12);
    who.features(d);
    d.wash(oval({-46, 250}, 20, 8), light(.3f), 16);
    for (const float side : sides) {
        d.wash(oval({side * 54, 270}, 18, 11), hex(0xe86860, .36f), 20);
        d.wash(oval({side * 42, 213}, 25, 12), who.shade(.4f), 10);
        d.brush(flipped({{15, 187}, {30, 188}, {52, 188}, {73, 199}}, side), 2.8f, who.hair * .6f);
        d.brush(flipped({{4, 277}, {8, 275}, {13, 276}}, side), 1.5f, who.shade(1) * .7f);
    }
    d.brush({{13, 220}, {10, 246}, {15, 270}}, 3, who.shade(.5f), 6);
    d.wash(oval({2, 277}, 12, 4), who.shade(.6f), 5);
    d.brush({{-1, 232}, {-2, 256}, {-2, 268}}, 2.4f, light(.55f), 4);
    d.wash(oval({2, who.mouth + 18}, 13, 3), who.shade(.45f), 5);
    // The flag is part of the condition, so without freckles the loop does not run once. The
    // second argument of chance differs for x and y, so that the spots do not line up along a
    // slope.
    for (int i = 0; freckles && i < 26; ++i)
        d.wash(oval({mix(-62, 62, chance(i, 1)), mix(246, 266, chance(i, 2))}, 1, 1), hex(0xa85c38, .45f));
    eyes(d, who, 2.7f);
    mouth(d, who, 0);

    // The hair belongs to the skull and not to the turned face, so the shift of the features has
    // to be taken back before it is painted.
    who.head(d);
    // Each half has an inner edge along the face and an outer edge along the head, both running
    // from the parting down. The strands are drawn between the two, so the edges must keep the
    // same direction.
    const Curve right_in{{-22, 112}, {8, 146}, {56, 172}, {86, 212}, {92, 290}}, right_out{{-26, 62}, {44, 62}, {102, 110}, {121, 200}, {104, 296}},
                left_in{{-20, 112}, {-42, 144}, {-68, 176}, {-82, 220}, {-84, 292}}, left_out{{-22, 62}, {-66, 76}, {-106, 124}, {-120, 204}, {-104, 298}};
    for (const auto& [in, out] : {std::pair(left_in, left_out), std::pair(right_in, right_out)}) {
        Curve outline = in;
        // The outer edge is added backwards so that the outline goes down one edge and up the
        // other. Added forwards, it would cross itself.
        outline.insert(outline.end(), out.rbegin(), out.rend());
        d.form(outline, who.hair, .7f);
        // The stroke spans both halves. It is repeated in the loop because the right half is
        // painted after the left and would cover it there.
        d.brush({{-104, 160}, {-62, 108}, {10, 96}, {84, 132}}, 10, who.light_hair(.8f), 14);
        d.wash(oval({112, 260}, 30, 80), who.dark_hair(.6f), 30);
        d.strands(in, out, 18, who.dark_hair(.45f), who.light_hair(.45f));
    }
    d.line({{-22, 114}, {-8, 152}, {16, 178}}, 1.6f, who.hair);
    d.line({{-80, 210}, {-82, 260}, {-72, 304}, {-78, 330}}, 1.8f, who.hair);
    d.pose();
}

void braid(Drawing& d, const Person& who, float side) {
    // Gives the middle of the braid at a link, going down and slightly outward. For side 1, link 0
    // is at 104, 290 and link 11 at 130.4, 554. The 4 is outside the product, so both braids are
    // shifted to the right.
    const auto at = [side](float link) { return Point{side * (100 + 2.4f * link) + 4, 290 + 24 * link}; };
    const Point end = at(11);
    // The loose tuft below the ribbon comes first, so that the links and the bow cover its top.
    d.form({{end.x - 8, end.y}, {end.x + 8, end.y}, {end.x + 18, end.y + 40}, {end.x + 2, end.y + 78}, {end.x + 2, end.y + 78}, {end.x - 16, end.y + 40}}, who.hair);
    d.strands({end, {end.x - 14, end.y + 40}, {end.x, end.y + 76}}, {end, {end.x + 16, end.y + 40}, {end.x + 4, end.y + 76}}, 7, who.dark_hair(.6f), who.light_hair(.5f));
    // The links go from the bottom up, so each one overlaps the one beneath it.
    for (int link = 21; link >= 0; --link) {
        const Point p = at(static_cast<float>(link) / 2);
        // Links are half a step apart and the sign of w alternates, which throws them left and
        // right in turn. The braid also thins downward: w is 24 in size at link 0 and about 15 at
        // link 21.
        const float w = (link % 2 ? 1.f : -1.f) * (24 - .42f * static_cast<float>(link));
        // Both edges end in the same point, upper[2], which gives the link its pointed lower tip.
        const Curve upper{{p.x + w * .6f, p.y - 22}, {p.x + w * .1f, p.y - 4}, {p.x - w * .25f, p.y + 18}}, lower{{p.x + w, p.y - 16}, {p.x + w * .8f, p.y + 5}, upper[2]};
        d.form({upper[0], lower[0], lower[1], upper[2], upper[2], upper[1]}, who.hair, .8f);
        d.wash(oval({p.x + w * .45f, p.y - 2}, 4, 6), who.light_hair(side < 0 ? .9f : .5f), 6);
        d.strands(upper, lower, 3, who.dark_hair(.4f), who.light_hair(.4f));
    }
    // The bow is painted after the links to hide where they meet the tuft, and its knot after both
    // wings.
    for (const float wing : sides)
        d.form({end, end, {end.x + wing * 24, end.y - 14}, {end.x + wing * 29, end.y}, {end.x + wing * 22, end.y + 14}}, hex(0xb83038));
    d.form(oval(end, 7, 8), hex(0xc84048));
}

// Painted from back to front: the hair behind the head, coat, neck, scarf, braids and face. Moving
// a step changes what covers what.
void draw_alice(Drawing& d, const Person& who) {
    const Colour wool = hex(0xeadcc0), rib = hex(0x94785c, .5f);
    d.form(oval({8, 230}, 108, 130), who.dark_hair(1));
    coat(d, who, 186);
    d.brush({{22, 440}, {26, 600}, {24, 820}}, 1.6f, who.fold(.9f));
    d.wash(oval({6, 452}, 90, 26), who.fold(.7f), 16);
    for (const float y : {530.f, 610.f, 690.f}) button(d, {42, y});
    neck(d, who);
    // The hanging end of the scarf comes before the part round the neck, whose lower edge at 436
    // to 456 then covers its top at 420 to 430.
    d.form({{-66, 420}, {-8, 430}, {-14, 540}, {-10, 640}, {-10, 640}, {-70, 634}, {-70, 634}, {-72, 530}}, wool * .92f);
    for (const float y : {592.f, 612.f}) d.brush({{-100, y - 4}, {-40, y}, {20, y + 4}}, 4.5f, hex(0xb03840));
    d.strands({{-64, 400}, {-70, 530}, {-68, 680}}, {{-10, 400}, {-16, 530}, {-12, 680}}, 9, rib, light(.3f));
    d.wash(oval({-36, 446}, 50, 24), hex(0x584030, .6f), 16);
    d.form({{-62, 366}, {-30, 378}, {10, 384}, {62, 366}, {84, 398}, {66, 436}, {0, 456}, {-66, 436}, {-84, 398}}, wool);
    d.wash(oval({80, 420}, 46, 50), hex(0x806450, .6f), 36);
    d.strands({{-70, 366}, {-10, 386}, {70, 366}}, {{-90, 424}, {0, 456}, {90, 424}}, 12, rib, light(.4f));
    d.brush({{-78, 384}, {-20, 418}, {60, 430}}, 3.5f, hex(0x70543c, .6f), 4);
    // The braids come before the face, so that the front hair, which reaches down to about 298,
    // covers their upper ends at 290.
    for (const float side : sides) braid(d, who, side);
    young_face(d, who, true);
}

// The same coat and face as Alice's, without freckles. The long locks fall over the coat, so they
// follow it, and the face comes last to cover their tops.
void draw_jane(Drawing& d, const Person& who) {
    d.form(oval({0, 290}, 116, 190), who.dark_hair(1));
    coat(d, who, 186);
    neck(d, who);
    d.brush({{-40, 384}, {-22, 426}, {0, 440}, {22, 426}, {40, 384}}, 1, hex(0xb08830));
    // The button serves as a pendant, centred just below the lowest point of the chain at 440.
    button(d, {0, 446});
    for (const float side : sides) {
        const Curve in = flipped({{80, 200}, {70, 320}, {84, 400}, {76, 470}, {104, 540}}, side), out = flipped({{119, 190}, {132, 310}, {150, 400}, {136, 470}, {108, 540}}, side);
        // The inner edge goes down and the outer one comes back up. The last inner point is taken
        // twice and out[4] is left out, so the lock ends in one tip at 104, 540.
        d.form({in[0], in[1], in[2], in[3], in[4], in[4], out[3], out[2], out[1], out[0]}, who.hair, .7f);
        d.strands(in, out, 16, who.dark_hair(.5f), who.light_hair(.5f));
    }
    young_face(d, who, false);
}

// The clothes are painted upright, then the head in its pose, the features in theirs, and the hat
// again in that of the head. Hair and ears come before the face so that its edge covers their
// inner parts.
void draw_doctor(Drawing& d, const Person& who) {
    const Colour felt = hex(0x38302e), gold = hex(0x80602c);
    coat(d, who, 216);
    d.form({{-66, 396}, {66, 396}, {56, 600}, {30, 800}, {-30, 800}, {-56, 600}}, hex(0x303c3a));
    d.wash(oval({40, 600}, 30, 220), hex(0x101418, .7f), 30);
    for (const float y : {570.f, 630.f, 690.f}) button(d, {0, y});
    neck(d, who);
    d.form({{-48, 366}, {-48, 366}, {0, 392}, {48, 366}, {48, 366}, {52, 430}, {0, 540}, {0, 540}, {-52, 430}}, hex(0xeee8dc));
    d.wash(oval({20, 396}, 50, 24), hex(0x605860, .6f), 16);
    for (const float side : sides) {
        d.form(flipped({{0, 428}, {0, 428}, {40, 410}, {44, 430}, {38, 450}}, side), hex(0x842030));
        d.form(flipped({{50, 376}, {50, 376}, {108, 440}, {108, 440}, {90, 466}, {90, 466}, {122, 486}, {122, 486}, {34, 700}, {34, 700}, {52, 520}}, side), who.coat * (side < 0 ? 1.05f : .84f));
    }
    // The knot waits until both sides are done, because it covers the point at 0, 428 where the
    // two wings meet.
    d.form(oval({0, 429}, 9, 11), hex(0x982838));

    who.head(d);
    for (const float side : sides) {
        d.form(flipped({{70, 140}, {108, 150}, {122, 196}, {116, 262}, {92, 290}}, side), who.hair);
        d.strands(flipped({{80, 140}, {92, 210}, {88, 290}}, side), flipped({{108, 140}, {124, 200}, {114, 280}}, side), 9, who.dark_hair(.5f), light(.5f));
        d.form(oval({side * 93, 238}, 13, 29), mix(who.skin, who.shade(1), .4f));
        d.wash(oval({side * 95, 238}, 5, 16), who.shade(1), 4);
    }
    d.form(both_halves({{0, 105}, {66, 116}, {88, 165}, {91, 236}, {80, 284}, {66, 330}, {34, 364}, {0, 372}}), who.skin, .8f);
    d.brush({{70, 120}, {94, 220}, {74, 320}, {10, 382}}, 24, who.shade(.7f), 20);
    // The shadow of the brim on the forehead. It has to come before the eyes and brows, which
    // would otherwise be darkened too.
    d.wash(oval({0, 140}, 130, 40), who.shade(1) * .7f, 18);
    who.features(d);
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
    eyes(d, who, 1.9f);
    d.line({{-12, 204}, {-30, 195}, {-54, 191}, {-78, 199}}, 5, who.hair * .62f);
    d.line({{12, 200}, {30, 186}, {54, 179}, {77, 192}}, 5, who.hair * .55f);  // one brow is raised
    // The beard starts at 339 in the middle, and that is also as far as the lower lip reaches with
    // lips=2: 316 + 12 + 11. A change to the mouth or the beard should keep the two in step.
    d.form({{0, 339}, {18, 344}, {34, 340}, {28, 376}, {2, 412}, {2, 412}, {-26, 376}, {-36, 340}, {-18, 344}}, who.hair, .6f);
    d.strands({{-42, 330}, {-28, 376}, {0, 416}}, {{40, 330}, {30, 376}, {4, 416}}, 16, who.dark_hair(.5f), light(.5f));
    mouth(d, who, 0);
    // The moustache follows the mouth because it hangs over the upper lip. The glasses come after
    // the eyes for the same reason.
    for (const float side : sides) {
        const Curve top = flipped({{0, 294}, {18, 293}, {42, 305}, {62, 298}}, side), under = flipped({{0, 306}, {20, 312}, {46, 314}, {62, 298}}, side);
        d.form({top[0], top[1], top[2], top[3], top[3], under[2], under[1], under[0]}, who.hair * (side < 0 ? 1 : .85f), .6f);
        d.strands(top, under, 6, who.dark_hair(.5f), light(.5f));
        Curve rim = oval({side * 44, 225}, 32, 27);
        // A line is open, so the first three points are added again to close the ring. The braces
        // copy them before the curve grows.
        rim.insert(rim.end(), {rim[0], rim[1], rim[2]});
        d.line(rim, 1.9f, gold);
        d.line(flipped({{76, 221}, {84, 217}, {92, 214}}, side), 1.6f, gold);
        // The offsets are not flipped, so both lenses shine at their lower left.
        d.line({{side * 44 - 24, 234}, {side * 44 - 17, 244}, {side * 44 - 6, 248}}, 1.4f, light(.5f));
    }
    d.line({{-13, 221}, {0, 214}, {13, 221}}, 2, gold);

    who.head(d);
    d.form(both_halves({{0, 34}, {44, 24}, {80, 48}, {96, 140}, {96, 140}, {0, 150}}), felt);
    d.brush({{-52, 30}, {-66, 70}, {-72, 130}}, 12, light(.16f), 18);
    d.brush({{-20, 32}, {2, 56}, {34, 30}}, 5, hex(0x100c0c, .6f), 8);
    d.brush({{-170, 96}, {-90, 112}, {0, 118}, {90, 112}, {170, 96}}, 15, hex(0x5c1c28));
    // The brim comes after the crown and the band, and hides the lower edge of the crown at 140 to
    // 150.
    d.form(both_halves({{0, 131}, {90, 124}, {150, 122}, {166, 138}, {110, 156}, {0, 165}}), felt);
    d.brush({{-160, 134}, {-100, 144}, {0, 152}, {90, 146}}, 3, light(.2f), 6);
}

// It swings up about the elbow, and the open hand comes to rest at 320, 600.
void hand(Drawing& d, const Person& who, float lifted) {
    d.pose({}, (1 - lifted) * .9f, {150, 780});
    d.form({{232, 630}, {256, 602}, {278, 582}, {298, 564}, {311, 561}, {311, 573}, {299, 592}, {328, 596}, {356, 583}, {370, 582},
            {369, 595}, {348, 616}, {316, 632}, {286, 642}, {260, 660}}, who.skin);
    d.brush({{250, 664}, {310, 634}, {372, 596}}, 10, who.shade(.6f), 10);
    d.brush({{300, 592}, {288, 604}, {272, 612}}, 1.2f, who.shade(1));
    d.brush({{312, 607}, {338, 603}, {366, 587}}, 1, who.shade(1));
    d.brush({{314, 619}, {340, 612}, {364, 596}}, 1, who.shade(1));
    // The forearm covers the wrist, and the cuff below covers the seam between the two, so the
    // order is hand, sleeve, cuff.
    d.form({{100, 760}, {150, 684}, {222, 620}, {222, 620}, {272, 674}, {272, 674}, {226, 760}, {170, 830}}, who.coat * .9f);
    d.brush({{280, 670}, {226, 760}, {160, 840}}, 30, who.fold(.7f), 30);
    d.brush({{140, 740}, {172, 722}, {200, 690}}, 3, who.fold(.5f), 4);
    d.form({{204, 630}, {204, 630}, {228, 610}, {228, 610}, {260, 636}, {280, 672}, {280, 672}, {262, 698}, {262, 698}, {238, 658}}, who.coat);
}

// The doctor's mouth is lower, at 316 against 304, because his face is longer: his chin is at 372
// and that of the others at 350.
const Person alice{hex(0xf6cfb2), hex(0x94502c), hex(0x4c8ca8), hex(0xd87c78), hex(0x4c7ca0), .06f, 1, 304, draw_alice},
             jane{hex(0xf0c8ac), hex(0x54342a), hex(0x5c8c54), hex(0xc05858), hex(0x943c40), -.05f, .88f, 304, draw_jane},
             doctor{hex(0xe0bc9c), hex(0xc4c0bc), hex(0x78909c), hex(0xb47c70), hex(0xdcdcd4), -.04f, .66f, 316, draw_doctor};
// clang-format on

Painter paint_portrait(const Sheet& s, Person who) {
    const float lips = s.words.number("lips", 0), lifted = s.words.number("hand", 0);
    const bool blinks = s.words.number("blink", 0) > 0, near = s.words.number("near", 0) > 0;
    const bool fades = s.words.number("fades", 0) > 0;
    who.iris = s.words.colour("eyes", who.iris);
    Drawing d;
    // Only one branch is painted: lips go before blink, blink before hand, and the whole portrait
    // is left for when none is above 0. The mouth sets no pose, so features must run first here.
    if (lips > 0) who.features(d), mouth(d, who, lips);
    else if (blinks) shut_eyes(d, who);
    else if (lifted > 0) hand(d, who, lifted);
    else who.draw(d, who);
    // Maps the height of the sheet to the units of the portrait. A sheet 380 high gives 2 units a
    // step for the whole figure; near shows only the top 500, and so larger. The parts use the
    // same scale, which lets them fit over the whole.
    const float shown = near ? 500 : height, per = shown / s.h;
    // The drawing is moved into the function, which thus owns all it needs after this call has
    // returned.
    return [d = std::move(d), per, shown, fades](Point at) {
        // Points are measured from the middle of the sheet, so half the shown height is added to
        // y. With the 380 above, y = -190 becomes 0 and y = 190 becomes 760. x needs no shift, as
        // 0 is already the middle of the body.
        const Point p{at.x * per, at.y * per + shown / 2};
        Colour colour = d.at(p);
        // The limits are given from high to low, so the figure is full down to 560 and gone at
        // 760. The near view ends at 500 and is not affected.
        if (fades) colour.a *= smooth(height, 560, p.y);
        // The grain is taken at the point in the portrait and not on the sheet, so a mouth or lid
        // laid over the whole has the same grain as the skin around it. Empty points skip the
        // work.
        return colour.a > 0 ? colour * (.94f + .05f * noise(p.x * .6f, p.y * .6f) + .04f * clouds(p.x / 30, p.y / 30))
                            : colour;
    };
}

// clang-format off
const Shapes shapes = {
    // 1 : 1, down to the waist. near=1 (head and shoulders, 3 : 4) eyes= (their colour) fades=1 (at the waist, to lie over a figure)
    // With one of these only that part is painted, to lie over the whole at the same size:
    // lips=1|2 (how far they are open) blink=1 hand=0 to 1 (how far it is held out)
    {"alice", [](const Sheet& s) { return paint_portrait(s, alice); }, Shape::Overlay, 3},
    {"jane", [](const Sheet& s) { return paint_portrait(s, jane); }, Shape::Overlay, 3},
    {"zuduzevaz", [](const Sheet& s) { return paint_portrait(s, doctor); }, Shape::Overlay, 3},
};
// clang-format on
}  // namespace

}  // namespace desktop
