// Bodies at full length: a few joints for each pose, with clothes around them.
#include "desktop/paint/people/people.hpp"
#include "desktop/paint/round.hpp"

#include <cmath>

namespace desktop::people {

namespace {
// Lengths of a grown body, left and right as one sees them. Elbows and hands count from the shoulder, knees and ankles
// from the hip.
struct Pose {
    // figure takes the first pose in the table with this name, so a second entry with the same
    // name would never be drawn.
    const char* name;
    float turn = 0;             // of the whole body, clockwise in radians
    float lean = 0;             // of the trunk above the hips
    float nod = 0, look = .2f;  // of the head
    // Offsets are for a person whose tall is 1 and are multiplied by tall before use; y grows
    // downwards. With the hips at 350 + 670 = 1020, the standing ankle at 810 comes to lie at
    // 1830.
    Point elbow[2] = {{-24, 262}, {24, 262}}, hand[2] = {{-26, 506}, {26, 506}};
    Point knee[2] = {{-6, 410}, {6, 410}}, ankle[2] = {{-10, 810}, {10, 810}};
    float toes[2] = {-.5f, .5f};  // how far they point to the right
    // Makes figure draw the arms after the face instead of before it.
    bool hands_over_face = false;
    // The legs are then left out, and the blanket goes on after the rest of this body.
    bool covered = false;        // with a blanket up to the chest
    // Names a second pose in the same table. A pose that has it needs the `other` person in
    // figure, and the pose it names must have none itself, since figure hands no further partner
    // on.
    const char* with = nullptr;  // what the other one does
};

// clang-format off
const Pose all_poses[] = {
    {.name = "stands"},
    {.name = "walks", .lean = .05f, .look = 1, .elbow = {{-70, 248}, {44, 258}}, .hand = {{-60, 486}, {132, 474}}, .knee = {{-24, 408}, {70, 400}},
     .ankle = {{-190, 764}, {112, 800}}, .toes = {1, 1}},
    {.name = "runs", .lean = .2f, .look = 1, .elbow = {{-170, 180}, {90, 240}}, .hand = {{-110, 400}, {300, 190}}, .knee = {{-50, 400}, {250, 320}},
     .ankle = {{-400, 590}, {200, 690}}, .toes = {.6f, 1}},
    {.name = "reaches", .lean = .1f, .look = 1, .elbow = {{-50, 250}, {240, 80}}, .hand = {{-70, 490}, {480, 20}}, .knee = {{-20, 408}, {40, 404}},
     .ankle = {{-60, 806}, {60, 806}}, .toes = {.2f, 1}},
    {.name = "waves", .nod = .05f, .elbow = {{-24, 262}, {190, 90}}, .hand = {{-26, 506}, {230, -150}}},
    {.name = "afraid", .nod = .06f, .look = -.4f, .elbow = {{-70, 216}, {70, 216}}, .hand = {{52, 40}, {-52, 40}}, .knee = {{10, 404}, {-4, 404}}, .hands_over_face = true},
    {.name = "sits", .look = .8f, .elbow = {{-30, 256}, {60, 250}}, .hand = {{120, 440}, {250, 400}}, .knee = {{350, 60}, {330, 80}}, .ankle = {{370, 460}, {320, 480}}, .toes = {1, 1}},
    {.name = "rides", .lean = .16f, .nod = .26f, .look = .8f, .elbow = {{150, 222}, {-150, 206}}, .hand = {{340, 300}, {64, 250}}, .knee = {{400, 150}, {276, 160}},
     .ankle = {{330, 560}, {206, 570}}, .toes = {1, 1}},
    {.name = "carries", .elbow = {{-60, 240}, {60, 240}}, .hand = {{-210, 330}, {230, 330}}, .with = "carried"},
    {.name = "carried", .turn = -1.5f, .nod = -.3f, .look = 0, .elbow = {{-150, 170}, {-20, 240}}, .hand = {{-390, 200}, {-90, 430}}, .knee = {{30, 380}, {70, 390}}, .ankle = {{-320, 520}, {-280, 560}},
     .toes = {-.2f, -.2f}},
    {.name = "embraces", .lean = .04f, .nod = .1f, .look = 1, .elbow = {{-30, 256}, {120, 110}}, .hand = {{20, 490}, {150, 130}}, .with = "embraced"},
    {.name = "embraced", .lean = .06f, .nod = .16f, .look = .8f, .elbow = {{-20, 262}, {50, 236}}, .hand = {{-10, 500}, {190, 70}}},
    {.name = "kneels", .lean = .5f, .nod = .1f, .look = 1, .elbow = {{40, 262}, {110, 240}}, .hand = {{180, 460}, {290, 410}}, .knee = {{40, 402}, {110, 396}},
     .ankle = {{-330, 436}, {-250, 446}}, .toes = {-1, -1}},
    {.name = "bends", .lean = .85f, .nod = -.1f, .look = 1, .elbow = {{20, 264}, {80, 256}}, .hand = {{90, 490}, {190, 470}}, .knee = {{-40, 406}, {50, 404}},
     .ankle = {{-70, 806}, {20, 806}}, .toes = {1, 1}},
    {.name = "lies", .turn = -1.5f, .nod = -.12f, .elbow = {{-120, -130}, {-90, 216}}, .hand = {{-40, -330}, {-260, 100}}, .knee = {{-120, 380}, {-60, 396}},
     .ankle = {{20, 740}, {40, 780}}, .toes = {-.4f, -.4f}},
    {.name = "sleeps", .turn = -1.5f, .nod = -.16f, .look = 0, .elbow = {{-90, 190}, {-20, 250}}, .hand = {{60, -40}, {-120, 400}}, .knee = {{-130, 370}, {-70, 390}},
     .ankle = {{-20, 740}, {20, 770}}, .covered = true},
    {.name = "falls", .turn = -.9f, .nod = .1f, .elbow = {{-230, -60}, {210, -120}}, .hand = {{-330, -290}, {380, -280}}, .knee = {{-150, 360}, {150, 350}},
     .ankle = {{-290, 700}, {60, 730}}, .toes = {-.6f, .6f}},
};
// clang-format on

using drawing::operator+;
Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
Point operator*(Point a, float f) { return {a.x * f, a.y * f}; }
Point mix_of(Point a, Point b, float part) { return a + (b - a) * part; }
// A vector of length 1 square to the way between the points; for a way straight down it is {-1,
// 0}, to the left. The small term keeps two equal points from dividing by zero.
Point across(Point from, Point to) {
    const Point way = to - from;
    return Point{-way.y, way.x} * (1 / (length(way) + 1e-3f));
}

// A sleeve or a leg: thick at its ends and rounded at the joint.
void limb(Drawing& d, Point from, Point joint, Point to, float thick, float middle, float thin, Colour cloth) {
    const Colour dark = cloth * Colour{.36f, .38f, .48f, .7f};
    const auto unit = [](Point p) { return p * (1 / (length(p) + 1e-3f)); };
    // `up` runs from the joint back to the start and `down` from the joint on to the end, so both
    // lead away from the joint.
    const Point first = across(from, joint), second = across(joint, to), up = unit(from - joint),
                down = unit(to - joint);
    // For a limb that hangs straight down `first` is {-1, 0}, so side becomes -1 and first * side
    // points right, where the shade belongs.
    const float side = first.x + first.y * .4f > 0 ? 1 : -1;  // away from the light
    // Doubled points keep the curve from swinging out where a long side meets a small round end.
    const auto round = [](Point at, Point n, Point out, float w) {
        // The points run from at + n * w around the tip on the `out` side to at - n * w. Callers
        // choose the sign of n so that this order fits the rest of their outline.
        const Point first = at + n * w, last = at - n * w;
        return Curve{first,
                     first,
                     at + n * (w * .74f) + out * (w * .62f),
                     at + out * (w * .92f),
                     at - n * (w * .74f) + out * (w * .62f),
                     last,
                     last};
    };
    // `first` is negated so that the cap ends on the plus side, where the next point of the
    // outline starts; with the other sign the outline would cross itself. The centre is drawn back
    // by a fifth of the thickness, so the tip stands .92 - .2 = .72 of it beyond `from`.
    const Curve cap = round(from - up * (thick * .2f), first * -1, up, thick);
    const Curve end{to + second * thin, to + second * thin, to + down * (thin * .25f), to - second * thin,
                    to - second * thin};
    // Runs again after each form, because a later form covers the shading of the one beneath it.
    // It lays a dark stroke along the side away from the light, a light one along the other and
    // three creases around the joint.
    const auto shade = [&] {
        d.brush({from + first * (side * thick), joint + first * (side * middle), to + second * (side * thin)},
                thick * .5f, dark, thick * .7f);
        d.brush({from - first * (side * thick * .5f), joint - first * (side * middle * .5f),
                 to - second * (side * thin * .4f)},
                thick * .1f, light(.28f), thick * .35f);
        for (const float where : {-.5f, .1f, .6f})
            d.brush({joint + first * (side * middle) + up * (middle * where),
                     joint + first * (side * middle * .3f) + up * (middle * (where + .35f)),
                     joint - first * (side * middle * .2f) + up * (middle * (where + .4f))},
                    2, dark, 4);
    };
    // The product of the two unit normals is the cosine of the bend, so .4 is a bend of about 66
    // degrees. Below that one outline is enough, and it passes the joint along the mean of both
    // normals. In a sharper bend that mean shrinks towards nothing and gives no steady direction.
    if (first.x * second.x + first.y * second.y > .4f) {
        const Point n = unit(first + second);
        d.form(cap + Curve{joint + n * middle} + end + Curve{joint - n * middle}, cloth, .7f);
        return shade();
    }
    // A sharp bend, such as the knee of "sits" with a cosine near .2, is made of two pieces. Each
    // has a round end at the joint and they overlap there, so no gap opens on the outside; the
    // lower piece lies on top.
    const Curve upper = round(joint, first, up * -1, middle), lower = round(joint, second * -1, down * -1, middle);
    d.form(cap + upper, cloth, .7f), shade();
    d.form(lower + end, cloth, .7f), shade();
}

// Drawn in axes of its own: `along` runs on from the forearm past the wrist and `aside` square to
// it, both multiplied by size. `from` serves only for the direction, so any point on the line of
// the forearm will do.
void hand(Drawing& d, Point wrist, Point from, const Person& who, float size) {
    const Point way = (wrist - from) * (1 / (length(wrist - from) + 1e-3f)), n = across(from, wrist);
    const auto at = [&](float along, float aside) { return wrist + way * (along * size) + n * (aside * size); };
    // The outline starts 8 behind the wrist so that the sleeve, which arm draws afterwards, covers
    // its open end.
    d.form(
        {at(-8, 17), at(18, 22), at(50, 20), at(78, 9), at(84, 0), at(76, -10), at(48, -20), at(14, -21), at(-8, -17)},
        who.skin, .8f);
    for (const float aside : {-8.f, 2.f, 11.f})
        d.brush({at(42, aside), at(62, aside * .8f), at(80, aside * .6f)}, 1.4f, who.shade(.9f), 1.5f);
    d.wash(oval(at(0, 0), 22 * size, 14 * size), who.shade(.5f), 12 * size);
    d.form({at(6, -16), at(24, -30), at(46, -34), at(52, -27), at(36, -18), at(20, -10)}, who.skin, .7f);
}

// The parts of one figure that depend on the pose. It only refers to the sitter and the pose, so
// both must outlive it, and changes that figure makes to them later are seen here too. Side 0 is
// the left one in the picture, side 1 the right one.
struct Body {
    const Sitter& s;
    const Pose& pose;
    const Person& who = s.who;
    // Widths in this struct are made for shoulders of 186, where wide is 1; shoulders of 196 give
    // about 1.05. These two must stay above hips, which is worked out from tall.
    float tall = who.tall, wide = who.shoulders / 186;
    // Heights are stretched around y = 350, which stays put for every size. A tall of 1.02 puts
    // the hips at 350 + 683.4 = 1033.4.
    Point hips{0, 350 + 670 * tall};
    std::vector<Placing> below = {};  // through which all but the trunk is drawn

