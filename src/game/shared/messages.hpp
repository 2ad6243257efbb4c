// News of the game as a whole. What one widget alone sends stands in that widget's header.
#pragma once

namespace game {

// Whenever a game mode is applied: at a level's start, when a player is chosen, and from the dialogs.
struct Event_GameMode_Changed {
    int mode = 0;  // a GameMode, with Custom told as Casual
    int realmode = 0;
};

// From the menu button and the back key: opens the options, or leaves a replay.
struct Event_ButtonMenu_Click {};

}  // namespace game
