#include "game/levels/menu/snowfall.hpp"

namespace game {

using namespace engine;

namespace {
constexpr int flakes = 36, smallest = 6, largest = 15;
constexpr float top = -20, bottom = 788, wind = -130;  // how far a flake is blown on its whole way
}  // namespace

void make_snowfall(Engine& engine, const std::string& group) {
    for (int i = 0; i < flakes; ++i) {
        Object& flake = engine.scene.create(Kind::Sprite, "spr_" + group + "_" + std::to_string(i), group);
        flake.picture = "shape:glow colour=ffffff alpha=1";
        flake.width = flake.height = static_cast<float>(smallest + i % 4 * (largest - smallest) / 3);
        flake.input = false;
    }
}

// Each flake starts somewhere on its way, so that the air is full from the first moment.
void let_it_snow(Engine& engine, const std::string& group, bool falling) {
    Object& all = engine.scene[group];
    all.visible = falling;
    for (const Object* flake : all.children) {
        if (!falling) engine.motion.stop_tweens(flake->name);
        if (!falling || flake->moving) continue;
        const float seconds = 150 / flake->width, gone = static_cast<float>(engine.whole(1, 99)) / 100;
        const Point from{static_cast<float>(engine.whole(-130, 1280)), top}, to{from.x + wind, bottom};
        const Point now{from.x + wind * gone, top + (bottom - top) * gone};
        const float lands = seconds * (1 - gone);
        engine.motion.tween(flake->name, Position, {{0, 0, now}, {lands, 0, to}, {lands, 0, from}, {seconds, 0, now}},
                            {.loop = true});
    }
}

}  // namespace game
