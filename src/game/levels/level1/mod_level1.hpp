// The first chapter: the hotel in the snow.
#pragma once

#include "game/levels/common/chapter.hpp"

namespace game::story {

extern const Chapter chapter_1;
std::span<const Walk> walkthrough_1();

}  // namespace game::story
