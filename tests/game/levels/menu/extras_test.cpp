// The extras and their three boards, by real presses.
#include "engine/files.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/dialogs/message_box.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/awards.hpp"
#include "game/levels/common/collectibles.hpp"
#include "game/levels/levels.hpp"
#include "game/platform/keepsakes.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

namespace {

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

// Being both a test and a player, it lets the tests call press, settle and the rest directly. Each
// test begins with the extras open, and the helpers wait until the screen has come to rest, so
// that a check does not meet a half-faded picture.
struct ExtrasMenu : testing::Test, Player {
    ExtrasMenu() {
        // Pictures are kept inside the test's own profile folder instead of the user's documents.
        app.platform.set("documents", profiles / "documents");
        // The painter gives back a line of text with the picture's name, so a test can tell from a
        // kept file which picture went into it.
        keepsake_painter = [](const std::string& picture) { return "painted " + picture; };
        reopen();
    }
    // The painter is shared by the whole program and would otherwise stay set for the tests that
    // follow.
    ~ExtrasMenu() override { keepsake_painter = {}; }

    void reopen() { app.LevelSwitch("menu", "extra"), settle(); }
    // ASSERT leaves only this helper when the press fails, so the calling test runs on with the
    // failure noted.
    void use(const std::string& name) {
        ASSERT_TRUE(press(name)) << name;
        settle();
    }
    void choose(const std::string& button) { use("btn_extra_" + button); }
    // A dialogue needs a moment to appear before its buttons can be pressed, and another to go
    // away again.
    void answer(const std::string& side) { pass(.4), use("dialog_common_button_" + side), pass(.4); }
    void point_at(engine::Point at) { engine.pointer.move(at), pass(.4); }
    void point_at(const std::string& name) { point_at(engine.scene.world(object(name))({})); }
    void back() { app.level->place(room())->Back(), settle(); }

