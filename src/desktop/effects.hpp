// Small lights and puffs that come and go: sparkles on what can be touched, flashes, smoke.
#pragma once

#include "engine/object.hpp"

#include <string>
#include <string_view>
#include <vector>

namespace desktop {

struct Spark {
    const char* picture;
    engine::Point at;  // from the middle of the effect, as a part of its size
    float size = 1;    // likewise
    float angle = 0, alpha = 1;
    bool adds = true;
};

// The sparks of "effect:NAME". `age` counts the seconds since it was first seen, `place` is any number that belongs
// to the object, so that not all twinkle at once. Empty between two twinkles, and when a burst is over.
std::vector<Spark> sparks(std::string_view effect, double age, double time, unsigned place);
// How bright the glow is in which something waits for one more press.
float waiting_glow(double time);

}  // namespace desktop
