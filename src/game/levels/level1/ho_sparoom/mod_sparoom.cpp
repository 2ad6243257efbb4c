// The spa room next door: a list of words.
#include "game/levels/common/search/search.hpp"
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Scene rows = {
    .tutorial = "tutorial_page_15",
    .ambience = "level1/env/aud_sparoom_env",
    .finds = {
        {"brush"}, {"bung"}, {"candle"}, {"crest"}, {"hat"}, {"key"}, {"ladle"}, {"rose"},
        {.task = "rubber_duck", .objects = {"spr_sparoom_rubber_duck", "spr_sparoom_rubber_duck1", "spr_sparoom_rubber_duck2"}},
        {.task = "slippers", .objects = {"spr_sparoom_slippers1", "spr_sparoom_slippers2", "spr_sparoom_slippers3"}},
        {"soap"}, {"wisp_bast"},
    },
    .preparations = {
        {.task = "candle", .piece = "spr_sparoom_matches", .place = "obj_sparoom_use_matches",
         .from = {.object = "spr_sparoom_matches1", .sound = "level1/sfx/aud_ho_sparoom_use_match", .clip = {"anm_sparoom_use_matches", "use_matches"}},
         .begin = {raise(Opaque, "anm_sparoom_use_matches_candle")},
         .clip = {"anm_sparoom_use_matches_candle", "use_matches_candle"},
         .end = {raise(Opaque, "anm_sparoom_candle_static"), lower(Opaque, "anm_sparoom_use_matches_candle")}},
    },
    .diversions = {
        {.place = "obj_sparoom_clk_mouse", .sound = "level1/sfx/aud_ho_sparoom_clk_mouse",
         .clip = {"anm_sparoom_mouse", "mouse"}, .caption = "bbt_sparoom_mouse",
         .once = "clkMouse", .end = {erase("obj_sparoom_clk_mouse", "anm_sparoom_mouse")}},
        {.place = "obj_sparoom_clk_man", .sound = "level1/sfx/aud_ho_sparoom_clk_bugler",
         .begin = {lower(Opaque, "anm_sparoom_bugler_static"), raise(Opaque, "anm_sparoom_bugler")},
         .clip = {"anm_sparoom_bugler", "bugler"}, .caption = "bbt_sparoom_man",
         .once = "clkMan", .end = {erase("obj_sparoom_clk_man", "anm_sparoom_bugler", "anm_sparoom_bugler_static")}},
    },
    .notes = {{"spr_sparoom_newspaper1"}, {"spr_sparoom_newspaper3"}},
};

// Ten of the twelve finds are a bare name, while rubber_duck and slippers list three objects each
// under one task. The candle is also the task of a preparation with the matches: its clip is made
// opaque at the beginning, and at the end the static picture is raised as the clip is lowered, so
// that one takes the other's place. Both diversions carry a key in once and erase their own place
// and clip at the end. The bugler has a static picture besides, which is lowered before the clip
// is raised and has to be erased with it.
constexpr Venue sparoom = {
    .name = "ho_sparoom",
    .room = "rm_hotelroom",
    .gives = "inv_doorkey",
    .make = scene_of_kind<Search, rows>,
};
// clang-format on

}  // namespace game::story
