// While a chapter is being written: a puzzle or scene that is won by one press. No finished chapter has one.
#pragma once

#include "game/levels/common/story/puzzle.hpp"

#include <memory>

namespace game {

std::unique_ptr<Puzzle> make_draft_puzzle(Level&, const Owner&);
std::unique_ptr<Challenge> make_draft_venue(Level&, const Owner&);

}  // namespace game
