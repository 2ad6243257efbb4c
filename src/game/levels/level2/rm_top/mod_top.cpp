// The mountain top. Jane weeps on a pinnacle beyond the precipice, where the spirit stands guard; a felled tree would
// reach across. The chapter ends on it.
#include "game/levels/level2/rooms.hpp"

namespace game::story {
// clang-format off

namespace {
// Jane is heard in the open, and never in a close-up.
constexpr Step crying = ambience("aud_crying_env"), no_crying = silence("aud_crying_env");
}  // namespace

// The way to the outro runs through two zones. At the precipice use_lasso brings the blunt axe; in
// the cave use_burninglighter_2 must come first, as it raises the places for axe and branch, and
// use_bluntaxe then yields the sharpened axe. Used back at the precipice, that erases the gate and
// closes the zone, and see_outro_2, which waits for it, leads to the next chapter. Each close-up
// stops the crying on opening and resumes it on closing, so a new one needs both steps. The danger
// theme starts with see_top_1, and later visits start it again only once that is done.
constexpr Room top = {
    .name = "rm_top",
    .silent_start = true,
    .ways = {"grm_top_forest"},
    .decor = {"anm_top_sky", "anm_top_sky_dark", "anm_top_jane_static", "anm_top_monster_jane2", "anm_top_static_normal", "anm_top_static_dark",
              "obj_top_layers", "anm_cave_light", "anm_cave_snow", "anm_flag_sky", "anm_flag_flag", "anm_flag_snow", "anm_flag_add_light",
              "anm_top_snow_darck", "vid_cave_torch"},
    .zones = {
        {.name = "rm_top",
         .clicks = {
             {.event = "see_top_1", .place = "obj_top_clk_anim_1",
              .begin = {raise(Visible, "anm_top_monster_jane", "anm_top_sky_morf", "anm_top_sky_morf_1", "anm_top_snow_darck", "anm_top_static_dark",
                              "anm_top_zz_flag_static_dark"),
                        loop("anm_top_snow_darck"), loop("anm_top_static_dark"), loop("anm_top_zz_flag_static_dark"),
                        erase("anm_top_jane_static", "anm_top_static_normal", "anm_top_zz_flag_static_normal")},
              .play = {clip("anm_top_monster_jane", "monster_jane"), clip("anm_top_sky_morf", "sky_morf").with_it(),
                       clip("anm_top_sky_morf_1", "sky_morf_1").with_it(), fade("anm_top_sky_morf", 0, 1, 1.4f).with_it(),
                       grow("spr_top_cloud", 0, 1, 1.4f).with_it(), fade("spr_top_cloud", 1, 0, 1, 2.6f).with_it(), fade("spr_top_rising", 0, 1, 1.5f, 1.2f).with_it(),
                       now(lower(Visible, "anm_top_sky")).with_it(1.4f)},
              .end = {raise(Visible, "anm_top_sky", "anm_top_sky_dark", "anm_top_monster_jane2", "spr_flag_dusk", "spr_precipice_dusk"),
                      loop("anm_top_sky_dark"), loop("anm_top_monster_jane2"), raise(Input, "obj_top_monster_hh"),
                      erase("anm_top_sky_morf", "anm_top_sky_morf_1", "anm_top_monster_jane", "obj_top_clk_anim_1")},
              .then = {caption("bbt_top_see_top_1"), key_task("lvl2_8_after_top_1"), theme("mus_env/aud_danger_theme_mus_env")}},
             {.event = "see_outro_2", .waits_for = done("use_sharpenedaxe"), .locks = false,
              .play = {no_crying, voice("aud_see_outro_2_voc"), film("vid_top_outro_2")},
              .then = {now(shade("rm_top", 0)), next_chapter()}},
         },
         .feedback = {
             {.places = {"obj_top_monster_hh"}, .sound = "aud_xx_monster",
              .play = {now(replace(Visible, "anm_top_monster_jane2", "anm_top_monster_jane_hh")), clip("anm_top_monster_jane_hh", "monster_jane_hh"),
                       now(replace(Visible, "anm_top_monster_jane_hh", "anm_top_monster_jane2")), now(frame(0, "anm_top_monster_jane2"))}},
         },
         .collectibles = {{"get_collect_morph_item_13"}, {"get_collect_item_10"}}},

        {.name = "zz_cave", .gate = "gzz_top_cave",
         .pick_ups = {{.event = "get_nailpuller", .changes = {raise(Visible, "spr_top_zz_cave_cave3")}}, {"get_sharpenedaxe"}},
         .uses = {
             {.event = "use_burninglighter_2",
              .begin = {erase("obj_cave_use_burninglighter_2", "anm_cave_torch_hh"), raise(Opaque, "obj_cave_crop_light")},
              .play = {now(raise(Opaque, "anm_cave_light_up", "vid_cave_zippo")), clip("anm_cave_light_up", "light_up"), video("vid_cave_zippo").with_it(),
                       fade("obj_cave_crop_dark", 1, 0, 1.2f, .6f).with_it()},
              .end = {frame(0, "anm_cave_light"), raise(Shown, "obj_cave_use_bluntaxe", "obj_cave_use_branch"),
                      raise(Visible, "anm_top_zz_cave_light", "spr_top_zz_cave_cave2"), loop("anm_top_zz_cave_light"),
                      erase("obj_cave_crop_dark", "vid_cave_zippo", "anm_cave_light_up")},
              .without = {.caption = "bbt_cave_use_burninglighter", .sound = "aud_xx_use_burninglighter", .play = {clip("anm_cave_torch_hh", "torch_hh")}}},
             {.event = "use_branch", .needs = done("use_burninglighter_2"),
              .begin = {erase("obj_cave_use_branch")},
              .play = {now(lower(Opaque, "anm_cave_nailcatcher_add", "anm_cave_nailcatcher_hh")), now(raise(Opaque, "anm_cave_stick_use")),
                       clip("anm_cave_stick_use", "stick_use"), slide("anm_cave_stick_use", -20, 110, .8f).eased().with_it(.7f)},
              .end = {raise(Visible | Input, "spr_cave_nailpuller"), erase("anm_cave_nailcatcher_add", "anm_cave_nailcatcher_hh", "anm_cave_stick_use")},
              .then = {take("get_nailpuller")},
              .without = {.play = {now(lower(Opaque, "anm_cave_nailcatcher_add")), clip("anm_cave_nailcatcher_hh", "nailcatcher_hh"),
                                   now(raise(Opaque, "anm_cave_nailcatcher_add"))},
                          .lacks = {{"use_burninglighter_2", "bbt_cave_use_burninglighter"}}}},
             {.event = "use_bluntaxe", .needs = done("use_burninglighter_2"),
              .begin = {erase("obj_cave_use_bluntaxe")},
              .play = {now(replace(Opaque, "anm_cave_stone_hh", "anm_cave_axe_use")), clip("anm_cave_axe_use", "axe_use")},
              .end = {raise(Visible | Input, "spr_cave_sharpenedaxe"), erase("anm_cave_axe_use", "anm_cave_stone_hh")},
              .then = {take("get_sharpenedaxe")},
              .without = {.play = {clip("anm_cave_stone_hh", "stone_hh")}}},
         },
         .last_of = {.events = {"get_sharpenedaxe"}},
         .opening = {no_crying}, .closing = {crying}},

        {.name = "zz_flag", .gate = "gzz_top_flag",
         .pick_ups = {{.event = "get_rope", .changes = {erase("spr_flag_rope6", "spr_flag_rope5", "anm_top_zz_flag_static_down_rope")}}},
         .uses = {
             {.event = "use_flagstaffpart",
              .begin = {erase("obj_flag_use_flagstaffpart", "anm_flag_system_hh", "anm_flag_flag"), raise(Visible, "anm_flag_system")},
              .play = {clip("anm_flag_system", "system"), turn("spr_flag_crank", 0, -12.5f, 2).with_it(), slide("spr_flag_lowering", 0, 200, 2).with_it()},
              .end = {erase("anm_flag_system", "spr_top_zz_flag_coil_1", "anm_top_zz_flag_static_dark", "anm_top_zz_flag_static_normal"),
                      raise(Input, "spr_flag_rope"), raise(Visible, "obj_flag_rope", "anm_top_zz_flag_static_down", "anm_top_zz_flag_static_down_rope"),
                      loop("anm_top_zz_flag_static_down"), loop("anm_top_zz_flag_static_down_rope"), raise(Opaque, "spr_top_zz_flag_coil_2")},
              .without = {.play = {now(replace(Visible, "anm_flag_flag", "anm_flag_system_hh")), clip("anm_flag_system_hh", "system_hh"),
                                   now(raise(Visible, "anm_flag_flag")), now(frame(0, "anm_flag_flag")), now(lower(Visible, "anm_flag_system_hh"))}}},
         },
         .last_of = {.events = {"get_rope"}},
         .opening = {no_crying}, .closing = {crying}},

        {.name = "zz_precipice", .gate = "gzz_top_precipice",
         .pick_ups = {
             {.event = "get_branch", .changes = {erase("spr_precipice_branch_shadow", "spr_top_zz_precipice_stick")}},
             {.event = "get_bluntaxe", .changes = {erase("spr_top_zz_precipice_axe")}},
         },
         .uses = {
             {.event = "use_lasso",
              .begin = {erase("obj_precipice_use_lasso", "anm_precipice_axe_hh"), raise(Visible, "vid_precipice_lasso")},
              .play = {video("vid_precipice_lasso"), slide("vid_precipice_lasso", 130, 250, .9f).eased().with_it(.9f)},
              .end = {raise(Opaque | Input, "spr_precipice_bluntaxe"), raise(Active, "gfx_precipice_bluntaxe"), erase("vid_precipice_lasso")},
              .then = {take("get_bluntaxe")},
              .without = {.play = {clip("anm_precipice_axe_hh", "axe_hh")}}},
             {.event = "use_sharpenedaxe",
              .begin = {erase("obj_precipice_use_sharpenedaxe")},
              .end = {erase("gzz_top_precipice")},
              .then = {close_zone()},
              .without = {.play = {clip("anm_precipice_hh_tree", "hh_tree")}}},
         },
         .feedback = {{.places = {"obj_precipice_use_sharpenedaxe"}, .caption = "bbt_precipice_use_sharpenedaxe_wrong", .quiet = true, .item = "inv_bluntaxe"}},
         .opening = {no_crying}, .closing = {crying}},
    },
    .entering = {theme("mus_env/aud_danger_theme_mus_env").when(done("see_top_1")), crying},
    .first_visit = {caption("bbt_top_opn_top")},
    .closing = {silence("mus_env/aud_danger_theme_mus_env"), music().when(done("see_top_1")), no_crying},
};

// clang-format on
}  // namespace game::story
