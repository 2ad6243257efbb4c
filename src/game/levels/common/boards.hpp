// Shows a board of the menu (achievements, collectibles, credits) in the middle of the play, without the HUD.
#pragma once

#include <string_view>

namespace game {

class Level;

// The board does not become the room where the play is.
void EnterRmWithoutInterface(Level&, std::string_view board);
// From a widget: also closes the zones. False while rooms change, and in a level without that board.
bool open_board(Level&, std::string_view board);
// Only brings the HUD back; the board itself returns to the play's room. One exit ends any number of entries.
void ExitRmWithoutInterface(Level&);
void hide_play_hud(Level&);  // for a board that the story enters as it does any room

}  // namespace game
