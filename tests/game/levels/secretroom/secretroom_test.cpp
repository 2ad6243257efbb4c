/*
 * Plays the secret room by simulated presses and passing time, then checks the record it leaves:
 * task, things left, clock, best time and badges. The helpers read through one Player, so a test
 * may seed the record before enter() and see what the play made of it afterwards. The clock and
 * the room belong to the current level, so clock(), room() and the walking helpers come after
 * enter(). Finding a task's things chains walk_to(), press_when_shown() and a settling pause for
 * each thing.
 */
#include "game/interface/int_timer_secret.hpp"
#include "game/levels/common/boards.hpp"
#include "game/levels/common/secret/run.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gtest/gtest.h>

namespace {

using namespace game::secret;
using Badges = std::set<std::string, std::less<>>;

struct SecretRoom : testing::Test {
    Player player;
    game::App& app = player.app;
    engine::Scene& scene = player.engine.scene;

    game::SecretRecord& run() { return app.record.secret; }
    // Looked up through app.level on every call, so it follows the level when the room is left and
    // entered again.
    game::SecretClock& clock() { return app.level->interface.get<game::SecretClock>(); }
    std::string room() { return app.level->room.GetCurrent(); }

    // The mode goes into the record before the level starts, and settling lets the opening come to
    // rest before the first press.
    void enter(int mode) {
        app.record.gamemode = mode;
        app.play("secret");
        player.settle();
    }
    // Doors are named after both rooms without their "rm_", so the way from rm_a to rm_b is
    // grm_a_b. The goals are tried in turn, twice round the four locations at most; a press that
    // fails just moves on to the next.
    void walk_to(const std::string& goal) {
        for (std::size_t i = 0; i < 8 && room() != goal; ++i)
            if (player.press("grm_" + room().substr(3) + "_" + (locations[i % 4].room + 3))) player.settle();
        ASSERT_EQ(room(), goal);
    }
    // Presses until the picture takes it, with .1 s between tries. The 61st miss, after about six
    // simulated seconds, fails with the thing's id.
    void press_when_shown(const Thing& thing) {
        for (int i = 0; !player.press(thing.picture()); ++i, player.pass(.1)) ASSERT_LT(i, 60) << thing.id;
        player.pass(.5);
    }
    void find_all(std::string_view task) {
        for (const Thing& thing : left(run(), task)) {
            walk_to(thing.room);
            press_when_shown(thing);
            player.settle();
        }
    }
};

// One run in two sittings: everything but the last task, out through the menu, then back in to
// win.
TEST_F(SecretRoom, AWholeRunIsLeftContinuedAndWon) {
    enter(game::Casual);
    EXPECT_TRUE(player.press("obj_int_button_hint_button"));
    for (const Task& task : tasks) {
        ASSERT_EQ(run().curren_task, task.name);
        // The last task is held back, so that one thing is still to be found when the room is
        // left.
        if (task.name != last_task) find_all(task.name);
    }
    ASSERT_EQ(left(run(), last_task).size(), 1u);
    const std::string kept = left(run(), last_task).front().id;
    player.press("obj_int_button_menu"), player.pass(3);
    EXPECT_EQ(scene["txt_dialog_options_button_left"].text, "str_extra_header");
    // Taken while the dialog is open. Five more seconds and the way out to the menu must not add
    // to it.
    const double time = run().curr_time;
    player.pass(5);
    ASSERT_TRUE(player.press("dialog_options_button_left"));
    player.pass(1);
    ASSERT_EQ(app.level->name, "menu");
    EXPECT_EQ(run().curr_time, time);

    enter(game::Casual);
    ASSERT_EQ(left(run(), last_task).size(), 1u);
    // The thing left over must be the same one after coming back, not a new choice.
    EXPECT_EQ(left(run(), last_task).front().id, kept);
    EXPECT_FALSE(scene.find("spr_breakup_secret_sculls_3_morph"));
    EXPECT_EQ(scene["spr_int_taskpanel_secret_progress_bar_5"].alpha, 1);
    EXPECT_EQ(scene["spr_int_taskpanel_secret_no_hint_off"].alpha, 1);
    find_all(last_task);
    EXPECT_FALSE(clock().running());

    ASSERT_TRUE(app.load());  // the win is saved before the box is answered
    EXPECT_EQ(run().achiev, (Badges{"win_secret", "less_6minutes", "less_12minutes"}));
    // Allows from time to time + 10, as finding the last thing after the return costs a few
    // seconds itself.
    EXPECT_NEAR(run().best_time, time + 5, 5);
    EXPECT_TRUE(app.record.achievements.done.contains("getsecretroom"));
    const double best = run().best_time;
    player.pass(1);
    ASSERT_TRUE(player.press("dialog_common_button_left"));
    player.settle();
    // The left button begins a new run: first task, nothing found or lost and a clock near zero,
    // while the best time outlives the reset.
    EXPECT_EQ(run().curren_task, "crystals");
    EXPECT_TRUE(run().found.empty() && run().lost.empty());
    EXPECT_LT(run().curr_time, 2);
    EXPECT_EQ(run().best_time, best);
}

TEST_F(SecretRoom, OnlyAFasterRunReplacesTheBestTimeAndBadgesStayEarned) {
    // Pairs of a run's time and the best expected after it: 400 beats 800, and 900 leaves the 400
    // standing.
    for (const auto& [time, best] : {std::pair{800., 800.}, {400., 400.}, {900., 400.}}) {
        app.ProgressReset("secret");
        // Marking every task but the last as done, before entering, puts the run straight at its
        // last task.
        for (const Task& task : tasks)
            app.record.progress["secret"].events[event_of(task.name)].done = task.name != last_task;
        run().curr_time = time;
        enter(game::Advanced);
        player.pass(1.5);
        find_all(last_task);
        EXPECT_NEAR(run().best_time, best + 10, 10);
        // Twelve minutes are 720 s. The 800 s run earns no badge, the 400 s run does, and the 900
        // s run keeps it. None gets under 360 s.
        EXPECT_EQ(run().achiev.contains("less_12minutes"), best < 720);
        EXPECT_FALSE(run().achiev.contains("less_6minutes"));
        player.pass(1);
        ASSERT_TRUE(player.press("dialog_common_button_right"));
        player.settle();
        EXPECT_EQ(room(), "rm_extra");
    }
}

TEST_F(SecretRoom, AScreenOverThePlayHoldsTheClock) {
    enter(game::Advanced);
    ASSERT_TRUE(game::open_board(*app.level, "rm_achievements"));
    player.pass(5);
    // Five seconds have passed under the board, yet less than one was counted.
    EXPECT_LT(run().curr_time, 1);
    EXPECT_FALSE(scene.shown(scene["int_taskpanel_secret"]));
    ASSERT_TRUE(app.level->place("rm_achievements")->Back());
    player.settle();
    EXPECT_TRUE(clock().running());
    press_when_shown(things("crystals").front());
}

TEST_F(SecretRoom, TheHintLeadsToAnotherLocationForFree) {
    enter(game::Advanced);
    press_when_shown(things("crystals").front());
    EXPECT_EQ(scene["txt_int_morph_secret_counter"].text, "1 / 4");
    EXPECT_EQ(scene["spr_int_morph_secret_icon_off"].alpha, 1);
    player.press("obj_int_button_hint_button"), player.pass(.5);
    ASSERT_TRUE(player.press("obj_int_dialog_hint_teleport"));
    player.settle();
    EXPECT_EQ(room(), "rm_breakup_secret");
    // Being taken to another room by the hint must cost no badge.
    EXPECT_TRUE(run().lost.empty());
}

TEST_F(SecretRoom, ATutorialThatBeginsLateNeverLeavesTheSearchStanding) {
    enter(game::Advanced);
    // The mode changes after entering, so the tutorial cuts into a search already under way. The
    // first find then stops the clock, and it must run again once the scene has settled.
    app.UpdateGameMode(game::Casual);
    press_when_shown(things("crystals").front());
    EXPECT_FALSE(clock().running());
    player.settle();
    EXPECT_TRUE(clock().running());
    walk_to(locations[1].room), walk_to(locations[0].room);  // pages 1 to 4
    EXPECT_TRUE(clock().running());
    find_all("crystals");
    EXPECT_EQ(run().curren_task, "zuduzevazs_portraits");
    EXPECT_TRUE(clock().running());
}

TEST_F(SecretRoom, APauseWithinASecondLeavesOneCycleAndTheLimitIsKept) {
    // Five seconds short of the six-minute limit of 360 s, so that the limit is crossed while the
    // frames below are counted.
    run().curr_time = 355;
    enter(game::Advanced);
    // The clock is restarted before a second is over. A cycle left from before the pause would
    // count alongside the new one.
    clock().PauseTimer(), player.pass(.3), clock().StartTimer();
    int bookings = 0;
    // 630 frames of 1/60 s are 10.5 s, in which one cycle books ten times; two cycles would book
    // about twice that. The badge must go in the very frame that reaches 360.
    for (int frame = 0; frame < 630; ++frame) {
        const double before = run().curr_time;
        player.engine.step(1 / 60.);
        bookings += run().curr_time != before;
        ASSERT_EQ(run().lost.contains("less_6minutes"), run().curr_time >= 360);
    }
    EXPECT_EQ(bookings, 10);
    EXPECT_EQ(run().lost, Badges{"less_6minutes"});
    // Where the five digits must stand once ten bookings have taken the clock on from 355 s.
    const float six_minutes_five[] = {-137, -90, -41, -90, -17};
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(scene["spr_int_timer_scr_digit_" + std::to_string(i + 1)].y, six_minutes_five[i]) << i;
}

}  // namespace
