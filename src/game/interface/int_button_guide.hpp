// The button that opens the strategy guide.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

struct Event_ButtonGuide_Click {};

class GuideButton : public Widget {
public:
    GuideButton(Level&, float z);

private:
    void MouseDown();

    const engine::Messages::Subscription place_;
};

}  // namespace game
