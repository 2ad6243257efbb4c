#include "game/levels/levels.hpp"

#include "game/levels/level1/mod_level1.hpp"

namespace game {

std::map<std::string, LevelStart> all_levels() { return {{"level1", level1::Start}}; }

}  // namespace game
