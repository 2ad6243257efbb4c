// Something that build/look can show by name. Places come by themselves; widgets, dialogs and screens are listed in
// the files of this folder.
#pragma once

#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace tools {

// A game of its own, with a player who exists for this picture only.
struct Stage {
    game::App& app;

    game::Level& level() const { return *app.level; }
    void pass(double seconds) const;
    // Starts the chapter that has `event`, with everything before that done, in `room`. Without an event, the first
    // chapter just after its opening.
    void play(const std::string& room = {}, const std::string& event = {}) const;
    void point_at(const std::string& object) const;
    void press(const std::string& object) const;
};

struct Sight {
    std::string name;
    std::function<void(const Stage&)> arrange;  // a second passes after it
    game::Configuration configuration = {};     // {{"platform", "android"}}
    bool developer = false;
};

std::vector<Sight>& sights();
struct Sights {
    Sights(std::initializer_list<Sight> more) { sights().insert(sights().end(), more); }
};

}  // namespace tools
