/*
 * Keeps the name of the open task in the common progress record and lets the dialog and the button
 * follow it. The record holds "none" when no task is open, which current() turns into an empty
 * string for its callers.
 */
#include "game/levels/common/key_tasks.hpp"

#include "game/interface/int_button_task.hpp"
#include "game/interface/int_dialog_task.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
const std::string none = "none";
}

void KeyTasks::KeyTaskAdd(const std::string& task, std::function<void()> end) {
    level_.progress.common().task_current = task;
    KeyUpdate();
    level_.interface.get<TaskDialog>().Show({task, "new_task", std::move(end)});
}

void KeyTasks::KeyTaskDone(bool tell) {
    // This comes before the record is overwritten, because current() reads the finished task's
    // name from there.
    if (tell && !current().empty()) level_.interface.get<TaskDialog>().Show({current(), "done_task"});
    level_.progress.common().task_current = none;
    KeyUpdate();
}

void KeyTasks::KeyUpdate() { level_.interface.get<TaskButton>().Update(current()); }

std::string KeyTasks::current() const {
    const std::string& task = level_.progress.common().task_current;
    return task == none ? "" : task;
}

}  // namespace game
