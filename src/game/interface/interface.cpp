#include "game/interface/interface.hpp"

#include "game/shared/level.hpp"

namespace game {

Interface::Interface(Level& level)
    : level_(level),
      frame(level, 8),
      view(level, 9),
      inventory(level, 9),
      notice(level, 1100),
      captions(level, 1500),
      lock(level, 1501),
      video(level, 1510) {}

engine::Object& Interface::add_root(const std::string& widget, float z) {
    engine::Scene& scene = level_.scene;
    engine::Object* above = scene.find("qv_interface_internal");
    if (!above) {
        above = &scene.create(engine::Kind::Object, "qv_interface_internal", &scene.root());
        scene.set_z(*above, 100);
        scene.set_z(scene.create(engine::Kind::Object, "int_top", above), 1400);  // what flies over all widgets
    }
    engine::Object& root = scene.create(engine::Kind::Object, widget, above);
    scene.set_z(root, z);
    return root;
}

void Interface::WidgetSetVisible(std::string_view widget, bool visible, bool fade) {
    engine::Object* root = level_.scene.find(widget);
    if (!root) return;
    const float to = visible ? 1.f : 0.f;
    if (!fade) {
        root->visible = visible;
        root->alpha = to;
        return;
    }
    root->visible = true;
    level_.engine.motion.tween(widget, engine::Alpha, {{0, 0, root->alpha}, {.6f, 0, to}},
                               {.end = [this, name = root->name, visible] { level_.scene[name].visible = visible; }});
}

void Interface::WidgetSetInput(std::string_view widget, bool input) { level_.scene[widget].input = input; }

}  // namespace game