    Point hip(int side) const { return hips + Point{sides[side] * 62 * wide, 0}; }
    // The shoulder follows the lean of the trunk because it is turned around the hips here. The
    // offsets of elbow and hand are added afterwards and do not lean, so the table has to give
    // them as they are to appear.
    Point shoulder(int side) const {
        const Point there{sides[side] * (who.shoulders - 38 * wide), 350 + 126 * tall};
        return Placing{hips, {}, pose.lean}(there);
    }

    // Sets the placing itself, as do trunk and arm, since whatever was drawn before may have left
    // another one.
    void leg(int side) const {
        Drawing& d = s.d;
        d.place(below);
        const Point top = hip(side), knee = top + pose.knee[side] * tall, ankle = top + pose.ankle[side] * tall;
        // Legs under a long coat or skirt are made slimmer, to stay within the cloth.
        const float w = wide * (who.hem > 300 ? .82f : 1);
        const Colour cloth = who.legs * (side ? .82f : 1.f);
        limb(d, top, knee, ankle, 70 * w, 52 * w, 34 * w, cloth);
        // The distance between knee and ankle is a divisor here, so a pose must keep the two
        // apart.
        const Point up = (knee - ankle) * (1 / length(knee - ankle)), n = Point{-up.y, up.x};  // n points to the right
        // Feet change half as much as the height does. soles counts on this sum and on the 74 of
        // the sole below.
        const float toe = pose.toes[side], size = .5f + .5f * tall;
        const Colour leather = who.shoes * (side ? .85f : 1.f);
        const auto at = [&](float right, float down) { return ankle + n * (right * size) - up * (down * size); };
        // The shoe reaches 78 to where the toes point and 16 to the other side for the heel. Toes
        // of 1 give left -16 and right 78, toes of -.5 give left -39 and right 8.
        const float left = std::min(toe * 78, -toe * 16), right = std::max(toe * 78, -toe * 16);
        d.form(
            {at(-33, -24), at(-36 + left * .35f, 16), at(-38 + left * .9f, 44), at(-34 + left, 66), at(-22 + left, 74),
             at(22 + right, 74), at(34 + right, 66), at(38 + right * .9f, 44), at(36 + right * .35f, 16), at(33, -24)},
            leather, .8f);
        d.brush({at(-50 + left, 72), at(0, 75), at(50 + right, 72)}, 6, hex(0x100c10, .8f), 3);
        d.brush({at(-20 + left * .5f, 30), at(-10 + left * .8f, 44)}, 5, light(.25f), 9);
        if (who.boots > 0) {
            const Point cuff = ankle + up * (who.boots * tall);
            // Despite its name this is 1 for a leg that hangs down and 0 for a shin that lies
            // flat. "stands" has 810 - 410 = 400 and gets 1, so the boot runs 16 past the ankle;
            // "kneels" has 436 - 402 = 34 and gets 0.
            const float bent = pose.ankle[side].y - pose.knee[side].y < 200 ? 0 : 1;  // the calf is seen whole
            d.form({cuff - n * (44 * w) - up * 6, cuff - n * (30 * w) + up * 3, cuff + n * (30 * w) + up * 3,
                    cuff + n * (44 * w) - up * 6, mix_of(cuff, ankle, .5f) + n * (44 * w), ankle + n * (36 * w),
                    ankle + n * (33 * w) - up * (16 * bent), ankle - n * (33 * w) - up * (16 * bent),
                    ankle - n * (36 * w), mix_of(cuff, ankle, .5f) - n * (44 * w)},
                   leather, .8f);
            d.brush({cuff - n * (20 * w), ankle - n * (16 * w)}, 6, light(.22f), 10);
            d.brush({cuff + n * (40 * w), ankle + n * (34 * w)}, 12, hex(0x100c10, .5f), 18);
        }
    }

