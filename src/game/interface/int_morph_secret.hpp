// Names the task of the secret room and counts its finds. Its icon turns grey where nothing is left to find.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class SecretCounter : public Widget {
public:
    SecretCounter(Level&, float z);

    void Show();  // the current task; it always comes from off the screen
    void Hide();
    void SetTaskText(const std::string& task);
    void SetTaskCount(const std::string& task);
    void UpdateTaskIcon(const std::string& task);

private:
    engine::Messages::Subscription place_;
};

}  // namespace game
