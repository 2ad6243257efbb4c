// The ways in which scenery moves by itself, and which of them an object's name asks for.
#pragma once

#include "engine/object.hpp"

#include <string_view>

namespace game {

struct Movement {
    const char* way;                                                 // what a scene file says after `moves`
    const char* words;                                               // of an object's name
    enum Place { Placed, Everywhere, UnderTheLamp } place = Placed;  // where the scene file gives it none
};

const Movement* find_movement(std::string_view way);      // null for an unknown one
const Movement* movement_of_name(std::string_view name);  // by its last word that is known; null for none

// A light has a picture of its own where the scene file gives none.
void set_moving(engine::Object&, const Movement&);

}  // namespace game
