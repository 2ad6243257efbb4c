/*
 * Turns numbers into saved text and back, refusing text with a wrong count or a number out of
 * range.
 */
#include "game/levels/common/story/puzzle_rules.hpp"

#include <sstream>

namespace game {

std::string write_numbers(const std::vector<int>& numbers) {
    std::string text;
    for (int number : numbers) text += (text.empty() ? "" : " ") + std::to_string(number);
    return text;
}

std::optional<std::vector<int>> read_numbers(const std::string& state, std::size_t count, int least, int most) {
    std::istringstream in(state);
    std::vector<int> numbers;
    // Reads up to one number too many: with `count` 2, "1 2 3" gives three and is refused below.
    for (int number; numbers.size() <= count && in >> number;) {
        if (number < least || number > most) return std::nullopt;
        numbers.push_back(number);
    }
    if (!in.eof() || numbers.size() != count) return std::nullopt;
    return numbers;
}

}  // namespace game
