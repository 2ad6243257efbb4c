/*
 * Brings the rows of one room to life. Init goes through the zones once, binding presses,
 * subscribing to events and filling the tables that the level's story shares (hints, puzzles,
 * challenges); the later hooks lean on what it has set up. Presses lead to events, and the
 * subscribers change the scene, so a load can reach the same state by raising the events again.
 * Scenes with the input locked go through perform(), whose busy_ flag the callers look at first.
 * The handlers keep references to the rows and to the room, so both must outlive them.
 */
#include "game/levels/common/story/story_room.hpp"

#include "game/levels/common/captions.hpp"
#include "game/levels/common/collectibles.hpp"
#include "game/levels/common/gates.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/map_marks.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>
#include <utility>

namespace game {

using story::Zone;

namespace {
ZoneOpening opening_of(const Zone& zone) {
    // A point that the row leaves out is handed on as no point at all, not as 0, 0.
    const auto point = [](story::At at) { return at ? std::optional<engine::Point>({at.x, at.y}) : std::nullopt; };
    return {story::or_else(zone.look, "over_frame"), point(zone.from), point(zone.to), point(zone.button)};
}
}  // namespace

// The hooks of one zone.
struct StoryRoom::ZonePlace : Place {
    StoryRoom& room;
    const Zone& row;
    // Null where the zone's row has no make function, so each hook that passes a call on looks
    // first.
    std::unique_ptr<Puzzle> puzzle;

