/*
 * Sets up search scenes at telling moments: some things found, covers lifted, a hint asked for, or
 * the closing dialog up. Most entries go through search(), which replays a scene and presses a few
 * of its things one after another. The last entry instead starts the first chapter and opens the
 * small search panel inside a zone. Constructing the static list adds the entries to sights()
 * before main begins.
 */
#include "game/interface/int_button_mini_ho.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "game/shared/subroom.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// A scene's replay, after presses on these of its things.
void search(const Stage& stage, const std::string& scene, std::initializer_list<const char*> things) {
    game::replay(stage.app, "ho_" + scene + "_scr");
    stage.pass(1.5);
    for (const char* thing : things) {
        // Callers give just the tail of an object's name: "hat" in "sparoom" becomes
        // "spr_sparoom_scr_hat". The pause after each press comes before the next thing is
        // pressed.
        stage.press("spr_" + scene + "_scr_" + thing);
        stage.pass(1.6);
    }
}

const Sights listed = {
    {"search_words_and_hint",
     [](const Stage& stage) {
         search(stage, "sparoom", {"hat", "rubber_duck", "soap"});
         stage.level().interface.get<game::TaskPanel>().ShowHoHint();
     }},
    {"search_note",
     [](const Stage& stage) {
         search(stage, "vacationscarythings", {"fishhook", "clipping_small_txt"});
     }},
    {"search_pairs",
     [](const Stage& stage) {
         search(stage, "procedureroom",
                {"heart_1_cover", "heart_2_cover", "syringe_1_cover", "syringe_2_cover", "stethoscope_2_cover"});
     }},
    {"search_covers",
     [](const Stage& stage) {
         search(stage, "inlake", {"piece_1_cover", "piece_2_cover", "piece_2_item", "piece_5_cover"});
     }},
    {"search_silhouettes",
     [](const Stage& stage) {
         search(stage, "abandonedstuff", {"shiep", "butterfly", "candy", "pin"});
     }},
    {"search_won",
     [](const Stage& stage) {
         // With an empty list nothing is pressed, so the scene is replayed and the dialog is
         // called up by its message, without a real win.
         search(stage, "sparoom", {});
         stage.app.engine.messages.send(game::Event_DialogHo_Show{});
     }},
    {"search_in_a_zone",
     [](const Stage& stage) {
         stage.play();
         // The zone is entered and given a second before the panel for its pieces is shown.
         stage.level().subroom.GotoSubRoom("zz_stand");
         stage.pass(1);
         stage.level().interface.get<game::MiniSearchPanel>().Show(
             {.event = "get_knob2", .zone = "stand", .picture = "spr_stand_knob2", .pieces = {"spr_stand_knob2"}});
     }},
};
}  // namespace

}  // namespace tools
