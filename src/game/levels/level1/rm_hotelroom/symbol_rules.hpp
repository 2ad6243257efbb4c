// The sliding symbols of the wardrobe: eight tiles and a gap on three rows of three.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

struct SymbolRules {
    std::array<int, 9> cells{6, 1, 0, 4, 7, 2, 5, 3, 8};  // row by row; 0 is the gap

    // Each row must hold its own three, in any order. Read as a board, it is also what a skip shows.
    static constexpr std::array<int, 9> goal{1, 2, 3, 4, 0, 5, 6, 7, 8};

    int cell_of(int tile) const;
    // Slides a tile that lies beside the gap; says where it went.
    std::optional<int> press(int tile);
    bool solved() const;
    std::optional<int> best_press() const;  // the first of the fewest that solve it

    static SymbolRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const SymbolRules&) const = default;
};

}  // namespace game
