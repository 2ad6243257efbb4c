// The button that tells how the open mini-game is played.
#pragma once

#include "game/interface/sliding_button.hpp"

namespace game {

struct Event_ButtonInfo_Click {};

class InfoButton : public SlidingButton {
public:
    InfoButton(Level&, float z);
};

}  // namespace game
