/*
 * Moves a walker through a fixed table that gives the place of each junction and its neighbour in
 * each of four directions. Junctions and directions count from 1, so lookups take one off, and a
 * neighbour of 0 means that no gallery leads there. walk makes a single step, and best_direction
 * hands that same step to first_move.
 */
#include "game/levels/levelext/mg_inminingcamps/maze_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

namespace game {

namespace {
// A gallery stands in two rows, once for each way: 1 has 2 on its right, and 2 has 1 on its left.
struct Junction {
    engine::Point at;
    int leads_to[4];  // up, right, down, left
};

// clang-format off
constexpr Junction maze[MazeRules::junctions] = {
    {{ 62, 280}, { 0,  2,  0,  0}},  // 1, the entrance
    {{316, 289}, {12,  0,  3,  1}},
    {{301, 529}, { 2,  4,  0,  0}},
    {{586, 531}, { 5, 17,  0,  3}},
    {{578,  76}, { 0,  0,  4,  6}},  // 5
    {{444,  70}, { 0,  5,  7,  0}},
    {{447, 176}, { 6,  8,  0,  0}},
    {{731, 175}, { 0,  0,  9,  7}},
    {{733, 292}, { 8, 18, 10,  0}},
    {{742, 417}, { 9, 11,  0,  0}},  // 10
    {{976, 411}, { 0,  0,  0, 10}},  // the way out; all that follow lead nowhere
    {{331, 181}, { 0,  0,  2, 13}},
    {{206, 167}, { 0, 12, 14,  0}},
    {{180, 401}, {13, 15,  0,  0}},
    {{454, 402}, {16,  0,  0, 14}},  // 15
    {{452, 284}, { 0,  0, 15,  0}},
    {{740, 529}, { 0,  0,  0,  4}},
    {{797, 291}, { 0,  0,  0,  9}},
};
// clang-format on
}  // namespace

engine::Point MazeRules::position() const { return maze[junction - 1].at; }

bool MazeRules::walk(int direction) {
    const int next = maze[junction - 1].leads_to[direction - Up];
    if (next) junction = next;
    return next;
}

// Moves are numbered from 0 for first_move and shifted back by Up. From 1 the way out is right,
// down, right, up, left, down, right, down, down, right.
std::optional<int> MazeRules::best_direction() const {
    const auto move = first_move(*this, 4, [](MazeRules& rules, int way) { return rules.walk(Up + way); });
    if (!move) return std::nullopt;
    return Up + *move;
}

MazeRules MazeRules::read(const std::string& state) {
    // A state that cannot be read puts the walker back at the entrance.
    const auto saved = read_numbers(state, 1, 1, junctions);
    return saved ? MazeRules{saved->front()} : MazeRules{};
}

}  // namespace game
