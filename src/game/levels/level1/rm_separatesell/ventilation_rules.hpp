// The latch of the ventilation: five numbered pieces shunted along a track with three sidings.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

//       0        The cells. Pieces count from 1; an empty cell holds 0.
//   1 2 3 4 5
//     6   7
struct VentilationRules {
    static constexpr int pieces = 5, cells = 8;
    enum Direction { Left, Right, Top, Bottom };
    static constexpr std::array directions{Left, Right, Top, Bottom};

    static constexpr std::array<int, cells> goal{0, 4, 3, 2, 1, 5, 0, 0};
    std::array<int, cells> states{3, 2, 0, 1, 0, 0, 4, 5};

    struct Slide {
        int piece;
        Direction direction;
    };
    int cell_of(int piece) const;
    std::optional<int> free_cell(Slide) const;  // where it would end
    bool slide(Slide);
    bool solved() const { return states == goal; }
    std::optional<Slide> best_slide() const;

    static VentilationRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const VentilationRules&) const = default;
};

}  // namespace game
