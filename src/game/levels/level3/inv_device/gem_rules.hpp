// The gems of the doctor's device: six places in a triangle, and three circles that each turn three of them.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

struct GemRules {
    // The places count from 0, row by row: three, two, one. Each circle names its own clockwise.
    static constexpr std::array<std::array<std::size_t, 3>, 3> circles{{{0, 1, 3}, {1, 2, 4}, {3, 4, 5}}};
    static constexpr std::array<int, 6> goal{1, 2, 3, 4, 5, 6};

    std::array<int, 6> gems{6, 3, 2, 5, 1, 4};  // on each place

    void turn(int circle);  // from 0
    bool solved() const { return gems == goal; }
    std::optional<int> best_turn() const;

    static GemRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const GemRules&) const = default;
};

}  // namespace game
