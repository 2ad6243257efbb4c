#include "game/levels/common/map_marks.hpp"
#include "game/levels/common/tutorial.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

using namespace game;

static void open_map(const Stage& stage) {
    stage.app.UpdateGameMode(Casual);
    stage.level().service<Tutorial>().TutorialSetShown("tutorial_page_13");
    stage.press("obj_int_button_map_button");
    stage.pass(.5);
}

static const Sights listed = {
    {"map_at_the_start",
     [](const Stage& stage) {
         stage.play();
         stage.press("obj_int_button_map_button");
     }},
    {"map_late",
     [](const Stage& stage) {
         stage.play("rm_shore", "use_flask");
         stage.level().service<MapMarks>().LockMapRoom("corridor", true);
         open_map(stage);
         stage.point_at("spr_map_screen_1_hall");
     }},
};

}  // namespace tools
