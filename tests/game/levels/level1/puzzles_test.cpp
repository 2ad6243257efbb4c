// The first chapter's puzzles on the screen: what only a played board can show.
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/mini_games.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/boards.hpp"

#include <gmock/gmock.h>

#include <cmath>
#include <numbers>

using testing::ElementsAre;

// Every pair names a puzzle and the room it is played from. The lock of numbers is left out
// because it does not count as a mini game.
INSTANTIATE_TEST_SUITE_P(Each, MiniGame,
                         testing::Values(Case{"symbol", "rm_hotelroom"}, Case{"turns", "rm_corridor"},
                                         Case{"scallops", "rm_corridor"}, Case{"light", "rm_corridor"},
                                         Case{"locktable", "rm_strangeroom"},
                                         Case{"bridgeactivation", "rm_strangeroom"}, Case{"rescuersbox", "rm_shore"},
                                         Case{"ventilation", "rm_separatesell"}));

TEST_F(Boards, AWinThatWasCutShortIsFinishedAtTheNextVisit) {
    begin("light", "rm_corridor");
    move(18);
    ASSERT_TRUE(player.make(*board().next_move()));
    // Half a second after the last move the win is still being shown and the event is not yet
    // recorded. Reloading at this moment leaves a solved board without its event, which the next
    // visit has to make good.
    player.pass(.5);
    ASSERT_FALSE(player.done(event));
    reload();
    EXPECT_TRUE(player.done(event));
    EXPECT_EQ(level().room.GetCurrent(), "rm_corridor");
}

TEST_F(Boards, TheLockOfNumbersIsNoMiniGameAndItsHintLeadsThroughIt) {
    begin("password", "rm_corridor");
    EXPECT_EQ(announced(), "");
    // The skip must have no effect here, or the event would already be done when the loop first
    // asks.
    player.engine.messages.send(game::Event_ButtonSkip_Click{});
    const engine::Object& hint = scene()[level().story.hints.at(event).use_place];
    for (int presses = 0; presses < 12; ++presses) {
        ASSERT_FALSE(player.done(event));
        // Presses whatever lies under the middle of the hint's place, looked up anew each time. So
        // the hint itself has to move on to the right arrow after every press, for all twelve
        // steps.
        press(player.engine.pointer.hit(scene().world(hint)({}))->name);
    }
    player.pass(1);
    EXPECT_TRUE(player.done(event));
    EXPECT_FALSE(entry().start);
    EXPECT_EQ(level().place_on_screen(), "zz_chestofdrawers");
    EXPECT_EQ(player.app.record.achievements.count["win_mg"], 0);
    engine::Object& zone = scene()["zz_chestofdrawers_2"];
    // At the size it has shrunk to, positions within the zone could not be measured.
    zone.scale_x = zone.scale_y = 1;  // it has shrunk away
    std::string in_windows;
    for (const std::string strip : {"1", "2", "3"})
        for (const engine::Object* number : scene()["spr_chestofdrawers_2_number" + strip].children) {
            const engine::Point at = scene().position_in(*number, scene()["spr_chestofdrawers_2_window" + strip]);
            // A number counts as being in the window when its middle is within 3 units of the
            // window's middle. Each is added with a space before it, so the paper's text must end
            // in a slash followed by the three numbers in order of the strips.
            if (std::hypot(at.x, at.y) < 3) in_windows += " " + number->text;
        }
    EXPECT_THAT(player.engine.texts.find("str_password_paper"), testing::EndsWith("/" + in_windows));
}

TEST_F(Boards, LampsOfOneTripleBearOneSignAndAMistakeTurnsTheCircles) {
    begin("light", "rm_corridor");
    EXPECT_THAT(level().audio.GetAudio(game::Audio::Mus), ElementsAre("mus_env/aud_mg_mus"));
    EXPECT_FALSE(player.press("spr_light_button1")) << "before the start";
    player.press("obj_light_see_lights");
    player.press("spr_light_button1");
    player.pass(1.5);
    EXPECT_EQ(scene()["spr_light_btn_lamp1"].alpha, 1) << "though it was still fading";
    // Lamps 1 and 9 belong together but 2 does not, so this is the mistake. Input is still locked
    // after 3.6 seconds and free again by 4, when lamp 1 is dark and the second circle has made a
    // quarter turn.
    player.press("spr_light_button9"), player.press("spr_light_button2");
    player.pass(3.6);
    EXPECT_TRUE(locked());
    player.pass(.4);
    EXPECT_FALSE(locked());
    EXPECT_EQ(scene()["spr_light_btn_lamp1"].alpha, 0);
    EXPECT_FLOAT_EQ(scene()["spr_light_circle2"].angle, std::numbers::pi_v<float> / 2);

    // Groups the lamps by the picture of their sign and presses them group by group. The board is
    // won only if the signs on the screen agree with the triples in the rules.
    std::map<std::string, std::vector<std::string>> by_sign;
    for (int lamp = 1; lamp <= 18; ++lamp)
        by_sign[scene()["deco_light_sign" + std::to_string(lamp)].picture].push_back(std::to_string(lamp));
    for (const auto& [sign, lamps] : by_sign)
        for (const std::string& lamp : lamps) press("spr_light_button" + lamp);
    EXPECT_TRUE(player.done(event));
    EXPECT_THAT(level().audio.GetAudio(game::Audio::Mus), testing::Not(testing::Contains("mus_env/aud_mg_mus")));
}

