// The fifth room: the shore of their honeymoon, after a storm. Jane is taken into the hut on the terrace, whose spare
// key lies up in the rescuers' tower.
#include "game/levels/level1/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room shore = {
    .name = "rm_shore",
    .ways = {"grm_shore_strangeroom"},
    .decor = {"obj_shore_anim", "anm_shore_dust_all", "anm_shore_light", "anm_shore_drop_1_plan", "anm_shore_palm_front", "anm_shore_sky",
              "anm_shore_palm", "obj_shore_anim_2", "vid_shore_waves1", "vid_shore_waves2", "anm_terrace_dust", "anm_terrace_light",
              "anm_terrace_drop", "anm_pier_water", "anm_pier_boards", "anm_pier_garbage", "anm_pier_boards2", "anm_pier_dust", "anm_pier_drop",
              "anm_rescuerstower_foliage", "anm_rescuerstower_dust", "anm_rescuerstower_drops", "anm_shipwreck_light", "anm_shipwreck_dust",
              "vid_shipwreck_water", "anm_shipwreck_drop", "anm_shipwreck_octopus_stat"},
    .zones = {
        {.name = "rm_shore",
         .clicks = {
             {.event = "see_shore_1", .place = "obj_shore_clk_anim_1",
              .play = {now(lower(Opaque, "anm_shore_hut_bridge", "anm_shore_light_hut")), now(raise(Opaque, "anm_shore_1")), clip("anm_shore_1", "DoAnim")},
              .end = {erase("obj_shore_clk_anim_1", "anm_shore_1", "spr_terrace_jane"), raise(Opaque, "anm_shore_hut_bridge", "anm_shore_light_hut"),
                      frame(0, "anm_shore_hut_bridge", "anm_shore_light_hut")},
              .then = {music("mus_env/aud_danger2_mus", 20), caption("bbt_shore_see_shore_1"), key_task("lvl1_5_save_jane")}},
             {.event = "see_shore_singleroom", .waits_for = done("use_sparekey"), .sound = "aud_see_separatesell_1",
              .begin = {raise(Opaque, "anm_shore_singleroom")},
              .play = {score("mus_env/aud_danger_theme_mus_env", 2), clip("anm_shore_singleroom", "DoAnim")},
              .then = {lock(), go("rm_separatesell")}},
         },
         .collectibles = {{"get_collect_morph_item_5"}}},

        {.name = "zz_terrace", .gate = "gzz_shore_terrace",
         .pick_ups = {{"get_morpheusstatuette2"}},
         .uses = {
             {.event = "use_flowers",
              .begin = {erase("obj_terrace_use_flowers")},
              .play = {now(replace(Opaque | Visible, "anm_terrace_vase_hh", "anm_terrace_use_bouquet")),
                       clip("anm_terrace_use_bouquet", "use_bouquet")},
              .end = {erase("anm_terrace_use_bouquet", "anm_terrace_vase_hh"),
                      raise(Opaque | Visible, "anm_terrace_use_bouquet_last", "spr_terrace_figurine_patch"),
                      raise(Opaque | Visible | Input, "spr_terrace_morpheusstatuette2"), raise(Opaque, "spr_shore_zz_terrace_bouquet")},
              .without = {.play = {now(frame(0, "anm_terrace_vase_hh")), clip("anm_terrace_vase_hh", "vase_hh")}}},
             {.event = "use_sparekey",
              .begin = {erase("obj_terrace_use_sparekey", "spr_terrace_jane")},
              .play = {pass_over("see_shore_1"), now(replace(Opaque | Visible, "anm_terrace_door_hh", "anm_terrace_use_key")),
                       clip("anm_terrace_use_key", "use_key")},
              .end = {erase("anm_terrace_door_hh", "gzz_shore_terrace"), frame(last, "anm_terrace_use_key"), raise(Visible | Input, "grm_shore_separatesell"),
                      raise(Opaque, "spr_shore_zz_terrace_door_open"), light("grm_shore_separatesell_focus"), erase("spr_shore_zz_terrace_door_close")},
              .then = {close_zone()},
              .without = {.play = {now(frame(0, "anm_terrace_door_hh")), clip("anm_terrace_door_hh", "door_hh")}}},
         },
         .opening = {caption("bbt_terrace_jane").when(not_done("see_shore_1"))}},

        {.name = "zz_pier", .gate = "gzz_shore_pier",
         .pick_ups = {{.event = "get_flowers", .changes = {erase("anm_pier_use_paddle_last_frame")}}},
         .uses = {
             {.event = "use_paddle",
              .begin = {attach("spr_pier_flowers", "obj_pier_crop"), erase("anm_pier_bouquet", "obj_pier_use_paddle"),
                        place("spr_pier_flowers", -107, 164), lower(Visible, "spr_pier_flowers"), raise(Visible, "anm_pier_use_paddle")},
              .play = {clip("anm_pier_use_paddle", "use_paddle"), slide("anm_pier_use_paddle", -317, 154, .7f).eased().with_it(.9f)},
              .end = {erase("anm_pier_use_paddle"), raise(Visible, "spr_pier_flowers", "anm_pier_use_paddle_last_frame"), raise(Active, "gfx_pier_flowers")},
              .without = {.play = {shake("spr_pier_flowers", -2, 0, .2f)}}},
         },
         .collectibles = {{"get_collect2_item_4", {erase("spr_shore_pier_puzzle_4_2")}}},
         .last_of = {.events = {"get_flowers", "get_collect2_item_4"}}},

        {.name = "zz_rescuerstower", .gate = "gzz_shore_rescuerstower",
         .clicks = {
             {.event = "clk_stairs",
              .begin = {erase("obj_rescuerstower_stairs")},
              .play = {clip("anm_rescuerstower_stairs_falls", "stairs_falls")},
              .end = {raise(Input, "obj_rescuerstower_use_ladder"),
                      erase("anm_rescuerstower_stairs_falls", "obj_rescuerstower_clk_stairs", "spr_shore_zz_rescuerstower_stairs_break")},
              .then = {caption("bbt_rescuerstower_fallen")}},
         },
         .pick_ups = {
             {.event = "get_morpheusstatuette1", .changes = {erase("spr_shore_zz_rescuerstower_morpheus"), raise(Input, "obj_rescuerstower_clk_stairs")}},
         },
         .uses = {
             {.event = "use_ladder", .needs = done("clk_stairs"),
              .begin = {erase("obj_rescuerstower_use_ladder"), raise(Visible, "anm_rescuerstower_stairs")},
              .play = {clip("anm_rescuerstower_stairs", "stairs")},
              .end = {erase("gzz_shore_rescuerstower"), raise(Visible | Input, "gmg_shore_rescuersbox"), frame(last, "anm_rescuerstower_stairs"),
                      raise(Opaque, "spr_shore_zz_rescuerstower_stair")},
              .then = {close_zone()},
              .without = {.caption = "bbt_rescuerstower_use_ladder", .quiet = true, .lacks = {{"clk_stairs", "bbt_rescuerstower_old_stairs"}}}},
         },
         .feedback = {{.places = {"obj_rescuerstower_stairs"}, .caption = "bbt_rescuerstower_stairs", .quiet = true}}},

        {.name = "zz_shipwreck", .gate = "gzz_shore_shipwreck",
         .pick_ups = {
             {.event = "get_paddle", .changes = {erase("spr_shore_zz_shipwreck_paddle")}},
             {.event = "get_ladder", .changes = {erase("spr_shore_zz_shipwreck_stairs")}},
         },
         .uses = {
             {.event = "use_sedative",
              .begin = {erase("obj_shipwreck_use_sedative")},
              .play = {now(replace(Opaque, "anm_shipwreck_octopus_stat", "anm_shipwreck_use_fish")), clip("anm_shipwreck_use_fish", "use_fish")},
              .end = {raise(Opaque | Input, "spr_shipwreck_ladder"), raise(Active, "gfx_shipwreck_ladder"), raise(Opaque, "spr_shipwreck_stone1"),
                      erase("spr_shore_zz_shipwreck_octopus", "anm_shipwreck_octopus_stat", "anm_shipwreck_octopus_hh", "anm_shipwreck_use_fish")},
              .without = {.play = {now(replace(Opaque, "anm_shipwreck_octopus_stat", "anm_shipwreck_octopus_hh")),
                                   clip("anm_shipwreck_octopus_hh", "octopus_hh"), now(raise(Opaque, "anm_shipwreck_octopus_stat")),
                                   now(frame(0, "anm_shipwreck_octopus_stat")), now(lower(Opaque, "anm_shipwreck_octopus_hh"))},
                          .needs = done("get_paddle")}},
         },
         .feedback = {
             {.places = {"obj_shipwreck_use_sedative"}, .caption = "bbt_shipwreck_use_sedative_wrong", .sound = "aud_xx_use_sedative_wrong",
              .play = {now(replace(Opaque, "anm_shipwreck_octopus_stat", "anm_shipwreck_use_paddle")),
                       clip("anm_shipwreck_use_paddle", "use_paddle"), now(raise(Opaque, "anm_shipwreck_octopus_stat")),
                       now(frame(0, "anm_shipwreck_octopus_stat")), now(lower(Opaque, "anm_shipwreck_use_paddle"))},
              .item = "inv_paddle"},
         },
         .last_of = {.events = {"get_ladder"}}},
    },
};

// clang-format on
}  // namespace game::story
