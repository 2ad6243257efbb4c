/*
 * Paints rounded boxes by sending a ray from a fixed eye through each point of the sheet.
 * paint_solids makes Blocks of the solids, finds how large they look from the eye and returns a
 * painter that keeps a copy of all this. For each ray Piece finds the nearest Block, works out
 * lamp, shadow and gloss, and takes the colour from surface(). A ray that meets no block but goes
 * downward ends on the floor at y = 0, where only a soft shadow is drawn.
 */
#include "desktop/paint/solids.hpp"

#include <cmath>
#include <optional>

namespace desktop {

namespace {
Cm operator+(Cm a, Cm b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
Cm operator-(Cm a, Cm b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
Cm operator*(Cm a, float f) { return {a.x * f, a.y * f, a.z * f}; }
float dot(Cm a, Cm b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// The lower bound keeps a vector of length zero from dividing by zero; it stays zero.
Cm unit(Cm a) { return a * (1 / std::sqrt(std::max(1e-9f, dot(a, a)))); }

// From the left, above and in front. It is a direction and not a place, so the light falls the
// same way on every block.
const Cm to_lamp = unit({-0.5f, 0.8f, 0.55f});

// A solid, and the way between the world and its own upright space around its middle.
struct Block : Solid {
    explicit Block(const Solid& solid) : Solid(solid), sine(std::sin(tilt)), cosine(std::cos(tilt)) {
        // The rounding may not exceed the thinnest half, or from_core would clamp between bounds
        // that have changed places. A board with half.y = 0.3 and round = 0.8 gets 0.3.
        round = std::min({round, half.x, half.y, half.z});
    }
    // Turns a direction by the tilt around the x axis; a positive tilt lifts what lies in front of
    // the hinge. lowered() undoes it. Places need the hinge as well, see own() and corner().
    Cm raised(Cm v) const { return {v.x, v.y * cosine + v.z * sine, v.z * cosine - v.y * sine}; }
    Cm lowered(Cm v) const { return {v.x, v.y * cosine - v.z * sine, v.z * cosine + v.y * sine}; }
    Cm own(Cm p) const { return lowered(p - hinge) + hinge - middle; }
    // The bits of i choose the sides: 5 = 1 + 4 is right, bottom, front. Goes the opposite way to
    // own(), from the block's space to the world.
    Cm corner(int i) const {
        return raised(middle - hinge +
                      Cm{i & 1 ? half.x : -half.x, i & 2 ? half.y : -half.y, i & 4 ? half.z : -half.z}) +
               hinge;
    }
    // From its sharp-edged core to a point of its own space.
    Cm from_core(Cm p) const {
        // With half 5 and round 1 the core reaches from -4 to 4, so 4.6 gives 0.6 and 3 gives 0.
        // On the surface the result points straight outward, which seen() uses as the normal.
        const auto beyond = [&](float v, float edge) { return v - std::clamp(v, round - edge, edge - round); };
        return {beyond(p.x, half.x), beyond(p.y, half.y), beyond(p.z, half.z)};
    }
    float distance(Cm p) const {
        const Cm away = from_core(p);
        return std::sqrt(dot(away, away)) - round;
    }
    // How far along the ray it is met, if that is before `limit`.
    std::optional<float> met(Cm start, Cm direction, float limit) const {
        const Cm from = own(start), way = lowered(direction);
        float in = 0, out = limit;
        // Narrows the ray to its stretch inside the sharp-edged box, one pair of faces after the
        // other. `in` starts at 0, so what lies behind the start is not met.
        for (const auto axis : {&Cm::x, &Cm::y, &Cm::z}) {
            const float per = 1 / (std::abs(way.*axis) < 1e-6f ? 1e-6f : way.*axis);
            const float a = (-(half.*axis) - from.*axis) * per, b = (half.*axis - from.*axis) * per;
            in = std::max(in, std::min(a, b)), out = std::min(out, std::max(a, b));
            if (in > out) return {};
        }
        // The sharp box is entered a little before the rounded one, so the rest is walked in steps
        // as long as the distance left, which cannot jump over the surface. A ray that only passes
        // a rounded corner leaves the box and meets nothing.
        for (int step = 0; step < 16 && in <= out; ++step) {
            const float left = distance(from + way * in);
            if (left < 0.04f) return in;
            in += left;
        }
        return {};
    }
    float sine, cosine;
};

// The stuff's colour at a point of a face; `along` is the longer way of the block.
Colour surface(const Block& block, Cm p, Cm out, float fine, int seed) {
    const bool level = std::abs(out.y) > 0.7f, flank = std::abs(out.x) > 0.7f;
    Point on{flank ? p.z : p.x, level ? p.z : p.y};
    // Lets on.x run along the longer side of the face, so that grain and boards follow the length
    // of the block.
    if ((flank ? block.half.z : block.half.x) > (level ? block.half.z : block.half.y)) std::swap(on.x, on.y);
    on = {on.x * fine + 900, on.y * fine + 900};
    const Colour c = block.stuff.colour * (0.8f + 0.4f * clouds(on.x * 0.02f, on.y * 0.02f, seed));
    switch (block.stuff.kind) {
        case Stuff::Wood: return grain({on.x * 1.5f, on.y * 1.5f}, c, seed);
        case Stuff::Boards: return planks(on, c, 34, seed);
        case Stuff::Cloth:
            return c * (0.72f + 0.45f * noise(on.x * 0.02f + 2 * noise(on.y * 0.02f, 1), on.y * 0.07f, seed));
        case Stuff::Quilt: {
            // The smaller of two slanting waves is 0 on both sets of seams, which makes a lattice
            // of dark lines; the root keeps them narrow.
            const float seam =
                std::min(std::abs(std::sin((on.x + on.y) * 0.075f)), std::abs(std::sin((on.x - on.y) * 0.075f)));
            const float folds = level ? noise(on.x * 0.03f, on.y * 0.02f) : noise(on.y * 0.09f, on.x * 0.008f);
            return c * ((0.75f + 0.25f * std::sqrt(seam)) * (0.7f + 0.55f * folds));
        }
        default:
            return mix(c, hex(0x4a2c18), 0.75f * smooth(0.58f, 0.8f, clouds(on.x * 0.05f, on.y * 0.05f, seed + 9)));
    }
}

struct Piece {
    std::vector<Block> blocks;
    float size = 0;  // its longest side

    // How much of the room's light finds its way to the point.
    float open_to_light(Cm at, Cm out) const {
        // Tests a single point a little way off the surface. With reach 4 and another block 1 away
        // from it the result is 0.4 + 0.6 / 4 = 0.55; in the open it is about 1.
        const float reach = size * 0.045f;
        const Cm probe = at + out * reach;
        float nearest = reach;
        for (const Block& block : blocks) nearest = std::min(nearest, block.distance(block.own(probe)));
        return 0.4f + 0.6f * std::max(0.f, nearest / reach);
    }
    bool shaded(Cm at) const {
        // `at` has to lie a little outside its own block, or that block would shade it at once;
        // seen() moves it 0.3 outward for this.
        return std::any_of(blocks.begin(), blocks.end(),
                           [&](const Block& b) { return b.met(at, to_lamp, 1e4f).has_value(); });
    }
    Colour floor(Cm at) const {
        float nearest = size;
        for (const Block& block : blocks)
            if (block.tilt == 0) {
                // The block's outline as seen from above. Height weakens the shadow: an underside
                // 10 cm up counts as 0.3 further away. Tilted blocks are left out, as their
                // outline on the floor is not this rectangle.
                const float below = to_box({at.x - block.middle.x, at.z - block.middle.z}, block.half.x, block.half.z);
                nearest = std::min(nearest, below + (block.middle.y - block.half.y) * 0.03f);
            }
        return {0, 0, 0, 0.55f * smooth(size * 0.04f, -size * 0.06f, nearest)};
    }
    Colour seen(Cm eye, Cm way) const {
        const Block* hit = nullptr;
        // Shrinks with each hit and is the limit for the next block, so the last hit is the
        // nearest one.
        float far = 1e5f;
        for (const Block& block : blocks)
            if (const auto there = block.met(eye, way, far)) far = *there, hit = &block;
        if (!hit) return way.y < 0 ? floor(eye + way * (-eye.y / way.y)) : Colour{0, 0, 0, 0};
        const Cm at = eye + way * far, own = hit->own(at), own_out = unit(hit->from_core(own)),
                 out = hit->raised(own_out);
        const float lamp = std::max(0.f, dot(out, to_lamp)) * (shaded(at + out * 0.3f) ? 0.3f : 1.f);
        const float gloss = hit->stuff.kind == Stuff::Metal                                      ? 0.55f
                            : hit->stuff.kind == Stuff::Cloth || hit->stuff.kind == Stuff::Quilt ? 0.f
                                                                                                 : 0.16f;
        // The sum of the directions to the lamp and back to the eye lies midway between them; the
        // gloss is strongest where the face points that way.
        const float shine = std::pow(std::max(0.f, dot(out, unit(to_lamp - way))), 14.f) * gloss * lamp;
        const float light = (0.5f + 0.68f * lamp) * open_to_light(at, out) *
                            (0.8f + 0.2f * smooth(0, size * 0.4f, at.y) - 0.2f * at.x / size);
        return surface(*hit, own, own_out, 300 / size, static_cast<int>(hit - blocks.data())) *
                   Colour{1.04f, 0.97f, 0.88f} * light +
               Colour{1, 0.88f, 0.68f} * shine;
    }
};
}  // namespace

Painter paint_solids(const Sheet& sheet, std::vector<Solid> solids, const std::vector<Solid>& room) {
    Piece piece;
    for (const Solid& solid : solids) piece.blocks.emplace_back(solid);
    std::vector<Cm> corners;
    float top = 0;
    // After the blocks were made: the room's solids count for the size and the frame below, but
    // are not painted.
    solids.insert(solids.end(), room.begin(), room.end());
    for (const Solid& solid : solids)
        for (int i = 0; i < 8; ++i) {
            const Cm c = corners.emplace_back(Block(solid).corner(i));
            // x and z are doubled because they are measured from the middle: corners at x = -30
            // and 30 make 60.
            piece.size = std::max({piece.size, 2 * std::abs(c.x), c.y, 2 * std::abs(c.z)});
            top = std::max(top, c.y);
        }
    // The eye looks straight at the front, as it does at the far wall of a room.
    const std::string side = sheet.words.word("side", "right");
    const Cm eye = Cm{side == "none"   ? 0.f
                      : side == "left" ? -1.1f
                                       : 1.1f,
                      0.7f, 2.8f} *
                       piece.size +
                   Cm{0, top * 0.7f, 0};
    Point low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    for (const Cm& c : corners) {
        // Where the line from the eye to the corner crosses the plane z = 0. The eye stands 2.8
        // sizes in front and no corner reaches further than half a size, so the divisor stays
        // positive.
        const Cm on_pane = eye + (c - eye) * (eye.z / (eye.z - c.z));
        low = {std::min(low.x, on_pane.x), std::min(low.y, on_pane.y)};
        high = {std::max(high.x, on_pane.x), std::max(high.y, on_pane.y)};
    }
    // Copies what it needs, as the painter is called after this function has returned. y is turned
    // round, since it grows downward on the sheet; the factors just below 1 leave a narrow margin.
    return [=, w = sheet.w * 0.97f, h = sheet.h * 0.98f](Point p) {
        return piece.seen(eye,
                          unit(Cm{mix(low.x, high.x, p.x / w + 0.5f), mix(high.y, low.y, p.y / h + 0.5f), 0} - eye));
    };
}

}  // namespace desktop
