/*
 * Slides tiles on a flat array of nine, where cell / 3 is the row and cell % 3 the column, and
 * carries the board to and from text.
 */
#include "game/levels/level1/rm_hotelroom/symbol_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace game {

int SymbolRules::cell_of(int tile) const {
    return static_cast<int>(std::find(cells.begin(), cells.end(), tile) - cells.begin());
}

std::optional<int> SymbolRules::press(int tile) {
    const int from = cell_of(tile), gap = cell_of(0);
    // Array neighbours need not touch: at the start the gap is in cell 2 and tile 4 in cell 3, yet
    // they are 1 + 2 = 3 steps apart.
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
    return first_move(*this, 9, [](SymbolRules& board, int tile) { return board.press(tile).has_value(); });
}

SymbolRules SymbolRules::read(const std::string& state) {
    SymbolRules rules;
    const auto saved = read_numbers(state, 9, 0, 8);
    // The range alone would let a tile appear twice. Text that fails either test leaves the
    // opening board.
    if (saved && std::ranges::is_permutation(*saved, goal)) std::ranges::copy(*saved, rules.cells.begin());
    return rules;
}

std::string SymbolRules::write() const { return write_numbers({cells.begin(), cells.end()}); }

}  // namespace game
