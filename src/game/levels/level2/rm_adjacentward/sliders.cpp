// The cabinet's lock as the player sees it, above the paper with its code.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level2/puzzles.hpp"
#include "game/levels/level2/rm_adjacentward/sliders_rules.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <cmath>

namespace game {

namespace {
using engine::Pointing;
using Rules = SlidersRules;

// Mark 1 lies at 141 - 56 = 85 and mark 4 at -83, so higher marks have smaller y.
constexpr float start_coor = 141, step = 56, move_time = .5f;

std::string knob(int slider) { return "spr_vessels_mg_part_" + std::to_string(slider + 1); }
std::string next_knob(int slider) { return "spr_vessels_mg_next_" + std::to_string(slider + 1); }
std::string area(int slider) { return "obj_vessels_2_clk_mg_part_" + std::to_string(slider + 1); }

// A press moves a slider one mark at once. If the pointer is then dragged to another mark, the
// slider goes on step by step: Click() calls follow() when its hold ends, and follow() calls
// Click() until the mark is reached.
class Sliders : public Puzzle {
public:
    Sliders(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int slider = 0; slider < Rules::sliders; ++slider) {
            on_press(area(slider), [this, slider] {
                pressed_at_ = mark_under_pointer(slider);
                // Forgets the target of an earlier drag, which would otherwise draw this slider on
                // after its first step.
                dragged_to_.reset();
                Click(slider);
            });
            engine::Object& grip = level.scene[area(slider)];
            grip.drag = true;
            // The drop is handled like one more movement. The target stays set after it, so the
            // slider still finishes its way once released.
            grip[Pointing::Drag] = grip[Pointing::Drop] = [this, slider] { Drag(slider); };
        }
    }
    bool is_mini_game() const override { return false; }

private:
    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        const auto slider = rules_.first_wrong();
        return slider ? std::optional(Move{area(*slider)}) : std::nullopt;
    }

    float y_of(int slider) const { return start_coor - step * static_cast<float>(rules_.states[slider]); }

    void show() override {
        for (int slider = 0; slider < Rules::sliders; ++slider) {
            // A tween still running would move the knob away again from the place set below.
            level_.engine.motion.stop_tweens(knob(slider));
            level_.scene[knob(slider)].y = y_of(slider);
            level_.scene[next_knob(slider)].visible = false;
        }
        if (const auto slider = rules_.first_wrong()) level_.scene.attach("obj_vessels_2_hint", area(*slider));
    }

    int mark_under_pointer(int slider) const {
        // The knob's y is counted in its parent, so the pointer has to be brought there before the
        // two can be compared.
        const engine::Point at = level_.scene.to_local(*level_.scene[knob(slider)].parent, level_.engine.pointer.at());
        // The reverse of y_of(), rounded to the nearest mark: y = 30 gives 111 / 56, so mark 2.
        // Beyond either end the last mark there counts.
        return std::clamp(static_cast<int>(std::lround((start_coor - at.y) / step)), 1, Rules::marks);
    }

    void Drag(int slider) {
        const int mark = mark_under_pointer(slider);
        // Small movements within the pressed mark leave a press as a single step. Once the pointer
        // has left that mark, coming back to it counts as a target too.
        if (dragged_to_ || mark != pressed_at_) dragged_to_ = mark;
        follow(slider);
    }

    // To where it is dragged it goes as by presses: upward, and from the top back to the foot.
    void follow(int slider) {
        // From mark 3 to mark 2 this takes three steps, through 4 and 1.
        if (playable() && dragged_to_ && rules_.states[slider] != *dragged_to_) Click(slider);
    }

    // From the highest mark it goes a step further, under the rim, while the next on its band comes up to the lowest.
    void Click(int slider) {
        // Read before the press, because after it y_of() already gives the new place.
        const float from = y_of(slider);
        // From mark 4 the knob moves on to -139 while the second knob is shown. show() then hides
        // that one and puts the real knob at 85, the place of mark 1.
        level_.scene[next_knob(slider)].visible = rules_.states[slider] == Rules::marks;
        rules_.press(slider);
        save();
        sound("level2/sfx/aud_clk_password_lvl2");
        level_.engine.motion.tween(knob(slider), engine::Y, {{0, 0, from}, {move_time, 0, from - step}});
        hold(move_time, [this, slider] {
            show();
            follow(slider);
        });
    }

    Rules rules_;
    int pressed_at_ = 0;
    std::optional<int> dragged_to_;
};
}  // namespace

std::unique_ptr<Puzzle> make_sliders(Level& level, const Owner& owner) {
    return std::make_unique<Sliders>(level, owner);
}

}  // namespace game
