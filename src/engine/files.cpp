/*
 * Wraps POSIX file calls, with sure() turning their failures into exceptions. replace_file()
 * writes the new bytes under another name beside the old file and only then swaps the names.
 */
#include "engine/files.hpp"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <system_error>

namespace engine {

namespace fs = std::filesystem;

namespace {
constexpr std::size_t most_bytes = 1 << 28;

// A call that a signal broke into is made again.
auto sure(auto call) {
    for (;;) {
        if (const auto result = call(); result >= 0) return result;
        if (errno != EINTR) throw std::system_error(errno, std::generic_category());
    }
}
}  // namespace

// O_NONBLOCK keeps the opening of a pipe that has no writer from hanging.
OpenFile::OpenFile(const fs::path& path, int flags)
    : file(sure([&] { return ::open(path.c_str(), flags | O_CLOEXEC | O_NONBLOCK, 0666); })) {}

OpenFile::~OpenFile() { ::close(file); }

std::optional<std::string> read_file(const fs::path& path) try {
    const OpenFile in(path, O_RDONLY);
    struct stat kind;
    sure([&] { return ::fstat(in.file, &kind); });
    // A folder, pipe or device can be opened too, but has no whole content to return.
    if (!S_ISREG(kind.st_mode)) throw std::system_error(std::make_error_code(std::errc::not_supported));
    std::string bytes;
    char part[1 << 16];
    while (bytes.size() < most_bytes) {
        const ssize_t got = sure([&] { return ::read(in.file, part, sizeof part); });
        if (got == 0) break;
        bytes.append(part, static_cast<std::size_t>(got));
    }
    return bytes;
} catch (const std::system_error& e) {
    if (e.code() == std::errc::no_such_file_or_directory) return {};
    throw;
}

void sync_folder(const fs::path& folder) {
    const OpenFile opened(folder, O_RDONLY);
    sure([&] { return ::fsync(opened.file); });
}

void replace_file(const fs::path& path, std::string_view bytes, const fs::path& backup) {
    const fs::path fresh = path.string() + ".new";
    // An interrupted earlier run may have left one behind.
    fs::remove(fresh);
    {
        const OpenFile out(fresh, O_WRONLY | O_CREAT | O_TRUNC);
        // A write may take only part of the bytes; what is left goes into the next one.
        while (!bytes.empty())
            bytes.remove_prefix(
                static_cast<std::size_t>(sure([&] { return ::write(out.file, bytes.data(), bytes.size()); })));
        // The bytes must be on disk before the name points to them; otherwise a power failure
        // could leave `path` naming an empty file.
        sure([&] { return ::fsync(out.file); });
    }
    // Until the second rename `path` doesn't exist, and `backup` is the whole one.
    if (!backup.empty() && fs::exists(path)) fs::rename(path, backup);
    fs::rename(fresh, path);
    sync_folder(path.parent_path());
}

}  // namespace engine
