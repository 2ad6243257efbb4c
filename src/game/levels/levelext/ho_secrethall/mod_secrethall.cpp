// The secret hall in the depths: silhouettes. Its prize is the last piece of the rune.
#include "game/levels/common/search/silhouettes.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Silhouettes rows = {
    .scene = {
        .theme = true,
        .finds = {{"mirror"}},
        .preparations = {
            {.task = "mirror", .piece = "spr_secrethall_mirror2", .place = "obj_secrethall_use_mirror",
             .shadow = "spr_secrethall_mirror_shadow_2", .remark = "bbt_secrethall_use_mirror", .sound = "levelext/sfx/aud_use_mirror_ho",
             .clip = {"anm_secrethall_use_mirror", "use_mirror"}, .end = {erase("anm_secrethall_use_mirror")}},
        },
    },
    .boxes = {
        {.tasks = {"holder", "clock", "gramophone"}, .step = "horse1", .piece = "spr_secrethall_horse_panel_1",
         .place = "obj_secrethall_use_horse1", .part = "spr_secrethall_horse1", .sound = "levelext/sfx/aud_use_horse1_ho"},
        {.tasks = {"lamp", "bel", "mirror"}, .step = "horse2", .piece = "spr_secrethall_horse_panel_2",
         .place = "obj_secrethall_use_horse2", .part = "spr_secrethall_horse2", .sound = "levelext/sfx/aud_use_horse2_ho"},
        {.tasks = {"astrolabe", "lute", "basket"}, .step = "horse3", .piece = "spr_secrethall_horse_panel_3",
         .place = "obj_secrethall_use_horse3", .part = "spr_secrethall_horse3", .sound = "levelext/sfx/aud_use_horse3_ho"},
        {.tasks = {"dream", "sickle", "flower"}, .step = "horse4", .piece = "spr_secrethall_horse_panel_4",
         .place = "obj_secrethall_use_horse4", .part = "spr_secrethall_horse4", .sound = "levelext/sfx/aud_use_horse4_ho", .seconds = .4f},
    },
    .last = "horse_win", .last_object = "spr_secrethall_run",
    .clip = {"anm_secrethall_open_stash", "open_stash"},
};

// The four boxes take three tasks each, twelve in all, and each box adds a step of its own, from
// horse1 to horse4, with a piece and the place where it is used. The mirror's name ties three
// entries together: the find, the preparation that uses spr_secrethall_mirror2, and the second
// box, so a change of that name has to be made in all three. The fourth box alone sets its own
// seconds, .4. After the boxes comes horse_win, with its own object and clip.
constexpr Venue secrethall = {
    .name = "ho_secrethall",
    .room = "rm_depths",
    .gives = "inv_rune1",
    .make = scene_of_kind<SilhouetteSearch, rows>,
};
// clang-format on

}  // namespace game::story
