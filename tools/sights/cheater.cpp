/*
 * Builds the sights of the cheater's tools: the console, the review notes and the panel. Two
 * helpers turn a name and a list of presses into a sight, while the review has an arrangement of
 * its own. Each arrangement starts with a played stage, opens its tool and then presses or types
 * its way to the state to be shown. The panel's sights also ask for the android platform.
 */
#include "game/cheater/messages.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
Sight console(const std::string& name, std::vector<std::string> presses) {
    // Copies the name and the presses, because the arrangement runs after this function has
    // returned.
    const auto arrange = [=](const Stage& stage) {
        stage.play();
        stage.app.engine.messages.send(game::AltF1{});
        // The prefix is added here: "room_back" presses "spr_cheater_room_back". The room command
        // is typed after these presses, so it meets the console in the state they leave.
        for (const std::string& face : presses) stage.press("spr_cheater_" + face);
        stage.app.engine.type("room rm_attic\n");
    };
    return {"cheater_" + name, arrange, {}, true};
}

void review(const Stage& stage) {
    stage.play();
    engine::Engine& engine = stage.app.engine;
    engine.messages.send(engine::DeveloperKey{game::KeyPause});
    // Pair's deduction turns both texts into const char*, which gives the two elements one type
    // although their lengths differ. The first text ends with a line break and the second does
    // not, so the last note is left without one.
    for (const auto& [at, words] :
         {std::pair{engine::Point{300, 300}, "This shadow falls to the wrong side, and the lamp is much too dark.\n"},
          std::pair{engine::Point{800, 500}, "Too small"}}) {
        engine.pointer.press(at), engine.pointer.release(at);
        stage.pass(.1);
        engine.type(words);
    }
}

Sight panel(const std::string& name, std::vector<std::string> presses) {
    const auto arrange = [=](const Stage& stage) {
        stage.play();
        stage.press("spr_dialog_cheater_visible");
        // The pause comes before the press, so the panel also has .3 seconds between its opening
        // and the first button.
        for (const std::string& button : presses) stage.pass(.3), stage.press(button);
    };
    return {"cheater_" + name, arrange, {{"platform", "android"}}, true};
}

const Sights listed = {
    console("progress", {"progress_back"}),
    console("rooms", {"mode_back", "room_back"}),
    console("sounds", {"music_back"}),
    console("keyboard", {"execute_back", "console_keyboard"}),
    {"cheater_review", review, {}, true},
    panel("panel", {"wnd_dialog_cheater_progress", "wnd_cheater_ios_keyboard_s", "wnd_cheater_ios_keyboard_y"}),
    panel("log", {"wnd_dialog_cheater_log", "wnd_dialog_cheater_log", "wnd_dialog_cheater_button_example",
                  "spr_dialog_cheater_example_10", "wnd_dialog_cheater_log"}),
};
}  // namespace

}  // namespace tools
