#include "game/levels/common/story/one_press.hpp"

#include "game/shared/level.hpp"

namespace game {

OnePress::OnePress(Level& level, std::string name, std::string board) : Puzzle(level, std::move(name)), board_(std::move(board)) {
    level_.scene[board_][engine::Pointing::Press] = [this] {
        if (running()) Win();
    };
}

void OnePress::show() {}

void OnePress::celebrate(std::function<void()> end) { level_.engine.motion.play(board_, "open", std::move(end), true); }

}  // namespace game
