// How the steps of a row follow each other.
#include "engine/assets.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/reports.hpp"

#include <gmock/gmock.h>

#include <unistd.h>

using namespace game::story;
using testing::ElementsAre;

namespace {

// Checks how the story plays a row of steps and the scenes made of them, in one small room with a
// zone that the tests describe themselves. The fixture builds a real app and level around that
// room, and the tests start scenes by name or by pointer and move time on by hand. Steps that call
// a function write to this shared list, which the fixture empties before every test, so the order
// of the numbers in it is the order of the steps.
std::vector<std::string> trace;
// Each number makes a separate plain function, which a constant table of steps can hold; having no
// captures, it has to write to the shared list.
template <int word> void said(game::StoryRoom&) { trace.push_back(std::to_string(word)); }

// clang-format off
constexpr Room room = {.name = "rm_test",
                       .zones = {{.name = "rm_test",
                                  .clicks = {{.event = "see_smoke", .waits_for = done("clk_fuse"), .play = {wait(.2f)}},
                                             {.event = "see_crows", .waits_for = done("get_hammer"), .locks = false, .play = {wait(1)},
                                              .end = {loop("anm_b", "fly"), shade("vid_a", 0)}}},
                                  .pick_ups = {{.event = "get_hammer", .object = "anm_b", .play = {wait(.5f)}, .end = {erase("vid_a")}}},
                                  .uses = {{.event = "use_saw_1", .place = "anm_a"}, {.event = "use_saw_2", .place = "vid_a"}},
                                  .feedback = {{.places = {"anm_b"}, .caption = "bbt_wrong_tree", .item = "inv_saw"}}},
                                 {.name = "zz_box", .gate = "gzz_test_box",
                                  .clicks = {{.event = "clk_fuse", .play = {wait(.2f)}, .then = {close_zone()}}},
                                  .uses = {{.event = "use_key"}, {.event = "use_file", .keeps_item = true}},
                                  .last_of = {.events = {"use_key"}}}}};
// clang-format on
constexpr Step steps[] = {call(said<1>),
                          clip("anm_a", "wave"),
                          call(said<2>).with_it(),
                          call(said<3>).with_it(.5f),
                          clip("gone", "wave"),
                          call(said<4>),
                          film("vid_a"),
                          call(said<5>),
                          wait(1).when(done("never")),
                          call(said<6>).when(done("never")),
                          grow("anm_a", 1, 2, .2f),
                          turn("anm_a", 0, 1, .2f),
                          fly("anm_a"),
                          call(said<7>)};

struct Sequence : testing::Test {
    Reports expected;  // its room has no words, and lacks things on purpose
    // The process id keeps test runs that go on side by side out of each other's saved progress.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("sequence-" + std::to_string(getpid()));
    engine::Engine engine{1};
    // Declared after the engine it refers to, so that it is also destroyed before it.
    std::unique_ptr<game::App> app = std::make_unique<game::App>(engine, game::Folders{engine::assets(), folder});

    Sequence() {
        trace.clear();
        app->levels["test"] = [](game::Level& level, const std::string&) {
            add_chapter_hud(level);
            level.scene.create(engine::Kind::Object, "rm_test");
            // The exchange hands out the old x and moves on by 200, so the four stand at 100, 300,
            // 500 and 700, all at height 300. Each is 80 wide, so they do not overlap, and the
            // presses and drops in the tests rely on these positions.
            for (float x = 100; const char* name : {"anm_a", "vid_a", "anm_b", "gzz_test_box"}) {
                engine::Object& object = level.scene.create(engine::Kind::Animation, name, "rm_test");
                object.x = std::exchange(x, x + 200), object.y = 300;
                object.width = object.height = 80;
            }
            // The zone is created outside rm_test, while its gate, gzz_test_box, is the last
            // object of the row above.
            level.scene.create(engine::Kind::Object, "zz_box");
            // The story has to know the room before the level is loaded into it.
            level.story.add(room);
            level.LevelLoad("std", "rm_test", {});
        };
        app->Start("test");
        pass(1);
    }
    ~Sequence() override {
        // The app goes first, so that it is no longer using the folder when the folder is deleted.
        app.reset();
        std::filesystem::remove_all(folder);
    }
    void pass(double seconds) {
        // Time moves in whole steps of .05, and a remainder takes a full step as well: pass(.08)
        // runs two steps, or .1 seconds. Checks close to a deadline need to leave room for that.
        for (; seconds > 0; seconds -= .05) engine.step(.05);
    }
    // Drags an item from where it is drawn to the row of objects at height 300, where x picks the
    // target: 100 for anm_a, 300 for vid_a, 500 for anm_b and 700 for the gate. The waits let the
    // drag and then its outcome play out.
    void drop(const std::string& item, float x) {
        engine.pointer.press(engine.scene.world(engine.scene[item])({}));
        engine.pointer.move({x, 300});
        pass(.3);
        engine.pointer.release({x, 300});
        pass(1);
    }
    void run() {
        app->level->story.run(steps, *app->level->story.rooms().front(), [] { trace.push_back("end"); });
    }
};

}  // namespace

