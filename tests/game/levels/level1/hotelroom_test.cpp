// The first room as a player meets it, beside the straight way through the story.
#include "engine/assets.hpp"
#include "tests/support/make_player.hpp"
#include "tests/support/player.hpp"

#include "game/interface/int_blackbartext.hpp"
#include "game/interface/int_button_reset.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_trouble.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/level1/rm_hotelroom/symbol_rules.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/subroom.hpp"

#include <gmock/gmock.h>

#include <fstream>

using game::SymbolRules;

// ---- the sliding symbols

TEST(Symbols, OnlyTilesBesideTheGapMove) {
    // Each tile gets a board of its own, so one move cannot clear the way for the next. The
    // opening board reads 6 1 0 / 4 7 2 / 5 3 8 with 0 as the gap: only 1 to its left and 2 below
    // it may slide, and every other press must come back empty.
    const SymbolRules start;
    for (int tile = 1; tile <= 8; ++tile) {
        SymbolRules rules;
        EXPECT_EQ(rules.press(tile).has_value(), tile == 1 || tile == 2) << tile;
    }
    EXPECT_FALSE(start.solved());
}

// A row has to hold the right tiles, but in any order, and the gap counts as a member of the
// middle row. So 1 3 2 / 5 4 0 / 6 8 7 is won, while 4 in the top row or 6 in the middle one
// spoils it.
TEST(Symbols, AreSolvedWhenEveryRowHasItsOwn) {
    struct Case {
        std::array<int, 9> cells;
        bool solved;
    } cases[] = {{SymbolRules::goal, true},
                 {{1, 3, 2, 5, 4, 0, 6, 8, 7}, true},
                 {{1, 2, 4, 3, 0, 5, 6, 7, 8}, false},
                 {{1, 2, 3, 4, 6, 5, 0, 7, 8}, false}};
    for (const Case& c : cases) EXPECT_EQ(SymbolRules{c.cells}.solved(), c.solved) << testing::PrintToString(c.cells);
    SymbolRules shortest;
    // Played from the opening board these fifteen presses end at 1 3 2 / 5 4 0 / 6 8 7, which is
    // the second case above and not the goal itself. Asking before each press proves that the win
    // comes with the last one and no sooner.
    for (int tile : {2, 7, 3, 5, 4, 6, 1, 3, 5, 4, 6, 5, 4, 8, 7}) {
        EXPECT_FALSE(shortest.solved());
        EXPECT_TRUE(shortest.press(tile)) << tile;
    }
    EXPECT_TRUE(shortest.solved());
}

namespace {
// Each test gets a new player and with it a new app. Level and scene are fetched through the
// player at every call and never kept.
struct Hotel : testing::Test {
    Player player;
    game::Level& level() { return *player.app.level; }
    engine::Scene& scene() { return player.engine.scene; }
    std::string caption() { return level().interface.get<game::CaptionBar>().shown(); }
    // The item goes straight into the inventory without any story event, so the progress does not
    // know how it was come by.
    void give(const std::string& item) {
        level().interface.get<game::Inventory>().InventoryItemAdd(item);
        player.settle();
    }
    // The button's name is built from the zone that is open now, as in
    // obj_int_frame_subroom_button_zz_wardrobe, so a zone must be open when this is called.
    void close_zone() {
        player.press("obj_int_frame_subroom_button_" + level().subroom.GetCurrentSubRoom());
        player.settle();
    }
    // The order matters: the postcard has to be looked at before the first symbol can be had, and
    // all three symbols are needed before they are used. A failed assertion leaves only this
    // helper, and the calling test runs on.
    void open_puzzle() {
        for (const char* event : {"see_hotelroom_1", "get_postcard", "clk_postcard_1", "get_hotelsymbol1",
                                  "get_hotelsymbol2", "get_hotelsymbol3", "use_hotelsymbol", "clk_minidoor"})
            ASSERT_TRUE(player.act(event)) << event;
    }
};
}  // namespace

