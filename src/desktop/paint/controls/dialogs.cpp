// The parts of dialogs: plates for buttons, the marks of switches and choices, the groove of a slider.
#include "desktop/paint/controls/brasswork.hpp"

#include <cmath>

namespace desktop {

namespace {
using namespace colours;

Painter paint_plate(const Sheet& s) {
    const float w = s.w, h = s.h;
    const bool glows = s.words.on("lit");
    const Colour inside = s.words.colour("colour", glows ? hex(0x9a3a26) : hex(0x54221e));
    const auto edge = [=](Point q) { return to_box(q, w / 2 - 2.5f, h / 2 - 2.5f, 8); };
    return [=](Point p) {
        if (edge(p) > 0) return shadow(edge(p), 2.5f);
        return lit(
            [&](Point q) {
                const float e = -edge(q);
                if (e < 3.5f) return metal(2.2f * std::sin(e * 0.9f), q, brass * (glows ? 1.25f : 1));
                const float leather = 0.85f + 0.3f * clouds(q.x * 0.15f, q.y * 0.15f, 5);
                return Relief{2 * smooth(3.5f, 11, e), inside * (leather * (1.1f - 0.5f * q.y / h)), 0.2f};
            },
            p);
    };
}

Painter paint_tick(const Sheet& s) {
    const float r = std::min(s.w, s.h) / 2;
    const auto edge = [=](Point q) {
        const Point low{-0.14f * r, 0.42f * r};
        return std::min(to_line(q, {-0.5f * r, 0.02f * r}, low), to_line(q, low, {0.56f * r, -0.48f * r})) - 0.17f * r;
    };
    return [=](Point p) {
        if (edge(p) > 0) return shadow(edge(p), 2);
        return lit([&](Point q) { return Relief{2 * smooth(0, 3, -edge(q)), hex(0xffd27a), 0.6f}; }, p);
    };
}

Painter paint_gem(const Sheet& s) {
    const float r = std::min(s.w, s.h) * 0.27f;
    return [=](Point p) {
        const float d = std::hypot(p.x, p.y) - r;
        if (d > 0) return hex(0xffc060, 0.5f * (1 - smooth(0, r * 0.5f, d)));
        return lit(
            [&](Point q) {
                return Relief{0.6f * std::sqrt(std::max(0.f, r * r - q.x * q.x - q.y * q.y)), hex(0xffc452), 0.9f};
            },
            p);
    };
}

Painter paint_groove(const Sheet& s) {
    const float w = s.w, h = s.h;
    const auto edge = [=](Point q) { return to_box(q, w / 2 - 1.5f, h / 2 - 1.5f, std::min(10.f, h / 2 - 1.5f)); };
    return [=](Point p) {
        if (edge(p) > 0) return shadow(edge(p), 1.5f);
        if (edge(p) < -2.5f) return hex(0x160d0e) * (0.6f + 0.6f * smooth(-h / 2, h / 2, p.y));
        return lit([&](Point q) { return Relief{1.5f * std::sin(-edge(q) * 1.25f), brass * 0.8f, 0.7f}; }, p);
    };
}
}  // namespace

// clang-format off
const Shapes shapes = {
    // a button with words on it. lit=1 under the pointer; colour=
    {"plate", paint_plate, Shape::Overlay, 3},
    {"tick", paint_tick, Shape::Overlay, 3},
    // the mark of a choice
    {"gem", paint_gem, Shape::Overlay, 3},
    // a dark hollow with a brass rim: a slider's track, a text field
    {"groove", paint_groove, Shape::Overlay, 3},
};
// clang-format on

}  // namespace desktop
