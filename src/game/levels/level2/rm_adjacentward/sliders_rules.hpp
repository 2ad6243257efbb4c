// The lock of the cabinet: four sliders, each of which steps upward through four marks and then begins again.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct SlidersRules {
    static constexpr int sliders = 4, marks = 4;
    static constexpr std::array<int, sliders> goal{2, 3, 1, 4};
    std::array<int, sliders> states{4, 2, 3, 1};

    void press(int slider) { states[slider] = states[slider] % marks + 1; }
    std::optional<int> first_wrong() const;
    bool solved() const { return states == goal; }

    static SlidersRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
