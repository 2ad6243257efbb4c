// The forest at the upper station, where the ways part: thin ice lies on the one to the lake, an avalanche on the one
// to the top.
#include "game/levels/level2/pan.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room forest = {
    .name = "rm_forest",
    .silent_start = true,
    .ways = {"grm_forest_insidestation"},
    .decor = {"obj_forest_anim_1", "obj_forest_layers", "anm_forest_branches", "obj_forest_zz_pointer", "anm_hole_ski_all", "anm_hole_screen_fox",
              "anm_hole_all", "anm_pointer_all"},
    .zones = {
        {.name = "rm_forest",
         .clicks = {
             {.event = "see_forest_1", .place = "obj_forest_clk_anim_1",
              .play = {zoom("rm_forest", 2, .3f, 2, 2.5f), pan("rm_forest", {316, 284}, {5, 7}).with_it(), fade("obj_forest_clk_anim_1", 1, 0, .8f, 1.7f).with_it()},
              .end = {erase("obj_forest_clk_anim_1")},
              .then = {caption("bbt_forest_see_forest_1"), key_task("lvl2_7_after_see_forest_1")}},
             {.event = "clk_snowremovalcar",
              .begin = {erase("obj_forest_clk_snowremovalcar")},
              .play = {now(replace(Opaque, "spr_forest_snowblower2", "vid_forest_snowblower")), video("vid_forest_snowblower"),
                       fade("spr_forest_blockage", 1, 0, 1.8f, .6f).with_it(), slide("vid_forest_snowblower", -130, -70, 2.6f).with_it(),
                       grow("vid_forest_snowblower", 1, .55f, 2.6f).with_it(), fade("vid_forest_snowblower", 1, 0, .5f, 2.1f).with_it()},
              .end = {raise(Shown, "grm_forest_top"), light("grm_forest_top_focus"),
                      erase("spr_forest_blockage", "spr_forest_snowblower2", "vid_forest_snowblower")}},
         },
         .pick_ups = {{"get_lighter"}, {"get_muzzle1"}},
         .uses = {
             {.event = "use_snowshoes",
              .begin = {erase("obj_forest_use_snowshoes")},
              .play = {now(replace(Opaque, "anm_forest_hh_ice", "anm_forest_ice")), clip("anm_forest_ice", "ice")},
              .end = {raise(Shown, "grm_forest_frozenlake"), raise(Opaque, "anm_forest_ice"), frame(last, "anm_forest_ice"),
                      light("grm_forest_frozenlake_focus"), erase("anm_forest_hh_ice")},
              .without = {.play = {clip("anm_forest_hh_ice", "hh_ice")}}},
             {.event = "use_snowremovalcar",
              .begin = {erase("obj_forest_use_snowremovalcar")},
              .play = {now(raise(Opaque, "spr_forest_snowblower2")), fly("spr_forest_snowblower2")},
              .end = {raise(Opaque, "spr_forest_snowblower2"), raise(Shown, "obj_forest_clk_snowremovalcar")},
              .then = {caption("bbt_forest_blower_ready")},
              .without = {.play = {clip("anm_forest_snow_hh", "snow_hh")}}},
         },
         .collectibles = {{"get_collect_morph_item_11"}}},

        {.name = "zz_hole", .gate = "gzz_forest_hole",
         .pick_ups = {
             {.event = "get_snowshoes", .changes = {erase("anm_hole_ski_all", "anm_forest_zz_hole_ski")}},
             {.event = "get_activator2", .item = "inv_activator", .changes = {erase("anm_hole_get_it")}},
             {.event = "get_cylinderwithfuel", .changes = {erase("spr_forest_zz_hole_ballon")}},
             {.event = "get_muzzle2"},
         },
         .uses = {
             {.event = "use_berries",
              .begin = {erase("obj_hole_use_berries", "anm_hole_fox_all"), raise(Visible, "anm_hole_fox_away")},
              .play = {clip("anm_hole_fox_away", "fox_away"), slide("anm_hole_fox_away", 170, 20, .9f).eased(1).with_it(1.1f),
                       fade("anm_hole_fox_away", 1, 0, .5f, 1.5f).with_it()},
              .end = {erase("anm_hole_fox_away", "anm_forest_zz_hole_fox"), raise(Input, "spr_hole_snowshoes", "spr_hole_muzzle2", "obj_hole_use_skipole"),
                      raise(Active, "gfx_hole_snowshoes", "gfx_hole_muzzle2")},
              .without = {.play = {now(replace(Opaque, "anm_hole_fox_head_all", "anm_hole_fox_head_hh")), clip("anm_hole_fox_head_hh", "fox_head_hh"),
                                   now(raise(Opaque, "anm_hole_fox_head_all")), now(frame(0, "anm_hole_fox_head_all")), now(lower(Opaque, "anm_hole_fox_head_hh"))}}},
             {.event = "use_skipole",
              .begin = {erase("obj_hole_use_skipole", "anm_hole_activator_add", "anm_hole_hh_activator"), raise(Visible, "anm_hole_get_it", "spr_hole_ski_stick")},
              .play = {clip("anm_hole_get_it", "get_it"), slide("anm_hole_get_it", 10, 150, 1).eased().with_it(.4f),
                       grow("anm_hole_get_it", 1, 1.29f, 1).eased().with_it(.4f), slide("spr_hole_ski_stick", 10, 150, 1).eased().with_it(.4f)},
              .end = {erase("spr_hole_ski_stick"), raise(Visible | Input, "spr_hole_activator2"), raise(Active, "gfx_hole_activator2"), frame(last, "anm_hole_get_it")},
              .without = {.play = {clip("anm_hole_hh_activator", "hh_activator")}}},
         },
         .last_of = {.events = {"get_activator2"}}},

        {.name = "zz_pointer", .gate = "gzz_forest_pointer", .look = "not_frame", .from = {600, 320}, .to = {512, 384}, .button = {182, -165},
         .pick_ups = {{.event = "get_berries", .changes = {erase("spr_forest_zz_pointer_berry")}}},
         .uses = {
             {.event = "use_burninglighter",
              .begin = {erase("obj_pointer_use_burninglighter")},
              .play = {now(raise(Visible, "vid_pointer_zippo")), video("vid_pointer_zippo"), fade("spr_pointer_ice", 1, 0, 1.6f, .4f).with_it()},
              .end = {raise(Input, "spr_pointer_berries"), raise(Active, "gfx_pointer_berries"),
                      erase("vid_pointer_zippo", "spr_pointer_ice", "spr_forest_zz_pointer_berry_ice")},
              .without = {.caption = "bbt_pointer_use_burninglighter", .quiet = true}},
         },
         .last_of = {.events = {"get_berries"}}},
    },
    .first_visit = {caption("bbt_forest_opn_forest")},
};

// clang-format on
}  // namespace game::story
