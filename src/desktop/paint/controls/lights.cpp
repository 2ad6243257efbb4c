// The lights and veils that lie over a place, and the rings that a hint lays around its target.
#include "desktop/paint/painting.hpp"
#include "desktop/paint/round.hpp"

#include <algorithm>
#include <cmath>

namespace desktop {

namespace {

Painter paint_glow(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0xffc978));
    const float w = s.w, h = s.h, power = s.words.number("alpha", 0.55f);
    return [=](Point p) {
        const float away = std::hypot(p.x / w, p.y / h) * 2, soft = std::max(0.f, 1 - away);
        return Colour{c.r, c.g, c.b, power * soft * soft * (3 - 2 * soft)};
    };
}

Painter paint_vignette(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0x000000));
    const float w = s.w, h = s.h, power = s.words.number("alpha", 0.7f);
    return [=](Point p) {
        return Colour{c.r, c.g, c.b, power * smooth(0.55f, 1.35f, std::hypot(p.x / w, p.y / h) * 2)};
    };
}

// A star with four rays.
Painter paint_spark(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0xffe9b0));
    const float r = std::min(s.w, s.h) / 2;
    return [=](Point p) {
        const float x = std::abs(p.x) / r, y = std::abs(p.y) / r, away = std::hypot(x, y);
        const float rays =
            std::max(0.f, 1 - x) * std::exp(-y * (16 + 40 * x)) + std::max(0.f, 1 - y) * std::exp(-x * (16 + 40 * y));
        const float core = std::exp(-away * away * 60) + 0.25f * std::exp(-away * 6) * std::max(0.f, 1 - away);
        Colour light = mix(c, {1, 1, 1, 1}, std::min(1.f, core));
        light.a = std::min(1.f, rays + core) * smooth(1, 0.85f, away);
        return light;
    };
}

Painter paint_puff(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0xd9d2cc));
    const float r = std::min(s.w, s.h) / 2;
    return [=](Point p) {
        const float away = std::hypot(p.x, p.y) / r, cloud = clouds(p.x / r * 2.5f + 9, p.y / r * 2.5f + 4, 6);
        const Colour lit_up = c * (0.75f + 0.4f * cloud - 0.15f * p.y / r);
        return Colour{lit_up.r, lit_up.g, lit_up.b,
                      smooth(1, 0.15f, away + 0.5f * (cloud - 0.5f)) * 0.8f * smooth(1, 0.8f, away)};
    };
}

// A ring of light with stars on it, white so that it takes any tint.
Painter paint_halo(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    return [=](Point p) {
        const float away = length(p) / r, off = std::abs(away - 0.7f);
        const float turn = std::fmod(std::atan2(p.y, p.x) / (2 * pi) * 3 + 3, 1.f);  // three comets chase each other
        const float tail = 0.35f + 0.65f * (1 - turn) * (1 - turn) * smooth(0, 0.04f, turn);
        const float along = std::abs(std::remainder(turn - 0.04f, 1.f)) * 1.47f;
        const float spark = std::exp(-std::hypot(off, along) * 14) + std::exp(-along * 70 - off * 9);
        const float light = tail * (std::exp(-off * 36) + 0.55f * std::exp(-off * 9)) + spark;
        return Colour{1, 1, 1, std::min(1.f, light * 1.25f) * smooth(1, 0.88f, away)};
    };
}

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

// clang-format off
const Shapes shapes = {
    // soft round light, best with blend 2. colour= alpha=0.55
    {"glow", paint_glow, Shape::Overlay, 1},
    // dark edges. colour= alpha=0.7
    {"vignette", paint_vignette, Shape::Overlay, 1},
    // a star with four rays. colour=
    {"spark", paint_spark, Shape::Overlay},
    // a small cloud. colour=
    {"puff", paint_puff, Shape::Overlay, 1},
    // what a hint lays around its target
    {"halo", paint_halo, Shape::Overlay, 1},
    {"hint_ring", paint_hint_ring, Shape::Overlay},  // around a hidden object
};
// clang-format on
}  // namespace

}  // namespace desktop
