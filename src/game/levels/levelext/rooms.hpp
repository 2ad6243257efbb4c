// The places of the bonus chapter, each defined in its own folder.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::story {

extern const Room porch;
extern const Room hideout;
extern const Room hotelroom_lvl4;
extern const Room corridor_lvl4;
extern const Room johnstudy;
extern const Room mine;
extern const Room waterfall;
extern const Room depths;

extern const Venue insidefridge;
extern const Venue alicestuff;
extern const Venue secrethall;
extern const Venue insidebox;
extern const Venue inminingcamps;
extern const Venue spirit;

// Items that open
extern const Room firstaidkit;
extern const Room radio;
extern const Room lantern;
extern const Room stick;
extern const Room tonyamulet;

}  // namespace game::story
