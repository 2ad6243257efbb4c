// Flat fronts, seen from near, for all chapters: boards, drawers, doors, tiles, the inside of a wardrobe.
#include "desktop/paint/materials.hpp"

#include <cmath>

namespace desktop {

namespace {
using namespace colours;
// Used for the back of the shelf and the inside of the wardrobe where no other wood is given.
const Colour dark_oak = hex(0x4c2d1e);

// How far a shadow reaches below and right of an edge at that distance.
float shade_below(float distance, float reach, float dark) {
    // A factor for a colour, darkest right at the edge. With reach 70 and dark .75, a distance of
    // 35 gives 1 - .75 * .5 = .625. On the edge itself, before it and past the reach it is 1, so
    // callers can multiply without a test.
    return distance > 0 && distance < reach ? 1 - dark * (1 - distance / reach) : 1;
}
}  // namespace

Painter paint_boards(const Sheet& s) {
    const Colour wood = light_of(s.words.colour("wood", oak));
    const bool across = s.words.word("run", "across") == "across";
    const float w = s.w, h = s.h;
    // Painters capture copies of what they need, because they are called for one point after
    // another when the sheet may be gone.
    return [=](Point p) {
        // Exchanging x and y is all that turns the boards. The offset stays with the first
        // coordinate, the one counted across them.
        return near_light(planks(across ? Point{p.y + 1000, p.x} : Point{p.x + 1000, p.y}, wood, 74), p, w, h);
    };
}

Painter paint_shelf(const Sheet& s) {
    const Colour wood = light_of(s.words.colour("wood", oak)), back = light_of(s.words.colour("back", dark_oak));
    // At least one row, since the height is divided by this number below.
    const int rows = std::max(1, static_cast<int>(s.words.number("rows", 3)));
    const float w = s.w, h = s.h, thick = s.words.number("thick", 1), side = 26 * thick, board = 20 * thick;
    return [=](Point p) {
        // One board's thickness is set aside for the bottom. With h = 500, three rows and boards
        // of 20, a row is 160 tall, and the boards start at 0, 160, 320 and 480; the last ends
        // exactly at 500.
        const float inside = w / 2 - side - std::abs(p.x), tall = (h - board) / static_cast<float>(rows);
        const float y = p.y + h / 2, in_row = y - std::floor(y / tall) * tall;
        // The side walls are settled first, so they run from top to bottom past the ends of the
        // boards.
        if (inside < 0) return near_light(grain(p, wood * (0.8f + 0.3f * smooth(-side, 0, inside)), 3), p, w, h);
        if (in_row < board) {  // the edge of a board, with light along its top
            const float edge = in_row < 3 ? 1.7f : in_row > board - 4 ? 0.5f : 1.f;
            return near_light(grain({p.y, p.x}, wood * edge, 5), p, w, h);
        }
        // Two shadows multiply: one falls 70 down from the board above, the other dims the last 40
        // beside each wall.
        const float dark = shade_below(in_row - board, 70, 0.75f) * (0.55f + 0.45f * smooth(0, 40, inside));
        return near_light(planks({p.x + 900, p.y}, back * dark, 58, 2), p, w, h);
    };
}

namespace {
// Raised panels on a wooden front: `d` is the distance to the nearest panel's edge.
Relief panelled(Point q, float d, Colour wood, bool across, float fine) {
    // `d` is negative within a panel. The frame stands 9 high, falls to a groove at the panel's
    // edge, and the field rises again to 7 between 16 and 44 inside it. `fine` scales widths and
    // heights alike, so the slopes stay as steep on smaller panels.
    const float height =
        9 * smooth(0, 9 * fine, d) + 7 * smooth(-16 * fine, -44 * fine, d) + noise(q.x * 0.7f, q.y * 0.03f, 2) * 0.35f;
    return {height * fine, grain(across ? Point{q.y, q.x} : q, wood, d < 0 ? 3 : 1), 0.12f};
}
Relief knob(float away, float r) {
    // Half a ball on a base of 8: in its middle a knob of radius 10 is 18 high. The limit at 0
    // keeps the root valid should `away` exceed r.
    return {8 + std::sqrt(std::max(0.f, r * r - away * away)), light_of(brass) * 1.3f, 0.9f};
}

// A whole wardrobe from the front: two doors below a cornice.
Painter wardrobe_front(const Sheet& s) {
    const Colour wood = light_of(s.words.colour("wood", hex(0x6b3f27)));
    const float w = s.w, h = s.h, top = -h / 2 + h * 0.07f, low = h / 2 - h * 0.07f;
    return [=](Point p) {
        const Colour c = lit(
            [&](Point q) {
                // Seven hundredths of the height at the top and as much at the bottom. Both return
                // here, so the doors below need not allow for them.
                if (q.y < top || q.y > low) {  // cornice and foot stand out
                    const float from_edge = std::min(std::abs(q.y - top), std::abs(q.y - low));
                    // The sine runs over 4.5, about three quarters of a wave: the height starts at
                    // 6, swells to 12 about a third of the way out, and sinks almost to 0 at the
                    // outer edge.
                    return Relief{6 * std::sin(std::min(from_edge / (h * 0.07f), 1.f) * 4.5f) + 6,
                                  grain({q.y, q.x}, wood, 5), 0.2f};
                }
                // The absolute value of x folds the right door onto the left, so one door is
                // described and both are painted, each with its knob near the middle.
                const Point leaf{std::abs(q.x) - w / 4, q.y};
                const float away = std::hypot(std::abs(q.x) - w * 0.055f, q.y - h * 0.03f);
                if (away < w * 0.024f) return knob(away, w * 0.024f);
                // The line between the panels lies below the centre. With h = 1000 it is at 100
                // and the doors run from -430 to 430, so the upper panels are 440 tall and the
                // lower ones 260.
                const float middle = h * 0.1f;
                const float d =
                    q.y < middle
                        ? to_box({leaf.x, q.y - (top + middle) / 2}, w * 0.16f, (middle - top) / 2 - h * 0.045f, 3)
                        : to_box({leaf.x, q.y - (low + middle) / 2}, w * 0.16f, (low - middle) / 2 - h * 0.035f, 3);
                Relief r = panelled(q, d, wood, false, 0.45f);
                // Distance to the slit between the doors or to the bands above and below. The slit
                // darkens 1.6 on either side of the middle.
                const float gap = std::min(std::abs(q.x), std::min(q.y - top, low - q.y));
                if (gap < 1.6f) r.colour = r.colour * 0.25f;
                return r;
            },
            p);
        // The light is worked out for a point at .6 of the real distance from the middle, so the
        // ends of a tall front are lit like places nearer the centre.
        return near_light(c * 1.25f, {p.x * 0.6f, p.y * 0.6f}, w, h);
    };
}

// A whole door in its frame, which has no sill.
struct Door {
    float w, h;
    Colour wood, casing;
    // These follow from the size, so they must stay below `w` and `h`, which are set first. For a
    // door of 200 x 400 the frame is 18, `lw` 82, `top` -182 and `tall` 382; top + tall is 200,
    // the very bottom.
    float frame = w * frame_part, lw = w / 2 - frame, top = -h / 2 + frame, tall = h - frame;

