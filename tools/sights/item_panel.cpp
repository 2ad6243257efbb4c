// The other two ways to lay out a hidden-object scene: loose things to place, and tabs over the bar and the list.
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_taskheader.hpp"
#include "game/levels/common/searches.hpp"
#include "game/shared/room.hpp"
#include "tools/sights/sight.hpp"

namespace tools {

namespace {
// Rebuilds part of the interface with the tabs in it. Both sights of the tabs start from here, and
// the second then presses the inventory's tab.
void show_tabs(const Stage& stage) {
    stage.play();
    game::Interface& hud = stage.level().interface;
    // The old inventory and task panel go before new ones are added, so there is one of each and
    // the calls below reach the new ones. The postcard is put into the new inventory for the same
    // reason.
    hud.WidgetRemove<game::Inventory>();
    hud.WidgetRemove<game::TaskPanel>();
    hud.add<game::TaskHeader>(11);
    hud.add<game::Inventory>(9).InventoryItemAdd("inv_postcard");
    hud.add<game::TaskPanel>(10);
    stage.level().service<game::Searches>().TaskPanelShow({{"brush", 2}, {"bung", 1, true}}, "ho_sparoom");
    stage.pass(1.5);
}
}  // namespace

static const Sights listed = {
    {"item_panel",
     [](const Stage& stage) {
         stage.play();
         engine::Scene& scene = stage.level().scene;
         scene.create(engine::Kind::Object, "interface_hub");
         // Cuts the "rm_" off the current room: "rm_demo" gives "obj_demo_items". The name needs
         // at least three characters, or substr throws.
         scene.create(engine::Kind::Object, "obj_" + stage.level().room.GetCurrent().substr(3) + "_items");
         // The place is a plain object under the level, with its x set through the returned
         // reference and its y through a lookup by name.
         scene.create(engine::Kind::Object, "obj_place", &scene.level()).x = 300;
         scene["obj_place"].y = 300;
         std::vector<game::LooseItem> items;
         // The loop variable is a std::string and not a const char*, so that "itm_" can be joined
         // to it. The pictures differ, which also keeps the items' names apart.
         for (const std::string picture : {"🔑", "🎻", "📕", "🧸", "🔔", "🍎", "🎩", "🔨", "⏰"}) {
             engine::Object& item = scene.create(engine::Kind::Sprite, "itm_" + picture);
             item.picture = picture;
             item.width = item.height = 84;
             // All nine items name the same place.
             items.push_back({item.name, "obj_place"});
         }
         stage.level().service<game::Searches>().ItemPanelShow(items);
         // Asked for after the items have been handed over, so the hint has something to point to.
         stage.level().interface.get<game::ItemPanel>().ShowHoHint();
     }},
    {"task_header", show_tabs},
    {"task_header_inventory",
     [](const Stage& stage) {
         // The tabs have to be there before one can be pressed.
         show_tabs(stage);
         stage.press("obj_int_taskheader_inventory");
     }},
};

}  // namespace tools
