/*
 * Rolls a ball along the grooves of six movable tiles and works out hints. The ball is kept as a
 * groove and a point on it, so a swapped or turned tile carries it along without further work.
 * on_board() translates such a spot into a place on the whole board, and grooves are joined where
 * their mouths share one. roll() follows these joints, while best_step() combines a fixed table of
 * distances to the drain with a trial of swaps and turns.
 */
#include "game/levels/level3/mg_defueling/fuel_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>
#include <cstdlib>

namespace game {

namespace {
using Lane = FuelRules::Lane;
using Spot = FuelRules::Spot;
using Step = FuelRules::Step;

int column(int tile) { return (tile - 1) % FuelRules::columns; }
int groove_count() { return static_cast<int>(FuelRules::grooves().size()); }
int point_count(int groove) { return static_cast<int>(FuelRules::grooves()[groove].points.size()); }

std::vector<Spot> mouths_of(int groove) {
    std::vector<Spot> mouths;
    // An end inside the tile is no mouth: the drain's groove has one at (-1, -3), but its other
    // end, (-1, -1), does not reach the edge.
    for (const Spot end : {Spot{groove, 0}, Spot{groove, point_count(groove) - 1}})
        if (std::max(std::abs(end.lane().x), std::abs(end.lane().y)) == FuelRules::edge) mouths.push_back(end);
    return mouths;
}

// Both spots have to lie on one straight line of the board. For the same place twice it answers
// Bottom, so callers must rule that out.
FuelRules::Control way(const FuelRules& board, Spot from, Spot to) {
    const Lane a = board.on_board(from), b = board.on_board(to);
    if (a.x == b.x) return b.y < a.y ? FuelRules::Top : FuelRules::Bottom;
    return b.x < a.x ? FuelRules::Left : FuelRules::Right;
}

// The next spot that way: in the same groove, or in one whose mouth meets this one's.
std::optional<Spot> beyond(const FuelRules& board, Spot from, FuelRules::Control arrow) {
    // A ball in a mouth also counts as standing in each groove that meets it there, which is how
    // it gets from one tile to the next.
    std::vector<Spot> here{from};
    for (int groove = 0; groove < groove_count(); ++groove)
        for (const Spot mouth : mouths_of(groove))
            if (mouth != from && board.on_board(mouth) == board.on_board(from)) here.push_back(mouth);
    for (const Spot spot : here)
        for (const int point : {spot.point - 1, spot.point + 1})
            if (point >= 0 && point < point_count(spot.groove) && way(board, spot, {spot.groove, point}) == arrow)
                return Spot{spot.groove, point};
    return std::nullopt;
}

// The fewest swaps and turns after which two mouths meet.
std::optional<std::vector<Step>> joining(const FuelRules& start, Spot a, Spot b) {
    std::optional<std::vector<Step>> best;
    // Grooves of one tile move together, so no swap or turn can bring their mouths to each other.
    if (a.tile() == b.tile()) return best;
    // A choice packs two numbers from 0 to 7, one for each tile: 4 and more means a swap, the
    // remainder the turns. Choice 13 is 5 and 1, so a swap and one turn for a's tile and one turn
    // for b's, three steps. Mouths that already meet give an empty list, which is not the same as
    // none.
    for (int choice = 0; choice < 2 * 4 * 2 * 4; ++choice) {
        FuelRules board = start;
        std::vector<Step> steps;
        for (const auto& [tile, own] : {std::pair{a.tile(), choice % 8}, std::pair{b.tile(), choice / 8}}) {
            if (own >= 4) board.swap(tile), steps.push_back({FuelRules::Swap, tile});
            for (int i = 0; i < own % 4; ++i) board.turn(tile), steps.push_back({FuelRules::Turn, tile});
        }
        if (board.on_board(a) == board.on_board(b) && (!best || steps.size() < best->size())) best = steps;
    }
    return best;
}

// For each groove, how often the ball has to change into another until it is in the drain's.
std::vector<int> changes_to_drain() {
    std::vector<int> changes(groove_count(), -1), reached{FuelRules::drain().groove};
    changes[reached[0]] = 0;
    // A breadth-first search from the drain, so the first number a groove gets is its smallest; -1
    // stays where there is no way. Any board will do for joining(), since it tries all positions
    // of both tiles.
    for (std::size_t i = 0; i < reached.size(); ++i)
        for (int groove = 0; groove < groove_count(); ++groove)
            for (const Spot a : mouths_of(reached[i]))
                for (const Spot b : mouths_of(groove))
                    if (changes[groove] < 0 && joining({}, a, b)) {
                        changes[groove] = changes[reached[i]] + 1;
                        reached.push_back(groove);
                    }
    return changes;
}
}  // namespace

// The ball and the saved states name a groove by its index here, so a new order would change their
// meaning. Neighbouring points have to share x or y, as way() relies on it.
const std::vector<FuelRules::Groove>& FuelRules::grooves() {
    // clang-format off
    static const std::vector<Groove> all = {
        {1, {{-3, -1}, {-1, -1}, {-1, -3}}},
        {1, {{3, -1}, {2, -1}, {2, 3}}},
        {2, {{-1, -3}, {-1, -1}, {1, -1}, {1, 1}, {-1, 1}, {-1, 3}}},
        {2, {{-3, 0}, {-2, 0}, {-2, -3}}},
        {3, {{-3, -2}, {-1, -2}, {-1, -1}, {1, -1}, {1, 2}, {3, 2}}},
        {5, {{2, -3}, {2, 0}, {0, 0}, {0, -3}}},
        {5, {{-3, 1}, {-1, 1}, {-1, -3}}},
        {6, {{-2, -3}, {-2, -1}, {2, -1}, {2, 1}, {0, 1}, {0, 3}}},
        {4, {{-3, 0}, {-2, 0}, {-2, 2}, {-3, 2}}},
        {4, {{3, -2}, {1, -2}, {1, 1}, {-1, 1}, {-1, 3}}},
        {4, {{-1, -3}, {-1, -1}}},
    };
    // clang-format on
    return all;
}

Spot FuelRules::drain() { return {groove_count() - 1, 1}; }

int FuelRules::row(int tile) const { return (tile <= columns) != swapped[column(tile)]; }
// Both tiles of a column share one flag, so swapping 1 or 4 does the same.
void FuelRules::swap(int tile) { swapped[column(tile)] = !swapped[column(tile)]; }
void FuelRules::turn(int tile) { turns[tile - 1] = (turns[tile - 1] + 1) % 4; }

Lane FuelRules::on_board(Spot spot) const {
    Lane at = spot.lane();
    // A quarter counter-clockwise, with y downward. The ball starts at (-1, -1) on tile 3, which
    // is turned once and lies in the third column, lower row: (-1, 1) plus (12, 6) gives (11, 7).
    for (int i = 0; i < turns[spot.tile() - 1]; ++i) at = {at.y, -at.x};
    return {at.x + 2 * edge * column(spot.tile()), at.y + 2 * edge * row(spot.tile())};
}

std::vector<Spot> FuelRules::roll(Control arrow) {
    // The ball stops at the first corner that does not lead on straight. Each pass moves it
    // further the same way, so the loop ends.
    std::vector<Spot> passed;
    while (const auto next = beyond(*this, ball, arrow)) passed.push_back(ball = *next);
    return passed;
}

bool FuelRules::faces_a_groove(Control arrow) const {
    const Lane here = on_board(ball);
    for (int groove = 0; groove < groove_count(); ++groove)
        for (int point = 0; point < point_count(groove); ++point) {
            const Lane there = on_board({groove, point});
            const bool in_line = there.x == here.x || there.y == here.y;
            if (in_line && !(there == here) && way(*this, ball, {groove, point}) == arrow) return true;
        }
    return false;
}

// Of the grooves that are one change nearer to the drain, it heads for the one that is joined with the least work.
std::optional<Step> FuelRules::best_step() const {
    static const std::vector<int> changes = changes_to_drain();
    if (solved()) return std::nullopt;
    if (changes[ball.groove] == 0) return Step{way(*this, ball, drain())};
    std::optional<std::vector<Step>> least;
    Spot exit{};
    for (int groove = 0; groove < groove_count(); ++groove) {
        if (changes[groove] != changes[ball.groove] - 1) continue;
        for (const Spot mine : mouths_of(ball.groove))
            for (const Spot next : mouths_of(groove))
                if (const auto steps = joining(*this, mine, next); steps && (!least || steps->size() < least->size()))
                    least = steps, exit = mine;
    }
    if (!least) return std::nullopt;
    // Only the first step is given; the next call works out the rest from the changed board. An
    // empty list means that the grooves are joined and the ball can roll.
    if (!least->empty()) return least->front();
    const int onward = exit.point == 0 ? -1 : 1;
    // A ball already in the exit has no point beyond it, so the direction is taken from the last
    // stretch: in exit 5 it is that from 4 to 5, which leads on across the joint.
    const int from = ball == exit ? ball.point - onward : ball.point;
    return Step{way(*this, {ball.groove, from}, {ball.groove, from + onward})};
}

// Three columns, six turns, and the ball's groove and point.
FuelRules FuelRules::read(const std::string& state) {
    const auto saved = read_numbers(state, columns + tiles + 2, 0, groove_count() - 1);
    if (!saved) return {};
    const std::vector<int>& numbers = *saved;
    FuelRules rules;
    std::copy_n(numbers.begin(), columns, rules.swapped.begin());
    for (int i = 0; i < tiles; ++i) rules.turns[i] = numbers[columns + i] % 4;
    rules.ball.groove = numbers[columns + tiles];
    rules.ball.point = numbers.back() % point_count(rules.ball.groove);
    // All eleven numbers were read with the one range that a groove's index needs, 0 to 10. If
    // fitting them to their fields changed any, such as a turn of 5 into 1, the texts differ and
    // the starting position is used.
    return rules.write() == write_numbers(numbers) ? rules : FuelRules{};
}

std::string FuelRules::write() const {
    std::vector<int> numbers(swapped.begin(), swapped.end());
    numbers.insert(numbers.end(), turns.begin(), turns.end());
    numbers.push_back(ball.groove);
    numbers.push_back(ball.point);
    return write_numbers(numbers);
}

}  // namespace game
