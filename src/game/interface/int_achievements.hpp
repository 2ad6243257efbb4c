// Tells of an achievement that has just been earned, from the left edge. A press on it leads to their board.
#pragma once

#include "game/interface/widget.hpp"

#include <deque>

namespace game {

class AchievementPopup : public Widget {
public:
    AchievementPopup(Level&, float z);

    void ShowAchievements(const std::string& id);  // after those that were earned before it have had their time
    void Show(const std::string& id);              // at once, in place of what is there
    void Hide();
    const std::string& shown() const { return CURRENT_ACHIEV; }  // "" for none

private:
    void stay(double seconds);
    void go_to_board();
    void gone();

    engine::Messages::Subscription place_;
    std::string CURRENT_ACHIEV;
    std::deque<std::string> waiting_;
};

}  // namespace game
