/*
 * Runs an engine by hand, mostly in steps of a hundredth of a second, and checks its tree,
 * motions, pointer, flights, sounds, levels, messages and texts. Things made by thing() write
 * their pointer events into a log, and note() adds the ends of tweens, clips and timers to it, so
 * the order of the log is the order of events. Pointer input and ends wait for the next step, so a
 * test first sets things up, then calls pass() or step(), and then reads the log. Tests that
 * provoke reports hold a Reports object to take them in.
 */
#include "engine/engine.hpp"
#include "engine/report.hpp"
#include "tests/support/reports.hpp"

#include <gmock/gmock.h>

#include <fstream>
#include <thread>

using namespace engine;
using testing::ElementsAre;
using testing::FloatNear;
using testing::HasSubstr;

namespace {

// A new engine and an empty log for each test. The two references only shorten the way to parts of
// that engine, so they have to come after it.
struct Stage : testing::Test {
    Engine engine{1};
    Scene& scene = engine.scene;
    Motion& motion = engine.motion;
    std::vector<std::string> log;

    // Makes a square sprite with x and y as its middle. Six events are logged, but Drag gets no
    // handler, and the dragging test relies on that: a thing without one is moved by the engine.
    Object& thing(const std::string& name, float x = 0, float y = 0, float size = 100,
                  std::string_view parent = "level") {
        Object& object = scene.create(Kind::Sprite, name, parent);
        object.x = x, object.y = y;
        object.width = object.height = size;
        // The text is put together now and kept in the handler, so it holds the name that the
        // object has at its making, even in a clone.
        for (auto [what, word] : {std::pair{Pointing::Enter, "enter "},
                                  {Pointing::Press, "press "},
                                  {Pointing::DragStart, "start "},
                                  {Pointing::Drop, "drop "},
                                  {Pointing::Release, "release "},
                                  {Pointing::Leave, "leave "}})
            object[what] = [this, text = word + name] { log.push_back(text); };
        return object;
    }
    std::function<void()> note(const std::string& text) {
        return [this, text] { log.push_back(text); };
    }
    void pass(double seconds) {
        // Taking away .01 again and again leaves a tiny rest through rounding. The limit keeps
        // that rest from costing one step too many.
        for (; seconds > 1e-9; seconds -= .01) engine.step(.01);
    }
};

}  // namespace

// ---- the tree

TEST_F(Stage, ActingOnMissingObjectsDoesNothing) {
    const Reports expected;
    // Asking for a missing name yields an object that can be written to. The write must not last:
    // the next look at the same name finds alpha at 1 again.
    scene["nobody"].alpha = 0;
    scene.erase("nobody");
    scene.attach("nobody", "level");
    motion.stop("nobody");
    EXPECT_EQ(scene["nobody"].alpha, 1);
    EXPECT_EQ(scene.find("nobody"), nullptr);
}

TEST_F(Stage, AttachingKeepsLocalValuesAndComesToLieAboveEqualZ) {
    Object &a = thing("a"), &b = thing("b"), &low = thing("low");
    scene.set_z(low, -1);
    EXPECT_THAT(scene.level().children, ElementsAre(&low, &a, &b));
    a.x = 7;
    // Attached anew to the same parent, it goes behind its equals in the list and so lies above b.
    // The object with z -1 stays first.
    scene.attach(a, scene.level());
    EXPECT_THAT(scene.level().children, ElementsAre(&low, &b, &a));
    EXPECT_EQ(a.x, 7);
    // A parent below its own child would close a ring in the tree, so the call must leave
    // everything as it was.
    scene.attach(scene.level(), a);  // never below itself
    EXPECT_EQ(scene.level().parent, &scene.root());
}

TEST_F(Stage, AClonedSubtreeHasTheSuffixOnEveryNameAndItsHandlers) {
    thing("a"), thing("child", 0, 0, 10, "a");
    scene.clone(scene["a"], scene.level(), "_2");
    ASSERT_TRUE(scene.find("child_2"));
    EXPECT_EQ(scene["child_2"].parent->name, "a_2");
    scene["child_2"][Pointing::Press]();
    // The log says child and not child_2, because the handler was copied along with the text made
    // for the first one.
    EXPECT_THAT(log, ElementsAre("press child"));
}

