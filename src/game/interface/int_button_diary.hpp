// The button on the bar that opens and shuts the diary. The bar comes up under the pointer.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

struct Event_ButtonDiary_Click {};

// The bar must be there before it.
class DiaryButton : public Widget {
public:
    DiaryButton(Level&, float z);
};

}  // namespace game
