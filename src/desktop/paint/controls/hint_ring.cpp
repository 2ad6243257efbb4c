// The ring that a hint lays around a hidden object.
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
// White, to be tinted: a thin ring in its own glow, with beads of light on it. The middle stays clear.
Painter paint_hint_ring(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    return [r](Point p) {
        const float off = (std::hypot(p.x, p.y) / r - 0.72f) / 0.26f, turn = std::atan2(p.y, p.x);
        const float bead = std::pow(std::abs(std::cos(4 * turn)), 24.f);
        const float width = 0.012f + 0.11f * bead;
        const float light = std::exp(-off * off / width) + 0.45f * std::exp(-off * off * 5);
        return Colour{1, 1, 1, std::min(1.f, light) * smooth(1.05f, 0.8f, std::abs(off))};
    };
}

const Shapes shapes = {{"hint_ring", paint_hint_ring, Shape::Overlay}};
}  // namespace

}  // namespace desktop
