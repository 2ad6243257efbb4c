// What tunes are played on.
#pragma once

#include "desktop/sound/tape.hpp"

#include <string_view>

namespace desktop {

struct Instrument {
    const char* name;
    float lowest;  // its first chord tone lies there or above, in half tones from the a of 440 Hz
    float side, volume;
    float attack, fades, release;  // seconds; how fast it dies away while it is held; seconds after it was held
    float dulls;                   // how much faster its brightness goes than its loudness
    float partials[8];             // loudness of each
    float stretch = 1;             // how far the upper partials lie beyond those of a string, as in a bell
    int players = 1;               // each a little off the others' pitch
    float trembles = 0;            // with how much of its pitch, once it has been held a while
    float breath = 0;
};

const Instrument* find_instrument(std::string_view name);

float pitch(float half_tones_from_a);
Wave note(const Instrument&, float half_tones, float seconds);

}  // namespace desktop
