/*
 * Sends Event_ButtonInfo_Click when pressed and hands that event to MiniGames itself, so the same
 * event sent from elsewhere has the same effect.
 */
#include "game/interface/int_button_info.hpp"

#include "game/levels/common/mini_games.hpp"
#include "game/shared/level.hpp"

namespace game {

InfoButton::InfoButton(Level& level, float z)
    : SlidingButton(level, "int_button_info", z, 58, [this] { engine_.messages.send(Event_ButtonInfo_Click{}); }) {
    on<Event_ButtonInfo_Click>([this](const auto&) { level_.service<MiniGames>().ButtonInfo_Click(); });
}

}  // namespace game
