/*
 * Runs the dialogs for signing in and for recovering a password. A sign-in press goes to Phone
 * with the provider's name and closes the dialog, and the result comes later as a message that
 * PortDialog passes to Account. Recovery goes from Forgot, which sends the mail address through
 * Account, to ResetPassword, which opens from the callback.
 */
#include "game/dialogs/port/sign_in.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/account.hpp"
#include "game/dialogs/port/phone.hpp"
#include "game/dialogs/port/port_layout.hpp"
#include "game/interface/button.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <cstdio>

namespace game {

namespace {
// Of "System 12.4". A text of another form counts as new enough.
bool older_than(const std::string& system, int major) {
    int version = 0;
    char point = 0;
    // The skipped word isn't counted, so "System 12.4" yields 2 with 12 and a point, and 12 is
    // older than 13. "System 13" has nothing after the number, yields 1 and counts as new enough.
    return std::sscanf(system.c_str(), "%*s %d%c", &version, &point) == 2 && point == '.' && version < major;
}
}  // namespace

SignIn::SignIn(Level& level)
    : Dialog(level, id),
      name_(engine_, "dialog_signin_name"),
      password_(engine_, "dialog_signin_password", Field::Secret) {
    SetDialogBackSize(scene_, "dialog_signin", 600, 640);
    add_button("signin"), add_button("close");
    SetButtonWidth(engine_, "dialog_signin_button_signin");
    SetButtonColor(scene_, "dialog_signin_button_signin", ButtonColor::GREEN);
    for (const std::string provider : {"fb", "apple", "google"}) {
        const std::string button = "dialog_signin_button_" + provider;
        // The provider travels as the parameter, so "button_google" arrives as
        // ButtonMouseDown("signin_google", "google").
        add_button("button_" + provider, "signin_" + provider, provider);
        // The shared minimum of 420 keeps the provider buttons equally wide unless a caption needs
        // more.
        SetButtonWhiteWidth(engine_, button, 420);
        SetButtonColor(scene_, button, ButtonColor::BLUE);
        SetObjectsCentered(engine_, {"spr_" + button + "_icon", "txt_" + button});
    }
    const std::string link = "txt_dialog_signin_forgot";
    scene_[link].width = GetObjectDrawSizeWithScale(engine_, link).x;
    make_button(engine_, {.area = link, .press = [this] { dialogs_.ButtonMouseDown(id, "forgot"); }});
}

void SignIn::Open(const std::string&) {
    name_.focus();
    engine::Object& button = scene_["dialog_signin_button_apple"];
    // The button is missing only on ios with a major version below 13; on other platforms the
    // version isn't asked for. Setting all three flags also takes away its input.
    button.visible = button.active = button.input =
        app_.platform.name() != "ios" || !older_than(app_.platform.value("device.system"), 13);
}

void SignIn::ButtonMouseDown(const std::string& button, const std::string& provider) {
    if (button == "forgot") return dialogs_.DialogWindowShow(Forgot::id);
    // The plain "signin" button has no provider, and the empty string means name and password.
    if (button != "close") level_.service<Phone>().sign_in(provider);
    Close();
}

void SignIn::Close() {
    // Both fields are emptied on closing, whichever button led here.
    name_.take(), password_.take();
    hide();
}

Forgot::Forgot(Level& level) : Dialog(level, id), mail_(engine_, "dialog_forgot_mail") {
    SetDialogBackSize(scene_, "dialog_forgot", 600, 350);
    add_button("button_cancel", "back"), add_button("send");
    // The send button is at least as wide as the cancel button, whose width is settled first.
    SetButtonWidth(engine_, "dialog_forgot_button_send", SetButtonWidth(engine_, "dialog_forgot_button_cancel"));
}

void Forgot::ButtonMouseDown(const std::string& button, const std::string&) {
    // Without an address the dialog stays open and puts the cursor in the field.
    if (button == "send" && mail_.empty()) return mail_.focus();
    // The address is taken before Close() empties the field. The next dialog opens from the
    // callback, not with the press.
    if (button == "send")
        level_.service<Account>().change("recover", mail_.take(),
                                         [this] { dialogs_.DialogWindowShow(ResetPassword::id); });
    Close();
}

void Forgot::Close() {
    mail_.take();
    hide();
}

ResetPassword::ResetPassword(Level& level) : Dialog(level, id) {
    SetDialogBackSize(scene_, "dialog_resetpassword", 600, 400);
    add_button("send");
    SetButtonWidth(engine_, "dialog_resetpassword_button_send");
}

}  // namespace game
