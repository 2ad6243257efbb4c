#include "game/levels/level2/mod_level2.hpp"

#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Chapter chapter_2 = {
    .name = "level2",
    .progress = "std",
    .start_room = "rm_ward",
    .goal = "see_outro_2",
    .rooms = {
        // &ward,
        // &adjacentward,
        //
        // &mountainfoot,
        // &insidestation,
        // &forest,
        // &frozenlake,
        // &top,
        //
    },
    .venues = {
        // &releasefrompressurechamber,
        // &crystalsactivation,
        //
        // &box_lvl2,
        //
        &pressurechamberdesk,
        &zuduzevazvessels,
        &inlake,
        &mountainskierstuff,
    },
    .walkthrough = walkthrough_2,
};
// clang-format on

}  // namespace game::story
