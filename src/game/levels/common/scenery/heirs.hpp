// A door that opens is another picture than the one that was shut before. What hung on the first has to hang on the
// second, or it would be gone before the door has moved.
#pragma once

#include "engine/scene.hpp"
#include "game/levels/common/story/rows.hpp"

#include <map>
#include <span>
#include <string>

namespace game {

struct Heir {
    std::string name;
    bool fitted = false;  // an item has just been put into the hollow that is on it
};
using Heirs = std::map<std::string, Heir, std::less<>>;  // by what goes

bool hides(const story::Change&, const story::Name&);  // that one among its objects
Heirs find_heirs(engine::Scene&, std::span<const story::Room* const>);
void hand_on(engine::Scene&, const engine::Object& gone, const Heirs&);

}  // namespace game
