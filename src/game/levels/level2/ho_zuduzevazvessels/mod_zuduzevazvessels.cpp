// The doctor's cabinet of vessels: a list of words.
#include "game/levels/common/search/search.hpp"
#include "game/levels/level2/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Scene rows = {
    .ambience = "level2/env/aud_zuduzevazvessels_env",
    .finds = {
        {"funnel"}, {"imprint"}, {"lever"}, {"menzurka"}, {"scissors"}, {"tube"}, {"tweezers"}, {"glasses"},
        {.task = "watch", .objects = {"spr_zuduzevazvessels_watch_1", "spr_zuduzevazvessels_watch_2", "spr_zuduzevazvessels_watch_3"}},
        {.task = "note", .objects = {"spr_zuduzevazvessels_nonte1", "spr_zuduzevazvessels_nonte2", "spr_zuduzevazvessels_nonte3"}},
        {"pen_ink"},
        {.task = "heart", .objects = {"spr_zuduzevazvessels_heart3"}},
    },
    .preparations = {
        {.task = "pen_ink", .piece = "spr_zuduzevazvessels_pen", .place = "obj_zuduzevazvessels_use_pen",
         .shadow = "spr_zuduzevazvessels_pen_shadow", .remark = "bbt_zuduzevazvessels_use_pen", .sound = "level2/sfx/aud_use_feather",
         .clip = {"anm_zuduzevazvessels_ink_pen", "ink_pen"}, .end = {erase("anm_zuduzevazvessels_ink_pen")}},
        {.task = "heart", .piece = "spr_zuduzevazvessels_heart1", .place = "obj_zuduzevazvessels_use_heart",
         .shadow = "spr_zuduzevazvessels_heart_shadow", .remark = "bbt_zuduzevazvessels_use_heart", .sound = "level2/sfx/aud_use_heartpart",
         .clip = {"anm_zuduzevazvessels_heart_gather", "heart_gather"}, .end = {erase("anm_zuduzevazvessels_heart_gather")}},
    },
    .notes = {{"spr_zuduzevazvessels_nonte_min1", "spr_zuduzevazvessels_nonte1"},
              {"spr_zuduzevazvessels_nonte_min2", "spr_zuduzevazvessels_nonte2"},
              {"spr_zuduzevazvessels_nonte_min3", "spr_zuduzevazvessels_nonte3"}},
};

// The parts of the table are tied together by their strings, which the compiler does not compare.
// Both preparations name a task that stands among the finds, `pen_ink` and `heart`, and each
// erases its own clip at the end. The three larger sprites of `.notes` are also the three objects
// of the find `note`, so their spelling, `nonte`, has to stay the same in both places. A sprite
// renamed in one list alone would break that tie without an error at compile time.
constexpr Venue zuduzevazvessels = {
    .name = "ho_zuduzevazvessels",
    .room = "rm_adjacentward",
    .gives = "inv_doublelever",
    .make = scene_of_kind<Search, rows>,
};
// clang-format on

}  // namespace game::story
