// The lock behind the lianas, for the waterfall's rows.
#pragma once

#include <memory>

namespace game {

class Level;
class Puzzle;
struct Owner;

std::unique_ptr<Puzzle> make_lianas(Level&, const Owner&);

}  // namespace game