TEST_F(Stage, PlacesAreSaidInTheSpaceOfOthersWithTurnsScalesAndPivot) {
    Object &plate = thing("plate", 100, 50), &cup = thing("cup", 10, 0, 10, "plate");
    plate.angle = 1.5707963f;  // counter-clockwise: what lay to the right lies above
    plate.scale_x = plate.scale_y = 2;
    // The cup lies 10 to the right on the plate. Doubled that is 20, and the quarter turn points
    // it upward, where y is smaller: 50 - 20 = 30, with x at the plate's 100.
    const Point at = scene.position_in(cup, scene.level());
    EXPECT_THAT(at.x, FloatNear(100, .01f));
    EXPECT_THAT(at.y, FloatNear(30, .01f));
    // Unlike attach, this keeps the place where the thing is seen and changes its own values to
    // fit the new parent.
    scene.move_into(cup, scene.level());
    EXPECT_THAT(cup.y, FloatNear(30, .01f));

    Object& room = thing("room");
    room.pivot = {512, 384};
    room.scale_x = room.scale_y = 1.4f;
    // Scaling happens around the pivot, so the pivot itself is the one point that does not move.
    EXPECT_THAT(scene.world(room)({512, 384}).x, FloatNear(512, .01f));
}

// ---- tweens, clips, timers

TEST_F(Stage, TweensFollowTheirKeysAndTheirCurves) {
    // From the second round on, "a" is made while it is still there, which is reported.
    const Reports expected;
    struct Case {
        int curve;
        // The value at half of the first second. The slow start follows the square, .5 * .5 * 100
        // = 25, and the slow end mirrors it at 75.
        float half;
    } cases[] = {{Linear, 50}, {SlowStart, 25}, {SlowEnd, 75}, {SlowBoth, 50}};
    for (const Case& c : cases) {
        Object& a = thing("a");
        // A key is a time, a curve toward the next key, and a value. The last two share their
        // time, so the value jumps from 100 to 40 without passing anything between.
        motion.tween("a", X, {{0, 0, 0}, {1, c.curve, 100}, {2, 0, 100}, {2, 0, 40}});
        pass(.5);
        EXPECT_THAT(a.x, FloatNear(c.half, .5f)) << c.curve;
        pass(2);
        EXPECT_EQ(a.x, 40) << "the last of two keys at one time is where it ends";
    }
}

TEST_F(Stage, ANewTweenOnAPropertyReplacesTheOldOneWithoutItsEnd) {
    Object& a = thing("a");
    motion.tween("a", Position, {{0, 0, 0, 0}, {.1f, 0, 9, 9}}, {.end = note("old")});
    motion.tween("a", Alpha, {{0, 0, 1}, {.1f, 0, 0}}, {.end = note("other")});
    // Position covers x as well, so this takes the place of the first tween, whose end is dropped.
    // The one on Alpha touches another property and goes on.
    motion.tween("a", X, {{0, 0, 5}, {.1f, 0, 6}}, {.end = note("new")});
    pass(.2);
    EXPECT_THAT(log, ElementsAre("other", "new"));
    EXPECT_EQ(a.x, 6);
}

// Whoever waits for an end would wait for ever if it failed to come. So it comes with the next
// step, even with one key only or with nothing to move.
TEST_F(Stage, AnEndComesEvenWithoutLengthOrObject) {
    const Reports expected;
    thing("a");
    motion.tween("a", Alpha, {{0, 0, .5f}}, {.end = note("zero")});
    motion.tween("nobody", Alpha, {{0, 0, 0}, {9, 0, 1}}, {.end = note("missing tween")});
    motion.play("nobody", "wave", note("missing clip"));
    EXPECT_THAT(log, ElementsAre()) << "never from within the call";
    pass(.02);
    EXPECT_THAT(log, ElementsAre("zero", "missing tween", "missing clip"));
}

