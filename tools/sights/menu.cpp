// The intro and the screens of the menu.
#include "game/dialogs/menu_commands.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// The three sights made here watch the same start for 1, 5.5 and 9 seconds, so a change to the
// length of the opening moves what they show.
Sight launch(std::string name, double seconds) {
    return {std::move(name), [seconds](const Stage& stage) { stage.app.Start(), stage.pass(seconds); }};
}

// Accepts the consent dialog ten seconds in, and counts from there. The stills lie six seconds
// apart: number 1 is taken 3 seconds after the press, number 2 after 9 and number 12 after 69. If
// the dialog came later than ten seconds, the press would be too early.
Sight still(int number) {
    return {"menu_film_" + std::to_string(number), [number](const Stage& stage) {
                stage.app.Start(), stage.pass(10);
                stage.press("dialog_gdpr_button_accept");
                stage.pass(6 * number - 3);
            }};
}

// What comes of these presses in the main menu.
Sight after(std::string name, std::vector<std::string> presses, game::Configuration configuration = {}) {
    // The presses are copied into the arrangement, which runs later; the name and the
    // configuration are moved into the sight.
    return {std::move(name),
            [presses](const Stage& stage) {
                stage.app.Start("menu", "game"), stage.pass(1);
                // The wait after each press lets its screen open before the next button is needed:
                // the enlarged picture can be pressed once "menu_but_sequel" has brought it up.
                for (const std::string& button : presses) stage.press(button), stage.pass(1.5);
            },
            std::move(configuration)};
}

// Runs the credits over a played level and not from the main menu. The two sights differ in how
// long they let them roll, 55 and 115 seconds.
Sight credits(std::string name, double seconds) {
    return {std::move(name), [seconds](const Stage& stage) {
                stage.play("rm_corridor", "use_jackhalf");
                game::MenuCredits(stage.level());
                stage.pass(seconds);
            }};
}

const Sights listed = {
    launch("menu_logo_studio", 1),
    launch("menu_logo_sound", 5.5),
    launch("menu_consent", 9),
    still(1),
    still(2),
    still(3),
    still(4),
    still(5),
    still(6),
    still(7),
    still(8),
    still(9),
    still(10),
    still(11),
    still(12),
    after("menu_main", {}),
    after("menu_main_phone", {}, {{"platform", "android"}}),
    after("menu_gamemode", {"menu_but_play"}),
    after("menu_gear", {"menu_but_gear"}),
    after("menu_store", {"menu_but_save50"}),
    after("menu_peek", {"menu_but_sequel"}),
    after("menu_peek_enlarged", {"menu_but_sequel", "spr_sequel_screen_2"}),
    after("menu_credits", {"menu_but_credits"}),
    credits("menu_credits_in_play", 55),
    credits("menu_credits_licences", 115),
};
}  // namespace

}  // namespace tools
