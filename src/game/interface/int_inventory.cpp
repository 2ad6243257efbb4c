#include "game/interface/int_inventory.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_button_lock.hpp"
#include "game/interface/int_taskheader.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Flight;
using engine::Kind;
using engine::Object;
using engine::Pointing;

namespace {
// The bar has other measures in a level where it shares its place with the task panel.
struct Measures {
    float item_position_offset, show_pos_y, hide_pos_y, show_anim_time, item_scale, item_scale_focus;
};
constexpr Measures alone{85, 708, 781, .4f, .79f, .86f}, under_tabs{110, 714, 803, .6f, .7f, .8f};
constexpr float below_the_tabs = 37;
const TaskHeader* tabs(const Level& level) { return level.interface.find<TaskHeader>(); }
const Measures& measures(const Level& level) { return tabs(level) ? under_tabs : alone; }

constexpr float item_move_anim_time = .3f, morph_time = .3f;
constexpr float item_mouse_over_anim_time = .15f;
constexpr double stays_open = 10, closes_after = .1;

const std::string skin = "int_inventory_impl", countdown = "int_inventory_timer_active_portable",
                  short_timer = "tmr_int_inventory_items_move", items_hub = "int_inventory_items_hub";

std::string hub(std::string_view item) { return "hub_int_inventory_" + std::string(GetObjectName(item)); }
std::string sub(std::string_view item) { return "sub_int_inventory_" + std::string(GetObjectName(item)); }
std::string holder(std::string_view item) { return "itm_int_inventory_" + std::string(GetObjectName(item)); }
}  // namespace

Inventory::Inventory(Level& level, float z)
    : Widget(level, "int_inventory", z), window_(engine_.settings.inventory_window) {
    // The layout shows one slot; the configuration says how many there are.
    const float more = measures(level_).item_position_offset * static_cast<float>(window_ - 1);
    scene_["spr_int_inventory"].width += more;
    scene_["spr_int_inventory"][Pointing::Press] = [this] { Show(true); };
    Object& slots = scene_["obj_int_inventory"];
    slots.x -= more / 2;
    for (int i = 1; i < window_; ++i)
        scene_.clone(scene_["spr_int_inventory_well"], slots, std::to_string(i)).x =
            measures(level_).item_position_offset * static_cast<float>(i);
    for (const int direction : {-1, 1}) {
        const std::string arrow = std::string("_int_inventory_btn_") + (direction < 0 ? "left" : "right");
        scene_["obj" + arrow].x += static_cast<float>(direction) * more / 2;
        make_button(engine_, {.area = "obj" + arrow, .glow = "spr" + arrow + "_focus", .press = [this, direction] {
                                  ArrowClick(direction);
                              }});
    }
    scene_["obj_int_inventory_task"].x -= more / 2;
    scene_["obj_int_inventory_diary"].x -= more / 2;
    scene_["obj_int_inventory_lock"].x += more / 2;
    on<Command_Inventory_IncreaseZ>([this](const auto&) { scene_.set_z(root(), root().z + 1); });
    on<Command_Inventory_DecreaseZ>([this](const auto&) { scene_.set_z(root(), root().z - 1); });
    if (!tabs(level_)) return;

    // In a level with tabs the bar rests out of sight but for a handle, and is open while the pointer is over it.
    scene_[skin].y = under_tabs.hide_pos_y;
    Object& handle = scene_.create(Kind::Sprite, "spr_int_inventory_header", "obj_int_inventory_impl_root");
    handle.picture = "shape:plaque";
    handle.x = 512, handle.y = -48, handle.width = 220, handle.height = 26;
    scene_["spr_int_inventory"][Pointing::Press] = {};
    for (const char* part : {"obj_int_inventory_btn_left", "obj_int_inventory_btn_right"}) scene_[part].visible = false;
    for (const char* part :
         {"spr_int_inventory", "spr_int_inventory_header", "obj_int_inventory_btn_left", "obj_int_inventory_btn_right"})
        for (const Pointing what : {Pointing::Enter, Pointing::Leave})
            scene_[part][what] = [this, what, own = scene_[part][what]] {
                if (own) own();
                if (what == Pointing::Leave) Hide(false);
                else if (is_opened_) asked_for_ = true;
                else Show(true);
            };
    const auto dive = [this](bool tabs_come) {
        is_opened_ = tabs_come;
        const float to = tabs_come ? TaskHeader::MOVE_ANIM_POS_Y_TOP + below_the_tabs : under_tabs.hide_pos_y;
        auto keys = TaskHeader::dropping(scene_[skin].y, below_the_tabs);
        keys.back() = {TaskHeader::MOVE_ANIM_TIME_END, tabs_come ? engine::SlowEnd : engine::SlowStart, to};
        motion_.tween(skin, engine::Y, keys, {.end = [this] {
                          if (!is_autohide_) Show();  // a pinned bar comes back up
                      }});
        motion_.after(TaskHeader::MOVE_ANIM_TIME_BEG, [this] {
            Object& header = scene_["spr_int_inventory_header"];
            header.active = header.visible = header.input = !tabs(level_)->shown();
        });
    };
    on<Command_Inventory_ShowForTaskHeader>([dive](const auto&) { dive(true); });
    on<Command_Inventory_HideForTaskHeader>([dive](const auto&) { dive(false); });
}

