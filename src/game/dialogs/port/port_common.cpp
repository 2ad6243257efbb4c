/*
 * Creates the object under which the rest of the phone layer hangs, and answers questions about
 * the player, the server and versions. CheckConnections sends one message and waits for its reply
 * before it marks the game as started and runs the callback. Separately, NotificationsWanted makes
 * it work out the absence reminders and pass them to the platform as one line of text. The free
 * functions at the top are plain calculations without state.
 */
#include "game/dialogs/port/port_common.hpp"

#include "game/dialogs/port/messages.hpp"
#include "game/levels/common/hints.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <ctime>

namespace game {

namespace {
constexpr int hour = 3600, day = 24 * hour, reminder_time = 19 * hour;

int seconds_since_midnight() {
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    return local.tm_hour * hour + local.tm_min * 60 + local.tm_sec;
}
}  // namespace

std::vector<Reminder> Handler_AbsenceGame(int now) {
    // At 20:00, `now` is 72000, past 68400, so the wait is 68400 - 72000 + 86400 = 82800 seconds,
    // and the three-day reminder is due in 259200 + 82800 = 342000. At exactly 19:00 the wait is
    // 0, not a whole day.
    const int wait = reminder_time - now + (now > reminder_time ? day : 0);
    std::vector<Reminder> reminders;
    for (const int days : {3, 6, 9, 30, 60, 90}) {
        const std::string type = "absence_game_" + std::to_string(days);
        reminders.push_back({type, type, days * day + wait});
    }
    return reminders;
}

engine::Point GetAppSize(engine::Point screen) { return {std::max(screen.x, screen.y), std::min(screen.x, screen.y)}; }

engine::Point GetRescaleParam(const Platform& platform, engine::Point screen) {
    const engine::Point size = GetAppSize(screen);
    // Each side's factor is divided by the larger one, so the result has a 1 in it and nothing
    // above. Without a notch, 1920 x 1080 gives .533 and .711, hence {.75, 1}; 2048 x 1536 gives
    // {1, 1}.
    const float x = (platform.has_notch() ? 1140 : 1024) / size.x, y = 768 / size.y, most = std::max(x, y);
    return {x / most, y / most};
}

PortCommon::PortCommon(Level& level) : level_(level) {
    // PortDialog and PortLoading build their objects under this one, so hiding it or changing its
    // z affects them too.
    level.scene.set_z(level.scene.create(engine::Kind::Object, root_obj, &level.scene.root()), 9980);
    notifications_ = level.engine.messages.on<NotificationsWanted>([this](const auto&) { OnSendNotifications(); });
}

void PortCommon::OnSendNotifications() {
    // A configured "device.clock" takes the place of the real time of day, which is only the
    // fallback.
    const int now = static_cast<int>(level_.app.platform.number("device.clock", seconds_since_midnight()));
    std::string events;
    // Entries are joined as type and seconds, such as "absence_game_3 342000, absence_game_6
    // 601200".
    for (const Reminder& reminder : Handler_AbsenceGame(now))
        events += (events.empty() ? "" : ", ") + reminder.type + " " + std::to_string(reminder.time);
    level_.app.platform.ask(Platform::Notifications, events);
}

void PortCommon::CheckConnections(std::function<void()> func_after) {
    // The subscription has to stand before the message below is sent, since Phone replies from
    // within its own handler and the reply would otherwise find no listener.
    loading_complete_ = level_.engine.messages.on<ApplicationLoadingComplete>([this, func_after](const auto&) {
        loading_complete_.reset();
        is_game_started_ = true;
        func_after();
    });
    level_.engine.messages.send(MenuLoadingComplete{});
}

bool PortCommon::GetInput() const { return level_.scene[root_obj].input; }
bool PortCommon::GetVisible() const { return level_.scene[root_obj].visible; }
void PortCommon::set_input(bool on) { level_.scene[root_obj].input = on; }

void PortCommon::set_visible(bool on) {
    engine::Object& root = level_.scene[root_obj];
    // Input is left alone here; it is switched by set_input() on its own.
    root.active = root.visible = on;
    root.alpha = on ? 1 : 0;
}

std::string PortCommon::GetLastTriggerNotDone() const {
    // The walkthrough's order decides: the first event not yet done is reported, even if later
    // ones are.
    for (const story::Walk& walk : level_.service<Hints>().walkthrough)
        if (!level_.progress.IsEventDone(walk.event)) return walk.event.text;
    return "not_progress";
}

std::string PortCommon::GetUserId() const {
    const std::string id = level_.app.platform.value("account.id");
    return id.empty() ? "UNKNOWN" : id;
}

std::string PortCommon::GetUrlServer() const {
    return level_.engine.settings.developer ? level_.app.platform.value("server.host") : "";
}

std::string PortCommon::GetTypeServer() const {
    std::string host = level_.app.platform.value("server.host");
    if (host == "default") return "E_DEV";
    // After the scheme is cut, what stands before the first dot is the type, so a host beginning
    // "stage." gives "stage". A host without a dot is returned whole.
    for (const std::string_view scheme : {"https://", "http://"})
        if (host.starts_with(scheme)) host.erase(0, scheme.size());
    return host.substr(0, host.find('.'));
}

std::string PortCommon::GetVersion(const std::string& component) const {
    // The game knows its own version; other components are looked up, "server" under
    // "version.server".
    return component == "game" ? level_.app.version() : level_.app.platform.value("version." + component);
}
std::string PortCommon::GetUrlContent() const { return level_.app.platform.value("content.contentHost"); }

}  // namespace game
