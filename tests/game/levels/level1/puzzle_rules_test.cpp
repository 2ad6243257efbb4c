// The rules of the first chapter's puzzles, without the engine.
#include "game/levels/level1/mg_bridgeactivation/flask_rules.hpp"
#include "game/levels/level1/mg_light/light_rules.hpp"
#include "game/levels/level1/mg_rescuersbox/ring_rules.hpp"
#include "game/levels/level1/rm_corridor/password_rules.hpp"
#include "game/levels/level1/rm_corridor/scallops_rules.hpp"
#include "game/levels/level1/rm_corridor/turns_rules.hpp"
#include "game/levels/level1/rm_separatesell/ventilation_rules.hpp"
#include "game/levels/level1/rm_strangeroom/locktable_rules.hpp"

#include <gmock/gmock.h>

#include <algorithm>
#include <functional>
#include <set>

using namespace game;
using testing::ElementsAre;

namespace {
// Checks a puzzle's saved text: what was played survives writing and reading, and a text that
// makes no sense gives the opening position. The caller must hand over a position that differs
// from the opening one, or a refused text could not be told from an accepted one.
template <class Rules> void expect_saved(const Rules& played, std::initializer_list<const char*> nonsense) {
    EXPECT_NE(played.write(), Rules{}.write());
    EXPECT_EQ(Rules::read(played.write()).write(), played.write());
    for (const std::string& state : {std::string(), std::string("x"), played.write() + " 1"})
        EXPECT_EQ(Rules::read(state).write(), Rules{}.write()) << state;
    // These come from the caller and mostly have the right count of numbers, but values or
    // combinations which that puzzle does not allow.
    for (const char* state : nonsense) EXPECT_EQ(Rules::read(state).write(), Rules{}.write()) << state;
}
}  // namespace

TEST(PasswordRules, OpensAfterTwelveStepsAndStopsAtTheEndsOfAStrip) {
    PasswordRules rules;
    // The second strip begins at its end, so it can only go the other way.
    EXPECT_FALSE(rules.press({1, -1}));
    // Each triple is strip, direction and number of presses: 4 + 5 + 3 makes the twelve steps. The
    // suggestion is compared before every press, so it has to finish one strip before it turns to
    // the next.
    for (const auto [strip, by, times] : {std::array{0, -1, 4}, {1, 1, 5}, {2, 1, 3}})
        for (int i = 0; i < times; ++i) {
            EXPECT_EQ(rules.best_press(), (PasswordRules::Press{strip, by}));
            EXPECT_FALSE(rules.solved());
            EXPECT_TRUE(rules.press({strip, by}));
        }
    EXPECT_TRUE(rules.solved());
    // The third strip has exactly one step left beyond its solution. It takes one more press and
    // refuses the next, and the suggestion then leads back.
    EXPECT_TRUE(rules.press({2, 1}));
    EXPECT_FALSE(rules.press({2, 1}));
    EXPECT_EQ(rules.best_press(), (PasswordRules::Press{2, -1}));
    expect_saved(rules, {"6 0 9", "-1 0 4"});
}

TEST(TurnsRules, AsksEverySymbolOnceAndAMistakeOnlyMovesTheButtons) {
    // A fixed seed keeps the shuffles the same in every run, so the comparison of places below
    // cannot fail by chance.
    std::mt19937 random(3);
    TurnsRules rules = TurnsRules::dealt(random);
    EXPECT_EQ(rules.places, TurnsRules::in_order);
    std::vector<int> asked;
    while (!rules.solved()) {
        const auto [a, b] = rules.asked();
        asked.insert(asked.end(), {a, b});
        // The mistake is made in the second round because a symbol found earlier is needed to show
        // that it is refused. The couple is added to the list before the mistake, so being asked
        // again does not count it twice.
        if (rules.step == 1) {
            EXPECT_FALSE(rules.pick(asked[0])) << "found before";
            EXPECT_TRUE(rules.pick(a));
            EXPECT_FALSE(rules.pick(a));
            EXPECT_TRUE(rules.pick(rules.couples[4]));
            EXPECT_FALSE(rules.right());
            rules.settle(random);
            EXPECT_NE(rules.places, TurnsRules::in_order);
            ASSERT_THAT(rules.asked(), ElementsAre(a, b));
        }
        // The couple is picked in reverse here, as the order within it does not matter.
        ASSERT_TRUE(rules.pick(b) && rules.pick(a) && rules.right());
        rules.settle(random);
    }
    EXPECT_THAT(asked, testing::UnorderedElementsAreArray(TurnsRules::in_order));
}

