// The words of a name, so that "lid" is found in "anm_box_lid2" but not in "slide".
#pragma once

#include <algorithm>
#include <initializer_list>
#include <string_view>
#include <vector>

namespace engine {

// Without the numbers at their ends.
inline std::vector<std::string_view> words_of(std::string_view name) {
    std::vector<std::string_view> words;
    while (!name.empty()) {
        const std::size_t end = std::min(name.find_first_of("_/. "), name.size());
        std::string_view word = name.substr(0, end);
        while (!word.empty() && word.back() >= '0' && word.back() <= '9') word.remove_suffix(1);
        if (!word.empty()) words.push_back(word);
        name.remove_prefix(std::min(end + 1, name.size()));
    }
    return words;
}

inline bool says(std::string_view name, std::initializer_list<std::string_view> words) {
    const std::vector<std::string_view> own = words_of(name);
    return std::find_first_of(own.begin(), own.end(), words.begin(), words.end()) != own.end();
}

}  // namespace engine
