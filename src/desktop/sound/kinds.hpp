// What a name sounds like where nobody has recorded it: reads assets/sounds.txt.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace desktop {

struct Kind {
    std::string name;   // of a recipe, or of a tune
    float seconds = 0;  // for a tune that ends; else it goes round
};

class Kinds {
public:
    explicit Kinds(const std::filesystem::path& file);

    struct Rule {
        std::string group;
        Kind kind;
        std::vector<std::string> names;
    };
    // The groups are "effects", "places" and "music". The first line that fits holds.
    const Kind& of(std::string_view group, std::string_view path) const;
    const std::vector<Rule>& rules() const { return rules_; }

private:
    std::vector<Rule> rules_;
};

}  // namespace desktop
