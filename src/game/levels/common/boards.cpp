#include "game/levels/common/boards.hpp"

#include "game/interface/int_timer_secret.hpp"
#include "game/levels/common/secret/secret_search.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
// clang-format off
constexpr const char* play_hud[] = {
    "int_button_menu", "int_button_hint", "int_button_skip", "int_button_info", "int_button_reset", "int_taskpanel",
    "int_button_map", "int_dialog_ho", "int_itempanel", "int_popup", "int_window", "int_map", "int_deploy_inv",
    "int_dialog_hint", "int_slider", "int_dialog_task", "int_button_guide", "int_button_all_collectibles",
    "int_button_collectibles2", "int_button_collectibles", "int_achievements", "int_button_morph",
    "int_taskpanel_secret", "int_morph_secret", "int_timer_secret", "int_dialog_secret",
};
// clang-format on

void set_shown(Level& level, const char* widget, bool shown) {
    // What is on its way out already goes at once.
    const engine::Object* root = level.scene.find(widget);
    level.interface.WidgetSetVisible(widget, shown, shown || (root && root->alpha == 1));
    level.interface.WidgetSetInput(widget, shown);
}

void set_hud(Level& level, bool shown) {
    for (const char* widget : play_hud) set_shown(level, widget, shown);
    if (auto* clock = level.interface.find<SecretClock>())
        shown ? level.service<SecretSearch>().resume_clock() : clock->PauseTimer();
    // The bar must not come back over the list of a hidden-object scene.
    if (!shown || !level.room.GetCurrentRoom().starts_with("ho_")) set_shown(level, "int_inventory", shown);
}
}  // namespace

void EnterRmWithoutInterface(Level& level, std::string_view board) {
    set_hud(level, false);
    level.room.GotoRoom(board, false);
}

bool open_board(Level& level, std::string_view board) {
    if (level.room.switching() || !level.place(board)) return false;
    EnterRmWithoutInterface(level, board);
    if (level.subroom.IsInSubRoom()) level.subroom.CloseSubRoomAll();
    return true;
}

void ExitRmWithoutInterface(Level& level) { set_hud(level, true); }
void hide_play_hud(Level& level) { set_hud(level, false); }

}  // namespace game
