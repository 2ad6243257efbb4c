/*
 * Builds what each level shares, keeps its modules and leads the player into a level or the menu.
 * The constructor makes the services and the stage; then modules are added, and `LevelLoad` or
 * `MenuLoad` is called once they are all there. A module is parked in the hidden "room_hub" and is
 * reachable by name as a `Place`. `LevelLoad` queues the events of the past instead of running
 * them, and the queue in `events` hands them out as their places are entered. The record in `app`
 * is the state that the modes, the timers and the jump read and change.
 */
#include "game/shared/level.hpp"

#include "game/dialogs/start_up.hpp"
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_button_skip.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_frame_subroom.hpp"
#include "game/interface/int_inventory.hpp"
#include "game/interface/int_trouble.hpp"
#include "game/levels/common/captions.hpp"
#include "game/levels/common/collectibles.hpp"
#include "game/levels/common/items.hpp"
#include "game/levels/common/notes.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/audio.hpp"
#include "game/shared/help.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/subroom.hpp"
#include "game/shared/trace.hpp"

#include <array>

namespace game {

using engine::Kind;

// Members are made in the order of the header, while the level is still half built. A service's
// constructor may use `scene`, `events` and the services before it, but not `interface` or a
// reference that comes after its own. `events` gets a lambda because `room` is not bound yet; it
// is read only when an event is called without a place.
Level::Level(App& app, std::string name)
    : name(std::move(name)),
      app(app),
      engine(app.engine),
      scene(app.engine.scene),
      events([this] { return room.GetCurrent(); }),
      room(service<Room>()),
      subroom(service<SubRoom>()),
      progress(service<ProgressStore>()),
      audio(service<Audio>()),
      items(service<Items>()),
      notes(service<Notes>()),
      captions(service<Captions>()),
      story(service<Story>()),
      interface(*this) {
    make_stage();
    engine.motion.timer(scene.create(Kind::Timer, "tmr_troubles", &scene.root()).name, 0, [this] { tell_troubles(); });
}

// Looks again and again, since a save fails some time after it was asked for.
void Level::tell_troubles() {
    app.gather_troubles();
    // While troubles remain, a box that was closed comes back at the next look, a quarter of a
    // second later at most. `shown` keeps an open one from being opened again.
    if (!app.troubles.empty()) {
        TroubleBox* box = interface.find<TroubleBox>();
        if (!box) box = &interface.add<TroubleBox>(300);
        if (!box->shown()) box->Show();
    }
    // Each look sets the timer for the next one; without this line the watch would end after the
    // first.
    engine.motion.timer("tmr_troubles", .25, [this] { tell_troubles(); });
}

// What every level's scene has, whatever its rooms are.
void Level::make_stage() {
    engine::Object& layer = scene.level();
    engine::Object& hub = scene.create(Kind::Object, "room_hub", &layer);  // closed rooms and zones wait here
    hub.visible = hub.active = hub.input = false;
    scene.create(Kind::Object, "cmn_timers", &scene.root());
    scene.create(Kind::Timer, "tmr_mus_env", "cmn_timers");

    engine::Object& black = scene.create(Kind::Sprite, "spr_room_black_screen", &hub);
    black.picture = "shape:fill colour=000000";
    black.width = black.height = 64;
    black.z = 1000;

    engine::Object& zones = scene.create(Kind::Object, "subroom", &layer);
    scene.set_z(zones, 500);
    zones.visible = zones.active = zones.input = false;
    engine::Object& dark = scene.create(Kind::Sprite, "spr_subroom_black_screen");
    dark.picture = "shape:fill colour=000000";
    dark.x = 512, dark.y = 384;
    dark.width = 3000, dark.height = 1000;
    dark.z = -1;
    dark.alpha = 0;
    dark.input = false;

    // Lies under the topmost zone and keeps presses from the one below; beside the zone it leads out.
    engine::Object& between = scene.create(Kind::Object, "obj_subroom_subroom", &zones);
    engine::Object& out = scene.create(Kind::Object, "obj_subroom_exit", &between);
    out.input_rect = engine::Rect{-2000, -2000, 6000, 6000};
    // The frame is looked up at the press and not here, since no widget has been added yet while
    // the constructor runs.
    bind(
        out, [this] { interface.get<ZoneFrame>().ButtonCloseClick(); }, CURSOR_DOWN);
}

void Level::add(std::string name, std::unique_ptr<Module> module) {
    room_names_.push_back(name);
    park(std::move(name), std::move(module));
}

void Level::add_screen(std::string name, std::unique_ptr<Module> module) {
    screens_.push_back(name);
    park(std::move(name), std::move(module));
}

// The scene object may exist already, and is then only moved into the hub. `places_` keeps a bare
// pointer, so it must be taken before the module is moved into `modules_`, which owns it. The name
// is moved last for the same reason. A room that `relations` already knows keeps its entry.
void Level::park(std::string name, std::unique_ptr<Module> module) {
    if (!scene.find(name)) scene.create(Kind::Object, name);
    scene.attach(name, "room_hub");
    places_[name] = module.get();
    relations.emplace(name, "");
    modules_[std::move(name)] = std::move(module);
}

void Level::InitLevelModules() {
    // Goes by the lists and not by `modules_`, which is sorted by name: the order of adding
    // counts, rooms before screens.
    for (const auto* names : {&room_names_, &screens_})
        for (const std::string& module : *names) modules_[module]->Init();
}

Place* Level::place(std::string_view name) const {
    const auto found = places_.find(name);
    return found == places_.end() ? nullptr : found->second;
}

std::string Level::place_on_screen() const {
    if (const auto* view = interface.find<ItemView>(); view && view->IsOnScreen()) return view->GetCurrentName();
    return subroom.IsInSubRoom() ? subroom.GetCurrentSubRoom() : room.GetCurrent();
}

void Level::LevelLoad(const std::string& type, const std::string& start_room, std::span<const story::Walk> walkthrough,
                      const std::string& key) {
    // Comes first, because `entry` and `common` look under this key.
    progress.current = type;
    InitLevelModules();
    load_player();
    // The modes look at the part of the story that begins, not at the one that was left.
    app.record.currentprogress = type;
    progress.common().chapter = name;
    UpdateGameMode();
    UpdatePerformanceMode();
    if (auto* bar = interface.find<Inventory>()) bar->InventoryAutoHideSet(app.record.inventory_autohide, true);
    if (auto* hint = interface.find<HintButton>()) hint->Reload(progress.common().hinttimer);
    // Must come before the loop below, which queues events by what the jump has left in the
    // record.
    if (!key.empty()) jump(key, walkthrough);
    for (const story::Walk& walk : walkthrough) {
        const ProgressEntry& entry = progress.entry(walk.event);
        // An event that was only started is replayed as well. Queuing runs no handler: one for
        // "rm_hall" waits until that room's handlers are called. The walkthrough's order is kept,
        // so later changes come on top of earlier ones.
        if (entry.done || entry.start) events.AddSubscribersToQueue(walk.event);
    }
    for (const std::string& module : room_names_) modules_[module]->Load();
    engine.pointer.cursor = CURSOR_DEFAULT;
    // Turned on only now, when the record is complete and the rooms are loaded.
    room.SetAutosave(true);
    room.GotoStartRoom(start_room);
}

// Without a save, the play goes on with the record in memory.
void Level::load_player() {
    if (!app.load()) debug_trace("FATAL ERROR!!! Save doesn't exist!");
}

// A developer's key starts its level anew, or just before the event where it breaks off.
void Level::jump(const std::string& key, std::span<const story::Walk> walkthrough) {
    // Key "3" is looked up as "F3". An unknown key leaves the loaded progress as it is.
    const auto found = app.developer_keys.find("F" + key);
    if (found == app.developer_keys.end()) return;
    progress.common().currentroom = found->second.startroom;
    progress.common().task_current.clear();
    // With the events A, B, C and a break at B, A becomes done and started, while B and C are
    // blank. An empty `prg_elem` blanks all of them; one that is not in the walkthrough marks all
    // of them as done.
    bool reached = !found->second.prg_elem.empty();
    for (const story::Walk& walk : walkthrough) {
        if (walk.event == found->second.prg_elem) reached = false;
        ProgressEntry& entry = progress.entry(walk.event);
        entry = {};
        entry.done = entry.start = reached;
    }
}

// Calls no `Load` and queues no events, unlike `LevelLoad`. At the start of the game it goes to
// the intro, and `StartUp` waits for the first opening of "rm_menu".
void Level::MenuLoad(const std::string& origin) {
    if (!app.load()) {
        debug_trace("the menu finds no record");
        if (!app.profiles.current().empty()) app.ProfileSet(app.profiles.current(), true);
    }
    is_inmenunow = true;
    InitLevelModules();
    engine.pointer.cursor = CURSOR_DEFAULT;
    if (origin.empty()) {
        app.is_enabled_show_window = false;
        room.before_first_open("rm_menu", [this] { service<StartUp>().run(); });
    }
    room.GotoRoom(origin.empty() ? "rm_intro" : origin == "extra" ? "rm_extra" : "rm_menu");
}

void Level::replay_collectibles() {
    Collectibles& collectibles = service<Collectibles>();
    collectibles.CollectiblesLoad();
    collectibles.Collectibles2Load();
    collectibles.MorphLoad();
}

// Replaces the handlers that the object had for these three. The cursor is set directly, so it
// shows in every game mode, unlike with `SetCursor`.
void Level::bind(engine::Object& object, std::function<void()> press, int cursor) {
    object[engine::Pointing::Press] = std::move(press);
    object[engine::Pointing::Enter] = [this, cursor] { engine.pointer.cursor = cursor; };
    object[engine::Pointing::Leave] = [this] { engine.pointer.cursor = CURSOR_DEFAULT; };
}

void Level::SetCursor(int cursor) {
    // When the mode forbids it, the pointer keeps the look it has.
    if (allows(app.record, Help::Cursor)) engine.pointer.cursor = cursor;
}

// In "mg_safe" the skip time goes to the entry "win_safe", and only between that event's start and
// its end. The hint time is kept once for the whole chapter. A level without these buttons changes
// nothing.
void Level::SaveInterfaceTimers() {
    const std::string here = room.GetCurrent(), win = "win_" + std::string(GetObjectName(here));
    const auto* skip = interface.find<SkipButton>();
    if (skip && GetObjectPrefix(here) == "mg" && progress.IsEventStart(win) && !progress.IsEventDone(win))
        progress.entry(win).skiptimer = skip->GetTime();
    if (const auto* hint = interface.find<HintButton>()) progress.common().hinttimer = hint->GetTime();
}

// "rm_hall" calls "update_game_mode_hall". Handlers for the room on screen and instant ones run at
// once, the others when their place comes up. The prefix is dropped, so "rm_hall" and "mg_hall"
// would call the same event twice; its handlers must bear being run again.
void Level::UpdateGameMode() {
    constexpr int analytics_mode = 7;
    const int mode = app.record.gamemode;
    if (app.platform.inDevices())
        app.platform.analytics(analytics_mode, gamemode_types[static_cast<std::size_t>(mode)]);
    for (const std::string& module : room_names_)
        events.CallEventHandler("update_game_mode_" + std::string(GetObjectName(module)));
    events.CallEventHandler("update_game_mode_" + name + "_inv_deploy");
    story.mark_items();
    // Sent last, when the handlers for the room on screen have already run.
    engine.messages.send(Event_GameMode_Changed{mode == Custom ? Casual : mode, mode});
}

// Only modules with the prefix "rm" take part; scenes and mini-games get no such event.
void Level::UpdatePerformanceMode() {
    for (const std::string& module : room_names_)
        if (GetObjectPrefix(module) == "rm")
            events.CallEventHandler("update_performance_mode_" + std::string(GetObjectName(module)));
}

}  // namespace game
