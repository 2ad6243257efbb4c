// Events, rooms and zones of a level that is made for looking at their order.
#include "engine/assets.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_frame_subroom.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_trouble.hpp"
#include "game/levels/common/captions.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/talks.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/make_player.hpp"
#include "tests/support/reports.hpp"

#include <gmock/gmock.h>

#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <iostream>

using namespace game;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Rooms, zones and event handlers all append here, so one list shows their order relative to each
// other. It outlives a single test's level, and since() is what empties it.
std::vector<std::string> trace;

// Each hook only records its own call, so a line in trace proves that the hook ran and when. A
// Place is handed to the level by pointer, so whoever creates a Traced must keep it alive as long
// as the level.
struct Traced : Place {
    std::string name;
    explicit Traced(std::string n) : name(std::move(n)) {}
    void PreOpen() override { trace.push_back("PreOpen " + name); }
    void Open() override { trace.push_back("Open " + name); }
    void PreClose() override { trace.push_back("PreClose " + name); }
    void Close() override { trace.push_back("Close " + name); }
};
// A Module cannot be a Traced itself, so it holds one and passes the four hooks on. Init() leaves
// no line, which is why the expected lists below begin with PreOpen.
struct TracedRoom : Module {
    Traced hooks;
    explicit TracedRoom(std::string n) : hooks(std::move(n)) {}
    void Init() override {}
    void PreOpen() override { hooks.PreOpen(); }
    void Open() override { hooks.Open(); }
    void PreClose() override { hooks.PreClose(); }
    void Close() override { hooks.Close(); }
};

// These have static storage because the level gets bare pointers to them. start() registers the
// same two again after every restart, whereas the rooms are made anew and handed over in a
// unique_ptr.
Traced zone_a{"zz_a"}, zone_b{"zz_b"};
// The order of this table is what the replay and the developer key tests rely on. get_three has no
// subscriber in start(), so it can only be observed through the progress.
constexpr story::Walk walk[] = {{"get_one"}, {"get_two"}, {"get_three"}};

// Fills the level in the order that LevelLoad needs: HUD, rooms, zones and handlers first, the
// load last.
void start(Level& level, const std::string& key) {
    add_chapter_hud(level);
    for (const char* room : {"rm_one", "rm_two", "rm_three"}) level.add(room, std::make_unique<TracedRoom>(room));
    for (Traced* zone : {&zone_a, &zone_b}) {
        // The scene object bears the same name as the Place registered for it. Its size of 600 by
        // 400 is what the frame test derives its numbers from.
        engine::Object& object = level.scene.create(engine::Kind::Object, zone->name, "room_hub");
        object.width = 600, object.height = 400;
        level.add_place(zone->name, zone);
    }
    // Makes four handlers, each event once for "instant" and once for rm_two. The lambda copies
    // the two pointers, since the loop variables are gone by the time it runs; they point to
    // literals, which stay.
    for (const char* event : {"get_one", "get_two"})
        for (const char* place : {"instant", "rm_two"})
            level.events.AddSubscriber(
                event, [=] { trace.push_back(std::string(event) + " in " + place); }, place);
    // This has to come last: the load already opens rm_one and replays recorded events, and a
    // handler subscribed after it would miss them.
    level.LevelLoad("std", "rm_one", walk, key);
}

// Gives each test a running game in a folder of its own. The constructor calls run(), so a test
// body starts with rm_one open and its hooks already in trace.
struct Core : testing::Test {
    // The process id keeps test programs that run side by side apart. Tests within one process
    // share the name, so the folder is emptied before and after each.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("core-" + std::to_string(getpid()));
    // Declared before app, so it is destroyed after it: the App is built on a reference to this
    // engine.
    std::unique_ptr<engine::Engine> engine;
    std::unique_ptr<App> app;

    Core() {
        std::filesystem::remove_all(folder);
        run();
    }
    ~Core() override {
        // The app goes before its folder does, so that nothing of it is left to write there once
        // the folder is removed.
        app.reset();
        std::filesystem::remove_all(folder);
    }
    void run() {  // starts the game, or starts it again
        // The old app must be gone before the next line replaces the engine it refers to. The
        // folder is kept, so whatever was saved is found again; tests use this to look at a
        // restart.
        app.reset();
        engine = std::make_unique<engine::Engine>(3);
        app = std::make_unique<App>(*engine, Folders{engine::assets(), folder});
        // Start() looks a level up by its name, so the entry has to exist before the call below.
        app->levels["test"] = start;
        make_player(*app);
        app->Start("test");
        // Long enough for the first room to open: the first test finds both PreOpen and Open of
        // rm_one in trace.
        pass(.7);
    }
    // Runs the game in steps of a twentieth of a second, as a single long step would skip what
    // lies between. A time is rounded up to whole steps, and the rounding of the doubles may add
    // one, so tests keep some distance from the moment they look at. A time of 0 makes no step at
    // all.
    void pass(double seconds) {
        for (; seconds > 0; seconds -= .05) engine->step(.05);
    }
    // Hands out the lines gathered since the last call and leaves the list empty, so that each
    // expectation covers only its own stretch of time.
    std::vector<std::string> since() { return std::exchange(trace, {}); }
    // Replaces the whole table of uses by a single entry for inv_key. The comma expression makes
    // that entry answer true whatever the callback did, so a test sees the outcome only through
    // what its callback changes.
    void on_drop(std::function<void()> dropped) {
        level().story.uses = {{"inv_key", "", true, [dropped] { return dropped(), true; }, {}}};
    }
    // Looked up at each call, because run(), Start() and LevelSwitch() can put another level in
    // place. A reference taken from it must not be used beyond such a call.
    Level& level() { return *app->level; }
    // Makes a sprite of 60 by 60 whose x and y count from its parent, so the same numbers mean
    // another spot on screen inside a zone than inside a room.
    engine::Object& thing(const std::string& name, float x, float y, std::string_view parent = "rm_one") {
        engine::Object& object = level().scene.create(engine::Kind::Sprite, name, parent);
        object.x = x, object.y = y;
        object.width = object.height = 60;
        return object;
    }
};

}  // namespace

