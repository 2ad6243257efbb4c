// The buttons around the screen: where they stand, how they recharge, and what they do in a mini-game.
#include "game/interface/int_button_diary.hpp"
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog_task.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/boards.hpp"
#include "game/levels/common/key_tasks.hpp"
#include "game/levels/common/map_marks.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/levels/common/zone_links.hpp"
#include "tests/support/small_house.hpp"

#include <fstream>

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Buttons = SmallHouse;
const std::string skip_button = "obj_int_button_skip_button", hint_button = "obj_int_button_hint_button";

TEST_F(Buttons, StandAtTheirEdgeAndNeverBeyondIt) {
    // Half of the width beyond 1024 goes to each side, so at 1064 each stands 20 further out, the
    // map going from 55 to 35. At 1366 that would be 171, which the info button (58 to -113) and
    // the task dialog (171 to 0) take in full, while hint and guide stop after 90 and map and menu
    // after 85.
    const struct {
        const char* root;
        float x[3];  // at the widths below
    } places[] = {
        {"int_button_hint_impl", {950, 970, 1040}}, {"int_button_guide_impl", {948, 968, 1038}},
        {"int_button_map_impl", {55, 35, -30}},     {"int_button_menu_impl", {71, 51, -14}},
        {"int_button_info_impl", {58, 38, -113}},   {"int_dialog_task", {171, 151, 0}},
    };
    // The width has to be set before the message goes out, since the places are checked right
    // after it. The counter i picks the column of x that belongs to the width.
    for (int i = 0; const float width : {1024.f, 1064.f, 1366.f}) {
        player.engine.width = width;
        player.engine.messages.send(engine::ScreenModeChanged{});
        for (const auto& place : places) EXPECT_EQ(scene[place.root].x, place.x[i]) << place.root << " at " << width;
        ++i;
    }
    // The width is still 1366, so the button slides in from -251 to the -113 of the table, and
    // takes input only once it is there.
    service<MiniGames>().MiniGameShow("light");
    EXPECT_EQ(scene["int_button_info_impl"].x, -251);
    player.pass(.5);
    EXPECT_FALSE(scene.takes_input(scene["obj_int_button_info"])) << "not before it has arrived";
    player.pass(.2);
    EXPECT_TRUE(scene.takes_input(scene["obj_int_button_info"]));
    EXPECT_EQ(scene["int_button_info_impl"].x, -113);
}

TEST_F(Buttons, RechargeByTheGameMode) {
    // The part is what is left of a full recharge, and the time counts in whole seconds: 37.5
    // gives 37, and .03 of 30 is .9, which counts as ready. The frame follows the part that has
    // passed, out of 1080: 25 of 30 seconds left gives 180, and 37 of 37.5 gives 14. A finished
    // recharge shows frame 0.
    const struct {
        GameMode mode;
        double part, seconds;
        int frame;
    } cases[] = {
        {Casual, 1, 30, 0},   {Casual, .5, 15, 540}, {Casual, 50. / 60, 25, 180}, {Casual, .03, 0, 0},
        {Advanced, 1, 60, 0}, {Hardcore, 1, 80, 0},  {Custom, 1, 37, 14},
    };
    player.app.platform.set("hint_time.adv", "80");
    player.app.record.gamemode_custom.hint_value = 37.5;
    HintButton& hint = widget<HintButton>();
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << "mode " << c.mode << ", part " << c.part);
        player.app.UpdateGameMode(c.mode);
        hint.Reload(c.part);
        EXPECT_EQ(hint.GetTimeRemain(), c.seconds);
        EXPECT_EQ(hint.charging(), c.seconds > 0);
        EXPECT_EQ(scene["vid_int_button_hint_loader"].frame, c.frame);
        EXPECT_EQ(scene["obj_int_button_hint_hardcore"].visible, c.mode == Hardcore);
    }
}

TEST_F(Buttons, ARechargeGoesOnUnseenAndKeepsItsPartInAnotherMode) {
    HintButton& hint = widget<HintButton>();
    player.app.UpdateGameMode(Casual);
    hint.Discharge();
    hint.Hide();
    player.pass(19.9);
    player.app.UpdateGameMode(Advanced);
    // Of the 30 seconds 10.1 are left, about a third, and a third of the 60 seconds of Advanced is
    // 20.
    EXPECT_EQ(hint.GetTimeRemain(), 20);
    player.app.UpdateGameMode(Hardcore);
    // Here the seconds stay as they are; a third of the 80 in Hardcore would be about 26.
    EXPECT_EQ(hint.GetTimeRemain(), 20);
    player.pass(20.1);
    EXPECT_FALSE(hint.charging());
    EXPECT_EQ(hint.GetTime(), 0);
    EXPECT_TRUE(heard("aud_hinton_sfx"));

    hint.Reload(1);
    // The key ends the recharge only with the developer setting on. The case without it comes
    // first, because the other one leaves nothing to recharge.
    for (const bool developer : {false, true}) {
        player.engine.settings.developer = developer;
        player.engine.messages.send(engine::DeveloperKey{'H'});
        EXPECT_EQ(hint.charging(), !developer);
    }
}

