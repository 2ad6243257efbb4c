// What the porch has beside its rows: the dark before the intro, Alice's hand, and the rings on the balcony.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game {

// The room and the HUD, which must not be seen before the film.
void hide_porch(StoryRoom&);
void show_porch(StoryRoom&);

std::unique_ptr<StoryRoom> make_porch(Level&, const story::Room&);
std::unique_ptr<Puzzle> make_balcony(Level&, const Owner&);

}  // namespace game
