// Finding collectibles, and the widgets that tell of them and of achievements.
#include "game/levels/common/collectibles.hpp"

#include "game/interface/int_achievements.hpp"
#include "game/interface/int_button_all_collectibles.hpp"
#include "game/interface/int_button_collectibles.hpp"
#include "game/levels/common/achievements.hpp"
#include "game/levels/common/boards.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

namespace {

using namespace game;

// Finds jars, pieces and morphs, earns awards, and watches the widgets that report them: counters
// that slide in, the tab that fans them out, the popup for awards, and the boards they lead to. A
// find is counted at once, while its event is marked done only later, when its effect has ended.
// Widgets that want the same place wait for each other, so most tests let time pass in steps and
// look on both sides of a change. These names are the parts that several tests use.
constexpr const char *tab_button = "obj_int_button_all_collectibles_button",
                     *jar_count = "txt_int_button_collectibles_button_count",
                     *piece_count = "txt_int_button_collectibles2_button_count";

struct Collecting : testing::Test, Player {
    Collecting() { app.record.gamemode = Hardcore; }  // no page of the tutorial pauses the level

    Level& level() { return *app.level; }
    // Fetched from the current level on each call, so it is still right after LevelSwitch.
    Collectibles& found() { return level().service<Collectibles>(); }
    template <class W> W& widget() { return level().interface.get<W>(); }
    engine::Object& object(const std::string& name) { return engine.scene[name]; }
    // The counters show their number as the first parameter of a text, so it is compared as a
    // string.
    std::string count(const char* text) { return object(text).params[0]; }

