/*
 * Shows the standing of a secret room run by switching ready-made pictures on and off through
 * their alpha. The task lights follow the level's progress, the badges follow the earned and lost
 * sets in the application's record. Both update methods only draw what is stored there, so they
 * have to be called after a change; miss() sees to that itself. Showing and hiding share one slide
 * between two heights.
 */
#include "game/interface/int_taskpanel_secret.hpp"

#include "game/levels/common/captions.hpp"
#include "game/levels/common/secret/run.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
constexpr float MOVE_ANIM_TIME = .6f, MOVE_ANIM_POS_Y_TOP = 714, MOVE_ANIM_POS_Y_BOT = 888;
const std::string sprite = "spr_int_taskpanel_secret_";
}  // namespace

SecretPanel::SecretPanel(Level& level, float z)
    : Widget(level, "int_taskpanel_secret", z, Seen::InPlay, Notch::Ignored) {
    root().y = MOVE_ANIM_POS_Y_TOP;
    for (const secret::Badge& badge : secret::badges) {
        const std::string id = badge.id;
        const auto explain = [this, id] { level_.captions.ShowBbt("bbt_secretroom_achiev_info_" + id); };
        level.bind(scene_["obj_int_taskpanel_secret_clk_" + id], explain, CURSOR_LOUPE);
    }
}

void SecretPanel::UpdateProgressPanel() {
    int number = 0;
    for (const secret::Task& task : secret::tasks) {
        // The lights are numbered from 1 in the order of secret::tasks, and this method never
        // switches one off.
        engine::Object& bar = scene_[sprite + "progress_bar_" + std::to_string(++number)];
        if (level_.progress.IsEventDone(secret::event_of(task.name))) bar.alpha = 1;
    }
}

void SecretPanel::UpdateAchievpanel() {
    const SecretRecord& record = level_.app.record.secret;
    for (const secret::Badge& badge : secret::badges) {
        // An earned badge stays earned even if it is in the lost set as well.
        const bool earned = record.achiev.contains(badge.id), missed = !earned && record.lost.contains(badge.id);
        for (const auto& [look, seen] :
             {std::pair{"", !missed}, {"_done", earned}, {"_light", earned}, {"_off", missed}})
            scene_[sprite + badge.id + look].alpha = seen ? 1 : 0;
    }
}

void SecretPanel::miss(const std::string& badge) {
    // The clock calls this every second once a limit has passed; only the first insertion redraws.
    if (level_.app.record.secret.lost.insert(badge).second) UpdateAchievpanel();
}

void SecretPanel::ShowAnim(engine::End end) { slide(MOVE_ANIM_POS_Y_TOP, engine::SlowEnd, std::move(end)); }
void SecretPanel::HideAnim(engine::End end) { slide(MOVE_ANIM_POS_Y_BOT, engine::SlowStart, std::move(end)); }

void SecretPanel::slide(float to, engine::Curve curve, engine::End end) {
    // Starting from the present height lets a slide be turned round halfway without a jump.
    motion_.tween(name, engine::Y, {{0, 0, root().y}, {MOVE_ANIM_TIME, curve, to}}, {.end = std::move(end)});
}

}  // namespace game
