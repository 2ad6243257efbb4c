// Where a ray meets a solid. All of it happens in the solid's own axes, with its centre at zero.
#include "desktop/paint/set/set.hpp"

namespace desktop::set {

namespace {
// The stretch of a ray that lies within a solid without hollows, cut down face by face.
struct Stretch {
    // Both are counted in lengths of the ray's way and begin as practically the whole line; each
    // face then moves one of them inward.
    float in = -1e9f, out = 1e9f;
    Vec facing;

    void behind(Vec face, float distance, Vec from, Vec way) {
        // The face points out of the solid. With a height of 3, a way of -1 and a face at height
        // 1, the gap is -2, the closing -1 and the entry at 2.
        const float closing = dot(face, way), gap = distance - dot(face, from);
        // A ray running away through the face can only leave there, one running against it can
        // only enter. A parallel ray never crosses, so it keeps its stretch or loses it whole.
        if (closing > 0) out = std::min(out, gap / closing);
        else if (closing == 0) out = gap < 0 ? -1e9f : out;
        else if (gap / closing > in) in = gap / closing, facing = face;
    }
    void between(Vec face, float half, float from, float way) {
        // The tiny number avoids dividing by zero: a parallel ray between the faces gets a huge
        // stretch, one outside them a stretch far ahead or behind. From 3 with way -1 and half 1,
        // the middle is 3 and the reach 1, so it runs from 2 to 4.
        const float per = 1 / (way == 0 ? 1e-9f : way), middle = -from * per, reach = half * std::abs(per);
        if (middle - reach > in) in = middle - reach, facing = way > 0 ? face * -1 : face;
        out = std::min(out, middle + reach);
    }
    bool empty() const { return in > out; }
};

Stretch through_box(Vec half, Vec from, Vec way) {
    Stretch s;
    s.between({1, 0, 0}, half.x, from.x, way.x);
    s.between({0, 1, 0}, half.y, from.y, way.y);
    s.between({0, 0, 1}, half.z, from.z, way.z);
    return s;
}

// Where the ray enters the hole, moves on to the hole's lining.
void pass_hole(const Solid::Hole& hole, Vec from, Vec way, Stretch& s) {
    // An eye already within the box starts from itself and not from the face behind it.
    const float start = std::max(0.f, s.in);
    Vec at = from + way * start;
    at.x -= hole.middle;
    // Folds the point onto the nearest hole of an endless row: 3.1 from the first one's middle,
    // with a hole every 2, becomes -0.9.
    if (hole.every > 0) at.x -= hole.every * std::floor(at.x / hole.every + 0.5f);
    const float spring = hole.round ? hole.high - hole.half : hole.high;  // where the arch begins
    // Outside the opening the stretch is left alone, and the ray meets the box's own face.
    if (std::abs(at.x) > hole.half || at.y < hole.low) return;
    if (at.y > spring && (!hole.round || length(at.x, at.y - spring) > hole.half)) return;
    const float side = way.x > 0 ? 1.f : -1.f;
    // The way to the side the ray drifts towards comes first; the sill and the top then replace it
    // if they are met sooner. At 0.2 in a half width of 0.5, drifting 0.1 for each length, the
    // side is 3 away.
    float far = (hole.half - at.x * side) / (std::abs(way.x) + 1e-9f);
    s.facing = {-side, 0, 0};
    if (way.y < 0 && (hole.low - at.y) / way.y < far) far = (hole.low - at.y) / way.y, s.facing = {0, 1, 0};
    if (at.y + way.y * far > spring && !hole.round) {
        far = (spring - at.y) / way.y, s.facing = {0, -1, 0};
    } else if (at.y + way.y * far > spring) {
        // The farther crossing of the arch's circle is taken, since the ray is inside the opening
        // and meets the lining from within; the facing therefore points to the circle's middle.
        const float y = at.y - spring, a = way.x * way.x + way.y * way.y + 1e-12f, b = at.x * way.x + y * way.y;
        far = (-b + std::sqrt(std::max(0.f, b * b - a * (at.x * at.x + y * y - hole.half * hole.half)))) / a;
        s.facing = unit({-at.x - way.x * far, -y - way.y * far, 0});
    }
    // If the lining would be met only beyond the back of the box, the entry now lies past the
    // exit, and meet() sees an empty stretch: the ray has gone through.
    s.in = start + far;
}

void round_off_post(const Solid& solid, Vec from, Vec way, Stretch& s) {
    const Vec h = solid.half, o{from.x / h.x, from.y / h.y, from.z / h.z}, d{way.x / h.x, way.y / h.y, way.z / h.z};
    // Heights run from -1 to 1 and the radius is 1 at the foot. A top of 0.5 gives a slope of
    // -0.25 and so a radius of 0.5 at height 1.
    const float slope = (solid.top - 1) / 2;
    const auto radius = [&](float far) { return 1 + slope * (o.y + d.y * far + 1); };
    // Counted from where the ray enters the box, so that a thin rod far away loses no digits.
    const Vec p = o + d * s.in;
    const float r = radius(s.in), growth = slope * d.y, c = p.x * p.x + p.z * p.z - r * r;
    // The ray came in through an end of the post, within its radius, so the flat face found by the
    // box stands.
    if (c < 0) return;
    const float a = d.x * d.x + d.z * d.z - growth * growth, b = p.x * d.x + p.z * d.z - r * growth;
    // The nearer root is written with c on top, so that nothing is divided by a, which may be zero
    // beside a slanted wall. A negative result means a miss, and the huge entry then empties the
    // stretch.
    const float root = b * b - a * c, far = root < 0 ? -1 : c / (std::sqrt(root) - b);
    s.in = far < 0 ? 1e9f : s.in + far;
    const Vec at = o + d * s.in;
    // Dividing by the half sizes once more turns the facing from the scaled space back into
    // metres; a narrowing post also faces upward a little.
    s.facing = unit({at.x / h.x, -slope * radius(s.in) / h.y, at.z / h.z});
}

void round_off_ball(Vec h, Vec from, Vec way, Stretch& s) {
    const Vec start = from + way * s.in;
    const Vec p{start.x / h.x, start.y / h.y, start.z / h.z}, d{way.x / h.x, way.y / h.y, way.z / h.z};
    // Scaled by its half sizes the ball has radius 1, and the way is counted from the box's face
    // to keep precision far off.
    const float a = dot(d, d), b = dot(p, d), root = b * b - a * (dot(p, p) - 1);
    if (root < 0) return void(s.in = 1e9f);
    const float far = (-b - std::sqrt(root)) / a;
    const Vec at = p + d * far;
    s.in += far, s.facing = unit({at.x / h.x, at.y / h.y, at.z / h.z});
}

bool meet_flat(const Solid& solid, Vec from, Vec way, Touch& nearest) {
    const float far = -from.z / way.z;
    // Written as a denial so that a ray within the figure's plane, whose distance is no number, is
    // turned away too.
    if (!(far > 0 && far < nearest.far)) return false;
    const Point p{(from.x + way.x * far) / solid.half.x, (from.y + way.y * far) / solid.half.y};
    if (std::abs(p.x) > 1 || std::abs(p.y) > 1) return false;
    // The figure's height goes from 0 at the foot to 1, so -1 to 1 is squeezed. Where the cut-out
    // answers with nothing, `nearest` stays untouched and the ray goes on.
    const auto cut = solid.cutout({p.x, (p.y + 1) / 2}, solid);
    if (cut) nearest = {far, &solid, {0, 0, way.z > 0 ? -1.f : 1.f}, *cut};
    return cut.has_value();
}
}  // namespace

bool meet(const Solid& solid, Vec start, Vec direction, Touch& nearest) {
    // The axes turn the way without stretching it, so distances from different solids can be
    // compared in `nearest`.
    const Vec from = solid.inward(start - solid.centre), way = solid.inward(direction), h = solid.half;
    if (solid.form == Solid::Flat) return meet_flat(solid, from, way, nearest);
    const float wide = std::max(1.f, solid.top);
    Stretch s = through_box({h.x * wide, h.y, h.z * wide}, from, way);
    if (s.empty() || s.out < 0 || s.in > nearest.far) return false;
    if (solid.hole) pass_hole(*solid.hole, from, way, s);
    if (solid.form == Solid::Post) round_off_post(solid, from, way, s);
    if (solid.form == Solid::Ball) round_off_ball(h, from, way, s);
    if (solid.form == Solid::Roof)
        for (const float side : {-1.f, 1.f}) {
            // Each slope runs from a lower edge to the ridge. With half sizes 2 and 1 the face is
            // (0.707, 0.707) at distance 0.707, which holds both the ridge (0, 1) and the edge (2,
            // -1).
            const Vec face = unit({side * 2 * h.y, h.x, 0});
            s.behind(face, face.y * h.y, from, way);
        }
    // An entry at or behind the start is no hit, so a solid around the eye is not seen from
    // within.
    if (s.empty() || s.in <= 0 || s.in >= nearest.far) return false;
    nearest = {s.in, &solid, s.facing};
    return true;
}

}  // namespace desktop::set
