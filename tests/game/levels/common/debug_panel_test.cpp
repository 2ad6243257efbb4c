// The developers' panel on phones.
#include "game/cheater/cheater_ios/log_window.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/levels/common/achievements.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/developer.hpp"

#include <gmock/gmock.h>

using namespace game;

namespace {

// SetUp() presses the same switch as fold(), so a test starts with the panel unfolded; its first
// fold() shuts the panel and the second opens it again. The helpers differ in their prefix:
// commands are "wnd_" objects, while the switch and the rows of lists are "spr_" objects.
struct DebugPanelTest : testing::Test {
    void SetUp() override { ASSERT_TRUE(fold()); }
    bool fold() { return dev.press_all("spr_dialog_cheater_", {"visible"}); }
    bool command(const std::string& name) { return dev.press_all("wnd_dialog_cheater_", {name}); }
    bool row(const std::string& name) { return dev.press_all("spr_dialog_cheater_", {name}); }
    Developer dev{"android"};
};

TEST(DebugPanel, IsOnPhonesOnly) { EXPECT_FALSE(Developer().engine.scene.find("wnd_dialog_cheater")); }

TEST_F(DebugPanelTest, RunsItsCommandsWhileUnfolded) {
    EXPECT_EQ(dev.text("txt_dialog_cheater_info_prog"), "see_hotelroom_1");
    // The player enters a zone first, so that the jump to a room below also has to leave it.
    dev.level().subroom.GotoSubRoom("zz_window"), dev.pass(1);
    // The && chain stops at the first press that fails. A list's row is pressed after the command
    // that brings up the list, so "rooms" has to stay ahead of "room_3".
    ASSERT_TRUE(command("next") && command("finish") && command("fps") && command("rooms") && row("room_3"));
    EXPECT_TRUE(dev.done("see_hotelroom_1"));
    EXPECT_TRUE(dev.app.record.progress["ext"].common.gamewin);
    EXPECT_EQ(dev.level().room.GetCurrentRoom(), "rm_hall");
    EXPECT_FALSE(dev.level().subroom.IsInSubRoom());

    ASSERT_TRUE(fold());
    // This press has to fail: a folded panel takes no commands.
    EXPECT_FALSE(command("next"));
    dev.engine.messages.send(FrameRate{120});
    dev.pass(.2);
    EXPECT_EQ(dev.text("txt_dialog_cheater_fps_check"), "120");
    EXPECT_EQ(dev.engine.scene["obj_cheater_fps_object"].parent->name, "wnd_dialog_cheater");

    dev.settle();
    // This fold() opens the panel again, as the one above shut it. After "f1" the event that was
    // done is open once more, while the frame counter still has its parent and follows new
    // messages.
    ASSERT_TRUE(fold() && command("f1"));
    EXPECT_FALSE(dev.done("see_hotelroom_1"));
    dev.engine.messages.send(FrameRate{30});
    dev.pass(.2);
    EXPECT_EQ(dev.text("txt_dialog_cheater_fps_check"), "30") << "the counter stays in the next level";
    EXPECT_EQ(dev.engine.scene["obj_cheater_fps_object"].parent->name, "wnd_dialog_cheater");
}

TEST(DebugPanel, CanBeTheEarlierOne) {
    Developer dev("android");
    dev.app.platform.set("panel.edition", "earlier");
    // The level was built before the setting was made, so it is entered anew for the edition to
    // count.
    dev.app.LevelSwitch(dev.level().name);
    dev.settle();
    // The prefix is empty because these names are given in full. Two rows are pressed in a row
    // without the button in between, which works as long as the first leaves the list up.
    ASSERT_TRUE(dev.press_all("", {"spr_dialog_cheater_visible", "wnd_dialog_cheater_button_example",
                                   "spr_dialog_cheater_example_3", "spr_dialog_cheater_example_1"}))
        << "the list stays open";
    EXPECT_FALSE(dev.press("wnd_dialog_cheater_button_placement"));
    EXPECT_TRUE(dev.app.record.achievements.done.contains("mg_one_min"));
    EXPECT_FALSE(dev.app.record.achievements.done.contains("getsecretroom"));
    EXPECT_EQ(dev.trace.back(), "public.testFunc() is run");
}

TEST_F(DebugPanelTest, FiltersScrollsAndRunsTheEvents) {
    ASSERT_TRUE(command("progress"));
    EXPECT_FALSE(dev.engine.scene.find("obj_dialog_cheater_progress_1")) << "it is done";
    // A row with a null count is typed without a check. After c, a, n two names match; q makes it
    // "canq", which matches none, and "back" takes the q away again. first_row is the red of
    // progress_3: .3 while there are matches and 1 when there are none.
    const struct {
        const char *key, *count;
        float first_row;
    } taps[] = {
        {"c", nullptr, 0}, {"a", nullptr, 0}, {"n", "Found: 2", .3f}, {"q", "Not Found", 1}, {"back", "Found: 2", .3f}};
    for (const auto& [key, count, first_row] : taps) {
        ASSERT_TRUE(dev.press(std::string("wnd_cheater_ios_keyboard_") + key));
        if (!count) continue;
        EXPECT_EQ(dev.text("txt_dialog_cheater_keyboard_info"), count);
        EXPECT_EQ(dev.engine.scene["obj_dialog_cheater_progress_3"].red, first_row);
    }
    ASSERT_TRUE(row("progress_6"));
    EXPECT_EQ(dev.runner().ProgressFind(), 6u);

    // Rows are numbered from 1, so the number of names is also the number of the last row.
    const std::string last = "spr_dialog_cheater_progress_" + std::to_string(dev.runner().GetProgressNames().size());
    Hand hand(dev.engine);
    ASSERT_TRUE(command("progress"));
    // The last row can't be touched until the scroll button has been dragged down.
    EXPECT_FALSE(hand.find_point(last));
    dev.make({.object = "", .along = {*hand.find_point("spr_dialog_cheater_scroll"), {480, 760}}});
    EXPECT_TRUE(hand.find_point(last));
}

TEST_F(DebugPanelTest, GivesWhatItsToolsPromise) {
    // The button is pressed again before each tool, unlike in the earlier edition, where the list
    // stays open.
    for (const char* tool : {"example_4", "example_6", "example_7"})
        ASSERT_TRUE(command("button_example") && row(tool));
    const ProfileRecord& record = dev.app.record;
    EXPECT_EQ(record.collectibles.size(), 12u);
    // The tools stop short of everything: this one item is left out, and so is one achievement of
    // the list.
    EXPECT_FALSE(record.collectibles.contains("get_collect_item_1"));
    EXPECT_EQ(record.collectibles2.size(), 19u);
    EXPECT_EQ(record.achievements.done.size(), achievement_list().size() - 1);

    // Consent and the marketing setting are given before the press, and the placement has to be
    // the very last call that the platform got.
    dev.app.platform.set_consent(true);
    dev.app.platform.set("marketing", "1");
    ASSERT_TRUE(command("button_placement") && row("placement_6"));
    EXPECT_EQ(dev.app.platform.calls().back(), (Platform::Call{Platform::Placement, "unlock_new_location test_room"}));
}

TEST(DebugPanel, HasABackKeyForPhonesWithoutOne) {
    for (const char* platform : {"android", "ios"}) {
        Developer dev(platform);
        ASSERT_TRUE(dev.press_all("", {"spr_dialog_cheater_visible", "wnd_dialog_cheater_button_example"}));
        // The first letter is the Cyrillic U+0441, not a Latin c. Typed as a plain c, the
        // comparison would fail.
        EXPECT_EQ(dev.trace.back(), "\u0441heater_ios.example_function");
        ASSERT_TRUE(dev.press("spr_dialog_cheater_example_2"));
        dev.pass(1);
        EXPECT_TRUE(dev.level().service<Dialogs>().shown("options")) << platform;
    }
}

TEST_F(DebugPanelTest, ShowsTheTraceSinceTheLogWasFirstOpened) {
    ASSERT_TRUE(command("log"));
    // The text is traced after the first press, because the log starts there. Its line break gives
    // two lines, and its tab is shown as four spaces.
    debug_trace("one\n\ttwo");
    ASSERT_TRUE(command("log") && command("log"));
    const auto& lines = dev.engine.scene["txt_dialog_cheater_log_text"].children;
    ASSERT_GE(lines.size(), 2u);
    EXPECT_EQ(lines.back()->text, "    two");
}

// Three entries of 2000 make 6000 characters, so the oldest goes as a whole and 4000 stay. An
// entry of 9003 drives out both others and loses its own beginning: the last 4998 characters
// remain, 4995 letters and "end".
TEST(KeptTrace, DropsOldEntriesWhole) {
    KeptTrace log;
    for (const char letter : {'a', 'b', 'c'}) log.add(std::string(2000, letter));
    EXPECT_THAT(log.entries(), testing::ElementsAre(std::string(2000, 'b'), std::string(2000, 'c')));
    log.add(std::string(9000, 'd') + "end");
    EXPECT_THAT(log.entries(), testing::ElementsAre(std::string(4995, 'd') + "end"));
}

}  // namespace
