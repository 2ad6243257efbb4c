// Every scene and mini-game, played again for its own sake.
#include "game/interface/int_blackbartext.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gtest/gtest.h>

namespace {

using namespace game;

// A player whose menu is replaced by a list. Each time a replay hands over to the menu, the page
// it asks for is noted, so a test can see both where a replay ended and how often.
class Replayer : public Player {
public:
    Replayer() {
        // The function holds a pointer to this object, so a Replayer has to stay where it was
        // made.
        app.levels["menu"] = [this](Level&, const std::string& page) { pages.push_back(page); };
    }
    void enter(const std::string& name) {
        replay(app, name);
        pass(.7);
        settle();
    }
    std::vector<std::string> pages;  // on which the menu was opened
};

class EveryReplay : public testing::TestWithParam<std::string> {};

TEST_P(EveryReplay, IsWonTwiceFromItsStartAndLeavesTheStoryAlone) {
    // The event is formed from the place: ho_sparoom_scr is won by win_sparoom_scr.
    const std::string place = GetParam(), win = "win_" + std::string(GetObjectName(place));
    Replayer player;
    // A copy from before the first replay, so that changes made by either round show up at the
    // end.
    ProfileRecord before = player.app.record;
    std::size_t objects = 0;
    for (std::size_t time : {1u, 2u}) {
        player.enter(place);
        ASSERT_EQ(player.app.level->room.GetCurrent(), place);
        if (time == 1) objects = player.engine.scene.size();
        // The first visit sets the measure. Objects left behind or lost by it would change the
        // count on the second.
        EXPECT_EQ(player.engine.scene.size(), objects);
        const Audio& audio = player.app.level->audio;
        // The two kinds of music are counted together: a place may use either, but a tune still
        // running from before would make two.
        EXPECT_EQ(audio.GetAudio(Audio::Mus).size() + audio.GetAudio(Audio::MusEnv).size(), 1);
        for (const char* widget : {"int_button_skip", "int_inventory"})
            EXPECT_FALSE(player.engine.scene.shown(player.engine.scene[widget])) << widget;
        ASSERT_TRUE(player.solve(win));
        // One entry after the first win and two after the second, so each win opens the menu
        // exactly once, on the page of the extras.
        EXPECT_EQ(player.pages, std::vector<std::string>(time, "extra"));
        EXPECT_TRUE(player.app.record.progress["scr"].events[win].done);
    }
    // The record of the replays themselves, scr, is left out because the win has just been written
    // there.
    for (const char* story : {"std", "ext"}) EXPECT_EQ(player.app.record.progress[story], before.progress[story]);
    EXPECT_EQ(player.app.record.achievements, before.achievements);
}

TEST_P(EveryReplay, IsLeftAtOnceByTheMenuButton) {
    Replayer player;
    player.enter(GetParam());
    ASSERT_TRUE(player.press("obj_int_button_menu"));
    EXPECT_EQ(player.pages, std::vector<std::string>{"extra"});
}

// The place names serve as test names too, which works because they hold only letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(Replays, EveryReplay, testing::ValuesIn(replay_names()),
                         [](const auto& one) { return one.param; });

TEST(Replay, HasTheStorysWordsAndForgetsWhatWasDoneBefore) {
    Replayer player;
    // The second round repeats the first exactly. If the hat were still gone or the remark already
    // used up, its presses would fail.
    for (int time : {1, 2}) {
        player.enter("ho_sparoom_scr");
        EXPECT_EQ(player.engine.scene["txt_int_taskpanel_task_5"].params[3], "Straw hat");
        ASSERT_TRUE(player.press("spr_sparoom_scr_hat")) << time;
        ASSERT_TRUE(player.press("obj_sparoom_scr_clk_mouse")) << time;
        player.settle();
        EXPECT_EQ(player.app.level->interface.get<CaptionBar>().shown(), "bbt_sparoom_mouse");
    }
}

TEST(Replay, ListsItsEventsForTheDevelopers) {
    Replayer player;
    player.enter("mg_light_scr");
    // All the replays are listed, whichever one is being played: 42 events, of which the first,
    // the fourth and the last are looked at.
    const auto events = player.app.level->service<Hints>().walkthrough;
    ASSERT_EQ(events.size(), 42u);
    EXPECT_EQ(std::string_view(events[0].event), "win_bridgeactivation_scr");
    EXPECT_EQ(std::string_view(events[3].event), "opn_sparoom_scr");
    EXPECT_EQ(std::string_view(events[41].event), "win_secrethall_scr");
}

TEST(Replay, ReportsNeitherANewPlaceNorAFinishedScene) {
    Replayer player;
    Platform& platform = player.app.platform;
    // Platform and consent are set before entering, so that a report made on arrival would be
    // caught as well.
    platform.set("platform", "android");
    platform.set_consent(true);
    player.enter("ho_sparoom_scr");
    ASSERT_TRUE(player.solve("win_sparoom_scr"));
    for (const Platform::Call& call : platform.calls())
        EXPECT_EQ(call.what.find("sparoom"), std::string::npos) << call.what;
}

TEST(Replay, TheSwansHaveToBePressed) {
    Replayer player;
    player.enter("ho_abandonedstuff_scr");
    const Challenge& scene = *player.app.level->story.challenges.at("win_abandonedstuff_scr");
    // Sixteen moves use up the scene without winning it. If the scene ran out of moves earlier,
    // value() would throw and the test would fail.
    for (int move = 0; move < 16; ++move) player.make(scene.next_move().value()), player.settle();
    EXPECT_FALSE(player.done("win_abandonedstuff_scr"));
    EXPECT_FALSE(player.engine.scene.find("obj_abandonedstuff_scr_swan_before"));
    // The win hangs on this last press by the player, not on the sixteenth move.
    EXPECT_TRUE(player.press("spr_abandonedstuff_scr_swan_win"));
    EXPECT_TRUE(player.done("win_abandonedstuff_scr"));
}

}  // namespace
