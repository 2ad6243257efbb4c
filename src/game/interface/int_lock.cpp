#include "game/interface/int_lock.hpp"

namespace game {

LockVeil::LockVeil(Level& level, float z) : Widget(level, "int_lock", z) {}

void LockVeil::Show() { scene_["obj_int_lock"].input = true; }
void LockVeil::Hide() { scene_["obj_int_lock"].input = false; }
bool LockVeil::shown() const { return scene_["obj_int_lock"].input; }

}  // namespace game
