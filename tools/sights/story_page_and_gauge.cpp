// Widgets that the first chapter does not use.
#include "game/interface/int_dialog_story.hpp"
#include "game/interface/int_panel_notification.hpp"
#include "game/interface/int_power.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

// Constructing this static list is what adds its entries to sights().
static const Sights listed = {
    {"power_and_news",
     [](const Stage& stage) {
         stage.play();
         // The gauge is added here, while the notification panel below is fetched as one that is
         // already there.
         stage.level().interface.add<game::PowerGauge>(1).Up(.9f);
         stage.level().interface.get<game::NotificationPanel>().Show("achievement", "window_title");
     }},
    {"story_page",
     [](const Stage& stage) {
         stage.play();
         // The dialog is given just the name of its picture, so the sprite is created and sized
         // before Show is called.
         engine::Object& picture = stage.level().scene.create(engine::Kind::Sprite, "spr_page");
         picture.picture = "shape:hotel";
         picture.width = 1366, picture.height = 768;
         stage.level().interface.get<game::StoryDialog>().Show("str_dialog_task_lvl1_1_after_intro", picture.name);
     }},
};

}  // namespace tools