TEST_F(Sequence, StepsWaitForEachOtherAndCompanionsDoNot) {
    run();
    // Both are there before any time has passed: 1 runs at once, the clip starts, and 2 goes with
    // the clip instead of waiting for it. The 3 goes with it too, but half a second later.
    EXPECT_THAT(trace, ElementsAre("1", "2"));
    pass(.6);
    EXPECT_THAT(trace, ElementsAre("1", "2", "3"));
    pass(.6);
    EXPECT_THAT(trace, ElementsAre("1", "2", "3", "4")) << "a clip of nothing is over at once";
    EXPECT_TRUE(app->level->interface.get<game::VideoDialog>().playing());
    pass(3);
    // The 5 has waited for the film to end. The 6 is missing because its condition does not hold,
    // and the wait of one second before it has the same condition.
    EXPECT_THAT(trace, ElementsAre("1", "2", "3", "4", "5", "7", "end"));
    EXPECT_EQ(engine.scene["anm_a"].angle, 1);
}

TEST_F(Sequence, ComesToItsEndWhenItsObjectGoesOnTheWay) {
    run();
    pass(.2);
    // The clip on anm_a is still running at this point, and later steps grow, turn and fly the
    // same object. Neither the broken clip nor the steps left without an object may hold up the
    // end.
    engine.scene.erase("anm_a");
    pass(4);
    EXPECT_EQ(trace.back(), "end");
}

TEST_F(Sequence, ComesToItsEndWhenAnotherStepTakesItsObjectOver) {
    // The second fade starts on the same object halfway through the first, and the second clip
    // likewise replaces the first. A step whose motion has been taken over must still count as
    // finished, or the row would wait for it without end.
    static constexpr Step steps[] = {fade("anm_a", 0, 1, 1), fade("anm_a", 1, 0, .5f).with_it(.5f),
                                     clip("anm_a", "wave"), clip("anm_a", "bow").with_it(.5f)};
    bool ended = false;
    app->level->story.run(steps, *app->level->story.rooms()[0], [&] { ended = true; });
    pass(4);
    EXPECT_TRUE(ended);
}

TEST_F(Sequence, ASceneInTheRoomWaitsUntilTheZoneHasClosed) {
    app->level->story.rooms()[0]->open("zz_box");
    pass(1);
    app->level->story.play("clk_fuse");
    // The fuse scene takes .2 seconds and then closes its zone. It is done by now, while
    // see_smoke, which belongs to the room and waits for the fuse, is not.
    pass(.3);
    EXPECT_TRUE(app->level->progress.IsEventDone("clk_fuse"));
    EXPECT_FALSE(app->level->progress.IsEventDone("see_smoke"));
    pass(1.5);
    EXPECT_TRUE(app->level->progress.IsEventDone("see_smoke"));
}

TEST_F(Sequence, WhatHappensAsAThingIsLiftedComesBeforeItCountsAsTaken) {
    game::Level& level = *app->level;
    // The hammer is in the inventory at once, but its event waits for the half second that the
    // pick-up plays. The erasing of vid_a belongs to the end of the pick-up and so comes with the
    // event.
    level.story.take("get_hammer");
    EXPECT_TRUE(level.interface.get<game::Inventory>().has("inv_hammer"));
    EXPECT_FALSE(level.progress.IsEventDone("get_hammer"));
    EXPECT_TRUE(engine.scene.find("vid_a"));
    pass(.6);
    EXPECT_TRUE(level.progress.IsEventDone("get_hammer"));
    EXPECT_FALSE(engine.scene.find("vid_a"));
}

