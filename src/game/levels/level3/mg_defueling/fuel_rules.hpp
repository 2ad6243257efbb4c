// The fuel tank's valve block: six tiles with grooves, and a ball that has to be rolled through them into the drain.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct FuelRules {
    // In lanes from a tile's middle, y downward. A groove that reaches `edge` goes on where a neighbour's meets it.
    struct Lane {
        int x, y;
        bool operator==(const Lane&) const = default;
    };
    static constexpr int tiles = 6, columns = 3, edge = 3;  // tiles count from 1; 1 and 4 share the first column

    struct Groove {
        int tile;
        std::vector<Lane> points;  // an end, its corners, an end
    };
    static const std::vector<Groove>& grooves();  // the last one ends in the drain

    struct Spot {
        int groove, point;
        int tile() const { return grooves()[groove].tile; }
        Lane lane() const { return grooves()[groove].points[point]; }
        bool operator==(const Spot&) const = default;
    };
    static Spot drain();

    std::array<bool, columns> swapped{};             // else the tile with the higher number lies above
    std::array<int, tiles> turns{3, 2, 1, 2, 3, 1};  // quarters, counter-clockwise
    Spot ball{4, 2};

    enum Control { Top, Right, Bottom, Left, Swap, Turn };

    int row(int tile) const;                                                 // 0 is the upper one
    static int other(int tile) { return (tile + columns - 1) % tiles + 1; }  // of its column
    void swap(int tile);
    void turn(int tile);
    std::vector<Spot> roll(Control arrow);     // the spots that the ball passes; none where no groove leads that way
    bool faces_a_groove(Control arrow) const;  // that way, whether the ball gets there or not
    bool solved() const { return ball == drain(); }

    struct Step {
        Control control;
        int tile = 0;  // that is swapped or turned
    };
    std::optional<Step> best_step() const;

    Lane on_board(Spot) const;  // from the middle of the upper left tile

    static FuelRules read(const std::string&);
    std::string write() const;
};

}  // namespace game
