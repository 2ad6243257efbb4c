/*
 * Shows a card for each of two kinds of progress, "std" and "ext", and starts, resumes or resets
 * the one chosen. Open lays out the cards from the saved record and lets show_place find their
 * pictures. Clicks reach ButtonMouseDown with the kind as second argument, and Play either shows a
 * finish box or makes that kind current and starts it.
 */
#include "game/dialogs/playchoice.hpp"

#include "game/dialogs/dialogs.hpp"
#include "game/interface/controls.hpp"
#include "game/shared/app.hpp"
#include "game/shared/cursor.hpp"

namespace game {

namespace {
const std::string types[] = {"std", "ext"};
constexpr float beside = 220;
constexpr int analytics_play = 6;

// What a save says becomes part of a path only when it is a plain name.
bool plain(const std::string& name) {
    // "rm_demo" passes; an empty name, "../x" or one with capitals does not.
    return !name.empty() && name.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_") == name.npos;
}
}  // namespace

PlayChoiceDialog::PlayChoiceDialog(Level& level) : Dialog(level, id) {
    add_button("center");
    for (const std::string& type : types)
        for (const std::string button : {"play", "reset"}) add_button(type + "_button_" + button, button, type);
}

void PlayChoiceDialog::Open(const std::string&) {
    // Until "std" is won its card stands alone at 0, and the other is neither drawn nor takes
    // input. Afterwards they stand at -220 and 220.
    const bool both = app_.record.progress["std"].common.gamewin;
    scene_["spr_dialog_playchoice_std"].x = both ? -beside : 0;
    engine::Object& bonus = scene_["spr_dialog_playchoice_ext"];
    bonus.x = both ? beside : 0;
    bonus.visible = bonus.input = both;
    for (const std::string& type : types) {
        const ProgressCommon& common = app_.record.progress[type].common;
        scene_["txt_dialog_playchoice_" + type + "_button_play"].text =
            common.gamestart || common.gamewin ? "str_dialog_playchoice_continue" : "str_dialog_playchoice_play";
        enable_button(engine_, "dialog_playchoice_" + type + "_button_reset", common.gamestart);
        show_place(type);
    }
}

// Where the player stopped: the room's small picture, or else the room itself. Without either, the layout's own picture
// shows from below.
void PlayChoiceDialog::show_place(const std::string& type) {
    const ProgressCommon& common = app_.record.progress[type].common;
    std::string& picture = scene_["spr_dialog_playchoice_" + type + "_miniback"].picture;
    // Sets the picture only if its file exists, and tells whether one is set by now; that answer
    // relies on the clearing below. With the error code, a failing lookup counts as a missing file
    // instead of throwing.
    const auto painted = [&](const std::string& path) {
        std::error_code none;
        if (std::filesystem::exists(app_.folders.assets / (path + ".png"), none)) picture = "assets/" + path;
        return !picture.empty();
    };
    picture.clear();
    if (!common.gamestart) {
        painted("levels/common/playchoice/playchoice_" + type + "_miniback");
    } else if (plain(common.chapter) && plain(common.currentroom)) {
        const std::string folder = "levels/" + common.chapter + "/" + common.currentroom;
        std::error_code none;
        if (!painted(folder + (common.currentroom == "rm_demo" ? "/miniback_ce" : "/miniback")) &&
            std::filesystem::is_directory(app_.folders.assets / folder, none))
            picture = "place:" + common.currentroom;
    }
}

void PlayChoiceDialog::ButtonMouseDown(const std::string& button, const std::string& type) {
    if (button == "play") {
        Play(type);
    } else if (button == "reset") {
        // Notes which progress is meant before the box opens, as the box itself is shown without
        // it.
        app_.resetprogress = type;
        dialogs_.DialogWindowShow("common", "reset");
    } else {
        Close();
    }
}

void PlayChoiceDialog::Play(const std::string& type) {
    const ProgressCommon& common = app_.record.progress[type].common;
    // Won and not begun again: there is nothing to resume, so "finishstd" or "finishext" is shown
    // instead.
    if (common.gamewin && !common.gamestart) return dialogs_.DialogWindowShow("common", "finish" + type);
    hide();
    app_.record.currentprogress = type;
    engine_.pointer.cursor = CURSOR_DEFAULT;
    if (app_.platform.inDevices()) app_.platform.analytics(analytics_play);
    app_.play(type);
}

}  // namespace game
