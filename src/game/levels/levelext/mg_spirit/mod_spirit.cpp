// The battle with the spirit.
#include "game/levels/common/story/draft.hpp"
#include "game/levels/levelext/rooms.hpp"

namespace game {

// clang-format off
constexpr story::Venue story::spirit = {
    .name = "mg_spirit",
    .room = "rm_depths",
    .finale = {.event = "see_outro_lvl4",
               .play = {score(), voice("aud_see_outro_4_voc"), sound("aud_see_outro_4"), film("vid_spirit_outro_lvl4")},
               .then = {go("rm_credits")}},
    .make = make_draft_venue,
};
// clang-format on

}  // namespace game
