// A sheet of paper with a few words that a press puts away: the next goal of the story, or a word of help.
#pragma once

#include "game/interface/widget.hpp"

#include <deque>
#include <functional>
#include <string>

namespace game {

class Notice : public Widget {
public:
    Notice(Level&, float z);

    // One at a time; others wait until it has been put away. The header is a text id and may be empty.
    void Show(const std::string& header, const std::string& text, std::function<void()> end = {});
    bool shown() const { return !sheets_.empty(); }

private:
    struct Sheet {
        std::string header, text;
        std::function<void()> end;
    };
    void unfold();
    void put_away();

    std::deque<Sheet> sheets_;
};

}  // namespace game
