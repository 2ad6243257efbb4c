// The lid of the rescuers' box: three rings of eight stones around one slot, to be sorted so that each has its own
// kind.
#pragma once

#include <array>
#include <optional>
#include <string>

namespace game {

struct RingRules {
    static constexpr int rings = 3, slots = 8, centre = 3;  // rings count from the outside, slots clockwise, from 0
    struct Slot {
        int ring, number;
        bool operator==(const Slot&) const = default;
    };

    // Ring by ring, then the centre. Ring r wants stones of kind r + 1; 0 is the empty slot.
    using Chips = std::array<int, rings * slots + 1>;
    static constexpr Chips goal{1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 3, 3, 3, 3, 3, 3, 3, 3, 0};
    Chips chips{2, 1, 2, 1, 1, 1, 3, 1, 2, 1, 3, 2, 2, 3, 1, 3, 3, 2, 3, 3, 3, 1, 2, 2, 0};
    std::array<int, rings + 1> turns{};  // eighths of a turn, counter-clockwise

    static Slot slot(int index) { return {index / slots, index % slots}; }
    int kind(Slot slot) const { return chips[slot.ring * slots + slot.number]; }
    Slot empty() const;

    void turn(int ring, int eighths);
    // Into the empty slot: from the next ring, when the two are in line. The centre is in line with all.
    bool move(Slot);
    bool solved() const { return chips == goal; }

    struct Step {
        Slot stone;
        int turn;  // of its ring, before it can move; 0 when it is in line
    };
    std::optional<Step> best_step() const;

    static RingRules read(const std::string&);
    std::string write() const;

private:
    int out_of_line(Slot) const;
};

}  // namespace game
