#include "game/interface/int_itempanel.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_effects.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/interface/reveal.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Flight;
using engine::Kind;
using engine::Object;
using engine::Pointing;

namespace {
constexpr float ITEM_POSITION_OFFSET = 76, ITEM_SCALE = .68f, ITEM_SCALE_FOCUS = .75f;
constexpr float ITEM_MOVE_ANIM_TIME = .3f, ITEM_MOUSE_OVER_ANIM_TIME = .15f;
constexpr int space_key = 32;
const Reveal slide{"obj_int_itempanel_impl_root", "int_itempanel_impl", engine::Y, 811, 710, .4f};

std::string of_item(const char* prefix, const std::string& item) {
    return prefix + ("_int_itempanel_" + std::string(GetObjectName(item)));
}
std::string hub(const std::string& item) { return of_item("hub", item); }
std::string sub(const std::string& item) { return of_item("sub", item); }
std::string holder(const std::string& item) { return of_item("itm", item); }
std::string arrow(int direction) { return direction < 0 ? "_int_itempanel_btn_left" : "_int_itempanel_btn_right"; }
}  // namespace

ItemPanel::ItemPanel(Level& level, float z)
    : Widget(level, "int_itempanel", z), window_(engine_.settings.inventory_window) {
    const float more = ITEM_POSITION_OFFSET * static_cast<float>(window_ - 1);
    scene_["spr_int_itempanel"].width += more;
    scene_["obj_int_itempanel"].x -= more / 2;
    for (const int direction : {-1, 1}) {
        scene_["obj" + arrow(direction)].x += static_cast<float>(direction) * more / 2;
        make_button(engine_, {.area = "obj" + arrow(direction),
                              .glow = "spr" + arrow(direction) + "_focus",
                              .press = [this, direction] { ArrowClick(direction); }});
    }
    // A scene with a list of words is ended by the task panel; both at once would end it twice.
    on<engine::DeveloperKey>([this](const engine::DeveloperKey& pressed) {
        if (engine_.settings.developer && pressed.key == space_key && shown_ &&
            GetObjectPrefix(level_.room.GetCurrentRoom()) == "ho")
            engine_.messages.send(Event_DialogHo_Show{});
    });
}

int ItemPanel::index(const std::string& item) const {
    const auto found = std::ranges::find(slots_, item, &Slot::name);
    return found == slots_.end() ? -1 : static_cast<int>(found - slots_.begin());
}

void ItemPanel::Show(std::vector<LooseItem> items) {
    Hide();
    give_back();  // the last list may still be sliding out
    shown_ = true;
    ho_items_ = std::move(items);
    items_hub_ = "obj_" + std::string(GetObjectName(level_.room.GetCurrent())) + "_items";
    scene_.attach(items_hub_, "interface_hub");
    for (const LooseItem& item : ho_items_) make_slot(item);
    reveal(engine_, slide);
    MoveObjects(true);
}

void ItemPanel::make_slot(const LooseItem& loose) {
    const std::string item = loose.name;
    Object* object = scene_.expect(item);
    if (!object) return;
    slots_.push_back({loose, object->on});
    Object& look = scene_.create(Kind::Object, sub(item), &scene_.create(Kind::Object, hub(item), "obj_int_itempanel"));
    Object& back = scene_.create(Kind::Sprite, of_item("spr", item) + "_back", &look);
    back.picture = "shape:slot";
    back.width = back.height = 72;
    back.input = false;
    Object& hold = scene_.create(Kind::Object, holder(item), &look);
    scene_.set_z(hold, 13);
    hold.scale_x = hold.scale_y = ITEM_SCALE;
    scene_.attach(*object, hold);
    object->x = object->y = 0;
    object->input = object->drag = true;
    for (const Pointing what : {Pointing::Enter, Pointing::Leave})
        (*object)[what] = [this, item, what] { hover(item, what); };
    (*object)[Pointing::DragStart] = [this, item] { StartDrag(item); };
    (*object)[Pointing::Drag] = [] {};  // the flight to the cursor moves its holder
    (*object)[Pointing::Drop] = [this, item] { StopDrag(item); };
}

void ItemPanel::Hide() {
    if (!std::exchange(shown_, false)) return;
    let_go();
    for (const Slot& slot : slots_)
        if (Object* object = scene_.find(slot.name)) object->on = slot.own;
    slots_.clear();
    first_ = 0;
    conceal(engine_, slide, [this] { give_back(); });
}

void ItemPanel::give_back() {
    for (const LooseItem& item : std::exchange(ho_items_, {})) {
        if (scene_.find(item.name)) scene_.attach(item.name, items_hub_);
        engine_.flights.stop(Flight::CursorToInventory, holder(item.name));
        if (Object* slot = scene_.find(hub(item.name))) scene_.erase(*slot);
    }
}

void ItemPanel::DeleteObject(const std::string& item) {
    const int i = index(item);
    if (i < 0) return;
    if (item == dragging_) let_go();
    if (i < first_ + window_ && first_ > 0) --first_;
    slots_.erase(slots_.begin() + i);
    MoveObjects();
    scene_.erase(hub(item));
}

