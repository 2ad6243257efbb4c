/*
 * Answers the phone layer's requests from configured values, either with messages on the bus or
 * through a callback. A request is noted with platform.ask(), then answer() waits on a timer and
 * hands over the configured word. Start-up makes a round trip: PortCommon::CheckConnections sends
 * MenuLoadingComplete, and the handler here replies with ApplicationLoadingComplete. The Phone
 * must therefore exist before menu_opened() matters, which start_port sees to.
 */
#include "game/dialogs/port/phone.hpp"

#include "game/dialogs/port/messages.hpp"
#include "game/dialogs/port/port_common.hpp"
#include "game/dialogs/port/port_dialog.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"

#include <sstream>

namespace game {

Phone::Phone(Level& level) : level_(level) {
    engine::Messages& bus = level.engine.messages;
    subscriptions_ = {
        bus.on<MenuLoadingComplete>([&bus](const auto&) { bus.send(ApplicationLoadingComplete{}); }),
        bus.on<Reconnect>([this, &bus](const auto&) {
            // Only "up" restores the connection; on another word nothing is sent.
            answer("network", [&bus](const std::string& state) {
                if (state == "up") bus.send(ConnectionRestored{});
            });
        }),
        bus.on<AnotherUserRetry>([this](const auto&) { level_.app.platform.ask(Platform::Account, "retry"); }),
        bus.on<ApplicationPaused>([this, &bus](const auto&) {
            if (level_.app.platform.inDevices()) bus.send(NotificationsWanted{});
        }),
    };
}

void Phone::menu_opened() {
    level_.service<PortCommon>().CheckConnections([this] {
        Platform& platform = level_.app.platform;
        std::istringstream names(platform.value("port.show"));
        // The list is cleared before it is shown, so opening the menu again doesn't repeat it.
        platform.set("port.show", "");
        // With "netexit,netexit,signin" the first box comes up, the second waits in PortDialog's
        // queue, and the dialog is shown directly.
        for (std::string name; std::getline(names, name, ',');) level_.service<PortDialog>().Show(name);
    });
}

void Phone::answer(const std::string& key, std::function<void(const std::string&)> hear) {
    level_.service<Port>().callFuncTimer(
        level_.app.platform.number("port.delay", 1), [this, key, hear = std::move(hear)] {
            // The value is read when the timer fires, so a change made during the delay still
            // counts.
            if (const std::string told = level_.app.platform.value(key); told != "never") hear(told);
        });
}

void Phone::sign_in(const std::string& provider) {
    // "google" is noted as "signin google", an empty provider as plain "signin".
    level_.app.platform.ask(Platform::Account, "signin" + (provider.empty() ? "" : " " + provider));
    answer("account.signin", [this](const std::string& result) { level_.engine.messages.send(SignInResult{result}); });
}

void Phone::change_account(const std::string& kind, const std::string& value,
                           std::function<void(const std::string&)> hear) {
    level_.app.platform.ask(Platform::Account, kind);
    answer("account.change", [this, kind, value, hear = std::move(hear)](const std::string& told) {
        // The value is stored before `hear` runs, because the listener may redraw from it, as
        // MyAccount::show() does. A password isn't stored.
        if (told == "done" && (kind == "mail" || kind == "birthday")) level_.app.platform.set("account." + kind, value);
        hear(told);
    });
}

}  // namespace game
