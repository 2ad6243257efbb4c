#include "game/levels/common/story/story_room.hpp"

#include "game/levels/common/story/one_press.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Pointing;
using story::Zone;

// The hooks of one zone.
struct StoryRoom::ZonePlace : Place {
    StoryRoom& room;
    const Zone& row;
    std::unique_ptr<Puzzle> puzzle;

    ZonePlace(StoryRoom& room, const Zone& row) : room(room), row(row) {
        if (!row.puzzle.name) return;
        puzzle = row.puzzle.make ? row.puzzle.make(room.level_)
                                 : std::make_unique<OnePress>(room.level_, row.puzzle.name.text, row.puzzle.board.text);
    }
    void PreOpen() override {
        if (puzzle) puzzle->PreOpen();
        room.level_.story.run(row.opening, room);
    }
    void Open() override {
        if (puzzle) puzzle->Open();
        room.look_for_scenes();
    }
    void PreClose() override {
        if (puzzle) puzzle->PreClose();
        room.level_.story.run(row.closing, room);
    }
    void Close() override {
        for (const story::Note& note : row.notes) room.level_.notes.NoteScaleClose(note.small.text, story::big_of(note));
        room.look_for_scenes();
    }
    void Reset() override { if (puzzle) puzzle->Reset(); }
    void Skip() override { if (puzzle) puzzle->Skip(); }
};

StoryRoom::StoryRoom(Level& level, const story::Room& row) : level_(level), row_(row), name_(row.name.text), home_(name_), folder_(level.name + "/") {}
StoryRoom::~StoryRoom() = default;

std::string StoryRoom::path(std::string_view kind, std::string_view name) const {
    return name.find('/') == name.npos ? folder_ + std::string(kind) + "/" + std::string(name) : std::string(name);
}

void StoryRoom::Init() {
    for (const Zone& zone : row_.zones) {
        const bool is_room = zone.name == name_;
        if (!is_room) {
            level_.scene.attach(zone.name, "room_hub");
            zones_.push_back(std::make_unique<ZonePlace>(*this, zone));
            level_.add_place(zone.name.text, zones_.back().get());
            if (zone.gate) bind(zone.gate.text, [this, name = std::string(zone.name.text)] { open(name); }, CURSOR_LOUPE);
        }
        for (const auto& row : zone.notes) add_note(zone, row);
        for (const auto& row : zone.pick_ups) add(zone, row);
        for (const auto& row : zone.uses) add(zone, row);
        for (const auto& row : zone.together) add(zone, row);
        for (const auto& row : zone.clicks) add(zone, row);
        for (const auto& row : zone.collectibles) add(zone, row);
        for (const auto& row : zone.feedback)
            for (story::Name place : row.places) add_feedback(place.text, row);
        if (Puzzle* puzzle = is_room ? nullptr : zones_.back()->puzzle.get()) {
            level_.story.puzzles[puzzle->name()] = [puzzle] { puzzle->announce(); };
            puzzle->play = [this, &zone](std::function<void()> end) {
                for (const story::Change& change : zone.puzzle.end)  // a gate that goes leads nobody back to the solved board meanwhile
                    if (change.kind == story::Change::Erase && std::count(change.objects.begin(), change.objects.end(), zone.gate))
                        level_.scene[zone.gate].input = false;
                level_.story.run(zone.puzzle.play, *this, std::move(end));
            };
            puzzle->after = [this, &zone] {
                level_.story.run(zone.puzzle.then, *this);
                look_for_scenes();
            };
            // A load also replays what has only been started.
            on(puzzle->event(), [this, puzzle, &zone] {
                if (level_.progress.IsEventDone(puzzle->event())) level_.story.apply(zone.puzzle.end);
            });
        }
        for (story::Name event : zone.last_of.events) {
            const auto check = [this, &zone] {
                if (zone.last_of.erases_gate && nothing_left(zone)) erase_gate(zone);
            };
            on(event, check, is_item()), on(std::string(event) + "_end", check, is_item());
        }
    }
    for (const std::string& gate : story::ways_of(row_))
        bind(gate, [this, to = story::behind(gate, name_)] { level_.room.GotoRoom(to); }, gate[1] == 'r' ? CURSOR_UP : CURSOR_LOUPE);
    add_modes();
}

