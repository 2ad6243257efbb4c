/*
 * Brings in the skip button after a delay, with a timer followed by a fade, and lets it be pressed
 * only once it is fully shown. The calls go in the order prepare, offer, withdraw: prepare stores
 * the delay that offer reads, and withdraw stops whatever is still under way.
 */
#include "game/interface/delayed_skip.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/framed_box.hpp"

namespace game {

namespace {
constexpr float SKIP_POS_X = 465, SKIP_SHOW_ANIM_TIME = .3f;
}  // namespace

DelayedSkip::DelayedSkip(engine::Engine& engine, const std::string& widget, std::function<void()> press)
    : engine_(engine),
      button_("obj_" + widget + "_skip"),
      label_("txt_" + widget + "_skip"),
      timer_("tmr_" + widget + "_skip"),
      edge_(keep_at_edge(engine, button_, {SKIP_POS_X, 1})) {
    make_button(engine, {.area = button_, .glow = label_ + "_focus", .press = std::move(press)});
}

void DelayedSkip::prepare(float delay) {
    // A timer or fade left over from the last showing would otherwise bring the button in too
    // early.
    withdraw();
    delay_ = delay;
    engine_.scene[button_].visible = delay <= 0;
    // A fade that was stopped halfway leaves its alpha behind, and a button without delay has no
    // fade to restore it.
    engine_.scene[button_].alpha = 1;
    fit_label(engine_, button_, label_);
}

void DelayedSkip::offer() {
    const auto enable = [this] { engine_.scene[button_].input = true; };
    if (delay_ <= 0) return enable();
    engine_.motion.timer(timer_, delay_, [this, enable] {
        engine_.scene[button_].visible = true;
        engine_.motion.tween(button_, engine::Alpha, {{0, 0, 0}, {SKIP_SHOW_ANIM_TIME, engine::SlowBoth, 1}},
                             {.end = enable});
    });
}

// Ends waiting, fading and input, but leaves the button as visible as it was.
void DelayedSkip::withdraw() {
    engine_.motion.stop(timer_);
    engine_.motion.stop_tweens(button_);
    engine_.scene[button_].input = false;
}

}  // namespace game
