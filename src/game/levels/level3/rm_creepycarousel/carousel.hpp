// What the carousel's rows cannot say.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game {

std::unique_ptr<StoryRoom> make_carousel(Level&, const story::Room&);  // acts out the doctor's last conversation
void hide_carousel(StoryRoom&);                                        // and the HUD: a film follows
void tell_of_another_game(StoryRoom&);

}  // namespace game
