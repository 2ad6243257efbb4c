// A plain sheet that says that something is loading. No level has it: a switch of levels shows a picture of its own.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class LoadingSheet : public Widget {
public:
    LoadingSheet(Level& level, float z) : Widget(level, "int_loading", z, Seen::InPlay, Notch::ShrinksAndCrops) {}
};

}  // namespace game
