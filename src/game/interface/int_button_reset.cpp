/*
 * A press sends Event_ButtonReset_Click, and the button's own subscription passes it to MiniGames,
 * so the message has the same effect whoever sends it.
 */
#include "game/interface/int_button_reset.hpp"

#include "game/levels/common/mini_games.hpp"
#include "game/shared/level.hpp"

namespace game {

ResetButton::ResetButton(Level& level, float z)
    : SlidingButton(level, "int_button_reset", z, 57, [this] { engine_.messages.send(Event_ButtonReset_Click{}); }) {
    on<Event_ButtonReset_Click>([this](const auto&) { level_.service<MiniGames>().ButtonReset_Click(); });
}

}  // namespace game
