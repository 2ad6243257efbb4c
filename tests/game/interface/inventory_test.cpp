// The bar under stress, an item's own handlers, and the names of all items.
#include "game/interface/int_popup.hpp"
#include "game/levels/common/story/names.hpp"
#include "tests/support/every_chapter.hpp"
#include "tests/support/small_house.hpp"

using namespace game;
using engine::Pointing;
using testing::ElementsAre;

namespace {

struct Bar : SmallHouse {
    engine::Pointer& pointer = player.engine.pointer;
    engine::Point place_of(const std::string& object) { return scene.world(scene[object])({}); }
    // Keeps x and pulls the item to y 300 with the button held. The place is read before the
    // pointer moves, and just 0.02 seconds pass, so the item is still on its way to the hand when
    // this returns.
    void lift(const std::string& item) {
        const engine::Point at = place_of(item);
        pointer.move(at), pointer.press(at), pointer.move({at.x, 300});
        player.pass(.02);
    }
    // Releases wherever the pointer is, so a test chooses the drop point by its last move.
    void let_go() { pointer.release(pointer.at()), player.pass(.02); }
};

TEST_F(Bar, ComesToRestAfterFlightsThatCrossAndAreCutShort) {
    // With auto-hide on, the bar has to close by itself once the last movement is over, which is
    // checked at the end.
    bar().InventoryAutoHideSet(true);
    for (const char* item : {"cane", "cork", "brush", "fan", "flask", "jack", "ladder", "magnet"})
        bar().InventoryItemAdd("inv_" + std::string(item));
    // The valve comes in two pieces, and each starts a flight of its own towards the same item.
    for (const char* piece : {"spr_piece1", "spr_piece2"}) {
        thing(piece, "rm_hall", {400, 300});
        bar().InventoryItemAdd("inv_valve", piece);
    }
    player.pass(.5);
    EXPECT_EQ(bar().flights(), 2);
    // The item is taken away while both of its pieces are still in the air, so the flights lose
    // their goal.
    bar().InventoryItemRemove("inv_valve");
    player.pass(.32);
    lift("inv_jack");
    ASSERT_EQ(bar().dragging(), "inv_jack");
    let_go();  // before it has reached the hand
    player.pass(2);

    EXPECT_EQ(bar().flights(), 0);
    EXPECT_FALSE(bar().open());
    // Eight items stay and seven fit, in slots 0 to 6 at steps of 85. The window rests at its end:
    // the cane is scrolled out on the left, the cork has slot 0 and the magnet slot 6 at 510.
    // Hence there is more to the left and nothing to the right.
    EXPECT_EQ(scene["hub_int_inventory_cork"].x, 0);
    EXPECT_EQ(scene["hub_int_inventory_magnet"].x, 6 * 85) << "the window is full";
    EXPECT_EQ(scene["hub_int_inventory_cane"].alpha, 0);
    EXPECT_TRUE(scene["obj_int_inventory_btn_left"].input);
    EXPECT_FALSE(scene["obj_int_inventory_btn_right"].input);
}

TEST_F(Bar, RunsAnItemsOwnHandlersAndGivesThemBack) {
    // The object and its handlers are there before the bar takes the item, so the bar has to keep
    // them and run them beside its own.
    engine::Object& item = thing("inv_cane", "int_inventory_items_hub");
    // The first pair spells out its type and so fixes that of the whole list, which lets the
    // others be plain braces. Each handler copies its word, because the list is gone after the
    // loop while the handlers live on.
    for (const auto& [what, word] : {std::pair{Pointing::Enter, "enter"},
                                     {Pointing::Press, "press"},
                                     {Pointing::DragStart, "lift"},
                                     {Pointing::Drop, "drop"},
                                     {Pointing::Leave, "leave"}})
        item[what] = [this, word = word] { trace.push_back(word); };
    bar().InventoryItemAdd("inv_cane");
    player.pass(.5);
    lift("inv_cane");
    player.pass(.3);
    let_go();
    player.pass(1);
    EXPECT_THAT(trace, ElementsAre("enter", "press", "lift", "drop", "leave"));

    bar().InventoryItemRemove("inv_cane");
    trace.clear();
    // The handler is called directly, without the pointer. The item's own word must still be
    // recorded, and dragging() must stay empty, which shows that the bar no longer listens.
    item[Pointing::DragStart]();
    EXPECT_THAT(trace, ElementsAre("lift"));
    EXPECT_EQ(bar().dragging(), "");
}

TEST_F(Bar, NamesTheItemUnderThePointerUntilItIsLifted) {
    bar().InventoryItemAdd("inv_cane");
    player.pass(.5);
    // The name shows after the pointer has rested on the item, and its text key is the item's name
    // with pop_ in front.
    pointer.move(place_of("inv_cane"));
    player.pass(1);
    EXPECT_EQ(widget<Tooltip>().shown(), "pop_inv_cane");
    lift("inv_cane");
    player.pass(.5);
    EXPECT_EQ(widget<Tooltip>().shown(), "");
}

TEST(BarAfterALoad, HasItsThingsInTheOrderInWhichTheyCame) {
    Player player;
    // The bar is looked up through the app at each call, so the same function serves before and
    // after LevelSwitch and holds on to nothing from the earlier level.
    const auto carried = [&] { return player.app.level->interface.get<Inventory>().items(); };
    std::vector<std::string> order = player.walkthrough();
    // The walkthrough is handed over back to front, so the order of arrival does not have to be
    // the usual one. Playing goes on while fewer than four things are carried.
    std::ranges::reverse(order);
    player.play(order, [&](const std::string&) { return carried().size() < 4; });
    const std::vector<std::string> before = carried();
    // Without this check the comparison after the load could succeed on a bar with too little in
    // it to have an order.
    ASSERT_EQ(before.size(), 4u);
    player.app.LevelSwitch("level1");
    player.settle();
    EXPECT_EQ(carried(), before);
}

struct ItemNames : testing::TestWithParam<const story::Chapter*> {};
INSTANTIATE_TEST_SUITE_P(Of, ItemNames, every_chapter());

TEST_P(ItemNames, EveryItemHasOneAndThoseInPiecesTellHowMany) {
    const story::Chapter& chapter = *GetParam();
    Player player({}, chapter.name.text);
    Story& story = player.app.level->story;
    // Items are gathered from three sources: what is used, what a venue gives and what a zone lets
    // the player pick up. The set folds the repeats, so a missing name is reported once.
    std::set<std::string> items;
    for (const Story::Candidate& use : story.uses) items.insert(use.item);
    for (const story::Venue* venue : chapter.venues)
        if (venue->gives) items.insert(venue->gives.text);
    // A piece counts under the item it belongs to, since the whole has a name in the bar; other
    // pick-ups go by item_of.
    for (const story::Room* room : chapter.rooms)
        for (const story::Zone& zone : room->zones)
            for (const story::PickUp& row : zone.pick_ups)
                items.insert(story.piece_item(row.event) ? story.piece_item(row.event)->item.text : item_of(row));
    for (const std::string& item : items)
        EXPECT_TRUE(player.engine.texts.has("pop_" + item)) << item << " has no name in assets/strings/items.txt";

    for (const story::PieceItem& item : chapter.pieces) {
        // One piece is added to an item that has none yet, so the counter must read one of the
        // number of events: an item with three events shows 1/3.
        story.add_piece(item, *item.events.begin(), "");
        const engine::Object& counter = player.engine.scene[item.counter];
        EXPECT_TRUE(player.engine.scene.shown(counter));
        EXPECT_EQ(player.engine.texts.find(counter.text, counter.params), "1/" + std::to_string(item.events.size()));
    }
}

}  // namespace
