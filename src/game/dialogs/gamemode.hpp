// How much help the game gives: one of four modes, and the switches of the fourth.
#pragma once

#include "game/dialogs/dialog.hpp"
#include "game/interface/controls.hpp"

#include <deque>

namespace game {

class GameModeDialog : public Dialog {
public:
    static constexpr const char* id = "gamemode";
    explicit GameModeDialog(Level&);

    void Open(const std::string& sender_name) override;  // "newgame" or "options"
    void ButtonMouseDown(const std::string& button, const std::string& mode) override;
    void Close() override { Close(""); }

private:
    void CheckDown(int mode);  // changes nothing but the mark
    void Close(const std::string& button);

    int marked_ = 0;
};

class CustomModeDialog : public Dialog {
public:
    static constexpr const char* id = "gamemode_custom";
    explicit CustomModeDialog(Level&);

    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string& button, const std::string& key) override;
    void Close() override;

private:
    void show();

    std::deque<Slider> sliders_;
};

}  // namespace game
