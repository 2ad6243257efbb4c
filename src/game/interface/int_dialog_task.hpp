// The card above the bar that tells the story's goal, until a press puts it away.
#pragma once

#include "game/interface/widget.hpp"

#include <deque>

namespace game {

class TaskDialog : public Widget {
public:
    struct Request {
        std::string task;
        std::string state;                    // "new_task", "done_task" or "current_task"
        std::function<void()> func_end = {};  // when it has faded out
    };

    TaskDialog(Level&, float z);

    // A card that is up makes way for the new one; one that is still fading in is read first.
    void Show(Request);
    void Hide();
    bool shown() const { return !cards_.empty(); }  // also while it fades

private:
    void unfold();
    void hidden();

    const engine::Messages::Subscription place_;
    std::deque<Request> cards_;  // the first is on screen
};

}  // namespace game
