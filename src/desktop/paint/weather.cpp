// What drifts through the air or lies on water, and a leaf for the wind: all of it for movement.
#include "desktop/paint/painting.hpp"

#include <cmath>

namespace desktop {

namespace {

Painter paint_mote(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0xffffff));
    const float r = std::min(s.w, s.h) / 2;
    return [=](Point p) { return Colour{c.r, c.g, c.b, smooth(1, 0.2f, std::hypot(p.x, p.y) / r)}; };
}

// A streak that is thicker below.
Painter paint_drop(const Sheet& s) {
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const float down = p.y / h + 0.5f;
        return Colour{0.85f, 0.92f, 1, smooth(0, 0.7f, down) * smooth(0.5f, 0.2f, std::abs(p.x) / w)};
    };
}

Painter paint_glint(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0xe8f4ff));
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const float along = std::abs(p.x) / w * 2, off = std::abs(p.y + h * 0.2f * std::sin(p.x / w * 5)) / h * 2;
        return Colour{c.r, c.g, c.b, smooth(1, 0.2f, along) * smooth(0.9f, 0.1f, off)};
    };
}

Painter paint_wisp(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0xe4ecf2));
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const float x = 2 * p.x / w, y = 2 * p.y / h;
        const float away = std::hypot(x, y) + 0.5f * (clouds(x * 1.6f + 9, y * 1.6f + 9, 4) - 0.5f);
        return Colour{c.r, c.g, c.b, smooth(0.9f, 0, away) * smooth(1, 0.7f, std::hypot(x, y))};
    };
}

// One leaf of a palm, from its root on the left to its drooping tip.
Painter paint_frond(const Sheet& s) {
    const Colour c = s.words.colour("colour", hex(0x2c5a40));
    const float w = s.w, h = s.h;
    return [=](Point p) {
        const float x = p.x / w + 0.5f, y = p.y / h + 0.5f;
        const auto rib = [](float along) { return 0.22f - 0.25f * along + 0.7f * along * along; };
        const float root = std::clamp(x - 0.35f * std::abs(y - rib(x)), 0.f, 1.f);  // of the leaflet at this point
        const float off = y - rib(root), ends = smooth(1, 0.9f, root);
        const float reach = 0.34f * std::sin(0.35f + 2.6f * root) * (off > 0 ? 1.f : 0.7f) * ends;
        const float out = std::abs(off) / std::max(0.01f, reach), comb = root * 24;
        const float beside = 2 * std::abs(comb - std::floor(comb) - 0.5f);
        const float leaflet = out < 1 ? smooth(1, 0.75f, beside + 0.8f * out * out) : 0;
        const float stalk = smooth(0.022f, 0.01f, std::abs(off)) * smooth(1, 0.97f, x);
        Colour leaf = c * (0.75f + 0.35f * noise(comb, off * 6) - 0.25f * off);
        leaf.a = std::max(leaflet, stalk);
        return leaf;
    };
}

// clang-format off
const Shapes shapes = {
    {"mote", paint_mote, Shape::Overlay, 1},    // colour=
    {"drop", paint_drop, Shape::Overlay, 1},
    {"glint", paint_glint, Shape::Overlay, 1},  // of light on water. colour=
    {"frond", paint_frond, Shape::Overlay, 3},  // a palm's, from its root on the left. colour=
    {"wisp", paint_wisp, Shape::Overlay, 1},    // of steam, fog or cloud. colour=
};
// clang-format on

}  // namespace
}  // namespace desktop
