#include "desktop/paint/vocabulary.hpp"

#include "engine/report.hpp"

#include <algorithm>
#include <cctype>
#include <fstream>
#include <sstream>
#include <vector>

namespace desktop {

Vocabulary::Vocabulary(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) engine::report(file.string() + ": cannot be read");
    std::string line;
    for (int number = 1; std::getline(in, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        const auto equals = line.find(" = ");
        if (equals == line.npos) {
            engine::report(file.string() + ":" + std::to_string(number) + ": expected \"words = picture\", found \"" +
                           line + "\"");
            continue;
        }
        std::istringstream words(line.substr(0, equals));
        for (std::string word; words >> word;) {
            longest_ = std::max(longest_, word.size());
            words_[word] = line.substr(equals + 3);
        }
    }
}

std::string Vocabulary::picture(std::string_view name) const {
    name.remove_prefix(name.rfind('/') + 1);
    // A whole name after its prefix, "wire_2" of "inv_wire_2", tells one state of an item from the next.
    if (const std::string whole(name.substr(name.find('_') + 1));
        whole.find('_') != whole.npos && words_.contains(whole))
        return words_.at(whole);
    // A word with its number tells one piece from the next.
    if (const auto exact = words_.find(std::string(name.substr(name.rfind('_') + 1)));
        exact != words_.end() && std::isdigit(static_cast<unsigned char>(name.back())))
        return exact->second;
    std::vector<std::string> parts(1);
    for (const char c : name) {
        if (c == '_' || c == '.') parts.emplace_back();
        else if (std::isalpha(static_cast<unsigned char>(c))) parts.back() += static_cast<char>(std::tolower(c));
    }
    // Only words that tell a state ("open", "big") are passed over on the way to it.
    for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
        if (part->empty()) continue;
        if (const auto found = words_.find(*part); found != words_.end()) {
            if (found->second == "-") continue;
            return found->second;
        }
        // Short words hide in many longer ones ("car" in "scarf"), so they count only at the end ("doorkey").
        for (std::size_t end = part->size(); end >= 3; --end)
            for (std::size_t length = std::min(end, longest_), least = end == part->size() ? 3 : 4; length >= least;
                 --length)
                if (const auto found = words_.find(part->substr(end - length, length));
                    found != words_.end() && found->second != "-")
                    return found->second;
        return "";
    }
    return "";
}

}  // namespace desktop
