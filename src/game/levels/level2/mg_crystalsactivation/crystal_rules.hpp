// A plate of crystals, each turned a sixth further by a press, until all stand upright.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct CrystalRules {
    static constexpr int crystals = 21, steps = 6;
    std::array<int, crystals> states{1, 0, 2, 4, 0, 5, 4, 3, 0, 3, 1, 5, 5, 0, 4, 3, 4, 4, 2, 3, 0};  // 0 is upright

    void press(int crystal) { states[crystal] = (states[crystal] + 1) % steps; }
    std::optional<int> first_wrong() const;
    bool solved() const { return !first_wrong(); }

    static CrystalRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
