/*
 * Takes the player from one room to the next, and keeps the room on screen, current_, apart from
 * the one the play is in, recorded_. GotoRoom records and prepares at once, then Switch starts a
 * chain that runs on through the ends of tweens: park puts the old room away, bring attaches the
 * new one, arrive opens it for input. Through a black screen park comes before bring; when one
 * room fades into another it comes after. switching_ is true from Switch until arrive.
 */
#include "game/shared/room.hpp"

#include "engine/report.hpp"
#include "game/interface/int_lock.hpp"
#include "game/interface/int_popup.hpp"
#include "game/levels/common/chapter.hpp"
#include "game/levels/common/gates.hpp"
#include "game/levels/common/hints.hpp"
#include "game/shared/app.hpp"
#include "game/shared/cheater/hook.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/progress.hpp"

#include <algorithm>
#include <utility>

namespace game {

namespace {
constexpr float fade_time = 1;
const std::string black = "spr_room_black_screen";
}  // namespace

void Room::GotoRoom(std::string_view room, bool recorded) {
    const std::string to(room);
    if (!level_.scene.find(to)) return engine::report("there is no room \"" + to + "\"");
    if (recorded && !level_.is_inmenunow) {
        // Takes what is on screen, so after an unrecorded screen GetPrevRoom names that screen and
        // not the last room of the play.
        previous_ = current_;
        recorded_ = to;
        level_.progress.common().currentroom = to;
        level_.events.CallRoomEventHandlers(to);  // the room changes before it is seen
    }
    if (Cheater* console = cheater(level_)) console->UpdateRoom(to);
    level_.service<Gates>().GrmLightOn(to);
    level_.app.platform.ask(Platform::LevelZoom, "reset");
    level_.service<Port>().Scale(true, to);
    if (auto* tooltip = level_.interface.find<Tooltip>()) tooltip->HideTimed();
    level_.service<Hints>().DeleteHintFx();
    for (const char* slider : {"obj_int_slider_root", "obj_int_slider"})  // it comes back with its own room
        if (engine::Object* object = level_.scene.find(slider)) object->input = false;
    Switch(to);
}

void Room::GotoStartRoom(std::string_view start_room) {
    // A game that was closed right after its last film goes on to what follows, wherever it has been since.
    const story::Chapter* chapter = level_.chapter;
    if (chapter && chapter->last_room && level_.progress.IsEventDone(chapter->goal))
        return GotoRoom(chapter->last_room);
    const std::string saved = level_.progress.common().currentroom;
    // A saved name counts only while the level lists it; otherwise the play begins at start_room.
    GotoRoom(std::ranges::count(level_.room_names(), saved) ? saved : start_room);
}

void Room::before_first_open(std::string room, std::function<void()> first) {
    awaited_ = std::move(room);
    at_awaited_ = std::move(first);
}

// False means that no switch is under way and nothing was kept, so the caller has to act on the
// press itself. Of several presses during one switch only the last is kept.
bool Room::press_on_arrival(const std::string& button, std::function<void()> press) {
    if (!switching_) return false;
    pressed_meanwhile_ = [this, button, press = std::move(press)] {
        const auto* lock = level_.interface.find<LockVeil>();
        if (!(lock && lock->shown()) && level_.scene.takes_input(level_.scene[button])) press();
    };
    return true;
}

void Room::SetCurrentRoomActive(bool active) { level_.scene[current_].active = active; }
void Room::SetCurrentRoomInput(bool input) { level_.scene[current_].input = input; }

void Room::veil(float from, float to, std::function<void()> end) {
    engine::Scene& scene = level_.scene;
    scene.attach(black, "level");
    engine::Object& veil = scene[black];
    veil.x = 512, veil.y = 384;
    veil.scale_x = 21.3438f * 1.5f, veil.scale_y = 12;
    veil.active = veil.visible = true;
    level_.engine.motion.tween(black, engine::Alpha, {{0, 0, from}, {fade_time / 2, 0, to}}, {.end = std::move(end)});
}

void Room::Switch(const std::string& to) {
    switching_ = true;
    // A copy, because bring overwrites current_ while later steps still need the old name.
    const std::string from = current_;
    if (Place* place = level_.place(from)) place->PreClose();
    SetCurrentRoomInput(false);
    if (!VIA_BLACK_SCREEN && from != to) return cross_fade(from, to);  // no room can fade into itself
    if (from.empty()) return half_way(from, to);
    SetCurrentRoomActive(false);
    veil(0, 1, [this, from, to] { half_way(from, to); });
}

void Room::half_way(const std::string& from, const std::string& to) {
    // The order matters when a room is switched to itself: with bring last it ends up under
    // "level", with park last it would be left in "room_hub".
    park(from);
    bring(to, false);
    veil(1, 0, [this, to] { arrive(to); });
}

void Room::cross_fade(const std::string& from, const std::string& to) {
    engine::Motion& motion = level_.engine.motion;
    if (from.empty()) park(from);
    else motion.tween(from, engine::Alpha, {{0, 0, 1}, {fade_time, 0, 0}}, {.end = [this, from] { park(from); }});
    // Active at once, since both rooms are seen during the fade. current_ therefore names the new
    // room already when the old one's Close runs.
    bring(to, true);
    motion.tween(to, engine::Alpha, {{0, 0, 0}, {fade_time, 0, 1}}, {.end = [this, to] { arrive(to); }});
}

// Before a level's first room there is none to put away, but the game is saved all the same.
void Room::park(const std::string& from) {
    if (!from.empty()) {
        if (Place* place = level_.place(from)) place->Close();
        level_.scene.attach(from, "room_hub");
        level_.scene[from].active = true;
    }
    // For a recorded room GotoRoom has already set currentroom, so a save made here resumes in the
    // new room.
    if (autosave_) level_.app.save();
}

void Room::bring(const std::string& to, bool active) {
    current_ = to;
    level_.scene.attach(to, "level");
    if (Place* place = level_.place(to)) place->PreOpen();
    engine::Object& room = level_.scene[to];
    room.input = false;
    room.active = active;
    room.visible = true;
    // A room that was faded out earlier was left at alpha 0.
    room.alpha = 1;
}

void Room::arrive(const std::string& to) {
    switching_ = false;
    // Emptied before the call, so the function may register another one.
    if (to == awaited_ && at_awaited_) std::exchange(at_awaited_, {})();
    if (Place* place = level_.place(to)) place->Open();
    SetCurrentRoomInput(true);
    SetCurrentRoomActive(true);
    level_.scene[black].active = level_.scene[black].visible = false;
    level_.scene.attach(black, "room_hub");
    // If Open or the awaited function began another switch, the press stays for that one's
    // arrival.
    if (pressed_meanwhile_ && !switching_) std::exchange(pressed_meanwhile_, {})();
}

}  // namespace game
