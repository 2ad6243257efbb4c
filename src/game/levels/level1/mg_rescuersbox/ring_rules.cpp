#include "game/levels/level1/mg_rescuersbox/ring_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>
#include <compare>
#include <cstdlib>

namespace game {

namespace {
constexpr int slots = RingRules::slots, centre = RingRules::centre, kinds = 3;

int wrapped(int eighths) { return (eighths % slots + slots) % slots; }

// Rings turn freely, so all that matters for the way to the goal is how many stones of each kind a ring holds.
struct Tally {
    std::array<std::array<signed char, kinds>, centre + 1> stones{};
    int hole = centre;  // the ring with the empty slot

    // Moves 0 to 2 take a stone of kind 1 to 3 from the ring outside the hole, moves 3 to 5 from the one inside.
    int ring_of(int move) const { return hole + (move < kinds ? -1 : 1); }
    bool make(int move) {
        const int from = ring_of(move), kind = move % kinds;
        if (from < 0 || from > centre || stones[from][kind] == 0) return false;
        --stones[from][kind], ++stones[hole][kind];
        hole = from;
        return true;
    }
    bool solved() const { return stones[0][0] == slots && stones[1][1] == slots && stones[2][2] == slots; }
    auto operator<=>(const Tally&) const = default;
};
}  // namespace

RingRules::Slot RingRules::empty() const { return slot(static_cast<int>(std::ranges::find(chips, 0) - chips.begin())); }

void RingRules::turn(int ring, int eighths) { turns[ring] = wrapped(turns[ring] + eighths); }

// By how much the stone's ring has to turn, the short way.
int RingRules::out_of_line(Slot stone) const {
    const Slot hole = empty();
    if (stone.ring == centre || hole.ring == centre) return 0;
    const int apart = wrapped((stone.number - turns[stone.ring]) - (hole.number - turns[hole.ring]));
    return apart > slots / 2 ? apart - slots : apart;
}

bool RingRules::move(Slot stone) {
    const Slot hole = empty();
    if (std::abs(stone.ring - hole.ring) != 1 || out_of_line(stone) != 0) return false;
    std::swap(chips[stone.ring * slots + stone.number], chips[hole.ring * slots + hole.number]);
    return true;
}

std::optional<RingRules::Step> RingRules::best_step() const {
    Tally tally{.hole = empty().ring};
    for (int i = 0; i < std::ssize(chips); ++i)
        if (chips[i]) ++tally.stones[slot(i).ring][chips[i] - 1];
    const auto move = first_move(tally, 2 * kinds, [](Tally& board, int m) { return board.make(m); });
    if (!move) return std::nullopt;
    std::optional<Step> nearest;
    for (int i = 0; i < std::ssize(chips); ++i) {
        if (slot(i).ring != tally.ring_of(*move) || chips[i] != *move % kinds + 1) continue;
        const Step step{slot(i), out_of_line(slot(i))};
        if (!nearest || std::abs(step.turn) < std::abs(nearest->turn)) nearest = step;
    }
    return nearest;
}

RingRules RingRules::read(const std::string& state) {
    RingRules rules;
    const auto saved = read_numbers(state, rules.chips.size() + rules.turns.size(), 0, slots - 1);
    if (!saved) return rules;
    const auto turns = saved->begin() + std::ssize(goal);
    if (!std::is_permutation(saved->begin(), turns, goal.begin())) return rules;
    std::copy(saved->begin(), turns, rules.chips.begin());
    std::copy(turns, saved->end(), rules.turns.begin());
    return rules;
}

std::string RingRules::write() const {
    return write_numbers({chips.begin(), chips.end()}) + " " + write_numbers({turns.begin(), turns.end()});
}

}  // namespace game
