/*
 * Adapts a story room to an inventory item that opens as a close-up: events are called under the
 * item's name, leaving hides the close-up, and erasing the gate removes the item itself. Opening
 * wakes the puzzle, if there is one, before the opening steps run. The item also carries a plus
 * mark that is lit while has_work finds something to do. The mark is not updated by itself, so
 * mark has to be called again after progress or the inventory changes.
 */
#include "game/levels/common/story/story_item.hpp"

#include "game/interface/int_inventory.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/puzzle.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/help.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>

namespace game {

StoryItem::StoryItem(Level& level, const story::Room& row) : StoryRoom(level, row) { home_ = GetObjectName(name_); }

void StoryItem::happen(const std::string& event) { level_.events.CallEventHandler(event, home_); }
void StoryItem::leave(const story::Zone&) { level_.items.HideDeployInv(); }
void StoryItem::erase_gate(const story::Zone&) { level_.interface.get<Inventory>().InventoryItemRemove(home_); }

void StoryItem::PreOpen() {
    if (puzzle_) puzzle_->PreOpen();
}

void StoryItem::Open() {
    if (puzzle_) puzzle_->Open();
    level_.story.run(row_.opening, *this);
    // Does not wait for the opening steps, as run is given no end.
    look_for_scenes();
}

void StoryItem::Close() {
    StoryRoom::Close();
    // What was done in the close-up may have fulfilled the condition of a scene in any room; each
    // room checks for itself whether its zone is on screen.
    for (StoryRoom* room : level_.story.rooms()) room->look_for_scenes();
}

// It has to be made ready for its first part, or a part that fits is at hand, or all parts are in and the thing can be
// worked.
bool StoryItem::has_work() const {
    if (row_.plus_dark) return false;
    bool parts = false, missing = false;
    for (const story::Zone& zone : row_.zones)
        for (const story::Use& use : zone.uses) {
            parts = true;
            if (level_.progress.IsEventDone(use.event)) continue;
            // If b needs a and both belong to this zone, b has to wait until a is done. Needs from
            // elsewhere do not hold it back here.
            const bool its_turn = std::ranges::none_of(zone.uses, [&](const story::Use& other) {
                return std::count(use.needs.all.begin(), use.needs.all.end(), std::string_view(other.event)) &&
                       !level_.progress.IsEventDone(other.event);
            });
            const std::string part = item_of(use);  // one of pieces can be dragged when it is whole
            // The inventory is asked first, so the scene is searched only for a part that is
            // there.
            if (its_turn && level_.interface.get<Inventory>().has(part) && level_.scene[part].drag) return true;
            if (&use == zone.uses.begin() && !level_.story.holds(use.needs)) return true;
            missing = true;
        }
    // With one part in and the other not at hand the mark stays dark; with both in it lights.
    // Without any uses the row decides.
    return parts ? !missing : row_.plus_lit;
}

void StoryItem::mark() {
    engine::Scene& scene = level_.scene;
    engine::Object* item = scene.find(home_);
    if (!item) return;
    item->drag = false;
    const std::string plus = "spr_" + story::short_name(home_) + "_plus", light = plus + "_light";
    // Created once as children of the item; later calls only refresh visibility and light.
    if (!scene.find(plus)) {
        for (const std::string& name : {plus, light}) {
            engine::Object& mark = scene.create(engine::Kind::Sprite, name, item);
            mark.picture = "shape:plus";
            mark.x = 28, mark.y = -26;
            // The light is larger than the plus, 40 against 26, so it shows around it.
            mark.width = mark.height = name == light ? 40 : 26;
            mark.input = false;
        }
        scene[plus].red = scene[plus].green = scene[plus].blue = .6f;
    }

    scene[plus].visible = scene[light].visible = allows(level_.app.record, Help::PlusMarks);
    scene[light].alpha = has_work() ? 1.f : 0.f;
}

}  // namespace game
