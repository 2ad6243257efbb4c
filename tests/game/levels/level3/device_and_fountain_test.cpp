// The third chapter from the broken room on: the fountain, the device, and the end of the story.
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/level3/inv_device/gem_rules.hpp"
#include "game/levels/level3/rm_invertedroom/fountain_rules.hpp"
#include "tests/support/boards.hpp"

using game::FountainRules;
using game::GemRules;
using testing::ElementsAre;

// Checks two puzzles of the third chapter first as plain rules, then on the running game. The rule
// tests play moves straight on a rules object and compare its state or its written text. The scene
// tests jump to a point in the story, let the player act and read the scene, the bag and the
// record. In these, time has to pass between a move and what follows from it, so the checks depend
// on when the player settles, passes time or reloads.
INSTANTIATE_TEST_SUITE_P(Device, MiniGame, testing::Values(Case{"zuduzevazsdevice", "rm_parkentrance", "level3"}));

TEST(GemRules, TurnClockwiseAndAreSolvedInSixTurns) {
    GemRules rules{GemRules::goal};
    rules.turn(0);
    EXPECT_THAT(rules.gems, ElementsAre(4, 1, 3, 2, 5, 6));

    rules = {};
    // The loop ends when best_turn() has no answer left, and each circle is noted in the same step
    // that turns it.
    std::vector<int> way;
    while (const auto circle = rules.best_turn()) rules.turn(way.emplace_back(*circle));
    EXPECT_THAT(way, ElementsAre(0, 1, 0, 0, 1, 2));
    EXPECT_TRUE(rules.solved());

    EXPECT_THAT(GemRules::read("1 2 3 5 6 4").gems, ElementsAre(1, 2, 3, 5, 6, 4));
    // The second text has every number once and is still refused: it is a single swap away from 1
    // 2 3 4 5 6, and cycles of three, such as 1 2 3 5 6 4 above, never add up to one swap.
    for (const char* nonsense : {"1 1 3 4 5 6", "2 1 3 4 5 6", "1 2 3", "0 1 2 3 4 5"})
        EXPECT_EQ(GemRules::read(nonsense), GemRules{}) << nonsense;
}

TEST(FountainRules, TakeOnlyWhatIsAskedForAndEachThingOnce) {
    FountainRules rules;
    EXPECT_FALSE(rules.find(1, 1));
    EXPECT_TRUE(rules.find(0, 2));
    EXPECT_FALSE(rules.find(0, 2));
    EXPECT_EQ(rules.wanted(), 1);
    EXPECT_EQ(FountainRules::read(rules.write()), rules);
    EXPECT_TRUE(rules.find(0, 1));
    // With 2 found before, finding 1 completes the pair, so the first number goes on to 1 and the
    // second starts again at 0.
    EXPECT_EQ(rules, (FountainRules{1, 0}));
    for (const char* nonsense : {"6 0", "1 3", "boat"}) EXPECT_EQ(FountainRules::read(nonsense), FountainRules{});
}

namespace {

struct DeviceAndFountain : Boards {
    void SetUp() override { chapter = "level3"; }
    bool carries(const char* item) { return level().interface.get<game::Inventory>().has(item); }
    void walk(const std::string& room) {
        level().room.GotoRoom(room);
        player.settle();
    }
};

TEST_F(DeviceAndFountain, TheFountainIsResumedAndGivesItsShipEvenIfTheGameIsLeftAtTheDialog) {
    begin("fountain_lvl3", "rm_invertedroom");
    press("spr_fountain_lvl3_dusk_1");
    move(3);
    player.save();
    reload();
    enter();
    EXPECT_FALSE(scene().find("spr_fountain_lvl3_dusk_1"));
    EXPECT_EQ(scene()["spr_fountain_lvl3_panel_picture"].picture, scene()["spr_fountain_lvl3_dusk_2"].picture);
    EXPECT_EQ(scene()["txt_fountain_lvl3_panel_ho_count"].text, "1/2");

    move(6);
    // The last move is made by itself so that the counter can be read before time passes and the
    // dialog comes up.
    ASSERT_TRUE(player.make(*board().next_move()));
    EXPECT_EQ(scene()["txt_fountain_lvl3_panel_ho_count"].text, "2/2");
    player.pass(2);
    EXPECT_TRUE(level().interface.get<game::CompletionDialog>().shown());
    EXPECT_FALSE(carries("inv_ship"));
    // The dialog is still open and the ship not yet in the bag, so the ship must come from what
    // the record holds when the game is loaded again.
    reload();
    EXPECT_TRUE(carries("inv_ship"));
    EXPECT_EQ(scene()["spr_ship_plus_light"].alpha, 1);
    EXPECT_FALSE(scene().find("gzz_invertedroom_fountain_lvl3"));
}

TEST_F(DeviceAndFountain, ThePapersWhirlUpAtTheSecondVisit) {
    jump("opn_breakup", "rm_breakup");
    player.pass(4);
    EXPECT_TRUE(player.done("opn_breakup"));
    EXPECT_FALSE(locked());
    EXPECT_FALSE(scene().find("anm_breakup_bottles"));
    EXPECT_FALSE(player.done("see_breakup_papers2"));
    // The second whirl belongs to entering the room, so the room has to be left and entered once
    // more.
    walk("rm_adjacentward2"), walk("rm_breakup");
    player.pass(4);
    EXPECT_TRUE(player.done("see_breakup_papers2"));
}

TEST_F(DeviceAndFountain, TheDeviceInvitesOnlyWhenAllThreeGemsAreThere) {
    // The jump stops just before the event, which leaves the third gem still to be taken.
    jump("get_gem3", "rm_parkentrance");
    EXPECT_EQ(scene()["spr_zuduzevazsdevice_plus_light"].alpha, 0);
    ASSERT_TRUE(player.act("get_gem3"));
    EXPECT_EQ(scene()["spr_zuduzevazsdevice_plus_light"].alpha, 1);
}

TEST_F(DeviceAndFountain, TwinsMayBeDroppedOnEachOthersHollow) {
    struct Twin {
        const char *event, *room, *gate, *item, *others_hollow;
    };
    for (const Twin& twin : {Twin{"use_bearpaw2", "rm_invertedroom", "gzz_invertedroom_stairs_lvl3", "inv_bearpaw2",
                                  "obj_stairs_lvl3_use_bearpaw1"},
                             Twin{"use_racerfigurine1", "rm_parkentrance", "gzz_parkentrance_car", "inv_racerfigurine1",
                                  "obj_car_use_racerfigurine2"}}) {
        jump(twin.event, twin.room);
        press(twin.gate);
        ASSERT_TRUE(player.drag(twin.item, twin.others_hollow));
        player.settle();
        // The event that counts is that of the item in hand, not that of the hollow it was dropped
        // on.
        EXPECT_TRUE(player.done(twin.event)) << twin.event;
    }
}

TEST_F(DeviceAndFountain, TheLastWinLeadsThroughTheFilmAndTheCreditsToTheMenu) {
    jump("see_outro_3", "rm_creepycarousel");
    player.pass(40);
    EXPECT_EQ(level().room.GetCurrent(), "rm_credits");
    // The win is on record while the credits are still showing, before anything is pressed there.
    EXPECT_TRUE(player.app.record.progress["std"].common.gamewin);
    press("obj_credits_btn_quit");
    EXPECT_EQ(level().name, "menu");
}

}  // namespace