    static constexpr float frame_part = 0.09f;
    static Door of(const Words& words, float w, float h) {
        // Fills the first four members in the order they are declared, and the rest work
        // themselves out. Reordering them would mix up the values.
        return {w, h, light_of(words.colour("wood", oak)), light_of(words.colour("frame", hex(0x4f301f)))};
    }
    // Above 0 in the frame, below 0 on the leaf. There is no term for the bottom, since the leaf
    // reaches the floor. In a door 200 wide, the point (90, 0) gives 8.
    float outside_leaf(Point q) const { return std::max(std::abs(q.x) - lw, top - q.y); }
    Relief at(Point q) const {
        // Half a sine wave across the frame: 5 high at both edges and 10 in the middle. The grain
        // turns where the side posts meet the beam above.
        if (const float out = outside_leaf(q); out > 0)
            return {5 * std::sin(out / frame * 3.14159f) + 5,
                    grain(std::abs(q.x) - lw > top - q.y ? q : Point{q.y, q.x}, casing, 6), 0.2f};
        // Here x keeps its sign, so there is a single knob, on the right.
        const float away = std::hypot(q.x - lw * 0.78f, q.y - (top + tall * 0.53f));
        if (away < w * 0.045f) return knob(away, w * 0.045f);
        // Two panels above, two below.
        const float split = top + tall * 0.52f, lower = top + tall;
        // Folding x gives two columns, and `split` chooses the row, so one box makes four panels.
        const float d = q.y < split ? to_box({std::abs(q.x) - lw * 0.46f, q.y - (top + split) / 2}, lw * 0.32f,
                                             (split - top) / 2 - tall * 0.05f, 2)
                                    : to_box({std::abs(q.x) - lw * 0.46f, q.y - (split + lower) / 2}, lw * 0.32f,
                                             (lower - split) / 2 - tall * 0.055f, 2);
        Relief r = panelled(q, d, wood, false, 0.45f);
        // The last 1.8 of the leaf are darkened, which draws the gap between it and the frame.
        if (outside_leaf(q) > -1.8f) r.colour = r.colour * 0.2f;
        return r;
    }
    Colour painted(Point p) const {
        // The inner function only borrows this door and is used up within the call. Painters that
        // outlive it hold a copy of the door instead.
        return near_light(lit([this](Point q) { return at(q); }, p) * 1.3f, {p.x * 0.6f, p.y * 0.6f}, w, h);
    }
};
}  // namespace

Painter paint_wardrobe(const Sheet& s) {
    // Only a sheet more than 1.2 times as tall as wide shows the closed front; a square one shows
    // the inside.
    if (s.h > 1.2f * s.w) return wardrobe_front(s);
    const Colour wood = light_of(s.words.colour("wood", dark_oak));
    const float w = s.w, h = s.h;
    return [=](Point p) {
        // A box seen from the front: the back lies at 70 % of the size of its opening.
        const float x = p.x / (w / 2), y = p.y / (h / 2), deep = std::max(std::abs(x), std::abs(y));
        if (deep < 0.7f) {
            // The rail hangs .27 of the height above the middle and is 12 thick, brightest 2 above
            // its own centre. Its shadow starts at its lower edge, hence `rail - 6` further down.
            const float rail = p.y + h * 0.27f;
            if (std::abs(rail) < 6) return near_light(light_of(brass) * (1.5f - 0.2f * std::abs(rail + 2)), p, w, h);
            const float corner = 0.45f + 0.55f * smooth(0, 0.16f, 0.7f - deep);
            return near_light(planks({p.x + 800, p.y}, wood * (0.8f * corner * shade_below(rail - 6, 26, 0.5f)), 64), p,
                              w, h);
        }
        // Goes from 0 where a wall meets the back to 1 at the opening, and brightens the wall on
        // its way out.
        const float part = (deep - 0.7f) / 0.3f;
        const bool side = std::abs(x) > std::abs(y);
        // Dividing by `deep` follows a line of sight out to the opening, so grain runs towards the
        // vanishing point. In a box of 400 x 400 the points (140, 70) and (160, 80) both give 100.
        // `deep` is at least .7 here, so the division holds.
        const Point on = side ? Point{200 * part, p.y / deep} : Point{200 * part, p.x / deep};
        const float face = side ? 0.75f : y > 0 ? 1.25f : 0.4f;
        return near_light(grain(on, wood * (face * (0.45f + 0.75f * part)), side ? 4 : 8), p, w, h);
    };
}

Painter paint_door(const Sheet& s) {
    if (s.h > 1.2f * s.w) return [door = Door::of(s.words, s.w, s.h)](Point p) { return door.painted(p); };
    const Colour wood = light_of(s.words.colour("wood", oak));
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const Colour c = lit(
            [&](Point q) {
                // Folding both x and y lets one panel stand for all four.
                const Point in{std::abs(q.x) - w * 0.24f, std::abs(q.y) - h * 0.245f};
                // The rails above, below and between the panels have their grain across. The posts
                // at the sides, beyond .45 of the width, and the strip between the panels keep it
                // upright.
                const bool across = std::abs(in.y) > h * 0.2f + 4 && std::abs(q.x) < w * 0.45f;
                return panelled(q, to_box(in, w * 0.19f, h * 0.2f, 3), wood, across, 1);
            },
            p);
        return near_light(c * 1.2f, p, w, h);
    };
}

