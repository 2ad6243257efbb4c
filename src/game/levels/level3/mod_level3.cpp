/*
 * Gathers the third chapter into one constant table that points to its rooms, its venues and two
 * functions. The rooms list holds both the places one walks through and the things that open, such
 * as canehandle and ship, as both are of type Room. A row in pieces ties one item to several
 * events, one for each part: two for the knob, the switch and the eye, three for the gear and the
 * gem. The header must come first here: its extern declaration gives the constexpr chapter_3
 * external linkage, and without it the name would stay private to this unit.
 */
#include "game/levels/level3/mod_level3.hpp"

#include "game/levels/level3/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game::story {

namespace {
// The chapter's own step at its start, reached through the started field of the table and not by
// name, so it can stay in the unnamed namespace.
void started(Level& level) { level.audio.begin_rotation(); }
}  // namespace

// clang-format off
constexpr Chapter chapter_3 = {
    .name = "level3",
    .progress = "std",
    .start_room = "rm_adjacentward2",
    .goal = "see_outro_3",
    .last_room = "rm_credits",
    .rooms = {
        &adjacentward2,
        &workshoproom,
        &breakup,
        &invertedroom,
        &parkentrance,
        &creepycarousel,
        &canehandle,
        &chainsawbase,
        &ship,
        &gun,
        &oldfireextinguisher,
        &zuduzevazsdevice,
    },
    .venues = {
        &defueling,
        &insidebooth,
        &wheelactivation,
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
        {.item = "inv_toggleswitch", .events = {"get_toggleswitch1", "get_toggleswitch2"}, .marks = "inv_toggleswitch_", .counter = "anm_toggleswitch1",
         .pictures = "inv_toggleswitch", .flies_as = "assets/levels/level3/rm_breakup/zz_portal/inv/inv_toggleswitch_single"},
        {.item = "inv_eye", .events = {"get_eye1", "get_eye2"}, .marks = "inv_eye_", .counter = "anm_eye1",
         .pictures = "inv_eye", .flies_as = "assets/levels/level3/rm_parkentrance/zz_cabin/inv/inv_eye_single"},
        {.item = "inv_gear", .events = {"get_gear1", "get_gear2", "get_gear3"}, .marks = "inv_gear_", .counter = "anm_gear1",
         .pictures = "inv_gear", .flies_as = "assets/levels/level3/inv_deploy/inv_ship/inv/inv_gear_single"},
        {.item = "inv_gem", .events = {"get_gem1", "get_gem2", "get_gem3"}, .marks = "inv_gem_", .counter = "anm_gem",
         .pictures = "inv_gem", .flies_as = "assets/levels/level3/rm_parkentrance/inv/inv_gem_single"},
    },
    .walkthrough = walkthrough_3,
    .started = started,
};
// clang-format on

}  // namespace game::story
