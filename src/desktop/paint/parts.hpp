// Small things made of a few round parts. Points count from -1 to 1 along the picture's shorter side.
#pragma once

#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

// A round bar between two points, thicker at one end than at the other.
inline float bar(Point p, Point from, Point to, float thick, float thin) {
    const float dx = to.x - from.x, dy = to.y - from.y;
    const float along = std::clamp(((p.x - from.x) * dx + (p.y - from.y) * dy) / (dx * dx + dy * dy), 0.f, 1.f);
    return std::hypot(p.x - from.x - dx * along, p.y - from.y - dy * along) - mix(thick, thin, along);
}

struct Part {
    float distance;
    Colour colour;
    float gloss;
};

// Round parts, the later ones over the earlier ones.
template <class Parts> Painter thing(const Sheet& s, Parts parts) {
    const float r = std::min(s.w, s.h) / 2;
    return [=](Point at) {
        const auto top = [&](Point p) {
            Part seen{1, {}, 0};
            for (const Part& part : parts(Point{p.x / r, p.y / r}))
                if (part.distance < 0 || (seen.distance > 0 && part.distance < seen.distance)) seen = part;
            return seen;
        };
        if (top(at).distance > 0) return Colour{0, 0, 0, 0};
        return lit(
            [&](Point q) {
                const Part part = top(q);
                const float deep = std::min(0.16f, -part.distance);
                return Relief{r * 1.1f * std::sqrt(std::max(0.f, deep * (0.32f - deep))),
                              part.colour * (0.9f + 0.2f * noise(q.x * 0.4f, q.y * 0.4f)), part.gloss};
            },
            at);
    };
}

}  // namespace desktop
