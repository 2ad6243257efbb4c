// The level in which the game starts, and to which every chapter, replay and search returns.
#pragma once

#include <string>

namespace game {

class Level;

// `level.service<Menu>()`
struct Menu {
    explicit Menu(Level&) {}
    std::string enter_from;  // "" at the launch, "game" after a chapter, "extra" on the way back to the extras
};

void start_menu(Level&, const std::string& parameter);

// The screens that a chapter shows over its play. Call it before `LevelLoad`.
void add_menu_modules(Level&);

}  // namespace game
