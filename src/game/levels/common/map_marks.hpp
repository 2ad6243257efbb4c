// What the map shows of each room: whether it has been visited, is locked, or holds something to do.
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace game {

class Level;

// Rooms go by their name without "rm_". Nothing is saved: a load replays the events that set the marks.
class MapMarks {
public:
    struct Marks {
        bool visited = false, locked = false, task = false;
    };

    explicit MapMarks(Level& level) : level_(level) {}

    void VisitMapRoom(std::string_view room) { rooms_[pos_player_ = room].visited = true; }
    void LockMapRoom(std::string_view room, bool locked) { rooms_[std::string(room)].locked = locked; }
    void MapSetTask();  // from the progress as it is now
    void MapLeave() {}  // the player has closed the map; no room of this story wants to know

    Marks of(std::string_view room) const;
    const std::string& pos_player() const { return pos_player_; }  // the room that was entered last

private:
    Level& level_;
    std::map<std::string, Marks, std::less<>> rooms_;
    std::string pos_player_;
};

}  // namespace game
