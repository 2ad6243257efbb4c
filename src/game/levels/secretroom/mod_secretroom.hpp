// The level of the secret room: a search against the clock, through four locations.
#pragma once

#include <string>

namespace game {

class Level;

void start_secretroom(Level&, const std::string& key);

}  // namespace game
