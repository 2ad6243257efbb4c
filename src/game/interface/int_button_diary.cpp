/*
 * Puts a button on the inventory bar that sends Event_ButtonDiary_Click when pressed, and has the
 * bar open while the pointer is over it.
 */
#include "game/interface/int_button_diary.hpp"

#include "game/interface/button.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/shared/level.hpp"

namespace game {

DiaryButton::DiaryButton(Level& level, float z)
    : Widget(level, "int_button_diary", z, Seen::InPlay, Notch::ShrinksAndCrops) {
    scene_.attach(name, "obj_int_inventory_diary");
    root().x = 21, root().y = 6;
    make_button(engine_, {.area = "obj_int_button_diary",
                          .glow = "spr_int_button_diary_focus",
                          .press = [this] { engine_.messages.send(Event_ButtonDiary_Click{}); },
                          .in = engine::Linear,
                          .out = engine::Linear,
                          .hover =
                              [this](bool over) {
                                  // The button hangs on the bar and moves with it, so the bar has
                                  // to be asked to open when the pointer comes and to close when
                                  // it leaves.
                                  Inventory& bar = level_.interface.get<Inventory>();
                                  over ? bar.InventoryOpen() : bar.InventoryClose();
                              }});
}

}  // namespace game