    // Where the cloth lies that is so far down a leg.
    Point along(int side, float far, float aside) const {
        // Walks `far` units down the thigh and then on down the shin, before tall is applied. On a
        // standing leg the thigh is about 410 long, so 470 lies 60 down the shin, near {6.6, 470}
        // from the hip. A greater distance than the whole leg runs on past the ankle in the same
        // line.
        const Point knee = pose.knee[side], ankle = pose.ankle[side];
        const float thigh = length(knee);
        const Point at =
            far < thigh ? knee * (far / thigh) : knee + (ankle - knee) * ((far - thigh) / length(ankle - knee));
        const Point way = far < thigh ? knee : ankle - knee;
        const Point shin = ankle - knee;
        // The cosine between thigh and shin is below .5 when the knee is bent by more than 60
        // degrees. From four fifths of the thigh onwards the cloth is then held closer to the leg.
        if (far > thigh * .8f && knee.x * shin.x + knee.y * shin.y < thigh * length(shin) * .5f)
            aside *= .4f;  // tucked in
        // A positive `aside` leads outwards on both legs, because sides turns the sign over for
        // one of them; a negative one leads to the inside.
        return hip(side) + at * tall + Point{way.y, -way.x} * (aside * sides[side] / length(way));
    }

    // The upper outline leans with the body, while the hem hangs from points that `along` finds on
    // the legs. That is how a coat or skirt follows a stride or a seat without a shape for each
    // pose.
    void trunk() const {
        Drawing& d = s.d;
        d.place(below);
        const Placing lean{hips, {}, pose.lean};
        const float w = who.shoulders, hem = who.hem;
        const auto up = [&](float x, float y) { return lean({x, 350 + (y - 350) * tall}); };
        const float flare = hem > 300 ? 60 + hem * .1f : 56;
        // The outline goes from the neck down the right side, along the hem and up the left side.
        // The pieces added below must keep that order.
        Curve coat{up(0, 385),
                   up(60 * wide, 392),
                   up(w - 62 * wide, 424),
                   up(w - 22 * wide, 462),
                   up(w - 20 * wide, 540),
                   up(w - 46 * wide, 700),
                   up(w - 58 * wide, 820),
                   up(w - 44 * wide, 960)};
        const Point right = along(1, hem, flare * wide), left = along(0, hem, flare * wide);
        coat.push_back(along(1, hem * .5f, (flare + 14) * .92f * wide));
        // Hem corners stand twice to stay corners, where single points would be rounded off by the
        // curve.
        coat.insert(coat.end(), {right, right});
        // The hem's middle lies between the inner sides of both legs, so it moves along when they
        // part.
        const Point middle = (along(0, hem, -40) + along(1, hem, -40)) * .5f;
        coat.push_back(middle + Point{0, hem > 300 ? 10.f : 0.f});
        coat.insert(coat.end(), {left, left, along(0, hem * .5f, (flare + 14) * .92f * wide)});
        coat.insert(coat.end(),
                    {up(-w + 44 * wide, 960), up(-w + 58 * wide, 820), up(-w + 46 * wide, 700), up(-w + 20 * wide, 540),
                     up(-w + 22 * wide, 462), up(-w + 62 * wide, 424), up(-60 * wide, 392)});
        d.form(coat, who.coat);
        d.brush({up(w * .8f, 440), up(w * .62f, 800), right}, 46 * wide, who.fold(.6f), 60);
        d.brush({up(-w * .5f, 470), up(-w * .42f, 800), along(0, hem * .7f, 10)}, 12, light(.22f), 34);
        if (!who.skirt) {
            d.brush({up(w * .5f, 880), up(w * .2f, 960), up(w * .1f, 1010)}, 3, who.fold(.4f), 8);
            d.brush({up(-w * .5f, 890), up(-w * .3f, 970)}, 3, who.fold(.35f), 8);
            // A short coat ends here; only a long one gets the line of its front opening.
            if (hem < 300) return;
            d.brush({up(0, 680), middle + (up(0, 680) - middle) * .5f, middle + Point{0, 14}}, 2.5f, who.fold(1), 1);
            d.brush({up(24, 700), middle + Point{20, 14}}, 10, who.fold(.5f), 14);
            return;
        }
        d.brush({up(w - 66 * wide, 812), up(0, 836), up(-w + 66 * wide, 812)}, 9, who.fold(.45f), 10);
        for (const float at : {-.7f, -.3f, .15f, .55f}) {
            // Turns -1 to 1 into a place on the line from the left to the right corner of the hem:
            // -.7 is .15 of the way, .55 is .775.
            const Point foot = left + (right - left) * ((at + 1) / 2);
            d.brush({up(at * w * .6f, 880), foot + (up(at * w * .6f, 880) - foot) * .4f, foot + Point{0, 14}}, 6,
                    who.fold(.5f), 12);
        }
    }

