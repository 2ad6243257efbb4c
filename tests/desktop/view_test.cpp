// What the window shows, and what it paints ahead.
#include "desktop/view.hpp"

#include "desktop/foresight.hpp"
#include "engine/assets.hpp"
#include "game/dialogs/dialogs.hpp"
#include "game/interface/int_effects.hpp"
#include "game/levels/common/story/names.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using engine::Kind;
using engine::Object;
using engine::Pose;

namespace {

struct Seen : testing::Test {
    Seen() { view.resize(1024, 768); }

    // x and y of the box are its middle: {200, 200, 100, 100} covers 150 to 250 both ways. The
    // points sampled in the tests are reckoned from that.
    Object& add(const std::string& name, const std::string& picture, engine::Rect box) {
        Object& o = engine.scene.create(Kind::Sprite, name, "level");
        o.picture = picture;
        o.x = box.x, o.y = box.y, o.width = box.w, o.height = box.h;
        return o;
    }
    // The tests that pass 0 as the second value instead see the picture come together over several
    // calls and have to repeat them. With 60 one call is enough.
    void draw() { view.draw(0, 60); }
    // Reads the finished pixel from the window. The point has to lie within the size set by
    // resize(), as it goes straight into the row.
    desktop::Colour at(int x, int y) const { return desktop::unpacked(view.window().row(y)[x]); }
    float tone(int x, int y) const { return desktop::brightness(at(x, y)); }

    engine::Engine engine{1};
    desktop::Pictures pictures{engine::assets(), engine.texts};
    // Comes last because it is built from the two members above.
    desktop::View view{engine, pictures};
};

}  // namespace

TEST_F(Seen, APlaceIsNeverShownWithoutItsBackdrop) {
    add("back", "shape:room", {512, 384, 1366, 768});
    add("thing", "shape:fill colour=ffffff", {100, 100, 20, 20});
    // Ends with the first draw that changed anything. By then the backdrop must be there, even if
    // the small thing was ready sooner. The point sampled lies far from the thing, so it can only
    // be the backdrop.
    while (view.draw(0, 0).areas.empty()) {
    }
    EXPECT_GT(tone(512, 300), 0.1f);
}

TEST_F(Seen, WhatIsInABoxWaitsForItsFrame) {
    for (const char* box : {"box", "other_box"}) engine.scene.create(Kind::Object, box, &engine.scene.root());
    // Frame and words share a box, while the third sprite is in another one and shows that only
    // the same box makes things wait.
    engine.scene.attach(add("frame", "shape:panel", {512, 384, 900, 700}), engine.scene["box"]);
    engine.scene.attach(add("words", "shape:fill colour=ffffff", {512, 384, 20, 20}), engine.scene["box"]);
    engine.scene.attach(add("other_words", "shape:fill colour=ffffff", {20, 20, 20, 20}), engine.scene["other_box"]);
    // (512, 300) is inside the panel but above the words, so it tells when the frame has come.
    // Until then the words stay dark, and in the very draw that brings the frame they must be
    // there too.
    for (view.draw(0, 0); tone(512, 300) == 0; view.draw(0, 0)) {
        EXPECT_EQ(tone(512, 384), 0);
        EXPECT_EQ(tone(20, 20), 1);
    }
    EXPECT_EQ(tone(512, 384), 1);
}

TEST_F(Seen, WhatStandsTouchesTheGroundAndDarkensIt) {
    add("ground", "shape:fill colour=ffffff", {512, 384, 1024, 768});
    add("car", "🚗", {200, 300, 100, 200}).pose.rest = Pose::Stands;  // far lower than its box
    draw();
    // The box reaches from 200 to 400. Its middle still shows white ground because the car sits at
    // the bottom, 380 meets the car, and 401 lies just below the box, where only a shadow can
    // darken the ground.
    EXPECT_GT(tone(200, 300), 0.99f);
    EXPECT_LT(tone(200, 380), 0.8f);
    EXPECT_LT(tone(200, 401), 0.8f);
}

TEST_F(Seen, WhatIsOnASideWallShrinksTowardTheEye) {
    add("door", "shape:fill colour=ffffff", {900, 400, 100, 300}).pose = {Pose::OnSideWall, -3.88f, -0.23f};
    draw();
    // The box reaches from 850 to 950 and down to 550. Near its right edge the door comes down to
    // 540, near its left edge it covers 490 but no longer 540, so the left side is the far,
    // shorter one.
    EXPECT_GT(tone(948, 540), 0.5f);
    EXPECT_LT(tone(852, 540), 0.1f);
    EXPECT_GT(tone(852, 490), 0.5f);
}

TEST_F(Seen, ABoxHasATopAndASideAndNothingBeyondItsCorners) {
    add("box", "shape:boards wood=ffffff", {600, 500, 200, 100}).pose = {Pose::Hangs, -1.2f, -1.5f, 0.3f};
    draw();
    // The front covers 500 to 700 across and 450 to 550 down. So 445 can only be the top and 495
    // only the side, and the last two points lie just outside, where neither may spill over.
    EXPECT_GT(tone(600, 445), 0.1f);
    EXPECT_GT(tone(495, 500), 0.1f);
    EXPECT_LT(tone(505, 554), 0.05f) << "below the nearer corner";
    EXPECT_LT(tone(704, 455), 0.05f) << "beside the farther one";
}

