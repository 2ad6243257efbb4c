// The compass that opens the map.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

struct Event_ButtonMap_Click {};

class MapButton : public Widget {
public:
    MapButton(Level&, float z);

private:
    void ButtonMap_Click();

    const engine::Messages::Subscription place_;
};

}  // namespace game
