// Which colour picture stands for a word in an object's name.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <unordered_map>

namespace desktop {

class Vocabulary {
public:
    // Lines of "word other_word = picture".
    explicit Vocabulary(const std::filesystem::path& file);

    // The picture for a name such as "spr_wardrobe_cane". The last word decides, since it says what a thing is and
    // those before it where it is. Empty when it is not known.
    std::string picture(std::string_view name) const;

private:
    std::unordered_map<std::string, std::string> words_;
    std::size_t longest_ = 0;
};

}  // namespace desktop
