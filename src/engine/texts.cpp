/*
 * Fills one map from string tables and looks words up in it. Loading picks the files, one or a
 * whole folder, and adds their lines to what is already there; finding puts the parameters into a
 * copy of the words. Faulty lines are reported and passed over, so the rest of a table still
 * loads.
 */
#include "engine/texts.hpp"

#include "engine/report.hpp"

#include <algorithm>
#include <fstream>
#include <vector>

namespace engine {

namespace {
std::string_view trim(std::string_view s) {
    // The carriage return is trimmed too, so tables with Windows line ends read the same.
    const auto from = s.find_first_not_of(" \t\r");
    return from == s.npos ? "" : s.substr(from, s.find_last_not_of(" \t\r") - from + 1);
}
}  // namespace

void read_table(const std::filesystem::path& file, Table& table) {
    std::ifstream in(file);
    if (!in) return report(file.string() + ": cannot be read");
    std::string line;
    for (int number = 1; std::getline(in, line); ++number) {
        const std::string_view words = trim(line);
        if (words.empty() || words.front() == '#') continue;
        // The first sign divides the line: "a = b = c" gives the id "a" and the words "b = c".
        const auto equals = words.find('=');
        if (equals == words.npos || trim(words.substr(0, equals)).empty()) {
            report(file.string() + ":" + std::to_string(number) + ": expected \"id = words\", found \"" +
                   std::string(words) + "\"");
            continue;
        }
        const std::string id(trim(words.substr(0, equals)));
        // emplace leaves an existing entry alone, so of two equal ids the first one read stays.
        if (!table.emplace(id, trim(words.substr(equals + 1))).second)
            report(file.string() + ":" + std::to_string(number) + ": the text \"" + id + "\" is there twice");
    }
}

void Texts::load(const std::filesystem::path& table) {
    std::error_code none;
    if (std::filesystem::is_directory(table, none)) {
        std::vector<std::filesystem::path> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(table))
            if (entry.path().extension() == ".txt") files.push_back(entry.path());
        // A folder is walked in no fixed order; sorting settles which file wins when two share an
        // id.
        std::sort(files.begin(), files.end());
        for (const auto& file : files) read_table(file, words_);
    } else {
        read_table(table.string() + ".txt", words_);
    }
}

std::string Texts::find(std::string_view id, std::span<const std::string> params) const {
    const auto found = words_.find(id);
    if (found == words_.end() && !id.empty()) report("there are no words for the text \"" + std::string(id) + "\"");
    std::string words = found == words_.end() ? std::string(id) : found->second;
    for (std::size_t i = 0; i < params.size(); ++i) {
        const std::string mark = {'%', static_cast<char>('0' + i)};
        // The search goes on behind the inserted text, or a parameter that contains its own mark
        // would be replaced for ever.
        for (auto at = words.find(mark); at != words.npos; at = words.find(mark, at + params[i].size()))
            words.replace(at, mark.size(), params[i]);
    }
    return words;
}

}  // namespace engine
