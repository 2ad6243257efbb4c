// Small things of the story that the picture font does not have.
#include "desktop/paint/parts.hpp"

#include <cmath>

namespace desktop {

namespace {
const Colour steel = hex(0xa8adb8), beech = hex(0xa8703c), glass = hex(0x3f6b3a);
}  // namespace

Painter paint_corkscrew(const Sheet& s) {
    return thing(s, [](Point p) {
        // The worm follows x = 0.2 sin(16y). Only the sideways distance to it is measured, which
        // is too large where the curve runs steeply aslant, with a slope of up to 3.2; halving it
        // makes up for part of that. The wire thins towards its point, and outside the range of y
        // a plain 1 means that there is no metal.
        const float wave = p.y > -0.2f && p.y < 0.94f
                               ? std::abs(p.x - 0.2f * std::sin(p.y * 16)) * 0.5f - 0.05f * smooth(1.05f, 0.6f, p.y)
                               : 1.f;
        // The shank ends at -0.15, a little below the start of the worm at -0.2, so no gap opens
        // between them. The handle comes last and covers the shank's upper end.
        return std::array{Part{bar(p, {0, -0.6f}, {0, -0.15f}, 0.075f, 0.075f), steel, 0.8f}, Part{wave, steel, 0.8f},
                          Part{bar(p, {-0.66f, -0.68f}, {0.66f, -0.68f}, 0.2f, 0.2f), beech, 0.3f}};
    });
}

Painter paint_cork(const Sheet& s) {
    return thing(s, [](Point p) {
        // Noise below 0.62 leaves the light colour, so the dark pores are spots and not a general
        // tint.
        const Colour bark = mix(hex(0xd0a06a), hex(0x7c5230), smooth(0.62f, 0.8f, noise(p.x * 9, p.y * 9, 5)));
        // The half width shrinks with y, from about 0.56 at the top to 0.44 at the bottom, which
        // gives the cork its taper. The second, paler box is the end face and lies over the body.
        return std::array{Part{to_box(p, 0.5f - 0.08f * p.y, 0.72f, 0.14f), bark, 0.05f},
                          Part{to_box({p.x, p.y + 0.62f}, 0.5f, 0.12f, 0.1f), hex(0xdcb27c), 0.05f}};
    });
}

// Two caps and a glass tube with its wire.
Painter paint_fuse(const Sheet& s) {
    const Colour metal = s.words.colour("colour", hex(0xc4ccd8));
    // Half the width of a cap. The glass takes 0.8 of it, 0.256 by default, so the caps stand out
    // whatever is asked for.
    const float thick = s.words.number("thick", 0.32f);
    return thing(s, [=](Point p) {
        // The wire is only a change of colour within the glass, full up to 0.03 from the middle
        // and gone at 0.06. The absolute value of y lets one box serve as both caps, from 0.42 to
        // 0.9 at either end, and the glass reaches 0.18 into each.
        return std::array{Part{to_box(p, thick * 0.8f, 0.6f, 0.08f),
                               mix(hex(0xcfe2e4), hex(0x6a4a28), smooth(0.06f, 0.03f, std::abs(p.x))), 0.9f},
                          Part{to_box({p.x, std::abs(p.y) - 0.66f}, thick, 0.24f, 0.08f), metal, 0.8f}};
    });
}

Painter paint_bottle(const Sheet& s) {
    return thing(s, [](Point p) {
        // Neck and body overlap between -0.15 and -0.09, which joins them without a seam. The
        // label has to come after the body to be seen.
        return std::array{Part{to_box({p.x, p.y + 0.45f}, 0.15f, 0.36f, 0.06f), glass, 0.9f},
                          Part{to_box({p.x, p.y - 0.4f}, 0.34f, 0.55f, 0.22f), glass, 0.9f},
                          Part{to_box({p.x, p.y - 0.42f}, 0.3f, 0.24f, 0.03f), hex(0xe0d2ac), 0.1f}};
    });
}

Painter paint_oilcan(const Sheet& s) {
    return thing(s, [](Point p) {
        // The handle is a full ring, made taller than wide by the factor on y. The can is listed
        // last and hides the part of it that would lie within the body.
        const float ring = std::abs(std::hypot(p.x - 0.62f, (p.y - 0.38f) * 0.8f) - 0.24f) - 0.05f;
        return std::array{
            Part{ring, steel, 0.7f}, Part{bar(p, {0.1f, -0.05f}, {-0.85f, -0.78f}, 0.08f, 0.035f), steel, 0.8f},
            Part{to_box({p.x - 0.12f, p.y - 0.42f}, 0.3f + 0.22f * p.y, 0.44f, 0.1f), hex(0x9a3b2c), 0.7f}};
    });
}

// Bare, with snow on it.
Painter paint_branch(const Sheet& s) {
    return thing(s, [](Point p) {
        // The smallest of the five distances joins the tapering twigs into one shape. It is a
        // function of the point because the snow needs the same shape at two shifted places.
        const auto wood = [](Point q) {
            return std::min({bar(q, {0.95f, 0.3f}, {-0.1f, 0.02f}, 0.1f, 0.065f),
                             bar(q, {-0.1f, 0.02f}, {-0.9f, 0.12f}, 0.065f, 0.02f),
                             bar(q, {0.3f, 0.12f}, {-0.25f, -0.5f}, 0.055f, 0.015f),
                             bar(q, {-0.3f, 0.04f}, {-0.7f, -0.32f}, 0.04f, 0.012f),
                             bar(q, {0.1f, 0.08f}, {-0.35f, 0.55f}, 0.045f, 0.012f)});
        };
        // Snow is where a copy of the wood moved up by 0.055 overlaps what is left after cutting
        // out the wood's core, moved down by 0.03. On a level twig of half thickness 0.1 around y
        // = 0, that leaves a cap from -0.165 to -0.03, so the underside stays bare.
        const float snow = std::max(wood({p.x, p.y + 0.055f}) - 0.01f, 0.01f - wood({p.x, p.y - 0.03f}) - 0.05f);
        return std::array{Part{wood(p), hex(0x5b4636), 0.1f}, Part{snow, hex(0xeef4ff), 0.3f}};
    });
}

// clang-format off
const Shapes shapes = {
    {"corkscrew", paint_corkscrew, Shape::Thing, 3},
    {"cork", paint_cork, Shape::Thing, 3},
    {"fuse", paint_fuse, Shape::Thing, 3},
    {"bottle", paint_bottle, Shape::Thing, 3},
    {"oilcan", paint_oilcan, Shape::Thing, 3},
    {"branch", paint_branch, Shape::Thing, 3},
};
// clang-format on

}  // namespace desktop
