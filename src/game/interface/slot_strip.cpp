/*
 * Keeps a scrolling row of draggable things. Each slot has a hub that lay_out() moves along the
 * row, a sub-hub that marks the thing's home, and a holder that flies between home and cursor.
 * first_ is the leftmost slot in the window; it stays between 0 and the last full window, and
 * whatever changes it needs a lay_out() to be seen. The strip puts its own pointer handlers on a
 * thing, calls the saved ones from them, and gives them back when the thing leaves.
 */
#include "game/interface/slot_strip.hpp"

#include "game/interface/button.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Flight;
using engine::Kind;
using engine::Object;
using engine::Pointing;

namespace {
constexpr float ITEM_MOUSE_OVER_ANIM_TIME = .15f;
}

SlotStrip::SlotStrip(engine::Engine& engine, Looks how, Hooks hooks)
    : looks(std::move(how)), engine_(engine), scene_(engine.scene), hooks_(std::move(hooks)) {
    scene_["spr_" + looks.widget].width += widened_by();
    // With a pitch of 80 and a window of 5 the strip grows by 320. It moves 160 to the left and
    // the arrows 160 outwards, so the row stays centred where the single slot was.
    scene_["obj_" + looks.widget].x -= widened_by() / 2;
    for (const int direction : {-1, 1}) {
        Object& area = scene_[arrow("obj", direction)];
        area.x += static_cast<float>(direction) * widened_by() / 2;
        area.visible = !looks.hides_arrows;
        make_button(engine_, {.area = area.name,
                              .glow = arrow("spr", direction) + "_focus",
                              .press = [this, direction] { hooks_.arrow(direction); }});
    }
}

std::string SlotStrip::part(const char* prefix, std::string_view item) const {
    return prefix + ("_" + looks.widget + "_" + std::string(GetObjectName(item)));
}

std::string SlotStrip::arrow(const char* prefix, int direction) const {
    return prefix + ("_" + looks.widget + (direction < 0 ? "_btn_left" : "_btn_right"));
}

// Gives -1 for a thing that is not here. slot() does not check for that, so has() must be asked
// before it.
int SlotStrip::index(std::string_view item) const {
    const auto found = std::ranges::find(slots_, item, &Slot::name);
    return found == slots_.end() ? -1 : static_cast<int>(found - slots_.begin());
}

std::vector<std::string> SlotStrip::items() const {
    std::vector<std::string> names;
    for (const Slot& slot : slots_) names.push_back(slot.name);
    return names;
}

int SlotStrip::flying_home() const { return static_cast<int>(std::ranges::count(slots_, true, &Slot::flying_home)); }

// ---- things come and go

void SlotStrip::add(Object& item, bool in_sight) {
    const std::string name = item.name;
    // With 7 slots and a window of 5, first_ becomes 3 and the new slot, the eighth, takes the
    // last place in sight. The older hubs do not move until lay_out() is called.
    if (in_sight) first_ = std::max(first_, size() + 1 - looks.window);
    Object& hub = scene_.create(Kind::Object, part("hub", name), "obj_" + looks.widget);
    hub.x = looks.pitch * static_cast<float>(size() - first_);
    // The thing's handlers are saved before the lines below replace them.
    slots_.push_back({name, item.on});
    Object& holder =
        scene_.create(Kind::Object, part("itm", name), &scene_.create(Kind::Object, part("sub", name), &hub));
    scene_.set_z(holder, 13);
    holder.scale_x = holder.scale_y = looks.scale;
    scene_.attach(item, holder);
    item.x = item.y = 0;
    item.visible = item.input = item.drag = true;
    for (const Pointing what : {Pointing::Enter, Pointing::Leave})
        item[what] = [this, name, what] { hover(name, what); };
    item[Pointing::DragStart] = [this, name] { StartDrag(name); };
    item[Pointing::Drag] = [] {};  // the flight to the cursor moves its holder
    item[Pointing::Drop] = [this, name] { StopDrag(name); };
}

// The present press handler is kept rather than the saved one, because the strip never replaces it
// and it may have been set since add().
void SlotStrip::give_handlers_back(const Slot& slot) {
    Object* item = scene_.find(slot.name);
    if (!item) return;
    const engine::Handler press = (*item)[Pointing::Press];
    item->on = slot.own;
    (*item)[Pointing::Press] = press;
}

