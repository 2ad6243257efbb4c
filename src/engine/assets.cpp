/*
 * Reads the program's own place from /proc/self/exe and prefers an assets folder beside it to the
 * installed one.
 */
#include "engine/assets.hpp"

namespace engine {

std::filesystem::path assets() {
    std::error_code unknown;
    const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe", unknown).parent_path();
    if (std::filesystem::is_directory(folder / "assets", unknown)) return folder / "assets";
    return (folder / INSTALLED_ASSETS).lexically_normal();
}

}  // namespace engine
