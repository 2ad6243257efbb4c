#include "game/levels/level2/mod_level2.hpp"

#include "game/levels/level2/rooms.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"

namespace game::story {

// clang-format off
constexpr Chapter chapter_2 = {
    .name = "level2",
    .progress = "std",
    .start_room = "mg_releasefrompressurechamber",
    .goal = "see_outro_2",
    .next = "level3",
    .rooms = {
        &ward,
        &adjacentward,
        &mountainfoot,
        &insidestation,
        &forest,
        &frozenlake,
        &top,
        &wire,
        &folder,
        &zuduzevazspendant,
        &brokenglasses,
        &wallet,
        &lighter,
        &rope,
    },
    .venues = {
        &box_lvl2,
        &crystalsactivation,
        &releasefrompressurechamber,
        &pressurechamberdesk,
        &zuduzevazvessels,
        &inlake,
        &mountainskierstuff,
    },
    .carried = {"inv_corkscrew_lvl2", "inv_janering_lvl2", "inv_hotwater_lvl2"},
    .pieces = {
        {.item = "inv_amuletmountain_lvl2", .events = {"get_amuletmountain1", "get_amuletmountain2"}, .marks = "inv_amuletmountain",
         .counter = "anm_amuletmountain_lvl2_num", .pictures = "inv_amuletmountain", .whole = "inv_amuletmountain_whole"},
        {.item = "inv_activator", .events = {"get_activator1", "get_activator2"}, .marks = "inv_activator",
         .counter = "anm_activator_num", .pictures = "inv_activator", .whole = "inv_activator_whole"},
        {.item = "inv_keysymbol", .events = {"get_keysymbol1", "get_keysymbol2"}, .marks = "inv_keysymbol",
         .counter = "anm_keysymbol_num", .pictures = "inv_keysymbol", .whole = "inv_keysymbol_whole"},
    },
    .walkthrough = walkthrough_2,
    .started = [](Level& level) { level.audio.begin_rotation(); },
};
// clang-format on

}  // namespace game::story
