// The shelves with a place for each jar. Those found since the last opening appear; each tells what it holds.
#pragma once

#include "game/levels/menu/board.hpp"

namespace game {

class JarsBoard : public Board {
public:
    explicit JarsBoard(Level& level) : Board(level, "rm_collectibles") {}
    void Init() override;

private:
    void Update() override;
    void ShowAnimPartCollect(int jar);
};

}  // namespace game
