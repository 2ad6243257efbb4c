// A button that slides in at the left edge for as long as a mini-game is open.
#pragma once

#include "game/interface/reveal.hpp"
#include "game/interface/widget.hpp"

namespace game {

class SlidingButton : public Widget {
public:
    void Show();
    void Hide();

protected:
    SlidingButton(Level&, std::string name, float z, float x, std::function<void()> press);

private:
    Reveal slide() const;

    const float x_;  // from the edge
    const engine::Messages::Subscription place_;
};

}  // namespace game
