/*
 * Words the notice about the screen mode and, when it is closed in the menu, carries on with the
 * start checks that waited for it.
 */
#include "game/dialogs/togglescreen.hpp"

#include "game/dialogs/start_up.hpp"
#include "game/shared/level.hpp"

namespace game {

ScreenModeNotice::ScreenModeNotice(Level& level) : Dialog(level, id) { add_button("center"); }

void ScreenModeNotice::Open(const std::string& msg_type) {
    scene_["txt_dialog_togglescreen"].text = msg_type == "wide" ? "str_dialog_widescreen" : "str_dialog_fullscreen";
}

void ScreenModeNotice::Close() {
    hide();
    StartUp& checks = level_.service<StartUp>();
    // The flag keeps later notices from repeating the sound check and setting the player again.
    if (level_.is_inmenunow && !checks.is_sounddevicechecked()) checks.SoundDeviceCheck();
}

}  // namespace game