TEST_F(Hotel, TheBoardIsKeptResetAndSkippedButWonOnlyOnce) {
    open_puzzle();
    // The tile is looked up by name at every call, so the answer stays right after the zone has
    // been closed and opened again.
    const auto cell = [&](int tile) {
        return engine::Point{scene()["spr_wardrobe_symbol_sym" + std::to_string(tile)].x,
                             scene()["spr_wardrobe_symbol_sym" + std::to_string(tile)].y};
    };
    player.press("spr_wardrobe_symbol_sym2");
    player.settle();
    // Tile 2 starts at -13, below the gap, and has gone up one row to -164.
    EXPECT_EQ(cell(2).y, -164);
    close_zone();
    player.press("gzz_hotelroom_wardrobe");
    player.settle();
    EXPECT_EQ(cell(2).y, -164) << "as it was left";
    player.engine.messages.send(game::Event_ButtonReset_Click{});
    EXPECT_EQ(cell(2).y, -13);

    // Two skips are sent with no frame between them, so the second arrives while the first win is
    // still under way and must not start another.
    player.engine.messages.send(game::Event_ButtonSkip_Click{});
    player.engine.messages.send(game::Event_ButtonSkip_Click{});
    player.settle();
    EXPECT_TRUE(player.done("win_symbol"));
    EXPECT_FALSE(scene().find("obj_wardrobe_symbol"));
    // The board has left the scene by now, and a late skip must not draw the lock veil again: a
    // veil left up would swallow every press, and the cane could not be taken.
    player.engine.messages.send(game::Event_ButtonSkip_Click{});
    player.pass(3);
    EXPECT_FALSE(level().interface.get<game::LockVeil>().shown());
    EXPECT_TRUE(player.act("get_cane"));
}

TEST_F(Hotel, ABoardThatMakesNoSenseBeginsAnew) {
    open_puzzle();
    close_zone();
    // The ways a saved board can go wrong: a tile short, 3 twice with 8 missing, 99 out of range,
    // a word in place of numbers, and a whole board with one number too many.
    for (const char* nonsense :
         {"", "6 1 0 4 7 2 5 3", "6 1 0 4 7 2 5 3 3", "6 1 0 4 7 2 5 3 99", "six", "6 1 0 4 7 2 5 3 8 1"}) {
        // The state is written while the zone is closed, because the board is read when the zone
        // opens.
        level().progress.entry("win_symbol").state = nonsense;
        player.press("gzz_hotelroom_wardrobe");
        player.settle();
        EXPECT_EQ(level().progress.entry("win_symbol").state, "6 1 0 4 7 2 5 3 8") << nonsense;
        close_zone();
    }
}

// The answer draws the lock veil, and that is why the second press is refused. Once everything has
// settled the veil is gone, and the same place answers again.
TEST_F(Hotel, APlacePressedWithEmptyHandsAnswersAndASecondPressChangesNothing) {
    player.act("see_hotelroom_1");
    EXPECT_TRUE(player.press("obj_roomdoor_use_doorkey"));
    EXPECT_EQ(caption(), "bbt_roomdoor_use_doorkey");
    EXPECT_TRUE(level().interface.get<game::LockVeil>().shown());
    EXPECT_FALSE(player.press("obj_roomdoor_use_doorkey"));
    player.settle();
    EXPECT_FALSE(level().interface.get<game::LockVeil>().shown());
    EXPECT_TRUE(player.press("obj_roomdoor_use_doorkey")) << "as often as one likes";
}

TEST_F(Hotel, AnItemOpensTheZoneItBelongsToOnceItCanBeUsedThere) {
    give("inv_boutonniere");
    player.drag("inv_boutonniere", "gzz_hotelroom_wardrobe");
    player.settle();
    EXPECT_FALSE(level().subroom.IsInSubRoom()) << "not before the wardrobe is open";
    // The win is entered in the progress directly, without playing the board. Dropping the same
    // item on the same place now opens the zone, so the event alone makes the difference.
    level().progress.SetEventDone("win_symbol");
    player.drag("inv_boutonniere", "gzz_hotelroom_wardrobe");
    player.settle();
    EXPECT_EQ(level().subroom.GetCurrentSubRoom(), "zz_wardrobe");
    close_zone();
    give("inv_cork");
    player.drag("inv_cork", "gzz_hotelroom_stand");
    player.settle();
    EXPECT_EQ(level().subroom.GetCurrentSubRoom(), "zz_stand");
    EXPECT_LT(scene()["int_frame_subroom_zz_stand"].z, 0) << "this frame lies beneath";
    // Dropping an item on the way into a zone only opens the zone. The cork is not spent by it.
    EXPECT_TRUE(level().interface.get<game::Inventory>().has("inv_cork"));
}