TEST_F(Buttons, EachMiniGameKeepsItsOwnSkipRecharge) {
    MiniGames& games = service<MiniGames>();
    go("mg_light");
    EXPECT_TRUE(games.MiniGameShow());
    EXPECT_EQ(games.GetCurrentMgName(), "light");
    player.pass(30);
    // The hint button takes no press during a mini-game. The skip button does even while it
    // recharges, and answers with a message.
    EXPECT_FALSE(player.press(hint_button));
    ASSERT_TRUE(player.press(skip_button));
    player.pass(.6);
    EXPECT_EQ(message(), "hnt_not_ready");
    EXPECT_TRUE(games.MiniGameHide());
    // What is kept is the part still left, not the seconds: 30.6 of 60 have passed, so 29.4 / 60 =
    // .49.
    EXPECT_NEAR(level().progress.entry("win_light").skiptimer, .49, .01);
    player.pass(1);
    EXPECT_EQ(message(), "") << "it goes with the buttons";
    EXPECT_FALSE(player.press(skip_button));
    EXPECT_TRUE(player.press(hint_button));

    level().progress.SetEventStart("win_other");  // one that is ready must not inherit the time that runs on
    EXPECT_FALSE(games.MiniGameShow("other"));
    games.MiniGameHide("other");
    EXPECT_EQ(level().progress.entry("win_other").skiptimer, 0);

    player.app.UpdateGameMode(Casual);
    EXPECT_FALSE(games.MiniGameShow());
    // The part kept for this game is applied to the 30 seconds of Casual: .49 * 30 is 14.7, shown
    // as 14. The game shown in between has not changed it.
    EXPECT_EQ(widget<SkipButton>().GetTimeRemain(), 14);
    level().progress.SetEventDone("win_light");
    EXPECT_FALSE(games.MiniGameHide());
    EXPECT_TRUE(widget<HintButton>().shown());
}

TEST_F(Buttons, ResetAndSkipGoToWhatIsOnTop) {
    service<MiniGames>().MiniGameShow("light");
    // Each place opens above the one before, and only the topmost may get the reset and the skip.
    for (const std::string place : {"mg_light", "zz_a", "deploy_inv_postcard"}) {
        go(place);
        trace.clear();
        // Each skip starts the recharge again, so it has to be cleared in every round.
        widget<SkipButton>().Reload(0);
        player.press("obj_int_button_reset");
        player.press(skip_button);
        EXPECT_THAT(trace, ElementsAre("Reset " + place, "Skip " + place));
        EXPECT_TRUE(widget<SkipButton>().charging());
    }
    EXPECT_TRUE(level().progress.entry("win_light").skip_clk);

    trace.clear();
    // In Hardcore a skip that is ready is still refused: the player gets a message and no place is
    // called.
    player.app.UpdateGameMode(Hardcore);
    widget<SkipButton>().Reload(0);
    player.press(skip_button);
    player.pass(.6);
    EXPECT_EQ(message(), "str_skip_hardcore");
    EXPECT_THAT(trace, IsEmpty());
}

TEST_F(Buttons, TheRulesAreThoseOfTheOriginalAndOfTheStage) {
    // What GetInfo returns is added to the key of the rules, so "wheel" with stage 3 reads
    // ifo_wheel_3. A game without a challenge uses its plain name, and the ending _scr is dropped
    // in both cases.
    struct Staged : Challenge {
        using Challenge::Challenge;
        std::optional<Move> next_move() const override { return {}; }
        std::string GetInfo() const override { return "3"; }
    } wheel(level(), {"wheel_scr", "mg_wheel_scr"});
    level().story.challenges[wheel.event()] = &wheel;
    // The temporary stream is closed at the end of the statement, so the file is complete when the
    // texts are loaded from it.
    std::ofstream(player.profiles / "rules.txt") << "ifo_wheel_3 = Turn.\nifo_plain = Press.\n";
    player.engine.texts.load(player.profiles / "rules");
    for (const auto& [name, text] :
         {std::pair{"plain", "ifo_plain"}, {"plain_scr", "ifo_plain"}, {"wheel_scr", "ifo_wheel_3"}}) {
        service<MiniGames>().MiniGameShow(name);
        player.pass(.7);
        ASSERT_TRUE(player.press("obj_int_button_info"));
        player.pass(.6);
        EXPECT_EQ(message(), text);
        player.settle();
    }
}

