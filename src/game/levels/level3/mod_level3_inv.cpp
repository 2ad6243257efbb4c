// The things of the third chapter that open, and what one does with them.
#include "game/levels/level3/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room canehandle = {
    .name = "deploy_inv_canehandle",
    .zones = {
        {.name = "deploy_inv_canehandle", .gate = "inv_canehandle",
         .pick_ups = {{"get_cane_lvl3"}},
         .uses = {
             {.event = "use_canepart",
              .begin = {erase("obj_deploy_inv_canehandle_use_canepart"),
                        picture("inv_canehandle", "assets/levels/level3/inv_deploy/inv_canehandle/inv/inv_cane_lvl3")},
              .play = {clip("anm_deploy_inv_canehandle_use_canepart", "DoAnim")},
              .end = {frame(last, "anm_deploy_inv_canehandle_use_canepart"), raise(Input, "spr_deploy_inv_canehandle_cane_lvl3"),
                      raise(Active, "gfx_deploy_inv_canehandle_cane_lvl3")},
              .then = {caption("bbt_deploy_inv_canehandle_whole")}},
         },
         .last_of = {.events = {"get_cane_lvl3"}}},
    },
};

// Chain and fuel go in in any order; only with both does the cord start it.
constexpr Condition cap_untouched = not_done("clk_chainsaw_cap"), filled = done("use_gasoil"), chained = done("use_chain");
// The saw keeps two unfinished states apart. Until both parts are in, a pull of the cord lands on
// clk_chainsaw_hh; the together row then erases that spot and shows clk_chainsaw, which starts the
// engine. During the early pull the cap shakes only while it is shut, that is before
// clk_chainsaw_cap or after use_gasoil. With the cap open and no fuel, the opencap picture stays
// as it is. The chain's shaking picture is raised only once use_chain is done. The end steps bring
// back the still pictures without conditions, so each pull leaves the same layers as before.
constexpr Room chainsawbase = {
    .name = "deploy_inv_chainsawbase",
    .zones = {
        {.name = "deploy_inv_chainsawbase", .gate = "inv_chainsawbase",
         .clicks = {
             {.event = "clk_chainsaw_cap",
              .begin = {erase("obj_deploy_inv_chainsawbase_clk_chainsaw_cap")},
              .play = {clip("anm_deploy_inv_chainsawbase_opencap", "opencap")},
              .end = {frame(last, "anm_deploy_inv_chainsawbase_opencap"), raise(Input, "obj_deploy_inv_chainsawbase_use_gasoil")}},
             {.event = "clk_chainsaw",
              .begin = {erase("obj_deploy_inv_chainsawbase_clk_chainsaw")},
              .play = {video("vid_deploy_inv_chainsawbase_chainsaw_start")},
              .end = {raise(Input, "spr_deploy_inv_chainsawbase_chainsaw"), raise(Active, "gfx_deploy_inv_chainsawbase_chainsaw"),
                      raise(Opaque, "vid_deploy_inv_chainsawbase_chainsaw_cycle"), loop("vid_deploy_inv_chainsawbase_chainsaw_cycle"),
                      erase("vid_deploy_inv_chainsawbase_chainsaw_start")},
              .then = {caption("bbt_deploy_inv_chainsawbase_runs")}},
             // The cord is pulled too early. Whatever is on the saw shakes with it.
             {.place = "obj_deploy_inv_chainsawbase_clk_chainsaw_hh", .sound = "aud_clk_chainsaw_hh",
              .play = {caption("bbt_deploy_inv_chainsawbase_clk_start").when(filled), caption("bbt_deploy_inv_chainsawbase_clk_start_2").when(chained),
                       caption("bbt_deploy_inv_chainsawbase_clk_start_3").when(not_done("use_gasoil", "use_chain")),
                       now(raise(Opaque, "anm_deploy_inv_chainsawbase_startchain")).when(chained),
                       now(lower(Opaque, "anm_deploy_inv_chainsawbase_opencap")).when(cap_untouched),
                       now(lower(Opaque, "anm_deploy_inv_chainsawbase_opencap")).when(filled),
                       now(raise(Opaque, "anm_deploy_inv_chainsawbase_startcap")).when(cap_untouched),
                       now(raise(Opaque, "anm_deploy_inv_chainsawbase_startcap")).when(filled),
                       now(lower(Opaque, "vid_deploy_inv_chainsawbase_chain_use")),
                       clip("anm_deploy_inv_chainsawbase_start", "start"), clip("anm_deploy_inv_chainsawbase_startcap", "startcap").with_it(),
                       clip("anm_deploy_inv_chainsawbase_startchain", "startchain").with_it()},
              .end = {raise(Opaque, "anm_deploy_inv_chainsawbase_opencap", "vid_deploy_inv_chainsawbase_chain_use"),
                      lower(Opaque, "anm_deploy_inv_chainsawbase_startcap", "anm_deploy_inv_chainsawbase_startchain")}},
         },
         .pick_ups = {{"get_chainsaw"}},
         .uses = {
             {.event = "use_chain",
              .begin = {erase("obj_deploy_inv_chainsawbase_use_chain"),
                        picture("inv_chainsawbase", "assets/levels/level3/inv_deploy/inv_chainsawbase/inv/inv_chainsaw")},
              .play = {video("vid_deploy_inv_chainsawbase_chain_use")},
              .end = {frame(28, "vid_deploy_inv_chainsawbase_chain_use")},
              .without = {.sound = "aud_use_chain_hh",
                          .play = {now(raise(Opaque, "anm_deploy_inv_chainsawbase_hhchain")), clip("anm_deploy_inv_chainsawbase_hhchain", "hhchain"),
                                   now(lower(Opaque, "anm_deploy_inv_chainsawbase_hhchain")), now(frame(0, "anm_deploy_inv_chainsawbase_hhchain"))}}},
             {.event = "use_gasoil", .needs = done("clk_chainsaw_cap"),
              .begin = {erase("obj_deploy_inv_chainsawbase_use_gasoil")},
              .play = {video("vid_deploy_inv_chainsawbase_use_dieseloil"), now(replace(Opaque, "anm_deploy_inv_chainsawbase_opencap", "anm_deploy_inv_chainsawbase_closedcap")), clip("anm_deploy_inv_chainsawbase_closedcap", "closedcap")},
              .end = {erase("vid_deploy_inv_chainsawbase_use_dieseloil", "anm_deploy_inv_chainsawbase_closedcap"),
                      raise(Opaque, "anm_deploy_inv_chainsawbase_opencap"), frame(0, "anm_deploy_inv_chainsawbase_opencap")},
              .without = {.sound = "aud_use_gasoil_hh",
                          .play = {now(raise(Opaque, "anm_deploy_inv_chainsawbase_hhcap")), clip("anm_deploy_inv_chainsawbase_hhcap", "hhcap"),
                                   now(lower(Opaque, "anm_deploy_inv_chainsawbase_hhcap")), now(frame(0, "anm_deploy_inv_chainsawbase_hhcap"))},
                          .lacks = {{"clk_chainsaw_cap", "bbt_deploy_inv_chainsawbase_cap"}}}},
         },
         .together = {
             {.events = {"use_chain", "use_gasoil"},
              .end = {raise(Shown, "obj_deploy_inv_chainsawbase_clk_chainsaw"), raise(Opaque, "vid_deploy_inv_chainsawbase_chainsaw_start"),
                      erase("obj_deploy_inv_chainsawbase_chainsaw_all", "obj_deploy_inv_chainsawbase_clk_chainsaw_hh")}},
         },
         .feedback = {
             {.places = {"obj_deploy_inv_chainsawbase_use_gasoil"}, .caption = "bbt_deploy_inv_chainsawbase_empty_can", .quiet = true, .item = "inv_gasoilcan"},
             {.places = {"obj_deploy_inv_chainsawbase_use_gasoil"}, .caption = "bbt_deploy_inv_chainsawbase_funnel", .quiet = true, .item = "inv_funnel_lvl3"},
         },
         .last_of = {.events = {"get_chainsaw"}}},
    },
};

