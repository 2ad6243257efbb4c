// The lock of sums as the player sees it.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rm_strangeroom/locktable_rules.hpp"
#include "game/shared/level.hpp"

#include <utility>

namespace game {

namespace {
using Rules = LocktableRules;

// Lines count from 0 in the rules but from 1 in the scene, so column 0 ends in "column1".
std::string name(const char* prefix, const char* thing, int line) {
    return std::string(prefix) + "_dreamcatchers_locktable_" + thing + std::to_string(line + 1);
}
// Row and column digits simply follow each other: cell {1, 2} ends in "number23".
std::string name(const char* prefix, Rules::Cell cell) {
    return name(prefix, "number", cell.a) + std::to_string(cell.b + 1);
}

class Locktable : public Puzzle {
public:
    // The numbers and sums are written once, here; later changes only switch lights.
    Locktable(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int a = 0; a < Rules::side; ++a) {
            write(name("txt", "column", a), Rules::column[a]);
            write(name("txt", "row", a), Rules::row[a]);
            for (int b = 0; b < Rules::side; ++b) {
                write(name("txt", {a, b}), Rules::numb[a][b]);
                on_press(name("obj", {a, b}), [this, a, b] { Click({a, b}); });
            }
        }
    }

private:
    void load(const std::string& state) override { rules_ = Rules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    // Names the same object that takes the press, so the hint points at what the player has to
    // click.
    std::optional<Move> best_move() const override {
        const auto cell = rules_.best_press();
        return cell ? std::optional(Move{name("obj", *cell)}) : std::nullopt;
    }

    // True when it has just lit up.
    bool light(const std::string& object, bool on) { return !std::exchange(level_.scene[object].visible, on) && on; }

    void show() override {
        // Without the board in the scene there is nothing to light, and no sound is played.
        if (!level_.scene.find("obj_dreamcatchers_locktable")) return;
        bool cell = false, line = false;
        for (int a = 0; a < Rules::side; ++a) {
            // The |= matters: || would stop calling light() after the first hit and leave later
            // lights out of date.
            line |= light(name("spr", "column", a), rules_.column_met(a));
            line |= light(name("spr", "row", a), rules_.row_met(a));
            for (int b = 0; b < Rules::side; ++b) cell |= light(name("spr", {a, b}), rules_.lit[a][b]);
        }
        // Gathering the results first means that each sound plays at most once per call, however
        // many lights come on. Lights going out are silent.
        if (cell) sound("level1/sfx/aud_mmg_menter" + std::to_string(level_.engine.whole(3, 4)));
        if (line) sound("level1/sfx/aud_mmg_glow3");
    }

    void Click(Rules::Cell cell) {
        rules_.press(cell);
        changed();
    }

    // The winning pattern goes through changed() like a press, so it is saved, shown and won in
    // the same way.
    void skip() override {
        rules_.lit = Rules::win;
        changed();
    }

    // The board is saved and its lights are brought up to date before Win(), so the last press is
    // already recorded and visible by then.
    void changed() {
        save();
        show();
        if (solved()) Win();
    }

    Rules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_locktable(Level& level, const Owner& owner) {
    return std::make_unique<Locktable>(level, owner);
}

}  // namespace game
