// The whole story by presses and drops on the screen, in simulated time.
#include "engine/assets.hpp"
#include "tests/support/player.hpp"

#include "game/interface/int_inventory.hpp"
#include "tests/support/every_chapter.hpp"
#include "tools/story_search.hpp"

#include <gmock/gmock.h>

#include <algorithm>
#include <random>

using game::story::Chapter;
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
        Player again(copy, player.app.level->name);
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

std::vector<std::string> walkthrough(const Chapter& chapter) {
    std::vector<std::string> events;
    for (const game::story::Walk& walk : chapter.walkthrough()) events.emplace_back(walk.event.text);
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

struct Playthrough : testing::TestWithParam<const Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, Playthrough, every_chapter());

TEST_P(Playthrough, DoesAllThatCanBeDoneAndFindsTheSameWorldAfterEveryLoad) {
    const Chapter& chapter = *GetParam();
    Player player({}, chapter.name.text);
    play_all(player, walkthrough(chapter), [&](const std::string& event) { expect_same_after_reload(player, event); });
    EXPECT_THAT(missed(player, tools::StorySearch(chapter).reach()), IsEmpty());
}

struct Shuffled : testing::TestWithParam<std::tuple<const Chapter*, unsigned>> {};
INSTANTIATE_TEST_SUITE_P(Of, Shuffled, testing::Combine(every_chapter(), testing::Range(1u, 5u)));

// The rooms that are not built yet bring their items; then every row is played, in any order, to the same end.
TEST_P(Shuffled, EveryEventCanBePlayedInAnyOrderToTheSameEnd) {
    const auto [chapter, seed] = GetParam();
    const tools::StorySearch search(*chapter, true);
    const auto end_of = [&, chapter = chapter](const std::vector<std::string>& order) {
        Player player({}, chapter->name.text);
        play_all(player, order);
        for (const std::string& item : search.foreign_items())
            player.app.level->interface.get<game::Inventory>().InventoryItemAdd(item);
        play_all(player, order);
        EXPECT_THAT(missed(player, search.all_events()), IsEmpty());
        EXPECT_THAT(player.guessed, IsEmpty()) << "nobody would find these";
        return player.world();
    };
    std::vector<std::string> order = walkthrough(*chapter);
    const auto in_order = end_of(order);
    std::shuffle(order.begin(), order.end(), std::mt19937(seed));
    EXPECT_EQ(differences(in_order, end_of(order)), "");
}
