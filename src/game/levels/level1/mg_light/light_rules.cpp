/*
 * Keeps the board of lamps and judges each choice of three. A press adds to chosen, and the third
 * one is compared with the triple of the lamp just pressed: a match marks it found, anything else
 * counts a turn, and chosen is emptied either way. Reading a saved board sends its chosen lamps
 * through the same press, so they meet the same checks.
 */
#include "game/levels/level1/mg_light/light_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

int LightRules::triple_of(int lamp) {
    // Lamp 12 is in the third row and gives 2. A lamp outside 1 to 18 would give 6, past the end
    // of found.
    return static_cast<int>(std::ranges::find_if(win, [&](auto& three) { return std::ranges::count(three, lamp); }) -
                            win);
}

bool LightRules::lit(int lamp) const { return found[triple_of(lamp)] || std::ranges::count(chosen, lamp); }
bool LightRules::solved() const { return std::ranges::count(found, true) == triples; }

LightRules::Outcome LightRules::press(int lamp) {
    if (lit(lamp)) return Refused;
    chosen.push_back(lamp);
    if (chosen.size() < 3) return Chosen;
    // Order does not matter: 16, 1, 9 is as good as 1, 9, 16.
    const bool right = std::ranges::is_permutation(chosen, win[triple_of(lamp)]);
    chosen.clear();
    if (right) found[triple_of(lamp)] = true;
    else turns = (turns + 1) % 4;
    return right ? Right : Wrong;
}

// A choice that has gone wrong already can only be finished.
int LightRules::best_press() const {
    const auto triple = chosen.empty() ? std::ranges::find(found, false) - found.begin() : triple_of(chosen[0]);
    // With 9 chosen, the first row is searched and 1 is the answer.
    return *std::ranges::find_if(win[triple], [&](int lamp) { return !lit(lamp); });
}

// Seen, six triples, turns, and two chosen lamps with 0 for none.
LightRules LightRules::read(const std::string& state) {
    const auto saved = read_numbers(state, 1 + triples + 1 + 2, 0, lamps);
    if (!saved) return {};
    const std::vector<int>& numbers = *saved;
    LightRules rules;
    rules.see_lights = numbers[0];
    std::copy_n(numbers.begin() + 1, triples, rules.found.begin());
    rules.turns = numbers[1 + triples] % 4;
    for (int lamp : {numbers[2 + triples], numbers[3 + triples]})
        if (lamp) rules.press(lamp);
    // Writing the board again exposes what could not be played: with 5 and 5 chosen the second is
    // refused and comes back as 0, so the whole board starts afresh.
    return rules.write() == write_numbers(numbers) ? rules : LightRules{};
}

std::string LightRules::write() const {
    std::vector<int> numbers{see_lights};
    numbers.insert(numbers.end(), found.begin(), found.end());
    numbers.push_back(turns);
    for (std::size_t i = 0; i < 2; ++i) numbers.push_back(i < chosen.size() ? chosen[i] : 0);
    return write_numbers(numbers);
}

}  // namespace game
