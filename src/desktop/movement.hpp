// How scenery moves by itself, for beauty only: what fills the air, and pictures that never quite rest.
#pragma once

#include "engine/scene.hpp"

#include <string_view>
#include <vector>

namespace desktop {

// A small picture in the air or on the water. All in design pixels, from the middle of its object.
struct Bit {
    std::string_view picture;
    engine::Point at;
    float w, h;
    float alpha;
    bool adds = false;
    float grown = 1;  // one picture serves all of its sizes
};

// The looping clip of an object says how it moves.

// What fills the object's box: snow, dust, rain, drops, fog, clouds, glitter or steam. None for others.
std::vector<Bit> air(const engine::Object&, double time);

// Where the object itself is now, with all that lies in it, and how bright:
//   sways     about its foot, as plants do        bobs      up and down on the water
//   swings    about its top, as what hangs        turns     round and round
//   breathes  standing on its feet                flickers  the light of a flame; `glows` is slower and calmer
//   burns     a flame                             circles   round the middle of what it lies in, seen from the side,
//                                                           on a ring of that width; gone while it is behind
// Any other clip stirs a little, now and then.
struct Idle {
    engine::Transform turn;
    float light = 1;
};
Idle idle(const engine::Object&, double time);

// The time in so many steps a second: slow things need few pictures, and cost the less.
float stepped(double time, double steps);
engine::Transform turned(float angle);

}  // namespace desktop
