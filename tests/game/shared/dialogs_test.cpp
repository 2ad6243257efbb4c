// The window stack and the system dialogs, worked by real presses.
#include "game/dialogs/menu_commands.hpp"
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/progress.hpp"
#include "tests/game/shared/shell.hpp"

using namespace game;
using testing::ElementsAre;
using SystemDialogs = Shell;

// Works with presses and calls that come while a window still grows or shrinks. Only the uppermost
// window may take input, whatever animation ends in the meantime.
TEST_F(SystemDialogs, WindowsStackAndComeBackAlsoWhenAskedHalfWay) {
    menu_of({"Ann"});
    const std::string lower = "wnd_dialog_profile", upper = "wnd_dialog_common", veil = "spr_int_window_blackback";
    dialogs().DialogWindowShow("profile");
    // The profile window is still growing here. Its animation ends after the other window has
    // covered it, and that end must not give it input back.
    pass(.1);
    dialogs().DialogWindowShow("common", "quit");
    // Both boxes use one window, so the second request changes its words and does not add a third
    // window to the stack.
    dialogs().DialogWindowShow("common", "reset");
    pass(.4);
    EXPECT_EQ(top(), "box reset") << "the same window, with other words";
    EXPECT_FALSE(object(lower).input) << "though it has grown to its end meanwhile";
    EXPECT_FLOAT_EQ(object(lower).red, .5);
    EXPECT_FLOAT_EQ(object(veil).alpha, .6);
    // The veil lies over the whole screen, so a press beside the windows ends at it and not in the
    // menu beneath.
    EXPECT_EQ(engine->pointer.hit({5, 5}), &object(veil));

    dialogs().DialogWindowHide("common");
    pass(.1);
    EXPECT_FALSE(object(lower).input || object(upper).input);
    // Asked for again while it closes, the window has to come back completely. The end of the
    // broken-off closing must neither remove it nor wake the lower one.
    show("common", "quit");
    EXPECT_TRUE(reachable("dialog_common_button_right"));
    EXPECT_FALSE(object(lower).input);

    back_key();
    // A window that has closed is taken out of the scene, which shows in its missing parent. The
    // one beneath gets its input and its full colour back.
    EXPECT_TRUE(object(lower).input && object(lower).red == 1 && !object(upper).parent);
    back_key();
    EXPECT_FALSE(object(lower).parent || object(veil).parent);
    EXPECT_FALSE(windows().GetIntShown());
}

TEST_F(SystemDialogs, EveryBoxHasItsButtonsAndEachLeadsWhereItShould) {
    // One row per button: the type of box, the three buttons from left to right with "-" for one
    // that is missing, the side to press, and where that leads. An empty goal means the box just
    // closes and the menu stays.
    struct Case {
        const char *type, *buttons, *side, *then;  // a window, or a level and its room
    };
    // clang-format off
    const Case cases[] = {
        {"finishstd", "yes - no", "left", "gamemode"},              {"finishstd", "yes - no", "right", ""},
        {"finishext", "yes - no", "left", "gamemode"},              {"reset", "yes - no", "right", ""},
        {"noaudio", "- ok -", "center", ""},                        {"corrupt", "- ok -", "center", ""},
        {"quit", "yes - no", "left", "quit"},                       {"quit", "yes - no", "right", ""},
        {"emptyfield", "- ok -", "center", ""},                     {"existprofile", "- ok -", "center", ""},
        {"delprofile", "yes - no", "right", ""},                    {"bonusunlock", "- ok -", "center", ""},
        {"unlockextra", "- ok -", "center", ""},                    {"secretunlock", "- ok -", "center", ""},
        {"unlocksecret", "- ok -", "center", ""},                   {"unlock_mg_and_ho", "- ok -", "center", ""},
        {"winsecrteroom", "yes - no", "left", "secretroom rm_one"}, {"winsecrteroom", "yes - no", "right", "menu rm_extra"},
        {"continuesecret", "continue - restart", "left", "secretroom mg_two"},
        {"continuesecret", "continue - restart", "right", "secretroom rm_one"},
        {"personaldata", "loaddata - deletedata", "left", "box loaddata"},
        {"personaldata", "loaddata - deletedata", "right", "box deletedata"},
        {"deletedata", "yes - no", "right", ""},                    {"deletedata", "yes - no", "left", "menu rm_intro"},
        {"loaddata", "- ok -", "center", ""},
    };
    // clang-format on
    menu_of({"Ann"});
    for (const Case& c : cases) {
        SCOPED_TRACE(std::string(c.type) + " " + c.side);
        // A case may have ended in another level or closed the game, so each starts from the menu
        // again. The secret room is set anew too, because restarting may change what "continue"
        // would find.
        enter("menu", "game");
        engine->quit = false;
        common("secret").currentroom = "mg_two";
        show("common", "personaldata");  // whose buttons must not linger
        show("common", c.type);
        std::string buttons;
        // sizeof counts the closing zero, so it gives 11, the length of "str_common_" with its
        // last underscore, and "str_common_yes" becomes "yes". Each side adds a space first: "
        // yes" + " -" + " no", of which substr(1) drops the leading one.
        for (const std::string side : {"left", "center", "right"})
            buttons += " " + (reachable("dialog_common_button_" + side)
                                  ? object("txt_dialog_common_button_" + side).text.substr(sizeof "str_common")
                                  : "-");
        EXPECT_EQ(buttons.substr(1), c.buttons);
        press(std::string("dialog_common_button_") + c.side);
        pass(1);
        const std::string place = level().name + " " + level().room.GetCurrent();
        // Looks at the strongest effect first: the end of the game, then a place other than the
        // main menu, and only if the menu is still there the window on top.
        EXPECT_EQ(engine->quit ? "quit" : place != "menu rm_menu" ? place : top(), c.then);
    }
}

