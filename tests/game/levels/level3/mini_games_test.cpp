// The third chapter's mini-games on the screen.
#include "game/interface/int_inventory.hpp"
#include "tests/support/boards.hpp"

// Plays the fuel and wheel puzzles through the scene, with presses and drags as a player makes
// them. The saved state in entry() is the measure: it is noted before a step and compared after
// it, after a reload or after a reset. The wheel puzzle has four stages in a row, so its tests
// first skip to the stage they need.
INSTANTIATE_TEST_SUITE_P(Venues3, MiniGame,
                         testing::Values(Case{"insidebooth", "rm_parkentrance", "level3"},
                                         Case{"defueling", "rm_workshoproom", "level3"}));

namespace {

struct Venues3 : Boards {
    void SetUp() override { chapter = "level3"; }
    void skip() { board().Skip(), player.settle(); }
};

TEST_F(Venues3, TheFullCanWaitsToBeTaken) {
    begin("defueling", "rm_workshoproom");
    const std::string fresh = entry().state;
    press("spr_defueling_but_cir"), press("spr_defueling_but_swap");
    EXPECT_EQ(entry().state, fresh) << "no tile is chosen";
    // The can takes no press before the puzzle is solved.
    EXPECT_FALSE(player.press("spr_defueling_gasoil"));
    skip();
    reload();
    // After the reload the solved board no longer announces itself, and its buttons are dead; the
    // can is all that is left to press.
    EXPECT_EQ(announced(), "");
    EXPECT_FALSE(player.press("spr_defueling_item_1") || player.press("spr_defueling_but_top"));
    press("spr_defueling_gasoil");
    EXPECT_TRUE(level().interface.get<game::Inventory>().has("inv_gasoil"));
    EXPECT_EQ(level().room.GetCurrent(), "rm_workshoproom");
    EXPECT_FALSE(scene().find("gmg_workshoproom_defueling"));
}

TEST_F(Venues3, ThePanelsResetSkipAndRulesAreThoseOfItsOpenStage) {
    begin("wheelactivation", "rm_creepycarousel");
    for (const std::string stage : {"1", "2", "3", "4"}) {
        ASSERT_EQ(board().GetInfo(), stage);
        EXPECT_TRUE(player.engine.texts.has("ifo_wheelactivation_" + stage));
        // Noted anew for each stage, because a reset goes back to the start of the open stage and
        // not of the whole puzzle.
        const std::string fresh = entry().state;
        move(3);  // leaves a switch waiting, and the red button in its socket
        const std::string played = entry().state;
        EXPECT_NE(played, fresh);
        reload();
        EXPECT_EQ(entry().state, played);
        board().Reset();
        EXPECT_EQ(entry().state, fresh);
        move(1);
        // One move more and the stage is still open, so the skip that follows has a half-played
        // board to finish. Just the fourth skip completes the event.
        EXPECT_FALSE(player.done(event));
        skip();
    }
    EXPECT_TRUE(player.done(event));
}

TEST_F(Venues3, ASectorTakesThePressAtItsTipToo) {
    begin("wheelactivation", "rm_creepycarousel");
    const std::string fresh = entry().state;
    press("obj_wheelactivation_stage1_button_1"), press("obj_wheelactivation_stage1_button_2");
    EXPECT_NE(entry().state, fresh);
    // Two presses make one trade, and the same trade made twice cancels out. The fresh state
    // returns only if these objects stand for the same sectors as the two above.
    press("spr_wheelactivation_stage1_button_1"), press("spr_wheelactivation_stage1_button_2");
    EXPECT_EQ(entry().state, fresh);
}

TEST_F(Venues3, TheRedButtonGoesBackWhenItMissesItsSocket) {
    begin("wheelactivation", "rm_creepycarousel");
    // Two skips open the third stage, where the red button has to be put in first.
    skip(), skip();
    // A reference, so that red.x below is the place after the drag, while home keeps the place
    // before it.
    const engine::Object& red = scene()["spr_wheelactivation_stage2_button_red"];
    const engine::Point home{red.x, red.y};
    player.app.record.gamemode = game::Hardcore;  // there, too, a hand holds it
    int cursor = 0;
    // The cursor has to be caught during the drag, since make() returns when it is over.
    player.after_each_frame = [&] {
        if (player.engine.pointer.dragged()) cursor = player.engine.pointer.cursor;
    };
    player.make({.object = red.name, .along = {scene().world(red)({0, 0}), {500, 400}}});
    EXPECT_EQ(cursor, game::CURSOR_HAND);
    // The hook refers to a local variable and must not outlive its use here.
    player.after_each_frame = {};
    EXPECT_EQ(red.x, home.x);
    // The other buttons stay dead until the red one sits in its socket, which the next move sees
    // to.
    EXPECT_FALSE(player.press("spr_wheelactivation_stage3_button_1"));
    move(1);
    EXPECT_TRUE(player.press("spr_wheelactivation_stage3_button_1"));
}

}  // namespace
