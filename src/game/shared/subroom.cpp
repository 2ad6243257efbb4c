/*
 * Opens zones above the current room and closes them again, each with a flight of half a second.
 * list_zz_ holds the open ones, newest last; on_screen_ also keeps those still flying out, until
 * landed() removes them. Opening runs through GotoSubRoom and fly_in, closing through close,
 * fly_out and landed, and the zone's Place is called before and after each flight. The room is
 * given back when the last zone has left the screen.
 */
#include "game/shared/subroom.hpp"

#include "game/interface/int_deploy_inv.hpp"
#include "game/interface/int_frame_subroom.hpp"
#include "game/interface/int_popup.hpp"
#include "game/levels/common/hints.hpp"
#include "game/levels/common/items.hpp"
#include "game/shared/app.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/room.hpp"

#include <algorithm>
#include <utility>

namespace game {

namespace {
constexpr float flight_time = .5f, darkness = .8f;
const std::string black = "spr_subroom_black_screen", container = "subroom", between = "obj_subroom_subroom";
// Ways out of a room that lie above its zones, in the levels that have them.
constexpr const char *slider_check = "obj_int_slider_check_zz", *hall_exit = "spr_hall_exit_button";

// Not every level has these objects, so a missing one is passed over.
void set_input(engine::Scene& scene, const char* name, bool input) {
    if (engine::Object* object = scene.find(name)) object->input = input;
}
}  // namespace

void SubRoom::GotoSubRoom(std::string_view name, ZoneOpening opening) {
    engine::Scene& scene = level_.scene;
    const std::string zone(name);
    // Unknown zones and those already open are ignored, so list_zz_ never holds a name twice.
    if (!scene.find(zone) || std::find(list_zz_.begin(), list_zz_.end(), zone) != list_zz_.end()) return;
    // Ending that flight at once takes back its lock and its count and runs what waited for it,
    // before the same zone starts anew.
    if (on_screen(zone)) landed(zone);  // it was still flying out
    list_zz_.push_back(zone);
    if (Cheater* console = cheater(level_)) console->StartUpdateSubroom(zone);
    level_.app.platform.ask(Platform::LevelZoom, "reset");
    prepare_flight(false);
    const Open open{zone, opening.from.value_or(level_.engine.pointer.at()),
                    opening.to.value_or(engine::Point{512, 360})};
    level_.events.CallRoomEventHandlers(zone);  // up to date before it is seen
    if (level_.interface.find<ItemView>()) level_.items.HideDeployInv();
    Hints& hints = level_.service<Hints>();
    hints.DeleteHintFx();
    hints.pointers.remove("obj_int_frame_subroom_button_" + zone);  // from the last time it was open

    on_screen_.push_back(open);
    // The new zone is counted already, so the first lies at depth 1 and one opened from it at 2,
    // above it.
    const float depth = static_cast<float>(on_screen_.size());
    level_.room.SetCurrentRoomActive(false);
    level_.room.SetCurrentRoomInput(false);
    engine::Object& zones = scene[container];
    zones.active = zones.visible = zones.input = true;
    scene.attach(black, container);
    scene.set_z(scene[between], depth);
    scene.attach(zone, container);
    scene.set_z(scene[zone], depth);
    scene[zone].input = false;
    // Counts from the zone's middle: 600 by 400 gives a corner at -340, -235 and a size of 680 by
    // 470.
    scene[zone].input_rect = engine::Rect{-scene[zone].width / 2 - 40, -scene[zone].height / 2 - 35,  // with its frame
                                          scene[zone].width + 80, scene[zone].height + 70};
    fly_in(open, opening);
    if (Place* place = level_.place(zone)) place->PreOpen();
    level_.interface.get<ZoneFrame>().Construct(scene[zone].width, scene[zone].height, opening.button);
    // Besides its use for drawing, this marks a zone in flight: fly_out reads it to see whether
    // the zone is counted in flying_ already.
    scene[zone].cached = true;
}

// A second tap must not land on what is flying by.
void SubRoom::prepare_flight(bool closing) {
    for (const char* way : {slider_check, hall_exit}) set_input(level_.scene, way, closing);
    Port& port = level_.service<Port>();
    port.TapDown(flight_time);
    port.Scale(closing);
    if (auto* tooltip = level_.interface.find<Tooltip>()) tooltip->HideTimed();
}

void SubRoom::fly_in(const Open& open, const ZoneOpening& opening) {
    engine::Motion& motion = level_.engine.motion;
    ++flying_;
    level_.items.Lock(true);
    motion.tween(open.name, engine::Alpha, {{0, 0, 0}, {flight_time, engine::SlowStart, 1}});
    motion.tween(open.name, engine::Position, {{0, 0, open.from}, {flight_time, engine::SlowStart, open.to}});
    // Starts from the present alpha, so a zone opened from another does not make the darkness
    // flash.
    motion.tween(black, engine::Alpha, {{0, 0, level_.scene[black].alpha}, {flight_time, 0, darkness}});
    level_.interface.get<ZoneFrame>().Show(open.name, opening.frame);
    motion.tween(open.name, engine::Scale,
                 {{0, 0, 0, 0}, {.4f, engine::SlowBoth, 1.1f, 1.1f}, {flight_time, engine::SlowBoth, 1, 1}},
                 {.end = [this, zone = open.name] {
                     // Takes back what fly_in began with. Open() comes last, when the zone takes
                     // input and no longer counts as flying. The name is captured as a copy,
                     // because `open` is a local of GotoSubRoom and long gone.
                     level_.items.Lock(false);
                     level_.scene[zone].cached = false;
                     level_.scene[zone].input = true;
                     --flying_;
                     if (Place* place = level_.place(zone)) place->Open();
                 }});
}

// Null if the zone is not there. The pointer goes into on_screen_, so it must not be kept while
// zones are added or erased.
SubRoom::Open* SubRoom::on_screen(std::string_view zone) {
    const auto found =
        std::find_if(on_screen_.rbegin(), on_screen_.rend(), [&](const Open& open) { return open.name == zone; });
    return found == on_screen_.rend() ? nullptr : &*found;
}

void SubRoom::CloseSubRoom(std::function<void()> gone) {
    if (list_zz_.empty()) {
        if (gone) gone();
        return;
    }
    // Taken off the list before anything else happens, so that GetCurrentSubRoom no longer counts
    // it, although it stays on the screen for its flight.
    const std::string zone = std::move(list_zz_.back());
    list_zz_.pop_back();
    if (Cheater* console = cheater(level_)) console->StartUpdateSubroom(GetCurrentSubRoom());
    prepare_flight(true);
    // Waits with the zone until landed() calls it; with no zone open it has been called at once
    // above.
    if (Open* open = on_screen(zone)) open->gone = std::move(gone);
    close(zone, list_zz_.empty());
}

void SubRoom::CloseSubRoomAll() {
    set_input(level_.scene, slider_check, true);
    // The list is emptied first, so code called from PreClose finds no zone open. They close from
    // the top down, and only the first call lights the room, which starts that tween just once.
    const std::vector<std::string> open = std::exchange(list_zz_, {});
    for (auto zone = open.rbegin(); zone != open.rend(); ++zone) close(*zone, zone == open.rbegin());
}

// With `lights_up` the room behind grows light again in the same time.
void SubRoom::close(const std::string& zone, bool lights_up) {
    if (Place* place = level_.place(zone)) place->PreClose();
    if (const Open* open = on_screen(zone)) fly_out(*open, lights_up);
}

void SubRoom::fly_out(const Open& open, bool lights_up) {
    engine::Motion& motion = level_.engine.motion;
    level_.scene[open.name].input = false;
    // A zone at rest has this false and is counted for its new flight. One caught while flying in
    // has it true and was counted by fly_in, so the single landing takes off just one.
    if (!std::exchange(level_.scene[open.name].cached, true)) ++flying_;  // else it was still flying in
    level_.items.Lock(true);
    motion.tween(open.name, engine::Alpha, {{0, 0, 1}, {flight_time, 0, 0}});
    motion.tween(open.name, engine::Position, {{0, 0, open.to}, {flight_time, 0, open.from}});
    if (lights_up) motion.tween(black, engine::Alpha, {{0, 0, darkness}, {flight_time, 0, 0}});
    motion.tween(open.name, engine::Scale,
                 {{0, 0, 1, 1}, {.1f, engine::SlowBoth, 1.1f, 1.1f}, {flight_time, engine::SlowBoth, 0, 0}},
                 {.end = [this, zone = open.name] { landed(zone); }});
}

void SubRoom::landed(const std::string& zone) {
    engine::Scene& scene = level_.scene;
    // Needed when GotoSubRoom lands a zone early: its tweens are still running and would disturb
    // the next flight.
    level_.engine.motion.stop_tweens(zone);
    --flying_;
    level_.interface.get<ZoneFrame>().Hide(zone);
    level_.items.Lock(false);
    scene[zone].cached = false;
    if (Place* place = level_.place(zone)) place->Close();
    scene.attach(zone, "room_hub");
    // Moved out before its entry is erased and called at the very end, after saving and giving
    // back the room, so it may well open the next zone.
    std::function<void()> gone;
    if (Open* open = on_screen(zone)) gone = std::move(open->gone);
    std::erase_if(on_screen_, [&](const Open& open) { return open.name == zone; });
    scene.set_z(scene[between], static_cast<float>(on_screen_.size()) - 1);
    level_.app.save();
    if (on_screen_.empty()) give_back_the_room();
    if (gone) gone();
}

void SubRoom::give_back_the_room() {
    engine::Scene& scene = level_.scene;
    // Runs only with no zone left; GotoSubRoom switches the container on and attaches the black
    // screen again.
    scene[container].active = scene[container].visible = scene[container].input = false;
    scene.detach(scene[black]);
    if (level_.room.switching()) return;  // the next room gets its input when it has opened
    level_.room.SetCurrentRoomActive(true);
    level_.room.SetCurrentRoomInput(true);
}

}  // namespace game
