/*
 * A press goes straight to `Win`, which does nothing more once the puzzle is won.
 */
#include "game/levels/common/story/one_press.hpp"

#include "game/shared/level.hpp"

namespace game {

OnePress::OnePress(Level& level, const Owner& owner, std::string board)
    : Puzzle(level, owner), board_(std::move(board)) {
    level.bind(
        level.scene[board_], [this] { Win(); }, CURSOR_HAND);
}

}  // namespace game
