// The bar, the buttons, the panels and pop-ups of the play: all that has to go when something takes the screen.
#pragma once

namespace game {

class Level;

inline constexpr const char* play_hud = "int_play";  // what they hang in

// Each of them comes back as it was, or as it has been set meanwhile.
void set_play_hud(Level&, bool visible, float fade_time = 0);

}  // namespace game
