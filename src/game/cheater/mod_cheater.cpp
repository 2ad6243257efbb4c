/*
 * Builds the developers' console from its layout, shows room, version, frame rate and lock, and
 * hands work on to its parts. Presses arrive through the faces bound in InitButtons, keys through
 * engine::DeveloperKey messages, and both end in the same few methods or in ProgressRunner. Which
 * list is open is kept nowhere but in the visibility of its panel, which ButtonDown reads and
 * changes. The layout has to be loaded before the parts are constructed, since they look up its
 * objects by name.
 */
#include "game/cheater/mod_cheater.hpp"

#include "game/cheater/faces.hpp"
#include "game/cheater/messages.hpp"
#include "game/cheater/runner.hpp"
#include "game/interface/int_dialog_video.hpp"
#include "game/interface/int_lock.hpp"
#include "game/levels/common/story/story.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/room.hpp"
#include "game/shared/scene/layout.hpp"
#include "game/shared/values.hpp"

#include <cstdio>

namespace game {

using engine::Object;
using engine::Pointing;

namespace {
// Each name is the middle of several object names: "room" stands for cheater_room_list,
// cheater_room_back and spr_cheater_room_back. A name added here needs those objects in the
// layout, and ConsoleLists must know it, unless it is handled apart as "execute" is.
const std::string list_names[] = {"room", "progress", "execute", "music"};
constexpr float face_red = .9f;

Object& build(Level& level) {
    build_layout(level.scene, SceneFile(level.app.folders.assets / "shared" / "cheater" / "console.txt"),
                 level.scene.root());
    return level.scene["cheater"];
}

// Empty fields are left out, so a hint with only a type and a room gives a record of two entries.
Value record_of(const Hint& hint) {
    // clang-format off
    const std::pair<const char*, const std::string&> fields[] = {
        {"type", hint.type}, {"room", hint.room}, {"zz", hint.zz}, {"zz_gate", hint.zz_gate}, {"subzz", hint.subzz},
        {"subzz_gate", hint.subzz_gate}, {"get_obj", hint.get_obj}, {"inv_obj", hint.inv_obj}, {"use_place", hint.use_place},
    };
    // clang-format on
    std::vector<NamedValue> record;
    for (const auto& [key, value] : fields)
        if (!value.empty()) record.push_back({key, value});
    return record;
}
}  // namespace

Console::Console(Level& level)
    : level_(level),
      scene_(level.scene),
      root_(build(level)),
      lists_(level, [this] { ButtonDown(""); }),
      text_(level),
      review_(level),
      bot_(level, *this) {
    InitButtons();
    HeightChange();
    // Pressing the version button flips the frame rate, which starts as off, so this call fills in
    // the version and also turns the rate on.
    ButDown();
    UpdateRoom(level.room.GetCurrent());
    // The veil may be up before the console exists, so its state is asked for once here; later
    // changes come through UpdateLock.
    const auto* lock = level.interface.find<LockVeil>();
    UpdateLock(lock && lock->shown());
    engine::Messages& bus = level.engine.messages;
    subscriptions_ = {
        bus.on<engine::DeveloperKey>([this](const auto& pressed) { HotKey(pressed.key); }),
        bus.on<AltF1>([this](const auto&) { HandleAltF1(); }),
        bus.on<FrameRate>([this](const auto& rate) { fps_ = rate.per_second; }),
    };
}

void Console::InitButtons() {
    engine::Engine& engine = level_.engine;
    for (const std::string& list : list_names)
        bind_face(
            engine, "spr_cheater_" + list + "_back", [this, list] { ButtonDown(list); }, face_red);
    const std::pair<const char*, engine::Handler> faces[] = {
        {"spr_cheater_but", [this] { ButDown(); }},
        {"spr_cheater_sound_back", [this] { SoundOnOff(); }},
        {"spr_cheater_skip_back", [this] { SkipVideo(); }},
        {"spr_cheater_mode_back", [this] { is_ipad_ = !is_ipad_, HeightChange(); }},
        {"spr_cheater_progress_step", [this] { level_.service<ProgressRunner>().ProgressStep(); }},
    };
    for (const auto& [face, press] : faces) bind_face(engine, face, press, face_red);
    scene_["cheater_close"][Pointing::Press] = [this] { ButtonDown(""); };
}

// During review Q and S match no branch and do nothing, so that the held level does not move on
// under the notes. The other keys work in both states.
void Console::HotKey(int key) {
    const bool plays = !review_.reviewmode_enabled();
    if (key == 'Q' && plays) level_.service<ProgressRunner>().ProgressStep();
    else if (key == 'S' && plays) SkipVideo();
    else if (key == KeyPause || key == KeyF12) review_.ReviewMode();
    else if (key == '1' || key == '3') trace_next_event(key == '3');
    else if (key == KeyGrave) bot_.toggle();
    else if (key == KeyPadPlus || key == KeyPlus) review_.resize_mark(.1f);
    else if (key == KeyPadMinus || key == KeyMinus) review_.resize_mark(-.1f);
}

// Key 1 traces the event's name and its whole hint, or an empty value when it has none. Key 3
// traces only the item and the place to use it on, and nothing at all without a hint.
void Console::trace_next_event(bool only_the_use) const {
    if (level_.is_inmenunow) return;
    const std::string event = level_.service<ProgressRunner>().next_event();
    const auto record = level_.story.hints.find(event);
    const bool hinted = record != level_.story.hints.end();
    if (!only_the_use) TraceValues({event}), TraceValues({hinted ? record_of(record->second) : ""});
    else if (hinted) TraceValues({record->second.inv_obj}), TraceValues({record->second.use_place});
}

void Console::HandleAltF1() {
    // The right side is worked out first, so all three flags get the opposite of the old
    // visibility, even if they had differed.
    root_.visible = root_.active = root_.input = !root_.visible;
    // A hidden console must not hold the keyboard; shown again, it takes it back only if the text
    // list was left open.
    text_.listen(root_.visible && scene_["cheater_execute_list"].visible);
}

// ---- what it tells

void Console::UpdateRoom(const std::string& room) {
    write(scene_["txt_cheater_current_room"], room);
    write(scene_["txt_cheater_current_subroom"], "");
    // A subroom name may still be waiting on its timer, and would otherwise appear beside the new
    // room.
    level_.engine.motion.stop("tmr_cheater_subroom");
}

void Console::StartUpdateSubroom(const std::string& zone) {
    level_.engine.motion.timer("tmr_cheater_subroom", .625,
                               [this, zone] { write(scene_["txt_cheater_current_subroom"], zone); });
}

void Console::UpdateLock(bool locked) { scene_["spr_cheater_current_lock"].visible = locked; }

void Console::ButDown() {
    const std::string project = level_.app.version();
    write(scene_["txt_cheater_current_version"],
          "ver: " + level_.app.platform.value("version.engine") + " / " + (project.empty() ? "unknown" : project));
    ShowFPS(!shows_fps_);
    for (const char* button : {"cheater_progress", "cheater_room"}) show(scene_[button], !level_.is_inmenunow);
}

// While on, it calls itself again every .2 seconds and writes the newest fps_, which FrameRate
// messages only store. Turning it off stops the timer but leaves the last figure on the screen.
void Console::ShowFPS(bool on) {
    char words[32];
    std::snprintf(words, sizeof words, "fps: %.1f", fps_);
    write(scene_["txt_cheater_current_fps"], words);
    shows_fps_ = on;
    if (on) level_.engine.motion.timer("tmr_cheater_fps", .2, [this] { ShowFPS(true); });
    else level_.engine.motion.stop("tmr_cheater_fps");
}

// ---- its buttons

void Console::ButtonDown(const std::string& selected) {
    bool any = false;
    for (const std::string& list : list_names) {
        Object& panel = scene_["cheater_" + list + "_list"];
        // Visibility is read before show changes it, which is what makes a second press close the
        // list. Every other list gets false, so at most one stays open.
        const bool opens = list == selected && !panel.visible;
        // The text console has no rows to fill. It gains the keyboard when its list opens and
        // gives it up when any other button is pressed.
        if (list == "execute") text_.listen(opens);
        else if (opens) lists_.Show(list);
        show(panel, opens);
        scene_["spr_cheater_" + list + "_back"].blue = opens ? 0 : 1;
        any |= opens;
    }
    // It takes presses only while there is a list to close.
    scene_["cheater_close"].input = any;
}

// Tall buttons are for fingers.
void Console::HeightChange() {
    // The objects are placed by their middles, so half the height serves as both scale and
    // position: with 30 a button covers 0 to 60 and its list starts at 60, with 10 the list starts
    // at 20.
    const float half = is_ipad_ ? 30 : 10;
    for (const std::string& list : list_names) {
        scene_["spr_cheater_" + list + "_back"].scale_y = scene_["cheater_" + list + "_back"].y = half;
        scene_["cheater_" + list + "_list"].y = 2 * half;
    }
    for (const std::string button : {"progress_check", "console_clear", "console_keyboard"}) {
        scene_["spr_cheater_" + button].scale_y = half;
        scene_["cheater_" + button].y = -half - 10;
    }
    scene_["spr_cheater_but"].scale_y = scene_["spr_cheater_but"].y = half;
    scene_["cheater_buttons"].y = half - 10;
}

void Console::SkipVideo() {
    if (auto* video = level_.interface.find<VideoDialog>()) video->SkipClick();
}

void Console::SoundOnOff() {
    using engine::Sound;
    // Flipped before use, so the first press silences all four channels. The next sets each to .7,
    // whatever it was before.
    sound_is_on_ = !sound_is_on_;
    for (const Sound::Channel channel : {Sound::Effect, Sound::Ambience, Sound::Soundtrack, Sound::Voice})
        level_.engine.sounds.volume(channel, sound_is_on_ ? .7f : 0);
}

}  // namespace game
