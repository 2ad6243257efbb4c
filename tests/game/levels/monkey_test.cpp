// A monkey at the mouse: presses, drags, pages, waits and quits at random, many events in one frame and frames of any
// length. Whenever it is held off for a while, the game must be at rest and wait for its player; at the end the story
// must still go to its end.
//
//   MONKEY_SEED=12 MONKEY_SEEDS=100 MONKEY_ROUNDS=40 MONKEY_LOG=1 build/tests --gtest_filter='Monkey.*'
#include "engine/assets.hpp"
#include "tests/support/player.hpp"

#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_lock.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_window.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/levels.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/every_chapter.hpp"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <memory>
#include <random>
#include <set>
#include <sstream>

namespace {

// Text that is not a number counts as 0 through atoi, so a mistyped MONKEY_ROUNDS plays no round
// at all, while an unset one gives the usual value.
int setting(const char* name, int usual) {
    const char* given = std::getenv(name);
    return given ? std::atoi(given) : usual;
}

constexpr double frame = 1 / 60.;
// The pointer is parked here between deeds. It lies far to the left of the points some_point() can
// give, whose x is never below -171, and look() checks the cursor at the same spot.
constexpr engine::Point nowhere{-900, -900};

// Plays one chapter through a Player that is replaced at every restart, while the folder with the
// saves stays. Each choice is drawn from random_, so one draw added, removed or moved changes
// everything a given seed does after it.
class Monkey {
public:
    // `balls` are items of its own that come and go at any time, as if a script gave and took them. `ahead` is the
    // number of the story's steps that are done before it begins.
    Monkey(const game::story::Chapter& chapter, unsigned seed, bool balls, int ahead)
        : chapter_(chapter), random_(seed), balls_(balls), folder_(fresh_folder()) {
        // The walkthrough is asked of the player, so a game must be running first. With `ahead` at
        // 0, go_on() does nothing and the monkey starts at the beginning of the story.
        begin();
        story_ = player_->walkthrough();
        go_on(ahead);
    }
    ~Monkey() {
        // The player works on this folder and must be gone before it is deleted. As a member it
        // would otherwise live until after this body.
        player_.reset();
        std::filesystem::remove_all(folder_);
    }

    // A round is an optional bit of story, a burst of random deeds, a rest and a look at the
    // state. The checks after that are tried only while there is no fault, so the deeds that led
    // to the first fault stay at the end of the log.
    void play(int rounds) {
        for (round_ = 0; round_ < rounds && faults_.empty(); ++round_) {
            if (one_in(2)) go_on(whole(1, 5));
            for (int i = whole(5, 60); i > 0 && !over(); --i) act();
            rest();
            // Once the goal is reached the game may have moved on to another level, and look()
            // would then judge the wrong one.
            if (over()) return;
            look();
            if (faults_.empty() && one_in(3)) try_an_item();
            if (faults_.empty() && one_in(4)) reload();
            if (faults_.empty() && one_in(8)) quit_anywhere();
        }
    }

    // What keeps a sensible player who goes on from here from the end; "" for nothing.
    std::string finish() {
        if (over()) return "";
        // Cards, notes and zones that the monkey left open would be in the way of the first step.
        close_all();
        for (const game::StoryRoom* room :
             player_->app.level->story.rooms())  // the player knows each puzzle from its start
            for (const game::story::Zone& zone : room->row().zones)
                if (game::Place* place = player_->app.level->place(zone.name)) place->Reset();
        player_->visit_rooms(true);  // since the last load, open ways may still wait for a visit
        // The callback ends the play as soon as the goal is done. Steps that are still open by
        // then do not matter, which is why the loop below asks over() as well.
        player_->play(story_, [this](const std::string&) { return !over(); });
        for (const game::story::Walk& walk : chapter_.walkthrough())
            if (!over() && !player_->done(walk.event.text)) return walk.event.text;
        return "";
    }

