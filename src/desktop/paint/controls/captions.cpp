// What words stand on, and the arrow that goes with them.
#include "desktop/paint/materials.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {
using namespace colours;

Painter paint_label(const Sheet& s) {
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const float d = to_box(p, w / 2 - 4, h / 2 - 4, std::min(14.f, h / 3));
        if (d > 0) return Colour{0, 0, 0, 0.5f * smooth(4, 0, d) * smooth(4, 0, d)};
        Colour c = hex(0x1c1214) * (0.85f + 0.3f * clouds(p.x * 0.08f, p.y * 0.08f, 3));
        c.a = 0.92f;
        return mix(c, brass * (0.75f + 0.35f * noise(p.x * 0.03f, p.y * 0.03f)), smooth(-2.4f, -1.4f, d));
    };
}

// Bright, and edged in black, since it has to be seen on any picture.
Painter paint_look_here(const Sheet& s) {
    const float w = s.w - 8, h = s.h - 8, neck = -h * 0.02f, slope = w / 2 / (neck + h / 2);
    return [=](Point p) {
        const auto edge = [&](Point q) {
            const float head = std::max((std::abs(q.x) - (q.y + h / 2) * slope) / std::hypot(1.f, slope), q.y - neck);
            return std::min(head, to_box({q.x, q.y - h * 0.18f}, w * 0.2f, h * 0.32f, 2));
        };
        const float d = edge(p);
        if (d > 0) return Colour{0.05f, 0.02f, 0, 0.9f * smooth(4, 1.2f, d)};
        const Colour gold = mix(hex(0xfff0b0), hex(0xf0a830), p.y / h + 0.5f);
        return mix(gold, lit([&](Point q) { return Relief{std::min(4.f, -edge(q)), gold, 0.6f}; }, p), 0.45f);
    };
}

// clang-format off
const Shapes shapes = {
    // a dark plate with a fine rim, for a line or two
    {"label", paint_label, Shape::Overlay},
    // an arrow with a shaft, pointing up
    {"look_here", paint_look_here, Shape::Overlay, 3},
};
// clang-format on
}  // namespace

}  // namespace desktop
