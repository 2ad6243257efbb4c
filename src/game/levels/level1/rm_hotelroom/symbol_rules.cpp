#include "game/levels/level1/rm_hotelroom/symbol_rules.hpp"

#include <algorithm>
#include <cstdlib>
#include <numeric>
#include <unordered_set>
#include <utility>
#include <vector>

namespace game {

int SymbolRules::cell_of(int tile) const {
    return static_cast<int>(std::find(cells.begin(), cells.end(), tile) - cells.begin());
}

std::optional<int> SymbolRules::press(int tile) {
    const int from = cell_of(tile), gap = cell_of(0);
    if (std::abs(from / 3 - gap / 3) + std::abs(from % 3 - gap % 3) != 1) return std::nullopt;
    std::swap(cells[static_cast<std::size_t>(from)], cells[static_cast<std::size_t>(gap)]);
    return gap;
}

bool SymbolRules::solved() const {
    for (int cell = 0; cell < 9; ++cell) {
        const auto row = goal.begin() + cell / 3 * 3;
        if (std::find(row, row + 3, cells[static_cast<std::size_t>(cell)]) == row + 3) return false;
    }
    return true;
}

std::optional<int> SymbolRules::best_press() const {
    if (solved()) return std::nullopt;
    const auto number = [](const SymbolRules& board) {
        return std::accumulate(board.cells.begin(), board.cells.end(), 0,
                               [](int sum, int tile) { return sum * 9 + tile; });
    };
    std::unordered_set<int> seen{number(*this)};
    std::vector<std::pair<SymbolRules, int>> boards{{*this, 0}};  // each with the first press on the way to it
    for (std::size_t i = 0; i < boards.size(); ++i)
        for (int tile = 1; tile <= 8; ++tile) {
            auto [board, first] = boards[i];
            if (!board.press(tile) || !seen.insert(number(board)).second) continue;
            if (board.solved()) return first ? first : tile;
            boards.emplace_back(board, first ? first : tile);
        }
    return std::nullopt;
}

bool SymbolRules::valid(const std::array<int, 9>& cells) {
    std::array<int, 9> sorted = cells, all{0, 1, 2, 3, 4, 5, 6, 7, 8};
    std::sort(sorted.begin(), sorted.end());
    return sorted == all;
}

}  // namespace game