// The questions come one after the other, each only when the one before is closed.
// is_enabled_show_window stays false until the last of them has come up.
TEST_F(SystemDialogs, TheFirstMenuAsksForScreenSoundAndPlayerInTurn) {
    launch({{"forced_fullscreen", "1"}});
    engine->set_screen(engine::ScreenMode::Full, false);
    EXPECT_TRUE(engine->settings.fullscreen);
    // Without a device the box about missing sound joins the row of questions.
    engine->sounds.device = false;
    enter("menu");
    EXPECT_EQ(level().room.GetCurrent(), "rm_intro");
    EXPECT_FALSE(app->is_enabled_show_window);
    // The intro asks nothing. The questions belong to rm_menu and start with its opening.
    level().room.GotoRoom("rm_menu");
    pass(1.5);
    EXPECT_EQ(top(), "togglescreen");
    press("dialog_togglescreen_button_center");
    EXPECT_EQ(top(), "box noaudio");
    EXPECT_FALSE(app->is_enabled_show_window);
    back_key();
    EXPECT_EQ(top(), "addprofile");
    EXPECT_TRUE(app->is_enabled_show_window);
    back_key();
    EXPECT_EQ(top(), "addprofile") << "somebody has to play";
    // Confirmed without typing, the dialog takes the name it offers. With a player in the list the
    // second visit to rm_menu finds nothing left to ask.
    press("dialog_addprofile_button_center");
    EXPECT_THAT(app->profiles.names(), ElementsAre("PLAYER"));
    level().room.GotoRoom("rm_menu");
    pass(1.5);
    EXPECT_EQ(top(), "") << "only once";
}

TEST_F(SystemDialogs, NamesAreTappedOrTypedInAnyScript) {
    // The result is a player's name if the input was taken, or the window on top if it was
    // refused.
    struct Case {
        const char *tapped, *typed, *result;  // "<" is the backspace key
    };
    // The order matters: "player" is refused only because the row before has made PLAYER, and
    // ДМИТРИЙ because capitals do not make another name. Tapped names get a capital and stop at
    // ten letters. One backspace clears the offered name, but takes a single letter from a typed
    // one, also where that letter has two bytes.
    const Case cases[] = {
        {"bo", "", "Bo"},
        {"abcdefghijkl", "", "Abcdefghij"},
        {"<", "", "box emptyfield"},
        {"", "   ", "box emptyfield"},
        {"", "  Ann Lee ", "Ann Lee"},
        {"", "ДМИТРИЙ", "box existprofile"},
        {"", "Zoëë\b", "Zoë"},
        {"", "../../x", "../../x"},
        {"", "", "PLAYER"},
        {"", "player", "box existprofile"},
    };
    menu_of({"Дмитрий"}, {{"platform", "ios"}});
    app->platform.set_consent(true);
    for (const Case& c : cases) {
        show("addprofile", "add");
        // Taps go to the keys on screen, typed text to the keyboard. Either may be empty, and then
        // that loop or call adds nothing.
        for (const char key : std::string_view(c.tapped))
            press("wnd_dialog_addprofile_" + (key == '<' ? "backspace" : std::string(1, key)));
        engine->type(c.typed);
        engine->type("\n");
        pass(.4);
        EXPECT_EQ(top().empty() ? app->profiles.current() : top(), c.result);
        if (std::string_view(c.result).starts_with("box")) {
            const std::string refused = object("ted_dialog_addprofile").text;
            // The x goes to the notice and is lost, the Enter closes it. The field must still hold
            // the refused name, and the next x must reach it.
            engine->type("x\n"), pass(.4);
            EXPECT_EQ(top(), "addprofile") << "Enter closes the notice";
            EXPECT_EQ(object("ted_dialog_addprofile").text, refused) << "nothing is typed beneath it";
            engine->type("x");
            EXPECT_EQ(object("ted_dialog_addprofile").text, refused + "x");
        }
        while (windows().shown()) back_key();
    }
    for (const Platform::Call& call : app->platform.calls())
        if (call.request == Platform::Analytics) {
            EXPECT_THAT(call.what, testing::AnyOf("4", "5", "7 casual")) << "no name leaves the game";
        }
}

