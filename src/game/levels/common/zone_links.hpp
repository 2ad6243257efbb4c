// Which events belong to each zone, and how many places wait for each item, as walkthrough and hints tell it.
// For content with code of its own; rows say the same with `last_of`, and count their uses themselves.
#pragma once

#include "game/levels/common/story/rows.hpp"

#include <map>
#include <span>
#include <string>
#include <vector>

namespace game {

class Level;

class ZoneLinks {
public:
    explicit ZoneLinks(Level& level) : level_(level) {}

    void GenerateSubroomLinks(std::span<const story::Walk>);  // afresh: uses that were counted down count again

    // Each only when all events of the zone are done.
    void CheckingOnCloseSubroom(std::string_view zone);
    void CheckingOnDeleteSubroomGates(std::string_view zone);

    void InventoryItemRemove(std::string_view item);  // counts a use; the last one takes it out of the bar

private:
    const std::vector<std::string>* finished(std::string_view zone) const;

    Level& level_;
    std::map<std::string, std::vector<std::string>, std::less<>> events_;
    std::map<std::string, int, std::less<>> uses_;
};

}  // namespace game
