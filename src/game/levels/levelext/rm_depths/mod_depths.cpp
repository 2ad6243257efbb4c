// The last room: a shrine at the bottom of the mine, where the spirit holds Tony. His amulet, filled with the four
// runes, is what it takes to face it.
#include "game/levels/levelext/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Condition altar_is_clear = done("get_stick", "get_rune3");

// The zones feed each other. The bolt cutter frees the altar's eye, which brings on the ghost and,
// set into the monument, yields the crystal; the crystal on the wall, once the hook is gone,
// yields the scroll. The scroll needs the altar cleared of stick and third rune, so whichever is
// taken last raises its place. The second rune may be taken before or after the scroll: the scroll
// closes the zone itself, the rune only if the scroll is done, and closes_zone is off so that the
// last event does not do it too.
constexpr Room depths = {
    .name = "rm_depths",
    .silent_start = true,
    .ways = {"grm_depths_waterfall"},
    .decor = {"anm_depths_third_paln", "anm_depths_tony", "anm_depths_man", "anm_depths_second_plan", "anm_depths_first_plan", "anm_depths_light_ho",
              "obj_depths_zz_ancientwall", "anm_ancientwall_straight_beam", "anm_ancientwall_reflected_beam", "anm_ancientwall_all",
              "anm_hugemonument_light", "anm_altar_add"},
    .zones = {
        {.name = "rm_depths",
         .clicks = {
             {.event = "see_depths_ghost", .waits_for = done("get_amuleteye"), .locks = false,
              .play = {voice("aud_see_depths_ghost_voc"), film("vid_depths_ghost")},
              .end = {raise(Shown, "obj_depths_use_protectiveamulet"), raise(Visible, "anm_depths_man"), erase("obj_depths_clk_tony")},
              .then = {caption("bbt_depths_see_ghost"), music("mus_env/aud_danger_theme_mus_env", 91)}},
             {.event = "see_depths_open_ho", .waits_for = done("use_scroll"), .sound = "aud_see_open_ho",
              .play = {clip("anm_depths_open_ho", "open_ho")},
              .end = {raise(Visible, "anm_depths_light_ho"), loop("anm_depths_light_ho"), erase("anm_depths_open_ho")}},
         },
         .uses = {
             {.event = "use_protectiveamulet",
              .begin = {erase("obj_depths_use_protectiveamulet")},
              .end = {raise(Shown, "gmg_depths_spirit")},
              .then = {go("mg_spirit")},
              .without = {.play = {now(replace(Visible, "anm_depths_man", "anm_depths_man_hh")), clip("anm_depths_man_hh", "man_hh"),
                                   now(replace(Visible, "anm_depths_man_hh", "anm_depths_man"))}}},
         },
         .feedback = {{.places = {"obj_depths_clk_tony"}, .quiet = true}},
         .collectibles = {{"get_collect_morph_item_27"}}},

        {.name = "zz_ancientwall", .gate = "gzz_depths_ancientwall",
         .pick_ups = {
             {.event = "get_hook_lvl4", .changes = {erase("spr_depths_zz_ancientwall_hook"), raise(Input, "obj_ancientwall_use_mirrorcrystal")}},
             {.event = "get_scroll", .changes = {erase("spr_depths_zz_ancientwall_scroll")}},
         },
         .uses = {
             {.event = "use_mirrorcrystal", .needs = done("get_hook_lvl4"),
              .begin = {erase("obj_ancientwall_use_mirrorcrystal", "anm_ancientwall_hh_lens", "spr_ancientwall_cap"), raise(Visible, "anm_ancientwall_lens_using")},
              .play = {clip("anm_ancientwall_lens_using", "lens_using")},
              .end = {raise(Input, "spr_ancientwall_scroll"), raise(Active, "gfx_ancientwall_scroll"), raise(Visible, "anm_ancientwall_reflected_beam"),
                      raise(Opaque, "spr_depths_zz_ancientwall_lens", "anm_depths_zz_ancientwall_reflected_beam"),
                      erase("anm_ancientwall_lens_using", "spr_depths_zz_ancientwall_cap", "anm_depths_zz_ancientwall_straight_beam")},
              .without = {.play = {clip("anm_ancientwall_hh_lens", "hh_lens")}}},
         },
         .feedback = {{.places = {"spr_ancientwall_cap", "obj_ancientwall_hatch"}, .caption = "bbt_ancientwall_use_mirrorcrystal", .quiet = true}},
         .last_of = {.events = {"get_scroll"}}},

        {.name = "zz_hugemonument", .gate = "gzz_depths_hugemonument",
         .pick_ups = {
             {.event = "get_tonyamulet",
              .changes = {erase("spr_depths_zz_hugemonument_disk"), raise(Input, "spr_hugemonument_smallrope"), raise(Active, "gfx_hugemonument_smallrope")}},
             {.event = "get_smallrope",
              .changes = {erase("spr_depths_zz_hugemonument_rope"), raise(Shown, "obj_hugemonument_use_amuleteye")}},
             {"get_mirrorcrystal"},
         },
         .uses = {
             {.event = "use_amuleteye", .needs = done("get_smallrope"),
              .begin = {erase("obj_hugemonument_use_amuleteye")},
              .play = {now(replace(Opaque, "anm_hugemonument_hh_eye", "anm_hugemonument_use_eye")), clip("anm_hugemonument_use_eye", "use_eye")},
              .end = {raise(Input, "spr_hugemonument_mirrorcrystal"), raise(Active, "gfx_hugemonument_mirrorcrystal"), frame(last, "anm_hugemonument_use_eye"),
                      raise(Opaque, "anm_hugemonument_use_eye"), lower(Opaque, "spr_depths_zz_hugemonument_eye"), erase("anm_hugemonument_hh_eye")},
              .without = {.play = {clip("anm_hugemonument_hh_eye", "hh_eye")}}},
         },
         .feedback = {
             {.places = {"anm_hugemonument_hh_eye", "obj_hugemonument_jaws"}, .caption = "bbt_hugemonument_use_amuleteye", .quiet = true},
             {.places = {"obj_hugemonument_rope"}, .quiet = true},
         },
         .last_of = {.events = {"get_mirrorcrystal"}}},

        {.name = "zz_altar", .gate = "gzz_depths_altar",
         .pick_ups = {
             {.event = "get_stick", .changes = {erase("spr_depths_zz_altar_stick"), raise(Input, "obj_altar_use_scroll").when(altar_is_clear)}},
             {.event = "get_rune3", .item = "inv_rune1",
              .changes = {erase("spr_depths_zz_altar_rune_3"), raise(Input, "obj_altar_use_scroll").when(altar_is_clear)}},
             {.event = "get_amuleteye", .changes = {erase("spr_depths_zz_altar_eye")}},
             {.event = "get_rune2", .item = "inv_rune1", .changes = {erase("spr_depths_zz_altar_rune_2")},
              .then = {close_zone().when(done("use_scroll"))}},
         },
         .uses = {
             {.event = "use_boltcutter",
              .begin = {erase("obj_altar_use_boltcutter", "anm_altar_hh_1"), raise(Visible, "anm_altar_bolt_cutter")},
              .play = {clip("anm_altar_bolt_cutter", "bolt_cutter")},
              .end = {raise(Input, "spr_altar_amuleteye", "spr_altar_rune2"), raise(Active, "gfx_altar_amuleteye", "gfx_altar_rune2"),
                      frame(last, "anm_altar_bolt_cutter"), erase("spr_depths_zz_altar_grille"), replace(Opaque, "anm_altar_bolt_cutter", "spr_altar_bars")},
              .without = {.play = {clip("anm_altar_hh_1", "hh_1")}}},
             {.event = "use_scroll", .needs = altar_is_clear,
              .begin = {erase("obj_altar_use_scroll", "obj_altar_top"), raise(Opaque, "anm_altar_scroll")},
              .play = {clip("anm_altar_scroll", "scroll")},
              .end = {raise(Shown, "gho_depths_secrethall"), frame(last, "anm_altar_scroll"), raise(Opaque, "spr_depths_zz_altar_scroll")},
              .then = {close_zone()},
              .without = {.places = {"obj_altar_top"}, .caption = "bbt_altar_use_scroll", .sound = "aud_xx_use_scroll",
                          .play = {clip("anm_altar_hh_2", "hh_2")},
                          .lacks = {{"get_stick", "bbt_altar_covered"}, {"get_rune3", "bbt_altar_covered"}}}},
         },
         .last_of = {.events = {"use_scroll", "get_rune2"}, .closes_zone = false}},
    },
    .first_visit = {key_task("lvl4_8_save_tony"), caption("bbt_depths_opn_depths")},
};

// clang-format on
}  // namespace game::story
