/*
 * Decides from one table whether the game mode in a player's record grants a certain help.
 */
#include "game/shared/help.hpp"

#include "game/shared/record.hpp"

namespace game {

namespace {
struct Rule {
    Help help;
    // Compared with `<=`, so the fixed modes must stay numbered from the easiest to the hardest.
    GameMode up_to;                // the hardest of the three fixed modes that has it
    bool GameModeCustom::*custom;  // its switch in the fourth
};
constexpr Rule rules[] = {
    {Help::Hint, Advanced, &GameModeCustom::hint},
    {Help::Skip, Advanced, &GameModeCustom::skip},
    {Help::Tasks, Advanced, &GameModeCustom::tasks},
    {Help::Cursor, Advanced, &GameModeCustom::cursor},
    {Help::PlusMarks, Advanced, &GameModeCustom::plus_inv},
    {Help::Captions, Advanced, &GameModeCustom::text},
    {Help::Tutorial, Casual, &GameModeCustom::tutorial},
    {Help::AreaSparkles, Hardcore, &GameModeCustom::sparkle_area},
    {Help::SceneSparkles, Hardcore, &GameModeCustom::sparkle_ho},
};
}  // namespace

// Custom is told apart first, since its number has no place in that order. Hint goes up to
// Advanced, so Hardcore refuses it, while Custom asks its own `hint` switch. A help without a row
// is refused.
bool allows(const ProfileRecord& record, Help help) {
    for (const Rule& rule : rules)
        if (rule.help == help)
            return record.gamemode == Custom ? record.gamemode_custom.*rule.custom : record.gamemode <= rule.up_to;
    return false;
}

}  // namespace game