TEST_F(Stage, EndsOfOneFrameRunInTheOrderOfTheirStartsBeforeTheInput) {
    Object& a = thing("a", 50, 50);
    a.seconds = .1f;
    motion.after(.1, note("wait"));
    motion.play("a", "wave", note("clip"));
    motion.tween("a", Alpha, {{0, 0, 1}, {.1f, 0, 0}}, {.end = note("tween")});
    engine.pointer.press({50, 50});
    // One step of .2 passes all three ends at .1 together. They must follow the order of the calls
    // above, whatever their sort, and the press made before the step comes after them.
    engine.step(.2);
    EXPECT_THAT(log, ElementsAre("wait", "clip", "tween", "enter a", "press a"));
}

TEST_F(Stage, RelativeLoopingAndStoppedTweens) {
    Object &a = thing("a", 10), &b = thing("b");
    // Relative values are added to where the thing stood at the start: 10 + 2 = 12 at .1, and 10
    // again at the end.
    motion.tween("a", Position, {{0, 0, 0, 0}, {.1f, 0, 2, -4}, {.2f, 0, 0, 0}}, {.relative = true});
    motion.tween("b", Angle, {{0, 0, 0}, {1, 0, 6}}, {.loop = true});
    pass(.1);
    EXPECT_THAT(a.x, FloatNear(12, .01f));
    pass(2.4);
    EXPECT_THAT(a.x, FloatNear(10, .01f));
    // After 2.5 seconds the loop is half way through its third round, and half of 6 is 3.
    EXPECT_THAT(b.angle, FloatNear(3, .1f));
    motion.stop_tweens("b");
    const float stood = b.angle;
    pass(.3);
    EXPECT_EQ(b.angle, stood);
}

TEST_F(Stage, WhatIsNotActiveStandsStillButItsTweensRunOn) {
    Object &room = thing("room"), &clip = thing("clip", 0, 0, 10, "room");
    scene.create(Kind::Timer, "timer", "room");
    // Switched off on the parent, which must hold the clip and the timer below it too. Neither
    // loses time: both run their full length once the room is active again.
    room.active = false;
    motion.play("clip", "wave", note("clip"));
    motion.timer("timer", .1, note("timer"));
    motion.tween("clip", X, {{0, 0, 0}, {.1f, 0, 5}}, {.end = note("tween")});
    pass(1);
    EXPECT_THAT(log, ElementsAre("tween"));
    room.active = true;
    pass(1.1);
    EXPECT_THAT(log, ElementsAre("tween", "timer", "clip"));
    EXPECT_EQ(clip.frame, clip.frames - 1);

    // Here active stays true, so it is being outside the tree that holds the clip.
    scene.detach(room);  // neither does what is parked
    motion.play("clip", "wave", note("parked"));
    pass(2);
    EXPECT_EQ(log.size(), 3u);
}

TEST_F(Stage, PausingTheLevelHoldsItsTweensButNotTheHud) {
    // It hangs at the root beside the level, not below it, which is why the pause passes it by.
    Object &a = thing("a"), &hud = thing("hud", 0, 0, 10, "root");
    for (const char* name : {"a", "hud"}) motion.tween(name, X, {{0, 0, 0}, {1, 0, 10}});
    motion.pause_level(true);
    pass(2);
    EXPECT_EQ(a.x, 0);
    EXPECT_EQ(hud.x, 10);
}

TEST_F(Stage, ATimerStartedFromItsOwnEndLosesNoTime) {
    int beats = 0;
    scene.create(Kind::Timer, "pulse", "level");
    std::function<void()> beat = [&] { ++beats, motion.timer("pulse", .01, beat); };
    motion.timer("pulse", .01, beat);
    // A step of about .017 is longer than a beat of .01. If each new start counted from the step,
    // there would be one beat a step, 60 in all. Carrying the excess over gives the 100 that fit
    // into a second.
    for (int i = 0; i < 60; ++i) engine.step(1 / 60.);
    EXPECT_NEAR(beats, 100, 1);
}

