// The works inside the ticket booth.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game {

// clang-format off
constexpr story::Venue story::insidebooth = {
    .name = "mg_insidebooth",
    .room = "rm_parkentrance",
    .end = {erase("spr_parkentrance_grid"), raise(Active | Visible | Input, "grm_parkentrance_creepycarousel"),
            light("grm_parkentrance_creepycarousel_focus")},
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game
