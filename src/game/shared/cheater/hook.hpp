// All that the game knows of the developers' console, which exists only with --developer.
#pragma once

#include <string>

namespace game {

class Level;

struct Cheater {
    virtual ~Cheater() = default;
    virtual void UpdateRoom(const std::string& room) = 0;
    virtual void StartUpdateSubroom(const std::string& zone) = 0;  // "" when none is open
    virtual void UpdateLock(bool locked) = 0;

    bool is_progress_executing_now = false;  // items reach the bar without their flight
    std::string target_name;                 // the thing of the scene that a hint pointed at last
    bool hint_target = false;                // the bot has yet to follow that hint
};

Cheater* cheater(Level&);   // null for players, and while the level loads
void CheaterReset(Level&);  // once a level has started; the console goes with it

}  // namespace game