TEST(ScallopsRules, AreGearedAndSolvedInFivePresses) {
    // Angles run from 0 to 11 and wrap round. A second press on shell 0 takes the first angle from
    // 10 to 0 and the third from 1 to 11, two steps each in opposite directions, and leaves the
    // middle one alone.
    const struct {
        std::vector<int> presses;
        std::array<int, 3> angles;
    } cases[] = {{{0}, {10, 6, 1}},
                 {{0, 0}, {0, 6, 11}},
                 {{1, 1}, {4, 6, 3}},
                 {{2, 2, 2, 2}, {8, 6, 3}},
                 {{0, 2, 0, 1, 0}, {0, 0, 0}}};
    for (const auto& c : cases) {
        ScallopsRules rules;
        for (int shell : c.presses) rules.press(shell);
        EXPECT_EQ(rules.angles, c.angles);
    }
    ScallopsRules rules;
    int presses = 0;
    for (; const auto shell = rules.best_press(); ++presses) rules.press(*shell);
    EXPECT_EQ(presses, 5);
    // The first text has an angle of 12, which is out of range. The other two stay within the
    // range and are refused all the same.
    expect_saved(rules, {"12 0 0", "1 0 0", "0 3 0"});
}

TEST(LocktableRules, TheSumsAllowOneSolutionOnly) {
    using Rules = LocktableRules;
    std::vector<Rules::Grid> solutions;
    // Tries all 32 patterns for one column and goes deeper only with those that meet the column's
    // sum, which spares it most of the 2^25 grids. Rows can be judged only when all five columns
    // are filled. The board is passed by value, so no branch disturbs another.
    const std::function<void(Rules, int)> fill = [&](Rules rules, int a) {
        if (a == Rules::side) {
            if (std::ranges::all_of(std::array{0, 1, 2, 3, 4}, [&](int b) { return rules.row_met(b); }))
                solutions.push_back(rules.lit);
            return;
        }
        for (int bits = 0; bits < 32; ++bits) {
            for (int b = 0; b < Rules::side; ++b) rules.lit[a][b] = bits >> b & 1;
            if (rules.column_met(a)) fill(rules, a + 1);
        }
    };
    fill({}, 0);
    EXPECT_THAT(solutions, ElementsAre(Rules::win));

    Rules rules;
    rules.press({3, 0});
    EXPECT_TRUE(rules.column_met(3)) << "though it is not part of the solution";
    expect_saved(rules, {"2 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0"});
    int presses = 0;
    // The count starts from the board with the wrong cell pressed, not from a fresh one, so the
    // suggestions have to deal with that cell as well.
    for (; const auto cell = rules.best_press(); ++presses) rules.press(*cell);
    EXPECT_EQ(presses, 11);
    EXPECT_TRUE(rules.solved());
}

TEST(VentilationRules, PiecesKeepToTheTrackAndThirteenMovesAreTheFewest) {
    using Rules = VentilationRules;
    using enum Rules::Direction;
    // The list is indexed by piece less one: piece 1 may go left or right, and piece 3 cannot move
    // at all. A new board is used for every try.
    const std::vector<Rules::Direction> at_first[] = {{Left, Right}, {Right}, {}, {Top}, {Top}};
    for (int piece = 1; piece <= Rules::pieces; ++piece)
        for (Rules::Direction way : Rules::directions)
            EXPECT_EQ(Rules{}.slide({piece, way}), std::ranges::count(at_first[piece - 1], way) > 0) << piece << way;

    const Rules::Slide shortest[] = {{2, Right},  {5, Top}, {5, Right}, {1, Right}, {2, Right}, {1, Bottom}, {2, Right},
                                     {3, Bottom}, {4, Top}, {4, Left},  {3, Left},  {2, Left},  {1, Top}};
    Rules rules;
    for (const Rules::Slide slide : shortest) EXPECT_TRUE(!rules.solved() && rules.slide(slide));
    EXPECT_TRUE(rules.solved());
    // Both texts have eight places but lack piece 5; the first holds piece 4 twice as well.
    expect_saved(rules, {"3 2 0 1 0 0 4 4", "3 2 0 1 0 0 4 0"});

    int moves = 0;
    for (rules = {}; const auto slide = rules.best_slide(); ++moves) rules.slide(*slide);
    EXPECT_EQ(moves, 13);
}

TEST(VentilationRules, EveryArrangementThatASaveMayHoldCanBeSolved) {
    // Walks backwards from the goal and collects each arrangement once. A slide can be undone, so
    // whatever is reached from the goal can also be brought to it.
    std::set<VentilationRules> reached{{VentilationRules::goal}};
    for (std::vector open(reached.begin(), reached.end()); !open.empty();) {
        const VentilationRules from = open.back();
        open.pop_back();
        for (int piece = 1; piece <= 5; ++piece)
            for (auto way : VentilationRules::directions)
                if (VentilationRules to = from; to.slide({piece, way}) && reached.insert(to).second) open.push_back(to);
    }
    // Five different pieces in eight places give 8 * 7 * 6 * 5 * 4 = 6720 arrangements. Reaching
    // that many means that none is left out, and a save needs no check for being solvable.
    EXPECT_EQ(reached.size(), 8u * 7 * 6 * 5 * 4);
}

