// Tells of a save that was damaged or could not be written: at once, above everything else, in every level.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class TroubleBox : public Widget {
public:
    TroubleBox(Level&, float z);  // z among the layers of the whole scene, where the HUD is 100
    void Show();                  // the application's troubles, one after the other
    bool shown() const { return root().visible; }
};

}  // namespace game
