/*
 * Slides earned achievements in from the left edge one at a time and out again. An earned event
 * reaches ShowAchievements, which shows the id at once or puts it in waiting_ behind the current
 * one. From there Show, stay, Hide and gone follow one another through the ends of tweens and one
 * named timer, and gone takes the next id from the queue. CURRENT_ACHIEV is set from Show until
 * gone, so the popup still counts as busy while it slides out.
 */
#include "game/interface/int_achievements.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/levels/common/achievements.hpp"
#include "game/levels/common/awards.hpp"
#include "game/levels/common/boards.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
constexpr int DIRECTION = -1;
constexpr float MOVE_ANIM_POS_X_BEG = -185, MOVE_ANIM_POS_X_END = 202, MOVE_ANIM_TIME = .6f;
constexpr double stay_time = 3;

constexpr const char *group = "obj_int_achievements_root", *panel = "obj_int_achievements",
                     *button = "obj_int_achievements_button", *sparks = "pfx_int_achievements_anim",
                     *timer = "tmr_int_achievements_hide";
}  // namespace

AchievementPopup::AchievementPopup(Level& level, float z)
    : Widget(level, "int_achievements", z, Seen::InPlay, Notch::Ignored),
      place_(keep_at_edge(engine_, group, {.x = 0, .direction = DIRECTION})) {
    stands_with_play(name);
    scene_[panel].x = MOVE_ANIM_POS_X_BEG;
    const auto longer = [this](bool wanted) {
        // Only a running countdown is replaced, by one of 6 seconds. While the panel slides no
        // timer runs, and starting one there would hide it too early.
        if (wanted && motion_.playing(timer)) stay(2 * stay_time);
    };
    make_button(engine_, {.area = button, .press = [this] { go_to_board(); }, .hover = longer});
    scene_["spr_int_achievements_back"][engine::Pointing::Press] = [longer] { longer(true); };
    on<Event_Achievement_Earned>([this](const auto& earned) { ShowAchievements(earned.name); });
}

void AchievementPopup::ShowAchievements(const std::string& id) {
    if (CURRENT_ACHIEV.empty()) Show(id);
    else waiting_.push_back(id);
}

void AchievementPopup::Show(const std::string& id) {
    engine::Object& all = scene_[group];
    all.active = all.visible = all.input = true;
    scene_[button].input = false;
    // A countdown left from the achievement before would otherwise hide this one during its slide.
    motion_.stop(timer);

    CURRENT_ACHIEV = id;
    scene_["txt_int_achievements_achiev_name"].text = "str_achievements_name_" + id;
    const Award* award = std::ranges::find(awards, id, &Award::id);
    // An id that is not among the awards leaves the icon empty.
    scene_["spr_int_achievements_icon"].picture =
        award == std::end(awards) ? "" : scene_["spr_int_achievements_" + std::string(award->icon)].picture;

    const float x = scene_[panel].x;
    // The way back takes time in proportion to its length. From -185 it takes 0 seconds and the
    // panel comes straight in; from 202 it takes 387 * .6 / 387 = .6, so the new one stands at 1.2
    // seconds.
    const float back = std::abs(MOVE_ANIM_POS_X_BEG - x) * MOVE_ANIM_TIME / (MOVE_ANIM_POS_X_END - MOVE_ANIM_POS_X_BEG);
    motion_.tween(panel, engine::X,
                  {{0, engine::SlowEnd, x},
                   {back, engine::SlowEnd, MOVE_ANIM_POS_X_BEG},
                   {back + MOVE_ANIM_TIME, engine::SlowEnd, MOVE_ANIM_POS_X_END}},
                  {.end = [this] {
                      scene_[button].input = scene_[sparks].active = true;
                      stay(stay_time);
                  }});
}

void AchievementPopup::stay(double seconds) {
    motion_.timer(timer, seconds, [this] { Hide(); });
}

// The board shows those that still wait.
void AchievementPopup::go_to_board() {
    if (!open_board(level_, "rm_achievements")) return;
    // Emptied before the popup leaves, so that gone finds nothing more to show.
    waiting_.clear();
    stay(.01);
}

void AchievementPopup::Hide() {
    scene_[button].input = false;
    motion_.stop(timer);
    motion_.tween(panel, engine::X, {{0, 0, scene_[panel].x}, {MOVE_ANIM_TIME, engine::SlowStart, MOVE_ANIM_POS_X_BEG}},
                  {.end = [this] { gone(); }});
}

void AchievementPopup::gone() {
    engine::Object& all = scene_[group];
    all.active = all.visible = all.input = scene_[sparks].active = false;
    CURRENT_ACHIEV.clear();
    if (waiting_.empty()) return;
    Show(waiting_.front());
    // Show works on a reference to the front element, so that may go only after the call.
    waiting_.pop_front();
}

}  // namespace game
