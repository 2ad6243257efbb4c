// The room that a chapter's end leads into: it hands the saved game on to the next chapter.
#pragma once

#include "game/levels/common/chapter.hpp"

namespace game {

void add_chapter_end(Level&, const story::Chapter&);
void begin_next_chapter(Level&);

}  // namespace game
