// The lock of numbers as the player sees it, beside the paper with its code.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rm_corridor/password_rules.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
using Rules = PasswordRules;

// The lock lies a little askew, so a strip travels on a slanted line.
constexpr engine::Point highest[Rules::strips] = {{-95, -184}, {-7, -195}, {80, -202}}, step = {4, 48};
constexpr float move_time = .5f;

std::string own_name(const char* prefix, const char* thing, int strip) {
    return std::string(prefix) + "_chestofdrawers_2_" + thing + std::to_string(strip + 1);
}
std::string sprite(int strip) { return own_name("spr", "number", strip); }
// The strip's number comes first, then 1 for a press by -1 and 2 for a press by +1, so strip 0
// pressed by -1 is obj_chestofdrawers_2_arrow11.
std::string arrow(Rules::Press press) { return own_name("obj", "arrow", press.strip) + (press.by < 0 ? "1" : "2"); }

// Holds no position of its own: where a strip lies is worked out from rules_.steps each time, so
// loading a state and calling show() is enough to restore the lock.
class Password : public Puzzle {
public:
    Password(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int strip = 0; strip < Rules::strips; ++strip) {
            for (const Rules::Press press : {Rules::Press{strip, -1}, {strip, 1}}) {
                on_press(arrow(press), [this, press] { PasswordClick(press); });
                level.scene[arrow(press)][engine::Pointing::Enter] = {};  // the lock gives no help, not even a hand
            }
            level.scene[sprite(strip)].mask = own_name("spr", "window", strip);
            for (int number = 1; number <= Rules::places; ++number)
                write(own_name("txt", "number", strip) + std::to_string(number), number);
        }
    }
    bool is_mini_game() const override { return false; }

private:
    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    std::optional<Move> best_move() const override {
        const auto press = rules_.best_press();
        return press ? std::optional(Move{arrow(*press)}) : std::nullopt;
    }

    engine::Point place_of(int strip) const {
        const float steps = static_cast<float>(rules_.steps[strip]);
        // Each step shifts a strip by the same slanted amount from its highest place. Strip 0 at 2
        // steps lies at x = -95 + 2 * 4 = -87 and y = -184 + 2 * 48 = -88.
        return {highest[strip].x + step.x * steps, highest[strip].y + step.y * steps};
    }

    void show() override {
        for (int strip = 0; strip < Rules::strips; ++strip) {
            engine::Object& object = level_.scene[sprite(strip)];
            object.x = place_of(strip).x, object.y = place_of(strip).y;
        }
        // The hint area is laid over the arrow to press next, and moves on because show() runs
        // again after every accepted press. When no press is left to suggest, it stays where it
        // was.
        if (const auto press = rules_.best_press()) {
            engine::Object &hint = level_.scene["obj_chestofdrawers_2_hint"], &next = level_.scene[arrow(*press)];
            hint.x = next.x, hint.y = next.y;
        }
    }

    void PasswordClick(Rules::Press press) {
        // Taken before the press, which changes the steps that place_of() reads; later the tween
        // would start where it ends. A refused press returns before anything is saved or moved.
        const engine::Point from = place_of(press.strip);
        if (!rules_.press(press)) return sound("aud_clk_wrong");
        save();
        sound("level1/sfx/aud_mmg_move2");
        level_.engine.motion.tween(sprite(press.strip), engine::Position,
                                   {{0, 0, from}, {move_time, 0, place_of(press.strip)}});
        hold(move_time, [this] { show(); });
    }

    Rules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_password(Level& level, const Owner& owner) {
    return std::make_unique<Password>(level, owner);
}

}  // namespace game
