// The machine of the bridge: five switches of four positions fill four flasks, each to a level of its own.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct FlaskRules {
    static constexpr int switches = 5, flasks = 4, positions = 4, full = 60;
    static constexpr std::array<int, positions> liquid_change{5, 10, 20, 30};  // what a switch gives, by its position
    static constexpr bool feeds[switches][flasks] = {
        {1, 0, 0, 0}, {1, 1, 1, 0}, {0, 1, 1, 0}, {0, 0, 1, 1}, {0, 0, 0, 1}};
    static constexpr std::array<int, flasks> win{25, 35, 55, 40};
    static constexpr std::array<int, switches> solution{3, 1, 4, 3, 3};  // the only one

    std::array<int, switches> switch_angle{1, 1, 1, 2, 1};  // positions count from 1

    void press(int which) { switch_angle[which] = switch_angle[which] % positions + 1; }
    int level(int flask) const;
    bool solved() const;
    std::optional<int> best_press() const;

    static FlaskRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
