// The bonus chapter from the bedroom to its end: three puzzles, and what a straight play does not come upon.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/levelext/rm_waterfall/lianas_rules.hpp"
#include "game/shared/audio.hpp"
#include "tests/support/boards.hpp"

using game::LianasRules;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

// Plays the bonus chapter out of the usual order. The liana puzzle is first tested as plain rules,
// with its cells, its turnstiles and its saved text. The other tests jump to a place in the story
// and do what a straight play would not: press wrong buttons, drag too early or too short, shut a
// close-up in between or reload. Then they compare captions, sounds, sprites and the record.
INSTANTIATE_TEST_SUITE_P(HouseAndMine, MiniGame,
                         testing::Values(Case{"deskatwall", "rm_johnstudy", "levelext"},
                                         Case{"lianas", "rm_waterfall", "levelext"}));

TEST(LianasRules, FirstMovesTurnTheTurnstilesOrAreRefused) {
    using Turns = std::optional<LianasRules::Turns>;
    // Cells count from 0 by rows of five, and a slide is its cell with a step in rows and one in
    // columns: {3, 1, 0} goes from 3 down to 8. The answer has a turn for each turnstile, +1
    // counter-clockwise and -1 clockwise.
    const std::tuple<const char*, LianasRules::Slide, Turns> cases[] = {
        {"past no arm", {5, 0, 1}, Turns{{0, 0, 0, 0}}},
        {"out of the arms, counter-clockwise", {3, 0, -1}, Turns{{0, 1, 0, 0}}},
        {"out of the arms, clockwise", {3, 1, 0}, Turns{{0, -1, 0, 0}}},
        {"into the arms", {12, 0, -1}, Turns{{0, 0, -1, 0}}},
        {"the arms would sweep a block", {1, 0, 1}, {}},
        {"onto a block", {7, 1, 0}, {}},
        {"into a corner", {5, -1, 0}, {}},
        {"off the board", {5, 0, -1}, {}},
        {"from an empty cell", {6, -1, 0}, {}},
    };
    for (const auto& [what, slide, turns] : cases) {
        LianasRules rules;
        EXPECT_EQ(rules.slide(slide), turns) << what;
        // Four zeros are a move that turned nothing, while an empty answer is a refusal, which has
        // to leave the board as it was.
        EXPECT_EQ(rules == LianasRules{}, !turns) << what;
    }
    LianasRules rules;
    ASSERT_TRUE(rules.slide({3, 1, 0}));
    // The block from cell 3 now stands at 8, beside the way out at cell 9.
    EXPECT_FALSE(rules.slide({8, 0, 1})) << "only the key may leave";
}

TEST(LianasRules, TheGuidesSixMovesAreTheShortestWay) {
    LianasRules rules;
    // The block at 12 moves to 11, which lets the one at 7 go down to 12. The middle row is then
    // clear, and the key runs from 5 over 6, 7 and 8 to 9.
    for (const LianasRules::Slide slide :
         {LianasRules::Slide{12, 0, -1}, {5, 0, 1}, {7, 1, 0}, {6, 0, 1}, {7, 0, 1}, {8, 0, 1}})
        ASSERT_TRUE(rules.slide(slide)) << slide.from;
    EXPECT_TRUE(rules.solved());
    EXPECT_THAT(rules.barrier, ElementsAre(1, 1, 1, 4));
    EXPECT_EQ(LianasRules::read(rules.write()), rules);

    rules = {};
    int moves = 0;
    while (const auto slide = rules.best_slide()) rules.slide(*slide), ++moves;
    // The advice may not take a detour: it needs as few moves as the guide.
    EXPECT_EQ(moves, 6);
}

