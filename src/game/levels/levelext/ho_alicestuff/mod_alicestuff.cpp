// Alice's things.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Venue alicestuff = {
    .name = "ho_alicestuff",
    .room = "rm_hideout",
    .gives = "inv_hacksaw",
    .end = {erase("spr_hideout_ho_alicestuff_alicestuff_1")},
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game::story