TEST_F(SystemDialogs, PlayersAreChosenAndDeletedEachWithTheirOwnRecord) {
    menu_of({"Ann", "Bert", "Cleo"});
    // Opens the list if it is not on top, picks a row counted from 1, and then chooses with "left"
    // or deletes with "right", confirming the question if one comes.
    const auto on_row = [&](int row, const char* side) {
        if (top() != "profile") MenuProfile(level()), pass(.4);
        press("txt_dialog_profile_names_" + std::to_string(row));
        press(std::string("dialog_profile_button_") + side);
        if (top() == "box delprofile") press("dialog_common_button_left");
    };
    app->UpdateGameMode(Hardcore);  // in the menu, where nothing has saved it yet
    // Choosing the current player must not load the record from disk, or the mode changed just
    // before would be lost.
    on_row(1, "left");
    EXPECT_EQ(app->record.gamemode, Hardcore) << "the same player goes on";
    on_row(3, "left");
    EXPECT_EQ(app->profiles.current(), "Cleo");
    EXPECT_EQ(app->record.gamemode, Casual);
    app->record.strategy_guide_page = 3;
    // Deletes Bert while Cleo plays. Her page was not saved, so it shows that her record stayed
    // untouched.
    on_row(2, "right");
    EXPECT_EQ(app->profiles.current(), "Cleo");
    EXPECT_EQ(app->record.strategy_guide_page, 3);
    EXPECT_FALSE(reachable("txt_dialog_profile_names_3"));
    // Row 2 is now Cleo herself. When the current player is deleted Ann takes over, with the mode
    // that was saved as the game changed from her to Cleo.
    on_row(2, "right");
    EXPECT_EQ(app->profiles.current(), "Ann");
    EXPECT_EQ(app->record.gamemode, Hardcore);
    on_row(1, "right");
    EXPECT_EQ(top(), "addprofile");
    // Deleting the last player has already opened the dialog, so the first round types at once and
    // only the others press the button. P0 to P7 fill all eight rows.
    for (int more = 0; more < 8; ++more) {
        if (more) press("dialog_profile_button_center");
        engine->type("P" + std::to_string(more) + "\n");
        pass(.4);
    }
    EXPECT_EQ(app->record.gamemode, Casual);
    EXPECT_EQ(object("txt_dialog_profile_names_8").text, "P7");
    EXPECT_FALSE(reachable("dialog_profile_button_center")) << "the list is full";
}

