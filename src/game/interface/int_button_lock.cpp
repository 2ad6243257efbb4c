/*
 * Switches the auto-hide of the inventory bar. A press sends Event_ButtonLock_Click, whose handler
 * turns the setting over in the bar and in the record; then MouseDown moves the bar to suit.
 */
#include "game/interface/int_button_lock.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game {

PinButton::PinButton(Level& level, float z) : Widget(level, "int_button_lock", z, Seen::InPlay, Notch::Ignored) {
    scene_.attach(name, "obj_int_inventory_lock");
    make_button(engine_,
                {.area = "obj_int_button_lock", .glow = "spr_int_button_lock_focus", .press = [this] { MouseDown(); }});
    on<Event_ButtonLock_Click>([this](const auto&) { ButtonLock_Click(); });
}

// Changes the two pictures only; the setting itself is kept by the Inventory.
void PinButton::SetLock(bool autohide) {
    scene_["spr_int_button_lock"].visible = !autohide;
    scene_["spr_int_button_unlock"].visible = autohide;
}

void PinButton::MouseDown() {
    engine_.messages.send(Event_ButtonLock_Click{});
    // The handler must have run by now, since this reads the new value: with auto-hide just turned
    // on the bar closes, with it off it opens.
    Inventory& bar = level_.interface.get<Inventory>();
    bar.InventoryAutoHideGet() ? bar.InventoryClose() : bar.InventoryOpen();
}

void PinButton::ButtonLock_Click() {
    Inventory& bar = level_.interface.get<Inventory>();
    const bool autohide = !bar.InventoryAutoHideGet();
    bar.InventoryAutoHideSet(autohide);
    level_.app.record.inventory_autohide = autohide;
    level_.audio.PlayAudio(Audio::Sfx, autohide ? "aud_lock" : "aud_unlock");
}

}  // namespace game
