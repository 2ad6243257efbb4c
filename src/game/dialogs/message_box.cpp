/*
 * Shows the common message box in its many types and carries out the player's answer. One table
 * gives each type its buttons and the function behind each; Open looks up the type, fills in the
 * text and captions and remembers the type, and a press looks it up again to find the function.
 * All types share one window and one text object, so what one leaves behind must be reset or
 * hidden for the next.
 */
#include "game/dialogs/message_box.hpp"

#include "engine/report.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/personal_data.hpp"
#include "game/dialogs/profile.hpp"
#include "game/levels/common/secret/run.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

namespace game {

namespace {

Dialogs& dialogs(Level& level) { return level.service<Dialogs>(); }

// ---- what an answer does, once the box has been put away

void Close(Level&) {}

void NoAudio(Level& level) {
    // Set before the current player is set again, so that ProfileSet already finds it on.
    level.app.is_enabled_show_window = true;
    level.app.ProfileSet(level.app.profiles.current());
}

// With no player left, the check asks for a new one.
void Corrupt(Level& level) { level.app.ProfileSet(level.app.profiles.current()); }

void DelProfile(Level& level) { dialogs(level).get<ProfileDialog>().DelProfile(); }

// The type is taken as a copy: Reset passes a field of the app, and the copy stays the same
// whatever the calls below do to that field. The reset is saved before the mode is asked for, so
// it holds even if the player goes no further.
void begin_anew(Level& level, std::string type) {
    level.app.ProgressReset(type);
    level.app.save();
    dialogs(level).DialogWindowShow("gamemode", "newgame");
}
void Reset(Level& level) { begin_anew(level, level.app.resetprogress); }
void FinishStd(Level& level) { begin_anew(level, "std"); }
void FinishExt(Level& level) { begin_anew(level, "ext"); }

void Quit(Level& level) {
    // On Android the platform is asked to exit as well; the engine's own flag is set everywhere.
    if (level.app.platform.name() == "android") level.app.platform.ask(Platform::Exit);
    level.engine.quit = true;
}

void continuesecretroom(Level& level) {
    // Empties "%0" and "%1", which would otherwise keep their values for the next box that uses
    // them.
    dialogs(level).get<MessageBox>().set_params("", "");
    level.app.record.currentprogress = "secret";
    level.engine.pointer.cursor = CURSOR_DEFAULT;
    level.app.play("secret");
}

void finishsecretroom(Level& level) {
    // The reset has to come first, since the second call starts the play.
    ResetSecretroom(level);
    continuesecretroom(level);
}

void closesecretroom(Level& level) {
    secret::ResetSecretroom(level.app.record.secret);
    level.app.LevelSwitch("menu", "extra");
}

void LoadData(Level& level) { dialogs(level).DialogWindowShow("common", "loaddata"); }
void AskDeleteData(Level& level) { dialogs(level).DialogWindowShow("common", "deletedata"); }

void DeleteData(Level& level) {
    // The player hears of it only when the deletion fails.
    if (!delete_personal_data(level.app)) level.app.tell(level.engine.texts.find("str_personal_data_stays"));
}

// Three boxes share this answer, and the message does not say which of them it was. The box's
// current() still tells, as hiding leaves the type in place.
void Keep(Level& level) { level.engine.messages.send(Event_Keep_Confirmed{}); }

struct Answer {
    const char* text = nullptr;  // shown as "str_common_<text>"; none: there is no such button
    void (*func)(Level&) = nullptr;
};
// A side that a row leaves out has neither caption nor function, so its button is not there and a
// press of it does nothing.
struct Box {
    const char* type;
    Answer left = {}, center = {}, right = {};
};

// clang-format off
constexpr Box boxes[] = {
    {.type = "finishstd",        .left = {"yes", FinishStd},               .right = {"no", Close}},
    {.type = "finishext",        .left = {"yes", FinishExt},               .right = {"no", Close}},
    {.type = "noaudio",          .center = {"ok", NoAudio}},
    {.type = "corrupt",          .center = {"ok", Corrupt}},
    {.type = "quit",             .left = {"yes", Quit},                    .right = {"no", Close}},
    {.type = "emptyfield",       .center = {"ok", Close}},
    {.type = "existprofile",     .center = {"ok", Close}},
    {.type = "delprofile",       .left = {"yes", DelProfile},              .right = {"no", Close}},
    {.type = "reset",            .left = {"yes", Reset},                   .right = {"no", Close}},
    {.type = "bonusunlock",      .center = {"ok", Close}},
    {.type = "unlockextra",      .center = {"ok", Close}},
    {.type = "secretunlock",     .center = {"ok", Close}},
    {.type = "unlocksecret",     .center = {"ok", Close}},
    {.type = "unlock_mg_and_ho", .center = {"ok", Close}},
    {.type = "winsecrteroom",    .left = {"yes", finishsecretroom},        .right = {"no", closesecretroom}},
    {.type = "continuesecret",   .left = {"continue", continuesecretroom}, .right = {"restart", finishsecretroom}},
    {.type = "saveart",          .left = {"ok", Keep},                     .right = {"no", Close}},
    {.type = "setwallpaper",     .left = {"ok", Keep},                     .right = {"no", Close}},
    {.type = "setscreen",        .left = {"ok", Keep},                     .right = {"no", Close}},
    {.type = "kept",             .center = {"ok", Close}},
    {.type = "keptscreen",       .center = {"ok", Close}},
    {.type = "notkept",          .center = {"ok", Close}},
    {.type = "personaldata",     .left = {"loaddata", LoadData},           .right = {"deletedata", AskDeleteData}},
    {.type = "deletedata",       .left = {"yes", DeleteData},              .right = {"no", Close}},
    {.type = "loaddata",         .center = {"ok", Close}},
};
// clang-format on

constexpr std::pair<const char*, Answer Box::*> sides[] = {
    {"left", &Box::left}, {"center", &Box::center}, {"right", &Box::right}};
// The text starts at 25 and shrinks by one while it is taller than 140. It stops at 12, whether it
// fits by then or not.
constexpr float usual_letters = 25, smallest_letters = 12, room_for_text = 140;

const Box* box_of(const std::string& type) {
    for (const Box& box : boxes)
        if (box.type == type) return &box;
    return nullptr;
}

}  // namespace

MessageBox::MessageBox(Level& level) : Dialog(level, id) {
    // All three buttons are made once; Open then decides which of them a type shows.
    for (const auto& [side, answer] : sides) add_button(side);
}

void MessageBox::Open(const std::string& type) {
    const Box* box = box_of(type);
    // An unknown type is reported and the window put away. The remembered type is not touched, so
    // it is still one from the table.
    if (!box) {
        engine::report("there is no message box \"" + type + "\"");
        return hide();
    }
    current_ = type;
    engine::Object& text = scene_["txt_dialog_common"];
    // This box shows the player's data itself, as it is; the others show a text found by its key,
    // such as "str_dialog_common_quit".
    text.raw = type == "loaddata";
    text.text = text.raw ? personal_data(app_) : "str_dialog_common_" + type;
    // Back to full size each time, because a long text before this one may have shrunk the shared
    // object.
    text.text_size = usual_letters;
    while (text.text_size > smallest_letters && engine_.text_size(text).y > room_for_text) --text.text_size;
    // Sides without a caption keep the one of an earlier type, which does no harm as ButtonsSet
    // hides them.
    for (const auto& [side, answer] : sides)
        if (const char* caption = (box->*answer).text)
            scene_[std::string("txt_dialog_common_button_") + side].text = std::string("str_common_") + caption;
    ButtonsSet({box->left.text != nullptr, box->center.text != nullptr, box->right.text != nullptr});
}

void MessageBox::ButtonMouseDown(const std::string& pressed, const std::string&) {
    const Box* box = box_of(current_);
    for (const auto& [side, answer] : sides)
        if (box && side == pressed && (box->*answer).func) {
            // The window goes first because the answer may put up another box in it:
            // "personaldata" leads to "loaddata", and hiding afterwards would take that one away.
            // The row was looked up before, so a change of type during the answer does not affect
            // this loop.
            hide();
            (box->*answer).func(level_);
        }
}

// A notice with one answer must not be passed by: the start of the game waits for what that answer does.
void MessageBox::Close() {
    const Box* box = box_of(current_);
    // Going back from "noaudio" therefore runs NoAudio as a press of its button would. From
    // "quit", which has no centre answer, it only hides the box, and neither yes nor no is carried
    // out.
    if (box && box->center.func) ButtonMouseDown("center", {});
    else hide();
}

void MessageBox::set_params(std::string param0, std::string param1) {
    auto& params = scene_["txt_dialog_common"].params;
    params[0] = std::move(param0);
    params[1] = std::move(param1);
}

void ResetSecretroom(Level& level) {
    dialogs(level).get<MessageBox>().set_params("", "");
    secret::ResetSecretroom(level.app.record.secret);
    // Record and progress are both reset before the save, so the two are stored in step.
    level.app.ProgressReset("secret");
    level.app.save();
}

}  // namespace game
