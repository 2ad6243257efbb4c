// The valve block of the fuel tank.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game {

// clang-format off
constexpr story::Venue story::defueling = {
    .name = "mg_defueling",
    .room = "rm_workshoproom",
    .gives = "inv_gasoil",
    .taken_by = "get_gasoil",
    .end = {erase("spr_workshoproom_zz_storage_oil")},
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game
