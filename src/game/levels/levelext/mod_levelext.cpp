/*
 * Gathers the bonus chapter into one constant table: its start, goal and last room, its rooms and
 * venues, and the things found in pieces. Play starts at rm_porch and is over with see_outro_lvl4,
 * the event of the spirit's finale, which then leads to rm_credits. Each thing in pieces lists as
 * many picture files as events, in matching order, so a new piece needs an entry in both. The
 * header has to be included here: its extern declaration gives the constexpr table external
 * linkage, without which other files could not link to it.
 */
#include "game/levels/levelext/mod_levelext.hpp"

#include "game/levels/levelext/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game::story {

namespace {
// Reached only through the chapter table's .started entry, since the unnamed namespace hides it
// from other files. It keeps no state of its own, but goes by the progress it is handed.
void started(Level& level) {
    // Someone who comes back after the intro has the event done, and the rotation begins here. On
    // a first start it is not done yet, and nothing happens, so the rotation does not play over
    // the film. Dropping the test would start it too early.
    if (level.progress.IsEventDone("see_intro_lvl4"))
        level.audio.begin_rotation();  // else the end of that film does it
}
}  // namespace

// clang-format off
constexpr Chapter chapter_ext = {
    .name = "levelext",
    .progress = "ext",
    .start_room = "rm_porch",
    .goal = "see_outro_lvl4",
    .last_room = "rm_credits",
    .rooms = {
        &porch,
        &hideout,
        &hotelroom_lvl4,
        &corridor_lvl4,
        &johnstudy,
        &mine,
        &waterfall,
        &depths,
        &firstaidkit,
        &radio,
        &lantern,
        &stick,
        &tonyamulet,
    },
    .venues = {
        &insidefridge,
        &alicestuff,
        &secrethall,
        &insidebox,
        &inminingcamps,
        &spirit,
    },
    .pieces = {
        {.item = "inv_hotelsymbol_lvl4", .events = {"get_hotelsymbol1_lvl4", "get_hotelsymbol2_lvl4"}, .marks = "spr_hotelsymbol_lvl4_",
         .counter = "anm_hotelsymbol_lvl4", .pictures = "assets/levels/levelext/rm_porch/zz_closetdoor/inv/inv_hotelsymbolhalf",
         .files = {"assets/levels/levelext/rm_porch/zz_closetdoor/inv/inv_hotelsymbol1_lvl4",
                   "assets/levels/levelext/rm_porch/zz_landfall/inv/inv_hotelsymbol2_lvl4"},
         .whole = "inv_hotelsymbol_lvl4_whole"},
        {.item = "inv_amuletsnowflake", .events = {"get_amuletsnowflake1", "get_amuletsnowflake2", "get_amuletsnowflake3"}, .marks = "inv_amuletsnowflake",
         .counter = "anm_amuletsnowoflake", .pictures = "assets/levels/levelext/rm_porch/zz_landfall/inv/inv_amuletsnowflake",
         .files = {"assets/levels/levelext/rm_porch/zz_landfall/inv/inv_amuletsnowflake1",
                   "assets/levels/levelext/rm_hideout/zz_fridge/inv/inv_amuletsnowflake2",
                   "assets/levels/levelext/rm_hideout/zz_dog/inv/inv_amuletsnowflake3"},
         .whole = "inv_amuletsnowflake_whole"},
        {.item = "inv_rune1", .events = {"get_rune1", "get_rune2", "get_rune3", "win_secrethall"}, .marks = "inv_rune_",
         .counter = "anm_rune", .pictures = "assets/levels/levelext/rm_porch/zz_landfall/inv/inv_rune",
         .files = {"assets/levels/levelext/rm_porch/zz_landfall/inv/inv_rune1",
                   "assets/levels/levelext/rm_depths/zz_altar/inv/inv_rune2",
                   "assets/levels/levelext/rm_depths/zz_altar/inv/inv_rune3",
                   "assets/levels/levelext/ho_secrethall/inv/inv_rune4"}},
        {.item = "inv_pendulum", .events = {"get_pendulum1", "get_pendulum2"}, .marks = "inv_pendulum",
         .counter = "anm_pendulum", .pictures = "assets/levels/levelext/rm_hideout/zz_dog/inv/inv_pendulum",
         .files = {"assets/levels/levelext/rm_hotelroom_lvl4/zz_curtain/inv/inv_pendulum1",
                   "assets/levels/levelext/rm_hideout/zz_dog/inv/inv_pendulum2"}, .whole = "inv_pendulum_whole"},
        {.item = "inv_recipepiece", .events = {"get_recipepiece", "get_recipepiece2", "get_recipepiece3"}, .marks = "inv_recipepiece_",
         .counter = "anm_recipepiece_num", .pictures = "assets/levels/levelext/rm_mine/zz_booty/inv/inv_recipepiece",
         .files = {"assets/levels/levelext/rm_johnstudy/zz_cupboard/inv/inv_recipepiece",
                   "assets/levels/levelext/rm_mine/zz_booty/inv/inv_recipepiece2",
                   "assets/levels/levelext/rm_mine/zz_workerstuff/inv/inv_recipepiece3"},
         .whole = "inv_recipepiece_whole"},
        {.item = "inv_amuletfire", .events = {"get_amuletfire1", "get_amuletfire2", "get_amuletfire3"}, .marks = "spr_amuletfire_",
         .counter = "anm_amuletfire", .pictures = "assets/levels/levelext/rm_mine/zz_workerstuff/inv/inv_amuletfire",
         .files = {"assets/levels/levelext/rm_mine/zz_workerstuff/inv/inv_amuletfire_1",
                   "assets/levels/levelext/rm_mine/zz_workerstuff/inv/inv_amuletfire_1",
                   "assets/levels/levelext/rm_mine/zz_workerstuff/inv/inv_amuletfire_1"}},
        {.item = "inv_valve_lvl4", .events = {"get_valve1", "get_valve2"}, .marks = "spr_valve_lvl4_",
         .counter = "anm_valve_lvl4", .pictures = "assets/levels/levelext/rm_waterfall/zz_lianas/inv/inv_valve",
         .files = {"assets/levels/levelext/rm_waterfall/zz_lianas/inv/inv_valve2",
                   "assets/levels/levelext/rm_waterfall/zz_lianas/inv/inv_valve2"}, .whole = "inv_valve_lvl4_whole"},
    },
    .walkthrough = walkthrough_ext,
    .started = started,
};
// clang-format on

}  // namespace game::story
