/*
 * Decides which slides the lock allows and what they turn. `slide` checks the target and the
 * turnstiles before it changes the board, so a refused move leaves it as it was. `best_slide`
 * searches through that same `slide` on a copy, and `read` takes a saved board only if its pieces
 * match the starting set.
 */
#include "game/levels/levelext/rm_waterfall/lianas_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

namespace {
using Rules = LianasRules;

// The cells around each turnstile, counter-clockwise from its upper right.
constexpr int around[Rules::turnstiles][4] = {{2, 1, 6, 7}, {3, 2, 7, 8}, {7, 6, 11, 12}, {8, 7, 12, 13}};

// Four moves to a cell: right, left, up, down. Move 29 is cell 7 to the left.
Rules::Slide numbered(int move) {
    constexpr int down[] = {0, 0, -1, 1}, right[] = {1, -1, 0, 0};
    return {move / 4, down[move % 4], right[move % 4]};
}
}  // namespace

std::optional<Rules::Turns> LianasRules::slide(Slide move) {
    // Row and column are worked out apart, because `to` alone would let a slide right from the
    // last column land in the next row.
    const int row = move.from / columns + move.down, column = move.from % columns + move.right, to = move.to();
    if (solved() || !is_block(move.from) || row < 0 || row >= rows || column < 0 || column >= columns) return {};
    if (states[to] != Empty && (states[to] != Exit || states[move.from] != Key)) return {};

    // A block that enters or leaves the cell between the arms pushes them along, and they sweep the next cell.
    Turns turns{};
    for (int i = 0; i < turnstiles; ++i)
        for (const int way : {1, -1}) {
            // `cell(0)` lies between the arms, and `cell(1)` is the one they sweep next. At the
            // start turnstile a holds cell 2; a block pushed up from 7 would sweep cell 1, where a
            // block stands, so the slide is refused.
            const auto cell = [&](int on) { return around[i][(barrier[i] + 3 + on * way) % 4]; };
            if (!(move.from == cell(-1) && to == cell(0)) && !(move.from == cell(0) && to == cell(1))) continue;
            if (is_block(cell(1))) return {};
            turns[i] = way;
        }
    for (int i = 0; i < turnstiles; ++i) barrier[i] = (barrier[i] + 3 + turns[i]) % 4 + 1;
    states[to] = states[move.from];
    states[move.from] = Empty;
    return turns;
}

void LianasRules::put_key_on_exit() {
    // Clearing comes first: the other way round would wipe the key just set.
    std::ranges::replace(states, Key, Empty);
    states[exit] = Key;
}

std::optional<Rules::Slide> LianasRules::best_slide() const {
    LianasRules alike = *this;  // which of the other blocks stands where makes no difference
    for (int cell = 0; cell < cells; ++cell)
        if (is_block(cell) && states[cell] != Key) alike.states[cell] = LastBlock;
    const auto first = first_move(alike, cells * 4,
                                  [](LianasRules& board, int move) { return board.slide(numbered(move)).has_value(); });
    return first ? std::optional(numbered(*first)) : std::nullopt;
}

LianasRules LianasRules::read(const std::string& state) {
    const LianasRules start;
    const auto saved = read_numbers(state, cells + turnstiles, Missing, Exit);
    if (!saved) return start;
    LianasRules rules, same_pieces;
    std::copy_n(saved->begin(), cells, rules.states.begin());
    std::copy_n(saved->begin() + cells, turnstiles, rules.barrier.begin());
    // A solved board has the key in place of the exit mark, so the reference set is changed
    // likewise before comparing.
    if (rules.solved()) same_pieces.put_key_on_exit();
    bool sound = std::ranges::is_permutation(rules.states, same_pieces.states) &&
                 std::ranges::all_of(rules.barrier, [](int turn) { return turn >= 1 && turn <= 4; });
    // The corners and the exit must match cell by cell; a permutation alone would let them wander.
    for (int cell = 0; cell < cells; ++cell)
        if (start.states[cell] == Missing || cell == exit) sound &= rules.states[cell] == same_pieces.states[cell];
    return sound ? rules : start;
}

std::string LianasRules::write() const {
    std::vector<int> numbers(states.begin(), states.end());
    numbers.insert(numbers.end(), barrier.begin(), barrier.end());
    return write_numbers(numbers);
}

}  // namespace game
