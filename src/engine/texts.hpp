// The words behind text ids, read from string tables: lines of "id = words".
#pragma once

#include <filesystem>
#include <map>
#include <span>
#include <string>
#include <string_view>

namespace engine {

using Table = std::map<std::string, std::string, std::less<>>;
void read_table(const std::filesystem::path& file, Table&);

class Texts {
public:
    // A table is a file, or a folder with one file per place. A faulty line is reported with file and place.
    void load(const std::filesystem::path& table);

    // An id without words is reported and stands for itself. "%0" to "%4" give way to the parameters.
    std::string find(std::string_view id, std::span<const std::string> params = {}) const;
    bool has(std::string_view id) const { return words_.contains(id); }

private:
    Table words_;
};

}  // namespace engine
