// The lock of five by five numbers: the lit ones of every column and every row must add up to its sum.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct LocktableRules {
    static constexpr int side = 5;
    using Grid = std::array<std::array<int, side>, side>;  // column by column, each from the top

    static constexpr Grid numb{{{3, 2, 5, 5, 4}, {1, 5, 4, 1, 3}, {5, 4, 2, 5, 3}, {4, 5, 4, 3, 1}, {1, 3, 1, 5, 3}}};
    static constexpr std::array<int, side> column{6, 2, 6, 4, 2}, row{2, 6, 3, 4, 5};
    // The only one that meets all ten sums.
    static constexpr Grid win{{{0, 1, 0, 0, 1}, {1, 0, 0, 1, 0}, {0, 1, 1, 0, 0}, {0, 0, 0, 1, 1}, {1, 0, 1, 0, 0}}};
    Grid lit{};

    struct Cell {
        int a, b;  // column and row
    };
    void press(Cell cell) { lit[cell.a][cell.b] ^= 1; }
    bool column_met(int a) const;
    bool row_met(int b) const;
    bool solved() const { return lit == win; }
    std::optional<Cell> best_press() const;

    static LocktableRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
