// The start of the game and of its levels, its end, the HUD as a whole, and what a phone is told of it all.
#include "tests/game/shared/shell.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_panel_notification.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/developer.hpp"

using namespace game;

// Two reasons for the loading screen: a level being built, when it is gone again once enter
// returns, and expansion files that are not ready, when it stays and no level exists.
TEST_F(Shell, TheLoadingScreenStandsWhileALevelIsBuiltOrFilesAreMissing) {
    menu_of({"Ann"});
    bool seen = false;
    // Looked at from inside the engine's present call, since the screen is already gone when enter
    // returns. Each call overwrites the flag, so the last one during enter decides.
    engine->present = [&] { seen = engine->pointer.hit({10, 10}) == engine->scene.find("spr_common_loading"); };
    enter("level1");
    EXPECT_TRUE(seen);
    EXPECT_FALSE(engine->scene.find("spr_common_loading"));

    for (const char* state : {"download", "error"}) {
        launch({{"platform", "android"}, {"expansion_files", state}});
        enter("level1");
        // The state is not "ready", so Start leaves app->level null; once the platform says
        // "ready", the same enter builds the level.
        EXPECT_TRUE(!app->level && engine->scene.find("spr_common_loading")) << state;
        app->platform.set("expansion_files", "ready");
        enter("level1");
        EXPECT_TRUE(app->level && !engine->scene.find("spr_common_loading")) << state;
    }
}

// The skip button's charge lives in the widget while a mini-game is on. Closing must copy it into
// the entry of a game not yet won, and leave the entry of a won one as it was.
TEST_F(Shell, ClosingKeepsTheSkipRechargeOfAnUnfinishedGame) {
    for (const bool won : {true, false}) {
        launch(), enter("level1");
        level().room.GotoRoom("mg_two"), pass(1.1);
        // A blank entry, so that the mini-game opens as one never played.
        level().progress.entry("win_two") = {};
        level().service<MiniGames>().MiniGameShow();
        ProgressEntry& entry = level().progress.entry("win_two");
        // Set to 0 after the game is shown, so the .5 found later can have come only from the
        // button, by way of the closing.
        entry.done = won, entry.skiptimer = 0;
        level().interface.get<SkipButton>().Reload(.5);
        // Closing writes the record to the folder, and the launch after it reads it back: .5 for
        // the unfinished game, 0 for the won one.
        engine->messages.send(engine::ApplicationClosing{});
        launch();
        EXPECT_NEAR(app->record.progress["std"].events["win_two"].skiptimer, won ? 0 : .5, .01);
    }
}

// First, changes made in the menu, outside any level, survive a closing. Then a closing with
// nothing changed must not write at all.
TEST_F(Shell, ClosingInTheMenuKeepsWhatChangedThere) {
    menu_of({"Ann"});
    app->record.strategy_guide_page = 3;
    app->record.achievements.show = {"getsecretroom"};
    engine->messages.send(engine::ApplicationClosing{});
    launch();
    EXPECT_EQ(app->record.strategy_guide_page, 3);
    EXPECT_TRUE(app->record.achievements.show.contains("getsecretroom"));

    std::string of_a_later_game = write(app->record);
    // Position 1 is just behind the opening brace, so the text stays valid and has one field this
    // game does not know.
    of_a_later_game.insert(1, R"("a_new_thing":1,)");
    app->profiles.save(of_a_later_game);
    // Nothing is changed in this visit. Had the closing written the record again, the unknown
    // field would be lost and the comparison below would fail.
    enter("menu", "game");
    engine->messages.send(engine::ApplicationClosing{});
    // The saved text is compared as a whole, not field by field.
    EXPECT_TRUE(app->profiles.load([&](const std::string& state) { return state == of_a_later_game; }));
}

// Without --developer, too: programs read these lines.
TEST_F(Shell, TheTraceTellsOfTheStartAndOfWhatIsPressed) {
    // Must exist before launch, whose first lines are part of what is expected.
    const Trace trace;
    launch({{"platform", "android"}, {"expansion_files", "ready"}});
    app->Start("level1"), pass(1);  // with no player
    engine->messages.send(Event_PanelNotification_Click{"coin"});
    const std::string stars(92, '*');
    // The list is exact and in order: a line more, a line less or a swap fails.
    EXPECT_THAT(trace, testing::ElementsAre("ready", stars,
                                            testing::MatchesRegex("Project < .+ > version: .+ \\( COLLECTORS \\)\\."),
                                            stars, "FATAL ERROR!!! Save doesn't exist!",
                                            "Notification Panel Clicked. Notification type: coin"));
}

