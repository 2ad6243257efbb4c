// How the player likes the game to look and sound, and the file that keeps it from one start to the next.
#pragma once

#include <filesystem>
#include <string>

namespace engine {

class Engine;

struct Settings {
    int performance_mode = 0;  // 1 switches decorative animations off
    float gamma = 1;           // 0.5, dark, to 1.5
    bool system_cursor = false;
    bool fullscreen = false, widescreen = true;  // changed through Engine::set_screen, since either may be refused

    // Not the player's to choose, and not kept.
    bool forced_fullscreen = false;  // the platform could give no window
    int inventory_window = 7;
    bool developer = false;
};

// Both take in the volumes as well, and give what the player should be told: "" when all went well.
// No file means the defaults; so does a damaged one.
std::string load_settings(Engine&, const std::filesystem::path& file);
std::string save_settings(const Engine&, const std::filesystem::path& file);

}  // namespace engine
