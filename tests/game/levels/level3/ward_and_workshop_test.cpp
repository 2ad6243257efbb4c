// The third chapter's beginning, and the three puzzles of its ward and workshop.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/level3/rm_adjacentward2/chips_rules.hpp"
#include "game/levels/level3/rm_adjacentward2/gears_rules.hpp"
#include "tests/support/boards.hpp"

using game::ChipRules;
using game::GearRules;
using testing::ElementsAre;

// Follows the third chapter from its opening film through the ward and the workshop. Two puzzles
// are first played as plain rules; the other tests jump to just before an event, act, and then
// read the caption, the bag, the record or the scene. Many of them try what a straight play does
// not do, such as a wrong die, a missed drop or a close-up that is shut too early. What they check
// is that nothing is lost, nothing is done twice and the game says what it wants.
INSTANTIATE_TEST_SUITE_P(WardAndWorkshop, MiniGame,
                         testing::Values(Case{"bentwalkincloset", "rm_adjacentward2", "level3"},
                                         Case{"openwindow_2", "rm_adjacentward2", "level3", 2},
                                         Case{"repairparts", "rm_workshoproom", "level3"}));

TEST(ChipRules, SlideOnlyAlongAGrooveAndAreSolvedInSevenMoves) {
    ChipRules rules;
    EXPECT_FALSE(rules.slide(4)) << "the empty node";
    // The board starts as 3 1 4 2 0, with 0 for the empty node. Chip 2 slides from node 3 to node
    // 4 and leaves node 3 empty, which no groove joins to node 0.
    EXPECT_TRUE(rules.slide(3));
    EXPECT_FALSE(rules.slide(0)) << "its neighbours are taken";
    EXPECT_THAT(rules.states, ElementsAre(3, 1, 4, 0, 2));

    rules = {};
    std::vector<int> way;
    while (const auto node = rules.best_slide()) rules.slide(way.emplace_back(*node));
    // Each number is the node whose chip slides into the gap: 3 1 4 2 0, 0 1 4 2 3, 1 0 4 2 3, 1 3
    // 4 2 0, 1 3 4 0 2, 1 3 0 4 2, 1 0 3 4 2 and at last 1 2 3 4 0.
    EXPECT_THAT(way, ElementsAre(0, 1, 4, 3, 2, 1, 4));
    EXPECT_TRUE(rules.solved());
    // A chip that is there twice, a node too few, and no empty node, without which nothing could
    // slide.
    for (const char* nonsense : {"1 1 2 3 0", "1 2 3 4", "1 2 3 4 5"})
        EXPECT_EQ(ChipRules::read(nonsense), ChipRules{});
}

TEST(GearRules, TheDrivePassesThroughGearsThatMesh) {
    // The gears need not touch exactly: for a distance of 100, both 95 and 105 still mesh.
    for (const auto& [distance, meshes] : {std::pair{94.f, false}, {95.f, true}, {105.f, true}, {106.f, false}})
        EXPECT_EQ(GearRules::mesh(distance, 100), meshes) << distance;

    GearRules rules;
    // 0 is a gear that stands still, and the sign is the way it turns. The last one turns even
    // while it drives no other.
    EXPECT_THAT(rules.directions(), ElementsAre(0, 0, 0, 0, 0, -1));
    EXPECT_FALSE(rules.put(0, 3)) << "taken";
    EXPECT_FALSE(rules.put(3, 1)) << "fixed";
    // The point is near two pegs, and the first in order is chosen. The peg that the gear already
    // sits on does not count, as the next line shows.
    EXPECT_EQ(rules.place_under(2, {124, 60}), 2) << "the first of two";
    EXPECT_EQ(rules.place_under(2, GearRules::pegs[0]), std::nullopt) << "its own";
    // The order matters: peg 3 was taken at the start and has to be cleared before gear 2 can go
    // there.
    ASSERT_TRUE(rules.put(1, 6) && rules.put(0, 2) && rules.put(2, 3));
    // Neighbours that mesh turn opposite ways, so the signs alternate along the whole chain.
    EXPECT_THAT(rules.directions(), ElementsAre(1, -1, 1, -1, 1, -1));
    EXPECT_EQ(GearRules::read(rules.write()), rules);
    ASSERT_TRUE(rules.put(2, 0));
    // With gear 2 off peg 3 the first three stand still, while the other three go on turning.
    EXPECT_THAT(rules.directions(), ElementsAre(0, 0, 0, -1, 1, -1)) << "the chain is broken";
    // Two gears on one peg, a peg that is not there, and a last number that is out of range.
    for (const char* nonsense : {"1 1 2 1", "1 2 9 1", "1 2 3 4"}) EXPECT_EQ(GearRules::read(nonsense), GearRules{});
}

