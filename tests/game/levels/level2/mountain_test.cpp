// The mountain of the second chapter: its puzzles, and what lies beside the straight way through its story.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/level2/mg_box_lvl2/iron_rules.hpp"
#include "game/levels/level2/rm_insidestation/toggle_rules.hpp"
#include "game/shared/audio.hpp"
#include "tests/support/boards.hpp"

using namespace game;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

// The MiniGame tests run once for each Case, which names a board, the room it belongs to and the
// chapter.
INSTANTIATE_TEST_SUITE_P(Mountain, MiniGame,
                         testing::Values(Case{"balcony_2", "rm_insidestation", "level2"},
                                         Case{"box_lvl2", "rm_frozenlake", "level2"}));

namespace {

// Six toggles give 64 sets of presses, and bit n - 1 of set stands for toggle n. The binary 011011
// has bits 0, 1, 3 and 4 set, so the door opens for toggles 1, 2, 4 and 5 and for no other set.
// From every one of these boards best_press() must then lead to the solution in at most six
// presses.
TEST(ToggleRules, OnlyOneSetOfPressesOpensTheDoorAndTheAdviceSolvesEveryBoard) {
    for (int set = 0; set < 64; ++set) {
        ToggleRules rules;
        for (int toggle = 1; toggle <= 6; ++toggle)
            if (set >> (toggle - 1) & 1) rules.press(toggle);
        EXPECT_EQ(rules.solved(), set == 0b011011) << set;
        for (int presses = 0; presses < 6 && !rules.solved(); ++presses) rules.press(rules.best_press());
        EXPECT_TRUE(rules.solved()) << set;
    }
}

TEST(IronRules, AnIronWaitsForItsCirclesAndThenHoldsThem) {
    IronRules rules;
    int turns = 0;
    // A circle is home when its step is 0. The loop also ends when turn() refuses, so a held
    // circle cannot make it run forever, and refused turns are not counted.
    const auto bring_home = [&](std::initializer_list<int> circles) {
        for (const int circle : circles)
            while (rules.step(circle) != 0 && rules.turn(circle)) ++turns;
    };
    bring_home({3, 4});
    // With circles 3 and 4 home, iron 1 is still refused, and it goes in once 7 is home too. From
    // then on circle 8 refuses to turn, although nothing here had to bring it home.
    EXPECT_FALSE(rules.place(1));
    bring_home({7});
    EXPECT_FALSE(rules.place(2) || rules.place(3) || rules.place(4));
    EXPECT_TRUE(rules.place(1));
    EXPECT_FALSE(rules.turn(8));
    EXPECT_EQ(IronRules::read(rules.write()).write(), rules.write());
    bring_home({1, 2, 5, 6});
    // The chain is evaluated from left to right and stops at the first false, so the order counts:
    // irons 4 and 2 go in, the board is still unsolved, and iron 3 completes it.
    EXPECT_TRUE(rules.place(4) && rules.place(2) && !rules.solved() && rules.place(3) && rules.solved());
    // The sum over all seven circles brought home, 3, 4, 7, 1, 2, 5 and 6. It changes whenever the
    // starting board or the number of steps of a circle does.
    EXPECT_EQ(turns, 28);
    // read() answers a state it cannot accept with a new board, so such a save costs progress but
    // not the game.
    EXPECT_EQ(IronRules::read("0 0 5 0 0 0 0 0 1 0 0 0").write(), IronRules{}.write()) << "it could never be solved";
}

struct Mountain : Boards {
    void SetUp() override { chapter = "level2"; }
    // Stops at the first deed that fails and names it. The assertion returns from this helper
    // alone, so the test itself goes on.
    void act(std::initializer_list<const char*> events) {
        for (const char* deed : events) ASSERT_TRUE(player.act(deed)) << deed;
    }
    bool carries(const char* item) { return level().interface.get<Inventory>().has(item); }
    // Lists the heads whose "off" picture shows at all, so one that is still fading counts as
    // sunken. The numbers come in ascending order, whatever the order of the presses.
    std::vector<int> sunken_heads() {
        std::vector<int> heads;
        for (int n = 1; n <= 4; ++n)
            if (scene()["anm_boatstation_off_" + std::to_string(n)].alpha > 0) heads.push_back(n);
        return heads;
    }
};

TEST_F(Mountain, TheStormDoesNotTakeTheRopeThatHangsFromTheTower) {
    jump("see_mountainfoot_1", "rm_mountainfoot");
    // The hook is thrown before the storm scene and the rope is used after it. The reload then
    // checks that what the rope gave access to is also rebuilt from a save, since the paperclip
    // has to be still within reach.
    act({"get_grapplinghook", "use_grapplinghook", "see_mountainfoot_1", "use_hotwater_lvl2"});
    reload();
    act({"get_paperclip"});
}

// The columns are those of any Try: event still to come, room, zone or opened item, carried item,
// target and remark. The same item may be answered differently by place: hot water has one remark
// at the tower, another at the desk and a third at the snow removal car. Different items on one
// target differ as well, as the ski pole and the nail puller do at the ice hole.
TEST_F(Mountain, AnItemThatComesTooEarlyOrIsNearlyRightIsAnsweredAndKept) {
    // clang-format off
    const Try misses[] = {
        {"see_mountainfoot_1", "rm_mountainfoot", "gzz_mountainfoot_observationtower", "inv_hotwater_lvl2", "obj_observationtower_use_hotwater_lvl2", "bbt_observationtower_no_hold"},
        {"use_skipole", "rm_frozenlake", "gzz_frozenlake_icehole", "inv_skipole", "obj_icehole_use_fishingrod", "bbt_skipole_wrongapply"},
        {"clk_petrol", "rm_mountainfoot", "gzz_mountainfoot_snowremovalcar", "inv_petrol", "obj_snowremovalcar_clk_petrol", "bbt_snowremovalcar_cap_on"},
        {"use_nailpuller", "rm_frozenlake", "gzz_frozenlake_icehole", "inv_nailpuller", "obj_icehole_use_fishingrod", "bbt_nailpuller_wrongapply"},
        {"clk_lighter_1", "rm_forest", "inv_lighter", "inv_cylinderwithfuel", "obj_deploy_inv_lighter_clk_lighter_1", "bbt_deploy_inv_lighter_not_yet"},
        {"clk_lighter_2", "rm_forest", "inv_lighter", "inv_cylinderwithfuel", "obj_deploy_inv_lighter_clk_lighter_2", "bbt_deploy_inv_lighter_not_yet"},
        {"use_picklock", "rm_ward", "gzz_ward_adjacentdoor_lvl2", "inv_janering_lvl2", "obj_adjacentdoor_lvl2_use_picklock", "bbt_adjacentdoor_lvl2_ring"},
        {"use_acid", "rm_ward", "gzz_ward_desk", "inv_hotwater_lvl2", "obj_desk_use_acid", "bbt_desk_hot_water"},
        {"clk_doublelever", "rm_adjacentward", "", "inv_crystal4", "obj_adjacentward_clk_dark", "bbt_adjacentward_crystal_dark"},
        {"clk_doublelever", "rm_adjacentward", "", "inv_crystal4", "obj_adjacentward_clk_bay", "bbt_adjacentward_crystal_dark"},
        {"get_roentgen", "rm_adjacentward", "gzz_adjacentward_photos", "", "obj_photos_clk_cloth", "bbt_photos_use_scalpel"},
        {"use_deskhandle", "rm_ward", "", "", "obj_ward_clk_tony", "bbt_ward_clk_tony"},
        {"use_muzzle3", "rm_frozenlake", "gzz_frozenlake_boatstation", "", "obj_boatstation_clk_door", "bbt_boatstation_clk_door"},
        {"use_threadfile", "rm_mountainfoot", "gzz_mountainfoot_observationtower", "inv_threadfile", "obj_observationtower_use_saw", "bbt_observationtower_file"},
        {"see_mountainfoot_1", "rm_mountainfoot", "gzz_mountainfoot_snowremovalcar", "inv_hotwater_lvl2", "obj_snowremovalcar_clk_petrol", "bbt_snowremovalcar_water"},
        {"use_paperclip", "rm_mountainfoot", "gzz_mountainfoot_snowremovalcar", "inv_corkscrew_lvl2", "obj_snowremovalcar_use_paperclip", "bbt_snowremovalcar_corkscrew"},
    };
    // clang-format on
    for (const Try& miss : misses) expect_remark(miss);
}

// The story is played on to get_coin with get_activator1 taken out of the order, so use_pass is
// done while the half seal still lies in the station. Taking it must still be possible, and only
// that closes the zone.
TEST_F(Mountain, TheValleyStationStaysOpenForAHalfSealThatWasLeftThere) {
    jump("get_activator1", "rm_mountainfoot");
    std::vector<std::string> order = player.walkthrough();
    std::erase(order, "get_activator1");
    player.play(order, [](const std::string& deed) { return deed != "get_coin"; });
    ASSERT_TRUE(player.done("use_pass"));
    act({"get_activator1"});
    EXPECT_FALSE(scene().find("gzz_mountainfoot_station"));
}

TEST_F(Mountain, TheLeverRidesToTheForestOnce) {
    jump("use_triggerlever", "rm_insidestation");
    act({"use_triggerlever"});
    player.settle();
    EXPECT_EQ(level().room.GetCurrent(), "rm_forest");
    // Going back must not set off the ride again. The five seconds give a repeated ride time to
    // show itself before the room is checked.
    press("grm_forest_insidestation");
    player.pass(5);
    EXPECT_EQ(level().room.GetCurrent(), "rm_insidestation");
    EXPECT_TRUE(scene()["anm_insidestation_funicular"].visible);
}

// The heads must be pressed in the order 1, 2, 4, 3. Before use_muzzle3 the board is neither
// announced nor does it take a press.
TEST_F(Mountain, TheHeadsBeginAnewAfterAMistakeAResetAndAVisit) {
    name = "boatstation", event = "win_boatstation";
    jump("use_muzzle3", "rm_frozenlake");
    enter();
    EXPECT_EQ(announced(), "");
    EXPECT_FALSE(player.press("obj_boatstation_area_1"));
    act({"use_muzzle3"});
    EXPECT_EQ(announced(), name);

    // The lambdas have different types, so std::function gives them a common one. After heads 1
    // and 2, head 3 is a mistake because 4 is due. Each setback must leave no head sunken, as the
    // next round starts from there.
    const std::function<void()> setbacks[] = {[&] { press("obj_boatstation_area_3"); },
                                              [&] { player.engine.messages.send(Event_ButtonReset_Click{}); },
                                              [&] { leave(), enter(); }};
    for (const auto& setback : setbacks) {
        press("obj_boatstation_area_1"), press("obj_boatstation_area_2");
        EXPECT_THAT(sunken_heads(), ElementsAre(1, 2));
        setback();
        EXPECT_THAT(sunken_heads(), ElementsAre());
    }
    for (const char* head : {"1", "2", "4"}) press(std::string("obj_boatstation_area_") + head);
    ASSERT_TRUE(player.press("obj_boatstation_area_3"));
    // One second after the last right press the win is not yet reported, and settle() lets the
    // door finish opening. A change that reports the win at once, or puts the heads out early,
    // fails here.
    player.pass(1);
    EXPECT_FALSE(player.done(event));
    EXPECT_THAT(sunken_heads(), testing::IsSupersetOf({2, 3})) << "they shine until the door is open";
    player.settle();
    EXPECT_TRUE(player.done(event));
    EXPECT_THAT(sunken_heads(), ElementsAre());
    leave(), enter();
    EXPECT_EQ(announced(), "");
    // After a load the pictures are set from the saved progress and not by the animation, so the
    // two heads beside the door are checked again, and the ski pole behind it must still be there
    // to take.
    reload(), enter();
    for (const char* beside_the_door : {"anm_boatstation_on_2", "anm_boatstation_on_3"})
        EXPECT_EQ(scene()[beside_the_door].alpha, 1);
    act({"get_skipole"});
}

TEST_F(Mountain, AnIronGoesHomeFromAnyPlaceButItsOwnAndASkippedBoxStaysOpen) {
    begin("box_lvl2", "rm_frozenlake");
    while (board().next_move()->onto.empty()) move(1);
    // The loop above has made moves until the advice is to drag something onto a place, and that
    // is iron 2. It is dropped on target3 instead and has to be back at x 872 half a second later.
    const Move right = *board().next_move();
    ASSERT_EQ(right.object, "spr_box_lvl2_iron_2");
    ASSERT_TRUE(player.drag(right.object, "obj_box_lvl2_target3"));
    player.pass(.5);  // it glides
    EXPECT_TRUE(scene()[right.object].visible);
    EXPECT_EQ(scene()[right.object].x, 872);

    // Skipping wins the board without taking the rod. After a reload the irons and circles must be
    // dead to presses while the rod can still be taken, and only then do the zone and its cap
    // leave the room.
    player.engine.messages.send(Event_ButtonSkip_Click{});
    player.settle();
    leave(), reload(), enter();
    EXPECT_FALSE(player.press("spr_box_lvl2_iron_1") || player.press("spr_box_lvl2_circle_1"));
    press("spr_box_lvl2_fishingrod");
    EXPECT_TRUE(carries("inv_fishingrod"));
    EXPECT_FALSE(scene().find("gmg_frozenlake_box_lvl2") || scene().find("spr_frozenlake_mg_cap"));
}

TEST_F(Mountain, JaneIsHeardOnlyInTheOpenAndTheBluntAxeOnlyBruisesTheFir) {
    jump("use_bluntaxe", "rm_top");
    // Asks anew at each call, as the set of surrounding sounds changes with every move between
    // room, zone and forest.
    const auto heard = [&] { return level().audio.GetAudio(Audio::Env); };
    EXPECT_THAT(heard(), Contains("level2/env/aud_crying_env"));
    press("gzz_top_precipice");
    EXPECT_THAT(heard(), Not(Contains("level2/env/aud_crying_env")));
    // The target is meant for the sharpened axe. The blunt one is accepted by it, answered with a
    // remark of its own and kept.
    ASSERT_TRUE(player.drag("inv_bluntaxe", "obj_precipice_use_sharpenedaxe"));
    player.settle();
    EXPECT_EQ(level().interface.get<CaptionBar>().shown(), "bbt_precipice_use_sharpenedaxe_wrong");
    EXPECT_TRUE(carries("inv_bluntaxe"));
    press("obj_int_frame_subroom_button_zz_precipice");
    press("grm_top_forest");
    // ElementsAre demands that the forest sound is the only one left, which is stricter than the
    // Contains used above: no sound of the summit may linger.
    EXPECT_THAT(heard(), ElementsAre("level2/env/aud_forest_env"));
}

TEST_F(Mountain, AnOutroThatWasCutShortPlaysAgainAndHandsOnToTheNextChapter) {
    int begun = 0;
    // A counter and not a flag, so that a chapter started twice is noticed as well.
    player.app.levels["level3"] = [&](Level&, const std::string&) { ++begun; };
    // The jump lands before see_outro_2, as a game closed during the outro would. Nothing here
    // triggers the outro: it has to start by itself and lead on.
    jump("see_outro_2", "rm_top");
    player.settle();
    EXPECT_EQ(begun, 1);
    const ProgressCommon& saved = player.app.record.progress["std"].common;
    EXPECT_EQ(saved.chapter, "level3");
    EXPECT_EQ(saved.currentroom, "");
}

}  // namespace
