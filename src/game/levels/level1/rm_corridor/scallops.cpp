// The three shells as the player sees them.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rm_corridor/scallops_rules.hpp"
#include "game/shared/level.hpp"

#include <numbers>

namespace game {

namespace {
using Rules = ScallopsRules;

constexpr float press_time = 1, skip_time = 2;

std::string sprite(int shell) { return "spr_room312_2_item" + std::to_string(shell + 1); }
std::string lamp(int shell) { return "spr_room312_2_lamp" + std::to_string(shell + 1); }
// Twelve twelfths make 2 pi, so a shell at 3 stands at pi / 2.
float radians(int twelfths) { return static_cast<float>(twelfths) * std::numbers::pi_v<float> / 6; }

class Scallops : public Puzzle {
public:
    Scallops(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int shell = 0; shell < Rules::shells; ++shell)
            on_press(sprite(shell), [this, shell] { ScallopsClick(shell); });
    }

private:
    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    std::optional<Move> best_move() const override {
        const auto shell = rules_.best_press();
        return shell ? std::optional(Move{sprite(*shell)}) : std::nullopt;
    }

    // Brings the pictures in line with the rules once nothing turns; a lamp burns just when its
    // shell is at 0.
    void show() override {
        for (int shell = 0; shell < Rules::shells; ++shell) {
            level_.scene[sprite(shell)].angle = radians(rules_.angles[shell]);
            level_.scene[lamp(shell)].visible = rules_.angles[shell] == 0;
        }
    }

    // Takes its start from the rules, so it must run before they change. The end is not wrapped:
    // from 10 by 2 the picture goes on to 12, a full turn, instead of spinning back to 0. A shell
    // that does not move keeps its lamp as it was.
    void turn(int shell, int by, float seconds) {
        const int from = rules_.angles[shell];
        if (by != 0) level_.scene[lamp(shell)].visible = false;
        level_.engine.motion.tween(sprite(shell), engine::Angle,
                                   {{0, 0, radians(from)}, {seconds, 0, radians(from + by)}});
    }

    void ScallopsClick(int pressed) {
        sound("level1/sfx/aud_mmg_move4");
        // The tweens must be set up before press() overwrites the angles they start from. The save
        // does not wait for the turning to end; show() then swaps an angle such as 12 for its
        // equal, 0, and lights the lamps.
        for (int shell = 0; shell < Rules::shells; ++shell) turn(shell, Rules::coef[pressed][shell], press_time);
        rules_.press(pressed);
        save();
        hold(press_time, [this] { show(); });
    }

    // Turns the pictures only; the saved angles stay as the player left them.
    void skip() override {
        // Turning a shell by minus its own angle brings it to 0: one at 8 goes back by 8.
        for (int shell = 0; shell < Rules::shells; ++shell) turn(shell, -rules_.angles[shell], skip_time);
        hold(skip_time, [this] { Win(); });
    }

    Rules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_scallops(Level& level, const Owner& owner) {
    return std::make_unique<Scallops>(level, owner);
}

}  // namespace game
