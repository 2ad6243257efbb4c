// The study. Nearly all that it holds is needed elsewhere; at its desk a torn recipe becomes a cleaner that eats rust.
#include "game/levels/levelext/rm_johnstudy/potion.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {
// clang-format off

// The lever and the photo both lie against the lantern.
constexpr Condition lantern_is_free = done("get_lever_lvl4", "clk_deskatwall_photo_close");

// The lever and the closing of the photo may come in either order, so both rows carry the same
// conditional raises for the lantern, and whichever comes second frees it; a change to one belongs
// in the other too. Taking the lantern then gives the small photo Input, so its note can be
// opened. Elsewhere an end hands over to the next step: the bracelet frees the vase on the statue,
// and use_vase frees the activator in zz_arc. At the desk, use_recipepiece raises the puzzle's
// board and announces it, and the win erases that board and leaves the cleaner to be picked up.
constexpr Room johnstudy = {
    .name = "rm_johnstudy",
    .silent_start = true,
    .ways = {"grm_johnstudy_corridor_lvl4"},
    .decor = {"obj_johnstudy_anim", "anm_cupboard_web", "anm_cupboard_light", "anm_arc_light", "anm_statue_lvl4_light", "anm_deskatwall_light",
              "anm_deskatwall_flame"},
    .zones = {
        {.name = "rm_johnstudy",
         .collectibles = {{"get_collect_item_12"}, {"get_collect_morph_item_24"}}},

        {.name = "zz_cupboard", .gate = "gzz_johnstudy_cupboard",
         .clicks = {
             {.event = "clk_left_door",
              .begin = {erase("obj_cupboard_clk_left_door")},
              .play = {clip("anm_cupboard_door_left_open", "door_left_open")},
              .end = {raise(Input, "spr_cupboard_cube1", "spr_cupboard_recipepiece"), raise(Active, "gfx_cupboard_cube1", "gfx_cupboard_recipepiece"),
                      frame(last, "anm_cupboard_door_left_open"), raise(Opaque, "spr_johnstudy_zz_cupboard_left_door_shadow"),
                      erase("spr_johnstudy_zz_cupboard_left_closed_door")}},
             {.event = "clk_plate",
              .begin = {erase("obj_cupboard_clk_plate")},
              .play = {clip("anm_cupboard_plate_fall", "plate_fall"), slide("anm_cupboard_plate_fall", 20, 170, .6f).eased(1).with_it(.2f)},
              .end = {erase("anm_cupboard_plate_fall", "spr_johnstudy_zz_cupboard_plate"), raise(Input, "obj_cupboard_use_spring"),
                      raise(Opaque, "spr_cupboard_shards", "spr_johnstudy_zz_cupboard_shards")}},
         },
         .pick_ups = {
             {.event = "get_cube1", .changes = {erase("spr_johnstudy_zz_cupboard_cube")}},
             {.event = "get_recipepiece", .changes = {erase("spr_johnstudy_zz_cupboard_reciepe")}},
             {.event = "get_saw_lvl4", .changes = {erase("spr_johnstudy_zz_cupboard_handsaw")}},
         },
         .uses = {
             {.event = "use_spring", .needs = done("clk_plate"),
              .begin = {erase("obj_cupboard_use_spring", "anm_cupboard_hh_door_right"), raise(Visible, "anm_cupboard_door_right_open")},
              .play = {clip("anm_cupboard_door_right_open", "door_right_open"), clip("anm_cupboard_handle", "handle").with_it()},
              .end = {erase("spr_cupboard_right_door", "anm_cupboard_handle", "spr_johnstudy_zz_cupboard_right_closed_door"),
                      raise(Input, "spr_cupboard_saw_lvl4"), raise(Active, "gfx_cupboard_saw_lvl4"), frame(last, "anm_cupboard_door_right_open"),
                      raise(Opaque, "spr_johnstudy_zz_cupboard_right_door_shadow")},
              .without = {.play = {clip("anm_cupboard_hh_door_right", "hh_door_right")}, .lacks = {{"clk_plate", "bbt_cupboard_plate"}}}},
         },
         .last_of = {.events = {"get_saw_lvl4"}}},

        {.name = "zz_arc", .gate = "gzz_johnstudy_arc", .look = "not_frame", .button = {181, -165},
         .pick_ups = {{.event = "get_woodenactivator_lvl4", .changes = {erase("spr_johnstudy_zz_arc_key")}}},
         .uses = {
             {.event = "use_vase",
              .begin = {erase("obj_arc_use_vase", "anm_arc_hh"), raise(Visible, "anm_arc_door_open")},
              .play = {clip("anm_arc_door_open", "door_open")},
              .end = {frame(last, "anm_arc_door_open"), raise(Input, "spr_arc_woodenactivator_lvl4"), raise(Active, "gfx_arc_woodenactivator_lvl4"),
                      raise(Opaque, "spr_johnstudy_zz_arc_vase_shadow"), erase("spr_johnstudy_zz_arc_door")},
              .without = {.play = {clip("anm_arc_hh", "hh")}}},
         },
         .feedback = {{.places = {"obj_arc_statue"}, .quiet = true}},
         .collectibles = {{"get_collect2_item_19"}},
         .last_of = {.events = {"get_woodenactivator_lvl4", "get_collect2_item_19"}}},

        {.name = "zz_statue_lvl4", .gate = "gzz_johnstudy_statue_lvl4", .look = "not_frame", .button = {182, -166},
         .pick_ups = {{.event = "get_vase", .changes = {erase("spr_johnstudy_zz_arc_statue_vase")}}},
         .uses = {
             {.event = "use_bracelet",
              .begin = {erase("obj_statue_lvl4_use_bracelet", "anm_statue_lvl4_hh"), raise(Visible, "anm_statue_lvl4_use_bracelet")},
              .play = {clip("anm_statue_lvl4_use_bracelet", "use_bracelet")},
              .end = {raise(Input, "spr_statue_lvl4_vase"), raise(Active, "gfx_statue_lvl4_vase"), frame(last, "anm_statue_lvl4_use_bracelet"),
                      raise(Opaque, "spr_johnstudy_zz_statue_lvl4_statue_hand2_2"), erase("spr_johnstudy_zz_statue_lvl4_statue_hand2")},
              .without = {.play = {clip("anm_statue_lvl4_hh", "hh")}}},
         },
         .last_of = {.events = {"get_vase"}}},

        {.name = "zz_deskatwall", .gate = "gzz_johnstudy_deskatwall",
         .clicks = {
             {.event = "clk_deskatwall_photo_open", .place = "spr_deskatwall_photo_1",
              .play = {move("spr_deskatwall_photo_big_1", -204, 162, 0, 0, .3f).eased(), grow("spr_deskatwall_photo_big_1", 0, 1, .3f).eased().with_it(),
                       now(raise(Visible, "spr_deskatwall_photo_big_1")).with_it(), fade("spr_deskatwall_photo_1", 1, 0, .3f).with_it()},
              .end = {erase("spr_deskatwall_photo_1"), raise(Visible | Input, "spr_deskatwall_photo_big_1")}},
             {.event = "clk_deskatwall_photo_close", .place = "spr_deskatwall_photo_big_1",
              .play = {move("spr_deskatwall_photo_big_1", 0, 0, -352, 117, .3f).eased(), grow("spr_deskatwall_photo_big_1", 1, 0, .3f).eased().with_it(),
                       fade("spr_deskatwall_photo", 0, 1, .3f).with_it()},
              .end = {erase("spr_deskatwall_photo_big_1", "spr_johnstudy_zz_deskatwall_paper"), raise(Opaque, "spr_deskatwall_photo"),
                      raise(Input, "spr_deskatwall_lantern").when(lantern_is_free), raise(Active, "gfx_deskatwall_lantern").when(lantern_is_free)}},
         },
         .pick_ups = {
             {.event = "get_lever_lvl4",
              .changes = {erase("spr_johnstudy_zz_deskatwall_lever"),
                          raise(Input, "spr_deskatwall_lantern").when(lantern_is_free), raise(Active, "gfx_deskatwall_lantern").when(lantern_is_free)}},
             {.event = "get_lantern", .changes = {erase("spr_johnstudy_zz_deskatwall_lamp", "obj_deskatwall_lantern"), raise(Input, "spr_deskatwall_photo")}},
             {.event = "get_cleaner", .changes = {erase("spr_johnstudy_zz_deskatwall_clean")}},
         },
         .uses = {
             {.event = "use_recipepiece",
              .begin = {erase("obj_deskatwall_use_recipepiece")},
              .play = {now(replace(Opaque, "anm_deskatwall_hh_recipe", "anm_deskatwall_use_recipe")), clip("anm_deskatwall_use_recipe", "use_recipe"),
                       now(replace(Opaque, "anm_deskatwall_use_recipe", "anm_deskatwall_use_recipe2")),
                       clip("anm_deskatwall_use_recipe2", "use_recipe2")},
              .end = {raise(Input, "obj_deskatwall_mmg_use"), raise(Opaque, "anm_deskatwall_use_recipe1", "spr_johnstudy_zz_deskatwall_recipe"), frame(last, "anm_deskatwall_use_recipe1"),
                      erase("anm_deskatwall_hh_recipe", "anm_deskatwall_use_recipe", "anm_deskatwall_use_recipe2")},
              .then = {announce("deskatwall")},
              .without = {.places = {"obj_deskatwall_wares"}, .caption = "bbt_deskatwall_use_recipepiece", .sound = "aud_xx_use_recipepiece",
                          .play = {clip("anm_deskatwall_hh_recipe", "hh_recipe")}}},
         },
         .feedback = {{.places = {"obj_deskatwall_lantern"}, .quiet = true}, {.places = {"obj_deskatwall_turn"}, .quiet = true}},
         .notes = {{"spr_deskatwall_photo"}},
         .last_of = {.events = {"get_lantern", "get_cleaner"}},
         .puzzle = {.name = "deskatwall", .uncovered_by = done("use_recipepiece"), .make = make_potion, .board = "obj_deskatwall_mmg_use",
                    .play = {sound("aud_deskatwall_win"), fly("spr_deskatwall_cleaner")},
                    .end = {raise(Input | Opaque, "spr_deskatwall_cleaner"), raise(Active, "gfx_deskatwall_cleaner"), erase("obj_deskatwall_mmg_use")}},
         .opening = {ambience("aud_gas_env")},
         .closing = {silence("aud_gas_env", 1)}},
    },
    .first_visit = {key_task("lvl4_5_find_way_mine"), caption("bbt_johnstudy_opn_johnstudy")},
};

// clang-format on
}  // namespace game::story
