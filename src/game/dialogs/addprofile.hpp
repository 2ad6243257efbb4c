// Asks for a new player's name, from the real keyboard or the one on the screen.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class AddProfileDialog : public Dialog {
public:
    static constexpr const char* id = "addprofile";
    explicit AddProfileDialog(Level&);

    void Open(const std::string& command) override;  // "add", or "new": there is nobody yet, and no way back
    void ButtonMouseDown(const std::string& button, const std::string&) override;
    void Close() override;

    bool is_fromdialogprofile = false;  // the list lies below, and has to show the new name

private:
    void Down();
    void ButtonTap(const std::string& key, std::string word);
    void show_caret();
    void leave();

    bool needed_ = false;
};

}  // namespace game
