// What a story room does with things that are taken, read and collected.
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/collectibles.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

using story::Zone;

// A pick-up is taken in two ways, by a press on its object or through story.pick_ups, and both end
// in give(). That only raises events; the changes to the bar and the scene hang on the
// subscriptions made here, so a load gets them as well.
void StoryRoom::add(const Zone& zone, const story::PickUp& row) {
    const std::string event = row.event.text, object = object_of(row, zone), item = item_of(row);
    const auto take = [this, &zone, &row] { give(zone, row); };
    bind(object, take, CURSOR_GET);
    level_.story.pick_ups[event] = take;
    const story::Note* note = note_behind(zone, object);
    // If the object is the enlarged side of a note, the hint points at the small one, which has to
    // be pressed first.
    hint(zone, event, "get", note ? note->small.text : object, "", "");

    // Whether the event yields a piece of a larger item is settled once, while binding. A piece is
    // added to its whole; anything else goes into the bar as an item of its own.
    const auto add = [this, event, object, item, whole = level_.story.piece_item(event)] {
        if (whole) level_.story.add_piece(*whole, event, object);
        else level_.interface.get<Inventory>().InventoryItemAdd(item, object);
        level_.story.mark_items();
    };
    const auto begin = [this, &row, sparkle = sparkle_of(row, zone)] {
        level_.scene.erase(sparkle);
        level_.story.apply(row.changes);
    };
    const auto end = [this, &row] { level_.story.apply(row.end); };
    // The bar gets the item when the scene begins, not when it ends. In play give() raises either
    // the plain event or the "_beg" and "_end" pair, so it is added once.
    on(event, add, true), on(event + "_beg", add, true);
    changes(event, begin, end);
}

void StoryRoom::give(const Zone& zone, const story::PickUp& row) {
    const std::string event = row.event.text;
    // A pick-up with a scene is refused while another scene plays; one without can still be taken.
    if (level_.progress.IsEventDone(event) || (row.play.size() && busy_)) return;
    if (const story::Note* note = note_behind(zone, object_of(row, zone)))
        level_.notes.NoteScaleClose(note->small.text, story::big_of(*note));
    const auto taken = [this, event, &zone, &row] {
        // Needs the event marked done already, as nothing_left() counts it among the rest.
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
    // The event counts as done only when the scene has ended, though the item is in the bar since
    // "_beg".
    perform(row.play, [this, event, taken] {
        level_.progress.SetEventDone(event);
        happen(event + "_end");
        taken();
    });
}

// Gives the first object in row order that is neither taken nor gone from the scene, and an empty
// string for a room or when nothing is left.
std::string StoryRoom::waiting_to_be_taken() const {
    if (!is_item()) return {};
    for (const Zone& zone : row_.zones)
        for (const story::PickUp& row : zone.pick_ups)
            if (const std::string object = object_of(row, zone);
                !level_.progress.IsEventDone(row.event) && level_.scene.find(object))
                return object;
    return {};
}

// An empty list also counts as nothing left, so callers must make sure that the zone lists
// something.
bool StoryRoom::nothing_left(const Zone& zone) const {
    const auto& all = zone.last_of.events;
    return std::all_of(all.begin(), all.end(),
                       [&](story::Name event) { return level_.story.holds(story::done(event)); });
}

// The event itself must be on the zone's list. With a list of a and b, the zone is left on
// whichever of the two comes second, while a later event c does not close it again.
void StoryRoom::close_if_last(const Zone& zone, std::string_view event) {
    const auto& all = zone.last_of.events;
    const bool counts = std::find(all.begin(), all.end(), event) != all.end();
    if (counts && zone.last_of.closes_zone && nothing_left(zone)) leave(zone);
}

// ---- notes and collectibles

const story::Note* StoryRoom::note_behind(const Zone& zone, std::string_view object) const {
    // The result points into the row itself, and is null when the object is not the big side of a
    // note.
    const auto found = std::find_if(zone.notes.begin(), zone.notes.end(),
                                    [&](const story::Note& note) { return story::big_of(note) == object; });
    return found == zone.notes.end() ? nullptr : found;
}

void StoryRoom::add_note(const Zone&, const story::Note& row) {
    // One and the same handler serves both sides, so a press on the small note or on the big one
    // does the toggling.
    const auto toggle = [this, &row] { level_.notes.NoteScale(row.small.text, story::big_of(row), row.sound.text); };
    bind(row.small.text, toggle, CURSOR_LOUPE);
    bind(story::big_of(row), toggle, CURSOR_HAND);
}

void StoryRoom::add(const Zone& zone, const story::Collectible& row) {
    bind(
        object_of(row, zone), [this, &zone, &row] { collect(zone, row); }, CURSOR_GET);
    on(row.event, [this, &row, group = group_of(row, zone)] {
        level_.scene.erase(group);
        level_.story.apply(row.changes);
    });
}

void StoryRoom::collect(const Zone& zone, const story::Collectible& row) {
    if (level_.progress.IsCollected(row.event)) return;
    Collectibles& collectibles = level_.service<Collectibles>();
    // Zero means that the event is no jar; then the morphs are tried, and what is neither is an
    // ordinary collectible.
    if (const int jar = jars.number_of(row.event)) {
        collectibles.GetCollectItem(jar);
    } else if (morphs.number_of(row.event)) {
        collectibles.GetMorphItem(row.event.text);
    } else {
        // The scene changes hang on the event, which is handed over as a callback of the effect,
        // while the collectible is counted right below.
        level_.items.PlayEffectHO(object_of(row, zone), [this, &row] { level_.events.CallEventHandler(row.event); });
        collectibles.GetCollect2Done(row.event.text);
    }
    close_if_last(zone, row.event);
}

}  // namespace game
