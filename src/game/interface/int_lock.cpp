#include "game/interface/int_lock.hpp"

#include "game/shared/level.hpp"

namespace game {

LockVeil::LockVeil(Level& level, float z) : level_(level) {
    engine::Scene& scene = level.scene;
    engine::Object& root = level.interface.add_root("int_lock", z);
    engine::Object& veil = scene.create(engine::Kind::Object, "obj_int_lock", &root);
    veil.input_rect = engine::Rect{-4000, -4000, 8000, 8000};
    veil.input = false;
}

void LockVeil::Show() { level_.scene["obj_int_lock"].input = true; }
void LockVeil::Hide() { level_.scene["obj_int_lock"].input = false; }
bool LockVeil::shown() const { return level_.scene["obj_int_lock"].input; }

}  // namespace game
