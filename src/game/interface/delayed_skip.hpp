// The skip button of a film or a told story, at the right edge, which may come late.
#pragma once

#include "engine/engine.hpp"

namespace game {

// Of the widget's layout: "obj_<widget>_skip", its label "txt_<widget>_skip" with "_focus", and "tmr_<widget>_skip".
class DelayedSkip {
public:
    DelayedSkip(engine::Engine&, const std::string& widget, std::function<void()> press);

    void prepare(float delay);  // as its dialog begins to open: seen only when there is no delay, not yet pressed
    void offer();               // the dialog is open, and the delay begins
    void withdraw();

private:
    engine::Engine& engine_;
    const std::string button_, label_, timer_;
    float delay_ = 0;
    engine::Messages::Subscription edge_;
};

}  // namespace game
