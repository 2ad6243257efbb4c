// The veil over everything that takes each press while a scripted sequence runs.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class LockVeil : public Widget {
public:
    LockVeil(Level&, float z);
    // A plain switch, not a count: one Hide frees input however often it was locked.
    void Show();
    void Hide();
    bool shown() const;
};

}  // namespace game
