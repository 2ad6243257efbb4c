// The first chapter: the hotel in the snow.
#pragma once

#include "game/levels/common/stand_ins.hpp"
#include "game/levels/common/story/rows.hpp"

#include <span>
#include <string>

namespace game {
class Level;
}

namespace game::level1 {

void Start(Level&, const std::string& parameter);

// For those who look at the story without playing it.
std::span<const story::Room* const> rooms();
std::span<const story::Walk> walkthrough();
std::span<const story::PieceItem> pieces();
std::span<const StandInScene> scenes();

}  // namespace game::level1
