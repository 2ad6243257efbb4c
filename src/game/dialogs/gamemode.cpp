/*
 * Two dialogs set how much the game helps. The first only marks a mode and applies it when it
 * closes by anything but the right button; its centre button also starts the game. Marking the
 * custom mode puts the second dialog on top, whose switches and sliders write straight into the
 * player's record, so there is nothing to confirm or take back there.
 */
#include "game/dialogs/gamemode.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/options.hpp"
#include "game/shared/app.hpp"
#include "game/shared/cursor.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
// Ties the name of a control to the field it flips, so that making, drawing and pressing the
// switches all run over this one table.
constexpr std::pair<const char*, bool GameModeCustom::*> switches[] = {
    {"skip", &GameModeCustom::skip},
    {"hint", &GameModeCustom::hint},
    {"cursor", &GameModeCustom::cursor},
    {"plus_inv", &GameModeCustom::plus_inv},
    {"sparkle_area", &GameModeCustom::sparkle_area},
    {"sparkle_ho", &GameModeCustom::sparkle_ho},
    {"tutorial", &GameModeCustom::tutorial},
    {"tasks", &GameModeCustom::tasks},
    {"text", &GameModeCustom::text},
};
// The order counts: the sliders are made from these rows, and Open finds the row of a slider by
// its index.
constexpr std::pair<const char*, double GameModeCustom::*> recharges[] = {
    {"hint", &GameModeCustom::hint_value},
    {"skip", &GameModeCustom::skip_value},
};
constexpr double shortest = 15, longest = 90;  // seconds
const std::string custom = "gamemode_custom_";
}  // namespace

GameModeDialog::GameModeDialog(Level& level) : Dialog(level, id) {
    for (const char* side : {"left", "center", "right"}) add_button(side);
    for (const std::string mode : gamemode_types)
        make_check(engine_, "gamemode_" + mode, Check::Choice,
                   [this, mode] { dialogs_.ButtonMouseDown(name, "check", mode); });
}

void GameModeDialog::Open(const std::string& sender_name) {
    const bool newgame = sender_name == "newgame";
    // Before a new game only the centre button is there; from the options it is left and right.
    ButtonsSet({.left = !newgame, .center = newgame, .right = !newgame});
    CheckDown(app_.record.gamemode);
}

void GameModeDialog::CheckDown(int marked) {
    marked_ = marked;
    for (int mode = Casual; mode <= Custom; ++mode) {
        // The mode's number serves as an index, so the names must stand in the order of the modes
        // from Casual to Custom.
        const std::string type = gamemode_types[static_cast<std::size_t>(mode)];
        engine::Object& marker = scene_["obj_dialog_gamemode_" + type + "_active"];
        marker.active = marker.visible = scene_["spr_dialog_gamemode_" + type + "_check_light"].visible =
            mode == marked;
    }
}

void GameModeDialog::ButtonMouseDown(const std::string& button, const std::string& mode) {
    if (button != "check") return Close(button);
    // The place of the name in the list is the mode's number. The name has to be one of the list,
    // as those given to the checks in the constructor are; another would yield a number past the
    // last mode.
    CheckDown(static_cast<int>(std::ranges::find(gamemode_types, mode) - gamemode_types.begin()));
    if (marked_ == Custom) dialogs_.DialogWindowShow("gamemode_custom", "gamemode");
}

void GameModeDialog::Close(const std::string& button) {
    hide();
    // Right drops the mark. The back key comes with an empty name: it applies the mark as left
    // does, but starts nothing.
    if (button == "right") return;
    app_.UpdateGameMode(marked_);
    // Only after the update, so that options lying below show the new mode.
    if (dialogs_.shown("options")) dialogs_.get<OptionsDialog>().show_game_mode();
    if (button != "center") return;
    engine_.pointer.cursor = CURSOR_NULL;
    // A progress that was reset, "std" or "ext", is the one to play; with any other value the
    // player's current one goes on.
    const bool restarted = app_.resetprogress == "std" || app_.resetprogress == "ext";
    app_.play(restarted ? app_.resetprogress : app_.record.currentprogress);
}

CustomModeDialog::CustomModeDialog(Level& level) : Dialog(level, id) {
    add_button("center");
    for (const auto& row : switches)
        make_check(engine_, custom + row.first, Check::Switch,
                   [this, key = row.first] { dialogs_.ButtonMouseDown(name, "check", key); });
    for (const auto& row : recharges)
        sliders_.emplace_back(engine_, custom + row.first, Slider::Hooks{[this, value = row.second](float part) {
                                  // The slider gives a part from 0 to 1 of the way between the
                                  // limits: 0.2 becomes 15 + 75 * 0.2 = 30 seconds.
                                  app_.record.gamemode_custom.*value = shortest + (longest - shortest) * part;
                                  show();
                              }});
}

void CustomModeDialog::Open(const std::string&) {
    ButtonsSet({.center = true});
    for (std::size_t i = 0; i < sliders_.size(); ++i) {
        const double seconds = app_.record.gamemode_custom.*recharges[i].second;
        // The reverse of the slider's hook: 30 seconds give (30 - 15) / 75 = 0.2.
        sliders_[i].place(static_cast<float>((seconds - shortest) / (longest - shortest)));
    }
    show();
}

void CustomModeDialog::show() {
    const GameModeCustom& chosen = app_.record.gamemode_custom;
    for (const auto& [key, on] : switches) scene_["spr_dialog_" + custom + key + "_check_light"].visible = chosen.*on;
    // Rounded for display only; the record keeps the fraction, so 44.6 is shown as 45.
    for (const auto& [key, value] : recharges)
        scene_["txt_dialog_" + custom + key + "_value"].params[0] = std::to_string(std::lround(chosen.*value));
}

void CustomModeDialog::ButtonMouseDown(const std::string& button, const std::string& pressed) {
    if (button != "check") return Close();
    // The xor flips the one field whose key was pressed; a key that is not in the table changes
    // nothing.
    for (const auto& [key, on] : switches)
        if (key == pressed) app_.record.gamemode_custom.*on ^= true;
    show();
}

// The mode itself is still the old one: the dialog below decides on that.
void CustomModeDialog::Close() {
    hide();
    app_.UpdateGameMode(app_.record.gamemode);
}

}  // namespace game
