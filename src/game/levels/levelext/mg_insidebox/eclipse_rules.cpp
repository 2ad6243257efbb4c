/*
 * Keeps six discs in an array by corner and moves them by turning a stretch of four. A move is
 * known by its line, while callers name it by the two discs at its ends; discs_on and corner_of
 * translate between the two. cross makes the move, and best_pair and read rely on it through
 * first_move. The array has to stay a permutation of 1 to 6, or corner_of would give 7 for a disc
 * that is missing.
 */
#include "game/levels/levelext/mg_insidebox/eclipse_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

namespace {
std::pair<int, int> discs_on(const EclipseRules& rules, int line) {
    const auto [from, to] = EclipseRules::lines[line];
    return {rules.states[from - 1], rules.states[to - 1]};
}
}  // namespace

int EclipseRules::corner_of(int disc) const {
    return static_cast<int>(std::ranges::find(states, disc) - states.begin()) + 1;
}

bool EclipseRules::cross(int first, int second) {
    const int from = corner_of(first), to = corner_of(second);
    if (!std::ranges::count(lines, std::pair{from, to})) return false;
    const auto begin = states.begin() + std::min(from, to) - 1, end = states.begin() + std::max(from, to);
    // From the start 2 1 4 3 6 5, disc 2 crossing to disc 3 goes from corner 1 to 4 and gives 1 4
    // 3 2 6 5. The other direction turns the stretch back.
    std::rotate(begin, from < to ? begin + 1 : end - 1, end);
    return true;
}

std::optional<std::pair<int, int>> EclipseRules::best_pair() const {
    const auto line = first_move(*this, std::ssize(lines), [](EclipseRules& rules, int move) {
        // The discs are looked up in the position being tried, since a line holds other discs
        // after each move.
        const auto [first, second] = discs_on(rules, move);
        return rules.cross(first, second);
    });
    if (!line) return std::nullopt;
    return discs_on(*this, *line);
}

// Only one order in six can be solved.
EclipseRules EclipseRules::read(const std::string& state) {
    const auto saved = read_numbers(state, discs, 1, discs);
    // The range alone would let a disc appear twice.
    if (!saved || !std::ranges::is_permutation(*saved, goal)) return {};
    EclipseRules rules;
    std::ranges::copy(*saved, rules.states.begin());
    return rules.solved() || rules.best_pair() ? rules : EclipseRules{};
}

std::string EclipseRules::write() const { return write_numbers({states.begin(), states.end()}); }

}  // namespace game