TEST_F(Core, TheFirstRoomOpensWithoutAnybodyClosing) {
    // Reads what the fixture's own run() has left, so nothing may empty the trace before this
    // line.
    EXPECT_THAT(since(), ElementsAre("PreOpen rm_one", "Open rm_one"));
    EXPECT_EQ(level().room.GetCurrent(), "rm_one");
}

TEST_F(Core, EventsRunWhereTheyBelongAndOthersWait) {
    since();
    level().events.CallEventHandler("get_one");
    EXPECT_THAT(since(), ElementsAre("get_one in instant"));
    // The instant handler runs again, which the since() below drops. The one for rm_two is queued
    // a second time: equal entries are not merged.
    level().events.CallEventHandler("get_one");  // waits twice now
    since();
    level().room.GotoRoom("rm_two");
    // No time passes between GotoRoom and this check. The two waiting handlers have run even
    // before rm_one hears that it is to close, so they can prepare rm_two while nobody sees it.
    EXPECT_THAT(since(), ElementsAre("get_one in rm_two", "get_one in rm_two", "PreClose rm_one"))
        << "the room changes before it is seen";
}

// A handler may raise events while the queue is being worked through. The new ones have to go
// behind those already waiting, and the walk must neither skip an old entry nor leave a new one
// behind.
TEST_F(Core, AHandlerThatRaisesEventsPassesOverNoneThatWaits) {
    since();
    Events& events = level().events;
    // Three subscribers of one event become three entries of the queue, in the order in which they
    // subscribed.
    for (int i : {1, 2, 3})
        events.AddSubscriber(
            "chain", [i] { trace.push_back("chain " + std::to_string(i)); }, "rm_two");
    events.AddSubscriber(
        "outer", [&] { trace.push_back("outer"), events.CallEventHandler("get_two", "rm_two"); }, "rm_two");
    events.AddSubscribersToQueue("outer");
    events.AddSubscribersToQueue("chain");
    events.CallRoomEventHandlers("rm_two");
    // The queue holds outer, then the three chains. get_two is raised during outer, yet both its
    // handlers come after chain 3, even the instant one.
    EXPECT_THAT(since(),
                ElementsAre("outer", "chain 1", "chain 2", "chain 3", "get_two in instant", "get_two in rm_two"));
    // The entries added during the walk were worked off in the same call, so none is left for the
    // next visit.
    EXPECT_EQ(events.waiting(), 0u);
}

TEST_F(Core, RoomsGiveWayInTwoHalvesAndAreSavedBetween) {
    since();
    // The switch takes about a second. PreClose comes at once, Close and PreOpen between .4 and
    // .55 s, Open by 1.05 s. GetCurrentRoom() already names the goal while GetCurrent() still
    // names the room on screen.
    level().room.GotoRoom("rm_two");
    EXPECT_EQ(level().room.GetCurrentRoom(), "rm_two");
    EXPECT_EQ(level().room.GetCurrent(), "rm_one") << "still on screen";
    pass(.4);
    EXPECT_THAT(since(), ElementsAre("PreClose rm_one"));
    pass(.15);
    EXPECT_THAT(since(), ElementsAre("Close rm_one", "PreOpen rm_two"));
    // The new room is visible from the middle on but takes no input until its Open, so a press
    // cannot reach a room that is only half there.
    EXPECT_FALSE(level().scene["rm_two"].input);
    pass(.5);
    EXPECT_THAT(since(), ElementsAre("Open rm_two"));
    EXPECT_TRUE(level().scene["rm_two"].input && level().scene["rm_two"].active);
    EXPECT_EQ(level().room.GetPrevRoom(), "rm_one");

    // With false the room is shown without being recorded: GetCurrent() moves on to rm_three while
    // GetCurrentRoom() stays at rm_two, and that is where the restart below leads.
    level().room.GotoRoom("rm_three", false);  // a screen over the play
    pass(1.1);
    EXPECT_EQ(level().room.GetCurrentRoom(), "rm_two");
    EXPECT_EQ(level().room.GetCurrent(), "rm_three");
    run();
    EXPECT_EQ(level().room.GetCurrent(), "rm_two") << "the game goes on where it was saved";
}

