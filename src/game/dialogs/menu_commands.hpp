// What the main menu's buttons do.
#pragma once

#include <string>

namespace game {

class App;
class Level;

void MenuPlay(Level&);
void MenuOptions(Level&);
void MenuQuit(Level&);
void MenuCredits(Level&);  // also from the options, over the play
void MenuExtra(Level&);
void MenuProfile(Level&);
void MenuSneakPeak(Level&);

// In the browser, by the address that is configured under that key. A player for whom none opens is told, and is given
// the address to go there by hand.
void open_page(App&, const std::string& key);

}  // namespace game
