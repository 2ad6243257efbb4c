// The close-up of an item that opens: lies over the room, and below the bar, so that other things can be tried on it.
#pragma once

#include "game/interface/widget.hpp"

#include <map>
#include <string>

namespace game {

class ItemView : public Widget {
public:
    ItemView(Level&, float z);

    void Show(const std::string& item);  // "inv_postcard" brings "deploy_inv_postcard"
    void Hide();
    bool IsOnScreen() const { return !show_obj_.empty(); }  // also while it fades
    const std::string& GetCurrentName() const { return show_obj_; }

    // No item is opened over a mini-game: the player returns to the room that is named first for it ("mg_light").
    void PreviousLoc(const std::string& mini_game, const std::string& room) { previous_loc_.emplace(mini_game, room); }
    std::string CheckPreviousLoc(const std::string& mini_game) const;  // "" for none

private:
    void fade(float from, float to, void (ItemView::*end)());
    void shown();
    void hidden();

    std::string show_obj_;
    bool leaving_ = false;
    std::map<std::string, std::string> previous_loc_;
};

}  // namespace game
