// Hidden-object scenes of every kind, played by real presses.
#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/scenery/scenery.hpp"
#include "game/levels/common/search/covers.hpp"
#include "game/levels/common/search/pairs.hpp"
#include "game/levels/common/search/silhouettes.hpp"
#include "game/levels/level1/rooms.hpp"
#include "game/levels/level2/rooms.hpp"
#include "game/levels/level3/rooms.hpp"
#include "game/levels/levelext/rooms.hpp"
#include "tests/game/levels/common/search/searcher.hpp"

namespace {

using namespace game;
using namespace game::story;
using Names = std::set<std::string>;

// Small scenes, each with a few of the things that a scene can hold.
// clang-format off
constexpr search::Scene desk_rows = {
    .theme = true,
    .finds = {{"pen_ink"}, {"photo"}, {.task = "note", .objects = {"spr_desk_note1_big", "spr_desk_note2_big"}}},
    .preparations = {{.task = "pen_ink", .piece = "spr_desk_pen", .place = "obj_desk_use_pen", .shadow = "spr_desk_pen_shadow",
                      .clip = {"anm_desk_ink_pen", "ink_pen"}, .end = {erase("anm_desk_ink_pen")}}},
    .diversions = {{.place = "obj_desk_clk_bell", .clip = {"anm_desk_bell", "bell"}, .caption = "bbt_desk_bell", .caption_first = true}},
    .notes = {{"spr_desk_photo"}, {"spr_desk_note1"}, {"spr_desk_note2"}},
};
// Two covers, one piece and the figure at the end make the 4 finds of its case.
constexpr search::Covers lake_rows = {.scene = {}, .covers = 2, .pieces = 1, .last = "figure", .end = {lower(Opaque, "spr_lake_figure1")}};
// The three tasks of the box and horse_win make 4 finds. The mirror stands in the finds and in the
// box, yet counts once. The step horse1 is no find.
constexpr search::Silhouettes hall_rows = {
    .scene = {.finds = {{"mirror"}}, .preparations = {{.task = "mirror", .piece = "spr_hall_mirror2", .place = "obj_hall_use_mirror"}}},
    .boxes = {{.tasks = {"lamp", "lute", "mirror"}, .step = "horse1", .piece = "spr_hall_horse_panel", .place = "obj_hall_use_horse", .part = "spr_hall_horse"}},
    .last = "horse_win", .last_object = "spr_hall_run", .clip = {"anm_hall_open_stash", "open_stash"},
};
// Two halves for each of two pairs, and the crystal, make 5 finds. The first half of "key" opens
// and closes by clips, the other halves move between a closed and an open place.
constexpr search::Pairs lids_rows = {
    .scene = {},
    .pairs = {{"key", {.opening = {"anm_lids_box_open", "box_open"}, .closing = {"anm_lids_box_close", "box_close"}}, {.closed = {400, 200}, .open = {480, 200}}},
              {"tree", {.closed = {200, 400}, .open = {280, 400}}, {.closed = {400, 400}, .open = {480, 400}}}},
    .last = "crystal",
};
// The made-up scenes share their room and their prize, so they differ in kind and rows alone. The
// rows are template arguments, which is why they have to be constants with static storage.
constexpr Venue desk = {.name = "ho_desk", .room = "rm_hall", .gives = "inv_doorkey", .make = scene_of_kind<Search, desk_rows>},
                lake = {.name = "ho_lake", .room = "rm_hall", .gives = "inv_doorkey", .make = scene_of_kind<CoverSearch, lake_rows>},
                hall = {.name = "ho_hall", .room = "rm_hall", .gives = "inv_doorkey", .make = scene_of_kind<SilhouetteSearch, hall_rows>},
                lids = {.name = "ho_lids", .room = "rm_hall", .gives = "inv_doorkey", .make = scene_of_kind<PairSearch, lids_rows>};
// clang-format on

struct Case {
    const Venue* venue;
    // What the countdown shows at the start, and how many finds the entry holds after the win.
    int finds;
    const char* chapter = nullptr;     // none: it is made up
    // 99 is more than any scene here has, so by default this never applies.
    std::size_t open_notes_from = 99;  // after so many finds come notes that stay open, and that leaving closes
};

// Runs each test below once for every row of the table of cases, with a player who already stands
// in the scene.
class EveryScene : public testing::TestWithParam<Case> {
protected:
    const Venue& venue = *GetParam().venue;
    // Must stay above the player, which is built from it: members are initialised in the order of
    // their declaration.
    const std::string folder = GetParam().chapter ? GetParam().chapter : Searcher::made_up().string();
    Searcher player{venue, folder};

