/*
 * Judges the levers against the two crossings of the current stage, suggests the next press, and
 * turns a game into six saved numbers and back. Once the puzzle is solved the level lies one past
 * the table of crossings, so each lookup in that table is preceded by a check for it.
 */
#include "game/levels/level2/mg_releasefrompressurechamber/lever_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

bool LeverRules::lit(int sign) const {
    if (solved()) return false;
    const Crossing at = asked[level - 1][sign];
    return position(at.row) == Flat && position(at.column) == Upright;
}

std::optional<int> LeverRules::best_press() const {
    if (solved()) return std::nullopt;
    // No stage asks the same lever to be both flat and upright, so following these presses settles
    // both signs.
    for (const Crossing at : asked[level - 1]) {
        if (position(at.row) != Flat) return at.row;
        if (position(at.column) != Upright) return at.column;
    }
    return std::nullopt;
}

LeverRules LeverRules::read(const std::string& state) {
    LeverRules rules;
    const auto saved = read_numbers(state, levers + 1, 1, stages + 1);
    // The level shares its range with the levers and may reach 6, so the levers need this second
    // check against 3.
    if (!saved || *std::max_element(saved->begin(), saved->end() - 1) > Upright) return rules;
    std::copy_n(saved->begin(), levers, rules.states.begin());
    rules.level = saved->back();
    if (rules.stage_complete()) rules.next_stage();  // it was saved while the last lever was still turning
    return rules;
}

std::string LeverRules::write() const {
    std::vector<int> numbers(states.begin(), states.end());
    numbers.push_back(level);
    return write_numbers(numbers);
}

}  // namespace game
