// The button that puts the open mini-game back to its start.
#pragma once

#include "game/interface/sliding_button.hpp"

namespace game {

struct Event_ButtonReset_Click {};

class ResetButton : public SlidingButton {
public:
    ResetButton(Level&, float z);
};

}  // namespace game
