// The veil over a paused game. On a phone it also holds the game while the application is in the background.
#pragma once

#include "game/interface/widget.hpp"

#include <vector>

namespace game {

struct Event_Pause_Show {};
struct Event_Pause_Hide {};

class PauseVeil : public Widget {
public:
    PauseVeil(Level&, float z);

    void Hide();

private:
    void Show();
    void hold();
    void let_go();

    // It gives back only what it took itself: behind the options the game stays paused.
    bool holding_ = false, held_level_ = false;
    std::vector<std::string> held_dialogs_;
};

}  // namespace game
