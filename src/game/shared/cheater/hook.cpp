/*
 * Gives each level a place for the console, which stays null until CheaterReset fills it, and that
 * happens only with the developer setting.
 */
#include "game/shared/cheater/hook.hpp"

#include "game/cheater/cheater_ios/mod_cheater_ios.hpp"
#include "game/cheater/mod_cheater.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace game {

namespace {
struct Socket {
    explicit Socket(Level&) {}
    Cheater* plugged = nullptr;
};
}  // namespace

Cheater* cheater(Level& level) { return level.service<Socket>().plugged; }

void CheaterReset(Level& level) {
    if (!level.engine.settings.developer) return;
    level.service<Socket>().plugged = &level.service<Console>();
    // Called only to bring the panel into the level.
    if (level.app.platform.inDevices()) level.service<DebugPanel>();
}

}  // namespace game
