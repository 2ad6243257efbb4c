// Stands in for a puzzle that has no rules yet: a press on its board solves it.
#pragma once

#include "game/levels/common/story/puzzle.hpp"

namespace game {

class OnePress : public Puzzle {
public:
    OnePress(Level&, const Owner&, std::string board);

protected:
    void load(const std::string&) override {}
    std::string state() const override { return {}; }
    std::optional<Move> best_move() const override { return Move{board_}; }
    bool is_mini_game() const override { return false; }
    void show() override {}
    bool solved() const override { return false; }

private:
    std::string board_;
};

}  // namespace game
