/*
 * Deals the pairs, takes up to two picks and judges them. The pairs are fixed by the deal, while a
 * mistake reshuffles just the places of the buttons.
 */
#include "game/levels/level1/rm_corridor/turns_rules.hpp"

#include <algorithm>

namespace game {

namespace {
void shuffle(TurnsRules::Order& order, std::mt19937& random) {
    // Swaps neighbours at even odds, so the order stays a permutation. A symbol moves left by at
    // most one place a pass; the last needs nine of the ten passes to reach the front.
    for (int pass = 0; pass < 10; ++pass)
        for (std::size_t i = 0; i + 1 < order.size(); ++i)
            if (std::uniform_int_distribution(1, 2)(random) == 1) std::swap(order[i], order[i + 1]);
}
}  // namespace

TurnsRules TurnsRules::dealt(std::mt19937& random) {
    TurnsRules rules;
    shuffle(rules.states, random);
    // A copy, as settle() goes on shuffling states and must not disturb the pairs.
    rules.couples = rules.states;
    return rules;
}

bool TurnsRules::used(int symbol) const {
    // Both halves fold onto the same pair number: positions 2 and 7 are pair 2, used up once step
    // is 3.
    const auto pair = (std::ranges::find(couples, symbol) - couples.begin()) % pairs;
    return pair < step || std::ranges::count(answers, symbol);
}

bool TurnsRules::pick(int symbol) {
    if (answers.size() == 2 || used(symbol)) return false;
    answers.push_back(symbol);
    return true;
}

// The two picks may come in either order.
bool TurnsRules::right() const { return std::ranges::is_permutation(answers, asked()); }

void TurnsRules::settle(std::mt19937& random) {
    if (right()) {
        ++step;
    } else {
        shuffle(states, random);
        places = states;
    }
    answers.clear();
}

int TurnsRules::best_pick() const { return used(asked()[0]) ? asked()[1] : asked()[0]; }

}  // namespace game
