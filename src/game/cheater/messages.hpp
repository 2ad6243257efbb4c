// What the developers' tools and the window tell each other.
#pragma once

#include <filesystem>
#include <string>

namespace game {

// The codes of engine::DeveloperKey that are not those of a capital letter or a digit.
enum KeyCode {
    KeyTab = 9,
    KeyPause = 19,
    KeyPadPlus = 107,
    KeyPadMinus = 109,
    KeyF1 = 112,
    KeyF12 = 123,
    KeyPlus = 187,
    KeyMinus = 189,
    KeyGrave = 192,
};
struct AltF1 {};

struct FrameRate {
    double per_second;
};
struct TestMode {
    double speed = 1;  // seconds of the game in one of the clock
};

struct SaveScreenshot {
    std::filesystem::path file;
};
struct ScreenshotSaved {};

struct BotUsedRunner {
    std::string event;
};
struct BotStopped {
    bool arrived;
    std::string event;  // that it arrived with, or did not get past
};

}  // namespace game
