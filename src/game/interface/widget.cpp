#include "game/interface/widget.hpp"

#include "game/interface/play_hud.hpp"
#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/scene/layout.hpp"

#include <algorithm>

namespace game {

namespace {
// What stands over the play, and is seen also when the play's own HUD is not.
constexpr std::string_view over_the_play[] = {"int_lock",         "int_blackbartext",     "int_pause",
                                              "int_window",       "int_dialog",           "int_dialog_video",
                                              "int_dialog_story", "int_trouble",          "int_strategy_guide",
                                              "int_tutorial",     "int_dialog_character", "int_frame_subroom"};
constexpr float play_z = 8.5f;  // below those

const char* layer_of(engine::Scene& scene, const std::string& widget) {
    if (std::ranges::count(over_the_play, widget)) return Interface::originhub;
    if (!scene.find(play_hud)) scene.set_z(scene.create(engine::Kind::Object, play_hud, Interface::originhub), play_z);
    return play_hud;
}
}  // namespace

Widget::Widget(Level& level, std::string root_name, float z)
    : name(std::move(root_name)),
      level_(level),
      engine_(level.engine),
      scene_(level.scene),
      motion_(level.engine.motion) {
    engine::Object& made = scene_.create(engine::Kind::Object, name, layer_of(scene_, name));
    scene_.set_z(made, z);
    build_layout(scene_, SceneFile(level.app.folders.assets / "interface" / (name + ".txt")), made);
}

}  // namespace game
