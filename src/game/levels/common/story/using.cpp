// What a story room does when things are tried on its places, and when those are pressed with empty hands.
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/captions.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <utility>

namespace game {

using story::Zone;

void StoryRoom::add(const Zone& zone, const story::Use& row) {
    const std::string event = row.event.text, item = item_of(row), place = place_of(row, zone);
    // The entry carries two answers for a dropped item: use() when it may work now, and
    // too_early() when it is right but has to wait.
    level_.story.uses.push_back({item, event, row.keeps_item, [this, &zone, &row] { return use(zone, row); },
                                 [this, &zone, &row] { return too_early(zone, row); }});
    hint(zone, event, "use", "", item, place);
    if (row.without.play.size() || row.without.caption) {
        add_feedback(place, row.without);
        for (story::Name further : row.without.places) add_feedback(further.text, row.without);
    }
    const auto begin = [this, &row] { level_.story.apply(row.begin); };
    const auto end = [this, &row] { level_.story.apply(row.end); };
    const auto remove = [this, item, event] {
        // Asked when the event is raised, not while binding, since other uses of the same item may
        // still be open then.
        if (level_.story.used_up(item, event)) level_.interface.get<Inventory>().InventoryItemRemove(item);
    };
    changes(event, begin, end);
    // use() raises "_inv" ahead of the scene, so the item leaves the bar at once; the plain event
    // does the same for a load.
    on(event, remove, true), on(event + "_inv", remove, true);
}

// Returns true when the drop has been dealt with. False leaves it to others: a scene plays, the
// needs are not met, the use is done already, or the item was dropped elsewhere.
bool StoryRoom::use(const Zone& zone, const story::Use& row) {
    const std::string event = row.event.text, item = item_of(row);
    if (busy_ || !level_.story.holds(row.needs)) return false;
    // An item dropped on the gate of the zone opens that zone and is not used up; it has to be
    // dropped again inside.
    if (const Zone* on_the_way = zone_dropped_on(zone, item)) {
        open(on_the_way->name.text);
        return true;
    }
    if (level_.progress.IsEventDone(event) || !level_.items.ApplyObj(item, place_of(row, zone))) return false;
    happen(event + "_inv");
    happen(event + "_beg");
    level_.audio.PlayAudio(Audio::Sfx, path("sfx", story::or_else(row.sound, "aud_" + event)));
    // Looked up before the event is marked done, so finished_by() counts it as done in advance.
    const story::Together* together = finished_by(zone, event);
    if (together) level_.story.apply(together->begin);
    const auto end = [this, event, &row, &zone, together] {
        // Must come before "_end" is raised and before close_if_last(), as both lead to checks of
        // what is done.
        level_.progress.SetEventDone(event);
        happen(event + "_end");
        level_.story.mark_items();
        close_if_last(zone, event);
        level_.story.run(row.then, *this);
        if (together) level_.story.run(together->then, *this);
        look_for_scenes();
    };
    // The row's own scene plays first. If this use completes a group, the scene of the group
    // follows, and only then is the event marked done.
    perform(row.play, [this, together, end] { together ? perform(together->play, end) : end(); });
    return true;
}

// The zone, or the one that it lies in, on whose gate the item has been dropped.
const Zone* StoryRoom::zone_dropped_on(const Zone& zone, const std::string& item) const {
    const auto found = std::ranges::find_if(row_.zones, [&](const Zone& on_the_way) {
        // The zone is known by its address, the outer one by its name. Only these two reach
        // ApplyObj; the gates of other zones are not tried.
        return (&on_the_way == &zone || on_the_way.name == zone.inside.text) &&
               level_.items.ApplyObj(item, on_the_way.gate);
    });
    return found == row_.zones.end() ? nullptr : &*found;
}

// The right item before its time, when something else lies there still or has to be done first: the place answers as it
// answers a press, lest the item be taken for a wrong one, and that flies home. Its zone stays shut.
bool StoryRoom::too_early(const Zone& zone, const story::Use& row) {
    const std::string item = item_of(row), place = place_of(row, zone);
    if (busy_ || level_.progress.IsEventDone(row.event)) return false;
    const engine::Pointer& pointer = level_.engine.pointer;
    const engine::Object* met = nullptr;
    const bool from_afar = zone_dropped_on(zone, item);
    if (from_afar) {
        const engine::Object* there = level_.scene.find(place);
        if (!there) return false;
        // The zone is shut, so the place is looked up as if it lay open under the pointer, over
        // the zone's own object.
        met = pointer.hit_over(*there, level_.scene[zone.name]);
    } else {
        if (!level_.items.ApplyObj(item, place, false)) return false;
        engine::Object& dropped = level_.scene[item];
        // The dropped item lies under the pointer itself; with its input off for a moment, the hit
        // test finds what is beneath it.
        const bool takes_input = std::exchange(dropped.input, false);
        met = pointer.hit(pointer.at());
        dropped.input = takes_input;
    }
    // The most exact answer wins. With "obj_box" under the pointer and "inv_key" dropped,
    // "obj_boxinv_key" is tried first, then "obj_box", then the place of the use. These are the
    // keys that add_feedback() writes.
    return (met && (level_.story.answer(met->name + item, from_afar) || level_.story.answer(met->name, from_afar))) ||
           level_.story.answer(place, from_afar);
}

// ---- uses that belong together

void StoryRoom::add(const Zone&, const story::Together& row) {
    // Does nothing until the last event of the group is done, in whatever order they come. A load
    // gets begin and end here together; in play use() has already applied begin before the scene,
    // and it is applied here once more, so its changes must bear repeating.
    const auto finish = [this, &row] {
        if (!std::all_of(row.events.begin(), row.events.end(),
                         [&](story::Name e) { return level_.progress.IsEventDone(e); }))
            return;
        level_.story.apply(row.begin);
        level_.story.apply(row.end);
    };
    for (story::Name event : row.events) on(event, finish), on(std::string(event) + "_end", finish);
}

const story::Together* StoryRoom::finished_by(const Zone& zone, std::string_view event) const {
    for (const story::Together& row : zone.together) {
        const bool belongs = std::find(row.events.begin(), row.events.end(), event) != row.events.end();
        // With events a and b, a done and b just being used, the row is found although b is not
        // marked yet. The first row that fits wins.
        if (belongs && std::all_of(row.events.begin(), row.events.end(),
                                   [&](story::Name e) { return e == event || level_.progress.IsEventDone(e); }))
            return &row;
    }
    return nullptr;
}

void StoryRoom::add_feedback(const std::string& place, const story::Feedback& row) {
    const auto answer = [this, place, &row](bool from_afar) {
        if (busy_) return;
        // The first thing still lacking, in row order, decides the caption; only when nothing
        // lacks does the row's own caption come up.
        const auto lack = std::ranges::find_if(
            row.lacks, [this](const story::Lack& lack) { return !level_.progress.IsEventDone(lack.until); });
        level_.captions.ShowBbtAbout(place, lack != row.lacks.end() ? lack->caption.text : caption_of(row, place));
        // The caption has been shown by now in either case; only the scene depends on the needs
        // and on standing near.
        if (from_afar || !level_.story.holds(row.needs)) return;
        // Quiet steps run without a sound and without the lock, so the player can go on meanwhile.
        if (row.quiet) return level_.story.run(row.play, *this);
        level_.audio.PlayAudio(Audio::Sfx, path("sfx", refusal_of(row, place)));
        perform(row.play);
    };
    // Reports true even when busy_ has kept it silent: the place has an answer, and the item is
    // not taken for a wrong one.
    level_.story.answers[place + row.item.text] = [answer](bool from_afar) { return answer(from_afar), true; };
    if (!row.item)
        return bind(
            place, [answer] { answer(false); }, CURSOR_HAND);
    // A row with an item answers a drop instead of a press. It has no event and keeps its item, so
    // nothing leaves the bar, and the last field stays empty as there is no too-early case.
    level_.story.uses.push_back({row.item.text,
                                 "",
                                 true,
                                 [this, place, &row, answer] {
                                     const bool dropped_here = level_.items.ApplyObj(row.item, place);
                                     if (dropped_here) answer(false);
                                     return dropped_here;
                                 },
                                 {}});
}

}  // namespace game
