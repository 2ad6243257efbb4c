// What the game keeps about its players, to be shown to them or deleted.
#pragma once

#include <string>

namespace game {

class App;

std::string personal_data(const App&);  // in words
// All players with their games, and the consent. The game begins again as at its first start.
// False when not all could be deleted.
[[nodiscard]] bool delete_personal_data(App&);

}  // namespace game
