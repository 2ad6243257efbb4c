// The rules of the bonus chapter's mini-games, without a screen.
#include "game/levels/levelext/mg_inminingcamps/maze_rules.hpp"
#include "game/levels/levelext/mg_insidebox/eclipse_rules.hpp"
#include "game/levels/levelext/mg_spirit/chain_rules.hpp"

#include <gmock/gmock.h>

#include <cstring>
#include <random>

using namespace game;

namespace {

TEST(EclipseRules, ADiscCrossesOnlyAlongALine) {
    // In the first row disc 1 leaves the front of 1 2 3 4 5 6 and takes the place of disc 4, so 2,
    // 3 and 4 close up ahead of it. The last three rows are refusals and keep the order.
    const struct {
        int first, second;
        const char* after;
    } moves[] = {{1, 4, "2 3 4 1 5 6"}, {4, 1, "4 1 2 3 5 6"}, {3, 6, "1 2 4 5 6 3"}, {6, 3, "1 2 6 3 4 5"},
                 {2, 5, "1 2 3 4 5 6"}, {1, 3, "1 2 3 4 5 6"}, {1, 1, "1 2 3 4 5 6"}};
    for (const auto& move : moves) {
        EclipseRules rules{EclipseRules::goal};
        const bool crossed = rules.cross(move.first, move.second);
        // The rules begin solved, so a crossing that is made has to break the solution and a
        // refused one has to leave it.
        EXPECT_NE(crossed, rules.solved());
        EXPECT_EQ(rules.write(), move.after);
    }
}

TEST(EclipseRules, SevenMovesSolveItAndWhatCannotBeSolvedIsNotLoaded) {
    EclipseRules rules;
    for (const auto& [first, second] : {std::pair{5, 4}, {6, 5}, {2, 5}, {5, 3}, {4, 1}, {6, 5}, {4, 3}})
        EXPECT_TRUE(rules.cross(first, second));
    EXPECT_TRUE(rules.solved());
    for (const char* nonsense : {"2 1 3 4 5 6", "1 1 3 4 5 6"}) EXPECT_EQ(EclipseRules::read(nonsense), EclipseRules{});
}

TEST(MazeRules, EveryGalleryCanBeWalkedBackAndOneWayLeadsOut) {
    for (int junction = 1; junction <= MazeRules::junctions; ++junction)
        for (int way = MazeRules::Up; way <= MazeRules::Left; ++way)
            if (MazeRules rules{junction}; rules.walk(way)) {
                // Ways run from 1 to 4, and this turns each into its opposite: 1 gives 3, and 4
                // gives 2.
                EXPECT_TRUE(rules.walk((way + 1) % 4 + 1) && rules.junction == junction) << junction << " " << way;
            }
    std::string ways;
    MazeRules rules{16};
    while (const auto way = rules.best_direction()) ways += " urdl"[*way], rules.walk(*way);
    EXPECT_EQ(ways, "dlurddruldrddr");
}

constexpr float tick = .033f;

// Touching balls with the colours of those digits, the foremost on that point. What follows them matches nothing.
Chain chain_of(const std::string& colours, int front) {
    // The supply counts -1, -2, -3, so newcomers match neither each other nor a digit, and
    // colours_after can leave them out by their sign.
    Chain chain(tick, [next = 0]() mutable { return --next; });
    for (const char colour : colours) chain.balls.push_back({front, colour - '0', front}), front -= 33;
    return chain;
}

// A shot that is about to touch this ball and no other.
void hit(Chain& chain, int index, int colour) { chain.shot = {colour, Chain::path()[chain.balls[index].pos - 8], 0}; }

// Lets the chain roll first, then reads it from the front. A space marks a gap behind a ball, so
// "4 23" is a chain torn behind the 4.
std::string colours_after(Chain& chain, int ticks) {
    while (ticks-- > 0) chain.tick();
    std::string colours;
    for (const Chain::Ball& ball : chain.balls)
        if (ball.colour > 0) colours += std::to_string(ball.colour) + (ball.gap_behind ? " " : "");
    return colours;
}

TEST(Chain, LeftAloneItReachesTheEndOfItsPath) {
    // With one colour throughout, a chain that destroyed its own neighbours without a shot would
    // fall short of the expected count: 1 ball up to tick 32, 2 from tick 33.
    Chain chain(tick, [] { return 1; });
    chain.add_ball();
    int ticks = 0;
    while (!chain.tick().lost) EXPECT_EQ(chain.balls.size(), 1 + ++ticks / 33);
    EXPECT_EQ(ticks, 1670);
}

TEST(Chain, ThreeThatTouchAreDestroyedAndTheirGapMaySetOffMore) {
    const struct {
        const char* colours;
        int hit, with;
        const char *soon, *later;
    } cases[] = {
        {"41123", 1, 2, "412123", "412123"},
        {"41123", 1, 1, "4 23", "423"},
        {"11234", 0, 1, "234", "234"},
        {"4221123", 3, 1, "422 23", "43"},
    };
    // In the last row the shot makes three 1s, which go and leave 422 23. When that gap closes,
    // three 2s meet and go as well, leaving 43. The later text is read 260 ticks after the hit,
    // since the ticks add up.
    for (const auto& one : cases) {
        Chain chain = chain_of(one.colours, 33 * std::strlen(one.colours) - 33);
        hit(chain, one.hit, one.with);
        EXPECT_EQ(colours_after(chain, 40), one.soon);
        EXPECT_EQ(colours_after(chain, 220), one.later);
    }
}

TEST(Chain, ASecondHitDoesNotRobTheFirstOfItsMatch) {
    Chain chain = chain_of("3451123", 198);
    hit(chain, 3, 1);
    colours_after(chain, 10);
    hit(chain, 0, 2);
    EXPECT_EQ(colours_after(chain, 70), "3245 23");
}

TEST(Chain, WhateverIsShotIntoItItKeepsItsOrderAndRollsOn) {
    std::mt19937 random(1);
    const auto colour = [&] { return static_cast<int>(1 + random() % 3); };
    for (int game = 0; game < 12; ++game) {
        Chain chain(tick, colour);
        chain.add_ball();
        bool lost = false;
        for (int ticks = 0; ticks < 5000 && !lost; ++ticks) {
            // Shooting ends after 900 ticks, so that the chain can roll to its end well within the
            // 5000 allowed.
            if (ticks < 900 && chain.can_shoot())
                chain.shoot(colour(), {static_cast<float>(500 + random() % 500), 596});
            lost = chain.tick().lost;
            for (std::size_t i = 1; i < chain.balls.size(); ++i) {
                const int apart = chain.balls[i - 1].pos - chain.balls[i].pos;
                // The foremost ball comes first, so a negative distance means a broken order.
                // Touching balls are 33 apart, which leaves 3 of slack before a space must be
                // marked as a gap. FAIL leaves the test at once.
                if (apart < 0 || (apart > 36 && !chain.balls[i - 1].gap_behind)) FAIL() << game << ": " << apart;
            }
        }
        EXPECT_TRUE(lost) << game;
    }
}

}  // namespace
