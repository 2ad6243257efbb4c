// The tab at the right edge that pulls out the three counters of what has been collected.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class BonusTab : public Widget {
public:
    BonusTab(Level&, float z);

    void BtnAllCollectiblesOpen();   // with its counters; they close by themselves
    void BtnAllCollectiblesClose();  // all of them
    void close_after(double seconds);
    void hold(bool held);  // the fan stays open meanwhile

    // The tab alone makes way for a counter, and comes back.
    void Hide();
    void Show();

    struct State {
        bool show = true, open = false;
    };
    State GetState() const { return state_; }

private:
    void Open();
    void Close();
    void slide(float x, float seconds, engine::Curve, engine::End);

    engine::Messages::Subscription place_;
    State state_;
};

}  // namespace game