TEST_F(SystemDialogs, PlayBeginsGoesOnOrBeginsAgain) {
    menu_of({"Ann"});
    // With nothing begun there is nothing to choose between, so the mode is asked for directly.
    // Later the same call brings up the choice of the two parts.
    MenuPlay(level()), pass(.4);
    press("dialog_gamemode_advanced");
    press("dialog_gamemode_button_center");
    EXPECT_EQ(level().name, "level1");
    EXPECT_TRUE(app->record.gamemode == Advanced && common("std").gamestart);

    level().progress.SetEventDone("get_one");
    app->LevelSwitch("menu", "game"), pass(1);
    MenuPlay(level()), pass(.4);
    // The extra part is hidden until the main one is won, which the test sets by hand further
    // down.
    EXPECT_FALSE(object("spr_dialog_playchoice_ext").visible);
    press("dialog_playchoice_std_button_play");
    EXPECT_TRUE(level().progress.IsEventDone("get_one"));

    // The main part is now won and not running, the extra one is running. So the first has nothing
    // to reset, and playing it asks for a confirmation.
    common("std").gamewin = common("ext").gamestart = true, common("std").gamestart = false;
    app->LevelSwitch("menu", "game"), pass(1);
    MenuPlay(level()), pass(.4);
    EXPECT_FALSE(reachable("dialog_playchoice_std_button_reset"));
    press("dialog_playchoice_std_button_play");
    EXPECT_EQ(top(), "box finishstd");
    press("dialog_common_button_right");
    press("dialog_playchoice_ext_button_reset");
    press("dialog_common_button_left");
    press("dialog_gamemode_button_center");
    EXPECT_EQ(level().name, "levelext");
    EXPECT_EQ(app->record.currentprogress, "ext");
    // Starting the extra part again clears only its own progress. The events of the main part stay
    // done.
    EXPECT_TRUE(app->record.progress["std"].events["get_one"].done);
}

TEST_F(SystemDialogs, AChapterOfALaterVersionIsSaidToBeMissing) {
    menu_of({"Ann"});
    common("std").gamestart = true;
    common("std").chapter = "a_later_one";
    // The record is accepted with a chapter that this game does not know. Only the attempt to play
    // it brings the message, and the record is not changed by it.
    MenuPlay(level()), pass(.4);
    press("dialog_playchoice_std_button_play");
    EXPECT_THAT(object("txt_int_trouble").text, testing::HasSubstr("newer version"));
    press("int_trouble_button");
    EXPECT_EQ(level().name, "menu");
    EXPECT_EQ(common("std").chapter, "a_later_one") << "a later version goes on with it";
}

TEST_F(SystemDialogs, AModeCountsWhenItsDialogIsConfirmed) {
    menu_of({"Ann"});
    std::vector<std::pair<int, int>> told;
    // Collects each announced change as a pair of mode and realmode, so that a change announced
    // too early or too often would show up as well.
    const auto heard = engine->messages.on<Event_GameMode_Changed>(
        [&](const auto& change) { told.emplace_back(change.mode, change.realmode); });
    show("options", "menu");
    press("dialog_options_button_gamemode");
    press("dialog_gamemode_hardcore");
    // Leaves the dialog without confirming. Hardcore was marked but appears neither in the record
    // nor among the announced pairs.
    press("dialog_gamemode_button_right");
    EXPECT_EQ(app->record.gamemode, Casual);

    press("dialog_options_button_gamemode");
    press("dialog_gamemode_custom");
    press("dialog_gamemode_custom_tutorial");
    press_at(point("dialog_gamemode_custom_hint_scroll", -10));
    engine->pointer.press(point("dialog_gamemode_custom_skip_scroll_slider"));
    engine->pointer.move({1020, 10});
    engine->pointer.release({1020, 10});
    press("dialog_gamemode_custom_button_center");
    EXPECT_EQ(app->record.gamemode_custom, (GameModeCustom{.tutorial = false, .hint_value = 15, .skip_value = 90}));
    // The details of the custom mode are kept as soon as its own window is confirmed. The
    // announced pair shows realmode 3 only after the outer dialog, while mode stays 0, as does
    // gamemode.
    EXPECT_EQ(app->record.gamemode, Casual);
    press("dialog_gamemode_button_left");
    EXPECT_THAT(told, ElementsAre(std::pair(0, 0), std::pair(0, 3)));
    EXPECT_EQ(object("txt_dialog_options_button_gamemode_mode").text, "str_dialog_custom");
}

