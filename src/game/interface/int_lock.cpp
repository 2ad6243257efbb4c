/*
 * Names its object as the pointer's lock and turns that object's input on and off.
 */
#include "game/interface/int_lock.hpp"

#include "game/interface/int_popup.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"

namespace game {

LockVeil::LockVeil(Level& level, float z) : Widget(level, "int_lock", z, Seen::Always, Notch::Ignored) {
    engine_.pointer.lock = "obj_int_lock";
}

void LockVeil::Show() {
    scene_["obj_int_lock"].input = true;
    if (auto* tooltip = level_.interface.find<Tooltip>()) tooltip->Hide();  // its gate may not notice the lock
    if (Cheater* console = cheater(level_)) console->UpdateLock(true);
}

void LockVeil::Hide() {
    scene_["obj_int_lock"].input = false;
    if (Cheater* console = cheater(level_)) console->UpdateLock(false);
}

// The object's input is the only record of the state, so whatever else switches it also changes
// the answer here.
bool LockVeil::shown() const { return scene_["obj_int_lock"].input; }

}  // namespace game
