/*
 * Turns names of story events into moves of the hand and runs frames until those moves are carried
 * out. play picks events whose needs are met; act looks up the hint for one, goes to its room,
 * opens the zones on the way and then presses, drags or solves. settle runs between these steps,
 * so that the next move meets a game at rest. A move that cannot be made comes back as false, and
 * done, asked of the story itself, decides whether an event has happened. On the way, guessed
 * gathers targets that were aimed at though nothing is drawn there or something dead covers them.
 */
#include "tests/support/player.hpp"
#include "engine/assets.hpp"

#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/make_player.hpp"
#include "tools/story_search.hpp"

#include <unistd.h>
#include <algorithm>
#include <cmath>
#include <deque>
#include <utility>

namespace {
constexpr double frame = 1 / 60.;

// Whether something other than a backdrop or a sparkle is drawn at that point of the screen.
bool shows(const engine::Scene& scene, const engine::Object& o, engine::Point at) {
    // Returning here leaves out the children too, so whatever hangs below a hidden object or a
    // backdrop counts as not drawn.
    if (!o.visible || o.alpha <= 0 || o.name.starts_with("back_") || o.name.starts_with("gfx_") ||
        o.name.starts_with("int_"))
        return false;
    // A picture may name two sides, one for frame 0 and one for later frames, with "none" for a
    // side that draws nothing. "none lamp" is thus blank at frame 0 and drawn from frame 1 on.
    const bool blank =
        o.picture.empty() || (o.frame == 0 ? o.picture.starts_with("none ") : o.picture.ends_with(" none"));
    const engine::Point in = scene.to_local(o, at);
    // A blank object, or one that the point misses, does not settle the matter: its children may
    // draw outside its box.
    if (!blank && std::abs(in.x) < o.width / 2 && std::abs(in.y) < o.height / 2) return true;
    return std::any_of(o.children.begin(), o.children.end(),
                       [&](const engine::Object* child) { return shows(scene, *child, at); });
}

// What answers no press itself, yet swallows a third of those that are meant for the target. The hand would still find
// a free corner, where a player gives up.
std::string dead_cover(const engine::Engine& engine, const engine::Object& target) {
    // The target is probed at 7 by 7 points, 49 in all. A cover is named once its hits times three
    // exceed 49, which is at the 17th: 16 * 3 is 48, 17 * 3 is 51.
    constexpr int across = 7;
    // Without an input rectangle of its own, the target answers within its size, centred on its
    // origin.
    const engine::Rect area =
        target.input_rect.value_or(engine::Rect{-target.width / 2, -target.height / 2, target.width, target.height});
    const engine::Transform world = engine.scene.world(target);
    std::map<std::string, int> swallowed;
    // Starting at a half puts the points in the middle of their cells, from .5 to 6.5, so the very
    // edge of the target is not probed.
    for (float i = .5f; i < across; ++i)
        for (float k = .5f; k < across; ++k) {
            engine::Object* hit =
                engine.pointer.hit(world({area.x + area.w * i / across, area.y + area.h * k / across}));
            // A point counts against the target only if the object hit there is another one that
            // neither drags nor answers a press. Hits are counted by name, so two objects that
            // share a name add up.
            if (!hit || hit == &target || hit->drag || (*hit)[engine::Pointing::Press]) continue;
            if (++swallowed[hit->name] * 3 > across * across) return hit->name;
        }
    return {};
}
}  // namespace

std::filesystem::path fresh_folder() {
    // The process id keeps apart tests that run side by side, and this counter keeps apart several
    // players within one test.
    static int number = 0;
    const auto path = std::filesystem::temp_directory_path() /
                      ("player-" + std::to_string(getpid()) + "-" + std::to_string(number++));
    // A process id can come round again, so what an earlier run left under this name is cleared
    // away. The folder itself is not made here.
    std::filesystem::remove_all(path);
    return path;
}

// folder is copied rather than moved into profiles, because own_folder_ asks it again afterwards.
// Members are initialised in the order of the class, so profiles is ready when app is given it.
// The player is made before Start, so that the menu has a name to go on with.
Player::Player(std::filesystem::path folder, const std::string& level)
    : profiles(folder.empty() ? fresh_folder() : folder),
      app(engine, {engine::assets(), profiles}),
      own_folder_(folder.empty()) {
    make_player(app);
    app.Start(level);
    settle();
}

