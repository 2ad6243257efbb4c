// Under the ice of the lake: weed covers the pieces of a figurine.
#include "game/levels/common/search/covers.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Covers rows = {
    .scene = {.theme = true},
    .last = "fishermanfigurine",
    .end = {lower(Opaque, "spr_inlake_fishermanfigurine1")},
};

constexpr Venue inlake = {
    .name = "ho_inlake",
    .room = "rm_frozenlake",
    .gives = "inv_fishermanfigurine",
    .make = scene_of_kind<CoverSearch, rows>,
};
// clang-format on

}  // namespace game::story
