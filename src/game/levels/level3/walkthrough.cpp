// The way through the third chapter. An item's pick-up stands before its uses: the order is also that of the replay.
#include "game/levels/level3/mod_level3.hpp"

namespace game::story {

namespace {
// clang-format off
constexpr Walk steps[] = {
    {"opn_adjacentward2"},
};
// clang-format on
}  // namespace

std::span<const Walk> walkthrough_3() { return steps; }

}  // namespace game::story
