// The whole story by presses and drops on the screen, in simulated time.
#include "engine/assets.hpp"
#include "tests/support/player.hpp"

#include "game/levels/level1/mod_level1.hpp"
#include "tools/story_search.hpp"

#include <gmock/gmock.h>

#include <algorithm>
#include <random>

using testing::IsEmpty;

namespace {

std::string differences(const std::map<std::string, std::string>& a, const std::map<std::string, std::string>& b) {
    std::string text;
    for (const auto& [name, state] : a)
        if (const auto other = b.find(name); other == b.end()) text += "  " + name + " is gone, was:" + state + "\n";
        else if (other->second != state)
            text += "  " + name + "\n    played: " + state + "\n    loaded: " + other->second + "\n";
    for (const auto& [name, state] : b)
        if (!a.contains(name)) text += "  " + name + " is back:" + state + "\n";
    return text;
}

// `lent` are items that no saved event has given.
void expect_same_after_reload(Player& player, const std::string& event, const std::set<std::string>& lent = {}) {
    player.pass(2);  // what moves for beauty only comes to rest
    player.save();
    const auto copy = fresh_folder();
    std::filesystem::copy(player.profiles, copy);
    {
        Player again(copy);
        again.visit_rooms(true);
        auto played = player.world();
        auto loaded = again.world();
        for (const std::string& item : lent) played.erase("carried " + item);
        if (!lent.empty())  // some of which would fit there
            for (auto* world : {&played, &loaded})
                std::erase_if(*world, [](const auto& thing) { return thing.first.ends_with("_plus_light"); });
        const std::string found = differences(played, loaded);
        if (!found.empty()) ADD_FAILURE() << "after " << event << "\n" << found;
    }
    std::filesystem::remove_all(copy);
}

// Always does the first thing of the list that can be done, until nothing is left.
void play_all(Player& player, const std::vector<std::string>& order,
              const std::function<void(const std::string&)>& after = {}) {
    for (bool more = true; more;) {
        more = false;
        for (const std::string& event : order) {
            if (player.done(event) || !player.act(event)) continue;
            if (after) after(event);
            more = true;
        }
    }
}

std::vector<std::string> walkthrough() {
    std::vector<std::string> events;
    for (const game::story::Walk& walk : game::level1::walkthrough()) events.emplace_back(walk.event.text);
    for (int i = 1; i <= 20; ++i) events.push_back("get_collect2_item_" + std::to_string(i));
    return events;
}

std::vector<std::string> missed(const Player& player, const std::set<std::string>& wanted) {
    std::vector<std::string> events;
    for (const std::string& event : wanted)
        if (!player.done(event)) events.push_back(event);
    return events;
}

}  // namespace

TEST(Playthrough, DoesAllThatCanBeDoneAndFindsTheSameWorldAfterEveryLoad) {
    Player player;
    play_all(player, walkthrough(), [&](const std::string& event) { expect_same_after_reload(player, event); });
    EXPECT_THAT(missed(player, tools::StorySearch(engine::assets()).reach()), IsEmpty());
}

// The rooms that are not built yet bring their items; then every row is played, in any order, to the same end.
TEST(Playthrough, EveryEventCanBePlayedInAnyOrder) {
    const tools::StorySearch search(engine::assets(), true);
    std::map<std::string, std::string> first;
    for (unsigned seed = 0; seed < 8; ++seed) {
        Player player;
        std::vector<std::string> order = walkthrough();
        if (seed) std::shuffle(order.begin(), order.end(), std::mt19937(seed));
        play_all(player, order);
        for (const std::string& item : search.foreign_items())
            player.app.level->interface.inventory.InventoryItemAdd(item);
        play_all(player, order, [&](const std::string& event) {
            if (!seed) expect_same_after_reload(player, event, search.foreign_items());
        });
        EXPECT_THAT(missed(player, search.all_events()), IsEmpty()) << "order " << seed;
        EXPECT_THAT(player.guessed, IsEmpty()) << "nobody would find these, in order " << seed;
        if (!seed) first = player.world();
        const std::string found = differences(first, player.world());
        if (!found.empty()) ADD_FAILURE() << "order " << seed << "\n" << found;
    }
}