// A folder that was handed in is left alone, so another Player can go on from it.
Player::~Player() {
    app.profiles.finish();
    if (own_folder_) std::filesystem::remove_all(profiles);
}

// The frames of pass, settle and carry_out all come through here, so after_each_frame misses none
// of them. An exception it throws unwinds out of whatever move was under way.
void Player::step() {
    engine.step(frame);
    if (after_each_frame) after_each_frame();
}

void Player::pass(double seconds) {
    // The time is rounded up to whole frames: .04 gives three of them, while zero or less gives
    // none.
    for (double t = 0; t < seconds; t += frame) step();
}

// At rest means six rounds in a row with nothing to answer or wait for. The search ends after 7200
// rounds, about two minutes of play, and the caller is not told which of the two ended it.
// Answering a dialog runs frames of its own on top of these.
void Player::settle() {
    int calm = 0;
    for (int i = 0; i < 60 * 120 && calm < 6; ++i) {
        step();
        // The dialog is looked up anew each round, since pressing its button may replace app.level
        // and everything found in it.
        if (const auto* won = app.level->interface.find<game::CompletionDialog>();
            won && won->shown() && press("obj_int_dialog_ho_button")) {
            calm = 0;  // a replay leaves its level here
            continue;
        }
        // answer_dialogs has to come first: it acts as well as tells, and the question on the
        // right is skipped when it has put something away.
        const bool busy = answer_dialogs() || game::keeps_the_player_waiting(*app.level);
        calm = busy ? 0 : calm + 1;
        // Going through the whole scene twice a second is enough to catch texts that come and go;
        // the call after the loop reads what stands there at the end.
        if (i % 30 == 0) read_texts(engine.scene.root());
    }
    read_texts(engine.scene.root());
}

bool Player::answer_dialogs() { return carry_out(hand_.answer_dialogs(*app.level)); }

// As the window does when it draws them, so that a text without words is reported.
void Player::read_texts(const engine::Object& object) const {
    // A hidden object hides its children, so the whole branch is left out.
    if (!object.visible || object.alpha <= 0) return;
    // The result of find is not used; the lookup is made for the report that a missing id brings.
    if (!object.raw && object.kind != engine::Kind::Video && object.kind != engine::Kind::Entry && !object.text.empty())
        engine.texts.find(object.text);
    for (const engine::Object* child : object.children) read_texts(*child);
}

// The argument is evaluated before the call, so the hand already has its plan when this loop runs
// it, with one frame after each of its steps.
bool Player::carry_out(bool planned) {
    while (hand_.step()) step();
    return planned;
}

// Must be called before the press or drag, while the target is still there to be found. A target
// that the hand cannot reach is neither announced nor put into guessed; the move itself then
// fails.
void Player::aim_at(const std::string& object) {
    const auto at = hand_.find_point(object);
    if (at && aims_at) aims_at(object);
    if (at && !shows(engine.scene, engine.scene[app.level->place_on_screen()], *at)) guessed.insert(object);
}

// A remark stays until it has been read, and may lie over what comes next.
void Player::uncover(const std::string& object) {
    const std::string remark = "obj_int_blackbartext_transpanent";
    const engine::Object* wanted = engine.scene.find(object);
    // There is nothing to do for an object that does not exist or that the hand can already reach.
    if (!wanted || hand_.find_point(object)) return;
    // The object under the middle of the wanted one is pressed away only if it is the remark. Any
    // other cover stays, and the move that follows has to cope with it.
    const engine::Object* hit = engine.pointer.hit(engine.scene.world(*wanted)({}));
    if (hit && hit->name == remark && carry_out(hand_.press(remark))) pass(.6);
}

// A dead cover does not stop the press. It is noted as "gate under lamp", and the hand then tries
// whatever free corner it can find.
bool Player::press(const std::string& object) {
    uncover(object);
    if (hand_.find_point(object))
        if (const std::string cover = dead_cover(engine, engine.scene[object]); !cover.empty())
            guessed.insert(object + " under " + cover);
    return carry_out(hand_.press(object));
}

