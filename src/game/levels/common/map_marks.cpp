/*
 * Marks the rooms that hold a task by comparing the chapter's walkthrough with the events already
 * done.
 */
#include "game/levels/common/map_marks.hpp"

#include "game/levels/common/chapter.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

void MapMarks::MapSetTask() {
    // Old marks go first, so none survive when there is no chapter or this help is off.
    for (auto& [room, marks] : rooms_) marks.task = false;
    if (!level_.chapter || !allows(level_.app.record, Help::Tasks)) return;
    // An empty name counts as done, so an empty entry among the needs holds nothing back.
    const auto done = [&](story::Name event) { return !event || level_.progress.IsEventDone(event); };
    for (const story::Walk& walk : level_.chapter->walkthrough())
        if (walk.room && level_.story.hints.contains(walk.event.text) && !done(walk.event) &&
            std::all_of(walk.needs.begin(), walk.needs.end(), done))
            rooms_[std::string(GetObjectName(walk.room))].task = true;
}

MapMarks::Marks MapMarks::of(std::string_view room) const {
    const auto found = rooms_.find(room);
    return found == rooms_.end() ? Marks{} : found->second;
}

}  // namespace game
