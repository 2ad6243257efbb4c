// The diary and the room slider, which the first chapter does not use.
#include "game/interface/int_button_diary.hpp"
#include "game/interface/int_diary.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_slider.hpp"
#include "game/levels/common/hint_pointers.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using namespace game;
using testing::ElementsAre;

namespace {
// The level and scene references are bound once, when the fixture is built, so the tests here stay
// in one level and change rooms with go().
struct DiaryAndSlider : testing::Test {
    Player player;
    Level& level = *player.app.level;
    engine::Scene& scene = level.scene;

    bool locked() { return level.interface.get<LockVeil>().shown(); }
    bool live(const std::string& side) { return scene.takes_input(scene["obj_int_slider_clk_" + side]); }
    // Two seconds pass here so that callers look at the scene after the change and not in the
    // middle of it.
    void go(const std::string& room) {
        level.room.GotoRoom(room, false);
        player.pass(2);
    }
    // The room and its parts are made by hand and have to stand before go() enters them;
    // InitSlider follows the arrival. The tests read the x of obj_car_center as the amount of
    // panning.
    RoomSlider& enter_wide_room() {
        engine::Object& room = scene.create(engine::Kind::Object, "rm_car");
        scene.create(engine::Kind::Object, "rm_car_providence", &room);
        scene.create(engine::Kind::Object, "obj_car_center", &room);
        go("rm_car");
        auto& slider = level.interface.get<RoomSlider>();
        slider.InitSlider("rm_car");
        player.pass(1);
        return slider;
    }
    // Resting the pointer on an arrow is enough to pan, nothing is pressed. The pointer then goes
    // to the middle of the screen, so that one call makes one step. The veil must be up after 0.2
    // seconds and gone a second later.
    float pan(const std::string& side) {
        player.engine.pointer.move(scene.world(scene["obj_int_slider_clk_" + side])({0, 0}));
        player.pass(.2);
        EXPECT_TRUE(locked());
        player.engine.pointer.move({512, 384});
        player.pass(1);
        EXPECT_FALSE(locked());
        return scene["obj_car_center"].x;
    }
};
}  // namespace

TEST_F(DiaryAndSlider, TheDiaryOffersWhatIsUnlockedAndFlagsWhatIsUnread) {
    auto& diary = level.interface.add<Diary>(26);
    // ray_2 is added twice but kept once, at its first place, so five calls leave four lines.
    for (const char* note : {"ray_2", "ben_3", "ray_2", "ben_1", "nobody"}) AddNoteDiary(level, note);
    EXPECT_EQ(level.progress.entry("diary_order").state, "ray_2\nben_3\nben_1\nnobody\n");
    player.engine.messages.send(Event_ButtonDiary_Click{});
    player.pass(.5);
    // The message opens the diary with a delay: after 0.5 seconds input is blocked and show is
    // still false, after 1.1 seconds both have changed.
    EXPECT_TRUE(locked() && !diary.show);
    player.pass(.6);
    EXPECT_TRUE(!locked() && diary.show);
    EXPECT_FALSE(scene["obj_diary_bookmark_1_button"].input || scene["txt_diary_bookmark_3_name"].visible);
    EXPECT_EQ(scene["spr_diary_bookmark_1_flag"].alpha, 1);
    EXPECT_TRUE(player.press("obj_diary_arrow_right"));
    EXPECT_EQ(scene["txt_diary_numerator_page"].text, "2");
    EXPECT_EQ(scene["spr_diary_bookmark_1_flag"].alpha, 0);
    EXPECT_FALSE(scene["obj_diary_arrow_left"].input || scene["obj_diary_arrow_right"].input);
    EXPECT_TRUE(player.press("obj_diary_bookmark_2_button"));
    EXPECT_FALSE(scene["obj_diary_bookmark_1_page"].visible);
    // ray_2 and ben_1 no longer count as unread. ben_3 still does although its bookmark is open,
    // and so does nobody.
    EXPECT_THAT(level.progress.common().diary_new, ElementsAre("ben_3", "nobody"));

    AddNoteDiary(level, "ben_2");
    // A note that arrives while its page is open stays at alpha 0 until the next opening. The
    // reference is held across closing and reopening, so the object must outlive both.
    const engine::Object& late = scene["obj_diary_bookmark_2_page_1_ben_2"];
    EXPECT_EQ(late.alpha, 0);
    EXPECT_TRUE(player.press("obj_diary_close"));
    player.pass(1.1);
    EXPECT_FALSE(diary.show || scene["int_diary"].visible || locked());
    diary.DiaryShow();
    EXPECT_TRUE(late.alpha == 1 && scene.shown(late)) << "it opens where it was shut";
}

