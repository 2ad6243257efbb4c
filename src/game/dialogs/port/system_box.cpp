/*
 * Shows the phone layer's message boxes, all in one dialog whose texts and buttons come from a
 * table. Open() looks up the row and dresses the dialog, and a press calls the member function
 * that the row names for that position. How a box goes away matters: Close() and put_away() report
 * to PortDialog, which brings up the next in the queue, while a plain hide() keeps the queue
 * waiting for a follow-up. Boxes that offer to resend a request also tell Account to forget it
 * when closed.
 */
#include "game/dialogs/port/system_box.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/personal_data.hpp"
#include "game/dialogs/port/account.hpp"
#include "game/dialogs/port/messages.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/dialogs/port/port_layout.hpp"
#include "game/interface/framed_box.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr std::string_view positions[] = {"left", "center", "right"};
}  // namespace

struct SystemBox::Box {
    struct Button {
        const char* text = nullptr;  // none: there is no button
        // A button for which the table names no function simply closes the box.
        void (SystemBox::*func)() = &SystemBox::Close;
    };
    std::string_view name;
    // Same order as `positions`: left, center, right. Open() and ButtonMouseDown() rely on a
    // shared index.
    Button buttons[3];
};

// Gives null for a name not in the table, which is how PortDialog tells boxes from dialogs. The
// rows are static, so the pointer stays good.
const SystemBox::Box* SystemBox::find(std::string_view name) {
    using S = SystemBox;
    // clang-format off
    static constexpr Box boxes[] = {
        {"serverversion",    {{"back"}, {}, {"update", &S::Update}}},
        {"anotheruser",      {{}, {"update", &S::AnotherUser_Retry}, {}}},
        {"login_choice",     {{"cancel"}, {}, {"continue"}}},
        {"contentsaveerror", {{"back"}, {}, {"retry", &S::ResumeSaveContent}}},
        {"netexit",          {{"back"}, {}, {"retry", &S::ReConnect}}},
        {"serverexit",       {{"back"}, {}, {"retry", &S::ReConnect}}},
        {"connectrestored",  {{}, {"ok"}, {}}},
        {"mail_notfound",    {{}, {"ok"}, {}}},
        {"mail_used",        {{"cancel"}, {}, {"retry", &S::ResumeSaveContent}}},
        {"mail_wrong",       {{"cancel"}, {}, {"retry", &S::ResumeSaveContent}}},
        {"mail_changed",     {{}, {"ok"}, {}}},
        {"name_used",        {{}, {"ok"}, {}}},
        {"personaldata",     {{"loaddata", &S::LoadData}, {}, {"deletedata", &S::DeleteData}}},
        {"loaddata",         {{}, {"ok"}, {}}},
        {"try_sign_error",   {{}, {"ok", &S::TrySignErrorOk}, {}}},
        {"account_info",     {{}, {"ok"}, {}}},
    };
    // clang-format on
    const Box* found = std::ranges::find(boxes, name, &Box::name);
    return found == std::end(boxes) ? nullptr : found;
}

bool SystemBox::knows(std::string_view box) { return find(box); }

bool SystemBox::sends_again(std::string_view box) {
    const Box* row = find(box);
    // Told by the right button's function, not by a list of names: "contentsaveerror", "mail_used"
    // and "mail_wrong" qualify, and a new row with that function would too.
    return row && row->buttons[2].func == &SystemBox::ResumeSaveContent;
}

SystemBox::SystemBox(Level& level) : Dialog(level, id) {
    for (std::string_view position : positions) add_button(std::string(position));
    SetDialogBackSize(scene_, "dialog_system", 550, 300);
}

void SystemBox::Open(const std::string& box) {
    const Box* row = find(box);
    if (!row) return Close();
    current_ = box;
    engine::Object& body = scene_["txt_dialog_system"];
    // "loaddata" shows the player's data itself, so its body is not a text key.
    body.raw = box == "loaddata";
    body.text = body.raw ? personal_data(app_) : "str_dialog_system_" + box;
    fit_text(engine_, body, {470, 124}, 24);
    scene_["txt_dialog_system_title"].text = "str_dialog_system_" + box + "_title";
    // Red warns of deletion, the right button of "personaldata". The colour is set at each
    // opening, as the boxes share one button.
    SetButtonColor(scene_, "dialog_system_button_right", box == "personaldata" ? ButtonColor::RED : ButtonColor::GREEN);
    const auto& [left, center, right] = row->buttons;
    ButtonsSet({left.text != nullptr, center.text != nullptr, right.text != nullptr});
    for (std::size_t i = 0; i < std::size(positions); ++i) {
        // Must come before the strings below, which can't be built from a null text.
        if (!row->buttons[i].text) continue;
        const std::string button = "dialog_system_button_" + std::string(positions[i]), key = row->buttons[i].text;
        // A caption shared with the rest of the game is preferred; "str_system_" is used when
        // there is none under "str_common_".
        scene_["txt_" + button].text = (engine_.texts.has("str_common_" + key) ? "str_common_" : "str_system_") + key;
        SetButtonWidth(engine_, button);
    }
}

// The position's index picks the button in the current row: in "netexit", "right" is 2 and runs
// ReConnect.
void SystemBox::ButtonMouseDown(const std::string& position, const std::string&) {
    (this->*find(current_)->buttons[std::ranges::find(positions, position) - positions].func)();
}

void SystemBox::Close() {
    // Closing such a box gives up the request, so cancel on "mail_used" makes Account drop it.
    if (sends_again(current_)) level_.service<Account>().forget();
    put_away();
}

void SystemBox::put_away() {
    hide();
    level_.service<PortDialog>().box_closed();
}

void SystemBox::Update() {
    // Only a device has a store page to open; elsewhere the program quits.
    if (app_.platform.inDevices()) app_.platform.ask(Platform::StorePage);
    else engine_.quit = true;
    Close();
}

void SystemBox::AnotherUser_Retry() {
    engine_.messages.send(AnotherUserRetry{});
    Close();
}

void SystemBox::ResumeSaveContent() {
    // Not Close(), which would make Account forget the very request that again() is about to
    // repeat.
    put_away();
    level_.service<Account>().again();
}

void SystemBox::ReConnect() {
    level_.service<Account>().ReConnect();
    Close();
}

void SystemBox::TrySignErrorOk() {
    // Closing first lets the queue move on; "signin" is a dialog, so it doesn't wait in that
    // queue.
    Close();
    level_.service<PortDialog>().Show("signin");
}

void SystemBox::LoadData() {
    // Only hidden: box_closed() isn't called, so waiting boxes stay back until "loaddata" is
    // closed in its turn.
    hide();
    level_.service<PortDialog>().show_box("loaddata");
}

void SystemBox::DeleteData() {
    hide();
    // The question is not one of these boxes and won't report back through box_closed(), so the
    // flag is lowered here. Otherwise the next Show() of a box would queue with nothing to bring
    // it up.
    level_.service<PortDialog>().question_asked();
    dialogs_.DialogWindowShow("common", "deletedata");
}

}  // namespace game