TEST_F(SystemDialogs, OptionsTakeEffectAtOnceAndAreKept) {
    menu_of({"Ann"});
    engine->sounds.play({.channel = engine::Sound::Soundtrack, .path = "music"});
    MenuOptions(level()), pass(.4);
    // A quarter of the way along a scroll of 218 gives a volume of .25. The click sound must play
    // beside the music.
    press_at(point("dialog_options_mus_scroll", 218 / 4.f));
    EXPECT_TRUE(engine->sounds.playing("music") && engine->sounds.playing("common/ad_temp_clk"));
    press_at(point("dialog_options_gamma_scroll", 228));
    for (const std::string check : {"fullscreen", "widescreen", "cursor", "perfmode"}) press("dialog_options_" + check);
    press("dialog_options_button_center");
    // Checks the same values twice. The launch() at the end of the first round is the restart that
    // the second round looks at.
    for (const char* when : {"at once", "at the next start"}) {
        const engine::Settings& s = engine->settings;
        EXPECT_NEAR(engine->sounds.volume(engine::Sound::Soundtrack), .25, .001) << when;
        EXPECT_TRUE(s.gamma == 1.5 && s.fullscreen && !s.widescreen && s.system_cursor && s.performance_mode == 1)
            << when;
        launch();
    }
}

TEST_F(SystemDialogs, ARefusedScreenModeLeavesTheOldOneAndSaysSo) {
    menu_of({"Ann"});
    // Stands for a screen that refuses each mode. The check mark must then go back to what it was:
    // off for fullscreen, on for widescreen.
    engine->screen = [](engine::ScreenMode, bool) { return false; };
    show("options", "menu");
    for (const auto& [check, lit] : {std::pair<std::string, float>{"fullscreen", 0}, {"widescreen", 1}}) {
        press("dialog_options_" + check);
        EXPECT_EQ(top(), "togglescreen");
        EXPECT_EQ(object("txt_dialog_togglescreen").text, "str_dialog_" + check);
        EXPECT_EQ(object("spr_dialog_options_" + check + "_check_light").alpha, lit);
        back_key();
    }
}

TEST_F(SystemDialogs, OptionsHoldThePlayUntilTheyCloseInAnyWay) {
    menu_of({"Ann"});
    enter("level1");
    const auto open = [&] { engine->messages.send(Event_ButtonMenu_Click{}), pass(.4); };
    // Fetched at each use, because enter() builds the level anew and with it another button.
    const auto hint = [&]() -> HintButton& { return level().interface.get<HintButton>(); };
    for (const bool by_key : {false, true}) {
        // Starts each round from the same half. Three seconds under the options must not change
        // it, three seconds after they close must, whether a button or the back key closed them.
        hint().Reload(.5);
        open();
        pass(3);
        EXPECT_NEAR(hint().GetTime(), .5, .01);
        EXPECT_TRUE(engine->motion.level_paused());
        EXPECT_FALSE(engine->scene.running(object("tmr_int_achievements_hide")));
        by_key ? back_key() : press("dialog_options_button_right");
        pass(3);
        EXPECT_LT(hint().GetTime(), .49);
        EXPECT_FALSE(engine->motion.level_paused());
    }

    open();
    // This lock was set by somebody else while the options were up. Closing them may give back
    // only what they held themselves, so the veil still takes the press.
    level().items.Lock(true);  // by a sequence that began while they came up
    press("dialog_options_button_right");
    EXPECT_EQ(engine->pointer.hit({512, 384}), &object("obj_int_lock"));
    level().items.Lock(false);

    engine->scene.create(engine::Kind::Video, "vid_film", "room_hub").seconds = 1;
    level().interface.get<VideoDialog>().Show("vid_film");
    engine->motion.play("vid_film");
    open();
    // A running film is held like the rest of the play, and the way to the credits is not offered
    // over it. Closing the options lets it go on.
    EXPECT_FALSE(engine->scene.running(object("vid_film")) || object("dialog_options_button_credits").visible);
    back_key();
    EXPECT_TRUE(engine->scene.running(object("vid_film")));

    const double left = hint().GetTime();
    open();
    press("dialog_options_button_left");
    EXPECT_EQ(level().room.GetCurrent(), "rm_menu");
    enter("level1");
    // The time is a fraction of the full one, so 2 / GetTimeFull() stands for two seconds.
    EXPECT_NEAR(hint().GetTime(), left, 2 / hint().GetTimeFull()) << "a second has passed, and less was rounded off";

    open();
    press("dialog_options_button_credits");
    pass(1);
    EXPECT_EQ(level().room.GetCurrent(), "rm_credits");
    // The credits are only shown and not recorded, so the saved game still stands in rm_one.
    EXPECT_EQ(common("std").currentroom, "rm_one");

    enter("levelscr");
    open();
    // In this level the menu button opens no options but leads straight to rm_extra; nothing is
    // pressed in between.
    EXPECT_EQ(level().room.GetCurrent(), "rm_extra");
}
