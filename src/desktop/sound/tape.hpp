// A stretch of sound that others are laid into, and the room that they sound in.
#pragma once

#include "desktop/sound/mixer.hpp"

#include <random>
#include <string_view>
#include <vector>

namespace desktop {

using Wave = std::vector<float>;

class Tape {
public:
    // What rings on past the end of a loop goes on at its beginning. One seed always makes the same sound.
    Tape(float seconds, bool loops, std::string_view seed);

    float any(float from, float to) { return std::uniform_real_distribution<float>(from, to)(chance_); }
    float noise() { return static_cast<float>(chance_()) / 0x80000000u - 1; }
    float seconds() const { return static_cast<float>(left_.size()) / sound_rate; }

    void add(float at, const Wave&, float volume, float side = 0);  // from -1, on the left, to 1
    void echo(float much, float seconds = 1.2f);                    // of a hall that answers for so long

    // As loud as an ear finds it, in decibels below the loudest that there is.
    float loudness() const;
    Samples finished(float loudness) const;

private:
    std::mt19937 chance_;
    Wave left_, right_;
    const bool loops_;
};

}  // namespace desktop