    void point_at(const std::string& name) { engine.pointer.move(engine.scene.world(object(name))({})), pass(.02); }
    void point_away() { engine.pointer.move({512, 5}), pass(.02); }
    void tap(const std::string& name) {  // and does not wait
        point_at(name);
        // Makes sure that nothing lies over the object, as the press goes to a point. A failed
        // ASSERT leaves only this helper, and the test goes on.
        ASSERT_EQ(engine.pointer.hovered(), &object(name)) << name;
        engine.pointer.press(engine.pointer.at());
        engine.pointer.release(engine.pointer.at());
        pass(.03);
    }
    void earn(const char* award) { level().service<Achievements>().CheckGiveCustomAchiev(award); }
};

TEST_F(Collecting, AJarCountsAtOnceAndItsCounterTakesTheTabsPlaceForAWhile) {
    ASSERT_TRUE(press("spr_hotelroom_collect_item"));
    EXPECT_TRUE(found().IsGetCollectibles("get_collect_item_3"));
    // The count does not wait for the sparks, but the event does: it is not done yet here and is
    // done 1.1 seconds later.
    EXPECT_EQ(count(jar_count), "1");
    EXPECT_FALSE(level().progress.IsEventDone("get_collect_item_3"));
    const std::string jar = "spr_hotelroom_collect_item", sparks = "pfx_effect_ho_" + jar;
    pass(.5);
    EXPECT_TRUE(!engine.scene.find(jar) && engine.scene.find(sparks)) << "they end by themselves";
    pass(.6);
    EXPECT_FALSE(engine.scene.find(sparks));
    EXPECT_TRUE(level().progress.IsEventDone("get_collect_item_3"));
    // With the event done, the room loses the object that held the jar.
    EXPECT_FALSE(engine.scene.find("obj_hotelroom_collect"));
    EXPECT_EQ(object("obj_int_button_collectibles").x, 859);
    EXPECT_FALSE(engine.scene.shown(object(tab_button)));

    // The pointer on the counter holds it open for as long as it rests there. Its time runs only
    // after the pointer has left, and then the tab gets its place back.
    point_at("obj_int_button_collectibles_button");
    pass(10);
    EXPECT_TRUE(widget<JarCounter>().shown());
    point_away();
    pass(3.5);
    EXPECT_FALSE(engine.scene.shown(object("obj_int_button_collectibles")));
    EXPECT_TRUE(engine.scene.takes_input(object(tab_button)));
}

TEST_F(Collecting, FindsOutlastANewGameAndStrangeNamesCountForNothing) {
    ASSERT_TRUE(press("spr_hotelroom_collect_item"));
    ASSERT_TRUE(press("spr_hotelroom_collect_morph_item"));
    // None of these four calls may count: two numbers that do not exist, a jar handed in as a
    // morph, and the morph that the press above has already found.
    found().GetCollectItem(14);
    found().GetCollect2Done("get_collect2_item_21");
    found().GetMorphItem("get_collect_item_5");
    found().GetMorphItem("get_collect_morph_item_3");
    EXPECT_EQ(app.record.achievements.count["get_morph_collect"], 1);
    // A name in the saved record that belongs to no collectible must be passed over when the finds
    // are counted again.
    app.record.collectibles.insert("get_collect_item_99");

    // Resets the progress of the play. The finds are kept in the record beside it, so the new
    // level counts them and leaves their objects out of the room.
    app.ProgressReset("std");
    app.LevelSwitch("level1");
    settle();
    EXPECT_EQ(found().CollectiblesGetDoneItems(), 1);
    EXPECT_EQ(found().Collectibles2GetDoneItems(), 0);
    EXPECT_EQ(found().MorphGetDoneItems(), 1);
    EXPECT_FALSE(found().IsGetCollectibles("get_collect_item_99"));
    EXPECT_FALSE(engine.scene.find("obj_hotelroom_collect"));
    EXPECT_FALSE(engine.scene.find("obj_hotelroom_morph"));
}

TEST_F(Collecting, ASecondPieceWaitsUntilTheCounterOfTheFirstHasGone) {
    found().GetCollect2Done("get_collect2_item_7");
    pass(1);
    found().GetCollect2Done("get_collect2_item_8");
    // 4.6 seconds after the first find its counter has gone, and the number has still not moved.
    // The second piece shows itself .3 seconds later, with its own count.
    pass(3.6);
    EXPECT_EQ(count(piece_count), "1");
    EXPECT_FALSE(widget<PieceCounter>().shown());
    pass(.3);
    EXPECT_EQ(count(piece_count), "2");
    EXPECT_TRUE(widget<PieceCounter>().shown());
    pass(5);
    EXPECT_FALSE(widget<PieceCounter>().shown());
    found().GetCollect2Done("get_collect2_item_9");
    // With no counter in the way the number changes at once, though the event still waits for the
    // effect to end.
    EXPECT_EQ(count(piece_count), "3");
    EXPECT_FALSE(level().progress.IsEventDone("get_collect2_item_9"));
}

TEST_F(Collecting, TheFanCountsInPlaceAndClosesOnlyWhenThePointerHasLeftIt) {
    tap(tab_button);
    pass(.7);
    // The fan is open, so the find has to raise the number where it already stands.
    found().GetMorphItem("get_collect_morph_item_3");
    // Each part is held for 5 seconds, longer than the 3.8 that later suffice to close the fan, so
    // it is the pointer that keeps it open.
    for (const char* part : {tab_button, "spr_int_button_morph", "obj_int_button_collectibles2_button"}) {
        point_at(part);
        pass(5);
        EXPECT_TRUE(widget<BonusTab>().GetState().open) << part;
    }
    EXPECT_TRUE(widget<MorphCounter>().shown());
    EXPECT_EQ(count("txt_int_button_morph_count"), "1");
    point_away();
    pass(3.8);
    EXPECT_FALSE(widget<BonusTab>().GetState().open);
    // Closing the fan must take all three counters along, also the one that came up for the find.
    EXPECT_FALSE(widget<JarCounter>().shown() || widget<PieceCounter>().shown() || widget<MorphCounter>().shown());
}

TEST_F(Collecting, AchievementsThatComeTogetherAreShownInTurn) {
    earn("ho_one_min"), earn("ho_three_obj_three");
    // The second award waits until the first has had its time: at 4 seconds the first is still up,
    // at 5 the second has replaced it.
    pass(4);
    EXPECT_EQ(widget<AchievementPopup>().shown(), "ho_one_min");
    pass(1);
    EXPECT_EQ(widget<AchievementPopup>().shown(), "ho_three_obj_three");
    point_at("obj_int_achievements_button");
    pass(5.8);
    EXPECT_EQ(object("obj_int_achievements").x, 202);
    // The pointer does not hold the popup for good: 6.8 seconds after it was moved there, the
    // popup is gone.
    pass(1);
    EXPECT_EQ(widget<AchievementPopup>().shown(), "");

    // Equal pictures fall together in the set, so the same size as the list means that each award
    // has a picture of its own.
    std::set<std::string> icons;
    for (const Achievement& award : achievement_list()) {
        widget<AchievementPopup>().Show(std::string(award.name));
        EXPECT_TRUE(engine.texts.has(object("txt_int_achievements_achiev_name").text));
        icons.insert(object("spr_int_achievements_icon").picture);
    }
    icons.erase("");
    EXPECT_EQ(icons.size(), achievement_list().size());
}

TEST_F(Collecting, ABoardThatIsOpenedFromASceneOrAPuzzleHasNothingOverItsWayBack) {
    // Each round needs an award of its own, because one that has been earned is not announced a
    // second time.
    for (const auto& [place, award] : {std::pair{"ho_sparoom", "ho_one_min"}, {"mg_light", "mg_one_min"}}) {
        level().room.GotoRoom(place);
        settle(), pass(1);
        // Noted before the board is opened. Whether the inventory belongs on the screen depends on
        // the place, and coming back must restore just that.
        const bool bar = engine.scene.shown(object("int_inventory"));
        earn(award);
        pass(.7);
        tap("obj_int_achievements_button");
        settle();
        EXPECT_EQ(level().room.GetCurrent(), "rm_achievements") << "from " << place;
        for (const char* widget : {"int_inventory", "int_button_hint", "int_button_map"})
            EXPECT_FALSE(engine.scene.shown(object(widget))) << widget << " from " << place;
        ASSERT_TRUE(press("obj_achievements_btn_exit"));
        settle(), pass(1);
        EXPECT_EQ(level().room.GetCurrent(), place);
        EXPECT_EQ(engine.scene.shown(object("int_inventory")), bar) << "not over a list of what to find";
    }
}

TEST_F(Collecting, EachWidgetLeadsFromAZoneToItsBoardAndBackToThePlay) {
    const std::pair<std::string, const char*> ways[] = {{"achievements", "obj_int_achievements_button"},
                                                        {"collectibles", "obj_int_button_collectibles_button"},
                                                        {"collectibles2", "obj_int_button_collectibles2_button"}};
    for (const auto& [board, button] : ways) {
        level().subroom.GotoSubRoom("zz_window");
        settle();
        // The popup appears only for a new award, while the two collectible boards are reached
        // through the opened tab.
        if (board == "achievements") earn("mg_one_min");
        else tap(tab_button);
        pass(.7);
        tap(button);
        settle();
        EXPECT_EQ(level().room.GetCurrent(), "rm_" + board);
        // The progress keeps the room of the play while a board is open, so a board does not
        // become the current room.
        EXPECT_EQ(level().progress.common().currentroom, "rm_hotelroom");
        // The way to the board must close the zone, and the exit then leads to the room itself.
        EXPECT_FALSE(level().subroom.IsInSubRoom());
        EXPECT_FALSE(engine.scene.shown(object("int_inventory")));
        EXPECT_THAT(level().audio.GetAudio(Audio::MusEnv), testing::ElementsAre("mus_env/aud_ho_mus_env"));

        ASSERT_TRUE(press("obj_" + board + "_btn_exit"));
        settle();
        EXPECT_EQ(level().room.GetCurrent(), "rm_hotelroom");
        EXPECT_TRUE(engine.scene.takes_input(object("int_inventory")));
        EXPECT_FALSE(widget<BonusTab>().GetState().open);
        EXPECT_EQ(widget<AchievementPopup>().shown(), "");
        // The board had replaced the room's music with its own, so the way back must bring the
        // track in again.
        EXPECT_THAT(level().audio.GetAudio(Audio::MusEnv), testing::ElementsAre(testing::HasSubstr("aud_track")));
    }
}

}  // namespace
