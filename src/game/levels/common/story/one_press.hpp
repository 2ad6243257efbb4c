// Stands in for a puzzle that has no rules yet: a press on its board solves it.
#pragma once

#include "game/levels/common/story/puzzle.hpp"

namespace game {

class OnePress : public Puzzle {
public:
    OnePress(Level&, const Owner&, std::string board);
    std::optional<Move> next_move() const override { return Move{board_}; }

protected:
    void show() override {}
    bool solved() const override { return false; }

private:
    std::string board_;
};

}  // namespace game
