// What the doctor keeps in his closet: a list of words.
#include "game/levels/common/search/search.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Scene rows = {
    .theme = true,
    .finds = {
        {"doll"}, {"inprint"},
        {.task = "photo", .objects = {"spr_zuduzevazsbelongings_photo1", "spr_zuduzevazsbelongings_photo2", "spr_zuduzevazsbelongings_photo3"}},
        {"piggy"}, {"plane"}, {"rabbit"}, {"rattle"}, {"robot"}, {"spoon"},
        {.task = "ticket", .objects = {"spr_zuduzevazsbelongings_ticket1", "spr_zuduzevazsbelongings_ticket2", "spr_zuduzevazsbelongings_ticket3"}},
        {"whistle"}, {"wings"},
    },
    .preparations = {
        {.task = "doll", .piece = "spr_zuduzevazsbelongings_dollhead", .place = "obj_zuduzevazsbelongings_use_dollhead",
         .remark = "bbt_zuduzevazsbelongings_use_dollhead", .sound = "level3/sfx/aud_use_head",
         .clip = {"anm_zuduzevazsbelongings_doll", "doll"}, .end = {erase("anm_zuduzevazsbelongings_doll")}},
        {.task = "piggy", .piece = "spr_zuduzevazsbelongings_coin", .place = "obj_zuduzevazsbelongings_use_coin",
         .remark = "bbt_zuduzevazsbelongings_use_coin", .sound = "level3/sfx/aud_use_coin_lvl2",
         .clip = {"anm_zuduzevazsbelongings_pig", "pig"}, .end = {erase("anm_zuduzevazsbelongings_pig")}},
    },
    .notes = {{"spr_zuduzevazsbelongings_photo1"}, {"spr_zuduzevazsbelongings_photo2"}, {"spr_zuduzevazsbelongings_photo3"},
              {"spr_zuduzevazsbelongings_ticket1"}, {"spr_zuduzevazsbelongings_ticket2"}, {"spr_zuduzevazsbelongings_ticket3"}},
};

// Two of the twelve finds need a preparation first: the doll its dollhead and the piggy its coin.
// Each preparation names its find by the same .task word, so renaming a find means renaming it
// there too. The photo and the ticket are single finds made of three objects each, and those six
// objects are listed again as notes. At the end the venue changes the room that it belongs to, by
// raising Opaque on a picture in rm_adjacentward2, and gives inv_batwings. rows is a template
// argument and so has to stay a compile-time constant.
constexpr Venue zuduzevazsbelongings = {
    .name = "ho_zuduzevazsbelongings",
    .room = "rm_adjacentward2",
    .gives = "inv_batwings",
    .end = {raise(Opaque, "spr_adjacentward2_bentwalkincloset_ho_2")},
    .make = scene_of_kind<Search, rows>,
};
// clang-format on

}  // namespace game::story
