#include "game/levels/level1/mod_level1.hpp"

#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/level1/rooms.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

namespace game::level1 {

namespace {

constexpr story::PieceItem piece_items[] = {
    {.item = "inv_hotelsymbol",
     .events = {"get_hotelsymbol1", "get_hotelsymbol2", "get_hotelsymbol3"},
     .marks = "inv_hotelsymbol_",
     .counter = "anm_hotelsymbol_num",
     .pictures = "assets/levels/level1/inv_deploy/inv_postcard/inv/inv_hotelsymbol"},
    {.item = "inv_amuletsurf",
     .events = {"get_amuletsurf1", "get_amuletsurf2", "get_amuletsurf3", "get_amuletsurf4", "get_amuletsurf5"},
     .marks = "inv_amuletsurf",
     .counter = "anm_amuletsurf_num",
     .pictures = "assets/levels/level1/rm_strangeroom/zz_dreamcatchers/inv/inv_amuletsurf",
     .whole = "inv_amuletsurf6"},
};

constexpr StandInScene stand_in_scenes[] = {
    {.module = "ho_sparoom",
     .event = "win_sparoom",
     .gives = "inv_doorkey",
     .exit = "rm_hotelroom",
     .gate = "gho_hotelroom_sparoom"},
    {.module = "ho_abandonedstuff",
     .event = "win_abandonedstuff",
     .gives = "inv_pairedfigurine",
     .exit = "rm_hotelroom",
     .gate = "gho_hotelroom_abandonedstuff"},
    {.module = "mg_light",
     .event = "win_light",
     .exit = "rm_corridor",
     .gate = "gmg_corridor_light",
     .changes = {story::raise(story::Opaque, "spr_corridor_mg_light_buttons"),
                 story::erase("anm_corridor_button_red")}},
};

}  // namespace

std::span<const story::Room* const> rooms() { return story::chapter_1; }
std::span<const story::PieceItem> pieces() { return piece_items; }
std::span<const StandInScene> scenes() { return stand_in_scenes; }

void Start(Level& level, const std::string& parameter) {
    level.story.add_pieces(piece_items);
    for (const story::PieceItem& item : piece_items) build_piece_item(level, item);
    build_scenery(level, story::chapter_1, walkthrough());
    for (const story::Room* room : story::chapter_1) level.story.add(*room);
    for (const StandInScene& row : stand_in_scenes) add_stand_in(level, row);
    level.LevelLoad("std", "rm_hotelroom", walkthrough(), parameter);
    level.replay_collectibles();
    if (level.progress.IsEventDone("see_intro_1")) level.audio.PlayMusEnv();
}

}  // namespace game::level1
