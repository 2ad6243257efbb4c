// Pieces that a press turns by one step turn on by themselves while it lasts, so that nobody has to press for each
// step.
#pragma once

#include "game/shared/level.hpp"

#include <string>

namespace game {

constexpr float long_press = .45f;  // nobody means a single step who presses that long

// The hand keeps the piece until it lets go, also while the input is locked; the piece itself stays where it is.
inline void grasp(Level& level, const std::string& piece) {
    engine::Object& object = level.scene[piece];
    object[engine::Pointing::Drag] = [] {};
    level.engine.pointer.start_drag(object);
}

inline bool grasped(Level& level, const std::string& piece) {
    const engine::Object* held = level.engine.pointer.dragged();
    return held && held->name == piece;
}

}  // namespace game
