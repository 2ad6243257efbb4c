// Writes a chapter's part of the strategy guide from its walkthrough and its rows: a section from each room that is
// reached to the next, a step for each event, pictures of the places, and at last what there is to collect.
//
// What rows cannot know stands in "assets/levels/<chapter>/guide.txt", which may be missing:
//
//   opn_hall = The spa hall                   the name of the section, instead of the room's
//   use_cane = Knock the can down.            instead of the plain sentence; "-" when the step before tells it too
//   win_symbol.answer = First.&nl&Second.     a page of its own after the step's, so that nobody reads it unasked
//   win_symbol.picture = place:answer_symbol  on that page, instead of the puzzle's place
#pragma once

#include "engine/texts.hpp"
#include "game/interface/guide_book.hpp"

namespace game {

namespace story {
struct Chapter;
}

// `number` counts the chapters from 1.
void add_guide_pages(GuideDocument&, const story::Chapter&, int number, const engine::Texts&,
                     const std::filesystem::path& assets);

}  // namespace game
