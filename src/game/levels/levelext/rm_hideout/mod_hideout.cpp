// The cellar in which Alice and Tony made themselves a home: a kitchen, a desk, a dog, and much that is locked.
#include "game/levels/levelext/rm_hideout/desk.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Feedback lock_lacks_parts = {.caption = "bbt_desk_lvl4_use_lockfragment", .sound = "aud_xx_use_lockfragment"};

// Order is kept twice: a step's end raises Input on the next place, and the next row's needs names
// that step. Change both together, as with get_sandpaper and use_boxcover. The longest chain is
// the desk: clk_workbox lets the screwdriver work, get_fridgehandle raises the gate of
// zz_desk_lvl4_2, the two lock fragments go in in either order, and only when both are in does the
// together row raise the board and announce the puzzle. Winning erases that gate. In the kitchen,
// closing silences aud_electri_env only until the glove is used, because that use has silenced it
// already.
constexpr Room hideout = {
    .name = "rm_hideout",
    .silent_start = true,  // its remark has a name of its own
    .ways = {"grm_hideout_porch"},
    .decor = {"anm_hideout_3plan", "obj_hideout_anim_2", "obj_hideout_anim_1", "anm_childportrait_all", "anm_dog_dog_static",
              "anm_dog_dog_static2", "anm_dog_light", "anm_kitchen_static_radio", "obj_kitchen_left", "anm_kitchen_handle_static",
              "anm_kitchen_light", "anm_desk_lvl4_light"},
    .zones = {
        {.name = "rm_hideout",
         .clicks = {
             {.event = "see_hideout_open_ho", .waits_for = done("use_fridgehandle"), .sound = "aud_hideout_see_open_ho",
              .play = {caption("bbt_hideout_see_open_ho"), clip("anm_hideout_open_ho", "DoAnim")},
              .end = {raise(Opaque, "anm_hideout_open_ho"), frame(last, "anm_hideout_open_ho")}},
         },
         .collectibles = {{"get_collect_morph_item_21"}}},

        {.name = "zz_childportrait", .gate = "gzz_hideout_childportrait",
         .look = "not_frame", .from = {907, 342}, .to = {512, 384}, .button = {183, -166},
         .uses = {
             {.event = "use_aliceamulet",
              .begin = {erase("obj_childportrait_use_aliceamulet", "anm_childportrait_hh"), raise(Visible, "anm_childportrait_amulet_on")},
              .play = {clip("anm_childportrait_amulet_on", "amulet_on")},
              .end = {raise(Shown, "gho_hideout_alicestuff"), frame(last, "anm_childportrait_amulet_on"),
                      raise(Opaque, "spr_hideout_zz_childportrait_heart", "spr_hideout_ho_alicestuff_alicestuff"), erase("gzz_hideout_childportrait")},
              .then = {close_zone()},
              .without = {.play = {clip("anm_childportrait_hh", "hh")}}},
         },
         .feedback = {{.places = {"obj_childportrait_use_aliceamulet"}, .caption = "bbt_childportrait_moon", .quiet = true, .item = "inv_lockfragment1"}}},

        {.name = "zz_dog", .gate = "gzz_hideout_dog",
         .pick_ups = {
             {.event = "get_amuletsnowflake3", .changes = {erase("spr_hideout_zz_dog_snowflake")}},
             {.event = "get_pendulum2", .changes = {erase("anm_dog_bump_last_frame")}},
         },
         .uses = {
             {.event = "use_lockknob",
              .begin = {erase("obj_dog_use_lockknob", "anm_dog_door_hh"), raise(Visible, "anm_dog_use_fans")},
              .play = {clip("anm_dog_use_fans", "use_fans"), now(replace(Visible, "spr_dog_door_close", "anm_dog_open_gate")),
                       clip("anm_dog_open_gate", "open_gate")},
              .end = {erase("spr_dog_door_close", "spr_hideout_zz_dog_door_close"), raise(Visible, "anm_dog_open_gate"), raise(Input, "spr_dog_amuletsnowflake3", "obj_dog_use_toy_lvl4"),
                      raise(Active, "gfx_dog_amuletsnowflake3"), frame(last, "anm_dog_use_fans", "anm_dog_open_gate"), raise(Opaque, "spr_hideout_zz_dog_door_open")},
              .without = {.play = {clip("anm_dog_door_hh", "door_hh")}}},
             {.event = "use_toy_lvl4", .needs = done("use_lockknob"),
              .begin = {erase("obj_dog_use_toy_lvl4", "anm_dog_dog_hh", "anm_dog_dog_static"), raise(Visible, "anm_dog_use_bon")},
              .play = {clip("anm_dog_use_bon", "use_bon")},
              .end = {erase("anm_dog_use_bon", "spr_hideout_zz_dog_in"), raise(Active | Input, "spr_dog_pendulum2"), raise(Opaque, "spr_hideout_zz_dog_out"),
                      raise(Visible, "anm_dog_bump_last_frame", "anm_dog_dog_static2"), loop("anm_dog_dog_static2")},
              .without = {.play = {now(replace(Visible, "anm_dog_dog_static", "anm_dog_dog_hh")), clip("anm_dog_dog_hh", "dog_hh"),
                                   now(replace(Visible, "anm_dog_dog_hh", "anm_dog_dog_static"))}}},
         },
         .collectibles = {{"get_collect2_item_18"}},
         .last_of = {.events = {"get_pendulum2", "get_collect2_item_18"}}},

        {.name = "zz_kitchen", .gate = "gzz_hideout_kitchen",
         .pick_ups = {
             {.event = "get_lockknob", .changes = {erase("spr_hideout_zz_kitchen_subject_1")}},
             {.event = "get_radio", .changes = {erase("spr_hideout_zz_kitchen_radio")}},
             {.event = "get_whistle"},
         },
         .uses = {
             {.event = "use_ladle",
              .begin = {erase("obj_kitchen_use_ladle")},
              .play = {now(replace(Opaque, "anm_kitchen_water_part", "anm_kitchen_use_ladle1")),
                       clip("anm_kitchen_use_ladle1", "use_ladle1")},
              .end = {raise(Input | Opaque, "spr_kitchen_lockknob"), raise(Active, "gfx_kitchen_lockknob"),
                      erase("anm_kitchen_water_part", "anm_kitchen_use_ladle1")},
              .without = {.caption = "bbt_kitchen_use_ladle"}},
             {.event = "use_rubberglove_lvl4",
              .begin = {erase("obj_kitchen_use_rubberglove_lvl4")},
              .play = {silence("aud_electri_env"), now(replace(Opaque, "anm_kitchen_static_radio", "vid_kitchen_glove")),
                       video("vid_kitchen_glove")},
              .end = {raise(Input | Opaque, "spr_kitchen_radio"), raise(Active, "gfx_kitchen_radio"),
                      erase("anm_kitchen_static_radio", "anm_kitchen_hh_radio", "vid_kitchen_glove")},
              .then = {take("get_radio")},
              .without = {.play = {now(replace(Opaque, "anm_kitchen_static_radio", "anm_kitchen_hh_radio")),
                                   clip("anm_kitchen_hh_radio", "hh_radio"),
                                   now(replace(Opaque, "anm_kitchen_hh_radio", "anm_kitchen_static_radio"))}}},
             {.event = "use_woodenactivator_lvl4",
              .begin = {erase("obj_kitchen_use_woodenactivator_lvl4")},
              .play = {now(replace(Opaque, "anm_kitchen_hh_bird", "anm_kitchen_use_kay")), clip("anm_kitchen_use_kay", "use_kay"),
                       move("spr_kitchen_bird", -112, -169, -182, -119, .4f).eased(1).with_it(.3f)},
              .end = {raise(Input | Opaque, "spr_kitchen_whistle"), raise(Active, "gfx_kitchen_whistle"),
                      raise(Opaque, "anm_kitchen_use_kay_static", "spr_hideout_zz_kitchen_wing_1"),
                      erase("anm_kitchen_hh_bird", "anm_kitchen_use_kay", "spr_hideout_zz_kitchen_wing"), place("spr_kitchen_bird", -182, -119)},
              .without = {.play = {clip("anm_kitchen_hh_bird", "hh_bird")}}},
         },
         .last_of = {.events = {"get_whistle"}},
         .opening = {ambience("aud_boiling_env"), ambience("aud_electri_env").when(not_done("use_rubberglove_lvl4"))},
         .closing = {silence("aud_boiling_env", 1), silence("aud_electri_env").when(not_done("use_rubberglove_lvl4"))}},

        {.name = "zz_desk_lvl4", .gate = "gzz_hideout_desk_lvl4",
         .clicks = {
             {.event = "clk_workbox",
              .begin = {erase("obj_desk_lvl4_clk_workbox")},
              .play = {clip("anm_desk_lvl4_open_box", "open_box")},
              .end = {erase("anm_desk_lvl4_open_box"), raise(Opaque, "spr_desk_lvl4_box_open", "spr_hideout_zz_desk_lvl4_box3_open"),
                      raise(Input, "obj_desk_lvl4_use_lockfragment1", "obj_desk_lvl4_use_lockfragment2")}},
         },
         .pick_ups = {
             {.event = "get_sandpaper", .changes = {erase("spr_hideout_zz_desk_lvl4_paper", "obj_desk_lvl4_toy_box"), raise(Input, "obj_desk_lvl4_use_boxcover")}},
             {.event = "get_toy_lvl4", .changes = {erase("spr_hideout_zz_desk_lvl4_toy")}},
             {.event = "get_rubberglove_lvl4", .changes = {erase("spr_hideout_zz_desk_lvl4_glove")}},
             {.event = "get_fridgehandle", .changes = {erase("spr_hideout_zz_desk_lvl4_handle"), raise(Input | Active, "gzz_desk_lvl4_desk_lvl4_2")}},
             {.event = "get_carvedkey"},
         },
         .uses = {
             {.event = "use_screwdriver_lvl4", .needs = done("clk_workbox"),
              .begin = {erase("obj_desk_lvl4_use_screwdriver_lvl4")},
              .play = {video("vid_desk_lvl4_use_screwdriver")},
              .end = {raise(Input, "spr_desk_lvl4_fridgehandle"), raise(Active, "gfx_desk_lvl4_fridgehandle"), erase("vid_desk_lvl4_use_screwdriver")},
              .then = {take("get_fridgehandle")},
              .without = {.play = {shake("spr_desk_lvl4_fridgehandle", 2, 0)}, .lacks = {{"clk_workbox", "bbt_desk_lvl4_workbox"}}}},
             {.event = "use_boxcover", .needs = done("get_sandpaper"),
              .begin = {erase("obj_desk_lvl4_use_boxcover", "anm_desk_lvl4_figurine_hh"), raise(Visible, "anm_desk_lvl4_figurine_use")},
              .play = {clip("anm_desk_lvl4_figurine_use", "figurine_use")},
              .end = {frame(last, "anm_desk_lvl4_figurine_use"), raise(Input, "spr_desk_lvl4_toy_lvl4"), raise(Active, "gfx_desk_lvl4_toy_lvl4"),
                      raise(Opaque, "spr_hideout_zz_desk_lvl4_figurine")},
              .without = {.play = {clip("anm_desk_lvl4_figurine_hh", "figurine_hh")}, .lacks = {{"get_sandpaper", "bbt_desk_lvl4_toy_box"}}}},
             {.event = "use_pen_lvl4",
              .begin = {erase("obj_desk_lvl4_use_pen_lvl4", "anm_desk_lvl4_pen_hh"), raise(Visible, "anm_desk_lvl4_use_pen")},
              .play = {clip("anm_desk_lvl4_use_pen", "use_pen"), fade("spr_desk_lvl4_rubberglove_lvl4", 0, 1, .2f, .8f).with_it(),
                       move("spr_desk_lvl4_rubberglove_lvl4", 201, -119, 193, -85, .4f).eased(2)},
              .end = {frame(last, "anm_desk_lvl4_use_pen"), raise(Input, "spr_desk_lvl4_rubberglove_lvl4"),
                      place("spr_desk_lvl4_rubberglove_lvl4", 193, -85), raise(Active, "gfx_desk_lvl4_rubberglove_lvl4"),
                      raise(Opaque, "spr_hideout_zz_desk_lvl4_box2_open")},
              .without = {.play = {clip("anm_desk_lvl4_pen_hh", "pen_hh")}}},
         },
         .feedback = {{.places = {"obj_desk_lvl4_toy_box"}, .quiet = true}},
         .last_of = {.events = {"get_carvedkey"}}},

        {.name = "zz_desk_lvl4_2", .gate = "gzz_desk_lvl4_desk_lvl4_2", .inside = "zz_desk_lvl4",
         .look = "not_frame", .from = {559, 455}, .to = {506, 396}, .button = {183, -166},
         .uses = {
             {.event = "use_lockfragment1", .place = "obj_desk_lvl4_use_lockfragment1", .needs = done("get_fridgehandle"),
              .begin = {erase("obj_desk_lvl4_use_lockfragment1")},
              .play = {fly("spr_desk_lvl4_2_part2")},
              .end = {raise(Visible, "spr_desk_lvl4_2_part2")},
              .without = lock_lacks_parts},
             {.event = "use_lockfragment2", .place = "obj_desk_lvl4_use_lockfragment2", .needs = done("get_fridgehandle"),
              .begin = {erase("obj_desk_lvl4_use_lockfragment2")},
              .play = {fly("spr_desk_lvl4_2_part1")},
              .end = {raise(Visible, "spr_desk_lvl4_2_part1")},
              .without = lock_lacks_parts},
         },
         .together = {
             {.events = {"use_lockfragment1", "use_lockfragment2"}, .end = {raise(Input, "obj_desk_lvl4_steps")}, .then = {announce("desk_lvl4_2")}},
         },
         .puzzle = {.name = "desk_lvl4_2", .uncovered_by = done("use_lockfragment1", "use_lockfragment2"), .make = make_desk_slots, .board = "obj_desk_lvl4_steps",
                    .play = {sound("aud_win_desk_lvl4_2"), wait(.5f)},  // the solved lock stays in sight
                    .end = {erase("gzz_desk_lvl4_desk_lvl4_2", "spr_desk_lvl4_box_open"), raise(Opaque | Input, "spr_desk_lvl4_box_open_2")},
                    .then = {close_zone()}}},

        {.name = "zz_fridge", .gate = "gzz_hideout_fridge",
         .clicks = {
             {.event = "clk_hand_old",
              .begin = {erase("obj_fridge_clk_hand_old")},
              .play = {clip("anm_fridge_click_handle", "click_handle")},
              .end = {raise(Input, "obj_fridge_use_fridgehandle"), erase("anm_fridge_click_handle", "spr_hideout_zz_fridge_handle_old")}},
         },
         .pick_ups = {
             {.event = "get_amuletsnowflake2", .changes = {erase("spr_hideout_zz_fridge_snow_amulet", "obj_fridge_handle"), raise(Input, "obj_fridge_clk_hand_old")}},
         },
         .uses = {
             {.event = "use_fridgehandle", .needs = done("clk_hand_old"),
              .begin = {erase("obj_fridge_use_fridgehandle")},
              .play = {clip("anm_fridge_use_handle", "use_handle")},
              .end = {raise(Shown, "gho_hideout_insidefridge"), frame(last, "anm_fridge_use_handle"),
                      raise(Opaque, "anm_hideout_open_ho"), erase("gzz_hideout_fridge", "spr_hideout_zz_fridge_door_close")},
              .then = {close_zone()},
              .without = {.play = {clip("anm_fridge_hh_door", "hh_door")}, .lacks = {{"clk_hand_old", "bbt_fridge_handle"}}}},
         },
         .feedback = {{.places = {"obj_fridge_handle"}, .quiet = true}}},
    },
    .first_visit = {caption("bbt_hideout_opn_hideout")},
};

// clang-format on
}  // namespace game::story
