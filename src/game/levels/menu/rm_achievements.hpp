// The board of all achievements, earned or not. Those earned since its last opening light up.
#pragma once

#include "game/levels/menu/board.hpp"

namespace game {

class AchievementsBoard : public Board {
public:
    explicit AchievementsBoard(Level& level) : Board(level, "rm_achievements") {}
    void Init() override;

private:
    void Update() override;
};

}  // namespace game
