/*
 * Fades a sprite down and up again with random timing, where the end of each tween starts the
 * next. The chain ends by itself once the sprite is no longer in the scene.
 */
#include "game/levels/common/lights.hpp"

namespace game {

namespace {
void breathe(engine::Engine& engine, const std::string& sprite, float flashes) {
    if (!engine.scene.expect(sprite)) return;
    const auto chance = [&] { return std::uniform_real_distribution<float>()(engine.random); };
    const bool flash = chance() < flashes;
    // Both are times counted from the start: a calm breath takes 2 to 4 in all, a flash 0.2 to
    // 0.4.
    const float unit = flash ? .1f : 1, dim = unit * (1 + chance()), bright = dim + unit * (1 + chance());
    const engine::Curve curve = flash ? engine::Linear : engine::SlowBoth;
    engine.motion.tween(sprite, engine::Alpha, {{0, curve, 1}, {dim, curve, .2f + .2f * chance()}, {bright, curve, 1}},
                        {.end = [&engine, sprite, flashes] { breathe(engine, sprite, flashes); }});
}
}  // namespace

void AnimateAmbientLight(engine::Engine& engine, const std::string& sprite) { breathe(engine, sprite, 0); }
void AnimateFlashLight(engine::Engine& engine, const std::string& sprite) { breathe(engine, sprite, .3f); }

}  // namespace game
