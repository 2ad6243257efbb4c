// Shows dialogs to whom the platform asks for them by name, and the phone layer's message boxes one after the other.
#pragma once

#include "engine/messages.hpp"
#include "game/platform/platform.hpp"

#include <deque>
#include <string>

namespace game {

class Level;

// At every start of a level.
void start_port(Level&);

class PortDialog {
public:
    explicit PortDialog(Level&);

    void Show(const std::string& box_or_dialog);        // a name that is neither shows nothing
    void show_box(const std::string& box);              // at once, in place of the one that is up
    void box_closed();                                  // the next one that waits comes up
    void question_asked() { system_is_show_ = false; }  // in the box's place; what waits goes on waiting
    void SetData(const std::string& dialog, Configuration data);
    void JustInit();                        // from now on the answers to a sign-in are heard
    void Destroy() { signed_in_.reset(); }  // and now no longer

    // The layer itself is an empty sheet over everything. Only the platform lays it there; a press takes it away.
    void EventAnimEnd(const std::string& event);  // "show" or "hide"
    void Hide();
    void MouseDown() { Hide(); }

    bool system_is_show() const { return system_is_show_; }
    const std::deque<std::string>& system_dialog_queue() const { return queue_; }

private:
    Level& level_;
    std::deque<std::string> queue_;
    bool system_is_show_ = false;  // also while the next one is about to
    bool initialized_ = false;
    engine::Messages::Subscription signed_in_;
};

}  // namespace game
