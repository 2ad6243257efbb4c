// Tells of a save that was damaged or could not be written: at once, above everything else, in every level.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class TroubleBox : public Widget {
public:
    TroubleBox(Level&, float z);  // z among the layers of the whole scene, where the HUD is 100
    bool shown() const { return root().visible; }

private:
    void watch();
    void show_next();
};

}  // namespace game