bool Player::bring_into_view(const std::string& item) {
    // The bar is searched to the right first and then to the left, with at most 40 presses each
    // way. An arrow that cannot be pressed ends its direction, not the search.
    for (const char* arrow : {"obj_int_inventory_btn_right", "obj_int_inventory_btn_left"})
        for (int i = 0; i < 40; ++i) {
            if (hand_.find_point(item)) return true;
            if (!press(arrow)) break;
            pass(.5);  // the slots slide
        }
    // Looks once more, because the last press may have brought the item in after the check at the
    // head of the loop.
    return hand_.find_point(item).has_value();
}

bool Player::drag(const std::string& item, const std::string& place) {
    uncover(place);
    return bring_into_view(item) && carry_out(hand_.drag(item, place));
}

bool Player::drop_over(const std::string& item, const std::string& place) {
    if (!bring_into_view(item)) return false;
    // The item's point can be dereferenced because bring_into_view returned true. The other end is
    // simply the middle of the place, without asking find_point whether it can be reached there.
    hand_.drag_along({*hand_.find_point(item), engine.scene.world(engine.scene[place])({})});
    return carry_out(true);
}

bool Player::make(const game::Move& move) {
    uncover(move.object);
    // A plain drag from one thing onto another goes through drag, which can scroll the bar for it.
    // Presses and moves along a path are left to the hand.
    return move.along.empty() && !move.onto.empty() ? drag(move.object, move.onto) : carry_out(hand_.make(move));
}

bool Player::solve(const std::string& event) {
    // A replay that was won before is still marked as done; that it is won again shows when it leaves its level.
    const bool replay = app.record.currentprogress == "scr";
    // The level's name is copied when solve begins, so a replay counts as won as soon as app.level
    // bears another name.
    const auto won = [&, level = app.level->name] { return replay ? app.level->name != level : done(event); };
    // Awards slide in one after another, and may lie over the next move for some seconds.
    for (int moves = 0, waits = 0; moves < 400 && waits < 40 && !won(); ++moves) {
        // Looked up anew each round, since a move may have ended the challenge or replaced the
        // level. 40 rounds in a row without a move, at least 12 seconds of waiting, also give up;
        // one move that works sets that count back to zero.
        const auto found = app.level->story.challenges.find(event);
        if (found == app.level->story.challenges.end()) break;
        const std::optional<game::Move> move = found->second->next_move();
        if (move && make(*move)) waits = 0;
        else ++waits, pass(.3);
        settle();
    }
    return won();
}

// A breadth-first search over lists of gates. With g1 leading from A to B and g2 from B to C, the
// queue yields {}, then {g1}, then {g1, g2}, and the last is pressed gate by gate. If the player
// is already there, the empty way succeeds without a press.
bool Player::go_to(const std::string& room) {
    // The shortest way through gates that can be seen from here, tried one after another.
    std::deque<std::vector<std::string>> ways{{}};
    std::vector<std::string> seen{app.level->room.GetCurrent()};
    std::string here = seen.front();
    while (!ways.empty()) {
        const std::vector<std::string> way = ways.front();
        ways.pop_front();
        std::string at = here;
        // A way holds gates, not rooms, so its end is found by following them from the start.
        for (const std::string& gate : way) at = game::story::behind(gate, at);
        if (at == room) {
            for (const std::string& gate : way) {
                // If a gate refuses, the player stays wherever the earlier gates have led, and no
                // other way is tried.
                if (!press(gate)) return false;
                settle();
            }
            return true;
        }
        const engine::Object* place = engine.scene.find(at);
        if (!place) continue;
        for (const engine::Object* gate : place->children) {
            const std::string next = game::story::behind(gate->name, at);
            // next is empty for a child that leads nowhere. Gates that are hidden or take no input
            // are closed for now.
            if (next.empty() || !gate->visible || !gate->input ||
                std::find(seen.begin(), seen.end(), next) != seen.end())
                continue;
            // A room is marked when it is queued, not when it is reached, so gates that lead in
            // circles cannot keep the search going.
            seen.push_back(next);
            ways.push_back(way);
            ways.back().push_back(gate->name);
        }
    }
    return false;
}

