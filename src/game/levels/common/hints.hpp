// Answers the hint button: finds the next thing to do, and points at it or at the way there.
#pragma once

#include "game/levels/common/story/rows.hpp"

#include <span>
#include <string>
#include <vector>

namespace game {

class Level;

class Hints {
public:
    explicit Hints(Level& level) : level_(level) {}

    void ButtonHint_Click(bool ready);
    void DeleteHintFx();  // the pointer that came last goes; for whoever changes what is on screen

private:
    Level& level_;
};

}  // namespace game
