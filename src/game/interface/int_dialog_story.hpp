// Tells a story page by page below a picture. It never turns or closes by itself: its buttons only call back.
#pragma once

#include "game/interface/delayed_skip.hpp"
#include "game/interface/widget.hpp"

namespace game {

class StoryDialog : public Widget {
public:
    StoryDialog(Level&, float z);

    // The first page for a picture opens the dialog; a later one changes nothing but the text.
    void Show(const std::string& text_id, const std::string& object, std::function<void()> click = {},
              std::function<void()> skip = {}, float skip_time = 0);
    void Hide();
    void ContinueClick();
    void SkipClick();

private:
    void turn_page(const std::string& text_id);
    void enable_continue(bool);
    void put_away();

    DelayedSkip skip_;
    engine::Messages::Subscription edge_;
    std::string object_current_;
    std::function<void()> click_func_, skip_func_;
    bool closing_ = false, skipped_ = false;
};

}  // namespace game