void StoryRoom::bind(const std::string& object, std::function<void()> press, int cursor) {
    engine::Object* found = level_.scene.find(object);
    if (!found) return;
    engine::Object& o = *found;
    o[Pointing::Press] = std::move(press);
    o[Pointing::Enter] = [this, cursor] { level_.engine.pointer.cursor = cursor; };
    o[Pointing::Leave] = [this] { level_.engine.pointer.cursor = CURSOR_DEFAULT; };
}

void StoryRoom::on(std::string_view event, std::function<void()> handler, bool at_once) {
    level_.events.AddSubscriber(event, std::move(handler), at_once ? "instant" : home_);
}

void StoryRoom::happen(const std::string& event) { level_.events.CallEventHandler(event); }
void StoryRoom::leave(const Zone& zone) {
    if (level_.subroom.GetCurrentSubRoom() == zone.name) level_.subroom.CloseSubRoom();
}
void StoryRoom::erase_gate(const Zone& zone) { level_.scene.erase(zone.gate); }

void StoryRoom::hint(const Zone& zone, std::string_view event, std::string type, std::string get_obj, std::string inv_obj, std::string place) {
    Hint& hint = level_.story.hints[std::string(event)];
    hint = {std::move(type), name_, "", "", "", "", std::move(get_obj), std::move(inv_obj), std::move(place)};
    if (is_item()) hint.room = "int_deploy_inv", hint.zz = name_, hint.zz_gate = home_;
    if (zone.name == name_) return;
    hint.zz = zone.name.text;
    hint.zz_gate = zone.gate.text;
    if (!zone.inside) return;
    for (const Zone& outer : row_.zones)
        if (outer.name == zone.inside) {
            hint.subzz = std::exchange(hint.zz, outer.name.text);
            hint.subzz_gate = std::exchange(hint.zz_gate, outer.gate.text);
        }
}

void StoryRoom::open(const std::string& name) {
    for (const Zone& zone : row_.zones) {
        if (zone.name != name) continue;
        ZoneOpening opening;
        const auto point = [](story::At at) { return at ? std::optional<engine::Point>({at.x, at.y}) : std::nullopt; };
        if (zone.look) opening.frame = zone.look.text;
        opening.from = point(zone.from), opening.to = point(zone.to), opening.button = point(zone.button);
        level_.subroom.GotoSubRoom(name, opening);
    }
}

// ---- taking things

void StoryRoom::add(const Zone& zone, const story::PickUp& row) {
    const std::string event = row.event.text, object = object_of(row, zone), item = item_of(row);
    const auto take = [this, &zone, &row] { give(zone, row); };
    bind(object, take, CURSOR_GET);
    level_.story.pick_ups[event] = take;
    const story::Note* note = note_behind(zone, object);
    hint(zone, event, "get", note ? note->small.text : object, "", "");

    const auto add = [this, event, object, item, whole = level_.story.piece_item(event)] {
        if (whole) level_.story.add_piece(*whole, event, object);
        else level_.interface.inventory.InventoryItemAdd(item, object);
        level_.story.mark_items();
    };
    const auto begin = [this, &row, sparkle = sparkle_of(row, zone)] {
        level_.scene.erase(sparkle);
        level_.story.apply(row.changes);
    };
    const auto end = [this, &row] { level_.story.apply(row.end); };
    on(event, add, true), on(event, begin), on(event, end);
    on(event + "_beg", add, true), on(event + "_beg", begin), on(event + "_end", end);
}

