/*
 * Opens a box that announces a search task, with the clock paused and the items locked while the
 * box moves, and starts the search once it has closed. ShowAnim fills in the texts and picture but
 * stores the task only when the opening tween ends. HideAnim accepts one press after that, and
 * hidden() does the handover: it passes the task's event to the progress, clears the game flag and
 * calls StartMorhpTask.
 */
#include "game/interface/int_dialog_secret.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_morph_secret.hpp"
#include "game/interface/int_timer_secret.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/secret/secret_search.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <utility>

namespace game {

using engine::SlowEnd;
using engine::SlowStart;

namespace {
constexpr float SHOW_ANIM_TIME = .6f;
constexpr const char *container = "obj_int_dialog_secret_impl_root", *box = "obj_int_dialog_secret_root";
}  // namespace

SecretDialog::SecretDialog(Level& level, float z)
    : Widget(level, "int_dialog_secret", z, Seen::InPlay, Notch::Ignored) {
    const auto close = [this] { HideAnim(); };
    make_button(engine_, {"obj_int_dialog_secret_button", "spr_int_dialog_secret_button_focus", close});
    level.bind(scene_[container], close, CURSOR_DOWN);
    level.bind(scene_["obj_int_dialog_secret_focus"], close, CURSOR_LOUPE);
}

// Visibility is dropped only in hidden(), so this stays true through the closing animation too.
bool SecretDialog::shown() const { return scene_[container].visible; }

void SecretDialog::ShowAnim(const std::string& task) {
    if (shown()) return;  // a location that opens beneath it asks once more
    scene_["txt_int_dialog_secret_1"].params[0] = engine_.texts.find("str_task_secret_" + task);
    scene_["txt_int_dialog_secret_2"].text =
        task == secret::last_task ? "str_int_dialog_secret_one" : "str_int_dialog_secret_all";
    scene_["spr_int_dialog_secret_dialog"].picture = "assets/interface/resources/dialog_secret/" + task;
    engine::Object& all = scene_[container];
    all.active = all.visible = all.input = true;
    level_.interface.get<SecretClock>().PauseTimer();
    level_.audio.PlayAudio(Audio::Sfx, "aud_new_task");
    level_.items.Lock(true);
    level_.interface.get<SecretCounter>().Hide();
    root().alpha = 0;
    // The fade waits out the first .3 s while the box already grows. Closing mirrors it: clear at
    // .3 s, shrunk at .6 s.
    motion_.tween(name, engine::Alpha, {{0, 0, 0}, {SHOW_ANIM_TIME / 2, 0, 0}, {SHOW_ANIM_TIME, SlowEnd, 1}});
    motion_.tween(box, engine::Scale, {{0, 0, 0, 0}, {SHOW_ANIM_TIME, SlowEnd, 1, 1}}, {.end = [this, task] {
                      task_ = task;
                      level_.items.Lock(false);
                  }});
}

void SecretDialog::HideAnim() {
    // task_ is empty until the box is fully open, and input is off from the first accepted press,
    // so each opening closes once.
    if (task_.empty() || !scene_[container].input) return;  // the lock alone is no guard: anybody may lift it
    scene_[container].input = false;
    level_.items.Lock(true);
    motion_.tween(name, engine::Alpha, {{0, 0, 1}, {SHOW_ANIM_TIME / 2, SlowStart, 0}});
    motion_.tween(box, engine::Scale, {{0, 0, 1, 1}, {SHOW_ANIM_TIME, SlowStart, 0, 0}}, {.end = [this] { hidden(); }});
}

void SecretDialog::hidden() {
    level_.items.Lock(false);
    // Visibility and task_ are both cleared before StartMorhpTask, so a ShowAnim that follows from
    // it is not turned away as already shown.
    scene_[container].active = scene_[container].visible = false;
    level_.progress.SetEventStart(secret::event_of(std::exchange(task_, "")));
    level_.app.record.secret.game = false;
    level_.service<SecretSearch>().StartMorhpTask();
}

}  // namespace game
