// The third chapter: the doctor's house and the fairground.
#pragma once

#include "game/levels/common/chapter.hpp"

namespace game::story {

extern const Chapter chapter_3;
std::span<const Walk> walkthrough_3();

}  // namespace game::story
