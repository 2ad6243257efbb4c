// The mine's galleries: eighteen junctions, and one way from the first to the daylight.
#pragma once

#include "engine/object.hpp"

#include <optional>
#include <string>

namespace game {

struct MazeRules {
    enum Direction { Up = 1, Right, Down, Left };
    static constexpr int junctions = 18, exit = 11;  // they count from 1

    int junction = 1;

    engine::Point position() const;
    bool walk(int direction);  // false where no gallery leads that way
    bool can_walk(int direction) const { return MazeRules(*this).walk(direction); }
    bool solved() const { return junction == exit; }
    std::optional<int> best_direction() const;

    static MazeRules read(const std::string&);
    std::string write() const { return std::to_string(junction); }
    auto operator<=>(const MazeRules&) const = default;
};

}  // namespace game
