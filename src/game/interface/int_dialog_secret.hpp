// Announces a task of the secret room, while the clock stands still. A press anywhere begins the search for it.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class SecretDialog : public Widget {
public:
    SecretDialog(Level&, float z);

    void ShowAnim(const std::string& task);
    void HideAnim();
    bool shown() const;

private:
    void hidden();

    std::string task_;
};

}  // namespace game