TEST_F(Core, WithoutTheBlackScreenOneRoomFadesIntoTheNext) {
    engine::Scene& scene = level().scene;
    since();
    level().room.VIA_BLACK_SCREEN = false;
    level().room.GotoRoom("rm_two");
    // Both rooms are on screen during a cross-fade, so the new one has to be prepared at once and
    // not in the middle, as with the black screen.
    EXPECT_THAT(since(), ElementsAre("PreClose rm_one", "PreOpen rm_two"));
    EXPECT_EQ(scene["rm_two"].alpha, 0);
    pass(.5);
    for (const char* room : {"rm_one", "rm_two"}) {
        // After half of a fade of one second both stand near .5. The tolerance of .06 allows for
        // one step of .05 too many or too few.
        EXPECT_NEAR(scene[room].alpha, .5, .06) << room;
        EXPECT_TRUE(scene.running(scene[room]) && !scene[room].input) << room;
    }
    pass(.6);
    EXPECT_THAT(since(), ElementsAre("Close rm_one", "Open rm_two"));
    EXPECT_TRUE(scene["rm_two"].input && !scene.shown(scene["rm_one"]));

    // A room cannot fade into itself. Although VIA_BLACK_SCREEN is still off, the room is closed
    // completely before it is prepared and opened again.
    level().room.GotoRoom("rm_two");
    pass(1.1);
    EXPECT_THAT(since(), ElementsAre("PreClose rm_two", "Close rm_two", "PreOpen rm_two", "Open rm_two"));
    run();
    EXPECT_EQ(level().room.GetCurrent(), "rm_two");
}

TEST_F(Core, ASecondRoomHalfWayThereTakesOver) {
    since();
    level().room.GotoRoom("rm_two");
    pass(.3);
    level().room.GotoRoom("rm_three");
    pass(1.2);
    // rm_two was given up before the middle, so none of its hooks ran. The second request repeats
    // the PreClose of rm_one, so a room must bear two of them before a single Close.
    EXPECT_THAT(since(),
                ElementsAre("PreClose rm_one", "PreClose rm_one", "Close rm_one", "PreOpen rm_three", "Open rm_three"));
}

TEST_F(Core, ZonesStackOverTheRoomAndGiveItBack) {
    since();
    engine::Scene& scene = level().scene;
    level().subroom.GotoSubRoom("zz_a");
    EXPECT_THAT(since(), ElementsAre("PreOpen zz_a"));
    // The veil takes the presses while the zone grows. It has to be gone again once everything is
    // closed, which the last line of this test checks.
    EXPECT_TRUE(level().interface.get<LockVeil>().shown());
    pass(.55);
    EXPECT_THAT(since(), ElementsAre("Open zz_a"));
    // The room beneath loses both flags: input, so that presses do not go through the zone, and
    // active as well. Both come back when the last zone has closed.
    EXPECT_FALSE(scene["rm_one"].input || scene["rm_one"].active);
    EXPECT_EQ(scene["zz_a"].x, 512);

    // With a frame of its own name the zone shows no grid. The target .to replaces the default
    // place, so x is 666 and not 512, and .button places the closing button relative to the zone.
    level().subroom.GotoSubRoom("zz_b", {.frame = "not_frame",
                                         .from = engine::Point{700, 350},
                                         .to = engine::Point{666, 329},
                                         .button = engine::Point{182, -165}});
    pass(.55);
    EXPECT_EQ(scene["zz_b"].x, 666);
    EXPECT_EQ(scene["pnt_int_frame_subroom_rgt_top_zz_b"].x, 182);
    EXPECT_FALSE(scene["grd_int_frame_subroom_zz_b"].visible);
    EXPECT_GT(scene["zz_b"].z, scene["zz_a"].z);

    since();
    // Zones close from the top down. IsInSubRoom() is false at once, while the Close hooks follow
    // only when the animation of half a second has ended.
    level().subroom.CloseSubRoomAll();
    EXPECT_FALSE(level().subroom.IsInSubRoom());
    EXPECT_THAT(since(), ElementsAre("PreClose zz_b", "PreClose zz_a"));
    pass(.55);
    EXPECT_THAT(since(), ElementsAre("Close zz_b", "Close zz_a"));
    EXPECT_TRUE(scene["rm_one"].input && scene["rm_one"].active);
    EXPECT_FALSE(level().interface.get<LockVeil>().shown() || level().subroom.IsAnim());
}

