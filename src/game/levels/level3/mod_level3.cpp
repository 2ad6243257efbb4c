#include "game/levels/level3/mod_level3.hpp"

#include "game/levels/common/audio.hpp"
#include "game/levels/level3/rooms.hpp"
#include "game/shared/level.hpp"

namespace game::story {

namespace {
void started(Level& level) { level.audio.PlayMusEnv(); }
}  // namespace

// clang-format off
constexpr Chapter chapter_3 = {
    .name = "level3",
    .progress = "std",
    .start_room = "rm_adjacentward2",
    .goal = "see_outro_3",
    .rooms = {
        &adjacentward2,
        &workshoproom,
        //
        // &breakup,
        // &invertedroom,
        // &parkentrance,
        // &creepycarousel,
        //
        &canehandle,
        &chainsawbase,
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
    .carried = {"inv_corkscrew_lvl3", "inv_janesring"},
    .pieces = {
        {.item = "inv_turningknob", .events = {"get_turningknob1", "get_turningknob2"}, .marks = "inv_turningknob_",
         .counter = "anm_turningknob1", .pictures = "assets/levels/level3/rm_adjacentward2/zz_keyhole/inv/inv_turningknob",
         .flies_as = "assets/levels/level3/rm_adjacentward2/zz_keyhole/inv/inv_turningknob_single", .whole = "inv_turningknob_whole"},
    },
    .walkthrough = walkthrough_3,
    .started = started,
};
// clang-format on

}  // namespace game::story