TEST_F(Stage, ErasingDropsTheEndUnlessSomebodyMustHearOfIt) {
    for (const char* name : {"a", "b", "c"}) thing(name);
    motion.play("a", "wave", note("a"));
    // With true as the last value, the end is owed even if the object is erased, as with
    // end_if_erased for the tween. Without it the end goes with the object, as for "a".
    motion.play("b", "wave", note("b"), true);
    motion.tween("c", Alpha, {{0, 0, 1}, {1, 0, 0}}, {.end = note("c"), .end_if_erased = true});
    scene.erase("a"), scene.erase("b"), scene.erase("c");
    pass(.05);
    EXPECT_THAT(log, ElementsAre("b", "c"));
}

TEST_F(Stage, WhatIsDueAtOnceComesWhileTheLevelIsPaused) {
    const Reports expected;
    motion.pause_level(true);
    motion.after(.1, note("later"));
    // A tween without its object has nothing to wait for, so its end comes with the next step in
    // spite of the pause, while the wait of .1 is held.
    motion.tween("nobody", Alpha, {{0, 0, 0}, {1, 0, 1}}, {.end = note("nobody")});
    pass(1);
    EXPECT_THAT(log, ElementsAre("nobody"));
}

TEST_F(Stage, ARunningClipGoesOnFromTheFrameThatIsShown) {
    Object& wheel = thing("wheel");
    motion.loop("wheel");
    pass(.5);
    // Sets the clip's own time back and not only the picture. Otherwise the next step would jump
    // to where the clip was before.
    motion.show_frame(wheel, 0);
    pass(.05);
    EXPECT_LT(wheel.frame, 10);
    // A number past the end means the last frame, and a looping clip then stays there. One played
    // once, as below, has thereby reached its end and says so.
    motion.show_frame(wheel, 99999);
    pass(.5);
    EXPECT_EQ(wheel.frame, wheel.frames - 1) << "at rest";
    motion.play("wheel", "", note("ended"));
    motion.show_frame(wheel, 99999);
    pass(.05);
    EXPECT_THAT(log, ElementsAre("ended"));
}

TEST_F(Stage, AClipThatTheStoryWaitsForRunsOnWhereItIsParked) {
    Object& place = thing("place");
    thing("wheel", 0, 0, 100, "place"), thing("lever", 0, 0, 100, "place");
    motion.play("wheel", "turn", note("wheel"));
    // The true marks a clip whose end must come. It runs on only once its place is both inactive
    // and unseen. The wheel, played without it, stays still throughout.
    motion.play("lever", "pull", note("lever"), true);
    place.active = false;
    pass(3);
    EXPECT_THAT(log, ElementsAre()) << "still in sight, so it stands still";
    place.visible = false;
    pass(3);
    EXPECT_THAT(log, ElementsAre("lever"));
}

TEST_F(Stage, AnObjectMayEraseItselfAndBeMadeAnewInItsOwnEnd) {
    thing("stone");
    motion.tween("stone", X, {{0, 0, 0}, {.1f, 0, 5}},
                 {.end = [&] { scene.erase("stone"), thing("stone"), log.push_back("again"); }});
    pass(.2);
    EXPECT_THAT(log, ElementsAre("again"));
    EXPECT_EQ(scene["stone"].x, 0);
}

TEST_F(Stage, AStoppedVideoNeverReportsItsEndAndFramesPastTheEndShowTheLast) {
    Object& film = thing("film");
    motion.play("film", "", note("end"));
    pass(.5);
    // The stop takes the end along, so it does not come even after the time at which the film
    // would have run out.
    motion.stop("film");
    pass(2);
    EXPECT_THAT(log, ElementsAre());
    motion.show_frame(film, 99999);
    EXPECT_EQ(film.frame, film.frames - 1);
}

// ---- the pointer

