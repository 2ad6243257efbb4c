/*
 * Has a picture painted as PNG bytes and stores them under the first number whose file is new or
 * already holds the same bytes.
 */
#include "game/platform/keepsakes.hpp"

#include "engine/files.hpp"

#include <cerrno>
#include <cstdio>
#include <system_error>

namespace game {

namespace fs = std::filesystem;

namespace {
[[noreturn]] void fail(std::errc why) { throw std::system_error(std::make_error_code(why)); }

// False when that name is taken.
bool write_new(const fs::path& file, const std::string& bytes) {
    // The "x" makes fopen fail with EEXIST on an existing file, so that the check and the creation
    // are one step.
    std::FILE* out = std::fopen(file.c_str(), "wbx");
    if (!out && errno == EEXIST) return false;
    if (!out) fail(std::errc{errno});
    const bool written = std::fwrite(bytes.data(), 1, bytes.size(), out) == bytes.size();
    if (std::fclose(out) == 0 && written) return true;
    // Read before the removal, which may set errno itself.
    const std::errc why{errno};
    std::remove(file.c_str());
    fail(why);
}

bool holds(const fs::path& file, const std::string& bytes) try {
    return engine::read_file(file) == bytes;
} catch (const std::system_error&) {
    // A file that cannot be read counts as different, and the next number is tried.
    return false;
}
}  // namespace

fs::path keep_picture(const Platform& platform, const std::string& picture, const fs::path& name) {
    const fs::path documents = platform.value("documents");
    if (documents.empty()) fail(std::errc::no_such_file_or_directory);
    const std::string bytes = keepsake_painter ? keepsake_painter(picture) : "";
    if (bytes.empty()) fail(std::errc::not_supported);
    fs::create_directories((documents / name).parent_path());
    for (int number = 1;; ++number) {
        fs::path file = documents / name;
        // += appends to the last part of the path, so that a dot within the name stays.
        file += number == 1 ? ".png" : " (" + std::to_string(number) + ").png";
        if (write_new(file, bytes) || holds(file, bytes)) return file;
    }
}

}  // namespace game
