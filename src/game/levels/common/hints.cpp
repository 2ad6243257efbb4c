#include "game/levels/common/hints.hpp"

namespace game {

void Hints::ButtonHint_Click(bool) {}
void Hints::DeleteHintFx() {}

}  // namespace game