Painter paint_door_leaf(const Sheet& s) {
    // Works back from the leaf to its door. A leaf of 164 x 382 gives w = 164 / .82 = 200 and h =
    // 382 + 18 = 400, so knob and panels land where the whole door has them.
    const float w = s.w / (1 - 2 * Door::frame_part), h = s.h + w * Door::frame_part;
    // The leaf's middle lies half a frame below the door's, and the shift brings a point on the
    // leaf to its place on the door.
    return [door = Door::of(s.words, w, h)](Point p) { return door.painted({p.x, p.y + door.frame / 2}); };
}

Painter paint_door_frame(const Sheet& s) {
    return [door = Door::of(s.words, s.w, s.h)](Point p) {
        // The leaf's place stays transparent. Since the test is the door's own, the opening
        // matches what the leaf fills.
        return door.outside_leaf(p) > 0 ? door.painted(p) : Colour{0, 0, 0, 0};
    };
}

// The front of a drawer with its knobs.
Painter paint_drawer(const Sheet& s) {
    const Colour wood = light_of(s.words.colour("wood", oak));
    // The knobs are kept between 4 and 13 whatever the height. On a narrow drawer `apart` is 0,
    // and the two mirrored knobs fall together into one; a drawer of 300 x 100 has them at 72
    // either side.
    const float w = s.w, h = s.h, r = std::clamp(h * 0.11f, 4.f, 13.f), apart = w > 2.4f * h ? w * 0.24f : 0;
    return [=](Point p) {
        const Colour c = lit(
            [&](Point q) {
                const float away = std::hypot(std::abs(q.x) - apart, q.y);
                if (away < r) return knob(away, r);
                const float edge = to_box(q, w / 2 - 2, h / 2 - 2, 3),
                            d = to_box(q, w / 2 - h * 0.14f, h / 2 - h * 0.14f, 2);
                Relief front = panelled(q, d, wood, true, 0.45f);
                // Rounds off the outer edge: the front gains 5 in height over the first 5 inwards.
                front.height += 5 * smooth(0, -5, edge);
                // A dark ring round the knob, out to 1.5 times its radius. The knob has already
                // returned above, so it stays bright.
                if (away < r * 1.5f) front.colour = front.colour * 0.55f;
                return front;
            },
            p);
        return near_light(c * 1.25f, {p.x * 0.5f, p.y * 0.5f}, w, h);
    };
}

