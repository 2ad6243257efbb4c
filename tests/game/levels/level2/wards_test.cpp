// The second chapter's beginning, and the puzzles and oddities of its two wards.
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/map_marks.hpp"
#include "game/levels/level2/mg_crystalsactivation/crystal_rules.hpp"
#include "game/levels/level2/mg_releasefrompressurechamber/lever_rules.hpp"
#include "game/levels/level2/rm_adjacentward/discs_rules.hpp"
#include "game/levels/level2/rm_adjacentward/sliders_rules.hpp"
#include "tests/support/boards.hpp"

using namespace game;
using testing::ElementsAre;

// The prefix keeps these runs apart from other instantiations of the same MiniGame suite.
INSTANTIATE_TEST_SUITE_P(Wards, MiniGame,
                         testing::Values(Case{"photos_2", "rm_adjacentward", "level2", 2},
                                         Case{"crystalsactivation", "rm_adjacentward", "level2"}));

namespace {

// Wins by pressing whatever first_wrong() names and returns the number of presses. first_wrong()
// is dereferenced only while the board is unsolved, when it must name something. The limit of 100
// ends the loop if the advice goes in circles, and the count of 100 then fails the comparison.
template <class Rules> int presses_to_win() {
    Rules rules;
    int presses = 0;
    for (; !rules.solved() && presses < 100; ++presses) rules.press(*rules.first_wrong());
    return presses;
}

TEST(WardRules, SlidersAndCrystalsGoRound) {
    EXPECT_EQ(presses_to_win<SlidersRules>(), 8);
    EXPECT_EQ(presses_to_win<CrystalRules>(), 43);
    // One text holds a 5, one holds a 0 and one has three numbers instead of four. Each must give
    // the starting board.
    for (const char* nonsense : {"2 3 1 5", "0 3 1 4", "2 3 1"})
        EXPECT_EQ(SlidersRules::read(nonsense).states, SlidersRules{}.states) << nonsense;
}

// Each row sets five levers at a stage and tells which of the two lamps must be lit. At stage 1,
// third lever 2 with fifth lever 3 lights the first lamp, and exchanging these two values puts it
// out again.
TEST(WardRules, AStageAsksOnlyForTheLeversThatItNames) {
    const struct {
        int stage;
        std::array<int, 5> levers;
        bool first, second;
    } cases[] = {
        {1, {1, 1, 1, 1, 1}, false, false}, {1, {1, 1, 2, 1, 3}, true, false}, {1, {1, 1, 3, 1, 2}, false, false},
        {1, {2, 3, 2, 3, 3}, true, true},   {2, {3, 2, 2, 3, 1}, true, true},  {3, {3, 2, 3, 2, 3}, true, true},
        {4, {1, 3, 3, 2, 2}, true, true},   {5, {2, 3, 1, 1, 1}, false, true}, {5, {2, 3, 2, 3, 2}, true, true},
    };
    for (const auto& c : cases) {
        const LeverRules rules{c.levers, c.stage};
        EXPECT_EQ(std::pair(rules.lit(0), rules.lit(1)), std::pair(c.first, c.second)) << rules.write();
    }
    // The text holds the five levers and then the stage. Levers 2 1 2 3 3 already solve stage 1,
    // so reading them goes on to stage 2 with all levers back at 1. The second lever stands at 1
    // here and at 3 in the solved row above, which shows that stage 1 does not ask for it.
    EXPECT_EQ(LeverRules::read("2 1 2 3 3 1").write(), "1 1 1 1 1 2") << "saved before the stage's lamp came on";
    // A lever position of 4 is not accepted, and the whole state falls back to the beginning.
    EXPECT_EQ(LeverRules::read("4 1 1 1 1 3").write(), LeverRules{}.write());
}

TEST(WardRules, ADiscIsRightAfterAnyNumberOfWholeTurns) {
    DiscsRules rules;
    // The angles are in radians, so 4 * 3.14159 is two whole turns, and disc 0 counts as standing
    // at 1.5. Writing and reading the state must not lose this.
    rules.turn(0, 1.5f - 4 * 3.14159f), rules.turn(1, 1.95f), rules.turn(2, 3.1f);
    EXPECT_TRUE(DiscsRules::read(rules.write()).solved());
    // Disc 1 now stands at 2.25 instead of 1.95, which is beyond the tolerance. Discs are counted
    // from 0, so first_wrong() gives 1.
    rules.turn(1, .3f);
    EXPECT_EQ(rules.first_wrong(), 1);
}

struct Wards : Boards {
    const std::string chamber = "mg_releasefrompressurechamber";

