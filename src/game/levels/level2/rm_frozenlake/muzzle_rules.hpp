// The four animal heads of the boat station, which want to be pressed in one order.
#pragma once

#include <algorithm>
#include <array>

namespace game {

struct MuzzleRules {
    static constexpr int muzzles = 4;
    static constexpr std::array<int, muzzles> order{1, 2, 4, 3};

    int entered = 0;  // so many of the order have been pressed

    bool pressed(int muzzle) const { return std::ranges::find(order, muzzle) - order.begin() < entered; }
    bool solved() const { return entered == muzzles; }
    int best_press() const { return order[static_cast<std::size_t>(entered)]; }  // of a board that is not solved
    // A wrong one undoes all.
    bool press(int muzzle) {
        const bool right = !solved() && muzzle == best_press();
        entered = right ? entered + 1 : 0;
        return right;
    }
};

}  // namespace game
