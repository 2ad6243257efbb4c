// One short text in a framed box over the play, which a press puts away.
#pragma once

#include "game/interface/widget.hpp"

namespace game {

class MessageDialog : public Widget {
public:
    MessageDialog(Level&, float z);

    // Takes the place of a text on screen.
    void Show(const std::string& text_id, engine::Point at = {512, 384});
    void Hide();
    // Until the next Hide the rest of the screen is dimmed: for a text that explains it. Call it before Show.
    void catch_focus();
    bool shown() const { return root().input; }
};

}  // namespace game
