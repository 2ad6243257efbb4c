// The lid of the well's box: six discs on the corners of a hexagon, moved in two loops of four.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <utility>

namespace game {

// Discs and corners count from 1, and each disc belongs on the corner of its number.
struct EclipseRules {
    static constexpr int discs = 6;
    static constexpr std::array goal{1, 2, 3, 4, 5, 6};
    static constexpr std::pair<int, int> lines[] = {{1, 4}, {4, 1}, {3, 6}, {6, 3}};  // from corner to corner

    std::array<int, discs> states{2, 1, 4, 3, 6, 5};  // the disc on each corner

    int corner_of(int disc) const;
    // The first disc crosses to the second one's corner, and the three along the rim between move up behind it.
    // False when the two do not lie at the ends of a line.
    bool cross(int first, int second);
    bool solved() const { return states == goal; }
    std::optional<std::pair<int, int>> best_pair() const;

    static EclipseRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const EclipseRules&) const = default;
};

}  // namespace game
