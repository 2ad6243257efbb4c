/*
 * Keeps the extras' place as three words in one string: the ho entry, the mg entry and the page.
 */
#include "game/levels/menu/transitions.hpp"

#include "game/shared/record.hpp"

#include <sstream>

namespace game {

namespace {
// "7 1 ho"
std::string& state(ProfileRecord& record) { return record.progress["scr"].events["transitions"].state; }
}  // namespace

Transitions Transitions::of(ProfileRecord& record) {
    Transitions kept;
    std::istringstream words(state(record));
    if (!(words >> kept.ho >> kept.mg)) return {};
    words >> kept.current;
    // An empty page is valid, as keep writes one for none; an unknown page discards the numbers
    // too.
    return kept.current.empty() || kept.current == "ho" || kept.current == "mg" ? kept : Transitions{};
}

void Transitions::keep(ProfileRecord& record) const {
    state(record) = std::to_string(ho) + " " + std::to_string(mg) + " " + current;
}

}  // namespace game
