// A look at what is to come: three pictures that can be enlarged and leafed through, and a question to the player.
#pragma once

#include "game/levels/menu/screen.hpp"

namespace game {

class SneakPeek : public Screen {
public:
    explicit SneakPeek(Level& level) : Screen(level, "rm_sequel") {}

    void Init() override;
    bool Back() override;

private:
    void ScreenDown(int number);
    void ArrowDown(int way);
    void BackDown();
    void SequelDown();
    void SequelFeedbackDown();

    bool begin_move(double shielded);
    void enlarge();
    void shrink();

    int screen_curr_ = 0;  // from 1; the one that was last enlarged
    bool enlarged_ = false, moving_ = false;
};

}  // namespace game
