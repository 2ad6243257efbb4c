// The frozen lake, with a boat station, an ice drill, a fisherman's box and his hole in the ice. What the mountain top
// lacks lies at the end of a long way through all of them.
#include "game/levels/level2/puzzles.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room frozenlake = {
    .name = "rm_frozenlake",
    .silent_start = true,
    .ways = {"grm_frozenlake_forest"},
    .decor = {"obj_frozenlake_anim_1", "obj_frozenlake_anim_2", "anm_frozenlake_first_plan", "anm_icehole_light", "anm_icehole_water",
              "anm_boatstation_dust", "anm_boatstation_common", "obj_frozenlake_ho"},
    .zones = {
        {.name = "rm_frozenlake",
         .clicks = {
             {.event = "see_frozenlake_ho_activation", .waits_for = done("use_paddle_lvl2"),
              .play = {now(raise(Opaque, "anm_frozenlake_ho_activation_1", "anm_frozenlake_ho_activation_2")),
                       clip("anm_frozenlake_ho_activation_1", "DoAnim_1"), clip("anm_frozenlake_ho_activation_2", "DoAnim_2").with_it()},
              .end = {erase("anm_frozenlake_ho_activation_1", "anm_frozenlake_ho_activation_2"),
                      raise(Opaque, "anm_frozenlake_ho_activation_inlake", "anm_frozenlake_ho_activation_inlake_2"),
                      frame(0, "anm_frozenlake_ho_activation_inlake", "anm_frozenlake_ho_activation_inlake_2"),
                      raise(Shown, "gho_frozenlake_inlake")}},
         },
         .uses = {
             {.event = "use_fishermanfigurine",
              .begin = {erase("obj_frozenlake_use_fishermanfigurine", "anm_frozenlake_box_hh"), raise(Visible, "anm_frozenlake_box_open")},
              .play = {clip("anm_frozenlake_box_open", "box_open")},
              .end = {raise(Shown, "gmg_frozenlake_box_lvl2"), frame(last, "anm_frozenlake_box_open")},
              .then = {go("mg_box_lvl2")},
              .without = {.play = {clip("anm_frozenlake_box_hh", "box_hh")}}},
         },
         .collectibles = {{"get_collect_morph_item_12"}}},

        {.name = "zz_icehole", .gate = "gzz_frozenlake_icehole", .look = "not_frame", .from = {600, 440}, .to = {512, 384}, .button = {182, -165},
         .pick_ups = {{"get_flagstaffpart"}},
         .uses = {
             {.event = "use_fishingrod",
              .begin = {erase("obj_icehole_use_fishingrod")},
              .play = {now(replace(Opaque, "anm_icehole_hh_lever", "anm_icehole_use_fishingrod", "anm_icehole_use_fishingrod1")),
                       clip("anm_icehole_use_fishingrod1", "use_fishingrod1"), clip("anm_icehole_use_fishingrod", "use_fishingrod").with_it(),
                       slide("anm_icehole_use_fishingrod1", 80, 90, .9f).eased().with_it(.8f)},
              .end = {raise(Visible | Input, "spr_icehole_flagstaffpart"), erase("anm_icehole_hh_lever", "anm_icehole_use_fishingrod", "anm_icehole_use_fishingrod1")},
              .without = {.play = {clip("anm_icehole_hh_lever", "hh_lever")}}},
         },
         .feedback = {
             {.places = {"obj_icehole_use_fishingrod"}, .caption = "bbt_skipole_wrongapply", .quiet = true, .item = "inv_skipole"},
             {.places = {"obj_icehole_use_fishingrod"}, .caption = "bbt_nailpuller_wrongapply", .quiet = true, .item = "inv_nailpuller"},
         },
         .collectibles = {{"get_collect2_item_10", {erase("spr_frozenlake_zz_icehole_puzzle_10")}}},
         .last_of = {.events = {"get_flagstaffpart", "get_collect2_item_10"}}},

        {.name = "zz_platform", .gate = "gzz_frozenlake_platform", .look = "not_frame", .from = {320, 370}, .to = {512, 384}, .button = {182, -165},
         .pick_ups = {{.event = "get_muzzle3", .changes = {erase("spr_frozenlake_zz_platform_head")}}},
         .uses = {
             {.event = "use_paddle_lvl2",
              .begin = {erase("obj_platform_use_paddle_lvl2")},
              .play = {now(raise(Opaque, "vid_platform_boer")), video("vid_platform_boer"), slide("obj_platform_drill", 0, 36, 2).with_it(.4f)},
              .end = {erase("gzz_frozenlake_platform"), raise(Opaque, "vid_platform_boer", "spr_frozenlake_zz_platform_paddle"), frame(last, "vid_platform_boer")},
              .then = {close_zone()},
              .without = {.caption = "bbt_platform_use_paddle_lvl2", .quiet = true}},
         }},

        {.name = "zz_boatstation", .gate = "gzz_frozenlake_boatstation",
         .pick_ups = {{"get_skipole"}, {.event = "get_paddle_lvl2", .changes = {erase("spr_frozenlake_zz_boatstation_paddle")}}},
         .uses = {
             {.event = "use_muzzle1",
              .begin = {erase("obj_boatstation_use_muzzle1")},
              .play = {clip("anm_boatstation_use_face_1", "use_face_1")},
              .end = {frame(last, "anm_boatstation_use_face_1"), raise(Opaque, "spr_frozenlake_zz_boatstation_head1", "spr_boatstation_wolf")},
              .without = {.caption = "bbt_boatstation_use_muzzle", .play = {now(frame(0, "anm_boatstation_hh_1")), clip("anm_boatstation_hh_1", "hh_1")}}},
             {.event = "use_muzzle2",
              .begin = {erase("obj_boatstation_use_muzzle2")},
              .play = {clip("anm_boatstation_use_face_2", "use_face_2")},
              .end = {frame(last, "anm_boatstation_use_face_2"), raise(Opaque, "spr_frozenlake_zz_boatstation_head2")},
              .without = {.caption = "bbt_boatstation_use_muzzle", .play = {now(frame(0, "anm_boatstation_hh_2")), clip("anm_boatstation_hh_2", "hh_2")}}},
             {.event = "use_muzzle3",
              .begin = {erase("obj_boatstation_use_muzzle3")},
              .play = {clip("anm_boatstation_use_face_3", "use_face_3")},
              .end = {frame(last, "anm_boatstation_use_face_3"), raise(Opaque, "spr_frozenlake_zz_boatstation_head3")},
              .without = {.caption = "bbt_boatstation_use_muzzle", .play = {now(frame(0, "anm_boatstation_hh_3")), clip("anm_boatstation_hh_3", "hh_3")}}},
             {.event = "use_nailpuller",
              .begin = {erase("obj_boatstation_use_nailpuller")},
              .play = {now(replace(Opaque | Visible, "anm_boatstation_hh_drill", "anm_boatstation_use_junk")),
                       clip("anm_boatstation_use_junk", "use_junk"), slide("spr_boatstation_loose", 16, 140, .5f).eased(1),
                       fade("spr_boatstation_loose", 1, 0, .2f, .3f).with_it()},
              .end = {erase("anm_boatstation_hh_drill", "anm_boatstation_use_junk", "spr_frozenlake_zz_boatstation_junk"),
                      raise(Opaque | Visible | Input, "spr_boatstation_paddle_lvl2")},
              .without = {.play = {now(frame(0, "anm_boatstation_hh_drill")), clip("anm_boatstation_hh_drill", "hh_drill")}}},
         },
         .together = {
             {.events = {"use_muzzle1", "use_muzzle2", "use_muzzle3"},
              .end = {erase("obj_boatstation_use_faces"), raise(Input, "obj_boatstation_areas"),
                      raise(Opaque | Visible, "obj_boatstation_activation", "obj_boatstation_deactivation")},
              .then = {announce("boatstation")}},
         },
         .feedback = {{.places = {"obj_boatstation_clk_door"}, .quiet = true}},
         .last_of = {.events = {"get_paddle_lvl2"}},
         .puzzle = {.name = "boatstation", .uncovered_by = done("use_muzzle1", "use_muzzle2", "use_muzzle3"), .make = make_boatstation, .board = "obj_boatstation_areas",
                    .play = {sound("aud_win_boatstation"), now(raise(Opaque | Visible, "anm_boatstation_open_door")),
                             now(lower(Opaque | Visible, "anm_boatstation_on_1", "anm_boatstation_on_4", "anm_boatstation_off_1", "anm_boatstation_off_4",
                                       "spr_boatstationject_door")),
                             now(raise(Opaque, "spr_boatstation_lit_1", "spr_boatstation_lit_2")),
                             clip("anm_boatstation_open_door", "open_door"),
                             // All four shine until it is open, and go out together.
                             fade("spr_boatstation_lit_1", 1, 0, .4f, .9f).with_it(), fade("spr_boatstation_lit_2", 1, 0, .4f, .9f).with_it(),
                             fade("anm_boatstation_off_2", 1, 0, .4f, .9f).with_it(), fade("anm_boatstation_off_3", 1, 0, .4f, .9f).with_it(),
                             fade("anm_boatstation_on_2", 0, 1, .2f).with_it(), fade("anm_boatstation_on_3", 0, 1, .2f).with_it()},
                    .end = {erase("obj_boatstation_areas", "obj_boatstation_clk_door", "spr_boatstationject_door", "spr_frozenlake_zz_boatstation_door",
                                  "spr_boatstation_lit_1", "spr_boatstation_lit_2"),
                            raise(Input, "spr_boatstation_skipole"), raise(Active, "gfx_boatstation_skipole"),
                            raise(Opaque | Visible, "anm_boatstation_open_door"), frame(last, "anm_boatstation_open_door"),
                            lower(Opaque | Visible, "anm_boatstation_on_1", "anm_boatstation_on_4", "anm_boatstation_off_1", "anm_boatstation_off_4")}}},
    },
    .first_visit = {caption("bbt_frozenlake_opn_frozenlake")},
};

// clang-format on
}  // namespace game::story
