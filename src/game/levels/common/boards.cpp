/*
 * Hides and shows the play's HUD around a board, holding the secret search's clock while the HUD
 * is hidden, where the level has such a clock.
 */
#include "game/levels/common/boards.hpp"

#include "game/interface/int_timer_secret.hpp"
#include "game/interface/play_hud.hpp"
#include "game/levels/common/secret/secret_search.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
constexpr float fade_time = .6f;

void set_hud(Level& level, bool shown) {
    set_play_hud(level, shown, fade_time);
    // Pausing goes straight to the clock, but resuming is left to the search.
    if (auto* clock = level.interface.find<SecretClock>())
        shown ? level.service<SecretSearch>().resume_clock() : clock->PauseTimer();
}
}  // namespace

void EnterRmWithoutInterface(Level& level, std::string_view board) {
    set_hud(level, false);
    level.room.GotoRoom(board, false);
}

bool open_board(Level& level, std::string_view board) {
    // Asked before anything is changed, so a refusal leaves the HUD and the zones as they were.
    if (level.room.switching() || !level.place(board)) return false;
    EnterRmWithoutInterface(level, board);
    if (level.subroom.IsInSubRoom()) level.subroom.CloseSubRoomAll();
    return true;
}

void ExitRmWithoutInterface(Level& level) { set_hud(level, true); }
void hide_play_hud(Level& level) { set_hud(level, false); }

}  // namespace game