    void SetUp() override { chapter = "level2"; }
    std::vector<std::string> carried() { return level().interface.get<Inventory>().items(); }
    // The map knows its rooms without the "rm_" prefix.
    bool closed(const char* room) { return level().service<MapMarks>().of(room).locked; }
    // What must hold however the chapter was reached: exactly these three items in this order, the
    // first puzzle announced, and no way into the ward, neither on the map nor by a door in the
    // scene.
    void expect_the_beginning() {
        EXPECT_EQ(level().room.GetCurrent(), chamber);
        EXPECT_THAT(carried(), ElementsAre("inv_corkscrew_lvl2", "inv_janering_lvl2", "inv_hotwater_lvl2"));
        EXPECT_EQ(level().progress.common().task_current, "lvl2_1_after_intro");
        EXPECT_EQ(announced(), "releasefrompressurechamber");
        EXPECT_TRUE(closed("ward"));
        EXPECT_FALSE(scene().find("grm_releasefrompressurechamber_ward"));
    }
};

TEST_F(Wards, BeginAlikeAfterTheFirstChapterAfterALoadAndByTheDevelopersKey) {
    chapter = "level1";
    jump("see_outro_1", "rm_separatesell");
    player.pass(3), player.settle();
    // The assignment inside the assertion is intended: it checks the new chapter and also sets the
    // fixture's chapter, which Start() is given further down.
    ASSERT_EQ(level().name, chapter = "level2");
    expect_the_beginning();

    event = "win_releasefrompressurechamber";
    // Seven moves carry the levers to stage 2. The reload must restore that state exactly, while
    // all the rest still looks like the beginning.
    move(7);
    const std::string played = entry().state;
    EXPECT_EQ(LeverRules::read(played).level, 2);
    reload();
    expect_the_beginning();
    EXPECT_EQ(entry().state, played);

    ASSERT_TRUE(player.solve(event));
    reload();
    EXPECT_EQ(level().room.GetCurrent(), "rm_ward");
    EXPECT_FALSE(closed("ward"));

    // Started this way the chapter must forget the solved puzzle, so the state equals that of new
    // rules. Skipping then has to lead to the ward just as solving does.
    player.app.Start(chapter, "2");
    player.settle();
    expect_the_beginning();
    EXPECT_EQ(entry().state, LeverRules{}.write());
    player.engine.messages.send(Event_ButtonSkip_Click{});
    player.settle();
    EXPECT_EQ(level().room.GetCurrent(), "rm_ward");
}

TEST_F(Wards, TheSearchGoesOnAfterALoadAndEndsWithTheFolder) {
    jump("get_roentgen", "rm_adjacentward");
    press("gzz_adjacentward_photos");
    // Pictures 3 and 1 are taken out of order, so that what is left is the middle one. The full
    // folder may not react before all three are found, and after the reload the hint must point at
    // picture 2.
    press("spr_photos_roentgen3"), press("spr_photos_roentgen1");
    EXPECT_FALSE(player.press("spr_photos_folder_full"));
    reload();
    EXPECT_FALSE(scene().find("spr_adjacentward_zz_photos_roentgen_3"));
    EXPECT_EQ(level().story.hints.at("get_roentgen").get_obj, "spr_photos_roentgen2");
    press("gzz_adjacentward_photos");
    EXPECT_EQ(scene()["txt_int_button_mini_ho_count"].text, "2/3");
    press("spr_photos_roentgen2");
    EXPECT_FALSE(scene()["txt_int_button_mini_ho_count"].visible);
    EXPECT_FALSE(scene()["obj_photos_mini_ho"].visible) << "the empty folder has become the full one";

    reload();
    press("gzz_adjacentward_photos"), press("spr_photos_folder_full");
    EXPECT_THAT(carried(), testing::Contains("inv_folder"));
    // The folder is carried but cannot be dragged onto anything.
    EXPECT_FALSE(scene()["inv_folder"].drag);
}

TEST_F(Wards, ADiscFollowsThePointerAcrossTheMiddleLine) {
    begin("photos_2", "rm_adjacentward");
    // Converts a point given relative to the centre of the discs into scene coordinates.
    const auto at = [&](float x, float y) { return scene().world(scene()["obj_photos_2_discs"])({x, y}); };
    // The path runs from 45 degrees on one side of the middle line to 45 degrees on the other, a
    // quarter turn or 1.571 radians. All points lie 110 to 113 from the centre, on the disc with
    // index 1, so the other two must stay at exactly 0. An angle that jumped by a whole turn at
    // the line would show here.
    ASSERT_TRUE(player.make({.object = "obj_photos_2_discs", .along = {at(80, 80), at(110, 0), at(80, -80)}}));
    EXPECT_THAT(DiscsRules::read(entry().state).angle, ElementsAre(0, testing::FloatNear(1.571f, .01f), 0));
}

TEST_F(Wards, ASliderGoesToTheMarkToWhichItIsDragged) {
    begin("vessels_2", "rm_adjacentward");
    // Marks lie 56 apart in the slider's local coordinates: mark 1 at y 85, mark 2 at 29, mark 3
    // at -27.
    const auto mark = [&](int at) {
        return scene().world(scene()["obj_vessels_2_clk_mg_parts"])({-90, 141 - 56 * static_cast<float>(at)});
    };
    for (const int to : {1, 3, 2}) {
        // The starting mark is read from the saved state each time, since the slider stands where
        // the last drag left it. The order 1, 3, 2 covers drags in both directions and across a
        // mark, and the other three sliders may not move.
        const int from = SlidersRules::read(entry().state).states[0];
        ASSERT_TRUE(player.make({.object = "obj_vessels_2_clk_mg_part_1", .along = {mark(from), mark(to)}}));
        player.settle();
        EXPECT_THAT(SlidersRules::read(entry().state).states, ElementsAre(to, 2, 3, 1));
    }
}

TEST_F(Wards, ACrystalThatIsKeptPressedTurnsOnUntilItStands) {
    begin("crystalsactivation", "rm_adjacentward");
    const auto turns = [&](int crystal) { return CrystalRules::read(entry().state).states[crystal - 1]; };
    // Crystals are numbered from 1 in the scene and from 0 in the rules.
    const auto press_for = [&](int crystal, double seconds) {
        const engine::Point at =
            scene().world(scene()["spr_crystalsactivation_item_" + std::to_string(crystal)])({0, 0});
        player.engine.pointer.press(at), player.pass(seconds);
        // The second after the release lets a turn that has begun come to its end before the state
        // is read.
        player.engine.pointer.release(at), player.pass(1);
    };
    // Five seconds are enough for crystal 1 to turn on until it stands, which is state 0, and it
    // must not go past that while still held.
    press_for(1, 5);
    EXPECT_EQ(turns(1), 0);
    press_for(3, .4);
    EXPECT_EQ(turns(3), 3) << "a slow press is still a single one";
    press_for(3, .4);
    EXPECT_EQ(turns(3), 4);
}

TEST_F(Wards, ACrystalIsHeardWheneverTheHandComesBackToIt) {
    begin("crystalsactivation", "rm_adjacentward");
    const char* crystal = "spr_crystalsactivation_item_3";
    const auto heard = [&](engine::Point at) {
        // The wait comes before the move, so that a sound from an earlier touch has ended and
        // cannot be taken for a new one.
        player.pass(2);
        player.engine.pointer.move(at), player.pass(.1);
        return player.engine.sounds.playing("level1/sfx/aud_mmg_menter1");
    };
    press(crystal);
    const engine::Point there = scene().world(scene()[crystal])({0, 0});
    // The pointer still rests on the crystal after the press, so moving it to the same point is no
    // new arrival. It must first go elsewhere, here to the top edge, before coming back sounds
    // again.
    EXPECT_FALSE(heard(there)) << "it has not left";
    EXPECT_FALSE(heard({512, 5}));
    EXPECT_TRUE(heard(there));
}

TEST_F(Wards, WhatIsSaidOfAFinishedThingGoesWhenThatIsTaken) {
    jump("clk_wire_3", "rm_ward");
    player.open_item("inv_wire");
    const auto& remark = level().interface.get<game::CaptionBar>();
    press("obj_deploy_inv_wire_clk_wire_3");
    EXPECT_EQ(remark.shown(), "bbt_deploy_inv_wire_picklock");
    press("spr_deploy_inv_wire_picklock");
    EXPECT_EQ(remark.shown(), "");
}

TEST_F(Wards, ThePendantsMarkIsDarkOnlyWhileItWaitsForItsKey) {
    jump("clk_zuduzevazspendant_1", "rm_adjacentward");
    // Lit before the pendant is pressed, dark from then until the flat key is taken, and lit again
    // afterwards.
    const auto lit = [&] { return scene()["spr_zuduzevazspendant_plus_light"].alpha > 0; };
    EXPECT_TRUE(lit());
    ASSERT_TRUE(player.act("clk_zuduzevazspendant_1"));
    EXPECT_FALSE(lit());
    ASSERT_TRUE(player.act("get_flatkey"));
    EXPECT_TRUE(lit());
}

TEST_F(Wards, ACrystalIsLedThroughBothGatesAndFindsItsOwnSocket) {
    jump("use_crystal1", "rm_adjacentward");
    // The item is dropped on the zone, then on the next zone inside it, and last on the socket.
    // The first two drops only open the way and leave the crystal in hand. The socket is the one
    // named after crystal 4, yet the event done must be that of crystal 1.
    for (const char* place : {"gzz_adjacentward_crystals", "gzz_crystals_crystals_2", "obj_crystals_2_use_crystal4"}) {
        ASSERT_TRUE(player.drag("inv_crystal1", place)) << place;
        player.settle(), player.pass(.5);
    }
    EXPECT_TRUE(player.done("use_crystal1"));
}

TEST_F(Wards, APressOnWhatLiesBeforeSomethingElseIsItsOwn) {
    jump("get_crystal4", "rm_ward");
    EXPECT_EQ(player.engine.pointer.hit({540, 520})->name, "gzz_ward_wheelchair") << "its casket, before the chamber";
    press("gzz_ward_adjacentdoor_lvl2");
    const engine::Point screwdriver = scene().world(scene()["spr_adjacentdoor_lvl2_screwdriver"])({0, 0});
    // Tried at the middle of the screwdriver and 50 to either side, as the crystal must win over
    // it across that whole width and not at one lucky point.
    for (const float aside : {-50.f, 0.f, 50.f})
        EXPECT_EQ(player.engine.pointer.hit({screwdriver.x + aside, screwdriver.y})->name,
                  "spr_adjacentdoor_lvl2_crystal4");
}

TEST_F(Wards, TheMachinesAreHeardInBothRoomsButNotInTheDarkLaboratory) {
    const auto humming = [&] { return player.engine.sounds.playing("level2/env/aud_engine_env"); };
    jump("see_adjacentward_1", "rm_adjacentward");
    EXPECT_TRUE(humming());
    press("grm_adjacentward_ward"), player.pass(1);
    EXPECT_TRUE(humming());
    // The scene is played only now, so the same room is checked once with the machines humming and
    // once without. The second of waiting before each later check lets the sound fade.
    ASSERT_TRUE(player.act("see_adjacentward_1"));
    player.pass(1);
    EXPECT_FALSE(humming());
}

TEST_F(Wards, NothingCanBePressedBetweenMaskAndDream) {
    jump("clk_mask_lvl2", "rm_adjacentward");
    press("gmg_adjacentward_crystalsactivation");
    ASSERT_TRUE(player.press("spr_crystalsactivation_mask_lvl2"));
    // Steps through at most ten seconds in tenths and demands the lock before each step, so even a
    // short gap between two animations is found. The last check tells a dream that came from a
    // loop that ran out.
    for (int tenths = 0; tenths < 100 && !player.done("see_adjacentward_falling_asleep"); ++tenths) {
        ASSERT_TRUE(locked()) << tenths;
        player.pass(.1);
    }
    EXPECT_TRUE(player.done("see_adjacentward_falling_asleep"));
}

TEST_F(Wards, ASaveBetweenMaskAndSleepStillLeadsIntoTheDreamForGood) {
    // The jump stands before the falling asleep, with the mask already put on, and the game must
    // go on into the dream by itself although the ward was the room asked for.
    jump("see_adjacentward_falling_asleep", "rm_adjacentward");
    EXPECT_EQ(level().room.GetCurrent(), "rm_mountainfoot");
    EXPECT_FALSE(locked());
    reload();
    // Both wards must stay closed after another load, as there is no way back from the dream.
    EXPECT_TRUE(closed("ward") && closed("adjacentward"));
    EXPECT_FALSE(closed("mountainfoot"));
    EXPECT_FALSE(scene().find("anm_adjacentward_immersion_dream")) << "it would cover the room's picture on the map";
}

}  // namespace
