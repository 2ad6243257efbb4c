// The level in which one scene or mini-game is played again, for its own sake. It leads back to the extras.
#pragma once

#include <string>
#include <vector>

namespace game {

class App;
class Level;

// All that can be replayed, "mg_light_scr" and "ho_sparoom_scr": of each chapter the mini-games, then the scenes.
std::vector<std::string> replay_names();
void replay(App&, const std::string& name);  // leaves the running level for that one

void start_levelscr(Level&, const std::string& key);

}  // namespace game
