/*
 * Registers the rooms of a story and plays their rows: it tests conditions against progress,
 * changes scene objects and carries out sequences of steps. run starts a step together with those
 * beside it and passes the remainder on as a callback, which start either calls at once or hands
 * to whatever takes time, such as a tween, a film or a closing zone. Callbacks hold references to
 * steps and rooms, so the rows must stay in place while anything plays. The public tables of
 * clicks, pick-ups, uses and answers are looked up by name or by item when a step or a player asks
 * for them.
 */
#include "game/levels/common/story/story.hpp"

#include "engine/report.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/captions.hpp"
#include "game/levels/common/gates.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/key_tasks.hpp"
#include "game/levels/common/story/chapter_end.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story_item.hpp"
#include "game/levels/common/talks.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/scene/layout.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>
#include <utility>

namespace game {

using story::Change;
using story::Step;

void Story::add(const story::Room& row) {
    std::unique_ptr<StoryRoom> room;
    if (story::is_item(row)) {
        room = row.make ? row.make(level_, row) : std::make_unique<StoryItem>(level_, row);
        // A custom make for an item must return a StoryItem or something derived from it;
        // otherwise this cast throws std::bad_cast.
        auto& item = dynamic_cast<StoryItem&>(*room);
        items_[item.item()] = &item;
    } else {
        room = row.make ? row.make(level_, row) : std::make_unique<StoryRoom>(level_, row);
    }
    // The plain pointer is taken before ownership moves to the level, so rooms_ and items_ are
    // valid only while the level keeps the room.
    rooms_.push_back(room.get());
    level_.add(row.name.text, std::move(room));
}

// An event counts as done when it is either done or collected. With all = {a, b} and none = {c},
// the result is true once a and b are done and false again as soon as c is. Empty names are passed
// over, so an empty condition holds.
bool Story::holds(const story::Condition& c) const {
    const auto done = [&](story::Name event) {
        return level_.progress.IsEventDone(event) || level_.progress.IsCollected(event);
    };
    for (story::Name event : c.all)
        if (event && !done(event)) return false;
    for (story::Name event : c.none)
        if (event && done(event)) return false;
    return !c.started || level_.progress.IsEventStart(c.started);
}

void Story::apply(std::span<const Change> changes) {
    for (const Change& change : changes) apply(change);
}

void Story::apply(const Change& change) {
    if (!holds(change.only)) return;
    engine::Scene& scene = level_.scene;
    // Heirs are keyed by the address of the change, so a copy of the change would find none. They
    // are served before the objects are touched, while one that is about to be erased still
    // exists.
    if (const auto found = heirs.find(&change); found != heirs.end())
        for (const Heir& heir : found->second) hand_on(scene, heir);
    for (const story::Name& name : change.objects) {
        // Names fill the list from the front; the first empty one ends it.
        if (!name) break;
        // An item is only there once it has been taken, which a damaged save may have left out.
        engine::Object* object = std::string_view(name).starts_with("inv_") ? scene.find(name) : scene.expect(name);
        if (!object) continue;
        switch (change.kind) {
            case Change::Erase: scene.erase(*object); break;
            case Change::Raise: set_flags(*object, change.flags, true); break;
            case Change::Lower: set_flags(*object, change.flags, false); break;
            // The first object loses the flags and the others gain them: with {a, b}, a is lowered
            // and b is raised.
            case Change::Replace: set_flags(*object, change.flags, &name != change.objects.data()); break;
            case Change::Frame: level_.engine.motion.show_frame(*object, change.frame); break;
            case Change::Picture: object->picture = change.picture; break;
            case Change::Place: object->x = change.x, object->y = change.y; break;
            case Change::Attach: scene.attach(name, change.picture); break;
            case Change::Tilt: object->angle = change.x; break;
            case Change::Depth: scene.set_z(*object, change.x); break;
            case Change::Light: level_.service<Gates>().GrmEventLightOn(object->name); break;
            case Change::Loop: level_.engine.motion.loop(name, change.picture); break;
            // One value goes into all three channels, which darkens the object without tinting it.
            case Change::Shade: object->red = object->green = object->blue = change.x; break;
        }
    }
}

// Each round takes one leading step and the steps beside it, then calls itself with the rest. An
// empty span is the way out, where end is called.
void Story::run(std::span<const Step> steps, StoryRoom& room, std::function<void()> end) {
    if (steps.empty()) {
        if (end) end();
        return;
    }
    // For steps A, B beside 0, C beside 1.5 and D with a negative beside, next becomes 3: A and B
    // start now, C 1.5 seconds later, and D when A has ended. The value of the leading step itself
    // is not looked at.
    std::size_t next = 1;
    while (next < steps.size() && steps[next].beside >= 0) ++next;
    // rest is a view into the caller's row, not a copy of the steps.
    const auto go_on = [this, rest = steps.subspan(next), &room, end = std::move(end)] { run(rest, room, end); };
    // A leading step whose condition fails takes those beside it along; a failing step beside it
    // drops out alone.
    if (!holds(steps[0].only)) return go_on();
    for (const Step& beside : steps.subspan(1, next - 1)) {
        // The empty end means that nobody waits for these steps; a long one may still be running
        // when later steps begin.
        if (beside.beside == 0) start(beside, room, {});
        else level_.engine.motion.after(beside.beside, [this, &beside, &room] { start(beside, room, {}); });
    }
    // Comes last because a step that takes no time calls go_on right here, and the steps beside it
    // must have been started before the next round.
    start(steps[0], room, go_on);
}

namespace {
// Films and conversations have controls of their own, which lie below the lock. It is back for the rest of the steps.
std::function<void()> unlocked(Level& level, std::function<void()> end) {
    // Read before the lock is lifted. On finishing, the lock is restored ahead of end, so the
    // following steps run under it. When end is empty nothing follows, and the lock stays off.
    const bool locked = level.interface.get<LockVeil>().shown();
    level.items.Lock(false);
    return [&level, locked, end = std::move(end)] {
        if (locked && end) level.items.Lock(true);
        if (end) end();
    };
}
}  // namespace

// Each case must see to end exactly once: one that takes time returns and hands it on, one that is
// instant breaks and reaches the call at the bottom. Doing neither would stall the sequence, doing
// both would advance it twice.
void Story::start(const Step& step, StoryRoom& room, std::function<void()> end) {
    // For a step started with a delay this is the first test, made when the delay is over.
    if (!holds(step.only)) {
        if (end) end();
        return;
    }
    engine::Motion& motion = level_.engine.motion;
    const std::string object = step.object.text;
    const auto tween = [&](engine::Property property, bool relative) {
        std::vector<engine::Key> keys;
        // Only the first key_count entries are in use. Every key shares the curve of the step.
        for (const story::Key& key : std::span(step.keys).first(static_cast<std::size_t>(step.key_count)))
            keys.emplace_back(key.time, step.curve, key.x, key.y);
        // end_if_erased keeps the sequence going when the object disappears during the movement.
        motion.tween(object, property, std::move(keys), {.end = end, .relative = relative, .end_if_erased = true});
    };
    switch (step.kind) {
        case Step::Clip:
        case Step::Video: return motion.play(object, step.clip, std::move(end), true);
        case Step::Film:
            // What unlocked returns is never empty, so it can be called without a test.
            return level_.service<Talks>().PlayDialogVideo(
                {object, [end = unlocked(level_, std::move(end))](bool) { end(); }});
        case Step::Talk:
            // The number is one above key_count: a count of 0 gives 1, a count of 2 gives 3.
            return level_.service<Talks>().DialogCharacterStart({.speaker = step.clip.text,
                                                                 .max_number = step.key_count + 1,
                                                                 .dialog_character_loc = object,
                                                                 .func_after_frase = true,
                                                                 .end = unlocked(level_, std::move(end))});
        case Step::Fade: return tween(engine::Alpha, false);
        case Step::Grow: return tween(engine::Scale, false);
        case Step::Turn: return tween(engine::Angle, false);
        case Step::Move: return tween(engine::Position, false);
        case Step::MoveBy: return tween(engine::Position, true);
        case Step::Emerge: return emerge(step, std::move(end));
        case Step::Wait: return motion.after(step.seconds, std::move(end));
        case Step::Fly: return level_.items.ItemFly(object, std::move(end));
        case Step::Do: apply(step.change); break;
        case Step::Sound: level_.audio.PlayAudio(Audio::Sfx, room.path("sfx", object)); break;
        case Step::Voice: level_.audio.PlayAudio(Audio::Voc, room.path("voc", object)); break;
        case Step::Ambience: level_.audio.PlayAudio(Audio::Env, room.path("env", object), true, step.seconds); break;
        case Step::Silence:
            // The prefix of the object decides which channel is stopped.
            level_.audio.StopAudio(object.starts_with("mus_env/") ? Audio::MusEnv : Audio::Env,
                                   room.path("env", object), step.seconds);
            break;
        case Step::OnlyAmbience: level_.audio.EnvPlay({room.path("env", object)}, 2.5f); break;
        case Step::Score:
            // Old music is stopped before the new piece starts. Without an object the step is only
            // a stop, with a fade if seconds is above zero.
            level_.audio.StopMusEnv();
            if (!step.object && step.seconds > 0) level_.audio.StopAll(Audio::Mus, step.seconds);  // the fade is theirs
            level_.audio.StopAllMus();
            if (step.object) level_.audio.PlayAudio(Audio::Mus, object, true, step.seconds);
            break;
        case Step::Music: level_.audio.PlayMusEnv(object, false, step.seconds); break;
        case Step::Theme: level_.audio.PlayMusEnv(object, true, step.seconds); break;
        case Step::NoMusic: level_.audio.StopMusEnv(); break;
        case Step::Caption: level_.captions.ShowBbtAbout(room.waiting_to_be_taken(), object); break;
        case Step::Take: take(object); break;
        // The named row is merely started; this sequence goes on without waiting for its end.
        case Step::Play: play(object); break;
        case Step::PassOver: pass_over(object); break;
        case Step::Lock: level_.items.Lock(true); break;
        case Step::Unlock: level_.items.Lock(false); break;
        case Step::Rate: level_.app.platform.ask(Platform::Request::Rate); break;
        case Step::CloseZone: level_.subroom.CloseSubRoom(); break;
        case Step::LeaveZone:
            // Unlike CloseZone this waits until the zone has closed, then sets the lock before the
            // remaining steps run.
            return level_.subroom.CloseSubRoom([this, end = std::move(end)] {
                level_.items.Lock(true);
                if (end) end();
            });
        case Step::OpenZone: room.open(object); break;
        case Step::GoTo: level_.room.GotoRoom(object); break;
        case Step::NextChapter: begin_next_chapter(level_); break;
        case Step::Announce: announce(object); break;
        case Step::KeyTask: key_task(object); break;
        case Step::Tutorial: level_.service<Tutorial>().TutorialShow(object); break;
        case Step::Call: step.call(room); break;
    }
    if (end) end();
}

// Lets an object grow from the place of another, named in clip, to where it stands now.
void Story::emerge(const Step& step, std::function<void()> end) {
    engine::Motion& motion = level_.engine.motion;
    const engine::Object& object = level_.scene[step.object];
    if (!object.parent) return motion.after(step.seconds, std::move(end));  // it is gone; the scene still ends
    // Converted into the coordinates of the object's parent, because its own x and y, used as the
    // target, are measured there.
    const engine::Point from = level_.scene.position_in(level_.scene[step.clip], *object.parent);
    motion.tween(object.name, engine::Position, {{0, 3, from.x, from.y}, {step.seconds, 3, object.x, object.y}});
    // Both tweens last equally long, but only this one carries end, so it is called once.
    motion.tween(object.name, engine::Scale, {{0, 3, 0, 0}, {step.seconds, 3, 1, 1}},
                 {.end = std::move(end), .end_if_erased = true});
}

// Marks an event as done and tells its handlers without playing its row. The mark comes first so
// that handlers see it, and a second call does nothing.
void Story::pass_over(std::string_view event) {
    if (level_.progress.IsEventDone(event)) return;
    level_.progress.SetEventDone(event);
    level_.events.CallEventHandler(event);
}

namespace {
void call(const std::map<std::string, std::function<void()>, std::less<>>& table, std::string_view event) {
    // An unknown name is reported and otherwise ignored, so a sequence that asks for it still goes
    // on.
    if (const auto found = table.find(event); found != table.end()) found->second();
    else engine::report("no row plays \"" + std::string(event) + "\"");
}

// Of "assets/levels/...", without its ".png". The folder itself may bear another name.
bool has_picture(const App& app, const std::string& path) {
    std::error_code none;
    // "assets/levels/a" becomes "levels/a" and is looked up below the real folder. A path without
    // a slash stays whole, since npos + 1 is 0.
    const std::string within = path.substr(path.find('/') + 1);
    // With the error code given, a file that cannot be examined counts as absent instead of
    // throwing.
    return std::filesystem::is_regular_file(app.folders.assets / (within + ".png"), none);
}
}  // namespace

void Story::take(std::string_view event) { call(pick_ups, event); }
void Story::play(std::string_view event) { call(clicks, event); }
void Story::announce(std::string_view puzzle) { call(puzzles, puzzle); }
void Story::open(const std::string& item) {
    // Only items added as rooms of their own have a close-up; for others nothing happens.
    if (items_.contains(item)) level_.items.ShowDeployInv(item);
}
void Story::mark_items() {
    for (const auto& [name, item] : items_) item->mark();
}

void Story::drop(const std::string& item) {
    std::vector<std::function<bool()>> candidates;
    // Two passes put real uses ahead of remarks. For uses A and B of one item the order is A
    // takes, B takes, A too early, B too early, so a remark from A does not come before B's use.
    for (const auto trial : {&Candidate::takes, &Candidate::too_early})
        for (const Candidate& use : uses)
            if (use.item == item && use.*trial) candidates.push_back(use.*trial);
    level_.items.UseItem(candidates);
}

bool Story::answer(const std::string& place, bool from_afar) {
    const auto found = answers.find(place);
    // False when nothing is registered for the place or when its answer has nothing to say.
    return found != answers.end() && found->second(from_afar);
}

const story::PieceItem* Story::piece_item(std::string_view event) const {
    for (const story::PieceItem& item : pieces_)
        for (story::Name piece : item.events)
            if (piece == event) return &item;
    return nullptr;
}

void Story::add_piece(const story::PieceItem& whole, std::string_view event, const std::string& from) {
    engine::Scene& scene = level_.scene;
    const std::string item = whole.item.text;
    // number is the position of this piece, there how many are in hand. With events a, b and c, a
    // done and c just taken, number is 3 and there is 2. The new piece is counted even if its
    // event is not marked yet.
    int number = 1, there = 0;
    for (int i = 1; story::Name piece : whole.events) {
        if (piece == event) number = i;
        there += piece == event || level_.progress.IsEventDone(piece);
        ++i;
    }
    scene[whole.marks.text + std::to_string(number)].alpha = 1;
    level_.engine.motion.show_frame(scene[whole.counter], there);
    scene[whole.counter].params[0] = std::to_string(there);
    std::string picture = story::or_else(whole.flies_as, whole.pictures.text + std::to_string(number));
    // The piece's own file wins if it exists, then flies_as, then the numbered picture. number
    // starts at 1, the files at 0.
    if (const auto file = static_cast<std::size_t>(number - 1); file < whole.files.size())
        if (has_picture(level_.app, whole.files.begin()[file].text)) picture = whole.files.begin()[file].text;
    level_.interface.get<Inventory>().InventoryItemAdd(item, from, picture);
    const bool complete = there == static_cast<int>(whole.events.size());
    // An incomplete item cannot be dragged; StoryItem::has_work also reads this flag to tell
    // whether the part can be used.
    scene[item].drag = complete;
    scene[whole.counter].visible = !complete;
    if (!complete || !whole.whole) return;
    // The single picture of the whole replaces the marks. there equals the number of pieces here,
    // so the loop hides all of them.
    scene[whole.whole].alpha = 1;
    for (int i = 1; i <= there; ++i) scene[whole.marks.text + std::to_string(i)].alpha = 0;
}

// The use named by is judged by keeps rather than by progress, so the answer does not depend on
// whether its event is marked yet. If a is done and b is asking, the item is used up unless b
// keeps it. Remarks without an event do not count.
bool Story::used_up(std::string_view item, std::string_view by) const {
    return std::all_of(uses.begin(), uses.end(), [&](const Candidate& use) {
        return use.item != item || use.event.empty() ||
               (use.event == by ? !use.keeps : level_.progress.IsEventDone(use.event));
    });
}

// A goal that was passed already does not come back with an old scene that somebody watches late.
void Story::key_task(const std::string& task) {
    KeyTasks& tasks = level_.service<KeyTasks>();
    // Tasks are compared as text, so their names must sort in story order: "t02" follows "t01",
    // but "t10" sorts before "t9". The current task itself is not added again.
    if (task <= tasks.current()) return;
    tasks.KeyTaskDone();
    tasks.KeyTaskAdd(task);
}

}  // namespace game
