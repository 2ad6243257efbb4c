// The heads of the boat station as the player sees them: they sink in when pressed, and at a wrong one all glare and
// come out again.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level2/puzzles.hpp"
#include "game/levels/level2/rm_frozenlake/muzzle_rules.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr float release_time = 1, failure_time = 1.7f;

std::string area(int muzzle) { return "obj_boatstation_area_" + std::to_string(muzzle); }
// "on" is the head that waits to be pressed, "off" the one that waits to come out again.
std::string head(const std::string& way, int muzzle) { return "anm_boatstation_" + way + "_" + std::to_string(muzzle); }

class Muzzles : public Puzzle {
public:
    Muzzles(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (const int muzzle : MuzzleRules::order) on_press(area(muzzle), [this, muzzle] { Click(muzzle); });
    }

private:
    // Every visit begins a new entry, so nothing is kept.
    void load(const std::string&) override { rules_ = {}; }
    std::string state() const override { return {}; }
    bool solved() const override { return rules_.solved(); }
    std::optional<Move> best_move() const override { return Move{area(rules_.best_press())}; }

    void show() override {
        if (won()) return;  // the door has taken two of them with it
        for (const int muzzle : MuzzleRules::order) {
            show_head(muzzle, rules_.pressed(muzzle));
            level_.scene[area(muzzle)].input = !rules_.pressed(muzzle);
        }
    }

    void show_head(int muzzle, bool pressed) {
        for (const std::string way : {"on", "off"}) {
            engine::Object& object = level_.scene[head(way, muzzle)];
            level_.engine.motion.show_frame(object, 0);
            object.alpha = pressed == (way == "off");
        }
    }

    void move_head(const std::string& way, int muzzle) {
        level_.engine.motion.play(head(way, muzzle), way + "_" + std::to_string(muzzle));
    }

    void Click(int muzzle) {
        const MuzzleRules before = rules_;
        move_head("on", muzzle);
        if (!rules_.press(muzzle)) return WrongAnim(muzzle, before);
        sound("level2/sfx/aud_clk2_boatstation");
        hold(level_.scene[head("on", muzzle)].seconds + .05, [this] { show(); });
    }

    void WrongAnim(int wrong, const MuzzleRules& before) {
        sound("level2/sfx/aud_clk1_boatstation");
        for (const int muzzle : MuzzleRules::order)
            level_.engine.motion.tween(
                "spr_boatstationject_eye_" + std::to_string(muzzle), engine::Alpha,
                {{0, 0, 0}, {.3f, 0, 0}, {.5f, 0, 1}, {.9f, 0, 0}, {1.2f, 0, 1}, {failure_time, 0, 0}});
        level_.engine.motion.after(release_time, [this, wrong, before] {
            show_head(wrong, true);
            for (const int muzzle : MuzzleRules::order)
                if (muzzle == wrong || before.pressed(muzzle)) move_head("off", muzzle);
        });
        hold(failure_time, [this] { show(); });
    }

    void skip() override {
        rules_.entered = MuzzleRules::muzzles;
        show();
        Win();
    }

    MuzzleRules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_boatstation(Level& level, const Owner& owner) {
    return std::make_unique<Muzzles>(level, owner);
}

}  // namespace game
