// The first-aid kit: an item that opens, and then is a hidden-object scene.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game {

std::unique_ptr<StoryRoom> make_firstaidkit(Level&, const story::Room&);

}  // namespace game
