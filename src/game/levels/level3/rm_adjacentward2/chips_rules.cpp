/*
 * Decides which chip may slide on the five nodes, looks for the next good slide, and turns the
 * board into text and back. The board is one array with a chip number for each node and a single 0
 * for the empty one. Every step relies on that: a slide swaps the 0 with a linked chip, and a
 * stored board is taken only if it holds the same five numbers as the goal.
 */
#include "game/levels/level3/rm_adjacentward2/chips_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>
#include <cstdlib>

namespace game {

namespace {
// The upper node's index, the last in the array.
constexpr int hub = 4;
// The lower nodes form a row, so neighbours differ by 1: nodes 1 and 2 are linked, 0 and 2 are
// not. The hub is linked to all four. A node is not linked to itself, which makes a slide from the
// empty node fail.
bool linked(int a, int b) { return a != b && (a == hub || b == hub || std::abs(a - b) == 1); }
}  // namespace

// Relies on there being a 0 among the states. Without one, find would return the end and this
// would give 5, an index past the array.
int ChipRules::empty_node() const { return static_cast<int>(std::ranges::find(states, 0) - states.begin()); }

// The node must be from 0 to 4, as it is used as an index unchecked. A refusal leaves the board as
// it was, and the swap keeps the same set of numbers, so the single 0 is never lost.
bool ChipRules::slide(int node) {
    const int empty = empty_node();
    if (!linked(node, empty)) return false;
    std::swap(states[node], states[empty]);
    return true;
}

// Each node is a choice, and slide() both makes the move and tells whether it is allowed, so the
// search and the player's presses follow the same rule.
std::optional<int> ChipRules::best_slide() const {
    return first_move(*this, nodes, [](ChipRules& board, int node) { return board.slide(node); });
}

// Starts from the default order and replaces it only with a full, valid board. The range alone is
// not enough: 1, 1, 2, 3, 0 are all from 0 to 4 but hold chip 1 twice and lack chip 4, so the
// permutation test refuses them. The test for a result comes first, as it guards the dereference
// after it.
ChipRules ChipRules::read(const std::string& state) {
    ChipRules rules;
    if (const auto numbers = read_numbers(state, nodes, 0, chips);
        numbers && std::ranges::is_permutation(*numbers, goal))
        std::ranges::copy(*numbers, rules.states.begin());
    return rules;
}

std::string ChipRules::write() const { return write_numbers({states.begin(), states.end()}); }

}  // namespace game
