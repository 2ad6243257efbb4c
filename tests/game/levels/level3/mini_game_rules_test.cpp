// The rules of the third chapter's mini-games, without a screen.
#include "engine/assets.hpp"
#include "game/levels/level3/mg_defueling/fuel_rules.hpp"
#include "game/levels/level3/mg_insidebooth/disk_rules.hpp"
#include "game/levels/level3/mg_wheelactivation/panel_rules.hpp"
#include "game/shared/scene/scene_file.hpp"

#include <gmock/gmock.h>

#include <random>

using namespace game;

namespace {

// Plays the rules of three mini-games as plain values, with no scene or player. Boards are set up
// directly or read from their saved text, moves are made on them, and the outcome is compared as
// text, so that saving and loading are tested along the way. Text that describes an impossible
// board has to give the starting board. For the fuel puzzle the advice is also followed from many
// shuffled boards, and its grooves are compared with the scene file.
TEST(DiskRules, NinePressesSolveItAndADiskGoesOnPastItsPlace) {
    DiskRules rules;
    // The disks start at 3 5 3 2 and each press takes one off: two presses for disk 1, four for
    // disk 2, two for disk 3 and one for disk 4 bring all to 1. Disk 1 is still one press short
    // here.
    for (int disk : {4, 2, 2, 1, 3, 2, 3, 2}) rules.turn(disk);
    EXPECT_FALSE(rules.solved());
    rules.turn(1);
    EXPECT_TRUE(rules.solved());
    rules.turn(3);
    // One press too many takes disk 3 from 1 round to 8. That leaves two disks joined, although
    // disk 4 stands at 1 as well.
    EXPECT_EQ(rules.write(), "1 1 8 1");
    EXPECT_EQ(rules.joined(), 2);
    EXPECT_EQ(DiskRules::read("1 1 0 1").write(), "3 5 3 2");
}

using Fuel = FuelRules;

void make(Fuel& rules, Fuel::Step step) {
    if (step.control == Fuel::Swap) rules.swap(step.tile);
    else if (step.control == Fuel::Turn) rules.turn(step.tile);
    else rules.roll(step.control);
}

// In the guide's words: arrows by their first letter, and S or T with the tile that is swapped or turned.
std::string advice_for(Fuel rules) {
    std::string advice;
    // The limit of 80 stops advice that goes in circles. Where there is no advice at all, value()
    // throws and the test fails too.
    for (int steps = 0; steps < 80 && !rules.solved(); ++steps) {
        const Fuel::Step step = rules.best_step().value();
        // The letters stand in the order of the Control values, so a change to that enumeration
        // needs the same change here. Arrows carry tile 0, which adds no number.
        advice += "urdlST"[step.control] + (step.tile ? std::to_string(step.tile) : "");
        make(rules, step);
    }
    return rules.solved() ? advice : "round and round";
}

TEST(FuelRules, TheGuidesAnswerSolvesTheBoard) { EXPECT_EQ(advice_for({}), "T6uruT6dlulT5T5T4T4ulT1dldS1T1d"); }

TEST(FuelRules, NoPlayLeadsIntoADeadEnd) {
    // The fixed seed gives the same plays on every run, so a failure can be repeated.
    std::mt19937 random(1);
    for (int groove = 0; groove < std::ssize(Fuel::grooves()); ++groove) {
        Fuel rules;
        rules.ball = {groove, 0};
        // The rounds build on each other: the advice is tried after 30, 60 and 90 random steps
        // from the same groove. It works on a copy and does not disturb the play.
        for (int round = 0; round < 3; ++round) {
            for (int i = 0; i < 30; ++i)
                make(rules, {static_cast<Fuel::Control>(random() % 6), static_cast<int>(1 + random() % Fuel::tiles)});
            EXPECT_EQ(Fuel::read(rules.write()).write(), rules.write());
            EXPECT_NE(advice_for(rules), "round and round") << rules.write();
        }
    }
}

// The last two numbers of a board are the ball's groove and its point on it. In the first case
// Right takes it from point 2 to 3; in the third, where the sixth number is 1, Top does the same.
TEST(FuelRules, ArrowsKeepTheirWayOnATurnedTileAndCrossOnlyWhereMouthsMeet) {
    const struct {
        const char* before;
        Fuel::Control arrow;
        const char* after;
    } cases[] = {
        {"0 0 0 0 0 0 0 0 0 4 2", Fuel::Right, "0 0 0 0 0 0 0 0 0 4 3"},
        {"0 0 0 0 0 0 0 0 0 4 2", Fuel::Left, "0 0 0 0 0 0 0 0 0 4 2"},
        {"0 0 0 0 0 1 0 0 0 4 2", Fuel::Top, "0 0 0 0 0 1 0 0 0 4 3"},
        {"0 0 0 0 0 0 0 0 0 4 1", Fuel::Left, "0 0 0 0 0 0 0 0 0 4 0"},  // the neighbour has no mouth there
        {"0 0 0 0 3 0 0 0 0 4 1", Fuel::Left, "0 0 0 0 3 0 0 0 0 3 1"},
        {"0 1 0 0 3 0 0 0 0 4 1", Fuel::Left, "0 1 0 0 3 0 0 0 0 4 0"},  // it has been swapped away
        {"0 0 0 0 3 0 0 0 0 4 0", Fuel::Left, "0 0 0 0 3 0 0 0 0 3 1"},  // from the very mouth
    };
    for (const auto& one : cases) {
        Fuel rules = Fuel::read(one.before);
        rules.roll(one.arrow);
        EXPECT_EQ(rules.write(), one.after) << one.before;
    }
    for (const char* nonsense : {"2 0 0 0 0 0 0 0 0 4 2", "0 0 0 4 0 0 0 0 0 4 2", "0 0 0 0 0 0 0 0 0 10 2"})
        EXPECT_EQ(Fuel::read(nonsense).write(), Fuel().write());
}

TEST(FuelRules, TheTilesShowTheGroovesThatTheBallFollows) {
    const SceneFile scene(engine::assets() / "levels/level3/mg_defueling");
    std::map<int, std::string> ways;
    for (const Fuel::Groove& groove : Fuel::grooves()) {
        std::string& way = ways[groove.tile];
        for (const Fuel::Lane point : groove.points)
            way += std::to_string(point.x) + "," + std::to_string(point.y) + ",";
        // The comma after a groove's last number becomes the semicolon that parts it from the
        // next, so points 1,2 and 3,4 give "1,2,3,4;". Grooves of one tile are joined in the order
        // of grooves(), which the scene file has to keep.
        way.back() = ';';
    }
    for (const auto& [tile, way] : ways)
        EXPECT_THAT(scene.find("deco_defueling_grooves_" + std::to_string(tile))->picture + ";",
                    testing::EndsWith("way=" + way));
}

using Panel = PanelRules;

TEST(PanelRules, TheSpiralIsWholeInAnyTurn) {
    Panel rules{.stage = Panel::Sectors, .sector_at = {7, 8, 1, 2, 3, 4, 6, 5}};
    EXPECT_FALSE(rules.stage_solved());
    // The numbers are places, not sectors: places 7 and 8 hold 6 and 5. The trade gives 7 8 1 2 3
    // 4 5 6, which runs on round the circle though it does not begin with 1.
    rules.trade_sectors(7, 8);
    EXPECT_TRUE(rules.stage_solved());
    EXPECT_FALSE(rules.solved());
}

TEST(PanelRules, OnlyPartnersStayOnAndAWaitingSwitchIsSaved) {
    Panel rules{.stage = Panel::Switches};
    // A wrong partner puts out the waiting switch as well: after 2 and 5 fail together, 5 can wait
    // anew, and later 2 can too.
    for (const auto& [number, outcome] : {std::pair{2, Panel::Waits},
                                          {2, Panel::Refused},
                                          {5, Panel::Wrong},
                                          {5, Panel::Waits},
                                          {1, Panel::Right},
                                          {1, Panel::Refused},
                                          {2, Panel::Waits},
                                          {6, Panel::Right}}) {
        EXPECT_EQ(rules.flip(number), outcome) << number;
        // Going through the saved text after each flip shows that a waiting switch survives it.
        rules = Panel::read(rules.write());
    }
    EXPECT_THAT(rules.on, testing::ElementsAre(1, 1, 0, 0, 1, 1, 0, 0));
}

TEST(PanelRules, ButtonsTradeWithNeighboursOfAnotherKind) {
    Panel rules{.stage = Panel::Rings};
    const struct {
        int first, second;
        bool allowed;
    } moves[] = {{1, 2, false}, {4, 1, false}, {2, 4, false}, {1, 5, false},
                 {1, 1, false}, {1, 4, true},  {5, 1, true},  {5, 3, true}};
    for (const auto& move : moves)
        EXPECT_EQ(rules.trade_buttons(move.first, move.second), move.allowed) << move.first << move.second;
    // Refused trades change nothing. The three allowed ones lead from 1 2 3 4 5 6 7 over 4 2 3 1 5
    // 6 7 and 5 2 3 1 4 6 7 to this.
    EXPECT_THAT(rules.button_at, testing::ElementsAre(5, 2, 4, 1, 3, 6, 7));
}

TEST(PanelRules, WhatCannotBePlayedIsNotLoaded) {
    // In turn: a stage past the last, a sector that is there twice, a switch on without its
    // partner, one that waits without being on, a button beyond 7, and a last stage without steps.
    for (const Panel& nonsense :
         {Panel{.stage = 5}, Panel{.stage = 1, .sector_at = {1, 1, 2, 3, 4, 5, 6, 7}}, Panel{.stage = 2, .on = {true}},
          Panel{.stage = 2, .waiting = 3}, Panel{.stage = 3, .button_at = {8, 2, 3, 4, 5, 6, 7}},
          Panel{.stage = 4, .steps = {}}})
        EXPECT_EQ(Panel::read(nonsense.write()).write(), Panel().write()) << nonsense.write();
}

}  // namespace
