// What the main menu's buttons do.
#pragma once

namespace game {

class Level;

void MenuPlay(Level&);
void MenuOptions(Level&);
void MenuQuit(Level&);
void MenuCredits(Level&);  // also from the options, over the play
void MenuExtra(Level&);
void MenuProfile(Level&);
void MenuSneakPeak(Level&);

}  // namespace game
