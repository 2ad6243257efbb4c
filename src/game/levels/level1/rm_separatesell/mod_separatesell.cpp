// The last room: the hut was a trap, a cell of some old asylum. Its door stays shut, and the only way out is through
// the ventilation.
#include "game/levels/level1/puzzles.hpp"
#include "game/levels/level1/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room separatesell = {
    .name = "rm_separatesell",
    .trap = true,
    .decor = {"obj_separatesell_anim", "anm_separatesell_light", "anm_separatesell_dust_all", "anm_wall_dust", "anm_wall_dust_clone",
              "anm_ventilation_dust", "anm_ventilation_light", "anm_bed_dust", "anm_bed_add_light", "anm_washstand_web", "anm_washstand_dust",
              "obj_separatesell_layers", "anm_wall_light_figurine", "anm_washstand_common", "anm_washstand_common_open"},
    .zones = {
        {.name = "rm_separatesell",
         .clicks = {
             {.event = "clk_separatesell_jane", .place = "obj_separatesell_clk_anim_jane",
              .begin = {erase("obj_separatesell_clk_anim_jane")},
              .play = {zoom("rm_separatesell", 1.4f, .2f, 2, 2.5f), clip("anm_separatesell_door_jane", "door_jane").with_it()},
              .end = {raise(Shown, "obj_separatesell_clk_anim_monstr"), frame(last, "anm_separatesell_door_jane")},
              .then = {caption("bbt_separatesell_jane"), voice("aud_clk_separatesell_jane_voc")}},
             {.event = "see_outro_1", .waits_for = done("use_improvisedcrowbar"), .sound = "aud_outro_lvl1", .locks = false, .again = true,
              .play = {score(), voice("aud_outro_lvl1_voc"), film("vid_separatesell_outro")},
              .then = {go("rm_demo")}},
         },
         .feedback = {{.places = {"obj_separatesell_clk_anim_monstr"}, .caption = "bbt_separatesell_hh", .quiet = true}},
         .collectibles = {{"get_collect_item_1"}, {"get_collect_morph_item_4"}}},

        {.name = "zz_wall", .gate = "gzz_separatesell_wall",
         .clicks = {
             {.event = "clk_wall",
              .begin = {erase("obj_wall_clk_wall")},
              .play = {clip("anm_wall_inscription", "inscription")},
              .end = {raise(Shown, "obj_wall_use_pliers"), frame(last, "anm_wall_inscription"),
                      raise(Opaque, "spr_separatesell_zz_wall_text")}},
         },
         .pick_ups = {
             {.event = "get_ventilationpart2",
              .changes = {erase("spr_separatesell_zz_wall_battery"), raise(Shown, "obj_wall_use_sharpblade")}},
             {.event = "get_doctorfigurine", .changes = {erase("anm_wall_light_figurine", "spr_separatesell_zz_wall_statuette")}},
         },
         .uses = {
             {.event = "use_pliers_2", .place = "obj_wall_use_pliers", .needs = done("clk_wall"),
              .begin = {erase("obj_wall_use_pliers")},
              .play = {now(lower(Opaque, "anm_wall_light_battery")), clip("anm_wall_use_pilers", "use_pilers")},
              .end = {raise(Input, "spr_wall_ventilationpart2"), raise(Active, "gfx_wall_ventilationpart2"),
                      raise(Opaque, "anm_wall_hh_figurine", "anm_wall_light_figurine", "anm_wall_use_blade", "spr_wall_hole"),
                      erase("anm_wall_use_pilers", "anm_wall_hh_battery", "anm_wall_light_battery")},
              .then = {take("get_ventilationpart2")},
              .without = {.play = {now(replace(Opaque, "anm_wall_use_pilers", "anm_wall_hh_battery")),
                                   clip("anm_wall_hh_battery", "hh_battery"),
                                   now(replace(Opaque, "anm_wall_hh_battery", "anm_wall_use_pilers"))}}},
             {.event = "use_sharpblade", .needs = done("get_ventilationpart2"),
              .begin = {erase("obj_wall_use_sharpblade")},
              .play = {clip("anm_wall_use_blade", "use_blade")},
              .end = {raise(Input | Opaque, "spr_wall_doctorfigurine"), raise(Active, "gfx_wall_doctorfigurine"), frame(last, "anm_wall_use_blade"),
                      raise(Opaque, "spr_separatesell_zz_wall_hole_patch_2"), erase("anm_wall_hh_figurine", "spr_separatesell_zz_wall_hole_patch")},
              .without = {.play = {now(lower(Visible, "anm_wall_light_figurine")), clip("anm_wall_hh_figurine", "hh_figurine"),
                                   now(raise(Visible, "anm_wall_light_figurine"))}}},
         },
         .last_of = {.events = {"get_doctorfigurine"}}},

        {.name = "zz_ventilation", .gate = "gzz_separatesell_ventilation", .look = "under_frame", .from = {730, 236}, .to = {512, 300},
         .clicks = {
             {.event = "clk_ventilationpdoor",
              .begin = {erase("obj_ventilation_clk_ventilationpdoor")},
              .play = {clip("anm_ventilation_open_door", "open_door")},
              .end = {frame(last, "anm_ventilation_open_door"), raise(Opaque, "spr_separatesell_zz_ventilation_cap_open")}},
         },
         .pick_ups = {{"get_fan"}},
         .uses = {
             {.event = "use_ventilationpart", .needs = done("clk_ventilationpdoor"),
              .begin = {erase("obj_ventilation_use_ventilationpart")},
              .play = {clip("anm_ventilation_use_part", "use_part"), now(replace(Opaque | Visible, "anm_ventilation_hh_part_ventilation", "anm_ventilation_mmg_open")), clip("anm_ventilation_mmg_open", "mmg_open")},
              .end = {erase("anm_ventilation_hh_part_ventilation", "anm_ventilation_mmg_open"), raise(Input, "obj_ventilation_empty_click"),
                      frame(last, "anm_ventilation_use_part"), depth("anm_ventilation_use_part", 45),
                      raise(Opaque | Visible | Input, "obj_ventilation_mmg_parts"),
                      raise(Opaque | Visible, "spr_ventilation_mmg_back_after", "spr_ventilation_mmg_patch", "obj_separatesell_zz_ventilation_parts"),
                      raise(Opaque, "spr_separatesell_zz_ventilation_mmg")},
              .then = {announce("ventilation")},
              .without = {.play = {now(frame(0, "anm_ventilation_hh_part_ventilation")), clip("anm_ventilation_hh_part_ventilation", "hh_part_ventilation")}}},
             {.event = "use_improvisedcrowbar", .needs = done("clk_ventilationpdoor"),
              .begin = {erase("obj_ventilation_use_improvisedcrowbar")},
              .play = {now(replace(Opaque | Visible, "anm_ventilation_propeller", "anm_ventilation_use_scrap")),
                       clip("anm_ventilation_use_scrap", "use_scrap")},
              .end = {erase("anm_ventilation_propeller", "anm_ventilation_hh_propeller", "gzz_separatesell_ventilation", "anm_separatesell_propeller"),
                      raise(Opaque | Visible, "anm_ventilation_use_scrap"), frame(last, "anm_ventilation_use_scrap"),
                      raise(Opaque, "spr_separatesell_zz_ventilation_crash")},
              .then = {close_zone()},
              .without = {.play = {now(raise(Opaque | Visible, "anm_ventilation_hh_propeller")), now(frame(0, "anm_ventilation_hh_propeller")),
                                   now(lower(Opaque | Visible, "anm_ventilation_propeller")), clip("anm_ventilation_hh_propeller", "hh_propeller"),
                                   now(replace(Opaque | Visible, "anm_ventilation_hh_propeller", "anm_ventilation_propeller"))}}},
         },
         .puzzle = {.name = "ventilation", .uncovered_by = done("use_ventilationpart"), .make = make_ventilation, .board = "obj_ventilation_mmg_parts",
                    .play = {sound("aud_win_ventilation"), fade("obj_ventilation_mmg_parts", 1, 0, .5f),
                             clip("anm_ventilation_loss_grid", "loss_grid"), wait(.2f)},
                    .end = {frame(last, "anm_ventilation_loss_grid"), lower(Input | Opaque, "obj_ventilation_mmg_parts"), raise(Input, "spr_ventilation_fan"),
                            raise(Active, "gfx_ventilation_fan")}}},

        {.name = "zz_bed", .gate = "gzz_separatesell_bed",
         .pick_ups = {
             {.event = "get_ventilationpart1", .changes = {erase("spr_separatesell_zz_bed_battery")}},
             {.event = "get_improvisedcrowbar", .changes = {erase("spr_separatesell_zz_bed_scrap", "anm_bed_iron")}},
             {.event = "get_medicalhistory", .changes = {erase("spr_separatesell_zz_bed_book")}},
         },
         .uses = {
             {.event = "use_doctorfigurine",
              .begin = {erase("obj_bed_use_doctorfigurine", "anm_bed_iron_xx"), raise(Visible, "anm_bed_iron")},
              .play = {clip("anm_bed_iron", "iron")},
              .end = {raise(Input | Visible, "spr_bed_improvisedcrowbar"), frame(last, "anm_bed_iron")},
              .without = {.play = {clip("anm_bed_iron_xx", "iron_xx")}}},
         },
         .collectibles = {{"get_collect2_item_5", {erase("spr_separatesell_zz_bed_puzzle_5_2")}}},
         .last_of = {.events = {"get_improvisedcrowbar", "get_collect2_item_5"}}},

        {.name = "zz_washstand", .gate = "gzz_separatesell_washstand",
         .clicks = {
             {.event = "clk_washstand_photo_1", .place = "spr_washstand_photo_min", .sound = "/aud_clk_paper",
              .play = {now(raise(Opaque | Visible, "spr_washstand_photo")), fade("spr_washstand_photo_min", 1, 0, .3f),
                       emerge("spr_washstand_photo", "spr_washstand_photo_min", .3f).with_it()},
              .end = {erase("spr_washstand_photo_min"), raise(Opaque | Visible, "spr_washstand_photo"), raise(Input, "obj_washstand_clk_washstand_photo_2")}},
             {.event = "clk_washstand_photo_2", .sound = "/aud_clk_paper",
              .begin = {erase("obj_washstand_clk_washstand_photo_2")},
              .play = {slide("spr_washstand_photo", -405, 0, .4f).eased(2)},
              .end = {erase("spr_separatesell_zz_washstand_photo", "spr_washstand_photo"), raise(Input, "spr_washstand_ventilationpart3")}},
         },
         .pick_ups = {{.event = "get_ventilationpart3", .changes = {erase("spr_separatesell_zz_washstand_par")}}},
         .uses = {
             {.event = "use_caduceus",
              .begin = {erase("obj_washstand_use_caduceus")},
              .play = {now(raise(Opaque | Visible, "anm_washstand_use_cad")), now(lower(Opaque | Visible, "anm_washstand_hh_door_1", "anm_washstand_common")),
                       now(raise(Visible, "anm_washstand_common_open")),
                       clip("anm_washstand_use_cad", "use_cad"), fade("anm_washstand_common_open", 0, 1, .4f, .6f).with_it()},
              .end = {erase("anm_washstand_hh_door_1", "anm_washstand_common", "spr_separatesell_zz_washstand_close"),
                      raise(Opaque | Visible, "anm_washstand_use_cad", "anm_washstand_common_open"), frame(last, "anm_washstand_use_cad"),
                      raise(Input, "spr_washstand_photo_min"), raise(Opaque, "spr_separatesell_zz_washstand_open")},
              .without = {.play = {now(frame(0, "anm_washstand_hh_door_1")), clip("anm_washstand_hh_door_1", "hh_door_1")}}},
         },
         .last_of = {.events = {"get_ventilationpart3"}}},
    },
    .entering = {score("mus_env/aud_danger_theme_mus_env", 2).when(done("opn_separatesell"))},  // the first time it comes along from the shore
    .first_visit = {key_task("lvl1_6_escape_the_trap")},
};

// clang-format on
}  // namespace game::story