bool Player::open_item(const std::string& item) {
    const game::ItemView& view = app.level->interface.get<game::ItemView>();
    // A close-up of another item has to be put away first; the wanted one is kept if it is already
    // up.
    if (view.IsOnScreen() && view.GetCurrentName() != "deploy_" + item) {
        if (!press("spr_int_deploy_inv_close")) return false;
        settle();
    }
    if (item.empty() || view.IsOnScreen()) return true;
    if (!bring_into_view(item) || !press(item)) return false;
    settle();
    return view.IsOnScreen();
}

// Brings the screen to exactly the zones the hint needs. Called with an empty hint, it puts away
// the item and closes all zones, which act uses before it walks anywhere.
bool Player::look_into(const game::Hint& hint) {
    const bool item = hint.room == "int_deploy_inv";
    // For a thing inside an item, zz_gate holds the item's name rather than a gate.
    if (!open_item(item ? hint.zz_gate : "")) return false;
    if (item) return true;
    std::vector<std::pair<std::string, std::string>> zones;  // and what opens them
    // Places that begin with ho_ or mg_ are not zones to be opened here; act enters those itself.
    if (hint.zz.starts_with("zz_")) zones.emplace_back(hint.zz, hint.zz_gate);
    if (!hint.subzz.empty()) zones.emplace_back(hint.subzz, hint.subzz_gate);
    const game::SubRoom& open = app.level->subroom;
    // The open zones must be the beginning of the wanted list. For zz_a and then zz_b, an open
    // zz_a can stay, while an open zz_c has to be closed. The size is compared first, so that
    // equal does not run past the end of zones.
    const auto fits = [&] {
        const auto& list = open.GetListSubRoom();
        return list.size() <= zones.size() && std::equal(list.begin(), list.end(), zones.begin(),
                                                         [](auto& zone, auto& wanted) { return zone == wanted.first; });
    };
    while (!fits()) {
        if (!press("obj_int_frame_subroom_button_" + open.GetCurrentSubRoom())) return false;
        settle();
    }
    while (open.GetListSubRoom().size() < zones.size()) {
        const std::size_t depth = open.GetListSubRoom().size();
        if (!press(zones[depth].second)) return false;
        settle();
        // A press may succeed and yet open nothing; without this check the loop would press the
        // same gate forever.
        if (open.GetListSubRoom().size() == depth) return false;
    }
    return true;
}

// Collectibles have no hints; a player sees them.
bool Player::find_hint(const std::string& event, game::Hint& hint) const {
    if (const auto found = app.level->story.hints.find(event); found != app.level->story.hints.end()) {
        hint = found->second;
        return true;
    }
    for (const game::StoryRoom* room : app.level->story.rooms()) {
        const game::story::Room& row = room->row();
        for (const game::story::Zone& zone : row.zones) {
            // hint is overwritten for each zone that is looked at, so after a false it holds the
            // way to some unrelated zone.
            hint = game::way_to(row, zone);
            hint.type = "click";
            for (const auto& collectible : zone.collectibles)
                if (collectible.event == event) {
                    hint.use_place = object_of(collectible, zone);
                    return true;
                }
        }
    }
    return false;
}

