/*
 * Works out each flask's level from the switch positions, compares the levels with the goal, finds
 * the next useful press, and turns the positions into saved text and back.
 */
#include "game/levels/level1/mg_bridgeactivation/flask_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

int FlaskRules::level(int flask) const {
    int sum = 0;
    for (int which = 0; which < switches; ++which)
        if (feeds[which][flask]) sum += liquid_change[switch_angle[which] - 1];
    // At the start the third flask gets 5 + 5 + 10 = 20; three switches at 30 would give 90, which
    // is cut to 60.
    return std::min(sum, full);
}

bool FlaskRules::solved() const {
    for (int flask = 0; flask < flasks; ++flask)
        if (level(flask) != win[flask]) return false;
    return true;
}

std::optional<int> FlaskRules::best_press() const {
    for (int which = 0; which < switches; ++which)
        if (switch_angle[which] != solution[which]) return which;
    return std::nullopt;
}

FlaskRules FlaskRules::read(const std::string& state) {
    FlaskRules rules;
    if (const auto saved = read_numbers(state, switches, 1, positions))
        std::ranges::copy(*saved, rules.switch_angle.begin());
    return rules;
}

std::string FlaskRules::write() const { return write_numbers({switch_angle.begin(), switch_angle.end()}); }

}  // namespace game
