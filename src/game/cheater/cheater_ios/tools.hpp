// The ready-made test calls of the phone panel.
#pragma once

#include "game/cheater/cheater_ios/panel_lists.hpp"

namespace game {

std::vector<ListEntry> tools_list(Level&);
std::vector<ListEntry> placement_list(Level&);

// The panel as it was before, for those who know that one: "panel.edition = earlier" in the configuration. It has three
// tools, which leave their list open, and no placements.
bool is_earlier_panel(const Level&);
std::vector<ListEntry> earlier_tools_list(Level&);

}  // namespace game
