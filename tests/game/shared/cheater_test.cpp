// The developers' console, its runner and its bot.
#include "engine/assets.hpp"
#include "game/cheater/runner.hpp"
#include "game/cheater/unattended.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "game/shared/values.hpp"
#include "tests/support/developer.hpp"

#include <gmock/gmock.h>

using namespace game;
using testing::Contains;
using testing::HasSubstr;

namespace {

// Sends the opening key and every key code from 1 to 255 in an ordinary game. Neither a console
// nor a change in the profile's record may come of it.
TEST(Console, DoesNotExistForPlayers) {
    Player player;
    const ProfileRecord before = player.app.record;
    player.engine.messages.send(AltF1{});
    for (int key = 1; key < 256; ++key) player.engine.messages.send(engine::DeveloperKey{key});
    player.pass(.1);
    EXPECT_FALSE(cheater(*player.app.level));
    EXPECT_FALSE(player.engine.scene.find("cheater"));
    EXPECT_TRUE(player.app.record == before);
}

TEST(Console, TellsWhereTheGameStands) {
    Developer dev;
    EXPECT_FALSE(dev.press("spr_cheater_room_back")) << "hidden at first";
    dev.engine.messages.send(AltF1{});
    dev.engine.messages.send(FrameRate{59.94});
    dev.level().subroom.GotoSubRoom("zz_window");
    // The name must appear between .5 and .7 s after the window is asked for, so the readout may
    // lag a little.
    dev.pass(.5);
    EXPECT_EQ(dev.text("txt_cheater_current_subroom"), "");
    dev.pass(.2);
    EXPECT_EQ(dev.text("txt_cheater_current_subroom"), "zz_window");
    EXPECT_EQ(dev.text("txt_cheater_current_fps"), "fps: 59.9");
    dev.level().subroom.CloseSubRoomAll();
    // Both ways round, so that a mark that never changes would fail.
    for (const bool locked : {true, false}) {
        dev.level().items.Lock(locked);
        EXPECT_EQ(dev.engine.scene["spr_cheater_current_lock"].visible, locked);
    }
    // Each ending is joined to the prefix: room_back opens the list of rooms and room_2 takes its
    // second row, after which the list closes by itself.
    ASSERT_TRUE(dev.press_all("spr_cheater_", {"room_back", "room_2"}));
    EXPECT_EQ(dev.text("txt_cheater_current_room"), "rm_corridor");
    EXPECT_EQ(dev.text("txt_cheater_current_subroom"), "");
    EXPECT_FALSE(dev.engine.scene["cheater_room_list"].visible);
    // The first press silences the voices and the second brings them back to .7.
    for (const float volume : {0.f, .7f}) {
        dev.press("spr_cheater_sound_back");
        EXPECT_EQ(dev.engine.sounds.volume(engine::Sound::Voice), volume);
    }
}

TEST(Console, LeavesNeitherACloseUpNorAMiniGamesButtonsBehind) {
    Developer dev;
    ProgressRunner& runner = dev.level().service<ProgressRunner>();
    dev.level().subroom.GotoSubRoom("zz_window");
    dev.pass(1);
    // go_to() takes a mini-game as well as a room. The close-up left open before it must be shut
    // on the way.
    runner.go_to("mg_light");
    dev.pass(2);
    EXPECT_FALSE(dev.level().subroom.IsInSubRoom());
    EXPECT_EQ(dev.level().service<MiniGames>().GetCurrentMgName(), "light");
    // Marked as won by hand, since the game is left without being played.
    dev.level().progress.entry("win_light").done = true;
    runner.go_to("rm_hotelroom");
    dev.pass(2);
    EXPECT_EQ(dev.level().service<MiniGames>().GetCurrentMgName(), "");
}

TEST(Console, AnswersItsKeysWhileHidden) {
    Developer dev;
    // No AltF1 has been sent here, so the console has never been opened.
    dev.key('Q');
    dev.key('1');
    EXPECT_THAT(dev.trace, Contains("get_postcard"));
    EXPECT_THAT(dev.trace.back(), HasSubstr("\n\t\ttype => get"));
    const struct {
        int key;
        const char* next;
        bool level_runs;
    } presses[] = {{'Q', "clk_postcard_1", true},
                   {'W', "clk_postcard_1", true},
                   {KeyPause, "clk_postcard_1", false},
                   {'Q', "clk_postcard_1", false}};
    // None of these presses moves the runner on from clk_postcard_1. KeyPause stops the level, and
    // the Q after it must not set it going again.
    for (const auto& [key, next, level_runs] : presses) {
        dev.key(key);
        EXPECT_EQ(dev.runner().next_event(), next) << key;
        EXPECT_EQ(dev.engine.scene.level().active, level_runs) << key;
    }
    EXPECT_TRUE(dev.level().interface.get<Inventory>().has("inv_postcard"));
    // The postcard must be in the inventory already, with none still on its way there.
    EXPECT_EQ(dev.level().interface.get<Inventory>().flights(), 0);
}

TEST(Console, TracesAnyMixOfValues) {
    Trace trace;
    TraceValues({"BotStart"}), TraceValues({5}), TraceValues({"a", 2.5, true}), TraceValues({});
    // A single value stands bare, several are each followed by "; ", which leaves one at the end,
    // and no values give an empty line.
    EXPECT_THAT(trace, testing::ElementsAre("BotStart", "5", "a; 2.5; true; ", ""));
    const Value record = std::vector<NamedValue>{{"type", "use"}, {"inner", std::vector<NamedValue>{{"n", 1}}}};
    // The inner table's own text is part of both outputs, so it is read from the value instead of
    // being written out here.
    const std::string name = record.fields[1].value.text();
    EXPECT_EQ(TableString(record), "\n\ttype => use\n\tinner :: " + name + "\t\n\t\tn => 1");
    EXPECT_EQ(TableToString(record), "\ntype = 'use'\ninner = " + name + "\n\tn = 1\n");
}

TEST(Console, TracesAFaultOnceAndNoneThatComesUpMeanwhile) {
    std::vector<std::string> told;
    // The listener raises a fault of its own while one is being told. Without a guard the two
    // would call each other without end.
    redirect_trace([&](std::string_view line) {
        told.emplace_back(line);
        Handle_Script_Error("a fault in the trace");
    });
    for (int i = 0; i < 2; ++i) Handle_Script_Error("a fault");
    // The listener refers to the local list, so it has to be taken off before the test returns.
    redirect_trace({});
    EXPECT_THAT(told, testing::ElementsAre("Handle_Script_Error sError = \nfault = 'a fault'\n"));
}

TEST(Console, ListsTheEventsInPagesAndRunsUpToARow) {
    Developer dev;
    dev.engine.messages.send(AltF1{});
    const std::vector<std::string> names = dev.runner().GetProgressNames();
    const std::size_t first = dev.runner().ProgressFind();
    ASSERT_TRUE(dev.press_all("spr_cheater_progress_", {"back", "5"}));
    // The list starts at the next event, so its fifth row runs names[first] to names[first + 4]
    // and leaves first + 5 as the next.
    EXPECT_EQ(dev.runner().ProgressFind(), first + 5);
    ASSERT_TRUE(dev.press("spr_cheater_progress_back"));
    EXPECT_EQ(dev.text("txt_cheater_progress_1"), names[first + 5]);

    // The arrow presses below count on a list this long.
    ASSERT_GT(names.size(), 175u);
    ASSERT_TRUE(dev.press("spr_cheater_progress_check_back"));
    EXPECT_EQ(dev.text("txt_cheater_progress_1"), names[0]);
    EXPECT_FALSE(dev.press("obj_cheater_progress_arrow_left"));
    ASSERT_TRUE(dev.press("obj_cheater_progress_arrow_right"));
    // One step to the right takes row 35 away and leaves row 36, and no second step is offered.
    EXPECT_FALSE(dev.engine.scene.find("spr_cheater_progress_35"));
    EXPECT_FALSE(dev.press("obj_cheater_progress_arrow_right"));
    ASSERT_TRUE(dev.press("spr_cheater_progress_36"));
    // Rows count from 1 and events from 0, so running up to row 36 does events 0 to 35 and event
    // 36 is next.
    EXPECT_EQ(dev.runner().ProgressFind(), 36u);
}

TEST(Console, TypesOnItsKeyboardAndOnlyLooksUpNames) {
    Developer dev;
    dev.engine.messages.send(AltF1{});
    ASSERT_TRUE(dev.press_all("spr_cheater_", {"execute_back", "console_keyboard"}));
    // Keys are named by two numbers after the prefix. These twelve presses leave only five
    // characters, and by the end the line has been executed and the keyboard is gone.
    ASSERT_TRUE(dev.press_all("spr_cheater_console_keyboard_keys_",
                              {"1_11", "3_1", "2_1", "2_1", "4_3", "4_1", "3_1", "2_2", "2_2", "1_1", "1_11", "3_9"}));
    EXPECT_EQ(dev.text("ted_cheater_execute"), "Aa \\/");
    EXPECT_THAT(dev.trace.back(), HasSubstr("Code executed: Aa \\/"));
    EXPECT_FALSE(dev.engine.scene["cheater_console_keyboard_keys"].visible);

    // The rows build on each other: once get_cane has run, clk_window stays next in the row after
    // it. Lines that name no known room or event must leave both the room and the next event as
    // they were.
    const struct {
        std::string line, answer, room, next;
    } commands[] = {
        {"room ../../etc", "no room", "rm_hotelroom", "see_hotelroom_1"},
        {"room deploy_inv_fan", "no room", "rm_hotelroom", "see_hotelroom_1"},
        {"event", "no event", "rm_hotelroom", "see_hotelroom_1"},
        {"rm -rf x", "only logged", "rm_hotelroom", "see_hotelroom_1"},
        {"event get_cane", "get_cane", "rm_hotelroom", "clk_window"},
        {"room rm_hall", "rm_hall", "rm_hall", "clk_window"},
    };
    for (const auto& [line, answer, room, next] : commands) {
        // The field is emptied first, so that each line is typed into a blank one; the newline
        // sends it.
        ASSERT_TRUE(dev.press("spr_cheater_console_clear"));
        dev.engine.type(line + "\n");
        EXPECT_THAT(dev.text("txt_cheater_execute_answer"), HasSubstr(answer)) << line;
        EXPECT_EQ(dev.level().room.GetCurrentRoom(), room) << line;
        EXPECT_EQ(dev.runner().next_event(), next) << line;
    }
}

TEST(Console, KeepsReviewNotesUntilTheirPictureIsSaved) {
    Developer dev;
    engine::Scene& scene = dev.engine.scene;
    std::vector<std::filesystem::path> asked;
    // Only the file asked for is noted. The answer that a picture was saved is sent by the test
    // itself further down.
    const auto heard = dev.engine.messages.on<SaveScreenshot>([&](const auto& shot) { asked.push_back(shot.file); });
    const auto click = [&](float x, float y) { dev.make({.object = "", .along = {{x, y}}}); };
    // Looked up afresh each time, as the parts come and go; null means that the part is gone.
    const auto part = [&](const std::string& name) { return scene.find("spr_cheater_review_field_" + name); };
    bool went_on = false;
    // A witness for the standstill: it would fire after half a second if the level's sequences
    // went on during the notes.
    dev.engine.motion.after(.5, [&] { went_on = true; });
    dev.key(KeyF12);
    click(600, 200);
    click(100, 100);
    EXPECT_FALSE(part("mark_2")) << "the first note is still being typed";
    // The note stands 186 beside its mark: to the left for the mark at 600, to the right for the
    // one at 512 below.
    EXPECT_EQ(part("back_1")->x, 414);
    dev.engine.type("\n");
    EXPECT_FALSE(part("mark_1")) << "it says nothing";

    // The number of the dropped first note is not given out again, so this one is 2.
    click(512, 300);
    dev.engine.type("too dark\n");
    EXPECT_EQ(part("back_2")->x, 698);
    dev.key(KeyPlus);
    // Takes hold of the mark and drags it; the size keys are pressed before the release, while it
    // is still held.
    dev.engine.pointer.press({512, 300}), dev.engine.pointer.move({698, 600});
    dev.key(KeyPlus), dev.key(KeyPadPlus), dev.key(KeyMinus);
    dev.engine.pointer.release({698, 600});
    dev.pass(.1);
    EXPECT_FLOAT_EQ(part("mark_2")->scale_y, 1.1f);
    // The link has to follow the mark to where it was dragged.
    EXPECT_EQ(part("link_2")->x, 698);

    click(200, 500);
    dev.engine.type("unfinished");
    // The key ends the round with a note still open. Its text is kept and goes into the picture.
    dev.key(KeyF12);
    EXPECT_EQ(dev.text("txt_cheater_review_field_text_3"), "unfinished");
    EXPECT_THAT(asked, testing::ElementsAre(dev.profiles / "reviews" / "review_1.png"));
    dev.pass(1);
    EXPECT_FALSE(scene.level().active || went_on) << "a running sequence waits";
    // Only this answer clears the notes and lets the level and the waiting sequence go on.
    dev.engine.messages.send(ScreenshotSaved{});
    EXPECT_FALSE(part("mark_2"));
    dev.pass(1);
    EXPECT_TRUE(scene.level().active && went_on);
}

// One Player plays the chapter event by event. At every ninth event a fresh Developer runs the
// same events through the runner, and the two worlds must be equal.
TEST(Runner, GivesTheSameWorldAsPlayingThere) {
    Player player;
    const std::vector<std::string> names = Developer().runner().GetProgressNames();
    // Reads one name ahead and stops just before the outro, so the list must contain see_outro_1.
    for (std::size_t i = 0; names[i + 1] != "see_outro_1"; ++i) {
        // Up to five tries for an event. One without a hint is given two seconds and a settled
        // scene between tries, as it may come by itself.
        for (int waits = 0; waits < 5 && !player.done(names[i]) && !player.act(names[i]); ++waits)
            if (!player.app.level->story.hints.contains(names[i])) player.pass(2), player.settle();
        // Only indices 0, 9, 18 and so on are compared, and only if the event was really done.
        if (i % 9 != 0 || !player.done(names[i])) continue;
        player.pass(4), player.settle();
        // Moves past events that followed on their own: with i = 9 and events 10 and 11 done too,
        // the runner has to do 0 to 11.
        std::size_t last = i;
        while (player.done(names[last + 1])) ++last;  // what follows by itself
        Developer dev;
        dev.runner().ProgressExecute(0, last);
        dev.level().room.GotoRoom(player.app.level->room.GetCurrent());
        dev.settle();
        dev.visit_rooms(true);
        const auto played = player.world();
        auto run = dev.world();
        for (const auto& [name, state] : played) {
            // A name that the runner's world lacks is looked up as an empty state and so shows as
            // a difference. Erasing what was compared leaves the things that only the runner made.
            EXPECT_EQ(run[name], state) << name << " after " << names[i];
            run.erase(name);
        }
        ASSERT_THAT(run, testing::IsEmpty()) << "after " << names[i];
    }
}

// As the program does it, but in simulated time.
struct Unattended {
    // The members are built in the order they are declared, so the engine and the run, whose
    // profiles the app uses, must stay above the app.
    explicit Unattended(const std::string& start, const std::string& skip = "1")
        : app(engine, {engine::assets(), run.profiles}, {{"bot.start", start}, {"bot.skip", skip}}) {
        engine.settings.developer = true;
        for (const story::Chapter* chapter : chapters())  // one chapter is enough for one test
            if (chapter->name == "level" + start) app.levels.erase(chapter->next.text);
        app.Start("menu");
    }
    void play(const std::function<void(Level&)>& meddle = {}) {
        // Twenty steps of .05 s make a second, so this allows three simulated hours. A bot that
        // has not quit by then fails the check after the loop.
        for (int i = 0; i < 20 * 3 * 3600 && !engine.quit; ++i) {
            engine.step(.05);
            // Called after each step, but not while a level without a chapter, such as the menu,
            // is up.
            if (meddle && app.level->chapter) meddle(*app.level);
        }
        EXPECT_TRUE(engine.quit);
    }
    Trace trace;
    engine::Engine engine{3};
    UnattendedRun run{engine};
    App app;
};

struct BotRun : testing::TestWithParam<std::tuple<std::string, std::string>> {};
// Four chapters, each with and without skipping, make eight runs.
INSTANTIATE_TEST_SUITE_P(ChapterAndSkipping, BotRun,
                         testing::Combine(testing::Values("1", "2", "3", "4"), testing::Values("1", "0")));

TEST_P(BotRun, PlaysAChapterByInputAlone) {
    const auto [chapter, skips] = GetParam();
    Unattended bot(chapter, skips);
    const bool bonus = chapter == "4";
    bot.play();
    EXPECT_EQ(bot.run.verdict(),
              "The bot arrived at the end. Events completed through the runner instead of by input: 0");
    EXPECT_EQ(bot.run.exit_code(), 0);
    EXPECT_EQ(bot.app.profiles.current(), "Bot");
    // The fourth chapter names its outro differently: see_outro_lvl4 instead of see_outro_4.
    EXPECT_TRUE(bot.app.level->progress.IsEventDone(bonus ? "see_outro_lvl4" : "see_outro_" + chapter));
    // The trace must tell of skipping exactly when it was switched on, and of the tutorial in the
    // first chapter alone.
    EXPECT_EQ(std::ranges::count(bot.trace, "Skip HO...") > 0, skips == "1");
    EXPECT_EQ(std::ranges::count(bot.trace, "туториал") > 0, chapter == "1");
}

TEST(Bot, GivesUpWhereItOnlyWaits) {
    Unattended bot("1");
    bot.play([](Level& level) {
        // Locked anew after every step, so nothing the game does can free the items again, and the
        // bot is left waiting at the next event.
        if (level.progress.IsEventDone("get_cane")) level.items.Lock(true);
    });
    EXPECT_EQ(bot.run.verdict(), "The bot gave up at clk_window.");
    EXPECT_EQ(bot.run.exit_code(), 1);
    EXPECT_THAT(bot.trace, Contains("Game Block..clk_window"));
}

TEST(Bot, OwnsUpToWhatItCouldNotDoByInput) {
    Unattended bot("1");
    bot.play([](Level& level) {
        // Without its press handler the cane cannot be picked up by input. It is looked up at each
        // step, as the thing may not be in the scene yet or may have been made again.
        if (auto* cane = level.scene.find(level.story.hints["get_cane"].get_obj)) (*cane)[engine::Pointing::Press] = {};
    });
    // The event has to be completed through the runner, and the verdict gives the count and then
    // the names.
    EXPECT_THAT(bot.run.verdict(), testing::EndsWith("by input: 1\n  get_cane"));
}

TEST(Bot, StartsByItselfOnlyWhenAskedForALevel) {
    // None of these is a level's number, so no unattended run is asked for, even with the
    // developer setting on.
    for (const char* start : {"", "abc", "0", "-1"}) {
        Unattended bot(start);
        EXPECT_FALSE(UnattendedRun::asked_for(bot.engine, engine::assets(), {{"bot.start", start}}));
    }
    // This start has to end by itself as well, with the exit code of a failure.
    Unattended bot("7");
    bot.play();
    EXPECT_EQ(bot.run.exit_code(), 1);
}

TEST(Bot, IsStartedAndStoppedByItsKey) {
    Developer dev;
    // On, off and on again: after three presses the bot is running.
    dev.key(KeyGrave), dev.key(KeyGrave), dev.key(KeyGrave);
    dev.pass(40);
    EXPECT_TRUE(dev.done("get_postcard"));
    dev.key(KeyGrave);
    // Lets what the bot had begun come to its end before the next event is read; otherwise that
    // could still move on.
    dev.settle();
    const std::string next = dev.runner().next_event();
    dev.pass(60);
    EXPECT_EQ(dev.runner().next_event(), next);
    // Stopping the bot by its key leaves the program running, unlike the end of an unattended run.
    EXPECT_FALSE(dev.engine.quit);
}

}  // namespace