// The closing zone wants to give input back to the room beneath it just as that room is being
// left. The new room must not get it from there, but only from its own Open.
TEST_F(Core, ClosingAZoneAndLeavingAtOnceGivesInputOnlyToTheNewRoom) {
    level().subroom.GotoSubRoom("zz_a");
    pass(.6);
    level().subroom.CloseSubRoom();
    level().room.GotoRoom("rm_two");
    // Twenty steps of .05 s cover the whole switch. It is checked before each step, since a room
    // that took input for one step only would not be noticed at the end.
    for (int i = 0; i < 20; ++i) {
        EXPECT_FALSE(level().scene.takes_input(level().scene["rm_two"]) && level().room.switching())
            << "before it has opened";
        engine->step(.05);
    }
    pass(.3);
    EXPECT_TRUE(level().scene["rm_two"].input);
    EXPECT_THAT(level().subroom.GetListSubRoom(), IsEmpty());
}

TEST_F(Core, AZoneFrameFitsTheZoneAndItsButtonLeadsBack) {
    level().subroom.GotoSubRoom("zz_a");
    pass(.6);
    const engine::Object& grid = level().scene["grd_int_frame_subroom_zz_a"];
    // The frame is 80 wider and 70 higher than the zone: 600 + 80 = 680 and 400 + 70 = 470. The
    // button sits on its upper right corner, half of each away from the centre at (512, 360), so
    // at (852, 125).
    EXPECT_EQ(grid.width, 680);
    EXPECT_EQ(grid.height, 470);
    const engine::Point corner = level().scene.world(level().scene["pnt_int_frame_subroom_rgt_top_zz_a"])({});
    EXPECT_EQ(corner.x, 512 + 340);
    EXPECT_EQ(corner.y, 360 - 235);
    // The frame reaches from x 172 to 852, so (60, 600) lies to the left of it. Both presses have
    // to close the zone, which is then opened again for the next round.
    for (const engine::Point outside : {corner, engine::Point{60, 600}}) {  // the button, and beside the frame
        engine->pointer.press(outside);
        engine->pointer.release(outside);
        pass(.6);
        EXPECT_FALSE(level().subroom.IsInSubRoom());
        level().subroom.GotoSubRoom("zz_a");
        pass(.6);
    }
    // While closing is blocked, a press on the very same corner leaves the zone open.
    level().interface.get<ZoneFrame>().BlockClose(true);
    engine->pointer.press(corner);
    pass(.1);
    EXPECT_TRUE(level().subroom.IsInSubRoom());
}

TEST_F(Core, OnlyTheZoneThatAPressWouldCloseShowsASeal) {
    engine::Scene& scene = level().scene;
    // find() is used for the seal because it may be missing and then gives null. A visible seal is
    // not enough; the button beneath it has to take input too.
    const auto sealed = [&](const std::string& zone) {
        const engine::Object* seal = scene.find("pnt_int_frame_subroom_rgt_top_" + zone);
        return seal && seal->alpha == 1 && scene.takes_input(scene["obj_int_frame_subroom_button_" + zone]);
    };
    for (const char* zone : {"zz_a", "zz_b"}) level().subroom.GotoSubRoom(zone), pass(.6);
    EXPECT_TRUE(!sealed("zz_a") && sealed("zz_b"));
    EXPECT_EQ(scene["pnt_int_frame_subroom_rgt_top_zz_a"].alpha, 0);
    level().subroom.CloseSubRoom();
    // Closing the upper zone makes the lower one the next to close, so the seal has to move down
    // to it.
    pass(1);
    EXPECT_TRUE(sealed("zz_a") && !sealed("zz_b"));
}

TEST_F(Core, TheMenuRecordsNoRoomAndComesBackWhereOneLeftIt) {
    app->levels["menu"] = [](Level& level, const std::string& origin) {
        for (const char* room : {"rm_intro", "rm_menu", "rm_extra"})
            level.add(room, std::make_unique<TracedRoom>(room));
        // The origin picks the first room: rm_intro for an empty one, rm_menu for "game" and
        // rm_extra for "extra".
        level.MenuLoad(origin);
    };
    level().room.GotoRoom("rm_two");
    pass(1.1);
    for (const auto& [origin, room] : {std::pair{"", "rm_intro"}, {"game", "rm_menu"}, {"extra", "rm_extra"}}) {
        app->LevelSwitch("menu", origin);
        pass(1);
        EXPECT_EQ(level().room.GetCurrent(), room);
        // The menu names no current room of its own, so the rm_two recorded in the play is not
        // overwritten and Start() can return there.
        EXPECT_EQ(level().room.GetCurrentRoom(), "");
    }
    app->Start("test");
    pass(1);
    EXPECT_EQ(level().room.GetCurrent(), "rm_two");
}

