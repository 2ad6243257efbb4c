// The rooms of the first chapter, in the order of the story.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::story {

extern const Room hotelroom;
extern const Room corridor;
extern const Room postcard, childalbum, jackbase;  // items that open

inline constexpr const Room* chapter_1[] = {&hotelroom, &corridor, &postcard, &childalbum, &jackbase};

}  // namespace game::story
