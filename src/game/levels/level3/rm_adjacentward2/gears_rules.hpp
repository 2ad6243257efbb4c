// The lock of the bag: three loose gears are set on pegs until the drive reaches all six.
#pragma once

#include "engine/object.hpp"

#include <array>
#include <compare>
#include <optional>
#include <string>

namespace game {

// Gears and places count from 0. The first three gears are loose; the others hold the last three places for good, and
// the very last is the drive.
struct GearRules {
    static constexpr int gears = 6, loose = 3, places = 10, drive = 5;
    static constexpr std::array<float, gears> radius{32, 45, 60, 35, 36, 47};
    static constexpr std::array<engine::Point, places> pegs{{{30, -150},
                                                             {-70, -150},
                                                             {124, 13},
                                                             {19, 90},
                                                             {-50, -70},
                                                             {-190, -60},
                                                             {124, 90},
                                                             {-76, 90},
                                                             {-147, 90},
                                                             {-230, 90}}};
    static constexpr std::array<int, gears> goal{2, 6, 3, 7, 8, 9};

    std::array<int, gears> place_of{5, 3, 0, 7, 8, 9};
    bool engaged = false;  // until a gear has been moved, the drive turns alone

    static bool mesh(float distance, float radii);
    bool free(int place) const;
    std::optional<int> place_under(int gear, engine::Point middle) const;  // the first free one that it covers
    bool put(int gear, int place);
    std::array<int, gears> directions() const;  // 1 or -1; 0 for a gear that stands still
    bool solved() const;

    struct Step {
        int gear, place;
    };
    std::optional<Step> best_step() const;

    static GearRules read(const std::string&);
    std::string write() const;
    auto operator<=>(const GearRules&) const = default;

private:
    void pass_on(int gear, std::array<int, gears>& directions) const;
};

}  // namespace game
