// Three shells that are geared to each other and must all stand upright.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

struct ScallopsRules {
    static constexpr int shells = 3, full_turn = 12;  // angles count in twelfths, counter-clockwise
    // What a press on the shell of the row adds to each of the three.
    static constexpr int coef[shells][shells] = {{2, 0, -2}, {-2, 6, 0}, {0, 0, 3}};
    std::array<int, shells> angles{8, 6, 3};

    void press(int shell);
    bool solved() const { return angles == std::array{0, 0, 0}; }
    std::optional<int> best_press() const;

    static ScallopsRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const ScallopsRules&) const = default;
};

}  // namespace game
