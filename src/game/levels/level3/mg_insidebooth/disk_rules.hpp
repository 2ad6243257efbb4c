// The booth's four disks: each is turned by eighths until its piece of the cable joins the others.
#pragma once

#include "game/levels/common/story/puzzle_rules.hpp"

#include <algorithm>

namespace game {

struct DiskRules {
    static constexpr int disks = 4, positions = 8;  // both count from 1; a disk is right in its first position

    std::vector<int> states{3, 5, 3, 2};

    void turn(int disk) { states[disk - 1] = (states[disk - 1] + positions - 2) % positions + 1; }
    // How many are right, from the first on: the current gets that far.
    int joined() const {
        return static_cast<int>(std::ranges::find_if(states, [](int state) { return state != 1; }) - states.begin());
    }
    bool solved() const { return joined() == disks; }

    static DiskRules read(const std::string& state) {
        const auto saved = read_numbers(state, disks, 1, positions);
        return saved ? DiskRules{*saved} : DiskRules{};
    }
    std::string write() const { return write_numbers(states); }
};

}  // namespace game