TEST_F(DiaryAndSlider, TheBonusChapterHasBookmarksOfItsOwn) {
    // The chapter is set before the diary is built and shown; the highlight then hangs under
    // bookmark 8.
    level.progress.current = "ext";
    level.interface.add<Diary>(26).DiaryShow();
    EXPECT_EQ(scene["spr_diary_bookmark_over"].parent->name, "obj_diary_bookmark_8");
    EXPECT_FALSE(scene["obj_diary_bookmark_std"].visible);
}

TEST_F(DiaryAndSlider, ARoomPansUnderThePointerAndAMiniGameTakesTheArrowsDown) {
    RoomSlider& slider = enter_wide_room();
    scene.create(engine::Kind::Object, "obj_car_door", "obj_car_center");
    // At x 1200 the boot lies beyond the right edge, so its hint goes to the right arrow, while
    // the door gets a hint of its own.
    scene.create(engine::Kind::Object, "obj_car_boot", "obj_car_center").x = 1200;
    level.service<HintPointers>().show("obj_car_door");
    level.service<HintPointers>().show("obj_car_boot");
    EXPECT_THAT(level.service<HintPointers>().targets(), ElementsAre("obj_car_door", "spr_focus_arrow_right"));
    // The content moves against the view: a look to the left puts the centre at 427, one step
    // right brings it back to 0, and a second gives -427.
    EXPECT_EQ(pan("left"), 427);
    EXPECT_EQ(scene["obj_hint_obj_car_door"].x, 427);
    EXPECT_EQ(slider.current_pos, "left");
    EXPECT_TRUE(!live("left") && live("right") && !live("up"));
    EXPECT_EQ(pan("right"), 0);
    EXPECT_EQ(pan("right"), -427);
    player.engine.width = 1366;
    player.engine.messages.send(engine::ScreenModeChanged{});
    // A wider screen leaves less to pan. Both limits fit a picture 1878 wide: (1878 - 1024) / 2 =
    // 427 and (1878 - 1366) / 2 = 256.
    EXPECT_EQ(scene["rm_car_providence"].x, -256);
    EXPECT_EQ(scene["obj_int_slider_clk_left"].x, -630);
    slider.MoveBbtDown();
    go("mg_light");
    // The arrows sit 46 lower than their usual 384 until MoveBbtUp is called.
    EXPECT_EQ(scene["obj_int_slider"].y, 430);
    EXPECT_EQ(scene["obj_int_slider_clk_left"].alpha, 0);
    slider.MoveBbtUp();
    EXPECT_EQ(scene["obj_int_slider"].y, 384);
    slider.CloseSlider("rm_car");
    EXPECT_EQ(scene["obj_car_center"].x, 0);
}

TEST_F(DiaryAndSlider, ALockedSideStillLeadsBackAlsoAfterAReturnToTheRoom) {
    RoomSlider& slider = enter_wide_room();
    slider.Lock("rm_car", {RoomSlider::Right});
    slider.Unlock("rm_car", {RoomSlider::Up});
    pan("left");
    EXPECT_TRUE(live("up"));
    // Up is locked again while the view is on the left, and the room is then left and entered
    // anew. The position has to survive that, as InitSlider does not put the view back in the
    // middle.
    slider.Lock("rm_car", {RoomSlider::Up});
    go("rm_hotelroom");
    EXPECT_FALSE(live("right"));
    go("rm_car");
    slider.InitSlider("rm_car");
    player.pass(1);
    EXPECT_EQ(slider.current_pos, "left");
    // The lock on the right bars the step from the middle to the right, not the arrow itself: from
    // the left the same arrow still leads back to 0, and only there does it go dead.
    EXPECT_EQ(pan("right"), 0);
    EXPECT_TRUE(live("left") && !live("right"));
    EXPECT_EQ(scene["spr_focus_arrow_left"].alpha, 1);
}
