// The box on the well.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game {

// clang-format off
constexpr story::Venue story::insidebox = {
    .name = "mg_insidebox",
    .room = "rm_porch",
    .gives = "inv_screwdriver_lvl4",
    .taken_by = "get_screwdriver_lvl4",
    .end = {erase("spr_porch_well_cup_mmg")},
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game
