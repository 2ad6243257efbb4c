/*
 * Keeps the current task's text and shows it in the task dialog at a press. Update() sets the text
 * and, with it, whether the button takes input.
 */
#include "game/interface/int_button_task.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_dialog_task.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace game {

TaskButton::TaskButton(Level& level, float z) : Widget(level, "int_button_task", z, Seen::InPlay, Notch::Ignored) {
    // The button hangs on an object of the inventory bar, which therefore has to exist by now.
    scene_.attach(name, "obj_int_inventory_task");
    make_button(engine_,
                {.area = "obj_int_button_task", .glow = "spr_int_button_task_focus", .press = [this] { MouseDown(); }});
    // It starts without a task: no input, and the sign at a quarter of its opacity.
    Update("");
}

void TaskButton::Update(const std::string& task) {
    task_current_ = task;
    root().input = !task.empty();
    scene_["spr_int_button_task_sign"].alpha = task.empty() ? .25f : 1;
}

void TaskButton::MouseDown() {
    TaskDialog& dialog = level_.interface.get<TaskDialog>();
    // A press while the dialog is open closes it.
    if (dialog.shown()) return dialog.Hide();
    if (level_.app.platform.inDevices()) level_.app.platform.analytics(18);
    dialog.Show({task_current_, "current_task"});
}

}  // namespace game
