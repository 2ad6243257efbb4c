/*
 * Sets up the two hubs of the HUD and switches its widgets by name; a name that is not in the
 * scene is passed over.
 */
#include "game/interface/interface.hpp"

#include "game/shared/level.hpp"

namespace game {

Interface::Interface(Level& level) : level_(level) {
    engine::Scene& scene = level.scene;
    scene.set_z(scene.create(engine::Kind::Object, originhub, &scene.root()), 100);
    // One above the usual z of the window stack, so what hangs here lies over the windows.
    scene.set_z(scene.create(engine::Kind::Object, top, originhub), 665);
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
    // The object has to be visible during a fade in either direction; only the end of the tween
    // hides it.
    root->visible = true;
    level_.engine.motion.tween(widget, engine::Alpha, {{0, 0, root->alpha}, {.6f, 0, to}},
                               {.end = [this, name = root->name, visible] { level_.scene[name].visible = visible; }});
}

void Interface::WidgetSetInput(std::string_view widget, bool input) {
    if (engine::Object* root = level_.scene.find(widget)) root->input = input;
}

}  // namespace game
