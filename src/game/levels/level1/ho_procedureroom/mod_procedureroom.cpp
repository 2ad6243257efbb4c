// The procedure room: pairs.
#include "game/levels/common/search/pairs.hpp"
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Pairs rows = {
    .scene = {
        .tutorial = "tutorial_page_16",
        .ambience = "level1/env/aud_procedureroom_env", .alone = true, .ambience_outside = "level1/env/aud_hall_env",
        .notes = {{"spr_procedureroom_paper"}},
    },
    .pairs = {
        {"colb",        {.appear = {"spr_procedureroom_colb_box_open"}, .disappear = {"spr_procedureroom_colb_1_cover"}},
                        {.closed = {715, 244}, .open = {768, 232}}},
        {"heart",       {.closed = {620, 510}, .open = {556, 506}}, {.closed = {464, 367}, .open = {413, 367}}},
        {"package",     {.closed = {408, 517}, .open = {345, 528}}, {.closed = {857, 320}, .open = {794, 327}}},
        {"skull",       {.appear = {"spr_procedureroom_skull_1_cover_open"}, .disappear = {"spr_procedureroom_skull_1_cover"}},
                        {.closed = {388, 227}, .open = {445, 234}}},
        {"stethoscope", {.closed = {931, 584}, .open = {1014, 586}}, {.closed = {114, 120}, .open = {117, -7}}},
        {"syringe",     {.closed = {442, 92}, .open = {375, 76}}, {.closed = {153, 479}, .open = {-2, 499}}},
    },
    .last = "sedative",
    .frights = {
        {.after_pairs = 2, .clip = {"anm_procedureroom_scary", "scary"}, .sound = "level1/sfx/aud_ho_procedureroom", .stays = true},
        {.after_pairs = 4, .clip = {"anm_procedureroom_scary2", "scary2"}},
    },
};

// Each of the six pairs has two halves, and a half is told in one of two ways: by objects that
// appear and disappear, as the first halves of colb and skull, or by a closed and an open
// position, as the rest. An open position may be negative, as x = -2 for the second half of
// syringe. The frights are set for 2 and 4 pairs, and only the first has a sound and stays.
constexpr Venue procedureroom = {
    .name = "ho_procedureroom",
    .room = "rm_hall",
    .gives = "inv_sedative",
    .make = scene_of_kind<PairSearch, rows>,
};
// clang-format on

}  // namespace game::story
