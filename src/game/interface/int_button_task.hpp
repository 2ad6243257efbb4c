// The button on the bar that shows the story's goal again.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

// The bar must be there before it.
class TaskButton : public Widget {
public:
    TaskButton(Level&, float z);

    void Update(const std::string& task);  // without one it is dark and deaf

private:
    void MouseDown();

    std::string task_current_;
};

}  // namespace game
