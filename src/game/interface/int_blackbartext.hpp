// One remark at a time, in a dark bar at the top of the screen. It stays until it is pressed, another takes its place,
// a film begins, or what it speaks of is no longer there to be seen; once it could be read, a press anywhere ends it
// too.
#pragma once

#include "game/interface/widget.hpp"

#include <string>
#include <vector>

namespace game {

class CaptionBar : public Widget {
public:
    CaptionBar(Level&, float z);

    // Takes the place of a caption on screen once that has faded out; of several in that time, the last one wins.
    // `about` is the object that it asks something for: with that, the remark goes.
    void Show(const std::string& text_id, std::vector<std::string> params = {}, const std::string& about = {});
    void Hide();
    std::string shown() const { return already_shown_ ? text_ : ""; }

    std::function<void(const std::string& text_id)> ShowExtended;  // hears of each caption just before it fades in

private:
    void show_caption();
    void fade_out();
    void pressed_anywhere();
    void watch();
    std::vector<std::string> places() const;

    bool already_shown_ = false;  // while it fades out, another one is to follow
    std::string text_, about_;
    std::vector<std::string> params_;
    std::vector<std::string> said_in_;
    bool said_on_the_way_ = false;
};

}  // namespace game
