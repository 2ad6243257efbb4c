/*
 * Ties the first chapter together in one constant table: where it starts, which event is its goal,
 * which chapter comes next, and which rooms, puzzle venues and items in several pieces belong to
 * it. Rooms and venues are listed by address, so their rows and code stay in places of their own,
 * as with jackbase and rescuersbox. The walkthrough and started go in as functions, and started is
 * handed the level it works on.
 */
#include "game/levels/level1/mod_level1.hpp"

#include "game/levels/level1/rooms.hpp"
#include "game/levels/level1/tutorial_pages.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"

namespace game::story {

namespace {
void started(Level& level) {
    // Without see_intro_1 in the progress nothing happens here, so a player who has yet to see the
    // intro gets no rotation from this call.
    if (level.progress.IsEventDone("see_intro_1")) level.audio.begin_rotation();
}
}  // namespace

// clang-format off
constexpr Chapter chapter_1 = {
    .name = "level1",
    .progress = "std",
    .start_room = "rm_hotelroom",
    .goal = "see_outro_1",
    .last_room = "rm_demo",
    .next = "level2",
    .rooms = {
        &hotelroom,
        &corridor,
        &hall,
        &strangeroom,
        &shore,
        &separatesell,
        &postcard,
        &childalbum,
        &jackbase,
        &lightningrodbase,
        &medicalhistory,
        &fan,
    },
    .venues = {
        &sparoom,
        &abandonedstuff,
        &procedureroom,
        &vacationscarythings,
        &bridgeactivation,
        &light_game,
        &rescuersbox,
    },
    .pieces = {
        {.item = "inv_hotelsymbol", .events = {"get_hotelsymbol1", "get_hotelsymbol2", "get_hotelsymbol3"}, .marks = "inv_hotelsymbol_",
         .counter = "anm_hotelsymbol_num", .pictures = "assets/levels/level1/inv_deploy/inv_postcard/inv/inv_hotelsymbol"},
        {.item = "inv_amuletsurf",
         .events = {"get_amuletsurf1", "get_amuletsurf2", "get_amuletsurf3", "get_amuletsurf4", "get_amuletsurf5"}, .marks = "inv_amuletsurf",
         .counter = "anm_amuletsurf_num", .pictures = "assets/levels/level1/rm_strangeroom/zz_dreamcatchers/inv/inv_amuletsurf",
         .whole = "inv_amuletsurf6"},
        {.item = "inv_ventilationpart", .events = {"get_ventilationpart1", "get_ventilationpart2", "get_ventilationpart3"}, .marks = "inv_ventilationpart",
         .counter = "anm_ventilationpart_num", .pictures = "assets/levels/level1/rm_separatesell/zz_bed/inv/inv_ventilationpart",
         .flies_as = "assets/levels/level1/rm_separatesell/zz_bed/inv/inv_ventilationpart1"},
    },
    .walkthrough = walkthrough_1,
    .tutorial = tutorial_1,
    .started = started,
};
// clang-format on

}  // namespace game::story
