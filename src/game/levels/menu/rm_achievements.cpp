/*
 * Shows each award by two sprites laid out in the scene, of which one is visible at rest. Update()
 * compares what has been earned with what has already been revealed here, and crossfades the
 * difference.
 */
#include "game/levels/menu/rm_achievements.hpp"

#include "game/levels/common/awards.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/menu/hover_window.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr float reveal_time = .3f;
constexpr HoverWindow window = {
    "achievements_window", "txt_achievements_window_title", "txt_achievements_window", {210, 125}, {334, 260}};

std::string earned_look(const Award& award) { return "spr_achievements_" + std::string(award.suffix); }
std::string unearned_look(const Award& award) { return "spr_achievements_" + std::string(GetObjectName(award.suffix)); }
}  // namespace

void AchievementsBoard::Init() {
    for (const Award& award : awards) {
        scene_[earned_look(award)].input = true;  // also while it cannot be seen
        // Bound to the earned look alone; as that takes input even at alpha 0, the window also
        // tells of awards still to be won.
        window.bind(engine_, earned_look(award), "pop_achievements_" + std::string(award.suffix),
                    "str_achievements_description_" + std::string(award.id));
    }
    bind_button("obj_achievements_btn_exit", "spr_achievements_btn_exit_focus", [this] { Hide(); });
}

void AchievementsBoard::Update() {
    if (in_play()) level_.items.Lock(false);
    for (const Award& award : awards) {
        const std::string id(award.id);
        // An award that is done but not yet revealed starts with the unearned look and goes on to
        // the fade; the other two cases are settled at once.
        const bool done = app_.record.achievements.done.contains(id), shown = done && revealed(id);
        set_look(earned_look(award), shown);
        set_look(unearned_look(award), !shown);
        if (!done || shown) continue;
        // Comes after set_look(), which would stop it. The award counts as revealed when the fade
        // has ended, so one cut short is shown again at the next opening.
        motion_.tween(earned_look(award), engine::Alpha, {{0, 0, 0}, {reveal_time, engine::SlowStart, 1}},
                      {.end = [this, id] { set_revealed(id); }});
        motion_.tween(unearned_look(award), engine::Alpha, {{0, 0, 1}, {reveal_time, engine::SlowStart, 0}});
    }
}

}  // namespace game
