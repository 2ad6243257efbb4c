// All levels that there are, by name.
#pragma once

#include "game/shared/app.hpp"

namespace game {

std::map<std::string, LevelStart> all_levels();

}  // namespace game
