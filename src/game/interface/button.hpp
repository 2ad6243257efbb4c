// Something that is pressed, and lights up under the pointer.
#pragma once

#include "engine/engine.hpp"
#include "game/shared/cursor.hpp"

namespace game {

struct Button {
    std::string area;       // takes the press
    std::string glow = {};  // fades in while the pointer is over the area
    std::function<void()> press = {};
    Cursor cursor = CURSOR_HAND;
    float seconds = .3f;  // of a whole fade
    engine::Curve in = engine::SlowEnd, out = engine::SlowStart;
    std::function<void(bool over)> hover = {};  // whatever else happens then
};

// Binds the area. Whether it takes input is left as it is.
void make_button(engine::Engine&, Button);

// Fades from the alpha that the object has now, in that part of `seconds` which is left to go.
void fade_to(engine::Engine&, const std::string& object, float alpha, float seconds, engine::Curve = engine::Linear,
             engine::End = {});

}  // namespace game
