/*
 * Switches the whole layer of the play on or off, at once or with a fade.
 */
#include "game/interface/play_hud.hpp"

#include "game/interface/button.hpp"
#include "game/shared/level.hpp"

namespace game {

void set_play_hud(Level& level, bool visible, float fade_time) {
    engine::Object& all = level.scene[play_hud];
    const float alpha = visible ? 1.f : 0.f;
    const auto end = [&all, visible] { all.visible = visible; };
    all.input = visible;
    // When coming it is visible from the start of the fade; when going it stays so until `end`.
    all.visible |= visible;
    if (fade_time > 0) return fade_to(level.engine, play_hud, alpha, fade_time, engine::Linear, end);
    level.engine.motion.stop_tweens(play_hud, engine::Alpha);
    all.alpha = alpha;
    end();
}

}  // namespace game
