// The other two ways to lay out a hidden-object scene: loose things to place, and tabs over the bar and the list.
#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_taskheader.hpp"
#include "game/levels/common/searches.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "tests/support/player.hpp"

#include <gtest/gtest.h>

using namespace game;

namespace {
// The loose things, their places and their slots in the panel are all named after the room, so a
// toy is known by its number alone: item(3), place(3) and size(3) belong together.
struct SearchLayouts : testing::Test {
    Player player;
    Level& level = *player.app.level;
    engine::Scene& scene = level.scene;
    Searches& searches = level.service<Searches>();
    std::string room;

    // The room is read after the player has settled, because the names built from it are wrong if
    // the room still changes.
    void SetUp() override {
        player.settle();
        room = GetObjectName(level.room.GetCurrent());
    }
    engine::Object& thing(const std::string& name, const std::string& parent, float x = 0) {
        engine::Object& made = scene.create(engine::Kind::Sprite, name, parent);
        made.x = x, made.y = 300, made.width = made.height = 60;
        scene.set_z(made, 5000);
        return made;
    }
    std::string item(int i) const { return "itm_" + room + "_toy" + std::to_string(i); }
    std::string place(int i) const { return "obj_" + room + "_toy" + std::to_string(i); }
    // The scale of the slot tells whether a toy is on the page in view: 1 when it is, 0 when it is
    // not.
    float size(int i) { return scene["hub_int_itempanel_" + room + "_toy" + std::to_string(i)].scale_x; }
    // Offers the first count toys to Searches, which adds to the list just those not yet in their
    // place. With one of eleven placed, left(11) has ten entries.
    std::vector<LooseItem> left(int count) const {
        std::vector<LooseItem> items;
        for (int i = 0; i < count; ++i) searches.ItemPanelItemAdd(items, "toy" + std::to_string(i));
        return items;
    }
    // The hub is made first, as the parent of the loose things, and the panel is shown last, when
    // the toys it lists exist. Each drop handler keeps its own copy of the number and reports the
    // find itself.
    void lay_out_toys(int count) {
        scene.create(engine::Kind::Object, "obj_" + room + "_items");
        for (int i = 0; i < count; ++i) {
            // Places are 60 wide at steps of 75, which leaves a gap of 15, so a drop aimed at one
            // does not touch its neighbour. The eleventh is at 850.
            thing(place(i), level.room.GetCurrent(), 100 + 75 * static_cast<float>(i));
            thing(item(i), "obj_" + room + "_items")[engine::Pointing::Drop] = [this, i] {
                searches.HoItemFind(item(i));
            };
        }
        searches.ItemPanelShow(left(count));
        player.pass(1);
    }
};
}  // namespace

TEST_F(SearchLayouts, LooseThingsArePagedAndStayUntilDroppedOnTheirOwnPlace) {
    lay_out_toys(11);
    auto& panel = level.interface.get<ItemPanel>();
    // Eleven toys do not fit on one page, so the last has no size yet, and the left button is dead
    // on the first page.
    EXPECT_EQ(size(10), 0);
    EXPECT_FALSE(player.press("obj_int_itempanel_btn_left"));
    EXPECT_TRUE(player.press("obj_int_itempanel_btn_right"));
    player.pass(.5);
    EXPECT_EQ(size(0), 0);
    panel.ShowObject(item(10));
    player.pass(.5);
    // The wrong place must change nothing: the toy is still counted and can be dragged again from
    // its slot.
    EXPECT_TRUE(player.drag(item(10), place(2)));
    player.pass(1);
    EXPECT_EQ(left(11).size(), 11u);
    EXPECT_TRUE(player.drag(item(10), place(10))) << "it flew back";
    player.pass(1);
    EXPECT_FALSE(scene.find(item(10)) || scene[place(10)].input);
    EXPECT_EQ(left(11).size(), 10u) << "toy1 is not taken for toy10";
    // The placed toy is made again, as if the scene were fresh. ProcessHoStart has to remove it,
    // since it is already found, and must leave its place standing.
    thing(item(10), "obj_" + room + "_items");
    searches.ProcessHoStart(room);  // as a load does, which makes everything anew
    EXPECT_FALSE(scene.find(item(10)));
    EXPECT_TRUE(scene.find(place(10)));

    panel.ShowHoHint();
    player.pass(.5);
    // A toy counts when it and its place both carry the effect and its slot is in full size, so
    // the panel must also have turned to its page. Exactly one may match; toy10 is left out
    // because it is placed.
    int hinted = 0;
    for (int i = 0; i < 10; ++i)
        hinted += scene.find("anm_int_effects_ho_hint_" + item(i)) &&
                  scene.find("anm_int_effects_ho_hint_" + place(i)) && size(i) == 1;
    EXPECT_EQ(hinted, 1);

    searches.ItemPanelHide();
    // The panel is asked for again while it is still hiding. The end of the earlier movement must
    // not take away what has just been shown.
    searches.ItemPanelShow(left(11));  // before it is out of sight
    player.pass(1);
    EXPECT_EQ(size(0), 1);
    searches.ItemPanelHide();
    player.pass(1);
    // Hiding gives the loose things back to the hub they came from and lets the inventory take
    // input again.
    EXPECT_EQ(scene[item(0)].parent->name, "obj_" + room + "_items");
    EXPECT_TRUE(scene["int_inventory"].input);
}

