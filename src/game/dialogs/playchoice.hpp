// Go on or begin again: the main story, and beside it the bonus chapter once that is won.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class PlayChoiceDialog : public Dialog {
public:
    static constexpr const char* id = "playchoice";
    explicit PlayChoiceDialog(Level&);

    void Open(const std::string&) override;
    void ButtonMouseDown(const std::string& button, const std::string& type) override;

private:
    void Play(const std::string& type);
    void show_place(const std::string& type);
};

}  // namespace game
