// Furniture for all chapters, with a top and a side. What opens does so by `open=1`: "shape:chest | shape:chest open=1"
// are its states.
#include "desktop/paint/materials.hpp"
#include "desktop/paint/solids.hpp"

#include <cmath>

namespace desktop {

namespace {
using Solids = std::vector<Solid>;

const Stuff brass{Stuff::Metal, colours::brass}, iron{Stuff::Metal, hex(0x4c4c52)}, linen{Stuff::Cloth, hex(0xd6cbb2)};

// The colour comes from `wood=`, or oak without it. The caller picks the kind, so a table can have
// a boarded top and plain legs of one colour.
Stuff wood_of(const Sheet& s, Stuff::Kind kind = Stuff::Wood) { return {kind, s.words.colour("wood", colours::oak)}; }
// A factor above 1 lightens instead, as the raised panel on the box lid does with 1.2.
Stuff darker(Stuff stuff, float by = 0.75f) { return {stuff.kind, stuff.colour * by}; }
// Nothing here clamps the number, and its meaning is the caller's: a share of the way for lids and
// the table's drawer, but a drawer's number for the commode.
float open_of(const Sheet& s) { return s.words.number("open", 0); }

// The solid, and its mirror image on the other side.
void add_both(Solids& all, Solid solid) {
    // A solid is its middle and its half sizes, with y counted up from the floor at 0 and z
    // towards the front. Only the middle is mirrored here, so a solid at x = 0 goes in twice at
    // the same place.
    all.push_back(solid);
    solid.middle.x = -solid.middle.x;
    all.push_back(solid);
}
void add_four(Solids& all, Solid solid) {
    // The pair at +z comes first, then z is flipped on the local copy and the pair repeated at -z,
    // so one corner leg gives all four.
    add_both(all, solid);
    solid.middle.z = -solid.middle.z;
    add_both(all, solid);
}
// Four walls and a lined bottom.
void add_hollow(Solids& all, Cm middle, Cm half, float thick, Stuff stuff, Stuff lining) {
    // The mirroring is about x = 0, not about middle.x, so a hollow has to be centred at x = 0, as
    // in all the calls here. `half` is the outer size and `thick` half a wall: the chest, with 45
    // and 1.6, gets a side wall from 41.8 to 45.
    add_both(all, {{middle.x + half.x - thick, middle.y, middle.z}, {thick, half.y, half.z}, stuff, thick / 2});
    for (const float z : {thick - half.z, half.z - thick})
        all.push_back({{middle.x, middle.y, middle.z + z}, {half.x, half.y, thick}, stuff, thick / 2});
    // The bottom fills the lower half of the hollow, so the chest, 40 high, is lined up to 20. Its
    // sides reach the middle of the walls, which leaves no gap along the edges.
    all.push_back({{middle.x, middle.y - half.y / 2, middle.z}, {half.x - thick, half.y / 2, half.z - thick}, lining});
}
Solids raised(Solids lid, Cm hinge, float open) {
    // All parts of a lid get the same hinge and tilt, so they turn as one piece. The lid is a
    // copy, which lets with_lid raise the same one twice by different amounts.
    for (Solid& solid : lid) solid.hinge = hinge, solid.tilt = open * 1.85f;
    return lid;
}
Painter with_lid(const Sheet& s, Solids body, const Solids& lid, Cm hinge) {
    // The lid joins the body at its present opening, so a value between 0 and 1 leaves it ajar.
    for (const Solid& solid : raised(lid, hinge, open_of(s))) body.push_back(solid);
    // The fully raised lid is passed separately whenever `open` is given, even as 0. Shut and open
    // states thus ask for the same room; without the word the list is empty.
    return paint_solids(s, body, s.words.has("open") ? raised(lid, hinge, 1) : Solids{});
}

Painter paint_bed(const Sheet& s) {
    // This one switch changes the frame, the blanket, the thickness of the posts, their knobs, and
    // whether the ends are filled with bars or a panel.
    const bool ward = s.words.on("iron");
    const Stuff frame = ward ? Stuff{Stuff::Paint, hex(0xa8aca0)} : wood_of(s);
    const Stuff blanket{ward ? Stuff::Cloth : Stuff::Quilt, s.words.colour("colour", hex(ward ? 0x66726c : 0x7a3034))};
    // The layers overlap in height so that no gap shows: frame 22 to 34, mattress 33 to 53,
    // blanket 22 to 58. The blanket is wider than the mattress, 52 against 47, and hangs over its
    // sides; the linen fold is larger again, by 0.5 and 1.5, and so shows on top of it.
    Solids all = {{{0, 28, 0}, {98, 6, 48}, frame},
                  {{0, 43, 0}, {96, 10, 47}, linen, 8},
                  {{-74, 58, 0}, {19, 9, 35}, linen, 9},
                  {{26, 40, 0}, {70, 18, 52}, blanket, 11},
                  {{-38, 42, 0}, {11, 18.5f, 53.5f}, linen, 10}};
    // The head end is at x = -100 with posts of 108, the foot end at 100 with posts of 72. The
    // heights below follow from `tall`, so both ends share the code.
    for (const auto& [x, tall] : {std::pair(-100.f, 108.f), std::pair(100.f, 72.f)}) {
        const float post = ward ? 2.2f : 4;
        for (const float z : {-49.f, 49.f}) {
            all.push_back({{x, tall / 2, z}, {post, tall / 2, post}, frame, 2.2f});
            all.push_back({{x, tall + 3, z}, {post + 1, post + 1, post + 1}, ward ? brass : frame, 5});
        }
        all.push_back({{x, tall - 8, 0}, {post * 0.8f, post, 49}, frame, 2});
        // The panel runs from 24 up to tall - 8, the middle of the rail: 24 to 100 at the head, 24
        // to 64 at the foot.
        if (!ward) all.push_back({{x, tall / 2 + 8, 0}, {1.5f, tall / 2 - 16, 48}, darker(frame, 0.9f)});
        // The test for `ward` is in the loop condition, so a wooden bed gets no bars. An iron one
        // gets four at each end, at z = -30, -10, 10 and 30.
        for (float z = -30; ward && z < 40; z += 20)
            all.push_back({{x, tall / 2 + 10, z}, {1.1f, tall / 2 - 18, 1.1f}, frame, 1.1f});
    }
    // Everything is built with the head on the left, so this has to come after the last solid is
    // added. Any other word leaves it there.
    if (s.words.word("head") == "right")
        for (Solid& solid : all) solid.middle.x = -solid.middle.x;
    return paint_solids(s, all);
}

// As long as suits the sheet.
float half_length(const Sheet& s, float tall) { return std::clamp(tall * 0.52f * s.w / s.h, tall * 0.3f, tall * 2); }

Painter paint_table(const Sheet& s) {
    const Stuff wood = wood_of(s);
    // The half length follows the sheet's proportions within limits: at 2 : 1 it is 78 * 0.52 * 2,
    // about 81, and it stays between 23.4 and 156.
    const float half = half_length(s, 78), out = open_of(s) * 16;
    Solids all = {{{0, 76, 0}, {half, 2.2f, 34}, wood_of(s, Stuff::Boards), 1.5f},
                  {{0, 67, 0}, {half - 6, 7, 28}, darker(wood)},
                  {{0, 67, 30.5f + out}, {1.8f, 1.8f, 1.8f}, brass, 2}};
    // The drawer and its knob share `out`. Shut, the drawer ends at z = 29, just in front of the
    // frame at 28; at open=1 it spans 21 to 45, with its back still inside.
    add_hollow(all, {0, 67, 17 + out}, {half * 0.45f, 4.5f, 12}, 0.8f, wood, darker(wood, 0.5f));
    add_four(all, {{half - 8, 30, 26}, {2.4f, 30, 2.4f}, wood, 2.4f});
    // A thicker block from 42 to 58 around the upper part of each leg, on the same axis.
    add_four(all, {{half - 8, 50, 26}, {3.8f, 8, 3.8f}, wood, 3.8f});
    // The cloth is a little larger than the top on all sides and reaches down to 58.5. Its front
    // at 35.5 hides the shut drawer's knob, while an open drawer sticks out through it.
    if (s.words.has("cloth"))
        all.push_back({{0, 69, 0}, {half + 1.5f, 10.5f, 35.5f}, {Stuff::Cloth, s.words.colour("cloth", {})}, 3});
    return paint_solids(s, all);
}

Painter paint_commode(const Sheet& s) {
    const Stuff wood = wood_of(s);
    // Fractions are cut off, and the lower limit of 1 keeps the division below from dividing by
    // zero.
    const int drawers = std::clamp(static_cast<int>(s.words.number("drawers", 3)), 1, 6);
    const float half = half_length(s, 86), each = 70 / static_cast<float>(drawers);
    Solids all = {{{0, 47, 0}, {half - 3, 37, 22}, darker(wood, 0.85f)},
                  {{0, 85, 0}, {half, 2, 25}, wood, 1.6f},
                  {{0, 9, 0}, {half - 1.5f, 2.5f, 24}, darker(wood), 1.5f}};
    add_four(all, {{half - 7, 4, 19}, {4, 4, 4}, darker(wood), 3.5f});
    for (int i = 0; i < drawers; ++i) {
        // Drawers are counted from the top, starting at 1: three of them have their middles at
        // about 70.3, 47 and 23.7. The comparison is exact, so 0, a fraction or a number beyond
        // the last opens none.
        const float y = 82 - each * (static_cast<float>(i) + 0.5f),
                    out = open_of(s) == static_cast<float>(i + 1) ? 22.f : 0.f;
        // Half sizes of each / 2 - 1.5 leave 3 between neighbouring drawers. Shut, the front
        // stands 1.5 out of the carcass; pulled out by 22, the back is at 18.5, still behind the
        // carcass front at 22.
        add_hollow(all, {0, y, 10 + out}, {half - 7, each / 2 - 1.5f, 13.5f}, 1, wood, darker(wood, 0.45f));
        // On a narrow commode both knobs fall on x = 0 and look like one; above a half length of
        // 36 they move apart.
        add_both(all, {{half > 36 ? half * 0.45f : 0, y, 25 + out}, {2.2f, 2.2f, 2.2f}, brass, 3});
    }
    return paint_solids(s, all);
}

Painter paint_chair(const Sheet& s) {
    const Stuff wood = wood_of(s), cushion{Stuff::Quilt, s.words.colour("colour", hex(0x4a5a44))};
    Solids all;
    // Only the soft chair stretches with the sheet: its arms keep their width and the seat between
    // them grows. The wooden one below has fixed sizes.
    if (s.words.on("soft")) {
        const float half = half_length(s, 92);
        all = {{{0, 24, 0}, {half - 4, 14, 34}, darker(cushion), 5},
               {{0, 42, 4}, {half - 14, 8, 33}, cushion, 8},
               {{0, 64, -28}, {half - 7, 32, 10}, cushion, 10}};
        add_both(all, {{half - 8, 40, 2}, {9, 24, 35}, cushion, 9});
        add_four(all, {{half - 9, 6, 28}, {3.5f, 6, 3.5f}, wood, 3});
        return paint_solids(s, all);
    }
    all = {{{0, 43, 0}, {22, 2.5f, 21}, wood},
           {{0, 47, 1}, {20, 3, 19}, cushion, 3},
           {{0, 92, -19}, {22, 5, 1.6f}, wood, 1.6f},
           {{0, 18, 18}, {19, 1.2f, 1.2f}, wood, 1.2f}};
    add_four(all, {{19, 21, 18.5f}, {2.2f, 21, 2.2f}, wood, 2});
    // Mirrored, these make four uprights, the outer two thicker. They run from the seat at 43 up
    // to 93, into the top rail that spans 87 to 97.
    for (const float x : {19.f, 6.5f}) add_both(all, {{x, 68, -19}, {x > 10 ? 2.2f : 1.6f, 25, 1.6f}, wood, 1.5f});
    return paint_solids(s, all);
}

Painter paint_chest(const Sheet& s) {
    const Stuff wood = wood_of(s, Stuff::Boards);
    Solids body = {{{0, 33, 26.5f}, {6, 7, 1}, brass, 1}, {{0, 32, 27.2f}, {1, 2.6f, 0.6f}, darker(iron, 0.2f)}};
    Solids lid = {
        {{0, 47, 0}, {45.5f, 6, 26.5f}, wood, 1}, {{0, 52, 0}, {45, 10, 26}, wood, 9}, {{0, 43, 27}, {3, 5, 1}, brass}};
    add_hollow(body, {0, 20, 0}, {45, 20, 26}, 1.6f, wood, {Stuff::Cloth, s.words.colour("colour", hex(0x4a1c22))});
    // Body and lid use the same two x, so the iron bands run on from one to the other when the
    // chest is shut. Those on the lid are slightly larger than it, or they would be hidden inside.
    for (const float x : {26.f, 43.f}) {
        add_four(body, {{x, 20, 25.5f}, {2.6f, 20, 1.2f}, iron});
        add_both(lid, {{x, 52, 0}, {2.7f, 10.8f, 27.2f}, iron, 2.7f});
    }
    // The hinge lies along the top edge of the back wall, so the lid swings up and backwards and
    // its front clears the lock plate.
    return with_lid(s, body, lid, {0, 41, -26});
}

Painter paint_box(const Sheet& s) {
    // `metal=` gives a colour and takes the place of wood altogether, so `wood=` then has no
    // effect.
    const Stuff stuff = s.words.has("metal") ? Stuff{Stuff::Paint, s.words.colour("metal", {})} : wood_of(s);
    const Stuff lining{Stuff::Quilt, s.words.colour("colour", hex(0x6a1f2c))};
    Solids body = {{{0, 24, 30.5f}, {6, 6, 1}, brass, 1}, {{0, 23.5f, 31.2f}, {1, 2.6f, 0.6f}, darker(iron, 0.2f)}};
    Solids lid = {{{0, 40.5f, 0}, {46, 4.5f, 31}, stuff, 2.5f},
                  {{0, 45, 0}, {35, 1.5f, 21}, darker(stuff, 1.2f), 1.4f},
                  {{0, 36.4f, 0}, {41, 0.8f, 26}, lining},
                  {{0, 38, 31.3f}, {3.5f, 4, 1}, brass}};
    add_hollow(body, {0, 19.5f, 0}, {45, 16, 30}, 2, stuff, lining);
    add_four(body, {{41, 5.5f, 26}, {5.5f, 5.5f, 5.5f}, brass, 2.5f});
    add_four(lid, {{42, 41, 27}, {4.8f, 4.8f, 4.8f}, brass, 2});
    // These lie on the very line the lid turns about, and belong to the body so that they stay put
    // while it moves.
    add_both(body, {{26, 36, -30}, {6, 2, 2}, brass, 2});
    if (s.words.has("inner")) {
        const Stuff inner{Stuff::Metal, s.words.colour("inner", {})};
        // Studs and inner lid have to end below the outer lid's lining, whose underside is at
        // 35.6: the studs reach 35.3. The inner lid overlaps the walls and so closes the hollow
        // completely.
        add_four(body, {{36, 34.5f, 21}, {2, 0.8f, 2}, brass, 0.8f});
        body.push_back({{0, 33, 0}, {43, 1.5f, 28}, inner});
    }
    return with_lid(s, body, lid, {0, 36, -30});
}

Painter paint_crate(const Sheet& s) {
    const Stuff wood{Stuff::Boards, s.words.colour("wood", hex(0x8c6c46))}, batten{Stuff::Wood, wood.colour * 0.85f};
    Solids body;
    add_hollow(body, {0, 28, 0}, {38, 28, 28}, 1.2f, wood, {Stuff::Cloth, hex(0x9a8444)});
    add_four(body, {{35, 28, 25}, {4.6f, 28, 4.6f}, batten});
    for (const float y : {4.f, 52.f}) body.push_back({{0, y, 28.4f}, {38, 4, 1}, batten});
    // A single board from 56 to 59 resting on the rim. It overhangs the body by 2 all round and is
    // hinged at the back.
    return with_lid(s, body, {{{0, 57.5f, 0}, {40, 1.5f, 30}, wood}}, {0, 56, -30});
}

Painter paint_cart(const Sheet& s) {
    const Stuff tray{Stuff::Paint, s.words.colour("colour", hex(0xa4aaa4))}, tube{Stuff::Metal, hex(0x8c9094)};
    Solids all = {{{-52, 92, 0}, {1.6f, 1.6f, 24}, tube, 2}};
    // Both trays use one colour for walls and lining.
    for (const float y : {26.f, 78.f}) add_hollow(all, {0, y, 0}, {44, 2.5f, 25}, 0.7f, tray, tray);
    add_four(all, {{43, 47, 24}, {1.6f, 37, 1.6f}, tube, 2});
    add_four(all, {{43, 6, 24}, {6, 6, 4.5f}, darker(iron, 0.6f), 5});
    // The handle is at the left end only: on each side an upright and a short arm lead to the
    // crossbar at x = -52.
    for (const float z : {-23.f, 23.f}) {
        all.push_back({{-47, 92, z}, {6, 1.6f, 1.6f}, tube, 2});
        all.push_back({{-43, 87, z}, {1.6f, 6, 1.6f}, tube, 2});
    }
    if (s.words.has("cloth")) all.push_back({{8, 66, 0}, {26, 16, 27}, {Stuff::Cloth, s.words.colour("cloth", {})}, 3});
    return paint_solids(s, all);
}

Painter paint_bench(const Sheet& s) {
    const Stuff wood = wood_of(s);
    const float half = half_length(s, 88);
    Solids all;
    for (const float z : {-14.f, 0.f, 14.f}) all.push_back({{0, 44, z}, {half, 1.8f, 6}, wood});
    for (const float y : {62.f, 79.f}) all.push_back({{0, y, -20}, {half, 6.5f, 1.6f}, wood});
    add_four(all, {{half - 10, 21, 18}, {2.2f, 21, 2.2f}, iron, 2});
    // The back posts stand at z = -22, behind the two boards at -20, and reach down past the seat.
    add_both(all, {{half - 10, 62, -22}, {2.2f, 24, 1.6f}, iron, 2});
    return paint_solids(s, all);
}

Painter paint_brass(const Sheet& s) {
    // The half sizes are copied, since the painter is called after this function has returned and
    // must not hold on to the sheet.
    return [w = s.w / 2, h = s.h / 2](Point at) {
        const float rim = std::min(w, h) * 0.12f;
        const auto plate = [&](Point p) {
            const float in = -to_box(p, w, h, rim);
            // Taking absolute values folds the four corners into one, so a single formula makes
            // all four screws, each two rims in from the edges. The distance is measured in rims:
            // with half sizes of 50 a rim is 6 and the screws sit at 38.
            const float screw = std::hypot(std::abs(p.x) - w + rim * 2, std::abs(p.y) - h + rim * 2) / rim;
            Colour c = hex(0xb8944c) * (0.72f + 0.45f * clouds(p.x * 0.02f, p.y * 0.06f) - 0.1f * p.y / h);
            c.a = in > 0;
            // The height rises over one rim from the edge to a flat face, and each screw adds a
            // dome that ends 0.8 rims from its middle.
            return Relief{rim * 0.7f * (smooth(0, rim, in) + smooth(0.8f, 0, screw)), c, 0.5f};
        };
        return lit(plate, at);
    };
}

// All but the last take side=right|left|none, and wood= where they are of wood. A lid that is to open needs `open=0`
// in its shut state, which leaves room above it.
// clang-format off
const Shapes shapes = {
    {"bed", paint_bed, Shape::Thing, 2},          // about 2 : 1. colour= (blanket) iron=1 head=left|right
    {"table", paint_table, Shape::Thing, 2},      // any length. cloth= (a colour) open=1 (its drawer)
    {"commode", paint_commode, Shape::Thing, 2},  // any width. drawers=3 open=N (the Nth from the top)
    {"chair", paint_chair, Shape::Thing, 2},      // 1 : 2. colour=; soft=1 an armchair, or a sofa where it is wide
    {"bench", paint_bench, Shape::Thing, 2},      // any length
    {"chest", paint_chest, Shape::Thing, 2},      // 4 : 3, with `open` 1 : 1. colour= (lining)
    {"box", paint_box, Shape::Thing, 2},          // a casket with hinges, likewise. colour= (lining) metal= inner= (a second lid)
    {"crate", paint_crate, Shape::Thing, 2},      // likewise
    {"cart", paint_cart, Shape::Thing, 2},        // 1 : 1. colour= cloth= (a colour)
    {"brass", paint_brass, Shape::Thing, 2},      // a plate with four screws
};
// clang-format on
}  // namespace

}  // namespace desktop
