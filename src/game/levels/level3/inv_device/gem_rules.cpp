/*
 * Turns the gems, finds the next turn for a hint, and keeps the arrangement as text, falling back
 * to the starting one when the text is no use.
 */
#include "game/levels/level3/inv_device/gem_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

void GemRules::turn(int circle) {
    const auto [a, b, c] = circles[static_cast<std::size_t>(circle)];
    // The gem on a goes to b, that on b to c and that on c to a: from the start, circle 0 makes 5,
    // 6, 3 of the 6, 3, 5 on places 0, 1 and 3.
    std::swap(gems[a], gems[b]);
    std::swap(gems[a], gems[c]);
}

std::optional<int> GemRules::best_turn() const {
    return first_move(*this, 3, [](GemRules& board, int circle) { return board.turn(circle), true; });
}

// Half of all arrangements cannot be turned into the goal.
GemRules GemRules::read(const std::string& state) {
    const auto numbers = read_numbers(state, 6, 1, 6);
    if (!numbers) return {};
    GemRules saved;
    std::ranges::copy(*numbers, saved.gems.begin());
    // A turn only moves gems about, so a text that names one twice cannot reach the goal either.
    return saved.solved() || saved.best_turn() ? saved : GemRules{};
}

std::string GemRules::write() const { return write_numbers({gems.begin(), gems.end()}); }

}  // namespace game
