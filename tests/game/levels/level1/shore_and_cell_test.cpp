// The later rooms of the first chapter and its end, beside the straight way through the story.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using testing::Contains;

namespace {

// Plays the walkthrough without the events in left_out, up to and including last. It can be called
// again on the same player to go further: the whole order is handed over anew, with what is
// already done in it. The assertion leaves this helper and not the calling test, so the checks
// after a failed call still run.
void play_until(Player& player, const std::string& last, const std::set<std::string>& left_out = {}) {
    std::vector<std::string> order = player.walkthrough();
    std::erase_if(order, [&](const std::string& event) { return left_out.contains(event); });
    player.play(order, [&](const std::string& event) { return event != last; });
    ASSERT_TRUE(player.done(last));
}

bool carries(Player& player, const char* item) { return player.app.level->interface.get<game::Inventory>().has(item); }

TEST(ShoreAndCell, AScenePassedByIsOverAndTheStormDoesNotComeBack) {
    Player player;
    play_until(player, "use_lightningrod", {"see_hall_1", "see_strangeroom_storm"});
    const engine::Scene& scene = player.engine.scene;
    // Both scenes were taken out of the order and still have to count as done, because the story
    // has moved past them.
    EXPECT_TRUE(player.done("see_hall_1") && player.done("see_strangeroom_storm")) << "or hints would lead there";
    EXPECT_FALSE(scene.find("obj_hall_clk_anim_1") || scene.find("obj_strangeroom_clk_storm"));
    EXPECT_FALSE(scene.find("vid_strangeroom_sea_storm"));
    EXPECT_EQ(scene.find("vid_strangeroom_sea_norm")->alpha, 1);
    // The two earlier scenes are back in the order here, which does no harm since they are already
    // done. Now see_shore_1 is the one passed by.
    play_until(player, "use_sparekey", {"see_shore_1"});
    EXPECT_TRUE(player.done("see_shore_1"));
    EXPECT_FALSE(scene.find("anm_shore_hut_bridge")) << "or a second Jane waves beside the hut";
}

TEST(ShoreAndCell, TheOctopusAnswersThePaddleAndLeavesItInTheBar) {
    Player player;
    play_until(player, "get_paddle");
    // The drop has to be accepted even though the paddle is the wrong thing for this target. The
    // answer is a remark, and neither the item nor the event may change.
    ASSERT_TRUE(player.drag("inv_paddle", "obj_shipwreck_use_sedative"));
    player.settle();
    EXPECT_EQ(player.app.level->interface.get<game::CaptionBar>().shown(), "bbt_shipwreck_use_sedative_wrong");
    EXPECT_TRUE(carries(player, "inv_paddle"));
    EXPECT_FALSE(player.done("use_sedative"));
    EXPECT_EQ(player.engine.scene["anm_shipwreck_octopus_stat"].alpha, 1);
}

TEST(ShoreAndCell, TheCellKeepsThePlayerInWithItsMusicAlsoAfterALoad) {
    // Run twice, on the running game and on one loaded from its save, so whatever is set on
    // entering the cell must also be set up again by a load.
    const auto check = [](Player& player) {
        game::Level& level = *player.app.level;
        EXPECT_EQ(level.room.GetCurrent(), "rm_separatesell");
        EXPECT_EQ(level.progress.common().task_current, "lvl1_6_escape_the_trap");
        EXPECT_FALSE(level.interface.get<game::LockVeil>().shown());
        EXPECT_FALSE(level.scene["int_button_map"].input);
        EXPECT_THAT(level.audio.GetAudio(game::Audio::Mus), Contains("mus_env/aud_danger_theme_mus_env"));
        EXPECT_TRUE(carries(player, "inv_pliers")) << "they have a second use";
    };
    Player player;
    play_until(player, "use_sparekey");
    check(player);
    player.save();
    // A second player starts from the first one's profiles, which is why save() has to come before
    // it.
    Player again(player.profiles);
    check(again);
    play_until(again, "use_pliers_2");
    EXPECT_FALSE(carries(again, "inv_pliers"));
}

// An earlier version had no second chapter, and its saves lie in the room between the two.
TEST(ChapterEnd, WaitsForTheNextChapterAndHandsTheGameOnWhenThereIsOne) {
    Player player;
    player.app.levels.erase("level2");
    play_until(player, "use_improvisedcrowbar");
    EXPECT_EQ(player.app.level->room.GetCurrent(), "rm_demo");
    // The comma operator runs load() first and then yields a copy of the common progress, so each
    // call compares what was really written.
    const auto saved = [&] { return player.app.load(), player.app.record.progress["std"].common; };
    EXPECT_EQ(saved().chapter, "level1");
    EXPECT_EQ(saved().currentroom, "rm_demo");

    bool begun = false;
    player.app.levels["level2"] = [&](game::Level&, const std::string&) { begun = true; };
    player.app.Start("level1");
    player.pass(2);
    EXPECT_TRUE(begun);
    EXPECT_EQ(saved().chapter, "level2");
    EXPECT_EQ(saved().currentroom, "");
}

}  // namespace