bool Player::act(const std::string& event) {
    game::Hint hint;
    if (!find_hint(event, hint)) return false;
    settle();
    // A scene or mini-game counts as a room of its own, so a player already inside hint.zz need
    // not leave it. Otherwise everything open is put away first, as go_to needs the gates of the
    // bare room.
    if (hint.room != "int_deploy_inv" && app.level->room.GetCurrent() != hint.room &&
        app.level->room.GetCurrent() != hint.zz) {
        if (!look_into({})) return false;
        if (!go_to(hint.room)) return false;
    }
    if (hint.zz.starts_with("ho_") || hint.zz.starts_with("mg_")) {
        if (app.level->room.GetCurrent() != hint.zz && (!look_into({}) || !press(hint.zz_gate))) return false;
        settle();
        if (hint.type == "win") solve(event);
        else aim_at(hint.use_place), press(hint.use_place);
    } else if (look_into(hint)) {
        aim_at(hint.type == "get" ? hint.get_obj : hint.use_place);
        // A puzzle that is not on screen yet is opened by a press on its place. For "get", the
        // loop presses a piece and asks for the hint again: with pieces a and b it takes a, sees
        // b, takes b, and stops when the hint still says b.
        if (const auto board = app.level->story.challenges.find(event); board != app.level->story.challenges.end()) {
            if (app.level->place_on_screen() != board->second->owner.place && press(hint.use_place)) settle();
            solve(event);
        } else if (hint.type == "get") {
            // The hint of a small search moves on from piece to piece.
            for (std::string last; last != hint.get_obj && press(hint.get_obj); find_hint(event, hint))
                last = hint.get_obj, settle(), pass(.3);
        } else if (hint.type == "use") drag(hint.inv_obj, hint.use_place);
        else press(hint.use_place);
        // The press on the close-up may finish the event, so done is asked only after the game has
        // settled.
        settle();
        // Something that lies in a close-up is taken, or read to its end, by a press on the big picture.
        if (!done(event) && app.level->notes.open())
            if (const engine::Object* big = engine.pointer.hit({512, 360})) press(big->name);
    }
    settle();
    pass(.5);  // a find rises for a moment before it counts
    return done(event);
}

// Saves the way to a place where nothing can be done yet.
bool Player::worth_a_try(const std::string& event) const {
    // An event that the walkthrough does not list, such as a collectible, has no needs here and is
    // tried until it is done. A need that begins with opn_ is passed over, so a closed room shows
    // only when act tries to go there.
    for (const game::story::Walk& walk : app.level->chapter->walkthrough())
        if (walk.event == event)
            for (game::story::Name need : walk.needs)
                if (need && !std::string_view(need).starts_with("opn_") && !done(need.text)) return false;
    return !done(event);
}

void Player::play(const std::vector<std::string>& order, const std::function<bool(const std::string&)>& after) {
    const std::set<std::string> last = tools::last_steps(*app.level->chapter);
    bool stopped = false;
    // The pass with final false tries all events but the last steps. The pass with final true
    // takes one last step and breaks off, so that whatever it has made possible gets its turn
    // before the next one.
    const auto go_through = [&](bool final) {
        bool any = false;
        for (const std::string& event : order) {
            // act stands at the end because it is the costly part and the one that changes the
            // game; the checks before it merely read.
            if (stopped || last.contains(event) != final || !worth_a_try(event) || !act(event)) continue;
            any = true;
            stopped = after && !after(event);
            if (final) break;
        }
        return any;
    };
    // Each round must have done at least one event, and done events are not tried again, so the
    // loop ends once nothing more succeeds. After a stop both passes skip everything and return
    // false.
    while (go_through(false) || go_through(true)) {
    }
}

std::vector<std::string> Player::walkthrough() const {
    const game::story::Chapter& chapter = *app.level->chapter;
    std::vector<std::string> needed, optional, events;
    // Events up to and including the goal are needed, those listed after it are optional. With a,
    // goal, b, the test first holds at b, as needed then ends with the goal.
    for (const game::story::Walk& walk : chapter.walkthrough())
        (!needed.empty() && chapter.goal == needed.back() ? optional : needed).emplace_back(walk.event.text);
    // All twenty names are tried, however many the chapter has: one without a hint makes act
    // return false.
    for (int i = 1; i <= 20; ++i) optional.push_back("get_collect2_item_" + std::to_string(i));
    for (const std::string& event : needed) {
        events.push_back(event);
        // The optional events are repeated after every opening of a room. The repeats cost little,
        // because play passes over what is done.
        if (event.starts_with("opn_") && engine.scene.find("rm_" + game::story::short_name(event)))
            events.insert(events.end(), optional.begin(), optional.end());
    }
    return events;
}

void Player::save() {
    app.save();
    app.profiles.finish();
}

