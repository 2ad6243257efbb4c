// Nine buttons, of which four must be pressed in the order of the note. A wrong one lets them all spring back.
#include "game/levels/levelext/rm_hotelroom_lvl4/safe.hpp"

#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/common/story/puzzle_rules.hpp"
#include "game/levels/common/story/rows.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr int buttons = 9, length = 4;
constexpr std::array<int, length> combination{5, 4, 8, 7};

std::string area(int button) { return "obj_bed_lvl4_button" + std::to_string(button); }
std::string cap(int button) { return "anm_bed_lvl4_press_" + std::to_string(button); }

class Safe : public Puzzle {
public:
    Safe(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int button = 1; button <= buttons; ++button) on_press(area(button), [this, button] { Click(button); });
    }
    bool is_mini_game() const override { return false; }

private:
    // Anything that cannot be read as one number from 0 to 4 starts the combination over; 4 itself
    // is a solved safe.
    void load(const std::string& state) override {
        pressed_ = read_numbers(state, 1, 0, length).value_or(std::vector{0})[0];
    }
    std::string state() const override { return write_numbers({pressed_}); }
    bool solved() const override { return pressed_ == length; }

    // Once solved, pressed_ is 4 and would index past the end of the combination, so the check has
    // to come first; show and Click guard the same lookup.
    std::optional<Move> best_move() const override {
        return solved() ? std::nullopt : std::optional(Move{area(combination[pressed_])});
    }

    void show() override {
        if (won()) return;
        for (int button = 1; button <= buttons; ++button) {
            // The buttons down are the first pressed_ entries of the combination: with pressed_ at
            // 2, buttons 5 and 4 show their last frame and the other seven their first.
            const bool down = std::count(combination.begin(), combination.begin() + pressed_, button) > 0;
            level_.engine.motion.show_frame(level_.scene[cap(button)], down ? story::last : 0);
        }
        // The hint area moves along to the button that is due next, 8 in that case.
        if (!solved()) level_.scene.attach("obj_bed_lvl4_hint", area(combination[pressed_]));
    }

    void Click(int button) {
        if (solved()) return;
        const bool right = button == combination[pressed_];
        // A wrong press goes back to 0 even if it is the first button of the combination: after 5
        // and 4, another 5 does not count as a new start, and 5 has to be pressed again.
        pressed_ = right ? pressed_ + 1 : 0;
        save();
        sound(right ? "levelext/sfx/aud_clk_hint_lvl4" : "aud_clk_wrong");
        level_.engine.motion.play(cap(button), "press_" + std::to_string(button));
        // Waiting for the length of the button's own clip lets even a wrong button be seen going
        // down before show puts all nine back to what pressed_ says.
        hold(level_.scene[cap(button)].seconds, [this] { show(); });
    }

    int pressed_ = 0;  // of the combination
};
}  // namespace

std::unique_ptr<Puzzle> make_safe(Level& level, const Owner& owner) { return std::make_unique<Safe>(level, owner); }

}  // namespace game
