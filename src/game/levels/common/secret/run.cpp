/*
 * Spells out the tables of tasks and locations as single things with ids, and takes away those the
 * record holds as found. Nothing is cached, so each call answers from the record as it stands.
 */
#include "game/levels/common/secret/run.hpp"

#include "game/shared/place.hpp"

namespace game::secret {

std::string event_of(std::string_view task) { return "get_" + std::string(task) + "_secret"; }

std::vector<Thing> things(std::string_view task, std::string_view room) {
    std::vector<Thing> all;
    for (const Task& row : tasks)
        for (const Location& location : locations) {
            if (row.name != task || (!room.empty() && location.room != room)) continue;
            const std::string stem = std::string(GetObjectName(location.room)) + "_" + row.name + "_";
            // Numbers start at 1 in each location: "sculls", with a quantity of 4, gives 1 to 4 in
            // each of the four, 16 in all.
            for (int i = 1; i <= row.quantity; ++i) all.push_back({location.room, stem + std::to_string(i)});
        }
    return all;
}

std::vector<Thing> left(const SecretRecord& record, std::string_view task, std::string_view room) {
    std::vector<Thing> all = things(task, room);
    std::erase_if(all, [&](const Thing& thing) { return record.found.contains(thing.id); });
    return all;
}

void ResetSecretroom(SecretRecord& record) {
    record.curr_time = 0;
    record.curren_task.clear();
    record.curren_object.clear();
    record.lost.clear();
    record.found.clear();
}

}  // namespace game::secret
