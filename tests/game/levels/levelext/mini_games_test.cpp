// The bonus chapter's mini-games on the screen.
#include "game/interface/int_dialog.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "tests/support/boards.hpp"

INSTANTIATE_TEST_SUITE_P(BonusVenues, MiniGame,
                         testing::Values(Case{"insidebox", "rm_porch", "levelext"},
                                         Case{"inminingcamps", "rm_mine", "levelext"}));

namespace {

// The helpers build their object names from name, so they serve both the battle in the story and
// its replay, for which a test sets name to spirit_scr.
struct BonusVenues : Boards {
    void SetUp() override { chapter = "levelext"; }
    std::size_t balls() { return scene()["obj_" + name + "_ballshub"].children.size(); }
    char stages_won() { return entry().state.front(); }
    // Steps frame by frame until the sign for a lost chain begins to show. The limit of 99 seconds
    // ends the loop for a chain that is never lost, and the caller's range then fails.
    double seconds_until_lost(double frame) {
        double seconds = 0;
        for (; seconds < 99 && scene()["anm_" + name + "_wrong"].alpha == 0; seconds += frame)
            player.engine.step(frame);
        return seconds;
    }
};

TEST_F(BonusVenues, TheOpenBoxKeepsItsScrewdriverUntilItIsTaken) {
    begin("insidebox", "rm_porch");
    EXPECT_FALSE(player.press("spr_insidebox_screwdriver_lvl4"));
    ASSERT_TRUE(player.solve(event));
    leave();
    EXPECT_FALSE(scene().find("spr_porch_well_cup_mmg"));
    reload();
    enter();
    EXPECT_FALSE(player.press("spr_insidebox_eclipse_1"));
    press("spr_insidebox_screwdriver_lvl4");
    EXPECT_EQ(level().room.GetCurrent(), "rm_porch");
}

TEST_F(BonusVenues, TheGalleriesLeadOnToTheWaterfall) {
    begin("inminingcamps", "rm_mine");
    EXPECT_FALSE(player.press("obj_inminingcamps_arrow_1"));
    ASSERT_TRUE(player.solve(event));
    EXPECT_EQ(level().room.GetCurrent(), "rm_waterfall");
}

TEST_F(BonusVenues, AStageOfTheBattleThatIsWonIsNeverLost) {
    begin("spirit", "rm_depths");
    // Up to 300 rounds of .3 seconds give the battle 90 seconds to win its first stage. A round
    // without a move to offer just lets time pass.
    for (int i = 0; i < 300 && stages_won() == '0'; ++i) {
        if (const auto shot = board().next_move()) player.make(*shot);
        player.pass(.3);
    }
    ASSERT_EQ(stages_won(), '1');
    // The rules alone need 1670 ticks of .033 seconds, about 55.1 seconds, so the screen has to
    // keep the same pace.
    EXPECT_NEAR(seconds_until_lost(.03), 55.3, .5);
    level().items.Lock(false);
    board().Skip();  // not heard while the spirit strikes
    player.pass(4);
    board().Reset();
    player.settle();
    EXPECT_EQ(balls(), 1);

    leave();
    // Longer than the 55 seconds in which a whole chain rolls to its end, so a battle that went on
    // unseen would be lost by now.
    player.pass(60);
    EXPECT_FALSE(locked()) << "the chain has rolled on";
    reload();
    enter();
    EXPECT_EQ(stages_won(), '1');
    EXPECT_FALSE(player.done(event));
    board().Skip();
    player.pass(1.1);
    EXPECT_TRUE(player.done(event));
}

TEST_F(BonusVenues, NoShotIsAimedWhereTheBattleIsReset) {
    begin("spirit", "rm_depths");
    // If the area that takes shots reached under a button, a press there could fire a ball as
    // well.
    for (const char* button : {"obj_int_button_reset", "obj_int_button_info"})
        EXPECT_FALSE(player.engine.pointer.overlap(scene()["obj_spirit_back"], scene()[button])) << button;
}

TEST_F(BonusVenues, TheChainWaitsWhileItsRulesAreRead) {
    begin("spirit", "rm_depths");
    player.pass(3);
    const std::size_t before = balls();
    level().service<game::MiniGames>().ButtonInfo_Click();
    // Ten seconds are about 303 ticks, enough for nine more balls if the chain did not wait.
    player.pass(10);
    EXPECT_EQ(balls(), before);
    level().interface.get<game::MessageDialog>().Hide();
    player.pass(3);
    EXPECT_GT(balls(), before);
}

TEST_F(BonusVenues, AShotOutlastsItsChainAndMayJoinTheNext) {
    begin("spirit", "rm_depths");
    const engine::Point well = scene().world(scene()["deco_spirit_well"])({0, 0});
    player.make({.object = "obj_spirit_back", .along = {well}});
    board().Reset();
    player.pass(.9);
    // One ball is the new chain's own and the other is the shot fired before the reset. At .9
    // seconds, about 27 ticks, the chain has not yet reached the 33 it needs to add a second ball
    // by itself.
    EXPECT_EQ(balls(), 2);
    EXPECT_FALSE(scene().find("spr_spirit_flying_ball"));
}

TEST_F(BonusVenues, TheReplayedChainRollsTwiceAsFastOnAnyScreen) {
    name = "spirit_scr";
    for (const double frame : {1 / 30., 1 / 60., 1 / 144.}) {
        game::replay(player.app, "mg_spirit_scr");
        player.engine.step(0);
        player.settle();
        // Half of the 55.3 seconds that the battle in the story takes, whatever the length of a
        // frame.
        EXPECT_NEAR(seconds_until_lost(frame), 27.7, .3) << frame;
    }
}

TEST_F(BonusVenues, ABattleThatIsLeftByTheMenuLeavesDragAssistanceOn) {
    // Goes through all the calls and keeps the latest request, because only the last one decides
    // whether the assistance is on now. It is read anew at each use.
    const auto last_asked = [&] {
        std::string last;
        for (const game::Platform::Call& call : player.app.platform.calls())
            if (call.request == game::Platform::DragAssistance) last = call.what;
        return last;
    };
    game::replay(player.app, "mg_spirit_scr");
    player.engine.step(0);
    player.settle();
    EXPECT_EQ(last_asked(), "off");
    press("obj_int_button_menu");
    player.settle();
    ASSERT_EQ(player.app.level->name, "menu");
    EXPECT_EQ(last_asked(), "on");
}

}  // namespace