// The lock is a plain switch: the end of a dialog or of a zone's flight frees it for a scene that still runs.
TEST_F(Sequence, APressThatSlipsThroughAFreedLockChangesNothing) {
    game::Level& level = *app->level;
    const auto press_hammer = [&] { engine.pointer.press({500, 300}), engine.pointer.release({500, 300}), pass(.1); };
    press_hammer();
    ASSERT_TRUE(level.interface.get<game::LockVeil>().shown());
    // The pick-up has run for about .1 of its .5 seconds, so freeing the lock here lets input
    // through in the middle of it. The press, the take and the play that follow must all be
    // ignored.
    level.items.Lock(false);
    press_hammer();
    level.story.take("get_hammer");
    level.story.play("clk_fuse");
    pass(1.5);
    EXPECT_EQ(level.interface.get<game::Inventory>().count("inv_hammer"), 1);
    EXPECT_TRUE(level.progress.IsEventDone("get_hammer"));
    // The refused scene is dropped, not kept for later: it has not run even though the pick-up is
    // long over.
    EXPECT_FALSE(level.progress.IsEventDone("clk_fuse"));
    EXPECT_FALSE(level.interface.get<game::LockVeil>().shown());
}

TEST_F(Sequence, DuringSomeScenesThePlayerGoesOn) {
    game::Level& level = *app->level;
    engine.scene.create(engine::Kind::Animation, "vid_a", "rm_test");
    level.progress.SetEventDone("get_hammer");
    level.progress.SetEventDone("clk_fuse");
    // This scene is marked as not locking, so it spends its one second in the background. The
    // shorter see_smoke can start and finish meanwhile, and neither cuts off the other.
    level.story.play("see_crows");
    EXPECT_FALSE(level.interface.get<game::LockVeil>().shown());
    level.story.play("see_smoke");
    pass(.3);
    EXPECT_TRUE(level.progress.IsEventDone("see_smoke"));
    EXPECT_FALSE(level.progress.IsEventDone("see_crows"));
    pass(1);
    EXPECT_TRUE(level.progress.IsEventDone("see_crows"));
    EXPECT_TRUE(engine.motion.playing("anm_b"));
    // The closing changes of see_crows apply even though another scene was played during it: anm_b
    // loops and vid_a is darkened.
    EXPECT_EQ(engine.scene["vid_a"].red, 0);
}

TEST_F(Sequence, AnItemWithTwoUsesGoesWithTheSecondAndANearMissIsAnswered) {
    game::Level& level = *app->level;
    game::Inventory& bar = level.interface.get<game::Inventory>();
    bar.InventoryItemAdd("inv_saw");
    pass(.5);
    // The saw has no use on anm_b, but the room has a caption for trying it there.
    drop("inv_saw", 500);
    EXPECT_EQ(level.interface.get<game::CaptionBar>().shown(), "bbt_wrong_tree");
    // The second use comes first on purpose: the saw goes when both of its uses are done, in
    // whatever order.
    drop("inv_saw", 300);
    EXPECT_TRUE(level.progress.IsEventDone("use_saw_2"));
    EXPECT_TRUE(bar.has("inv_saw")) << "there is something left to do with it";
    drop("inv_saw", 100);
    EXPECT_TRUE(level.progress.IsEventDone("use_saw_1"));
    EXPECT_FALSE(bar.has("inv_saw"));
}

TEST_F(Sequence, AnItemThatStaysStillOpensTheZoneWhereItWasUsed) {
    game::Level& level = *app->level;
    level.interface.get<game::Inventory>().InventoryItemAdd("inv_file");
    // The use is marked as done without being played, so the file is still in the bar, as it is
    // after a use that keeps its item. Dropping it on the gate then opens the zone.
    level.progress.SetEventDone("use_file");
    pass(.5);
    drop("inv_file", 700);
    EXPECT_EQ(level.place_on_screen(), "zz_box");
}

TEST_F(Sequence, AUseThatLeavesNothingToDoClosesItsZoneAndAClickIsHeardFromOutside) {
    game::Level& level = *app->level;
    int heard = 0;
    level.events.AddSubscriber("clk_fuse", [&] { ++heard; });
    level.story.play("clk_fuse");
    pass(2);
    EXPECT_EQ(heard, 1);

    // The use of the key names no place in the room's table, so this object, named after the zone
    // and the event, serves as the place. The key is created with the same size in the same zone,
    // ready to be dropped on it.
    engine::Object& lid = level.scene.create(engine::Kind::Object, "obj_box_use_key", "zz_box");
    engine::Object& key = level.scene.create(engine::Kind::Sprite, "inv_key", "zz_box");
    lid.width = lid.height = key.width = key.height = 50;
    level.subroom.GotoSubRoom("zz_box");
    pass(1);
    level.story.drop("inv_key");
    pass(1);
    EXPECT_TRUE(level.progress.IsEventDone("use_key"));
    // The zone closes although use_file is still open, because its closing condition lists use_key
    // alone.
    EXPECT_FALSE(level.subroom.IsInSubRoom());
}
