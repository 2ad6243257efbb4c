// What the ward does beside its rows: it clears the screen for the chapter's film, and moves the doctor's arm.
#pragma once

#include "game/levels/common/story/story_room.hpp"

namespace game {

std::unique_ptr<StoryRoom> make_adjacentward2(Level&, const story::Room&);

}  // namespace game