void StoryRoom::give(const Zone& zone, const story::PickUp& row) {
    const std::string event = row.event.text;
    if (level_.progress.IsEventDone(event) || (row.play.size() && busy_)) return;
    if (const story::Note* note = note_behind(zone, object_of(row, zone))) level_.notes.NoteScaleClose(note->small.text, story::big_of(*note));
    const auto taken = [this, event, &zone, &row] {
        close_if_last(zone, event);
        level_.story.run(row.then, *this);
        look_for_scenes();
    };
    if (!row.play.size()) {
        level_.progress.SetEventDone(event);
        happen(event);
        level_.items.GetItem();
        return taken();
    }
    happen(event + "_beg");
    level_.items.GetItem();
    busy_ = true;
    level_.items.Lock(true);
    level_.story.run(row.play, *this, [this, event, taken] {
        busy_ = false;
        level_.items.Lock(false);
        level_.progress.SetEventDone(event);
        happen(event + "_end");
        taken();
    });
}

bool StoryRoom::nothing_left(const Zone& zone) const {
    const auto& all = zone.last_of.events;
    return std::all_of(all.begin(), all.end(), [&](story::Name event) { return level_.story.holds(story::done(event)); });
}

void StoryRoom::close_if_last(const Zone& zone, std::string_view event) {
    const auto& all = zone.last_of.events;
    const bool counts = std::find(all.begin(), all.end(), event) != all.end();
    if (counts && zone.last_of.closes_zone && nothing_left(zone)) leave(zone);
}

// ---- using things

void StoryRoom::add(const Zone& zone, const story::Use& row) {
    const std::string event = row.event.text, item = item_of(row), place = place_of(row, zone);
    level_.story.uses.push_back({item, event, row.keeps_item, [this, &zone, &row] { return use(zone, row); }});
    hint(zone, event, "use", "", item, place);
    if (row.without.play.size() || row.without.caption) {
        add_feedback(place, row.without);
        for (story::Name further : row.without.places) add_feedback(further.text, row.without);
    }
    const auto begin = [this, &row] { level_.story.apply(row.begin); };
    const auto end = [this, &row] { level_.story.apply(row.end); };
    const auto remove = [this, item, event] {
        if (level_.story.used_up(item, event)) level_.interface.inventory.InventoryItemRemove(item);
    };
    on(event, begin, is_item()), on(event, remove, true), on(event, end);
    on(event + "_beg", begin), on(event + "_inv", remove), on(event + "_end", end);
}

bool StoryRoom::use(const Zone& zone, const story::Use& row) {
    const std::string event = row.event.text, item = item_of(row);
    if (busy_ || level_.progress.IsEventDone(event) || !level_.story.holds(row.needs)) return false;
    if (level_.items.ApplyObj(item, zone.gate)) {
        open(zone.name.text);
        return true;
    }
    if (!level_.items.ApplyObj(item, place_of(row, zone))) return false;
    happen(event + "_inv");
    happen(event + "_beg");
    busy_ = true;
    level_.items.Lock(true);
    level_.audio.PlayAudio(Audio::Sfx, path("sfx", "aud_" + event));
    const story::Together* together = finished_by(zone, event);
    if (together) level_.story.apply(together->begin);
    const auto end = [this, event, &row, together] {
        busy_ = false;
        level_.items.Lock(false);
        level_.progress.SetEventDone(event);
        happen(event + "_end");
        level_.story.mark_items();
        level_.story.run(row.then, *this);
        if (together) level_.story.run(together->then, *this);
        look_for_scenes();
    };
    level_.story.run(row.play, *this, [this, together, end] { together ? level_.story.run(together->play, *this, end) : end(); });
    return true;
}

// ---- uses that belong together

void StoryRoom::add(const Zone&, const story::Together& row) {
    const auto finish = [this, &row] {
        if (!std::all_of(row.events.begin(), row.events.end(), [&](story::Name e) { return level_.progress.IsEventDone(e); })) return;
        level_.story.apply(row.begin);
        level_.story.apply(row.end);
    };
    for (story::Name event : row.events) on(event, finish), on(std::string(event) + "_end", finish);
}

const story::Together* StoryRoom::finished_by(const Zone& zone, std::string_view event) const {
    for (const story::Together& row : zone.together) {
        const bool belongs = std::find(row.events.begin(), row.events.end(), event) != row.events.end();
        if (belongs && std::all_of(row.events.begin(), row.events.end(), [&](story::Name e) { return e == event || level_.progress.IsEventDone(e); }))
            return &row;
    }
    return nullptr;
}

