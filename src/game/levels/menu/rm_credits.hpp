// The credits: in the menu, over the play, and at the end of a story, which they mark as won.
#pragma once

#include "game/levels/menu/screen.hpp"

namespace game {

class Credits : public Screen {
public:
    explicit Credits(Level& level) : Screen(level, "rm_credits") {}

    void Init() override;
    void PreOpen() override;
    void Open() override;
    void PreClose() override;
    void Close() override;
    bool Back() override;

    void Exit();  // as the quit button does

private:
    void CreditsPlayEnv(std::size_t index);
    void CreateScreen();
    void add_line(int number, float& y);
    void scroll();
    void leave();
    void hold_play(bool held);
    bool mark_won();

    bool init_complete_ = false;  // the lines have been built
    float heiht_all_ = 0;
    std::string current_room_;  // to return to; none in the menu
    bool open_ = false;         // from `Open` until the one time that they are left
};

}  // namespace game
