// What stands on the boards of the collections: glazed vases, and the outlines of jigsaw pieces.
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {
const Colour gilt = hex(0xd8a850);

Painter paint_dream_vase(const Sheet& s) {
    const Colour glaze = s.words.colour("colour", hex(0x9a4a30));
    const float belly = s.words.number("belly", 0.55f), neck = s.words.number("neck", 0.3f), w = s.w, h = s.h;
    const bool handles = s.words.on("handles");
    const auto bulge = [](float at, float width) { return std::exp(-at * at / (width * width)); };
    return [=](Point p) {
        const float x = p.x / (w / 2), down = p.y / h + 0.5f;  // 0 at the knob of its lid, 1 at its foot
        const float lid = (neck + 0.12f) * std::sqrt(smooth(0.06f, 0.16f, down)) + 0.1f * bulge(down - 0.04f, 0.035f);
        const float body = neck + (0.92f - neck) * bulge(down - belly, down < belly ? 0.17f : 0.27f) +
                           0.2f * smooth(0.92f, 0.99f, down) + 0.12f * bulge(down - 0.17f, 0.025f);
        const float radius = down < 0.15f ? lid : body;
        if (std::abs(x) >= radius) {
            const float off = std::abs(std::hypot(std::abs(x) - 0.55f, (down - belly + 0.2f) * 2.5f) - 0.3f);
            return handles && off < 0.045f ? gilt * (0.9f - 9 * off - 0.2f * x) : Colour{0, 0, 0, 0};
        }
        const float across = x / radius, facing = std::sqrt(1 - across * across), round = down - 0.015f * facing;
        const float from_belly = std::abs(round - belly - 0.03f);
        const bool gilded =
            down < 0.07f || std::abs(round - 0.16f) < 0.02f || down > 0.96f || std::abs(from_belly - 0.19f) < 0.009f;
        const float lamp = (0.3f + 0.7f * facing - 0.22f * across) * (1.1f - 0.5f * smooth(belly - 0.1f, 1, down));
        const float gleam = bulge(across + 0.5f, 0.11f) * (0.15f + 0.5f * bulge(down - belly + 0.08f, 0.12f));
        const float crackle = 0.85f + 0.3f * clouds(p.x * 0.12f, p.y * 0.12f, 3);
        return (gilded ? gilt : glaze) * (lamp * crackle) + hex(0xfff0d8) * gleam;
    };
}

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
    // a vase with a lid, about 3 : 4. colour= belly=0.55 (how far down it is widest) neck=0.3 handles=1
    {"dream_vase", paint_dream_vase, Shape::Thing, 3},
    // the cuts of a puzzle of five pieces; with piece=1..5 that piece in white, as a mask
    {"jigsaw", paint_jigsaw, Shape::Overlay, 3},
};
// clang-format on
}  // namespace

}  // namespace desktop
