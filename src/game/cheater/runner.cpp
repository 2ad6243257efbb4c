/*
 * Finds how far the story has come in the walkthrough and completes a range of its events in one
 * go. The walkthrough's order is the measure for all of it: ProgressFind gives a position in it,
 * and ProgressExecute takes two such positions.
 */
#include "game/cheater/runner.hpp"

#include "game/levels/common/hints.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

std::vector<std::string> ProgressRunner::GetProgressNames() const {
    std::vector<std::string> names;
    for (const story::Walk& walk : level_.service<Hints>().walkthrough) names.emplace_back(walk.event.text);
    return names;
}

std::vector<std::string> ProgressRunner::GetRoomNames() const {
    std::vector<std::string> names = level_.room_names();
    std::erase_if(names, [](const std::string& name) { return story::is_item(name); });
    return names;
}

// Stops at the first gap: with events 0, 1 and 3 done it gives 2.
std::size_t ProgressRunner::ProgressFind() const {
    const auto walks = level_.service<Hints>().walkthrough;
    std::size_t position = 0;
    while (position < walks.size() && level_.progress.IsEventDone(walks[position].event)) ++position;
    return position;
}

std::string ProgressRunner::next_event() const {
    const auto walks = level_.service<Hints>().walkthrough;
    const std::size_t position = ProgressFind();
    return position < walks.size() ? walks[position].event.text : "";
}

void ProgressRunner::ProgressExecute(std::size_t first, std::size_t last) {
    const std::vector<std::string> names = GetProgressNames();
    Cheater* console = cheater(level_);
    if (names.empty() || !console) return;
    // Raised for the whole run, including the room handlers at the end, and lowered only after
    // them.
    console->is_progress_executing_now = true;
    // The second test covers ProgressStep when all is done: both positions then equal the size,
    // and no event is marked.
    for (std::size_t i = first; i <= last && i < names.size(); ++i) {
        if (level_.progress.IsEventDone(names[i])) continue;
        level_.progress.entry(names[i]).done = true;  // not through SetEventDone: no statistics hear of it
        // It leaves its room for good, so the collection must have it.
        if (names[i].starts_with("get_collect")) level_.progress.SetCollected(names[i]);
        level_.events.AddSubscribersToQueue(names[i]);
    }
    // The handlers are called once, after all events are marked, so they meet the final state.
    // When GetCurrentRoom gives nothing, GetCurrent names the place instead.
    const std::string room = level_.room.GetCurrentRoom();
    level_.events.CallRoomEventHandlers(room.empty() ? level_.room.GetCurrent() : room);
    console->is_progress_executing_now = false;
}

void ProgressRunner::go_to(const std::string& room) {
    level_.room.GotoRoom(room);
    if (level_.subroom.IsInSubRoom()) level_.subroom.CloseSubRoomAll();
}

}  // namespace game
