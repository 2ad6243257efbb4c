// Shows what a search has won, until a press anywhere takes it.
#pragma once

#include "game/interface/widget.hpp"

#include <functional>
#include <string>

namespace game {

struct Event_DialogHo_Hide {
    std::string ho_name = {};  // "sparoom"; "" is the room on screen
};

class CompletionDialog : public Widget {
public:
    CompletionDialog(Level&, float z);

    // The item stays in the dialog until somebody takes it. `press` answers in place of MouseDown, this once.
    void Show(const std::string& item, const std::string& scene = {}, std::function<void()> press = {});
    void Hide();
    void MouseDown();
    void HoDeleteWin();  // takes out what nobody took

    bool shown() const { return shown_; }

private:
    std::string ho_name_;
    std::function<void()> press_;
    bool shown_ = false;
};

}  // namespace game
