// Where the game's texts, scene files and pictures lie.
#pragma once

#include <filesystem>

namespace engine {

// Beside the running program, or where an installation puts them.
std::filesystem::path assets();

}  // namespace engine
