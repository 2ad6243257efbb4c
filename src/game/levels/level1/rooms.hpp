// The places of the first chapter, each defined in its own folder.
#pragma once

#include "game/levels/common/story/rows.hpp"

namespace game::story {

extern const Room hotelroom;
extern const Room corridor;
extern const Room hall;
extern const Room strangeroom;
extern const Room shore;
extern const Room separatesell;

// Items that open
extern const Room postcard;
extern const Room childalbum;
extern const Room jackbase;
extern const Room medicalhistory;
extern const Room lightningrodbase;
extern const Room fan;

extern const Venue sparoom;
extern const Venue abandonedstuff;
extern const Venue light_game;
extern const Venue procedureroom;
extern const Venue bridgeactivation;
extern const Venue rescuersbox;
extern const Venue vacationscarythings;

}  // namespace game::story