TEST(GearRules, OnlyTheArrangementOfTheGuideWins) {
    std::vector<std::array<int, GearRules::gears>> winning;
    // The digits of i are the pegs of the three gears, so 263 becomes "2 6 3 1". A triple that
    // cannot be is read as the starting board, which is not solved and so adds nothing to the
    // list.
    for (int i = 0; i < 1000; ++i)
        if (const auto rules = GearRules::read(std::to_string(i / 100) + " " + std::to_string(i / 10 % 10) + " " +
                                               std::to_string(i % 10) + " 1");
            rules.solved())
            winning.push_back(rules.place_of);
    EXPECT_THAT(winning, ElementsAre(GearRules::goal));
}

namespace {
struct ThirdChapter : Boards {
    void SetUp() override { chapter = "level3"; }
    std::vector<std::string> carried() { return level().interface.get<game::Inventory>().items(); }
};
}  // namespace

TEST_F(ThirdChapter, BeginsWithItsFilmAndTwoItemsAlsoWhenThatIsBrokenOff) {
    // The second round enters the chapter again while the film of the first is still running. The
    // bag must then hold the two items once, not twice.
    for (const bool anew : {true, false}) {
        anew ? player.app.Start(chapter, "3") : player.app.LevelSwitch(chapter);
        player.pass(4);
        // The items are in the bag before the film's event is done; meanwhile the menu button
        // takes no input and the room is black.
        EXPECT_FALSE(player.done("see_intro_3"));
        EXPECT_FALSE(scene().takes_input(scene()["int_button_menu"]));
        EXPECT_EQ(scene()["rm_adjacentward2"].red, 0);
        EXPECT_THAT(carried(), ElementsAre("inv_corkscrew_lvl3", "inv_janesring"));
    }
    // Letting the film run out gives back the button and the light, and sets the first task.
    player.settle();
    EXPECT_TRUE(scene().takes_input(scene()["int_button_menu"]));
    EXPECT_EQ(scene()["rm_adjacentward2"].red, 1);
    EXPECT_EQ(level().progress.common().task_current, "lvl3_1_after_intro");
    EXPECT_EQ(level().service<game::Hints>().next_event(), "dlg_adjacentward2_doctor_2") << "not the toys";
}

// Both chapters keep their events in one record, so a name that they shared would be done from the start.
TEST_F(ThirdChapter, FollowsTheSecondWithNothingOfItsOwnDone) {
    player.app.developer_keys["F11"] = {"level1", "see_outro_1", "rm_hotelroom"};
    player.app.Start("level1", "11");
    player.settle();
    // jump() goes by this field, so it has to name the second chapter before the jump to that
    // chapter's end.
    chapter = "level2";
    jump("see_outro_2", "rm_top");
    player.settle();
    // The change of chapter comes from the second one's ending and not from a call here. What
    // follows reads the level that is now open, so there is no point in going on if it is another.
    ASSERT_EQ(level().name, "level3");
    EXPECT_EQ(level().room.GetCurrent(), "rm_adjacentward2");
    EXPECT_THAT(carried(), ElementsAre("inv_corkscrew_lvl3", "inv_janesring"));
    std::vector<std::string> done;
    for (const game::story::Walk& walk : level().chapter->walkthrough())
        if (player.done(walk.event.text)) done.emplace_back(walk.event);
    // These three belong to the opening itself. Any further name would be an event that an earlier
    // chapter had already put on record.
    EXPECT_THAT(done, ElementsAre("beg_level3", "opn_adjacentward2", "see_intro_3"));
}