TEST_F(Boards, ARingFollowsTheHandAllTheWayRoundAndTheKeyWaitsToBeTaken) {
    begin("rescuersbox", "rm_shore");
    const engine::Point middle = scene().world(scene()["obj_rescuersbox_cap_circle_focus"])({});
    game::Move round;
    // Fifteen points cover 420 degrees. With eight slots of 45 degrees that is a little over nine
    // slots, and as eight make a whole turn, the middle ring is saved with a turn of 1.
    for (float degrees = 40; degrees >= -380; degrees -= 30) {  // on the middle ring, and past a whole turn
        const float angle = degrees * std::numbers::pi_v<float> / 180;
        round.along.push_back({middle.x + 205 * std::cos(angle), middle.y + 205 * std::sin(angle)});
    }
    player.make(round);
    player.settle();
    EXPECT_THAT(entry().state, testing::EndsWith(" 0 1 0 0"));
    // Names on the screen count from one, so this is slot {2, 5} of the rules. It moves to the
    // centre, and because the middle ring is turned by one, stone 2_7 is now in line with the gap
    // and 2_6 is not.
    press("spr_rescuersbox_chip_3_6");
    const std::string before = entry().state;
    press("spr_rescuersbox_chip_2_6");
    EXPECT_EQ(entry().state, before);
    press("spr_rescuersbox_chip_2_7");
    EXPECT_NE(entry().state, before);

    // The key can be taken only after the win, but then it waits even through a reload. Taking it
    // leads back to the shore and removes the way to the puzzle.
    EXPECT_FALSE(player.press("spr_rescuersbox_sparekey"));
    ASSERT_TRUE(player.solve(event));
    reload();
    EXPECT_EQ(announced(), "");
    press("spr_rescuersbox_sparekey");
    EXPECT_TRUE(level().interface.get<game::Inventory>().has("inv_sparekey"));
    EXPECT_EQ(level().room.GetCurrent(), "rm_shore");
    EXPECT_FALSE(scene().find("gmg_shore_rescuersbox"));
}

TEST_F(Boards, APieceOfTheLatchStaysChosenWhileItsCloseUpIsPutAway) {
    begin("ventilation", "rm_separatesell");
    press("spr_ventilation_mmg_chip_1");
    leave(), enter();
    // The state is noted after coming back, so the arrow's effect can only be due to the choice
    // made before leaving.
    const std::string before = entry().state;
    press("spr_ventilation_arrow_left");
    EXPECT_NE(entry().state, before);
    player.engine.messages.send(game::Event_ButtonReset_Click{});
    player.settle();
    EXPECT_EQ(entry().state, before);
    // From the opening position the first piece could go right, so the refusal shows that the
    // reset has dropped the choice too.
    EXPECT_FALSE(player.press("spr_ventilation_arrow_right"));
}

TEST_F(Boards, AHandShowsWhereTheBoardItselfOffersOneAlsoWithoutHelps) {
    const auto cursor_over = [&](engine::Point at) {
        // The pointer first goes to the top edge, so that a cursor left over from the last place
        // is not taken for the answer.
        player.engine.pointer.move({512, 5}), player.pass(.1);
        player.engine.pointer.move(at), player.pass(.1);
        return player.engine.pointer.cursor;
    };
    const auto middle = [&](const char* object) { return scene().world(scene()[object])({}); };
    begin("rescuersbox", "rm_shore");
    player.app.record.gamemode = game::Hardcore;
    EXPECT_EQ(cursor_over(middle("spr_rescuersbox_chip_1_1")), game::CURSOR_HAND);
    const engine::Point centre = middle("obj_rescuersbox_cap_circle_focus");
    EXPECT_EQ(cursor_over({centre.x, centre.y + 212}), game::CURSOR_DEFAULT) << "over the metal between the stones";
    begin("password", "rm_corridor");
    EXPECT_EQ(cursor_over(middle("obj_chestofdrawers_2_arrow11")), game::CURSOR_DEFAULT);
}

TEST_F(Boards, TheMedicalHistoryKeepsItsPageAndGivesTheCaduceusOnlyOnTheLast) {
    const std::string left = "spr_deploy_inv_medicalhistory_arrow_left",
                      right = "spr_deploy_inv_medicalhistory_arrow_right",
                      caduceus = "spr_deploy_inv_medicalhistory_caduceus";
    // The page is read from the last character of the picture's name.
    const auto page = [&] { return scene()["inv_medicalhistory"].picture.back(); };
    jump("clk_medicalhistory_1", "rm_separatesell");
    ASSERT_TRUE(player.act("clk_medicalhistory_1"));
    press(left);
    EXPECT_EQ(page(), '2');
    press(right), press(right);
    reload();
    EXPECT_EQ(page(), '4');
    ASSERT_TRUE(player.open_item("inv_medicalhistory"));
    EXPECT_FALSE(player.press(caduceus) || player.done("clk_medicalhistory_2"));
    // Page 4 was kept through the reload. The first press leads to 5, which is the last page, and
    // the second changes nothing.
    press(right), press(right);
    EXPECT_EQ(page(), '5');
    press(left);
    EXPECT_TRUE(player.done("clk_medicalhistory_2"));
    EXPECT_FALSE(player.press(caduceus));
    // Back on page 4 the caduceus cannot be taken, so the hint has to point to the arrow that
    // leads to it.
    EXPECT_EQ(level().story.hints.at("get_caduceus").get_obj, right);
    press(right);
    EXPECT_TRUE(player.act("get_caduceus"));
    EXPECT_FALSE(level().interface.get<game::Inventory>().has("inv_medicalhistory"));
}
