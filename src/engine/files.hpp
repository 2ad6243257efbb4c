// Files that are read whole and written whole. Every failure is thrown as std::system_error.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct OpenFile {
    int file;
    OpenFile(const std::filesystem::path&, int flags);  // never waits, whatever lies there
    ~OpenFile();
    OpenFile(const OpenFile&) = delete;
};

// Nothing when there is no such file. Never a part of one: what cannot be read to its end is a failure.
std::optional<std::string> read_file(const std::filesystem::path&);

// At every moment, also when the power fails, `path` or `backup` is whole.
void replace_file(const std::filesystem::path& path, std::string_view bytes, const std::filesystem::path& backup = {});

void sync_folder(const std::filesystem::path&);  // a rename or a removal lasts when its folder is on disk, too

}  // namespace engine
