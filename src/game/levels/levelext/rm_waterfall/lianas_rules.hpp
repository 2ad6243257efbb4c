// The lock behind the lianas: five blocks slide between four turnstiles, until the key stands on the exit.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

//       1   2   3        The cells; those in the corners are missing. The turnstiles are a to d.
//         a   b          Each has two arms, which hold one of its four cells between them.
//   5   6   7   8   9
//         c   d
//      11  12  13
struct LianasRules {
    static constexpr int rows = 3, columns = 5, cells = rows * columns, turnstiles = 4, exit = 9;
    enum Value { Missing, Empty, Key, LastBlock = 6, Exit };

    std::array<int, cells> states{0, 3, 1, 4, 0, 2, 1, 5, 1, 7, 0, 1, 6, 1, 0};
    std::array<int, turnstiles> barrier{1, 1, 3,
                                        4};  // 1 holds the cell to its upper right; counter-clockwise from there

    struct Slide {
        int from, down, right;  // one of the two is 1 or -1
        int to() const { return from + down * columns + right; }
    };
    using Turns = std::array<int, turnstiles>;  // quarter turns, 1 is counter-clockwise

    bool is_block(int cell) const { return states[cell] >= Key && states[cell] <= LastBlock; }
    std::optional<Turns> slide(Slide);  // nothing when it is refused
    bool solved() const { return states[exit] == Key; }
    void put_key_on_exit();
    std::optional<Slide> best_slide() const;

    static LianasRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const LianasRules&) const = default;
};

}  // namespace game
