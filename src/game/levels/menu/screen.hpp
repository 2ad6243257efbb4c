// What the screens of the menu share: a room that is laid out by the files in "assets/levels/menu/<name>/".
#pragma once

#include "engine/engine.hpp"
#include "game/shared/place.hpp"

namespace game {

class App;
class Level;

// The layout counts from the top left, as in every room, and is there before `Init`.
class Screen : public Module {
public:
    const std::string name;  // of the module and of its scene object, "rm_credits"

protected:
    Screen(Level&, std::string name);

    void click();
    void set_words(const std::string& text, std::string words);  // in place of a text id

    Level& level_;
    App& app_;
    engine::Engine& engine_;
    engine::Scene& scene_;
    engine::Motion& motion_;
};

}  // namespace game
