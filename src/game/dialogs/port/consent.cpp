/*
 * Asks for the player's consent and calls back once it is given. ask() keeps the callback and
 * shows the window, which runs Open; "accept" records the consent, runs the callback and hides the
 * dialog, while the other buttons show a document and leave the question unanswered.
 */
#include "game/dialogs/port/consent.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/documents.hpp"
#include "game/dialogs/port/port_layout.hpp"
#include "game/interface/framed_box.hpp"
#include "game/interface/int_window.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

Consent::Consent(Level& level) : Dialog(level, id) {
    for (const char* button : {"privacypolicy", "termsofuse", "accept"}) add_button(button);
    SetButtonColor(scene_, "dialog_gdpr_button_accept", ButtonColor::GREEN);
}

void Consent::ask(std::function<void()> accepted) {
    accepted_ = std::move(accepted);
    level_.interface.get<WindowStack>().Show(
        {"wnd_dialog_gdpr", {512, 334}, {512, 334}, [this] { Open({}); }, [this] { Close(); }});
}

void Consent::Open(const std::string&) {
    engine::Object& text = scene_["txt_dialog_gdpr"];
    // Must be chosen before the text is measured for the frame below.
    if (app_.platform.name() == "ios" && app_.platform.ios_lang() == "en") text.text = "str_gdpr_text_info_ios";
    constexpr GridSkin skin{{210, 200}, {125, 200}};
    // A text 300 high gets a frame of 450; one of 50 is raised to 260.
    FrameGridSet(scene_, "dialog_gdpr", {950, std::clamp(engine_.text_size(text).y + 150, 260.f, 768.f)}, skin);
    SetObjectsCentered(engine_, {"spr_dialog_gdpr_icon", "txt_dialog_gdpr_title"});
}

void Consent::ButtonMouseDown(const std::string& button, const std::string&) {
    if (button == "accept") Accept();
    else dialogs_.get<Documents>().show(button == "termsofuse" ? "terms" : "policy");
}

void Consent::Accept() {
    app_.platform.set_consent(true);
    // The consent is already set when the callback runs, and the exchange empties the member
    // first, so it can't run twice.
    if (const auto accepted = std::exchange(accepted_, {})) accepted();
    hide();
    if (!app_.platform.inDevices()) return;
    app_.platform.analytics(33, "loader_gdpr_show 1");
    app_.platform.analytics(33, "loader_gdpr_ok 2");
}

}  // namespace game
