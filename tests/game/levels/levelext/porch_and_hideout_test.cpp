// The beginning of the bonus chapter: the ways into it, Alice, the first-aid kit, and the two locks.
#include "engine/assets.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_effects.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/levels/common/key_tasks.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/levelext/rm_hideout/desk_rules.hpp"
#include "game/levels/levelext/rm_porch/balcony_rules.hpp"
#include "tests/support/boards.hpp"
#include "tests/support/make_player.hpp"

#include <fstream>

using game::BalconyRules;
using game::DeskRules;
using testing::ElementsAre;

INSTANTIATE_TEST_SUITE_P(PorchAndHideout, MiniGame,
                         testing::Values(Case{"balcony_2_lvl4", "rm_porch", "levelext", 1},
                                         Case{"desk_lvl4_2", "rm_hideout", "levelext"}));

TEST(BalconyRules, AnArrowTakesOtherRingsAlong) {
    // Each row starts from fresh rings, so the rows do not build on each other. Ring 0 shows how
    // far an arrow reaches: its two directions leave 0 3 0 and 2 1 2, which differ in all three
    // places, while either arrow of ring 2 leaves the middle ring at 2.
    const std::pair<BalconyRules::Arrow, BalconyRules::Steps> moves[] = {
        {{0, true}, {0, 3, 0}},  {{0, false}, {2, 1, 2}}, {{1, true}, {1, 1, 2}},
        {{1, false}, {1, 3, 0}}, {{2, true}, {2, 2, 2}},  {{2, false}, {0, 2, 0}}};
    for (const auto& [arrow, steps] : moves) {
        BalconyRules rings;
        rings.press(arrow);
        EXPECT_EQ(rings.steps, steps) << arrow.ring << " " << arrow.clockwise;
    }
    // A text with a 4 in it is refused as a whole, and the rings stand as at the beginning.
    EXPECT_EQ(BalconyRules::read("0 4 1"), BalconyRules{});
}

TEST(BalconyRules, ThreePressesSolveIt) {
    BalconyRules rings;
    for (const BalconyRules::Arrow arrow : {BalconyRules::Arrow{0, false}, {0, false}, {2, true}}) {
        // Until the rings are solved there has to be a press to suggest, also when the player goes
        // another way than the suggested one.
        EXPECT_TRUE(rings.best_press());
        rings.press(arrow);
    }
    EXPECT_TRUE(rings.solved());
}

TEST(DeskRules, OnlyTheChosenPartMovesAndOnlyAlongAGroove) {
    // A state is the slots of the four parts and then the chosen slot, 0 for none. From 7 2 4 6 0,
    // slot 3 is empty and nothing is chosen, so the press is refused. Slot 2 holds a part and
    // becomes chosen, and slot 8 cannot be reached from it. Slot 6 changes the choice, after which
    // 8 moves that part from 6 to 8 and keeps it chosen.
    const struct {
        int slot;
        bool taken;
        const char* then;
    } presses[] = {{3, false, "7 2 4 6 0"}, {2, true, "7 2 4 6 2"}, {8, false, "7 2 4 6 2"}, {6, true, "7 2 4 6 6"},
                   {8, true, "7 2 4 8 8"},  {3, true, "7 2 4 3 3"}, {5, false, "7 2 4 3 3"}, {7, true, "7 2 4 3 7"}};
    // One board goes through all the presses, so each row starts from the state that the row
    // before it left.
    DeskRules board;
    for (const auto& [slot, taken, then] : presses) {
        EXPECT_EQ(board.press(slot), taken) << then;
        EXPECT_EQ(board, DeskRules::read(then)) << then;
    }
    // In order: two parts in one slot, a part in slot 0, a part in slot 9, and a chosen slot 5
    // that holds no part. Each is answered with the beginning.
    for (const char* nonsense : {"1 1 4 6 0", "0 2 4 6 0", "1 2 4 9 0", "7 2 4 6 5"})
        EXPECT_EQ(DeskRules::read(nonsense), DeskRules{}) << nonsense;
}

TEST(DeskRules, SixteenMovesSolveIt) {
    DeskRules board;
    int moves = 0;
    // A move can take two presses, one to choose the part and one to place it. Sixteen moves thus
    // need at most 32, and the limit of 40 only stops a solver that goes in circles.
    for (int presses = 0; presses < 40 && !board.solved(); ++presses) {
        const int slot = board.best_press().value();
        // Pressing a part only chooses it, so only presses on an empty slot count as moves. This
        // has to be asked before the press, which fills the slot.
        moves += !board.part_in(slot);
        board.press(slot);
    }
    EXPECT_THAT(board.slots, ElementsAre(1, 3, 5, 6));
    EXPECT_EQ(moves, 16);
}