TEST_F(Buttons, AnItemOpensBackInTheRoomAndItsPuzzleEndsWithIt) {
    ItemView& view = widget<ItemView>();
    // Two ways back are given for the same place, and the first one counts: the item opens in the
    // corridor, not in the hall.
    view.PreviousLoc("mg_light", "rm_corridor");
    view.PreviousLoc("mg_light", "rm_hall");
    go("mg_light");
    go("deploy_inv_postcard");
    EXPECT_EQ(level().room.GetCurrent(), "rm_corridor");
    service<MiniGames>().MiniGameShow("postcard");
    player.pass(6);
    ASSERT_TRUE(player.press("spr_int_deploy_inv_close"));
    player.pass(.3);
    // Halfway through the fade. Had the second request started it anew, alpha would be near 1
    // again, and the view would still be on screen after the next .3 seconds.
    view.Hide();
    EXPECT_LT(scene["obj_int_deploy_inv_root"].alpha, .5) << "a second request does not start it anew";
    player.pass(.3);
    EXPECT_FALSE(view.IsOnScreen());
    // The puzzle ended with the item after about 6 of 60 seconds, so .9 of the recharge is left.
    EXPECT_NEAR(level().progress.entry("win_postcard").skiptimer, .9, .01);
    EXPECT_TRUE(widget<HintButton>().shown());
}

TEST_F(Buttons, TheMapButtonClearsTheScreenAndMarksRoomsWithSomethingToDo) {
    level().story.hints["first"] = level().story.hints["second"] = {};
    // Whether the hall and the corridor are marked, in this order.
    const auto marks = [&] {
        return std::pair{service<MapMarks>().of("hall").task, service<MapMarks>().of("corridor").task};
    };
    // Opens a subroom first, so that the map button has something to close.
    go("zz_a");
    ASSERT_TRUE(player.press("obj_int_button_map_button"));
    EXPECT_EQ(marks(), std::pair(true, false));
    EXPECT_FALSE(level().subroom.IsInSubRoom());
    level().progress.SetEventDone("first");
    // The marks are worked out anew after the event is done, and the task moves from the hall to
    // the corridor.
    service<MapMarks>().MapSetTask();
    EXPECT_EQ(marks(), std::pair(false, true));
    // The second event is still open, but Hardcore shows no marks.
    player.app.UpdateGameMode(Hardcore);
    service<MapMarks>().MapSetTask();
    EXPECT_EQ(marks(), std::pair(false, false));
}

TEST_F(Buttons, AKeyTaskIsToldShownAgainAndNeverLost) {
    KeyTasks& tasks = service<KeyTasks>();
    // Gives the dialog 1.1 seconds to change, then returns header and description, or an empty
    // text if no card is up.
    const auto card = [&] {
        player.pass(1.1);
        if (!widget<TaskDialog>().shown()) return std::string();
        return scene["txt_int_dialog_task_header"].text + " " + scene["txt_int_dialog_task_description"].text;
    };
    EXPECT_FALSE(player.press("obj_int_button_task"));
    tasks.KeyTaskAdd("lvl1_1_after_intro", [&] { trace.push_back("first"); });
    EXPECT_TRUE(widget<LockVeil>().shown());
    EXPECT_EQ(card(), "str_dialog_task_header_new_task str_dialog_task_lvl1_1_after_intro");
    // Comes while the first card is still up. The card changes to the new task, but the callback
    // of the first must not get lost: it has run by the time of the press, and the second follows
    // as the card goes.
    tasks.KeyTaskAdd("lvl1_2_follow_wife", [&] { trace.push_back("second"); });
    EXPECT_EQ(card(), "str_dialog_task_header_new_task str_dialog_task_lvl1_2_follow_wife");
    ASSERT_TRUE(player.press("obj_int_button_task"));
    EXPECT_THAT(trace, ElementsAre("first"));
    EXPECT_EQ(card(), "");
    EXPECT_THAT(trace, ElementsAre("first", "second"));

    ASSERT_TRUE(player.press("obj_int_button_task"));
    EXPECT_EQ(card(), "str_dialog_task_header_current_task str_dialog_task_lvl1_2_follow_wife");
    // The finished task is still told on a card of its own. After that no task is left, so its
    // button takes no press and the veil is lifted.
    tasks.KeyTaskDone(true);
    EXPECT_EQ(card(), "str_dialog_task_header_done_task str_dialog_task_lvl1_2_follow_wife");
    player.settle();
    EXPECT_FALSE(player.press("obj_int_button_task"));
    EXPECT_FALSE(widget<LockVeil>().shown());
}