TEST_F(Core, WhatIsDoneOrStartedIsReplayedInTheOrderOfTheWalkthrough) {
    // Recorded in the reverse order on purpose, and one only started. The replay goes by the table
    // walk, so get_one still comes first.
    level().progress.SetEventStart("get_two");
    level().progress.SetEventDone("get_one");
    app->save();
    since();
    run();
    // Only the instant handlers run, and they do so before rm_one is prepared, so the room opens
    // in the state that the events left. Those for rm_two are not run in rm_one.
    EXPECT_THAT(since(), ElementsAre("get_one in instant", "get_two in instant", "PreOpen rm_one", "Open rm_one"));
    EXPECT_FALSE(level().progress.IsEventDone("get_three"));
}

TEST_F(Core, ADeveloperKeyStartsItsLevelBeforeItsEvent) {
    // The entry names a level, an event and a room. The game is put just before the event:
    // get_one, which precedes it in walk, counts as done, get_two and get_three do not.
    app->developer_keys["F1"] = {"test", "get_two", "rm_three"};
    engine->messages.send(engine::DeveloperKey{112});
    pass(.7);
    EXPECT_EQ(level().room.GetCurrent(), "rm_one") << "players have no such keys";
    engine->settings.developer = true;
    engine->messages.send(engine::DeveloperKey{117});
    engine->messages.send(engine::DeveloperKey{112});
    pass(.7);
    EXPECT_EQ(level().room.GetCurrent(), "rm_three");
    EXPECT_TRUE(level().progress.IsEventDone("get_one"));
    EXPECT_FALSE(level().progress.IsEventDone("get_two") || level().progress.IsEventDone("get_three"));
}

// gamewin survives a reset because it says something about the player and not about the current
// run. The chapter returns to the first, and even inventory_autohide, which lies outside the
// progress, goes back.
TEST_F(Core, ANewPartOfTheStoryKeepsWhatWasWon) {
    ProgressStore& progress = level().progress;
    progress.SetEventDone("get_one");
    progress.common().gamewin = progress.common().gamestart = true;
    progress.common().currentroom = "rm_two";
    app->record.inventory_autohide = true;
    app->ProgressReset("std");
    EXPECT_TRUE(progress.common().gamewin);
    EXPECT_FALSE(progress.common().gamestart || progress.IsEventDone("get_one") || app->record.inventory_autohide);
    EXPECT_EQ(progress.common().currentroom, "");
    EXPECT_EQ(progress.common().chapter, "level1");
    EXPECT_EQ(ProfileNameTrim("  Ann Lee  "), "Ann Lee");
    EXPECT_EQ(ProfileNameTrim("   "), "");
}

TEST_F(Core, APlayerWhoIsChosenAgainFindsHisOwnState) {
    level().progress.SetEventDone("get_one");
    // Saved before the change of player, so that there is a record to come back to. The new player
    // Ann must start without the events of the other.
    app->save();
    ASSERT_TRUE(app->profiles.add("Ann"));
    ASSERT_TRUE(app->ProfileSet("Ann", true));
    EXPECT_FALSE(level().progress.IsEventDone("get_one"));
    ASSERT_TRUE(app->ProfileSet("Player"));
    EXPECT_TRUE(level().progress.IsEventDone("get_one"));
}

TEST_F(Core, ASaveThatStandsInAForeignChapterIsDamaged) {
    // An unknown chapter is accepted, as it may come from a later version, but levelext does not
    // belong to the progress "std". It stands last so that the save before it, with a_later_one,
    // is a sound one to fall back on.
    for (const auto& [chapter, sound] : {std::pair{"level3", true}, {"a_later_one", true}, {"levelext", false}}) {
        app->record.progress["std"].common.chapter = chapter;
        app->save();
        app->profiles.finish();  // or two saves in a row leave only the last one on disk
        app->load();             // what is damaged gives way to the save before it
        // Compares two truths: the chapter is still there after loading exactly when it was
        // expected to be sound.
        EXPECT_EQ(app->record.progress["std"].common.chapter == chapter, sound) << chapter;
    }
}

TEST_F(Core, ADiskThatWasFullAtTheStartLosesNothingOnceThereIsRoom) {
    app.reset();
    std::filesystem::remove_all(folder);
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    // Writing beyond the limit raises SIGXFSZ, which would end the process by default. Ignored, it
    // lets the write fail with an error, much as on a full disk.
    const auto signal = std::signal(SIGXFSZ, SIG_IGN);
    // Only the soft limit is lowered. The hard one stays, since a process without privileges could
    // not raise it again. No ASSERT may stand before the limit is restored, or the later tests
    // would run without a disk.
    const rlimit full{0, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    run();
    pass(2);
    EXPECT_TRUE(level().interface.get<TroubleBox>().shown()) << "the player is told";
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, signal);
    std::cerr.clear();  // where it goes to a file, it was told of the trouble in vain

    level().progress.SetEventDone("get_one");
    app->save();
    run();
    EXPECT_TRUE(level().progress.IsEventDone("get_one"));
}

// ---- captions, items and the bar

