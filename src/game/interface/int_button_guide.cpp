/*
 * Keeps a button in a corner of the screen and sends Event_ButtonGuide_Click when it is pressed;
 * what opens the guide listens for that event.
 */
#include "game/interface/int_button_guide.hpp"

#include "game/interface/button.hpp"
#include "game/interface/edge.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace game {

GuideButton::GuideButton(Level& level, float z)
    : Widget(level, "int_button_guide", z, Seen::InPlay, Notch::ShrinksAndCrops),
      place_(keep_in_corner(engine_, "int_button_guide_impl", 1038)) {
    make_button(engine_, {.area = "obj_int_button_guide",
                          .glow = "spr_int_button_guide_focus",
                          .press = [this] { MouseDown(); },
                          .in = engine::Linear,
                          .out = engine::Linear});
}

void GuideButton::MouseDown() {
    engine_.messages.send(Event_ButtonGuide_Click{});
    // The event goes out with each press, the analytics call only where inDevices() holds.
    if (level_.app.platform.inDevices()) level_.app.platform.analytics(17);
}

}  // namespace game
