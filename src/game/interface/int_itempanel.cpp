/*
 * Borrows the loose things of a scene for a strip of slots and hands them back when the strip
 * goes. Show moves the scene's items hub to the interface and gives each item a slot; Hide lets
 * them go and returns them after the slide. The list in ho_items_ therefore outlives shown_ by the
 * length of that slide.
 */
#include "game/interface/int_itempanel.hpp"

#include "game/interface/int_effects.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/interface/reveal.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"

#include <algorithm>
#include <utility>

namespace game {

using engine::Object;

namespace {
constexpr float ITEM_POSITION_OFFSET = 76, ITEM_SCALE = .68f, ITEM_SCALE_FOCUS = .75f;
constexpr int space_key = 32;
const Reveal slide{"obj_int_itempanel_impl_root", "int_itempanel_impl", engine::Y, 811, 710, .4f};
}  // namespace

ItemPanel::ItemPanel(Level& level, float z)
    : Widget(level, "int_itempanel", z, Seen::InPlay, Notch::ShrinksAndCrops),
      strip_(engine_, {name, engine_.settings.inventory_window, ITEM_POSITION_OFFSET, ITEM_SCALE, ITEM_SCALE_FOCUS},
             {.arrow = [this](int direction) { strip_.page(direction); }}) {
    // A scene with a list of words is ended by the task panel; both at once would end it twice.
    on<engine::DeveloperKey>([this](const engine::DeveloperKey& pressed) {
        if (engine_.settings.developer && pressed.key == space_key && shown_ &&
            GetObjectPrefix(level_.room.GetCurrentRoom()) == "ho")
            engine_.messages.send(Event_DialogHo_Show{});
    });
}

void ItemPanel::Show(std::vector<LooseItem> items) {
    Hide();
    // This must happen before ho_items_ and items_hub_ are overwritten, or the old items could no
    // longer find their way home.
    give_back();  // the last list may still be sliding out
    shown_ = true;
    ho_items_ = std::move(items);
    items_hub_ = "obj_" + std::string(GetObjectName(level_.room.GetCurrent())) + "_items";
    scene_.attach(items_hub_, "interface_hub");
    for (const LooseItem& item : ho_items_) {
        // A thing that the scene lacks gets no slot, but stays in the list; give_back checks for
        // it again.
        Object* object = scene_.expect(item.name);
        if (!object) continue;
        strip_.add(*object, false);
        Object& back =
            scene_.create(engine::Kind::Sprite, strip_.part("spr", item.name) + "_back", strip_.part("sub", item.name));
        back.picture = "shape:slot";
        back.width = back.height = 72;
        back.input = false;
    }
    reveal(engine_, slide);
    strip_.lay_out(true);
}

void ItemPanel::Hide() {
    // A second Hide ends here and doesn't start the slide afresh.
    if (!std::exchange(shown_, false)) return;
    strip_.release_all();
    conceal(engine_, slide, [this] { give_back(); });
}

void ItemPanel::give_back() {
    // The list is emptied before the loop, so a second call in a row finds nothing to do.
    for (const LooseItem& item : std::exchange(ho_items_, {})) {
        if (scene_.find(item.name)) scene_.attach(item.name, items_hub_);
        strip_.erase_slot(item.name);
    }
}

void ItemPanel::ShowHoHint() {
    const std::vector<std::string> left = strip_.items();
    if (left.empty()) return;
    // The bounds are both included: with three things left the index is 0, 1 or 2. An empty strip
    // has to be turned away before this.
    const std::string& chosen = left[static_cast<std::size_t>(engine_.whole(0, static_cast<int>(left.size()) - 1))];
    Command_Effect_ShowHoHint command;
    // The hint gets two rings, one on the thing in the strip and one on its place in the scene.
    // Only the first is marked to move with the panel.
    for (const std::string& object : {chosen, std::ranges::find(ho_items_, chosen, &LooseItem::name)->hint}) {
        const engine::Point at = scene_.position_in(scene_[object], scene_.root());
        command.hint.push_back({object, at.x, at.y, object == chosen});
    }
    engine_.messages.send(command);
}

void ItemPanel::TryCompleteHo() {
    // An empty strip means a finished scene only while the panel is shown; before that it is empty
    // as well.
    if (shown_ && strip_.items().empty()) engine_.messages.send(Event_DialogHo_Show{});
}

}  // namespace game
