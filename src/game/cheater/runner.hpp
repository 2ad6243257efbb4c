// Completes the story's events without playing them: marks them, and replays them as loading a game does.
#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace game {

class Level;

// Positions count from 0 in the level's walkthrough. A level without one has nothing to run.
class ProgressRunner {
public:
    explicit ProgressRunner(Level& level) : level_(level) {}

    std::vector<std::string> GetProgressNames() const;
    std::vector<std::string> GetRoomNames() const;  // without the close-ups of items, which nobody can stand in
    std::size_t ProgressFind() const;  // of the first event that is not done; past the end when there is none
    std::string next_event() const;    // "" when all are done

    void ProgressExecute(std::size_t first, std::size_t last);  // both included; what is done is passed over
    void ProgressStep() { ProgressExecute(ProgressFind(), ProgressFind()); }
    void go_to(const std::string& room);  // and leaves no close-up open over it

private:
    Level& level_;
};

}  // namespace game