    const std::vector<std::string>& faults() const { return faults_; }
    // The latest deeds, at most 60, with the oldest first.
    std::string last_deeds() const {
        std::string text;
        for (const std::string& deed : deeds_) text += "  " + deed + "\n";
        return text;
    }
    // Simulated time, not time on the clock: 9000 seconds passed through step() give 2.5 hours.
    double hours() const { return seconds_ / 3600; }
    int round() const { return round_; }

private:
    // A sensible player does the next things of the story, in any order that is possible.
    void go_on(int deeds) {
        // The callback counts down after an event is done, so without this test a call with 0
        // would still do one. With 3 it answers true, true and false, and the play stops after the
        // third event.
        if (deeds > 0)
            player_->play(story_, [&](const std::string& event) {
                note("done " + event);
                return --deeds > 0 && !over();
            });
    }
    // Asks the record by the chapter's name and not the level on screen, so the answer still holds
    // when another level has been loaded.
    bool over() const { return player_->app.record.progress[chapter_.progress.text].events[chapter_.goal.text].done; }

    // ---- chance

    int whole(int from, int to) { return std::uniform_int_distribution(from, to)(random_); }
    bool one_in(int n) { return whole(1, n) == 1; }
    // The list must not be empty: the range would be 0 to -1, which the distribution does not
    // allow. Each caller checks that first.
    template <class List> auto& any(List& list) {
        return list[static_cast<std::size_t>(whole(0, static_cast<int>(list.size()) - 1))];
    }

    // From -171 to 1194 are 1366 columns, the width that begin() sets, which leaves 171 on either
    // side of 0 to 1023. The rows are 0 to 767.
    engine::Point some_point() { return {static_cast<float>(whole(-171, 1194)), static_cast<float>(whole(0, 767))}; }

    engine::Point middle_of(const engine::Object& object) const {
        // Without an input_rect the area is centred on the object's origin: a 60 by 60 object gets
        // -30, -30, 60, 60, whose middle is 0, 0 before world() carries it to the screen.
        const engine::Rect area = object.input_rect.value_or(
            engine::Rect{-object.width / 2, -object.height / 2, object.width, object.height});
        return scene().world(object)({area.x + area.w / 2, area.y + area.h / 2});
    }

    // Mostly on something that answers, else anywhere.
    engine::Point target() {
        // A fifth of the aims go anywhere, so that empty ground and things without a handler are
        // pressed too.
        if (one_in(5)) return some_point();
        std::vector<const engine::Object*> all;
        const std::function<void(const engine::Object&)> walk = [&](const engine::Object& o) {
            // A hidden object, or one that takes no input, is left out together with everything
            // below it.
            if (!o.visible || !o.input) return;
            const bool answers =
                std::any_of(o.on.begin(), o.on.end(), [](const auto& handler) { return static_cast<bool>(handler); });
            if (answers) all.push_back(&o);
            for (const engine::Object* child : o.children) walk(*child);
        };
        walk(scene().root());
        if (all.empty()) return some_point();
        const engine::Point at = middle_of(*any(all));
        // Objects may be parked far off the screen. A coordinate that is not a number fails both
        // comparisons as well, and so falls back to a random point.
        return std::abs(at.x) < 3000 && std::abs(at.y) < 3000 ? at : some_point();
    }

    // ---- deeds

    void note(const std::string& deed) {
        std::ostringstream line;
        line << "round " << round_ << " at " << seconds_ << ": " << deed;
        deeds_.push_back(line.str());
        // Printing at once shows the deeds even when the run crashes or hangs and never gets to
        // its report.
        if (setting("MONKEY_LOG", 0)) std::cerr << line.str() << '\n';
        if (deeds_.size() > 60) deeds_.erase(deeds_.begin());
    }
    std::string under(engine::Point at) const {
        // Asks the pointer itself what lies there, so the log names the object that a press would
        // reach and not the one that was aimed at.
        const engine::Object* object = player_->engine.pointer.hit(at);
        return (object ? object->name : "nothing") + " (" + std::to_string(std::lround(at.x)) + ", " +
               std::to_string(std::lround(at.y)) + ")";
    }

