/*
 * Builds the button once in the constructor: a press only sends Event_ButtonMenu_Click, so what
 * follows is up to whoever listens for that message.
 */
#include "game/interface/int_button_menu.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/shared/messages.hpp"

namespace game {

MenuButton::MenuButton(Level& level, float z)
    : Widget(level, "int_button_menu", z, Seen::InPlay, Notch::ShrinksAndCrops),
      place_(keep_in_corner(engine_, "int_button_menu_impl", -14)) {
    // Both ways of the glow's change are set to Linear here in place of the defaults.
    make_button(engine_, {.area = "obj_int_button_menu",
                          .glow = "spr_int_button_menu_focus",
                          .press = [this] { engine_.messages.send(Event_ButtonMenu_Click{}); },
                          .in = engine::Linear,
                          .out = engine::Linear});
}

}  // namespace game
