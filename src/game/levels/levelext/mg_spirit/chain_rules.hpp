// The spirit's chain of balls: it rolls along its path tick by tick, takes in what is shot into it, and loses every
// three of a colour that touch.
#pragma once

#include "engine/object.hpp"

#include <functional>
#include <optional>
#include <vector>

namespace game {

class Chain {
public:
    static constexpr int colours = 5;  // they count from 1
    static constexpr float diameter = 48, point_distance = 1.5f;
    static constexpr float flight_time = 1.5f, flight_end = -50, slide_time = .2f;
    static const std::vector<engine::Point>& path();  // its points lie `point_distance` apart

    // Which balls move is worked out from these marks in every tick, so that none can be left standing for no reason.
    struct Ball {
        int id, colour;
        int pos = 0;              // on the path
        bool squeezing = false;   // it was shot in, and pushes those before it on until it has room
        bool gap_behind = false;  // it waits, with all that touch it, for the rest to come up
    };
    struct Shot {
        int colour;
        engine::Point at;
        float rise;  // in each tick
    };
    // What a tick has brought, besides moving.
    struct News {
        bool lost = false;
        std::optional<Ball> added, inserted;
        std::vector<Ball> destroyed;
    };

    // `tick` is in seconds; `next_colour` deals the balls that come from the path's start.
    Chain(float tick, std::function<int()> next_colour) : tick_(tick), next_colour_(std::move(next_colour)) {}

    std::vector<Ball> balls;  // from the front, which is nearest to the end of the path
    std::optional<Shot> shot;

    Ball add_ball();
    News tick();

    bool can_shoot() const { return !shot && sliding_ <= 0; }
    void shoot(int colour, engine::Point from);
    // The best x to shoot that colour from, at that height.
    float best_aim(int colour, float y) const;

private:
    int count() const { return static_cast<int>(balls.size()); }
    float distance_behind(int index) const;
    void close_gaps(News&);
    void end_insertions(News&);
    void roll();
    void fly(News&);
    void match(int index, News&);
    int worth_of_hit(int index, int colour) const;

    float tick_;
    std::function<int()> next_colour_;
    int last_id_ = 0;
    float sliding_ = 0;  // seconds until the last ball that was shot in lies on the path
};

}  // namespace game