void StoryRoom::add_feedback(const std::string& place, const story::Feedback& row) {
    const auto answer = [this, place, &row] {
        if (busy_) return;
        level_.captions.ShowBbt(caption_of(row, place));
        if (!level_.story.holds(row.needs)) return;
        busy_ = true;
        level_.items.Lock(true);
        level_.audio.PlayAudio(Audio::Sfx, path("sfx", refusal_of(row, place)));
        level_.story.run(row.play, *this, [this] {
            busy_ = false;
            level_.items.Lock(false);
        });
    };
    if (!row.item) return bind(place, answer, CURSOR_HAND);
    level_.story.uses.push_back({row.item.text, "", true, [this, place, &row, answer] {
        const bool dropped_here = level_.items.ApplyObj(row.item, place);
        if (dropped_here) answer();
        return dropped_here;
    }});
}

// ---- things that are pressed, and scenes

void StoryRoom::add(const Zone& zone, const story::Click& row) {
    const std::string event = row.event.text;
    const auto pressed = [this, &zone, &row] { level_.story.holds(row.needs) ? play(zone, row) : level_.captions.ShowBbt(row.too_early.text); };
    if (row.waits_for.always()) {
        const std::string place = place_of(row, zone);
        bind(place, pressed, CURSOR_HAND);
        const story::Note* note = note_behind(zone, place);
        if (!event.empty()) hint(zone, event, "click", "", "", note ? note->small.text : place);
    }
    if (event.empty()) return;
    level_.story.clicks[event] = pressed;
    const auto begin = [this, &row] { level_.story.apply(row.begin); };
    const auto end = [this, &row] { level_.story.apply(row.end); };
    on(event, begin, is_item()), on(event, end);
    on(event + "_beg", begin), on(event + "_end", end);
}

void StoryRoom::play(const Zone& zone, const story::Click& row) {
    const std::string event = row.event.text;
    if (busy_ || beside_.contains(&row) || (!event.empty() && level_.progress.IsEventDone(event))) return;
    if (row.locks) busy_ = true;
    else beside_.insert(&row);
    if (event.empty()) level_.story.apply(row.begin);
    else happen(event + "_beg");
    if (row.locks) level_.items.Lock(true);
    const story::Note* note = note_behind(zone, place_of(row, zone));
    if (row.sound || !note) level_.audio.PlayAudio(Audio::Sfx, path("sfx", story::or_else(row.sound, "aud_" + event)));
    level_.story.run(row.play, *this, [this, event, note, &row, &zone] {
        if (note) level_.notes.NoteScaleClose(note->small.text, story::big_of(*note));
        if (row.locks) busy_ = false, level_.items.Lock(false);
        else beside_.erase(&row);
        if (event.empty()) {
            level_.story.apply(row.end);
        } else {
            level_.progress.SetEventDone(event);
            happen(event + "_end");
            close_if_last(zone, event);
        }
        level_.story.run(row.then, *this);
        const bool speaks = std::any_of(row.then.begin(), row.then.end(), [](const story::Step& step) { return step.kind == story::Step::Voice; });
        if (speaks) level_.engine.motion.after(3, [this] { look_for_scenes(); });  // that is heard out first
        else look_for_scenes();
    });
}

void StoryRoom::look_for_scenes() {
    const std::string here = level_.place_on_screen();
    if (busy_ || level_.subroom.IsAnim() || level_.room.switching()) return;  // it is looked for again on arrival
    for (const Zone& zone : row_.zones)
        for (const story::Click& row : zone.clicks)
            if (zone.name == here && !row.waits_for.always() && level_.story.holds(row.waits_for) && !level_.progress.IsEventDone(row.event) &&
                !beside_.contains(&row))
                return play(zone, row);
}

// ---- notes and collectibles

const story::Note* StoryRoom::note_behind(const Zone& zone, std::string_view object) const {
    const auto found = std::find_if(zone.notes.begin(), zone.notes.end(), [&](const story::Note& note) { return story::big_of(note) == object; });
    return found == zone.notes.end() ? nullptr : found;
}

