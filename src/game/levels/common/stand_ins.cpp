/*
 * Builds a plain scene with one thing to press and an arrow back, and plays the win of the scene
 * it stands for. Init sets up the hint and what follows the win event; the press marks that event
 * done, calls its handlers and returns to the exit room. The gate goes and the changes are made in
 * the handlers, not in the press itself.
 */
#include "game/levels/common/stand_ins.hpp"

#include "game/levels/common/story/names.hpp"
#include "game/shared/level.hpp"

namespace game {

using engine::Kind;
using engine::Object;
using story::short_name;

namespace {

class StandIn : public Module {
public:
    // The names follow from the row: "ho_sparoom" with the exit "rm_hotelroom" gives
    // "spr_sparoom_win" for the thing and "grm_sparoom_hotelroom" for the way back.
    StandIn(Level& level, const StandInScene& row)
        : level_(level),
          row_(row),
          name_(row.module.text),
          find_("spr_" + short_name(row.module) + "_win"),
          back_("grm_" + short_name(row.module) + "_" + short_name(row.exit)) {
        engine::Scene& scene = level.scene;
        Object& place = scene.create(Kind::Object, name_);
        Object& ground = scene.create(Kind::Sprite, "back_" + name_, &place);
        ground.picture = name_.starts_with("mg_") ? "shape:fusebox" : "shape:room";
        ground.x = 512, ground.y = 384;
        ground.width = 1366, ground.height = 768;
        ground.input = false;
        Object& thing = scene.create(Kind::Sprite, find_, &place);
        // A scene that gives no item shows a picture under its own name instead.
        thing.picture = row.gives ? row.gives.text : name_;
        thing.x = 512, thing.y = 380;
        thing.width = thing.height = 130;
        level.bind(
            thing, [this] { win(); }, CURSOR_GET);
        Object& back = scene.create(Kind::Object, back_, &place);
        back.picture = "shape:arrow to=down";
        back.x = 512, back.y = 640;
        back.width = 110, back.height = 60;
        level.bind(
            back, [this] { level_.room.GotoRoom(row_.exit); }, CURSOR_DOWN);
    }

    void Init() override {
        level_.story.hints[row_.event.text] = {
            .type = "win", .room = row_.exit.text, .zz = name_, .zz_gate = row_.gate.text, .use_place = find_};
        // The item is added only if the row names one, and it starts from the thing that was
        // pressed.
        if (row_.gives)
            level_.events.AddSubscriber(row_.event,
                                        [this] { level_.interface.inventory.InventoryItemAdd(row_.gives, find_); });
        // This subscription names the exit room, since the gate and the things that change lie
        // there.
        level_.events.AddSubscriber(
            row_.event,
            [this] {
                level_.scene.erase(row_.gate);
                level_.story.apply(row_.changes);
            },
            row_.exit);
    }

    void Open() override {
        level_.progress.SetEventDone("opn_" + short_name(name_));
        level_.captions.ShowBbt("bbt_common_one_press");
    }

private:
    void win() {
        // The thing stays in the scene after the win, so a further press has to end here, or the
        // handlers would run twice.
        if (level_.progress.IsEventDone(row_.event)) return;
        level_.progress.SetEventDone(row_.event);
        level_.events.CallEventHandler(row_.event);
        level_.items.GetItem();
        level_.room.GotoRoom(row_.exit);
    }

    Level& level_;
    // Held by reference, so the row has to outlive the module.
    const StandInScene& row_;
    std::string name_, find_, back_;
};

}  // namespace

void add_stand_in(Level& level, const StandInScene& row) {
    level.add(row.module.text, std::make_unique<StandIn>(level, row));
}

}  // namespace game
