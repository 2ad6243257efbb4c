/*
 * Builds the panel from its layout, ties actions to its buttons and keeps its read-outs current. A
 * press goes through the wrapper in command() and on to the lists, the log window, the progress
 * runner or, as a developer key message, to whoever listens for it. Folding turns on one flag, the
 * input of area_, which also tells whether the panel is open. The two switches live in the
 * platform's stored values. The frame rate arrives by message, is kept in fps_ and is written out
 * by a timer that sets itself again.
 */
#include "game/cheater/cheater_ios/mod_cheater_ios.hpp"

#include "game/cheater/cheater_ios/tools.hpp"
#include "game/cheater/faces.hpp"
#include "game/cheater/messages.hpp"
#include "game/cheater/runner.hpp"
#include "game/interface/int_button_hint.hpp"
#include "game/interface/int_deploy_inv.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/port.hpp"
#include "game/shared/progress.hpp"
#include "game/shared/room.hpp"
#include "game/shared/scene/layout.hpp"
#include "game/shared/subroom.hpp"
#include "game/shared/trace.hpp"

namespace game {

using engine::Object;

namespace {
const std::string window = "wnd_dialog_cheater", fps_timer = "tmr_dialog_cheater_fps";
constexpr const char *show_fps = "panel.show_fps", *highlight = "panel.highlight";

Object& build(Level& level) {
    build_layout(level.scene, SceneFile(level.app.folders.assets / "levels/common/port/cheater_ios/panel.txt"),
                 level.scene[Interface::originhub]);
    return level.scene["wnd_dialog_cheater_button"];
}
}  // namespace

DebugPanel::DebugPanel(Level& level) : level_(level), area_(build(level)), lists_(level), log_(level) {
    frame_rate_ = level.engine.messages.on<FrameRate>([this](const auto& rate) { fps_ = rate.per_second; });
    bind_commands();
    label_switches();
    // The counter may have been left on in an earlier level, so it is put outside the folding part
    // and its timer started at once. If it is off, no timer runs until the panel is first
    // unfolded.
    if (!is_on(show_fps)) return;
    place_counter(true);
    CheIOS_checkFps();
}

// Any value but "1" counts as off, so flipping a key that holds something else writes "1".
bool DebugPanel::is_on(const char* which) const { return level_.app.platform.value(which) == "1"; }
void DebugPanel::flip(const char* which) { level_.app.platform.set(which, is_on(which) ? "0" : "1"); }

void DebugPanel::bind_commands() {
    const auto button = [this](const char* name, std::function<void()> act) { command(window + name, std::move(act)); };
    command("spr_dialog_cheater_visible", [this] { fold_or_unfold(); });
    button("_hint", [this] {
        if (auto* hint = level_.interface.find<HintButton>()) hint->Reload(0);
    });
    button("_next", [this] { level_.service<ProgressRunner>().ProgressStep(); });
    button("_rooms", [this] { lists_.CheIOS_room_update(); });
    button("_progress", [this] { lists_.CheIOS_progress_update(); });
    button("_finish", [this] {
        for (const char* type : {"std", "ext"}) level_.app.record.progress[type].common.gamewin = true;
    });
    button("_drag1", [this] { level_.app.platform.turn(Platform::DragAssistance, true); });
    button("_drag0", [this] { level_.app.platform.turn(Platform::DragAssistance, false); });
    // Six buttons for six keys: i = 2 binds _f3 to KeyF1 + 2, which needs key codes that follow
    // one another.
    for (int i = 0; i < 6; ++i) command(window + "_f" + std::to_string(i + 1), [this, i] { level_key(KeyF1 + i); });
    button("_fps", [this] { CheIOS_fpsChange(); });
    button("_log", [this] { log_.toggle(); });
    button("_button_highlight", [this] { hightlight(); });
    // Read once, while binding: a change of the edition reaches these two buttons only when a
    // panel is built anew.
    const bool earlier = is_earlier_panel(level_);
    button("_button_placement", [this] { lists_.CheIOS_list_update(placement_list(level_), "placement"); });
    show(level_.scene[window + "_button_placement"], !earlier);
    button("_button_example", [this, earlier] {
        if (earlier) return lists_.CheIOS_list_update(earlier_tools_list(level_), "example", true);
        debug_trace("\u0441heater_ios.example_function");
        lists_.CheIOS_list_update(tools_list(level_), "example");
    });
}

void DebugPanel::command(const std::string& button, std::function<void()> act) {
    // The name is copied into the handler, which outlives this call. The blink starts before the
    // action, and takes alpha to half at .2 and back to 1 at .4.
    level_.scene[button][engine::Pointing::Press] = [this, button, act = std::move(act)] {
        level_.service<Port>().TapDown(.1);
        level_.engine.motion.tween(button, engine::Alpha, {{0, 0, 1}, {.2f, 0, .5f}, {.4f, 0, 1}});
        act();
    };
}

void DebugPanel::fold_or_unfold() {
    const bool unfolds = !area_.input;
    // Refreshing the lines also sets the timer, even when the panel is about to fold. So the stop
    // below has to come after it; the other way round the timer would keep running with the
    // counter switched off.
    CheIOS_fps();
    log_.CheIOS_LogHide();
    area_.alpha = unfolds ? 1 : 0;
    area_.input = unfolds;
    place_counter(is_on(show_fps) && !unfolds);
    if (!unfolds) {
        if (!is_on(show_fps)) level_.engine.motion.stop(fps_timer);
        return lists_.CheIOS_clk();
    }
    // Decided at each unfolding. In the menu these four take no press and are drawn at half
    // brightness.
    const bool plays = !level_.is_inmenunow;
    for (const char* name : {"_hint", "_next", "_rooms", "_progress"}) {
        Object& button = level_.scene[window + name];
        button.input = plays;
        button.red = button.green = button.blue = plays ? 1 : .5f;
    }
}

void DebugPanel::level_key(int key) {
    App& app = level_.app;
    // With no profile yet, one is made and chosen before the key goes out; existing profiles are
    // left alone.
    if (app.profiles.names().empty() && app.profiles.add("Cheater")) app.ProfileSet("Cheater", true);
    level_.engine.messages.send(engine::DeveloperKey{key});
}

void DebugPanel::hightlight() {
    debug_trace("\u0441heater_ios.hightlight");  // a Cyrillic letter, as the log's readers know it
    level_.engine.messages.send(engine::DeveloperKey{KeyTab});
    // The labels are read from the stored flag, so the flip comes first.
    flip(highlight);
    label_switches();
}

void DebugPanel::label_switches() {
    // The first text tells the present state, the second what the next press will do.
    level_.scene["txt_dialog_cheater_button_highlight"].text = is_on(highlight) ? "cheater_h_on" : "cheater_h_off";
    level_.scene["txt_dialog_cheater_fps"].text = is_on(show_fps) ? "cheater_fps_hide" : "cheater_fps_show";
}

// ---- where the game stands

void DebugPanel::CheIOS_fps() {
    const auto* view = level_.interface.find<ItemView>();
    const std::string room = level_.room.GetCurrentRoom(), zone = level_.subroom.GetCurrentSubRoom();
    const auto tell = [this](const char* line, const std::string& words) {
        write(level_.scene[std::string("txt_dialog_cheater_") + line], words);
    };
    tell("room", room.empty() ? level_.room.GetCurrent() : room);
    // An item view is named only when no sub-room is open; without either the line is empty.
    tell("sub", zone.empty() && view ? view->GetCurrentName() : zone);
    tell("info_prog", level_.service<ProgressRunner>().next_event());
    tell("info_level", level_.is_inmenunow ? "" : level_.progress.common().chapter);
    CheIOS_checkFps();
}

void DebugPanel::CheIOS_checkFps() {
    // The fraction is cut off, so 59.9 reads 59.
    write(level_.scene["txt_dialog_cheater_fps_check"], std::to_string(static_cast<int>(fps_)));
    // Sets itself again under the one name that fold_or_unfold() stops.
    level_.engine.motion.timer(fps_timer, .1, [this] { CheIOS_checkFps(); });
}

// Whether the counter stays when the panel is folded. Its switch folds away, so it is only pressed while unfolded.
void DebugPanel::CheIOS_fpsChange() {
    flip(show_fps);
    label_switches();
}

void DebugPanel::place_counter(bool outside) {
    Object& counter = level_.scene["obj_cheater_fps_object"];
    // Under the window the counter escapes the folding of area_. The height of its parts changes
    // with the parent: 30 outside, 275 inside.
    level_.scene.attach(counter, outside ? level_.scene[window] : area_);
    for (Object* part : counter.children) part->y = outside ? 30 : 275;
}

}  // namespace game
