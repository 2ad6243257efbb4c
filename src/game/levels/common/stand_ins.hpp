// Scenes that are not built yet hand over by one press what they give, so that the story goes on.
#pragma once

#include "game/levels/common/story/rows.hpp"
#include "game/shared/place.hpp"

#include <string>

namespace game {

class Level;

struct StandInScene {
    story::Name module, event;                // "ho_sparoom" is won with "win_sparoom"
    story::Name gives = {};                   // an item, or nothing
    story::Name exit, gate;                   // the room it lies in, and what leads there
    story::List<story::Change> changes = {};  // in that room, besides the gate that goes
};

void add_stand_in(Level&, const StandInScene&);

}  // namespace game
