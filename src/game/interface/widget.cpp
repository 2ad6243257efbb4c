#include "game/interface/widget.hpp"

#include "game/shared/app.hpp"
#include "game/shared/level.hpp"
#include "game/shared/scene/layout.hpp"

namespace game {

Widget::Widget(Level& level, std::string root_name, float z)
    : name(std::move(root_name)),
      level_(level),
      engine_(level.engine),
      scene_(level.scene),
      motion_(level.engine.motion) {
    engine::Object& made = scene_.create(engine::Kind::Object, name, Interface::originhub);
    scene_.set_z(made, z);
    build_layout(scene_, SceneFile(level.app.folders.assets / "interface" / (name + ".txt")), made);
}

}  // namespace game