TEST_F(Stage, TheTopmostThingThatTakesInputHasThePressForItself) {
    thing("below", 50, 50), thing("above", 50, 50);
    // Presses and lets go within one step, and keeps only those two kinds of event, because enter
    // and leave depend on what the round before left under the pointer.
    const auto pressed = [&] {
        log.clear();
        engine.pointer.press({50, 50});
        engine.pointer.release({50, 50});
        engine.step(.01);
        std::erase_if(
            log, [](const std::string& what) { return !what.starts_with("press") && !what.starts_with("release"); });
        return log;
    };
    scene["above"].alpha = 0;  // unseen, but there
    EXPECT_THAT(pressed(), ElementsAre("press above", "release above"));
    scene["above"].input = false;
    EXPECT_THAT(pressed(), ElementsAre("press below", "release below"));
    scene["above"].input = true, scene["above"].visible = false;
    EXPECT_THAT(pressed(), ElementsAre("press below", "release below"));
    // Input switched off on a parent holds for everything below it.
    scene["above"].visible = true, scene.level().input = false;
    EXPECT_THAT(pressed(), ElementsAre());
}

TEST_F(Stage, WhatIsCutOffOrCarriedAwayIsNotInTheWay) {
    Object& window = thing("window");
    window.cropped = true, window.crop = {0, 0, 100, 100};
    // The strip covers 50 to 150, but the window cuts it off at 100. So 80 hits it, and 120 hits
    // nothing although the strip itself reaches there.
    thing("strip", 100, 50, 100, "window");
    EXPECT_EQ(engine.pointer.hit({80, 50}), scene.find("strip"));
    EXPECT_EQ(engine.pointer.hit({120, 50}), nullptr);

    // Erased in the middle of its drag, the match must not keep the pointer to itself, or the
    // button would never get the press.
    engine.pointer.start_drag(thing("match"));
    scene.erase("match");
    thing("button", 300, 300)[Pointing::Press] = note("pressed");
    engine.pointer.press({300, 300});
    pass(.02);
    EXPECT_THAT(log, testing::Contains("pressed"));
}

TEST_F(Stage, AVeilThatRisesUnderAStillPointerSendsLeaveAndItsGoingEnter) {
    thing("lamp", 50, 50);
    engine.pointer.move({50, 50});
    engine.step(.01);
    Object& veil = scene.create(Kind::Object, "veil", "root");
    veil.input_rect = Rect{-999, -999, 9999, 9999};
    // The pointer has not moved since the lamp was entered, so what lies under it must be found
    // anew in each step and not only on a move.
    engine.step(.01);
    veil.input = false;
    engine.step(.01);
    // The lamp hears its leave even though it is erased by the time of the step.
    scene.erase("lamp");
    engine.step(.01);
    EXPECT_THAT(log, ElementsAre("enter lamp", "leave lamp", "enter lamp", "leave lamp"));
}

TEST_F(Stage, WhatTheHandRestsOnNoticesNoShortLockAndTakesNoPressUnderIt) {
    thing("switch", 50, 50), thing("lamp", 300, 50);
    Object& lock = thing("lock", 0, 0, 9999, "root");
    lock.input = false;
    engine.pointer.lock = "lock";
    // Holds the lock for the given time, lets it go, and hands back what was logged meanwhile,
    // leaving the log empty for the next round.
    const auto locked = [&](double seconds) {
        lock.input = true;
        pass(seconds);
        lock.input = false;
        pass(.02);
        return std::exchange(log, {});
    };
    engine.pointer.move({50, 50});
    pass(.02);
    EXPECT_THAT(std::exchange(log, {}), ElementsAre("enter switch"));
    EXPECT_THAT(locked(.6), ElementsAre());
    // Both wait for the step, and by then the lock is up. So the lock gets them, though the switch
    // is never told that the hand has left.
    engine.pointer.press({50, 50}), engine.pointer.release({50, 50});
    EXPECT_THAT(locked(.6), ElementsAre("press lock", "release lock"));
    // Three seconds are too long to be overlooked, so the switch is left and entered again.
    EXPECT_THAT(locked(3), ElementsAre("leave switch", "enter lock", "leave lock", "enter switch"));
    // Once the hand moves elsewhere the patience ends, and even a short lock is noticed.
    engine.pointer.move({300, 50});
    EXPECT_THAT(locked(.6), ElementsAre("leave switch", "enter lock", "leave lock", "enter lamp"));
}

