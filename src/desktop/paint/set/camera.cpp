// Turns a set into a picture. Outlines and stuffs are worked out for every pixel; shadows, reflections and glow, which
// are dear and soft, only on a coarse grid.
#include "desktop/paint/set/set.hpp"

#include <memory>

namespace desktop::set {

namespace {
// A finer grid costs more everywhere: knots, shadow rays and blurring all grow with its square.
constexpr float pitch = 4;  // of the grid, in design pixels of the picture
// Larger blocks mean fewer lists, but more solids to try for each pixel.
constexpr int block = 6;    // knots across and down that share their lists of solids
// Only the first lamps of the set can cast shadows; later ones count as lit everywhere. The lists
// of starting values for Soft below hold three numbers to match, and a larger count would leave
// the rest at 0, which is dark.
constexpr std::size_t most_shadows = 3;
using Solids = std::vector<const Solid*>;

// What is soft about a spot.
struct Soft {
    std::array<float, most_shadows> lit{};
    float open = 0;  // 0 deep in a corner
    Colour mirrored;

    // Adds without dividing, so whoever sums up has to scale by 1 / total afterwards.
    void add(const Soft& o, float weight) {
        for (std::size_t i = 0; i < most_shadows; ++i) lit[i] += o.lit[i] * weight;
        open += o.open * weight, mirrored = mirrored + o.mirrored * weight;
    }
};
constexpr Soft in_the_open{{1, 1, 1}, 1, {}};

// What is known at one crossing of the coarse grid. A knot that meets nothing has no solid and
// keeps the open values.
struct Knot {
    const Solid* solid = nullptr;
    Vec at, facing;
    Soft soft = in_the_open;
    Colour glow;

    // Same solid and less than about 53 degrees between the faces. This keeps soft light from
    // leaking over edges and outlines. Two knots without a solid do not pass either, as their
    // facing has no length.
    bool beside(const Solid* other, Vec its_facing) const { return solid == other && dot(facing, its_facing) > 0.6f; }
};

// Metres along the surface, and the ways in which they count.
struct Spot {
    Point on;
    Vec right, up;
};
// Lays the stuff's pattern on the surface, in the solid's own directions and measured from its
// corner. `facing` must not have been turned outward yet. Level faces use x and z, side faces z
// and y, and the rest x and y; a ball is kept out of the side case, so its pattern does not change
// direction there.
Spot spot_of(const Solid& s, Vec at, Vec facing) {
    const Vec p = s.inward(at - s.centre), from_corner = p + s.half;
    if (std::abs(facing.y) > (s.form == Solid::Post ? 0.99f : 0.8f))
        return {{from_corner.x, from_corner.z}, {1, 0, 0}, {0, 0, 1}};
    // The angle times the radius is the way round the post, so the pattern is not squeezed at the
    // sides: a quarter turn at radius 0.5 is 0.785 metres. It starts at the front, where z is
    // negative.
    if (s.form == Solid::Post)
        return {{std::atan2(p.x, -p.z) * s.half.x, from_corner.y}, {-facing.z, 0, facing.x}, {0, 1, 0}};
    if (std::abs(facing.x) > std::abs(facing.z) && s.form != Solid::Ball)
        return {{from_corner.z, from_corner.y}, {0, 0, 1}, {0, 1, 0}};
    return {{from_corner.x, from_corner.y}, {1, 0, 0}, {0, 1, 0}};
}

// Holds a set and all that is worked out once for its picture. The constructor fills the grid, and
// after that the call operator only reads. The lists point into `set_`, so a plain copy of a
// camera would go on pointing into the old one. The members are initialised in the order of their
// declaration, and the grid sizes rely on that.
class Camera {
public:
    Camera(Set set, const Sheet& sheet)
        : set_(std::move(set)),
          middle_{sheet.words.number("x", 512), sheet.words.number("y", 384)},
          fit_(sheet.words.number("high", 768) / sheet.h),
          bright_(sheet.words.number("bright", 1)),
          patch_(sheet.words.number("patch", 0) > 0),
          size_{sheet.w, sheet.h},
          across_(static_cast<int>(sheet.w / pitch) + 2),
          down_(static_cast<int>(sheet.h / pitch) + 2),
          blocks_across_((across_ + block - 1) / block),
          knots_(static_cast<std::size_t>(across_ * down_)),
          in_block_(static_cast<std::size_t>(blocks_across_ * ((down_ + block - 1) / block))),
          in_column_(static_cast<std::size_t>(blocks_across_)) {
        // The lists must be complete before any sight line is followed. They keep the order of
        // `set_.solids`, on which the early stop in first() rests.
        for (const Solid& solid : set_.solids) sort_in(solid);
        // Each call writes only to the knots of its own block, so the blocks may be done in any
        // order.
        share(static_cast<int>(in_block_.size()),
              [&](int i) { survey(i % blocks_across_ * block, i / blocks_across_ * block); });
        // Looks at neighbours across block borders, so every knot must have its place by now. The
        // two passes of softening come last, for they also smooth the openness found here.
        each_knot([&](int x, int y) { knot(x, y).soft.open = openness(x, y); });
        soften(1, 0);
        soften(0, 1);
    }

