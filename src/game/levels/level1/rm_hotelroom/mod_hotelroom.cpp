// The first room: a hotel room in the night. John wakes up, his wife is gone, and the door is locked.
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rm_hotelroom/hotelroom.hpp"
#include "game/levels/level1/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room hotelroom = {
    .name = "rm_hotelroom",
    .silent_start = true,  // the intro speaks first
    .decor = {"obj_hotelroom_anim", "anm_hotelroom_dust_all", "anm_adjacentdoor_dust", "anm_adjacentdoor_light_web",
              "anm_wardrobe_light_wall", "anm_wardrobe_light_door", "anm_wardrobe_light_all", "anm_wardrobe_dust",
              "anm_roomdoor_dust", "anm_roomdoor_light", "anm_stand_dust", "anm_stand_light", "anm_window_dust",
              "anm_window_common", "obj_hotelroom_layer_down", "anm_window_window_idle", "anm_window_snow_in_window_close",
              "anm_window_snow_in_window_open", "anm_window_snow"},
    .zones = {
        {.name = "rm_hotelroom",
         .feedback = {{.places = {"obj_hotelroom_trunk"}, .caption = "bbt_hotelroom_trunk", .quiet = true},
                      {.places = {"obj_hotelroom_shoe"}, .caption = "bbt_hotelroom_shoe", .quiet = true}},
         .collectibles = {{"get_collect_item_3"}, {"get_collect_morph_item_3"}},
         .notes = {{.small = "spr_hotelroom_sedative", .sound = "level1/sfx/aud_xx_clk_small_bottle"}}},

        {.name = "zz_roomdoor", .gate = "gzz_hotelroom_roomdoor",
         .clicks = {
             {.event = "see_hotelroom_1", .place = "obj_roomdoor_clk_anim_1",
              .play = {clip("anm_roomdoor_hotelroom_1", "DoAnim")},
              .end = {erase("obj_roomdoor_clk_anim_1", "anm_roomdoor_hotelroom_1"),
                      raise(Opaque | Visible, "anm_roomdoor_door_hh"), raise(Shown, "obj_roomdoor_use_doorkey"),
                      raise(Input, "spr_roomdoor_postcard"), raise(Active, "gfx_roomdoor_postcard"),
                      raise(Opaque, "spr_hotelroom_zz_roomdoor_postcard")},
              .then = {caption("sub_hotelroom_see_hotelroom_1"), voice("aud_see_hotelroom_1_voc")}},
         },
         .pick_ups = {
             {.event = "get_postcard", .changes = {erase("spr_hotelroom_zz_roomdoor_postcard")}, .then = {tutorial("tutorial_page_10")}},
         },
         .uses = {
             {.event = "use_doorkey",
              .begin = {erase("obj_roomdoor_use_doorkey")},
              .play = {now(replace(Opaque | Visible, "anm_roomdoor_door_hh", "anm_roomdoor_open_door")),
                       clip("anm_roomdoor_open_door", "open_door")},
              .end = {erase("anm_roomdoor_door_hh", "gzz_hotelroom_roomdoor"), raise(Opaque | Visible, "anm_roomdoor_open_door"),
                      frame(last, "anm_roomdoor_open_door"), raise(Opaque | Visible, "spr_hotelroom_zz_roomdoor"),
                      raise(Visible | Input, "grm_hotelroom_corridor"), light("grm_hotelroom_corridor_focus")},
              .then = {close_zone()},
              .without = {.play = {clip("anm_roomdoor_door_hh", "door_hh")}}},
         },
         .opening = {tutorial("tutorial_page_3").when(not_done("get_postcard"))}},

        {.name = "zz_adjacentdoor", .gate = "gzz_hotelroom_adjacentdoor",
         .pick_ups = {
             {.event = "get_hotelsymbol2", .changes = {erase("spr_hotelroom_zz_adjacentdoor_symbol_hotel")}},
         },
         .uses = {
             {.event = "use_spasymbol",
              .begin = {erase("obj_adjacentdoor_use_spasymbol", "anm_adjacentdoor_hh_door"),
                        raise(Visible, "anm_adjacentdoor_use_amulet", "spr_adjacentdoor_door"), raise(Opaque, "vid_adjacentdoor_oiler")},
              .play = {video("vid_adjacentdoor_oiler"), now(erase("vid_adjacentdoor_oiler", "spr_adjacentdoor_door")),
                       clip("anm_adjacentdoor_use_amulet", "use_amulet")},
              .end = {erase("gzz_hotelroom_adjacentdoor", "vid_adjacentdoor_oiler", "spr_adjacentdoor_door", "anm_adjacentdoor_use_amulet"),
                      raise(Visible | Input, "gho_hotelroom_sparoom"), raise(Opaque, "spr_hotelroom_zz_adjacentdoor_open_door")},
              .then = {close_zone(), tutorial("tutorial_page_6")},
              .without = {.play = {clip("anm_adjacentdoor_hh_door", "hh_door")}}},
         }},

        {.name = "zz_wardrobe", .gate = "gzz_hotelroom_wardrobe",
         .clicks = {
             {.event = "clk_minidoor",
              .play = {fade("obj_wardrobe_symbol", 0, 1, 1)},
              .end = {raise(Input | Opaque, "obj_wardrobe_symbol"), lower(Input, "obj_wardrobe_crop"),
                      raise(Visible, "anm_wardrobe_open_door", "spr_wardrobe_mmg_win"),
                      erase("anm_wardrobe_light_door", "anm_wardrobe_hh_door")},
              .then = {announce("symbol"), tutorial("tutorial_page_8")}},
         },
         .pick_ups = {
             {.event = "get_cane", .changes = {erase("spr_hotelroom_zz_wardrobe_cane")}},
         },
         .uses = {
             {.event = "use_hotelsymbol",
              .begin = {raise(Visible, "anm_wardrobe_use_amulet"), erase("obj_wardrobe_use_hotelsymbol", "anm_wardrobe_hh_minidoor")},
              .play = {clip("anm_wardrobe_use_amulet", "use_amulet")},
              .end = {frame(last, "anm_wardrobe_use_amulet"),
                      raise(Opaque, "spr_hotelroom_zz_wardrobe_mmg", "spr_hotelroom_zz_wardrobe_amuelt"), raise(Input, "obj_wardrobe_clk_minidoor")},
              .without = {.places = {"obj_wardrobe_use_hotelsymbol2", "obj_wardrobe_use_hotelsymbol3"},
                          .caption = "bbt_wardrobe_use_hotelsymbol", .sound = "aud_xx_use_hotelsymbol",
                          .play = {clip("anm_wardrobe_hh_minidoor", "hh_minidoor")}}},
             {.event = "use_boutonniere", .needs = done("win_symbol"),
              .begin = {erase("obj_wardrobe_use_boutonniere", "anm_wardrobe_hh_wall"), raise(Visible, "anm_wardrobe_use_flower")},
              .play = {clip("anm_wardrobe_use_flower", "use_flower")},
              .end = {erase("gzz_hotelroom_wardrobe", "anm_wardrobe_use_flower"), raise(Visible | Input, "gho_hotelroom_abandonedstuff"),
                      raise(Opaque, "spr_hotelroom_ho_patch"),
                      erase("spr_hotelroom_zz_wardrobe_open", "spr_hotelroom_zz_wardrobe_mmg", "spr_hotelroom_zz_wardrobe_amuelt")},
              .then = {close_zone()},
              .without = {.sound = "aud_xx_use_hotelsymbol",
                          .play = {now(lower(Opaque, "anm_wardrobe_light_wall")), clip("anm_wardrobe_hh_wall", "hh_wall"),
                                   now(raise(Opaque, "anm_wardrobe_light_wall"))}}},
         },
         .feedback = {
             {.places = {"obj_wardrobe_hh_door"}, .caption = "bbt_wardrobe_clk_door_hh", .sound = "aud_xx_hh_door",
              .play = {now(lower(Opaque, "anm_wardrobe_light_door")), clip("anm_wardrobe_hh_door", "hh_door"),
                       now(raise(Opaque, "anm_wardrobe_light_door"))}},
         },
         .puzzle = {.name = "symbol", .uncovered_by = done("clk_minidoor"), .make = make_symbol, .board = "obj_wardrobe_symbol",
                    .play = {fade("obj_wardrobe_symbol", 1, 0, 1), sound("aud_opn_door1"), clip("anm_wardrobe_open_door", "open_door")},
                    .end = {erase("obj_wardrobe_symbol", "obj_wardrobe_clk_minidoor", "obj_wardrobe_hh_door", "anm_wardrobe_open_door"),
                            raise(Input, "spr_wardrobe_cane", "obj_wardrobe_crop"), raise(Active, "gfx_wardrobe_cane"),
                            raise(Opaque, "spr_hotelroom_zz_wardrobe_open", "spr_hotelroom_zz_wardrobe_door", "spr_hotelroom_zz_wardrobe_mmg_win")}},
         .opening = {tutorial("tutorial_page_5").when(done("get_hotelsymbol1", "get_hotelsymbol2", "get_hotelsymbol3").but_not("use_hotelsymbol"))}},

        {.name = "zz_window", .gate = "gzz_hotelroom_window",
         .clicks = {
             {.event = "clk_window", .place = "obj_window_hint",
              .begin = {raise(Visible, "anm_window_window_open"), erase("anm_window_window_idle", "obj_window_hint")},
              .play = {clip("anm_window_window_open", "window_open")},
              .end = {raise(Opaque, "anm_window_snow_in_window_open", "anm_hotelroom_zz_window_open"), raise(Input, "obj_window_use_cane"),
                      erase("anm_window_window_open", "anm_window_snow_in_window_close", "anm_hotelroom_zz_window")},
              .then = {silence("aud_window1_env"), ambience("aud_window2_env")}},
         },
         .pick_ups = {
             {.event = "get_hotelsymbol3"},
             {.event = "get_amuletsurf1"},
             {.event = "get_windingtoy"},
             {.event = "get_spasymbol", .changes = {erase("spr_hotelroom_zz_window_oil")}},
         },
         .uses = {
             {.event = "use_cane", .needs = done("clk_window"),
              .begin = {erase("obj_window_use_cane", "anm_window_oiler_hh", "anm_window_oiler_idle"),
                        raise(Visible, "anm_window_use_cane"), lower(Visible, "anm_window_branch")},
              .play = {clip("anm_window_use_cane", "use_cane"), take("get_spasymbol")},
              .end = {raise(Active, "gfx_window_spasymbol"), raise(Visible, "anm_window_branch"), frame(0, "anm_window_branch"),
                      erase("anm_window_use_cane", "spr_winspr_window_zoomtreedow_zoom")},
              .without = {.play = {now(replace(Opaque, "anm_window_oiler_idle", "anm_window_oiler_hh")),
                                   clip("anm_window_oiler_hh", "oiler_hh"),
                                   now(replace(Opaque, "anm_window_oiler_hh", "anm_window_oiler_idle"))}}},
             {.event = "use_amuletclown",
              .begin = {erase("obj_window_use_amuletclown", "spr_window_bolts"), raise(Opaque, "vid_window_screwdriver")},
              .play = {video("vid_window_screwdriver"), move("spr_window_box", 79, 170, 800, -300, 1)},
              .end = {raise(Input, "spr_window_windingtoy"), raise(Active, "gfx_window_windingtoy"), erase("spr_window_box", "vid_window_screwdriver", "spr_hotelroom_zz_window_box")},
              .without = {.play = {shake("spr_window_box")}}},
         },
         .last_of = {.events = {"get_windingtoy", "get_amuletsurf1", "get_spasymbol"}},
         .opening = {ambience("aud_window1_env", .2f).when(not_done("clk_window")), ambience("aud_window2_env", .2f).when(done("clk_window"))},
         .closing = {silence("aud_window1_env").when(not_done("clk_window")), silence("aud_window2_env", 2.5f).when(done("clk_window"))}},

        {.name = "zz_stand", .gate = "gzz_hotelroom_stand", .look = "under_frame",
         .pick_ups = {
             {.event = "get_amuletcomb1", .changes = {erase("spr_hotelroom_zz_stand_amuletcomb_1")}},
             {.event = "get_knob2"},
             {.event = "get_janering", .changes = {erase("spr_hotelroom_zz_stand_casket_3")}},
             {.event = "get_boutonniere", .changes = {erase("spr_hotelroom_zz_stand_casket_4")}},
         },
         .uses = {
             {.event = "use_cork",
              .begin = {erase("obj_stand_use_cork")},
              .play = {now(replace(Opaque | Visible, "anm_stand_hh_casscate", "anm_stand_open_casscate")),
                       clip("anm_stand_open_casscate", "open_casscate"), fade("anm_stand_light_corkscrew", 1, 0, .2f).with_it()},
              .end = {erase("anm_stand_hh_casscate", "anm_stand_open_casscate", "anm_stand_light_corkscrew"),
                      raise(Opaque | Visible | Input, "spr_stand_knob2"),
                      raise(Opaque | Visible, "anm_stand_open_casscate_end", "spr_stand_knob_2_patch"), raise(Opaque, "spr_hotelroom_zz_stand_casket_1")},
              .without = {.play = {clip("anm_stand_hh_casscate", "hh_casscate"), blink("anm_stand_light_corkscrew").with_it()}}},
             {.event = "use_janefigurine",
              .begin = {erase("obj_stand_use_janefigurine")},
              .play = {now(replace(Opaque | Visible, "anm_stand_hh_cash", "anm_stand_open_cash")),
                       clip("anm_stand_open_cash", "open_cash"), fade("anm_stand_light_slot", 1, 0, .2f).with_it(),
                       clip("anm_stand_shadow_cash", "shadow_cash").with_it()},
              .end = {erase("anm_stand_hh_cash", "anm_stand_open_cash", "anm_stand_light_slot"), frame(last, "anm_stand_shadow_cash"),
                      raise(Opaque | Visible, "spr_stand_cash_patch_2", "anm_stand_open_cash_end", "spr_stand_patch_cash"),
                      raise(Opaque | Visible | Input, "spr_stand_janering", "spr_stand_boutonniere"), raise(Opaque, "spr_hotelroom_zz_stand_casket_2")},
              .without = {.play = {clip("anm_stand_hh_cash", "hh_cash"), blink("anm_stand_light_slot").with_it()}}},
         },
         .collectibles = {{"get_collect2_item_1", {erase("spr_hotelroom_zz_stand_puzzle_1_2")}}},
         .notes = {{.small = "spr_stand_foto", .sound = "level1/sfx/aud_clk_photo"}},
         .last_of = {.events = {"get_janering", "get_boutonniere"}, .erases_gate = false}},
    },
    // After a load the corridor's own changes wait until it is entered.
    .entering = {now(raise(Opaque, "spr_hotelroom_corridor_lit")).when(done("see_corridor_3"))},
    .opening = {
        tutorial("tutorial_page_1").when(done("see_intro_1").but_not("get_postcard")),  // the game was left before its answer
        tutorial("tutorial_page_2").when({.none = {"get_postcard"}, .started = "see_tutorial"}),
        tutorial("tutorial_page_10").when({.all = {"get_postcard"}, .none = {"clk_postcard_1"}, .started = "see_tutorial"}),
        tutorial("tutorial_page_4").when({.all = {"get_hotelsymbol1"}, .started = "see_tutorial"}),
        tutorial("tutorial_page_6").when({.all = {"use_spasymbol"}, .started = "see_tutorial"}),
        tutorial("tutorial_page_7").when({.all = {"win_sparoom"}, .started = "see_tutorial"}),
    },
    .make = make_hotelroom,
};

// clang-format on
}  // namespace game::story
