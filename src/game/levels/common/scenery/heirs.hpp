// A door that opens is another picture than the one that was shut before. What hung on the first has to hang on the
// second, or it would be gone before the door has moved. The scene files tell which picture takes over from which.
#pragma once

#include "engine/scene.hpp"
#include "game/levels/common/story/rows.hpp"

#include <map>
#include <span>
#include <string>
#include <vector>

namespace game {

struct Heir {
    std::string name, from;
    int wears = 0;        // what it takes over, in so many of its first pictures
    bool fitted = false;  // an item has just been put into the hollow that is on it
};
// By the change of a row with which the one appears or the other goes.
using Heirs = std::map<const story::Change*, std::vector<Heir>>;

Heirs find_heirs(std::span<const Heir>, std::span<const story::Room* const>);
void hand_on(engine::Scene&, const Heir&);

}  // namespace game
