// What a story room does with a small search in one of its zones.
#include "game/interface/int_button_mini_ho.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

using story::Zone;

namespace {
// The whole comes last. The hint and the panel rely on that order: the hint names it only after
// the pieces, and the panel is told that the last entry is the whole.
std::vector<std::string> finds_of(const story::SmallSearch& row) {
    std::vector<std::string> finds(row.pieces.begin(), row.pieces.end());
    if (row.whole) finds.emplace_back(row.whole);
    return finds;
}

// Null when the scene has no animation for the piece; callers have to check.
engine::Object* flight_of(engine::Scene& scene, std::string_view piece) {
    return scene.find("anm_" + story::short_name(piece));
}

// Once all pieces have gathered, the whole takes the place of what they gathered in.
void show_whole(Level& level, const Zone& zone) {
    engine::Object* whole = level.scene.find(zone.search.whole);
    if (!whole) return;
    // With 3 pieces the whole stays hidden at 2 finds and shows from 3 on. The open picture below
    // is switched the opposite way, so one of the two is seen at a time.
    whole->visible = level.progress.entry(zone.search.event).found.size() >= zone.search.pieces.size();
    if (engine::Object* open = level.scene.find("obj_" + story::part_of(zone) + "_mini_ho"))
        open->visible = !whole->visible;
}
}  // namespace

void StoryRoom::add_search(const Zone& zone) {
    const story::SmallSearch& row = zone.search;
    for (const std::string& piece : finds_of(row))
        bind(
            piece, [this, &zone, piece] { find(zone, piece); }, CURSOR_GET);
    // Only a starting value: lay_out_search moves the hint on to the next find.
    hint(zone, row.event, "get", row.pieces.begin()->text, "", "");
    const auto give = [this, &zone] {
        level_.interface.get<Inventory>().InventoryItemAdd(item_of(zone.search), prize_of(zone));
        // After the item is added, since the marks depend on what the inventory holds.
        level_.story.mark_items();
    };
    on(row.event, give, true);
    on(row.event, [this, &zone] {
        // The event is done by then, so searching is false and every find counts as found,
        // whatever the entry lists.
        lay_out_search(zone);
        level_.story.apply(zone.search.changes);
    });
}

// False both for a zone without a search and for one whose search is finished.
bool StoryRoom::searching(const Zone& zone) const {
    return zone.search.event && !level_.progress.IsEventDone(zone.search.event);
}

// Zone and room as the finds so far have left them.
void StoryRoom::lay_out_search(const Zone& zone) {
    // Can be repeated at will: it rebuilds the picture from progress alone and skips what is still
    // to be found.
    const story::SmallSearch& row = zone.search;
    if (!row.event) return;
    engine::Scene& scene = level_.scene;
    const auto found = [&](std::string_view piece) {
        return !searching(zone) || std::ranges::any_of(level_.progress.entry(row.event).found,
                                                       [&](const auto& find) { return find.second == piece; });
    };
    const std::vector<std::string> finds = finds_of(row);
    for (const std::string& piece : finds) {
        if (!found(piece)) continue;
        scene.erase(piece);
        // The last character of the piece names its counterpart seen from the room: a piece ending
        // in 2 takes from_afar plus "_2" with it. The whole has no counterpart.
        if (row.from_afar && row.whole != piece) scene.erase(std::string(row.from_afar) + "_" + piece.back());
        if (engine::Object* flight = flight_of(scene, piece)) {
            // Shown at its last frame, where the animation played by find would have ended.
            flight->alpha = 1;
            level_.engine.motion.show_frame(*flight, story::last);
        }
    }
    show_whole(level_, zone);
    // A game that was closed as the last find faded gives its prize at the next visit.
    const auto next = std::ranges::find_if_not(finds, found);
    // With finds a, b and c, of which only a is found, the hint points to b. It is empty when
    // nothing is left.
    level_.story.hints[row.event.text].get_obj = next == finds.end() ? "" : *next;
}

void StoryRoom::show_search(const Zone& zone) {
    if (!searching(zone)) return;
    // Runs when the panel reports the end: the zone may close first, then the closing steps start,
    // and a scene that waited for this event can follow.
    const auto then = [this, &zone] {
        close_if_last(zone, zone.search.event);
        level_.story.run(zone.search.then, *this);
        look_for_scenes();
    };
    level_.interface.get<MiniSearchPanel>().Show({.event = zone.search.event.text,
                                                  .zone = part_of(zone),
                                                  .picture = sample_of(zone),
                                                  .pieces = finds_of(zone.search),
                                                  .last_is_whole = bool(zone.search.whole),
                                                  .then = then});
}

void StoryRoom::hide_search(const Zone& zone) {
    if (!searching(zone)) return;
    level_.interface.get<MiniSearchPanel>().Hide();
    // Finds made while the panel was open are cleared away now. A finished search does not get
    // here; its event handler has laid it out.
    lay_out_search(zone);
}

void StoryRoom::find(const Zone& zone, const std::string& piece) {
    // The find is reported before the animation starts, and gathered reads the progress entry only
    // afterwards.
    level_.interface.get<MiniSearchPanel>().MiniHoTaskFind(piece);
    engine::Object* flight = flight_of(level_.scene, piece);
    const auto gathered = [this, &zone] {
        show_whole(level_, zone);
        level_.interface.get<MiniSearchPanel>().ask_for_whole();
    };
    // Without an animation the same closing work is done at once, so the whole still appears and
    // is asked for.
    if (!flight) return gathered();
    flight->alpha = 1;
    level_.engine.motion.play(flight->name, "", gathered, true);
}

}  // namespace game
