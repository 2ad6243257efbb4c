// The widgets of a search, in what no scene shows of them.
#include "game/interface/int_button_mini_ho.hpp"
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/level1/rooms.hpp"
#include "tests/game/levels/common/search/searcher.hpp"

namespace {

using namespace game;

// Drives the task panel, the hint rings and the small search panel directly, with tasks and
// objects made up for the purpose, inside a level that a Searcher has set up. Most results come
// after a delay, so the tests let time pass between an action and its check, and the exact waits
// are part of what is tested. The small search has a fixture of its own, whose string records the
// order in which its callbacks run.
TEST(TaskPanel, SaysSoWhenAHintHasNothingInReachAndEndsAListOnce) {
    Searcher player(story::sparoom);
    int nothing = 0, complete = 0;
    const auto a = player.engine.messages.on<Event_HoHint_NoObjects>([&](const auto&) { ++nothing; });
    const auto b = player.engine.messages.on<Event_DialogHo_Show>([&](const auto&) { ++complete; });
    TaskPanel& panel = player.panel();
    panel.Show({{.name = "tsk_sparoom_hat"}});
    panel.ShowHoHint();
    EXPECT_EQ(nothing, 0);
    // The hat's hint points at something out of reach, and the key, with a count of 0, has nothing
    // left to find, so the hint reports that there is nothing. The hat's count of 2 then takes
    // both finds below to end the list.
    panel.Show({{.name = "tsk_sparoom_hat", .count = 2, .hint = {{"spr_sparoom_candle"}}},
                {.name = "tsk_sparoom_key", .count = 0, .hint = {{"spr_sparoom_key"}}}});
    panel.ShowHoHint();
    EXPECT_EQ(nothing, 1);

    panel.CompleteTask("", "tsk_sparoom_hat", "spr_sparoom_hat");
    panel.CompleteTask("", "tsk_sparoom_hat", "spr_sparoom_rose", {.animation = false});
    EXPECT_FALSE(player.engine.scene.find("spr_sparoom_rose"));
    EXPECT_EQ(complete, 0);
    player.pass(1.2);
    EXPECT_EQ(complete, 1);
}

TEST(HintMarker, OneRingATargetStaysWhereItWasUntilThreeSecondsAfterTheLastHint) {
    Searcher player(story::sparoom);
    engine::Scene& scene = player.engine.scene;
    const std::string ring = "anm_int_effects_ho_hint_spr_sparoom_hat";
    // The same target twice in one hint gives one ring, at the first position, 100.
    player.engine.messages.send(Command_Effect_ShowHoHint{{{"spr_sparoom_hat", 100, 200}, {"spr_sparoom_hat", 5, 5}}});
    player.pass(2);
    player.engine.messages.send(
        Command_Effect_ShowHoHint{{{"spr_sparoom_hat", 7, 7}, {"spr_sparoom_key", 9, 9, true}}});
    // This is 4.9 seconds after the first hint but 2.9 after the second, so the ring still stands:
    // a repeated hint restarts its time without moving it. The next .2 seconds take it past three.
    player.pass(2.9);
    ASSERT_TRUE(scene.find(ring));
    EXPECT_EQ(scene[ring].x, 100);
    EXPECT_EQ(scene["anm_int_effects_ho_hint_spr_sparoom_key"].parent, scene.find("spr_sparoom_key"));
    player.pass(.2);
    EXPECT_FALSE(scene.find(ring));
}

TEST(HintMarker, TheHintButtonLaysARingAroundSomethingToFind) {
    Searcher player(story::procedureroom);
    ASSERT_TRUE(player.press("obj_int_button_hint_button"));
    EXPECT_EQ(player.engine.scene["int_effects_impl"].children.size(), 2);
}

class MiniSearchTest : public testing::Test {
protected:
    // Has to be called again after a reload, since the zone and its sprites belong to the level's
    // scene and are not part of what the level itself builds.
    void show(bool dialog = true) {
        engine::Scene& scene = player.engine.scene;
        engine::Object& zone = scene.create(engine::Kind::Object, "zz_sill", "ho_sparoom");
        zone.x = 512, zone.y = 360, zone.width = 700, zone.height = 500;
        for (const char* name : {"spr_sill_part1", "spr_sill_part2", "spr_sill_win", "spr_room_part_1"})
            scene.create(engine::Kind::Sprite, name, &zone).picture = "inv_doorkey";
        // This handler and the panel's own callback write different words, so told shows which ran
        // first.
        player.app.level->events.AddSubscriber("get_cane", [this] { told += "handlers "; });
        panel().Show({.event = "get_cane",
                      .zone = "sill",
                      .picture = "spr_sill_win",
                      .pieces = {"spr_sill_part1", "spr_sill_part2"},
                      .dialog = dialog,
                      .then = [this] { told += "room "; }});
    }
    MiniSearchPanel& panel() { return player.app.level->interface.get<MiniSearchPanel>(); }
    bool locked() { return player.app.level->interface.get<LockVeil>().shown(); }

    Searcher player{story::sparoom};
    std::string told;
};

TEST_F(MiniSearchTest, CountsAcrossALoadAndRunsItsEventWhenTheDialogIsClosed) {
    show();
    panel().MiniHoTaskFind("spr_sill_part1");
    EXPECT_TRUE(locked());
    player.pass(.6);
    EXPECT_FALSE(locked());

    // One of two pieces was found before the load, so the panel must come back with 1/2, without
    // that piece, and with its hint on the other one.
    player.reload();
    show();
    panel().UpdateLocation("get_cane", "spr_room_part");
    EXPECT_EQ(player.engine.scene["txt_int_button_mini_ho_count"].text, "1/2");
    EXPECT_FALSE(player.engine.scene.find("spr_sill_part1") || player.engine.scene.find("spr_room_part_1"));
    EXPECT_EQ(player.app.level->story.hints["get_cane"].get_obj, "spr_sill_part2");

    panel().MiniHoTaskFind("spr_sill_part2");
    player.pass(1.3);
    EXPECT_TRUE(player.done("get_cane"));
    // The event already counts as done while the dialog is up, but its handlers and the callback
    // wait for the dialog to close.
    EXPECT_EQ(told, "");
    player.settle(), player.pass(.7);
    EXPECT_EQ(told, "handlers room ");
    EXPECT_FALSE(player.engine.scene["int_button_mini_ho"].parent);
    // The made-up zone lies inside the very scene that is solved next, so it has to go first.
    player.engine.scene.erase("zz_sill");
    EXPECT_TRUE(player.solve(player.win));  // the dialog serves scenes again
    EXPECT_EQ(player.app.level->room.GetCurrent(), "rm_hotelroom");
}

TEST_F(MiniSearchTest, ALastFindThatALoadCutShortEndsTheSearchAtOnce) {
    show(false);
    panel().MiniHoTaskFind("spr_sill_part2");
    player.pass(.6);
    panel().MiniHoTaskFind("spr_sill_part1");
    // No time passes after the last find, so its ending is cut off. Showing the panel again must
    // finish the search from the saved finds, here with the callback before the handlers.
    player.reload();
    show(false);
    EXPECT_EQ(told, "room handlers ");
    EXPECT_FALSE(locked() || player.app.level->interface.get<CompletionDialog>().shown());
}

}  // namespace