void Player::visit_rooms(bool only_known) {
    const std::string back = app.level->room.GetCurrent();
    if (done(app.level->chapter->goal.text)) return;  // the last room would play its end again
    open_item("");
    for (const game::StoryRoom* room : app.level->story.rooms()) {
        const std::string name = room->row().name.text;
        // Rooms are entered directly, without gates, so even those the player has not opened are
        // visited unless only_known is set. Items are opened only if they lie in the bar.
        if (!game::story::is_item(name) && (!only_known || done("opn_" + game::story::short_name(name))))
            app.level->room.GotoRoom(name);
        else if (const std::string item = game::story::short_name(name);
                 app.level->interface.get<game::Inventory>().has(item))
            open_item(item), open_item("");
        settle();
    }
    app.level->room.GotoRoom(back);
    settle();
}

// Two worlds are meant to be compared, so whatever differs from moment to moment without meaning
// has to stay out or be made coarse. An entry maps a name to something like "lamp pressable frame
// 1 in rm_hall", where the parent tells of a thing that has moved.
std::map<std::string, std::string> Player::world() const {
    std::map<std::string, std::string> world;
    const auto describe = [](const engine::Object& o) {
        if (!o.visible) return std::string("unseen");
        std::string text = o.picture;
        text += o.active ? "" : " still";
        text += o.input ? " pressable" : "";
        text += o.drag ? " draggable" : "";
        text += o.alpha < .5f ? " clear" : "";
        // The frame is written as 0 when it loops or when both ends of the picture are blank,
        // since it then depends on the moment and not on what was done.
        const bool leaves_nothing = o.picture.starts_with("none ") && o.picture.ends_with(" none");
        return text + " frame " + std::to_string(leaves_nothing || o.looping ? 0 : o.frame);
    };
    std::set<std::string> boards;  // are laid out only when they are looked at
    for (const auto& place : app.level->story.rooms())
        for (const game::story::Zone& zone : place->row().zones) boards.insert(zone.puzzle.board.text);
    const std::function<void(const engine::Object&)> look = [&](const engine::Object& above) {
        for (const engine::Object* child : above.children) {
            const std::string& name = child->name;
            if (name.find("_collect_") != name.npos && name.starts_with("obj_")) continue;  // flickers
            if (name.find("_replace_") != name.npos || name.starts_with("int_") || name.ends_with("_focus") ||
                name.ends_with("_right_light") || name.ends_with("_light_add") || child->kind == engine::Kind::Timer)
                continue;
            const std::string_view kind = name.size() > 3 ? std::string_view(name).substr(0, 3) : "";
            const bool place = kind == "rm_" || kind == "zz_" || kind == "ho_" || kind == "mg_";
            // A room or zone gets no entry of its own, but the things in it do. A board is
            // described, while its pieces are left out.
            if (!place) world[name] = describe(*child) + " in " + above.name;
            if (!boards.contains(name)) look(*child);
        }
    };
    for (const auto& place : app.level->story.rooms()) {
        const game::story::Room& row = place->row();
        if (game::story::is_item(row) &&
            !app.level->interface.get<game::Inventory>().has(game::story::short_name(row.name)))
            continue;  // nobody opens it again
        if (!game::story::is_item(row) && !done("opn_" + game::story::short_name(row.name)))
            continue;  // it is brought up to date when it is entered
        if (const engine::Object* room = engine.scene.find(row.name)) look(*room);
        // The gate is looked for as well as the zone: once it has left the scene, the contents of
        // the zone no longer count.
        for (const game::story::Zone& zone : row.zones)  // nobody sees again what lies behind a gate that is gone
            if (const engine::Object* object = engine.scene.find(zone.name); object && engine.scene.find(zone.gate))
                look(*object);
    }
    // The count is kept beside the item, so that two worlds with the same items but different
    // numbers of them differ.
    for (const std::string& item : app.level->interface.get<game::Inventory>().items()) {
        const engine::Object* object = engine.scene.find(item);
        world["carried " + item] = std::to_string(app.level->interface.get<game::Inventory>().count(item)) +
                                   (object && object->drag ? " draggable" : "");
        if (object) look(*object);
    }
    return world;
}
