// What all controls have in common: their brass, and the shadow that they cast on the picture.
#pragma once

#include "desktop/paint/materials.hpp"

namespace desktop {

// Bright where it mirrors the lamp and dark beside it.
inline Relief metal(float height, Point p, Colour tone = colours::brass) {
    return {height, tone * (0.88f + 0.2f * noise(p.x * 0.35f, p.y * 0.35f, 3)), 0.75f};
}

inline Colour shadow(float distance, float reach, float dark = 0.55f) {
    const float part = 1 - smooth(0, reach, distance);
    return {0, 0, 0, dark * part * part};
}

}  // namespace desktop
