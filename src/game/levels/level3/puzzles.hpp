// The third chapter's puzzles in zones, for the rows of their rooms. Each lies in its room's folder.
#pragma once

#include <memory>

namespace game {

class Level;
class Puzzle;
class StoryRoom;
struct Owner;

std::unique_ptr<Puzzle> make_chips(Level&, const Owner&);
std::unique_ptr<Puzzle> make_gears(Level&, const Owner&);
std::unique_ptr<Puzzle> make_cutter(Level&, const Owner&);

// The three loose gears come onto their board, one after the other.
void fly_in_gears(StoryRoom&);
constexpr float gear_flight = .6f;

}  // namespace game
