// What one does with the things of the first chapter that open: each has a close-up of its own.
#include "game/levels/level1/rooms.hpp"

namespace game::story {
// clang-format off

constexpr Room postcard = {
    .name = "deploy_inv_postcard",
    .zones = {
        {.name = "deploy_inv_postcard", .gate = "inv_postcard",
         .clicks = {
             {.event = "clk_postcard_1",
              .begin = {erase("obj_deploy_inv_postcard_clk_postcard_1"),
                        picture("inv_postcard", "assets/levels/level1/inv_deploy/inv_postcard/inv/inv_postcard2")},
              .play = {clip("anm_deploy_inv_postcard_open_postcard", "open_postcard")},
              .end = {frame(last, "anm_deploy_inv_postcard_open_postcard"),
                      raise(Input, "anm_deploy_inv_postcard_open_postcard", "spr_deploy_inv_postcard_hotelsymbol1"),
                      raise(Active, "gfx_deploy_inv_postcard_hotelsymbol1")}},
         },
         .pick_ups = {{.event = "get_hotelsymbol1", .changes = {erase("anm_deploy_inv_postcard_light_amulet")}}},
         .last_of = {.events = {"get_hotelsymbol1"}, .closes_zone = false}},  // the greeting wants to be read
    },
};

// The order of the pages is kept by the click areas, not by conditions: the end of each step
// raises the area for the next. Using the fragment raises area 1, click 1 raises area 2, click 2
// raises area 3, and click 3 gives input to the password. A missing raise would leave the player
// stuck on that page. The item's picture runs one ahead of the clicks, since the fragment already
// sets number 2 and click 1 sets number 3. Without the fragment, the lock's clip takes the place
// of the opening one and hands it back, so the attempt can be repeated.
constexpr Room childalbum = {
    .name = "deploy_inv_childalbum",
    .zones = {
        {.name = "deploy_inv_childalbum", .gate = "inv_childalbum",
         .clicks = {
             {.event = "clk_childalbum_1",
              .begin = {erase("obj_deploy_inv_childalbum_clk_childalbum_1"),
                        picture("inv_childalbum", "assets/levels/level1/inv_deploy/inv_childalbum/inv/inv_childalbum3")},
              .play = {clip("anm_deploy_inv_childalbum_page_1", "page_1")},
              .end = {raise(Opaque, "anm_deploy_inv_childalbum_page_2"), erase("anm_deploy_inv_childalbum_page_1"),
                      raise(Shown, "obj_deploy_inv_childalbum_clk_childalbum_2")}},
             {.event = "clk_childalbum_2",
              .begin = {erase("obj_deploy_inv_childalbum_clk_childalbum_2"),
                        picture("inv_childalbum", "assets/levels/level1/inv_deploy/inv_childalbum/inv/inv_childalbum4")},
              .play = {clip("anm_deploy_inv_childalbum_page_2", "page_2")},
              .end = {raise(Opaque, "anm_deploy_inv_childalbum_page_3"), erase("anm_deploy_inv_childalbum_page_2"),
                      raise(Shown, "obj_deploy_inv_childalbum_clk_childalbum_3")}},
             {.event = "clk_childalbum_3",
              .begin = {erase("obj_deploy_inv_childalbum_clk_childalbum_3"),
                        picture("inv_childalbum", "assets/levels/level1/inv_deploy/inv_childalbum/inv/inv_childalbum5")},
              .play = {clip("anm_deploy_inv_childalbum_page_3", "page_3")},
              .end = {frame(last, "anm_deploy_inv_childalbum_page_3"),
                      raise(Input, "anm_deploy_inv_childalbum_page_3", "spr_deploy_inv_childalbum_password"),
                      raise(Active, "gfx_deploy_inv_childalbum_password")},
              .then = {caption("bbt_deploy_inv_childalbum_scrap")}},
         },
         .pick_ups = {{.event = "get_password", .then = {tutorial("tutorial_page_12")}}},
         .uses = {
             {.event = "use_patternedlockfragment",
              .begin = {erase("obj_deploy_inv_childalbum_use_patternedlockfragment"),
                        picture("inv_childalbum", "assets/levels/level1/inv_deploy/inv_childalbum/inv/inv_childalbum2")},
              .play = {clip("anm_deploy_inv_childalbum_use_amulet", "use_amulet")},
              .end = {raise(Opaque, "anm_deploy_inv_childalbum_page_1"), raise(Shown, "obj_deploy_inv_childalbum_clk_childalbum_1"),
                      erase("anm_deploy_inv_childalbum_use_amulet", "anm_deploy_inv_childalbum_lock_hh")},
              .without = {.sound = "aud_xx_use_lock_hh",
                          .play = {now(replace(Opaque, "anm_deploy_inv_childalbum_use_amulet", "anm_deploy_inv_childalbum_lock_hh")),
                                   clip("anm_deploy_inv_childalbum_lock_hh", "lock_hh"),
                                   now(replace(Opaque, "anm_deploy_inv_childalbum_lock_hh", "anm_deploy_inv_childalbum_use_amulet"))}}},
         },
         .last_of = {.events = {"get_password"}}},
    },
    .opening = {caption("bbt_deploy_inv_childalbum_scrap").when(done("clk_childalbum_3"))},
};

// Three parts fit in any order; then the thing is worked in three steps, in theirs. Its picture in the bar follows
// at the end of each.
constexpr Name wrong_step = "bbt_deploy_inv_jackbase_clk_wrong", whole_jack = "bbt_deploy_inv_jackbase_whole";
// No part has a condition of its own; together waits for all three and then gives input to the
// three click areas at once. With the half and the knob in but no spring, none of them gets it. As
// all three areas wake together, needs has to keep their order: clicking 2 before 1 only brings
// the wrong_step caption. The flights of the parts stay on their last frames until a step replaces
// them, the first two after click 1 and the third after click 2. Click 3 ends by giving the
// finished jack its input, which get_jack relies on.
constexpr Room jackbase = {
    .name = "deploy_inv_jackbase",
    .zones = {
        {.name = "deploy_inv_jackbase", .gate = "inv_jackbase",
         .clicks = {
             {.event = "clk_jackbase_1",
              .begin = {picture("inv_jackbase", "assets/levels/level1/inv_deploy/inv_jackbase/inv/inv_jackbase2").when(done("clk_jackbase_1"))},
              .play = {now(lower(Opaque, "anm_deploy_inv_jackbase_light_base", "anm_deploy_inv_jackbase_flight_1")),
                       now(raise(Opaque, "anm_deploy_inv_jackbase_part_1")), clip("anm_deploy_inv_jackbase_part_1", "part_1")},
              .end = {erase("obj_deploy_inv_jackbase_clk_jackbase_1", "anm_deploy_inv_jackbase_flight_1", "anm_deploy_inv_jackbase_light_base",
                            "anm_deploy_inv_jackbase_flight_2"),
                      raise(Opaque, "anm_deploy_inv_jackbase_light_1", "anm_deploy_inv_jackbase_part_1", "anm_deploy_inv_jackbase_part_2"),
                      frame(last, "anm_deploy_inv_jackbase_part_1")}},
             {.event = "clk_jackbase_2", .needs = done("clk_jackbase_1"), .too_early = wrong_step,
              .begin = {picture("inv_jackbase", "assets/levels/level1/inv_deploy/inv_jackbase/inv/inv_jackbase3").when(done("clk_jackbase_2"))},
              .play = {now(replace(Opaque, "anm_deploy_inv_jackbase_light_1", "anm_deploy_inv_jackbase_part_2")),
                       clip("anm_deploy_inv_jackbase_part_2", "part_2")},
              .end = {erase("obj_deploy_inv_jackbase_clk_jackbase_2", "anm_deploy_inv_jackbase_light_1", "anm_deploy_inv_jackbase_flight_3"),
                      raise(Opaque, "anm_deploy_inv_jackbase_light_2", "anm_deploy_inv_jackbase_part_3"),
                      frame(last, "anm_deploy_inv_jackbase_part_2")}},
             {.event = "clk_jackbase_3", .needs = done("clk_jackbase_2"), .too_early = wrong_step,
              .begin = {picture("inv_jackbase", "assets/levels/level1/inv_deploy/inv_jackbase/inv/inv_jack").when(done("clk_jackbase_3"))},
              .play = {now(replace(Opaque, "anm_deploy_inv_jackbase_light_2", "anm_deploy_inv_jackbase_part_3")),
                       clip("anm_deploy_inv_jackbase_part_3", "part_3")},
              .end = {erase("obj_deploy_inv_jackbase_clk_jackbase_3", "anm_deploy_inv_jackbase_light_2"), frame(last, "anm_deploy_inv_jackbase_part_3"),
                      raise(Visible | Input, "spr_deploy_inv_jackbase_jack"), raise(Active, "gfx_deploy_inv_jackbase_jack")},
              .then = {caption(whole_jack)}},
         },
         .pick_ups = {{"get_jack"}},
         .uses = {
             {.event = "use_jackhalf", .begin = {erase("obj_deploy_inv_jackbase_use_jackhalf")},
              .play = {clip("anm_deploy_inv_jackbase_flight_1", "flight_1")}, .end = {frame(last, "anm_deploy_inv_jackbase_flight_1")},
              .without = {.caption = "bbt_deploy_inv_jackbase_use_jackhalf", .quiet = true}},
             {.event = "use_jackspring", .begin = {erase("obj_deploy_inv_jackbase_use_jackspring")},
              .play = {clip("anm_deploy_inv_jackbase_flight_2", "flight_2")}, .end = {frame(last, "anm_deploy_inv_jackbase_flight_2")},
              .without = {.caption = "bbt_deploy_inv_jackbase_use_jackspring", .quiet = true}},
             {.event = "use_jackknob", .begin = {erase("obj_deploy_inv_jackbase_use_jackknob")},
              .play = {clip("anm_deploy_inv_jackbase_flight_3", "flight_3")}, .end = {frame(last, "anm_deploy_inv_jackbase_flight_3")},
              .without = {.caption = "bbt_deploy_inv_jackbase_use_jackknob", .quiet = true}},
         },
         .together = {
             {.events = {"use_jackhalf", "use_jackspring", "use_jackknob"},
              .end = {raise(Input, "obj_deploy_inv_jackbase_clk_jackbase_1", "obj_deploy_inv_jackbase_clk_jackbase_2",
                            "obj_deploy_inv_jackbase_clk_jackbase_3")}},
         },
         .last_of = {.events = {"get_jack"}}},
    },
    .opening = {caption(whole_jack).when(done("clk_jackbase_3"))},
};

// Named once because two places show it: the antenna's use, as soon as its clip is over, and the
// opening, whenever use_antenna is already done. The second matters to a player who leaves without
// taking the rod and comes back later, who would otherwise not be told again that it is whole.
constexpr Name whole_rod = "bbt_deploy_inv_lightningrodbase_whole";
// One use and one pick-up, with no clicks between them. The area for the antenna is erased before
// the clip starts, so the antenna has nowhere to go a second time while it plays. The rod gets its
// input only in end, after the clip, so it cannot be taken half built; the clip then rests on its
// last frame as the picture of the joined rod. Trying without the antenna plays no clip, unlike
// the lock of the album, and only brings a caption. The names used in end must match the scene's
// objects for get_lightningrod, or the finished rod could not be picked up.
constexpr Room lightningrodbase = {
    .name = "deploy_inv_lightningrodbase",
    .zones = {
        {.name = "deploy_inv_lightningrodbase", .gate = "inv_lightningrodbase",
         .pick_ups = {{"get_lightningrod"}},
         .uses = {
             {.event = "use_antenna",
              .begin = {erase("obj_deploy_inv_lightningrodbase_use_antenna")},
              .play = {clip("anm_deploy_inv_lightningrodbase_use", "doanims")},
              .end = {frame(last, "anm_deploy_inv_lightningrodbase_use"), raise(Input, "spr_deploy_inv_lightningrodbase_lightningrod"),
                      raise(Active, "gfx_deploy_inv_lightningrodbase_lightningrod")},
              .then = {caption(whole_rod)},
              .without = {.caption = "bbt_deploy_inv_lightningrodbase_use_antenna", .quiet = true}},
         },
         .last_of = {.events = {"get_lightningrod"}}},
    },
    .opening = {caption(whole_rod).when(done("use_antenna"))},
};

// A single click does it all. The clip shows the blade coming off while the light is lowered, then
// end puts the real blade sprite in the place of the clip and erases both clip and light. After
// that, take sets off get_sharpblade by itself, so no second click is asked for, whereas the jack
// and the lightning rod wait for the player's hand. The event still needs its row in pick_ups,
// since that is the pick-up take refers to, and last_of names it again as the one that finishes
// the zone. Rename it in one place and the other two must follow.
constexpr Room fan = {
    .name = "deploy_inv_fan",
    .zones = {
        {.name = "deploy_inv_fan", .gate = "inv_fan",
         .clicks = {
             {.event = "clk_sharpblade",
              .begin = {erase("obj_deploy_inv_fan_clk_sharpblade")},
              .play = {now(lower(Opaque, "anm_deploy_inv_fan_light")), clip("anm_deploy_inv_fan_sharpblade", "sharpblade")},
              .end = {raise(Input | Opaque, "spr_deploy_inv_fan_sharpblade"), raise(Active, "gfx_deploy_inv_fan_sharpblade"),
                      erase("anm_deploy_inv_fan_light", "anm_deploy_inv_fan_sharpblade")},
              .then = {take("get_sharpblade")}},
         },
         .pick_ups = {{"get_sharpblade"}},
         .last_of = {.events = {"get_sharpblade"}}},
    },
};

// clang-format on
}  // namespace game::story
