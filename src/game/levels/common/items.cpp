#include "game/levels/common/items.hpp"

#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_effects.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_popup.hpp"
#include "game/levels/common/captions.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/tutorial.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

#include <algorithm>
#include <cmath>

namespace game {

void Items::Lock(bool locked) {
    if (locked) level_.interface.get<LockVeil>().Show();
    else level_.interface.get<LockVeil>().Hide();
}

void Items::GetItem() { level_.audio.PlayAudio(Audio::Sfx, "aud_get_inv_sfx"); }
void Items::GetInvObjectSfx() { level_.audio.PlayAudio(Audio::Sfx, "aud_take_inventory"); }

void Items::bind_item(engine::Object& item) {
    const std::string name = item.name;
    const auto usually = [&item](engine::Pointing what, engine::Handler handler) {
        if (!item[what]) item[what] = std::move(handler);
    };
    const auto hide_name = [this] {
        if (auto* tooltip = level_.interface.find<Tooltip>()) tooltip->Hide();
    };
    usually(engine::Pointing::Enter, [this, name] {
        level_.engine.pointer.cursor = CURSOR_HAND;
        if (auto* tooltip = level_.interface.find<Tooltip>()) tooltip->Show("pop_" + name);
    });
    usually(engine::Pointing::Leave, [this, hide_name] {
        level_.engine.pointer.cursor = CURSOR_DEFAULT;
        hide_name();
    });
    usually(engine::Pointing::Press, [this, name] { level_.story.open(name); });
    usually(engine::Pointing::DragStart, hide_name);
    usually(engine::Pointing::Drop, [this, name] { level_.story.drop(name); });
    if (level_.app.platform.inDevices()) level_.service<Port>().InventoryPopupItem(name);
}

void Items::UseItem(const std::vector<std::function<bool()>>& candidates) {
    std::any_of(candidates.begin(), candidates.end(), [](const auto& takes) { return takes(); });
}

bool Items::ApplyObj(std::string_view item, std::string_view target, bool takes_it) const {
    const engine::Scene& scene = level_.scene;
    const engine::Object *dragged = scene.find(item), *object = scene.find(target);
    const engine::Object* place = scene.find(level_.place_on_screen());
    const bool covered =
        level_.notes.open() && !level_.interface.get<ItemView>().IsOnScreen();  // an open item lies over the note
    if (!dragged || !object || !place || level_.subroom.IsAnim() || covered) return false;
    const engine::Pointer& pointer = level_.engine.pointer;
    return takes_it ? pointer.dropped_on(*dragged, *object, *place) : pointer.lies_over(*dragged, *object, *place);
}

void Items::ShowDeployInv(const std::string& item) {
    ItemView& view = level_.interface.get<ItemView>();
    if (view.IsOnScreen()) return HideDeployInv();
    if (auto* travel = level_.interface.find<HintDialog>()) travel->Hide();
    if (item == "inv_postcard") level_.service<Tutorial>().TutorialShow("tutorial_page_11");
    GetInvObjectSfx();
    level_.service<Hints>().DeleteHintFx();
    level_.events.CallRoomEventHandlers(item);  // up to date before it is seen
    level_.subroom.CloseSubRoomAll();
    if (const std::string back = view.CheckPreviousLoc(level_.room.GetCurrentRoom()); !back.empty())
        level_.room.GotoRoom(back);
    view.Show(item);
}

void Items::HideDeployInv() {
    auto* view = level_.interface.find<ItemView>();
    if (!view) return;
    const ProfileRecord& record = level_.app.record;
    if (view->GetCurrentName() == "deploy_inv_postcard" && level_.progress.IsEventDone("get_hotelsymbol1") &&
        (record.gamemode != Custom || record.gamemode_custom.hint))
        level_.service<Tutorial>().TutorialShow("tutorial_page_4");
    view->Hide();
}

void Items::wrong(const std::string& text) {
    auto& last = level_.app.record.wrongapply[text];
    int variant = last;
    while (variant == last) variant = level_.engine.whole(1, 3);
    last = variant;
    level_.captions.ShowBbt(text + "_" + std::to_string(variant));
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_wrong");
}

void Items::WrongApply() { wrong("bbt_wrongapply"); }

void Items::WrongApplyTracker() {
    wrong("bbt_wrongapply_tracker");
    level_.audio.StopAll(Audio::Voc, .5f);
    const int variant = level_.app.record.wrongapply["bbt_wrongapply_tracker"];
    level_.audio.PlayAudio(Audio::Voc, "level1/voc/aud_wrong" + std::to_string(variant) + "_voc");
}

void Items::ItemFly(std::string_view name, std::function<void()> end, Flight flight) {
    float distance = flight.distance, seconds = flight.seconds;
    const float scale = flight.scale >= 0 ? flight.scale : (-.6f * distance + 240) / 120;
    if (!flight.flies) distance = 0, seconds = .3f;
    engine::Object& object = level_.scene[name];
    const engine::Point to{object.x, object.y};
    const engine::Point from{to.x + distance * std::sin(flight.angle), to.y - distance * std::cos(flight.angle)};
    object.visible = object.active = true;
    engine::Motion& motion = level_.engine.motion;
    motion.tween(name, engine::Alpha, {{0, 0, 0}, {seconds * .3f, 0, 1}, {seconds, 0, 1}});
    motion.tween(name, engine::Scale, {{0, 0, scale, scale}, {seconds, engine::SlowEnd, 1, 1}});
    motion.tween(name, engine::Position, {{0, 0, from}, {seconds, engine::SlowEnd, to}},
                 {.end = std::move(end), .end_if_erased = true});
}

engine::Point Items::AnimForCur(const std::vector<Layer>& layers, engine::Point at) {
    const float width = level_.engine.width, shift = (1366 - width) / 342;
    const engine::Point cursor = level_.engine.pointer.at();
    at.x += ((cursor.x - 512) / width - at.x) / 16;
    at.y += ((cursor.y - 384) / 768 - at.y) / 16;
    for (const Layer& layer : layers) {
        engine::Object& object = level_.scene[layer.object];
        object.x = layer.x + shift * layer.wide + at.x * layer.depth * 3;
        object.y = layer.y + at.y * layer.depth;
    }
    return at;
}

void Items::Flicker(const std::string& group, const std::string& picture, const std::string& replacement) {
    if (!level_.scene.find(group) || !level_.scene.find(picture)) return;
    engine::Motion& motion = level_.engine.motion;
    const float late = static_cast<float>(level_.engine.whole(0, 2));
    const auto turn = [&](const std::string& object, float first, float second, engine::End end = {}) {
        motion.tween(object, engine::Alpha,
                     {{0, 0, first},
                      {late + .8f, 0, second},
                      {late + 3.8f, 0, second},
                      {late + 4.6f, engine::SlowBoth, first},
                      {late + 7.6f, 0, first}},
                     {.end = std::move(end)});
    };
    turn(replacement, 0, 1);
    turn(picture, 1, 0, [=, this] { Flicker(group, picture, replacement); });
}

void Items::PlayEffectHO(const std::string& name, std::function<void()> end) {
    engine::Scene& scene = level_.scene;
    const std::string burst = "pfx_effect_ho_" + name;
    if (engine::Object* found = scene.find(name)) {
        found->input = false;
        scene.move_into(*found, scene["int_top"]);
        add_burst_within(scene, burst, *found, scene["int_top"]);
        level_.engine.motion.after(1, [&scene, burst] { scene.erase(burst); });  // they outlive the thing
    }
    level_.engine.motion.tween(name, engine::Alpha, {{0, 0, 1}, {.3f, 0, 0}, {.4f, 0, 0}},
                               {.end =
                                    [this, name, end = std::move(end)] {
                                        if (end) end();
                                        level_.scene.erase(name);
                                    },
                                .end_if_erased = true});
}

void Items::TurnChildGfx(const std::vector<std::string>& parents, const std::string& room, const std::string& picture) {
    auto known =
        std::find_if(sparkles_.begin(), sparkles_.end(), [&](const auto& entry) { return entry.first == room; });
    if (known == sparkles_.end()) {
        std::vector<std::string> found;
        const std::function<void(const engine::Object&)> look = [&](const engine::Object& above) {
            for (const engine::Object* child : above.children) {
                if (GetObjectPrefix(child->name) == "gfx") found.push_back(child->name);
                look(*child);
            }
        };
        for (const std::string& parent : parents)
            if (const engine::Object* object = level_.scene.find(parent)) look(*object);
        sparkles_.emplace_back(room, std::move(found));
        known = sparkles_.end() - 1;
    }
    for (const std::string& name : known->second) level_.scene[name].picture = picture;
}

}  // namespace game
