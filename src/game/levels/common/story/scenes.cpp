// What a story room does with things that are pressed, and scenes that are watched.
#include "game/levels/common/captions.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>

namespace game {

using story::Zone;

// Lambdas made here keep references to zone and row, so both must outlive the handlers. Needs are
// tested at the press, not now, so progress made later counts.
void StoryRoom::add(const Zone& zone, const story::Click& row) {
    const std::string event = row.event.text;
    const auto pressed = [this, &zone, &row] {
        if (level_.story.holds(row.needs)) play(zone, row);
        else if (row.too_early) level_.captions.ShowBbtAbout(place_of(row, zone), row.too_early.text);
    };
    // A row that waits for something is bound to no object; look_for_scenes starts it once its
    // condition holds.
    if (row.waits_for.always()) {
        const std::string place = place_of(row, zone);
        bind(place, pressed, CURSOR_HAND);
        if (row.too_early)
            level_.story.answers[place] = [this, pressed, &row](bool) {
                // False leaves the press without a remark, because by now the row itself can be
                // played.
                if (level_.story.holds(row.needs)) return false;
                pressed();
                return true;
            };
        const story::Note* note = note_behind(zone, place);
        if (!event.empty()) hint(zone, event, "click", "", "", note ? note->small.text : place);
        if (row.for_fun) level_.story.hints[event].for_fun = true;
    }
    if (event.empty()) return;
    level_.story.clicks[event] = pressed;
    const auto begin = [this, &row] { level_.story.apply(row.begin); };
    const auto end = [this, &row] { level_.story.apply(row.end); };
    // play applies begin and end itself only for a row without an event. With one it goes through
    // happen, so the changes have to be registered here.
    changes(event, begin, end);
}

// A row without an event, or one marked again, is never over.
bool StoryRoom::is_over(const story::Click& row) const {
    return row.event && !row.again && level_.progress.IsEventDone(row.event);
}

void StoryRoom::play(const Zone& zone, const story::Click& row) {
    const std::string event = row.event.text;
    if (busy_ || beside_.contains(&row) || is_over(row)) return;
    // Marked before any step runs, so conditions tested during the steps already see the event as
    // done. Other rows are marked in end.
    if (row.seen_at_once) level_.progress.SetEventDone(event);
    if (event.empty()) level_.story.apply(row.begin);
    else happen(event + "_beg");
    const story::Note* note = note_behind(zone, place_of(row, zone));
    // Without a sound of its own a row falls back to "aud_" plus its event, but stays silent if it
    // has no event, has a note behind it or is a talk.
    if (row.sound || (row.event && !note && GetObjectPrefix(event) != "dlg"))  // a talk is heard itself
        level_.audio.PlayAudio(Audio::Sfx, path("sfx", story::or_else(row.sound, "aud_" + event)));
    const auto end = [this, event, note, &row, &zone] {
        if (note) level_.notes.NoteScaleClose(note->small.text, story::big_of(*note));
        // Must come before look_for_scenes, which skips rows still in this set.
        beside_.erase(&row);
        if (event.empty()) {
            level_.story.apply(row.end);
        } else {
            level_.progress.SetEventDone(event);
            happen(event + "_end");
            happen(event);  // for those who subscribe from outside, as after a load
            level_.story.mark_items();
            close_if_last(zone, event);
        }
        // No end is passed, so the search for the next scene does not wait for these steps; a
        // voice among them only delays it by 3 seconds.
        level_.story.run(row.then, *this);
        const bool speaks = std::any_of(row.then.begin(), row.then.end(),
                                        [](const story::Step& step) { return step.kind == story::Step::Voice; });
        if (speaks) level_.engine.motion.after(3, [this] { look_for_scenes(); });  // that is heard out first
        else look_for_scenes();
    };
    if (row.locks) return perform(row.play, end);
    // Rows that do not lock may overlap each other, but the same row cannot start twice while it
    // runs.
    beside_.insert(&row);
    level_.story.run(row.play, *this, end);
}

// Starts at most one scene, the first in row order that fits the zone on screen. Its end calls
// this again, so scenes that are ready at the same time follow one another.
void StoryRoom::look_for_scenes() {
    const std::string here = level_.place_on_screen();
    if (busy_ || level_.subroom.IsAnim() || level_.room.switching()) return;  // it is looked for again on arrival
    for (const Zone& zone : row_.zones)
        for (const story::Click& row : zone.clicks)
            if (zone.name == here && !row.waits_for.always() && level_.story.holds(row.waits_for) && !is_over(row) &&
                !beside_.contains(&row) && !(row.on_return && first_visit_))
                return play(zone, row);
}

}  // namespace game
