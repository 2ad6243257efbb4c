// The list of players: choose one, add one, delete one.
#pragma once

#include "game/dialogs/dialog.hpp"

namespace game {

class ProfileDialog : public Dialog {
public:
    static constexpr const char* id = "profile";
    static constexpr std::size_t profiles_count = 8;
    explicit ProfileDialog(Level&);

    void Open(const std::string& = {}) override;  // also brings the list up to date
    void ButtonMouseDown(const std::string& button, const std::string& row) override;
    void DelProfile();  // the marked one, after the player has been asked

private:
    void NameDown(std::size_t row, float lift);
    void OkDown();
    std::string marked() const;

    std::size_t current_ = 1;  // rows count from 1
};

}  // namespace game
