#include "game/levels/common/story/challenge.hpp"

#include "game/levels/common/progress.hpp"
#include "game/shared/level.hpp"

namespace game {

ProgressEntry& Challenge::entry() const { return level_.progress.entry(event()); }

}  // namespace game
