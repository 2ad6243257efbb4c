/*
 * Shields the screen against further taps, runs delayed calls, switches the zoom and adapts hover
 * handlers to fingers. The shield is one scene object whose `input` flag is the whole state, and
 * the timers of the delayed calls hang below it.
 */
#include "game/shared/port.hpp"

#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/trace.hpp"

#include <utility>

namespace game {

namespace {
const std::string shield = "obj_port_tap_down", strip = "spr_bottom_background_ui";

// Moves the hover handler into the press, where it runs first. A second call does no harm: `Enter`
// is empty by then and the joined press is simply wrapped again.
void press_for_hovering(engine::Object& object) {
    using engine::Pointing;
    object[Pointing::Leave] = {};
    object[Pointing::Press] = [hover = std::exchange(object[Pointing::Enter], {}), press = object[Pointing::Press]] {
        if (hover) hover();
        if (press) press();
    };
}
}  // namespace

Port::Port(Level& level) : level_(level) {
    engine::Object& object = level.scene.create(engine::Kind::Object, shield, &level.scene.root());
    level.scene.set_z(object, 200);  // above the HUD
    object.input_rect = engine::Rect{-4000, -4000, 8000, 8000};
    object.input = false;
}

void Port::TapDownLocker(bool up) { level_.scene[shield].input = up; }
bool Port::shielded() const { return level_.scene[shield].input; }

void Port::TapDownTimer(double seconds, std::function<void()> then) {
    TapDownLocker(true);
    callFuncTimer(seconds, [this, then = std::move(then)] {
        // Lowered before `then`, so that `then` can raise the shield again and have it stay up.
        TapDownLocker(false);
        if (then) then();
    });
}

// `then` must not be empty, as it is called unchecked; `TapDownTimer` wraps its own for that
// reason.
void Port::callFuncTimer(double seconds, std::function<void()> then) {
    std::string timer;
    // Takes the first free number, so calls that overlap have a timer each.
    for (int n = 0; level_.scene.find(timer = "port_call_func_timer_" + std::to_string(n));) ++n;
    level_.scene.create(engine::Kind::Timer, timer, shield);
    level_.engine.motion.timer(timer, seconds, [this, timer, then = std::move(then)] {
        // The timer is erased only afterwards. If `then` starts another call while number 0 is
        // running, that one gets a different number and is not erased with this one.
        then();
        level_.scene.erase(timer);
    });
}

void Port::Scale(bool enable, std::string_view room) {
    Platform& platform = level_.app.platform;
    const bool scene = (room.empty() ? level_.room.GetCurrentRoom() : std::string(room)).starts_with("ho_");
    // "ho_attic" can be zoomed on any device, "rm_hall" only on a tablet with the task panel
    // active.
    const bool allowed = enable && (scene || (platform.isTablet() && TaskPanelActive));
    platform.turn(Platform::LevelZoom, allowed);
    platform.turn(Platform::MultiTouch, allowed);
}

void Port::InventoryPopupInit(const std::string& parent) {
    for (engine::Object* child : level_.scene[parent].children) press_for_hovering(*child);
}

void Port::InventoryPopupItem(const std::string& name) {
    if (engine::Object& object = level_.scene[name]; object[engine::Pointing::Enter]) press_for_hovering(object);
}

bool Port::topParentIsStorage(const std::string& name) const {
    // An unknown name gives null here, and so false at the end.
    const engine::Object* top = level_.scene.find(name);
    while (top && top->parent) top = top->parent;
    return top && top != &level_.scene.root();
}

void Port::DebugEndTimer() { debug_trace("DebugEndTimer"); }

void Port::fixUI() {
    // A strip that is already there ends the call, so it can be repeated.
    if (!level_.app.platform.has_notch() || level_.scene.find(strip)) return;
    engine::Object& object = level_.scene.create(engine::Kind::Sprite, strip, Interface::originhub);
    object.picture = "shape:fill colour=140d09";
    object.x = 512, object.y = 775.28f;
    object.width = 1800, object.height = 76;
    object.input = false;
    level_.scene.set_z(object, 8);
}

}  // namespace game
