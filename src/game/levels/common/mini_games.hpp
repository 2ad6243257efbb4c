// Which mini-game is open: swaps the hint button for info, reset and skip, and answers those three.
#pragma once

#include <string>

namespace game {

class Level;

class MiniGames {
public:
    explicit MiniGames(Level& level) : level_(level) {}

    // The name is that of the win event without "win_"; when not given, the room on screen tells it.
    // True when this began the mini-game.
    bool MiniGameShow(std::string name = {});
    // Keeps the skip recharge for the next visit. True when one was left that is begun and not won; so a mini-game
    // that is being won calls this before it marks its event.
    bool MiniGameHide(std::string name = {});
    const std::string& GetCurrentMgName() const { return current_; }  // "" when none is open

    void ButtonInfo_Click();
    void ButtonReset_Click();
    void ButtonSkip_Click(bool skip_ready);

private:
    std::string or_room(std::string name) const;
    std::string target() const;
    std::string rules_of(const std::string& name) const;
    void swap_buttons(bool playing);

    Level& level_;
    std::string current_;
};

}  // namespace game
