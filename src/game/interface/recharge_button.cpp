/*
 * Runs a button that has to recharge after use. Discharge() plays a flash and calls Reload(),
 * which starts a named timer for the wait and lets tick() redraw the filling glass until
 * ChangeToStatic() ends both and reports through ready(). A change of game mode goes through
 * Reload() again with the part still to wait. The times are only valid while charging_ is set, as
 * full_ keeps the last value afterwards.
 */
#include "game/interface/recharge_button.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/interface/reveal.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/messages.hpp"

#include <cmath>

namespace game {

namespace {
constexpr double reload_time_min = .03;
constexpr int reload_vid_frame_count = 1080;
}  // namespace

RechargeButton::RechargeButton(Level& level, std::string root_name, float z, Help help, int developer_key)
    : Widget(level, std::move(root_name), z, Seen::InPlay, Notch::Shrinks),
      help_(help),
      place_(keep_in_corner(engine_, own("", "_impl"), 1040)),
      shown_(scene_[own("obj_", "_impl")].visible) {
    stands_with_play(name);
    make_button(engine_, {.area = own("obj_", "_button"), .glow = own("spr_", "_button_focus"), .press = [this] {
                              MouseDown();
                          }});
    on<Event_GameMode_Changed>([this](const auto&) { follow_game_mode(); });
    // In developer mode the key fills the glass at once, since no time is left to wait.
    on<engine::DeveloperKey>([this, developer_key](const engine::DeveloperKey& pressed) {
        if (engine_.settings.developer && pressed.key == developer_key) Reload(0);
    });
}

void RechargeButton::Show() {
    shown_ = true;
    reveal(engine_, {.group = own("obj_", "_impl")});
}

void RechargeButton::Hide() {
    shown_ = false;
    conceal(engine_, {.group = own("obj_", "_impl")});
}

void RechargeButton::set_shown(const std::string& object, bool shown) {
    scene_[object].active = scene_[object].visible = shown;
}

// Custom mode takes the player's own value if it allows this help. Otherwise the platform's
// setting counts, with 60 as the fallback: Casual halves that to 30, while Advanced waits the full
// 60.
double RechargeButton::full_time() const {
    const ProfileRecord& record = level_.app.record;
    if (record.gamemode == Custom && allows(record, help_))
        return help_ == Help::Hint ? record.gamemode_custom.hint_value : record.gamemode_custom.skip_value;
    const std::string key = help_ == Help::Hint ? "hint_time." : "skip_time.";
    const double configured = level_.app.platform.number(key + (record.gamemode <= Advanced ? "casual" : "adv"), 60);
    return record.gamemode == Casual ? configured / 2 : configured;
}

void RechargeButton::Reload(double part) {
    // Whole seconds only: .01 of 60 is .6, which becomes 0 and makes the button ready without a
    // timer.
    const double full = full_time(), seconds = std::floor(part * full + 1e-6);  // 50/60 of 30 is 25, not a hair less
    if (full <= 0 || seconds <= 0) return ChangeToStatic(false);
    charging_ = true;
    full_ = full;
    motion_.timer(own("tmr_", "_reload"), seconds, [this] { ChangeToStatic(true); });
    set_shown(own("obj_", "_static"), false);
    set_shown(own("obj_", "_reload"), true);
    tick();
}

void RechargeButton::Discharge() {
    const std::string flash = own("vid_", "_close");
    set_shown(flash, true);
    scene_[own("spr_", "_button_focus")].visible = scene_[own("vid_", "_loader")].visible = false;
    motion_.play(flash, "", [this, flash] {
        set_shown(flash, false);
        scene_[own("spr_", "_button_focus")].visible = scene_[own("vid_", "_loader")].visible = true;
    });
    // The recharge starts together with the flash, not after it.
    Reload(1);
}

double RechargeButton::GetTimeRemain() const { return charging_ ? motion_.left(own("tmr_", "_reload")) : 0; }
double RechargeButton::GetTime() const { return charging_ ? GetTimeRemain() / full_ : 0; }

// The light rises in the glass, from its foot to its top.
void RechargeButton::tick() {
    engine::Object& loader = scene_[own("vid_", "_loader")];
    // With 45 of 60 seconds left the frame is 15 * 1080 / 60 = 270, a quarter of the way, so the
    // lowest quarter of the picture is seen.
    loader.frame = static_cast<int>((full_ - GetTimeRemain()) * reload_vid_frame_count / full_);
    const float risen = std::floor(loader.height * static_cast<float>(loader.frame) / reload_vid_frame_count);
    loader.crop = {-loader.width / 2, loader.height / 2 - risen, loader.width, risen};
    loader.cropped = true;
    // Each tick orders the next one; ChangeToStatic() breaks the chain.
    motion_.timer(own("tmr_", "_reload_anim"), reload_time_min, [this] { tick(); });
}

// Reached from the timer or straight from Reload(), perhaps with a recharge still running, so both
// timers are stopped here. Only a real wait plays the ready animation.
void RechargeButton::ChangeToStatic(bool waited) {
    charging_ = false;
    motion_.stop(own("tmr_", "_reload"));
    motion_.stop(own("tmr_", "_reload_anim"));
    scene_[own("vid_", "_loader")].frame = 0;
    set_shown(own("obj_", "_reload"), false);
    set_shown(own("obj_", "_static"), true);
    if (waited) motion_.play(own("vid_", "_static"));
    ready(waited);
}

// A recharge keeps the part that is left and takes the new mode's time.
void RechargeButton::follow_game_mode() {
    const bool allowed = allows(level_.app.record, help_);
    set_shown(own("obj_", "_active"), allowed);
    set_shown(own("obj_", "_hardcore"), !allowed);
    // With 20 of 60 seconds left and a new full time of 30, a third remains and the wait becomes
    // 10. Hardcore leaves a running recharge as it is.
    if (charging_ && level_.app.record.gamemode != Hardcore) Reload(GetTime());
}

}  // namespace game
