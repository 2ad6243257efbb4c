// The bonus chapter: back at the hotel, and down into the mine.
#pragma once

#include "game/levels/common/chapter.hpp"

namespace game::story {

extern const Chapter chapter_ext;
std::span<const Walk> walkthrough_ext();

}  // namespace game::story
