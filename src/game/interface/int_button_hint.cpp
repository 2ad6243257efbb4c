/*
 * Turns a press into Event_ButtonHint_Click, which the button's own handler passes on to Hints.
 */
#include "game/interface/int_button_hint.hpp"

#include "game/levels/common/hints.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

HintButton::HintButton(Level& level, float z) : RechargeButton(level, "int_button_hint", z, Help::Hint, 'H') {
    on<Event_ButtonHint_Click>(
        [this](const Event_ButtonHint_Click& click) { level_.service<Hints>().ButtonHint_Click(click.hint_state); });
}

void HintButton::MouseDown() {
    Platform& platform = level_.app.platform;
    if (platform.inDevices()) platform.analytics(19);
    platform.ask(Platform::LevelZoom, "reset");  // what is pointed at may lie outside a zoomed scene
    // A press while it is still charging is sent as well, with hint_state false, and Hints decides
    // what comes of it.
    engine_.messages.send(Event_ButtonHint_Click{!charging()});
}

// Silent when the button is ready without a wait.
void HintButton::ready(bool waited) {
    if (waited) level_.audio.PlayAudio(Audio::Sfx, "aud_hinton_sfx");
}

}  // namespace game
