/*
 * Finds dialogs by name, makes them on demand and passes requests between them and the level's
 * window stack. Showing hands the stack two callbacks, one that opens the dialog and one that
 * closes it; presses come in by name and go on to the dialog. The dialogs made so far stay in one
 * map, which owns them.
 */
#include "game/dialogs/dialogs.hpp"

#include "engine/report.hpp"
#include "game/dialogs/addprofile.hpp"
#include "game/dialogs/gamemode.hpp"
#include "game/dialogs/message_box.hpp"
#include "game/dialogs/options.hpp"
#include "game/dialogs/playchoice.hpp"
#include "game/dialogs/port/birthday.hpp"
#include "game/dialogs/port/consent.hpp"
#include "game/dialogs/port/cross_promo.hpp"
#include "game/dialogs/port/documents.hpp"
#include "game/dialogs/port/my_account.hpp"
#include "game/dialogs/port/sign_in.hpp"
#include "game/dialogs/port/system_box.hpp"
#include "game/dialogs/profile.hpp"
#include "game/dialogs/togglescreen.hpp"
#include "game/interface/int_window.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
// A row holds a function instead of a dialog, so the table can be constant and costs nothing until
// a name is asked for.
struct Entry {
    const char* name;
    std::unique_ptr<Dialog> (*make)(Level&);
};
template <class D> std::unique_ptr<Dialog> make(Level& level) { return std::make_unique<D>(level); }
template <class D> constexpr Entry entry{D::id, make<D>};

// clang-format off
constexpr Entry entries[] = {
    entry<MessageBox>,
    entry<AddProfileDialog>,
    entry<ProfileDialog>,
    entry<PlayChoiceDialog>,
    entry<GameModeDialog>,
    entry<CustomModeDialog>,
    entry<OptionsDialog>,
    entry<ScreenModeNotice>,
    entry<Consent>,
    entry<Documents>,
    entry<SystemBox>,
    entry<SignIn>,
    entry<Forgot>,
    entry<ResetPassword>,
    entry<MyAccount>,
    entry<PasswordChange>,
    entry<BirthdayChange>,
    entry<CrossPromo>,
};
// clang-format on
}  // namespace

Dialog* Dialogs::find(const std::string& dialog) {
    // Nothing is taken out of the map again, so a returned pointer holds as long as this object,
    // and a dialog keeps its state from one showing to the next.
    if (const auto found = made_.find(dialog); found != made_.end()) return found->second.get();
    for (const Entry& row : entries)
        if (row.name == dialog) return made_.emplace(dialog, row.make(level_)).first->second.get();
    return nullptr;
}

bool Dialogs::shown(const std::string& name) const {
    // Asks with find and accepts null: without a window stack nothing is shown.
    const auto* windows = level_.interface.find<WindowStack>();
    return windows && windows->has("wnd_dialog_" + name);
}

void Dialogs::DialogWindowShow(const std::string& name, const std::string& param) {
    Dialog* dialog = find(name);
    if (!dialog) return engine::report("there is no dialog \"" + name + "\"");
    // The opening callback refers to this call's own parameters, so it may run only before the
    // call returns. The closing one copies the pointer and can be kept for as long as the window
    // is up.
    level_.interface.get<WindowStack>().Show({.window_name = "wnd_dialog_" + name,
                                              .func = [&] { dialog->Open(param); },
                                              .close = [dialog] { dialog->Close(); }});
}

void Dialogs::DialogWindowHide(const std::string& name) {
    level_.interface.get<WindowStack>().Hide("wnd_dialog_" + name);
}

void Dialogs::ButtonMouseDown(const std::string& name, const std::string& button, const std::string& param) {
    // The click comes before the lookup, so a press sounds even when no dialog has that name.
    button_click_sound();
    if (Dialog* dialog = find(name)) dialog->ButtonMouseDown(button, param);
}

void Dialogs::button_click_sound() { level_.audio.PlayAudio(Audio::Sfx, "aud_menu_click"); }

}  // namespace game