    // seconds_ grows only here. If the deed has led out of the chapter, for instance to the menu,
    // the chapter is entered again, so the callers can count on its level being loaded. After the
    // goal is done the game is left where it went.
    void step(double seconds) {
        seconds_ += seconds;
        player_->engine.step(seconds);
        if (chapter_.name == player_->app.level->name || over()) return;
        note("back from the menu");
        player_->app.LevelSwitch(chapter_.name.text);
        player_->engine.step(frame);
    }
    void some_frames() {
        if (one_in(4)) return;  // the next event comes in the same frame
        // One time in forty comes a single step of 1 to 20 seconds, and one in forty a step of no
        // length, so code that divides by the step or expects to see each moment of an animation
        // is tried too.
        const int kind = whole(1, 40);
        if (kind == 1) return step(whole(1, 20));  // the machine was busy with something else
        if (kind == 2) return step(0);
        const double length = one_in(3) ? .05 : frame;
        // Mostly a few frames, now and then up to 200. At .05 seconds each that is ten seconds,
        // long enough for an animation to end before the next deed.
        const int longest = one_in(8) ? 200 : one_in(3) ? 40 : 6;
        for (int i = whole(1, longest); i > 0; --i) step(length);
    }

    void act() {
        engine::Pointer& pointer = player_->engine.pointer;
        // Kinds 12 to 14 are the balls and can only be drawn when they are in play. The buttons
        // come rarely: one deed in 36 without balls, one in 45 with them.
        const int kind = whole(0, balls_ ? 14 : 11);
        if (kind == 0) {
            if (one_in(3)) button();
        } else if (kind <= 6) {
            const engine::Point at = target();
            // hammer() passes its own frames, so it returns past the some_frames() at the end.
            if (one_in(8)) return hammer(at);
            note("press " + under(at));
            pointer.move(at);
            // Press and release may both fall into one frame, and several such pairs may follow
            // each other before the game has moved on at all.
            for (int i = one_in(4) ? whole(2, 4) : 1; i > 0; --i) {
                pointer.press(at);
                if (one_in(3)) some_frames();
                pointer.release(at);
                if (one_in(2)) some_frames();
            }
        } else if (kind <= 10) {
            drag();
        } else if (kind == 11) {
            const engine::Point at = target();
            note("move to " + under(at));
            pointer.move(at);
        } else {
            ball();
        }
        some_frames();
    }

    // Somebody impatient, always on the same spot.
    void hammer(engine::Point at) {
        // Each press is held for one frame and followed by the pause, so a pause of 1 presses
        // every second frame and a pause of 15 every sixteenth. The spot stays the same even when
        // what lies under it has changed.
        const int pause = whole(1, 15);
        note("hammer every " + std::to_string(pause) + " frames on " + under(at));
        player_->engine.pointer.move(at);
        for (int i = whole(5, 40); i > 0; --i) {
            player_->engine.pointer.press(at);
            step(frame);
            player_->engine.pointer.release(at);
            for (int k = pause; k > 0; --k) step(frame);
        }
    }

