// What the player asks for on the command line.
#pragma once

#include "game/platform/platform.hpp"

#include <filesystem>
#include <string>

namespace desktop {

struct Options {
    std::filesystem::path assets, profiles;
    int width = 1366, height = 768;
    std::string screenshot;
    game::Configuration configuration;
    bool developer = false;
    double after = 1;    // seconds until the screenshot
    int exit_code = -1;  // not below 0: all has been said, and the program ends with it
};
Options read_options(int count, char** words);

}  // namespace desktop
