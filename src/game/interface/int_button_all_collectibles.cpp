/*
 * Slides a tab at the right edge between three places, closed, open and out of the way, and moves
 * three counters along with its opening and closing. A press opens the fan; once it stands open a
 * timer starts, which ends in BtnAllCollectiblesClose, so that tab and counters leave together.
 * The state changes when a move begins, not when it ends, and the counters read it to decide
 * whether they belong to the fan.
 */
#include "game/interface/int_button_all_collectibles.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/int_button_collectibles.hpp"
#include "game/levels/common/collectibles.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr int DIRECTION = 1;
// A greater x lies further out: 664 is open, 1015 closed, and 1060 is where the tab goes to make
// way.
constexpr float MOVE_ANIM_POS_X_BEG = 1015, MOVE_ANIM_POS_X_END = 664, MOVE_ANIM_POS_X_HIDE = 1060;
constexpr float MOVE_ANIM_TIME = .6f, MOVE_ANIM_TIME_HIDE = .1f;
constexpr double open_time = 3;

constexpr const char *group = "obj_int_button_all_collectibles_root", *body = "obj_int_button_all_collectibles",
                     *timer = "tmr_int_button_all_collectibles_hide";
}  // namespace

BonusTab::BonusTab(Level& level, float z)
    : Widget(level, "int_button_all_collectibles", z, Seen::InPlay, Notch::ShrinksAndCrops),
      place_(keep_at_edge(engine_, group, {.x = 0, .direction = DIRECTION})) {
    scene_[body].x = MOVE_ANIM_POS_X_BEG;
    const auto hover = [this](bool over) { hold(over); };
    make_button(engine_, {.area = "obj_int_button_all_collectibles_button",
                          .glow = "spr_int_button_all_collectibles_focus",
                          .press = [this] { state_.open ? BtnAllCollectiblesClose() : BtnAllCollectiblesOpen(); },
                          .hover = hover});
    make_button(engine_, {.area = "obj_int_button_all_collectibles_panel", .cursor = CURSOR_DEFAULT, .hover = hover});
}

void BonusTab::BtnAllCollectiblesOpen() {
    Open();
    const Collectibles& found = level_.service<Collectibles>();
    // With true a counter starts no countdown of its own; the timer of the tab takes it away.
    level_.interface.get<JarCounter>().Show(found.CollectiblesGetDoneItems(), true);
    level_.interface.get<PieceCounter>().Show(found.Collectibles2GetDoneItems(), true);
    level_.interface.get<MorphCounter>().Show(found.MorphGetDoneItems(), true);
}

void BonusTab::BtnAllCollectiblesClose() {
    Close();
    level_.interface.get<JarCounter>().Hide();
    level_.interface.get<PieceCounter>().Hide();
    level_.interface.get<MorphCounter>().Hide();
}

// Closes the counters too, not just the tab. A counter also calls this to shut the fan once its
// board has opened.
void BonusTab::close_after(double seconds) {
    motion_.timer(timer, seconds, [this] { BtnAllCollectiblesClose(); });
}

void BonusTab::hold(bool held) { motion_.pause(timer, held); }

void BonusTab::slide(float x, float seconds, engine::Curve curve, engine::End end) {
    // Starts from where the body is now, so a move that breaks off another one goes on without a
    // jump.
    motion_.tween(body, engine::X, {{0, 0, scene_[body].x}, {seconds, curve, x}}, {.end = std::move(end)});
}

void BonusTab::Show() {
    state_.show = scene_[group].visible = true;
    slide(MOVE_ANIM_POS_X_BEG, MOVE_ANIM_TIME_HIDE, engine::SlowStart, [this] { scene_[group].input = true; });
}

void BonusTab::Hide() {
    state_.show = scene_[group].input = false;
    // Input ends at once, but the group stays visible until it has slid out.
    slide(MOVE_ANIM_POS_X_HIDE, MOVE_ANIM_TIME_HIDE, engine::SlowStart, [this] { scene_[group].visible = false; });
}

void BonusTab::Open() {
    state_.open = true;
    motion_.stop(timer);
    scene_[group].input = false;
    // The 3 seconds count from the end of the slide, so an untouched fan begins to close about 3.6
    // seconds after the press.
    slide(MOVE_ANIM_POS_X_END, MOVE_ANIM_TIME, engine::SlowEnd, [this] {
        scene_[group].input = true;
        close_after(open_time);
    });
}

void BonusTab::Close() {
    state_.open = false;
    // A press can close the fan before its time; the countdown must not close it once more.
    motion_.stop(timer);
    scene_[group].input = false;
    slide(MOVE_ANIM_POS_X_BEG, MOVE_ANIM_TIME, engine::SlowStart, [this] { scene_[group].input = true; });
}

}  // namespace game
