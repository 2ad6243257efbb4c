// A board that is played until it is solved. Its rules are a class of their own; this is what all puzzles share.
#pragma once

#include "game/levels/common/story/challenge.hpp"

namespace game {

class Puzzle : public Challenge {
public:
    using Challenge::Challenge;

    void announce();  // what hides it has been opened: from now on it can be played

    void PreOpen() override;  // shows the board as it was left
    void Open() override;     // a win that was cut short is played to its end

protected:
    virtual void show() = 0;  // puts every piece in its place, from the saved state or a fresh one
    virtual bool solved() const = 0;
    void Win();  // once

    bool running() const;

private:
    bool won_ = false;  // the lock is a plain switch; a won board must not be played on, whatever it says
};

// A saved state is text: whole numbers in a row. Nothing when it holds anything else, or numbers out of range.
std::string write_numbers(const std::vector<int>&);
std::optional<std::vector<int>> read_numbers(const std::string& state, std::size_t count, int least, int most);

}  // namespace game
