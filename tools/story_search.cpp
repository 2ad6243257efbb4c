/*
 * Looks for dead ends in a chapter by doing its events on a real level without playing the
 * animations or pressing anything. look_at() turns the rows of each room into deeds, each with a
 * test that asks the live scene, inventory and story whether it can be done now. reach() starts
 * the level afresh and does deeds until none is left, with happen() recording each one and working
 * out anew which rooms are open. faults() repeats that with one event left out at a time and
 * compares what could still be reached. The deeds point into the running level, so begin()
 * rebuilds them at each start.
 */
#include "tools/story_search.hpp"

#include "game/levels/common/story/walk_rows.hpp"

#include "engine/assets.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <unistd.h>
#include <algorithm>
#include <map>

namespace tools {

using namespace game::story;

namespace {
int searches = 0;  // each has a folder of its own
}

// Collects these events so that reach() can put them off. Two sources count: clicks whose steps
// leave for good, and venues that have a finale event.
std::set<std::string> last_steps(const Chapter& chapter) {
    std::set<std::string> events;
    // A step leaves for good if it starts the next chapter, or goes to the chapter's last room, to
    // a trap, or to a room with no way back.
    const auto for_good = [&](const Step& step) {
        if (step.kind == Step::NextChapter) return true;
        return step.kind == Step::GoTo &&
               (step.object == chapter.last_room ||
                std::any_of(chapter.rooms.begin(), chapter.rooms.end(), [&](const Room* room) {
                    return (room->trap || room->no_way_back) && step.object == room->name;
                }));
    };
    for (const Room* room : chapter.rooms)
        for (const Zone& zone : room->zones)
            for (const Click& row : zone.clicks)
                if (std::any_of(row.then.begin(), row.then.end(), for_good))
                    events.insert(row.waits_for.always() ? row.event.text : row.waits_for.all[0].text);
    // Both the win and the finale event count, since the win already sets off the leaving.
    for (const Venue* venue : chapter.venues)
        if (venue->finale.event) events.insert({win_of(*venue), venue->finale.event.text});
    return events;
}

// The process number and a counter together keep searches apart, both within one program and
// between programs that share the work. The first search of process 4321 uses
// "story-search-4321-1".
StorySearch::StorySearch(const Chapter& chapter)
    : chapter_(chapter),
      profiles_(std::filesystem::temp_directory_path() /
                ("story-search-" + std::to_string(getpid()) + "-" + std::to_string(++searches))) {
    for (const Room* room : chapter.rooms) {
        ways_[room] = ways_of(*room);
        // Each step that goes to a room with no way back is noted with the event it belongs to.
        // Once that event is done, find_open_rooms() starts from the new room.
        walk(*room, {.step = [&](const Step& step, const Mention& where) {
            for (const Room* to : chapter.rooms)
                if (step.kind == Step::GoTo && to->no_way_back && to->name == step.object.text)
                    passages_.emplace_back(where.event, to->name.text);
        }});
    }
    // If the chapter opens on a venue, winning it leads into the venue's room. The entry goes to
    // the front because the last finished passage counts, so a later passage still overrides this
    // one.
    for (const Venue* venue : chapter.venues)
        if (venue->name == chapter.start_room.text)
            passages_.emplace(passages_.begin(), win_of(*venue), venue->room.text);
    begin();
}

StorySearch::~StorySearch() {
    // The game is let go before its folder is removed, so it no longer uses the files there.
    app_.reset();
    std::filesystem::remove_all(profiles_);
}

void StorySearch::begin() {
    // The old app refers to the old engine, so it must go before engine_ is replaced two lines
    // below.
    app_.reset();
    // Removing the folder keeps saved progress from one run out of the next.
    std::filesystem::remove_all(profiles_);
    engine_ = std::make_unique<engine::Engine>(1);
    app_ = std::make_unique<game::App>(*engine_, game::Folders{engine::assets(), profiles_});
    app_->profiles.add("Player");
    app_->Start(chapter_.name.text);
    engine_->step(0);
    // The tests in the old deeds refer to the story of the level that has just been replaced, so
    // they can't be kept.
    deeds_.clear();
    open_rooms_.clear();
    for (const Room* room : chapter_.rooms) look_at(*room);
    for (const Venue* venue : chapter_.venues) {
        // A venue that opens the chapter can be played at once. Others need their room open and
        // their gate in reach.
        const auto open = [this, venue] {
            if (venue->name == chapter_.start_room.text) return true;
            return can_enter(venue->room.text) && within(gate_of(*venue), venue->room);
        };
        deeds_.push_back({win_of(*venue), venue->room.text, open, {}});
        // What follows the win, being taken or a finale, is a deed of its own that becomes
        // possible once the win is done. A venue with neither has just the win.
        if (const Name after = venue->taken_by ? venue->taken_by : venue->finale.event)
            deeds_.push_back({after.text,
                              venue->room.text,
                              [=, this] { return open() && app_->level->progress.IsEventDone(win_of(*venue)); },
                              {}});
    }
    // Deeds are merely listed above and not tested, so the open rooms can wait until the list is
    // complete.
    find_open_rooms();
}

// Whether a press would reach the object once the player stands in that place.
bool StorySearch::within(std::string_view name, std::string_view place) const {
    // Climbs from the object through its parents. The object and each parent below the place must
    // be visible and take input, but the place itself is not tested. An unknown object, or one
    // that lies elsewhere, ends in null and counts as out of reach.
    const engine::Object* object = engine_->scene.find(name);
    while (object && object->name != place) {
        if (!object->visible || !object->input) return false;
        object = object->parent;
    }
    return object;
}

// Works from the inside out. For a zone inside another zone, its gate must be in reach there, and
// then the same question is asked of the outer zone, until one hangs directly in the room. An
// outer zone that the room does not list makes the answer no.
bool StorySearch::can_enter(const Room& room, const Zone& zone) const {
    if (zone.name == room.name) return true;
    if (!zone.inside) return within(zone.gate, room.name);
    const auto outer =
        std::find_if(room.zones.begin(), room.zones.end(), [&](const Zone& z) { return z.name == zone.inside; });
    return outer != room.zones.end() && within(zone.gate, zone.inside) && can_enter(room, *outer);
}

// An item that opens like a room has no gate: it can be entered for as long as it is in the
// inventory.
bool StorySearch::can_enter(const std::string& wanted) const {
    if (wanted.starts_with("inv_")) return app_->level->interface.get<game::Inventory>().has(wanted);
    return open_rooms_.contains(wanted);
}

void StorySearch::find_open_rooms() {
    // Once a trap is open it stays the one open room until begin() clears the set, because this
    // return comes before the passages and gates are looked at.
    for (const Room* room : chapter_.rooms)
        if (room->trap && open_rooms_.contains(room->name.text)) return void(open_rooms_ = {room->name.text});
    open_rooms_ = {chapter_.start_room.text};
    // There is no break here: each finished passage replaces the start, so the last one in the
    // list decides. Rooms left behind come back only if gates lead to them from the new start.
    for (const auto& [event, room] : passages_)
        if (app_->level->progress.IsEventDone(event)) open_rooms_ = {room};
    // One pass may not be enough, because ways_ is not sorted by distance. If B is looked at
    // before A, and A leads to B and B to C, the first pass opens B, the second C, and the third
    // adds nothing and ends the loop.
    for (bool more = true; more;) {
        more = false;
        for (const auto& [room, gates] : ways_)
            if (open_rooms_.contains(room->name.text))
                for (const std::string& gate : gates)
                    if (within(gate, room->name)) more |= open_rooms_.insert(behind(gate, room->name)).second;
    }
}

// Adds the deeds of one room to the list. Their tests run later and often, so they hold references
// to the chapter's rows, which must outlive this object, and copies of local strings.
void StorySearch::look_at(const Room& room) {
    const std::string name = is_item(room) ? short_name(room.name) : room.name.text;  // an item is entered by having it
    const auto along = [](List<Step> play, List<Step> then) {  // what plays may take things, but starts nothing else
        std::vector<std::string> events;
        for (const Step& step : play)
            if (step.kind == Step::Take) events.push_back(step.object.text);
        for (const Step& step : then)
            if (step.kind == Step::Take || step.kind == Step::Play) events.push_back(step.object.text);
        return events;
    };
    // Entering a room is an event of its own, possible as soon as the room is open. Items get no
    // such deed.
    if (!is_item(room))
        deeds_.push_back({"opn_" + short_name(room.name), name, [=, this] { return can_enter(name); }, {}});
    // This refers to the story of the current level, which ties the deeds below to this one start.
    const game::Story& story = app_->level->story;
    for (const Zone& zone : room.zones) {
        // Reaching an object takes three things: the room is open, the zone can be entered, and
        // nothing between object and zone hides or blocks it.
        const auto here = [this, &room, &zone, name](const std::string& object) {
            return can_enter(name) && can_enter(room, zone) && within(object, zone.name);
        };
        for (const PickUp& row : zone.pick_ups)
            deeds_.push_back(
                {row.event.text, name, [=] { return here(object_of(row, zone)); }, along(row.play, row.then)});
        if (const SmallSearch& row = zone.search; row.event)
            deeds_.push_back(
                {row.event.text, name,
                 [=, &row] { return std::ranges::all_of(row.pieces, [&](Name piece) { return here(piece.text); }); },
                 along({}, row.then)});
        for (const Collectible& row : zone.collectibles)
            deeds_.push_back({row.event.text, name, [=] { return here(object_of(row, zone)); }, {}});
        for (const Click& row : zone.clicks) {
            // Rows without an event leave no mark in the progress, so there is nothing to do or to
            // leave out.
            if (!row.event) continue;
            const bool pressed = row.waits_for.always();
            deeds_.push_back({row.event.text, name,
                              [=, &row, &story, &room, &zone, this] {
                                  // A click that waits is not pressed: it happens when its
                                  // condition holds and the player can be in the zone, so no
                                  // object has to be in reach.
                                  if (!pressed)
                                      return can_enter(name) && can_enter(room, zone) && story.holds(row.waits_for);
                                  if (!story.holds(row.needs)) return false;
                                  const std::string place = place_of(row, zone);
                                  // If the click lies on the enlarged picture of a note, that
                                  // picture is not up yet. The small one that opens it is tested
                                  // instead.
                                  const auto note = std::find_if(zone.notes.begin(), zone.notes.end(),
                                                                 [&](const Note& n) { return big_of(n) == place; });
                                  return here(note == zone.notes.end() ? place : note->small.text);
                              },
                              along(row.play, row.then)});
        }
        for (const Use& row : zone.uses)
            deeds_.push_back({row.event.text, name,
                              [=, &row, &zone, &story, this] {
                                  const std::string item = item_of(row);
                                  // Having the item is not enough: it must also be draggable at
                                  // this point, the row's own needs must hold, and the target must
                                  // be in reach.
                                  return app_->level->interface.get<game::Inventory>().has(item) &&
                                         engine_->scene[item].drag && story.holds(row.needs) &&
                                         here(place_of(row, zone));
                              },
                              along(row.play, row.then)});
        if (zone.puzzle.name)
            deeds_.push_back(
                {"win_" + std::string(zone.puzzle.name.text), name, [=] { return here(zone.puzzle.board.text); }, {}});
    }
    // A photo that is taken out of its close-up is reached through the small picture.
    for (const Zone& zone : room.zones)
        for (const PickUp& row : zone.pick_ups)
            for (const Note& note : zone.notes)
                if (big_of(note) == object_of(row, zone))
                    std::find_if(deeds_.begin(), deeds_.end(), [&](const Deed& d) {
                        // A deed is found for certain, since the loop above has added one for each
                        // pick-up row. Only its test is replaced, so what it takes along stays.
                        return row.event == d.event;
                    })->possible = [this, &room, &zone, &note, name] {
                        return can_enter(name) && can_enter(room, zone) && within(note.small, zone.name);
                    };
}

void StorySearch::happen(const Deed& deed) {
    game::Level& level = *app_->level;
    // Besides saving work, this ends the recursion below when two deeds name each other, because
    // each is marked as done before the deeds that run along are followed.
    if (level.progress.IsEventDone(deed.event)) return;
    if (std::string_view(deed.event).starts_with("get_collect")) level.progress.SetCollected(deed.event);
    level.progress.SetEventDone(deed.event);
    // The handler runs after the event is marked, so it sees the new progress. It may show or hide
    // objects, which is why the open rooms are worked out again right after it.
    level.events.CallEventHandler(deed.event, deed.room);
    find_open_rooms();
    // What runs along happens without asking whether it is possible or left out. faults() makes
    // allowance for that with its own "along" test.
    for (const std::string& along : deed.takes)
        for (const Deed& other : deeds_)
            if (other.event == along) happen(other);
}

std::set<std::string> StorySearch::reach(const std::string& left_out) {
    begin();
    // These events are held back, since doing one early could close rooms that still have
    // something to do.
    const std::set<std::string> last = last_steps(chapter_);
    // Each test is asked afresh just before its deed, so one pass can use what an earlier deed in
    // the same pass has opened or respect what it has closed.
    const auto do_all = [&](bool final) {
        bool any = false;
        for (const Deed& deed : deeds_)
            if (deed.event != left_out && !app_->level->progress.IsEventDone(deed.event) &&
                last.contains(deed.event) == final && deed.possible())
                happen(deed), any = true;
        return any;
    };
    // The second call is made only when the first finds nothing more to do. After a last step the
    // loop returns to the ordinary deeds, which may have become possible in the new place.
    while (do_all(false) || do_all(true)) {
    }
    // Reads the result from the progress, so deeds that merely ran along are included. The level
    // is left in its final state, which faults() goes on to use.
    std::set<std::string> done;
    for (const Deed& deed : deeds_)
        if (app_->level->progress.IsEventDone(deed.event)) done.insert(deed.event);
    return done;
}

// Lists what the rows offer, whether or not it can be reached. An event with several deeds appears
// once.
std::set<std::string> StorySearch::all_events() const {
    std::set<std::string> events;
    for (const Deed& deed : deeds_) events.insert(deed.event);
    return events;
}

std::vector<std::string> StorySearch::faults(unsigned share, unsigned shares) {
    const std::string goal = chapter_.goal.text;
    // This must follow a start of the level, because it reads deeds_. The constructor has seen to
    // that. It runs in each share, so its findings come back from every one of them.
    std::vector<std::string> found = faults_of_walkthrough();
    const std::set<std::string> all = reach();
    if (!all.contains(goal)) found.push_back("\"" + goal + "\" cannot be reached");
    for (unsigned number = 0; const std::string& event : all) {
        // With shares = 3 and share = 1, the events numbered 1, 4 and 7 are looked at. The goal
        // takes up a number too, but is never left out. shares must be at least 1.
        if (number++ % shares != share || event == goal) continue;
        const std::set<std::string> others = reach(event);
        // The deed must be looked up after reach(), which has rebuilt the list. Its test then
        // speaks of the state in which that run ended.
        const auto deed = std::find_if(deeds_.begin(), deeds_.end(), [&](const Deed& d) { return d.event == event; });
        // An event that runs along with another can happen without being chosen, so leaving it out
        // proves nothing, and both checks below pass over it.
        const bool along = std::any_of(deeds_.begin(), deeds_.end(), [&](const Deed& d) {
            return std::find(d.takes.begin(), d.takes.end(), event) != d.takes.end();
        });
        // It is a fault only if the goal was missed and the event can no longer be done. If it
        // still can, the player is merely not finished.
        if (!others.contains(goal) && !along && !deed->possible())
            found.push_back("\"" + event + "\" is needed, but can be closed away before it is done");
        for (const Walk& walk : chapter_.walkthrough())  // or the map would keep quiet about something that can be done
            if (std::count(walk.needs.begin(), walk.needs.end(), event) && others.contains(walk.event.text) && !along &&
                !event.starts_with("opn_"))
                found.push_back("\"" + std::string(walk.event) + "\" does not need \"" + event + "\"");
    }
    return found;
}

// Checks the order and the places in the walkthrough against the rows, without doing any deed.
std::vector<std::string> StorySearch::faults_of_walkthrough() const {
    std::vector<std::string> found;
    std::map<std::string, std::size_t> order;
    // Rows are numbered from 0 in the order they stand. An event listed twice keeps its first
    // place, as emplace does not overwrite.
    for (const Walk& walk : chapter_.walkthrough()) order.emplace(walk.event.text, order.size());
    for (const std::string& event : all_events())
        if (!order.contains(event) && !event.starts_with("get_collect2_"))
            found.push_back("\"" + event + "\" is missing in the walkthrough");
    for (const Walk& walk : chapter_.walkthrough()) {
        const std::string event = walk.event.text;
        // Empty needs are skipped. A need that the walkthrough does not list at all is reported in
        // the same words as one that stands too late.
        for (Name need : walk.needs)
            if (need && (!order.contains(need.text) || order[need.text] > order[event]))
                found.push_back("\"" + event + "\" stands before \"" + need.text + "\", which it needs");
        for (const Deed& deed : deeds_)
            if (walk.room && deed.event == event && !(walk.room == deed.room))
                found.push_back("\"" + event + "\" happens in \"" + deed.room + "\", not where the map marks it");
    }
    // An item may be picked up in one room and used in another, so each use is held against the
    // pick-ups of the whole chapter. If the pick-up has place 7 and the use place 4, the pair is
    // reported.
    for (const Room* room : chapter_.rooms)
        for (const Zone& zone : room->zones)
            for (const Use& use : zone.uses)
                for (const Room* other : chapter_.rooms)
                    for (const Zone& z : other->zones)
                        for (const PickUp& get : z.pick_ups)
                            if (item_of(get) == item_of(use) && order[get.event.text] > order[use.event.text])
                                found.push_back("\"" + std::string(use.event) + "\" stands before \"" +
                                                std::string(get.event) + "\" in the walkthrough");
    return found;
}

}  // namespace tools
