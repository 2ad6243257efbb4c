/*
 * Shows the dialogs of the phone version over a played level. The helper gives a sight the android
 * platform and either shows the port dialog of the same name or runs a function that opens
 * something else. The account sight is written out, since it goes on to press a button, and it
 * keeps the default configuration.
 */
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/port/consent.hpp"
#include "game/dialogs/port/cross_promo.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/dialogs/port/port_loading.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// Without a function, the name serves twice: "signin" becomes the sight "port_signin" and is also
// the dialog asked for. With one, the name is just the sight's.
Sight on_a_phone(const std::string& name, std::function<void(game::Level&)> show = {}) {
    const auto arrange = [=](const Stage& stage) {
        stage.play();
        // An empty std::function counts as false, which is how the default is told from a function
        // that was passed.
        show ? show(stage.level()) : stage.level().service<game::PortDialog>().Show(name);
    };
    return {"port_" + name, arrange, {{"platform", "android"}}};
}

const Sights listed = {
    on_a_phone("personaldata"),
    on_a_phone("loaddata"),
    on_a_phone("serverexit"),
    on_a_phone("privacy"),
    on_a_phone("signin"),
    on_a_phone("forgot"),
    on_a_phone("resetpassword"),
    on_a_phone("passwordchange"),
    on_a_phone("birthdaychange"),
    on_a_phone("consent", [](game::Level& level) { level.service<game::Dialogs>().get<game::Consent>().ask({}); }),
    on_a_phone("loading", [](game::Level& level) { level.service<game::PortLoading>().Show(); }),
    on_a_phone("crosspromo",
               [](game::Level& level) {
                   // The link type is set before the dialog is shown, so that it is in place when
                   // it opens.
                   level.service<game::Dialogs>().get<game::CrossPromo>().linktype = "endgame";
                   level.service<game::PortDialog>().Show("crosspromo");
               }),
    {"port_myaccount",
     [](const Stage& stage) {
         stage.play();
         stage.level().service<game::PortDialog>().Show("myaccount");
         stage.pass(1);
         // Pressed a second after the dialog was asked for, so that its button is there.
         stage.press("dialog_system_button_center");
     }},
};
}  // namespace

}  // namespace tools
