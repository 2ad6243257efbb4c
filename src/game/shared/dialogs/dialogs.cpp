/*
 * Finds story dialogs by name, opens and closes their windows and passes button presses on to
 * them. A dialog is made at its first use and then kept in `made_`, so that showing it and
 * pressing its buttons reach the same object. The windows themselves belong to `WindowStack`,
 * which knows them by the name with "wnd_dialog_" before it.
 */
#include "game/shared/dialogs/dialogs.hpp"

#include "engine/report.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
struct Entry {
    const char* name;
    std::unique_ptr<Dialog> (*make)(Level&);
};
template <class D>
constexpr Entry entry{D::id, [](Level& level) -> std::unique_ptr<Dialog> { return std::make_unique<D>(level); }};

const std::initializer_list<Entry> entries = {};
}  // namespace

// Looks among the dialogs already made before it turns to the table. A name without an entry gives
// null and leaves nothing in `made_`.
Dialog* Dialogs::find(const std::string& dialog) {
    if (const auto found = made_.find(dialog); found != made_.end()) return found->second.get();
    for (const Entry& entry : entries)
        if (entry.name == dialog) return made_.emplace(dialog, entry.make(level_)).first->second.get();
    return nullptr;
}

void Dialogs::DialogWindowShow(const std::string& name, const std::string& param) {
    Dialog* dialog = find(name);
    if (!dialog) return engine::report("there is no dialog \"" + name + "\"");
    level_.interface.get<WindowStack>().Show(
        {.window_name = "wnd_dialog_" + name, .func = [&] { dialog->Open(param); }});
}

// The prefix must stay the same as in `DialogWindowShow`, or the window is not found again.
void Dialogs::DialogWindowHide(const std::string& name) {
    level_.interface.get<WindowStack>().Hide("wnd_dialog_" + name);
}

// The click sounds before the lookup, so a press for an unknown dialog is still heard, but is not
// reported.
void Dialogs::ButtonMouseDown(const std::string& name, const std::string& button, const std::string& param) {
    button_click_sound();
    if (Dialog* dialog = find(name)) dialog->ButtonMouseDown(button, param);
}

void Dialogs::button_click_sound() { level_.audio.PlayAudio(Audio::Sfx, "aud_menu_click"); }

}  // namespace game
