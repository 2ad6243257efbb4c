// What one does with the things of the bonus chapter that open: each has a close-up of its own.
#include "game/levels/levelext/firstaidkit.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room firstaidkit = {
    .name = "deploy_inv_firstaidkit",
    .zones = {
        {.name = "deploy_inv_firstaidkit", .gate = "inv_firstaidkit",
         .uses = {
             {.event = "use_caduceus_lvl4",
              .begin = {erase("obj_deploy_inv_firstaidkit_use_caduceus_lvl4")},
              .play = {clip("anm_deploy_inv_firstaidkit_opn", "DoAnim"), fade("obj_deploy_inv_firstaidkit_open", 0, 1, .3f),
                       fade("obj_deploy_inv_firstaidkit_close", 1, 0, .3f).with_it()},
              .end = {raise(Opaque | Input, "obj_deploy_inv_firstaidkit_open"), erase("obj_deploy_inv_firstaidkit_close")},
              .then = {announce("firstaidkit")},
              .without = {.play = {clip("anm_deploy_inv_firstaidkit_hh", "hh")}}},
         },
         .last_of = {.events = {"win_firstaidkit"}},
         .puzzle = {.name = "firstaidkit", .board = "obj_deploy_inv_firstaidkit_open"}},  // a search, which the kit plays itself
    },
    .make = make_firstaidkit,
};

// The steps are played in another order than they are listed: the screwdriver opens the panel and
// shows the first place to click, that click shows the second, and the second frees the magnet to
// be taken. No step has a .needs; the order holds only because each .end raises the object of the
// next step, so these names have to match. Each .begin erases the step's own object, so that it is
// not played twice. The picture for the next click is raised in the same .end that erases the old
// one.
constexpr Room radio = {
    .name = "deploy_inv_radio",
    .plus_dark = true,  // no part is wanted in it
    .zones = {
        {.name = "deploy_inv_radio", .gate = "inv_radio",
         .clicks = {
             {.event = "clk_magnet_1",
              .begin = {erase("obj_deploy_inv_radio_clk_magnet_1")},
              .play = {clip("anm_deploy_inv_radio_click_1", "click_1")},
              .end = {raise(Shown, "obj_deploy_inv_radio_clk_magnet_2"), raise(Opaque, "anm_deploy_inv_radio_click_2"),
                      erase("anm_deploy_inv_radio_click_1")}},
             {.event = "clk_magnet_2",
              .begin = {erase("obj_deploy_inv_radio_clk_magnet_2")},
              .play = {clip("anm_deploy_inv_radio_click_2", "click_2")},
              .end = {raise(Opaque | Input, "spr_deploy_inv_radio_magnet_lvl4"), raise(Active, "gfx_deploy_inv_radio_magnet_lvl4"),
                      raise(Opaque, "anm_deploy_inv_radio_click_3"), erase("anm_deploy_inv_radio_click_2")},
              .then = {caption("bbt_deploy_inv_radio_magnet")}},
         },
         .pick_ups = {{"get_magnet_lvl4"}},
         .uses = {
             {.event = "use_screwdriver_lvl4_3",
              .begin = {erase("obj_deploy_inv_radio_use_screwdriver_lvl4_3")},
              .play = {video("vid_deploy_inv_radio_screwdriwer"), clip("anm_deploy_inv_radio_panel_opening", "panel_opening")},
              .end = {frame(last, "anm_deploy_inv_radio_panel_opening"), raise(Shown, "obj_deploy_inv_radio_clk_magnet_1"),
                      erase("vid_deploy_inv_radio_screwdriwer")}},
         },
         .last_of = {.events = {"get_magnet_lvl4"}}},
    },
};

// The door is opened, the fuse put in, the flint struck, and then the burning lantern can be
// taken. Besides raising each other's objects, the two uses state their order in .needs, and
// .lacks picks the words for a step tried too early: the flint has one caption for a shut door and
// another for a missing fuse. The fuse also changes the hint clip, erasing hh1 and raising
// wick_hh, which the flint's .without then plays. The pick-up names its object because that is an
// obj_ one, while the radio's, the stick's and the amulet's are spr_ ones.
constexpr Room lantern = {
    .name = "deploy_inv_lantern",
    .zones = {
        {.name = "deploy_inv_lantern", .gate = "inv_lantern",
         .clicks = {
             {.event = "clk_lantern",
              .begin = {erase("obj_deploy_inv_lantern_clk_lantern")},
              .play = {clip("anm_deploy_inv_lantern_open_door", "open_door")},
              .end = {raise(Shown, "obj_deploy_inv_lantern_use_fuse_lvl4"), frame(last, "anm_deploy_inv_lantern_open_door")}},
         },
         .pick_ups = {{.event = "get_portablelantern", .object = "obj_deploy_inv_lantern_portablelantern"}},
         .uses = {
             {.event = "use_fuse_lvl4", .needs = done("clk_lantern"),
              .begin = {erase("obj_deploy_inv_lantern_use_fuse_lvl4")},
              .play = {clip("anm_deploy_inv_lantern_wick", "wick")},
              .end = {raise(Shown, "obj_deploy_inv_lantern_use_flint"), raise(Opaque, "anm_deploy_inv_lantern_wick_hh"),
                      erase("anm_deploy_inv_lantern_hh1", "anm_deploy_inv_lantern_wick")},
              .without = {.play = {clip("anm_deploy_inv_lantern_hh1", "hh1")}, .lacks = {{"clk_lantern", "bbt_deploy_inv_lantern_shut"}}}},
             {.event = "use_flint", .needs = done("use_fuse_lvl4"),
              .begin = {erase("obj_deploy_inv_lantern_use_flint")},
              .play = {now(lower(Opaque, "anm_deploy_inv_lantern_open_door", "anm_deploy_inv_lantern_wick_hh")),
                       now(raise(Opaque, "anm_deploy_inv_lantern_flame")), clip("anm_deploy_inv_lantern_flame", "flame")},
              .end = {raise(Opaque | Input, "obj_deploy_inv_lantern_portablelantern"), raise(Active, "gfx_deploy_inv_lantern_portablelantern"),
                      erase("obj_deploy_inv_lantern_lamp")},
              .then = {caption("bbt_deploy_inv_lantern_burns")},
              .without = {.play = {clip("anm_deploy_inv_lantern_wick_hh", "wick_hh")},
                          .lacks = {{"clk_lantern", "bbt_deploy_inv_lantern_shut"}, {"use_fuse_lvl4", "bbt_deploy_inv_lantern_use_fuse_lvl4"}}}},
         },
         .last_of = {.events = {"get_portablelantern"}}},
    },
};

