/*
 * Moves a chain of coloured balls along a fixed path and lets shots join it. balls runs from the
 * foremost to the hindmost, and each pos is an index into path(), so moving a ball means adding
 * one. Each tick first closes gaps and ends insertions, both of which may destroy balls through
 * match, then rolls the chain, flies the shot and lets a new ball in; News reports what happened.
 * best_aim runs the same tick on a copy to look ahead.
 */
#include "game/levels/levelext/mg_spirit/chain_rules.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {

namespace {
using engine::Point;

// clang-format off
constexpr Point vertices[] = {
    {561, 328}, {571, 373}, {588, 408}, {620, 444}, {672, 468}, {724, 481}, {781, 488}, {830, 485},
    {888, 475}, {933, 457}, {978, 420}, {1002, 382}, {1016, 340}, {1015, 268}, {987, 216}, {932, 182},
    {862, 192}, {805, 226}, {766, 287}, {744, 352}, {721, 400}, {671, 442}, {607, 464}, {542, 477},
    {459, 472}, {378, 462}, {308, 438}, {244, 411}, {177, 362}, {140, 318}, {118, 265}, {122, 214},
    {143, 164}, {181, 130}, {236, 98}, {296, 81}, {359, 80}, {418, 85}, {486, 103}, {532, 135},
    {559, 189}, {565, 232}, {565, 267},
};
// clang-format on

// The path crosses itself, and two balls that pass each other there do not touch.
constexpr int most_points_between_neighbours = 40;

float distance(Point a, Point b) { return std::hypot(b.x - a.x, b.y - a.y); }

std::vector<Point> SplitBallsPoints() {
    std::vector<Point> points{vertices[0]};
    for (const Point to : vertices) {
        // Measuring goes on from the last point put down, not from the vertex, so what is left of
        // one edge is carried into the next. The first vertex meets itself with length 0, adds
        // nothing and is never divided by.
        const Point from = points.back();
        const float length = distance(from, to);
        for (float along = Chain::point_distance; along <= length; along += Chain::point_distance)
            points.push_back({from.x + (to.x - from.x) * along / length, from.y + (to.y - from.y) * along / length});
    }
    return points;
}
}  // namespace

const std::vector<Point>& Chain::path() {
    static const std::vector<Point> points = SplitBallsPoints();
    return points;
}

Chain::Ball Chain::add_ball() { return balls.emplace_back(++last_id_, next_colour_()); }

// The rise is set so that the flight takes flight_time from any height: a shot from twice as far
// rises twice as fast.
void Chain::shoot(int colour, Point from) { shot = Shot{colour, from, (from.y - flight_end) * tick_ / flight_time}; }

Chain::News Chain::tick() {
    News news;
    // This is asked before anything moves, since one more step would take the foremost ball past
    // the end of the path.
    news.lost = !balls.empty() && balls.front().pos == std::ssize(path()) - 1;
    if (news.lost) return news;
    sliding_ -= tick_;
    close_gaps(news);
    end_insertions(news);
    roll();
    if (shot) fly(news);
    // The test for an empty chain has to come first, as there is no hindmost ball to measure then.
    if (balls.empty() || distance(path().front(), path()[balls.back().pos]) >= diameter) news.added = add_ball();
    return news;
}

float Chain::distance_behind(int index) const {
    const int front = balls[index].pos, rear = balls[index + 1].pos;
    // Two balls far apart along the path may be close on the screen where it crosses itself, so
    // more than 40 points between them count as two diameters.
    return front - rear > most_points_between_neighbours ? 2 * diameter : distance(path()[front], path()[rear]);
}

void Chain::close_gaps(News& news) {
    // match may erase balls on both sides of i, so the next index is cut to the new count. If five
    // balls shrink to two at i = 2, the loop goes on with 0.
    for (int i = count() - 2; i >= 0; i = std::min(i, count() - 1) - 1) {
        if (!balls[i].gap_behind || distance_behind(i) > diameter + point_distance) continue;
        balls[i].gap_behind = false;
        if (balls[i].colour == balls[i + 1].colour) match(i, news);
    }
}

void Chain::end_insertions(News& news) {
    for (int i = count() - 1; i >= 0; i = std::min(i, count()) - 1) {
        // A ball goes on squeezing while the one before it touches it and is less than a diameter
        // ahead. Only when there is room is its colour matched.
        if (!balls[i].squeezing || (i > 0 && !balls[i - 1].gap_behind && distance_behind(i - 1) < diameter)) continue;
        balls[i].squeezing = false;
        match(i, news);
    }
}

