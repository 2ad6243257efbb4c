// The wardrobe's sliding puzzle as the player sees it.
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rm_hotelroom/symbol_rules.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
// Cells are counted row by row, three to a row, so cell 4 is the middle one.
constexpr engine::Point coors[9] = {{-64, -164}, {72, -164}, {207, -164}, {-64, -13}, {72, -13},
                                    {207, -13},  {-64, 142}, {72, 142},   {207, 142}};
constexpr float slide_time = .5f, skip_time = 2;

// Tile 0 is the gap and has a sprite too, though the constructor gives presses to tiles 1 to 8
// only.
std::string sprite(int tile) { return "spr_wardrobe_symbol_sym" + std::to_string(tile); }

class Symbol : public Puzzle {
public:
    Symbol(Level& level, const Owner& owner) : Puzzle(level, owner) {
        for (int tile = 1; tile <= 8; ++tile) on_press(sprite(tile), [this, tile] { Click(tile); });
    }

private:
    void load(const std::string& state) override { rules_ = SymbolRules::read(state); }
    std::string state() const override { return rules_.write(); }
    bool solved() const override { return rules_.solved(); }

    std::optional<Move> best_move() const override {
        const auto tile = rules_.best_press();
        return tile ? std::optional(Move{sprite(*tile)}) : std::nullopt;
    }

    void show() override {
        for (int cell = 0; cell < 9; ++cell) put(rules_.cells[cell], cell);
    }

    // Sets a picture in its cell at once, where slide() lets it glide.
    void put(int tile, int cell) {
        engine::Object& object = level_.scene[sprite(tile)];
        object.x = coors[cell].x, object.y = coors[cell].y;
    }

    // Starts from where the picture stands now, not from the cell the rules give, so it works even
    // after the rules have moved the tile on.
    void slide(int tile, int cell, float seconds) {
        const engine::Object& object = level_.scene[sprite(tile)];
        level_.engine.motion.tween(sprite(tile), engine::Position,
                                   {{0, 0, object.x, object.y}, {seconds, 0, coors[cell]}});
    }

    void Click(int tile) {
        // The rules move first and give the cell the tile goes to, or nothing if it cannot move;
        // then there is no save, sound or wait.
        const auto to = rules_.press(tile);
        if (!to) return;
        save();
        sound("level1/sfx/aud_mmg_move1");
        // The gap jumps to its new cell while the pressed tile is still on its way to the old one.
        // Just these two pictures change, so show() is not needed.
        put(0, rules_.cell_of(0));
        slide(tile, *to, slide_time);
        hold(slide_time);
    }

    // Moves the pictures only; the saved board stays as the player left it.
    void skip() override {
        // The goal lists the tile for each cell, so the loop goes over cells and sends the gap
        // along with the rest. A picture already in place glides to where it is.
        for (int cell = 0; cell < 9; ++cell) slide(SymbolRules::goal[cell], cell, skip_time);
        // The win is called directly after the slide, as the rules still hold the unsolved board.
        hold(skip_time, [this] { Win(); });
    }

    SymbolRules rules_;
};
}  // namespace

std::unique_ptr<Puzzle> make_symbol(Level& level, const Owner& owner) { return std::make_unique<Symbol>(level, owner); }

}  // namespace game
