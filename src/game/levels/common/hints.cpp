#include "game/levels/common/hints.hpp"

#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_dialog.hpp"
#include "game/interface/int_dialog_hint.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_itempanel.hpp"
#include "game/interface/int_taskpanel.hpp"
#include "game/interface/int_taskpanel_secret.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/levels/common/story/walk_rows.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"

namespace game {

namespace {
const std::string in_an_item = "int_deploy_inv";
constexpr const char *way_sound = "assets/levels/common/audio/aud_clk_hint",
                     *deed_sound = "assets/levels/common/audio/aud_hint_sfx";

// A mini-game that is still to be won is pointed at from outside: its gate is the deed.
bool lies_in_the_room(const Hint& hint) {
    return hint.zz.empty() || (hint.type == "win" && hint.zz.starts_with("mg_"));
}
}  // namespace

Hints::Hints(Level& level) : pointers(level), level_(level) {
    if (!level.chapter) return;
    walkthrough = level.chapter->walkthrough();
    for (const story::Room* room : level.chapter->rooms)
        if (!story::is_item(*room)) ways_[room->name.text] = story::ways_of(*room);
}

// ---- what is next

// Those that the player could walk to. Travel must not lead out of a trap, nor through a door that is shut.
std::set<std::string, std::less<>> Hints::rooms_within_reach() {
    std::vector<std::string> to_visit{level_.room.GetCurrent()};
    if (level_.chapter)
        for (const story::Venue* venue : level_.chapter->venues)
            if (venue->name == to_visit.front()) to_visit.push_back(venue->room.text);
    std::set<std::string, std::less<>> reached{in_an_item};
    while (!to_visit.empty()) {
        const std::string room = std::move(to_visit.back());
        to_visit.pop_back();
        const auto ways = ways_.find(room);
        if (!reached.insert(room).second || ways == ways_.end()) continue;
        level_.events.CallRoomEventHandlers(room);  // since the load, what happened there may still wait for a visit
        for (const std::string& name : ways->second)
            if (const engine::Object* gate = level_.scene.find(name); gate && gate->visible && gate->input)
                to_visit.push_back(story::behind(name, room));
    }
    return reached;
}

// Something optional that was left undone may have lost its gate, its target or its item for good.
bool Hints::possible(const Hint& hint) const {
    for (const std::string* object : {&hint.zz_gate, &hint.subzz_gate, &hint.get_obj, &hint.use_place})
        if (!object->empty() && !level_.scene.find(*object)) return false;
    const auto* bar = level_.interface.find<Inventory>();
    const auto carried = [&](const std::string& item) { return bar && bar->has(item); };
    return (hint.type != "use" || carried(hint.inv_obj)) && (hint.room != in_an_item || carried(hint.zz_gate));
}

std::string_view Hints::next_event() {
    const auto rooms = rooms_within_reach();
    for (const story::Walk& walk : walkthrough) {
        const std::string_view event = walk.event;
        if (level_.progress.IsEventDone(event)) continue;
        const auto found = level_.story.hints.find(event);
        if (found == level_.story.hints.end() || found->second.for_fun) continue;
        const Hint& hint = found->second;
        const bool in_reach = rooms.contains(hint.room) || hint.type == "get_secret";  // that level has no shut door
        if (in_reach && possible(hint)) return event;
    }
    return {};
}

// ---- the press

void Hints::ButtonHint_Click(bool ready) {
    if (level_.room.press_on_arrival("int_button_hint", [this, ready] { ButtonHint_Click(ready); })) return;
    if (!allows(level_.app.record, Help::Hint)) return level_.interface.get<MessageDialog>().Show("hnt_hardcore");
    const std::string room = level_.room.GetCurrent();
    auto& entries = level_.app.record.progress[level_.progress.current].events;
    if (const auto win = entries.find("win_" + story::short_name(room)); win != entries.end())
        win->second.hint_clk = true;
    if (!ready) return level_.interface.get<MessageDialog>().Show("hnt_not_ready");
    if (room.starts_with("ho_")) return hint_in_scene(), recharge();

    const std::string_view event = next_event();
    if (event.empty()) return;
    const Hint hint = level_.story.hints.find(event)->second;
    if (hint.room == in_an_item) return lead_to_item(hint);
    if (room != hint.room && room != hint.zz && room != hint.subzz) return offer_travel(hint);
    if (!lies_in_the_room(hint)) CheckRoomState(hint);
    else if (level_.subroom.IsInSubRoom()) point_out_of_zone();
    else CheckHintType(hint);
    if (auto* view = level_.interface.find<ItemView>()) view->Hide();
}

void Hints::CheckRoomState(const Hint& hint) {
    const std::string zone = level_.subroom.GetCurrentSubRoom();
    if (zone.empty() && level_.room.GetCurrent().starts_with("mg_")) return CheckHintType(hint);
    if (zone.empty()) {
        point_at(hint.zz_gate);
        level_.audio.PlayAudio(Audio::Sfx, way_sound);
    } else if (zone == hint.zz && !hint.subzz.empty()) {
        point_at(hint.subzz_gate);
    } else if (zone == hint.zz || zone == hint.subzz) {
        CheckHintType(hint);
        level_.audio.PlayAudio(Audio::Sfx, deed_sound);
    } else {
        point_out_of_zone();
        level_.audio.PlayAudio(Audio::Sfx, way_sound);
    }
}

void Hints::CheckHintType(const Hint& hint) {
    const auto* panel = level_.interface.find<TaskPanel>();
    if (hint.type == "get_secret") level_.interface.get<SecretPanel>().miss("no_hint");
    if (hint.type == "use") point_at(hint.inv_obj, false), point_at(hint.use_place);
    else if (hint.type == "click") point_at(hint.use_place), point_at(hint.inv_obj, false);
    else if (hint.type != "win") point_at(hint.get_obj);
    else if (panel && panel->shown()) hint_in_scene();  // a search that lies in an item
    else point_at(hint.use_place);
    recharge();
}

void Hints::lead_to_item(const Hint& hint) {
    ItemView& view = level_.interface.get<ItemView>();
    if (view.GetCurrentName() == hint.zz) {
        if (hint.type == "win") level_.progress.entry("win_" + story::short_name(hint.zz_gate)).hint_clk = true;
        return CheckHintType(hint);
    }
    view.Hide();
    point_at(hint.zz_gate);
}

void Hints::offer_travel(const Hint& hint) {
    HintDialog& dialog = level_.interface.get<HintDialog>();
    if (dialog.shown()) return;
    if (auto* view = level_.interface.find<ItemView>()) view->Hide();
    level_.subroom.CloseSubRoomAll();
    dialog.Show(hint.room);
    level_.audio.PlayAudio(Audio::Sfx, "aud_teleport");
}

void Hints::point_at(const std::string& object, bool heard) {
    if (pointers.show(object) && heard) level_.audio.PlayAudio(Audio::Sfx, "aud_clk_hint");
}

void Hints::point_out_of_zone() { point_at("obj_int_frame_subroom_button_" + level_.subroom.GetCurrentSubRoom()); }

void Hints::hint_in_scene() {
    level_.audio.PlayAudio(Audio::Sfx, "aud_clk_hint");
    if (auto* panel = level_.interface.find<TaskPanel>()) panel->ShowHoHint();
    if (auto* panel = level_.interface.find<ItemPanel>()) panel->ShowHoHint();
}

void Hints::recharge() {
    if (auto* button = level_.interface.find<HintButton>()) button->Discharge();
}

}  // namespace game
