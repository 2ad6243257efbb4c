// The horses of the carousel, carved and painted, each on its brass pole.
#include "desktop/paint/drawing.hpp"

#include <cmath>

namespace desktop {

namespace {
using namespace drawing;

// One bend of a limb. The outline is laid this far to either side of the point, so the limb is
// twice as thick there.
struct Joint {
    Point at;
    float thick;  // half of it
};

// A leg, or a tail, around a line of joints.
Curve around(const std::vector<Joint>& joints) {
    // Walks the joints once and collects both sides of the outline: there in the order of the
    // joints, back in reverse, so that one joined to the other goes round the limb. It needs at
    // least one joint, since the ends are copied below.
    Curve there, back;
    for (std::size_t i = 0; i < joints.size(); ++i) {
        // The direction at a joint is taken from its neighbour before to its neighbour after,
        // which gives smooth bends. The first and last joint have one neighbour and use themselves
        // for the other.
        const Point from = joints[i ? i - 1 : 0].at, to = joints[std::min(i + 1, joints.size() - 1)].at;
        // The small addition keeps the division below from being one by zero when the two points
        // coincide, as they do with a single joint.
        const float x = to.x - from.x, y = to.y - from.y, long_ = std::hypot(x, y) + 1e-3f;
        const float part = joints[i].thick / long_;
        // A step at right angles to the direction, thick long. For a limb going straight down from
        // {0, 0} to {0, 100} with a thickness of 10, there gets about {10, 0} and back about {-10,
        // 0}.
        there.push_back({joints[i].at.x + y * part, joints[i].at.y - x * part});
        back.insert(back.begin(), {joints[i].at.x - y * part, joints[i].at.y + x * part});
    }
    // Both points at the far end are doubled, as the corners of the pole and the hoof are, so the
    // limb ends in a firm edge instead of a round one.
    there.push_back(there.back()), back.insert(back.begin(), back.front());
    return there + back;
}

// Takes at least two joints, and the last two must lie apart: the hoof gets its direction from
// them, and a distance of 0 would be divided by.
void leg(Drawing& d, const std::vector<Joint>& joints, Colour coat, Colour hoof) {
    d.form(around(joints), coat, .8f);
    const Joint &ankle = joints[joints.size() - 2], &foot = joints.back();
    for (std::size_t i = 1; i < joints.size(); ++i) {
        const Point a = joints[i - 1].at, b = joints[i].at;
        // A soft shade along each stretch, shifted to the right and down by .7 of the thickness,
        // which gives the limb its round look.
        d.brush({{a.x + 8, a.y + joints[i - 1].thick * .7f}, {b.x + 8, b.y + joints[i].thick * .7f}}, 9,
                hex(0x302838, .4f), 14);
    }
    const float x = foot.at.x - ankle.at.x, y = foot.at.y - ankle.at.y, far = std::hypot(x, y);
    // The hoof's own axes. From {900, 668} to {906, 690} the distance is about 22.8, so along is
    // {.26, .96} and across {-.96, .26}, and the hoof tilts with the leg.
    const Point along{x / far, y / far}, across{-along.y, along.x};
    const auto at = [&](float down, float aside) {
        return Point{foot.at.x + along.x * down + across.x * aside, foot.at.y + along.y * down + across.y * aside};
    };
    // It begins 4 above the last joint to overlap the leg, and widens from 19 to 27 on each side.
    // The legs all end with a thickness of 19, which fits its upper edge.
    d.form({at(-4, -19), at(-4, -19), at(30, -27), at(30, -27), at(30, 27), at(30, 27), at(-4, 19), at(-4, 19)}, hoof,
           .8f);
}

// It gallops to the right. Withers and pole are at x 600, the seat at 470, 380.
Painter paint_horse(const Sheet& s) {
    const Colour coat = s.words.colour("colour", hex(0xe8dcc4)), cloth = s.words.colour("saddle", hex(0x8c2c3c));
    const Colour mane = s.words.colour("mane", hex(0x6c4c84)), brass = hex(0xc89a44), hoof = hex(0xa87c38);
    const Colour far = coat * Colour{.66f, .64f, .7f, 1}, dark = hex(0x302838, .45f), light = hex(0xfffaec, .6f);
    Drawing d;
    // The pole is first, so the horse hides its middle. It runs from -900 to 1100, well beyond the
    // 880 to 1030 where the picture's foot can lie.
    d.form({{590, -900}, {590, -900}, {614, -900}, {614, -900}, {614, 1100}, {614, 1100}, {590, 1100}, {590, 1100}},
           brass, .7f);
    d.brush({{596, -900}, {596, 1100}}, 4, hex(0xfff4c8, .8f), 4);
    // Slanting strokes every 44 units turn the plain pole into a twisted one.
    for (float y = -880; y < 1100; y += 44) d.brush({{584, y + 20}, {620, y}}, 4, hex(0x6c4818, .55f), 4);

    // The legs on the far side, darker in coat and hoof. They must come before the body, which
    // covers their upper ends.
    leg(d, {{{690, 500}, 54}, {{820, 520}, 34}, {{868, 590}, 21}, {{900, 668}, 18}, {{906, 690}, 19}}, far, hoof * .7f);
    leg(d, {{{300, 500}, 70}, {{236, 590}, 40}, {{150, 640}, 24}, {{96, 720}, 18}, {{82, 744}, 19}}, far, hoof * .7f);

    // The tail is built like a leg but without a hoof, and narrows to 4. Its root at 236 lies
    // inside the body's outline, drawn later.
    d.form(around({{{236, 410}, 22}, {{160, 400}, 40}, {{96, 460}, 42}, {{66, 560}, 30}, {{30, 640}, 4}}), mane);
    d.strands({{236, 392}, {150, 362}, {64, 440}, {30, 640}}, {{236, 430}, {170, 436}, {130, 500}, {40, 640}}, 9,
              mane * Colour{.5f, .5f, .55f, .6f}, mane * Colour{1.6f, 1.6f, 1.5f, .5f});

    d.form({{232, 400}, {300, 366}, {380, 376}, {470, 396}, {560, 378}, {616, 330}, {660, 250},
            {704, 168}, {764, 118}, {806, 122}, {846, 166}, {898, 238}, {922, 276}, {920, 306},
            {894, 322}, {862, 312}, {818, 282}, {786, 276}, {774, 320}, {778, 400}, {764, 480},
            {706, 548}, {600, 578}, {480, 588}, {380, 566}, {290, 560}, {216, 510}, {206, 446}},
           coat);
    d.brush({{250, 560}, {400, 590}, {600, 596}, {740, 540}, {790, 420}}, 40, dark, 60);
    d.brush({{250, 396}, {310, 376}, {380, 386}}, 12, light, 18);
    d.brush({{636, 340}, {690, 240}, {750, 150}}, 14, light, 26);
    d.brush({{786, 276}, {800, 240}, {792, 196}}, 6, dark, 10);  // the cheek
    d.brush({{700, 440}, {716, 500}, {690, 560}}, 6, dark, 12);
    d.brush({{310, 440}, {340, 500}, {320, 560}}, 6, dark, 14);
    d.wash(oval({900, 274}, 7, 9), hex(0x3c2830), 2);
    d.brush({{916, 304}, {892, 300}, {876, 292}}, 3, hex(0x3c2830, .8f), 1);
    d.wash(oval({826, 186}, 14, 11), hex(0xfff8ec), 2);
    d.wash(oval({829, 187}, 9, 10), hex(0x20141c), 2);
    d.wash(oval({826, 183}, 3, 3), hex(0xffffff), 1);
    d.brush({{808, 184}, {824, 172}, {844, 180}}, 3, hex(0x20141c), 1);

    // The near legs, over the body and its shading. Their upper ends show an edge on the flank and
    // shoulder, which the two patches below cover with plain coat.
    leg(d, {{{690, 512}, 62}, {{790, 590}, 34}, {{758, 668}, 20}, {{700, 700}, 18}, {{680, 706}, 19}}, coat, hoof);
    leg(d, {{{290, 480}, 84}, {{272, 600}, 46}, {{204, 670}, 26}, {{166, 762}, 19}, {{156, 786}, 19}}, coat, hoof);
    // Both grow out of the body without a seam.
    d.form({{240, 430}, {320, 400}, {400, 440}, {400, 520}, {330, 552}, {250, 520}}, coat, 0);
    d.form({{650, 430}, {720, 430}, {752, 480}, {720, 540}, {660, 540}}, coat, 0);

    // Ears, forelock and mane
    d.form({{766, 128}, {766, 128}, {758, 84}, {776, 58}, {776, 58}, {796, 90}, {794, 126}, {794, 126}}, coat, .8f);
    // The mane follows the ear and the patches, so its locks fall over both. Its strands are
    // darker and lighter multiples of the mane's own colour and suit whichever one is asked for.
    d.form({{800, 118},
            {770, 106},
            {730, 128},
            {684, 176},
            {640, 250},
            {600, 330},
            {590, 372},
            {590, 372},
            {632, 366},
            {672, 330},
            {664, 300},
            {704, 280},
            {700, 240},
            {736, 222},
            {734, 184},
            {770, 168},
            {790, 176},
            {820, 156}},
           mane);
    d.strands({{800, 118}, {730, 128}, {640, 250}, {590, 372}}, {{820, 156}, {736, 200}, {690, 290}, {632, 366}}, 10,
              mane * Colour{.5f, .5f, .55f, .6f}, mane * Colour{1.6f, 1.6f, 1.5f, .5f});

    // Harness and saddle
    const Colour strap = cloth * 1.1f;
    // The straps are limbs with the same thickness at each joint. They come after the mane, and
    // before the cloth, which covers the ends of the breast strap at 606 and the rear strap at
    // 390.
    d.form(around({{{862, 206}, 7}, {{838, 250}, 7}, {{826, 282}, 7}}), strap, .6f);
    d.form(around({{{792, 120}, 7}, {{796, 190}, 7}, {{830, 252}, 7}}), strap, .6f);
    d.form(around({{{606, 420}, 11}, {{690, 470}, 11}, {{772, 452}, 11}}), strap, .6f);
    d.form(oval({690, 470}, 18, 18), brass, .7f);
    d.form(around({{{250, 440}, 9}, {{330, 452}, 9}, {{390, 440}, 9}}), strap, .6f);
    d.form({{360, 372},
            {360, 372},
            {470, 394},
            {590, 366},
            {590, 366},
            {612, 440},
            {600, 506},
            {600, 506},
            {480, 530},
            {366, 506},
            {366, 506},
            {350, 440}},
           cloth);
    d.brush({{366, 500}, {480, 524}, {600, 500}}, 8, brass, 2);
    d.brush({{352, 400}, {352, 440}, {368, 506}}, 8, brass, 2);
    d.brush({{600, 380}, {614, 440}, {602, 506}}, 8, brass, 2);
    d.brush({{380, 400}, {470, 420}, {570, 398}}, 16, hex(0xfff0e0, .25f), 24);
    // Brass drops along the hem, which hangs lowest in the middle: y is 520 at x 480 and 507.2 at
    // 400 and 560.
    for (const float x : {400.f, 440.f, 480.f, 520.f, 560.f})
        d.form(oval({x, 520 - std::abs(x - 480) * .16f}, 8, 12), brass, .5f);
    d.form({{384, 340},
            {384, 340},
            {404, 346},
            {430, 376},
            {500, 380},
            {556, 350},
            {574, 344},
            {574, 344},
            {580, 384},
            {540, 412},
            {470, 420},
            {400, 404},
            {376, 372}},
           hex(0x6c4428));
    d.brush({{396, 360}, {430, 388}, {500, 392}, {560, 364}}, 6, hex(0xffe4b8, .4f), 8);

    const int w = static_cast<int>(std::lround(s.w * s.scale)), h = static_cast<int>(std::lround(s.h * s.scale));
    // Units to a pixel, taken from the rounded width so that 960 units fill it exactly. The width
    // must be at least one pixel.
    const float per = 960 / static_cast<float>(w);
    // The foot of the picture is held at 880 plus up, and extra height goes to the top. With 480
    // by 480 pixels, per is 2 and the picture starts at 880 - 960 = -80; with 720 in height it
    // starts at -560 and shows more pole.
    return shown(d.paint(w, h, {0, 880 + s.words.number("up", 0) - per * static_cast<float>(h)}, per), s);
}

const Shapes shapes = {
    // 1 : 1, or higher, to show more of its pole above. colour= saddle= mane=, up= (0 to 150, along the pole)
    {"carousel_horse", paint_horse, Shape::Overlay, 1},
};
}  // namespace

}  // namespace desktop
