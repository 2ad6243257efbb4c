// All levels that there are.
#pragma once

#include "game/levels/common/chapter.hpp"
#include "game/shared/app.hpp"

namespace game {

std::span<const story::Chapter* const> chapters();  // in the order of the story
std::map<std::string, LevelStart> all_levels();     // by name

}  // namespace game
