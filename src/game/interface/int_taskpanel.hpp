// The panel at the bottom of a hidden-object scene: what is still to find, the flourish of a find, and what a hint
// shows.
#pragma once

#include "game/interface/widget.hpp"

#include <string>
#include <string_view>
#include <vector>

namespace game {

struct Event_DialogHo_Show {
    std::string ho_name = {};  // "" is the room on screen
};
struct Event_HoHint_NoObjects {};
struct Command_TaskPanel_DecreaseZ {};
struct Command_TaskPanel_IncreaseZ {};

struct Task {
    std::string name;  // on the panel it is the text id, "tsk_sparoom_brush"
    int count = 1;
    bool marked = false;                              // something has to be done before it can be found
    std::vector<std::vector<std::string>> hint = {};  // the first group of which anything takes input is shown
    std::string behind = {};  // what the hint only leads to: while that takes no input, it would lead nowhere
};

struct FindLook {
    bool animation = true, sound = true;
};

class TaskPanel : public Widget {
public:
    TaskPanel(Level&, float z);

    void Show(std::vector<Task>);
    void Hide();
    // When the last find has faded, Event_DialogHo_Show is sent with `room`.
    void CompleteTask(const std::string& room, const std::string& task_id, const std::string& object, FindLook = {});
    void SetTaskMark(std::string_view task_id, bool marked);
    void ShowHoHint();

    // A scene shows a panel of its own in place of the words, and takes it back.
    void HideTextPanel(std::string_view own);
    void ShowTextPanel(std::string_view own);

    bool shown() const { return shown_; }
    int left(std::string_view task_id) const;

    std::string choose;  // the pair of which one half lies open: a hint shows only the other half

private:
    struct Line : Task {
        int fading = 0;  // finds that are counted, but still seen
    };
    std::size_t index(std::string_view task_id) const;
    void SetTask(std::size_t line);
    void CompleteTaskAnim(const std::string& object, std::size_t line, bool sound, engine::End);
    void slide(float from, float to, engine::Curve, engine::End);
    std::vector<std::string> clickable(const Task&) const;

    std::vector<Line> lines_;
    bool shown_ = false;
    unsigned showings_ = 0;  // a find may still fade when the next list is up
};

}  // namespace game
