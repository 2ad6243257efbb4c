// The first chapter's puzzles in zones, for the rows of their rooms. Each lies in its room's folder.
#pragma once

#include <memory>

namespace game {

class Level;
class Puzzle;
struct Owner;

std::unique_ptr<Puzzle> make_symbol(Level&, const Owner&);
std::unique_ptr<Puzzle> make_password(Level&, const Owner&);
std::unique_ptr<Puzzle> make_turns(Level&, const Owner&);
std::unique_ptr<Puzzle> make_scallops(Level&, const Owner&);
std::unique_ptr<Puzzle> make_locktable(Level&, const Owner&);
std::unique_ptr<Puzzle> make_ventilation(Level&, const Owner&);

}  // namespace game
