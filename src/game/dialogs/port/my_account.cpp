/*
 * Drives the account dialog and the small dialog for a new password. Labels are filled from the
 * platform's "account." values, and a press arrives in ButtonMouseDown, which opens another
 * dialog, toggles the popup or passes a typed value to change(). That hands the value to the
 * Account service and reads the labels afresh in its callback. The password dialog sends its word
 * through the same change() and closes without waiting for the answer.
 */
#include "game/dialogs/port/my_account.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/account.hpp"
#include "game/dialogs/port/documents.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/dialogs/port/port_layout.hpp"
#include "game/interface/button.hpp"
#include "game/interface/int_window.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"

#include <utility>

namespace game {

namespace {
const std::string popup = "obj_dialog_myaccount_popup", status = "txt_dialog_myaccount_status",
                  sex_choice = "grd_dialog_myaccount_sex_choice";

std::string button_of(const std::string& sex) { return "dialog_myaccount_button_" + sex; }
}  // namespace

MyAccount::MyAccount(Level& level) : Dialog(level, id), mail_(engine_, "dialog_myaccount_mail") {
    SetDialogBackSize(scene_, "dialog_myaccount", 860, 660);
    // The popup's frame is measured from its own text, 80 wider and 70 higher. The `true` lifts
    // the 500 x 300 minimum, which would swell the frame around a short text.
    const engine::Point words = engine_.text_size(scene_["txt_dialog_myaccount_popup"]);
    SetDialogBackSize(scene_, "dialog_myaccount_popup", words.x + 80, words.y + 70, true);
    for (const char* button : {"password", "mail", "birthday", "close"}) add_button(button);
    // The three buttons share the action "sex" and differ in the parameter, so "button_male"
    // arrives as ButtonMouseDown("sex", "male").
    for (const std::string sex : {"male", "female", "other"}) add_button("button_" + sex, "sex", sex);
    for (const std::string link : {"terms", "privacy", "information"}) {
        const std::string text = "txt_dialog_myaccount_" + link;
        // The text object is also the press area below, so its width has to match the words as
        // drawn, scale included.
        scene_[text].width = scene_["spr_dialog_myaccount_" + link + "_sub"].width =
            GetObjectDrawSizeWithScale(engine_, text).x;
        // `link` is captured by value because the press comes long after the loop has ended.
        make_button(engine_, {.area = text, .press = [this, link] { dialogs_.ButtonMouseDown(id, link); }});
    }
}

void MyAccount::Open(const std::string&) {
    show();
    // The mark follows current_sex_, which outlives closing, so a reopened dialog shows the last
    // choice.
    scene_.attach(sex_choice, button_of(current_sex_));
    scene_[status].text.clear();
    // The dialog may be closed again within these .3 seconds; without the look at the window
    // stack, the box would then come up over something else.
    level_.service<Port>().callFuncTimer(.3, [this] {
        if (level_.interface.get<WindowStack>().has("wnd_dialog_myaccount"))
            level_.service<PortDialog>().show_box("account_info");
    });
}

void MyAccount::show() {
    for (const std::string kind : {"name", "mail", "birthday"}) {
        engine::Object& text = scene_["txt_dialog_myaccount_" + kind];
        const std::string held = app_.platform.value("account." + kind);
        // A held value is shown as it is, while an empty one is replaced by a text key, which must
        // not be marked raw.
        text.raw = !held.empty();
        text.text = text.raw ? held : "str_myaccount_not_specified";
    }
    scene_["txt_dialog_myaccount_name_temporary"].visible = app_.platform.value("account.name").empty();
}

void MyAccount::TryChangeSex(const std::string& sex) {
    // exchange() hands back the former choice, so pressing the button already chosen moves
    // nothing.
    if (std::exchange(current_sex_, sex) != sex) scene_.attach(sex_choice, button_of(sex));
}

void MyAccount::change(const std::string& kind, const std::string& value) {
    // The last result goes before the new request, so that it can't be taken for the answer to
    // this one.
    scene_[status].text.clear();
    // `kind` is copied, since the answer may come after this call has returned. A changed mail is
    // told in a box, other kinds in the status line, as with "str_myaccount_changed_password".
    level_.service<Account>().change(kind, value, [this, kind] {
        show();
        if (kind == "mail") level_.service<PortDialog>().show_box("mail_changed");
        else scene_[status].text = "str_myaccount_changed_" + kind;
    });
}

void MyAccount::ButtonMouseDown(const std::string& button, const std::string& sex) {
    // The dialog's id is built from the button: "password" gives "passwordchange", which must stay
    // equal to PasswordChange::id.
    if (button == "password" || button == "birthday") dialogs_.DialogWindowShow(button + "change");
    else if (button == "mail") mail_.empty() ? mail_.focus() : change("mail", mail_.take());
    else if (button == "sex") TryChangeSex(sex);
    else if (button == "information") show_information(!scene_[popup].visible);
    else if (button == "terms" || button == "privacy")
        dialogs_.get<Documents>().show(button == "terms" ? "terms" : "policy");
    else if (button == "close") Close();
}

void MyAccount::show_information(bool open) {
    engine::Object& object = scene_[popup];
    object.visible = object.active = object.input = open;
}

void MyAccount::Close() {
    // The popup is shut along with the dialog, or it would still be open at the next Open().
    show_information(false);
    mail_.take();
    hide();
}

PasswordChange::PasswordChange(Level& level)
    : Dialog(level, id), password_(engine_, "dialog_passwordchange_password", Field::Secret) {
    SetDialogBackSize(scene_, "dialog_passwordchange", 600, 400);
    add_button("button_ok", "change"), add_button("cancel");
    // The inner call runs first and gives the cancel button's width, which serves as the least
    // width for the OK button.
    SetButtonWidth(engine_, "dialog_passwordchange_button_ok",
                   SetButtonWidth(engine_, "dialog_passwordchange_button_cancel"));
}

void PasswordChange::ButtonMouseDown(const std::string& button, const std::string&) {
    if (button == "change" && password_.empty()) return password_.focus();
    // The word must be taken before Close(), which empties the field.
    if (button == "change") dialogs_.get<MyAccount>().change("password", password_.take());
    Close();
}

void PasswordChange::Close() {
    password_.take();
    hide();
}

}  // namespace game