TEST(LianasRules, ASavedBoardThatCannotBeIsTheFirstOne) {
    // Fifteen cells and then four turnstiles. In turn: the key's 2 is there twice, a block stands
    // in the corner cell 0, the 7 has left cell 9, and the last turnstile has 5, which is beyond
    // its range.
    for (const char* state : {"0 2 1 4 0 2 1 5 1 7 0 1 6 1 0 2 2 2 2", "3 0 1 4 0 2 1 5 1 7 0 1 6 1 0 2 2 2 2",
                              "0 7 1 4 0 2 1 5 1 3 0 1 6 1 0 2 2 2 2", "0 1 3 4 0 2 1 5 1 7 0 1 6 1 0 2 2 2 5"})
        EXPECT_EQ(LianasRules::read(state), LianasRules{}) << state;
}

namespace {
struct HouseAndMine : Boards {
    void SetUp() override { chapter = "levelext"; }
    std::string caption() { return level().interface.get<game::CaptionBar>().shown(); }
    bool film_runs() { return player.engine.motion.playing("vid_spirit_outro_lvl4"); }
    // The object's own origin as a point on the screen, which is what a drag needs.
    engine::Point on_screen(const std::string& object) { return scene().world(scene()[object])({}); }
};
}  // namespace

TEST_F(HouseAndMine, TheSafeHoldsRightButtonsDownAndLetsGoAtAWrongOne) {
    begin("hint_lvl4", "rm_hotelroom_lvl4");
    // Presses the buttons and puts the safe into words: those held down, in rising order and not
    // in that of pressing, then the one asked for next. That is the last letter of the name of the
    // object that the hint now hangs on.
    const auto after = [&](std::initializer_list<int> buttons) {
        for (const int button : buttons) press("obj_bed_lvl4_button" + std::to_string(button));
        std::string down;
        for (const char button : std::string("123456789"))
            if (scene()[std::string("anm_bed_lvl4_press_") + button].frame > 0) down += button;
        return down + " then " + scene()["obj_bed_lvl4_hint"].parent->name.back();
    };
    EXPECT_EQ(announced(), "");
    EXPECT_EQ(after({1}), " then 5");
    // The second 5 is wrong, since 4 is due, and lets go of the first.
    EXPECT_EQ(after({5, 5}), " then 5");
    EXPECT_EQ(after({5, 4, 8}), "458 then 7");
    EXPECT_EQ(after({9}), " then 5");
    after({5, 4});
    reload();
    enter();
    // With no buttons given this just reads the safe, which after the reload still holds 4 and 5
    // down.
    EXPECT_EQ(after({}), "45 then 8");
    press("obj_bed_lvl4_button8"), press("obj_bed_lvl4_button7");
    EXPECT_TRUE(player.done(event));
}

TEST_F(HouseAndMine, ThePotionTakesOnlyTheNextIngredientAndIsSeenFromTheRoom) {
    begin("deskatwall", "rm_johnstudy");
    const engine::Point home = on_screen("spr_deskatwall_grace");
    // Two drags that must come to nothing: the right ingredient let go in the wrong place, then
    // the kettle taken to its place before its turn. The caption below is that of the second.
    player.make({.object = "spr_deskatwall_grace", .along = {home, {home.x, home.y - 300}}});
    player.make({.object = "spr_deskatwall_kettle",
                 .along = {on_screen("spr_deskatwall_kettle"), on_screen("obj_deskatwall_use_kettle")}});
    player.settle();
    EXPECT_EQ(entry().state, "0");
    EXPECT_EQ(caption(), "bbt_deskatwall_turn_ce");
    // A press alone does not use the ingredient; the remark says that it has to be dragged.
    press("spr_deskatwall_grace");
    EXPECT_EQ(caption(), "bbt_deskatwall_drag_ce");
    EXPECT_EQ(on_screen("spr_deskatwall_grace").y, home.y);

    move(4);
    leave();
    reload();
    // The room has its own small pictures of the table, which must follow the saved state even
    // though the close-up has not been opened since the reload.
    EXPECT_EQ(scene()["spr_johnstudy_zz_deskatwall_grace"].alpha, 0);
    EXPECT_EQ(scene()["spr_johnstudy_zz_deskatwall_tube2"].alpha, 1);
    enter();
    player.engine.messages.send(game::Event_ButtonReset_Click{});
    EXPECT_EQ(scene()["spr_deskatwall_green_crystal"].alpha, 1);
    // The reset is made inside the close-up but must reach the room's pictures as well.
    EXPECT_EQ(scene()["spr_johnstudy_zz_deskatwall_tube2"].alpha, 0);
}

