// What happens when saves and settings are not as they should be, and how the player hears of it.
#include "game/interface/int_trouble.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/progress.hpp"
#include "tests/game/shared/shell.hpp"

#include <sys/stat.h>
#include <fstream>

using namespace game;
namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using BadFiles = Shell;

// Six rounds, three ways for each of two files. An unreadable file may hold a good save, so it
// must be neither replaced nor taken for a missing one, and once it is readable again the player
// must be back as before.
TEST_F(BadFiles, WhatCannotBeReadNowIsLeftAloneAndNobodyTakesItsPlace) {
    using Spoil = void (*)(const fs::path&);
    // Each fails differently: the link opens, but reading at its start gives an error; a pipe with
    // no writer would block a plain open for reading; a folder cannot be read as a file at all.
    const std::pair<const char*, Spoil> ways[] = {
        {"a read error", [](const fs::path& file) { fs::create_symlink("/proc/self/mem", file); }},
        {"a pipe", [](const fs::path& file) { ::mkfifo(file.c_str(), 0666); }},
        {"a folder", [](const fs::path& file) { fs::create_directory(file); }},
    };
    for (const auto& [way, spoil] : ways)
        for (const std::string file : {"1.save", "1.backup"}) {
            SCOPED_TRACE(file + ": " + way);
            app.reset();
            fs::remove_all(folder);
            launch(), enter("level1");
            level().progress.SetEventDone("get_one");
            app->save();
            app.reset();

            // Both files must exist by now, for rename throws when its source is missing.
            fs::rename(folder / file, folder / "elsewhere");
            spoil(folder / file);
            launch(), enter("level1");
            // With 1.save unreadable the game does not fall back on the backup, so get_one is not
            // done; with just the backup unreadable, 1.save is read as usual.
            EXPECT_EQ(level().progress.IsEventDone("get_one"), file == "1.backup");
            level().progress.SetEventDone("get_two");
            app->save();
            app->profiles.finish();
            pass(.5);
            EXPECT_THAT(app->troubles, ElementsAre(AllOf(HasSubstr(file), HasSubstr("cannot be read"))));
            app.reset();

            // This is false if nothing is there, and throws for a folder that has been filled, so
            // it also shows that the game put nothing in the file's place.
            ASSERT_TRUE(fs::remove(folder / file)) << "it is still where it was";
            fs::rename(folder / "elsewhere", folder / file);
            launch(), enter("level1");
            // One name: no second player was made while the first could not be read.
            EXPECT_THAT(app->profiles.names(), ElementsAre("Player"));
            EXPECT_THAT(app->troubles, IsEmpty());
            EXPECT_TRUE(level().progress.IsEventDone("get_one"));
            // With 1.save unreadable get_two was never stored in it; with the backup unreadable it
            // went to 1.save as usual.
            EXPECT_EQ(level().progress.IsEventDone("get_two"), file == "1.backup");
        }
}

TEST_F(BadFiles, TroublesAreToldOnTheTerminalAndAboveEverything) {
    launch(), enter("level1");
    app.reset();
    const engine::Profiles other_copy(folder);  // so that nothing in the folder may be changed
    // The stream is a temporary and closes at the end of the statement, so the text is on disk
    // before launch reads it.
    std::ofstream(folder / "1.save") << "spoiled";
    testing::internal::CaptureStderr();
    launch();
    EXPECT_THAT(testing::internal::GetCapturedStderr(), AllOf(HasSubstr("twice"), HasSubstr("damaged")));

    enter("level1");
    // Items locked, HUD input off and the level's motion paused: the trouble box must still answer
    // presses under all three.
    level().items.Lock(true);
    level().interface.InterfaceSetInput(false);
    engine->motion.pause_level(true);
    // Troubles come one at a time in the order they arose, and the button brings on the next. The
    // hub stays inactive until the last is dismissed.
    for (const char* word : {"twice", "damaged"}) {
        EXPECT_THAT(object("txt_int_trouble").text, HasSubstr(word));
        EXPECT_FALSE(object(Interface::originhub).active) << "a film would wait";
        press("int_trouble_button");
    }
    EXPECT_FALSE(level().interface.get<TroubleBox>().shown());
    EXPECT_TRUE(object(Interface::originhub).active && engine->scene.level().active);
}

// The saved name must be a room added with level.add. int_window and room_hub are objects of the
// scene, rm_credits was added as a screen, and rm_gone does not exist; all of them lead to rm_one,
// the room given to LevelLoad.
TEST_F(BadFiles, OnlyARoomOfTheLevelIsGoneBackTo) {
    launch(), enter("level1");
    for (const auto& [saved, entered] : {std::pair{"mg_two", "mg_two"},
                                         {"int_window", "rm_one"},
                                         {"room_hub", "rm_one"},
                                         {"rm_credits", "rm_one"},
                                         {"rm_gone", "rm_one"}}) {
        common("std").currentroom = saved;
        app->LevelSwitch("level1"), pass(1);
        EXPECT_EQ(level().room.GetCurrent(), entered) << saved;
    }
}

TEST_F(BadFiles, DamagedSettingsGiveTheDefaultsAndAWord) {
    // Nothing has been launched yet, so the folder may still be missing; one that exists is no
    // error.
    fs::create_directories(folder);
    // One bad line spoils the whole file: in "sfx = 0.5" followed by "gamma = 0", the good volume
    // is dropped as well and stays at 1.
    for (const char* text : {"", "\xff\xfe", "sfx = 0.5\ngamma", "sfx = 0.5\ngamma = 0", "sfx = 0.5\ngamma = nan",
                             "sfx = 0.5x", "sfx 0.5", "sfx = 0.5\nfullscreen = 7"}) {
        std::ofstream(folder / "settings.txt") << text;
        launch();
        EXPECT_THAT(app->troubles, ElementsAre(HasSubstr("settings"))) << text;
        EXPECT_TRUE(engine->sounds.volume(engine::Sound::Effect) == 1 && engine->settings.gamma == 1) << text;
    }
    // An unknown key is not damage: no trouble is told, and the sfx beside it counts.
    std::ofstream(folder / "settings.txt") << "sfx = 0.5\nof_a_later_game = 3\n";
    launch();
    EXPECT_THAT(app->troubles, IsEmpty());
    EXPECT_EQ(engine->sounds.volume(engine::Sound::Effect), .5);
}

TEST_F(BadFiles, APlayerWhoseSavesAreAllDamagedIsToldAndBeginsAnew) {
    menu_of({"Ann", "Bert"});
    app->profiles.select("Bert");
    // Two saves, each finished before the next, so that neither the save nor the backup holds a
    // record.
    for (const char* state : {"no record", "nor this"}) app->profiles.save(state), app->profiles.finish();
    app->ProfileSet("Bert"), pass(.4);
    // One box for each damaged file, and after them the question about the player as a whole.
    for (int file = 0; file < 2; ++file) press("int_trouble_button");
    EXPECT_EQ(top(), "box corrupt");
    press("dialog_common_button_center");
    EXPECT_EQ(top(), "");
    // Bert is the second player, hence the 2. Damaged files are kept under numbered names, not
    // deleted.
    EXPECT_TRUE(fs::exists(folder / "2.damaged-2"));
}