void StoryRoom::add_note(const Zone&, const story::Note& row) {
    const auto toggle = [this, small = std::string(row.small.text), big = story::big_of(row)] { level_.notes.NoteScale(small, big); };
    bind(row.small.text, toggle, CURSOR_LOUPE);
    bind(story::big_of(row), toggle, CURSOR_HAND);
}

void StoryRoom::add(const Zone& zone, const story::Collectible& row) {
    bind(object_of(row, zone), [this, &zone, &row] { collect(zone, row); }, CURSOR_GET);
    on(row.event, [this, &row, group = group_of(row, zone)] {
        level_.scene.erase(group);
        level_.story.apply(row.changes);
    });
}

void StoryRoom::collect(const Zone& zone, const story::Collectible& row) {
    if (level_.progress.IsCollected(row.event)) return;
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_morphing");
    level_.progress.SetCollected(row.event);
    if (!std::string_view(row.event).starts_with("get_collect2_")) level_.progress.SetEventDone(row.event);
    for (const char* what : {"collect", "replace"}) {
        const std::string seen = seen_as(row, zone, what);
        level_.engine.motion.stop_tweens(seen);
        level_.scene[seen].alpha = 0;
    }
    level_.items.PlayEffectHO(object_of(row, zone), [this, &row] { level_.events.CallEventHandler(row.event); });
    close_if_last(zone, row.event);
}

// ---- the room as a whole

void StoryRoom::add_modes() {
    std::vector<std::string> parents{name_}, gates = story::ways_of(row_);
    std::erase_if(gates, [](const std::string& gate) { return gate.starts_with("grm_"); });
    for (const Zone& zone : row_.zones) {
        if (zone.gate && !is_item()) gates.push_back(zone.gate.text);
        if (zone.name != name_) parents.push_back(zone.name.text);
    }
    const std::string short_name = story::short_name(name_);
    on("update_game_mode_" + short_name, [this, parents, gates] {
        const ProfileRecord& record = level_.app.record;
        const auto effect = [&](bool wanted, const char* name) {
            return record.gamemode == Custom && !wanted ? std::string() : "assets/levels/common/fx/" + std::string(name);
        };
        const std::string area = effect(record.gamemode_custom.sparkle_area, "sparkle_effect");
        level_.items.TurnChildGfx(parents, name_, area);
        for (const std::string& gate : gates)
            level_.scene[gate].picture = gate.starts_with("gho_") ? effect(record.gamemode_custom.sparkle_ho, "ho_effect") : area;
    }, is_item());
    on("update_performance_mode_" + short_name, [this] {
        for (story::Name object : row_.decor) level_.scene[object].active = level_.engine.settings.performance_mode != 1;
    });
}

void StoryRoom::PreOpen() {
    for (const Zone& zone : row_.zones)
        for (const story::Collectible& row : zone.collectibles)
            level_.items.Flicker(group_of(row, zone), seen_as(row, zone, "collect"), seen_as(row, zone, "replace"));
    level_.audio.EnvPlay({path("env", story::or_else(row_.ambience, "aud_" + story::short_name(name_) + "_env"))}, 2.5f);
}

void StoryRoom::Open() {
    const std::string short_name = story::short_name(name_), opened = "opn_" + short_name;
    if (!level_.progress.IsEventDone(opened)) {
        level_.progress.SetEventDone(opened);
        if (!row_.silent_start) level_.captions.ShowBbt("bbt_" + short_name + "_opn");
    }
    level_.events.CallEventHandler(opened);
    level_.events.CallEventHandler("update_game_mode_" + short_name);
    level_.events.CallEventHandler("update_performance_mode_" + short_name);
    level_.story.run(row_.opening, *this);
    look_for_scenes();
}

void StoryRoom::Close() {
    level_.story.run(row_.closing, *this);
    for (const Zone& zone : row_.zones)
        for (const story::Note& note : zone.notes) level_.notes.NoteScaleClose(note.small.text, story::big_of(note));
}

}  // namespace game
