// What all mini-games share, whichever chapter they belong to.
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/levels/common/items.hpp"
#include "tests/support/boards.hpp"

TEST_P(MiniGame, IsLeftResumedResetAndWon) {
    EXPECT_EQ(announced(), name);
    EXPECT_TRUE(player.engine.texts.has("ifo_" + name));
    // The state as dealt, before any move; the reset and the unreadable state below must both lead
    // back to it.
    const std::string fresh = entry().state;
    move(GetParam().moves);
    const std::string played = entry().state;
    EXPECT_EQ(played == fresh, name == "turns") << "only that one is dealt anew each time";
    player.pass(5);
    leave();
    EXPECT_EQ(announced(), "");
    EXPECT_GT(entry().time_passing, 5);

    // The moves must survive in what was saved, not just in memory.
    reload();
    enter();
    EXPECT_EQ(announced(), name);
    EXPECT_EQ(entry().state, played);
    player.engine.messages.send(game::Event_ButtonReset_Click{});
    EXPECT_EQ(entry().state, fresh);

    leave();
    // A state that cannot be read is replaced by a fresh deal, and the game can still be won.
    entry().state = "7 7 seven";
    enter();
    EXPECT_EQ(entry().state, fresh);
    EXPECT_TRUE(player.solve(event));
    EXPECT_EQ(announced(), "");
    EXPECT_EQ(player.app.record.achievements.count["win_mg"], 1);
}

TEST_P(MiniGame, ASkipWinsOnceAndEarnsNothingWhateverIsPressedMeanwhile) {
    move(1);
    int wins = 0;
    level().events.AddSubscriber(event, [&] { ++wins; });
    player.engine.messages.send(game::Event_ButtonSkip_Click{});
    for (int i = 0; i < 4; ++i) {
        player.pass(.2);
        // Lifts the lock while the skip is still running, so that reset and a second skip really
        // reach the board. Neither may offer a move again or add a win.
        level().items.Lock(false);
        board().Reset(), board().Skip();
        EXPECT_FALSE(board().next_move());
    }
    player.pass(7);
    player.settle();
    EXPECT_TRUE(player.done(event));
    EXPECT_EQ(wins, 1);
    EXPECT_FALSE(locked());
    // The event is done, but a skip does not count towards the achievement.
    EXPECT_EQ(player.app.record.achievements.count["win_mg"], 0);
}
