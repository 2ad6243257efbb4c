// The second chapter's puzzles in zones, for the rows of their rooms. Each lies in its room's folder.
#pragma once

#include <memory>

namespace game {

class Level;
class Puzzle;
struct Owner;

std::unique_ptr<Puzzle> make_discs(Level&, const Owner&);
std::unique_ptr<Puzzle> make_sliders(Level&, const Owner&);
std::unique_ptr<Puzzle> make_balcony_2(Level&, const Owner&);
std::unique_ptr<Puzzle> make_boatstation(Level&, const Owner&);

}  // namespace game
