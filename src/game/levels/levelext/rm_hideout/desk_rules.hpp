// The lock of the workbox: four parts in eight slots, which grooves join. Each has to get to its own.
#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

struct DeskRules {
    using Slots = std::array<int, 4>;  // of each part, from 1 to 8
    static constexpr Slots goal{1, 3, 5, 6};

    Slots slots{7, 2, 4, 6};
    int chosen = 0;  // the slot of the part that moves next; 0 before the first choice

    std::optional<std::size_t> part_in(int slot) const;
    bool takes_a_press(int slot) const;
    // Chooses the part that lies there, or moves the chosen one there. False where it can do neither.
    bool press(int slot);
    bool solved() const { return slots == goal; }
    std::optional<int> best_press() const;  // on the way of the fewest moves

    static DeskRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const DeskRules&) const = default;
};

}  // namespace game