// Gives two things, in either order. Its wheel comes loose at the third wrench.
constexpr Room ship = {
    .name = "deploy_inv_ship",
    .plus_lit = true,
    .zones = {
        {.name = "deploy_inv_ship", .gate = "inv_ship",
         .clicks = {
             {.event = "clk_toyhelm_1", .place = "spr_deploy_inv_ship_clk_toyhelm_1",
              .begin = {erase("spr_deploy_inv_ship_clk_toyhelm_1")},
              .play = {clip("anm_deploy_inv_ship_1click", "1click")},
              .end = {raise(Shown, "spr_deploy_inv_ship_clk_toyhelm_2"), raise(Opaque, "anm_deploy_inv_ship_2click"),
                      erase("anm_deploy_inv_ship_1click")}},
             {.event = "clk_toyhelm_2", .place = "spr_deploy_inv_ship_clk_toyhelm_2",
              .begin = {erase("spr_deploy_inv_ship_clk_toyhelm_2")},
              .play = {clip("anm_deploy_inv_ship_2click", "2click")},
              .end = {raise(Shown, "spr_deploy_inv_ship_clk_toyhelm_3"), raise(Opaque, "spr_deploy_inv_ship_toyhelm"),
                      erase("anm_deploy_inv_ship_2click")}},
             {.event = "clk_toyhelm_3", .place = "spr_deploy_inv_ship_clk_toyhelm_3",
              .begin = {erase("spr_deploy_inv_ship_clk_toyhelm_3")},
              .play = {clip("anm_deploy_inv_ship_3click", "3click")},
              .end = {raise(Input, "spr_deploy_inv_ship_toyhelm"), raise(Active, "gfx_deploy_inv_ship_toyhelm"), frame(last, "anm_deploy_inv_ship_3click")}},
         },
         .pick_ups = {
             {.event = "get_gear1", .changes = {picture("inv_ship", "assets/levels/level3/inv_deploy/inv_ship/inv/inv_ship_2")}},
             {.event = "get_toyhelm", .changes = {picture("inv_ship", "assets/levels/level3/inv_deploy/inv_ship/inv/inv_ship_3")}},
         },
         .last_of = {.events = {"get_gear1", "get_toyhelm"}}},
    },
};

