// Boards in the middle of their play.
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/challenge.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// Each move is asked for after the one before has been pressed and given 1.2 seconds, so the
// answer fits the board as it stands by then. Once the challenge has no next move, the remaining
// turns of the loop pass without a press.
void make_moves(const Stage& stage, const std::string& event, int moves) {
    while (moves-- > 0)
        if (const auto move = stage.level().story.challenges.at(event)->next_move())
            stage.press(move->object), stage.pass(1.2);
}

// The lambda runs long after this function has returned, so it keeps copies of the names and the
// count.
Sight played(const std::string& name, const std::string& room, int moves) {
    return {"puzzle_" + name, [=](const Stage& stage) {
                const std::string event = "win_" + name;
                stage.play(room, event);
                stage.level().progress.SetEventStart(event);
                // The challenge knows the place that owns its board, so the caller names just the
                // room, and the zone is looked up here.
                stage.level().subroom.GotoSubRoom(stage.level().story.challenges.at(event)->owner.place);
                stage.pass(1);
                make_moves(stage, event, moves);
            }};
}

Sight played_room(const std::string& name, int moves) {
    return {"puzzle_" + name, [=](const Stage& stage) {
                stage.play("mg_" + name, "win_" + name);
                make_moves(stage, "win_" + name, moves);
            }};
}

// The book opens at page 2, and each move turns one page: page 5 takes 5 - 2 = 3 moves, and page 2
// takes none.
Sight book(int page) {
    return {"medicalhistory_page_" + std::to_string(page), [=](const Stage& stage) {
                stage.play("rm_separatesell", "clk_medicalhistory_2");
                stage.level().items.ShowDeployInv("inv_medicalhistory");
                stage.pass(1);
                make_moves(stage, "clk_medicalhistory_2", page - 2);
            }};
}

const Sights listed = {
    played("turns", "rm_corridor", 3),
    played("locktable", "rm_strangeroom", 5),
    played("ventilation", "rm_separatesell", 6),
    played_room("light", 6),
    played_room("bridgeactivation", 5),
    {"puzzle_rescuersbox_won", [](const Stage& stage) { stage.play("mg_rescuersbox", "get_sparekey"); }},
    book(2),
    book(5),
};
}  // namespace

}  // namespace tools
