// The corridor's panel of lamps: a lamp shows its sign only while it is lit, and the circles carry the lamps around.
#include "game/levels/common/story/puzzle_room.hpp"
#include "game/levels/level1/mg_light/light_rules.hpp"
#include "game/levels/level1/rooms.hpp"
#include "game/shared/level.hpp"

#include <numbers>

namespace game {

namespace {
using Rules = LightRules;

constexpr float blink_time = .8f, glow_time = 2, turn_time = 1, win_time = 2;
constexpr const char* twin = "_twin";

// The player first puts the lamps out by way of the start area, then picks them in threes. A right
// choice stays lit, and the last one wins; a wrong one runs through blink, glow and turn, each
// holding the board until the next. All of it is drawn from rules_, which is saved before the
// motion begins.
class Light : public PuzzleRoom {
public:
    Light(Level& level, const Owner& owner) : PuzzleRoom(level, owner, {.outside = "level1/env/aud_corridor_env"}) {
        for (int lamp = 1; lamp <= Rules::lamps; ++lamp) on_press(button(lamp), [this, lamp] { Click(lamp); });
        on_press(start_area(), [this] { ClickBegin(); });
    }

private:
    std::string button(int lamp) const { return own("spr", "button", lamp); }
    std::string light(int lamp) const { return own("spr", "btn_lamp", lamp); }
    std::string circle(int index) const { return own("spr", "circle", index + 1); }
    std::string start_area() const { return own("obj", "see_lights"); }
    static float angle(int circle, int turns) {
        // After one wrong choice the circles stand at a half, a quarter and a half turn; after
        // four they have made two, one and two full turns.
        return static_cast<float>(Rules::koef[circle] * turns) * std::numbers::pi_v<float> / 2;
    }

    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override {
        // Until the signs have been put out the only move is the start area.
        return Move{rules_.see_lights ? button(rules_.best_press()) : start_area()};
    }

    void shine(int lamp, std::vector<engine::Key> keys) {
        level_.engine.motion.tween(light(lamp), engine::Alpha, std::move(keys));
    }

    void show_lamp(int lamp) {
        level_.engine.motion.stop_tweens(light(lamp));  // it may still be fading from the start
        level_.scene[light(lamp)].alpha = rules_.lit(lamp);
        // A lit lamp takes no clicks, whether it is found or only chosen.
        level_.scene[button(lamp)].input = !rules_.lit(lamp);
    }

    void show() override {
        for (int lamp = 1; lamp <= Rules::lamps; ++lamp) {
            level_.scene.erase(light(lamp) + twin);  // of the last win, when it is played again
            show_lamp(lamp);
            // This has to follow show_lamp, which stops the tweens of the same light and would cut
            // the fade short.
            if (!rules_.see_lights) shine(lamp, {{0, 0, 0}, {1, 0, 1}});
        }
        for (int i = 0; i < 3; ++i) level_.scene[circle(i)].angle = angle(i, rules_.turns);
        level_.scene[start_area()].visible = !rules_.see_lights;
    }

    void ClickBegin() {
        rules_.see_lights = true;
        save();
        show();
        // show() has set the lamps dark already; the fade starts again from full light, and it has
        // to come after show() for the same reason as the one there.
        for (int lamp = 1; lamp <= Rules::lamps; ++lamp) shine(lamp, {{0, 0, 1}, {1, 0, 0}});
    }

    void Click(int lamp) {
        // The third press empties chosen, so the choice is put together beforehand for blink() to
        // know its three lamps.
        std::vector<int> choice = rules_.chosen;
        choice.push_back(lamp);
        const Rules::Outcome outcome = rules_.press(lamp);
        if (outcome == Rules::Refused) return;
        save();
        sound("level1/sfx/aud_mmg_clk3");
        // After a wrong third lamp the rules hold no choice any more, so this one goes dark here,
        // while the two before it wait for the blinking.
        show_lamp(lamp);
        if (outcome == Rules::Wrong) blink(choice);
        else if (solved()) Win();
    }

    // A wrong choice blinks; then all that is still to be found glows once more; then the circles turn.
    void blink(const std::vector<int>& choice) {
        sound("level1/sfx/aud_wrong_mmg2");
        for (int lamp : choice) shine(lamp, {{0, 0, 0}, {.2f, 0, 1}, {.4f, 0, 0}, {.6f, 0, 1}, {blink_time, 0, 0}});
        hold(blink_time, [this] { glow(); });
    }

    void glow() {
        sound("level1/sfx/aud_mmg_glow");
        // Lamps already found are left out and stay lit.
        for (int lamp = 1; lamp <= Rules::lamps; ++lamp)
            if (!rules_.lit(lamp)) shine(lamp, {{0, 0, 0}, {glow_time / 2, 0, 1}, {glow_time, 0, 0}});
        hold(glow_time, [this] { turn(); });
    }

    void turn() {
        sound("level1/sfx/aud_mmg_move3");
        // The first two lamps of the wrong choice had their input taken when they were pressed;
        // this gives it back.
        for (int lamp = 1; lamp <= Rules::lamps; ++lamp) show_lamp(lamp);
        // The press has counted the turn already, so the motion starts one turn earlier. When the
        // count wraps from 3 to 0 it starts at -1: the first circle goes from minus half a turn to
        // 0, which looks the same as three half turns and keeps the direction.
        for (int i = 0; i < 3; ++i)
            level_.engine.motion.tween(circle(i), engine::Angle,
                                       {{0, 0, angle(i, rules_.turns - 1)}, {turn_time, 0, angle(i, rules_.turns)}});
        hold(turn_time);
    }

    void skip() override {
        // Without this show() would start the opening fade and leave the start area in view.
        rules_.see_lights = true;
        rules_.found.fill(true);
        rules_.chosen.clear();
        save();
        show();
        Win();
    }

    // The board stays lit: each lamp flashes over a twin that goes on burning.
    void celebrate(engine::End end) override {
        for (int lamp = 1; lamp <= Rules::lamps; ++lamp) {
            // The suffix has to be the one that show() erases by, or twins would be left over when
            // the game is played again.
            level_.scene.clone(level_.scene[light(lamp)], level_.scene[button(lamp)], twin);
            // The flashing light ends at 0, so what is seen afterwards is the twin.
            shine(lamp, {{0, 0, 0}, {.5f, 0, 1}, {1, 0, 0}, {1.5f, 0, 1}, {win_time, 0, 0}});
        }
        level_.engine.motion.after(win_time, std::move(end));
    }

    Rules rules_;
};
}  // namespace

// clang-format off
constexpr story::Venue story::light_game = {
    .name = "mg_light",
    .room = "rm_corridor",
    .end = {raise(Opaque, "spr_corridor_mg_light_buttons"), erase("anm_corridor_button_red")},
    .make = make_game<Light>,
};
// clang-format on

}  // namespace game