// Swing the drum out, take the blanks from their box, load, close.
constexpr Room gun = {
    .name = "deploy_inv_gun",
    .plus_lit = true,
    .zones = {
        {.name = "deploy_inv_gun", .gate = "inv_gun",
         .clicks = {
             {.event = "clk_gun_1",
              .begin = {erase("obj_deploy_inv_gun_clk_gun_1"),
                        picture("inv_gun", "assets/levels/level3/inv_deploy/inv_gun/inv/inv_gunwithblanks_open")},
              .play = {clip("anm_deploy_inv_gun_open", "open")},
              .end = {raise(Input, "obj_deploy_inv_gun_clk_gun_2"), raise(Opaque, "anm_deploy_inv_gun_get"), erase("anm_deploy_inv_gun_open")}},
             {.event = "clk_gun_2",
              .begin = {erase("obj_deploy_inv_gun_clk_gun_2")},
              .play = {clip("anm_deploy_inv_gun_get", "get")},
              .end = {raise(Input, "obj_deploy_inv_gun_clk_gun_3"), raise(Opaque, "anm_deploy_inv_gun_put"), erase("anm_deploy_inv_gun_get")}},
             {.event = "clk_gun_3",
              .begin = {erase("obj_deploy_inv_gun_clk_gun_3")},
              .play = {clip("anm_deploy_inv_gun_put", "put")},
              .end = {raise(Input, "obj_deploy_inv_gun_clk_gun_4"), raise(Opaque, "anm_deploy_inv_gun_closed"),
                      erase("anm_deploy_inv_gun_put", "spr_deploy_inv_gun_lever", "spr_deploy_inv_gun_over1")}},
             {.event = "clk_gun_4",
              .begin = {erase("obj_deploy_inv_gun_clk_gun_4")},
              .play = {clip("anm_deploy_inv_gun_closed", "closed")},
              .end = {raise(Input | Opaque, "spr_deploy_inv_gun_gunwithblanks"), raise(Active, "gfx_deploy_inv_gun_gunwithblanks"),
                      frame(last, "anm_deploy_inv_gun_closed")},
              .then = {caption("bbt_deploy_inv_gun_loaded")}},
         },
         .pick_ups = {{"get_gunwithblanks"}},
         .last_of = {.events = {"get_gunwithblanks"}}},
    },
};

// The lever part must go on before the extinguisher can be taken: its sprite gets Input, Opaque
// and its glow only in the end steps, after the lvr clip. The use spot is erased in the begin
// steps, so the clip cannot be asked for again while it plays, and the inventory picture changes
// at that same moment. The hh clip belongs to the spot while the part is lacking; its layer is
// erased at the end, as the finished thing has no more use for it. The last_of row names the one
// event after which nothing is left to take here.
constexpr Room oldfireextinguisher = {
    .name = "deploy_inv_oldfireextinguisher",
    .zones = {
        {.name = "deploy_inv_oldfireextinguisher", .gate = "inv_oldfireextinguisher",
         .pick_ups = {{"get_fireextinguisher"}},
         .uses = {
             {.event = "use_fireextinguisherpart",
              .begin = {erase("obj_deploy_inv_oldfireextinguisher_use_fireextinguisherpart"),
                        picture("inv_oldfireextinguisher", "assets/levels/level3/inv_deploy/inv_oldfireextinguisher/inv/inv_fireextinguisher")},
              .play = {clip("anm_deploy_inv_oldfireextinguisher_lvr", "lvr")},
              .end = {frame(last, "anm_deploy_inv_oldfireextinguisher_lvr"), raise(Input | Opaque, "spr_deploy_inv_oldfireextinguisher_fireextinguisher"),
                      raise(Active, "gfx_deploy_inv_oldfireextinguisher_fireextinguisher"), erase("anm_deploy_inv_oldfireextinguisher_hh")},
              .then = {caption("bbt_deploy_inv_oldfireextinguisher_whole")},
              .without = {.play = {clip("anm_deploy_inv_oldfireextinguisher_hh", "hh")}}},
         },
         .last_of = {.events = {"get_fireextinguisher"}}},
    },
};

// clang-format on
}  // namespace game::story
