// The button that opens the options, or leaves a replay.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class MenuButton : public Widget {
public:
    MenuButton(Level&, float z);

private:
    const engine::Messages::Subscription place_;
};

}  // namespace game
