// What stands in the way in the first chapter, and what is tried on it, answers in words of its own.
#include "tests/support/boards.hpp"

using namespace game;

namespace {

struct Remarks : Boards {
    void SetUp() override { chapter = "level1"; }
};

TEST_F(Remarks, WhatCannotBeHadYetSaysWhyAndAWrongToolIsKept) {
    // clang-format off
    const Try tries[] = {
        {"get_hotelsymbol2", "rm_hotelroom", "", "", "obj_hotelroom_trunk", "bbt_hotelroom_trunk"},
        {"get_knob1", "rm_corridor", "gzz_corridor_chestofdrawers", "", "spr_chestofdrawers_stash", "bbt_chestofdrawers_stash"},
        {"get_knob1", "rm_corridor", "gzz_corridor_chestofdrawers", "", "obj_chestofdrawers_swan", "bbt_chestofdrawers_use_pairedfigurine"},
        {"get_insectspray", "rm_hall", "gzz_hall_hamam", "", "obj_hamam_steam", "bbt_hamam_use_valve"},
        {"use_magnet", "rm_hall", "gzz_hall_roomarch", "inv_corkscrew", "obj_roomarch_use_magnet", "bbt_roomarch_corkscrew"},
        {"use_windingtoy", "rm_corridor", "gzz_corridor_portrait", "inv_windingtoy", "obj_portrait_use_brush", "bbt_portrait_toy"},
        {"get_surfmast", "rm_strangeroom", "", "", "obj_strangeroom_works", "bbt_strangeroom_works"},
        {"get_jack", "rm_hall", "inv_jackbase", "", "", "bbt_deploy_inv_jackbase_whole"},
    };
    // clang-format on
    for (const Try& one : tries) expect_remark(one);
}

}  // namespace
