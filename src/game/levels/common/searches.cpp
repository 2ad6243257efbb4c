/*
 * Keeps the record of hidden-object scenes in the progress and drives the task and item panels
 * from it. TaskPanelShow() sums up what is left into countdown_; HoTaskFind() stores a find and
 * takes one off, and at 0 the scene is marked won and its place gets HoComplete(). Loose items go
 * the same way through ItemPanelShow(), HoItemFind() and items_left_. The dialog's messages end
 * it: on show the panels are put away, on hide the win handler runs and the player leaves. A panel
 * has to be shown before finds are made, as the counts are set there.
 */
#include "game/levels/common/searches.hpp"

#include "game/interface/int_dialog_ho.hpp"
#include "game/interface/int_taskheader.hpp"
#include "game/levels/common/achievements.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/level.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"

#include <algorithm>

namespace game {

namespace {
constexpr int scene_finished = 14;  // in the analytics
}

Searches::Searches(Level& level) : level_(level) {
    engine::Messages& bus = level.engine.messages;
    subscriptions_ = {
        bus.on<Event_DialogHo_Show>([this](const Event_DialogHo_Show& won) { DialogHo_Show(won.ho_name); }),
        bus.on<Event_DialogHo_Hide>([this](const Event_DialogHo_Hide& taken) { DialogHo_Hide(taken.ho_name); }),
    };
}

// An empty room stands for the current one.
std::string Searches::scene_of(const std::string& room) const {
    return std::string(GetObjectName(room.empty() ? level_.room.GetCurrent() : room));
}

ProgressEntry& Searches::entry(std::string_view scene) const {
    return level_.progress.entry("win_" + std::string(scene));
}

void Searches::InitHo(std::string_view scene) {
    ProgressEntry& win = entry(scene);
    win.start = true;
    win.unmark.clear();
    win.found.clear();
}

void Searches::ProcessHoStart(std::string_view scene) {
    // HoItemFind() stores the loose thing as the task and its place as the object; the place stays
    // in the scene.
    for (const auto& [task, object] : entry(scene).found)  // of a loose thing, the thing and its place
        level_.scene.erase(GetObjectPrefix(task) == "itm" ? task : object);
}

int Searches::found(std::string_view scene, std::string_view task) const {
    return static_cast<int>(std::ranges::count(entry(scene).found, task, &std::pair<std::string, std::string>::first));
}

void Searches::HoTaskFind(const std::string& object, const std::string& task, const std::string& room, FindLook look) {
    ProgressEntry& win = entry(scene_of(room));
    win.start = true;
    // Nothing here looks for a double entry; Search::find() asks first. The find is stored before
    // the countdown, so a scene marked won has its full list.
    win.found.emplace_back(task, object);
    level_.service<Achievements>().PassingHoCheck(room);  // the last find ends the scene's time
    TaskPanelTaskComplete(room, task, object, look);
}

// The record holds what is unmarked, so a task counts as marked when it is absent, as in an empty
// record.
void Searches::SetMarkedTask(std::string_view scene, const std::string& task) { entry(scene).unmark.erase(task); }

void Searches::UnmarkTask(std::string_view scene, const std::string& task) {
    entry(scene).unmark.insert(task);
    entry(scene).start = true;
    if (auto* panel = level_.interface.find<TaskPanel>()) panel->SetTaskMark(TaskPanelGetTaskId(scene, task), false);
}

bool Searches::IsUnmarkedTask(std::string_view scene, const std::string& task) const {
    return entry(scene).unmark.contains(task);
}

// A replay without words of its own has the story's.
std::string Searches::TaskPanelGetTaskId(std::string_view scene, std::string_view task) const {
    // For attic_scr and key, tsk_attic_scr_key is tried first. Without such a text the call
    // repeats with attic and gives tsk_attic_key, whether or not that has a text.
    const std::string id = "tsk_" + std::string(scene) + "_" + std::string(task);
    if (!scene.ends_with("_scr") || level_.engine.texts.has(id)) return id;
    return TaskPanelGetTaskId(scene.substr(0, scene.size() - 4), task);
}

void Searches::TaskPanelShow(std::vector<Task> tasks, const std::string& room) {
    level_.audio.PlayAudio(Audio::Sfx, "aud_opn_mg");
    if (GetObjectPrefix(room) != "inv") level_.items.HideDeployInv();
    replace_inventory(true);
    const std::string scene = scene_of(room);
    countdown_ = 0;
    for (Task& task : tasks) {
        // The name is replaced last, because the record knows tasks by their short names. With a
        // count of 3 and one find, 2 are left, and these remainders add up to the countdown.
        task.marked &= !IsUnmarkedTask(scene, task.name);
        task.count = std::max(0, task.count - found(scene, task.name));
        task.name = TaskPanelGetTaskId(scene, task.name);
        countdown_ += task.count;
    }
    entry(scene).start = true;
    if (auto* header = level_.interface.find<TaskHeader>()) {
        header->Show();
        level_.engine.messages.send(Command_Inventory_ShowForTaskHeader{});
    }
    if (auto* panel = level_.interface.find<TaskPanel>()) panel->Show(std::move(tasks));
}

void Searches::TaskPanelHide() {
    for (const Audio::Kind kind : {Audio::Mus, Audio::MusEnv})
        level_.audio.StopAudio(kind, "mus_env/aud_ho_mus_env", 2.5f);
    replace_inventory(false);
    if (auto* header = level_.interface.find<TaskHeader>()) {
        header->Hide();
        level_.engine.messages.send(Command_Inventory_HideForTaskHeader{});
    }
    if (auto* panel = level_.interface.find<TaskPanel>()) panel->Hide();
}

void Searches::replace_inventory(bool replaced) {
    level_.app.platform.turn(Platform::LevelZoom, replaced);
    if (!replaced && level_.progress.current == "scr") return;  // nothing is carried in a replay
    level_.interface.WidgetSetInput("int_inventory", !replaced);
    // With a task header the inventory stays as visible as it was, and only its input changes.
    if (!level_.interface.find<TaskHeader>()) level_.interface.WidgetSetVisible("int_inventory", !replaced, true);
}

void Searches::ItemPanelItemAdd(std::vector<LooseItem>& items, const std::string& item) const {
    // In attic, key gives itm_attic_key and obj_attic_key. The first is the task under which
    // HoItemFind() files it, so what has been found is left out.
    const std::string scene = scene_of({}), name = scene + "_" + item;
    if (!found(scene, "itm_" + name)) items.push_back({"itm_" + name, "obj_" + name});
}

void Searches::ItemPanelShow(std::vector<LooseItem> items) {
    // The list is taken to hold only what is left, as ItemPanelItemAdd() builds it.
    items_left_ = static_cast<int>(items.size());
    replace_inventory(true);
    if (auto* panel = level_.interface.find<ItemPanel>()) panel->Show(std::move(items));
}

void Searches::ItemPanelHide() {
    replace_inventory(false);
    if (auto* panel = level_.interface.find<ItemPanel>()) panel->Hide();
}

void Searches::HoItemFind(std::string item) {
    const std::string scene = scene_of({}), place = "obj_" + std::string(GetObjectName(item));
    // When the item is refused nothing is recorded, and the panel is not told to drop it.
    if (!level_.items.ApplyObj(item, place)) return;
    entry(scene).start = true;
    entry(scene).found.emplace_back(item, place);
    level_.service<Achievements>().PassingHoCheck("ho_" + scene);
    ItemPanelItemRemove(item);
    level_.scene[place].input = false;
    // Sent last, so for the final item the win is already marked when listeners hear of it.
    level_.engine.messages.send(Event_HoItem_Found{item});
}

void Searches::ItemPanelItemRemove(const std::string& item) {
    if (auto* panel = level_.interface.find<ItemPanel>()) panel->DeleteObject(item);
    if (--items_left_ != 0) return;
    const std::string scene = scene_of({});
    mark_won(scene);
    if (Place* place = level_.place("ho_" + scene)) place->HoComplete();
}

void Searches::TaskPanelTaskComplete(const std::string& room, const std::string& task, const std::string& object,
                                     FindLook look) {
    const std::string scene = scene_of(room);
    // Acts only on reaching exactly 0, so a find beyond the last does not complete the scene
    // again. It relies on TaskPanelShow() having set the number.
    if (--countdown_ == 0) {
        mark_won(scene);
        level_.items.Lock(true);
        Place* place = nullptr;
        // A scene's place can bear one of three prefixes; the first that exists is told.
        for (const char* kind : {"ho_", "zz_", "deploy_inv_"})
            if (!place) place = level_.place(kind + scene);
        if (place) place->HoComplete();
    }
    if (auto* panel = level_.interface.find<TaskPanel>())
        panel->CompleteTask(room, TaskPanelGetTaskId(scene, task), object, look);
}

// From here on a game that is closed goes on outside, with the prize.
void Searches::mark_won(const std::string& scene) {
    // DialogHo_Show() marks the win once more, which sets the same values again.
    entry(scene).done = true;
    if (const std::string room = exitroom(scene); !room.empty()) level_.progress.common().currentroom = room;
}

std::string Searches::exitroom(const std::string& scene) const {
    // Empty when the scene has no relation; callers then go to no other room.
    const auto relation = level_.relations.find("ho_" + scene);
    return relation == level_.relations.end() ? "" : relation->second;
}

void Searches::DialogHo_Show(const std::string& room) {
    TaskPanelHide();
    ItemPanelHide();
    const std::string scene = scene_of(room);
    level_.interface.get<CompletionDialog>().Show("spr_" + scene + "_win", scene);
    if (level_.app.platform.inDevices() && level_.progress.current != "scr")
        level_.app.platform.analytics(scene_finished, room.empty() ? level_.room.GetCurrent() : room);
    mark_won(scene);
}

void Searches::DialogHo_Hide(const std::string& name) {
    const std::string scene = name.empty() ? scene_of({}) : name;
    // The handler is called before the level or the room is left by the lines below.
    level_.events.CallEventHandler("win_" + scene, name);
    if (level_.progress.current == "scr") return level_.app.LevelSwitch("menu", "extra");
    if (const std::string room = exitroom(scene); !room.empty()) level_.room.GotoRoom(room);
    else level_.items.HideDeployInv();
}

}  // namespace game
