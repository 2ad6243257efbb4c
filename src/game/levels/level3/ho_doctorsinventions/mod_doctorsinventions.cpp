// The doctor's inventions in his workshop: pairs.
#include "game/levels/common/search/pairs.hpp"
#include "game/levels/level3/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Pairs rows = {
    .scene = {.theme = true},
    .pairs = {
        {"battery",         {.closed = {402, 183}, .open = {301, 121}}, {.closed = {745, 163}, .open = {817, 193}}},
        {"business_card",   {.closed = {731, 288}, .open = {734, 239}}, {.closed = {548, 485}, .open = {451, 599}}},
        {"medical_plaster", {.closed = {460, 92}, .open = {557, 56}}, {.closed = {160, 189}, .open = {89, 194}}},
        {"pencil",          {.closed = {989, 298}, .open = {1117, 281}}, {.closed = {869, 111}, .open = {891, 68}}},
        {"pills",           {.closed = {605, 151}, .open = {624, 206}}, {.closed = {364, 369}, .open = {330, 417}}},
        {"skull",           {.closed = {777, 427}, .open = {826, 548}}, {.closed = {160, 404}, .open = {16, 455}}},
    },
    .last = "goldenkey",
};

// Joins the table above to the search that plays it. rows is a template argument, so it has to be
// a constant known at compile time. Each pair gives two objects, both with a closed and an open
// position: the first battery has 402, 183 closed and 301, 121 open. The key named as .last is
// also what the venue gives, as inv_goldenkey, so the two have to change together.
constexpr Venue doctorsinventions = {
    .name = "ho_doctorsinventions",
    .room = "rm_workshoproom",
    .gives = "inv_goldenkey",
    .make = scene_of_kind<PairSearch, rows>,
};
// clang-format on

}  // namespace game::story
