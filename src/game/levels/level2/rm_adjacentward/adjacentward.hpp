// What the adjacent ward has beyond its rows: a flickering lamp and the doctor's gestures.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game {

std::unique_ptr<StoryRoom> make_adjacentward(Level&, const story::Room&);
void close_all_zones(StoryRoom&);

}  // namespace game