TEST_F(Core, OfSeveralCaptionsOnlyTheLastTakesTheOldOnesPlace) {
    const Reports expected;
    CaptionBar& bar = level().interface.get<CaptionBar>();
    engine::Scene& scene = level().scene;
    bar.Show("first");
    pass(.6);
    // Both come while "first" is still shown. The second is replaced before it gets its turn, and
    // only the text of 250 letters follows.
    bar.Show("second"), bar.Show(std::string(250, 'x'));
    pass(1.2);
    EXPECT_EQ(scene["txt_int_blackbartext"].text, std::string(250, 'x'));
    EXPECT_EQ(scene["anm_int_blackbartext"].y, 354) << "longer texts pull more of the bar in";
    // Hiding in the same moment also cancels the caption that waits, so the bar ends empty.
    bar.Show("never"), bar.Hide();
    pass(1.2);
    EXPECT_EQ(scene["int_blackbartext_impl"].alpha, 0);
    EXPECT_EQ(bar.shown(), "");
}

TEST_F(Core, RemarksComeInTurnOrAtRandomAndNotAtAllWhereTheyAreOff) {
    const Reports expected;
    std::vector<std::string> shown;
    const auto say = [&](bool random) {
        level().captions.ShowBbt("T", 3, random);
        pass(1.2);
        shown.push_back(level().interface.get<CaptionBar>().shown());
    };
    for (int i = 0; i < 4; ++i) say(false);
    EXPECT_THAT(shown, ElementsAre("T_1", "T_2", "T_3", "T_1"));
    for (int i = 0; i < 12; ++i) say(true);
    // The first four came in turn, so index 4 is the first random one. Comparison begins at 5,
    // where both neighbours are random and must differ.
    for (std::size_t i = 5; i < shown.size(); ++i) EXPECT_NE(shown[i], shown[i - 1]);
    level().progress.current = "ext";
    level().captions.ShowBbt("U");
    // In the part "ext" the text name gets the ending _ce. In Hardcore the next remark is not
    // shown at all, so the bar still holds this one.
    EXPECT_EQ(level().interface.get<CaptionBar>().shown(), "U_ce");
    app->record.gamemode = Hardcore;
    level().captions.ShowBbt("V");
    EXPECT_EQ(level().interface.get<CaptionBar>().shown(), "U_ce");
}

TEST_F(Core, AmbienceGoesOnWithoutABreakAndARoomsOwnTrackHoldsTheRotationBack) {
    Audio& audio = level().audio;
    const auto plays = [&](const char* path) { return engine->sounds.playing(path); };
    audio.EnvPlay({"wind", "clock"});
    // The new list replaces the old: wind stops, rain starts, and clock, which is in both, plays
    // on.
    audio.EnvPlay({"clock", "rain"});
    EXPECT_THAT(audio.GetAudio(Audio::Env), ElementsAre("clock", "rain"));
    EXPECT_TRUE(plays("clock") && plays("rain") && !plays("wind"));

    // The track is given a length of 2 s. It still plays at 1.9 and has made way for the rotation
    // at 2.1.
    audio.PlayMusEnv("given", false, 2);
    pass(1.9);
    EXPECT_TRUE(plays("given"));
    pass(.2);
    EXPECT_FALSE(plays("given"));
    EXPECT_EQ(audio.GetAudio(Audio::MusEnv).size(), 1u) << "the rotation has taken over";
    audio.PlayAudio(Audio::Mus, "puzzle", true);
    // Music on the Mus channel holds back what is asked for here. The request is not lost; it
    // starts once puzzle has been stopped.
    audio.PlayMusEnv("later");
    pass(3);
    EXPECT_TRUE(plays("puzzle") && !plays("later"));
    audio.StopAudio(Audio::Mus, "puzzle");
    pass(1.1);
    EXPECT_TRUE(plays("later"));
}

TEST_F(Core, TheLockIsAPlainSwitch) {
    // Locks are not counted: two calls with true are undone by a single false.
    level().items.Lock(true), level().items.Lock(true), level().items.Lock(false);
    EXPECT_FALSE(level().interface.get<LockVeil>().shown());
}

TEST_F(Core, PicksFlyIntoTheirSlotAndOneNameHasOne) {
    Inventory& bar = level().interface.get<Inventory>();
    thing("spr_x_part1", 300, 300), thing("spr_x_part2", 400, 300);
    int landed = 0;
    // Different amounts show which callback ran. The second call replaces the first callback for
    // both flights, so two landings give 1 + 1 = 2 and not 101.
    bar.InventoryItemAdd("inv_part", "spr_x_part1", "one", [&] { landed += 100; });
    bar.InventoryItemAdd("inv_part", "spr_x_part2", "two", [&] { ++landed; });
    EXPECT_TRUE(level().scene.find("fly_int_inventory_part_1") && level().scene.find("fly_int_inventory_part_2"));
    EXPECT_EQ(level().scene["sub_int_inventory_part"].scale_x, 0) << "unseen until it lands";
    EXPECT_EQ(bar.flights(), 2);
    pass(1.5);
    EXPECT_EQ(landed, 2) << "the latest end runs at each landing";
    EXPECT_EQ(bar.flights(), 0);
    EXPECT_EQ(bar.count("inv_part"), 2);
    EXPECT_EQ(level().scene["sub_int_inventory_part"].scale_x, 1);
    EXPECT_FALSE(level().scene.find("spr_x_part1") || level().scene.find("fly_int_inventory_part_1"));
    // One call takes the name away together with both pieces counted under it.
    bar.InventoryItemRemove("inv_part");
    EXPECT_FALSE(bar.has("inv_part"));
    EXPECT_EQ(level().scene["inv_part"].parent->name, "int_inventory_items_hub") << "it can be given again";
}

