/*
 * Reads and writes the story progress and the collectibles in the player's record. Events are kept
 * under the part of the story named by `current`, which must be set first. Collectibles lie
 * directly in the record, so they are the same whichever part is played. Nothing is copied here,
 * so a change shows in the record at once.
 */
#include "game/shared/progress.hpp"

#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/log.hpp"

namespace game {

namespace {
// The three kinds of collectibles have a list each.
template <class Record> auto& collected(Record& record, std::string_view event) {
    if (event.starts_with("get_collect2_item_")) return record.collectibles2;
    if (event.starts_with("get_collect_morph_item_")) return record.morph;
    // Any other name ends up here, even one that is no collectible.
    return record.collectibles;
}
}  // namespace

// Adds nothing to the record, so questions can be asked about events that never happened; the
// callers take null as "no".
const ProgressEntry* ProgressStore::find(std::string_view event) const {
    const auto& progress = level_.app.record.progress;
    const auto type = progress.find(current);
    if (type == progress.end()) return nullptr;
    const auto entry = type->second.events.find(event);
    return entry == type->second.events.end() ? nullptr : &entry->second;
}

// Adds a blank entry when there is none, and the part of the story as well. To ask only, use
// `find`.
ProgressEntry& ProgressStore::entry(std::string_view event) {
    auto& events = level_.app.record.progress[current].events;
    const auto found = events.find(event);
    return found != events.end() ? found->second : events[std::string(event)];
}

ProgressCommon& ProgressStore::common() { return level_.app.record.progress[current].common; }

void ProgressStore::SetEventDone(std::string_view event) {
    LogTrace(LogLevel::message, "done: " + std::string(event));
    constexpr int analytics_opened = 13, analytics_taken = 16;
    Platform& platform = level_.app.platform;
    const std::string kind(GetObjectPrefix(event)), what(GetObjectName(event));
    entry(event).done = true;
    // The event is already marked as done at this point; only the reports below are left out.
    if (current == "scr") return;  // a replay opens nothing new
    if (platform.inDevices() && (kind == "opn" || kind == "get"))
        platform.analytics(kind == "opn" ? analytics_opened : analytics_taken, what);
    // "opn_hall" reports "hall" here on every platform, while analytics hears of it only on
    // devices.
    if (kind == "opn") platform.placement("unlock_new_location", what);
}

void ProgressStore::SetEventStart(std::string_view event) { entry(event).start = true; }

bool ProgressStore::IsEventDone(std::string_view event) const {
    const ProgressEntry* found = find(event);
    return found && found->done;
}

bool ProgressStore::IsEventStart(std::string_view event) const {
    const ProgressEntry* found = find(event);
    return found && found->start;
}

bool ProgressStore::IsCollected(std::string_view event) const {
    return collected(level_.app.record, event).contains(event);
}
void ProgressStore::SetCollected(std::string_view event) { collected(level_.app.record, event).emplace(event); }

}  // namespace game