    void drag() {
        engine::Pointer& pointer = player_->engine.pointer;
        const std::vector<std::string> items = player_->app.level->interface.get<game::Inventory>().items();
        if (items.empty()) return;
        const std::string item = any(items);
        const engine::Object* object = scene().find(item);
        // The bar can list an item whose object is not in the scene at this moment; there is
        // nothing to take hold of then.
        if (!object) return;
        const engine::Point from = middle_of(*object);
        // Written as a negation so that a coordinate that is not a number is turned away too.
        if (!(std::abs(from.x) < 3000)) return;
        const engine::Point to = target();
        note("drag " + item + " to " + under(to));
        pointer.move(from);
        pointer.press(from);
        if (one_in(2)) some_frames();
        // The way is cut into equal parts: from x 100 to 500 in 4 steps the pointer goes to 200,
        // 300, 400 and 500. About a third of the moves share their frame with the next one.
        for (int i = 1, steps = whole(1, 12); i <= steps; ++i) {
            const float part = static_cast<float>(i) / static_cast<float>(steps);
            pointer.move({from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
            if (!one_in(3)) step(frame);
        }
        if (one_in(6)) some_frames();
        // The bar may gain or lose an item, even the one being dragged if it is a ball, while the
        // button is still down.
        if (balls_ && one_in(4)) ball();
        pointer.release(to);
    }

    // What the buttons and dialogs around the play will send.
    void button() {
        game::App& app = player_->app;
        // These messages go straight to the game and not through the pointer, so the lock has to
        // be asked about here.
        if (app.level->interface.get<game::LockVeil>().shown()) return;
        switch (whole(1, 6)) {
            case 1: {
                game::Inventory& bar = app.level->interface.get<game::Inventory>();
                note("pin");
                app.engine.messages.send(game::Event_ButtonLock_Click{});
                // Whether the bar hides by itself is read after the message has been sent, and the
                // bar is then closed or opened to match.
                return bar.InventoryAutoHideGet() ? bar.InventoryClose() : bar.InventoryOpen();
            }
            case 2: note("reset"); return app.engine.messages.send(game::Event_ButtonReset_Click{});
            case 3: note("skip"); return app.engine.messages.send(game::Event_ButtonSkip_Click{});
            case 4:
                note("another window");
                app.engine.width = one_in(2) ? 1366 : 1024;
                return app.engine.messages.send(engine::ScreenModeChanged{});
            case 5:
                // The custom settings are drawn before the mode, so they are in place if the mode
                // turns out to be Custom.
                app.record.gamemode_custom.text = one_in(2);
                app.record.gamemode_custom.sparkle_area = one_in(2);
                app.record.gamemode_custom.sparkle_ho = one_in(2);
                note("game mode");
                return app.UpdateGameMode(whole(game::Casual, game::Custom));
            default:
                // With the draw above, a call starts the level anew one time in 24.
                if (!one_in(4)) return;
                note("level begins anew");
                app.LevelSwitch(chapter_.name.text);
                return step(frame);
        }
    }

    // Something that is no part of the story comes into the bar or goes from it.
    void ball() {
        // Ten item names are shared, so an item may be given while it is already in the bar or
        // taken while it is not. The sprite's name counts up with thrown_ and is new each time.
        const int number = whole(0, 9);
        const std::string item = "inv_ball" + std::to_string(number), thing = "spr_ball" + std::to_string(++thrown_);
        game::Inventory& bar = player_->app.level->interface.get<game::Inventory>();
        if (!player_->engine.texts.has("pop_" + item)) {
            // The stream is a temporary and is closed at the end of this statement, so the line is
            // on disk when load() reads it. A player started later has its own engine, which is
            // asked for the text again.
            std::ofstream(player_->profiles / "name.txt") << "pop_" << item << " = Ball\n";
            player_->engine.texts.load(player_->profiles / "name");
        }
        if (one_in(3)) {
            note("take " + item);
            bar.InventoryItemRemove(item);
        } else if (one_in(3)) {
            note("give " + item);
            bar.InventoryItemAdd(item);
        } else {
            note("give " + item + " from the scene");
            engine::Object& seen =
                player_->engine.scene.create(engine::Kind::Sprite, thing, player_->app.level->room.GetCurrent());
            const engine::Point at = some_point();
            seen.x = at.x, seen.y = at.y;
            seen.width = seen.height = 60;
            // The second name tells the bar which object in the scene the item comes from; the
            // call above gives an item without one.
            bar.InventoryItemAdd(item, thing);
        }
    }

    // ---- what must hold whenever the monkey has been held off for a while

    template <class... Parts> void fault(const Parts&... parts) {
        // Faults are gathered and not reported at once, so that the test can print them together
        // with the seed and the last deeds.
        std::ostringstream text;
        (text << ... << parts);
        faults_.push_back(text.str());
    }

    std::string busy() const {
        game::Level& level = *player_->app.level;
        game::Interface& hud = level.interface;
        std::string what;
        // An empty text means that nothing is going on. rest() uses it both as its test and as the
        // explanation in its fault.
        if (hud.get<game::LockVeil>().shown()) what += " locked";
        if (hud.get<game::VideoDialog>().playing()) what += " film";
        if (level.room.switching()) what += " switching";
        if (level.subroom.IsAnim()) what += " zone-flies";
        if (hud.get<game::Inventory>().flights() > 0)
            what += " flights:" + std::to_string(hud.get<game::Inventory>().flights());
        if (!hud.get<game::Inventory>().dragging().empty())
            what += " dragging:" + hud.get<game::Inventory>().dragging();
        if (hud.get<game::WindowStack>().shown()) what += " window";
        return what;
    }

    void rest() {
        engine::Pointer& pointer = player_->engine.pointer;
        // Lets go of whatever is held before the pointer is parked; an item still being dragged
        // would keep busy() from ever being empty.
        pointer.release(pointer.at());
        pointer.move(nowhere);
        int calm = 0;
        // Rest means 90 calm frames in a row, one and a half seconds, since a single quiet frame
        // may lie between two animations. After 5400 frames, or 90 seconds, it gives up.
        for (int i = 0; i < 60 * 90 && calm < 90; ++i) {
            step(frame);
            // answer_dialogs() stands first so that it runs in every frame. Behind busy() it would
            // be skipped while something is going on, and a dialog that holds the game up would
            // never be answered.
            calm = !player_->answer_dialogs() && busy().empty() ? calm + 1 : 0;
            pointer.move(nowhere);
            if (auto& windows = player_->app.level->interface.get<game::WindowStack>(); windows.shown())
                windows.GetIntShown();
            if (game::Level& level = *player_->app.level;
                !level.room.switching() && level.room.GetCurrent() != level.room.GetCurrentRoom())
                level.place(level.room.GetCurrent())->Back();  // a screen over the play
        }
        // If nothing follows the colon, nothing was busy in the last frame, but dialogs or short
        // activity kept breaking the row of calm frames.
        if (calm < 90) fault("never comes to rest:", busy());
    }

    // Takes the pointer away again and gives the game a frame, so that nothing stays hovered for
    // the checks that follow. False means that the player could not press the object.
    bool press(const std::string& object) {
        const bool pressed = player_->press(object);
        player_->engine.pointer.move(nowhere);
        step(frame);
        return pressed;
    }

    // Expects the game to be at rest, so rest() comes before it. It also changes things: a bar
    // that hides by itself is closed and a caption is put away. The places and the bar are
    // therefore looked at first, before any time passes.
    void look() {
        look_at_places();
        look_at_bar();
        for (const engine::Object* left : scene().find("int_top")->children)
            if (left->kind != engine::Kind::Timer) fault(left->name, " hangs in the air");
        if (game::Inventory& bar = player_->app.level->interface.get<game::Inventory>();
            bar.InventoryAutoHideGet() && bar.open()) {
            bar.InventoryClose();
            for (int i = 0; i < 60; ++i) step(frame);
            if (bar.open()) fault("the bar does not close");
        }
        game::Level& level = *player_->app.level;
        // If something does lie under the parked pointer it may set a cursor of its own, so the
        // cursor is judged only over nothing.
        const engine::Object* below = player_->engine.pointer.hit({-900, -900});
        if (!below && player_->engine.pointer.cursor != game::CURSOR_DEFAULT)
            fault("over nothing the cursor is ", player_->engine.pointer.cursor);
        // Two different faults: the caption offers nothing to press, or it was pressed and is
        // still there a second later.
        if (!level.interface.get<game::CaptionBar>().shown().empty() && !press("obj_int_blackbartext_transpanent"))
            fault("the caption ", level.interface.get<game::CaptionBar>().shown(), " cannot be put away");
        for (int i = 0; i < 60; ++i) step(frame);
        if (!level.interface.get<game::CaptionBar>().shown().empty())
            fault("the caption ", level.interface.get<game::CaptionBar>().shown(), " stays");
    }

    void look_at_places() {
        game::Level& level = *player_->app.level;
        const auto& open = level.subroom.GetListSubRoom();
        const std::string name = level.room.GetCurrent();
        const engine::Object* room = scene().find(name);
        // Everything below compares against this room, so without it there is no point in going
        // on.
        if (!room || !room->parent || room->parent->name != "level")
            return fault("the room ", name, " is not on screen");
        // The room takes input and runs exactly when no zone is open. With two zones open, both
        // flags must be false.
        if (room->input != open.empty() || room->active != open.empty())
            fault(name, " takes ", room->input ? "" : "no ", "input and is ", room->active ? "" : "not ",
                  "active with ", open.size(), " zones open");
        for (const engine::Object* place : scene().level().children)
            if (place != room && place->visible && place->name != "subroom" && place->kind != engine::Kind::Timer)
                fault(place->name, " is on screen as well as ", name);
        const engine::Object& zones = *scene().find("subroom");
        // The container is the reverse of the room: visible and open to input only while there is
        // at least one zone.
        if (zones.visible == open.empty() || zones.input == open.empty())
            fault("the zones' container disagrees with ", open.size(), " open zones");
        std::vector<std::string> seen;
        for (const engine::Object* zone : zones.children)
            if (zone->name.starts_with("zz_")) seen.push_back(zone->name);
        // Compares names and order, so the zones must also lie on top of each other in the order
        // in which they were opened.
        if (seen != open) fault("open are ", open.size(), " zones, on screen ", seen.size());
        if (open.empty()) return;
        // Only the zone opened last has to be playable. Its alpha and scale must be exactly 1,
        // which means that its opening has run to the very end.
        const engine::Object& top = *scene().find(open.back());
        if (!scene().takes_input(top) || !scene().running(top) || top.alpha != 1 || top.scale_x != 1)
            fault("the zone ", top.name, " cannot be played");
    }

    void look_at_bar() {
        const game::Inventory& bar = player_->app.level->interface.get<game::Inventory>();
        const std::vector<std::string> items = bar.items();
        const int window = player_->engine.settings.inventory_window, count = static_cast<int>(items.size());
        const auto near = [](float a, float b) { return std::abs(a - b) < .01f; };
        int inside = 0;
        float last = -1000;
        for (const std::string& item : items) {
            const engine::Object* object = scene().find(item);
            // An item hangs in its holder, the holder in sub and sub in the hub that bears the
            // item's name. A missing link anywhere makes hub null and gives the same fault.
            const engine::Object* holder = object ? object->parent : nullptr;
            const engine::Object* sub = holder ? holder->parent : nullptr;
            const engine::Object* hub = sub ? sub->parent : nullptr;
            if (!hub || hub->name != "hub_int_inventory_" + std::string(game::GetObjectName(item))) {
                fault(item, " is not in its slot");
                continue;
            }
            if (!near(holder->x, 0) || !near(holder->y, 0))
                fault(item, " lies beside its slot at ", holder->x, " ", holder->y);
            if (!near(holder->scale_x, .79f)) fault(item, " rests at the scale ", holder->scale_x);
            if (!near(sub->scale_x, 1)) fault("the slot of ", item, " has the scale ", sub->scale_x);
            if (!object->input || !object->visible) fault(item, " takes no input");
            // At rest a slot is either wholly there, with scale and alpha 1, or wholly gone, with
            // both 0. Anything between is an animation that stopped on its way.
            const bool shown = near(hub->scale_x, 1) && near(hub->alpha, 1);
            if (!shown && !(near(hub->scale_x, 0) && near(hub->alpha, 0)))
                fault("the slot of ", item, " stands still half way");
            inside += shown;
            // The slots must run from left to right in the order of the items, give or take 1. The
            // first one passes because `last` starts at -1000.
            if (hub->x < last - 1) fault("the slot of ", item, " is out of order");
            last = hub->x;
            // Slots are 85 apart and start at 0. In a window of 7 the last one stands at 510, so x
            // may be from -1 to 511.
            if (shown && (hub->x < -1 || hub->x > 85 * static_cast<float>(window - 1) + 1))
                fault(item, " is shown outside of the window");
        }
        // With 7 slots, 3 items must all be shown, and of 9 items 7. An item skipped above as not
        // in its slot is not counted, so it can bring this fault along as well.
        if (inside != std::min(window, count)) fault(inside, " of ", count, " items are shown in ", window, " slots");
    }

    // Any item in the window can be lifted, follows the cursor and comes home.
    void try_an_item() {
        engine::Engine& engine = player_->engine;
        std::vector<std::string> free;
        for (const std::string& item : player_->app.level->interface.get<game::Inventory>().items()) {
            const engine::Object& object = *scene().find(item);
            // Only items whose middle the pointer really hits can be lifted; one that is scrolled
            // away or covered is left out.
            if (object.drag && engine.pointer.hit(middle_of(object)) == &object) free.push_back(item);
        }
        if (free.empty()) return;
        const std::string item = any(free);
        const engine::Point from = middle_of(*scene().find(item)), to{20, 300};
        note("try " + item);
        engine.pointer.move(from);
        step(frame);
        engine.pointer.press(from);
        step(frame);
        engine.pointer.move(to);
        // A third of a second to catch up with the cursor, after which it must be within 2 units
        // of it.
        for (int i = 0; i < 20; ++i) step(frame);
        const engine::Point at = middle_of(*scene().find(item));
        if (std::hypot(at.x - to.x, at.y - to.y) > 2) fault(item, " does not follow the cursor");
        engine.pointer.release(to);
        // That it comes home is checked by look(), which wants each item in its slot, at its
        // resting scale and taking input.
        rest();
        look();
    }

    void close_all() {
        if (const auto& card = player_->app.level->interface.get<game::HintDialog>(); card.shown()) {
            press("obj_int_dialog_hint_outside");
            rest();
            if (card.shown()) fault("the offer to travel cannot be put away");
        }
        // The empty name asks for no item to be open, so a close-up that is on screen has to go.
        if (!player_->open_item("")) fault("a close-up cannot be put away");
        if (player_->app.level->notes.open()) {
            player_->engine.pointer.press({512, 360});
            player_->engine.pointer.release({512, 360});
            rest();
            if (player_->app.level->notes.open()) fault("a note cannot be put away");
        }
        // Zones close from the top, each by the button in its own frame. Six tries are the limit,
        // so a zone that will not go cannot hold the loop forever.
        for (int i = 0; i < 6 && player_->app.level->subroom.IsInSubRoom(); ++i) {
            const std::string zone = player_->app.level->subroom.GetCurrentSubRoom();
            if (!press("obj_int_frame_subroom_button_" + zone)) return fault(zone, " has no way out");
            rest();
        }
    }

    // A game that is saved and loaded must look the same, but for what has just answered a press.
    void reload() {
        close_all();
        if (!faults_.empty()) return;
        note("compare with a loaded game");
        const auto known = [&](std::map<std::string, std::string> world) {
            // The balls belong to no story, so they are left out of the comparison on both sides.
            std::erase_if(world, [](const auto& thing) { return thing.first.find("_ball") != std::string::npos; });
            // Cuts the frame number but keeps what comes after it: " frame 12 in x" becomes " in
            // x". Without an " in " everything to the end goes.
            for (auto& [name, state] : world)
                if (const auto at = state.find(" frame "); at != std::string::npos)
                    state.erase(at, state.find(" in ", at) - at);
            // Takes the six characters of " still" away, so that " still clear" and " clear" count
            // as the same.
            for (auto& [name, state] : world)  // a close-up that has been read
                if (const auto at = state.find(" still clear"); at != std::string::npos) state.erase(at, 6);
            return world;
        };
        // Both games visit the rooms before they are compared, or whatever a first visit sets off
        // would show up as a difference.
        player_->visit_rooms(true);
        player_->save();
        // The second player gets its own copy, so nothing it saves can reach the folder of the
        // game that goes on. The block below ends its life before the copy is deleted.
        const auto copy = fresh_folder();
        std::filesystem::copy(folder_, copy);
        {
            Player again(copy, chapter_.name.text);
            again.visit_rooms(true);
            const auto played = known(player_->world()), loaded = known(again.world());
            for (const auto& [name, state] : played)
                if (const auto other = loaded.find(name); other == loaded.end())
                    fault("after loading ", name, " is gone, was", state);
                else if (other->second != state) fault("after loading ", name, " is", other->second, ", was", state);
            for (const auto& [name, state] : loaded)
                if (!played.contains(name)) fault("after loading ", name, " is back", state);
        }
        std::filesystem::remove_all(copy);
    }

    // The window is closed in the middle of whatever happens.
    void quit_anywhere() {
        // There is no rest() before the quit, so it may fall into a drag, a film or a change of
        // rooms.
        for (int i = whole(1, 10); i > 0 && !over(); --i) act();
        note("quit and begin again");
        player_->engine.messages.send(engine::ApplicationClosing{});
        begin();
        rest();
        if (over()) return;
        look();
    }

    void begin() {
        // The old player must be gone before the new one opens the same folder. Assigning alone
        // would build the new one first.
        player_.reset();
        player_ = std::make_unique<Player>(folder_, chapter_.name.text);
        player_->engine.width = 1366;
    }

    engine::Scene& scene() const { return player_->engine.scene; }

    const game::story::Chapter& chapter_;
    std::mt19937 random_;
    const bool balls_;
    // Taken once at the start and used after every restart as well.
    std::vector<std::string> story_;
    // Outlives each player; it is the only thing that carries progress from one to the next.
    const std::filesystem::path folder_;
    std::unique_ptr<Player> player_;
    std::vector<std::string> faults_, deeds_;
    double seconds_ = 0;
    // thrown_ is not reset by a restart, so names of sprites are not used twice in one run.
    int round_ = 0, thrown_ = 0;
};

}  // namespace

struct Monkeys : testing::TestWithParam<std::tuple<const game::story::Chapter*, int>> {};
// MONKEY_SEED=12 with MONKEY_SEEDS=100 gives the seeds 12 to 111; without either they are 1 to 4.
INSTANTIATE_TEST_SUITE_P(Seed, Monkeys,
                         testing::Combine(every_chapter(),
                                          testing::Range(setting("MONKEY_SEED", 1),
                                                         setting("MONKEY_SEED", 1) + setting("MONKEY_SEEDS", 4))));

TEST_P(Monkeys, CannotBreakTheGame) {
    const auto [chapter, seed] = GetParam();
    const int rounds = setting("MONKEY_ROUNDS", 20);
    // Even seeds play with balls. The head start grows with the seed's remainder by 4: in a
    // walkthrough of 90 steps, seeds 1, 2 and 3 begin after 20, 40 and 60 steps, and seed 4 begins
    // at the start.
    Monkey monkey(*chapter, static_cast<unsigned>(seed), seed % 2 == 0,
                  seed % 4 * static_cast<int>(chapter->walkthrough().size()) * 2 / 9);
    monkey.play(rounds);
    std::string text;
    for (const std::string& fault : monkey.faults()) text += "  " + fault + "\n";
    // The end of the story is tried only after a run without faults, as a broken state would hide
    // the real cause.
    if (const std::string missing = text.empty() ? monkey.finish() : ""; !missing.empty())
        text = "  " + missing + " can no longer be done\n";
    if (!text.empty())
        ADD_FAILURE() << "seed " << seed << " round " << monkey.round() << "\n"
                      << text << "after\n"
                      << monkey.last_deeds();
    std::cout << monkey.hours() << " hours at the mouse\n";
}
