/*
 * Lays a veil over the game while it is paused and fades it out afterwards. Events from the game
 * drive it on every platform; on devices the application's own pause and resume do so too, and
 * there Show also holds the level, the sounds, the video and two dialogs. hold notes what it
 * stopped itself, and let_go gives back just that. In the editor both Show and Hide do nothing.
 */
#include "game/interface/int_pause.hpp"

#include "game/interface/int_dialog_video.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"

#include <utility>

namespace game {

namespace {
constexpr const char* veil = "obj_int_pause_pause";
constexpr float fade_time = .3f;

bool in_editor(const Platform& platform) { return platform.value("editor") == "1"; }
}  // namespace

PauseVeil::PauseVeil(Level& level, float z) : Widget(level, "int_pause", z, Seen::Always, Notch::Ignored) {
    on<Event_Pause_Show>([this](const auto&) { Show(); });
    on<Event_Pause_Hide>([this](const auto&) { Hide(); });
    if (!level.app.platform.inDevices()) return;
    on<ApplicationPaused>([this](const auto&) { Show(); });
    on<ApplicationResumed>([this](const auto&) { Hide(); });
}

void PauseVeil::Show() {
    const Platform& platform = level_.app.platform;
    if (in_editor(platform)) return;
    // A fade still running from Hide would go on lowering the alpha that is set to 1 below.
    motion_.stop_tweens(veil);
    engine::Object& over = scene_[veil];
    over.visible = over.active = true;
    over.alpha = 1;
    over.input = !platform.inDevices();
    if (platform.inDevices()) hold();
}

void PauseVeil::Hide() {
    if (in_editor(level_.app.platform)) return;
    motion_.tween(veil, engine::Alpha, {{0, 0, 1}, {fade_time, engine::SlowBoth, 0}},
                  {.end = [this] { scene_[veil].visible = scene_[veil].active = scene_[veil].input = false; }});
    let_go();
}

// A second Show before Hide must change nothing: it would find the level already paused by the
// first, set held_level_ to false, and the level would stay paused after let_go.
void PauseVeil::hold() {
    if (std::exchange(holding_, true)) return;
    // This has to be read before the level is paused in the next step.
    held_level_ = !motion_.level_paused();
    motion_.pause_level(true);
    engine_.sounds.pause(true);
    if (auto* video = level_.interface.find<VideoDialog>()) video->Pause(true);
    for (const char* dialog : {"int_dialog_character", "int_dialog_story"})
        if (engine::Object* found = scene_.find(dialog); found && std::exchange(found->active, false))
            held_dialogs_.push_back(dialog);
}

void PauseVeil::let_go() {
    // Holds are not counted, so one Hide ends them however many Shows came before. Without a hold,
    // as on a desktop, nothing is released.
    if (!std::exchange(holding_, false)) return;
    if (held_level_) motion_.pause_level(false);
    engine_.sounds.pause(false);
    if (auto* video = level_.interface.find<VideoDialog>()) video->Pause(false);
    for (const std::string& dialog : std::exchange(held_dialogs_, {})) scene_[dialog].active = true;
}

}  // namespace game
