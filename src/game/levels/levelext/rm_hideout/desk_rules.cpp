/*
 * Works out which presses count, what they change, and how a board is saved, restored and searched
 * for a hint. Presses and hints rest on the same table of grooves, so the two agree on what is a
 * move. Between calls chosen is either 0 or a slot with a part in it; press and read both keep it
 * so.
 */
#include "game/levels/levelext/rm_hideout/desk_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

namespace {
struct Groove {
    int from, to;
};
constexpr Groove grooves[] = {{1, 3}, {1, 4}, {1, 5}, {2, 6}, {3, 7}, {3, 8}, {4, 5}, {6, 8}};
constexpr int ways = 2 * std::size(grooves);

// Each groove can be travelled both ways, so it has two numbers: 0 gives 1 to 3, and 1 gives 3 to
// 1.
Groove way(int number) {
    const Groove groove = grooves[number / 2];
    return number % 2 ? Groove{groove.to, groove.from} : groove;
}

bool linked(int from, int to) {
    for (int number = 0; number < ways; ++number)
        if (way(number).from == from && way(number).to == to) return true;
    return false;
}
}  // namespace

std::optional<std::size_t> DeskRules::part_in(int slot) const {
    const auto found = std::ranges::find(slots, slot);
    return found == slots.end() ? std::nullopt : std::optional<std::size_t>(found - slots.begin());
}

bool DeskRules::takes_a_press(int slot) const { return part_in(slot) || linked(chosen, slot); }

bool DeskRules::press(int slot) {
    if (!takes_a_press(slot)) return false;
    // An empty slot gets this far only if a groove joins it to chosen, so chosen is not 0 and
    // holds a part to look up. From the first board, pressing 7 and then 3 turns {7, 2, 4, 6} into
    // {3, 2, 4, 6}.
    if (!part_in(slot)) slots[*part_in(chosen)] = slot;
    chosen = slot;
    return true;
}

std::optional<int> DeskRules::best_press() const {
    // The search starts from the slots alone and leaves chosen at 0, so boards that differ just in
    // the choice compare equal, and it is moves that count, not presses.
    const auto move = first_move(DeskRules{slots}, ways, [](DeskRules& board, int number) {
        const auto part = board.part_in(way(number).from);
        if (!part || board.part_in(way(number).to)) return false;
        board.slots[*part] = way(number).to;
        return true;
    });
    if (!move) return std::nullopt;
    // A move takes two presses unless its part is already chosen: for 7 to 3 the hint is 7 first,
    // and 3 once 7 is chosen.
    return chosen == way(*move).from ? way(*move).to : way(*move).from;
}

DeskRules DeskRules::read(const std::string& state) {
    const auto saved = read_numbers(state, 5, 0, 8);
    if (!saved) return {};
    DeskRules board;
    std::copy_n(saved->begin(), board.slots.size(), board.slots.begin());
    // Two parts in one slot would hide the second from part_in, and slot 0 is kept for no choice,
    // so either one discards the whole state for the starting board.
    for (const int slot : board.slots)
        if (slot == 0 || std::ranges::count(board.slots, slot) > 1) return {};
    // A saved choice that names an empty slot is dropped to 0; otherwise press would look for a
    // part there and find none.
    if (board.part_in(saved->back())) board.chosen = saved->back();
    return board;
}

std::string DeskRules::write() const { return write_numbers({slots[0], slots[1], slots[2], slots[3], chosen}); }

}  // namespace game
