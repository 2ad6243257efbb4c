/*
 * Sends each press as a message that says whether the button was charged, and hands that message
 * to the MiniGames service. Once charged, it may also open a tutorial page.
 */
#include "game/interface/int_button_skip.hpp"

#include "game/levels/common/mini_games.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

SkipButton::SkipButton(Level& level, float z) : RechargeButton(level, "int_button_skip", z, Help::Skip, 'S') {
    on<Event_ButtonSkip_Click>([this](const Event_ButtonSkip_Click& click) {
        level_.service<MiniGames>().ButtonSkip_Click(click.skip_ready);
    });
}

// A press while charging is sent too, with skip_ready false, and MiniGames decides what it means.
void SkipButton::MouseDown() { engine_.messages.send(Event_ButtonSkip_Click{!charging()}); }

// The first puzzle of the story tells what the button is for.
void SkipButton::ready(bool) {
    const ProgressStore& progress = level_.progress;
    if (progress.current != "std" || !progress.IsEventStart("win_symbol") || progress.IsEventDone("win_symbol")) return;
    // The page is opened only if the tutorial is present and fully faded out, so one on screen is
    // not replaced.
    const engine::Object* page = scene_.find("int_tutorial");
    if (shown() && page && page->alpha == 0) level_.service<Tutorial>().TutorialShow("tutorial_page_9");
}

}  // namespace game