// Of balls that touch, those before the foremost squeezing one move. Without one, only the hindmost stretch does.
void Chain::roll() {
    for (auto begin = balls.begin(); begin != balls.end();) {
        const auto last = std::ranges::find_if(begin, balls.end(), &Ball::gap_behind);
        const bool driven = last == balls.end();
        const auto end = driven ? last : last + 1, squeezing = std::ranges::find_if(begin, end, &Ball::squeezing);
        // With six balls, a gap behind ball 1 and ball 4 squeezing, counted from 0, balls 0 and 1
        // stand and only 2 and 3 move.
        if (driven || squeezing != end)
            for (auto ball = begin; ball != squeezing; ++ball) ++ball->pos;
        begin = end;
    }
}

// It joins behind the foremost ball that it touches.
void Chain::fly(News& news) {
    shot->at.y -= shot->rise;
    const auto hit =
        std::ranges::find_if(balls, [&](const Ball& ball) { return distance(shot->at, path()[ball.pos]) < diameter; });
    if (hit != balls.end()) {
        // The new ball starts on the same point as the one it hit and takes over the gap behind
        // it. roll then moves those ahead until there is room.
        news.inserted = Ball{++last_id_, shot->colour, hit->pos, true, std::exchange(hit->gap_behind, false)};
        balls.insert(hit + 1, *news.inserted);
        sliding_ = slide_time;
    }
    if (news.inserted || shot->at.y <= flight_end) shot.reset();
}

void Chain::match(int index, News& news) {
    const auto joins_next = [&](int i) { return !balls[i].gap_behind && balls[i].colour == balls[i + 1].colour; };
    int first = index, last = index;
    while (first > 0 && joins_next(first - 1)) --first;
    while (last + 1 < count() && joins_next(last)) ++last;
    // Fewer than three alike stay. In the colours 1 2 2 2 3 the three in the middle go, and ball 0
    // is marked with a gap behind it.
    if (last - first < 2) return;
    news.destroyed.insert(news.destroyed.end(), balls.begin() + first, balls.begin() + last + 1);
    balls.erase(balls.begin() + first, balls.begin() + last + 1);
    if (first > 0) balls[first - 1].gap_behind = true;
}

// Balls destroyed count most; then making a pair; and a pair that is split counts against the shot.
int Chain::worth_of_hit(int index, int colour) const {
    int alike = 0;
    for (int i = index; i >= 0 && balls[i].colour == colour; --i) ++alike;
    for (int i = index + 1; i < count() && balls[i].colour == colour; ++i) ++alike;
    // One ball alike makes a pair and is worth 2; two alike make three with the shot and are worth
    // 4.
    if (alike > 0) return alike == 1 ? 2 : 2 + alike;
    return index + 1 < count() && balls[index].colour == balls[index + 1].colour ? -1 : 0;
}

// Lets a copy of the chain roll on under a whole row of shots at once, and takes the middle of the best stretch of
// that row, where a late press does no harm.
float Chain::best_aim(int colour, float y) const {
    constexpr int lanes = 227;
    constexpr float left = 96, lane_width = 4;
    const auto x_of = [](int lane) { return left + lane_width * static_cast<float>(lane); };

    std::vector<std::optional<float>> worth(lanes);
    Chain future = *this;
    // Each coming ball gets a new negative colour, so no two of them match in the forecast.
    future.next_colour_ = [unseen = 0]() mutable { return --unseen; };
    const float rise = (y - flight_end) * tick_ / flight_time, start = y;
    while ((y -= rise) > flight_end && !future.tick().lost)
        for (int i = 0; i < future.count(); ++i) {
            const Point at = path()[future.balls[i].pos];
            if (std::abs(at.y - y) >= diameter) continue;
            // Half the width in which a shot at this height touches the ball: at .6 of a diameter
            // above or below, it is .8 of a diameter. The test before it keeps the root from going
            // negative.
            const float reach = std::sqrt(diameter * diameter - (at.y - y) * (at.y - y));
            const float value =
                static_cast<float>(future.worth_of_hit(i, colour)) - (start - y) / 1000;  // soon is better
            for (int lane = std::max(0, static_cast<int>(std::ceil((at.x - reach - left) / lane_width)));
                 lane < lanes && x_of(lane) < at.x + reach; ++lane)
                if (!worth[lane]) worth[lane] = value;
        }

    constexpr int margin = 2;  // lanes to either side that must be as good
    constexpr float miss = .5f;
    int best = margin;
    float most = -99;
    for (int lane = margin; lane < lanes - margin; ++lane) {
        float least = 99;
        for (int near = lane - margin; near <= lane + margin; ++near)
            least = std::min(least, worth[near].value_or(miss));
        if (least > most) most = least, best = lane;
    }
    return x_of(best);
}

}  // namespace game
