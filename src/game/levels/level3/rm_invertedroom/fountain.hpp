// The search in the fountain of the upside-down room, for that room's rows.
#pragma once

#include <memory>

namespace game {

class Level;
class Puzzle;
class StoryRoom;
struct Owner;

std::unique_ptr<Puzzle> make_fountain(Level&, const Owner&);
void offer_ship(StoryRoom&);  // its prize, in the dialog that ends every search

}  // namespace game
