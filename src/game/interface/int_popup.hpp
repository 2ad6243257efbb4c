// Names what the pointer rests on, in a small box that pops up after a moment and stays within the screen.
#pragma once

#include "game/interface/widget.hpp"

#include <array>

namespace game {

class Tooltip : public Widget {
public:
    using Params = std::array<std::string, 5>;

    Tooltip(Level&, float z);

    // Names of items and places (ids with "inv_" or "pop_") stand above the bar, and go by themselves after 2 s.
    void Show(const std::string& text_id, const Params& = {});
    void Hide();
    std::string shown() const;  // its text id, or ""

    void ShowPopUp();                              // the tooltip on screen goes after 2 s
    void ShowPopUpHO(const std::string& text_id);  // shows one that does
    void HideTimed();                              // only such a one; for a change of room or zone

private:
    void pop_up(const std::string& text_id, const Params&);
    engine::Point beside(engine::Point cursor, engine::Point size) const;

    bool ishide_ = true, active_popup_ = false;
};

}  // namespace game