    // One pixel: the outline and the stuff are found exactly, while shadow, openness, reflection
    // and glow are blended from the four knots around it.
    Colour operator()(Point from_middle) const {
        // Grid coordinates, kept inside the picture. With a width of 100 the largest u is 25, and
        // the two extra knots make sure that number 26 exists as its right neighbour.
        const float u = std::clamp(from_middle.x + size_.x / 2, 0.f, size_.x) / pitch,
                    v = std::clamp(from_middle.y + size_.y / 2, 0.f, size_.y) / pitch;
        const int x = static_cast<int>(u), y = static_cast<int>(v);
        const Point p = screen(u, v);
        const Vec way = sight(p);
        const Touch touch = first(in_block_[y / block * blocks_across_ + x / block], eye, way);
        const Vec facing = touch.solid ? touch.solid->outward(touch.facing) : Vec{};
        Soft sum, soft;
        Colour glow;
        float total = 0;
        for (int corner = 0; corner < 4; ++corner) {
            const Knot& k = knots_[(y + corner / 2) * across_ + x + corner % 2];
            // The share of a corner grows as the pixel nears it: at u = 10.25 the left knots get
            // 0.75 and the right ones 0.25, times the same for the height.
            const float near = std::abs(u - static_cast<float>(x + 1 - corner % 2)) *
                               std::abs(v - static_cast<float>(y + 1 - corner / 2));
            // Knots on another surface count a thousandth, so they decide only where none of the
            // four fits, as on thin bars. The small addend keeps the total above zero. Glow hangs
            // in the air and takes the plain shares.
            const float weight = (near + 0.001f) * (k.beside(touch.solid, facing) ? 1 : 0.001f);
            sum.add(k.soft, weight), total += weight, glow = glow + k.glow * near;
        }
        soft.add(sum, 1 / total);
        const Colour light = (touch.solid ? surface(touch, eye, way, soft) : beyond(p)) + glow + weather_at(set_, p);
        // A patch measures from the middle of the whole screen picture, so that its darkening goes
        // on without a seam.
        const Point off = patch_ ? Point{(p.x - 512) / 768, (p.y - 384) / 768}
                                 : Point{from_middle.x / size_.y, from_middle.y / size_.y};
        const float out = length(off.x * 0.85f, off.y * 1.35f);
        Colour c = shown(light * (bright_ * (1 - 0.6f * smooth(0.35f, 1.05f, out))));
        c.a = 1;
        return c;
    }

private:
    Knot& knot(int x, int y) { return knots_[y * across_ + x]; }
    void each_knot(const std::function<void(int, int)>& work) const {
        share(down_, [&](int y) {
            for (int x = 0; x < across_; ++x) work(x, y);
        });
    }
    // From knots to the screen. With a width of 200, a fit of 2 and the middle at 512, knot 0 lies
    // at 312 and knot 25 at 512. sort_in() does the reverse and must change along with it.
    Point screen(float x, float y) const {
        return {middle_.x + (x * pitch - size_.x / 2) * fit_, middle_.y + (y * pitch - size_.y / 2) * fit_};
    }
    Colour beyond(Point p) const { return set_.sky ? sky_at(*set_.sky, p) : set_.haze; }