TEST_F(Seen, WhatHangsOnADoorSwingsWithItWhileThatShowsIt) {
    Object& leaf = add("anm_leaf", "shape:door_leaf", {400, 400, 200, 400});
    // Placed relative to the leaf once attached: 60 to the right of its middle at 400 makes 460.
    Object& sign = add("deco_sign", "shape:fill colour=ffffff", {60, 0, 40, 40});
    engine.scene.attach(sign, leaf);
    draw();
    EXPECT_GT(tone(460, 400), 0.9f);

    leaf.kind = Kind::Animation;
    // At the end of this clip the door stands open, and the sign must have gone along to the left
    // instead of staying at 460.
    leaf.clip = "use_key", leaf.progress = 1;
    sign.worn = 1;
    draw();
    EXPECT_LT(tone(460, 400), 0.1f);
    EXPECT_GT(tone(350, 433), 0.9f);

    // Two pictures in one, parted by the bar, and the last frame shows the second. Both are black,
    // so a sign still drawn would stand out in white.
    leaf.picture = "shape:fill colour=000000 | shape:fill colour=000000";
    leaf.clip = "", leaf.frame = leaf.frames - 1;
    draw();
    EXPECT_LT(tone(460, 400), 0.1f) << "it hung on the first picture only";
}

TEST_F(Seen, AStillShowsItsPlaceWithinItsBoxWhetherItIsLoadedOrNot) {
    Object& back = add("back_rm_red", "shape:fill colour=ff0000", {512, 384, 1366, 768});
    engine.scene.attach(back, engine.scene.create(Kind::Object, "rm_red"));
    // The mirror shows the very room in which it hangs, so a still drawn without a limit would
    // contain itself endlessly.
    engine.scene.attach(add("mirror", "place:rm_red", {0, 0, 90, 90}), *back.parent);  // must not go on for ever
    add("loaded", "place:rm_red", {200, 200, 100, 100});
    add("elsewhere", "place:rm_hotelroom", {600, 200, 200, 120});
    draw();
    // The loaded still ends at 250: 248 is inside and red, 252 is outside and has none of the
    // backdrop's red, though the room's own backdrop is larger than the window.
    EXPECT_EQ(at(248, 248).r, 1);
    EXPECT_EQ(at(252, 200).r, 0);
    // This room was never made in the scene, so its still has to be built for the purpose. The box
    // ends at 260, and two pixels below it nothing may show.
    EXPECT_GT(tone(600, 170), 0.05f);
    EXPECT_EQ(tone(600, 262), 0);
}

TEST_F(Seen, SparksRunThroughAFindsShapeAlsoWhenItHasGone) {
    game::add_burst_within(engine.scene, "sparks", add("coin", "shape:fill colour=ffffff", {500, 400, 100, 100}),
                           engine.scene.level());
    // Drawn once while the coin is still there. After that it is erased, and the sparks have to
    // keep to its shape without it.
    draw();
    engine.scene.erase("coin");
    view.draw(.4, 60);
    EXPECT_GT(tone(500, 400), .1f);
    EXPECT_GT(tone(540, 400), 0);
    // The coin reached to 550, so sparks may be at 540 but not at 560.
    EXPECT_EQ(tone(560, 400), 0);
}

TEST(Foresight, ReachesAsFarAsOnePress) {
    Player player;
    player.settle();
    std::vector<std::string> names;
    for (const Object* place : desktop::foresee(player.engine.scene).one_press_away) names.push_back(place->name);
    // Others may be foreseen as well, but these three must be among them. The next check names two
    // that must not be.
    EXPECT_THAT(names, testing::IsSupersetOf({"zz_window", "rm_corridor", "ho_sparoom"}));
    EXPECT_THAT(names, testing::Not(testing::Contains(testing::AnyOf("zz_cart", "mg_light"))));
}

// No chapter runs there, so whatever the room shows is built for this panel. What it lacks is reported.
TEST(Menu, ShowsAnyRoomInWhichThePlayerStopped) {
    Player player({}, "menu");
    desktop::Pictures pictures(engine::assets(), player.engine.texts);
    desktop::View view(player.engine, pictures);
    view.resize(512, 384);
    auto& progress = player.app.record.progress;
    progress["std"].common.gamewin = true;  // else the bonus chapter is not offered
    for (const game::story::Chapter* chapter : game::chapters()) {
        std::vector<std::string> places;
        // Items are left out here although they stand among the rooms, and the venues are added to
        // the same list.
        for (const game::story::Room* room : chapter->rooms)
            if (!game::story::is_item(*room)) places.emplace_back(room->name);
        for (const game::story::Venue* venue : chapter->venues) places.emplace_back(venue->name);
        for (const std::string& place : places) {
            game::ProgressCommon& stopped = progress[chapter->progress.text].common;
            // Written before the dialog opens, since the panel takes its picture from this record.
            stopped.gamestart = true, stopped.chapter = chapter->name.text, stopped.currentroom = place;
            player.app.level->service<game::Dialogs>().DialogWindowShow("playchoice");
            player.pass(.4);
            const Object& panel =
                player.engine.scene["spr_dialog_playchoice_" + std::string(chapter->progress) + "_miniback"];
            EXPECT_EQ(panel.picture, "place:" + place);
            EXPECT_TRUE(player.engine.scene.shown(panel));
            view.draw(0, 60);
            // The dialog is answered and given time to go, so that the next place opens it anew
            // instead of finding the old panel.
            player.press("dialog_playchoice_button_center");
            player.pass(.6);
        }
    }
}
