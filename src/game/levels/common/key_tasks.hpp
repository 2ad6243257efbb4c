// The goal that the story has set for now: announced once, kept in the record, and shown again by the task button.
#pragma once

#include <functional>
#include <string>

namespace game {

class Level;

class KeyTasks {
public:
    explicit KeyTasks(Level& level) : level_(level) {}

    // The words are those of "str_dialog_task_<task>". `end` runs when the player has put them away.
    void KeyTaskAdd(const std::string& task, std::function<void()> end = {});
    void KeyTaskDone(bool tell = false);
    void KeyUpdate();  // the button follows the record

    std::string current() const;  // "" when none is open

private:
    Level& level_;
};

}  // namespace game
