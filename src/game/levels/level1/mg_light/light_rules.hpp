// The corridor's panel: eighteen lamps that belong together in threes, and must be lit three at a time.
#pragma once

#include <array>
#include <string>
#include <vector>

namespace game {

struct LightRules {
    static constexpr int lamps = 18, triples = 6;  // lamps count from 1
    static constexpr int win[triples][3] = {{1, 9, 16}, {2, 4, 8}, {3, 12, 14}, {5, 13, 18}, {6, 11, 15}, {7, 10, 17}};
    static constexpr std::array koef{2, 1, 2};  // quarter turns of each circle after a wrong choice

    bool see_lights = false;  // the player has seen the signs, and has put them out
    std::array<bool, triples> found{};
    std::vector<int> chosen;  // fewer than three
    int turns = 0;            // wrong choices; after four all circles stand as at first

    static int triple_of(int lamp);
    bool lit(int lamp) const;
    enum Outcome { Refused, Chosen, Right, Wrong };
    Outcome press(int lamp);
    bool solved() const;
    int best_press() const;  // of a board that is not solved

    static LightRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
