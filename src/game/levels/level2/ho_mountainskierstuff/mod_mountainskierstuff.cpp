// The skier's things at the foot of the mountain: a strip of pictures.
#include "game/levels/common/search/strip.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Scene rows = {
    .theme = true,
    .alone = true,
    .finds = {
        {"binoculars"}, {"clock"}, {"cup"}, {"hammer"}, {"hat"}, {"horn"},
        {"horseshoe"}, {"origami"}, {"pyramid"}, {"lamp"}, {"rope"}, {"saw"},
    },
};

constexpr Venue mountainskierstuff = {
    .name = "ho_mountainskierstuff",
    .room = "rm_mountainfoot",
    .gives = "inv_saw",
    .make = scene_of_kind<StripSearch, rows>,
};
// clang-format on

}  // namespace game::story