Painter paint_tiles(const Sheet& s) {
    const Colour tile = light_of(s.words.colour("colour", hex(0x86a39a)));
    const float w = s.w, h = s.h, size = s.words.number("size", 62), chequer = s.words.number("chequer", 0);
    return [=](Point p) {
        const Colour c = lit(
            [&](Point q) {
                // The offset of 50 keeps the numbers of the tiles positive for 50 tiles to either
                // side of the middle, which is 3100 at the usual size.
                const float u = q.x / size + 50, v = q.y / size + 50;
                const int i = static_cast<int>(std::floor(u)), j = static_cast<int>(std::floor(v));
                const Point in{(u - std::floor(u) - 0.5f) * size, (v - std::floor(v) - 0.5f) * size};
                // A tile stops 1.5 short of its cell on each side, so the joints are 3 wide.
                // Points there return before any glaze is worked out.
                const float d = to_box(in, size / 2 - 1.5f, size / 2 - 1.5f, 3);
                if (d > 0) return Relief{0, light_of(hex(0x57524a)) * (0.7f + 0.5f * noise(q.x, q.y)), 0};
                const float tone = 0.86f + 0.28f * chance(i, j) - (chance(i, j, 4) > 0.94f ? 0.25f : 0.f);
                // 0 leaves all tiles alike; 1 turns every other one black.
                const Colour glaze = tile * ((i + j) % 2 ? 1 - chequer : 1);
                return Relief{2.5f * smooth(0, -5, d) + 0.5f * noise(q.x * 0.05f, q.y * 0.05f, i + j), glaze * tone,
                              0.35f};
            },
            p);
        return near_light(c, p, w, h);
    };
}