    // Notes the solid in every block in which it may be seen.
    void sort_in(const Solid& solid) {
        const Bounds& b = solid.bounds;
        // What lies wholly behind the eye or right at it cannot be seen. A nearer end that does is
        // moved to 0.1 below, since the projection divides by the depth.
        if (b.high.z < 0.1f) return;
        Bounds seen;
        // The near and far ends of the bounds are both projected, as either may reach farther out
        // on the screen.
        for (const float z : {std::max(0.1f, b.low.z), b.high.z})
            for (const Point p : {on_screen({b.low.x, b.low.y, z}), on_screen({b.high.x, b.high.y, z})})
                seen.add(Vec{(p.x - middle_.x) / fit_ + size_.x / 2, (p.y - middle_.y) / fit_ + size_.y / 2, 0} *
                         (1 / (pitch * block)));
        const int rows = static_cast<int>(in_block_.size()) / blocks_across_;
        for (int x = std::max(0, static_cast<int>(seen.low.x));
             x < blocks_across_ && static_cast<float>(x) <= seen.high.x; ++x) {
            // Noted for the column even if it lies above or below the picture, because a
            // reflection may still show it.
            in_column_[x].push_back(&solid);
            for (int y = std::max(0, static_cast<int>(seen.low.y)); y < rows && static_cast<float>(y) <= seen.high.y;
                 ++y)
                in_block_[y * blocks_across_ + x].push_back(&solid);
        }
    }

    // The solids come nearest first, and the way goes one metre into the picture.
    static Touch first(const Solids& solids, Vec from, Vec way) {
        Touch touch{1e6f};
        for (const Solid* solid : solids) {
            // Depth and distance are the same number here, as the way gains one metre of depth per
            // unit. Once a solid begins behind the nearest hit, so do all that follow. Shadow rays
            // have another length and cannot use this.
            if (solid->bounds.low.z > from.z + touch.far) break;
            meet(*solid, from, way, touch);
        }
        return touch;
    }

    // Finds for one block what each knot sees, and then gathers the shadows for the block as a
    // whole, which lets one list of possible blockers serve up to 36 knots.
    void survey(int left, int top) {
        std::vector<Knot*> knots;
        Bounds seen;
        for (int y = top; y < std::min(down_, top + block); ++y)
            for (int x = left; x < std::min(across_, left + block); ++x) {
                Knot& k = knot(x, y);
                const Point p = screen(static_cast<float>(x), static_cast<float>(y));
                const Vec way = sight(p);
                const Touch touch = first(in_block_[top / block * blocks_across_ + left / block], eye, way);
                k.glow = glow_at(set_, p);
                if (!touch.solid) continue;
                k.solid = touch.solid, k.facing = touch.solid->outward(touch.facing);
                // Lifted off the surface by 3 millimetres for each metre of distance, so that a
                // ray that starts here does not meet the same face at once.
                k.at = eye + way * touch.far + k.facing * (0.003f * touch.far);
                // Only faces that look straight up are mirrors, since the reflection is found by
                // flipping the height on the screen.
                if (k.solid->gloss > 0 && k.facing.y > 0.99f)
                    k.soft.mirrored = mirrored(k, p, in_column_[left / block]);
                // Beyond 60 metres shadows are not looked for, and the knot stays lit.
                if (touch.far < 60) knots.push_back(&k), seen.add(k.at);
            }
        for (std::size_t i = 0; i < std::min(most_shadows, set_.lamps.size()); ++i)
            if (set_.lamps[i].casts) cast_shadows(i, knots, seen);
    }

    // A level mirror keeps everything in its column of the screen.
    Colour mirrored(const Knot& k, Point p, const Solids& column) const {
        const float ripple = mottle(k.at.x * 1.5f, k.at.z * 7) - 0.5f;
        // Flipped at the horizon: with that at 300, a spot at 500 sees what is at 100. The noise
        // shifts the point a little, as ripples would.
        const Point up{p.x + ripple * 12, 2 * vanishing.y - p.y + ripple * 20};
        const Vec way = sight(up);
        const Touch touch = first(column, k.at, way);
        // The mirrored surface gets fixed, middling shadows and no reflection of its own. So this
        // needs no other knots, which may not be ready, and cannot go on without end.
        const Colour seen = touch.solid ? surface(touch, k.at, way, {{0.6f, 0.6f, 0.6f}, 0.8f, {}}) : beyond(up);
        // A flat look over the floor mirrors more than a steep one: way.y at 0.2 leaves 0.8 of the
        // gloss, and from 0.7 on it is 0.3.
        return seen * (k.solid->gloss * (1 - std::min(0.7f, std::abs(way.y))));
    }

