// Stands in for a puzzle that has no rules yet: a press on its board solves it.
#pragma once

#include "game/levels/common/story/puzzle.hpp"

namespace game {

class OnePress : public Puzzle {
public:
    OnePress(Level&, std::string name, const std::string& board);
    void Skip() override {
        if (running()) Win();
    }

protected:
    void show() override;
    bool solved() const override { return false; }
};

}  // namespace game
