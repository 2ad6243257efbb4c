// The lid of the fisherman's box: eight circles turn, and each of four irons fits once its own four are home.
#pragma once

#include <array>
#include <string>

namespace game {

struct IronRules {
    static constexpr int circles = 8, irons = 4, steps = 8;  // circles and irons count from 1
    static constexpr std::array<int, 4> circles_of[irons] = {{3, 4, 7, 8}, {2, 4, 6, 8}, {1, 3, 5, 7}, {1, 2, 5, 6}};

    std::array<int, circles> states{1, 2, 3, 4, 5, 6, 7, 0};  // eighths of a turn; 0 is home
    std::array<bool, irons> win_irons{};

    int step(int circle) const { return states[static_cast<std::size_t>(circle - 1)]; }
    bool placed(int iron) const { return win_irons[static_cast<std::size_t>(iron - 1)]; }
    bool held(int circle) const;  // by an iron that is in place
    bool fits(int iron) const;
    bool turn(int circle);  // both say whether it was allowed
    bool place(int iron);
    bool solved() const;

    static IronRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
