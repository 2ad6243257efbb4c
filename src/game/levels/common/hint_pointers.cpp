#include "game/levels/common/hint_pointers.hpp"

#include "game/interface/int_inventory.hpp"
#include "game/interface/int_slider.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Object;

namespace {
constexpr float tme_show = .4f, tme_hide = .4f, time_fly = 1, time_fly_zz = .8f, time_circling = 1.5f;
constexpr float item_stays = 2.5f, item_gone = 2.8f;

std::string pointer_at(const std::string& target) { return "obj_hint_" + target; }

bool is_place(const Object& object) {
    const std::string_view prefix = GetObjectPrefix(object.name);
    return prefix == "rm" || prefix == "zz" || prefix == "ho" || prefix == "mg" || prefix == "deploy";
}
}  // namespace

bool HintPointers::show(const std::string& name) {
    Object* target = level_.scene.find(name);
    if (!target || !target->parent || level_.scene.find(pointer_at(name))) return false;
    if (const auto* slider = level_.interface.find<RoomSlider>())
        if (const std::string arrow = slider->arrow_toward(*target); !arrow.empty()) return show(arrow);
    targets_ = targets();
    targets_.push_back(last_ = name);
    const auto* bar = level_.interface.find<Inventory>();
    if (bar && bar->has(name)) return at_item(*target), true;
    at_object(*target);
    if (Cheater* console = cheater(level_)) console->target_name = name, console->hint_target = true;
    return true;
}

void HintPointers::remove_last() { remove(std::exchange(last_, "")); }

void HintPointers::remove(const std::string& target) {
    if (Object* pointer = level_.scene.find(pointer_at(target))) level_.scene.erase(*pointer);
}

std::vector<std::string> HintPointers::targets() const {
    std::vector<std::string> shown = targets_;
    std::erase_if(shown, [&](const std::string& target) { return !level_.scene.find(pointer_at(target)); });
    return shown;
}

// The ring closes in on its target, and circles there.
Object& HintPointers::make(const std::string& target, Object& parent, const char* picture, float size) {
    engine::Scene& scene = level_.scene;
    Object& pointer = scene.create(engine::Kind::Object, pointer_at(target), &parent);
    scene.set_z(pointer, 1000);
    pointer.input = false;
    Object& ring = scene.create(engine::Kind::Sprite, "anm_hint_" + target, &pointer);
    ring.picture = picture;
    ring.width = ring.height = size;
    ring.red = .3f, ring.green = .8078f, ring.blue = .8196f;
    engine::Motion& motion = level_.engine.motion;
    motion.tween(ring.name, engine::Scale, {{0, 0, 2.2f, 2.2f}, {.7f, engine::SlowEnd, 1, 1}});
    motion.tween(ring.name, engine::Angle, {{0, 0, 0}, {3, 0, 9}});
    return pointer;
}

// It hangs in the place and not in its target, which may be unseen or lie below other things.
void HintPointers::at_object(const Object& target) {
    engine::Scene& scene = level_.scene;
    Object* place = target.parent;
    while (!is_place(*place) && place->parent) place = place->parent;
    const engine::Rect area = target.input_rect.value_or(engine::Rect{});
    const engine::Point at = scene.to_local(*place, scene.world(target)({area.x + area.w / 2, area.y + area.h / 2}));
    Object& pointer = make(target.name, *place, "shape:halo", 160);
    pointer.x = at.x, pointer.y = at.y;
    const bool in_zone =
        place->name.starts_with("zz_") && target.name.find("frame_subroom_button") == std::string::npos;
    const float stays = (in_zone ? time_fly_zz : time_fly) + time_circling;
    level_.engine.motion.tween(pointer.name, engine::Alpha,
                               {{0, 0, 0}, {tme_show, 0, 1}, {stays, 0, 1}, {stays + tme_hide, 0, 0}},
                               {.end = [&scene, name = pointer.name] { scene.erase(name); }});
}

void HintPointers::at_item(Object& item) {
    Inventory& bar = level_.interface.get<Inventory>();
    if (!bar.open()) bar.InventoryOpen();  // an open bar would take that for a request to close
    bar.InventoryShowObject(item.name);
    Object& pointer = make(item.name, item, "shape:halo", 150);
    level_.engine.motion.tween(pointer.name, engine::Alpha, {{0, 0, 1}, {item_stays, 0, 1}, {item_gone, 0, 0}},
                               {.end = [&scene = level_.scene, name = pointer.name] { scene.erase(name); }});
}

}  // namespace game
