// The two things that are put together in the ward: a cane, and the chainsaw that clears the passage.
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
                      raise(Active, "gfx_deploy_inv_canehandle_cane_lvl3")}},
         },
         .last_of = {.events = {"get_cane_lvl3"}}},
    },
};

// Chain and fuel go in in any order; only with both does the cord start it.
constexpr Condition cap_untouched = not_done("clk_chainsaw_cap"), filled = done("use_gasoil"), chained = done("use_chain");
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
                      erase("vid_deploy_inv_chainsawbase_chainsaw_start")}},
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
                                   now(lower(Opaque, "anm_deploy_inv_chainsawbase_hhcap")), now(frame(0, "anm_deploy_inv_chainsawbase_hhcap"))}}},
         },
         .together = {
             {.events = {"use_chain", "use_gasoil"},
              .end = {raise(Shown, "obj_deploy_inv_chainsawbase_clk_chainsaw"), raise(Opaque, "vid_deploy_inv_chainsawbase_chainsaw_start"),
                      erase("obj_deploy_inv_chainsawbase_chainsaw_all", "obj_deploy_inv_chainsawbase_clk_chainsaw_hh")}},
         },
         .last_of = {.events = {"get_chainsaw"}}},
    },
};

// clang-format on
}  // namespace game::story
