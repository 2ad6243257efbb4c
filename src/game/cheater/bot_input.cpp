// The bot's keys and clicks, and how it tries an item on a place.
#include "game/cheater/bot.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/shared/level.hpp"
#include "game/shared/trace.hpp"

#include <utility>

namespace game {

namespace {
constexpr int BOT_CLICKS_BEFORE_STOP = 6, tries_before_switching_on = 3;

engine::Point middle_of(const engine::Scene& scene, const engine::Object& object) {
    const engine::Rect area = object.input_rect.value_or(engine::Rect{});
    return scene.world(object)({area.x + area.w / 2, area.y + area.h / 2});
}

// Where it takes a press; else its middle, since what a hint points at may be a mere mark on the thing to press.
engine::Point aim(const Hand& hand, const engine::Scene& scene, const engine::Object& object) {
    return hand.find_point(object.name).value_or(middle_of(scene, object));
}
}  // namespace

void Bot::key(int code) { level_.engine.messages.send(engine::DeveloperKey{code}); }

void Bot::click_on(const std::string& name) {
    if (const engine::Object* object = level_.scene.find(name); object && level_.scene.shown(*object))
        hand_.click(aim(hand_, level_.scene, *object));
}

void Bot::press_hint() {
    key('H');
    click_on("obj_int_button_hint_button");
}

// Only scrolls the bar: what the player carries stays as it is.
void Bot::BotInvObjShow(const std::string& item, std::function<void()> in_view) {
    auto* bar = level_.interface.find<Inventory>();
    if (bar && !bar->open()) bar->InventoryOpen();
    if (bar) bar->InventoryShowObject(item);
    then(.5, std::move(in_view));
}

// How often in a row it was tried before.
int Bot::BotClickLogger(const std::string& item) {
    if (std::exchange(tried_item_, item) != item) tries_in_a_row_ = 0;
    return tries_in_a_row_++;
}

void Bot::BotTryObjUse(const std::string& name, const std::string& place) {
    const auto tell = [](const std::string& object, const char* what) {
        debug_trace("BotLog: BotTryObjUse: '" + object + "' - " + what);
    };
    engine::Object* item = level_.scene.find(name);
    if (!item) return tell(name, "объкт для драга не существует или Input/Drag выключен");
    if (!item->input || !item->drag) {
        if (found_switched_off_[name]++ < tries_before_switching_on) return;
        tell(name, item->input ? "у объекта для драга выключен Drag, включаем програмно"
                               : "у объекта для драга выключен Input, включаем програмно");
        (item->input ? item->drag : item->input) = true;
        return;
    }
    if (!level_.scene.find(place)) return tell(place, "места применения не существует");
    const bool within_an_item = level_.place_on_screen().starts_with("deploy_");
    if (BotClickLogger(name) < BOT_CLICKS_BEFORE_STOP || within_an_item) TryObjDragDrop(name, place);
}

void Bot::TryObjDragDrop(const std::string& item, const std::string& place) {
    engine::Scene& scene = level_.scene;
    hand_.drag_along({aim(hand_, scene, scene[item]), aim(hand_, scene, scene[place])});
    const engine::Handler own = scene[item][engine::Pointing::Drop];
    dropped_ = false;
    scene[item][engine::Pointing::Drop] = [this, item, place, own] { drop_on(item, place, own); };
    then(0, [this, item, own] {
        if (!dropped_) level_.scene[item][engine::Pointing::Drop] = own;  // something lay over it
    });
}

// It lands in the middle of the place, wherever the pointer has come to rest.
void Bot::drop_on(const std::string& name, const std::string& place, const engine::Handler& own) {
    engine::Scene& scene = level_.scene;
    engine::Object &item = scene[name], &holder = *item.parent;
    dropped_ = true;
    item[engine::Pointing::Drop] = own;
    if (!own || !running_) return own ? own() : void();  // it was the player, after all
    debug_trace("RealDrag == True");                     // the button was held all the way
    const engine::Point rests{item.x, item.y}, hand = scene.to_local(*holder.parent, level_.engine.pointer.at());
    holder.x = hand.x, holder.y = hand.y;  // as the bar is about to do
    if (const engine::Object* target = scene.find(place)) {
        const engine::Point there = scene.to_local(holder, middle_of(scene, *target));
        item.x = there.x, item.y = there.y;
    }
    own();
    if (engine::Object* kept = scene.find(name)) kept->x = rests.x, kept->y = rests.y;
}

}  // namespace game
