#include "game/interface/int_lock.hpp"

#include "game/shared/cheater/hook.hpp"

namespace game {

LockVeil::LockVeil(Level& level, float z) : Widget(level, "int_lock", z) {}

void LockVeil::Show() {
    scene_["obj_int_lock"].input = true;
    if (Cheater* console = cheater(level_)) console->UpdateLock(true);
}

void LockVeil::Hide() {
    scene_["obj_int_lock"].input = false;
    if (Cheater* console = cheater(level_)) console->UpdateLock(false);
}

bool LockVeil::shown() const { return scene_["obj_int_lock"].input; }

}  // namespace game
