// The great wheel's control panel: four small puzzles, each under a cap that opens when the one before is solved.
#pragma once

#include <array>
#include <string>
#include <utility>

namespace game {

// Pieces and places count from 1, and 0 is none.
struct PanelRules {
    enum Stage { Shut, Sectors, Switches, Rings, Circles };
    static constexpr int sectors = 8, switches = 8, buttons = 7, circles = 5;
    static constexpr int red = 4;      // the button between the two groups, and the place that both rings share
    static constexpr int upright = 8;  // the last of a circle's steps

    int stage = Shut;
    std::array<int, sectors> sector_at{4, 6, 7, 5, 2, 1, 3, 8};  // places around the disc, counter-clockwise
    std::array<bool, switches> on{};
    int waiting = 0;  // the switch that is on without its partner
    bool red_placed = false;
    std::array<int, buttons> button_at{1, 2, 3, 4, 5, 6, 7};
    std::array<int, circles> steps{2, 4, 6, 5, 3};

    void trade_sectors(int a, int b) { std::swap(sector_at[a - 1], sector_at[b - 1]); }

    static int partner(int number) { return (number + switches / 2 - 1) % switches + 1; }
    enum Outcome { Refused, Waits, Right, Wrong };
    Outcome flip(int number);

    bool trade_buttons(int a, int b);  // false when they may not
    void turn(int circle) { steps[circle - 1] = steps[circle - 1] % upright + 1; }

    bool stage_solved() const;
    bool solved() const { return stage == Circles && stage_solved(); }
    void reset_stage();
    void solve_stage();

    // Of a stage that is not solved. The second is chosen after the first, where it takes two.
    std::pair<int, int> best_choice() const;

    static PanelRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
