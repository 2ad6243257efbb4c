#include "game/levels/levelext/mod_levelext.hpp"

#include "game/levels/levelext/rooms.hpp"

namespace game::story {

// clang-format off
constexpr Chapter chapter_ext = {
    .name = "levelext",
    .progress = "ext",
    .start_room = "rm_porch",
    .goal = "see_outro_lvl4",
    .rooms = {
        // &porch,
        // &hideout,
        //
        // &hotelroom_lvl4,
        // &corridor_lvl4,
        // &johnstudy,
        // &mine,
        // &waterfall,
        // &depths,
        //
    },
    .venues = {
        // &insidefridge,
        // &alicestuff,
        // &secrethall,
        //
        &insidebox,
        &inminingcamps,
        &spirit,
    },
    .walkthrough = walkthrough_ext,
};
// clang-format on

}  // namespace game::story
