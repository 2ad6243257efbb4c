// Shows the phone layer's dialogs by name, and its message boxes one after the other.
#pragma once

#include <deque>

#include <string>

namespace game {

class Level;

// At every start of a level.
void start_port(Level&);

class PortDialog {
public:
    explicit PortDialog(Level& level) : level_(level) {}

    void Show(const std::string& box_or_dialog);  // a name that is neither shows nothing
    void box_closed();                            // the next one that waits comes up

    bool system_is_show() const { return system_is_show_; }
    const std::deque<std::string>& system_dialog_queue() const { return queue_; }

private:
    Level& level_;
    std::deque<std::string> queue_;
    bool system_is_show_ = false;  // also while the next one is about to
};

}  // namespace game
