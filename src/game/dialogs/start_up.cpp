/*
 * Takes the first menu through its checks, each step starting the next. After a forced full screen
 * the notice comes first, and closing it leads on to SoundDeviceCheck; otherwise run calls that at
 * once. The sound check sets the current player, or leaves this to the answer given in the
 * "noaudio" box.
 */
#include "game/dialogs/start_up.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
const std::string fps_timer = "tmr_common_fps";
}

void StartUp::run() {
    launched_ = true;
    level_.scene.create(engine::Kind::Timer, fps_timer, "cmn_timers");
    level_.app.is_enabled_show_window = true;
    if (level_.engine.settings.forced_fullscreen) level_.service<Dialogs>().DialogWindowShow("togglescreen");
    else SoundDeviceCheck();
}

void StartUp::SoundDeviceCheck() {
    App& app = level_.app;
    is_sounddevicechecked_ = true;
    // Without a call of run before it, a missing device is passed over and the player is set at
    // once.
    if (launched_ && !level_.engine.sounds.device) {
        app.is_enabled_show_window = false;
        level_.service<Dialogs>().DialogWindowShow("common", "noaudio");  // its answer chooses the player
    } else {
        app.ProfileSet(app.profiles.current());
    }
}

void StartUp::watch_fps() {
    // run makes the timer object and CheckFps erases it, so after the first check further calls do
    // nothing.
    if (level_.scene.find(fps_timer)) level_.engine.motion.timer(fps_timer, 1, [this] { CheckFps(); });
}

void StartUp::CheckFps() {
    if (engine::Object* timer = level_.scene.find(fps_timer)) level_.scene.erase(*timer);
}

}  // namespace game
