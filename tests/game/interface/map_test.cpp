// The map: what it shows of each room, and where a press on it leads.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_map.hpp"
#include "game/interface/int_popup.hpp"
#include "game/interface/int_tutorial.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/map_marks.hpp"
#include "tests/support/small_house.hpp"

using namespace game;
using testing::ElementsAre;

namespace {

struct TheMap : SmallHouse {
    TheMap() {
        level().story.hints["first"] = {};
        // The order counts: the last room visited carries the player's mark, so the tests start
        // with the player in the hall. The shore is left out and stays undiscovered.
        for (const char* room : {"corridor", "hall"}) service<MapMarks>().VisitMapRoom(room);
    }
    // A failed ASSERT leaves only this helper, not the test that called it, and it needs a
    // function that returns void.
    void open() {
        ASSERT_TRUE(player.press("obj_int_button_map_button"));
        player.pass(.4);
        ASSERT_TRUE(widget<Map>().is_in_map());
    }
    static std::string area(const std::string& room) { return "spr_map_screen_4_" + room; }
    engine::Point middle(const std::string& room) const { return scene.world(scene[area(room)])({}); }
    // Turns what is on the screen into words in a fixed order: markers first, then dark, open and
    // player. Expectations have to list them in that order, as in task, open, player for the hall.
    std::vector<std::string> look(const std::string& room) const {
        std::vector<std::string> parts;
        for (const std::string part : {"undiscovered", "blocked", "task", "no_task"})
            if (scene.shown(scene["obj_map_marker_" + part + "_screen_4_" + room])) parts.push_back(part);
        if (scene.shown(scene[area(room) + "_off"])) parts.push_back("dark");
        if (scene.takes_input(scene[area(room)])) parts.push_back("open");
        if (scene["obj_map_marker_player"].parent->name.ends_with(room)) parts.push_back("player");
        return parts;
    }
    // GetIntShown does more than its name says: it closes the window on top and returns whether
    // there was one.
    void back_key() {
        EXPECT_TRUE(widget<WindowStack>().GetIntShown());
        player.pass(.4);
    }
};

TEST_F(TheMap, MarksEachRoomAnewAtEveryOpening) {
    // The map is opened over another window, which must give way to it.
    widget<HintDialog>().Show("rm_corridor");
    widget<Map>().Show();
    player.pass(.4);
    EXPECT_FALSE(widget<HintDialog>().shown());
    back_key();

    widget<CaptionBar>().Show("bbt_wrongapply_1");
    open();
    EXPECT_EQ(widget<CaptionBar>().shown(), "") << "it would lie over the title";
    EXPECT_THAT(look("hall"), ElementsAre("task", "open", "player"));
    EXPECT_TRUE(scene.shown(scene["txt_map_legend_task"]));
    EXPECT_THAT(look("corridor"), ElementsAre("no_task", "open"));
    EXPECT_THAT(look("shore"), ElementsAre("undiscovered", "dark"));
    // Paths lead from the corridor to both other rooms, also to the one not yet discovered, but
    // none joins the hall and the shore directly.
    EXPECT_TRUE(scene.find("spr_map_way_corridor_hall") && scene.find("spr_map_way_corridor_shore"));
    EXPECT_FALSE(scene.find("spr_map_way_hall_shore"));
    back_key();

    // The changes are made while the map is closed and must show at the next opening. The visit
    // moves the player's mark to the shore, and the lock takes away the corridor's input along
    // with its former marker.
    service<MapMarks>().VisitMapRoom("shore");
    service<MapMarks>().LockMapRoom("corridor", true);
    player.app.UpdateGameMode(Hardcore);
    open();
    // The hall still had its task before the mode changed. In this mode it looks like a room
    // without one, and the legend drops the entry too, as either would give the task away.
    EXPECT_THAT(look("hall"), ElementsAre("no_task", "open"));
    EXPECT_THAT(look("corridor"), ElementsAre("blocked"));
    EXPECT_THAT(look("shore"), ElementsAre("no_task", "open", "player"));
    EXPECT_TRUE(scene.shown(scene["spr_map_marker_no_task_screen_4_shore"]));
    EXPECT_FALSE(scene.shown(scene["txt_map_legend_task"]));
    EXPECT_EQ(scene["txt_map_legend_no_task"].text, "str_map_legend_open") << "whether there is a task is not told";
}

TEST_F(TheMap, LeavesTheScreenAliveHoweverItIsClosed) {
    // Each way out has to end in the same state. Pressing the player's own room closes the map
    // without a journey, and the last way shows the map once more and closes it twice in a row,
    // with no time in between.
    const std::function<void()> ways[] = {
        [&] { player.press("obj_map_btn_close"); },
        [&] { player.press(area("hall")); },  // where the player is
        [&] { back_key(); },
        [&] { widget<Map>().Show(), widget<Map>().Close(), widget<Map>().Close(); },
    };
    for (const auto& close : ways) {
        open();
        // The light in the room serves as a probe: it must be out of reach under the map and
        // within reach again afterwards.
        EXPECT_FALSE(player.press("gmg_hall_light"));
        close();
        EXPECT_FALSE(level().room.switching());
        player.pass(.4);
        EXPECT_FALSE(widget<Map>().shown());
        EXPECT_TRUE(player.press("gmg_hall_light"));
    }
}

TEST_F(TheMap, APressWhileTheRoomChangesIsCarriedOutOnArrivalUnlessAnotherSceneBegins) {
    // The case without a lock comes first, because the lock is never lifted again and would spoil
    // the other one.
    for (const bool scene_begins : {false, true}) {
        level().room.GotoRoom("rm_corridor");
        player.pass(.3);
        player.press("obj_int_button_map_button");
        player.pass(.3);
        // At 0.6 seconds the room is still changing, so the press is merely remembered. Whether
        // the map opens is settled on arrival, and the items may have been locked since.
        EXPECT_FALSE(widget<Map>().shown());
        if (scene_begins) level().items.Lock(true);
        player.pass(.6);
        EXPECT_EQ(widget<Map>().shown(), !scene_begins);
        widget<Map>().Close();
        player.pass(.4);
    }
}

TEST_F(TheMap, APressLightsOneRoomForTwoSecondsAndItsReleaseTravels) {
    engine::Pointer& pointer = player.engine.pointer;
    // Gives the brightness of the hall first and of the corridor second.
    const auto lit = [&] {
        return std::pair{scene[area("hall") + "_on"].alpha, scene[area("corridor") + "_on"].alpha};
    };
    open();
    pointer.press(middle("hall"));
    pointer.release(middle("shore"));  // somewhere else: no journey
    player.pass(.6);
    EXPECT_EQ(lit(), std::pair(1.f, 0.f));
    pointer.press(middle("corridor"));
    player.pass(.6);
    EXPECT_EQ(lit(), std::pair(0.f, 1.f));
    EXPECT_EQ(widget<Tooltip>().shown(), "pop_corridor");
    // The press is now 2.2 seconds old, so light and name are gone although the button is still
    // held. The release must travel all the same, as it depends on the room pressed and not on the
    // light.
    player.pass(1.6);
    EXPECT_EQ(lit(), std::pair(0.f, 0.f));
    EXPECT_EQ(widget<Tooltip>().shown(), "");
    pointer.release(middle("corridor"));
    player.pass(.5);
    player.press("obj_int_button_map_button");
    EXPECT_FALSE(widget<Map>().shown()) << "it does not open on the way";
    player.pass(1);
    EXPECT_EQ(level().room.GetCurrent(), "rm_corridor");
    EXPECT_EQ(level().progress.common().currentroom, "rm_corridor");
}

TEST_F(TheMap, LeadsToTheBoardsThatTheLevelHas) {
    // The board is made before the map opens and is the only one added, so the button for
    // achievements must stay dead.
    scene.create(engine::Kind::Object, "rm_collectibles", "room_hub");
    open();
    EXPECT_FALSE(player.press("obj_map_btn_bonus_achievements"));
    ASSERT_TRUE(player.press("obj_map_btn_bonus_collectibles"));
    player.pass(1.2);
    EXPECT_EQ(level().room.GetCurrent(), "rm_collectibles");
    // A board is shown like a room but does not count as one: GetCurrentRoom keeps the room from
    // which the player came.
    EXPECT_EQ(level().room.GetCurrentRoom(), "rm_hall");
    EXPECT_FALSE(widget<Map>().shown());
    EXPECT_FALSE(scene.shown(scene["int_button_map"]));
}

TEST(MapOfTheFirstChapter, ExplainsItselfAndKnowsThePlayersRoomAfterALoadInAScene) {
    Player player;
    // Playing stops at use_boutonniere, with part of the chapter still ahead.
    player.play(player.walkthrough(), [](const std::string& event) { return event != "use_boutonniere"; });
    player.app.level->room.GotoRoom("ho_abandonedstuff");
    player.settle();
    // The switch loads the level while the player is inside a scene. The level is fetched through
    // the app in each line, so none of them depends on the one from before the switch.
    player.app.LevelSwitch("level1");
    player.settle();
    ASSERT_EQ(player.app.level->room.GetCurrent(), "ho_abandonedstuff");
    ASSERT_TRUE(player.press("obj_int_button_map_button"));
    player.pass(1.5);
    engine::Scene& scene = player.engine.scene;
    EXPECT_EQ(player.app.level->interface.get<TutorialBox>().text(), "str_tutorial_page_13");
    // The scene has no place of its own on the map, so the mark stands at the hotel room. From
    // there a press on the hall leads out of the scene directly.
    EXPECT_EQ(scene["obj_map_marker_player"].parent->name, "obj_map_marker_player_place_screen_1_hotelroom");
    EXPECT_FALSE(player.press("spr_map_screen_1_shore"));
    ASSERT_TRUE(player.press("spr_map_screen_1_hall"));
    player.settle();
    EXPECT_EQ(player.app.level->room.GetCurrent(), "rm_hall");
}

}  // namespace
