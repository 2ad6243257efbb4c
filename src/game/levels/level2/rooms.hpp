// The places of the second chapter, each defined in its own folder.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::story {

extern const Room ward;
extern const Room adjacentward;
extern const Room mountainfoot;
extern const Room insidestation;
extern const Room forest;
extern const Room frozenlake;
extern const Room top;

extern const Venue releasefrompressurechamber;
extern const Venue crystalsactivation;
extern const Venue box_lvl2;
extern const Venue pressurechamberdesk;
extern const Venue zuduzevazvessels;
extern const Venue inlake;
extern const Venue mountainskierstuff;

// Items that open
extern const Room wire;
extern const Room folder;
extern const Room zuduzevazspendant;
extern const Room brokenglasses;
extern const Room wallet;
extern const Room lighter;
extern const Room rope;

}  // namespace game::story
