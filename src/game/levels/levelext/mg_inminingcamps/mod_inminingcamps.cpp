// The galleries of the mine.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game {

// clang-format off
constexpr story::Venue story::inminingcamps = {
    .name = "mg_inminingcamps",
    .room = "rm_mine",
    .leads_to = "rm_waterfall",
    .end = {raise(Active | Visible | Input, "grm_mine_waterfall"), light("grm_mine_waterfall_focus")},
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game
