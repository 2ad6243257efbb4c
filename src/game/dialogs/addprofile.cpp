/*
 * Asks for a player's name, checks it and makes the profile. Open fills the field with a selected
 * suggestion and hooks the engine's typing and Enter; the keys on the screen feed the same entry
 * through ButtonTap. Down accepts the name or puts a message box over the dialog, and only an
 * accepted name or a permitted Close leads to leave.
 */
#include "game/dialogs/addprofile.hpp"

#include "engine/characters.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/profile.hpp"
#include "game/interface/controls.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

namespace {
const std::string field = "ted_dialog_addprofile", window = "wnd_dialog_addprofile",
                  caret = "spr_dialog_addprofile_caret", offered = "spr_dialog_addprofile_offered";
// The keys on the screen stop at ten characters, while the engine's own entry takes up to sixteen.
constexpr std::size_t most_tapped = 10, most_typed = 16;  // characters
constexpr int analytics_opened = 4, analytics_created = 5;
}  // namespace

AddProfileDialog::AddProfileDialog(Level& level) : Dialog(level, id) {
    for (const char* side : {"left", "center", "right"}) add_button(side);
    scene_[field].raw = true;
    for (engine::Object* key : scene_[window + "_keyboard"].children) {
        // A key's name is the window's name, an underscore and its label:
        // "wnd_dialog_addprofile_a" gives "a". The label is what gets typed, but for the two words
        // translated below.
        const std::string label = key->name.substr(window.size() + 1);
        const std::string word = label == "backspace" ? "\b" : label == "space" ? " " : label;
        make_text_button(engine_, key->name, [this, key = key->name, word] { ButtonTap(key, word); });
        if (engine::Object& caption = scene_["txt_" + key->name]; caption.text.empty())
            caption.text = engine::upper_case(label), caption.raw = true;
    }
    engine_.motion.tween(caret, engine::Alpha, {{0, 0, 1}, {.5f, 0, 1}, {.6f, 0, 0}, {1, 0, 0}}, {.loop = true});
}

void AddProfileDialog::Open(const std::string& command) {
    const std::string language = app_.platform.ios_lang();
    scene_[field].text = language == "fr" ? "JOUEUR" : language == "de" ? "SPIELER" : "PLAYER";
    // With "new" only the centre button is there, and Close does nothing until a name has been
    // accepted.
    needed_ = command == "new";
    ButtonsSet({.left = !needed_, .center = needed_, .right = !needed_});
    engine_.focus = field;
    engine_.entry_length = most_typed;
    engine_.entry_selected = true;
    engine_.typed = [this] { show_caret(); };
    // Enter takes the same way as a press of the centre button, click included.
    engine_.entered = [this] { dialogs_.ButtonMouseDown(name, "center"); };
    show_caret();
    if (app_.platform.inDevices()) app_.platform.analytics(analytics_opened);
}

void AddProfileDialog::show_caret() {
    const float width = scene_[field].text.empty() ? 0 : engine_.text_size(scene_[field]).x;
    // The width is halved because the text is centred: at a width of 40 the caret stands at 23,
    // and the mark behind a selected suggestion is 52 wide.
    scene_[caret].x = width / 2 + 3;
    scene_[caret].visible = !engine_.entry_selected;
    scene_[offered].width = width + 12;
    scene_[offered].visible = engine_.entry_selected;
}

void AddProfileDialog::ButtonTap(const std::string& key, std::string word) {
    dialogs_.button_click_sound();
    engine_.motion.tween(key, engine::Colour, {{0, 0, 1, 1, 1}, {.15f, 0, .6f, .6f, .6f}, {.3f, 0, 1, 1, 1}});
    // A selected suggestion counts as no text, so the next tap is treated as a first letter and
    // goes in as a capital. Backspace passes even at the limit, or a full field could not be
    // shortened from here.
    const std::size_t length = engine_.entry_selected ? 0 : engine::characters(scene_[field].text);
    if (word != "\b" && length >= most_tapped) return;
    engine_.type(length == 0 ? engine::upper_case(word) : word);
}

void AddProfileDialog::ButtonMouseDown(const std::string& button, const std::string&) {
    button == "right" ? Close() : Down();
}

void AddProfileDialog::Down() {
    const std::string wanted = ProfileNameTrim(scene_[field].text);
    if (wanted.empty()) return dialogs_.DialogWindowShow("common", "emptyfield");
    // Names that differ only in case count as the same: with "Anna" there, "ANNA" is refused. A
    // refusal by add itself gives the same message.
    const bool taken = std::ranges::any_of(app_.profiles.names(), [&](const std::string& other) {
        return engine::lower_case(other) == engine::lower_case(wanted);
    });
    if (taken || !app_.profiles.add(wanted)) return dialogs_.DialogWindowShow("common", "existprofile");
    app_.ProfileSet(wanted, true);
    // The flag is cleared as it is read, so a later visit that does not come from the list leaves
    // the list alone. The new player is set before the list is opened again.
    if (std::exchange(is_fromdialogprofile, false)) dialogs_.get<ProfileDialog>().Open();
    if (app_.platform.inDevices()) app_.platform.analytics(analytics_created);
    leave();
}

void AddProfileDialog::Close() {
    if (!needed_) leave();
}

void AddProfileDialog::leave() {
    // The focus was given to the field in Open, and would otherwise stay there after the window
    // has gone.
    engine_.focus.clear();
    hide();
}

}  // namespace game
