// Things from a holiday: a strip of pictures.
#include "game/levels/common/search/strip.hpp"
#include "game/levels/level1/rooms.hpp"

namespace game::story {

// clang-format off
static constexpr search::Scene rows = {
    .tutorial = "tutorial_page_17",
    .finds = {
        {"barometer"}, {"fishbones"}, {"fishhook"}, {"fugu_fish"}, {"harpoon"}, {"jellyfish"},
        {"palm"}, {"shell"}, {"skull_crossbones"}, {"mask"}, {"improvised_lever"},
        {.task = "clipping_1_big_shark", .in = "spr_vacationscarythings_clipping_small_txt",
         .then = {erase("spr_vacationscarythings_shark_small")}},
    },
    .notes = {{"spr_vacationscarythings_clipping_small_txt", "spr_vacationscarythings_clipping_1_big_txt"},
              {"spr_vacationscarythings_clipping_2_smal_txt", "spr_vacationscarythings_clipping_2_big_txt"}},
};

// Eleven of the twelve finds are a bare name. The clipping names the small text sprite it is in,
// which is also the first name of the first note, so a new name for that sprite has to go into
// both rows. The find is improvised_lever, but the reward is spelled inv_improvisedlever.
constexpr Venue vacationscarythings = {
    .name = "ho_vacationscarythings",
    .room = "rm_strangeroom",
    .gives = "inv_improvisedlever",
    .make = scene_of_kind<StripSearch, rows>,
};
// clang-format on

}  // namespace game::story
