/*
 * Keeps the three strips within their range, finds the next helpful press, and turns the board
 * into saved text and back.
 */
#include "game/levels/level1/rm_corridor/password_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

bool PasswordRules::press(Press press) {
    const int to = steps[press.strip] + press.by;
    if (to < 0 || to >= places) return false;
    steps[press.strip] = to;
    return true;
}

std::optional<PasswordRules::Press> PasswordRules::best_press() const {
    // Strips are put right from first to last, one step a hint: from 6, 0, 4 to 2, 5, 7 that is
    // four presses up, then five and three down.
    for (int strip = 0; strip < strips; ++strip)
        if (steps[strip] != goal[strip]) return Press{strip, steps[strip] < goal[strip] ? 1 : -1};
    return std::nullopt;
}

PasswordRules PasswordRules::read(const std::string& state) {
    PasswordRules rules;
    if (const auto saved = read_numbers(state, strips, 0, places - 1)) std::ranges::copy(*saved, rules.steps.begin());
    return rules;
}

std::string PasswordRules::write() const { return write_numbers({steps.begin(), steps.end()}); }

}  // namespace game