void ItemPanel::ShowHoHint() {
    if (slots_.empty()) return;
    const Slot& slot = slots_[static_cast<std::size_t>(engine_.whole(0, static_cast<int>(slots_.size()) - 1))];
    Command_Effect_ShowHoHint command;
    for (const std::string& object : {slot.name, slot.hint}) {
        const engine::Point at = scene_.position_in(scene_[object], scene_.root());
        command.hint.push_back({object, at.x, at.y, object == slot.name});
    }
    engine_.messages.send(command);
}

void ItemPanel::TryCompleteHo() {
    if (shown_ && slots_.empty()) engine_.messages.send(Event_DialogHo_Show{});
}

// ---- the window of slots

void ItemPanel::ArrowClick(int direction) {
    if (direction < 0 ? first_ <= 0 : first_ + window_ >= static_cast<int>(slots_.size())) return;
    first_ += direction;
    MoveObjects();
}

void ItemPanel::ShowObject(const std::string& item) {
    const int i = index(item);
    if (i < 0 || (i >= first_ && i < first_ + window_)) return;
    first_ = i < first_ ? i : i - window_ + 1;
    MoveObjects();
}

void ItemPanel::MoveObjects(bool at_once) {
    if (slots_.empty()) return;
    int i = 0;
    for (Slot& slot : slots_) {
        const int position = std::clamp(i++ - first_, -1, window_);
        const bool parked = position == -1 || position == window_, was_parked = std::exchange(slot.parked, parked);
        const float x = ITEM_POSITION_OFFSET * static_cast<float>(position), size = parked ? 0.f : 1.f;
        Object& place = scene_[hub(slot.name)];
        if (at_once) {
            place.x = x;
            place.alpha = place.scale_x = place.scale_y = size;
            continue;
        }
        motion_.tween(place.name, engine::X, {{0, 0, place.x}, {ITEM_MOVE_ANIM_TIME, engine::SlowBoth, x}});
        if (parked == was_parked) continue;
        const int curve = parked ? engine::SlowEnd : engine::SlowStart;
        motion_.tween(place.name, engine::Scale,
                      {{0, 0, place.scale_x, place.scale_y}, {ITEM_MOVE_ANIM_TIME, curve, size, size}});
        motion_.tween(place.name, engine::Alpha, {{0, 0, place.alpha}, {ITEM_MOVE_ANIM_TIME, curve, size}});
    }
    for (const int direction : {-1, 1}) {
        const bool more = (direction < 0 ? slots_.front() : slots_.back()).parked;
        scene_["obj" + arrow(direction)].input = more;
        scene_["spr" + arrow(direction) + "_na"].visible = !more;
    }
}

// ---- the pointer

void ItemPanel::run_own(const std::string& item, Pointing what) {
    const int i = index(item);
    if (i < 0) return;
    const engine::Handler handler = slots_[static_cast<std::size_t>(i)].own[static_cast<std::size_t>(what)];
    if (handler) handler();  // a copy, for it may remove the slot
}

void ItemPanel::hover(const std::string& item, Pointing what) {
    const Object& hold = scene_[holder(item)];
    const float to = what == Pointing::Enter ? ITEM_SCALE_FOCUS : ITEM_SCALE;
    motion_.tween(holder(item), engine::Scale,
                  {{0, 0, hold.scale_x, hold.scale_y}, {ITEM_MOUSE_OVER_ANIM_TIME, engine::SlowBoth, to, to}});
    run_own(item, what);
}

void ItemPanel::StartDrag(const std::string& item) {
    dragging_ = item;
    scene_[item].input = false;
    scene_.set_z(scene_[hub(item)], 0);  // above its neighbours
    engine_.pointer.cursor = CURSOR_NULL;
    engine_.flights.start({.type = Flight::InventoryToCursor,
                           .obj_name = holder(item),
                           .toobj_name = sub(item),
                           .end_trig = [this, item] { scene_[item].input = true; }});
    run_own(item, Pointing::DragStart);
}

void ItemPanel::StopDrag(const std::string& dropped) {
    const std::string item = dropped;  // outlives the handler, which `Hide` may replace
    if (item != dragging_) return;
    dragging_.clear();
    engine_.flights.stop(Flight::InventoryToCursor, holder(item));
    scene_[item].input = false;
    Object& hold = scene_[holder(item)];  // a quick hand is there before the lift
    const engine::Point at = scene_.to_local(*hold.parent, engine_.pointer.at());
    hold.x = at.x, hold.y = at.y;
    run_own(item, Pointing::Drop);
    engine_.pointer.cursor = CURSOR_DEFAULT;
    if (!scene_.find(item)) return;
    engine_.flights.start({.type = Flight::CursorToInventory,
                           .obj_name = holder(item),
                           .toobj_name = sub(item),
                           .scale = ITEM_SCALE,
                           .end_trig = [this, item] {
                               scene_[holder(item)].x = scene_[holder(item)].y = 0;  // paged away, its slot has no size
                               scene_[item].input = true;
                           }});
}

void ItemPanel::let_go() {
    if (dragging_.empty()) return;
    engine_.flights.stop(Flight::InventoryToCursor, holder(std::exchange(dragging_, {})));
    engine_.pointer.stop_drag();
    engine_.pointer.cursor = CURSOR_DEFAULT;
}

}  // namespace game
