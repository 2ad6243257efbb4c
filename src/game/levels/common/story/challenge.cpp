/*
 * Finds a challenge's progress entry under its win event: "win_light" for "light".
 */
#include "game/levels/common/story/challenge.hpp"

#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game {

ProgressEntry& Challenge::entry() const { return level_.progress.entry(event()); }

}  // namespace game
