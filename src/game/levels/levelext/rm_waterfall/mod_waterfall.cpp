// A waterfall inside the mountain. The way on is a pitch-dark cleft, and the flint for the lantern lies behind the
// lianas, under a lock that the fire amulet wakes.
#include "game/levels/levelext/rm_waterfall/lianas.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room waterfall = {
    .name = "rm_waterfall",
    .silent_start = true,
    .ways = {"grm_waterfall_mine"},
    .decor = {"obj_waterfall_anim", "anm_deepening_light", "anm_deepening_flower1", "anm_deepening_flower2", "anm_glowingstones_all", "anm_lianas_light",
              "anm_water_lvl4_water_dawn", "anm_water_lvl4_water", "anm_water_lvl4_light", "anm_water_lvl4_wheel"},
    .zones = {
        {.name = "rm_waterfall",
         .collectibles = {{"get_collect_morph_item_26"}}},

        {.name = "zz_deepening", .gate = "gzz_waterfall_deepening", .look = "under_frame",
         .pick_ups = {
             {.event = "get_spring", .changes = {erase("spr_waterfall_deepening_spring")}},
             {.event = "get_amuletfire3", .item = "inv_amuletfire", .changes = {erase("spr_waterfall_deepening_flame_2")}},
         },
         .uses = {
             {.event = "use_fertilizer",
              .begin = {erase("obj_deepening_use_fertilizer", "anm_deepening_flower2", "anm_deepening_flower_hh")},
              .play = {now(raise(Opaque, "anm_deepening_feed_using")), clip("anm_deepening_feed_using", "feed-using")},
              .end = {erase("spr_waterfall_deepening_flower_1", "anm_deepening_feed_using"), raise(Input, "spr_deepening_amuletfire3"),
                      raise(Active | Visible, "anm_deepening_flower1"),
                      raise(Opaque, "spr_waterfall_deepening_flower_2", "spr_waterfall_deepening_button", "spr_waterfall_deepening_flame_2")},
              .without = {.play = {now(lower(Opaque, "anm_deepening_flower2", "spr_deepening_amuletfire3")), now(raise(Opaque, "anm_deepening_flower_hh")),
                                   clip("anm_deepening_flower_hh", "flower-hh"),
                                   now(replace(Opaque, "anm_deepening_flower_hh", "anm_deepening_flower2", "spr_deepening_amuletfire3"))}}},
             {.event = "use_portablelantern",
              .begin = {erase("obj_deepening_use_portablelantern", "anm_deepening_hh"), raise(Opaque, "anm_deepening_lantern_using")},
              .play = {clip("anm_deepening_lantern_using", "lantern_using")},
              .end = {frame(last, "anm_deepening_lantern_using"), raise(Shown, "grm_waterfall_depths"), light("grm_waterfall_depths_focus"),
                      raise(Opaque, "spr_waterfall_deepening_light")},
              .without = {.play = {clip("anm_deepening_hh", "hh")}}},
         },
         .last_of = {.events = {"use_portablelantern"}}},

        {.name = "zz_water_lvl4", .gate = "gzz_waterfall_water_lvl4",
         .pick_ups = {
             {.event = "get_wheel_lvl4", .changes = {erase("spr_waterfall_water_wheel")}},
             {.event = "get_valve1", .item = "inv_valve_lvl4", .changes = {erase("spr_waterfall_water_valve2", "spr_waterfall_water_valve_2")}},
         },
         .uses = {
             {.event = "use_dryfeed",
              .begin = {erase("obj_water_lvl4_use_dryfeed", "vid_water_lvl4_fish_hh"), raise(Visible, "vid_water_lvl4_fish_feeding")},
              .play = {fade("vid_water_lvl4_fish_cycle", 1, 0, .5f), clip("anm_water_lvl4_food", "food").with_it(), video("vid_water_lvl4_fish_feeding")},
              .end = {raise(Input, "spr_water_lvl4_wheel_lvl4"), raise(Active, "gfx_water_lvl4_wheel_lvl4"),
                      erase("spr_waterfall_water_lvl4_fish", "vid_water_lvl4_fish_cycle", "spr_water_lvl4_fishfood", "vid_water_lvl4_fish_feeding")},
              .without = {.play = {video("vid_water_lvl4_fish_hh")}}},
             {.event = "use_improvisedfishingrod",
              .begin = {erase("obj_water_lvl4_use_improvisedfishingrod", "anm_water_lvl4_hh_valve"), raise(Opaque, "anm_water_lvl4_pick_valve")},
              .play = {clip("anm_water_lvl4_pick_valve", "pick_valve"), clip("anm_water_lvl4_pick_valve_under", "pick_valve_under").with_it()},
              .end = {raise(Input | Opaque, "spr_water_lvl4_valve1"), raise(Active, "gfx_water_lvl4_valve1"), raise(Opaque, "spr_waterfall_water_valve_2"),
                      erase("anm_water_lvl4_pick_valve", "anm_water_lvl4_pick_valve_under", "spr_waterfall_water_valve")},
              .without = {.play = {clip("anm_water_lvl4_hh_valve", "hh_valve")}}},
         },
         .collectibles = {{"get_collect2_item_16"}},
         .last_of = {.events = {"get_valve1", "get_collect2_item_16"}}},

        {.name = "zz_glowingstones", .gate = "gzz_waterfall_glowingstones", .look = "not_frame", .button = {182, -165},
         .pick_ups = {
             {.event = "get_amuletfire2", .item = "inv_amuletfire",
              .changes = {erase("spr_waterfall_glowingstones_button"), raise(Input, "obj_glowingstones_use_branch_lvl4")}},
             {.event = "get_dryfeed", .changes = {erase("anm_glowingstones_last_frame", "spr_waterfall_glowingstones_feed_2")}},
         },
         .uses = {
             {.event = "use_branch_lvl4", .needs = done("get_amuletfire2"),
              .begin = {erase("obj_glowingstones_use_branch_lvl4", "anm_glowingstones_hh_feed"), raise(Visible, "anm_glowingstones_brunch_using"),
                        lower(Visible, "spr_glowingstones_close_crystals")},
              .play = {clip("anm_glowingstones_brunch_using", "brunch_using")},
              .end = {erase("anm_glowingstones_brunch_using", "spr_waterfall_glowingstones_feed"), raise(Input | Opaque, "spr_glowingstones_dryfeed"),
                      raise(Active, "gfx_glowingstones_dryfeed"), raise(Visible, "anm_glowingstones_last_frame", "spr_glowingstones_close_crystals"),
                      raise(Opaque, "spr_waterfall_glowingstones_feed_2")},
              .without = {.places = {"anm_glowingstones_hh_feed"}, .caption = "bbt_glowingstones_use_branch_lvl4", .sound = "aud_xx_use_branch_lvl4",
                          .play = {clip("anm_glowingstones_hh_feed", "hh_feed")}, .lacks = {{"get_amuletfire2", "bbt_glowingstones_amulet"}}}},
         },
         .last_of = {.events = {"get_dryfeed"}}},

        {.name = "zz_lianas", .gate = "gzz_waterfall_lianas",
         .pick_ups = {
             {.event = "get_branch_lvl4", .changes = {erase("spr_waterfall_lianas_brunch")}},
             {.event = "get_valve2", .item = "inv_valve_lvl4", .changes = {erase("spr_waterfall_lianas_nut")}},
             {.event = "get_flint", .changes = {erase("spr_lianas_flint_over", "spr_waterfall_lianas_flint")}},
         },
         .uses = {
             {.event = "use_saw_lvl4",
              .begin = {erase("obj_lianas_use_saw_lvl4", "anm_lianas_lianas_hh")},
              .play = {now(raise(Opaque, "anm_lianas_lianas")), clip("anm_lianas_lianas", "lianas")},
              .end = {raise(Input, "spr_lianas_branch_lvl4", "obj_lianas_use_amuletfire", "obj_lianas_use_wrench_lvl4_2"),
                      raise(Active, "gfx_lianas_branch_lvl4"), erase("spr_waterfall_lianas_1", "anm_lianas_lianas")},
              .without = {.sound = "aud_xx_use_saw", .play = {clip("anm_lianas_lianas_hh", "lianas_hh")}}},
             {.event = "use_wrench_lvl4_2", .needs = done("use_saw_lvl4"),
              .begin = {erase("obj_lianas_use_wrench_lvl4_2")},
              .play = {video("vid_lianas_key")},
              .end = {raise(Input, "spr_lianas_valve2"), raise(Active, "gfx_lianas_valve2"), erase("vid_lianas_key")},
              .then = {take("get_valve2")},
              .without = {.caption = "bbt_lianas_use_wrench_lvl4", .sound = "aud_xx_use_wrench", .play = {clip("anm_lianas_valve_hh", "valve_hh")}}},
             {.event = "use_amuletfire",
              .begin = {erase("obj_lianas_use_amuletfire")},
              .play = {fly("spr_lianas_mmg_button_3"), fly("spr_lianas_mmg_button_4").with_it(), fly("spr_lianas_mmg_button_5").with_it()},
              .end = {raise(Opaque, "anm_lianas_cap_open", "spr_lianas_mmg_button_3", "spr_lianas_mmg_button_4", "spr_lianas_mmg_button_5"),
                      raise(Input, "obj_lianas_mmg"), erase("anm_lianas_cap_hh")},
              .then = {announce("lianas")},
              .without = {.places = {"obj_lianas_hatch"}, .caption = "bbt_lianas_use_amuletfire", .sound = "aud_xx_use_amuletfire",
                          .play = {clip("anm_lianas_cap_hh", "cap_hh")}}},
         },
         .last_of = {.events = {"get_valve2", "get_flint"}},
         .puzzle = {.name = "lianas", .uncovered_by = done("use_amuletfire"), .make = make_lianas, .board = "obj_lianas_mmg",
                    .play = {sound("aud_opn_fireamulets"), clip("anm_lianas_cap_open", "cap_open")},
                    .end = {raise(Opaque | Input, "spr_lianas_flint"), raise(Active, "gfx_lianas_flint"), lower(Input, "obj_lianas_mmg"),
                            raise(Opaque, "spr_lianas_cap_open", "spr_waterfall_lianas_mg_1", "spr_waterfall_lianas_flint", "spr_waterfall_lianas_cap_open"),
                            erase("spr_lianas_cap", "spr_waterfall_lianas_mg", "anm_lianas_cap_open")}}},
    },
    .first_visit = {key_task("lvl4_7_descend_into_depths_of_mine"), caption("bbt_waterfall_opn_waterfall")},
};

// clang-format on
}  // namespace game::story
