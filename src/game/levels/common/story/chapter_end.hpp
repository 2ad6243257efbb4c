// The room that a chapter's end leads into: it hands the saved game on to the next chapter.
#pragma once

#include "game/levels/common/chapter.hpp"

namespace game {

// Where the game has no next chapter, the room says so and stays the saved one: the game goes on from there as soon
// as there is one.
void begin_next_chapter(Level&);  // in its start room; nothing where the game has no such level
void add_chapter_end(Level&, const story::Chapter&);

}  // namespace game
