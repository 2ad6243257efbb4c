/*
 * Turns the geared shells, finds the next press towards upright, and replaces a saved board that
 * cannot get there with the starting one.
 */
#include "game/levels/level1/rm_corridor/scallops_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

void ScallopsRules::press(int shell) {
    // The added full turn keeps the remainder from going negative: 0 with -2 becomes 10.
    for (int i = 0; i < shells; ++i) angles[i] = (angles[i] + coef[shell][i] + full_turn) % full_turn;
}

std::optional<int> ScallopsRules::best_press() const {
    return first_move(*this, shells, [](ScallopsRules& board, int shell) { return board.press(shell), true; });
}

// Most angles are out of the gears' reach, and could never be solved.
ScallopsRules ScallopsRules::read(const std::string& state) {
    ScallopsRules rules;
    if (const auto saved = read_numbers(state, shells, 0, full_turn - 1))
        std::ranges::copy(*saved, rules.angles.begin());
    // The starting 8, 6, 3 can be solved: three presses on the first shell, one on the second and
    // one on the third, in whatever order.
    return rules.solved() || rules.best_press() ? rules : ScallopsRules{};
}

std::string ScallopsRules::write() const { return write_numbers({angles.begin(), angles.end()}); }

}  // namespace game
