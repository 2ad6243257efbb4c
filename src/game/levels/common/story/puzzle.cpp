#include "game/levels/common/story/puzzle.hpp"

#include "game/levels/common/audio.hpp"
#include "game/levels/common/progress.hpp"
#include "game/shared/level.hpp"

#include <sstream>
#include <utility>

namespace game {

bool Puzzle::running() const {
    return level_.progress.IsEventStart(event()) && !level_.progress.IsEventDone(event()) && !won_;
}

void Puzzle::announce() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_opn_mmg");
    if (!level_.progress.IsEventStart(event())) {
        level_.progress.SetEventStart(event());
        entry().skiptimer = 1;
    }
}

void Puzzle::PreOpen() {
    if (replay()) entry() = {};
    if (running() || owner.place.starts_with("mg_")) announce();
    if (!level_.progress.IsEventDone(event())) show();
}

void Puzzle::Open() {
    if (running() && solved()) Win();
}

void Puzzle::Win() {
    if (std::exchange(won_, true) || level_.progress.IsEventDone(event())) return;
    level_.audio.PlayAudio(Audio::Sfx, "aud_win_mg");
    play([this] {
        level_.progress.SetEventDone(event());
        level_.events.CallEventHandler(event());
        after();
    });
}

std::string write_numbers(const std::vector<int>& numbers) {
    std::string text;
    for (int number : numbers) text += (text.empty() ? "" : " ") + std::to_string(number);
    return text;
}

std::optional<std::vector<int>> read_numbers(const std::string& state, std::size_t count, int least, int most) {
    std::istringstream in(state);
    std::vector<int> numbers;
    for (int number; numbers.size() <= count && in >> number;) {
        if (number < least || number > most) return std::nullopt;
        numbers.push_back(number);
    }
    if (!in.eof() || numbers.size() != count) return std::nullopt;
    return numbers;
}

}  // namespace game
