/*
 * Shows the game's dialogs over a running level, some of them after a change to profiles, progress
 * or settings. Most of the sights go through open, which sets the game mode, sees that there is a
 * level and then asks the level's dialog service for the window. Sights that need more do it
 * before or after that call, depending on whether the dialog should find the change when it opens.
 * The trouble message does without open: it is told first, and then the level starts.
 */
#include "game/dialogs/dialogs.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
void open(const Stage& stage, const char* dialog, const char* param = "") {
    stage.app.record.gamemode = game::Advanced;  // no tutorial in the way
    stage.app.save();
    // A level that is already up is kept, so a sight may play to its own place first. The sight
    // "dialog_playchoice_both" relies on this: it plays, marks the story as started and won, and
    // then calls open, which does not play again.
    if (!stage.app.level) stage.play("rm_corridor", "use_jackhalf");
    stage.level().service<game::Dialogs>().DialogWindowShow(dialog, param);
    stage.pass(.4);
}
Sight dialog(const char* sight, const char* name, const char* param = "") {
    // The lambda copies the pointers and not the texts, so name and param must outlive the call,
    // as string literals do.
    return {sight, [=](const Stage& stage) { open(stage, name, param); }};
}
}  // namespace

static const Sights listed = {
    dialog("dialog_box_reset", "common", "reset"),
    dialog("dialog_box_finishstd", "common", "finishstd"),
    dialog("dialog_box_loaddata", "common", "loaddata"),
    dialog("dialog_togglescreen", "togglescreen"),
    dialog("dialog_addprofile", "addprofile", "new"),
    dialog("dialog_gamemode", "gamemode", "newgame"),
    dialog("dialog_gamemode_custom", "gamemode_custom"),
    dialog("dialog_playchoice", "playchoice"),
    {"dialog_options",
     [](const Stage& stage) {
         open(stage, "options", "game");
         stage.point_at("dialog_options_env_scroll_slider");
     }},
    {"dialog_options_bright_under_gamemode",
     [](const Stage& stage) {
         open(stage, "options", "menu");
         // Changed while the options are already open, and before the press that leads on to the
         // game mode.
         stage.app.engine.settings.gamma = 1.5f;
         stage.press("dialog_options_button_gamemode");
     }},
    {"dialog_profile",
     [](const Stage& stage) {
         // Accented Latin, Cyrillic and sixteen wide letters are added before the dialog opens, so
         // its list can have them from the start.
         for (const char* name : {"Anna", "Zoë", "Дмитрий", "WWWWWWWWWWWWWWWW"}) stage.app.profiles.add(name);
         open(stage, "profile");
         stage.point_at("txt_dialog_profile_names_3");
     }},
    {"dialog_playchoice_both",
     [](const Stage& stage) {
         stage.play("rm_corridor", "use_jackhalf");
         game::ProgressCommon& story = stage.app.record.progress["std"].common;
         story.gamewin = story.gamestart = true;
         open(stage, "playchoice");
     }},
    {"dialog_trouble_over_film",
     [](const Stage& stage) {
         stage.app.tell("Anna: A saved game was damaged and is kept as /home/anna/.local/share/adventure/1.damaged-1. "
                        "The game goes on from the newest one that is whole.");
         stage.app.Start("level1");
         stage.pass(2);
     }},
};

}  // namespace tools
