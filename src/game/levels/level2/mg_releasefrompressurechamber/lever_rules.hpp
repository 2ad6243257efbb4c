// Five levers on the diagonal of a board of signs. A lever that lies flat lights its row, one that stands upright its
// column; each of five stages asks for two signs at which a row and a column cross.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct LeverRules {
    static constexpr int levers = 5, stages = 5;
    enum Position { Rests = 1, Flat, Upright };  // in the order of the presses
    struct Crossing {
        int row, column;  // levers, counted from 1
    };
    static constexpr Crossing asked[stages][2] = {
        {{3, 5}, {1, 4}}, {{3, 1}, {2, 4}}, {{4, 5}, {2, 1}}, {{5, 2}, {4, 3}}, {{5, 2}, {1, 2}},
    };

    std::array<int, levers> states{Rests, Rests, Rests, Rests, Rests};
    int level = 1;  // the stage; one more than there are when it is solved

    int position(int lever) const { return states[lever - 1]; }
    void press(int lever) { states[lever - 1] = position(lever) % Upright + 1; }
    bool lit(int sign) const;  // the stage's first or second, 0 or 1
    bool stage_complete() const { return lit(0) && lit(1); }
    void next_stage() { *this = {.level = level + 1}; }
    bool solved() const { return level > stages; }
    std::optional<int> best_press() const;

    static LeverRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