const Inventory::Slot* Inventory::slot(std::string_view item) const {
    const int i = index(item);
    return i < 0 ? nullptr : &slots_[static_cast<std::size_t>(i)];
}

int Inventory::index(std::string_view item) const {
    const auto found = std::find_if(slots_.begin(), slots_.end(), [&](const Slot& s) { return s.name == item; });
    return found == slots_.end() ? -1 : static_cast<int>(found - slots_.begin());
}

std::vector<std::string> Inventory::items() const {
    std::vector<std::string> names;
    for (const Slot& slot : slots_) names.push_back(slot.name);
    return names;
}

// -1 left of the window, `window_` right of it.
int Inventory::position(int index) const { return index < first_ ? -1 : std::min(index - first_, window_); }

// ---- opening and closing

void Inventory::Show(bool asked_for) {
    asked_for_ = asked_for;
    if (is_opened_ || !(flights_ > 0 || !is_autohide_ || asked_for)) return Hide(false);
    scene_["spr_int_inventory"].input = tabs(level_) != nullptr;  // there it must feel the pointer all the way up
    deaf_ = true;
    motion_.timer(countdown, stays_open, [this] { Hide(false); });
    is_opened_ = true;
    slide(measures(level_).show_pos_y, engine::SlowEnd);
}

void Inventory::Hide() {
    motion_.timer(short_timer, closes_after, [this] { close_if_free(); });
}

void Inventory::close_if_free() {
    if (!is_opened_ || asked_for_ || flights_ > 0 || !is_autohide_ || !dragging_.empty()) return;
    if (tabs(level_) && tabs(level_)->shown()) return;
    is_opened_ = false;
    slide(measures(level_).hide_pos_y, engine::SlowStart);
}

void Inventory::slide(float to, int curve) {
    const float from = scene_[skin].y;
    motion_.tween(skin, engine::Y, {{0, 0, from}, {measures(level_).show_anim_time, curve, to}},
                  {.end = [this] { slid(); }});
}

// The first end of an animation after an opening: the bar listens again, and its time runs from here.
void Inventory::slid() {
    if (!deaf_) return;
    deaf_ = false;
    scene_["spr_int_inventory"].input = true;
    motion_.timer(countdown, stays_open, [this] { Hide(false); });
}

void Inventory::InventoryAutoHideSet(bool autohide, bool at_once) {
    is_autohide_ = autohide;
    if (auto* pin = level_.interface.find<PinButton>()) pin->SetLock(autohide);
    if (autohide || !at_once) return;
    is_opened_ = true;
    motion_.stop_tweens(skin, engine::Y);
    scene_[skin].y = measures(level_).show_pos_y;
}

// ---- the window of slots

void Inventory::ArrowClick(int direction) {
    const int most = static_cast<int>(slots_.size()) - window_;
    if (moving_ || (direction < 0 ? first_ <= 0 : first_ >= most)) return;
    first_ += direction;
    lay_out();
}

void Inventory::InventoryShowObject(std::string_view item) {
    const int i = index(item);
    if (i < 0 || (i >= first_ && i < first_ + window_)) return;
    first_ = i < first_ ? i : i - window_ + 1;
    lay_out();
}

void Inventory::lay_out() {
    engine::Scene& scene = scene_;
    moving_ = true;
    bool beyond_left = false, beyond_right = false;
    for (int i = 0; i < static_cast<int>(slots_.size()); ++i) {
        Slot& slot = slots_[static_cast<std::size_t>(i)];
        const int to = position(i), from = std::exchange(slot.position, to);
        beyond_left |= to == -1;
        beyond_right |= to == window_;
        const std::string name = hub(slot.name);
        const Object& object = scene[name];
        motion_.tween(
            name, engine::X,
            {{0, 0, object.x},
             {item_move_anim_time, engine::SlowBoth, measures(level_).item_position_offset * static_cast<float>(to)}},
            {.end = [this] {
                slid();
                moving_ = false;
            }});
        const auto outside = [&](int p) { return p == -1 || p == window_; };
        if (outside(from) == outside(to)) continue;
        const float size = outside(to) ? 0.f : 1.f;
        const int curve = outside(to) ? engine::SlowEnd : engine::SlowStart;
        motion_.tween(name, engine::Scale,
                      {{0, 0, object.scale_x, object.scale_y}, {item_move_anim_time, curve, size, size}});
        motion_.tween(name, engine::Alpha, {{0, 0, object.alpha}, {item_move_anim_time, curve, size}});
    }
    for (const auto& [side, able] : {std::pair{"left", beyond_left}, std::pair{"right", beyond_right}}) {
        scene["obj_int_inventory_btn_" + std::string(side)].input = able;
        if (tabs(level_)) scene["obj_int_inventory_btn_" + std::string(side)].visible = able;
        scene["spr_int_inventory_btn_" + std::string(side) + "_na"].visible = !able;
    }
    motion_.timer(short_timer, item_move_anim_time, [this] { moving_ = false; });
}

