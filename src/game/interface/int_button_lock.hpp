// The padlock on the bar: shut while the bar stays up, open while it may hide itself.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

struct Event_ButtonLock_Click {};

// The bar must be there before it.
class PinButton : public Widget {
public:
    PinButton(Level&, float z);

    void SetLock(bool autohide);

private:
    void MouseDown();
    void ButtonLock_Click();
};

}  // namespace game
