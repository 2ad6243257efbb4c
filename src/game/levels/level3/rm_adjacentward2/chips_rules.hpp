// The lock of the trunk: four chips on five nodes, slid one at a time into the empty one.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

//      4         The nodes: the upper one is linked to all others, these to their neighbours.
//   0 1 2 3      Chips count from 1; the empty node holds 0.
struct ChipRules {
    static constexpr int chips = 4, nodes = 5;
    static constexpr std::array<int, nodes> goal{1, 2, 3, 4, 0};
    std::array<int, nodes> states{3, 1, 4, 2, 0};

    int empty_node() const;
    bool slide(int node);  // its chip, when the empty node is linked to it
    bool solved() const { return states == goal; }
    std::optional<int> best_slide() const;

    static ChipRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const ChipRules&) const = default;
};

}  // namespace game
