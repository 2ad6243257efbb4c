// The rings that a hint lays around things in a hidden-object scene, for three seconds.
#pragma once

#include "game/interface/widget.hpp"

#include <string>
#include <vector>

namespace game {

struct Command_Effect_ShowHoHint {
    struct Target {
        std::string obj_name;
        float pos_x = 0, pos_y = 0;  // on the screen
        bool itempanel = false;      // a picture of the item panel: the ring goes along with it
    };
    std::vector<Target> hint;
};

class HintMarker : public Widget {
public:
    HintMarker(Level&, float z);

private:
    void HoHintShowAnim(const Command_Effect_ShowHoHint::Target&);
};

// Sparks around something found. Whoever asks for them erases them.
engine::Object& add_burst(engine::Scene&, const std::string& name, const engine::Object& found, engine::Object& parent);
// They run through its shape only, and spare what lies beside it. They keep that shape when it goes before them.
void add_burst_within(engine::Scene&, const std::string& name, const engine::Object& found, engine::Object& parent);

}  // namespace game
