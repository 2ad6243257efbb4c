// The button that solves the open mini-game. It takes the hint button's place meanwhile.
#pragma once

#include "game/interface/recharge_button.hpp"

namespace game {

struct Event_ButtonSkip_Click {
    bool skip_ready = true;
};

class SkipButton : public RechargeButton {
public:
    SkipButton(Level&, float z);

private:
    void MouseDown() override;
    void ready(bool waited) override;
};

}  // namespace game
