/*
 * Keeps six up-or-down states and flips a fixed group of them at each press, until none is left
 * down. A press is its own inverse and the order of presses makes no difference, so only which
 * toggles were pressed an odd number of times counts. The same states are turned into text and
 * back, so a half-done board can be taken up again.
 */
#include "game/levels/level2/rm_insidestation/toggle_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

namespace {
// Row n - 1 holds what toggle n flips. Each row starts with the toggle itself and goes on with
// later ones only; best_press() rests on both. With that, working from the first toggle to the
// last settles every board in six presses at most. From the starting 0 1 0 1 0 0 the presses are
// 1, 2, 4 and 5: after 1 it stands at 1 0 1 1 0 0, after 2 at 1 1 1 0 1 1, after 4 at 1 1 1 1 0 0,
// and 5 raises the last two.
const std::vector<int> flipped_by[ToggleRules::toggles] = {{1, 2, 3}, {2, 4, 5, 6}, {3, 6}, {4, 5, 6}, {5, 6}, {6}};
}

// Takes 1 to 6 and checks nothing, so another number would index outside the table.
void ToggleRules::press(int toggle) {
    // The table counts toggles from 1 and the array from 0, hence both subtractions; the exclusive
    // or swaps 0 and 1, which holds only while no other value gets into states.
    for (const int other : flipped_by[toggle - 1]) states[static_cast<std::size_t>(other - 1)] ^= 1;
}

// Counts the toggles that are down, so the board is solved when there are none.
bool ToggleRules::solved() const { return std::ranges::count(states, 0) == 0; }

// No toggle moves an earlier one, so the first that points down has to be pressed.
int ToggleRules::best_press() const { return static_cast<int>(std::ranges::find(states, 0) - states.begin()) + 1; }

// Asks for exactly as many numbers as there are toggles, each 0 or 1, which keeps press() and
// solved() right.
ToggleRules ToggleRules::read(const std::string& state) {
    ToggleRules rules;
    // When read_numbers yields no result, the copy is passed over and the starting position of the
    // struct stands.
    if (const auto saved = read_numbers(state, toggles, 0, 1)) std::ranges::copy(*saved, rules.states.begin());
    return rules;
}

// Writes the states in toggle order, the order in which read() copies them back.
std::string ToggleRules::write() const { return write_numbers({states.begin(), states.end()}); }

}  // namespace game
