// Fills a surface with fitting things, among which the things of the story lie half hidden.
#pragma once

#include "game/shared/scene/scene_file.hpp"

namespace game {

// The lines that a `clutter` line of the file stands for, from the farthest thing to the nearest. None of them shows
// what another line of its place shows, and none covers the middle of a small thing.
// `used` counts what earlier clutter has taken; what is rarest there comes first.
std::vector<SceneLine> clutter_of(const SceneLine&, const SceneFile&, std::map<std::string, int>& used);

}  // namespace game
