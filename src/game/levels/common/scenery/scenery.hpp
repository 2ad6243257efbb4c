// Builds the scene that a room's rows speak of: every thing they name, in its first state and at a place of its own.
#pragma once

#include "engine/scene.hpp"
#include "game/levels/common/story/rows.hpp"
#include "game/shared/scene/scene_file.hpp"

#include <filesystem>
#include <map>
#include <span>
#include <string>
#include <vector>

namespace game {

class Level;

// The first states follow from the first change that touches a thing: what it raises starts lowered, and the other
// way round. What is only erased is there from the start.
struct FirstState {
    unsigned raised = 0, lowered = 0;
};
std::map<std::string, FirstState> first_states(std::span<const story::Room* const>, std::span<const story::Walk>);

std::filesystem::path scene_of(const std::filesystem::path& level, const story::Room&);
void build_scenery(Level&, std::span<const story::Room* const>, std::span<const story::Walk>);
// A scene or mini-game has no rows: what its file says is all. Only "obj_" groups and what is `on input` take presses.
void build_venue(Level&, SceneFile, const std::string& name);
// A place of any level as it is before the story begins, to be looked at. False when there is none of that name.
bool build_place(engine::Scene&, const std::filesystem::path& assets, const std::string& name);
void build_piece_item(Level&, const story::PieceItem&);

}  // namespace game