Painter paint_fusebox(const Sheet& s) {
    const Colour metal = light_of(s.words.colour("colour", hex(0x6f7f7c)));
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const Colour c = lit(
            [&](Point q) {
                const float rim = to_box(q, w / 2 - 14, h / 2 - 14, 16), inner = to_box(q, w / 2 - 46, h / 2 - 46, 10);
                // The rim rises to 10 and the inner field sinks by 8 from there, so it still lies
                // 2 above the ground.
                float height = 10 * smooth(4, -8, rim) - 8 * smooth(3, -5, inner);
                // Rust shows only where the clouds pass .52, and the addition near the rim lets it
                // start more easily there.
                float rust = smooth(0.52f, 0.75f, clouds(q.x * 0.018f, q.y * 0.018f, 3) + 0.12f * smooth(-30, 0, rim));
                // Screws along the rim.
                const Point corner{std::abs(q.x) - (w / 2 - 30), std::abs(q.y) - (h / 2 - 30)};
                const float screw = std::hypot(corner.x, corner.y);
                // The comma joins both assignments under this test: the screw gets its dome, less
                // 3 in a slanting slot, and is kept free of rust.
                if (screw < 9)
                    height += 4 * smooth(9, 4, screw) - (std::abs(corner.x - corner.y) < 2.2f && screw < 7 ? 3.f : 0.f),
                        rust = 0;
                const float scratch = noise(q.x * 0.03f, q.y * 1.1f, 8) * 0.18f;
                const Colour base = mix(metal * (0.82f + scratch + 0.15f * noise(q.x * 0.4f, q.y * 0.4f)),
                                        light_of(hex(0x7a4526)), rust * 0.75f);
                // Rust roughens the surface and takes away the gloss as it grows.
                return Relief{height + rust * noise(q.x * 0.5f, q.y * 0.5f) * 1.2f, base * (inner < 0 ? 0.62f : 1.f),
                              0.35f * (1 - rust)};
            },
            p);
        return near_light(c * 1.15f, p, w, h);
    };
}

Painter paint_stone(const Sheet& s) {
    const Colour stone = light_of(s.words.colour("colour", hex(0x7d766e)));
    const float w = s.w, h = s.h, tall = s.words.number("size", 84);
    return [=](Point p) {
        const Colour c = lit(
            [&](Point q) {
                const int row = static_cast<int>(std::floor(q.y / tall + 50));
                // The joints waver by a slow noise, and odd rows shift by half a block. The offset
                // of 50 in `row` matters for this: a negative odd row would give -1 and shift the
                // other way.
                const float bent = q.x + 6 * noise(q.y * 0.03f, 1), wide = tall * 1.8f,
                            u = bent / wide + 50 + 0.5f * static_cast<float>(row % 2);
                const int column = static_cast<int>(std::floor(u));
                // Row 50 runs from q.y = 0 to `tall`, so its middle is at half of `tall`, which
                // 49.5 yields.
                const Point in{(u - std::floor(u) - 0.5f) * wide, q.y - (static_cast<float>(row) - 49.5f) * tall};
                const float d =
                    to_box(in, wide / 2 - 3, tall / 2 - 3, 14) + 5 * (clouds(q.x * 0.06f, q.y * 0.06f, 2) - 0.5f);
                // Column and row go into the seed, so the roughness does not run on from one block
                // into the next.
                const float rough = clouds(q.x * 0.09f, q.y * 0.09f, column + row * 7);
                return Relief{
                    9 * smooth(2, -12, d) + 6 * rough,
                    stone * ((0.45f + 0.55f * smooth(3, -3, d)) * (0.7f + 0.3f * rough + 0.3f * chance(column, row))),
                    0.05f};
            },
            p);
        return near_light(c * 1.1f, p, w, h);
    };
}

