// All levels that there are.
#pragma once

#include "game/levels/common/chapter.hpp"
#include "game/shared/app.hpp"

namespace game {

std::span<const story::Chapter* const> chapters();  // in the order of the story
std::map<std::string, LevelStart> all_levels();     // by name
// Whether that part of the story can stand in that level, "ext" in "levelext". So it may in one that is not known.
bool belongs_to(std::string_view level, std::string_view progress);

}  // namespace game
