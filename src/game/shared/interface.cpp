/*
 * Builds the object that the HUD hangs in and shows, fades or blocks its widgets by the names of
 * their roots.
 */
#include "game/shared/interface.hpp"

#include "game/shared/level.hpp"

namespace game {

// Runs while the level is being constructed, so it may touch only what the level has made by then,
// such as `scene`.
Interface::Interface(Level& level) : level_(level) {
    engine::Scene& scene = level.scene;
    scene.set_z(scene.create(engine::Kind::Object, originhub, &scene.root()), 100);
    scene.set_z(scene.create(engine::Kind::Object, top, originhub), 665);
}

void Interface::WidgetSetVisible(std::string_view widget, bool visible, bool fade) {
    engine::Object* root = level_.scene.find(widget);
    if (!root) return;
    const float to = visible ? 1.f : 0.f;
    if (!fade || (root->parent && root->parent->alpha == 0)) {  // nobody would see it
        // A fade still under way would otherwise go on changing the alpha that is set here.
        level_.engine.motion.stop_tweens(widget, engine::Alpha);
        root->visible = visible;
        root->alpha = to;
        return;
    }
    // Must be visible during a fade out too; the flag gets its final value at the end. The fade
    // starts from the present alpha, so one turned round at .4 goes on from .4 without a jump.
    root->visible = true;
    level_.engine.motion.tween(widget, engine::Alpha, {{0, 0, root->alpha}, {.6f, 0, to}},
                               {.end = [this, name = root->name, visible] { level_.scene[name].visible = visible; }});
}

void Interface::WidgetSetInput(std::string_view widget, bool input) {
    if (engine::Object* root = level_.scene.find(widget)) root->input = input;
}

void Interface::InterfaceSetInput(bool input) {
    engine::Scene& scene = level_.scene;
    engine::Object& hub = scene[originhub];
    hub.input = input;
    engine::Object* pause = scene.find("int_pause");
    if (!pause) return;
    // Taken out of the hub, the pause object is not shut off along with it. It then takes over the
    // hub's scale to keep its size, and goes back to 1 when the hub scales it again.
    scene.attach(*pause, input ? hub : *hub.parent);
    pause->scale_x = input ? 1 : hub.scale_x;
    pause->scale_y = input ? 1 : hub.scale_y;
}

void Interface::erase_root(const std::string& widget) { level_.scene.erase(widget); }

}  // namespace game
