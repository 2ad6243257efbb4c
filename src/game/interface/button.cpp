/*
 * Binds an object's press, enter and leave, and fades its glow from whatever alpha it has reached.
 */
#include "game/interface/button.hpp"

#include <cmath>

namespace game {

void fade_to(engine::Engine& engine, const std::string& object, float alpha, float seconds, engine::Curve curve,
             engine::End end) {
    const float from = engine.scene[object].alpha;
    // From alpha .4 to 1 with .3 seconds for a whole fade, this takes .6 * .3 = .18 seconds, so a
    // pointer that quickly comes and goes causes no jump.
    engine.motion.tween(object, engine::Alpha, {{0, 0, from}, {std::abs(alpha - from) * seconds, curve, alpha}},
                        {.end = std::move(end)});
}

void make_button(engine::Engine& engine, Button button) {
    // Holds its own copy of the button, which both handlers below keep after this function has
    // returned.
    const auto hover = [&engine, button](bool over) {
        engine.pointer.cursor = over ? button.cursor : CURSOR_DEFAULT;
        if (!button.glow.empty())
            fade_to(engine, button.glow, over ? 1 : 0, button.seconds, over ? button.in : button.out);
        if (button.hover) button.hover(over);
    };
    engine::Object& area = engine.scene[button.area];
    area[engine::Pointing::Press] = std::move(button.press);
    area[engine::Pointing::Enter] = [hover] { hover(true); };
    area[engine::Pointing::Leave] = [hover] { hover(false); };
}

}  // namespace game
