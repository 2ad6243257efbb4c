// The wardrobe's sliding puzzle as the player sees it.
#pragma once

#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level1/rm_hotelroom/symbol_rules.hpp"

#include <memory>

namespace game {

// Keeps the board in rules_ and asks it directly whether the puzzle is solved, so the answer
// follows the tiles as they stand there, not what show() last drew.
class Symbol : public Puzzle {
public:
    Symbol(Level&, const Owner&);
    std::optional<Move> next_move() const override;
    void Reset() override;
    void Skip() override;

protected:
    void show() override;
    bool solved() const override { return rules_.solved(); }

private:
    void Click(int tile);
    void save();

    SymbolRules rules_;
};

std::unique_ptr<Puzzle> make_symbol(Level&, const Owner&);

}  // namespace game