TEST_F(HouseAndMine, TheLianasLockComesNearAndADragHasOneTry) {
    // Set by hand because the board opens by itself after the amulet's event instead of through
    // begin().
    name = "lianas", event = "win_lianas";
    jump("use_amuletfire", "rm_waterfall");
    ASSERT_TRUE(player.act("use_amuletfire"));
    EXPECT_EQ(announced(), name);
    // The lock is enlarged while it is played and returns to its own size once it is solved.
    EXPECT_FLOAT_EQ(scene()["obj_lianas_scale"].scale_x, 1.75f);

    const auto key_after = [&](std::initializer_list<engine::Point> offsets) {
        const engine::Point from = on_screen("spr_lianas_mmg_button_1");
        game::Move drag{.object = "spr_lianas_mmg_button_1", .along = {from}};
        // Each offset counts from where the drag began, not from the point before it.
        for (const engine::Point by : offsets) drag.along.push_back({from.x + by.x, from.y + by.y});
        player.make(drag);
        player.settle();
        // The key's cell is read from the saved state, so a move that was just drawn but not saved
        // would not count.
        const auto states = LianasRules::read(entry().state).states;
        return std::ranges::find(states, LianasRules::Key) - states.begin();
    };
    EXPECT_EQ(key_after({{45, 0}}), 5) << "too short";
    // Up from cell 5 is a corner. The later pull to the right would be allowed, but the drag has
    // had its try.
    EXPECT_EQ(key_after({{0, -60}, {90, 0}}), 5) << "refused, and that was its try";
    // At 60 each way the step across is taken, and the further pull to 200 does not add a second
    // cell.
    EXPECT_EQ(key_after({{60, 60}, {200, 0}}), 6) << "across wins over down, and it is one cell";

    ASSERT_TRUE(player.solve(event));
    EXPECT_FLOAT_EQ(scene()["obj_lianas_scale"].scale_x, 1);
    EXPECT_EQ(player.app.platform.calls().back(), (game::Platform::Call{game::Platform::DragAssistance, "on"}));
}

TEST_F(HouseAndMine, TheBirdIsNotHitAndTheClockHasNoRemarkLeftForACuckooThatIsHome) {
    jump("use_mop", "rm_hotelroom_lvl4");
    press("gzz_hotelroom_lvl4_chandelier");
    // The mop is let go where the whistle belongs. It is refused with a remark and stays in the
    // bag.
    ASSERT_TRUE(player.drag("inv_mop", "obj_chandelier_use_whistle"));
    player.settle();
    EXPECT_EQ(caption(), "bbt_chandelier_use_mop_wrongapply_ce");
    EXPECT_TRUE(level().interface.get<game::Inventory>().has("inv_mop"));

    for (const char* step : {"use_mop", "use_tonymonogram", "get_cockoo", "use_cockoo"})
        ASSERT_TRUE(player.act(step)) << step;
    // With the bird back in its clock the place takes no more presses, so no old remark can come
    // from it.
    EXPECT_FALSE(player.press("obj_clock_use_cockoo_2"));
}

TEST_F(HouseAndMine, ThePhotoIsANoteOnlyOnceTheLanternIsTaken) {
    jump("get_lever_lvl4", "rm_johnstudy");
    // Shutting and opening the close-up sets up its objects afresh, which shows what lasts beyond
    // the moment of the event.
    const auto reopen = [&] { press("obj_int_frame_subroom_button_zz_deskatwall"), press("gzz_johnstudy_deskatwall"); };
    const engine::Object& photo = scene()["spr_deskatwall_photo"];
    ASSERT_TRUE(player.act("get_lever_lvl4"));
    reopen();
    EXPECT_EQ(photo.alpha, 0) << "it has not been put there yet";
    for (const char* step : {"clk_deskatwall_photo_open", "clk_deskatwall_photo_close"}) ASSERT_TRUE(player.act(step));
    reopen();
    EXPECT_EQ(photo.alpha, 1);
    // The photo can be seen but not pressed as long as the lantern is still there to be taken.
    EXPECT_FALSE(photo.input);
    ASSERT_TRUE(player.act("get_lantern"));
    press(photo.name);
    EXPECT_EQ(caption(), "bbt_deskatwall_photo_ce");
}