void SlotStrip::remove(const std::string& item, std::string_view keep_in) {
    const int i = index(item);
    if (i < 0) return;
    const std::string name = item;  // which may be the slot's own
    if (name == dragging_) let_go();
    // Closes the gap from the left: with 8 slots, a window of 5 and first_ at 3, taking one out of
    // the window leaves 7 and shows 2 to 6. A thing removed beyond the right end does not shift
    // the view.
    if (i < first_ + looks.window && first_ > 0) --first_;
    // The order counts: the handlers are read from the slot before it is erased, and the thing
    // moves to its new parent before erase_slot() takes the hub with all that hangs in it.
    give_handlers_back(slot(name));
    slots_.erase(slots_.begin() + i);
    if (!keep_in.empty()) scene_.attach(name, keep_in);
    lay_out();
    erase_slot(name);
}

void SlotStrip::arrange(const std::vector<std::string>& items) {
    // Sorts by the place in `items`. Unnamed things all compare as the end of the list, and the
    // stable sort keeps their order: a, c, b arranged by b, a gives b, a, c.
    std::ranges::stable_sort(slots_, {}, [&](const Slot& slot) { return std::ranges::find(items, slot.name); });
}

void SlotStrip::release_all() {
    let_go();
    for (const Slot& slot : std::exchange(slots_, {})) give_handlers_back(slot);
    first_ = 0;
}

void SlotStrip::erase_slot(const std::string& item) {
    // The flight home is stopped first, for its end looks up the hub and the holder by name.
    engine_.flights.stop(Flight::CursorToInventory, part("itm", item));
    if (Object* hub = scene_.find(part("hub", item))) scene_.erase(*hub);
}

// ---- the window

void SlotStrip::page(int direction) {
    // Moves one slot at a time and stops at either end.
    if (direction < 0 ? first_ <= 0 : first_ + looks.window >= size()) return;
    first_ += direction;
    lay_out();
}

bool SlotStrip::show(std::string_view item) {
    const int i = index(item);
    if (i < 0 || (i >= first_ && i < first_ + looks.window)) return false;
    // Moves no further than needed: with a window of 5 at 2, thing 9 brings it to 5 and thing 1
    // brings it to 1.
    first_ = i < first_ ? i : i - looks.window + 1;
    lay_out();
    return true;
}

// What is parked stands one slot beyond an end of the window, and has no size.
void SlotStrip::lay_out(bool at_once) {
    for (int i = 0; Slot & slot : slots_) {
        // With a window of 5 at 3, slot 0 comes to -3 and is held at -1, slot 3 comes to 0, and
        // slot 9 comes to 6 and is held at 5. Both -1 and 5 are parking places.
        const int position = std::clamp(i++ - first_, -1, looks.window);
        const bool parked = position == -1 || position == looks.window, was_parked = std::exchange(slot.parked, parked);
        const float x = looks.pitch * static_cast<float>(position), size = parked ? 0.f : 1.f;
        Object& hub = scene_[part("hub", slot.name)];
        if (at_once) {
            hub.x = x;
            hub.alpha = hub.scale_x = hub.scale_y = size;
            continue;
        }
        engine::Motion& motion = engine_.motion;
        // Starts from where the hub is now, so a move that interrupts another does not jump. The
        // `moved` hook runs for each slot's tween, not once for the whole row.
        motion.tween(hub.name, engine::X, {{0, 0, hub.x}, {ITEM_MOVE_ANIM_TIME, engine::SlowBoth, x}},
                     {.end = hooks_.moved});
        // Size and alpha change only when a slot crosses an end of the window.
        if (parked == was_parked) continue;
        const int curve = parked ? engine::SlowEnd : engine::SlowStart;
        motion.tween(hub.name, engine::Scale,
                     {{0, 0, hub.scale_x, hub.scale_y}, {ITEM_MOVE_ANIM_TIME, curve, size, size}});
        motion.tween(hub.name, engine::Alpha, {{0, 0, hub.alpha}, {ITEM_MOVE_ANIM_TIME, curve, size}});
    }
    for (const int direction : {-1, 1}) {
        const bool more = direction < 0 ? first_ > 0 : first_ + looks.window < size();
        scene_[arrow("obj", direction)].input = more;
        scene_[arrow("obj", direction)].visible = more || !looks.hides_arrows;
        scene_[arrow("spr", direction) + "_na"].visible = !more;
    }
}

