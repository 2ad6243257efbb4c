// The cutter: a bar with five dies is stepped over the blank, and only the last die cuts it.
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/common/story/puzzle_rules.hpp"
#include "game/levels/level3/puzzles.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr int first_slot = 1, win = 5;
constexpr float pos[] = {125, 30, -65, -160, -249};  // the bar moves left as the dies to the right come over the blank
constexpr float move_time = .3f, closed_time = .2f;

struct Jaw {
    const char* name;
    float open, closed;
};
constexpr Jaw upper{"spr_repairparts_cutter_mmg", -205, -149}, lower{"spr_repairparts_cutter2_mmg", -8, -80};

class Cutter : public Puzzle {
public:
    Cutter(Level& level, const Owner& owner) : Puzzle(level, owner) {
        on_press(own("obj", "clk_left"), [this] { RepairpartsClick(-1, "left"); });
        on_press(own("obj", "clk_right"), [this] { RepairpartsClick(1, "right"); });
        on_press(own("obj", "clk_check"), [this] { RepairpartsCheck(); });
    }

private:
    std::string state() const override { return write_numbers({slot_}); }
    bool solved() const override { return false; }  // the right slot is not enough: it has to be cut
    std::optional<Move> best_move() const override { return Move{own("obj", slot_ < win ? "clk_right" : "clk_check")}; }

    void load(const std::string& state) override {
        const auto numbers = read_numbers(state, 1, first_slot, win);
        slot_ = numbers ? numbers->front() : first_slot;
    }

    void show() override {
        level_.scene[upper.name].x = pos[slot_ - 1];
        for (const Jaw& jaw : {upper, lower}) level_.scene[jaw.name].y = won() ? jaw.closed : jaw.open;
    }

    void light(const std::string& button, bool on) { level_.scene[own("anm", "batton_" + button)].alpha = on ? 1 : 0; }

    void RepairpartsClick(int by, const std::string& button) {
        const int from = slot_;
        slot_ = std::clamp(slot_ + by, first_slot, win);
        save();
        light(button, slot_ != from);
        sound(slot_ != from ? "level2/sfx/aud_mmg_move7" : "aud_clk_wrong");
        level_.engine.motion.tween(upper.name, engine::X, {{0, 0, pos[from - 1]}, {move_time, 0, pos[slot_ - 1]}});
        hold(move_time, [this, button] { light(button, false); });
    }

    void move_jaws(bool close) {
        for (const Jaw& jaw : {upper, lower})
            level_.engine.motion.tween(
                jaw.name, engine::Y,
                {{0, 0, close ? jaw.open : jaw.closed}, {move_time, 0, close ? jaw.closed : jaw.open}});
    }

    void RepairpartsCheck() {
        light("chek", true);
        move_jaws(true);
        hold(move_time + closed_time, [this] {
            light("chek", false);
            sound(slot_ == win ? "level3/sfx/aud_clk_repirparts" : "level3/sfx/aud_xx_wrong_repirparts");
            if (slot_ == win) return Win();
            move_jaws(false);
            hold(move_time);
        });
    }

    void skip() override {
        slot_ = win;
        save();
        Win();
    }

    // A note that is open at a skip would stay on the screen, and take no press any more.
    void celebrate(engine::End end) override {
        level_.notes.NoteScaleClose(own("spr", "note"));
        show();
        end();
    }

    int slot_ = first_slot;
};
}  // namespace

std::unique_ptr<Puzzle> make_cutter(Level& level, const Owner& owner) { return std::make_unique<Cutter>(level, owner); }

}  // namespace game
