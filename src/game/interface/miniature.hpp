// A room in small, for whatever offers to travel there.
#pragma once

#include "engine/object.hpp"

namespace game {

class Level;

// Fills `frame` with the artist's "miniback" of the room. Where there is none, it holds a still copy of the room as
// it stands now; an earlier one goes.
void show_miniature(Level&, const std::string& room, engine::Object& frame);

}  // namespace game