TEST_F(Hotel, AnItemInPiecesCanBeUsedWhenAllAreThere) {
    player.act("see_hotelroom_1");
    int pieces = 0;
    for (const char* event : {"get_hotelsymbol3", "get_hotelsymbol2"}) {
        ASSERT_TRUE(player.act(event));
        // The counter shows how many pieces are held, not which: the third symbol comes first and
        // gives frame 1, the second gives frame 2. The item cannot be dragged until the last piece
        // is there.
        EXPECT_EQ(scene()["anm_hotelsymbol_num"].frame, ++pieces);
        EXPECT_FALSE(scene()["inv_hotelsymbol"].drag);
    }
    player.act("get_postcard"), player.act("clk_postcard_1"), player.act("get_hotelsymbol1");
    EXPECT_TRUE(scene()["inv_hotelsymbol"].drag);
    EXPECT_FALSE(level().interface.get<game::Inventory>().has("inv_postcard"));
}

TEST_F(Hotel, AnItemThatOpensLiesOverTheRoomAndTakesWhatBelongsIntoIt) {
    const game::ItemView& view = level().interface.get<game::ItemView>();
    give("inv_childalbum"), give("inv_patternedlockfragment");
    const auto light = [&] { return scene()["spr_childalbum_plus_light"].alpha; };
    // The light is brought up to date by this call, since the items were given without a story
    // event that could have done it.
    level().story.mark_items();
    EXPECT_EQ(light(), 1) << "a part is at hand";
    // Zone, item and note are opened one after another to see what gives way to what. The second
    // press on the album puts it away, the note then opens, and the third press lays the album
    // over the note, with no zone left open.
    ASSERT_TRUE(player.press("gzz_hotelroom_window"));
    player.settle();
    ASSERT_TRUE(player.press("inv_childalbum"));
    player.settle();
    ASSERT_TRUE(player.press("inv_childalbum"));
    player.settle();
    ASSERT_TRUE(player.press("spr_hotelroom_sedative"));
    player.settle();
    ASSERT_TRUE(level().notes.open()) << "it stays open below";
    ASSERT_TRUE(player.press("inv_childalbum"));
    player.settle();
    EXPECT_EQ(view.GetCurrentName(), "deploy_inv_childalbum");
    EXPECT_FALSE(level().subroom.IsInSubRoom());

    player.press("obj_deploy_inv_childalbum_use_patternedlockfragment");
    player.settle();
    EXPECT_EQ(caption(), "bbt_deploy_inv_childalbum_use_patternedlockfragment");
    // Letting go over the exit button counts as a miss, so the fragment must return to the
    // inventory before it is tried on its proper place.
    player.drag("inv_patternedlockfragment", "int_deploy_inv_exit");
    player.settle();
    EXPECT_TRUE(level().interface.get<game::Inventory>().has("inv_patternedlockfragment"));
    player.drag("inv_patternedlockfragment", "obj_deploy_inv_childalbum_use_patternedlockfragment");
    player.settle();
    EXPECT_TRUE(player.done("use_patternedlockfragment"));
    player.press("inv_childalbum");
    player.settle();
    EXPECT_FALSE(view.IsOnScreen()) << "a second press puts it away";

    // Once these four events are through, the album has served its purpose and leaves both the
    // inventory and the screen.
    for (const char* event : {"clk_childalbum_1", "clk_childalbum_2", "clk_childalbum_3", "get_password"})
        EXPECT_TRUE(player.act(event)) << event;
    EXPECT_FALSE(level().interface.get<game::Inventory>().has("inv_childalbum"));
    EXPECT_FALSE(view.IsOnScreen());
}

