// Moments of the second chapter's wards that no place shows by itself.
#include "game/interface/int_dialog_character.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {

// Both calls belong to the loop, so .6 seconds pass after each press, before the lever is pressed
// again or the next one is touched.
void lever(const Stage& stage, int number, int presses) {
    while (presses-- > 0) stage.press("spr_releasefrompressurechamber_lever" + std::to_string(number)), stage.pass(.6);
}

const Sights listed = {
    {"wards_intro", [](const Stage& stage) { stage.play({}, "see_intro_2"), stage.pass(5); }},
    {"wards_levers",
     [](const Stage& stage) {
         // The empty room leaves the choice of place to the start of the chapter, which is found
         // by the event alone.
         stage.play({}, "win_releasefrompressurechamber");
         // The order is lever 3 once, lever 5 twice, lever 1 once: four presses that leave the
         // puzzle partly worked.
         lever(stage, 3, 1), lever(stage, 5, 2), lever(stage, 1, 1);
     }},
    {"wards_doctor",
     [](const Stage& stage) {
         stage.play("rm_adjacentward", "dlg_adjacentward_doctor_1");
         stage.press("obj_adjacentward_clk_doctor_1_focus");
         // Four lines of the talk are passed over, with a second before each call so the current
         // line has time to appear.
         for (int i = 0; i < 4; ++i) stage.pass(1), stage.level().interface.get<game::Conversation>().next();
         stage.pass(2);
     }},
};

}  // namespace

}  // namespace tools
