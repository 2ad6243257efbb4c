// What the adjacent ward has beyond its rows: a flickering lamp, the doctor's gestures, and its two puzzles.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game {

std::unique_ptr<StoryRoom> make_adjacentward(Level&, const story::Room&);
std::unique_ptr<Puzzle> make_discs(Level&, const Owner&);
std::unique_ptr<Puzzle> make_sliders(Level&, const Owner&);

void close_all_zones(StoryRoom&);

}  // namespace game
