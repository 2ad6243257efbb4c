#include "game/levels/common/stand_ins.hpp"

#include "game/levels/common/story/names.hpp"
#include "game/shared/level.hpp"

#include <algorithm>

namespace game {

using engine::Kind;
using engine::Object;
using engine::Pointing;
using story::short_name;

namespace {

class Scene : public Module {
public:
    Scene(Level& level, const StandInScene& row)
        : level_(level), row_(row), name_(row.module.text), find_("spr_" + short_name(row.module) + "_win"),
          back_("grm_" + short_name(row.module) + "_" + short_name(row.exit)) {
        engine::Scene& scene = level.scene;
        Object& place = scene.create(Kind::Object, name_);
        Object& ground = scene.create(Kind::Sprite, "back_" + name_, &place);
        ground.picture = name_.starts_with("mg_") ? "shape:fusebox" : "shape:room";
        ground.x = 512, ground.y = 384;
        ground.width = 1366, ground.height = 768;
        ground.input = false;
        Object& thing = scene.create(Kind::Sprite, find_, &place);
        thing.picture = row.gives ? row.gives.text : name_;
        thing.x = 512, thing.y = 380;
        thing.width = thing.height = 130;
        thing[Pointing::Press] = [this] { win(); };
        Object& back = scene.create(Kind::Object, back_, &place);
        back.picture = "shape:arrow to=down";
        back.x = 512, back.y = 640;
        back.width = 110, back.height = 60;
        back[Pointing::Press] = [this] { level_.room.GotoRoom(row_.exit); };
        for (Object* pressed : {&thing, &back}) {
            (*pressed)[Pointing::Enter] = [this] { level_.engine.pointer.cursor = CURSOR_GET; };
            (*pressed)[Pointing::Leave] = [this] { level_.engine.pointer.cursor = CURSOR_DEFAULT; };
        }
    }

    void Init() override {
        level_.story.hints[row_.event.text] = {.type = "win", .room = row_.exit.text, .zz = name_, .zz_gate = row_.gate.text, .use_place = find_};
        if (row_.gives)
            level_.events.AddSubscriber(row_.event, [this] { level_.interface.inventory.InventoryItemAdd(row_.gives, find_); });
        level_.events.AddSubscriber(row_.event, [this] {
            level_.scene.erase(row_.gate);
            level_.story.apply(row_.changes);
        }, row_.exit);
    }

    void Open() override {
        level_.progress.SetEventDone("opn_" + short_name(name_));
        level_.captions.ShowBbt("bbt_common_one_press");
    }

private:
    void win() {
        if (level_.progress.IsEventDone(row_.event)) return;
        level_.progress.SetEventDone(row_.event);
        level_.events.CallEventHandler(row_.event);
        level_.items.GetItem();
        level_.room.GotoRoom(row_.exit);
    }

    Level& level_;
    const StandInScene& row_;
    std::string name_, find_, back_;
};

void open(Level& level, const StandInCloseUp& row) {
    Inventory& bar = level.interface.inventory;
    const auto held = [&](story::Name part) { return bar.has(part) || level.progress.IsEventDone("use_" + short_name(part)); };
    if (!std::all_of(row.parts.begin(), row.parts.end(), held)) return level.captions.ShowBbt("bbt_common_part_missing");
    const auto happen = [&](const std::string& event) {
        if (level.progress.IsEventDone(event)) return;
        level.progress.SetEventDone(event);
        level.events.CallEventHandler(event);
    };
    for (story::Name part : row.parts) happen("use_" + short_name(part));
    for (story::Name event : row.events) happen(event.text);
    happen(row.take.text);
    level.items.GetItem();
    level.captions.ShowBbt("bbt_" + short_name(row.item) + "_opened");
}

}  // namespace

void add_stand_in(Level& level, const StandInScene& row) { level.add(row.module.text, std::make_unique<Scene>(level, row)); }

void add_stand_in(Level& level, const StandInCloseUp& row) {
    level.story.close_ups[row.item.text] = [&level, &row] { open(level, row); };
    Inventory& bar = level.interface.inventory;
    for (story::Name part : row.parts) {
        level.events.AddSubscriber("use_" + short_name(part), [&bar, part] { bar.InventoryItemRemove(part); });
        level.story.hints["use_" + short_name(part)] = {.type = "click", .zz = "deploy_" + std::string(row.item), .inv_obj = row.item.text};
    }
    level.story.hints[row.take.text] = {.type = "click", .zz = "deploy_" + std::string(row.item), .inv_obj = row.item.text};
    level.events.AddSubscriber(row.take, [&level, &bar, &row] {
        if (const story::PieceItem* whole = level.story.piece_item(row.take)) level.story.add_piece(*whole, row.take, "");
        else bar.InventoryItemAdd(row.gives);
        bar.InventoryItemRemove(row.item);
    });
}

}  // namespace game
