// From the launch to the first room and back, by real presses; and the screens on the way.
#include "game/interface/int_dialog_video.hpp"
#include "game/levels/menu/mod_menu.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"
#include "tests/game/shared/shell.hpp"

namespace {

using namespace game;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Words = std::vector<std::string>;

// The game as it is handed out.
struct Launched : Shell {
    Words opened;  // in the browser

    // This only launches; the caller then enters a level or calls app->Start().
    void start(const Configuration& configuration = {}) {
        launch(configuration);
        app->levels = all_levels();
        // The comma discards the void of push_back and returns true, so the game takes the page as
        // opened while its address is kept in order.
        app->platform.browser = [this](const std::string& address) { return opened.push_back(address), true; };
    }
    void main_menu(const Configuration& configuration = {}) {
        start(configuration);
        // The player is saved before the menu is entered, and entering from "game" leads to the
        // menu itself, without logos or film.
        make_player(*app);
        app->save();
        enter("menu", "game");
    }
    // In the first room, after its film, in a mode that puts nothing in the way.
    void in_play() {
        start();
        make_player(*app);
        app->record.gamemode = Hardcore;
        // Marks the story as begun; without it Play asks for a mode again instead of offering to
        // go on.
        common("std").gamestart = true;
        app->save();
        app->developer_keys["F12"] = {"level1", "get_postcard", ""};
        enter("level1", "12");
        pass(2);
    }
    // The time lets windows and rooms finish changing. Use press alone where the next step has to
    // fall into the change itself.
    void tap(const std::string& button) { press(button), pass(1.5); }
    // Sends the message whatever the platform is, so that tests can also show where it has no
    // effect.
    void back() { engine->messages.send(AndroidBackPressed{}); }
    std::string room() { return level().room.GetCurrent(); }
    bool film() { return level().interface.get<VideoDialog>().playing(); }
    bool heard(const char* path) { return engine->sounds.playing(path); }
    Words asked(Platform::Request request) {
        Words all;
        for (const Platform::Call& call : app->platform.calls())
            if (call.request == request) all.push_back(call.what);
        return all;
    }
    // Seconds until it is so; `meanwhile` comes before every step.
    double wait_for(const std::function<bool()>& so, const std::function<void()>& meanwhile = {}) {
        // Counts game time, not real time. After 250 seconds the loop gives up, so a condition
        // that is not met fails the test instead of hanging it.
        double seconds = 0;
        for (; !so() && seconds < 250; seconds += .02) {
            if (meanwhile) meanwhile();
            engine->step(.02);
        }
        // The condition is evaluated once more here, so it must not change anything. A failure is
        // noted, but the caller goes on.
        EXPECT_TRUE(so());
        return seconds;
    }
    // From the launch of a game that knows nobody, to the main menu of a new player.
    void first_start(const std::function<void()>& meanwhile = {}) {
        // Waits for the window, runs `meanwhile` once it has stood for a second, and expects it
        // still on top half a second later. With a back press as `meanwhile`, this shows that the
        // key does not close it.
        const auto stays = [&](const std::string& window) {
            wait_for([&] { return top() == window; }, meanwhile);
            pass(1);
            if (meanwhile) meanwhile();
            pass(.5);
            EXPECT_EQ(top(), window);
        };
        engine->step(.02);
        stays("gdpr");
        // Nothing may be reported before the player has agreed.
        EXPECT_THAT(asked(Platform::Analytics), IsEmpty());
        tap("dialog_gdpr_button_accept");
        // One more call while the film runs: a back press must not end it, only the skip button
        // may.
        if (meanwhile) meanwhile();
        ASSERT_TRUE(film());
        skip();
        stays("addprofile");
        EXPECT_EQ(room(), "rm_menu");
        // The profile comes into being when the name is confirmed, not when the window opens.
        EXPECT_THAT(app->profiles.names(), IsEmpty());
        engine->type("Anna");
        tap("dialog_addprofile_button_center");
    }
    void skip() {
        // The press goes to the middle of the input area, converted from the button's own
        // coordinates to those of the scene. An area starting at 10 and 40 wide is pressed at 30.
        const engine::Rect area = object("obj_int_dialog_video_skip").input_rect.value();
        press_at(engine->scene.world(object("obj_int_dialog_video_skip"))({area.x + area.w / 2, area.y + area.h / 2}));
    }
};

struct OnEveryPlatform : Launched, testing::WithParamInterface<std::string> {};

TEST_P(OnEveryPlatform, TheFirstStartLeadsIntoTheFirstRoomAndTheMenuBackThere) {
    // A device is anything but "pc", so both "ios" and "android".
    const bool android = GetParam() == "android", device = GetParam() != "pc";
    start({{"platform", GetParam()}});
    app->Start();
    // The back key is hit before every step of each wait and again in each open window, and must
    // not cut short or close anything on any platform.
    first_start([this] { back(); });
    EXPECT_THAT(app->profiles.names(), ElementsAre("Anna"));
    EXPECT_EQ(object("menu_but_sequel").visible, !device);
    EXPECT_EQ(engine->settings.performance_mode, android);
    // The bool counts as a number here: one warning on ios, none elsewhere.
    EXPECT_EQ(asked(Platform::PerformanceWarning).size(), GetParam() == "ios");
    if (device) {
        // Other events may be among them; "3 yes" is the one that follows a skipped film.
        EXPECT_THAT(asked(Platform::Analytics), testing::IsSupersetOf({"2", "3 yes"}));
    }

    // On android the first press brings up the question about quitting and the second takes it
    // away. Elsewhere neither does anything.
    back(), pass(.5);
    EXPECT_EQ(top(), android ? "box quit" : "");
    back(), pass(.5);
    tap("menu_but_gear");
    // On android the key closes the gear's menu; elsewhere it stays open and has to be closed by
    // its own button before Play is pressed.
    back(), pass(1);
    EXPECT_EQ(object("menu_port_hub_sub_menu").visible, !android);
    if (!android) tap("spr_menu_but_back_button");

    // Pressed without a pause, so that the back key arrives while the window is still opening. The
    // window must come up all the same, on every platform.
    press("menu_but_play");
    back(), pass(1);
    ASSERT_EQ(top(), "gamemode");
    // Now that the window has settled, the key closes it and stays in the menu, so Play has to be
    // tapped again.
    if (android) {
        back(), pass(.5);
        EXPECT_EQ(top(), "");
        EXPECT_EQ(level().name, "menu");
        tap("menu_but_play");
    }
    press("dialog_gamemode_hardcore");
    tap("dialog_gamemode_button_center");
    ASSERT_EQ(level().name, "level1");
    EXPECT_EQ(room(), "rm_hotelroom");
    // The event must be done before leaving, as the return below checks that it is still done.
    wait_for([this] { return level().progress.IsEventDone("see_intro_1"); });

    engine->messages.send(Event_ButtonMenu_Click{}), pass(.5);
    tap("dialog_options_button_left");
    ASSERT_EQ(room(), "rm_menu");
    EXPECT_EQ(level().service<Menu>().enter_from, "game");
    // With a story begun, Play offers to continue it instead of asking for a mode. Room, events
    // and mode must all be as they were left.
    tap("menu_but_play");
    tap("dialog_playchoice_std_button_play");
    EXPECT_EQ(room(), "rm_hotelroom");
    EXPECT_TRUE(level().progress.IsEventDone("see_intro_1"));
    EXPECT_EQ(app->record.gamemode, Hardcore);

    start({{"platform", GetParam()}});  // only a device remembers the consent
    enter("menu");
    // Waits for whichever comes first, the film or the question of consent, with the back key hit
    // all the while.
    wait_for([this] { return film() || top() == "gdpr"; }, [this] { back(); });
    EXPECT_EQ(film(), device);
}

TEST_P(OnEveryPlatform, DeletingOnesDataLeavesAGameThatStarts) {
    const bool device = GetParam() != "pc";
    main_menu({{"platform", GetParam()}});
    // Gives the deletion a consent to take back: first_start below expects to be asked for it
    // again.
    app->platform.set_consent(true);
    tap("menu_but_gear");
    tap("menu_but_personaldata");
    // A device shows a window of its own and the pc a plain box, but the right button of both
    // leads to the same question.
    ASSERT_EQ(top(), device ? "system" : "box personaldata");
    press(device ? "dialog_system_button_right" : "dialog_common_button_right");
    ASSERT_EQ(top(), "box deletedata");
    // The intro is entered at once, so no time may pass before first_start, which also checks that
    // no profile is left.
    press("dialog_common_button_left");
    EXPECT_EQ(room(), "rm_intro");
    first_start();
    tap("menu_but_play");
    tap("dialog_gamemode_button_center");
    EXPECT_EQ(room(), "rm_hotelroom");
}
// The function at the end names each run after its platform.
INSTANTIATE_TEST_SUITE_P(Menu, OnEveryPlatform, testing::Values("pc", "ios", "android"),
                         [](const auto& one) { return one.param; });

using TheIntro = Launched;

TEST_F(TheIntro, APressShortensTheHoldOfALogoButNeverAFade) {
    const auto consent = [this] { return top() == "gdpr"; };
    start(), app->Start(), engine->step(.02);
    // Half a second and two logos of 4.1 seconds each, 8.7 in all.
    EXPECT_NEAR(wait_for(consent), .5 + 2 * 4.1, .2);
    for (const engine::Point at :
         {engine::Point{9, 9}, {-165, 9}, {1190, 760}}) {  // also where a wide screen shows more
        start(), app->Start(), engine->step(.02);
        // A full press and release before every step, far more often than a player could manage.
        const auto hammer = [this, at] { engine->pointer.press(at), engine->pointer.release(at); };
        // Each logo still takes 1.6 seconds, 3.7 in all: presses remove the 2.5 seconds of hold,
        // and no number of them removes more.
        EXPECT_NEAR(wait_for(consent, hammer), .5 + 2 * 1.6, .2) << at.x;
    }
}

TEST_F(TheIntro, WaitsForTheDeviceAndEndsOnceHoweverLateItIsSkipped) {
    for (const bool skipped : {false, true}) {
        start({{"platform", "ios"}, {"game_can_start", "0"}});
        app->platform.set_consent(true);
        enter("menu"), pass(10);
        // Ten seconds would be enough for both logos, yet the first must not have appeared while
        // the device holds the game back.
        EXPECT_EQ(object("obj_intro_logo").alpha, 0);
        app->platform.set("game_can_start", "1");
        wait_for([this] { return film(); });
        // Stops .2 seconds before the film's own end, so that a skip and that end nearly coincide.
        pass(object("vid_intro_video").seconds - .2);
        EXPECT_EQ(object("spr_intro_video_ce").alpha, 1);
        if (skipped) skip();
        pass(3);
        EXPECT_EQ(room(), "rm_menu");
        Words told = asked(Platform::Analytics);
        std::erase_if(told, [](const std::string& event) { return event != "2" && !event.starts_with("3 "); });
        // Exactly one event for the end: a skip this late must not be followed by a second one
        // from the film running out.
        EXPECT_THAT(told, ElementsAre("2", "2", skipped ? "3 yes" : "3 no"));
    }
}

TEST_F(TheIntro, OnADeviceTheLoadingPictureIsOnlySeenAfterwards) {
    start({{"platform", "ios"}});
    make_player(*app);
    app->platform.set_consent(true);
    bool seen = false;
    // Overwritten on each call, so it tells of the latest picture presented, not of all so far.
    engine->present = [&] { seen = engine->scene.find("spr_common_loading"); };
    enter("menu");
    // A second switch before any film has played must not show the loading picture either; the one
    // after the film must.
    app->LevelSwitch("menu"), pass(1);
    EXPECT_FALSE(seen);
    wait_for([this] { return film(); });
    pass(.5), skip(), pass(2);
    app->LevelSwitch("menu", "game"), pass(1);
    EXPECT_TRUE(seen);
}

using TheMainMenu = Launched;

TEST_F(TheMainMenu, TellsOnceOfEachThingThatHasOpenedAndNeverInPlaceOfAQuestion) {
    main_menu();
    // Both wins are saved because each start below launches the game anew and knows only what was
    // stored.
    common("std").gamewin = common("ext").gamewin = true;
    app->save();
    start();
    // Without a sound device the menu has something to ask. The news must wait for it and not
    // count as told, as the loop below still expects both.
    engine->sounds.device = false;
    enter("menu");
    level().room.GotoRoom("rm_menu"), pass(1.5);
    EXPECT_EQ(top(), "box noaudio");
    // One piece of news for each launch, bonus before secret, then none: what has been told is
    // remembered from one launch to the next.
    for (const char* news : {"box bonusunlock", "box secretunlock", ""}) {
        start();
        enter("menu", "game");
        EXPECT_EQ(top(), news);
    }
}

TEST_F(TheMainMenu, GoesOnWithAStoryThatWasNeverMarkedAsBegun) {
    in_play();
    // The events stay done while the mark is gone, so Play asks for a mode. Confirming it must not
    // wipe the progress.
    common("std").gamestart = false;
    app->LevelSwitch("menu", "game"), pass(1);
    tap("menu_but_play");
    tap("dialog_gamemode_button_center");
    EXPECT_TRUE(level().progress.IsEventDone("see_intro_1"));
}

TEST_F(TheMainMenu, TheBackKeyLeadsHomeFromWhateverAButtonOpens) {
    main_menu({{"platform", "android"}});
    for (const std::string button : {"extra", "guide", "options", "profile", "credits", "sequel", "save50"}) {
        SCOPED_TRACE(button);
        engine::Object& offered = object("menu_but_" + button);
        offered.visible = offered.input = true;  // a phone hides the last two
        tap(offered.name), pass(1);
        // Shows that something did open over the menu; otherwise the check after the back key
        // would prove nothing.
        EXPECT_FALSE(reachable("menu_but_play"));
        back(), pass(2);
        EXPECT_TRUE(reachable("menu_but_play"));
    }
}

TEST_F(TheMainMenu, LinksOpenWhatIsConfiguredAndSaySoOtherwise) {
    const std::string more = "moregames_url.premium.default.";
    // The value "empty" and the file address at the end are both to be refused, each with a notice
    // instead of a page.
    main_menu({{"crosspromo.playmenu", "empty"},
               {more + "appstore", "https://a.example"},
               {more + "google_play", "https://b.example"},
               {more + "amazon", "https://c.example"},
               {"store_link.lake.win_ce", "https://win.example"},
               {"store_link.lake.mac_ce", "https://mac.example"},
               {"store_link.mine.mac_ce", "file:///etc/passwd"}});
    // Expects `opened` to be empty beforehand, hence the clearing between the parts below. The
    // last tap closes the notice, which would otherwise cover the next button.
    const auto refused = [this](const char* button) {
        tap(button);
        EXPECT_THAT(opened, IsEmpty()) << button;
        tap("int_trouble_button");
    };
    tap("menu_but_gear");
    refused("menu_but_crosspromo");
    // Between them, twenty taps must bring up all three store addresses, with one request to the
    // platform for each tap.
    for (int i = 0; i < 20; ++i) tap("menu_but_moregames");
    EXPECT_EQ(std::set(opened.begin(), opened.end()).size(), 3);
    EXPECT_EQ(asked(Platform::MoreGames).size(), 20);
    opened.clear();
    tap("spr_menu_but_back_button");

    tap("menu_but_save50");
    EXPECT_TRUE(heard("aud_main_theme_mus") && !heard("aud_mainmenu_env"));
    tap("btn_moregames_button_lake");
    // The platform changes while the screen is open, and the same button must follow it: the
    // address is looked up at the press.
    app->platform.set("platform", "mac");
    tap("btn_moregames_button_lake");
    EXPECT_THAT(std::exchange(opened, {}), ElementsAre("https://win.example", "https://mac.example"));
    refused("btn_moregames_button_mine");
    tap("spr_moregames_button_main_menu");
    EXPECT_TRUE(heard("aud_mainmenu_env"));
}

TEST_F(TheMainMenu, TermsPrivacyAndSupportOpenWhatTheySay) {
    main_menu({{"address.support", "https://help.example"}});
    tap("menu_but_gear");
    for (const auto& [button, title] : {std::pair{"terms", "TERMS OF USE"}, {"privacy", "PRIVACY POLICY"}}) {
        tap(std::string("menu_but_") + button);
        EXPECT_EQ(top(), "privacy");
        EXPECT_EQ(object("txt_dialog_privacy_title").text, title);
        EXPECT_FALSE(object("obj_dialog_privacy").children.empty());
        tap("dialog_privacy_button_close");
    }
    tap("menu_but_support");
    EXPECT_EQ(top(), "");
    EXPECT_THAT(opened, ElementsAre("https://help.example"));
    // With no browser to hand the address to, the notice has to show it so that the player can
    // copy it down.
    app->platform.browser = {};
    tap("menu_but_support");
    EXPECT_THAT(object("txt_int_trouble").text, testing::HasSubstr("https://help.example"));
    tap("int_trouble_button");
    app->platform.set("address.support", "");
    tap("menu_but_support");
    EXPECT_TRUE(reachable("int_trouble_button")) << "it says that there is no page";
}

TEST_F(TheMainMenu, TheSneakPeekLeafsRoundAndPutsEveryPictureBack) {
    // Names whatever a press in the middle of the screen would hit, which is the enlarged picture
    // as long as one is open.
    const auto enlarged = [this] { return engine->pointer.hit({512, 384})->name; };
    main_menu();
    tap("menu_but_sequel");
    tap("spr_sequel_screen_3");
    // Starting from 3, "next" wraps round to 1, "previous" wraps back to 3 and then goes on to 2,
    // so each picture has been enlarged once.
    for (const auto& [arrow, shot] : {std::pair{"next", "1"}, {"previous", "3"}, {"previous", "2"}}) {
        tap(std::string("btn_sequel_") + arrow);
        EXPECT_EQ(enlarged(), std::string("spr_sequel_screen_") + shot);
    }
    press_at({5, 5}), pass(1);
    for (int number = 1; number <= 3; ++number) {
        const engine::Object& shot = object("spr_sequel_screen_" + std::to_string(number));
        // The pictures stand in a column, the first in front: y is 640, 400 and 160, z is 3, 2 and
        // 1. Leafing must leave no trace in either.
        EXPECT_EQ(std::tuple(shot.x, shot.y, shot.z), std::tuple(230, 880 - 240 * number, 4 - number));
        EXPECT_FLOAT_EQ(shot.scale_x, .3f);
    }
    app->platform.set("address.rate", "https://rate.example");
    tap("sequel_but_rate");
    EXPECT_EQ(room(), "rm_menu");
    EXPECT_THAT(opened, ElementsAre("https://rate.example"));
}

// ---- the credits

struct TheCredits : Launched {
    // By each way out in turn. The last presses the button while they fade at their end.
    void each_way_out(const std::function<void()>& enter_them, const std::function<void()>& check) {
        const std::pair<const char*, std::function<void()>> ways[] = {
            {"button", [this] { press("obj_credits_btn_quit"); }},
            {"back key", [this] { level().place("rm_credits")->Back(); }},
            {"their end", [this] { pass(192); }},
            {"at the last moment", [this] { pass(190), press("obj_credits_btn_quit"); }},
        };
        for (const auto& [way, leave] : ways) {
            SCOPED_TRACE(way);
            enter_them();
            ASSERT_EQ(room(), "rm_credits");
            // Holds on every entry, so the lines start from the beginning again and not where the
            // last visit left them.
            EXPECT_GT(object("obj_credits_screens").y, 380);
            EXPECT_TRUE(heard("aud_final_mus"));
            leave();
            wait_for([this] { return room() != "rm_credits" && !level().room.switching(); });
            // Three more seconds in which no further switch may begin, such as one from the
            // credits' end after the button has already left them.
            for (int step = 0; step < 60; ++step) {
                pass(.05);
                ASSERT_FALSE(level().room.switching()) << "left twice";
            }
            EXPECT_FALSE(heard("aud_final_mus"));
            check();
        }
    }
};

TEST_F(TheCredits, ReturnToTheMenuAndBuildTheirLinesOnce) {
    main_menu();
    each_way_out([this] { tap("menu_but_credits"); },
                 [this] {
                     EXPECT_EQ(room(), "rm_menu");
                     EXPECT_TRUE(heard("aud_main_theme_mus"));
                 });
    // Read after four visits: lines built again on each one would not stand at these places.
    EXPECT_EQ(object("obj_credits_screen_1_clone_1").y, 340);
    EXPECT_EQ(object("obj_credits_screen_2_clone_2").y, 410);
    EXPECT_EQ(object("obj_credits_screen_2_clone_3").y, 490);
    // Looking at the credits from the menu does not win a story.
    EXPECT_FALSE(common("std").gamewin);
}

TEST_F(TheCredits, GiveThePlayItsRoomHudAndMusicBack) {
    in_play();
    each_way_out(
        [this] {
            // The credits are opened from within a subroom, the hardest place to come back from.
            tap("gzz_hotelroom_window");
            ASSERT_TRUE(level().subroom.IsInSubRoom());
            engine->messages.send(Event_ButtonMenu_Click{}), pass(.5);
            press("dialog_options_button_credits");
            pass(.2);
            level().place("rm_credits")->Back();  // too early
            pass(1);
            EXPECT_FALSE(engine->scene.shown(object("int_inventory")));
            // The credits must not be stored as the place where the story goes on.
            EXPECT_EQ(common("std").currentroom, "rm_hotelroom");
        },
        [this] {
            EXPECT_EQ(room(), "rm_hotelroom");
            EXPECT_TRUE(reachable("obj_int_button_menu") && engine->scene.shown(object("int_inventory")));
            // Exactly one: the room's sound is neither lost nor started a second time over itself.
            EXPECT_EQ(level().audio.GetAudio(Audio::MusEnv).size(), 1);
        });
}

TEST_F(TheCredits, MarkAStoryAsWonWhenTheyOpenAndEndInTheMenu) {
    for (const auto& [type, outro] : {std::pair{"std", "see_outro_3"}, {"ext", "see_outro_lvl4"}})
        each_way_out(
            [this, type = type, outro = outro] {
                // Every way out needs a story not yet won, so the game is taken down first, then
                // its folder, and all begins anew.
                app.reset();
                std::filesystem::remove_all(folder);
                in_play();
                app->platform.set("marketing", "1"), app->platform.set_consent(true);
                app->record.currentprogress = type;
                // The story is running and its outro has been seen; opening the credits is what
                // remains to win it.
                common(type).gamestart = app->record.progress[type].events[outro].done = true;
                level().room.GotoRoom("rm_credits"), pass(1.5);
                // Reads the stored state back, which proves that the win is saved on opening and
                // does not depend on how the credits are left.
                app->load();
                EXPECT_TRUE(common(type).gamewin && !common(type).gamestart);
                EXPECT_THAT(asked(Platform::Placement), Contains(std::string("after_outro_") + type));
            },
            [this, type = std::string(type)] {
                EXPECT_EQ(level().name, "menu");
                EXPECT_EQ(top(), type == "std" ? "box bonusunlock" : "box secretunlock");
            });
}

}  // namespace