TEST(LightRules, OnlyWholeTriplesStayLit) {
    using enum LightRules::Outcome;
    LightRules rules;
    // Lamps 16, 1 and 9 form a triple and stay lit, so another press on 9 is refused. Lamps 2, 4
    // and 3 do not, so they go out and one turn is counted. The last two presses leave 2 and 5
    // chosen, a pair that cannot come right.
    const std::pair<int, LightRules::Outcome> presses[] = {{16, Chosen}, {16, Refused}, {1, Chosen}, {9, Right},
                                                           {9, Refused}, {2, Chosen},   {4, Chosen}, {3, Wrong},
                                                           {2, Chosen},  {5, Chosen}};
    for (const auto& [lamp, outcome] : presses) EXPECT_EQ(rules.press(lamp), outcome) << lamp;
    EXPECT_TRUE(rules.lit(1) && rules.lit(2) && !rules.lit(4));
    EXPECT_EQ(rules.turns, 1);
    expect_saved(rules, {"1 1 0 0 0 0 0 0 9 0", "1 0 0 0 0 0 0 0 2 2", "1 0 0 0 0 0 0 4 0 0", "1 2 0 0 0 0 0 0 0 0"});
    int left = 0;
    for (; !rules.solved() && left < 99; ++left) rules.press(rules.best_press());
    // One press ends the spoiled choice, then the 18 - 3 = 15 lamps outside the finished triple
    // follow.
    EXPECT_EQ(left, 1 + 15) << "the choice that has gone wrong is finished first";
}

TEST(FlaskRules, LevelsAreSumsAndOneSettingWins) {
    const struct {
        std::array<int, 5> positions;
        std::array<int, 4> levels;
    } cases[] = {{FlaskRules{}.switch_angle, {10, 10, 20, 15}},
                 {{1, 1, 1, 3, 1}, {10, 10, 30, 25}},
                 {{1, 4, 4, 4, 1}, {35, 60, 60, 35}}};
    for (const auto& c : cases)
        for (int flask = 0; flask < 4; ++flask) EXPECT_EQ(FlaskRules{c.positions}.level(flask), c.levels[flask]);

    int winning = 0;
    // Each of the five switches takes two bits of the number, which gives 4^5 = 1024 settings with
    // positions from 1 to 4. Setting 6, for example, puts the first switch at 3, the second at 2
    // and the rest at 1.
    for (int setting = 0; setting < 1024; ++setting) {
        FlaskRules rules;
        for (int which = 0; which < 5; ++which) rules.switch_angle[which] = 1 + (setting >> 2 * which & 3);
        winning += rules.solved();
    }
    EXPECT_EQ(winning, 1);

    FlaskRules rules;
    int presses = 0;
    for (; const auto which = rules.best_press(); ++presses) rules.press(*which);
    EXPECT_EQ(presses, 8);
    EXPECT_TRUE(rules.solved());
    expect_saved(rules, {"0 1 1 1 1", "5 1 1 1 1"});
}

TEST(RingRules, AStoneMovesOnlyToTheNextRingAndInLine) {
    // The centre is empty at first. Each successful move leaves the gap where the stone came from,
    // so every line below depends on the ones before it.
    RingRules rules;
    EXPECT_FALSE(rules.move({1, 0})) << "two rings from the centre";
    EXPECT_TRUE(rules.move({2, 5})) << "the centre takes any";
    EXPECT_FALSE(rules.move({2, 4})) << "of the same ring";
    EXPECT_FALSE(rules.move({2, 5})) << "the empty slot itself";
    EXPECT_FALSE(rules.move({1, 6}));
    rules.turn(1, 1);
    EXPECT_FALSE(rules.move({1, 5}));
    EXPECT_TRUE(rules.move({1, 6})) << "a turn to the left brings the next slot in line";
    // Slots are in line when index less turn agrees modulo 8. The gap at {1, 6} with turn 1 gives
    // 5, and {0, 7} with turn -6 gives 13, which is 5 again.
    rules.turn(0, -6);
    EXPECT_TRUE(rules.move({0, 7}));
    EXPECT_EQ(rules.empty(), (RingRules::Slot{0, 7}));
    expect_saved(rules, {"1 1 1 1 1 1 1 1 1 2 2 2 2 2 2 2 3 3 3 3 3 3 3 3 0 0 0 0 0"});
}

TEST(RingRules, CanBeSolvedFromAnyArrangement) {
    std::mt19937 random(5);
    for (int deal = 0; deal < 3; ++deal) {
        RingRules rules;
        // The first round keeps the opening arrangement, the other two are shuffled.
        if (deal > 0) std::ranges::shuffle(rules.chips, random);
        for (int moves = 0; const auto step = rules.best_step(); ++moves) {
            // The ring is turned before the stone is moved, because the stone is in line with the
            // gap only afterwards. The limit of 99 ends a search that goes in circles.
            rules.turn(step->stone.ring, step->turn);
            ASSERT_TRUE(moves < 99 && rules.move(step->stone));
        }
        EXPECT_TRUE(rules.solved());
    }
}
