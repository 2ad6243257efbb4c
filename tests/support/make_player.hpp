// For tests that pass by the menu, which would ask for a name.
#pragma once

#include "game/shared/app.hpp"

// Nobody is made where there is a player, if only one whose save is out of reach.
inline void make_player(game::App& app) {
    if (app.profiles.current().empty() && !app.profiles.somebody_missing() && app.profiles.add("Player")) app.save();
}
