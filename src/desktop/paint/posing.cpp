/*
 * Turns a painted subject into a picture of it standing, lying, hanging or on a side wall. A
 * single call chooses the steps by the pose: the subject is painted, its outline is moved or bent,
 * thickness is added, and a shadow is laid underneath last. Each step takes one picture and
 * returns a new one. What sticks out goes into a margin that grows from step to step, so later
 * steps can still work out the thing's own size as the width less twice the margin.
 */
#include "desktop/paint/posing.hpp"

#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

using engine::Pose;

namespace {
int whole(float v) { return static_cast<int>(std::lround(v)); }
float real(int v) { return static_cast<float>(v); }

// The margins add up: a picture with margin 3 that gets 10 more ends with 13, and its old pixels
// keep their place relative to the inner size.
Pixels with_margin(const Pixels& thing, int more) {
    Pixels out(thing.w + 2 * more, thing.h + 2 * more);
    out.margin = thing.margin + more;
    lay(thing, out, more, more);
    return out;
}

// Moved down until its lowest part touches the lower edge.
Pixels grounded(const Pixels& thing) {
    // The top byte is the opacity, so faint pixels of 100 or less out of 255 do not count as
    // ground contact.
    const auto solid = [](std::uint32_t p) { return p >> 24 > 100; };
    // Counts the empty rows from the bottom up. In a wholly empty picture the count stops at the
    // height, before a row above the first could be read.
    int gap = 0;
    while (gap < thing.h && std::none_of(thing.row(thing.h - 1 - gap), thing.row(thing.h - gap), solid)) ++gap;
    Pixels out(thing.w, thing.h);
    lay(thing, out, 0, gap);
    return out;
}

// The height goes down to 13/20 and the rest is shared above and below: 200 rows become 130, laid
// 35 rows down. The picture keeps its size.
Pixels flattened(const Pixels& thing) {
    const Pixels low = resized(thing, thing.w, thing.h * 13 / 20);
    Pixels out(thing.w, thing.h);
    lay(low, out, 0, (thing.h - low.h) / 2);
    return out;
}

// Its nearer edge keeps its height; the rest shrinks toward the eye's point.
Pixels on_side_wall(const Subject& subject, int w, int h, const Pose& pose) {
    // Painted wider than it will be shown, because the near part of the wall is stretched when it
    // is put into perspective.
    Pixels flat = subject(w * 13 / 10, h);
    // A picture of one colour holds a single pixel; it is filled out here so that the sampling
    // below has a real width and height to work with.
    if (flat.data.size() == 1) {  // one colour
        flat.w = w, flat.h = h;
        flat.data.resize(static_cast<std::size_t>(w * h), flat.data[0]);
    }
    // Height of the far edge as a share of the near one. An eye 1.5 widths from the middle gives 1
    // / 2; the lower limit of 0.8 keeps the share above zero.
    const float away = std::max(std::abs(pose.eye_x), 0.8f), far = (away - 0.5f) / (away + 0.5f);
    const float eye_y = pose.eye_y * real(h);
    // An eye above or below the picture pulls the far edge out past it. With a height of 200, the
    // eye 200 from the middle and far at 0.5, that is 100 * 0.5 = 50 rows, and one to spare.
    const int margin = whole(std::max(0.f, std::abs(eye_y) - real(h) / 2) * (1 - far)) + 1;
    Pixels out(w + 2 * margin, h + 2 * margin);
    out.margin = margin;
    for (int x = 0; x < w; ++x) {
        // The near edge is the one opposite the eye's point, so with the eye to the right the left
        // column keeps its full height.
        const float across = (real(x) + 0.5f) / real(w), shrunk = mix(1, far, pose.eye_x > 0 ? across : 1 - across);
        // Heights shrink evenly over the screen, but distance along the wall does not: with far at
        // 0.5 the middle column has 0.75 of the height and shows the point a third of the way
        // along. Turning u round for the other wall keeps the picture from being mirrored.
        const float along = (1 / shrunk - 1) / (1 / far - 1), u = pose.eye_x > 0 ? along : 1 - along;
        for (int y = 0; y < out.h; ++y) {
            // Undoes the shrinking toward the eye's height, to find the row of the flat picture
            // that lands here.
            const float v = eye_y + (real(y) + 0.5f - real(out.h) / 2 - eye_y) / shrunk + real(h) / 2;
            out.row(y)[x + margin] = packed(colour_at(flat, u * real(flat.w), v) * mix(0.95f, 0.72f, along));
        }
    }
    return out;
}

// The front of a box, with as much of its top and side as the eye sees.
Pixels deepened(const Pixels& front, const Pose& pose) {
    // Both are measured in pixels from the front's middle, with y going down, so a negative eye.y
    // is an eye above the box.
    const Point half{real(front.w) / 2, real(front.h) / 2}, eye{pose.eye_x * half.x * 2, pose.eye_y * half.y * 2};
    // The back is the front shrunk toward the eye by the share `deep`, so it sticks out by that
    // share of the eye's distance beyond the edge.
    const int margin = whole(std::max({0.f, std::abs(eye.x) - half.x, std::abs(eye.y) - half.y}) * pose.deep) + 1;
    Pixels average = front;
    average.opaque = false;
    // The middle one of nine fields gives the material, so that the border of the picture has
    // little say in the colour of the sides.
    average = resized(average, 3, 3);
    Colour material = unpacked(average.row(1)[1]);
    material.a = 1;
    const auto beside = [&](Point p) -> Colour {
        // Going away from the eye's point, the ray comes to the front's edge by the face that it lies on.
        const auto stretch = [](float from, float to, float edge) {
            // A ray that runs along an axis gets a tiny step instead of zero, which keeps the
            // divisions finite.
            const float way = std::abs(to - from) < 1e-3f ? 1e-3f : to - from, a = (-edge - from) / way,
                        b = (edge - from) / way;
            return std::pair(std::min(a, b), std::max(a, b));
        };
        const auto [x_in, x_out] = stretch(eye.x, p.x, half.x);
        const auto [y_in, y_out] = stretch(eye.y, p.y, half.y);
        const float in = std::max(x_in, y_in), out = std::min(x_out, y_out);
        // 0 at the front's edge and 1 at the back's. With deep at 0.2 the back is reached at in =
        // 1.25, so in = 1.125 lies halfway. Values down to -0.2 are let through, so the faces
        // reach a little under the front's soft edge.
        const float back = (in - 1) / (1 / (1 - pose.deep) - 1);
        // The ray starts at the eye's point with 0 and is at `p` with 1. When it misses the front, or has left it
        // behind by then, `p` lies beside the box.
        if (out < std::max(in, 1.f) || back < -0.2f || back > 1) return {0, 0, 0, 0};
        const bool top = y_in > x_in && eye.y < 0;
        const float along = y_in > x_in ? (eye.x + (p.x - eye.x) * in) / half.x : (eye.y + (p.y - eye.y) * in) / half.y;
        const float fibre = 0.85f + 0.3f * noise(back * 14, along * 2.5f), rim = back < 0.08f ? 1.2f : 1;
        return material *
               (fibre * rim * (top ? mix(1.35f, 0.9f, back) : mix(0.68f, 0.42f, back) * (1 - 0.15f * along)));
    };
    Pixels out(front.w + 2 * margin, front.h + 2 * margin);
    out.margin = margin;
    for (int y = 0; y < out.h; ++y)
        for (int x = 0; x < out.w; ++x) {
            if (opacity(front, x - margin, y - margin) >= 1) continue;
            const Point p{real(x) - real(out.w) / 2, real(y) - real(out.h) / 2};
            // Two samples in each pixel: where only one hits a face, the pixel keeps that one's
            // colour at half the opacity, which smooths the outline.
            const Colour a = beside({p.x + 0.25f, p.y + 0.3f}), b = beside({p.x + 0.75f, p.y + 0.7f});
            Colour both = a.a > 0 ? a : b;
            both.a = (a.a + b.a) / 2;
            out.row(y)[x] = packed(both);
        }
    lay(front, out, margin, margin);
    return out;
}

// Black, with the darkness as opacity; values outside 0 to 1 are cut off.
std::uint32_t shade(float dark) { return static_cast<std::uint32_t>(std::clamp(dark, 0.f, 1.f) * 255) << 24; }

// On what lies close behind it. `lift` is how far that is, from 0 to 1.
Pixels with_shadow(const Pixels& thing, int turned, float lift) {
    // The upper limit shrinks with `lift`, and std::clamp needs it to be no less than 1.2, so
    // `lift` must be at least about 0.14.
    const float soft = std::clamp(real(std::min(thing.w, thing.h)) * 0.045f * lift, 1.2f, 9.f * lift);
    const Pixels body = with_margin(thing, whole(soft * 3.2f) + 1);
    const float angle = real(turned - 1) * 0.785398f, sine = std::sin(angle), cosine = std::cos(angle);
    // The shift of 0.6 across and 1 down is turned along with `turned`: 1 gives (0.66, 1.1) times
    // soft, 3 gives (-1.1, 0.66).
    const int dx = whole(soft * 1.1f * (cosine * 0.6f - sine)), dy = whole(soft * 1.1f * (sine * 0.6f + cosine));
    Pixels out(body.w, body.h);
    out.margin = body.margin;
    for (int y = 0; y < out.h; ++y)
        for (int x = 0; x < out.w; ++x) out.row(y)[x] = shade(opacity(body, x - dx, y - dy) * mix(0.85f, 0.6f, lift));
    // Blurred before the thing is laid on top, so that only the shadow gets soft.
    blur(out, soft);
    lay(body, out, 0, 0);
    return out;
}

// Dark where it touches the ground, and a softer shadow that lies behind it to the right.
Pixels with_contact_shadow(const Pixels& thing) {
    const int w = thing.w - 2 * thing.margin, h = thing.h - 2 * thing.margin;
    const Pixels body = with_margin(thing, std::clamp(std::max(w, h) / 4, 4, 60));
    const int foot = body.margin + h;
    int left = body.w, right = 0;
    // The columns that are solid in the lowest fifth tell how wide the foot is. If none is, left
    // and right keep their start values, whose mean is the middle of the picture, and the width
    // falls back to a third of the thing's.
    for (int y = foot - std::max(2, h / 5); y < foot; ++y)
        for (int x = 0; x < body.w; ++x)
            if (opacity(body, x, y) > 0.5f) left = std::min(left, x), right = std::max(right, x);
    const float half = std::max(real(right - left) / 2, real(w) / 6), thick = std::clamp(half * 0.2f, 2.f, 14.f);
    // The top of the shadow leans at most 40 pixels to the right: a height of 400 gives 0.1, while
    // a height of 100 stays at the limit of 0.22.
    const float middle = real(left + right) / 2, lean = std::min(0.22f, 40 / real(h));
    Pixels out(body.w, body.h);
    out.margin = body.margin;
    for (int y = 0; y < out.h; ++y)
        for (int x = 0; x < out.w; ++x) {
            // The cast shadow is as high as 0.3 of the thing, so a pixel 30 rows above the foot
            // looks at what is 100 rows above it.
            const float up = real(foot - y) / 0.3f;
            const float cast = up > 0 ? opacity(body, x - whole(up * lean), foot - whole(up)) * 0.42f : 0;
            const float away = to_box({real(x) - middle - thick * 0.3f, (real(y - foot) + thick * 0.35f) * 2.5f},
                                      half + thick * 0.5f, thick * 2, thick * 2);
            // The darker of the two wins; adding them would make a blot where they overlap.
            out.row(y)[x] = shade(std::max(cast, 0.8f * smooth(thick, -thick, away)));
        }
    blur(out, thick * 0.55f);
    lay(body, out, 0, 0);
    return out;
}
}  // namespace

// The order counts. Grounding comes before depth and shadow, since the contact shadow takes the
// lowest row for the ground. A picture one pixel wide is returned as it is, because it has no
// outline to move or to cast a shadow.
Pixels posed(const Subject& subject, int width, int height, const Pose& pose, int shadow) {
    Pixels out = pose.rest == Pose::OnSideWall ? on_side_wall(subject, width, height, pose) : subject(width, height);
    if (out.w <= 1) return out;
    if (pose.rest == Pose::Stands) out = grounded(out);
    if (pose.rest == Pose::Lies) out = flattened(out);
    if (pose.deep > 0 && pose.rest != Pose::OnSideWall) out = deepened(out, pose);
    if (!shadow) return out;
    if (pose.rest == Pose::Stands) return with_contact_shadow(out);
    return with_shadow(out, shadow, pose.rest == Pose::Hangs ? 1 : 0.5f);
}

}  // namespace desktop
