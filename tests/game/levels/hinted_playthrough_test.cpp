// A player who knows nothing of the story: presses the hint button, and goes where it points.
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/levels/common/notes.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using namespace game;

namespace {

// The puzzle or search that fills the screen, by its win event.
std::string challenge_on_screen(Player& player) {
    Level& level = *player.app.level;
    const std::string& game = level.service<MiniGames>().GetCurrentMgName();
    for (const auto& [event, challenge] : level.story.challenges) {
        const std::string& place = challenge->owner.place;
        const bool own_place = place.starts_with("ho_") || place.starts_with("mg_");
        if (!player.done(event) && place == level.place_on_screen() && (own_place || challenge->owner.name == game))
            return event;
        if (!player.done(event) && level.progress.IsEventStart(event) && "deploy_" + place == level.place_on_screen())
            return event;  // a search within an item
    }
    return "";
}

engine::Point ring_at(Player& player, const std::string& target) {
    return player.engine.scene.world(player.engine.scene["obj_hint_" + target])({});
}

// One ring is pressed, two are a drag. What a ring is laid around may be a mere mark on the thing to press.
bool follow_rings(Player& player, const std::vector<std::string>& targets) {
    if (targets.size() == 2)
        return player.make({.object = targets[0], .along = {ring_at(player, targets[0]), ring_at(player, targets[1])}});
    if (player.press(targets[0])) return true;
    const engine::Object* below = player.engine.pointer.hit(ring_at(player, targets[0]));
    return below && player.press(below->name);
}

// One press of the button and what it leads to. Tells what was done, or fails.
testing::AssertionResult follow_a_hint(Player& player) {
    Level& level = *player.app.level;
    const std::string place = level.place_on_screen();
    if (const std::string event = challenge_on_screen(player); !event.empty())
        return testing::AssertionResult(player.solve(event)) << "solving " << event;

    HintPointers& pointers = level.service<Hints>().pointers;
    const HintButton& button = level.interface.get<HintButton>();
    for (int i = 0; i < 200 && (button.charging() || !pointers.targets().empty()); ++i) player.engine.step(.5);
    player.settle();
    if (!player.press("obj_int_button_hint_button")) return testing::AssertionFailure() << "no button in " << place;
    const std::vector<std::string> targets = pointers.targets();
    player.pass(.6);  // a zone or an item makes way, the bar scrolls
    if (level.interface.get<HintDialog>().shown())
        return testing::AssertionResult(player.press("obj_int_dialog_hint_teleport")) << "travel from " << place;
    if (targets.empty()) return testing::AssertionFailure() << "no hint in " << place;

    const bool followed = follow_rings(player, targets);
    player.settle();
    if (player.app.level->notes.open())  // what is pointed at may have to be read first
        if (const engine::Object* big = player.engine.pointer.hit({512, 360})) player.press(big->name);
    return testing::AssertionResult(followed) << testing::PrintToString(targets) << " in " << place;
}

struct HintedPlaythrough : testing::TestWithParam<const story::Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, HintedPlaythrough, every_chapter());

TEST_P(HintedPlaythrough, ReachesTheEndOfTheChapter) {
    const story::Chapter& chapter = *GetParam();
    Player player({}, chapter.name.text);
    // Asked of the record, since the goal may lead on to another level.
    const auto over = [&] { return player.app.record.progress[chapter.progress.text].events[chapter.goal.text].done; };
    std::map<std::string, int> followed;
    while (!over()) {
        const testing::AssertionResult step = follow_a_hint(player);
        ASSERT_TRUE(step);
        ASSERT_LT(++followed[step.message()], 25) << "round and round: " << step.message();
        player.settle();
        player.pass(3.5);  // a scene may wait for a voice to end
        player.settle();
    }
}

// ---- The same player closes the game now and then, and goes on through the menu

struct Closed {};  // thrown in the middle of whatever the player does

