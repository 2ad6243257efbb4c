// The book of notes on the story's people: a bookmark for each, with pages that fill as the story goes on.
#pragma once

#include "game/interface/widget.hpp"

#include <set>
#include <string>

namespace game {

// Unlocks a note, once; the level need not have the book. The state of the progress entry "diary_order" lists the
// notes in the order of their adding, one a line.
void AddNoteDiary(Level&, const std::string& note);

class Diary : public Widget {
public:
    Diary(Level&, float z);

    void DiaryShow() { show ? Hide() : Show(); }
    void DiaryHide() {
        if (show) Hide();
    }
    void Show();
    void Hide();

    bool show = false;  // changes at the end of a fade

private:
    void refresh();
    void open_bookmark(int bookmark);
    void select_tab();
    void show_page();
    bool page_has_notes(int page) const;

    std::set<std::string> unlocked_;  // as of the last opening
    int bookmark_ = 0, page_ = 1;     // both count from 1; no bookmark before the first opening
};

}  // namespace game
