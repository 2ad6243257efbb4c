// The whole story by presses and drops on the screen, in simulated time.
#include "engine/assets.hpp"
#include "tests/support/player.hpp"

#include "game/interface/int_lock.hpp"
#include "game/levels/common/story/names.hpp"
#include "game/levels/common/story/story_room.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/every_chapter.hpp"
#include "tools/story_search.hpp"

#include <gmock/gmock.h>

#include <algorithm>
#include <random>

using game::story::Chapter;
using testing::IsEmpty;

namespace {

// Empty when both worlds are the same. The first is called played and the second loaded; in the
// test of the order of events, these are the walkthrough's own order and the shuffled one.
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

void expect_same_after_reload(Player& player, const std::string& event) {
    if (player.app.level->room.GetCurrent() == "rm_credits") return;  // a story that is won can only be begun anew
    player.pass(2);                                                   // what moves for beauty only comes to rest
    player.save();
    // The game goes on after this check, so the loaded one works on a copy and cannot change its
    // save.
    const auto copy = fresh_folder();
    std::filesystem::copy(player.profiles, copy);
    {
        Player again(copy, player.app.level->name);
        EXPECT_EQ(again.app.level->room.GetCurrent(), player.app.level->room.GetCurrent()) << "after " << event;
        // An event that the loaded game has done and the running one has not. Closing the zones
        // lets the running game catch up before the two are compared.
        const auto waited = [&](const std::string& scene) { return again.done(scene) && !player.done(scene); };
        if (std::ranges::any_of(player.walkthrough(), waited)) {  // for a close-up to go, which a load leaves shut
            player.app.level->subroom.CloseSubRoomAll();
            player.settle();
        }
        again.visit_rooms(true);
        const std::string found = differences(player.world(), again.world());
        // Once the chapter's goal is done, differences no longer count.
        if (!found.empty() && !player.done(player.app.level->chapter->goal.text))
            ADD_FAILURE() << "after " << event << "\n" << found;
    }
    std::filesystem::remove_all(copy);
}

// What nobody needs to press, but can: remarks, things that move for fun, notes.
class Answers {
public:
    // Collects under each zone what answers without moving the story: remarks that need no item,
    // uses that say or play something when tried without their item, clicks that wait for nothing
    // and cause no event, and notes. Clicks with an event are left to missed().
    explicit Answers(const Chapter& chapter) {
        using namespace game::story;
        for (const Room* room : chapter.rooms)
            for (const Zone& zone : room->zones) {
                const auto add = [&](const std::string& object) { unheard_[zone.name.text].insert(object); };
                for (const Feedback& row : zone.feedback)
                    for (Name place : row.places)
                        if (!row.item) add(place.text);
                for (const Use& row : zone.uses) {
                    if (row.without.play.size() || row.without.caption) add(place_of(row, zone));
                    for (Name place : row.without.places) add(place.text);
                }
                for (const Click& row : zone.clicks)
                    if (row.waits_for.always() && !row.event) add(place_of(row, zone));
                for (const Note& row : zone.notes) add(row.small.text);
            }
    }
    void look_around(Player& player) {
        const auto here = unheard_.find(player.app.level->place_on_screen());
        // While the game keeps the player waiting nothing could be pressed, so nothing may be
        // struck off.
        if (here == unheard_.end() || game::keeps_the_player_waiting(*player.app.level)) return;
        // Nothing is pressed here: an object counts as soon as the hand finds a point on it where
        // it could be.
        std::erase_if(here->second, [hand = game::Hand(player.engine)](const std::string& object) {
            return hand.find_point(object).has_value();
        });
        // A place with nothing left is removed, so an empty unheard() means that everything was
        // within reach at some time.
        if (here->second.empty()) unheard_.erase(here);
    }
    const auto& unheard() const { return unheard_; }

private:
    std::map<std::string, std::set<std::string>> unheard_;  // by the place in which they lie
};

std::vector<std::string> missed(const Player& player, const std::set<std::string>& wanted) {
    std::vector<std::string> events;
    for (const std::string& event : wanted)
        if (!player.done(event)) events.push_back(event);
    return events;
}

}  // namespace

// Each run loads after every fourth event, and begins with another one, so that they can run side by side.
constexpr unsigned runs = 4;
// The number is the offset of the loads in the first test and the seed of the random numbers in
// the other two.
struct Playthrough : testing::TestWithParam<std::tuple<const Chapter*, unsigned>> {};
INSTANTIATE_TEST_SUITE_P(Of, Playthrough, testing::Combine(every_chapter(), testing::Range(0u, runs)));