TEST_F(Core, TheWindowOfSlotsStaysFullAndPages) {
    Inventory& bar = level().interface.get<Inventory>();
    const auto x = [&](int i) { return level().scene["hub_int_inventory_i" + std::to_string(i)].x; };
    const auto able = [&] {
        return std::pair(level().scene["obj_int_inventory_btn_left"].input,
                         level().scene["obj_int_inventory_btn_right"].input);
    };
    for (int i = 0; i < 8; ++i) bar.InventoryItemAdd("inv_i" + std::to_string(i));
    pass(.5);
    // Slots are 85 apart and seven are visible. With eight items the window ends at the last one,
    // so item 0 stands one slot left of it, at -85, and item 7 in the seventh slot, at 85 * 6 =
    // 510.
    EXPECT_EQ(x(0), -85);
    EXPECT_EQ(x(7), 85 * 6);
    EXPECT_EQ(able(), std::pair(true, false));
    bar.InventoryShowObject("inv_i0");
    pass(.5);
    EXPECT_EQ(x(0), 0);
    EXPECT_EQ(able(), std::pair(false, true));
    // Seven items are left, which just fill the window. Item 7 moves up into the gap at 510, and
    // neither arrow has anything to page to.
    bar.InventoryItemRemove("inv_i3");
    pass(.5);
    EXPECT_EQ(x(7), 85 * 6);
    EXPECT_EQ(able(), std::pair(false, false));
}

TEST_F(Core, ABarThatHidesItselfOpensForAReasonAndClosesWithoutOne) {
    Inventory& bar = level().interface.get<Inventory>();
    EXPECT_TRUE(bar.open()) << "a new player's bar stands open";
    bar.InventoryAutoHideSet(true);
    bar.InventoryClose();
    pass(.2);
    EXPECT_FALSE(bar.open());
    bar.InventoryOpen();
    pass(.5);
    EXPECT_EQ(level().scene["int_inventory_impl"].y, 708);
    // With the half second above this makes 9.5 s since the request, still open. Two more make
    // 11.5, past the ten seconds.
    pass(9);
    EXPECT_TRUE(bar.open());
    pass(2);
    EXPECT_FALSE(bar.open()) << "ten seconds after it had opened";
    bar.InventoryOpen();
    pass(.5);
    bar.InventoryOpen();  // a second request asks it to close
    pass(.3);
    EXPECT_FALSE(bar.open());
    thing("spr_x_late", 300, 300);
    // The flight opens the bar by itself. Once the item has landed that reason is gone, and the
    // bar closes without waiting out ten seconds.
    bar.InventoryItemAdd("inv_late", "spr_x_late");
    pass(.8);
    EXPECT_TRUE(bar.open()) << "while something flies in";
    pass(1);
    EXPECT_FALSE(bar.open());
}

TEST_F(Core, AnItemThatNobodyTakesFliesHomeAndOneThatIsUsedIsGone) {
    Inventory& bar = level().interface.get<Inventory>();
    bar.InventoryItemAdd("inv_key");
    pass(.5);
    std::string dropped;
    on_drop([&] { dropped = "inv_key"; });
    // Asks for the place of the item anew each time, since it may have moved. The pointer first
    // leaves the slot by 50 and then goes to the goal, as a hand would.
    const auto drag = [&] {
        const engine::Point home = level().scene.world(level().scene["inv_key"])({});
        engine->pointer.press(home);
        engine->pointer.move({home.x, home.y - 50});
        engine->pointer.move({300, 300});
        pass(.3);
        EXPECT_EQ(bar.dragging(), "inv_key");
        EXPECT_EQ(engine->pointer.cursor, CURSOR_NULL);
        EXPECT_NEAR(level().scene.world(level().scene["inv_key"])({}).x, 300, 1);
        engine->pointer.release({300, 300});
        pass(.05);
    };
    drag();
    EXPECT_EQ(std::exchange(dropped, ""), "inv_key");
    // The entry answered true, but the item is still in the inventory, so it flies home. In the
    // second round the callback removes it, and then there is no flight.
    EXPECT_EQ(bar.flights(), 1);
    pass(.6);
    EXPECT_EQ(bar.flights(), 0);
    EXPECT_NEAR(level().scene["itm_int_inventory_key"].scale_x, .79, .001);
    on_drop([&] { bar.InventoryItemRemove("inv_key"); });
    drag();
    EXPECT_FALSE(bar.has("inv_key"));
    EXPECT_EQ(bar.flights(), 0);
    EXPECT_EQ(engine->pointer.cursor, CURSOR_DEFAULT);
}

