#include "game/interface/int_lock.hpp"

#include "game/shared/level.hpp"

namespace game {

LockVeil::LockVeil(Level& level, float z) : Widget(level, "int_lock", z) {
    engine::Scene& scene = level.scene;
    engine::Object& root = this->root();
    engine::Object& veil = scene.create(engine::Kind::Object, "obj_int_lock", &root);
    veil.input_rect = engine::Rect{-4000, -4000, 8000, 8000};
    veil.input = false;
}

void LockVeil::Show() { scene_["obj_int_lock"].input = true; }
void LockVeil::Hide() { scene_["obj_int_lock"].input = false; }
bool LockVeil::shown() const { return scene_["obj_int_lock"].input; }

}  // namespace game
