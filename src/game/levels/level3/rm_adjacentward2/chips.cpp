// The lock of the trunk as the player sees it: the nodes take the presses, the chips move over them.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level3/puzzles.hpp"
#include "game/levels/level3/rm_adjacentward2/chips_rules.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
// In the order of the rules' nodes, so an index means the same here and in ChipRules::states. The
// last one is the upper node: y grows downwards, and -88 is the least.
constexpr engine::Point pos[ChipRules::nodes] = {{-258, -41}, {-192, -4}, {-109, 43}, {-44, 83}, {-84, -88}};
// Both the chip's motion and the hold after it use this, so the board is laid out again just when
// the chip arrives.
constexpr float slide_time = .5f;

// Keeps no positions of its own: rules_ is the truth and the scene is drawn from it by show(). A
// press goes through the rules first, then to the store, then into motion.
class Chips : public Puzzle {
public:
    // The press areas stay on their nodes for good, so they are placed once here, while the chips
    // are placed by show(). The handlers capture node by value, as the loop's variable is gone
    // when they run.
    Chips(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int node = 0; node < ChipRules::nodes; ++node) {
            put(area(node), node);
            on_press(area(node), [this, node] { BentwalkinclosetClick(node); });
            level.scene[area(node)][engine::Pointing::Enter] = [this] { level_.SetCursor(CURSOR_HAND); };
        }
    }

private:
    // Areas are named after nodes and sprites after chips. Nodes count from 0 and their names from
    // 1, hence the added one; chips count from 1 already.
    std::string area(int node) const { return own("obj", "chip_" + std::to_string(node + 1)); }
    std::string chip(int number) const { return own("spr", "chip_" + std::to_string(number)); }

    void load(const std::string& state) override { rules_ = ChipRules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    // A move here is a single press on the area of the node whose chip should slide. With no slide
    // to offer there is no move either.
    std::optional<Move> best_move() const override {
        const auto node = rules_.best_slide();
        return node ? std::optional(Move{area(*node)}) : std::nullopt;
    }

    void put(const std::string& name, int node) {
        engine::Object& object = level_.scene[name];
        object.x = pos[node].x, object.y = pos[node].y;
    }

    // From the start order 3, 1, 4, 2, 0 this puts chip 3 on node 0, chip 1 on node 1, chip 4 on
    // node 2 and chip 2 on node 3. The area of node 4 takes no input, because no chip lies there
    // to be pressed.
    void show() override {
        for (int node = 0; node < ChipRules::nodes; ++node) {
            const int number = rules_.states[node];
            level_.scene[area(node)].input = number != 0;
            if (number) put(chip(number), node);
        }
    }

    // The empty node must be read before the slide, which moves it. Pressing node 1 at the start
    // gives to = 4; the slide turns 3, 1, 4, 2, 0 into 3, 0, 4, 2, 1, so states[to] is now chip 1
    // and it travels from pos[1] to pos[4]. A refused press changes and saves nothing. The save
    // comes before the motion, so the stored board does not wait for it.
    void BentwalkinclosetClick(int node) {
        const int to = rules_.empty_node();
        if (!rules_.slide(node)) return;
        save();
        sound("level1/sfx/aud_mmg_move1");
        level_.engine.motion.tween(chip(rules_.states[to]), engine::Position,
                                   {{0, engine::SlowBoth, pos[node]}, {slide_time, engine::SlowBoth, pos[to]}});
        // The areas still take input as for the old board until show() runs here and shuts off the
        // one that has just become empty.
        hold(slide_time, [this] { show(); });
    }

    // Writes the goal straight into the rules, past slide() and its links, then follows the usual
    // order: store, picture, win.
    void skip() override {
        rules_.states = ChipRules::goal;
        save();
        show();
        Win();
    }

    // The chips go with the lid that they lie on, which opens at once.
    void celebrate(engine::End end) override {
        level_.engine.motion.tween(own("obj", "lock"), engine::Alpha, {{0, 0, 1}, {.3f, 0, 0}});
        end();
    }

    ChipRules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_chips(Level& level, const Owner& owner) { return std::make_unique<Chips>(level, owner); }

}  // namespace game