TEST_F(Stage, DraggingMovesWhatHasNoHandlerOfItsOwnAndTheDropReachesItWithoutInput) {
    Object &card = thing("card", 50, 50), &handle = thing("handle", 300, 50);
    card.drag = handle.drag = true;
    // An empty handler is enough: from now on moving is the handle's own affair, so it stays at
    // 300 while start and drop still come.
    handle[Pointing::Drag] = [] {};
    const auto drag = [&](Point from, Point to) {
        engine.pointer.press(from);
        engine.pointer.move({from.x + 2, from.y});  // a trembling hand drags nothing
        engine.pointer.move(to);
        engine.step(.01);
        // Takes the input away while the card is being carried. The drop must reach it all the
        // same, since it belongs to the drag already begun.
        scene["card"].input = false;
        engine.pointer.release(to);
        engine.step(.01);
        scene["card"].input = true;
    };
    drag({60, 50}, {200, 90});
    // Seized at 60, ten to the right of its middle, the card keeps that distance: 200 - 10 = 190.
    EXPECT_EQ(card.x, 190);
    EXPECT_EQ(card.y, 90);
    drag({300, 50}, {400, 90});
    EXPECT_EQ(handle.x, 300);
    EXPECT_THAT(log, testing::IsSupersetOf({"press card", "start card", "drop card", "start handle", "drop handle"}));
}

TEST_F(Stage, ADropCountsOnlyOnWhatIsThereShownActiveAndTakesInput) {
    Object &item = thing("item", 100, 100, 20), &place = thing("place", 130, 100, 60);
    const auto hit = [&] { return engine.pointer.dropped_on(item, place, scene.level()); };
    EXPECT_TRUE(hit());
    item.x = 60;
    EXPECT_FALSE(hit());
    item.x = 92, item.angle = .785f;  // a corner reaches over
    // The place begins at 100. An upright item of 20 would end at 98, but turned by 45 degrees its
    // corner reaches about 14 from the middle, to 102.
    item.x = 88;
    EXPECT_TRUE(hit());
    item.angle = 0, item.x = 130;
    // Takes the three flags in turn and sets each back, so that one flag alone is off at a time.
    for (bool Object::*flag : {&Object::visible, &Object::active, &Object::input}) {
        place.*flag = false;
        EXPECT_FALSE(hit());
        EXPECT_TRUE(engine.pointer.overlap(item, place)) << "the plain test ignores flags";
        place.*flag = true;
    }
    // Place and item overlap as before, but the place does not lie below the object given last, so
    // the drop does not count.
    EXPECT_FALSE(engine.pointer.dropped_on(item, place, thing("elsewhere")));
}

TEST_F(Stage, FlightsCarryLiftAndBringHome) {
    Object &item = thing("item", 10, 10, 20), &home = thing("home", 400, 300, 20);
    // Shrunk to nothing beforehand, so that the scale of 1 after landing can only come from the
    // flight.
    home.scale_x = home.scale_y = 0;
    engine.flights.start({.type = Flight::SceneToInventory,
                          .obj_name = "item",
                          .toobj_name = "home",
                          .show = true,
                          .end_trig = note("landed")});
    pass(1);
    EXPECT_THAT(log, ElementsAre("landed"));
    EXPECT_THAT(item.x, FloatNear(400, .1f));
    EXPECT_EQ(home.scale_x, 1);

    engine.flights.start(
        {.type = Flight::InventoryToCursor, .obj_name = "item", .toobj_name = "home", .end_trig = note("lifted")});
    // Moved after the start, so the flight has to follow the cursor instead of making for where it
    // was.
    engine.pointer.move({700, 100});
    pass(1);
    engine.pointer.move({710, 120});
    pass(.02);
    EXPECT_THAT(item.x, FloatNear(710, .1f)) << "it stays at the cursor";
    // The flight to the cursor goes on holding the item after its end was told, so it is stopped
    // before the way home begins.
    engine.flights.stop(Flight::InventoryToCursor, "item");
    engine.flights.start({.type = Flight::CursorToInventory,
                          .obj_name = "item",
                          .toobj_name = "home",
                          .scale = .79f,
                          .end_trig = note("home")});
    pass(1);
    EXPECT_THAT(item.y, FloatNear(300, .1f));
    EXPECT_THAT(item.scale_x, FloatNear(.79f, .001f));
    EXPECT_THAT(log, testing::Contains("home"));
}