namespace {
struct BonusChapter : Boards {
    void SetUp() override { chapter = "levelext"; }
    bool has(const std::string& item) { return level().interface.get<game::Inventory>().has(item); }
    std::string task() { return level().service<game::KeyTasks>().current(); }

    // Expects a chapter that has just begun: the room is black and has no menu button while the
    // film runs, and both come with its end. The missing carabine proves that nothing was carried
    // over. A failed ASSERT leaves only this helper, and the calling test goes on.
    void expect_intro() {
        player.pass(5);
        ASSERT_EQ(level().room.GetCurrent(), "rm_porch");
        EXPECT_FALSE(player.done("see_intro_lvl4"));
        EXPECT_FALSE(scene().shown(scene()["int_button_menu"]));
        EXPECT_EQ(scene()["rm_porch"].red, 0);
        level().interface.get<game::VideoDialog>().SkipClick();
        player.settle();
        EXPECT_TRUE(scene().takes_input(scene()["int_button_menu"]));
        EXPECT_EQ(scene()["rm_porch"].red, 1);
        EXPECT_EQ(task(), "lvl4_1_after_intro");
        EXPECT_FALSE(has("inv_carabine"));
    }
};
}  // namespace

TEST_F(BonusChapter, BeginsInTheExtrasGoesOnFromTheMenuAndBeginsAnewByItsKey) {
    player.app.record.progress["std"].common.gamewin = player.app.record.bonusunlock = true;
    player.app.LevelSwitch("menu", "extra");
    player.settle();
    // A copy, taken once the extras are open, so that whatever the bonus chapter changes in the
    // main story shows up in the comparison below.
    const auto story = player.app.record.progress["std"];
    press("btn_extra_bonus_chapter");
    ASSERT_TRUE(player.press("btn_extra_play"));
    expect_intro();
    // Something to tell the two ways in apart: going on keeps the carabine, while beginning anew
    // loses it.
    ASSERT_TRUE(player.act("get_carabine"));

    player.app.LevelSwitch("menu", "game");
    player.settle();
    // Going on this way shows no film, so the menu button is there after two seconds.
    player.app.play("ext");
    player.pass(2);
    EXPECT_TRUE(has("inv_carabine") && scene().shown(scene()["int_button_menu"]));
    EXPECT_EQ(task(), "lvl4_1_after_intro");
    EXPECT_EQ(player.app.record.progress["std"], story);

    player.app.LevelSwitch("levelext", "4");
    expect_intro();
}

TEST_F(BonusChapter, AliceSpeaksOnceSheIsAwakeAndGivesOneKey) {
    jump("use_salammoniac", "rm_porch");
    EXPECT_FALSE(player.press("obj_porch_clk_alice_focus"));
    press("obj_porch_use_salammoniac");
    player.pass(1);
    const auto& captions = level().interface.get<game::CaptionBar>();
    EXPECT_EQ(captions.shown(), "bbt_porch_use_salammoniac_ce");
    ASSERT_TRUE(player.act("use_salammoniac"));
    EXPECT_EQ(captions.shown(), "") << "what it says is no longer true";
    ASSERT_TRUE(player.press("obj_porch_clk_alice_focus"));
    // Both phrases wait for a press on the dialogue. The first clip is seen during the first
    // phrase only, and its frame number has to have moved on from 0 after a second.
    for (int phrase = 1; phrase < 3; ++phrase) {
        player.pass(1);
        EXPECT_GT(scene()["vid_porch_alice_" + std::to_string(phrase)].frame, 0) << "her lips move";
        EXPECT_EQ(scene()["vid_porch_alice_1"].alpha, phrase == 1);
        ASSERT_TRUE(player.press("obj_int_dialog_character_input"));
    }
    player.pass(2);
    // After the second phrase the talk is not over: she holds out her hand, and the key is in the
    // inventory only once that has played to its end.
    EXPECT_TRUE(level().service<game::Talks>().talking());
    EXPECT_EQ(scene()["anm_porch_alice_hand_take"].alpha, 1);
    player.settle();
    EXPECT_TRUE(has("inv_closetkey"));
    EXPECT_EQ(task(), "lvl4_2_find_another_way");
    // With the key given, she can no longer be pressed, so there is no second key.
    EXPECT_FALSE(player.press("obj_porch_clk_alice_focus"));
}