TEST_F(SearchLayouts, TheLastThingInItsPlaceWinsTheScene) {
    lay_out_toys(2);
    // The check at the head of the loop runs twice, and the second time one toy is already placed,
    // so it also shows that one of two is not enough.
    for (const int i : {1, 0}) {
        EXPECT_FALSE(level.progress.entry("win_" + room).done);
        EXPECT_TRUE(player.drag(item(i), place(i)));
        player.pass(1);
    }
    EXPECT_TRUE(level.progress.entry("win_" + room).done);

    // The prize has to be there before TryCompleteHo, because the dialog takes the name of the
    // item from its picture: inv_doorkey gives pop_inv_doorkey.
    const std::string prize = "spr_" + room + "_win";
    thing(prize, level.room.GetCurrent());
    scene[prize].picture = "inv_doorkey";
    level.interface.get<ItemPanel>().TryCompleteHo();  // as the scene does once its own end has played
    player.pass(1);
    EXPECT_TRUE(level.interface.get<CompletionDialog>().shown());
    EXPECT_EQ(scene["txt_int_dialog_ho_item"].text, "pop_inv_doorkey");
    EXPECT_FALSE(scene["obj_int_itempanel_impl_root"].visible);
}

TEST_F(SearchLayouts, TabsSwapTheBarAndTheListAndAFindBringsTheListBack) {
    Interface& hud = level.interface;
    // The bar and the list are removed and added again after the tabs, so that both are built
    // while the tabs exist. Their depths 9 and 10 are exchanged whenever the other one comes to
    // the front.
    hud.WidgetRemove<Inventory>();
    hud.WidgetRemove<TaskPanel>();
    hud.add<TaskHeader>(11);
    hud.add<Inventory>(9);
    hud.add<TaskPanel>(10);
    const engine::Object &bar = scene["int_inventory"], &list = scene["int_taskpanel"];
    searches.TaskPanelShow({{"brush", 2}}, "ho_sparoom");
    player.pass(1.5);
    EXPECT_EQ(scene["int_taskpanel_impl"].y, 661);
    EXPECT_TRUE(bar.visible && !bar.input && bar.z < list.z);
    // The second press on the same tab must not swap back.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(player.press("obj_int_taskheader_inventory"));
    EXPECT_TRUE(bar.input && bar.z == 10 && list.z == 9);
    hud.get<Inventory>().InventoryClose();
    player.pass(1);
    EXPECT_EQ(scene["int_inventory_impl"].y, 713) << "it stays up under its tab";

    EXPECT_LT(scene["spr_int_inventory"].width, 1024 - 2 * 130) << "the corners belong to the buttons";

    thing("spr_brush", level.room.GetCurrent());
    // A find brings the list forward at once, before any time passes; the brush and its effect
    // need longer to go. Two brushes were asked for, so one find leaves the count at 1.
    searches.HoTaskFind("spr_brush", "brush", "ho_sparoom");
    EXPECT_TRUE(!bar.input && bar.z < list.z);
    player.pass(1.5);
    EXPECT_FALSE(scene.find("spr_brush") || scene.find("spr_brush_effect"));
    EXPECT_EQ(scene["txt_int_taskpanel_task_1"].params[4], "1");

    hud.get<Inventory>().Switch();
    EXPECT_TRUE(bar.input && bar.z > list.z);
    hud.get<TaskPanel>().Hide();  // by itself, while the tabs stay
    player.pass(.7);
    EXPECT_EQ(scene["int_taskpanel_impl"].y, 888);

    // The bar does not simply stay: it takes no input after one second, and half a second later it
    // is back with its own header and without the tabs.
    searches.TaskPanelHide();
    player.pass(1);
    EXPECT_FALSE(bar.input);
    player.pass(.5);
    EXPECT_TRUE(bar.input && scene["spr_int_inventory_header"].visible && !scene["int_taskheader"].visible);
}