TEST_P(Playthrough, DoesAllThatCanBeDoneAndFindsTheSameWorldAfterEveryLoad) {
    const auto [chapter, run] = GetParam();
    Player player({}, chapter->name.text);
    Answers answers(*chapter);
    // Looks around before each aim and at every fifteenth frame, since some things can be pressed
    // only for a while between two steps of the story.
    player.aims_at = [&](const std::string&) { answers.look_around(player); };
    player.after_each_frame = [&, frame = 0]() mutable {
        if (++frame % 15 == 0) answers.look_around(player);
    };
    player.play(player.walkthrough(), [&, chapter = chapter, count = run](const std::string& event) mutable {
        if (player.app.level->chapter != chapter) return false;  // its end has led on to the next
        // Run 0 loads after events 1, 5, 9 and so on, run 1 after 4 and 8, run 2 after 3 and 7,
        // run 3 after 2 and 6. Together the four runs cover every event.
        if (count++ % runs == 0) expect_same_after_reload(player, event);
        return true;
    });
    // Measured against the events that the search finds, not against the walkthrough that was just
    // played.
    EXPECT_THAT(missed(player, tools::StorySearch(*chapter).all_events()), IsEmpty());
    EXPECT_THAT(answers.unheard(), IsEmpty()) << "nobody could press these";
}

TEST_P(Playthrough, EveryEventCanBePlayedInAnyOrderToTheSameEnd) {
    const auto [chapter, seed] = GetParam();
    const std::set<std::string> all = tools::StorySearch(*chapter).all_events();
    // Each call plays a game of its own from the start and returns the world it ends in. The
    // shuffle depends on the seed alone, so a failing order can be repeated.
    const auto end_of = [&, chapter = chapter, seed = seed](bool shuffled) {
        Player player({}, chapter->name.text);
        std::vector<std::string> order = player.walkthrough();
        if (shuffled) std::shuffle(order.begin(), order.end(), std::mt19937(seed));
        player.play(order);
        EXPECT_THAT(missed(player, all), IsEmpty());
        EXPECT_THAT(player.guessed, IsEmpty()) << "nobody would find these";
        return player.world();
    };
    EXPECT_EQ(differences(end_of(false), end_of(true)), "");
}

// A save that somebody has tampered with may be beyond winning, but it must load, and every place must still open.
TEST_P(Playthrough, SurvivesASaveWithEventsDoneButNotWhatTheyNeed) {
    const auto [chapter, seed] = GetParam();
    std::mt19937 random(seed);
    // From a save with a few stray events to one with nearly everything done; each share gets a
    // fresh folder.
    for (const unsigned percent : {3u, 25u, 60u, 90u}) {
        const auto folder = fresh_folder();
        {
            // Lives only in this block, so it is gone before the next player opens the same
            // folder.
            Player forger(folder, chapter->name.text);
            for (const game::story::Walk& walk : chapter->walkthrough()) {
                game::ProgressEntry& entry = forger.app.level->progress.entry(walk.event);
                // The two flags are drawn separately, so an event may be done without ever having
                // been started. `|=` only sets them and keeps what the new game had already set.
                entry.done |= random() % 100 < percent;
                entry.start |= random() % 100 < percent;
            }
            for (const std::string& event : tools::last_steps(*chapter))  // or the game would hurry to its end
                forger.app.level->progress.entry(event).done = false;
            forger.save();
        }
        {
            Player player(folder, chapter->name.text);
            game::Level& level = *player.app.level;
            for (game::StoryRoom* room : level.story.rooms()) {
                if (game::story::is_item(room->row())) continue;
                level.room.GotoRoom(room->row().name);
                player.settle();
                for (const game::story::Zone& zone : room->row().zones) {
                    // In such a save a gate may rightly be shut or missing, so a zone that cannot
                    // be entered is passed over and is no failure.
                    if (!player.press(zone.gate.text)) continue;
                    player.settle();
                    level.subroom.CloseSubRoom();
                    player.settle();
                }
                // Whatever the room set off on entering must have ended and given the screen back
                // to the player.
                EXPECT_FALSE(level.interface.get<game::LockVeil>().shown()) << room->row().name.text << " " << percent;
            }
            // Tries each event that is still open without asking whether it worked; here it is
            // enough that the game gets through the attempt.
            for (const game::story::Walk& walk : chapter->walkthrough())
                if (!player.done(walk.event.text)) player.act(walk.event.text);
        }
        std::filesystem::remove_all(folder);
    }
}
