// The screen of the cart: ten symbols on buttons, asked for two at a time until each has been asked once.
#pragma once

#include <array>
#include <random>
#include <vector>

namespace game {

struct TurnsRules {
    static constexpr int symbols = 10, pairs = 5;  // symbols count from 1
    using Order = std::array<int, symbols>;
    static constexpr Order in_order{1, 2, 3, 4, 5, 6, 7, 8, 9, 10};

    Order states = in_order;   // shuffled again and again
    Order couples = in_order;  // pair k is made of the k-th of each half
    Order places = in_order;   // whose button stands on each place
    int step = 0;              // pairs that were found
    std::vector<int> answers;  // none, one or two

    static TurnsRules dealt(std::mt19937&);

    std::array<int, 2> asked() const { return {couples[step], couples[step + pairs]}; }
    bool used(int symbol) const;  // picked, or in a pair that was found
    bool pick(int symbol);
    bool right() const;
    // With two picks: on to the next pair, or else all buttons change places and the same pair is asked again.
    void settle(std::mt19937&);
    bool solved() const { return step == pairs; }
    int best_pick() const;
};

}  // namespace game
