// How each kind of sound is made. assets/sounds.txt says which name is of which kind.
#pragma once

#include "desktop/sound/tape.hpp"

#include <span>
#include <string_view>

namespace desktop {

struct Recipe {
    const char* name;
    float seconds;
    void (*make)(Tape&);
    float louder = 0;  // decibels, than others of its sort
};

std::span<const Recipe> signs();       // of the game itself: taken, refused, won
std::span<const Recipe> deeds();       // what hands do with things
std::span<const Recipe> happenings();  // what the story makes a point of
std::span<const Recipe> places();      // loops

}  // namespace desktop
