// What the sounds of things are put together from.
#pragma once

#include "desktop/sound/tape.hpp"

#include <algorithm>
#include <cmath>
#include <initializer_list>

namespace desktop {

constexpr float turn = 6.2831853f;

struct Partial {
    float height, volume, fades;
};  // of a tone: times its pitch, and how fast it dies away

Wave tone(float hertz, float seconds, std::initializer_list<Partial>, float attack = 0.004f);
Wave pluck(float hertz, float seconds);
Wave chime(float hertz, float seconds);
Wave knock(float hertz);  // on wood
Wave clink(float hertz);  // of metal

// Shapes say how loud a sound is from its beginning, 0, to its end, 1.
using Shape = float (*)(float);
constexpr Shape swell = [](float p) { return std::sin(p * turn / 2); };
constexpr Shape dying = [](float p) { return (1 - p) * (1 - p); };
constexpr Shape sudden = [](float p) { return (1 - p) * (1 - p) * (1 - p) * std::min(1.f, p * 60); };
constexpr Shape steady = [](float p) { return std::min({1.f, p * 12, (1 - p) * 12}); };
constexpr Shape fluttering = [](float p) { return std::sin(p * turn / 2) * (0.55f + 0.45f * std::sin(p * 43)); };

// Air, water, cloth and stone: noise between two pitches.
Wave breath(Tape&, float seconds, float low, float high, Shape = swell);
// A tone that slides from one pitch to another; `rough` makes it growl, `sway` lets it tremble so often a second.
Wave glide(float from, float to, float seconds, Shape = swell, float rough = 0, float sway = 0);

}  // namespace desktop
