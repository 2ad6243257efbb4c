/*
 * Compares the sliders with the code from the first to the last, and saves their marks as plain
 * numbers.
 */
#include "game/levels/level2/rm_adjacentward/sliders_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

std::optional<int> SlidersRules::first_wrong() const {
    for (int slider = 0; slider < sliders; ++slider)
        if (states[slider] != goal[slider]) return slider;
    return std::nullopt;
}

SlidersRules SlidersRules::read(const std::string& state) {
    SlidersRules rules;
    // Unless there are four marks from 1 to 4, the starting position stays.
    if (const auto saved = read_numbers(state, sliders, 1, marks)) std::ranges::copy(*saved, rules.states.begin());
    return rules;
}

std::string SlidersRules::write() const { return write_numbers({states.begin(), states.end()}); }

}  // namespace game