// ---- sounds, levels, messages, texts

TEST_F(Stage, SoundsAreHeardToTheirEndAndOneSoundtrackAtATime) {
    // Stands where the mixer would be and writes down each order. A null sound means all of them.
    struct Ear : Speaker {
        std::vector<std::string>& log;
        explicit Ear(std::vector<std::string>& l) : log(l) {}
        void start(const Sound& s) override { log.push_back("start " + s.path); }
        void stop(const Sound* s, float) override { log.push_back("stop " + (s ? s->path : "all")); }
        void pause(const Sound* s, bool on) override {
            log.push_back((on ? "pause " : "resume ") + (s ? s->path : std::string("all")));
        }
        void volume(Sound::Channel, float) override {}
    } ear{log};
    engine.sounds.speaker = &ear;
    engine.sounds.play({Sound::Soundtrack, "one"});
    // The order in the log counts: the first piece is stopped before the second starts.
    engine.sounds.play({Sound::Soundtrack, "two"});
    engine.sounds.play({Sound::Effect, "click", false, 0, note("heard")});
    engine.sounds.pause(Sound::Effect, "click", true);
    // Long enough for the click to have ended had the pause not held its time. Its end comes only
    // after the resume.
    pass(3);
    engine.sounds.pause(Sound::Effect, "click", false);
    pass(3);
    // The engine has already told the end, yet the stop must still be handed on to the speaker.
    engine.sounds.stop(Sound::Effect, "click");
    EXPECT_THAT(log, ElementsAre("start one", "stop one", "start two", "start click", "pause click", "resume click",
                                 "heard", "stop click"))
        << "a recording may be longer than its place in the list";
    EXPECT_TRUE(engine.sounds.playing("two"));
    engine.switch_level([] {});
    pass(.02);
    EXPECT_FALSE(engine.sounds.playing("two")) << "a level takes its sounds along";
    // The ear lives only in this test and the engine goes after it, so the pointer must not be
    // left behind.
    engine.sounds.speaker = nullptr;
}

TEST_F(Stage, ALevelGoesWholeAfterTheRunningCallbackAndASecondRequestIsIgnored) {
    thing("old");
    motion.after(.5, note("from the old level"));
    motion.after(.1, [&] {
        // Asked for within a callback, so the old level has to last until that callback returns.
        // The log is written after the request to prove it.
        engine.switch_level([&] {
            log.push_back(engine.loading() ? "loading" : "?");
            thing("new");
        });
        // Refused while the first is still waiting. The note would be in the log had it run or
        // taken its place.
        engine.switch_level(note("second request"));
        log.push_back(scene.find("old") ? "still there" : "gone too early");
    });
    pass(2);
    EXPECT_THAT(log, ElementsAre("still there", "loading"));
    EXPECT_FALSE(scene.find("old"));
    EXPECT_TRUE(scene.find("new"));
    EXPECT_FALSE(engine.loading());
}

