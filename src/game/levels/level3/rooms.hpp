// The places of the third chapter, each defined in its own folder.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::story {

extern const Room adjacentward2;
extern const Room workshoproom;
extern const Room breakup;
extern const Room invertedroom;
extern const Room parkentrance;
extern const Room creepycarousel;

extern const Venue defueling;
extern const Venue insidebooth;
extern const Venue wheelactivation;
extern const Venue doctorsinventions;
extern const Venue endlessstairs;
extern const Venue zuduzevazsbelongings;
extern const Venue inhallofwinners;

// Items that open
extern const Room canehandle;
extern const Room chainsawbase;
extern const Room ship;
extern const Room gun;
extern const Room oldfireextinguisher;
extern const Room zuduzevazsdevice;

}  // namespace game::story
