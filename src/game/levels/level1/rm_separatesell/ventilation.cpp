// The latch of the ventilation as the player sees it: a piece that is pressed shows arrows to where it can go.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rm_separatesell/ventilation_rules.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <utility>

namespace game {

namespace {
using Rules = VentilationRules;

// Indexed by cell, so the order must match the numbering in the rules: 0 sits above cell 3, while
// 6 and 7 hang below cells 2 and 4.
constexpr engine::Point areas_position[Rules::cells] = {{12, -53}, {-100, 3}, {-44, 3},  {12, 3},
                                                        {68, 3},   {124, 3},  {-44, 59}, {68, 59}};
constexpr float fade_time = .2f, slide_time = .3f;

std::string chip(int piece) { return "spr_ventilation_mmg_chip_" + std::to_string(piece); }
std::string arrow(Rules::Direction direction) {
    // The words must keep the order of the Direction enum, which indexes them.
    return std::string("spr_ventilation_arrow_") + std::array{"left", "right", "top", "bottom"}[direction];
}

class Ventilation : public Puzzle {
public:
    Ventilation(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int piece = 1; piece <= Rules::pieces; ++piece) {
            on_press(chip(piece), [this, piece] { VentilationPartClick(piece); });
            level.scene[chip(piece)][engine::Pointing::Enter] = [this] { level_.SetCursor(CURSOR_HAND); };
            write("txt_ventilation_mmg_chip_" + std::to_string(piece), piece);
            write("txt_ventilation_mmg_goal_" + std::to_string(piece), Rules::goal[piece]);  // the row is cells 1 to 5
        }
        for (Rules::Direction direction : Rules::directions)
            on_press(arrow(direction), [this, direction] { VentilationArrowClick(direction); });
    }

private:
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    // What was chosen stays so while the close-up is put away.
    void load(const std::string& state) override { rules_ = Rules::read(state); }

    void reset() override {
        deselect();
        Puzzle::reset();
    }

    // A hint takes two presses: the piece first, then, once it is selected, the arrow for the same
    // slide.
    std::optional<Move> best_move() const override {
        const auto slide = rules_.best_slide();
        if (!slide) return std::nullopt;
        return Move{slide->piece == selected_ ? arrow(slide->direction) : chip(slide->piece)};
    }

    void put(const std::string& name, int cell) {
        engine::Object& object = level_.scene[name];
        object.x = areas_position[cell].x, object.y = areas_position[cell].y;
    }

    void show() override {
        for (int piece = 1; piece <= Rules::pieces; ++piece) put(chip(piece), rules_.cell_of(piece));
    }

    void fade(const std::string& name, float from, float to) {
        // Input switches at once, ahead of the fade, so an arrow that is fading out can no longer
        // be pressed.
        level_.scene[name].input = to > 0;
        level_.engine.motion.tween(name, engine::Alpha, {{0, 0, from}, {fade_time, engine::SlowEnd, to}});
    }

    void deselect() {
        selected_ = 0;
        // Starting from the present alpha keeps a hidden arrow hidden; starting from 1 would make
        // it flash.
        for (Rules::Direction way : Rules::directions) fade(arrow(way), level_.scene[arrow(way)].alpha, 0);
    }

    // The four arrows are shared by all pieces and moved to the cells they lead to. On the opening
    // board piece 1 in cell 3 gets left and right, at cells 2 and 4, while piece 3 in cell 0
    // blocks the top. A piece with no way out leaves selected_ at 0.
    void VentilationPartClick(int piece) {
        deselect();
        for (Rules::Direction direction : Rules::directions)
            if (const auto cell = rules_.free_cell({piece, direction})) {
                selected_ = piece;
                put(arrow(direction), *cell);
                fade(arrow(direction), 0, 1);
            }
        // Silent when the same piece comes up again, as it does after each slide.
        if (std::exchange(last_clicked_, piece) != piece) sound("level1/sfx/aud_mmg_clk5");
        hold(fade_time);
    }

    void VentilationArrowClick(Rules::Direction direction) {
        // Both are taken before anything changes: slide() moves the piece out of its old cell,
        // where the tween starts, and deselect() clears selected_.
        const int piece = selected_, from = rules_.cell_of(piece);
        if (!piece || !rules_.slide({piece, direction})) return;
        save();
        deselect();
        sound("level1/sfx/aud_mmg_move6");
        level_.engine.motion.tween(
            chip(piece), engine::Position,
            {{0, 0, areas_position[from]}, {slide_time, engine::SlowBoth, areas_position[rules_.cell_of(piece)]}});
        // Selecting the piece again puts the arrows around its new cell, so it can be pushed on
        // without another press on it.
        hold(slide_time, [this, piece] { VentilationPartClick(piece); });
    }

    // The pieces jump to the goal without sliding; the finished board is saved and drawn before
    // Win().
    void skip() override {
        rules_.states = Rules::goal;
        save();
        show();
        Win();
    }

    // The arrows fade on their own; end() does not wait for them.
    void celebrate(engine::End end) override {
        deselect();
        end();
    }

    Rules rules_;
    // Pieces count from 1, so 0 can mean none.
    int selected_ = 0, last_clicked_ = 0;
};
}  // namespace

std::unique_ptr<Puzzle> make_ventilation(Level& level, const Owner& owner) {
    return std::make_unique<Ventilation>(level, owner);
}

}  // namespace game
