// The lock of the chest of drawers: three strips of nine numbers, each moved up or down a step at a time.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct PasswordRules {
    static constexpr int strips = 3, places = 9;
    static constexpr std::array<int, strips> goal{2, 5, 7};  // the windows then show 7, 4 and 2
    std::array<int, strips> steps{6, 0, 4};                  // how far each strip stands below its highest place

    struct Press {
        int strip, by;  // -1 is up, 1 is down
        bool operator==(const Press&) const = default;
    };
    bool press(Press);  // false at the strip's end
    bool solved() const { return steps == goal; }
    std::optional<Press> best_press() const;  // on the first strip that is wrong

    static PasswordRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
