// A puzzle that lives in a zoom zone. Its rules are a class of their own; this is what all puzzles share.
#pragma once

#include "game/levels/common/progress.hpp"
#include "game/shared/place.hpp"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace game {

class Level;

class Puzzle : public Place {
public:
    Puzzle(Level& level, std::string name) : level_(level), name_(std::move(name)) {}

    const std::string& name() const { return name_; }
    std::string event() const { return "win_" + name_; }
    void announce();  // what hides it has been opened: from now on it can be played
    // From the puzzle's row: how the board goes, with input locked until `end`; and what follows with input free again.
    std::function<void(std::function<void()> end)> play;
    std::function<void()> after;

    void PreOpen() override;  // shows the board as it was left
    void Open() override;     // a win that was cut short is played to its end

protected:
    virtual void show() = 0;  // puts every piece in its place, from the saved state or a fresh one
    virtual bool solved() const = 0;
    void Win();  // once

    bool running() const;
    ProgressEntry& entry() const;

    Level& level_;

private:
    std::string name_;
    bool won_ = false;  // the lock is a plain switch; a won board must not be played on, whatever it says
};

// A saved state is text: whole numbers in a row. Nothing when it holds anything else, or numbers out of range.
std::string write_numbers(const std::vector<int>&);
std::optional<std::vector<int>> read_numbers(const std::string& state, std::size_t count, int least, int most);

}  // namespace game
