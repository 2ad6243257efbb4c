// The brewing at the desk, for the study's rows.
#pragma once

#include <memory>

namespace game {

class Level;
class Puzzle;
struct Owner;

std::unique_ptr<Puzzle> make_potion(Level&, const Owner&);

}  // namespace game
