/*
 * Builds a widget's root object and hangs the layout from its own text file below it. Widgets that
 * show only in play share one parent layer, made by whichever of them comes first, while those
 * that are always seen hang straight from the HUD's origin. Holding with the play and making room
 * for a notch are separate steps after that.
 */
#include "game/interface/widget.hpp"

#include "game/interface/play_hud.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/scene/layout.hpp"

namespace game {

namespace {
constexpr float play_z = 8.5f;  // over the zones' frame, below what else is always seen

const char* layer_of(engine::Scene& scene, Seen seen) {
    if (seen == Seen::Always) return Interface::originhub;
    if (!scene.find(play_hud)) scene.set_z(scene.create(engine::Kind::Object, play_hud, Interface::originhub), play_z);
    return play_hud;
}
}  // namespace

Widget::Widget(Level& level, std::string root_name, float z, Seen seen, Notch notch)
    : name(std::move(root_name)),
      level_(level),
      engine_(level.engine),
      scene_(level.scene),
      motion_(level.engine.motion),
      notch_(notch) {
    engine::Object& made = scene_.create(engine::Kind::Object, name, layer_of(scene_, seen));
    scene_.set_z(made, z);
    build_layout(scene_, SceneFile(level.app.folders.assets / "interface" / (name + ".txt")), made);
}

void Widget::stands_with_play(const std::string& object) {
    on<Event_Play_Held>([this, object](const Event_Play_Held& play) { scene_[object].active = !play.held; });
}

void Widget::fit_to_device() {
    if (notch_ == Notch::Ignored || !level_.app.platform.has_notch()) return;
    // Only the height shrinks, so a point 700 units down the layout comes to lie at 672.
    root().scale_y = .96f;
    if (notch_ == Notch::Shrinks) return;
    root().crop = {0, 0, 1024, 768};
    root().cropped = true;
}

}  // namespace game
