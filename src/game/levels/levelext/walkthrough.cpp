// The way through the bonus chapter. An item's pick-up stands before its uses: the order is also that of the replay.
#include "game/levels/levelext/mod_levelext.hpp"

namespace game::story {

namespace {
// clang-format off
constexpr Walk steps[] = {
    {"opn_porch"},
};
// clang-format on
}  // namespace

std::span<const Walk> walkthrough_ext() { return steps; }

}  // namespace game::story