Painter paint_cloth(const Sheet& s) {
    const Colour cloth = light_of(s.words.colour("colour", hex(0x7c2b33)));
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const Colour c = lit(
            [&](Point q) {
                const float soft = clouds(q.x * 0.007f + 0.002f * q.y, q.y * 0.005f, 6) * 90 +
                                   noise(q.x * 0.03f + q.y * 0.02f, q.y * 0.01f, 3) * 9;
                // Flowers repeat every 56 across and 64 down, with odd rows shifted by half a
                // step.
                const float u = q.x / 56 + (static_cast<int>(std::floor(q.y / 64 + 50)) % 2 ? 0.5f : 0.f), v = q.y / 64;
                const float fu = u - std::floor(u) - 0.5f, fv = v - std::floor(v) - 0.5f;
                // Negative within a flower. The radius swings five times round between .10 and .24
                // of a cell, which makes five petals.
                const float flower = std::hypot(fu, fv) - 0.17f - 0.07f * std::cos(std::atan2(fv, fu) * 5);
                const float weave =
                    0.9f + 0.2f * chance(static_cast<int>(std::floor(q.x)), static_cast<int>(std::floor(q.y)));
                // Only the soft folds have height; the flowers are a paler, warmer shade of the
                // cloth, so they look printed. The weave varies both by the same factor.
                return Relief{soft,
                              mix(cloth * 1.9f + Colour{0.05f, 0.04f, 0.01f}, cloth, smooth(0, 0.03f, flower)) * weave,
                              0.02f};
            },
            p);
        return near_light(c * 1.2f, p, w, h);
    };
}

// clang-format off
const Shapes shapes = {
    // wooden planks, a desk or a lid. wood= run=across|down
    {"boards", paint_boards, Shape::Surface},
    // shelves with a dark back. wood= back= rows=3 thick= (the wood, 1)
    {"shelf", paint_shelf, Shape::Surface},
    // the inside of a wardrobe or a box; where it is tall, a closed wardrobe from outside. wood=
    {"wardrobe", paint_wardrobe, Shape::Surface},
    // four carved panels; where it is tall, a whole door in its frame. wood= frame=
    {"door", paint_door, Shape::Surface},
    // its two parts, for a tall door that opens: the leaf swings in whatever clip it plays, and the frame stays. For a
    // door of W x H, the leaf is 0.82 W wide and 0.09 W less high, its middle 0.045 W lower. wood=
    {"door_leaf", paint_door_leaf, Shape::Surface},
    // frame=
    {"door_frame", paint_door_frame, Shape::Thing},
    // the front of a drawer with its knobs. wood=
    {"drawer", paint_drawer, Shape::Surface},
    // glazed tiles, as on a cart or in a bath. colour= size=62
    {"tiles", paint_tiles, Shape::Place},
    // painted metal with screws and some rust. colour=
    {"fusebox", paint_fusebox, Shape::Surface},
    // hewn blocks. colour= size=84
    {"stone", paint_stone, Shape::Place},
    // a blanket or a curtain with small flowers. colour=
    {"cloth", paint_cloth, Shape::Place},
};
// clang-format on

}  // namespace desktop
