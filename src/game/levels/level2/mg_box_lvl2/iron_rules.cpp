/*
 * Keeps the state of eight turning circles and four irons, and allows a move only if it respects
 * both. An iron goes in when its four circles are at 0, and from then on `turn` refuses those
 * circles, so whatever a placed iron covers stays home. Circles and irons count from 1, while the
 * arrays behind them count from 0.
 */
#include "game/levels/level2/mg_box_lvl2/iron_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

// Each circle belongs to two irons, so one of them in place is enough to hold it: circle 3 is held
// by iron 1 or iron 3.
bool IronRules::held(int circle) const {
    for (int iron = 1; iron <= irons; ++iron)
        if (placed(iron) && std::ranges::count(circles_of[iron - 1], circle)) return true;
    return false;
}

bool IronRules::fits(int iron) const {
    return !placed(iron) && std::ranges::all_of(circles_of[iron - 1], [&](int circle) { return step(circle) == 0; });
}

// The eighth step wraps round: a circle at 7 goes to (7 + 1) % 8 = 0, which is home.
bool IronRules::turn(int circle) {
    if (held(circle)) return false;
    states[static_cast<std::size_t>(circle - 1)] = (step(circle) + 1) % steps;
    return true;
}

bool IronRules::place(int iron) {
    if (!fits(iron)) return false;
    return win_irons[static_cast<std::size_t>(iron - 1)] = true;
}

// The circles need no check of their own, since `place` wants them home and `held` keeps them
// there.
bool IronRules::solved() const { return std::ranges::count(win_irons, true) == irons; }

// The eight circles come first, then the irons, as `write` puts them. The circles must be copied
// before the irons are placed, because `place` tests them; bad numbers or an iron that does not
// fit give the starting position.
IronRules IronRules::read(const std::string& state) {
    const auto saved = read_numbers(state, circles + irons, 0, steps - 1);
    if (!saved) return {};
    IronRules rules;
    std::copy_n(saved->begin(), circles, rules.states.begin());
    for (int iron = 1; iron <= irons; ++iron)  // one that does not fit would hold its circles away from home for good
        if ((*saved)[static_cast<std::size_t>(circles + iron - 1)] && !rules.place(iron)) return {};
    return rules;
}

std::string IronRules::write() const {
    std::vector<int> numbers(states.begin(), states.end());
    numbers.insert(numbers.end(), win_irons.begin(), win_irons.end());
    return write_numbers(numbers);
}

}  // namespace game
