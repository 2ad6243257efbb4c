/*
 * Turns the three rings of the lock and finds the shortest way to solve it. `press` adds a row of
 * the coupling table to the steps, and `best_press` tries the six arrows through that same
 * `press`. Saved text that does not give three numbers from 0 to 3 falls back to the starting
 * position.
 */
#include "game/levels/levelext/rm_porch/balcony_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

namespace game {

namespace {
// What the counter-clockwise arrow of each ring does to all three.
constexpr BalconyRules::Steps coupling[] = {{1, -1, -1}, {0, 1, 1}, {-1, 0, 1}};

// Moves 0 to 5 go ring by ring, the odd ones clockwise: 5 is ring 2 clockwise.
BalconyRules::Arrow arrow_of(int move) { return {move / 2, move % 2 == 1}; }
}  // namespace

BalconyRules::Steps BalconyRules::press(Arrow arrow) {
    Steps turned = coupling[arrow.ring];
    for (std::size_t ring = 0; ring < steps.size(); ++ring) {
        if (arrow.clockwise) turned[ring] = -turned[ring];
        // The added 4 keeps the remainder from going negative: 0 - 1 becomes 3.
        steps[ring] = (steps[ring] + turned[ring] + 4) % 4;
    }
    return turned;
}

std::optional<BalconyRules::Arrow> BalconyRules::best_press() const {
    const auto move = first_move(*this, 6, [](BalconyRules& rings, int m) { return rings.press(arrow_of(m)), true; });
    return move ? std::optional(arrow_of(*move)) : std::nullopt;
}

BalconyRules BalconyRules::read(const std::string& state) {
    const auto saved = read_numbers(state, 3, 0, 3);
    return saved ? BalconyRules{{(*saved)[0], (*saved)[1], (*saved)[2]}} : BalconyRules{};
}

std::string BalconyRules::write() const { return write_numbers({steps.begin(), steps.end()}); }

}  // namespace game