// What cannot be used yet, or never, but looks as if it could.
TEST_F(BonusChapter, WhatAsksToBePressedAnswers) {
    // clang-format off
    const Try tries[] = {
        {"get_carabine", "rm_porch", "", "", "spr_porch_suitcase", "bbt_porch_suitcase_ce"},
        {"get_carabine", "rm_porch", "gzz_porch_balcony_lvl4", "", "spr_balcony_lvl4_bell", "bbt_balcony_lvl4_bell_ce"},
        {"win_insidefridge", "rm_hideout", "gho_hideout_insidefridge", "", "spr_insidefridge_clk_label", "bbt_insidefridge_clk_label_ce"},
        {"get_doctorstatuette", "rm_hotelroom_lvl4", "gzz_hotelroom_lvl4_shelves", "", "anm_shelves_hh_box", "bbt_shelves_use_goldenbear_ce"},
        {"use_chain_lvl4", "rm_hotelroom_lvl4", "gzz_hotelroom_lvl4_shelves", "", "obj_shelves_lever", "bbt_shelves_use_chain_lvl4_ce"},
        {"use_chain_lvl4", "rm_hotelroom_lvl4", "gzz_hotelroom_lvl4_shelves", "", "spr_shelves_doorclosed", "bbt_shelves_doorclosed_ce"},
        {"get_doctorstatuette", "rm_hotelroom_lvl4", "gzz_hotelroom_lvl4_clock", "", "anm_clock_diamond_hh", "bbt_clock_use_diamondring_lvl4_ce"},
        {"get_lever_lvl4", "rm_johnstudy", "gzz_johnstudy_deskatwall", "", "obj_deskatwall_wares", "bbt_deskatwall_use_recipepiece_ce"},
        {"get_lever_lvl4", "rm_johnstudy", "gzz_johnstudy_deskatwall", "", "obj_deskatwall_lantern", "bbt_deskatwall_lantern_ce"},
        {"get_amuletfire2", "rm_waterfall", "gzz_waterfall_glowingstones", "", "anm_glowingstones_hh_feed", "bbt_glowingstones_amulet_ce"},
        {"get_tonyamulet", "rm_depths", "gzz_depths_hugemonument", "", "obj_hugemonument_rope", "bbt_hugemonument_rope_ce"},
    };
    // clang-format on
    for (const Try& one : tries) expect_remark(one);
}

// The same lock fragment is tried at two places meant for other items, and each place has a remark
// of its own.
TEST_F(BonusChapter, AnItemThatNearlyFitsIsAnsweredAndKept) {
    // clang-format off
    const Try tries[] = {
        {"use_screwdriver_lvl4_2", "rm_corridor_lvl4", "gzz_corridor_lvl4_dressingtable", "inv_lockfragment1", "obj_dressingtable_use_alicemonogram", "bbt_dressingtable_moon_ce"},
        {"use_pen_lvl4", "rm_hideout", "gzz_hideout_childportrait", "inv_lockfragment1", "obj_childportrait_use_aliceamulet", "bbt_childportrait_moon_ce"},
    };
    // clang-format on
    for (const Try& one : tries) expect_remark(one);
}

