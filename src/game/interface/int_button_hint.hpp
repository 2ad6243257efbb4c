// The button that asks what to do next.
#pragma once

#include "game/interface/recharge_button.hpp"

namespace game {

struct Event_ButtonHint_Click {
    bool hint_state = true;  // it is charged
};

class HintButton : public RechargeButton {
public:
    HintButton(Level&, float z);

private:
    void MouseDown() override;
    void ready(bool waited) override;
};

}  // namespace game
