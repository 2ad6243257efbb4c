// The whole story by presses and drops on the screen, in simulated time.
#include "player.hpp"

#include "game/levels/level1/mod_level1.hpp"
#include "tools/story_search.hpp"

#include <gmock/gmock.h>

using testing::IsEmpty;

namespace {

// The fewest presses that bring the wardrobe's signs in order.
void solve_symbols(Player& player) {
    // The order holds from the board's starting position alone, and each press must settle before
    // the next, as it changes where the tiles are.
    for (int tile : {2, 7, 3, 5, 4, 6, 1, 3, 5, 4, 6, 5, 4, 8, 7}) {
        EXPECT_TRUE(player.press("spr_wardrobe_symbol_sym" + std::to_string(tile))) << tile;
        player.settle();
    }
}

// Here a is the world as played and b the world as loaded. The first pass finds what is gone or
// differs, the second what exists only in b; an empty text means they are the same.
std::string differences(const std::map<std::string, std::string>& a, const std::map<std::string, std::string>& b) {
    std::string text;
    for (const auto& [name, state] : a)
        if (const auto other = b.find(name); other == b.end()) text += "  " + name + " is gone, was:" + state + "\n";
        else if (other->second != state) text += "  " + name + "\n    played: " + state + "\n    loaded: " + other->second + "\n";
    for (const auto& [name, state] : b)
        if (!a.contains(name)) text += "  " + name + " is back:" + state + "\n";
    return text;
}

void expect_same_after_reload(Player& player, const std::string& event) {
    player.save();
    const auto copy = std::filesystem::temp_directory_path() / "reloaded-player";
    // Remains of an earlier run would make the copy throw, as it does not overwrite files.
    std::filesystem::remove_all(copy);
    std::filesystem::copy(player.profiles, copy);
    {
        // The second game runs on the copy, so the played one is not disturbed, and the braces end
        // it before its folder is removed.
        Player again(copy);
        again.visit_all_rooms();
        const std::string found = differences(player.world(), again.world());
        if (!found.empty()) ADD_FAILURE() << "after " << event << "\n" << found;
    }
    std::filesystem::remove_all(copy);
}

// Follows the walkthrough, always doing the first thing that can be done.
void play_all(Player& player, const std::function<void(const std::string&)>& after) {
    // Passes over the walkthrough go on until one of them brings no new event. An act that leaves
    // its event undone does not count, or the loop might never end.
    for (bool more = true; more;) {
        more = false;
        for (const game::story::Walk& walk : game::level1::walkthrough()) {
            const std::string event = walk.event.text;
            if (player.done(event)) continue;
            // The signs are solved by hand once the small door has been clicked; until then
            // win_symbol is tried with act like other events.
            if (event == "win_symbol" && player.done("clk_minidoor")) solve_symbols(player);
            else if (!player.act(event)) continue;
            if (!player.done(event)) continue;
            after(event);
            more = true;
        }
    }
}

}  // namespace

TEST(Playthrough, DoesAllThatCanBeDoneAndFindsTheSameWorldAfterEveryLoad) {
    Player player;
    std::vector<std::string> order;
    play_all(player, [&](const std::string& event) {
        order.push_back(event);
        expect_same_after_reload(player, event);
    });
    std::vector<std::string> missed;
    // The search tells what the story's rules allow, and the screen must have reached all of it
    // except the collectibles.
    for (const std::string& event : tools::StorySearch(ASSETS).reach())
        if (!player.done(event) && !event.starts_with("get_collect")) missed.push_back(event);
    EXPECT_THAT(missed, IsEmpty()) << "played: " << testing::PrintToString(order);
}
