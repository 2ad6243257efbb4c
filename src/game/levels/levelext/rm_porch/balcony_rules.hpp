// The lock of the box on the balcony: three rings that turn in quarters, and take others along.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

struct BalconyRules {
    struct Arrow {
        int ring;  // 0 is the outer one
        bool clockwise;
    };
    using Steps = std::array<int, 3>;  // quarters, counter-clockwise

    Steps steps{1, 2, 3};

    Steps press(Arrow);  // says how far each ring has turned
    bool solved() const { return steps == Steps{}; }
    std::optional<Arrow> best_press() const;  // the first of the fewest that solve it

    static BalconyRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const BalconyRules&) const = default;
};

}  // namespace game
