/*
 * Turns presses on eight slots into moves of four parts: DeskRules decides what a press does, and
 * DeskSlots draws the outcome. A press goes through Click to the rules, is saved, and ends in
 * show, which sets the sprites afresh from the board. Loading, saving, hints and skipping work on
 * that same board, so the scene keeps no state of its own that could drift from it.
 */
#include "game/levels/levelext/rm_hideout/desk.hpp"

#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/levelext/rm_hideout/desk_rules.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
constexpr int slot_count = 8;
constexpr float move_time = .3f, skip_time = .5f;

std::string step(int slot) { return "obj_desk_lvl4_step" + std::to_string(slot); }

class DeskSlots : public Puzzle {
public:
    DeskSlots(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int slot = 1; slot <= slot_count; ++slot) on_press(step(slot), [this, slot] { Click(slot); });
    }

private:
    std::string sprite(std::size_t part) const { return own("spr", "part" + std::to_string(part + 1)); }
    engine::Point place_of(int slot) const { return {level_.scene[step(slot)].x, level_.scene[step(slot)].y}; }

    void load(const std::string& state) override { rules_ = DeskRules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    std::optional<Move> best_move() const override {
        const auto slot = rules_.best_press();
        return slot ? std::optional(Move{step(*slot)}) : std::nullopt;
    }

    void show() override {
        for (std::size_t part = 0; part < rules_.slots.size(); ++part) {
            const engine::Point at = place_of(rules_.slots[part]);
            level_.scene[sprite(part)].x = at.x, level_.scene[sprite(part)].y = at.y;
            level_.scene[sprite(part) + "_chosen"].visible = rules_.slots[part] == rules_.chosen && !solved();
        }
        // Which slots take input depends on the chosen part and on where the parts lie, so this
        // has to be renewed after a choice as well as after a move.
        for (int slot = 1; slot <= slot_count; ++slot) level_.scene[step(slot)].input = rules_.takes_a_press(slot);
    }

    void Click(int slot) {
        // Both values must be read before the press, which overwrites chosen and leaves a part in
        // the slot either way; afterwards a choice and a move would look the same.
        const int from = rules_.chosen;
        const bool chooses = rules_.part_in(slot).has_value();
        if (!rules_.press(slot)) return;
        save();
        sound(chooses ? "levelext/sfx/aud_mmg_clk11" : "level2/sfx/aud_mmg_move7");
        if (chooses) return show();
        // The rules already have the part in its new slot, so looking it up there finds the one
        // that moved. With 7 chosen, a press on 3 slides that sprite from the place of 7 to the
        // place of 3.
        level_.engine.motion.tween(sprite(*rules_.part_in(slot)), engine::Position,
                                   {{0, 0, place_of(from)}, {move_time, 0, place_of(slot)}});
        hold(move_time, [this] { show(); });
    }

    void skip() override {
        // Only the slots are given, so chosen falls back to 0 and the finished board carries no
        // choice.
        rules_ = {DeskRules::goal};
        save();
        show();
        hold(skip_time);
    }

    DeskRules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_desk_slots(Level& level, const Owner& owner) {
    return std::make_unique<DeskSlots>(level, owner);
}

}  // namespace game
