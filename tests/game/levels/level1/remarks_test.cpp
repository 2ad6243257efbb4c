// What stands in the way in the first chapter, and what is tried on it, answers in words of its own.
#include "tests/support/boards.hpp"

using namespace game;

namespace {

// GoogleTest builds a new fixture for each test and calls SetUp before its body, so the chapter is
// set before the first jump and nothing one test does to the fixture reaches the next.
struct Remarks : Boards {
    void SetUp() override { chapter = "level1"; }
};

// A row names an event, a room, a zone or an opened inventory item, a carried item, the object
// that is tried and the remark expected. The game is put where that event is still to come, so the
// obstacle still stands. An empty string means that the column does not apply: the album, jack
// base and rod base rows expect their remark with no object named, while the magnet row has the
// corkscrew brought to the same target instead.
TEST_F(Remarks, WhatCannotBeHadYetSaysWhyAndAWrongToolIsKept) {
    // clang-format off
    const Try tries[] = {
        {"get_hotelsymbol2", "rm_hotelroom", "", "", "obj_hotelroom_trunk", "bbt_hotelroom_trunk"},
        {"get_knob1", "rm_corridor", "gzz_corridor_chestofdrawers", "", "spr_chestofdrawers_stash", "bbt_chestofdrawers_stash"},
        {"get_knob1", "rm_corridor", "gzz_corridor_chestofdrawers", "", "obj_chestofdrawers_swan", "bbt_chestofdrawers_jackbase"},
        {"use_pairedfigurine", "rm_corridor", "gzz_corridor_chestofdrawers", "", "obj_chestofdrawers_swan", "bbt_chestofdrawers_use_pairedfigurine"},
        {"get_password", "rm_corridor", "gzz_corridor_chestofdrawers", "", "obj_chestofdrawers_use_password", "bbt_chestofdrawers_no_password"},
        {"use_password", "rm_corridor", "gzz_corridor_chestofdrawers", "", "obj_chestofdrawers_use_password", "bbt_chestofdrawers_use_password"},
        {"get_insectspray", "rm_hall", "gzz_hall_hamam", "", "obj_hamam_steam", "bbt_hamam_use_valve"},
        {"use_magnet", "rm_hall", "gzz_hall_roomarch", "inv_corkscrew", "obj_roomarch_use_magnet", "bbt_roomarch_corkscrew"},
        {"use_windingtoy", "rm_corridor", "gzz_corridor_portrait", "inv_windingtoy", "obj_portrait_use_brush", "bbt_portrait_toy"},
        {"get_surfmast", "rm_strangeroom", "", "", "obj_strangeroom_works", "bbt_strangeroom_works"},
        {"get_password", "rm_corridor", "inv_childalbum", "", "", "bbt_deploy_inv_childalbum_scrap"},
        {"get_jack", "rm_hall", "inv_jackbase", "", "", "bbt_deploy_inv_jackbase_whole"},
        {"use_jackhalf", "rm_hall", "inv_jackbase", "", "obj_deploy_inv_jackbase_use_jackhalf", "bbt_deploy_inv_jackbase_use_jackhalf"},
        {"get_lightningrod", "rm_strangeroom", "inv_lightningrodbase", "", "", "bbt_deploy_inv_lightningrodbase_whole"},
        {"get_knob1", "rm_corridor", "gzz_corridor_portrait", "", "obj_portrait_picture", "bbt_portrait_picture"},
        {"use_password", "rm_corridor", "gzz_corridor_room312", "", "obj_room312_hatch", "bbt_room312_hatch"},
        {"get_knob1", "rm_corridor", "gzz_corridor_cart", "", "obj_cart_doors", "bbt_cart_use_knob"},
        {"use_bridgeadjuster", "rm_strangeroom", "gzz_strangeroom_bridge", "", "obj_bridge_cap", "bbt_bridge_cap"},
        {"use_lightningrod", "rm_strangeroom", "", "inv_bridgeadjuster", "obj_strangeroom_works", "bbt_strangeroom_works"},
        {"use_morpheusstatuette1", "rm_strangeroom", "gzz_strangeroom_dreamcatchers", "", "obj_dreamcatchers_shrine", "bbt_dreamcatchers_use_morpheusstatuette"},
        {"get_morpheusstatuette1", "rm_shore", "gzz_shore_rescuerstower", "", "obj_rescuerstower_stairs", "bbt_rescuerstower_stairs"},
        {"use_pliers_2", "rm_separatesell", "gzz_separatesell_wall", "", "obj_wall_patch", "bbt_wall_use_sharpblade"},
        {"use_ventilationpart", "rm_separatesell", "gzz_separatesell_ventilation", "", "obj_ventilation_grid", "bbt_ventilation_grid"},
        {"use_improvisedcrowbar", "rm_separatesell", "", "", "obj_separatesell_cupboard", "bbt_separatesell_cupboard"},
    };
    // clang-format on
    for (const Try& one : tries) expect_remark(one);
}

// Not only an edge of it.
TEST_F(Remarks, WhatIsSeenTakesThePressInItsMiddle) {
    // An empty last column means that the thing seen must take the press itself. Otherwise it is
    // decoration, and the press belongs to the zone named there: deco_hall_grate must yield
    // gzz_hall_roomarch, while spr_hall_collect_item must yield itself.
    struct {
        const char *before, *room, *seen, *pressed;
    } const things[] = {
        {"get_hotelsymbol2", "rm_hotelroom", "spr_hotelroom_collect_item", ""},
        {"get_knob1", "rm_corridor", "spr_corridor_collect_item", ""},
        {"get_valve", "rm_hall", "spr_hall_collect_item", ""},
        {"get_valve", "rm_hall", "anm_hall_zz_hamam", "gzz_hall_hamam"},
        {"use_magnet", "rm_hall", "deco_hall_grate", "gzz_hall_roomarch"},
        {"get_amuletsurf5", "rm_strangeroom", "deco_strangeroom_amulet", "gzz_strangeroom_bridge"},
        {"use_paddle", "rm_shore", "deco_shore_adrift", "gzz_shore_pier"},
        {"win_rescuersbox", "rm_shore", "spr_shore_zz_rescuerstower_stair", "gmg_shore_rescuersbox"},
        {"use_pliers_2", "rm_separatesell", "spr_separatesell_collect_item", ""},
    };
    for (const auto& [before, room, seen, pressed] : things) {
        jump(before, room);
        // The empty braces are the local point (0, 0), which world() carries into scene
        // coordinates. Asking the pointer what it hits there also finds a thing wrongly covered by
        // another, which a lookup by name would miss.
        const engine::Object* hit = player.engine.pointer.hit(scene().world(scene()[seen])({}));
        // A miss gives a null pointer and is turned into an empty name, so it fails as a plain
        // mismatch and the remaining rows still run.
        EXPECT_EQ(hit ? hit->name : "", *pressed ? pressed : seen);
    }
}

// The jump lands just before use_sedative, when the search in the procedure room lies in the past.
// The search zone must be gone from the scene altogether, whereas the ice and the passage are both
// still there and differ in visibility.
TEST_F(Remarks, ADoorThatWasThawedStaysOpenAfterTheSearchBehindIt) {
    jump("use_sedative", "rm_hall");
    EXPECT_FALSE(scene().find("gho_hall_procedureroom"));
    EXPECT_FALSE(scene()["deco_hall_ice"].visible);
    EXPECT_TRUE(scene()["deco_hall_passage"].visible);
}

}  // namespace
