// The system dialogs of a level, opened and closed by name. A new dialog is a class and a row in dialogs.cpp; a new
// message box is a row in message_box.cpp and a text.
#pragma once

#include "game/dialogs/dialog.hpp"

#include <map>
#include <memory>
#include <string>

namespace game {

class Dialogs {
public:
    explicit Dialogs(Level& level) : level_(level) {}

    //   "common" with a box type     "options" with "menu" or "game"       "togglescreen" with "wide" or "full"
    //   "profile"                    "addprofile" with "new" or "add"      "playchoice"
    //   "gamemode" with "newgame" or "options"                             "gamemode_custom"
    void DialogWindowShow(const std::string& dialog, const std::string& param = {});
    void DialogWindowHide(const std::string& dialog);
    void ButtonMouseDown(const std::string& dialog, const std::string& button, const std::string& param = {});
    void button_click_sound();
    bool shown(const std::string& dialog) const;

    // Made when it is first asked for. Null when there is no such dialog.
    Dialog* find(const std::string& dialog);
    template <class D> D& get() { return static_cast<D&>(*find(D::id)); }

private:
    Level& level_;
    std::map<std::string, std::unique_ptr<Dialog>> made_;
};

}  // namespace game