TEST_F(Buttons, ThePinLetsTheBarHideAndTheDiaryButtonRaisesIt) {
    level().interface.add<DiaryButton>(1);
    EXPECT_TRUE(bar().open() && scene["spr_int_button_lock"].visible);
    // Each press turns the setting over: at 781 the bar is out of the way, at 708 it is up. The
    // round ends with hiding, so the diary button below has a bar to raise.
    for (const bool hides : {true, false, true}) {
        ASSERT_TRUE(player.press("obj_int_button_lock"));
        EXPECT_TRUE(heard(hides ? "aud_lock" : "aud_unlock"));
        player.pass(.6);
        EXPECT_EQ(scene["int_inventory_impl"].y, hides ? 781 : 708);
        EXPECT_EQ(scene["spr_int_button_unlock"].visible, hides);
        EXPECT_EQ(player.app.record.inventory_autohide, hides);
    }
    int presses = 0;
    const auto listening = player.engine.messages.on<Event_ButtonDiary_Click>([&](const auto&) { ++presses; });
    ASSERT_TRUE(player.press("obj_int_button_diary"));
    EXPECT_TRUE(bar().open());
    EXPECT_EQ(presses, 1);
}

TEST_F(Buttons, ABoardIsShownWithoutThemAndIsNotWhereThePlayIs) {
    EnterRmWithoutInterface(level(), "rm_shore");
    player.pass(1.2);
    EXPECT_EQ(level().room.GetCurrent(), "rm_shore");
    // GetCurrent names the board on screen, while GetCurrentRoom stays with the room the player
    // came from.
    EXPECT_EQ(level().room.GetCurrentRoom(), "rm_hall");
    // Counts how many of these five buttons take input: none while the board is shown, all five
    // after leaving it.
    const auto in_reach = [&] {
        int count = 0;
        for (const char* button : {"hint_button", "map_button", "menu", "guide", "lock"})
            count += scene.takes_input(scene["obj_int_button_" + std::string(button)]);
        return count;
    };
    EXPECT_EQ(in_reach(), 0);
    ExitRmWithoutInterface(level());
    player.pass(.7);
    EXPECT_EQ(in_reach(), 5);
}

TEST_F(Buttons, ADevelopersKeyOpensTheBonusChapterFromTheMenuOnly) {
    scene.create(engine::Kind::Object, "rm_menu", "room_hub");
    const auto opens = [&](bool developer) {
        player.engine.settings.developer = developer;
        player.engine.messages.send(engine::DeveloperKey{'U'});
        return player.app.record.progress["std"].common.gamewin;
    };
    // Both conditions are tried singly first, the setting without the menu and the menu without
    // the setting. The case that succeeds comes last, because each call reads the same flag.
    EXPECT_FALSE(opens(true));
    go("rm_menu");
    EXPECT_FALSE(opens(false));
    EXPECT_TRUE(opens(true));
    EXPECT_EQ(player.app.record.progress["ext"].common.currentroom, "rm_porch");
}

TEST_F(Buttons, ZoneLinksWaitForTheLastEventAndTheLastUse) {
    // Both events belong to the same subroom, and must be in place before the links are made from
    // the walkthrough.
    level().story.hints["first"] = level().story.hints["second"] = {.room = "rm_hall", .zz = "zz_a"};
    ZoneLinks& links = service<ZoneLinks>();
    links.GenerateSubroomLinks(level().chapter->walkthrough());
    bar().InventoryItemAdd("inv_pliers");
    go("zz_a");
    for (const std::string event : {"first", "second"}) {
        level().progress.SetEventDone(event);
        links.CheckingOnCloseSubroom("zz_c");
        links.CheckingOnCloseSubroom("zz_a");
        links.CheckingOnDeleteSubroomGates("zz_a");
        links.InventoryItemRemove("inv_pliers");
        // After the first event the second still needs the subroom, its gate and the pliers, so
        // the requests change nothing. After the second the same requests close the subroom and
        // remove the gate and the item.
        const bool more = event == "first";
        EXPECT_EQ(level().subroom.IsInSubRoom(), more);
        EXPECT_EQ(scene.find("gzz_hall_a") != nullptr, more);
        EXPECT_EQ(bar().has("inv_pliers"), more);
    }
}

}  // namespace
