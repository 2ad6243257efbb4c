// What one does with the things that open in the second half of the third chapter.
#include "game/levels/level3/rooms.hpp"

namespace game::story {
// clang-format off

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
                      frame(last, "anm_deploy_inv_gun_closed")}},
         },
         .pick_ups = {{"get_gunwithblanks"}},
         .last_of = {.events = {"get_gunwithblanks"}}},
    },
};

// One use and one pick-up, in that order. The begin steps take away the use spot and change the
// inventory picture; the lvr clip then moves the lever, and the end steps hold its last frame and
// raise the whole extinguisher with Input, Opaque and its glow. Raising it earlier would let the
// player take it while the lever still moves. The hh layer, which plays in the without row, is
// erased together with this, so it does not lie over the finished picture. The event
// get_fireextinguisher is alone in last_of, so taking the extinguisher is all that this view waits
// for.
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
              .without = {.play = {clip("anm_deploy_inv_oldfireextinguisher_hh", "hh")}}},
         },
         .last_of = {.events = {"get_fireextinguisher"}}},
    },
};

// clang-format on
}  // namespace game::story