TEST_F(BonusChapter, TheSearchInTheKitOutlastsClosingAndLoadingAndCountsAsAScene) {
    const auto thing = [](int number) { return "spr_firstaidkit_ho_obj_" + std::to_string(number); };
    // Lists the things that exist and take input, in rising order because the loop counts upwards.
    // A number may have no object at all, so the pointer is tested before its input is read.
    const auto within_reach = [&] {
        std::vector<int> numbers;
        for (int number = 1; number <= 12; ++number)
            if (const engine::Object* object = scene().find(thing(number)); object && object->input)
                numbers.push_back(number);
        return numbers;
    };
    const auto panel_shown = [&] { return level().interface.get<game::TaskPanel>().shown(); };
    // Consent comes before the jump, so that a report of a new location would be among the calls
    // examined below.
    player.app.platform.set_consent(true), player.app.platform.set("marketing", "1");
    jump("use_caduceus_lvl4", "rm_porch");
    ASSERT_TRUE(player.act("use_caduceus_lvl4"));
    for (const game::Platform::Call& call : player.app.platform.calls())
        EXPECT_NE(call.what, "unlock_new_location firstaidkit") << "it is no location";
    EXPECT_THAT(within_reach(), ElementsAre(1, 2, 3, 4, 5));
    for (const int number : {5, 3}) {
        ASSERT_TRUE(player.press(thing(number)));
        player.pass(.3);
        // The find is still on its way after .3 seconds and blocks the next one. The full second
        // that follows lets it finish before the loop goes on.
        EXPECT_FALSE(player.press(thing(1))) << "one find at a time";
        player.pass(1);
    }
    player.open_item("");
    EXPECT_FALSE(panel_shown());

    reload();
    EXPECT_FALSE(has("inv_salammoniac"));
    ASSERT_TRUE(player.open_item("inv_firstaidkit"));
    EXPECT_TRUE(panel_shown());
    // Things 5 and 3 were found before loading, and 6 and 7 have taken their places, so five are
    // within reach again.
    EXPECT_THAT(within_reach(), ElementsAre(1, 2, 4, 6, 7));
    std::string hinted;
    const auto heard = player.engine.messages.on<game::Command_Effect_ShowHoHint>(
        [&](const auto& command) { hinted = command.hint.at(0).obj_name; });
    press("obj_int_button_hint_button");
    // The hint may name whichever of the five is within reach, but not one already found or still
    // waiting its turn.
    EXPECT_THAT(hinted, testing::AnyOf(thing(1), thing(2), thing(4), thing(6), thing(7)));
    ASSERT_TRUE(player.solve("win_firstaidkit"));
    player.pass(3), player.settle();
    EXPECT_TRUE(has("inv_salammoniac") && !has("inv_firstaidkit") && !panel_shown());
    EXPECT_EQ(level().place_on_screen(), "rm_porch");
    EXPECT_EQ(player.app.record.achievements.count["ho_3"], 1);
    EXPECT_EQ(player.app.record.achievements.count["win_ho"], 0) << "that is for those who took no hint";
}

TEST(PieceItems, FlyAsTheirRealPictureWhereThereIsOne) {
    namespace fs = std::filesystem;
    const fs::path folder = fresh_folder();
    const fs::path assets = folder / "data";  // whatever it is called
    fs::path there = engine::assets(), here = assets;
    // Builds a second assets folder that shares its contents with the real one. At each level the
    // folder on the way down is made anew and its neighbours are linked, so that a file can be
    // added at the bottom without touching the real assets. Both paths go down a level only after
    // the linking.
    for (const char* part :
         {"levels", "levelext", "rm_hideout", "zz_dog"}) {  // all that there is, and one picture more
        fs::create_directories(here);
        for (const auto& entry : fs::directory_iterator(there))
            if (entry.path().filename() != part) fs::create_symlink(entry.path(), here / entry.path().filename());
        there /= part, here /= part;
    }
    // The loop stepped down to zz_dog without making it, so this makes both zz_dog and inv.
    fs::create_directories(here / "inv");
    // The stream is a temporary that closes at the end of the statement, so the file is complete
    // before the game starts.
    std::ofstream(here / "inv/inv_amuletsnowflake3.png") << "a picture";
    {
        engine::Engine engine{1};
        game::App app(engine, {assets, folder / "players"});
        // The app needs its player before a level is started.
        make_player(app);
        app.Start("levelext");
        for (int i = 0; i < 20; ++i) engine.step(.05);
        game::Story& story = app.level->story;
        // Only the first tuple names its type, and the second takes it from there. Piece 3 has to
        // fly as the picture in zz_dog, where a file for it was just written, while piece 2 is
        // shown with one from zz_landfall.
        for (const auto& [event, thing, picture] :
             {std::tuple{"get_amuletsnowflake2", "spr_fridge_amuletsnowflake2", "rm_porch/zz_landfall"},
              {"get_amuletsnowflake3", "spr_dog_amuletsnowflake3", "rm_hideout/zz_dog"}}) {
            story.add_piece(*story.piece_item(event), event, thing);
            EXPECT_THAT(engine.scene[std::string(thing) + "_morph"].picture, testing::HasSubstr(picture));
        }
    }
    // The block above has ended the app and the engine, so nothing of theirs is still at work in
    // the folder when it goes. Removing a link leaves the real asset it points to.
    fs::remove_all(folder);
}