// ---- the pointer

void SlotStrip::run_own(const std::string& item, Pointing what) {
    if (!has(item)) return;
    // The handler is copied out of the slot, or erasing the slot would destroy it while it runs.
    if (const engine::Handler handler = slot(item).own[static_cast<std::size_t>(what)])
        handler();  // may remove the slot
}

void SlotStrip::hover(const std::string& item, Pointing what) {
    if (!has(item)) return;
    const Object& holder = scene_[part("itm", item)];
    const float to = what == Pointing::Enter ? looks.scale_focus : looks.scale;
    // A dragged thing keeps its size here, but the hook and its own handler still hear of the
    // pointer.
    if (item != dragging_)
        engine_.motion.tween(
            holder.name, engine::Scale,
            {{0, 0, holder.scale_x, holder.scale_y}, {ITEM_MOUSE_OVER_ANIM_TIME, engine::SlowBoth, to, to}});
    if (hooks_.hovered) hooks_.hovered(what == Pointing::Enter);
    run_own(item, what);
}

void SlotStrip::StartDrag(const std::string& item) {
    engine_.pointer.cursor = CURSOR_NULL;
    if (hooks_.lifted) hooks_.lifted();
    dragging_ = item;
    // It takes no input until the lift has brought it to the cursor.
    scene_[item].input = false;
    scene_.set_z(scene_[part("hub", item)], 1);  // above its neighbours
    // Only the holder flies. The sub-hub stays behind as the place to return to.
    engine_.flights.start({.type = Flight::InventoryToCursor,
                           .obj_name = part("itm", item),
                           .toobj_name = part("sub", item),
                           .end_trig = [this, item] { scene_[item].input = true; }});
    run_own(item, Pointing::DragStart);
}

// Takes a copy of the name, for the handler that holds it may be replaced meanwhile.
void SlotStrip::StopDrag(std::string item) {
    if (item != dragging_ || !has(item)) return;  // taken away meanwhile
    engine_.flights.stop(Flight::InventoryToCursor, part("itm", item));
    scene_[item].input = false;
    Object& holder = scene_[part("itm", item)];  // a quick hand is there before the lift
    const engine::Point at = scene_.to_local(*holder.parent, engine_.pointer.at());
    holder.x = at.x, holder.y = at.y;
    // The thing's own handler decides what the drop does, while dragging() still names it. If it
    // uses the thing up, remove() calls let_go(), which empties dragging_, and there is no flight
    // home.
    run_own(item, Pointing::Drop);
    const bool kept = std::exchange(dragging_, {}) == item && has(item);
    engine_.pointer.cursor = CURSOR_DEFAULT;
    if (!kept) return;
    slot(item).flying_home = true;
    const auto arrive = [this, item] {
        scene_[part("itm", item)].x = scene_[part("itm", item)].y = 0;  // paged away, its slot has no size
        scene_.set_z(scene_[part("hub", item)], 0);
        scene_[item].input = true;
        // After release_all() the hub may still be in the scene although its slot is gone, hence
        // the question.
        if (has(item)) slot(item).flying_home = false;
        if (hooks_.back_home) hooks_.back_home();
    };
    engine_.flights.start({.type = Flight::CursorToInventory,
                           .obj_name = part("itm", item),
                           .toobj_name = part("sub", item),
                           .scale = looks.scale,
                           .end_trig = arrive});
}

void SlotStrip::let_go() {
    if (dragging_.empty()) return;
    // dragging_ is emptied before the pointer is stopped, so StopDrag() would turn away a late
    // drop of this thing.
    engine_.flights.stop(Flight::InventoryToCursor, part("itm", std::exchange(dragging_, {})));
    engine_.pointer.stop_drag();
    engine_.pointer.cursor = CURSOR_DEFAULT;
}

}  // namespace game
