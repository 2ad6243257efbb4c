// Goes through all that a room's rows change, for those who derive something from it.
#pragma once

#include "game/levels/common/story/names.hpp"

#include <functional>
#include <set>
#include <span>
#include <vector>

namespace game::story {

// The zone pointer points into the walked room's own rows, so a Mention must not be kept longer
// than they live. It is null only for the room-wide steps of a room that has no zones.
struct Mention {
    const Zone* zone = nullptr;
    std::string event;   // "" for remarks and what happens at every opening
    std::string anchor;  // the place or thing that the row is about
};

// The handlers default to doing nothing because walk calls all three without testing them, and
// calling an empty std::function throws. A visitor therefore names just those it wants, as ways_of
// does.
struct RowVisitor {
    std::function<void(const Change&, const Mention&)> change = [](auto&...) {};
    std::function<void(const Step&, const Mention&)> step = [](auto&...) {};
    std::function<void(const Name& event, const Mention&)> event = [](auto&...) {};  // that the row waits for or counts
};

// Events that must have happened and events that must not are reported alike: with `all` {a} and
// `none` {b} the visitor hears a, then b, and cannot tell which is which. Empty names are passed
// over.
inline void walk(const Condition& condition, const Mention& where, const RowVisitor& visitor) {
    for (Name event : condition.all)
        if (event) visitor.event(event, where);
    for (Name event : condition.none)
        if (event) visitor.event(event, where);
    if (condition.started) visitor.event(condition.started, where);
}

// The comma keeps both calls inside the loop: a change is reported first, then the events in its
// own condition.
inline void walk(std::span<const Change> changes, const Mention& where, const RowVisitor& visitor) {
    for (const Change& change : changes) visitor.change(change, where), walk(change.only, where, visitor);
}
inline void walk(std::span<const Step> steps, const Mention& where, const RowVisitor& visitor) {
    for (const Step& step : steps) {
        visitor.step(step, where), walk(step.only, where, visitor);
        // The change inside a Do step is walked as a span of one, so it reaches the `change`
        // handler, condition and all, besides the step itself.
        if (step.kind == Step::Do) walk(std::span(&step.change, 1), where, visitor);
    }
}

// In the order in which things are first touched: begin, steps, end.
inline void walk(const Room& room, const RowVisitor& visitor) {
    // `begin` is handed in apart from the row because the rows name that list differently: a
    // PickUp keeps it in `changes`.
    const auto all = [&](const auto& row, List<Change> begin, const Mention& where) {
        walk(begin, where, visitor), walk(row.play, where, visitor), walk(row.end, where, visitor),
            walk(row.then, where, visitor);
    };
    for (const Zone& zone : room.zones) {
        const auto feedback = [&](const Feedback& row, const std::string& place) {
            walk(row.needs, {&zone, "", place}, visitor), walk(row.play, {&zone, "", place}, visitor);
        };
        for (const Click& row : zone.clicks) {
            // A click that waits for something gets an empty anchor.
            const Mention where{&zone, row.event.text, row.waits_for.always() ? place_of(row, zone) : ""};
            walk(row.waits_for, where, visitor), walk(row.needs, where, visitor);
            all(row, row.begin, where);
        }
        for (const PickUp& row : zone.pick_ups) {
            const Mention where{&zone, row.event.text, object_of(row, zone)};
            all(row, row.changes, where);
        }
        // A search without an event is skipped whole. One with an event must have at least one
        // piece, since the first piece is its anchor.
        if (zone.search.event) {
            const Mention where{&zone, zone.search.event.text, zone.search.pieces.begin()->text};
            walk(zone.search.changes, where, visitor), walk(zone.search.then, where, visitor);
        }
        for (const Use& row : zone.uses) {
            const Mention where{&zone, row.event.text, place_of(row, zone)};
            walk(row.needs, where, visitor);
            // What happens without the needed thing keeps the place of the use but not its event,
            // because it does not bring that event about.
            feedback(row.without, where.anchor);
            all(row, row.begin, where);
        }
        for (const Together& row : zone.together) {
            const Use* last = nullptr;
            // There is no break, so the last matching use wins. For the events {a, b} the Mention
            // bears the event b, and the place of the last use in the zone that gives a.
            for (const Use& use : zone.uses)
                if (use.event == *row.events.begin()) last = &use;
            const Mention where{&zone, (row.events.end() - 1)->text, last ? place_of(*last, zone) : ""};
            for (Name event : row.events) visitor.event(event, where);
            all(row, row.begin, where);
        }
        for (const Feedback& row : zone.feedback) feedback(row, row.places.size() ? row.places.begin()->text : "");
        for (const Collectible& row : zone.collectibles)
            walk(row.changes, {&zone, row.event.text, object_of(row, zone)}, visitor);
        if (zone.puzzle.name) {
            const Mention where{&zone, "win_" + std::string(zone.puzzle.name.text), zone.puzzle.board.text};
            walk(zone.puzzle.play, where, visitor), walk(zone.puzzle.end, where, visitor),
                walk(zone.puzzle.then, where, visitor);
        }
        for (Name event : zone.last_of.events) visitor.event(event, {&zone, "", ""});
        walk(zone.opening, {&zone, "", ""}, visitor), walk(zone.closing, {&zone, "", ""}, visitor);
    }
    // These steps belong to no zone, so the first one stands in for them.
    for (const auto& steps : {room.entering, room.first_visit, room.opening, room.closing})
        walk(steps, {room.zones.size() ? room.zones.begin() : nullptr, "", ""}, visitor);
}

// The gates of a room that lead to other rooms, scenes and mini-games: those its rows open, and the ways that are
// there.
inline std::vector<std::string> ways_of(const Room& room) {
    std::vector<std::string> gates;
    std::set<std::string> known;
    const auto note = [&](Name name) {
        // The insertion comes last in the chain, so only names that pass the other tests are
        // remembered, and a repeated gate is dropped while the order of first mention is kept.
        if (name && !behind(name, room.name).empty() && !std::string_view(name).ends_with("_focus") &&
            known.insert(name.text).second)
            gates.push_back(name.text);
    };
    for (Name gate : room.ways) note(gate);
    // The kind of change is not looked at: every object named in one is offered to `note`, those
    // inside Do steps included.
    walk(room, {.change = [&](const Change& change, const Mention&) {
             for (Name name : change.objects) note(name);
         }});
    return gates;
}

}  // namespace game::story
