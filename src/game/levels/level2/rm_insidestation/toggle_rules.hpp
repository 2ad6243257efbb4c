// The six toggles of the balcony door: each takes some of the later ones with it, and all must point up.
#pragma once

#include <array>
#include <string>

namespace game {

struct ToggleRules {
    static constexpr int toggles = 6;

    std::array<int, toggles> states{0, 1, 0, 1, 0, 0};  // 1 is up

    bool up(int toggle) const { return states[static_cast<std::size_t>(toggle - 1)]; }  // toggles count from 1
    void press(int toggle);
    bool solved() const;
    int best_press() const;  // of a board that is not solved

    static ToggleRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
