/*
 * Shows the bar's widgets in particular states: a hint asked for, a hint recharging, a mini-game
 * with its skip button, and a task. Each sight plays a room at an event and then drives the
 * level's services and widgets directly. The play comes first, because these belong to the level.
 */
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/levels/common/key_tasks.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/shared/subroom.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

using namespace game;

static const Sights listed = {
    {"hud_hint_at_a_use",
     [](const Stage& stage) {
         stage.play("rm_hotelroom", "use_cane");
         stage.level().subroom.GotoSubRoom("zz_window");
         // Gives the subroom a second to open before the hint is asked for, so the hint is given
         // there and not in the room behind it.
         stage.pass(1);
         stage.press("obj_int_button_hint_button");
     }},
    {"hud_recharging_with_pieces",
     [](const Stage& stage) {
         stage.play("rm_hotelroom", "get_hotelsymbol3");
         stage.level().interface.get<HintButton>().Reload(.5);
         stage.point_at("inv_hotelsymbol");
     }},
    {"hud_in_a_mini_game",
     [](const Stage& stage) {
         stage.play("rm_hotelroom", "win_symbol");
         // The mini-game is shown from within its subroom, so the subroom comes first.
         stage.level().subroom.GotoSubRoom("zz_wardrobe");
         stage.level().service<MiniGames>().MiniGameShow("symbol");
         stage.level().interface.get<SkipButton>().Reload(0);
     }},
    {"hud_task",
     [](const Stage& stage) {
         stage.play("rm_corridor", "use_cork");
         // The mode is changed before the task is added, so the task arrives under Hardcore.
         stage.app.UpdateGameMode(Hardcore);
         stage.level().service<KeyTasks>().KeyTaskAdd("lvl1_1_after_intro");
     }},
    {"hud_travel",
     [](const Stage& stage) {
         stage.play("rm_hotelroom", "use_fuse1");
         stage.press("obj_int_button_hint_button");
     }},
};

}  // namespace tools
