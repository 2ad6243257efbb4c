#include "game/levels/level3/mod_level3.hpp"

#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Chapter chapter_3 = {
    .name = "level3",
    .progress = "std",
    .start_room = "rm_adjacentward2",
    .goal = "see_outro_3",
    .rooms = {
        // &adjacentward2,
        // &workshoproom,
        //
        // &breakup,
        // &invertedroom,
        // &parkentrance,
        // &creepycarousel,
        //
    },
    .venues = {
        &defueling,
        &insidebooth,
        &wheelactivation,
        //
        &doctorsinventions,
        &endlessstairs,
        &zuduzevazsbelongings,
        &inhallofwinners,
    },
    .walkthrough = walkthrough_3,
};
// clang-format on

}  // namespace game::story