    // `between` comes as a copy and is stretched to the lamp. A solid outside it cannot stand
    // between the lamp and any of these knots.
    void cast_shadows(std::size_t which, const std::vector<Knot*>& knots, Bounds between) const {
        const Vec lamp = set_.lamps[which].at;
        between.add(lamp);
        Solids in_the_way;
        for (const Solid& solid : set_.solids)
            if (solid.casts && solid.bounds.meets(between)) in_the_way.push_back(&solid);
        for (Knot* k : knots) {
            Bounds path;
            path.add(k->at), path.add(lamp);
            // The ray has 0 at the knot and 1 at the lamp. It ends just short of the lamp, so what
            // lies right at the lamp does not darken everything.
            Touch touch{0.98f};
            const auto hides = [&](const Solid* s) {
                // A solid throws no shadow on itself; its far side gets dark through the angle to
                // the lamp.
                return s != k->solid && s->bounds.meets(path) && meet(*s, k->at, lamp - k->at, touch);
            };
            if (std::ranges::any_of(in_the_way, hides)) k->soft.lit[which] = 0;
        }
    }

    // Less light finds its way to where the neighbours rise above the surface.
    float openness(int x, int y) {
        static constexpr int around[][2] = {{2, 0}, {-2, 1}, {0, -2}, {1, 3},  {-4, -3}, {5, -3},  {-5, 4},
                                            {5, 5}, {0, -8}, {-9, 0}, {10, 1}, {-1, 10}, {9, -11}, {-11, -10}};
        const Knot& k = knot(x, y);
        if (!k.solid) return 1;
        // Grows with the depth, so corners look about equally wide on the screen. At 5 metres it
        // is 0.5: neighbours within 0.25 count in full and those beyond 1 metre not at all.
        const float reach = 0.1f * k.at.z;
        // Neighbouring knots use the pattern turned half round, and the softening afterwards
        // blends the two, which gives the effect of more samples.
        const int flip = ((x + y) % 2 ? 1 : -1) * (fit_ < 0.6f ? 2 : 1);  // in a close-up, corners are wider
        float hidden = 0;
        for (const auto& [dx, dy] : around) {
            const Knot& other =
                knot(std::clamp(x + dx * flip, 0, across_ - 1), std::clamp(y + dy * flip, 0, down_ - 1));
            if (!other.solid) continue;
            const Vec to = other.at - k.at;
            const float far = length(to) + 1e-4f;
            // The dot product over the distance tells how steeply the neighbour rises: 0 on the
            // same plane, 1 straight above. Taking off 0.1 keeps nearly flat ground from darkening
            // itself.
            hidden += std::max(0.f, dot(to, k.facing) / far - 0.1f) * smooth(reach * 2, reach * 0.5f, far);
        }
        return std::max(0.15f, 1 - hidden * 0.24f);
    }

    // Blurs along one direction with the weights 1, 2, 3, 2, 1; one call across and one down make
    // the whole blur. It reads from a copy, so no knot sees a neighbour that is already softened.
    void soften(int dx, int dy) {
        const std::vector<Knot> was = knots_;
        each_knot([&](int x, int y) {
            Knot& k = knot(x, y);
            Soft sum;
            float total = 0;
            for (int i = -2; i <= 2; ++i) {
                const Knot& other =
                    was[std::clamp(y + i * dy, 0, down_ - 1) * across_ + std::clamp(x + i * dx, 0, across_ - 1)];
                const auto weight = static_cast<float>(3 - std::abs(i));
                // A knot on a solid always passes for itself, so its total is at least 3. Knots
                // that met nothing get 0 and are left alone.
                if (other.beside(k.solid, k.facing)) sum.add(other.soft, weight), total += weight;
            }
            if (total > 0) k.soft = {}, k.soft.add(sum, 1 / total);
        });
    }