TEST_F(Stage, AMessageHandlerMayUnsubscribeItself) {
    struct News {
        int number;
    };
    // Declared before its handler is made, because the handler resets this very variable.
    Messages::Subscription once,
        always = engine.messages.on<News>([&](const News&n) { log.push_back("always " + std::to_string(n.number)); });
    // Drops itself while the first message is still being handed round. That must not upset the
    // round, and the second message finds only the other handler.
    once = engine.messages.on<News>([&](const News&) { log.push_back("once"), once.reset(); });
    engine.messages.send(News{1}), engine.messages.send(News{2});
    EXPECT_THAT(log, ElementsAre("always 1", "once", "always 2"));
}

TEST_F(Stage, TextsAreFoundWithTheirParametersAndFaultyLinesAreTold) {
    const auto file = std::filesystem::temp_directory_path() / "words.txt";
    std::ofstream(file) << "# names\nhello = Good evening, %0!\nnonsense\nhello = Again\n";
    // Takes the place of the fixture's log by name and holds reports here.
    const Reports log;
    // Given without its ending, which load adds by itself.
    engine.texts.load(std::filesystem::path(file).replace_extension());

    // The value contains %0 itself. It must be put in as it is, because filling it in again would
    // never come to an end.
    const std::string params[] = {"%0 Jane"};
    // The first "hello" holds, and the second is only reported.
    EXPECT_EQ(engine.texts.find("hello", params), "Good evening, %0 Jane!");
    EXPECT_EQ(engine.texts.find("unknown_id"), "unknown_id");
    ASSERT_EQ(log.size(), 3u);
    EXPECT_THAT(log[1], testing::HasSubstr("words.txt:4: the text \"hello\" is there twice"));
    EXPECT_THAT(log[2], testing::HasSubstr("unknown_id"));
    EXPECT_THAT(log[0], HasSubstr("words.txt:3:"));
}

TEST_F(Stage, AnEntryTakesWholeCharacters) {
    Object& name = scene.create(Kind::Entry, "name", "root");
    engine.focus = "name";
    engine.entry_length = 3;
    engine.entered = note("enter");
    // Three characters but four bytes in UTF-8. Counting bytes against the length of 3 would cut
    // the last one apart.
    engine.type("Zoë");
    // The x is refused because the entry is full, the backspace takes away the whole ë, the o fits
    // again, and the line break calls entered.
    engine.type("x\bo\n");
    EXPECT_EQ(name.text, "Zoo");
    EXPECT_THAT(log, ElementsAre("enter"));
}

TEST_F(Stage, WrongNamesAreReportedButNotWhatIsMerelyGone) {
    const Reports reports;
    scene.create(Kind::Sprite, "twin", "root");
    scene.create(Kind::Sprite, "twin", "root");
    scene.create(Kind::Sprite, "orphan", "nowhere");
    scene.erase("twin");
    // "twin" existed once and was erased, so asking for it is silent. "misspelt" was never made,
    // so it is reported.
    scene["twin"].x = scene["misspelt"].x;
    using testing::HasSubstr;
    EXPECT_THAT(reports,
                ElementsAre(HasSubstr("\"twin\" is made a second time"), HasSubstr("nowhere"), HasSubstr("misspelt")));
}

// The listener may be the game itself, which only its own thread may touch.
TEST_F(Stage, ReportsOfOtherThreadsWaitForTheNextStep) {
    const Reports reports;
    // Joined at once, so the report has surely been made when the list is found empty.
    std::thread([] { report("found aside"); }).join();
    EXPECT_THAT(reports, testing::IsEmpty());
    report("found here");
    engine.step(0);
    // Made later but on the engine's own thread, "found here" arrives at once. The other comes
    // only with the step, even one of no length.
    EXPECT_THAT(reports, ElementsAre("found here", "found aside"));
}

TEST_F(Stage, ObjectsAreVisitedInTheOrderOfTheirMaking) {
    scene.clear();
    for (const char* name : {"zebra", "ant"}) scene.create(Kind::Sprite, name);
    scene.each([&](Object& object) { log.push_back(object.name); });
    // Root and level are there again after the clearing and come first. Zebra before ant shows
    // that names do not decide the order.
    EXPECT_THAT(log, ElementsAre("root", "level", "zebra", "ant"));
}
