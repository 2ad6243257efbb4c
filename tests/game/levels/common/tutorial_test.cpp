/*
 * Asks for tutorial pages in a running level and checks which one comes up, what answers it and
 * what follows. A page is asked for, given a second to fade in, then answered by a button, by the
 * back key or by the very press or drag it speaks of. What has been read is kept in the progress
 * entry "see_tutorial", which outlives a page, so tests that want a page again clear that entry or
 * take the page out of it. The last tests give the secret room pages of its own, and hold the page
 * table against the texts, the screen and the story's rows.
 */
#include "game/levels/common/tutorial.hpp"
#include "game/interface/int_map.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"
#include "tests/support/player.hpp"

#include <gmock/gmock.h>

using namespace game;
using testing::ElementsAre;

namespace {

// In the first room, with a tutorial that has not begun.
struct Pages : testing::Test, Player {
    // Bound once, with the tutorial and the box taken from it in this order, so these tests must
    // stay within one level.
    Level& level = *app.level;
    Tutorial& tutorial = level.service<Tutorial>();
    TutorialBox& box = level.interface.get<TutorialBox>();

    Pages() { record() = {}; }
    ProgressEntry& record() { return level.progress.entry("see_tutorial"); }
    void ask(const std::string& page) { tutorial.TutorialShow("tutorial_page_" + page), pass(1); }
    void answer(const std::string& button) {
        ASSERT_TRUE(press("obj_int_tutorial_buttons_" + button));
        pass(1);
    }
    // The sizeof includes the closing null and so skips the underscore as well:
    // "str_tutorial_page_2" gives "2". An empty box is caught first, since substr would throw on
    // it.
    std::string page() const { return box.text().empty() ? "" : box.text().substr(sizeof "str_tutorial_page"); }
};

TEST_F(Pages, TheFirstBlocksThePlayAndLeadsToTheSecond) {
    ask("1");
    EXPECT_FALSE(press("gzz_hotelroom_roomdoor"));
    EXPECT_EQ(engine.scene["txt_int_tutorial_buttons_left"].text, "str_int_tutorial_yes");
    answer("left");
    EXPECT_EQ(page(), "2");
    EXPECT_EQ(engine.scene["spr_int_tutorial_arrow_1"].parent->name, "gzz_hotelroom_roomdoor");
    // Asking is not without effect: it answers as the back key would be answered, and closes the
    // page. Hence true here and false a second later, and the page counts as read.
    EXPECT_TRUE(box.GetTutorialActive()) << "the back key";
    pass(1);
    EXPECT_FALSE(box.GetTutorialActive());
    EXPECT_FALSE(engine.scene.find("spr_int_tutorial_arrow_1"));
    ask("2");
    EXPECT_EQ(page(), "") << "each comes once";
}

TEST_F(Pages, ThePressThatAPageAsksForAnswersItAndReachesItsSubject) {
    record().start = true;
    ask("2");
    ASSERT_TRUE(press("gzz_hotelroom_roomdoor"));
    EXPECT_TRUE(tutorial.shown("tutorial_page_2"));
    EXPECT_EQ(level.subroom.GetCurrentSubRoom(), "zz_roomdoor");
    pass(1);
    EXPECT_EQ(page(), "3");
    // The lock lies over the box, so a press there must not count as the press the page waits for.
    level.items.Lock(true);
    press("obj_int_lock");
    EXPECT_EQ(page(), "3") << "a press on what lies over the box is no answer";
}

TEST_F(Pages, SoDoesTheDrag) {
    record().start = true;
    // Plays the story up to the use of the symbol, passing over events that earlier steps have
    // already brought about.
    for (const story::Walk& walk : level.chapter->walkthrough()) {
        if (walk.event == "use_hotelsymbol") break;
        if (!done(walk.event.text)) act(walk.event.text);
    }
    level.subroom.CloseSubRoomAll();
    open_item("");
    settle();
    // The page may have been read on the way here, and one that is marked would not come again.
    record().unmark.erase("tutorial_page_5");
    level.subroom.GotoSubRoom("zz_wardrobe");
    pass(1);
    ASSERT_EQ(page(), "5");
    ASSERT_TRUE(drag("inv_hotelsymbol", "obj_wardrobe_use_hotelsymbol"));
    EXPECT_TRUE(tutorial.shown("tutorial_page_5"));
    settle();
    EXPECT_TRUE(done("use_hotelsymbol"));
}

TEST_F(Pages, OneThatIsAskedForWhileAnotherFadesInFollowsItAndLeavesItUnread) {
    tutorial.TutorialShow("tutorial_page_20");
    pass(.1);
    tutorial.TutorialShow("tutorial_page_23");
    // The latest request wins: 23 is dropped without being seen, and 20 gives way once its fade is
    // over. Neither is marked, so both can still come later.
    tutorial.TutorialShow("tutorial_page_26");
    EXPECT_EQ(page(), "20");
    pass(1.2);
    EXPECT_EQ(page(), "26");
    answer("left");
    EXPECT_THAT(record().unmark, ElementsAre("tutorial_page_26"));
}

TEST_F(Pages, AnswersAndGameModeDecideWhatStillComes) {
    // plain tells whether an ordinary page, 18, still comes after the answer, and noskip whether
    // page 1 does. The middle button stops the first kind alone, the right one both, and Advanced
    // stops both whatever was answered.
    const struct {
        const char* button;
        int mode;
        bool plain, noskip;
    } cases[] = {{"left", Casual, true, true},
                 {"mid", Casual, false, true},
                 {"right", Casual, false, false},
                 {"left", Advanced, false, false},
                 {"left", Custom, true, true}};
    for (const auto& [button, mode, plain, noskip] : cases) {
        SCOPED_TRACE(button + std::to_string(mode));
        record() = {};
        record().start = true;
        // Page 20 is answered in Casual, so that it comes in every case. The mode under test is
        // set afterwards.
        app.record.gamemode = Casual;
        ask("20");
        answer(button);
        app.record.gamemode = mode;
        // There is no page 99, and asking for it must simply bring nothing.
        for (const auto& [id, comes] : {std::pair{"18", plain}, {"1", noskip}, {"99", false}}) {
            ask(id);
            EXPECT_EQ(page() == id, comes) << id;
            if (page().empty()) continue;
            EXPECT_EQ(engine.scene["obj_int_tutorial_buttons_mid"].visible, button == std::string("left"));
            answer("left");
        }
    }
}

TEST_F(Pages, SpeakOfNothingThatTheGameModeHasSwitchedOff) {
    app.record.gamemode = Custom;
    GameModeCustom& helps = app.record.gamemode_custom;
    for (const auto& [id, help] : {std::pair{"2", &GameModeCustom::sparkle_area},
                                   {"6", &GameModeCustom::sparkle_ho},
                                   {"10", &GameModeCustom::plus_inv},
                                   {"4", &GameModeCustom::hint},
                                   {"13", &GameModeCustom::tasks}}) {
        // With its help switched off a page gives way to its plain wording, "2_plain" for "2", or
        // stays away if the texts have none.
        const std::string plain = std::string(id) + "_plain",
                          instead = engine.texts.has("str_tutorial_page_" + plain) ? plain : "";
        for (const bool on : {true, false}) {
            record() = {};
            helps.*help = on;
            ask(id);
            EXPECT_EQ(page(), on ? id : instead);
            box.TutorialHide(), pass(1);
        }
    }
}

TEST_F(Pages, TheMapsPageGoesWithTheMap) {
    // Closed once while the page still fades in and once when it is fully there. That it comes up
    // again in the second round shows that going with the map does not count as reading it.
    for (const double read_for : {.1, 1.}) {
        ASSERT_TRUE(press("obj_int_button_map_button"));
        pass(read_for);
        ASSERT_EQ(page(), "13");
        level.interface.get<Map>().Close();
        pass(1);
        EXPECT_FALSE(box.IsActive()) << read_for;
    }
}

TEST_F(Pages, ThoseOfTheSecretRoomDriveItsSearch) {
    static constexpr TutorialPage own[] = {{"tutorial_page_1_secret", 512, 300}, {"tutorial_page_2_secret", 512, 300},
                                           {"tutorial_page_3_secret", 512, 300}, {"tutorial_page_4_secret", 512, 300},
                                           {"tutorial_page_5_secret", 512, 300}, {"tutorial_page_6_secret", 512, 300}};
    std::string trace;
    const auto notes = [&](const char* word) { return [&trace, word] { trace += word; }; };
    engine.measure = [](const engine::Object&) { return engine::Point{40, 20}; };  // looks no words up
    level.progress.current = "secret";
    tutorial.pages = own;
    // Each callback notes its own name, so the trace shows at which page the search is held and
    // which part of it is brought in.
    tutorial.search = {notes("counter "), notes("task "), notes("stage "), notes("clock "), notes("pause ")};
    ask("1_secret");
    EXPECT_FALSE(press("obj_int_tutorial_buttons_mid"));
    // Four answers lead through pages 1 to 4, with one pause for each page. The counter comes
    // after the first and the task after the last.
    for (int i = 0; i < 4; ++i) answer("left");
    EXPECT_EQ(std::exchange(trace, ""), "pause counter pause pause pause task ");
    ask("5_secret"), answer("left");
    // The exchange empties the trace as it is read, so the next stretch starts afresh.
    EXPECT_EQ(std::exchange(trace, ""), "pause clock ");
    ask("6_secret"), answer("right");
    EXPECT_EQ(trace, "pause task stage ");
    EXPECT_TRUE(level.progress.IsEventDone("see_tutorial_secret"));
}

TEST_F(Pages, AllHaveWordsAndLieOnTheScreenAndTheRowsAskForNoOthers) {
    std::set<std::string> known;
    for (const TutorialPage& page : tutorial.pages) {
        known.insert(page.id);
        EXPECT_TRUE(engine.texts.has("str_" + std::string(page.id))) << page.id;
        // Allows posx from 211 to 813 and posy from 130 to 638 on a screen of 1024 by 768, which
        // keeps 211 and 130 free towards the edges.
        EXPECT_TRUE(std::abs(page.posx - 512) <= 512 - 211 && std::abs(page.posy - 384) <= 384 - 130) << page.id;
        for (const TutorialArrow& arrow : page.arrows) {
            const std::string target = arrow.target;
            const bool slot = target.starts_with("sub_int_inventory_");  // comes with its item
            EXPECT_TRUE(target.empty() || slot || engine.scene.find(target)) << target;
        }
    }
    // An unknown page is passed over in silence, so a misspelt name in a row would go unnoticed in
    // play. This walk catches it.
    for (const story::Room* room : level.chapter->rooms)
        story::walk(*room, {.step = [&](const story::Step& step, const auto&) {
            EXPECT_TRUE(step.kind != story::Step::Tutorial || known.contains(step.object.text)) << step.object.text;
        }});
}

}  // namespace
