#include "game/interface/int_button_skip.hpp"

#include "game/levels/common/mini_games.hpp"
#include "game/shared/level.hpp"

namespace game {

SkipButton::SkipButton(Level& level, float z) : RechargeButton(level, "int_button_skip", z, Help::Skip, 'S') {
    on<Event_ButtonSkip_Click>([this](const Event_ButtonSkip_Click& click) {
        level_.service<MiniGames>().ButtonSkip_Click(click.skip_ready);
    });
}

void SkipButton::MouseDown() { engine_.messages.send(Event_ButtonSkip_Click{!charging()}); }

void SkipButton::ready(bool) {}

}  // namespace game
