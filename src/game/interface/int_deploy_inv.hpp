// The close-up of an item that opens: lies over the room, and below the bar, so that other things can be tried on it.
#pragma once

#include "game/interface/widget.hpp"

#include <string>

namespace game {

class ItemView : public Widget {
public:
    ItemView(Level&, float z);

    void Show(const std::string& item);  // "inv_postcard" brings "deploy_inv_postcard"
    void Hide();
    bool IsOnScreen() const { return !show_obj_.empty(); }  // also while it fades
    const std::string& GetCurrentName() const { return show_obj_; }

private:
    void fade(float from, float to, void (ItemView::*end)());
    void shown();
    void hidden();

    std::string show_obj_;
    bool leaving_ = false;
};

}  // namespace game
