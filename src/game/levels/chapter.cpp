/*
 * Turns a chapter's table into a running level. The pieces, scenery, rooms and venues are set up
 * before the record is loaded, and only then does the chapter's opening event fire, if the record
 * does not hold it yet. The chapter is kept by pointer and by reference, so it has to outlive the
 * level.
 */
#include "game/levels/common/chapter.hpp"

#include "game/interface/int_inventory.hpp"
#include "game/interface/int_power.hpp"
#include "game/levels/common/key_tasks.hpp"
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/story/chapter_end.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/venue.hpp"
#include "game/levels/menu/mod_menu.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/progress.hpp"

namespace game {

namespace {
std::string beginning_of(const story::Chapter& chapter) { return "beg_" + std::string(chapter.name); }

void add_carried(Level& level, const story::Chapter& chapter) {
    const auto give = [&level, &chapter] {
        for (story::Name item : chapter.carried) level.interface.get<Inventory>().InventoryItemAdd(item);
        level.story.mark_items();
    };
    level.events.AddSubscriber(beginning_of(chapter), give, "instant");
}

// Gives the carried items: the event is marked as done before its handlers run, and a chapter that
// carries nothing does not mark it here. The handler has to be subscribed by then, or this call
// would add nothing.
void begin(Level& level, const story::Chapter& chapter) {
    const std::string event = beginning_of(chapter);
    if (!chapter.carried.size() || level.progress.IsEventDone(event)) return;
    level.progress.SetEventDone(event);
    level.events.CallEventHandler(event);
}
}  // namespace

void start_chapter(Level& level, const story::Chapter& chapter, const std::string& key) {
    // Set before the HUD is built, which reads it to choose its widgets.
    level.chapter = &chapter;
    add_chapter_hud(level);
    level.service<Port>().fixUI();
    level.story.add_pieces(chapter.pieces);
    for (const story::PieceItem& item : chapter.pieces) build_piece_item(level, item);
    build_scenery(level, chapter.rooms, chapter.walkthrough());
    for (const story::Room* room : chapter.rooms) level.story.add(*room);
    for (const story::Venue* venue : chapter.venues) add_venue(level, *venue, level.name, Policy::Story);
    if (chapter.last_room && chapter.next) add_chapter_end(level, chapter);
    add_menu_modules(level);
    add_carried(level, chapter);
    level.LevelLoad(chapter.progress.text, chapter.start_room.text, chapter.walkthrough(), key);
    begin(level, chapter);
    level.replay_collectibles();
    level.service<KeyTasks>().KeyUpdate();
    // The first chapter has no gauge, so it may be missing.
    if (auto* gauge = level.interface.find<PowerGauge>()) gauge->Update(chapter.walkthrough(), true);
    if (chapter.started) chapter.started(level);
}

}  // namespace game
