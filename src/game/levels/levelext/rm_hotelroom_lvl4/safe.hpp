// The safe in the bed, for the bedroom's rows.
#pragma once

#include <memory>

namespace game {

class Level;
class Puzzle;
struct Owner;

std::unique_ptr<Puzzle> make_safe(Level&, const Owner&);

}  // namespace game
