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
    // For a change of room: one that is still coming up was said about that change, and stays.
    void HideStale();
    std::string shown() const { return already_shown_ ? text_ : ""; }

    std::function<void(const std::string& text_id)> ShowExtended;  // hears of each caption just before it fades in

private:
    void show_caption();
    void fade_out();

    bool already_shown_ = false;  // while it fades out, another one is to follow
    std::string text_;
    std::vector<std::string> params_;
};

}  // namespace game
