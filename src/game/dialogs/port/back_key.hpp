// Android's back key, which the developers' panel presses on any phone: closes what lies on top; then leaves a screen,
// or opens the menu.
#pragma once

#include "engine/messages.hpp"

namespace game {

class Level;

class BackKey {
public:
    explicit BackKey(Level&);
    void EnableAndroidBackButton(bool on) { enabled_ = on; }
    void pressed();

private:
    Level& level_;
    bool enabled_ = true;
    engine::Messages::Subscription subscription_;
};

}  // namespace game