// What a closed game goes on with is its record alone. So there are as many instants to close it at as the record has
// states, within finds, sequences and endings too. Each run closes it at some of them, and they can run side by side.
constexpr unsigned runs = 3;
struct ClosedPlaythrough : testing::TestWithParam<std::tuple<const story::Chapter*, unsigned>> {
    const story::Chapter& chapter = *std::get<0>(GetParam());
    const std::string type = chapter.progress.text;
    const std::filesystem::path folder = fresh_folder();
    std::optional<Player> player;
    std::size_t furthest = 0;
    unsigned states = std::get<1>(GetParam());
    std::set<std::string> rooms;
    Progress last_state;
    std::string closed_at;

    ~ClosedPlaythrough() override {
        player.reset();
        std::filesystem::remove_all(folder);
    }

    Progress& story() { return player->app.record.progress[type]; }

    void begin_chapter() {
        player.emplace(folder, chapter.name.text);
        story().common.gamestart = true;
        if (type == "ext") player->app.record.progress["std"].common.gamewin = player->app.record.bonusunlock = true;
    }

    void go_on_through_the_menu() {
        player.emplace(folder, "menu");
        player->app.level->room.GotoRoom("rm_menu");  // instead of the film
        player->pass(1.5);
        player->press("menu_but_play");
        player->pass(1);
        player->after_each_frame = [this] { close_now_and_then(); };
        ASSERT_TRUE(player->press("dialog_playchoice_" + type + "_button_play"));
        player->settle();
    }

    void close_now_and_then() {
        std::size_t far = 0;
        for (const auto& [event, entry] : story().events) far += entry.done + entry.start + entry.found.size();
        const bool new_room = rooms.insert(story().common.currentroom).second;
        if (far <= furthest && !new_room) return;
        furthest = std::max(far, furthest);
        closed_at = story().common.currentroom + ":";
        for (const auto& [event, entry] : story().events)
            if (const auto& old = last_state.events[event];
                old.done != entry.done || old.start != entry.start || old.found != entry.found)
                closed_at += " " + event;
        last_state = story();
        if (++states % runs == 0) throw Closed{};
    }
};
INSTANTIATE_TEST_SUITE_P(Of, ClosedPlaythrough, testing::Combine(every_chapter(), testing::Range(0u, runs)));

TEST_P(ClosedPlaythrough, SurvivesBeingClosedAtAnyInstant) {
    begin_chapter();
    player->after_each_frame = [this] { close_now_and_then(); };
    const auto over = [this] {
        return player && (story().common.gamewin || story().common.chapter != chapter.name.text);
    };
    std::map<std::string, int> followed;
    while (!over()) try {
            if (!player) go_on_through_the_menu();
            const bool at_the_end = story().events[chapter.goal.text].done;
            const testing::AssertionResult step =
                at_the_end ? testing::AssertionSuccess() << "the end" : follow_a_hint(*player);
            ASSERT_TRUE(step) << "closed at " << closed_at;
            ASSERT_LT(++followed[step.message()], 25) << "round and round: " << step.message() << " " << closed_at;
            player->settle();
            player->pass(3.5);
            player->settle();
        } catch (const Closed&) {
            player->engine.messages.send(engine::ApplicationClosing{});
            player.reset();
        }
}

// Earlier versions came back in the first room after the last film, and saved that.
TEST(ClosedInTheLastFilm, IsWonAtTheNextStart) {
    for (const char* name : {"level3", "levelext"}) {
        Player player({}, name);
        const story::Chapter& chapter = *player.app.level->chapter;
        player.app.level->progress.SetEventDone(chapter.goal);
        player.app.LevelSwitch(name);
        player.settle();
        EXPECT_EQ(player.app.level->room.GetCurrent(), "rm_credits");
        EXPECT_TRUE(player.app.record.progress[chapter.progress.text].common.gamewin);
    }
}

}  // namespace