    engine::Object& object(const std::string& name) { return engine.scene[name]; }
    // A picture in the middle of fading counts as unseen, because its alpha has to be exactly 1.
    bool seen(const std::string& name) { return engine.scene.shown(object(name)) && object(name).alpha == 1; }
    std::string room() { return app.level->room.GetCurrent(); }
    // The title and the page number in one text, as in "str_extra_wallpapers 1/10". The title is
    // compared by its key, not by its wording.
    std::string page() { return object("txt_extra_title").text + " " + object("txt_extra_play").text; }
    // The name of the question or message on the screen. Asking the dialogues first keeps a
    // message that has been closed from being reported as current.
    std::string box() {
        Dialogs& dialogs = app.level->service<Dialogs>();
        return dialogs.shown("common") ? dialogs.get<MessageBox>().current() : "";
    }
    ProgressCommon& common(const char* type) { return app.record.progress[type].common; }
    std::vector<std::string> music() { return app.level->audio.GetAudio(Audio::Mus); }
    std::filesystem::path kept(const char* name) {
        return profiles / "documents" / engine.texts.find("window_title") / name;
    }
};

TEST_F(ExtrasMenu, EachGalleryGoesRoundThroughPicturesOfItsOwn) {
    for (const auto& [gallery, count] :
         {std::pair<std::string, std::size_t>{"conceptart", 10}, {"screensaver", 4}, {"wallpapers", 10}}) {
        const std::string title = "str_extra_" + gallery + " ", all = "/" + std::to_string(count);
        choose(gallery);
        std::set<std::string> pictures;
        // Stepping right as many times as there are pages leads through all of them and back to
        // the first. A picture used twice would make the set smaller than the gallery.
        for (std::size_t i = 0; i < count; ++i)
            choose("change_rgt"), pictures.insert(object("spr_extra_picture").picture);
        EXPECT_EQ(pictures.size(), count);
        EXPECT_EQ(page(), title + "1" + all);
        // From the first page, a step to the left goes round to the last, for instance from 1/10
        // to 10/10.
        choose("change_lft");
        EXPECT_EQ(page(), title + std::to_string(count) + all);
        EXPECT_TRUE(seen("spr_extra_picture"));
    }
    choose("achievements");
    back();
    // The wallpapers came last and were left on their tenth page, which a visit to a board has to
    // preserve.
    EXPECT_EQ(page(), "str_extra_wallpapers 10/10");

    app.platform.set("platform", "mac");
    // The buttons are checked after opening the page anew, since the platform was changed while it
    // was open.
    reopen();
    EXPECT_FALSE(press("btn_extra_screensaver"));
}

TEST_F(ExtrasMenu, APictureIsKeptOnceAndNeverOverAnotherFile) {
    const std::string painted = "painted " + object("spr_extra_picture").picture;
    // The answer on the right declines, and then not even the folder may be made.
    choose("save"), answer("right");
    EXPECT_FALSE(exists(kept("")));

    create_directories(kept(""));
    // A file of the player's own already has the name that the first picture would get.
    engine::replace_file(kept("Wallpaper 1.png"), "the player's own");
    // The first time the picture goes to the next free name, with (2). The second time the same
    // picture is found there and the same name is reported, instead of a third copy being made.
    for (int time : {1, 2}) {
        choose("save"), answer("left");
        EXPECT_EQ(box(), "kept") << time;
        EXPECT_EQ(object("txt_dialog_common").params[1], "Wallpaper 1 (2).png");
        answer("center");
    }
    EXPECT_EQ(engine::read_file(kept("Wallpaper 1.png")), "the player's own");
    EXPECT_EQ(engine::read_file(kept("Wallpaper 1 (2).png")), painted);

    choose("screensaver"), choose("change_rgt"), choose("set"), answer("left");
    EXPECT_EQ(box(), "keptscreen");
    // A screensaver is kept as a folder of pictures, and this looks at the third one of the second
    // screensaver.
    EXPECT_EQ(engine::read_file(kept("Screensaver 2/3.png")), "painted shape:summit");
}

TEST_F(ExtrasMenu, APictureThatCannotBeKeptIsSaidToBe) {
    // The faults are applied one after another to the same game. The second puts a file where a
    // folder is needed, and the third has to restore the good folder first, so that the missing
    // painter is all that is wrong.
    const std::function<void()> faults[] = {
        [&] { app.platform.set("documents", ""); },
        [&] { engine::replace_file(profiles / "file", ""), app.platform.set("documents", profiles / "file"); },
        [&] { app.platform.set("documents", profiles / "documents"), keepsake_painter = {}; },
    };
    choose("conceptart");
    for (const auto& fault : faults) {
        fault();
        choose("save");
        // The question comes as usual. Only after the answer on the left does the attempt fail and
        // say so.
        EXPECT_EQ(box(), "saveart");
        answer("left");
        EXPECT_EQ(box(), "notkept");
        answer("center");
    }
    EXPECT_FALSE(exists(kept("")));
}

TEST_F(ExtrasMenu, TheMusicPlayerSwitchesAndStops) {
    choose("music"), choose("music_4");
    EXPECT_THAT(music(), ElementsAre("rm_extra_track/track_4"));
    // Track 4 is the last, so the step to the right goes round to track 1, and the mark for
    // playing moves along with it.
    choose("change_rgt");
    EXPECT_THAT(music(), ElementsAre("rm_extra_track/track_1"));
    EXPECT_TRUE(seen("spr_extra_music_1_play") && seen("spr_extra_music_4") && !seen("spr_extra_music_4_play"));
    // Pressing the track that is being heard stops it and leaves silence.
    choose("music_1");
    EXPECT_THAT(music(), IsEmpty());

    choose("music_2");
    // The draw differs from time to time, so twelve visits give a track that could not be heard a
    // good chance to show itself.
    for (int time = 0; time < 12; ++time) {  // whichever track is drawn, it is heard again after a board's
        choose("collectibles"), back();
        ASSERT_EQ(music().size(), 1);
        EXPECT_TRUE(engine.sounds.playing(music().front()));
        EXPECT_FALSE(seen("spr_extra_music_2_play"));
    }
}

TEST_F(ExtrasMenu, WhatTheStoryHasNotOpenedSaysSo) {
    // Each row names a page, the button pressed on it and the message expected. Only the first
    // names its type in full.
    for (const auto& [page, button, refusal] : {std::tuple{"bonus_chapter", "play", "unlockextra"},
                                                {"replayho", "replayho_play", "unlock_mg_and_ho"},
                                                {"replaymg", "replaymg_button", "unlock_mg_and_ho"},
                                                {"replaymg", "secretroom", "unlocksecret"}}) {
        choose(page), choose(button);
        EXPECT_EQ(box(), refusal);
        answer("center");
    }
    EXPECT_TRUE(seen("spr_extra_replaymg_frame_lock"));
    // A refusal must not have switched the game to another progress on the way.
    EXPECT_EQ(app.record.currentprogress, "std");

    // Winning the bonus chapter is what opens the replays, and the same button that was refused
    // before now leads into one.
    common("ext").gamewin = true;  // as its credits leave it
    choose("replayho"), choose("replayho_play");
    EXPECT_EQ(app.level->name, "levelscr");
}

TEST_F(ExtrasMenu, TheBonusChapterAndTheSecretRoomBeginOrAsk) {
    std::vector<std::string> entered;
    // Both levels are replaced by functions that note their name and the progress in use at that
    // moment, so a test sees what was entered without playing it.
    for (const char* name : {"levelext", "secretroom"})
        app.levels[name] = [&](Level& level, const std::string&) {
            entered.push_back(level.name + " " + app.record.currentprogress);
        };
    common("std").gamewin = true;
    choose("bonus_chapter"), choose("play");
    // A bonus chapter not yet begun starts without a question.
    EXPECT_TRUE(common("ext").gamestart);

    common("ext").gamestart = false;
    common("ext").gamewin = common("secret").gamewin = true;
    app.record.progress["secret"].events["opn_something"].done = true;
    reopen();
    choose("bonus_chapter"), choose("play");
    EXPECT_EQ(box(), "finishext");
    // The chapter is already won, so the game asks before beginning again. Declining enters
    // nothing, which the list at the end confirms.
    answer("right");
    choose("secretroom");
    // A secret room that was won begins anew without asking: its events are gone and it counts as
    // begun, no longer as won.
    EXPECT_TRUE(common("secret").gamestart && !common("secret").gamewin);
    EXPECT_THAT(app.record.progress["secret"].events, IsEmpty());

    reopen();
    choose("secretroom");
    EXPECT_EQ(box(), "continuesecret");
    // Two entries, although play was asked for four times: the chapter begun again and the room to
    // be continued both stopped at their questions.
    EXPECT_THAT(entered, ElementsAre("levelext ext", "secretroom secret"));
}

TEST_F(ExtrasMenu, AReplayPageComesBackUnlessItWasLeftForTheMainMenu) {
    common("ext").gamewin = true;
    choose("replaymg"), choose("change_rgt");
    const std::string second = page();
    choose("replaymg_play");
    use("obj_int_button_menu");
    back();
    // So short a wait catches the first pictures of the page, which have to be the right ones at
    // once and not change after the fade.
    app.LevelSwitch("menu", "extra"), pass(.02);  // before the black screen has gone
    EXPECT_EQ(page(), second);
    EXPECT_TRUE(seen("spr_extra_replaymg_miniback") && !seen("spr_extra_picture"));
    settle();
    // Leaving for the main menu forgets the page, so the extras open on the first wallpaper again.
    choose("mainmenu");
    EXPECT_THAT(app.level->audio.GetAudio(Audio::Env), ElementsAre("aud_mainmenu_env"));
    reopen();
    EXPECT_EQ(page(), "str_extra_wallpapers 1/10");

    // The saved place has numbers that fit no page. Its kind is still respected, and the page
    // falls back to the first scene.
    app.record.progress["scr"].events["transitions"].state = "-3 99 ho";
    reopen();
    EXPECT_THAT(page(), testing::StartsWith("str_extra_replayho 1/"));

    app.LevelSwitch("menu");  // as at the launch
    pass(1);
    // Going from the main menu to the extras inside one level takes another way than LevelSwitch
    // with a page, and has to arrive at the same beginning.
    app.level->room.GotoRoom("rm_extra");
    pass(2);
    EXPECT_EQ(page(), "str_extra_wallpapers 1/10");
}

// In the order of the pages.
const std::vector<std::string> scenes{"ho_sparoom",
                                      "ho_abandonedstuff",
                                      "ho_procedureroom",
                                      "ho_vacationscarythings",
                                      "ho_pressurechamberdesk",
                                      "ho_zuduzevazvessels",
                                      "ho_inlake",
                                      "ho_mountainskierstuff",
                                      "ho_doctorsinventions",
                                      "ho_endlessstairs",
                                      "ho_zuduzevazsbelongings",
                                      "ho_inhallofwinners",
                                      "ho_insidefridge",
                                      "ho_alicestuff",
                                      "ho_secrethall"};
// The order matters: the test below counts its steps to the right by the position in this list.
const std::vector<std::string> mini_games{"mg_bridgeactivation",   "mg_light",
                                          "mg_rescuersbox",        "mg_box_lvl2",
                                          "mg_crystalsactivation", "mg_releasefrompressurechamber",
                                          "mg_defueling",          "mg_insidebooth",
                                          "mg_wheelactivation",    "mg_insidebox",
                                          "mg_inminingcamps",      "mg_spirit"};

// The fixture is already a test, so it needs only the interface that supplies the parameter, not
// TestWithParam, which would bring in a second test base.
struct FromTheExtras : ExtrasMenu, testing::WithParamInterface<std::string> {};

TEST_P(FromTheExtras, AReplayIsWonTwiceInARowAndLeavesTheStoryAlone) {
    // ho_sparoom becomes the place ho_sparoom_scr and the page replayho, whose name begins all the
    // buttons used here.
    const std::string place = GetParam() + "_scr", replays = "replay" + std::string(GetObjectPrefix(place));
    const std::vector<std::string>& list = place.starts_with("ho_") ? scenes : mini_games;
    common("ext").gamewin = true;
    const ProfileRecord before = app.record;
    choose(replays);
    // Presses once for each entry ahead of the wanted one. The loop has no other end, so the
    // parameter must come from the list that is searched.
    for (auto at = list.begin(); *at != GetParam(); ++at) choose("change_rgt");
    EXPECT_EQ(object("spr_extra_" + replays + "_miniback").picture, "place:" + GetParam());
    EXPECT_THAT(page(), testing::EndsWith("/" + std::to_string(list.size())));
    const std::string chosen = page();
    // A replay can be started by either button. The second one is pressed on the page to which the
    // first replay returned, without turning any pages.
    for (const char* button : {"_button", "_play"}) {
        choose(replays + button);
        ASSERT_EQ(room(), place);
        ASSERT_TRUE(solve("win_" + std::string(GetObjectName(place))));
        settle();
        ASSERT_EQ(room(), "rm_extra");
        EXPECT_EQ(page(), chosen);
    }
    // The parts that a replay may change are put back to their earlier values in a copy. Whatever
    // still differs in the written records is a trace that the replay left in the story.
    ProfileRecord after = app.record;
    after.progress["scr"] = before.progress.at("scr");
    after.currentprogress = before.currentprogress;
    after.bbt = before.bbt;  // which wording of a remark was heard last
    after.secretunlock = before.secretunlock;
    EXPECT_EQ(write(after), write(before));
}

// Scenes and mini-games are separate suites over one test, each fed from the list that the test
// searches for it.
INSTANTIATE_TEST_SUITE_P(Scenes, FromTheExtras, testing::ValuesIn(scenes), [](const auto& one) { return one.param; });
INSTANTIATE_TEST_SUITE_P(MiniGames, FromTheExtras, testing::ValuesIn(mini_games),
                         [](const auto& one) { return one.param; });

// ---- the boards

using TheBoards = ExtrasMenu;

TEST_F(TheBoards, AchievementsAreRevealedOnceAndBelongToTheirPlayer) {
    app.record.achievements.done = {"not_skip_mg_1", "getsecretroom"};
    choose("achievements");
    // Opening the board marks everything earned as shown, so that it is not revealed a second
    // time.
    EXPECT_EQ(app.record.achievements.show, app.record.achievements.done);
    EXPECT_TRUE(seen("spr_achievements_fin_secretroom") && !seen("spr_achievements_secretroom"));
    // The window has to describe an award whether or not the player has it.
    for (const Award& award : awards) {  // earned or not
        point_at("spr_achievements_" + std::string(award.suffix));
        EXPECT_TRUE(seen("obj_achievements_window"));
        EXPECT_EQ(object("txt_achievements_window").text, "str_achievements_description_" + std::string(award.id));
        settle();  // reads its words
    }
    use("obj_achievements_btn_exit");
    EXPECT_EQ(room(), "rm_extra");

    // An empty record stands for another player. The board has to be drawn from it and not keep
    // the picture or the window of the visit before.
    app.record.achievements = {};
    choose("achievements");
    EXPECT_TRUE(!seen("spr_achievements_fin_secretroom") && seen("spr_achievements_secretroom"));
    EXPECT_FALSE(seen("obj_achievements_window"));
}

TEST_F(TheBoards, TheHoverWindowStaysAboveThePointerAndAwayFromTheSides) {
    choose("achievements");
    // Each row is a pointer and the window expected for it. At 450, 390 the window keeps the
    // pointer's x and sits 130 higher, at 260. One step higher, at 389, it jumps to 130 instead of
    // 259. Near the sides x is held back: 900 gives 720, and 100 gives 290.
    for (const auto& [x, y, window_x, window_y] :
         {std::array<float, 4>{900, 530, 720, 400}, {100, 389, 290, 130}, {450, 390, 450, 260}}) {
        point_at(engine::Point{x, y});
        EXPECT_EQ(object("obj_achievements_window").x, window_x);
        EXPECT_EQ(object("obj_achievements_window").y, window_y);
    }
}

TEST_F(TheBoards, OnlyFoundJarsAreSeenAndTellTheirDream) {
    // The first jar and the thirteenth are found, and the rest stay hidden.
    app.record.collectibles = {jars.event(1), jars.event(13)};
    // Two rounds, because the board can be left by either button, and the story is won between
    // them.
    for (const char* button : {"obj_collectibles_btn_exit", "obj_collectibles_btn_close"}) {
        choose("collectibles");
        for (int jar = 1; jar <= jars.count; ++jar) {
            const std::string number = std::to_string(jar);
            const bool found = jar == 1 || jar == 13;
            point_at("anm_collectibles_item_" + number + "_1");
            EXPECT_EQ(seen("anm_collectibles_item_" + number + "_1"), found) << jar;
            // A jar that is missing shows its light in the jar's place, so exactly one of the two
            // is seen.
            EXPECT_NE(seen("anm_collectibles_item_light_" + number + "_1"), found) << jar;
            EXPECT_EQ(seen("obj_collectibles_window"), found) << jar;
            EXPECT_TRUE(engine.texts.has("str_collectibles_jar_description_" + number));
        }
        // The words about missing jars wait for the end of the story: they are absent in the first
        // round and seen in the second, after gamewin is set.
        EXPECT_EQ(seen("txt_collectibles_missing"), common("std").gamewin);
        common("std").gamewin = true;
        use(button);
        EXPECT_EQ(room(), "rm_extra");
    }
}

TEST_F(TheBoards, APuzzleOpensWhenItsChapterIsReached) {
    struct Case {
        const char* chapter;
        bool story_won, bonus_begun;
        std::string reached, opens;
    };
    // The two results can differ: with the story won but the bonus chapter not begun, the fourth
    // panel is not marked as reached and yet it opens.
    for (const Case& one : {Case{"level3", true, true, "1234", "1234"},
                            {"level3", true, false, "123", "1234"},
                            {"level2", false, false, "12", "12"},
                            {"level1", false, false, "1", "1"}}) {
        common("std").chapter = one.chapter;
        common("std").gamewin = one.story_won;
        common("ext").gamestart = one.bonus_begun;
        choose("collectibles_2");
        std::string reached, opens;
        for (const std::string panel : {"1", "2", "3", "4"}) {
            // The mark is read before the panel is pressed, because the close-up may cover the
            // board.
            if (seen("obj_collectibles2_lvl_" + panel + "_state")) reached += panel;
            use("obj_collectibles2_lvl_" + panel);
            // An opened close-up is left at once, so that the next panel can be pressed. The same
            // button leaves the board itself when no close-up is open.
            if (seen("obj_zz_collectibles2_" + panel)) opens += panel, use("obj_collectibles2_btn_exit");
        }
        EXPECT_EQ(reached, one.reached);
        EXPECT_EQ(opens, one.opens);
        use("obj_collectibles2_btn_exit");
        EXPECT_EQ(room(), "rm_extra");
    }
}

TEST_F(TheBoards, PiecesFallIntoPlaceInTheCloseUpAndTheLastOnesMakeThePictureWhole) {
    for (int piece : {1, 2, 3}) app.record.collectibles2.insert(puzzle_pieces.event(piece));
    choose("collectibles_2");
    // A piece that was found is not on the small picture until the player has seen it fall into
    // place in the close-up.
    EXPECT_FALSE(seen("spr_collectibles2_1_puzzle_2_mini"));
    use("obj_collectibles2_lvl_1");
    EXPECT_TRUE(seen("spr_collectibles2_1_puzzle_2") && !seen("spr_collectibles2_1_puzzle_4"));
    EXPECT_FALSE(seen("anm_collectibles2_1_all"));
    // Leaving the whole board from inside the close-up must not lose the three pieces just placed.
    use("obj_collectibles2_btn_close");  // with the close-up open

    // Two more make five, which completes this picture.
    for (int piece : {4, 5}) app.record.collectibles2.insert(puzzle_pieces.event(piece));
    choose("collectibles_2");
    // The earlier pieces are now on the small picture, but the finished one waits until the last
    // two have been placed.
    EXPECT_TRUE(seen("spr_collectibles2_1_puzzle_2_mini") && !seen("spr_collectibles2_lvl_1_done"));
    // A bare press instead of use, which would wait for everything to settle and miss the time in
    // which the screen is locked.
    ASSERT_TRUE(press("obj_collectibles2_lvl_1"));
    // Input has to stay locked for at least a second and a half while the pieces fall, looked at
    // every tenth of a second.
    for (int tenth = 0; tenth < 15; ++tenth, pass(.1))
        ASSERT_TRUE(app.level->interface.get<LockVeil>().shown()) << tenth;
    settle();
    EXPECT_TRUE(seen("anm_collectibles2_1_all"));
    back();

    // Opened afresh, the board has to take the finished picture from the record and not from what
    // was on the screen.
    reopen();
    choose("collectibles_2");
    EXPECT_TRUE(seen("spr_collectibles2_lvl_1_done"));
    use("obj_collectibles2_btn_exit");
    EXPECT_EQ(room(), "rm_extra");
}

}  // namespace
