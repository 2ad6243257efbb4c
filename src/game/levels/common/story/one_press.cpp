#include "game/levels/common/story/one_press.hpp"

#include "game/shared/level.hpp"

namespace game {

OnePress::OnePress(Level& level, std::string name, const std::string& board) : Puzzle(level, std::move(name)) {
    level.scene[board][engine::Pointing::Press] = [this] { Win(); };
}

}  // namespace game
