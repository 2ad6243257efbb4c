// The rings on the balcony as the player sees them.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/levelext/rm_porch/balcony_rules.hpp"
#include "game/levels/levelext/rm_porch/porch.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
using Arrow = BalconyRules::Arrow;

constexpr float quarter = 1.57f, turn_time = .3f, blink_time = 2.6f;
constexpr Arrow arrows[] = {{0, true}, {0, false}, {1, true}, {1, false}, {2, true}, {2, false}};

// Object names count the rings from 1: ring 0 turned clockwise gives `1_clockwise`.
std::string words_of(Arrow arrow) {
    return std::to_string(arrow.ring + 1) + (arrow.clockwise ? "_clockwise" : "_counter_clockwise");
}

class Balcony : public Puzzle {
public:
    Balcony(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (const Arrow arrow : arrows) on_press(button(arrow), [this, arrow] { Click(arrow); });
    }

private:
    std::string button(Arrow arrow) const { return own("spr", "button_" + words_of(arrow)); }
    std::string circle(std::size_t ring) const { return own("spr", "circle_" + std::to_string(ring + 1)); }

    void load(const std::string& state) override { rules_ = BalconyRules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    std::optional<Move> best_move() const override {
        const auto arrow = rules_.best_press();
        return arrow ? std::optional(Move{button(*arrow)}) : std::nullopt;
    }

    void show() override {
        for (std::size_t ring = 0; ring < rules_.steps.size(); ++ring) {
            // A tween still running would write over the angle set next.
            level_.engine.motion.stop_tweens(circle(ring));
            level_.scene[circle(ring)].angle = quarter * static_cast<float>(rules_.steps[ring]);
        }
    }

    // A ring goes its quarter the way it was sent, also past the top; `show` then takes the whole turn off.
    void Click(Arrow arrow) {
        // The rules turn and are saved first, and the animation then follows the signed quarters
        // they return. From 1, 2, 3 the first ring's counter-clockwise arrow returns 1, -1, -1 and
        // leaves 2, 1, 2.
        const BalconyRules::Steps turned = rules_.press(arrow);
        save();
        sound("level1/sfx/aud_mmg_move6");
        for (std::size_t ring = 0; ring < turned.size(); ++ring) {
            // The target is the present angle plus the turn, not the angle of the new step: a ring
            // at 3 quarters goes on from 4.71 to 6.28, where its new step 0 would send it back the
            // long way.
            const float from = level_.scene[circle(ring)].angle, by = quarter * static_cast<float>(turned[ring]);
            level_.engine.motion.tween(circle(ring), engine::Angle, {{0, 0, from}, {turn_time, 0, from + by}});
        }
        hold(turn_time, [this] { show(); });
    }

    void skip() override {
        // All zeros is the solved position.
        rules_.steps = {};
        save();
        show();
        Win();
    }

    void celebrate(engine::End end) override {
        sound("levelext/sfx/aud_win_balcony");
        for (const Arrow arrow : arrows)
            level_.engine.motion.tween(own("spr", "button_add_" + words_of(arrow) + "_focus"), engine::Alpha,
                                       {{0, 0, 0}, {.6f, 0, 1}, {1, 0, 0}, {1.5f, 0, 1}, {blink_time, 0, 0}});
        // `blink_time` is also the last key of the tweens above, so `end` is due when the buttons
        // have faded out for the last time.
        level_.engine.motion.after(blink_time, std::move(end));
    }

    BalconyRules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_balcony(Level& level, const Owner& owner) {
    return std::make_unique<Balcony>(level, owner);
}

}  // namespace game
