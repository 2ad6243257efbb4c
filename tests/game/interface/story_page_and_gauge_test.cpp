// Widgets and effects that the first chapter does not use.
#include "game/interface/global_vector.hpp"
#include "game/interface/int_dialog_story.hpp"
#include "game/interface/int_loading.hpp"
#include "game/interface/int_panel_notification.hpp"
#include "game/interface/int_power.hpp"
#include "game/levels/common/lights.hpp"
#include "game/levels/common/printed_text.hpp"
#include "game/shared/progress.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using namespace game;
using testing::ElementsAre;

namespace {
// Drives widgets as a player would: a test shows one, presses named objects, lets game time pass
// and reads the scene objects that the widget has changed. Because time moves only with
// player.pass, each delay is checked from both sides, shortly before it ends and after. The level
// and the scene are references taken out of player, so player has to stay declared before them.
struct StoryPageAndGauge : testing::Test {
    Player player;
    Level& level = *player.app.level;
    engine::Scene& scene = level.scene;
};
}  // namespace

TEST_F(StoryPageAndGauge, AStoryGoesOnByItsCallerAndItsSkipComesLate) {
    auto& dialog = level.interface.get<StoryDialog>();
    scene.create(engine::Kind::Sprite, "spr_page");
    // The dialog does not turn pages by itself. The first callback, run by continue, shows the
    // next page; the second, run by skip, closes the dialog; the 2 is the delay in seconds before
    // skip can be pressed.
    dialog.Show(
        "str_common_skip", "spr_page", [&] { dialog.Show("window_title", "spr_page"); }, [&] { dialog.Hide(); }, 2);
    // No time has passed since Show, so this press falls into the opening and must not turn the
    // page.
    player.press("obj_int_dialog_story_input");
    player.pass(1);
    EXPECT_EQ(scene["txt_int_dialog_story"].text, "str_common_skip") << "not while it opens";
    EXPECT_TRUE(player.press("obj_int_dialog_story_continue"));
    player.pass(1.5);
    EXPECT_EQ(scene["txt_int_dialog_story"].text, "window_title");
    // The second Show passes neither callbacks nor a delay, yet skip is still refused 1.5 seconds
    // after continue and accepted at 2.
    EXPECT_FALSE(player.press("obj_int_dialog_story_skip"));
    player.pass(.5);
    EXPECT_TRUE(player.press("obj_int_dialog_story_skip")) << "the second page did not begin the delay anew";
    player.pass(1);
    // The page sprite belongs to the test and was only lent, so closing has to release it from the
    // dialog as well as hide the dialog.
    EXPECT_FALSE(scene["spr_page"].parent || scene["int_dialog_story"].visible);
    EXPECT_TRUE(scene["int_inventory"].input);
}

TEST_F(StoryPageAndGauge, APlainSheetSaysThatSomethingIsLoading) {
    EXPECT_FALSE(scene.find("int_loading"));
    level.interface.add<LoadingSheet>(700);
    // The hit in the middle of the screen finds the sheet's back, so the sheet lies above the play
    // and catches its presses.
    EXPECT_EQ(player.engine.pointer.hit({512, 384})->name, "spr_int_loading_back");
    level.interface.WidgetRemove<LoadingSheet>();
    EXPECT_FALSE(scene.find("spr_int_loading_back"));
}

TEST_F(StoryPageAndGauge, DistancesAreThoseOnTheScreen) {
    engine::Object& group = scene.create(engine::Kind::Object, "group", &scene.root());
    group.x = 100, group.scale_x = group.scale_y = 2;
    scene.create(engine::Kind::Object, "near", &scene.root()).x = 100;
    engine::Object& far = scene.create(engine::Kind::Object, "far", &group);
    // On the screen this is 100 + 2 * 30 = 160 and 2 * 40 = 80, so the way from near is (60, 80)
    // and its length 100. Without the group's scale it would be 50.
    far.x = 30, far.y = 40;
    EXPECT_FLOAT_EQ(GetGlobalVector(scene, "near", "far"), 100);
}

TEST_F(StoryPageAndGauge, NewsComesInTurnAndAPressBringsTheNext) {
    auto& panel = level.interface.get<NotificationPanel>();
    std::vector<std::string> pressed;
    const auto heard = player.engine.messages.on<Event_PanelNotification_Click>(
        [&](const auto& click) { pressed.push_back(click.notification_type); });
    for (const char* type : {"coin", "achievement", "coin"})
        panel.Show(type, "str_int_button_collectibles_button_count", {type, "9"});
    panel.Hide();  // not while it slides
    player.pass(1);
    const engine::Object& text = scene["txt_int_panel_notification_coin"];
    EXPECT_EQ(player.engine.texts.find(text.text, text.params), "coin/9");
    EXPECT_TRUE(player.press("btn_int_panel_notification_coin_goto"));
    // The press ended the first coin early. The achievement must still be up 5 seconds later, so
    // its time is its own and not what the coin had left.
    player.pass(5);
    EXPECT_TRUE(scene.takes_input(scene["btn_int_panel_notification_achievement_goto"])) << "it has its full time";
    player.pass(2);
    EXPECT_TRUE(scene.takes_input(scene["btn_int_panel_notification_coin_goto"]));
    player.pass(5);
    EXPECT_FALSE(scene["int_panel_notification"].visible);
    // The two later items ran out without a press and so sent no click.
    EXPECT_THAT(pressed, ElementsAre("coin"));
}