    // What a won scene leaves behind: the player is back in the room with exactly one prize, the
    // way in is gone, and the inventory can be used again. It is asked after a win and also after
    // a load, and both must give the same.
    void expect_won() {
        EXPECT_EQ(player.app.level->room.GetCurrent(), venue.room.text);
        EXPECT_EQ(player.app.level->interface.get<Inventory>().count(venue.gives), 1);
        EXPECT_FALSE(player.engine.scene.find(gate_of(venue)));
        EXPECT_TRUE(player.engine.scene.takes_input(player.engine.scene["int_inventory"]));
        EXPECT_FALSE(player.panel().shown());
    }
};

TEST_P(EveryScene, IsSolvedByPressesAndGivesItsPrize) {
    EXPECT_EQ(player.countdown(), GetParam().finds);
    EXPECT_FALSE(player.engine.scene.shown(player.engine.scene["int_inventory"]));
    ASSERT_TRUE(player.solve(player.win));
    EXPECT_EQ(player.entry().found.size(), GetParam().finds);
    expect_won();
}

TEST_P(EveryScene, LooksTheSameAfterALoadOrAnotherVisitAtEveryStep) {
    // One move at a time along the hints, until the scene is won. Moves at which nothing is half
    // done are compared with what a load shows, and the odd ones also with another visit.
    for (int moves = 0; !player.entry().done; ++moves) {
        // Ends a scene that takes moves without getting nearer to its end.
        ASSERT_LT(moves, 40);
        ASSERT_FALSE(player.hinted().empty()) << "move " << moves;
        ASSERT_TRUE(player.step()) << "move " << moves;
        // A thing in the hand or an open note does not outlast leaving or loading, so there the
        // looks may differ and are not compared.
        const bool half_way = player.engine.pointer.dragged() || player.app.level->notes.open() ||
                              player.entry().found.size() >= GetParam().open_notes_from;
        if (half_way || player.entry().done) continue;
        const auto before = player.seen();
        const int left = player.countdown();
        if (moves % 2) {
            ASSERT_TRUE(player.press("grm_" + player.name + "_" + short_name(venue.room)));
            player.settle();
            // Back by way of the level and not by a press on the gate.
            player.app.level->room.GotoRoom(venue.name);
            player.settle(), player.pass(.5);
            EXPECT_EQ(player.changed(before), "") << "move " << moves;
        }
        player.reload();
        EXPECT_EQ(player.changed(before), "") << "move " << moves;
        EXPECT_EQ(player.countdown(), left);
    }
    player.reload();  // with the dialog still up
    expect_won();
}

TEST_P(EveryScene, StartsAnewFromASaveThatMakesNoSense) {
    // Taken before the first move, as the measure for what each damaged save must fall back to.
    const auto fresh = player.seen();
    // Played through once to get real finds and marks, out of which the damaged entries are made.
    ASSERT_TRUE(player.solve(player.win));
    const ProgressEntry won = player.entry();
    const auto first = won.found.front();
    struct Damaged {
        decltype(won.found) found = {};
        Names unmark = {};
        std::string state = {};
    };
    // In order: a task that does not exist, a real task with a wrong object, one find twice, all
    // finds without the win, and unknown marks with a state that cannot be read.
    const std::vector<Damaged> damaged = {
        {.found = {{"nothing", "int_taskpanel"}}},
        {.found = {{first.first, "room_hub"}}},
        {.found = {first, first}},
        {.found = won.found, .unmark = won.unmark},  // all found, and not won
        {.unmark = {"", "nothing"}, .state = "\xff 17 -"},
    };
    for (const Damaged& entry : damaged) {
        // The win has to be taken back first, or the load would take the scene for a finished one.
        player.entry().done = false;
        player.entry().found = entry.found, player.entry().unmark = entry.unmark, player.entry().state = entry.state;
        // The win has moved the player to the room outside, so the save is put back inside before
        // it is loaded.
        player.app.level->progress.common().currentroom = venue.name;
        player.reload();
        EXPECT_EQ(player.changed(fresh), "") << &entry - damaged.data();
    }
    // Looking fresh is not enough: after the last damaged entry the scene must still be playable
    // to its end.
    ASSERT_TRUE(player.solve(player.win));

    player.app.level->progress.common().currentroom = venue.name;  // won, and yet inside
    player.reload();
    expect_won();
}

// Also with a lock that somebody else frees at the wrong moment.
// The extras and the guide show a scene from its file alone, where no code hides its prize and its secrets.
TEST_P(EveryScene, ShowsNoMoreInItsPictureThanAtItsStart) {
    // The made-up scenes are not among the assets that the picture is built from below, so there
    // is nothing to compare.
    if (!GetParam().chapter) return;
    // A bare scene without a level, so that nothing but the file decides what is visible.
    engine::Scene still;
    ASSERT_TRUE(build_place(still, engine::assets(), venue.name.text));
    const auto at_start = player.seen();
    // Calls itself for the children, hence std::function and not auto. A thing that is hidden,
    // less than half opaque or below 800 returns before the loop, so its children are skipped with
    // it.
    const std::function<void(const engine::Object&)> look = [&](const engine::Object& o) {
        if (!o.visible || o.alpha < .5f || o.y > 800) return;
        EXPECT_TRUE(at_start.contains(o.name)) << o.name;
        for (const engine::Object* child : o.children) look(*child);
    };
    look(still[venue.name.text]);
}

TEST_P(EveryScene, CanStillBeWonAfterWildPressesAndDrags) {
    engine::Engine& engine = player.engine;
    std::vector<std::string> things;
    engine.scene.each([&](const engine::Object& o) {
        // Names begin with three letters, as in "spr_desk_pen", where "_desk_" is found at 3.
        // Names with g, such as gates, are left out, as they lead out of the scene.
        const bool own = o.name.find("_" + player.name + "_") == 3 && !o.name.starts_with("g");
        if (own && (o.on[static_cast<int>(engine::Pointing::Press)] || o.name.starts_with("obj_")))
            things.push_back(o.name);
    });
    player.app.level->interface.WidgetSetInput("int_achievements", false);  // a press on an award leads away
    const auto somewhere = [&] {
        const engine::Object* o =
            engine.scene.find(things[static_cast<std::size_t>(engine.whole(0, static_cast<int>(things.size()) - 1))]);
        // The names were collected at the start, so a thing may be gone by now or have no size.
        // Then the press goes to a fixed point near the top.
        return o && o->width > 0 ? engine.scene.position_in(*o, engine.scene.root()) : engine::Point{512, 20};
    };
    // Stops at the last find, so that the win is left to solve() below.
    for (int i = 0; i < 400 && player.countdown() > 1; ++i) {
        // Every third round drags from one thing to another, the others press and release on the
        // spot.
        const engine::Point from = somewhere(), to = i % 3 ? from : somewhere();
        engine.pointer.move(from), engine.pointer.press(from), engine.pointer.move(to), engine.pointer.release(to);
        // Between a sixtieth and half a second, so presses also fall into the middle of
        // animations.
        player.pass(engine.whole(1, 30) / 60.);
        // Frees the lock of the items at a moment when the scene may still count on it.
        if (i % 7 == 0) player.app.level->items.Lock(false);
    }
    // What is still moving comes to rest before the solver starts.
    player.pass(2), player.settle();
    ASSERT_TRUE(player.solve(player.win));
    EXPECT_EQ(player.entry().found.size(), GetParam().finds);
    expect_won();
}

// clang-format off
const Case cases[] = {
    {&sparoom, 16, "level1"}, {&procedureroom, 13, "level1"}, {&abandonedstuff, 13, "level1"}, {&vacationscarythings, 12, "level1"},
    {&pressurechamberdesk, 13, "level2"}, {&zuduzevazvessels, 16, "level2", 13}, {&mountainskierstuff, 12, "level2"}, {&inlake, 17, "level2"},
    {&doctorsinventions, 13, "level3"}, {&endlessstairs, 12, "level3"}, {&zuduzevazsbelongings, 16, "level3"}, {&inhallofwinners, 17, "level3"},
    {&insidefridge, 13, "levelext"}, {&alicestuff, 16, "levelext"}, {&secrethall, 13, "levelext"},
    {&desk, 4, nullptr, 2}, {&lake, 4}, {&hall, 4}, {&lids, 5},
};
// clang-format on
INSTANTIATE_TEST_SUITE_P(Searches, EveryScene, testing::ValuesIn(cases),
                         [](const auto& one) { return short_name(one.param.venue->name); });

// The text of a line on the panel, with its state read from the colour: red below .1 is done, from
// there to below 1 is marked, and 1 is a plain line that gets no ending.
std::string line(Searcher& player, int number) {
    const engine::Object& text = player.engine.scene["txt_int_taskpanel_task_" + std::to_string(number)];
    return player.engine.texts.find(text.text, text.params) + (text.red < .1f ? " done"
                                                               : text.red < 1 ? " marked"
                                                                              : "");
}
std::string caption(Searcher& player) { return player.app.level->interface.get<CaptionBar>().shown(); }
bool locked(Searcher& player) { return player.app.level->interface.get<LockVeil>().shown(); }

TEST(WordList, LinesCountDownWhenTheirFindsHaveFaded) {
    Searcher player(sparoom);
    EXPECT_EQ(line(player, 9), "Rubber duck (3)");
    // No time passes after either press, so both ducks are found while the line still shows the
    // old count.
    player.find("rubber_duck2", 0), player.find("rubber_duck", 0);
    EXPECT_FALSE(player.find("rubber_duck", 0));
    EXPECT_EQ(line(player, 9), "Rubber duck (3)");
    // Once they have faded, 3 less 2 leaves one duck, and a single one is written without a
    // number.
    player.pass(1.1);
    EXPECT_EQ(line(player, 9), "Rubber duck");
    player.find("rubber_duck1");
    EXPECT_EQ(line(player, 9), "Rubber duck done");
}

TEST(WordList, TheCandleIsFoundOnlyOnceAMatchHasLitIt) {
    Searcher player(sparoom);
    // Marked, because the candle cannot be taken before it is lit.
    EXPECT_EQ(line(player, 3), "Lit candle marked");
    EXPECT_FALSE(player.find("candle"));
    EXPECT_TRUE(player.hinted().contains("spr_sparoom_matches1"));

    player.find("matches1");
    player.find("hat");  // the match is in the hand: this drops it
    EXPECT_TRUE(player.entry().found.empty());
    EXPECT_TRUE(caption(player).starts_with("bbt_wrongapply"));
    // The dropped match is out of sight and the cursor is back, so the next press starts from a
    // free hand.
    EXPECT_EQ(player.thing("matches").alpha, 0);
    EXPECT_NE(player.engine.pointer.cursor, CURSOR_NULL);

    player.find("matches1");
    ASSERT_TRUE(player.press("obj_sparoom_use_matches"));
    player.settle();
    EXPECT_EQ(line(player, 3), "Lit candle");
    // The matches have done their work and give no second match.
    EXPECT_FALSE(player.find("matches1"));
    EXPECT_TRUE(player.hinted().contains("spr_sparoom_candle"));
    EXPECT_TRUE(player.find("candle"));
}

TEST(WordList, TheMouseRunsOnceAndTheBellRingsAgain) {
    Searcher player(sparoom);
    ASSERT_TRUE(player.press("obj_sparoom_clk_mouse"));
    EXPECT_TRUE(locked(player));
    player.settle();
    EXPECT_EQ(caption(player), "bbt_sparoom_mouse");
    player.reload();
    // After a load the mouse is not merely hidden, it is no longer in the scene. The man beside it
    // can still be pressed.
    EXPECT_FALSE(player.engine.scene.find("anm_sparoom_mouse"));
    EXPECT_TRUE(player.press("obj_sparoom_clk_man"));

    Searcher ringer(desk, Searcher::made_up());
    for (int time : {1, 2}) {
        EXPECT_TRUE(ringer.press("obj_desk_clk_bell")) << time;
        // Asked before the clip has settled, because the row of the bell has caption_first.
        EXPECT_EQ(caption(ringer), "bbt_desk_bell");
        ringer.settle();
    }
}

TEST(WordList, WhatIsUnfinishedSaysWhatItLacks) {
    const std::tuple<const Venue*, const char*, const char*> cases[] = {
        {&zuduzevazvessels, "level2", "pen"},      {&zuduzevazvessels, "level2", "heart"},
        {&zuduzevazsbelongings, "level3", "coin"}, {&zuduzevazsbelongings, "level3", "dollhead"},
        {&alicestuff, "levelext", "inkwell_1"},    {&alicestuff, "levelext", "dreamcatcher_1"},
        {&secrethall, "levelext", "mirror"}};
    for (const auto& [venue, chapter, piece] : cases) {
        Searcher player(*venue, chapter);
        // For the first case this is "zuduzevazvessels_use_pen". The place is named obj_ with this
        // and its caption bbt_ with this, pressed here with nothing in the hand.
        const std::string place = player.name + "_use_" + piece;
        ASSERT_TRUE(player.press("obj_" + place)) << place;
        player.pass(.5);
        // Only the beginning is compared, so the caption may have an ending of its own.
        EXPECT_TRUE(caption(player).starts_with("bbt_" + place)) << place;
        EXPECT_TRUE(player.entry().found.empty());
    }
}

TEST(WordList, NotesThatCountAndAPieceThatFliesHome) {
    Searcher player(desk, Searcher::made_up());
    // The bell is not the place for the pen, so within half a second the pen is back where it lay,
    // at its old depth and with its shadow.
    ASSERT_TRUE(player.drag("spr_desk_pen", "obj_desk_clk_bell"));
    player.pass(.5);
    EXPECT_EQ(player.thing("pen").x, 200);
    EXPECT_EQ(player.thing("pen").z, 2);
    EXPECT_FLOAT_EQ(player.thing("pen_shadow").alpha, .7f);

    player.find("photo");
    // Picking up the photo opens it large and counts nothing yet. Taking the large one brings the
    // 4 down to 3.
    EXPECT_EQ(player.countdown(), 4);
    player.find("photo_big");
    EXPECT_EQ(player.countdown(), 3);

    player.find("note1"), player.find("note2");
    // With note1 open, the hint names the large note and no longer the small one. The pen is
    // hinted together with the place where it belongs.
    EXPECT_EQ(player.hinted(), (Names{"spr_desk_note1_big", "spr_desk_pen", "obj_desk_use_pen"}));
    EXPECT_TRUE(player.find("note2_big"));
    // The load closes note1, which was open but not taken, so it can be picked up again. The
    // second note was saved as found and stays away.
    player.reload();
    EXPECT_FALSE(player.find("note2"));
    EXPECT_FALSE(player.find("note1_big"));
    EXPECT_TRUE(player.find("note1"));
}

// The number of pairs left as the player sees it: empty when the text is shrunk below half its
// size or fully transparent, even though its parameter still holds a number.
std::string counter(Searcher& player) {
    const engine::Object& text = player.engine.scene["txt_" + player.name + "_taskpanel"];
    return text.scale_x < .5f || text.alpha == 0 ? "" : text.params[4];
}

TEST(Pairs, AWrongCoupleLeavesAllAsItWasAndAHintShowsTheOtherHalf) {
    Searcher player(procedureroom);
    const auto before = player.seen();
    // The sedative is the last find and cannot be taken while there are pairs.
    EXPECT_FALSE(player.find("sedative"));
    player.find("heart_2_cover");
    EXPECT_EQ(player.hinted(), Names{"spr_procedureroom_heart_1_cover"});
    EXPECT_EQ(counter(player), "");
    // The wrong couple stays open for a while. At .9 seconds the input is still locked, at 1.1 it
    // is free with both halves in sight, and a second later the scene is as before.
    player.find("skull_1_cover", .2);
    EXPECT_EQ(player.thing("skull_1").alpha, 1) << "it has to be remembered";
    player.pass(.7);
    EXPECT_TRUE(locked(player));
    player.pass(.2);
    EXPECT_FALSE(locked(player));
    EXPECT_EQ(player.thing("skull_1").alpha, 1);
    EXPECT_EQ(player.thing("heart_2").alpha, 1);
    player.pass(1);
    EXPECT_EQ(player.changed(before), "");
    // Six pairs with two halves each.
    EXPECT_EQ(player.hinted().size(), 12);

    player.find("heart_2_cover"), player.find("skull_1_cover", 1.1);
    // The input is free again while the wrong couple still lies open. Lifting a third cover hides
    // the couple at once.
    player.find("colb_1_cover", .4);
    EXPECT_EQ(player.thing("skull_1").alpha, 0) << "whoever goes on has seen it";
    EXPECT_EQ(player.thing("colb_1").alpha, 1);
}

TEST(Pairs, ALiftedCoverStaysSolidOrGoesWithItsPair) {
    Searcher player(procedureroom);
    // A set keeps each value once, so {0, 1} says that no cover is left half faded. The pair
    // "colb" is left out, so the scene is not yet finished.
    std::set<float> seen;
    for (const std::string pair : {"syringe", "skull", "heart", "package", "stethoscope"})
        for (const char* half : {"_1", "_2"}) player.find(pair + half + "_cover");
    for (const std::string pair : {"syringe", "skull", "heart", "package", "stethoscope"})
        for (const char* half : {"_1", "_2"}) seen.insert(player.thing(pair + half + "_cover").alpha);
    EXPECT_EQ(seen, (std::set<float>{0, 1}));
    const auto before = player.seen();
    player.reload();
    EXPECT_EQ(player.changed(before), "");
}

TEST(Pairs, TheQuickestPlayerSeesTheRightCount) {
    Searcher player(procedureroom);
    int pairs = 6;
    // Waits in tiny steps until the lock is gone and presses at that very moment, with no time
    // after the press. This is the fastest that a player could be.
    const auto open = [&](const std::string& half) {
        while (locked(player)) player.pass(.001);
        EXPECT_TRUE(player.find(half + "_cover", 0)) << half;
    };
    for (const std::string pair : {"syringe", "colb", "skull", "heart", "package", "stethoscope"}) {
        open(pair + "_2");
        player.pass(.45);
        EXPECT_EQ(counter(player), "") << pair;
        // The hidden text already has the right number. It is compared before it is lowered, so
        // the rounds expect 6 down to 1.
        EXPECT_EQ(player.engine.scene["txt_procedureroom_taskpanel"].params[4], std::to_string(pairs--));
        open(pair + "_1");
    }
    player.pass(.5);
    // The second half was lifted first, yet the entry begins with the first half.
    EXPECT_EQ(player.entry().found.front().first, "syringe_1");
    EXPECT_GT(player.engine.scene["anm_procedureroom_scary2"].frame, 0);
    EXPECT_TRUE(player.find("sedative"));
    EXPECT_TRUE(player.entry().done);
}

TEST(Pairs, ABoxThatIsClosedWhileItOpensStaysClosed) {
    Searcher player(lids, Searcher::made_up());
    // Tree and key do not match, so the box of the key is told to close while its clip is opening
    // it. A shut box is the opening clip on its first frame, with the closing clip out of sight.
    player.find("tree_1_cover"), player.find("key_1_cover");
    EXPECT_EQ(player.engine.scene["anm_lids_box_open"].alpha, 1);
    EXPECT_EQ(player.engine.scene["anm_lids_box_open"].frame, 0);
    EXPECT_EQ(player.engine.scene["anm_lids_box_close"].alpha, 0);
}

TEST(Pairs, HalfAPairInTheSaveMakesNoSense) {
    Searcher player(procedureroom);
    // Halves are found in couples, so a single one is refused and the count is back at 13, two for
    // each of six pairs and the sedative.
    player.entry().found = {{"heart_1", "spr_procedureroom_heart_1"}};
    player.reload();
    EXPECT_EQ(player.countdown(), 13);
}

TEST(Silhouettes, APieceComesWithItsBoxAndFitsOnlyItsOwnPlace) {
    Searcher player(abandonedstuff);
    player.engine.width = 1366;
    player.find("shiep"), player.find("butterfly"), player.find("crest");
    // Three things of the box are not enough: the piece is not there to be dragged until the candy
    // has been found as well.
    EXPECT_FALSE(player.drag("spr_abandonedstuff_swan_panel_1", "obj_abandonedstuff_use_swan_1"));
    player.find("candy", 1.3);
    EXPECT_TRUE(locked(player));
    player.pass(.3);
    player.find("squirrel"), player.find("pin");

    const auto before = player.seen();
    // The drag itself succeeds, as the piece can be taken and dropped. It does not fit there and
    // is back in its place half a second later.
    ASSERT_TRUE(player.drag("spr_abandonedstuff_swan_panel_1", "obj_abandonedstuff_use_swan_2"));
    player.pass(.5);
    EXPECT_EQ(player.changed(before), "");
    ASSERT_TRUE(player.drag("spr_abandonedstuff_swan_panel_1", "obj_abandonedstuff_use_swan_1"));
    // A placed piece is kept as a mark and not as a find.
    EXPECT_EQ(player.entry().unmark, Names{"swan1"});
}

TEST(Silhouettes, TheLastPieceWinsAndInputStaysLockedUntilTheDialogHasGrown) {
    Searcher player(abandonedstuff);
    while (player.entry().unmark.size() < 3) ASSERT_TRUE(player.step());
    ASSERT_TRUE(player.drag("spr_abandonedstuff_swan_panel_4", "obj_abandonedstuff_use_swan_4"));
    EXPECT_TRUE(player.entry().done);
    // The win and the room outside are in the progress at once, while the dialog is still growing.
    EXPECT_EQ(player.app.level->progress.common().currentroom, "rm_hotelroom");
    int frames = 0;
    while (locked(player) && ++frames < 200) player.pass(.001);
    EXPECT_NEAR(frames, 96, 3);
    EXPECT_TRUE(player.app.level->interface.get<CompletionDialog>().shown());
}

TEST(Strip, OnlyWhatIsInTheWindowIsFoundAndQuickFindsLeaveAllOnTheirSlots) {
    Searcher player(vacationscarythings);
    EXPECT_FALSE(player.find("jellyfish"));
    // A tenth of a second apart, so the strip is still sliding from one find when the next comes.
    for (const char* thing : {"fishhook", "barometer", "harpoon", "fugu_fish", "fishbones"})
        EXPECT_TRUE(player.find(thing, .1));
    EXPECT_FALSE(player.find("palm", 1.1));
    float x = -250;
    // The slots lie 120 apart from -250 on. The five from -250 to 230 are in the window and take
    // input, the sixth at 350 does not.
    for (const std::string thing : {"jellyfish", "palm", "shell", "skull_crossbones", "mask", "improvised_lever"}) {
        EXPECT_NEAR(player.thing("taskpanel_" + thing).x, x, .01);
        EXPECT_EQ(player.thing(thing).input, x < 350) << thing;
        x += 120;
    }
}

TEST(Strip, TheSharkIsFoundInItsClippingWhenItsTurnHasCome) {
    Searcher player(vacationscarythings);
    EXPECT_EQ(player.hinted().size(), 5);
    player.find("clipping_small_txt");
    // The clipping can be opened early, but the shark in it does not count before its turn.
    EXPECT_FALSE(player.find("clipping_1_big_shark"));
    player.find("clipping_1_big_txt");
    for (int i = 0; i < 7; ++i) ASSERT_TRUE(player.step());
    // Its turn has come, but the clipping is closed. The hint therefore leads to the clipping
    // first.
    EXPECT_FALSE(player.find("clipping_1_big_shark"));
    EXPECT_TRUE(player.hinted().contains("spr_vacationscarythings_clipping_small_txt"));
    player.find("clipping_small_txt");
    EXPECT_TRUE(player.find("clipping_1_big_shark"));
    EXPECT_FALSE(player.engine.scene.find("spr_vacationscarythings_shark_small"));
}

TEST(Strip, TheLastFindCountsForTheAwardsToo) {
    Searcher player(mountainskierstuff, "level2");
    const auto& awards = player.app.record.achievements.done;
    while (player.countdown() > 2) {
        // Five seconds before each step keep these finds too far apart for the award.
        player.pass(5);
        ASSERT_TRUE(player.step());
    }
    EXPECT_FALSE(awards.contains("ho_three_obj_three"));
    for (int i = 0; i < 2; ++i) {
        // Makes the next move directly and lets a tenth of a second pass, so the last two finds
        // follow quickly on the one before. value() throws if there is no move left.
        ASSERT_TRUE(player.make(player.app.level->story.challenges.at(player.win)->next_move().value()));
        player.pass(.1);
    }
    EXPECT_TRUE(awards.contains("ho_three_obj_three"));
}

TEST(Strip, TheArrowTakesItsGlowAlong) {
    Searcher player(endlessstairs, "level3");
    EXPECT_TRUE(player.seen().contains("spr_endlessstairs_taskpanel_arrow"));  // painted in the file, and on the panel
    ASSERT_TRUE(player.find("arrow", .4));
    EXPECT_EQ(player.thing("animtag_arrow_screen").alpha, 0);
    player.reload();
    // After a load the glow is gone from the scene, where before it was only transparent.
    EXPECT_FALSE(player.engine.scene.find("spr_endlessstairs_animtag_arrow_screen"));
}

TEST(WordList, ARemarkGoesWithWhatItAskedFor) {
    Searcher player(zuduzevazvessels, "level2");
    ASSERT_TRUE(player.press("obj_zuduzevazvessels_use_pen"));
    player.pass(1);
    // Finding something else leaves the remark standing. It goes when the pen that it asked for is
    // put in its place.
    ASSERT_TRUE(player.find("funnel"));
    EXPECT_EQ(caption(player), "bbt_zuduzevazvessels_use_pen");
    ASSERT_TRUE(player.drag("spr_zuduzevazvessels_pen", "obj_zuduzevazvessels_use_pen"));
    player.pass(2);
    EXPECT_EQ(caption(player), "");
}

TEST(Covers, TheWholeComesWithWhateverIsLastBeItACoverOrAPiece) {
    // Played in two orders, so that once a cover and once a medal is the thing that completes the
    // whole.
    for (const std::string last : {"piece_12_cover", "piece_4_item"}) {
        Searcher player(inhallofwinners, "level3");
        const auto panel = [&] {
            const engine::Object& text = player.engine.scene["txt_inhallofwinners_taskpanel"];
            return player.engine.texts.find(text.text, text.params);
        };
        // Twelve covers and four medals, without the one that is kept for last.
        for (const auto& [what, count] : {std::pair("_cover", 12), {"_item", 4}})
            for (int i = 1; i <= count; ++i)
                if (const std::string thing = "piece_" + std::to_string(i) + what; thing != last)
                    player.find(thing, 5);  // slowly: an award for haste would lie over some
        const bool covered = last == "piece_12_cover";
        EXPECT_EQ(player.engine.scene["obj_int_taskpanel"].visible, covered) << "covers are listed by their names";
        // With a medal left the panel counts 4 less 3. With a cover left the list of names stands
        // there and this text is empty.
        EXPECT_EQ(panel(), covered ? "" : "Medals to find: 1");
        // The first prize stays out of reach as long as one cover or medal is missing.
        EXPECT_FALSE(player.find("golf_club"));
        ASSERT_TRUE(player.find(last, .4));
        EXPECT_EQ(panel(), "Take the first prize");
        EXPECT_FALSE(player.engine.scene["obj_inhallofwinners_full"].visible);
        EXPECT_TRUE(player.engine.scene["spr_inhallofwinners_bars"].visible) << "they rise when the medal has come";
        player.pass(1);
        EXPECT_FALSE(player.engine.scene["spr_inhallofwinners_bars"].visible);
        ASSERT_TRUE(player.find("golf_club"));
        // The entry holds the name of the task, "golf", and not that of the object that was
        // pressed.
        EXPECT_EQ(player.entry().found.back().first, "golf");
    }
}

}  // namespace
