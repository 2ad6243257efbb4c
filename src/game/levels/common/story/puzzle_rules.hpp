// What the rules of all puzzles share: their saved form, and the search for the shortest way to a win.
#pragma once

#include <cstddef>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace game {

// A saved state is text: whole numbers in a row. Nothing when it holds anything else, or numbers out of range.
std::string write_numbers(const std::vector<int>&);
std::optional<std::vector<int>> read_numbers(const std::string& state, std::size_t count, int least, int most);

// The first of the fewest moves that solve a small board; nothing when it is solved, or never can be. Moves are
// numbered from 0, and `make(board, move)` says whether the rules allowed one.
template <class Rules, class Make> std::optional<int> first_move(const Rules& start, int moves, Make make) {
    if (start.solved()) return std::nullopt;
    std::set<Rules> seen{start};
    std::vector<std::pair<Rules, int>> boards{{start, 0}};  // each with the first move on the way to it
    for (std::size_t i = 0; i < boards.size(); ++i)
        for (int move = 0; move < moves; ++move) {
            auto [board, first] = boards[i];
            if (!make(board, move) || !seen.insert(board).second) continue;
            if (i == 0) first = move;
            if (board.solved()) return first;
            boards.emplace_back(board, first);
        }
    return std::nullopt;
}

}  // namespace game
