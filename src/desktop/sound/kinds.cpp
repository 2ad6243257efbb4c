/*
 * Reads a list of rules from a text file and finds the kind of sound for a path. The constructor
 * keeps the rules in the order of the file, each with the group heading above it, and of() returns
 * the first that fits, so narrow rules belong before wide ones.
 */
#include "desktop/sound/kinds.hpp"

#include "engine/report.hpp"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace desktop {

namespace {
bool is_digit(char c) { return c >= '0' && c <= '9'; }

// Whole words only: "knob" is also in "_knob2_", but "lock" is not in "_lockknob_", nor "knob2" in "_knob1_".
bool says(const std::string& name, const std::string& word) {
    for (std::size_t at = name.find(word); at != name.npos; at = name.find(word, at + 1)) {
        // Digits after the word are skipped unless it ends in one itself: in "_knob2_" the end
        // moves from the 2 to the underscore. The name needs its outer underscores, as both
        // neighbours are read.
        std::size_t end = at + word.size();
        while (!is_digit(word.back()) && is_digit(name[end])) ++end;
        if (name[at - 1] == '_' && name[end] == '_') return true;
    }
    return false;
}
}  // namespace

Kinds::Kinds(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) engine::report(file.string() + ": cannot be read");
    std::string group;
    for (std::string line; std::getline(in, line);) {
        std::istringstream words(line.substr(0, line.find('#')));
        std::string word;
        if (!(words >> word)) continue;
        if (word.ends_with(':')) {
            group = word.substr(0, word.size() - 1);
            continue;
        }
        // A "+" line adds to the rule before it, so one must exist already.
        if (word != "+") rules_.push_back({group, {word}, {}});  // else the last one has more words
        Rule& rule = rules_.back();
        while (words >> word)
            if (word.ends_with("s") && word.find_first_not_of("0123456789") == word.size() - 1)
                rule.kind.seconds = std::stof(word);
            else rule.names.push_back(word);
    }
}

// "doors/lock2" is searched as "_doors_lock2_". A rule without names fits its whole group. The
// reference is good while this object lives.
const Kind& Kinds::of(std::string_view group, std::string_view path) const {
    std::string name = "_" + std::string(path) + "_";
    std::ranges::replace(name, '/', '_');
    for (const Rule& rule : rules_)
        if (rule.group == group &&
            (rule.names.empty() || std::ranges::any_of(rule.names, [&](const auto& one) { return says(name, one); })))
            return rule.kind;
    static const Kind none;
    return none;
}

}  // namespace desktop