TEST_F(ThirdChapter, TheCordOfTheChainsawSaysWhatIsMissing) {
    // Each jump stops before the named event, so in the first round the chain is still missing and
    // in the second the fuel.
    for (const auto& [before, remark] : {std::pair{"use_chain", "_3"}, {"use_gasoil", "_2"}}) {
        jump(before, "rm_adjacentward2");
        ASSERT_TRUE(player.open_item("inv_chainsawbase"));
        // The frame is noted before the pull, to show afterwards that a saw that cannot run yet
        // does not move.
        const auto untouched = scene()["anm_deploy_inv_chainsawbase_opencap"].frame;
        press("obj_deploy_inv_chainsawbase_clk_chainsaw_hh");
        EXPECT_EQ(level().interface.get<game::CaptionBar>().shown(),
                  "bbt_deploy_inv_chainsawbase_clk_start" + std::string(remark));
        EXPECT_EQ(scene()["anm_deploy_inv_chainsawbase_opencap"].frame, untouched);
        EXPECT_EQ(scene()["anm_deploy_inv_chainsawbase_opencap"].alpha, 1);
        // A refused pull must not leave the game locked either.
        EXPECT_FALSE(player.done("clk_chainsaw") || locked());
    }
}

// Though something else has to be done first.
TEST_F(ThirdChapter, WhatBlocksTheWaySaysWhatItWants) {
    // clang-format off
    const Try tries[] = {
        {"use_corkscrew_lvl3", "rm_adjacentward2", "gzz_adjacentward2_obstructedpassage", "", "anm_obstructedpassage_chainsaw_hh", "bbt_obstructedpassage_use_chainsaw"},
        {"get_turningknob1", "rm_adjacentward2", "gzz_adjacentward2_keyhole", "", "anm_keyhole_hh", "bbt_keyhole_brush"},
        {"get_chainsawbase", "rm_adjacentward2", "gzz_adjacentward2_hole_lvl3", "inv_chain", "spr_hole_lvl3_chainsawbase", "bbt_hole_lvl3_chain_early"},
        {"use_cane_lvl3", "rm_adjacentward2", "", "inv_chain", "gzz_adjacentward2_hole_lvl3", "bbt_hole_lvl3_chain"},
        {"clk_bag_lvl3", "rm_adjacentward2", "gzz_adjacentward2_hole_lvl3", "", "anm_hole_lvl3_hook", "bbt_hole_lvl3_cane"},
        {"see_workshoproom_opn", "rm_workshoproom", "", "", "obj_workshoproom_covered_bed", "bbt_workshoproom_covered"},
        {"get_ring_lvl3", "rm_workshoproom", "gzz_workshoproom_storage", "", "anm_storage_hh_twist", "bbt_storage_resin"},
        {"use_food", "rm_workshoproom", "gzz_workshoproom_bed_lvl3", "", "anm_bed_lvl3_lever_hh", "bbt_bed_lvl3_cat"},
        {"use_gunwithblanks", "rm_breakup", "gzz_breakup_portal", "", "vid_portal_fire_blur", "bbt_portal_use_fireextinguisher"},
        {"use_drumsticks", "rm_parkentrance", "gzz_parkentrance_clown", "", "anm_clown_hh_door", "bbt_clown_gear"},
        {"use_shovel", "rm_parkentrance", "", "", "obj_parkentrance_use_shovel", "bbt_parkentrance_use_shovel"},
        {"use_shovel", "rm_parkentrance", "", "", "spr_parkentrance_grid", "bbt_parkentrance_grid"},
        {"use_shovel", "rm_parkentrance", "", "inv_shovel", "obj_parkentrance_use_golfclub", "bbt_parkentrance_shovel"},
        {"get_button_lvl3", "rm_creepycarousel", "gzz_creepycarousel_riflerange", "", "anm_riflerange_hh_door_lock", "bbt_riflerange_button"},
    };
    // clang-format on
    for (const Try& one : tries) expect_remark(one);
}

TEST_F(ThirdChapter, TheDieCutterLiesOverThePipeBehindIt) {
    jump("use_resin", "rm_workshoproom");
    std::vector<std::string> order = player.walkthrough();
    // Without this step the play goes on up to use_blank while the pipe still wants its resin.
    // That brings about the moment when the cutter lies over a place that is still open for an
    // item.
    std::erase(order, "use_resin");
    player.play(order, [](const std::string& event) { return event != "use_blank"; });
    // The resin is let go over the pipe, but the cutter in front of it gets the drop and gives its
    // own remark.
    ASSERT_TRUE(player.done("use_blank") && player.drop_over("inv_resin", "obj_repairparts_use_resin"));
    player.settle();
    EXPECT_EQ(level().interface.get<game::CaptionBar>().shown(), "bbt_repairparts_cutter");
}

