// The phone's and the store's services, as far as a desktop has them: it notes what is asked of it, and answers as the
// configuration ("assets/config.txt", "--set KEY=VALUE") tells it to. Nothing leaves the machine.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace game {

using Configuration = std::map<std::string, std::string, std::less<>>;

// What a platform tells the game, as messages.
struct AndroidBackPressed {};
struct ApplicationPaused {};
struct ApplicationResumed {};

class Platform {
public:
    // What the game asks for without waiting for an answer. Switches take "on" or "off".
    enum Request {
        Analytics,
        Placement,
        Browser,
        StorePage,
        MoreGames,
        Rate,
        Feedback,
        Support,
        PerformanceWarning,
        DragAssistance,
        MultiTouch,
        LevelZoom,
        KeepAwake,
        Notifications,
        Account,
        Exit,
    };
    struct Call {
        Request request;
        std::string what;
        bool operator==(const Call&) const = default;
    };

    // The consent is kept in `folder`. `overrides` take the place of the file's values.
    Platform(const std::filesystem::path& configuration, std::filesystem::path folder, const Configuration& overrides);

    std::string value(std::string_view key) const;  // "" for what is not configured; a table's entry is "table.key"
    double number(std::string_view key, double otherwise) const;
    void set(const std::string& key, const std::string& value) { values_[key] = value; }

    std::string name() const { return value("platform"); }  // "pc", "mac", "ios" or "android"
    bool inDevices() const { return name() == "ios" || name() == "android"; }
    bool isTablet() const { return inDevices() && value("device.tablet") == "1"; }
    bool has_notch() const { return name() == "ios" && value("device.model") == "iPhone X"; }
    std::string ios_lang() const;  // the device's language where the game has it, else "en"

    void ask(Request, std::string what = {});
    void turn(Request request, bool on) { ask(request, on ? "on" : "off"); }
    // Waits until the player has consented. Never give it a player's name.
    void analytics(int event, const std::string& value = {});
    void placement(const std::string& name, const std::string& parameter = {});  // where there is a marketing module
    // False when nothing was opened: the address is empty or not https, or there is no browser.
    [[nodiscard]] bool open_address(const std::string& address);

    bool consent() const { return consent_; }  // outlasts the run only on a device
    void set_consent(bool given);

    const std::vector<Call>& calls() const { return calls_; }  // the latest, in their order
    std::function<bool(const std::string& address)> browser;   // the window brings one

private:
    Configuration values_;
    std::filesystem::path consent_file_;
    bool consent_ = false;
    std::vector<std::string> held_events_;
    std::vector<Call> calls_;
};

}  // namespace game
