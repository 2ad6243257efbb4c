#include "game/levels/level1/rm_hotelroom/symbol.hpp"

#include "game/levels/common/audio.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/progress.hpp"
#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr engine::Point coors[9] = {{-64, -164}, {72, -164}, {207, -164}, {-64, -13}, {72, -13},
                                    {207, -13},  {-64, 142}, {72, 142},   {207, 142}};
constexpr float slide_time = .5f, skip_time = 2;

std::string sprite(int tile) { return "spr_wardrobe_symbol_sym" + std::to_string(tile); }
}  // namespace

Symbol::Symbol(Level& level, const Owner& owner) : Puzzle(level, owner) {
    for (int tile = 1; tile <= 8; ++tile)
        level.bind(
            level.scene[sprite(tile)], [this, tile] { Click(tile); }, CURSOR_HAND);
}

void Symbol::save() { entry().state = write_numbers({rules_.cells.begin(), rules_.cells.end()}); }

void Symbol::show() {
    std::array<int, 9> cells{};
    if (const auto saved = read_numbers(entry().state, 9, 0, 8)) std::copy(saved->begin(), saved->end(), cells.begin());
    rules_ = {};
    if (SymbolRules::valid(cells)) rules_.cells = cells;
    save();
    for (int cell = 0; cell < 9; ++cell) {
        engine::Object& tile = level_.scene[sprite(rules_.cells[static_cast<std::size_t>(cell)])];
        tile.x = coors[cell].x, tile.y = coors[cell].y;
    }
}

void Symbol::Click(int tile) {
    const int from = rules_.cell_of(tile);
    if (!running()) return;
    const auto to = rules_.press(tile);
    if (!to) return;
    save();
    level_.items.Lock(true);
    level_.audio.PlayAudio(Audio::Sfx, "level1/sfx/aud_mmg_move1");
    level_.scene[sprite(0)].x = coors[from].x, level_.scene[sprite(0)].y = coors[from].y;
    level_.engine.motion.tween(sprite(tile), engine::Position, {{0, 0, coors[from]}, {slide_time, 0, coors[*to]}},
                               {.end = [this] {
                                   level_.items.Lock(false);
                                   if (solved()) Win();
                               }});
}

std::optional<Move> Symbol::next_move() const {
    const auto tile = rules_.best_press();
    return running() && tile ? std::optional(Move{sprite(*tile)}) : std::nullopt;
}

void Symbol::Reset() {
    entry().state.clear();
    show();
}

// Moves the pictures only; the saved board stays as the player left it.
void Symbol::Skip() {
    if (!running()) return;
    level_.items.Lock(true);
    for (int cell = 0; cell < 9; ++cell) {
        const std::string tile = sprite(SymbolRules::goal[static_cast<std::size_t>(cell)]);
        const engine::Object& object = level_.scene[tile];
        level_.engine.motion.tween(tile, engine::Position, {{0, 0, object.x, object.y}, {skip_time, 0, coors[cell]}},
                                   {.end = cell == 8 ? engine::End([this] { Win(); }) : engine::End()});
    }
}

std::unique_ptr<Puzzle> make_symbol(Level& level, const Owner& owner) { return std::make_unique<Symbol>(level, owner); }

}  // namespace game