TEST_F(StoryPageAndGauge, TheGaugeStepsToWhatHasBeenTakenOnTheWayToAMilestone) {
    auto& gauge = level.interface.add<PowerGauge>(1);
    // A reference, so each check below reads the frame of that moment.
    const int& shown = scene["vid_int_power_lost"].frame;
    EXPECT_FALSE(scene["spr_int_power_back"].visible) << "nothing of it is seen while it is empty";
    gauge.Up(.4f);
    player.pass(5);
    EXPECT_TRUE(scene["spr_int_power_back"].visible);
    // The video counts what is lost: empty is frame 150, and .4 of power gives 150 * (1 - .4) =
    // 90.
    EXPECT_EQ(shown, 90);
    gauge.Down();
    player.pass(3);
    EXPECT_EQ(shown, 150);
    constexpr story::Walk walk[] = {{"get_a"}, {"get_b"}, {"opn_highway"}, {"see_cellar_outro"}};
    level.progress.SetEventDone("get_a");
    // One of the two get_ steps before opn_highway is done, so the gauge goes to half: 150 * (1 -
    // 1/2) = 75.
    gauge.Update(walk, false);
    level.progress.SetEventDone("opn_highway");
    gauge.Update(walk, false);  // nothing to take before the next: no result
    player.pass(5);
    EXPECT_EQ(shown, 75);
    EXPECT_EQ(level.progress.common().power, 75);

    // The gauge finds a game's marks by name, made of the game's name and a number, so the test
    // has to build them first.
    scene.create(engine::Kind::Object, "obj_int_power_dice", "int_power");
    for (const char* mark : {"vid_int_power_dice_1", "vid_int_power_dice_2"})
        scene.create(engine::Kind::Video, mark, "obj_int_power_dice").visible = false;
    gauge.MinigameShow("dice");
    gauge.CountUpdate(1);
    player.pass(.5);
    // No time passes after this call, so a first mark that was lit anew would be caught with its
    // alpha below 1.
    gauge.CountUpdate(2);
    EXPECT_EQ(scene["vid_int_power_dice_1"].alpha, 1) << "lit only once";
    EXPECT_TRUE(scene["vid_int_power_dice_2"].visible);
    gauge.CountUpdate(0);
    EXPECT_FALSE(scene["vid_int_power_dice_2"].visible);
    bool gone = false;
    // The flag is set from what the callback sees, so it also proves that the layers are hidden
    // before the callback runs.
    gauge.HidePower([&] { gone = !scene["obj_int_power_layers"].visible; });
    player.pass(1.1);
    EXPECT_TRUE(gone);
}

TEST_F(StoryPageAndGauge, ATextIsPrintedInItsTimeOrAtOnceAndEndsOnce) {
    auto& printer = level.service<PrintedText>();
    const engine::Object& text = scene.create(engine::Kind::Text, "txt_printed", "level");
    int ends = 0;
    printer.PrintText(text.name, "str_common_skip", 2, [&] { ++ends; });
    player.pass(1.1);
    EXPECT_EQ(text.text, "Ski");
    player.pass(1);
    EXPECT_EQ(ends, 1);
    printer.PrintText(text.name, "window_title", 2, [&] { ++ends; });
    // The first call ends the printing and counts one end; the second finds nothing left to end.
    // The 3 seconds after it outlast the 2 of the printing, so a late second end would show.
    printer.ShowText(text.name), printer.ShowText(text.name);
    player.pass(3);
    EXPECT_EQ(ends, 2);
    EXPECT_TRUE(text.text == "window_title" && !text.raw);
}

TEST_F(StoryPageAndGauge, ALampFlickersOnAndNeverGoesOut) {
    const engine::Object& lamp = scene.create(engine::Kind::Sprite, "spr_lamp", "level");
    AnimateFlashLight(player.engine, lamp.name);
    player.pass(30);
    float least = 1;
    // Six seconds in steps of .01, fine enough to meet the dips. The least alpha must be low
    // enough to prove a flicker, yet not below .2.
    for (int i = 0; i < 600; ++i) player.pass(.01), least = std::min(least, lamp.alpha);
    EXPECT_THAT(least, testing::AllOf(testing::Ge(.2f), testing::Le(.45f)));
}
