// What stands on the boards of the collections: glazed vases, and the outlines of jigsaw pieces.
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
// Four corners around a middle piece. Places count in heights of the picture, from its middle.
int piece_at(Point p, float half) {
    constexpr float knob = 0.062f, out = 0.05f, middle_h = 0.23f;
    const float middle_w = half * 0.42f, side = (middle_w + half) / 2, end = (middle_h + 0.5f) / 2;
    const struct {
        float x, y;
        int piece;
    } knobs[] = {{out, -end, 1},
                 {-side, -out, 3},
                 {side, out, 2},
                 {-out, end, 4},
                 {-middle_w / 2, -middle_h - out, 5},
                 {middle_w / 2, middle_h + out, 5},
                 {middle_w / 2, -middle_h + out, 2},
                 {-middle_w / 2, middle_h - out, 3}};
    for (const auto& one : knobs)
        if (std::hypot(p.x - one.x, p.y - one.y) < knob) return one.piece;
    if (to_box(p, middle_w, middle_h, 0.03f) < 0) return 5;
    return 1 + (p.x > 0) + 2 * (p.y > 0);
}

Painter paint_jigsaw(const Sheet& s) {
    const int piece = static_cast<int>(s.words.number("piece", 0));
    const float h = s.h, half = s.w / s.h / 2, cut = 0.6f + h / 400;
    const auto at = [=](float x, float y) { return piece_at({x / h, y / h}, half); };
    return [=](Point p) {
        const int here = at(p.x, p.y);
        if (piece) return Colour{1, 1, 1, here == piece ? 1.f : 0.f};
        if (at(p.x + cut, p.y) != here || at(p.x, p.y + cut) != here) return Colour{0, 0, 0, 0.7f};
        return hex(0xffe8c0, at(p.x - cut, p.y) != here || at(p.x, p.y - cut) != here ? 0.35f : 0);
    };
}

// clang-format off
const Shapes shapes = {
    // the cuts of a puzzle of five pieces; with piece=1..5 that piece in white, as a mask
    {"jigsaw", paint_jigsaw, Shape::Overlay, 3},
};
// clang-format on
}  // namespace

}  // namespace desktop
