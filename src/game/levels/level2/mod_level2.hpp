// The second chapter: the wards and the mountain.
#pragma once

#include "game/levels/common/chapter.hpp"

namespace game::story {

extern const Chapter chapter_2;
std::span<const Walk> walkthrough_2();

}  // namespace game::story
