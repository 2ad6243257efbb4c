/*
 * Slides a counter of finds in from the right edge and out again; one class does the work for
 * three collections that differ in their Look. After a find, announce either lets the counter join
 * the open fan or sends the tab away first. Show and Hide both move the body through slide, and a
 * counter that came alone sets its own timer to leave. When Hide has ended, the tab comes back if
 * it had made way.
 */
#include "game/interface/int_button_collectibles.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/int_button_all_collectibles.hpp"
#include "game/levels/common/boards.hpp"
#include "game/levels/common/collectibles.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr int DIRECTION = 1;
constexpr float MOVE_ANIM_TIME = .6f, MOUSE_OVER_ANIM_TIME = .3f;
constexpr double stay_time = 3, at_once = .01;
}  // namespace

// clang-format off
JarCounter::JarCounter(Level& level, float z)
    : CollectionCounter(level, z, {"collectibles", "txt_int_button_collectibles_button_count", jars.count, 1210, 859, "rm_collectibles"}) {}
PieceCounter::PieceCounter(Level& level, float z)
    : CollectionCounter(level, z, {"collectibles2", "txt_int_button_collectibles2_button_count", puzzle_pieces.count, 1210, 859, "rm_collectibles2"}) {}
// Without a board it gets no button and takes no press. It alone has a sound for its sliding.
MorphCounter::MorphCounter(Level& level, float z)
    : CollectionCounter(level, z, {"morph", "txt_int_button_morph_count", morphs.count, 994, 643, nullptr, "aud_clk_morphing2"}) {}
// clang-format on

CollectionCounter::CollectionCounter(Level& level, float z, const Look& look)
    : Widget(level, std::string("int_button_") + look.name, z, Seen::InPlay, Notch::ShrinksAndCrops),
      look_(look),
      body_("obj_" + name),
      group_(body_ + "_root"),
      timer_("tmr_" + name + "_hide"),
      place_(keep_at_edge(engine_, group_, {.x = 0, .direction = DIRECTION})) {
    scene_[body_].x = look.MOVE_ANIM_POS_X_BEG;
    if (!look.board) return;
    make_button(engine_, {.area = body_ + "_button",
                          .glow = "spr_" + name + "_button_focus",
                          .press = [this] { GoCollectibles(); },
                          .seconds = MOUSE_OVER_ANIM_TIME,
                          .hover =
                              [this](bool over) {
                                  // This holds a counter that stands alone; one in the fan has no
                                  // countdown of its own.
                                  motion_.pause(timer_, over);
                                  // It covers the fan, which must not close under the pointer.
                                  if (auto* tab = level_.interface.find<BonusTab>()) tab->hold(over);
                              }});
}

void CollectionCounter::announce(int count) {
    // A tab that has already made way is not hidden again, so a second find just brings the
    // counter up to date. Without a tab in the level the counter comes alone.
    BonusTab* tab = level_.interface.find<BonusTab>();
    const bool from_all = tab && tab->GetState().open;
    if (tab && !from_all && tab->GetState().show) tab->Hide();
    Show(count, from_all);
}

void CollectionCounter::Show(int count, bool from_all) {
    show_ = scene_[group_].visible = scene_[group_].input = true;
    scene_[look_.count_text].params = {std::to_string(count), std::to_string(look_.total)};
    // A second Show while it is in place gives the new count and, for one that is alone, a fresh 3
    // seconds from the end of the slide.
    slide(look_.MOVE_ANIM_POS_X_END, engine::SlowEnd, [this, from_all] {
        set_pressable(true);
        if (!from_all) hide_after(stay_time);
    });
}

void CollectionCounter::Hide() {
    show_ = false;
    set_pressable(false);
    slide(look_.MOVE_ANIM_POS_X_BEG, engine::SlowStart, [this] {
        scene_[group_].visible = scene_[group_].input = false;
        // In the fan the tab's show stays true, so only a tab that had made way is called back.
        if (auto* tab = level_.interface.find<BonusTab>(); tab && !tab->GetState().show) tab->Show();
    });
}

void CollectionCounter::GoCollectibles() {
    if (!open_board(level_, look_.board)) return;
    // While the tab is shown this counter is part of the fan, and the whole fan has to close.
    // Otherwise it stands alone and leaves by its own timer.
    if (auto* tab = level_.interface.find<BonusTab>(); tab && tab->GetState().show) tab->close_after(at_once);
    else hide_after(at_once);
}

void CollectionCounter::slide(float x, engine::Curve curve, engine::End end) {
    if (look_.sound) level_.audio.PlayAudio(Audio::Sfx, look_.sound);
    // A countdown from an earlier Show would otherwise run out in the middle of this move.
    motion_.stop(timer_);
    motion_.tween(body_, engine::X, {{0, 0, scene_[body_].x}, {MOVE_ANIM_TIME, curve, x}}, {.end = std::move(end)});
}

void CollectionCounter::hide_after(double seconds) {
    motion_.timer(timer_, seconds, [this] { Hide(); });
}

void CollectionCounter::set_pressable(bool on) {
    // The same test as in the constructor, which makes a button only where there is a board.
    if (look_.board) scene_[body_ + "_button"].input = on;
}

}  // namespace game