// Going to a zone while an item is open has to close the item, catch presses during the flight,
// and keep the zone slider's input off until the zone is closed.
TEST_F(Shell, AZoneThatOpensPutsAnOpenItemAwayAndShieldsItsFlight) {
    launch(), enter("level1");
    // The rooms of Shell are bare, so the zone, the item's box and the slider are made by hand
    // under the names the game looks for.
    engine::Object& zone = engine->scene.create(engine::Kind::Object, "zz_a", "room_hub");
    zone.width = zone.height = 400;
    engine->scene.create(engine::Kind::Object, "deploy_inv_box", "room_hub");
    const engine::Object& slider = engine->scene.create(engine::Kind::Object, "obj_int_slider_check_zz");
    level().items.ShowDeployInv("inv_box"), pass(1);
    ASSERT_TRUE(level().interface.get<ItemView>().IsOnScreen());
    level().subroom.GotoSubRoom("zz_a"), pass(.4);
    // At .4 seconds the flight is still under way, and the shield is what a press in the middle
    // meets.
    EXPECT_EQ(engine->pointer.hit({512, 384}), &object("obj_port_tap_down"));
    pass(.6);
    EXPECT_FALSE(level().interface.get<ItemView>().IsOnScreen() || slider.input);
    level().subroom.CloseSubRoom();
    // Checked with no pass in between: the slider takes input as soon as CloseSubRoom returns.
    EXPECT_TRUE(slider.input);
}

TEST_F(Shell, OnlyAPhoneIsToldOfPlacesAndFinds) {
    // On android, opn_hall gives "13 hall" and the unlock call, and get_pliers gives "16 pliers";
    // on pc the unlock call alone is left. The event win_light adds nothing on either.
    for (const auto& [platform, expected] :
         {std::pair{"android", "7 casual|13 hall|unlock_new_location hall|16 pliers|"},
          {"pc", "unlock_new_location hall|"}}) {
        launch({{"platform", platform}, {"marketing", "1"}});
        app->platform.set_consent(true);
        enter("level1");
        for (const char* event : {"opn_hall", "get_pliers", "win_light"}) level().progress.SetEventDone(event);
        std::string told;
        // Other kinds of request are left out, and the calls are joined in the order they were
        // made, so order counts too.
        for (const Platform::Call& call : app->platform.calls())
            if (call.request == Platform::Analytics || call.request == Platform::Placement) told += call.what + "|";
        EXPECT_EQ(told, expected);
    }
}

// A single level is taken through fitting to a phone's screen, fading, input and removal; each
// part relies on the HUD the one before left behind.
TEST_F(Shell, WidgetsAreFittedHiddenAndRemoved) {
    launch({{"platform", "ios"}, {"device.model", "iPhone X"}}), enter("level1");
    const auto fitting = [&](const char* widget) { return std::pair(object(widget).cropped, object(widget).scale_y); };
    EXPECT_EQ(fitting("int_inventory"), std::pair(true, .96f));
    EXPECT_EQ(fitting("int_button_hint"), std::pair(false, .96f));
    EXPECT_EQ(fitting("int_window"), std::pair(false, 1.f));

    Interface& hud = level().interface;
    // The HUD is shown again .3 seconds into its fading out. If the end of that first fade still
    // came, it would hide the hub after it had been shown.
    hud.InterfaceSetVisible(false, true), pass(.3);
    hud.InterfaceSetVisible(true), pass(.5);
    EXPECT_TRUE(object(Interface::originhub).visible) << "the fade is over, and its end with it";
    hud.InterfaceSetInput(false);
    // With the HUD's input off, the pause button hangs on the scene's root instead of the hub, and
    // it returns to the hub with the input.
    EXPECT_EQ(object("int_pause").parent, &engine->scene.root());
    hud.InterfaceSetInput(true);
    EXPECT_EQ(object("int_pause").parent->name, Interface::originhub);
    hud.WidgetRemove<SkipButton>();
    EXPECT_FALSE(hud.find<SkipButton>() || engine->scene.find("int_button_skip"));
    app->UpdateGameMode(Hardcore);  // which it no longer hears of
}
