// Awards and the stopwatches that judge them.
#include "game/levels/common/achievements.hpp"
#include "game/shared/progress.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

#include <utility>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Plays scenes and puzzles by calling the start, stop, check and win methods in the order the game
// would, and collects the names of the awards that are announced. A stopwatch's time lies in the
// progress entry, so tests can set it there instead of waiting. Counts and earned awards lie in
// the app's record and so carry over from one scene to the next within a test. The listener writes
// into earned, which therefore has to be declared before it.
struct Awards : testing::Test {
    Player player;
    std::vector<std::string> earned;
    engine::Messages::Subscription listening = player.engine.messages.on<game::Event_Achievement_Earned>(
        [this](const game::Event_Achievement_Earned& award) { earned.push_back(award.name); });

    Awards() { player.app.record.gamemode = game::Hardcore; }  // no page of the tutorial pauses the level
    // Asked of the current level at each call, because a level switch in a test would leave a kept
    // reference behind.
    game::Achievements& awards() { return player.app.level->service<game::Achievements>(); }
    game::ProgressEntry& entry(const std::string& name) { return player.app.level->progress.entry("win_" + name); }
    void wait(double seconds) { player.engine.motion.step(seconds); }

    // Each gives what it has earned.
    std::vector<std::string> scene(const std::string& name, double seconds) {
        // The time is written in beforehand and none passes between start and win, so the scene is
        // judged by exactly this number.
        entry(name).time_passing = seconds;
        awards().PassingHoStart("ho_" + name);
        awards().PassingHoWin("ho_" + name);
        // Hands over the names and empties the list, so the next call gives only its own.
        return std::exchange(earned, {});
    }
    std::vector<std::string> game(const std::string& name, double seconds) {
        entry(name).time_passing = seconds;
        awards().PassingMgStart(name);
        awards().PassingMgWin(name);
        return std::exchange(earned, {});
    }
};
}  // namespace

TEST_F(Awards, ScenesAreJudgedByTimeStreakAndHints) {
    entry("a").hint_clk = true;
    EXPECT_THAT(scene("a", 600), IsEmpty());
    EXPECT_THAT(scene("b", 60), IsEmpty());
    EXPECT_THAT(scene("c", 181), IsEmpty()) << "and the streak begins anew";
    // The third scene without a hint: b, c and d count, a does not. The fifth, f, brings the next
    // award of that kind.
    EXPECT_THAT(scene("d", 180), ElementsAre("not_skip_ho_1"));
    EXPECT_THAT(scene("e", 180), IsEmpty());
    // The streak wants three scenes in a row of at most 180 seconds. The 181 of c broke it, so it
    // runs d, e, f.
    EXPECT_THAT(scene("f", 45), ElementsAre("not_skip_ho_2", "ho_three_1", "ho_one_min"));
    EXPECT_THAT(scene("g", 45), IsEmpty()) << "nothing comes twice";
    EXPECT_THAT(scene("h", 601), ElementsAre("ho_ten_min"));
}

TEST_F(Awards, ASkippedGameNeitherCountsNorBreaksTheCount) {
    entry("skipped").skip_clk = true;
    EXPECT_THAT(game("a", 61), IsEmpty());
    EXPECT_THAT(game("skipped", 5), IsEmpty());
    EXPECT_THAT(game("b", 60), ElementsAre("mg_one_min"));
    // The third win that counts, after a and b. The skipped game between them added nothing and
    // did not start the count again.
    EXPECT_THAT(game("c", 99), ElementsAre("not_skip_mg_1"));
    // The count is set close to a later award; one more win makes 28 and earns it, even for a game
    // whose stopwatch was not started.
    player.app.record.achievements.count["win_mg"] = 27;
    awards().PassingMgWin("never_started");
    EXPECT_THAT(earned, ElementsAre("not_skip_mg_4"));
}

TEST_F(Awards, AStopwatchRunsOnlyWhileItsSceneIsOpenAndOutlastsTheLevel) {
    awards().PassingHoStart("ho_a");
    wait(50);
    awards().PassingHoStop("ho_a");
    wait(500);
    awards().PassingHoStart("ho_a");
    wait(5);
    awards().PassingHoStop("ho_a");
    awards().CheckGiveCustomAchiev("getsecretroom");
    awards().CheckGiveCustomAchiev("no_such_award");
    player.app.LevelSwitch("level1");
    player.settle();
    awards().PassingHoStart("ho_a");
    wait(15);
    awards().PassingHoStop("ho_a");
    // 50 + 5 before the switch and 15 after it. The 500 seconds while the scene was closed are
    // left out.
    EXPECT_DOUBLE_EQ(entry("a").time_passing, 70);
    awards().CheckGiveCustomAchiev("getsecretroom");
    EXPECT_THAT(earned, ElementsAre("getsecretroom"));
}

TEST_F(Awards, QuickFindsCountFromTheFirstOfTheirSeries) {
    awards().PassingHoStart("ho_a");
    // Finds at 3, 3.25, 3.5, 23.5 and 25 seconds. The first series is measured from the opening,
    // so its three finds took 3.5 seconds and not .5.
    for (double pause : {3., .25, .25, 20., 1.5}) wait(pause), awards().PassingHoCheck("ho_a");
    EXPECT_THAT(earned, IsEmpty()) << "the first three count from the opening";
    // At 26.5, the third find since 23.5 and exactly 3 seconds after it.
    wait(1.5), awards().PassingHoCheck("ho_a");
    EXPECT_THAT(earned, ElementsAre("ho_three_obj_three"));
    // The same series goes on: its fifth find is at 28.5, 5 seconds after the first, and its tenth
    // at 33.5, 10 seconds after.
    for (int i = 0; i < 7; ++i) wait(1), awards().PassingHoCheck("ho_a");
    EXPECT_THAT(earned, ElementsAre("ho_three_obj_three", "ho_five_obj_five", "ho_ten_obj_ten"));
}

TEST_F(Awards, ReplaysEarnNothing) {
    player.app.level->progress.current = "scr";
    // One second would earn a time award in ordinary play. The whole record is compared, so the
    // counts must not move either.
    scene("a_scr", 1), game("b_scr", 1);
    EXPECT_EQ(player.app.record.achievements, game::AchievementRecord{});
}