    ZonePlace(StoryRoom& room, const Zone& row) : room(room), row(row), puzzle(room.make_puzzle(row)) {}
    void PreOpen() override {
        if (puzzle) puzzle->PreOpen();
        // The search is laid out before the opening steps run, so those steps already find it in
        // place.
        room.lay_out_search(row);
        room.level_.story.run(row.opening, room);
    }
    void Open() override {
        if (puzzle) puzzle->Open();
        room.show_search(row);
        room.look_for_scenes();
    }
    void PreClose() override {
        if (puzzle) puzzle->PreClose();
        room.hide_search(row);
        room.level_.story.run(row.closing, room);
    }
    void Close() override {
        for (const story::Note& note : row.notes) room.level_.notes.put_away(note.small.text, story::big_of(note));
        // A scene that waits gets another look when the zone shuts, not only when it opens.
        room.look_for_scenes();
    }
    void Reset() override {
        if (puzzle) puzzle->Reset();
    }
    void Skip() override {
        if (puzzle) puzzle->Skip();
    }
};

// home_ starts equal to name_, which makes is_item() false. A derived class that stands for an
// item has to change it before Init, since on() files its subscriptions under home_ and Init asks
// is_item() many times.
StoryRoom::StoryRoom(Level& level, const story::Room& row)
    : level_(level), row_(row), name_(row.name.text), home_(name_), folder_(level.name + "/") {}
// Defined here because ZonePlace and Puzzle are only declared in the header, and unique_ptr needs
// the whole type to delete it.
StoryRoom::~StoryRoom() = default;

// In a level named "town", kind "sfx" and name "aud_bell" give "town/sfx/aud_bell", while
// "common/aud_bell" comes back as it is. The leading slash has to be tested first: "/aud_bell"
// also contains a slash and would otherwise keep it.
std::string StoryRoom::path(std::string_view kind, std::string_view name) const {
    if (name.starts_with('/')) return std::string(name.substr(1));
    return name.find('/') == name.npos ? folder_ + std::string(kind) + "/" + std::string(name) : std::string(name);
}

void StoryRoom::Init() {
    for (const Zone& zone : row_.zones) {
        // The zone that bears the room's own name is the room itself: it gets no ZonePlace and no
        // gate, and its puzzle goes into puzzle_.
        const bool is_room = zone.name == name_;
        if (!is_room) {
            level_.scene.attach(zone.name, "room_hub");
            zones_.push_back(std::make_unique<ZonePlace>(*this, zone));
            // The level gets a bare pointer; zones_ owns the place. Each place is allocated on its
            // own, so it stays where it is when the vector grows.
            level_.add_place(zone.name.text, zones_.back().get());
            if (zone.gate) level_.service<Gates>().bind(zone.gate.text, zone.name.text, opening_of(zone));
        }
        for (const auto& row : zone.notes) add_note(zone, row);
        for (const auto& row : zone.pick_ups) add(zone, row);
        if (zone.search.event) add_search(zone);
        for (const auto& row : zone.uses) add(zone, row);
        for (const auto& row : zone.together) add(zone, row);
        for (const auto& row : zone.clicks) add(zone, row);
        for (const auto& row : zone.collectibles) add(zone, row);
        for (const auto& row : zone.feedback)
            for (story::Name place : row.places) add_feedback(place.text, row);
        if (is_room) puzzle_ = make_puzzle(zone);
        // By now the puzzle exists: for the room it was made just above, for a zone by the
        // constructor of its ZonePlace, which is still the last in zones_.
        if (zone.puzzle.make) add_puzzle(zone, is_room ? *puzzle_ : *zones_.back()->puzzle);
        add_last_of(zone);
    }
    for (const std::string& gate : story::ways_of(row_)) level_.service<Gates>().bind(gate, story::behind(gate, name_));
    add_modes();
    // An item is no room on the map, so what follows is for rooms only.
    if (is_item()) return;
    const std::string short_name = story::short_name(name_);
    on(
        "opn_" + short_name, [this] { mark_on_map(); }, true);
}

// With no_way_back, the rooms that stand before this one in the story's list are locked on the
// map: in a list a, b, c, opening c locks a and b. The order of that list therefore matters.
void StoryRoom::mark_on_map() {
    MapMarks& map = level_.service<MapMarks>();
    map.VisitMapRoom(story::short_name(name_));
    if (!row_.no_way_back) return;
    for (const StoryRoom* room : level_.story.rooms()) {
        if (room == this) break;
        map.LockMapRoom(story::short_name(room->name_), true);
    }
}

std::unique_ptr<Puzzle> StoryRoom::make_puzzle(const Zone& zone) {
    if (!zone.puzzle.make) return nullptr;  // none, or one that a class of the room's own plays
    return zone.puzzle.make(level_, {zone.puzzle.name.text, zone.name.text});
}

void StoryRoom::add_puzzle(const Zone& zone, Puzzle& puzzle) {
    // The story keeps bare pointers and references to the puzzle, which belongs to this room or to
    // one of its zone places.
    level_.story.challenges[puzzle.event()] = &puzzle;
    level_.story.puzzles[puzzle.owner.name] = [&puzzle] { puzzle.announce(); };
    // A lock is hinted at move by move; a mini-game only as far as its gate.
    Hint way = way_to(row_, zone);
    way.type = puzzle.is_mini_game() ? "win" : "click";
    // For a mini-game in zone b that lies inside zone a, way_to gives a as zz and b as subzz.
    // Emptying subzz makes a the last stop, and the gate of b becomes the place to point at. A
    // lock keeps the whole way and points at its own "_hint" object.
    way.use_place = puzzle.is_mini_game() ? zone.gate.text : "obj_" + part_of(zone) + "_hint";
    if (puzzle.is_mini_game() && is_item()) way.use_place = zone.puzzle.board.text;  // its gate lies in the bar
    if (puzzle.is_mini_game()) way.subzz = way.subzz_gate = "";
    level_.story.hints[puzzle.event()] = way;
    puzzle.uncovered = [this, &zone] { return level_.story.holds(zone.puzzle.uncovered_by); };
    puzzle.play = [this, &zone](std::function<void()> end) {
        for (const story::Change& change :
             zone.puzzle.end)  // a gate that goes leads nobody back to the solved board meanwhile
            if (change.kind == story::Change::Erase &&
                std::count(change.objects.begin(), change.objects.end(), zone.gate))
                level_.scene[zone.gate].input = false;
        perform(zone.puzzle.play, std::move(end));
    };
    puzzle.after = [this, &zone] {
        // The solved board may be the last thing to do in its zone, so the zone is left before the
        // steps that follow are run.
        close_if_last(zone, "win_" + std::string(zone.puzzle.name));
        level_.story.run(zone.puzzle.then, *this);
        look_for_scenes();
    };
    // A load also replays what has only been started. How an item looks in the bar changes at once.
    on(
        puzzle.event(),
        [this, &puzzle, &zone] {
            if (level_.progress.IsEventDone(puzzle.event())) level_.story.apply(zone.puzzle.end);
        },
        is_item());
}

// Each event is watched under its plain name and with "_end", as a load raises the one and a
// played scene the other. give() and use() mark an event done before raising either, so the check
// already counts it, and the gate goes with whichever event comes last.
void StoryRoom::add_last_of(const Zone& zone) {
    const auto check = [this, &zone] {
        if (zone.last_of.erases_gate && nothing_left(zone)) erase_gate(zone);
    };
    for (story::Name event : zone.last_of.events)
        on(event, check, is_item()), on(std::string(event) + "_end", check, is_item());
}

// An object that is not found is passed over: the row then simply has no press.
void StoryRoom::bind(const std::string& object, std::function<void()> press, int cursor) {
    engine::Object* found = level_.scene.expect(object);
    if (!found) return;
    level_.bind(*found, std::move(press), cursor);
    (*found)[engine::Pointing::Enter] = [this, cursor] { level_.SetCursor(cursor); };
}

// Without at_once the handler is filed under home_, and what it shows waits for that place;
// "instant" is for changes that must not wait.
void StoryRoom::on(std::string_view event, std::function<void()> handler, bool at_once) {
    level_.events.AddSubscriber(event, std::move(handler), at_once ? "instant" : home_);
}

// A load raises the event itself; in play, what comes before the scene and what comes after it are raised apart. How an
// item looks in the bar changes wherever the player is.
void StoryRoom::changes(const std::string& event, const std::function<void()>& begin,
                        const std::function<void()>& end) {
    // An event "get_key" ends up with four subscriptions: begin on "get_key" and "get_key_beg",
    // end on "get_key" and "get_key_end". Only one of the two ways may be raised in a single go,
    // or the changes are applied twice.
    on(event, begin, is_item()), on(event, end);
    on(event + "_beg", begin), on(event + "_end", end);
}

// Does not look at busy_ itself, so callers must do so first.
void StoryRoom::perform(std::span<const story::Step> steps, std::function<void()> end) {
    busy_ = true;
    level_.items.Lock(true);
    level_.story.run(steps, *this, [this, end = std::move(end)] {
        // Both locks are released before end runs, because end may start the next scene, as use()
        // does for uses that belong together, and look_for_scenes() may find another.
        busy_ = false;
        level_.items.Lock(false);
        if (end) end();
    });
}

void StoryRoom::happen(const std::string& event) { level_.events.CallEventHandler(event); }
void StoryRoom::leave(const Zone& zone) {
    // Closes the zone only if it is the one being shown; an event that finishes another zone
    // leaves the present one open.
    if (level_.subroom.GetCurrentSubRoom() == zone.name) level_.subroom.CloseSubRoom();
}
void StoryRoom::erase_gate(const Zone& zone) { level_.scene.erase(zone.gate); }

void StoryRoom::hint(const Zone& zone, std::string_view event, std::string type, std::string get_obj,
                     std::string inv_obj, std::string place) {
    Hint hint = way_to(row_, zone);
    hint.type = std::move(type), hint.get_obj = std::move(get_obj), hint.inv_obj = std::move(inv_obj),
    hint.use_place = std::move(place);
    level_.story.hints[std::string(event)] = std::move(hint);
}

// The order of the cases matters: an item is reached through the bar whatever zone is meant, and
// the room's own zone needs no gate. Nesting is followed one level deep, from the zone to the one
// it lies in. If that outer zone is not among the rows, the zone is treated as lying straight in
// the room.
Hint way_to(const story::Room& room, const story::Zone& zone) {
    if (story::is_item(room))
        return {.room = "int_deploy_inv", .zz = room.name.text, .zz_gate = story::short_name(room.name)};
    if (zone.name == room.name) return {.room = room.name.text};
    for (const Zone& outer : room.zones)
        if (zone.inside && outer.name == zone.inside)
            return {.room = room.name.text,
                    .zz = outer.name.text,
                    .zz_gate = outer.gate.text,
                    .subzz = zone.name.text,
                    .subzz_gate = zone.gate.text};
    return {.room = room.name.text, .zz = zone.name.text, .zz_gate = zone.gate.text};
}

// A name that fits no zone does nothing.
void StoryRoom::open(const std::string& name) {
    for (const Zone& zone : row_.zones)
        if (zone.name == name) level_.subroom.GotoSubRoom(name, opening_of(zone));
}

void StoryRoom::add_modes() {
    std::vector<std::string> parents{name_}, gates = story::ways_of(row_);
    // Gates whose names begin with "grm_" get no light from here.
    std::erase_if(gates, [](const std::string& gate) { return gate.starts_with("grm_"); });
    for (const Zone& zone : row_.zones) {
        if (zone.gate && !is_item()) gates.push_back(zone.gate.text);
        if (zone.name != name_) parents.push_back(zone.name.text);
    }
    const std::string short_name = story::short_name(name_);
    // parents and gates are copied into the handler, as it is called long after this function has
    // returned.
    on(
        "update_game_mode_" + short_name,
        [this, parents, gates] {
            const auto effect = [&](Help help, const char* name) {
                return allows(level_.app.record, help) ? "assets/levels/common/fx/" + std::string(name) : "";
            };
            const std::string area = effect(Help::AreaSparkles, "sparkle_effect");
            level_.items.TurnChildGfx(parents, name_, area);
            for (const std::string& gate : gates) {
                // If scene sparkles are allowed and area sparkles are not, a "gho_" gate gets
                // "ho_effect", while the others get an empty picture and a hidden "_focus".
                const std::string light = gate.starts_with("gho_") ? effect(Help::SceneSparkles, "ho_effect") : area;
                level_.scene[gate].picture = light;
                level_.scene[gate + "_focus"].visible = !light.empty();
            }
        },
        is_item());
    on("update_performance_mode_" + short_name, [this] {
        for (story::Name object : row_.decor)
            level_.scene[object].active = level_.engine.settings.performance_mode != 1;
    });
}

void StoryRoom::PreClose() {
    // Gives back the map button that PreOpen has taken away; the two must stay a pair.
    if (row_.trap) level_.interface.WidgetSetInput("int_button_map", true);
    if (puzzle_) puzzle_->PreClose();
}
void StoryRoom::Reset() {
    if (puzzle_) puzzle_->Reset();
}
void StoryRoom::Skip() {
    if (puzzle_) puzzle_->Skip();
}

void StoryRoom::PreOpen() {
    if (puzzle_) puzzle_->PreOpen();
    level_.service<Collectibles>().CollectItemMorphing();
    level_.service<Collectibles>().MorphItemMorphing();
    // Without an ambience of its own, a room whose short name is "cry" plays "aud_cry_env".
    level_.audio.EnvPlay({path("env", story::or_else(row_.ambience, "aud_" + story::short_name(name_) + "_env"))},
                         2.5f);
    for (const Zone& zone : row_.zones) lay_out_search(zone);
    level_.story.run(row_.entering, *this);
    if (row_.trap) level_.interface.WidgetSetInput("int_button_map", false);
}

void StoryRoom::Open() {
    const std::string short_name = story::short_name(name_), opened = "opn_" + short_name;
    if (row_.trap) level_.items.Lock(false);
    // Has to be read before the event is marked done just below, or no visit would count as the
    // first.
    first_visit_ = !level_.progress.IsEventDone(opened);
    if (first_visit_) {
        level_.progress.SetEventDone(opened);
        if (!row_.silent_start) level_.captions.ShowBbt("bbt_" + short_name + "_opn");
        level_.story.run(row_.first_visit, *this);
    }
    // Raised on every opening, not only the first. The two mode events follow so that lights and
    // decor fit the settings as they are now.
    level_.events.CallEventHandler(opened);
    level_.events.CallEventHandler("update_game_mode_" + short_name);
    level_.events.CallEventHandler("update_performance_mode_" + short_name);
    if (puzzle_) puzzle_->Open();
    // The opening steps run before the waiting scenes are looked at, so these judge the room as it
    // stands after them.
    level_.story.run(row_.opening, *this);
    look_for_scenes();
}

void StoryRoom::Close() {
    level_.story.run(row_.closing, *this);
    for (const Zone& zone : row_.zones)
        for (const story::Note& note : zone.notes) level_.notes.put_away(note.small.text, story::big_of(note));
}

}  // namespace game
