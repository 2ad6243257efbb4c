/*
 * Keeps the progress of a search in two numbers, the current task and which of its pair is found,
 * and moves them on one find at a time.
 */
#include "game/levels/level3/rm_invertedroom/fountain_rules.hpp"

#include "game/levels/common/story/puzzle_rules.hpp"

namespace game {

bool FountainRules::find(int of_task, int number) {
    // The second test refuses a repeated press on the thing already found.
    if (of_task != task || number == first) return false;
    // From task 0 with nothing found, number 2 sets first to 2; number 1 then clears it and moves
    // on to task 1. After the last pair task is 5, which solved looks for.
    if (first == 0) first = number;
    else first = 0, ++task;
    return true;
}

FountainRules FountainRules::read(const std::string& state) {
    // The upper bound is task_count itself, since a finished search is saved as task 5. Both
    // numbers share that bound, so first needs its own check against 2. A string that fails either
    // starts the search anew.
    const auto saved = read_numbers(state, 2, 0, task_count);
    if (!saved || (*saved)[1] > 2) return {};
    return {(*saved)[0], (*saved)[1]};
}

std::string FountainRules::write() const { return write_numbers({task, first}); }

}  // namespace game