// ---- items come and go

void Inventory::InventoryItemAdd(std::string_view item, std::string_view from, std::string_view picture,
                                 std::function<void()> end) {
    engine::Scene& scene = scene_;
    Object* picked = scene.find(from);
    const std::string seen = picked ? picked->picture : "";
    if (picked) picked->input = false;
    const Cheater* console = cheater(level_);
    if (picked && (level_.loading() || (console && console->is_progress_executing_now))) {
        scene.erase(*picked);
        picked = nullptr;
    }
    Slot* slot = this->slot(item);
    if (slot) {
        ++slot->count;
    } else {
        slots_.push_back({.name = std::string(item)});
        slot = &slots_.back();
    }
    slot->end = std::move(end);
    const int i = index(item);
    first_ = i <= first_ ? i : std::max(first_, i - window_ + 1);
    if (slot->count == 1) make_slot(*slot, seen);
    if (picked) fly_in(*slot, *picked, picture);
    else if (const auto landed = slot->end) landed();
    Show();
    lay_out();
}

void Inventory::make_slot(Slot& slot, const std::string& picture) {
    engine::Scene& scene = scene_;
    const std::string name = slot.name;
    slot.position = position(index(name));
    Object& place = scene.create(Kind::Object, hub(name), "obj_int_inventory");
    place.x = measures(level_).item_position_offset * static_cast<float>(slot.position);
    Object& look = scene.create(Kind::Object, sub(name), &place);
    Object& hold = scene.create(Kind::Object, holder(name), &look);
    scene.set_z(hold, 13);
    hold.scale_x = hold.scale_y = measures(level_).item_scale;

    Object* item = scene.find(name);
    if (!item) {  // it looks like what was picked up, or else as its name says
        item = &scene.create(Kind::Sprite, name, &hold);
        item->picture = picture.empty() || picture.starts_with("spr_") ? name : picture;
        item->width = item->height = 84;
    }
    item->x = item->y = 0;
    item->visible = item->input = item->drag = true;
    scene.attach(*item, hold);
    level_.items.bind_item(*item);
    slot.own = item->on;
    take_over(*item);
}

// The item's own handlers run after the bar's, and its press is left alone.
void Inventory::take_over(Object& item) {
    const std::string name = item.name;
    item[Pointing::Enter] = [this, name] {
        zoom(name, measures(level_).item_scale_focus);
        if (tabs(level_)) asked_for_ = true;
        run_own(name, Pointing::Enter);
    };
    item[Pointing::Leave] = [this, name] {
        zoom(name, measures(level_).item_scale);
        if (tabs(level_)) Hide(false);
        run_own(name, Pointing::Leave);
    };
    item[Pointing::DragStart] = [this, name] { start_drag(name); };
    item[Pointing::Drag] = [] {};  // the flight to the cursor moves its holder
    item[Pointing::Drop] = [this, name] { stop_drag(name); };
}

void Inventory::run_own(const std::string& item, Pointing what) {
    const Slot* slot = this->slot(item);
    if (!slot) return;
    if (const engine::Handler handler = slot->own[static_cast<std::size_t>(what)]) handler();  // may remove the slot
}

void Inventory::InventoryItemRemove(std::string_view item) {
    engine::Scene& scene = scene_;
    const int i = index(item);
    if (i < 0) return;
    const std::string name(item);
    engine_.flights.stop(Flight::InventoryToCursor, holder(name));
    if (dragging_ == name) {
        dragging_.clear();
        engine_.pointer.stop_drag();
        engine_.pointer.cursor = CURSOR_DEFAULT;
        Hide(false);
    }
    if (i < first_ || (i < first_ + window_ && first_ > 0)) --first_;
    Object& object = scene[name];
    const engine::Handler press = object[Pointing::Press];
    object.on = slot(name)->own;
    object[Pointing::Press] = press;
    slots_.erase(slots_.begin() + i);
    if (std::exchange(object.user, 0) == 1) {  // it was flying home
        engine_.flights.stop(Flight::CursorToInventory, holder(name));
        --flights_;
    }
    scene.attach(name, items_hub);
    lay_out();
    scene.erase(hub(name));
    Hide();
}

