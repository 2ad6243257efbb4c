/*
 * Keeps each disc's angle within half a turn either way, so that the distance to a goal is the
 * shorter way round, and saves the angles as whole thousandths of a radian. A state that cannot be
 * read leaves all discs at zero.
 */
#include "game/levels/level2/rm_adjacentward/discs_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

namespace {
constexpr float saved_unit = .001f;
// Pi is 3141.59 thousandths and is written rounded up, so the limit has to admit 3142.
constexpr int half_a_turn = 3142;  // in that unit

// The remainder is taken to the nearest full turn and may be negative: 3.3 becomes about -2.98.
float shortest(float angle) { return std::remainder(angle, 2 * std::numbers::pi_v<float>); }
}  // namespace

void DiscsRules::turn(int disc, float by) { angle[disc] = shortest(angle[disc] + by); }
float DiscsRules::missing(int disc) const { return shortest(goal[disc] - angle[disc]); }

std::optional<int> DiscsRules::first_wrong() const {
    for (int disc = 0; disc < discs; ++disc)
        if (std::abs(missing(disc)) > tolerance[disc]) return disc;
    return std::nullopt;
}

DiscsRules DiscsRules::read(const std::string& state) {
    DiscsRules rules;
    if (const auto saved = read_numbers(state, discs, -half_a_turn, half_a_turn))
        std::ranges::transform(*saved, rules.angle.begin(), [](int n) { return static_cast<float>(n) * saved_unit; });
    return rules;
}

std::string DiscsRules::write() const {
    std::vector<int> numbers;
    for (const float a : angle) numbers.push_back(static_cast<int>(std::lround(a / saved_unit)));
    return write_numbers(numbers);
}

}  // namespace game
