#include "game/levels/common/story/one_press.hpp"

#include "game/shared/level.hpp"

namespace game {

OnePress::OnePress(Level& level, std::string name, const std::string& board) : Puzzle(level, std::move(name)) {
    level.bind(
        level.scene[board], [this] { Win(); }, CURSOR_HAND);
}

void OnePress::show() {
    if (running()) level_.captions.ShowBbt("bbt_common_one_press_puzzle");
}

}  // namespace game
