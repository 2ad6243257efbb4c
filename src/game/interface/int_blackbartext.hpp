// One caption at a time, in a dark bar at the top of the screen.
#pragma once

#include "game/interface/widget.hpp"

#include <string>
#include <vector>

namespace game {

class CaptionBar : public Widget {
public:
    CaptionBar(Level&, float z);

    // Takes the place of a caption on screen once that has faded out; of several in that time, the last one wins.
    void Show(const std::string& text_id, std::vector<std::string> params = {});
    void Hide();
    std::string shown() const { return already_shown_ ? text_ : ""; }

private:
    void show_caption();
    void fade(float to, void (CaptionBar::*end)());
    void hidden();
    void ready();

    bool already_shown_ = false;
    bool waiting_ = false;  // another caption comes up when the old one has gone
    std::string text_;
    std::vector<std::string> params_;
};

}  // namespace game
