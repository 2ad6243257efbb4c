/*
 * Shows and hides a turning spinner that is built from a layout file under PortCommon's root
 * object. Show() fades the layer in and starts an endless turn; Hide() fades it out and stops the
 * turn at the end. The root's input flag doubles as the state that shown() reports.
 */
#include "game/dialogs/port/port_loading.hpp"

#include "game/dialogs/port/port_common.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/scene/layout.hpp"

#include <numbers>

namespace game {

namespace {
constexpr float ANIM_TIME = .3f, turn_time = 2;
const std::string root = "port_loading", spinner = "spr_port_loading";
}  // namespace

PortLoading::PortLoading(Level& level) : level_(level) {
    build_layout(level.scene, SceneFile(level.app.folders.assets / "interface/port_loading.txt"),
                 level.scene[level.service<PortCommon>().root_obj]);
}

void PortLoading::Show() {
    engine::Object& object = level_.scene[root];
    object.input = object.visible = object.active = true;
    level_.engine.motion.tween(root, engine::Alpha, {{0, 0, 0}, {ANIM_TIME, 0, 1}});
    // One full turn takes two seconds, and its end angle looks like its start, so the loop has no
    // visible jump.
    level_.engine.motion.tween(spinner, engine::Angle, {{0, 0, 0}, {turn_time, 0, -2 * std::numbers::pi_v<float>}},
                               {.loop = true});
}

void PortLoading::Hide() {
    // With input gone, shown() is false from here on, though the fade still runs.
    level_.scene[root].input = false;
    // The spinner is stopped only after the fade, so it doesn't freeze while still visible.
    level_.engine.motion.tween(root, engine::Alpha, {{0, 0, 1}, {ANIM_TIME, 0, 0}},
                               {.end = [this] { level_.engine.motion.stop_tweens(spinner); }});
}

bool PortLoading::shown() const { return level_.scene[root].input; }

}  // namespace game
