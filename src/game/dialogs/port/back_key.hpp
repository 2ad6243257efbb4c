// Android's back key: closes what lies on top; then leaves a screen, or opens the menu.
#pragma once

#include "engine/messages.hpp"

namespace game {

class Level;

class BackKey {
public:
    explicit BackKey(Level&);
    void EnableAndroidBackButton(bool on) { enabled_ = on; }

private:
    void pressed();

    Level& level_;
    bool enabled_ = true;
    engine::Messages::Subscription subscription_;
};

}  // namespace game
