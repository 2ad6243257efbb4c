/*
 * Checks and saves the lock's lit cells and finds the next press towards its solution. A cell is
 * addressed by column, then row, and `lit` holds 0 or 1, so multiplying by it keeps the lit
 * numbers and drops the rest. The saved text runs column by column, and `read` and `write` must
 * agree on that order.
 */
#include "game/levels/level1/rm_strangeroom/locktable_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

namespace game {

// With the cells of `win` lit, column 0 adds 2 + 4 and meets its 6.
bool LocktableRules::column_met(int a) const {
    int sum = 0;
    for (int b = 0; b < side; ++b) sum += lit[a][b] * numb[a][b];
    return sum == column[a];
}

// Here the column index runs and the row stays: in `win`, row 0 adds 1 + 1 and meets its 2.
bool LocktableRules::row_met(int b) const {
    int sum = 0;
    for (int a = 0; a < side; ++a) sum += lit[a][b] * numb[a][b];
    return sum == row[b];
}

// A press flips one cell, so each cell that differs from `win` needs exactly one press, in
// whatever order. On an unlit grid the first is column 0, row 1. Nothing comes back exactly when
// `solved()` holds.
std::optional<LocktableRules::Cell> LocktableRules::best_press() const {
    for (int a = 0; a < side; ++a)
        for (int b = 0; b < side; ++b)
            if (lit[a][b] != win[a][b]) return Cell{a, b};
    return std::nullopt;
}

LocktableRules LocktableRules::read(const std::string& state) {
    LocktableRules rules;
    // Without usable numbers the grid stays unlit. Number 7 goes to column 1, row 2.
    if (const auto saved = read_numbers(state, side * side, 0, 1))
        for (int i = 0; i < side * side; ++i) rules.lit[i / side][i % side] = (*saved)[i];
    return rules;
}

std::string LocktableRules::write() const {
    std::vector<int> numbers;
    for (const auto& line : lit) numbers.insert(numbers.end(), line.begin(), line.end());
    return write_numbers(numbers);
}

}  // namespace game
