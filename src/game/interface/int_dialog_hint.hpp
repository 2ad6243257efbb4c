// The hint for something in another room: a picture of that room, and a press that travels there.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class HintDialog : public Widget {
public:
    HintDialog(Level&, float z);

    void Show(const std::string& room);
    void Hide();
    bool shown() const { return !room_.empty(); }  // until it has faded, or the player has travelled

private:
    void MouseDown();

    std::string room_;
};

}  // namespace game