TEST_F(HouseAndMine, TheSteamHissesInItsCloseUpUntilTheValveIsShut) {
    // Asks for the sounds anew at each call, since the list changes as the close-up opens and
    // shuts.
    const auto heard = [&] { return level().audio.GetAudio(game::Audio::Env); };
    const std::string steam = "levelext/env/aud_steam_env";
    jump("use_valve_lvl4", "rm_mine");
    press("gzz_mine_booty");
    EXPECT_THAT(heard(), Contains(steam));
    press("obj_int_frame_subroom_button_zz_booty");
    EXPECT_THAT(heard(), Not(Contains(steam)));
    ASSERT_TRUE(player.act("use_valve_lvl4"));
    EXPECT_THAT(heard(), Not(Contains(steam)));
    // Opening the close-up once more shows that the shut valve is remembered and the hiss does not
    // start again.
    press("obj_int_frame_subroom_button_zz_booty");
    press("gzz_mine_booty");
    EXPECT_THAT(heard(), Not(Contains(steam)));
}

TEST_F(HouseAndMine, TheStickIsNotLitForAHookThatHasNoRopeToHangOn) {
    jump("get_tonyamulet", "rm_depths");
    const auto lit_after = [&](const char* step) {
        EXPECT_TRUE(player.act(step)) << step;
        return scene()["spr_stick_plus_light"].alpha > 0;
    };
    EXPECT_FALSE(lit_after("get_stick"));
    EXPECT_FALSE(lit_after("get_hook_lvl4"));
    EXPECT_FALSE(lit_after("get_tonyamulet"));
    // The light needs the rope as well: the stick, the hook and the amulet together still leave it
    // dark.
    EXPECT_TRUE(lit_after("get_smallrope"));
}

TEST_F(HouseAndMine, TheGhostWaitsForTheAltarToCloseAndForAnItemToBePutAway) {
    jump("get_amuleteye", "rm_depths");
    ASSERT_TRUE(player.act("get_amuleteye"));
    ASSERT_TRUE(player.open_item("inv_tonyamulet"));
    // The open item holds the ghost back, and opening the empty name puts the item away, after
    // which the event can run.
    EXPECT_FALSE(player.done("see_depths_ghost"));
    ASSERT_TRUE(player.open_item(""));
    EXPECT_TRUE(player.done("see_depths_ghost"));
    EXPECT_TRUE(scene()["anm_depths_man"].visible);
}

TEST_F(HouseAndMine, AnEndingThatWasCutShortPlaysAtTheNextVisitAndWinsTheChapter) {
    jump("see_outro_lvl4", "rm_depths");
    ASSERT_TRUE(player.press("gmg_depths_spirit"));
    // Long enough for the film to be running but not for it to end, so the chapter is not yet won.
    player.pass(3);
    EXPECT_TRUE(film_runs());
    EXPECT_EQ(announced(), "");
    EXPECT_FALSE(player.app.record.progress["ext"].common.gamewin);
    player.pass(22);
    EXPECT_EQ(level().room.GetCurrent(), "rm_credits");
    // The bonus chapter has its own entry in the record, "ext", and its win is noted by the time
    // the credits are open.
    EXPECT_TRUE(player.app.record.progress["ext"].common.gamewin);
    EXPECT_THAT(level().audio.GetAudio(game::Audio::Mus), testing::IsEmpty()) << "the credits bring their own";
    EXPECT_THAT(level().audio.GetAudio(game::Audio::Env), Not(Contains("levelext/env/aud_depths_env")));
}