    void arm(int side) const {
        Drawing& d = s.d;
        d.place(below);
        const Point top = shoulder(side), elbow = top + pose.elbow[side] * tall, wrist = top + pose.hand[side] * tall;
        const Colour cloth = who.coat * (side ? .88f : 1.04f);
        const float size = .4f + .6f * tall;
        // The hand comes before the sleeve, whose end then covers the wrist.
        hand(d, wrist, elbow, who, size * 1.05f);
        limb(d, top, elbow, wrist, 47 * wide, 39 * wide, 30 * wide, cloth);
    }
};
// Over one who lies on the side; -x is down.
void blanket(const Sitter& s, const std::vector<Placing>& below) {
    Drawing& d = s.d;
    // 1480 is 670 down to the hips and 810 on to a standing ankle, so the blanket ends beyond the
    // feet for every height.
    const float t = s.who.tall, foot = 350 + 1480 * t;
    // The same stretch around y = 350 as in Body, which keeps the blanket's upper edge at the
    // chest of small and tall people alike.
    const auto down = [t](float y) { return 350 + (y - 350) * t; };
    const Colour dark = s.blanket * Colour{.4f, .36f, .42f, .8f};
    d.place(below);
    d.form({{-250, down(590)},
            {-262, down(620)},
            {-270, down(1000)},
            {-290, down(1380)},
            {-270, foot},
            {-230, foot + 60},
            {60, foot + 70},
            {110, foot},
            {104, down(1500)},
            {150, down(1180)},
            {176, down(980)},
            {150, down(800)},
            {200, down(620)},
            {196, down(584)},
            {60, down(610)},
            {-100, down(574)}},
           s.blanket);
    d.brush({{-270, down(600)}, {-286, down(1100)}, {-270, foot + 60}}, 90, dark, 110);
    d.brush({{150, down(660)}, {110, down(820)}, {130, down(1000)}, {60, down(1500)}}, 16, light(.3f), 40);
    d.brush({{190, down(640)}, {20, down(668)}, {-120, down(634)}, {-250, down(650)}}, 5, dark, 7);
    for (const float y : {760.f, 930.f, 1180.f, 1390.f})
        d.brush({{60, down(y)}, {-60, down(y + 60)}, {-230, down(y + 20)}}, 7, dark, 14);
}
}  // namespace

// The list is built from the table at the first call and kept, so the reference stays valid. It
// also holds "carried" and "embraced", which figure uses for the second person.
const std::vector<std::string>& poses() {
    static const std::vector<std::string> names = [] {
        std::vector<std::string> all;
        for (const Pose& pose : all_poses) all.emplace_back(pose.name);
        return all;
    }();
    return names;
}

float soles(const Person& who) { return 387 + 1517 * who.tall; }

// The sitter comes by value because its posture, nod, look and build are set anew for the pose.
// Parts are painted from the back to the front, so the order of the calls decides what covers
// what. `other` may be null unless the pose has a `with`.
void figure(Sitter s, const std::string& name, bool from_behind, const Person* other) {
    // A copy, because an embrace moves the right arm to fit the partner.
    Pose pose =
        *std::find_if(std::begin(all_poses), std::end(all_poses), [&](const Pose& p) { return p.name == name; });
    const Person& who = s.who;
    const bool carries = name == "carries";
    // The other one is as large as alone, and stands on the same ground or lies across the arms.
    const float grown = other ? other->grown / who.grown : 1;
    Point to, far;  // where that is, and the shoulder around which an arm is laid
    if (pose.with) {
        // Carried hips, at 350 + 670 tall in their own measure, are brought to 350 + 430 of the
        // bearer's tall. With both at 1 that is a shift of 780 - 1020 = -240. In an embrace the
        // shift makes both soles meet the same ground.
        to = carries ? Point{90, 350 + 430 * who.tall - (350 + 670 * other->tall) * grown}
                     : Point{300, soles(who) - soles(*other) * grown};
        far = {to.x + .8f * other->shoulders * grown, to.y + (350 + 170 * other->tall) * grown};
    }
    if (pose.with && !carries) {
        // Divided by tall because arm multiplies by it again.
        const Point reach = (far - Point{who.shoulders * .8f, 350 + 126 * who.tall}) * (1 / who.tall);
        // The arm stops at .62 of the way and its end vanishes behind the partner, who is painted
        // later. A loose hand on the far shoulder, drawn last of all, completes it.
        pose.elbow[1] = reach * .5f + Point{20, 20}, pose.hand[1] = reach * .62f;
    }
    // Kept before turn and lean are added, so that the partner does not inherit them.
    const std::vector<Placing> whole = s.posture;
    Body body{s, pose};
    // `below` gets the turn but not the lean, since shoulder and trunk apply the lean themselves
    // and would lean twice. Clothes and head are drawn through s.posture, which needs both.
    body.below = whole;
    body.below.push_back({body.hips, {}, pose.turn});
    s.posture = body.below;
    s.posture.push_back({body.hips, {}, pose.lean});
    // Fits clothes drawn for a width of `bust` to the shoulders of the whole figure: 196 over 216
    // makes them about .91 as wide.
    s.build = {nape, {}, 0, who.shoulders / who.bust, who.tall};
    s.nod = pose.nod, s.look = pose.look;
    const auto arms = [&] { body.arm(0), body.arm(1); };

    // From behind, the arms go first and the trunk covers what is held before the chest.
    if (from_behind) arms();
    else if (who.behind) who.behind(s);
    if (!pose.covered) body.leg(0), body.leg(1);
    body.trunk();
    // A back view ends here, without face, blanket or partner.
    if (from_behind) return who.back(s);
    who.dress(s);
    if (!pose.hands_over_face) arms();
    who.face(s);
    if (pose.hands_over_face) arms();
    if (pose.covered) blanket(s, body.below);
    if (!pose.with) return;
    Sitter partner{s.d, *other, s.mood, whole};
    partner.mood.shut |= carries;
    // The negative width mirrors the partner in an embrace, so the two face each other.
    partner.posture.push_back({{}, to, 0, carries ? grown : -grown, grown});
    figure(partner, pose.with, false);
    // The partner has left a placing of its own, so this body's is set again before the hand that
    // belongs to it.
    s.d.place(body.below);
    if (!carries) hand(s.d, far, far + Point{30, -50}, who, 1.05f);
}

}  // namespace desktop::people
