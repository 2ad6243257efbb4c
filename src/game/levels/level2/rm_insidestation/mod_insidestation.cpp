// The hall of the cable railway. Jane's cabin is far up the slope already, and the one that waits has lost its lever.
#include "game/levels/level2/pan.hpp"
#include "game/levels/level2/puzzles.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room insidestation = {
    .name = "rm_insidestation",
    .silent_start = true,
    .ways = {"grm_insidestation_mountainfoot"},
    .decor = {"obj_insidestation_anim_1", "anm_insidestation_funicular", "obj_insidestation_anim_2", "anm_funicular_all", "anm_funicular_light",
              "anm_funicular_dust", "anm_balcony_snow", "anm_balcony_light", "anm_plate_add_light", "anm_plate_snow_clone", "anm_barbedwire_light",
              "anm_barbedware_dust", "obj_insidestation_anim"},
    .zones = {
        {.name = "rm_insidestation",
         .clicks = {
             {.event = "see_insidestation_1", .place = "obj_insidestation_clk_anim_1",
              .play = {zoom("rm_insidestation", 1.5f, .3f, 2, 2.5f), pan("rm_insidestation", {-216, 67}, {5, 5}).with_it(),
                       fade("obj_insidestation_clk_anim_1", 1, 0, .8f, 1.7f).with_it()},
              .end = {erase("obj_insidestation_clk_anim_1")},
              .then = {caption("bbt_insidestation_see_insidestation_1"), key_task("lvl2_6_after_see_insidestation_1")}},
         },
         .collectibles = {{"get_collect_morph_item_10"}}},

        {.name = "zz_funicular", .gate = "gzz_insidestation_funicular",
         .pick_ups = {{.event = "get_keysymbol1", .item = "inv_keysymbol"}, {"get_coin"}},
         .uses = {
             {.event = "use_triggerlever",
              .begin = {erase("obj_funicular_use_triggerlever", "anm_funicular_lever_hh"), raise(Visible, "anm_funicular_lever_use")},
              .play = {pass_over("see_insidestation_1"), clip("anm_funicular_lever_use", "lever_use"), turn("anm_funicular_lever_use", 0, .9f, 1).eased().with_it(.3f)},
              .end = {frame(last, "anm_funicular_lever_use"), raise(Shown, "grm_insidestation_forest"),
                      light("grm_insidestation_forest_focus"), erase("gzz_insidestation_funicular")},
              // The first ride. Later ones go without saying.
              .then = {leave_zone(), sound("aud_funicular_ride"), now(replace(Visible, "anm_insidestation_funicular", "anm_insidestation_funicular_on")),
                       clip("anm_insidestation_funicular_on", "funikuler_on"),
                       move("anm_insidestation_funicular_on", 450, 345, 630, 222, 2.6f).eased(1).with_it(),
                       grow("anm_insidestation_funicular_on", 1, .33f, 2.6f).eased(1).with_it(), unlock(), go("rm_forest")},
              .without = {.sound = "aud_xx_use_gloves", .play = {clip("anm_funicular_lever_hh", "lever_hh")}}},
         }},

        {.name = "zz_balcony", .gate = "gzz_insidestation_balcony",
         .clicks = {
             {.event = "clk_balcony_anim", .waits_for = done("win_balcony_2"),
              .play = {now(replace(Opaque, "anm_balcony_use_key", "anm_balcony_open_door")), clip("anm_balcony_open_door", "open_door")},
              .end = {erase("anm_balcony_use_key"), raise(Opaque, "anm_balcony_open_door"), frame(last, "anm_balcony_open_door"),
                      raise(Input, "spr_balcony_petrol"), raise(Active, "gfx_balcony_petrol")}},
         },
         .pick_ups = {
             {.event = "get_petrol", .changes = {erase("spr_insidestation_zz_balcony_canister")}},
             {.event = "get_gloves", .changes = {erase("spr_insidestation_zz_balcony_glove")}},
         },
         .uses = {
             {.event = "use_activator",
              .begin = {erase("obj_balcony_use_activator"), raise(Visible, "anm_balcony_use_key")},
              .play = {now(lower(Opaque, "anm_balcony_hh_door")), clip("anm_balcony_use_key", "use_key")},
              .end = {erase("anm_balcony_hh_door"), frame(last, "anm_balcony_use_key"), raise(Shown, "gzz_balcony_balcony_2"),
                      raise(Opaque, "spr_insidestation_zz_balcony_key")},
              .then = {open_zone("zz_balcony_2")},
              .without = {.play = {now(frame(0, "anm_balcony_hh_door")), clip("anm_balcony_hh_door", "hh_door")}}},
             {.event = "use_coin",
              .begin = {erase("obj_balcony_use_coin")},
              .play = {clip("anm_balcony_use_coin", "use_coin")},
              .end = {erase("anm_balcony_hh_coin"), frame(last, "anm_balcony_use_coin"), raise(Input, "spr_balcony_gloves"), raise(Active, "gfx_balcony_gloves"),
                      raise(Opaque, "spr_insidestation_zz_balcony_glove"), erase("spr_insidestation_zz_balcony_grille")},
              .without = {.play = {now(frame(0, "anm_balcony_hh_coin")), clip("anm_balcony_hh_coin", "hh_coin")}}},
         },
         .feedback = {{.places = {"obj_balcony_clk_locker"}, .quiet = true}},
         .last_of = {.events = {"get_petrol"}}},

        {.name = "zz_balcony_2", .gate = "gzz_balcony_balcony_2", .inside = "zz_balcony",
         .look = "not_frame", .from = {370, 500}, .to = {450, 400}, .button = {182, -165},
         .puzzle = {.name = "balcony_2", .make = make_balcony_2, .board = "obj_balcony_2_board",
                    .play = {sound("aud_win_balcony_2"), now(replace(Opaque, "anm_balcony_use_key", "anm_balcony_open_door")),
                             clip("anm_balcony_open_door_mmg", "open_door_mmg")},
                    .end = {erase("spr_insidestation_zz_balcony_key", "gzz_balcony_balcony_2"), frame(last, "anm_balcony_open_door_mmg"),
                            raise(Opaque, "spr_insidestation_zz_balcony_open_door")},
                    .then = {close_zone()}}},

        {.name = "zz_plate", .gate = "gzz_insidestation_plate",
         .pick_ups = {{.event = "get_chestkey", .changes = {erase("spr_insidestation_zz_plate_key_inside")}}},
         .uses = {
             {.event = "use_keysymbol", .sound = "aud_use_keysymbol1",
              .begin = {erase("obj_plate_use_keysymbol")},
              .play = {now(raise(Visible, "anm_plate_key")), clip("anm_plate_key", "key"), now(raise(Opaque, "anm_plate_cap_open")),
                       now(lower(Opaque, "anm_plate_cap_xx", "anm_plate_key")), clip("anm_plate_cap_open", "cap_open")},
              .end = {erase("anm_plate_cap_xx", "anm_plate_key", "spr_insidestation_zz_plate_plate"), raise(Opaque, "anm_plate_cap_open"),
                      frame(last, "anm_plate_cap_open"), raise(Input, "spr_plate_chestkey"), raise(Active, "gfx_plate_chestkey")},
              .without = {.play = {now(frame(0, "anm_plate_cap_xx")), clip("anm_plate_cap_xx", "cap_xx")}}},
         },
         .last_of = {.events = {"get_chestkey"}}},

        {.name = "zz_barbedwire", .gate = "gzz_insidestation_barbedwire",
         .pick_ups = {{.event = "get_threadfile", .changes = {erase("spr_insidestation_zz_barbedwire_file")}}, {"get_mountainskierfigurine"}},
         .uses = {
             {.event = "use_gloves",
              .begin = {erase("obj_barbedwire_use_gloves")},
              .play = {now(replace(Opaque, "anm_barbedwire_barbedwire_hh", "vid_barbedwire_glove")), video("vid_barbedwire_glove"),
                       slide("vid_barbedwire_glove", 60, -150, 1).eased(1).with_it(.6f)},
              .end = {raise(Input, "spr_barbedwire_threadfile"), raise(Active, "gfx_barbedwire_threadfile"),
                      raise(Shown, "obj_barbedwire_use_chestkey"),
                      erase("vid_barbedwire_glove", "anm_barbedwire_barbedwire_hh", "spr_insidestation_zz_barbedwire_barbedwire")},
              .without = {.sound = "aud_xx_use_gloves2", .play = {clip("anm_barbedwire_barbedwire_hh", "barbedwire_hh")}}},
             {.event = "use_chestkey", .needs = done("get_threadfile"),
              .begin = {erase("obj_barbedwire_use_chestkey", "anm_barbedwire_chest_key_hh"), raise(Visible, "anm_barbedwire_chest_key_use")},
              .play = {clip("anm_barbedwire_chest_key_use", "chest_key_use")},
              .end = {raise(Visible | Input, "spr_barbedwire_collect2_item_9", "spr_barbedwire_mountainskierfigurine"),
                      raise(Active, "gfx_barbedwire_mountainskierfigurine"), frame(last, "anm_barbedwire_chest_key_use"),
                      raise(Opaque, "spr_insidestation_zz_barbedwire_chest_key", "spr_insidestation_zz_barbedwire_box_cap_opened"),
                      erase("spr_insidestation_zz_barbedwire_box_cap_closed")},
              .without = {.play = {clip("anm_barbedwire_chest_key_hh", "chest_key_hh")}, .needs = done("get_threadfile")}},
         },
         .collectibles = {{"get_collect2_item_9", {erase("spr_insidestation_puzzle_9")}}},
         .last_of = {.events = {"get_mountainskierfigurine", "get_collect2_item_9"}}},
    },
    .first_visit = {caption("bbt_insidestation_opn_insidestation")},
    .closing = {now(replace(Visible, "anm_insidestation_funicular_on", "anm_insidestation_funicular"))},
};

// clang-format on
}  // namespace game::story
