// The later chapters' mini-games in the middle of their replays.
#include "game/cheater/hand.hpp"
#include "game/levels/common/story/challenge.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/levelscr/mod_levelscr.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// Both the puzzle and the count go into the sight's name, so one puzzle can be listed several
// times: "wheelactivation" with 3 moves gives "puzzle_wheelactivation_3".
Sight played(const std::string& name, int moves, double pause = .7) {
    return {"puzzle_" + name + "_" + std::to_string(moves), [=](const Stage& stage) {
                game::replay(stage.app, "mg_" + name + "_scr");
                stage.pass(1.5);
                // Made after the replay has started, because it works on the engine of the level
                // that is then running.
                game::Hand hand(stage.level().engine);
                for (int made = 0; made < moves; stage.pass(pause)) {
                    // Looked up anew in each round, because a move may end the challenge; once it
                    // is gone, the sight stays as it is with fewer moves made.
                    const auto board = stage.level().story.challenges.find("win_" + name + "_scr");
                    if (board == stage.level().story.challenges.end()) return;
                    // A round in which the board offers no move just waits for the pause and does
                    // not count. After a move the hand is stepped in slices of .02 seconds until
                    // it has finished, so the next move starts from a settled board.
                    if (const auto move = board->second->next_move()) hand.make(*move), ++made;
                    while (hand.step()) stage.pass(.02);
                }
            }};
}

const Sights listed = {
    played("insidebooth", 6),      played("defueling", 9),        played("wheelactivation", 3),
    played("wheelactivation", 15), played("wheelactivation", 24), played("wheelactivation", 52),
    played("insidebox", 9),        played("inminingcamps", 3),    played("spirit", 6, 2),
};
}  // namespace

}  // namespace tools
