// Alice's corner of the hideout: a list of words.
#include "game/levels/common/search/search.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Scene rows = {
    .theme = true,
    .finds = {
        {.task = "bow", .objects = {"spr_alicestuff_bow", "spr_alicestuff_bow_1", "spr_alicestuff_bow_2"}},
        {"button"}, {"clock"}, {"darts"}, {"dreamcatcher"}, {"fan"}, {"flowers"}, {"inkwell"}, {"knob"},
        {.task = "origami", .objects = {"spr_alicestuff_origami", "spr_alicestuff_origami_1", "spr_alicestuff_origami_2"}},
        {"saw"}, {"shell"},
    },
    .preparations = {
        {.task = "dreamcatcher", .piece = "spr_alicestuff_dreamcatcher_1", .place = "obj_alicestuff_use_dreamcatcher_1",
         .remark = "bbt_alicestuff_use_dreamcatcher_1", .sound = "levelext/sfx/aud_mmg_glow4",
         .begin = {lower(Opaque, "spr_alicestuff_dreamcatcher_0"), raise(Opaque, "anm_alicestuff_dreamcatcher")},
         .clip = {"anm_alicestuff_dreamcatcher", "dreamcatcher"},
         .end = {erase("spr_alicestuff_dreamcatcher_0", "anm_alicestuff_dreamcatcher")}},
        {.task = "inkwell", .piece = "spr_alicestuff_inkwell_1", .place = "obj_alicestuff_use_inkwell_1",
         .remark = "bbt_alicestuff_use_inkwell_1", .sound = "levelext/sfx/aud_mmg_glow4",
         .clip = {"anm_alicestuff_inkwell", "inkwell"}, .end = {erase("anm_alicestuff_inkwell")}},
    },
};

// The table is a template argument, so it has to be known at compile time. Its parts are tied by
// task name: dreamcatcher and inkwell stand both among the finds and among the preparations, and a
// new name has to be spelled alike in both. The dreamcatcher swaps its still picture for the
// animation before the clip and so erases both at the end; the inkwell has no such swap and erases
// only its animation. Bow and origami are one task each with three objects.
constexpr Venue alicestuff = {
    .name = "ho_alicestuff",
    .room = "rm_hideout",
    .gives = "inv_hacksaw",
    .end = {erase("spr_hideout_ho_alicestuff_alicestuff_1")},
    .make = scene_of_kind<Search, rows>,
};
// clang-format on

}  // namespace game::story