TEST_F(Core, AQuickHandDropsWhereItPointsAndTheHiddenCursorStaysHidden) {
    Inventory& bar = level().interface.get<Inventory>();
    bar.InventoryItemAdd("inv_key");
    thing("obj_door", 300, 300)[engine::Pointing::Enter] = [&] { engine->pointer.cursor = CURSOR_LOUPE; };
    // A time of 0 makes no step between the press and the release. The cursor has not been hidden
    // yet by then, but the drop must still count at (300, 300).
    for (const double time : {0., .05, .3}) {
        // Gives the item time to land, at first from being added and then from the flight home of
        // the round before, since the callback does not remove it.
        pass(1);
        bool taken = false;
        on_drop([&] { taken = level().items.ApplyObj("inv_key", "obj_door"); });
        const engine::Point home = level().scene.world(level().scene["inv_key"])({});
        engine->pointer.press(home);
        engine->pointer.move({300, 300});
        pass(time);
        // The door sets its loupe when the pointer enters it. While an item is dragged this must
        // not bring the hidden cursor back.
        EXPECT_EQ(engine->pointer.cursor, time > 0 ? CURSOR_NULL : CURSOR_DEFAULT);
        engine->pointer.release({300, 300});
        pass(.05);
        EXPECT_TRUE(taken) << "after " << time << " s";
    }
}

TEST_F(Core, AFilmThatFollowsAnotherIsSeen) {
    for (const char* name : {"vid_first", "vid_second"})
        level().scene.create(engine::Kind::Video, name, "room_hub").seconds = 3;
    Talks& talks = level().service<Talks>();
    // The second film is started from the end of the first. Whatever the first still does to close
    // the dialog must not hide the second: after 5 s it has played for about two of its three.
    talks.PlayDialogVideo({"vid_first", [&](bool) { talks.PlayDialogVideo({"vid_second"}); }});
    pass(5);
    EXPECT_EQ(level().interface.get<VideoDialog>().GetDialogVideoActive(), "vid_second");
    EXPECT_TRUE(level().scene["int_dialog_video"].visible);
    EXPECT_EQ(level().scene["int_dialog_video"].alpha, 1);
}

TEST_F(Core, ADropIsTestedInTheOpenZoneAndNotWhileItFlies) {
    thing("spr_item", 512, 360, "int_top");
    // The zone stands at (512, 360), so its own (0, 0) is the same spot on screen as the thing in
    // the room. Only the state of the zone decides which of the two is hit.
    thing("obj_in_room", 512, 360), thing("obj_in_zone", 0, 0, "zz_a");
    const Items& items = level().items;
    EXPECT_TRUE(items.ApplyObj("spr_item", "obj_in_room"));
    EXPECT_FALSE(items.ApplyObj("spr_item", "obj_in_zone"));
    level().subroom.GotoSubRoom("zz_a");
    // Half way through the opening the zone is not a target yet. Once it is open the answers are
    // swapped, and the room beneath can no longer be hit.
    pass(.3);
    EXPECT_FALSE(items.ApplyObj("spr_item", "obj_in_zone"));
    pass(.3);
    EXPECT_TRUE(items.ApplyObj("spr_item", "obj_in_zone"));
    EXPECT_FALSE(items.ApplyObj("spr_item", "obj_in_room"));
}

TEST_F(Core, ThingsAppearInTheirPlaceAndNeverTwiceTheSameRemark) {
    engine::Object& thing_ = thing("spr_new", 200, 300);
    // The flight starts above the goal and larger: y is 150 at once and the scale 1.25. It ends at
    // the 300 that the thing was given, and the callback runs only then.
    level().items.ItemFly("spr_new", [] { trace.push_back("there"); }, {.flies = true, .angle = 0});
    EXPECT_EQ(thing_.y, 150);
    EXPECT_EQ(thing_.scale_x, 1.25f);
    since();
    pass(1.1);
    EXPECT_THAT(since(), ElementsAre("there"));
    EXPECT_EQ(thing_.y, 300);
    // Zero stands for no remark yet, so the first one must get another number too. After that each
    // has to differ from the one just before it.
    int before = 0;
    for (int i = 0; i < 20; ++i) {
        level().items.WrongApply();
        EXPECT_NE(app->record.wrongapply["bbt_wrongapply"], before);
        before = app->record.wrongapply["bbt_wrongapply"];
    }
    // The uses are tried in turn until one answers true. The first refuses, the second takes the
    // item, and the third must not run.
    std::vector<std::function<bool()>> uses{[] { return false; },
                                            [] {
                                                trace.push_back("takes it");
                                                return true;
                                            },
                                            [] {
                                                trace.push_back("too late");
                                                return true;
                                            }};
    level().items.UseItem(uses);
    EXPECT_THAT(since(), ElementsAre("takes it"));
}
