/*
 * Slides a small counter in from beyond the left edge, writes the secret task's name and its tally
 * of finds on it, and slides it out again. Show reads the current task from the saved record,
 * hands it to SetTaskText and SetTaskCount, and builds the picture names from it. It leaves the
 * choice between coloured and grey icon to UpdateTaskIcon, which looks at the current room alone,
 * whereas the tally covers the whole task.
 */
#include "game/interface/int_morph_secret.hpp"

#include "game/interface/edge.hpp"
#include "game/interface/framed_box.hpp"
#include "game/interface/int_taskpanel_secret.hpp"
#include "game/levels/common/secret/run.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

#include <cmath>

namespace game {

namespace {
constexpr float MOVE_ANIM_POS_X_BEG = -188, MOVE_ANIM_POS_X_END = 183, MOVE_ANIM_TIME = .6f;
constexpr const char *anchor = "obj_int_morph_secret_root", *body = "obj_int_morph_secret";
constexpr const char *icon = "spr_int_morph_secret_icon", *grey_icon = "spr_int_morph_secret_icon_off";
constexpr engine::Point room_for_name{168, 46};
}  // namespace

SecretCounter::SecretCounter(Level& level, float z)
    : Widget(level, "int_morph_secret", z, Seen::InPlay, Notch::Ignored),
      place_(keep_at_edge(engine_, anchor, {.x = -43, .direction = -1})) {}

void SecretCounter::Show() {
    engine::Object& all = scene_[anchor];
    all.active = all.visible = all.input = true;
    const std::string task = level_.app.record.secret.curren_task;
    SetTaskText(task);
    SetTaskCount(task);
    scene_[icon].picture = "assets/interface/resources/morph_secret/" + task;
    scene_[grey_icon].picture = scene_[icon].picture + "_off";

    const float x = scene_[body].x;
    // The way back to the hidden place runs at the speed of the way in: from 183 it takes 371 * .6
    // / 371 = .6 s, and from -188 no time at all.
    const float back = std::abs(x - MOVE_ANIM_POS_X_BEG) * MOVE_ANIM_TIME / (MOVE_ANIM_POS_X_END - MOVE_ANIM_POS_X_BEG);
    motion_.tween(body, engine::X,
                  {{0, 0, x},
                   {back, engine::SlowEnd, MOVE_ANIM_POS_X_BEG},
                   {back + MOVE_ANIM_TIME, engine::SlowEnd, MOVE_ANIM_POS_X_END}});
    level_.interface.get<SecretPanel>().UpdateAchievpanel();
}

// Input goes off before the slide, so a counter on its way out takes no presses. It starts from
// where the body is now, to avoid a jump if it was still coming in.
void SecretCounter::Hide() {
    scene_[anchor].input = false;
    motion_.tween(body, engine::X, {{0, 0, scene_[body].x}, {MOVE_ANIM_TIME, engine::SlowStart, MOVE_ANIM_POS_X_BEG}});
}

void SecretCounter::SetTaskText(const std::string& task) {
    engine::Object& words = scene_["txt_int_morph_secret_task"];
    words.text = "str_task_secret_" + task;
    fit_text(engine_, words, room_for_name, 22);
}

void SecretCounter::SetTaskCount(const std::string& task) {
    const std::size_t total = secret::things(task).size(), left = secret::left(level_.app.record.secret, task).size();
    engine::Object& count = scene_["txt_int_morph_secret_counter"];
    // The text is a finished string and not an id like the task's name. With 12 things and 5 left
    // it reads "7 / 12".
    count.raw = true;
    count.text = std::to_string(total - left) + " / " + std::to_string(total);
}

void SecretCounter::UpdateTaskIcon(const std::string& task) {
    const bool none_here = secret::left(level_.app.record.secret, task, level_.room.GetCurrent()).empty();
    scene_[icon].alpha = none_here ? 0 : 1;
    scene_[grey_icon].alpha = none_here ? 1 : 0;
}

}  // namespace game
