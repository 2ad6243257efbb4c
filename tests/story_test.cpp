#include "tools/story_search.hpp"

#include <gmock/gmock.h>

using testing::IsEmpty;

// Whatever the player does first, the story can be played to its end.
TEST(Story, HasNoDeadEnds) {
    tools::StorySearch search(ASSETS);
    EXPECT_THAT(search.faults("see_corridor_3"), IsEmpty());
}

// What the rows of these rooms wait for from others: with it, every event in them can happen.
TEST(Story, EveryEventCanHappenOnceTheOtherRoomsBringTheirItems) {
    tools::StorySearch search(ASSETS, true);
    const std::set<std::string> done = search.reach();
    std::vector<std::string> never;
    for (const std::string& event : search.all_events())
        if (!done.contains(event)) never.push_back(event);
    EXPECT_THAT(never, IsEmpty());
}
