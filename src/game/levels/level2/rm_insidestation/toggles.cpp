// The toggles of the balcony door as the player sees them, each under a red and a green lamp.
#include "game/levels/common/lights.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level2/puzzles.hpp"
#include "game/levels/level2/rm_insidestation/toggle_rules.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
// The area that takes the press and that best_move() points to; both must build the name here to
// mean the same object.
std::string area(int toggle) { return "obj_balcony_2_area_" + std::to_string(toggle); }
// The toggle number comes last, after the part, so one loop over part names serves all six
// toggles.
std::string sprite(const std::string& part, int toggle) {
    return "spr_balcony_2_mmg_" + part + "_" + std::to_string(toggle);
}

// Ties the rules to the scene: a press goes from its area to Click(), which alters rules_, and
// changed() then saves, redraws and looks for the win. The sprites are set from rules_ and never
// read back, so rules_ alone decides what the board is.
class Toggles : public Puzzle {
public:
    Toggles(Level& level, const Owner& owner) : Puzzle(level, owner) {
        // Runs from 1, as the rules and the object names count, and so includes the last number.
        for (int toggle = 1; toggle <= ToggleRules::toggles; ++toggle) {
            // The number is captured by value because the handler runs long after the loop
            // variable is gone.
            on_press(area(toggle), [this, toggle] { Click(toggle); });
            // These glow sprites are set going once, here; show() switches only the lamp sprites
            // without the "_add" ending.
            for (const char* glow : {"button_light_green_add", "button_light_red_add"})
                AnimateAmbientLight(level.engine, sprite(glow, toggle));
        }
    }

private:
    // Replaces the whole board, falling back on the starting position when the text can't be read
    // as one.
    void load(const std::string& state) override { rules_ = ToggleRules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    // Needs an unsolved board: with all six up, best_press() would give 7, and no toggle has that
    // number.
    std::optional<Move> best_move() const override { return Move{area(rules_.best_press())}; }

    // Redraws all six toggles, since one press can flip up to four of them. Both loops take their
    // alpha from the same flag, 1 or 0, so a toggle shows either its up sprite with the green lamp
    // or its down sprite with the red one, never both.
    void show() override {
        for (int toggle = 1; toggle <= ToggleRules::toggles; ++toggle) {
            const bool up = rules_.up(toggle);
            for (const char* part : {"toggle_up", "button_light_green"}) level_.scene[sprite(part, toggle)].alpha = up;
            for (const char* part : {"toggle_down", "button_light_red"}) level_.scene[sprite(part, toggle)].alpha = !up;
        }
    }

    // The shared end of a press and a skip. rules_ has to be altered before the call, because
    // saving, drawing and the test for the win all go by it. Win() comes last, when the finished
    // board is already saved and on show.
    void changed() {
        save();
        show();
        if (solved()) Win();
    }

    // No press is refused or counted as wrong; pressing the same toggle again takes it back.
    void Click(int toggle) {
        sound("level2/sfx/aud_mg_clk1");
        rules_.press(toggle);
        changed();
    }

    // Puts every toggle up directly instead of playing out the presses, then goes through
    // changed(), where solved() is now true and the win follows as it would after a last press.
    void skip() override {
        rules_.states.fill(1);
        changed();
    }

    // Holds the starting position until load() puts another in its place.
    ToggleRules rules_;
};
}  // namespace

// Named as the .make of zone zz_balcony_2 in the room's table; the class itself can't be reached
// from outside this file.
std::unique_ptr<Puzzle> make_balcony_2(Level& level, const Owner& owner) {
    return std::make_unique<Toggles>(level, owner);
}

}  // namespace game
