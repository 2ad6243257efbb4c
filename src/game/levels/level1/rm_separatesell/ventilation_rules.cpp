/*
 * Moves pieces along a fixed table of links between cells, one cell at a time and only into an
 * empty one. The search for a hint numbers the slides and plays them through the same slide() as
 * the player.
 */
#include "game/levels/level1/rm_separatesell/ventilation_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

namespace {
using Rules = VentilationRules;

constexpr int none = -1;
// clang-format off
constexpr int links[Rules::cells][4] = {
    // left right top   bottom
    {none, none, none, 3},
    {none, 2,    none, none},
    {1,    3,    none, 6},
    {2,    4,    0,    none},
    {3,    5,    none, 7},
    {4,    none, none, none},
    {none, none, 2,    none},
    {none, none, 4,    none},
};
// clang-format on

Rules::Slide numbered(int move) { return {move / 4 + 1, Rules::directions[move % 4]}; }
}  // namespace

int Rules::cell_of(int piece) const { return static_cast<int>(std::ranges::find(states, piece) - states.begin()); }

std::optional<int> Rules::free_cell(Slide slide) const {
    const int to = links[cell_of(slide.piece)][slide.direction];
    // The test for none must come first, since it would index states at -1.
    return to != none && states[to] == 0 ? std::optional(to) : std::nullopt;
}

bool Rules::slide(Slide slide) {
    const auto to = free_cell(slide);
    // The target holds 0, so the swap also empties the cell left behind.
    if (to) std::swap(states[cell_of(slide.piece)], states[*to]);
    return to.has_value();
}

std::optional<Rules::Slide> Rules::best_slide() const {
    // Four numbers go to each piece: 13 is piece 13 / 4 + 1 = 4 in direction 13 % 4 = 1, Right.
    const auto move = first_move(*this, pieces * 4, [](Rules& board, int m) { return board.slide(numbered(m)); });
    return move ? std::optional(numbered(*move)) : std::nullopt;
}

Rules Rules::read(const std::string& state) {
    Rules rules;
    const auto saved = read_numbers(state, cells, 0, pieces);
    // Each piece must be there exactly once, with three empty cells; otherwise the opening board
    // stays.
    if (saved && std::ranges::is_permutation(*saved, goal)) std::ranges::copy(*saved, rules.states.begin());
    return rules;
}

std::string Rules::write() const { return write_numbers({states.begin(), states.end()}); }

}  // namespace game
