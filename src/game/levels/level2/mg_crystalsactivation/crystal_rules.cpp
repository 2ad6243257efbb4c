/*
 * Turns, checks and saves a row of crystals, counted from 0, that are solved when all their states
 * are 0.
 */
#include "game/levels/level2/mg_crystalsactivation/crystal_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

std::optional<int> CrystalRules::first_wrong() const {
    for (int crystal = 0; crystal < crystals; ++crystal)
        if (states[crystal] != 0) return crystal;
    return std::nullopt;
}

// Without usable numbers the crystals keep their starting states; those accepted lie between 0 and
// 5.
CrystalRules CrystalRules::read(const std::string& state) {
    CrystalRules rules;
    if (const auto saved = read_numbers(state, crystals, 0, steps - 1)) std::ranges::copy(*saved, rules.states.begin());
    return rules;
}

std::string CrystalRules::write() const { return write_numbers({states.begin(), states.end()}); }

}  // namespace game