// ---- flights

void Inventory::fly_in(Slot& slot, Object& picked, std::string_view picture) {
    engine::Scene& scene = scene_;
    const std::string name = slot.name, thing(GetObjectName(picked.name));
    const std::string container =
        "fly_int_inventory_" + std::string(GetObjectName(name)) + "_" + std::to_string(++flown_);
    Object& flying = scene.create(Kind::Object, container, "int_top");
    flying.input = false;
    const engine::Point at = scene.position_in(picked, *flying.parent);
    flying.x = at.x, flying.y = at.y;
    picked.x = picked.y = 0;
    scene.attach(picked, flying);
    ++flights_;
    const bool first = slot.count == 1;
    if (first) scene[sub(name)].scale_x = scene[sub(name)].scale_y = 0;

    const Object& item = scene[name];
    Object& morph = scene.create(Kind::Sprite, picked.name + "_morph", &flying);
    morph.picture = picture.empty() ? item.picture : std::string(picture);
    morph.width = item.width, morph.height = item.height;
    morph.scale_x = morph.scale_y = 0;
    scene.set_z(morph, 1000);
    Object& flash = scene.create(Kind::Particles, "fx_" + thing + "_top", &flying);
    flash.picture = "assets/levels/common/fx/inv/fx_flash";
    flash.width = flash.height = 150;
    scene.set_z(flash, 1001);

    motion_.tween(picked.name, engine::Scale, {{0, 0, picked.scale_x, picked.scale_y}, {morph_time, 0, 0, 0}});
    motion_.tween(
        morph.name, engine::Scale, {{0, 0, 0, 0}, {morph_time, 0, 1, 1}},
        {.end = [this, name, container, first, thing, picked = picked.name] {
            Object& smoke = scene_.create(Kind::Particles, "fx_" + thing + "_bot", container);
            smoke.picture = "assets/levels/common/fx/inv/fx_smoke";
            smoke.width = smoke.height = 150;
            engine_.flights.start({.type = Flight::SceneToInventory,
                                   .obj_name = container,
                                   .toobj_name = sub(name),
                                   .show = first,
                                   .end_trig = [this, name, picked, container] { landed(name, picked, container); }});
        }});
}

void Inventory::landed(const std::string& item, const std::string& picked, const std::string& container) {
    slid();
    scene_.erase(picked);
    if (const Slot* slot = this->slot(item))
        if (const auto end = slot->end) end();
    flights_ = std::max(0, flights_ - 1);
    scene_.erase(container);
    Hide();
}

void Inventory::zoom(const std::string& item, float to) {
    const std::string name = holder(item);
    if (item == dragging_ || !has(item)) return;
    const Object& object = scene_[name];
    motion_.tween(name, engine::Scale,
                  {{0, 0, object.scale_x, object.scale_y}, {item_mouse_over_anim_time, engine::SlowBoth, to, to}});
}

// ---- dragging

void Inventory::start_drag(const std::string& item) {
    engine_.pointer.cursor = CURSOR_NULL;
    if (!tabs(level_)) level_.items.GetInvObjectSfx();
    dragging_ = item;
    scene_[item].input = false;
    scene_.set_z(scene_[hub(item)], 1);  // above its neighbours
    engine_.flights.start({.type = Flight::InventoryToCursor,
                           .obj_name = holder(item),
                           .toobj_name = sub(item),
                           .end_trig = [this, item] { scene_[item].input = true; }});
    run_own(item, Pointing::DragStart);
}

void Inventory::stop_drag(const std::string& item) {
    Object* object = scene_.find(item);
    if (!object || dragging_ != item || object->user == 1) return;  // taken away meanwhile, or flying home already
    engine_.flights.stop(Flight::InventoryToCursor, holder(item));
    object->input = false;
    Object& hold = scene_[holder(item)];  // a quick hand is there before the lift
    const engine::Point at = scene_.to_local(*hold.parent, engine_.pointer.at());
    hold.x = at.x, hold.y = at.y;
    run_own(item, Pointing::Drop);
    const bool kept = dragging_ == item && has(item);
    dragging_.clear();
    engine_.pointer.cursor = CURSOR_DEFAULT;
    if (!kept) return;
    scene_[item].user = 1;
    ++flights_;
    engine_.flights.start({.type = Flight::CursorToInventory,
                           .obj_name = holder(item),
                           .toobj_name = sub(item),
                           .scale = measures(level_).item_scale,
                           .end_trig = [this, item] {
                               scene_[holder(item)].x = scene_[holder(item)].y = 0;  // paged away, its slot has no size
                               scene_.set_z(scene_[hub(item)], 0);
                               scene_[item].user = 0;
                               scene_[item].input = true;
                               flights_ = std::max(0, flights_ - 1);
                               Hide(false);
                           }});
}

}  // namespace game
