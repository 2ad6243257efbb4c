// The boxes that words stand in: their sizes, the message dialog, the tooltip and the caption bar.
#include "game/interface/framed_box.hpp"
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_guide.hpp"
#include "game/interface/int_button_map.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_popup.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/player.hpp"

#include <gtest/gtest.h>

using namespace game;

namespace {

// Checks the boxes that hold words: how large they become, where they stand, and when a press, a
// change of place or mere time takes them away. The fixture is itself a Player, so tests call pass
// and press directly and reach the widgets through the current level. Sizes and positions are
// compared as exact numbers; the life of a message, tooltip or caption is checked by letting time
// pass between two steps.
struct Words : testing::Test, Player {
    engine::Scene& scene = engine.scene;
    template <class W> W& widget() { return app.level->interface.get<W>(); }
    // Unlike press, which names an object, this presses a point and leaves it to the pointer what
    // lies on top there.
    void press_at(engine::Point at) { engine.pointer.press(at), engine.pointer.release(at), pass(.02); }
};

TEST_F(Words, AFrameIsNeverSmallerThanItsCornersAndCarriesItsAnchors) {
    constexpr GridSkin page{.w = {.corner = 210, .mid = 2, .fixed = 334},
                            .h = {.corner = 100, .mid = 2, .border = 70, .min = 260, .max = 400}};
    // The height is the text's plus the border of 70, kept between 260 and 400: 100 gives 170 and
    // so 260, 300 gives 370, 900 gives 970 and so 400. The width is fixed, whatever the text
    // needs.
    for (const auto& [text, box] : {std::pair{100.f, 260.f}, {300.f, 370.f}, {900.f, 400.f}}) {
        EXPECT_EQ(GetParamsForGrid(page, {200, text}).x, 334);
        EXPECT_EQ(GetParamsForGrid(page, {200, text}).y, box);
    }
    const engine::Object& grid = scene.create(engine::Kind::Grid, "grd_box");
    const engine::Object& anchor = scene.create(engine::Kind::Object, "pnt_box_rgt_top");
    // The width of 100 is less than two corners and the middle, 2 * 210 + 2 = 422, so the frame
    // takes 422 and reaches 211 to each side. The height of 335 has room enough and is kept.
    FrameGridSet(scene, "box", {100, 335}, page);
    ASSERT_EQ(grid.points.size(), 16u);
    // Four rows of four points: 3 ends the first row and 4 begins the second, one corner of 100
    // lower. The points lie on whole numbers, -167, while the input area and the anchor keep the
    // exact half, -167.5.
    EXPECT_EQ(grid.points[3].x, 211);
    EXPECT_EQ(grid.points[0].y, -167);
    EXPECT_EQ(grid.points[4].y, -67);
    EXPECT_EQ(grid.input_rect->y, -167.5f);
    EXPECT_EQ(anchor.x, 211);
    EXPECT_EQ(anchor.y, -167.5f);
}

TEST_F(Words, ALongTextShrinksIntoItsRoomAndAShortOneGetsItsSizeBack) {
    engine::Object text;
    text.raw = true;
    text.text = std::string(600, 'm');
    EXPECT_LE(fit_text(engine, text, {300, 120}, 26).y, 120);
    EXPECT_LT(text.text_size, 26);
    text.text = "short";
    // The wanted size is passed in each time, so a text that was shrunk before does not stay
    // small.
    fit_text(engine, text, {300, 120}, 26);
    EXPECT_EQ(text.text_size, 26);
}

TEST_F(Words, AMessageGoesAtAPressAnywhereEvenWhileItFadesIn) {
    MessageDialog& dialog = widget<MessageDialog>();
    // catch_focus counts for one message: the second round, without it, must find the focus
    // object's input off again.
    for (const bool focus : {true, false}) {
        if (focus) dialog.catch_focus();
        dialog.Show("str_tutorial_page_8");
        EXPECT_EQ(scene["obj_dialog_transpanent_focus"].input, focus);
        // The area for presses has the width of the box, but the drawn frame cannot be narrower
        // than its corners and middle, as with the page skin above.
        EXPECT_EQ(scene["int_dialog"].input_rect->w, 334);
        EXPECT_EQ(scene["grd_int_dialog"].width, 422);
        pass(.1);
        // The point lies over the window of the room behind, which would open its close-up if the
        // press went through.
        press_at(scene.world(scene["gzz_hotelroom_window"])({}));
        EXPECT_FALSE(dialog.shown());
        EXPECT_FALSE(app.level->subroom.IsInSubRoom()) << "that press was for the message alone";
        pass(.4);
        EXPECT_FALSE(scene["int_dialog"].visible);
    }
}

TEST_F(Words, ATooltipStaysWithinTheScreen) {
    // A fixed size for any text makes the positions below independent of the font.
    engine.measure = [](const engine::Object&) { return engine::Point{40, 20}; };
    // The box stands 40 above the cursor, and its middle keeps 50 from the sides: 1020 becomes
    // 1024 - 50 = 974. At the top it goes below and steps aside, to the left, or to the right
    // where the left has no room. A width of 1366 adds 171 on each side, so the left limit is 50 -
    // 171 = -121.
    const struct {
        float width;
        engine::Point cursor, box;
    } cases[] = {{1024, {500, 400}, {500, 360}},  {1024, {10, 400}, {50, 360}}, {1024, {1020, 400}, {974, 360}},
                 {1024, {30, 10}, {112, 50}},     {1024, {500, 10}, {450, 50}}, {1366, {10, 400}, {10, 360}},
                 {1366, {-160, 400}, {-121, 360}}};
    for (const auto& [width, cursor, box] : cases) {
        engine.width = width;
        engine.pointer.move(cursor);
        pass(.05);
        widget<Tooltip>().Show("str_common_skip");
        pass(.7);
        EXPECT_EQ(scene["obj_int_popup_impl"].x, box.x) << cursor.x << " " << cursor.y;
        EXPECT_EQ(scene["obj_int_popup_impl"].y, box.y) << cursor.x << " " << cursor.y;
    }
}

TEST_F(Words, ATooltipComesLateAndANameGoesByItself) {
    Tooltip& tooltip = widget<Tooltip>();
    engine.pointer.move({-500, -500});
    pass(3);
    tooltip.Show("str_common_skip");
    pass(.3);
    tooltip.Hide();
    pass(.3);
    EXPECT_EQ(tooltip.shown(), "");

    tooltip.Show("str_common_skip");
    pass(4);
    // HideTimed takes away only tooltips that go by themselves. This one has stood for 4 seconds
    // and must remain.
    tooltip.HideTimed();
    EXPECT_EQ(tooltip.shown(), "str_common_skip");

    tooltip.Show("pop_window");
    // The names share one span of time: the second comes at 1.5 seconds, is still up at 2.2 and
    // must be gone at 2.5.
    pass(1.5);
    tooltip.Show("pop_stand");
    pass(.7);
    EXPECT_EQ(tooltip.shown(), "pop_stand");
    // The pointer is far outside the screen, so 512 shows that a name stands in the middle and not
    // at the cursor.
    EXPECT_EQ(scene["obj_int_popup_impl"].x, 512);
    pass(.3);
    EXPECT_EQ(tooltip.shown(), "") << "the second name has what is left of the first one's time";

    tooltip.Show("pop_window");
    pass(.6);
    app.level->subroom.GotoSubRoom("zz_window");
    EXPECT_EQ(tooltip.shown(), "");
}

TEST_F(Words, OfThreeCaptionsInOneFrameOnlyTheLastIsSeenAndHideCancelsAReplacement) {
    CaptionBar& bar = widget<CaptionBar>();
    std::vector<std::string> came_up;
    bar.Show("pop_bed");
    pass(1.1);
    // Set after the first caption has come up, so the list holds only the later ones.
    bar.ShowExtended = [&](const std::string& text) { came_up.push_back(text); };
    for (const char* text : {"pop_window", "pop_stand", "pop_wall"}) bar.Show(text);
    pass(1.1);
    EXPECT_EQ(came_up, std::vector<std::string>{"pop_wall"});

    bar.Show("pop_window");
    pass(.2);
    // The new caption is still waiting for the old one to go. Hide must drop the waiting one too,
    // or it would come up within the next 2 seconds.
    bar.Hide();
    pass(2);
    EXPECT_EQ(came_up.size(), 1u);
    EXPECT_EQ(scene["int_blackbartext_impl"].alpha, 0);
}

TEST_F(Words, ARemarkThatWasReadGoesWithTheNextPressAndThatArrives) {
    CaptionBar& bar = widget<CaptionBar>();
    // Presses the middle of a thing by its point on the screen, so that whatever lies over it
    // would get the press instead.
    const auto press_on = [&](const char* thing) { press_at(scene.world(scene[thing])({})), pass(.1); };
    bar.Show("pop_bed");
    pass(1);
    press_at({5, 600});
    EXPECT_EQ(bar.shown(), "pop_bed") << "nobody can have read it yet";
    pass(1.2);
    app.level->items.Lock(true);
    press_on("gzz_hotelroom_window");
    EXPECT_EQ(bar.shown(), "pop_bed") << "the input is locked";
    app.level->items.Lock(false);

    press_on("obj_hotelroom_trunk");
    EXPECT_EQ(bar.shown(), "bbt_hotelroom_trunk") << "it has a remark of its own";
    pass(3);
    // One press does two things: it clears the remark and still opens the close-up beneath it.
    press_on("gzz_hotelroom_window");
    EXPECT_EQ(bar.shown(), "");
    pass(1);
    EXPECT_EQ(app.level->subroom.GetCurrentSubRoom(), "zz_window");
}

TEST_F(Words, ARemarkStaysBehindInItsRoomUnlessItIsAboutLeaving) {
    CaptionBar& bar = widget<CaptionBar>();
    // A remark that has stood for 2 seconds belongs to the old room and goes. One made in the
    // moment of leaving is about the leaving and must survive the change.
    for (const double age : {2., 0.}) {
        bar.Show("pop_bed");
        pass(age);
        app.level->room.GotoRoom("rm_hotelroom");
        pass(1.5);
        EXPECT_EQ(bar.shown(), age > 0 ? "" : "pop_bed");
    }
}

TEST_F(Words, ARemarkGoesWhenItHasLostItsSubjectAndNotBefore) {
    CaptionBar& bar = widget<CaptionBar>();
    SubRoom& zones = app.level->subroom;
    const auto say = [&](const char* about = "") { bar.Show("pop_bed", {}, about), pass(1.2); };
    // Waits before it looks, so that a remark that is only fading is not taken for one that stays.
    const auto stays = [&] {
        pass(1.5);
        return !bar.shown().empty();
    };
    say();
    engine.messages.send(Event_ButtonMap_Click{});
    EXPECT_FALSE(stays()) << "over the map's title";
    press("obj_map_btn_close"), pass(1);
    say();
    engine.messages.send(Event_ButtonGuide_Click{});
    EXPECT_TRUE(stays()) << "over the guide";
    press("btn_int_strategy_guide_button_close"), pass(1);
    // There is no new remark here: the one said before the guide was opened is still up, and the
    // close-up takes it away.
    zones.GotoSubRoom("zz_window");
    EXPECT_FALSE(stays()) << "a close-up has come";

    // Said inside zz_window. Stepping out and coming back to the same close-up both leave it, and
    // only zz_stand counts as another place.
    say();
    zones.CloseSubRoom();
    EXPECT_TRUE(stays()) << "only a step back";
    zones.GotoSubRoom("zz_window");
    EXPECT_TRUE(stays()) << "back where it was said";
    zones.CloseSubRoom(), pass(1);
    zones.GotoSubRoom("zz_stand");
    EXPECT_FALSE(stays()) << "another close-up has come";

    scene.create(engine::Kind::Object, "obj_stand_lock", "zz_stand");
    // With a subject named, the remark lives as long as that object is in the scene.
    say("obj_stand_lock");
    EXPECT_TRUE(stays());
    scene.erase("obj_stand_lock");
    EXPECT_FALSE(stays()) << "it was opened";
}

TEST_F(Words, TheCloseButtonOfALargeZoneCanBePressedBesideARemark) {
    app.level->subroom.GotoSubRoom("zz_wardrobe");
    widget<CaptionBar>().Show("bbt_window_use_cane");
    pass(1.2);
    const engine::Object& button = scene["obj_int_frame_subroom_button_zz_wardrobe"];
    EXPECT_EQ(engine.pointer.hit(scene.world(button)({-24, -24})), &button);
    // A point 20 beyond the zone's left edge. It must belong to the frame, not to the remark or
    // the room behind.
    const engine::Point on_frame = scene.world(scene["zz_wardrobe"])({-scene["zz_wardrobe"].width / 2 - 20, 0});
    EXPECT_EQ(engine.pointer.hit(on_frame)->parent->name, "grd_int_frame_subroom_zz_wardrobe");
}

}  // namespace
