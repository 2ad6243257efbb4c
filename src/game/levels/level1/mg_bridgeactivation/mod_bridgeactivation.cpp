// The flasks that work the bridge.
#include "game/interface/button.hpp"
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level1/mg_bridgeactivation/flask_rules.hpp"
#include "game/levels/level1/rooms.hpp"
#include "game/shared/level.hpp"

#include <numbers>

namespace game {

namespace {
using Rules = FlaskRules;

constexpr float turn_time = .3f, move_time = .6f, win_time = 2.6f;

// How tall the liquid is drawn at the levels 10, 15 ... 60.
float liquid_value(int level) {
    // Level 10 takes entry 0 and level 60 entry 10. No level falls outside, because each flask is
    // fed by at least two switches that give 5 or more, all amounts are multiples of 5, and the
    // sum is capped at 60. A change to the feeds or amounts has to keep to that, or the index
    // leaves the table.
    return std::array{.28f, .79f, 1.29f, 1.83f, 2.38f, 2.96f, 3.55f, 4.11f, 4.63f, 5.1f, 5.59f}[level / 5 - 2];
}
// Position 1 stands at minus half a turn, and each further position takes off another quarter.
float angle_of(int position) { return static_cast<float>(position + 1) * -std::numbers::pi_v<float> / 2; }

// The switches change rules_, and everything on the scene is drawn from it. A click saves at once,
// animates from the old state to the new one, and lets show() settle the picture; loading and
// skipping put rules_ in place without that motion.
class Flasks : public PuzzleRoom {
public:
    Flasks(Level& level, const Owner& owner)
        : PuzzleRoom(level, owner,
                     {.outside = "level1/env/aud_strangeroom_env", .own = "level1/env/aud_" + owner.name + "_env"}) {
        // The amounts are numbered by switch and position, from 11 for the first switch to 54 for
        // the last position of the fifth.
        for (int which = 0; which < Rules::switches; ++which) {
            add_switch(which);
            for (int position = 1; position <= Rules::positions; ++position)
                write(own("txt", "amount_", (which + 1) * 10 + position), Rules::liquid_change[position - 1]);
        }
        for (int flask = 0; flask < Rules::flasks; ++flask) {
            engine::Object& column = level.scene[liquid(flask)];
            column.pivot.y = column.height / 2;  // it rises from its foot
            write(own("txt", "goal_", flask + 1), Rules::win[flask]);
        }
    }

private:
    // Names on the scene count from 1, while switches and flasks in the rules count from 0.
    std::string knob(int which) const { return own("spr", "switch_", which + 1); }
    std::string liquid(int flask) const { return own("spr", "liquid_", flask + 1); }
    std::string lamp(int flask) const { return own("spr", "light_lamp_", flask + 1); }

    void add_switch(int which) {
        make_button(level_.engine,
                    {.area = knob(which),
                     .glow = knob(which) + "_focus",
                     .press = [this, which] { Click(which); },
                     .seconds = .2f,
                     .in = engine::Linear,
                     .out = engine::Linear,
                     .hover = [this](bool over) { over ? sound("level1/sfx/aud_mmg_menter2") : void(); }});
    }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    std::optional<Move> best_move() const override {
        const auto which = rules_.best_press();
        // No switch left to press means no move, so the empty result is passed on and not
        // dereferenced.
        return which ? std::optional(Move{knob(*which)}) : std::nullopt;
    }

    void show() override {
        for (int which = 0; which < Rules::switches; ++which)
            level_.scene[knob(which)].angle = angle_of(rules_.switch_angle[which]);
        bool glows = false;
        for (int flask = 0; flask < Rules::flasks; ++flask) {
            const int level = rules_.level(flask);
            const bool met = level == Rules::win[flask];
            level_.scene[liquid(flask)].scale_y = liquid_value(level);
            write(own("txt", "level_", flask + 1), level);
            // The lamp's old alpha has to be read before the next line overwrites it. That way the
            // sound is played only when a flask has just come to its goal, and once however many
            // do so together.
            glows |= met && level_.scene[lamp(flask)].alpha != 1;
            level_.scene[lamp(flask)].alpha = met;
        }
        if (glows) sound("level1/sfx/aud_mmg_glow1");
    }

    // The liquid follows once the switch has turned.
    void Click(int which) {
        if (!playable()) return;
        // Both the old angle and the old levels are needed as starting points for the tweens, so
        // the rules are copied before the press.
        const Rules before = rules_;
        rules_.press(which);
        // The stored state has the press already while the liquid is still moving.
        save();
        sound("level1/sfx/aud_mmg_clk4");
        engine::Motion& motion = level_.engine.motion;
        motion.tween(
            knob(which), engine::Angle,
            {{0, 0, angle_of(before.switch_angle[which])}, {turn_time, 0, angle_of(rules_.switch_angle[which])}});
        for (int flask = 0; flask < Rules::flasks; ++flask) {
            const float from = liquid_value(before.level(flask)), to = liquid_value(rules_.level(flask));
            // The second key repeats the old height at .3 s, which holds the liquid still while
            // the switch turns; it then moves until .6 s. A flask that this switch does not feed
            // gets the same height throughout.
            motion.tween(liquid(flask), engine::ScaleY,
                         {{0, 0, from}, {turn_time, 0, from}, {move_time, engine::SlowEnd, to}});
        }
        // The numbers and lamps change only here, when the liquid has arrived.
        hold(move_time, [this] { show(); });
    }

    void skip() override {
        rules_.switch_angle = Rules::solution;
        save();
        // Drawn before the win, so that the lamps are lit when the celebration starts to flash
        // them.
        show();
        Win();
    }

    void celebrate(engine::End end) override {
        sound("level1/sfx/aud_win_bridgeactivation");
        constexpr int soft = engine::SlowBoth;
        // The keys begin and end at 1, so the lamps go out twice and are left burning.
        for (int flask = 0; flask < Rules::flasks; ++flask)
            level_.engine.motion.tween(
                lamp(flask), engine::Alpha,
                {{0, soft, 1}, {.6f, soft, 0}, {1, soft, 1}, {1.5f, soft, 0}, {win_time, soft, 1}});
        level_.engine.motion.after(win_time, std::move(end));
    }

    Rules rules_;
};
}  // namespace

// clang-format off
constexpr story::Venue story::bridgeactivation = {
    .name = "mg_bridgeactivation",
    .room = "rm_strangeroom",
    .end = {erase("obj_strangeroom_bridge_clk")},
    .make = make_game<Flasks>,
};
// clang-format on

}  // namespace game
