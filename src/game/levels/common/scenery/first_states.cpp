/*
 * Derives the flags objects must start with from the first change that touches each flag. If that
 * change raises a flag, it has to begin lowered, and the other way round. Changes are therefore
 * sorted by the walkthrough's order of events before they are read.
 */
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/story/walk_rows.hpp"

#include <algorithm>

namespace game {

using story::Change;
using story::Mention;

std::map<std::string, FirstState> first_states(std::span<const story::Room* const> rooms,
                                               std::span<const story::Walk> walkthrough) {
    std::map<std::string, std::size_t, std::less<>> order;
    // A repeated event keeps its first position.
    for (const story::Walk& walk : walkthrough) order.emplace(walk.event.text, order.size());

    struct Touch {
        std::size_t when;
        const Change* change;
    };
    std::vector<Touch> touches;
    for (const story::Room* room : rooms)
        walk(*room, {.change = [&](const Change& change, const Mention& where) {
            const auto event = order.find(where.event);
            // Changes whose event is not in the walkthrough come after all the others.
            touches.push_back({event == order.end() ? order.size() : event->second, &change});
        }});
    // Stable, so changes within one event stay in the order in which walk() gave them.
    std::stable_sort(touches.begin(), touches.end(), [](const Touch& a, const Touch& b) { return a.when < b.when; });

    std::map<std::string, FirstState> states;
    for (const Touch& touch : touches) {
        const Change& change = *touch.change;
        if (change.kind != Change::Raise && change.kind != Change::Lower && change.kind != Change::Replace) continue;
        for (const story::Name& name : change.objects) {
            if (!name) break;
            // A Replace hides its first object and shows the rest, told apart by address.
            const bool raises =
                change.kind == Change::Raise || (change.kind == Change::Replace && &name != change.objects.data());
            FirstState& state = states[name.text];
            (raises ? state.lowered : state.raised) |= change.flags & ~(state.raised | state.lowered);
        }
    }
    return states;
}

}  // namespace game