// The rope comes before the hook, and the hook's .needs says so. Each clip leaves the picture for
// what follows: the rope's is erased once hook_attaching has been raised to show the stick with
// its line, and that one then stays on its last frame as the finished rod. So the rod's sprite is
// given only Input at the end, and not Opaque as the radio's magnet is. Trying the hook without
// the rope gives the same caption as the missing rope itself.
constexpr Room stick = {
    .name = "deploy_inv_stick",
    .zones = {
        {.name = "deploy_inv_stick", .gate = "inv_stick",
         .pick_ups = {{"get_improvisedfishingrod"}},
         .uses = {
             {.event = "use_smallrope",
              .begin = {erase("obj_deploy_inv_stick_use_smallrope")},
              .play = {clip("anm_deploy_inv_stick_thread_attaching", "thread_attaching")},
              .end = {erase("anm_deploy_inv_stick_thread_attaching"), raise(Shown, "obj_deploy_inv_stick_use_hook_lvl4"),
                      raise(Opaque, "anm_deploy_inv_stick_hook_attaching")},
              .without = {.caption = "bbt_deploy_inv_stick_line", .quiet = true}},
             {.event = "use_hook_lvl4", .needs = done("use_smallrope"),
              .begin = {erase("obj_deploy_inv_stick_use_hook_lvl4")},
              .play = {clip("anm_deploy_inv_stick_hook_attaching", "hook_attaching")},
              .end = {raise(Input, "spr_deploy_inv_stick_improvisedfishingrod"), raise(Active, "gfx_deploy_inv_stick_improvisedfishingrod"),
                      frame(last, "anm_deploy_inv_stick_hook_attaching")},
              .then = {caption("bbt_deploy_inv_stick_rod")},
              .without = {.caption = "bbt_deploy_inv_stick_hook", .quiet = true, .lacks = {{"use_smallrope", "bbt_deploy_inv_stick_line"}}}},
         },
         .last_of = {.events = {"get_improvisedfishingrod"}}},
    },
};

// A single use fills the amulet, although inv_rune1 is collected in four pieces: the chapter's
// table counts three pick-ups and the win in secrethall towards it. The hint picture gives way to
// anm_all before the clip plays, and .end raises anm_all once more and puts it on its last frame,
// so the final state is written out in full there and does not lean on .play. The amulet taken
// here is what use_protectiveamulet asks for in rm_depths.
constexpr Room tonyamulet = {
    .name = "deploy_inv_tonyamulet",
    .zones = {
        {.name = "deploy_inv_tonyamulet", .gate = "inv_tonyamulet",
         .pick_ups = {{"get_protectiveamulet"}},
         .uses = {
             {.event = "use_rune1",
              .begin = {erase("obj_deploy_inv_tonyamulet_use_rune1")},
              .play = {now(replace(Opaque, "anm_deploy_inv_tonyamulet_hh", "anm_deploy_inv_tonyamulet_anm_all")),
                       clip("anm_deploy_inv_tonyamulet_anm_all", "anm_all")},
              .end = {raise(Input, "spr_deploy_inv_tonyamulet_protectiveamulet"), raise(Active, "gfx_deploy_inv_tonyamulet_protectiveamulet"),
                      raise(Opaque, "anm_deploy_inv_tonyamulet_anm_all"), frame(last, "anm_deploy_inv_tonyamulet_anm_all"),
                      erase("anm_deploy_inv_tonyamulet_hh")},
              .then = {caption("bbt_deploy_inv_tonyamulet_full")},
              .without = {.caption = "bbt_deploy_inv_tonyamulet_use_rune", .sound = "aud_xx_use_rune",
                          .play = {clip("anm_deploy_inv_tonyamulet_hh", "hh")}}},
         },
         .last_of = {.events = {"get_protectiveamulet"}}},
    },
};

// clang-format on
}  // namespace game::story
