/*
 * Groups the walkthrough's events by the zone their hint names, counts the use events by item
 * word, and answers from those two maps. GenerateSubroomLinks has to run first: with empty maps no
 * zone is finished, and the first removal of an item goes straight to the bar. Closing a subroom
 * and erasing its gate both wait until progress has all events of the zone done.
 */
#include "game/levels/common/zone_links.hpp"

#include "game/interface/int_inventory.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>

namespace game {

namespace {
// "use_pliers_2" and "inv_pliers" are both about "pliers".
std::string second_word(std::string_view name) {
    const std::string_view rest = GetObjectName(name);
    return std::string(rest.substr(0, rest.find('_')));
}
}  // namespace

void ZoneLinks::GenerateSubroomLinks(std::span<const story::Walk> walkthrough) {
    events_.clear();
    uses_.clear();
    for (const story::Walk& walk : walkthrough) {
        const auto hint = level_.story.hints.find(walk.event.text);
        if (hint != level_.story.hints.end() && !hint->second.zz.empty())
            events_[hint->second.zz].emplace_back(walk.event.text);
        if (GetObjectPrefix(walk.event) == "use") ++uses_[second_word(walk.event)];
    }
}

const std::vector<std::string>* ZoneLinks::finished(std::string_view zone) const {
    const auto found = events_.find(zone);
    const auto done = [&](const std::string& event) { return level_.progress.IsEventDone(event); };
    // A zone without events gives null, not an empty list, so back() is valid for a caller that
    // got a list.
    return found != events_.end() && std::ranges::all_of(found->second, done) ? &found->second : nullptr;
}

void ZoneLinks::CheckingOnCloseSubroom(std::string_view zone) {
    if (finished(zone)) level_.subroom.CloseSubRoom();
}

void ZoneLinks::CheckingOnDeleteSubroomGates(std::string_view zone) {
    if (const auto* events = finished(zone))
        level_.scene.erase("gzz_" + story::short_name(level_.story.hints.at(events->back()).room) + "_" +
                           story::short_name(zone));
}

void ZoneLinks::InventoryItemRemove(std::string_view item) {
    // With two use events for pliers the first call leaves 1 and the second reaches 0, which
    // removes the item.
    if (--uses_[second_word(item)] <= 0) level_.interface.get<Inventory>().InventoryItemRemove(item);
}

}  // namespace game
