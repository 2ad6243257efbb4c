// The ready-made test calls of the phone panel.
#pragma once

#include "game/cheater/cheater_ios/panel_lists.hpp"

namespace game {

std::vector<ListEntry> tools_list(Level&);
std::vector<ListEntry> placement_list(Level&);

}  // namespace game