    // The colour of a touched spot, seen from `from`. Pattern and cutout tilt the face first, then
    // the lamps are added up, and the haze comes last. Reflections use it too, with a knot as
    // their starting point.
    Colour surface(const Touch& touch, Vec from, Vec way, const Soft& soft) const {
        const Solid& s = *touch.solid;
        const Vec at = from + way * touch.far;
        const Spot spot = spot_of(s, at, touch.facing);
        const Point on{spot.on.x / s.scale, spot.on.y / s.scale};
        const Skin skin = s.stuff(on, s.colour);
        const Vec facing = unit(s.outward(touch.facing + spot.right * (skin.lean.x + touch.cut.lean.x) +
                                          spot.up * (skin.lean.y + touch.cut.lean.y)));
        // Broad, uneven wear, shifted by the solid's place so that two solids of the same stuff do
        // not match.
        const float worn = mottle(on.x * 0.8f + s.centre.x, on.y * 0.8f + s.centre.z);
        Colour colour = skin.colour * touch.cut.colour * (0.68f + 0.64f * worn);
        if (s.snow > 0)
            colour = mix(colour, Colour{0.72f, 0.78f, 0.88f} * std::min(1.f, 0.2f + touch.cut.colour.g),
                         smooth(0, 0.14f, facing.y + s.snow - 1.25f + 0.5f * worn));

        Colour light = set_.shade * (1 + 0.45f * facing.y - 0.2f * facing.x), sheen;
        // The way is not of length one, and the glint below compares directions, so the bounce is
        // brought to length one.
        const Vec bounce = s.gloss > 0 ? unit(way - facing * (2 * dot(way, facing))) : Vec{};
        for (std::size_t i = 0; i < set_.lamps.size(); ++i) {
            const Lamp& lamp = set_.lamps[i];
            const Vec to = lamp.at - at;
            // The small addend keeps the division finite for a spot right at a lamp.
            const float far2 = dot(to, to) + 1e-6f, per = 1 / std::sqrt(far2), lit = i < most_shadows ? soft.lit[i] : 1;
            // Half the power at the distance `reach`, and a quarter at about 1.7 times that.
            const float power = lamp.reach * lamp.reach / (lamp.reach * lamp.reach + far2);
            // A little of each lamp comes back from the walls, and reaches even what it does not see.
            light = light + lamp.light * (power * (0.07f + lit * std::max(0.f, dot(to, facing) * per * 0.85f + 0.15f)));
            if (s.gloss > 0) {
                float glint = std::max(0.f, dot(to, bounce) * per);
                // Squaring five times gives the 32nd power: 0.98 becomes about 0.52 and 0.9 only
                // 0.03, so the glint stays small.
                for (int n = 0; n < 5; ++n) glint *= glint;
                sheen = sheen + lamp.light * (glint * power * lit * s.gloss * worn);
            }
        }
        // Openness dims only the light that falls in. What shines by itself, glints or is mirrored
        // keeps its strength in corners.
        const Colour seen = colour * light * soft.open + colour * s.shine + sheen + soft.mirrored;
        float thick = at.z / set_.sight;
        if (set_.mist > 0) {
            const float wisp = mottle(way.x * 3, way.y * 11);
            // Mist builds up over the first 12 metres and thins out above and below height 0, more
            // slowly the farther away it is.
            thick += set_.mist * std::min(1.f, at.z / 12) * wisp * wisp * 4 / (1 + at.y * at.y * 30 / (at.z * 2 + 4));
        }
        // At a thickness of 1 a third of the colour is left, at 2 a seventh.
        return mix(set_.haze, seen, 1 / (1 + thick + thick * thick));
    }

    Set set_;
    Point middle_;  // of the picture, on the screen
    float fit_, bright_;
    bool patch_;  // lies on the whole picture, and darkens toward that one's edges instead of its own
    Point size_;
    int across_, down_, blocks_across_;
    std::vector<Knot> knots_;
    std::vector<Solids> in_block_, in_column_;
};
}  // namespace

Painter paint_set(const Sheet& sheet) {
    // Copies of the painter share one finished camera, so the costly setup is done once per sheet.
    // It is const, and painting a pixel changes nothing in it.
    return [camera = std::make_shared<const Camera>(load(sheet.words), sheet)](Point p) { return (*camera)(p); };
}

}  // namespace desktop::set
