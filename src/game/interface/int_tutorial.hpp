// One page of the tutorial: its text, three answers, and arrows that bob toward what it speaks of.
#pragma once

#include "game/interface/tutorial_page.hpp"
#include "game/interface/widget.hpp"

#include <span>

namespace game {

struct Event_Tutorial_Click {
    enum Button { Yes, No, SkipAll, Empty } button_id;  // Empty: anywhere beside the buttons
};

class TutorialBox : public Widget {
public:
    TutorialBox(Level&, float z);

    // A page on screen gives way first; of several that wait for it, the last one comes. A forced page counts as
    // shown at once, and is dropped when there is another. Only a blocking page keeps presses from the play.
    void TutorialShow(const std::string& text_id, bool block = false, engine::Point at = {512, 384},
                      std::span<const TutorialArrow> = {}, bool force = false);
    void TutorialHide(bool force = false);
    void withdraw(const std::string& text_id);  // what it speaks of has gone from the screen
    void offer_skip_all(bool offered);

    bool IsActive() const { return state_ != Closed; }
    bool waiting() const;      // another page is to come
    std::string text() const;  // the id on screen, or ""
    // For the back key: answers "yes" where a page waits for its answer, and says whether one did.
    bool GetTutorialActive();

private:
    void Show(const std::string& text_id, bool block, engine::Point at, std::span<const TutorialArrow>);
    void Hide();
    void MouseDown(Event_Tutorial_Click::Button);
    void pressed_anywhere();
    void show_end();
    void hide_end();
    void ArrowShow(const std::string& arrow, const TutorialArrow&);
    void ArrowHide(const std::string& arrow);

    enum { Closed, Showing, Shown, Closing } state_ = Closed;
    std::string next_;
    bool blocks_ = false;
    std::size_t arrows_ = 0;
};

}  // namespace game
