// The way through the second chapter. An item's pick-up stands before its uses: the order is also that of the replay.
#include "game/levels/level2/mod_level2.hpp"

namespace game::story {

namespace {
// clang-format off
constexpr Walk steps[] = {
    {"opn_ward"},
};
// clang-format on
}  // namespace

std::span<const Walk> walkthrough_2() { return steps; }

}  // namespace game::story
