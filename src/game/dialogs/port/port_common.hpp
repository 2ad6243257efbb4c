// The root of the phone layer: its reminders, its hand-shake with the platform, and what the platform may ask of it.
#pragma once

#include "engine/messages.hpp"
#include "engine/object.hpp"

#include <string>
#include <vector>

namespace game {

class Level;
class Platform;

struct Reminder {
    std::string type, header;
    int time;  // seconds from now
};
// For a player who stays away: at seven in the evening, some days after the next such hour.
std::vector<Reminder> Handler_AbsenceGame(int seconds_since_midnight);

// How the design would have to be squeezed to fill a screen of that size. Nothing is: a wide screen shows more.
engine::Point GetAppSize(engine::Point screen);  // the longer side first
engine::Point GetRescaleParam(const Platform&, engine::Point screen);

class PortCommon {
public:
    static constexpr const char* root_obj = "port_common";

    explicit PortCommon(Level&);

    void CheckConnections(std::function<void()> func_after);
    bool IsGameStarted() const { return is_game_started_; }

    bool GetInput() const;
    bool GetVisible() const;
    void set_input(bool);
    void set_visible(bool);

    std::string GetLastTriggerNotDone() const;
    std::string GetUserId() const;
    std::string GetUrlServer() const;  // in developer builds only
    std::string GetTypeServer() const;
    std::string GetVersion(const std::string& component) const;  // "game", "server" or "content"
    std::string GetUrlContent() const;

private:
    void OnSendNotifications();

    Level& level_;
    bool is_game_started_ = false;
    engine::Messages::Subscription notifications_, loading_complete_;
};

}  // namespace game