TEST_F(Hotel, NotesOpenAndNothingIsUsedMeanwhile) {
    ASSERT_TRUE(player.press("spr_hotelroom_sedative"));
    player.settle();
    EXPECT_EQ(caption(), "bbt_hotelroom_sedative");
    EXPECT_TRUE(level().notes.open());
    EXPECT_FALSE(player.press("gzz_hotelroom_window")) << "the note takes every press";
    // The note is closed by a press on its enlarged picture, and the small one in the room must
    // then be fully visible again.
    player.press("spr_hotelroom_sedative_big");
    player.settle();
    EXPECT_FALSE(level().notes.open());
    EXPECT_EQ(scene()["spr_hotelroom_sedative"].alpha, 1);
}

TEST(Intro, HidesTheRoomUntilTheFilmIsOverAndComesOnlyOnce) {
    const auto folder = fresh_folder();
    // Both rounds share one folder but build a new engine and app. The first finds no save and
    // shows the film, the second finds what the first has saved and goes straight to the room.
    for (const bool first : {true, false}) {
        engine::Engine engine(1);
        game::App app(engine, {engine::assets(), folder});
        make_player(app);
        app.Start("level1");
        const auto pass = [&](double seconds) {
            for (; seconds > 0; seconds -= .02) engine.step(.02);
        };
        pass(1);
        EXPECT_EQ(app.level->interface.get<game::VideoDialog>().playing(), first);
        EXPECT_EQ(engine.scene.shown(engine.scene["int_inventory"]), !first);
        if (!first) break;
        const engine::Point skip = engine.scene.world(engine.scene["txt_int_dialog_video_skip"])({});
        const auto press = [&] {
            engine.pointer.press(skip), engine.pointer.release(skip);
            pass(.1);
        };
        // This press comes about one second into the film and is ignored. The next one, some three
        // and a half seconds later, ends it.
        press();
        EXPECT_TRUE(app.level->interface.get<game::VideoDialog>().playing()) << "not in the first seconds";
        pass(3.5);
        press();
        EXPECT_FALSE(app.level->interface.get<game::VideoDialog>().playing());
        EXPECT_EQ(engine.scene["rm_hotelroom"].red, 1);
        EXPECT_EQ(app.level->progress.common().task_current, "lvl1_1_after_intro");
        pass(1);
        EXPECT_TRUE(engine.scene.shown(engine.scene["int_inventory"]));
        // Without this save the second round would show the film again.
        app.save();
    }
    std::filesystem::remove_all(folder);
}

// A save that somebody has spoiled is named, put aside, and the state before it is found again.
TEST(Troubles, ADamagedSaveIsToldAndTheLastGoodStateFound) {
    const auto folder = fresh_folder();
    {
        // The block ends the player's life before the file is touched. Of the two saves the later
        // one also holds the postcard, while see_hotelroom_1 is in both and can be asked for
        // whichever is found.
        Player player(folder);
        player.act("see_hotelroom_1");
        player.save();
        player.act("get_postcard");
        player.save();
    }
    std::filesystem::path save;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".save") save = file.path();
    // Opening for reading as well as writing keeps the old contents, so only seven bytes from
    // position 200 on are overwritten. Writing alone would empty the file.
    std::ofstream(save, std::ios::in | std::ios::out).seekp(200) << "spoiled";
    {
        engine::Engine engine(1);
        game::App app(engine, {engine::assets(), folder});
        make_player(app);
        app.Start("level1");
        for (int i = 0; i < 100; ++i) engine.step(.02);
        EXPECT_TRUE(app.level->interface.get<game::TroubleBox>().shown());
        EXPECT_THAT(engine.scene["txt_int_trouble"].text, testing::HasSubstr("damaged"));
        EXPECT_TRUE(app.level->progress.IsEventDone("see_hotelroom_1"));
    }
    std::filesystem::remove_all(folder);
}