TEST_F(ThirdChapter, WhatIsFinishedInItsCloseUpSaysThatItCanBeTaken) {
    for (const auto& [event, remark] : {std::pair{"use_canepart", "canehandle_whole"},
                                        {"clk_chainsaw", "chainsawbase_runs"},
                                        {"clk_gun_4", "gun_loaded"},
                                        {"use_fireextinguisherpart", "oldfireextinguisher_whole"},
                                        {"win_zuduzevazsdevice", "zuduzevazsdevice_whole"}}) {
        jump(event, "rm_adjacentward2");
        // The jump leaves the finishing step undone, so the remark belongs to that step and is not
        // left over from an earlier one.
        ASSERT_TRUE(player.act(event)) << event;
        EXPECT_EQ(level().interface.get<game::CaptionBar>().shown(), "bbt_deploy_inv_" + std::string(remark));
    }
}

TEST_F(ThirdChapter, AWrongDieCutsNothingAndASkipPutsTheNoteAway) {
    begin("repairparts", "rm_workshoproom");
    for (const char* button : {"left", "right", "check"}) press("obj_repairparts_clk_" + std::string(button));
    // The presses leave the board at 2, and the check there is refused: the event stays undone and
    // the cutter goes up again.
    EXPECT_EQ(entry().state, "2");
    EXPECT_FALSE(player.done(event));
    EXPECT_EQ(scene()["spr_repairparts_cutter_mmg"].y, -205) << "open again";

    press("spr_repairparts_note");
    ASSERT_TRUE(level().notes.open());
    // Sent as a message, just as the skip button reports its click, while the note is still open
    // in front of the board.
    player.engine.messages.send(game::Event_ButtonSkip_Click{});
    player.settle();
    EXPECT_FALSE(level().notes.open());
    EXPECT_EQ(scene()["spr_repairparts_note_big"].alpha, 0);
    // That the head can be taken shows that the skip solved the puzzle as well as closing the
    // note.
    EXPECT_TRUE(player.act("get_gargoylehead"));
}

TEST_F(ThirdChapter, AGearThatIsDroppedBesideThePegsGoesBack) {
    begin("openwindow_2", "rm_adjacentward2");
    const std::string before = entry().state;
    // The drag needs points on the screen, while the gears are placed by the coordinates of their
    // parent object. This turns the one into the other.
    const auto on_screen = scene().world(scene()["obj_openwindow_2_gears"]);
    ASSERT_TRUE(
        player.make({.object = "spr_openwindow_gear_1", .along = {on_screen({-190, -60}), on_screen({-230, -170})}}));
    EXPECT_EQ(entry().state, before);
    // The gear is back at the x it was picked up from, and the saved state has not changed.
    EXPECT_EQ(scene()["spr_openwindow_gear_1"].x, -190);
}

TEST_F(ThirdChapter, ANoteWaitsForItsTurnHoweverOftenItsZoneAndRoomClose) {
    jump("use_gargoylehead", "rm_breakup");
    press("gzz_breakup_brokenwardrobe");
    // The close-up is shut and the room left before the photo's turn has come; neither may make it
    // ready to press.
    level().subroom.CloseSubRoom();
    player.settle();
    level().room.GotoRoom("rm_adjacentward2");
    player.settle();
    EXPECT_FALSE(scene()["spr_brokenwardrobe_photo"].input) << "it lies in the closed bag";

    ASSERT_TRUE(player.act("use_gargoylehead"));
    press("spr_brokenwardrobe_photo");
    ASSERT_TRUE(level().notes.open());
    // Shutting the close-up has to put away the open note too. Otherwise the large photo would
    // stay in view over the room.
    level().subroom.CloseSubRoom();
    player.settle();
    EXPECT_FALSE(level().notes.open());
    // The small photo and the large one change places, so both are checked: the small one is back
    // and the large one gone.
    EXPECT_EQ(scene()["spr_brokenwardrobe_photo"].alpha, 1);
    EXPECT_EQ(scene()["spr_brokenwardrobe_photo_big"].alpha, 0);
}
